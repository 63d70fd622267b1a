namespace Game;

/// <summary>The summer as a walk along the water: a bay for each week, a stone for each day. What she has won is full of stars and
/// friends; what is to come is untouched sand.</summary>
public sealed class BeachWalk : Component
{
    const int Weeks = XKRSummerBeachConfigData.Weeks, Week = XKRSummerBeachConfigData.DaysOfWeek, Days = Weeks * Week;
    const float Bay = 960, High = 800, Before = 330, After = 260, Long = Before + Weeks * Bay + After;

    /// <summary>So far from her something can shine without covering her face.</summary>
    const float Beside = 270;

    /// <summary>Where the last wave comes to.</summary>
    const float WaveMiddle = High / 2 - 240 - 55;

    static readonly float[] heights = [-176, -256, -226, -140, -98, -160, -212];

    /// <summary>What stands by the water in the bay of each week, and where: on the sand where the week's treasure leaves room between the fans, on
    /// the water between two of them.</summary>
    public static readonly (string Name, float X, float Y)[] Landmarks =
    [
        ("palms",      815, 20),
        ("castle",     790, 30),
        ("boat",       480, 150),
        ("icecream",   785, 22),
        ("lighthouse", 815, 40),
        ("boards",     785, 44),
        ("swan",       480, 150),
        ("wheel",      785, 34),
    ];

    // Parts of the whole way, and the light there: on the sand and what stands on it, and on the sea and the sky.
    static readonly (float Place, Color Light, Color Sky)[] evening =
    [
        (0.00f, new(1, 0.96f, 0.90f), new(1, 0.92f, 0.94f)),
        (0.14f, Color.White, Color.White),
        (0.58f, Color.White, Color.White),
        (0.78f, new(1, 0.90f, 0.78f), new(1, 0.84f, 0.78f)),
        (0.90f, new(1, 0.84f, 0.82f), new(1, 0.70f, 0.74f)),
        (1.00f, new(0.93f, 0.77f, 0.92f), new(0.95f, 0.58f, 0.80f)),
    ];

    readonly List<SceneObject> bays = [];
    readonly List<Image> lit = [], grounds = [];
    readonly List<GameSummerBeachRewardItem> items = [];
    readonly List<Image> lamps = [];
    SceneObject strip = null!, her = null!;
    float seenAt = float.NaN, scale = 1;
    bool late;
    int seenSize = -1;

    public IReadOnlyList<GameSummerBeachRewardItem> Items => items;
    public ToyGirl Girl => her.GetBelow<ToyGirl>()!;

    public static SceneObject Build()
    {
        var strip = new SceneObject("Strip").With<Rectangle>(part => part.Size = new(Long, High));
        return new SceneObject("Walk").With<Rectangle>(part => part.Fill()).With<Wall>()
            .With<ScrollView>(scroll => (scroll.Content, scroll.Vertical) = (strip, false)).Add(strip).With<BeachWalk>(walk => walk.strip = strip);
    }

    /// <summary>A place in the whole summer's length, as the strip counts.</summary>
    static float Along(float x) => x - Long / 2;

    static Vector2 PlaceOf(int day)
    {
        var height = heights[day % Week];
        return new(Along(Before + (day + 0.5f) * Bay / Week), day / Week % 2 == 0 ? height : -344 - height);
    }

    /// <summary>Along the water's edge, between two stones: nobody stands on her head.</summary>
    static Vector2 AtTheWater(int day) => new(PlaceOf(day).X - Bay / Week / 2 + 18 * MathF.Sin(day * 2.4f), 52 + 22 * MathF.Sin(day * 1.7f));

    // ------------------------------------------------------------------ what is there

    public void Show(GameXKRSummerBeachUnit unit)
    {
        foreach (var old in strip.Children.ToList()) old.Destroy();
        bays.Clear();
        lit.Clear();
        grounds.Clear();
        items.Clear();
        lamps.Clear();
        seenAt = float.NaN;
        late = LiveCalendar.LightFor(VimoRoot.GetInstance<GameRecordStateModel>()) != "";
        // All the sand lies below all that stands on it.
        for (var bay = -1; bay <= Weeks; bay++) strip.Add(BuildGround(bay));
        for (var bay = -1; bay <= Weeks; bay++) strip.Add(BuildBay(bay, unit));

        var stands = unit.GetCurDay == 0 ? new Vector2(Along(Before - 74), -130) : PlaceOf(unit.GetCurDay - 1) + new Vector2(0, 10);
        var picture = ToyGirl.Build(230, 288, shown: 2.3f, middle: 0.92f, girl => (girl.Suit, girl.Head) = (ToyGirl.SummerSuit, 1.5f));
        strip.Add(her = new SceneObject("Her", Kit.Picture("UI/shadow", 84, 26), picture.At(0, 288 * 0.40f)).At(stands.X, stands.Y));
    }

    SceneObject NewBay(int week)
    {
        var bay = new SceneObject($"Week {week + 1}").At(Along(Before + (week + 0.5f) * Bay), 0);
        bays.Add(bay);
        return bay;
    }

    SceneObject BuildGround(int week)
    {
        var wave = Lit(Kit.Picture("Seaside/wave", Bay + 1, 110)).At(0, WaveMiddle);
        wave.MoveY(WaveMiddle + 9, 4.5f).With(Ease.InOutSine).BackAndForth();
        var ground = Lit(Kit.Picture("Seaside/bay", Bay + 1, High));
        grounds.Add(ground.Get<Image>()!);
        return NewBay(week).Add(ground, wave);
    }

    SceneObject BuildBay(int week, GameXKRSummerBeachUnit unit)
    {
        var bay = NewBay(week);
        var middle = bay.LocalPosition.X;
        float In(float x) => x - Bay / 2;

        if (week == -1) Put(bay, "hut", In(Bay - 230), 12);
        if (week is < 0 or >= Weeks) return bay;

        // Friends stand before the parasol, and before landmarks that are that far up or float.
        var (name, x, y) = Landmarks[week];
        var behind = y >= 44;
        if (behind) Put(bay, name, In(x), y);
        Put(bay, $"parasol_{week % 3 + 1}", In(week % 2 == 0 ? 205 : 480), 44);
        var first = week * Week;
        for (var day = first; day < Math.Min(first + Week, unit.GetCurDay); day++)
            if (unit.GetItemData(day) is { IsItem: false })
            {
                var at = AtTheWater(day);
                bay.Add(BeachFan.Build(day, 128, BeachFan.Mood.Cheers).At(at.X - middle, at.Y));
            }
        if (!behind) Put(bay, name, In(x), y);
        // In the evening lamps burn along the water.
        if (late || week >= Weeks - 2) for (var lamp = 0; lamp < 4; lamp++) Light(bay, In(68 + lamp * 274), lamp % 2 == 0 ? -6 : 22);
        for (var day = first; day < Math.Min(first + Week, unit.GetCurDay - 1); day++) Tread(bay, PlaceOf(day), PlaceOf(day + 1), middle);

        // Who stands further down is drawn over the others.
        foreach (var day in Enumerable.Range(first, Week).OrderByDescending(day => PlaceOf(day).Y))
        {
            var place = PlaceOf(day);
            var stone = GameSummerBeachRewardItem.Build(day).At(place.X - middle, place.Y);
            stone.Get<GameSummerBeachRewardItem>()!.InitReward(unit);
            items.Add(stone.Get<GameSummerBeachRewardItem>()!);
            bay.Add(stone);
        }
        Put(bay, $"parasol_{(week + 1) % 3 + 1}", In(week % 2 == 0 ? 560 : 300), -306);
        return bay;
    }

    void Put(SceneObject bay, string name, float x, float foot)
    {
        var thing = Lit(Kit.Picture("Seaside/" + name));
        // They are stored smaller than the interface's own, and a quarter of each lies below its foot.
        var size = thing.Rectangle!.Size = thing.Rectangle.Size * 4 / 3;
        bay.Add(thing.At(x, foot + size.Y / 4));
    }

    void Light(SceneObject bay, float x, float foot)
    {
        Put(bay, "lantern", x, foot);
        foreach (var (up, wide, high, strength) in (ReadOnlySpan<(float, float, float, float)>)[(92, 150, 150, 0.8f), (0, 380, 170, 0.3f)])
        {
            var shine = Kit.Picture("UI/glow", wide, high, more: image => (image.Color, image.Look) = (Color.Hex("#FFC060").WithAlpha(strength), Look.Glow)).At(x, foot + up);
            lamps.Add(shine.Get<Image>()!);
            bay.Add(shine);
        }
    }

    SceneObject Lit(SceneObject thing)
    {
        lit.Add(thing.Get<Image>()!);
        return thing;
    }

    /// <summary>Her footsteps lead from one stone that she has won to the next.</summary>
    static void Tread(SceneObject bay, Vector2 from, Vector2 to, float middle)
    {
        var way = to - from;
        var turn = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 90;
        for (var i = 0; i < 4; i++)
        {
            var side = new Vector2(-way.Y, way.X) / way.Length() * (i % 2 == 0 ? 6 : -6);
            var place = from + way * (0.33f + i * 0.11f) + side;
            var step = Kit.Picture("Seaside/step").At(place.X - middle, place.Y);
            step.LocalAngles = new(0, 0, turn);
            bay.Add(step);
        }
    }

    // ------------------------------------------------------------------ what is seen of it

    /// <summary>Brings her, the stone of the day and the week's treasure into view. What is held up in the middle must not hide her.</summary>
    public void LookAt(int day, bool holdsUp)
    {
        FillHeight();
        var half = Object.Rectangle!.Width / 2 / strip.LocalScale.X;
        var middle = holdsUp ? her.LocalPosition.X + Beside : PlaceOf(day).X;
        middle = Math.Max(middle, PlaceOf(day / Week * Week + Week - 1).X + 80 - half);
        middle = Math.Min(middle, her.LocalPosition.X - 130 + half);
        var most = Long / 2 - half;
        if (holdsUp && middle > most) middle = her.LocalPosition.X - Beside;
        strip.SetLocal_X(-Math.Clamp(middle, -most, most) * strip.LocalScale.X);
        Get<ScrollView>()!.StopMovement();
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        var window = Object.Rectangle!;
        if (strip.LocalPosition.X == seenAt && window.SizeVersion == seenSize) return;
        FillHeight();
        (seenAt, seenSize) = (strip.LocalPosition.X, window.SizeVersion);
        var (middle, half) = (-seenAt / scale, window.Width / 2 / scale);
        // What is out of sight costs nothing.
        foreach (var bay in bays) bay.Active = MathF.Abs(bay.LocalPosition.X - middle) < half + Bay / 2 + 200;
        var part = Math.Clamp((middle + Long / 2 - half) / (Long - 2 * half), 0, 1);
        // When it is evening here, it is evening on the whole way.
        var (light, sky) = LightAt(late ? 1 : part);
        foreach (var thing in lit) thing.Color = light;
        foreach (var ground in grounds) ground.Above = sky;
    }

    /// <summary>In a high window everything is larger, and the same place stays in the middle.</summary>
    void FillHeight()
    {
        var fits = Math.Max(1, Object.Rectangle!.Height / High);
        if (fits != scale) strip.SetLocal_X(strip.LocalPosition.X * fits / scale);
        scale = fits;
        strip.LocalScale = new(fits);
    }

    static (Color, Color) LightAt(float part)
    {
        var next = Math.Max(1, Array.FindIndex(evening, step => step.Place >= part));
        var (from, to) = (evening[next - 1], evening[next]);
        var way = (part - from.Place) / (to.Place - from.Place);
        return (Color.Lerp(from.Light, to.Light, way), Color.Lerp(from.Sky, to.Sky, way));
    }

    // ------------------------------------------------------------------ today

    /// <summary>The new fan runs to the others.</summary>
    public void Join(GameSummerBeachRewardItem item)
    {
        if (item.Fan is not { } fan) return;
        var bay = item.Object.Parent!;
        var runner = fan.Object;
        runner.SetParent(bay);
        // Before the stones, behind nobody.
        var (from, goal) = (runner.LocalPosition, AtTheWater(item.Day) - new Vector2(bay.LocalPosition.X, 0));
        var size = runner.LocalScale.X;
        Tweens.Value(runner, 0, 1, 0.8f, t =>
        {
            runner.LocalPosition = Vector3.Lerp(from, new(goal, 0), t) + new Vector3(0, 26 * MathF.Abs(MathF.Sin(t * 3 * MathF.PI)), 0);
            runner.LocalScale = new(float.Lerp(size, 128f / 118, t));
        }).Then(() => fan.Does = BeachFan.Mood.Cheers);
    }

    /// <summary>She jumps onto the stone of the day, and it is hers. A moon before the next one shows that a night lies between them.</summary>
    public IEnumerator Step(GameSummerBeachRewardItem item)
    {
        var (from, to) = (her.LocalPosition, new Vector3(PlaceOf(item.Day) + new Vector2(0, 10), 0));
        Girl.Do("gym_win");
        yield return Tweens.Value(her, 0, 1, 0.45f, t => her.LocalPosition = Vector3.Lerp(from, to, t) + new Vector3(0, 70 * Motions.Hop(t), 0)).With(Ease.InOutSine);
        item.Win();
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
        yield return Wait.Seconds(0.3f);
        ShowMoon(item.Day);
    }

    public void ShowMoon(int day)
    {
        if (day + 1 >= Days) return;
        // At the feet of who waits beside the next stone.
        var (from, to) = (PlaceOf(day), PlaceOf(day + 1));
        var moon = Kit.Picture("Seaside/moon", 62, 62).At((from.X + to.X) / 2, Math.Min(from.Y, to.Y) - 28);
        strip.Add(moon);
        moon.PopUp(0.35f);
    }
}
