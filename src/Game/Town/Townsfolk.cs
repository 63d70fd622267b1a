namespace Game;

/// <summary>Who else is in the town: strollers on its streets, two friends by the fountain, those who wait for her before their houses,
/// birds above and butterflies over the flowers. At night those sleep, and fireflies dance there.</summary>
public static class Townsfolk
{
    static readonly Vector2[] lane = [new(-650, -128), new(-659, -159), new(-640, -235)];

    // Who share a street are equally fast: they meet, but never walk inside each other. Nobody goes where a sign hides all but her feet.
    //                who  way                 start  speed
    static readonly (int, Vector2[], float, float)[] strollers =
    [
        (1, Streets.LowerLeft,  0.78f, 48),
        (2, Streets.UpperLeft,  0.55f, 42),
        (3, Streets.LowerRight, 0.20f, 48),
        (4, lane,               0.30f, 44),
        (5, Streets.UpperRight, 0.35f, 47),
        (6, Streets.LowerLeft,  0.28f, 48),
        (2, Streets.UpperRight, 0.85f, 47),
        (4, Streets.RightLane,  0.60f, 42),
    ];

    // On the house's floor, beside its door. Who taps on them wants to go in.
    static readonly (int Who, Vector2 Place, bool LooksRight, VimoSceneID House)[] hosts =
    [
        (7,  new( 364, -202), false, VimoSceneID.Clinic),
        (8,  new(-403, -214), false, VimoSceneID.Hairsalon),
        (9,  new(-834, -217), false, VimoSceneID.Makeup),
        (10, new( 595, -125), false, VimoSceneID.NailSalon),
        (11, new(-861,   40), true,  VimoSceneID.Spa),
        (12, new( 296,   30), false, VimoSceneID.Gym),
    ];

    static readonly Vector2[] flowers = [new(-560, -95), new(-95, -128), new(190, 20), new(480, -60), new(-280, -290), new(720, -70)];
    static readonly Color[] wings = [Color.Hex("#FF8FB5"), Color.Hex("#FFD45E"), Color.Hex("#B58CFF"), Color.Hex("#7FD0FF"), Color.Hex("#FF9F7A"), Color.White];

    public static void Bring(SceneObject street, SceneObject sky, TownHour hour)
    {
        foreach (var (who, way, start, speed) in strollers) street.Add(Walker.Build(who, hour, walker =>
        {
            walker.Way = way;
            walker.Start = start;
            walker.Speed = speed;
        }));
        street.Add(Walker.Build(5, hour, friend => friend.Way = [new(-92, -136)]), Walker.Build(3, hour, friend => (friend.Way, friend.LooksRight) = ([new(-134, -139)], true)));
        var houses = street.Children.Select(thing => thing.Get<MapHouseButton>()).OfType<MapHouseButton>().ToArray();
        foreach (var (who, place, looksRight, scene) in hosts)
            street.Add(Walker.Build(who, hour, host => (host.Way, host.LooksRight, host.House) = ([place], looksRight, Array.Find(houses, house => house.m_SceneID == scene))));
        if (hour.IsNight)
        {
            for (var i = 0; i < 3 * flowers.Length; i++) sky.Add(Flyer.Firefly(flowers[i / 3], i));
            return;
        }
        for (var i = 0; i < flowers.Length; i++) sky.Add(Flyer.Butterfly(flowers[i], wings[i] * hour.People, i));
        for (var i = 0; i < 5; i++) sky.Add(Flyer.Bird(i));
    }
}

/// <summary>Somebody out for a stroll, to and fro, or standing and talking where her way has only one place.</summary>
public sealed class Walker : Component, IClickHandler
{
    // A sheet has ten steps towards us, ten away from us, and ten moments of a talk; all look to the left.
    const int Pictures = 10;
    const float Size = 104, Feet = 0.36f, Round = 49, TalkSpeed = 4;

    /// <summary>Where her way ends she stands for so long before she turns back.</summary>
    const float Stands = 2.5f;

    public Vector2[] Way = [];
    public float Start, Speed;
    public bool LooksRight;
    public MapHouseButton? House;

    float gone, length, stands;
    bool right;
    RawImage picture = null!;

    public static SceneObject Build(int who, TownHour hour, Action<Walker> how) => new SceneObject("Walker").With<StandsOnStreet>().With<Walker>(walker =>
    {
        walker.Object.Add(
            Kit.Picture("UI/shadow", 52, 18),
            new SceneObject("Picture").With<RawImage>(image =>
            {
                image.Texture = Resources.Load<Picture>($"Map/people_{who}");
                image.Touchable = false;
                image.Color = hour.People;
                image.Rectangle.Size = new(Size);
            }).At(0, Size * Feet).Is(out walker.picture),
            new SceneObject("Touch").With<Rectangle>(part => part.Size = new(44, 92)).With<Image>(image => image.Alpha = 0).At(0, 44));
        how(walker);
    });

    protected override void OnWake()
    {
        length = Streets.Length(Way);
        gone = Start * 2 * length;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (length == 0)
        {
            Object.LocalPosition = new(Way[0], 0);
            Show(row: 2, (int)(Clock.Time * TalkSpeed + MathF.Abs(Way[0].X)), LooksRight);
            return;
        }
        if (stands <= 0)
        {
            var ways = (int)(gone / length);
            gone += Speed * Clock.Delta;
            if ((int)(gone / length) != ways) stands = Stands;
        }
        if (stands > 0)
        {
            stands -= Clock.Delta;
            Show(row: 2, (int)(Clock.Time * TalkSpeed), right);
            return;
        }
        var (there, left) = (gone % (2 * length) < length, gone % length);
        if (!there) left = length - left;
        var (place, heading) = Streets.Along(Way, left);
        Object.LocalPosition = new(place, 0);
        if (!there) heading = -heading;
        // By the way she has gone and not by the clock, so her feet never slide.
        right = heading.X > 0;
        Show(row: heading.Y > MathF.Abs(heading.X) * 0.1f ? 1 : 0, (int)(gone / Round * Pictures), right);
    }

    void Show(int row, int step, bool right)
    {
        var corner = new Vector2(step % Pictures / (float)Pictures, (2 - row) / 3f);
        picture.Part = new(corner, corner + new Vector2(1f / Pictures, 1 / 3f));
        picture.Object.LocalScale = new(right ? -1 : 1, 1, 1);
    }

    /// <summary>She hops, and is pleased.</summary>
    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        Tweens.Value(picture.Object, 0, 1, 0.5f, time => picture.Object.SetLocal_Y(Size * Feet + 22 * MathF.Sin(time * MathF.PI)));
        var heart = Kit.Icon("UI/heart", 34).At(0, 104);
        Object.Add(heart);
        heart.GrowFrom(0, 0.3f).With(Ease.OutBack);
        heart.MoveY(150, 1);
        heart.Get<Image>()!.FadeTo(0, 0.4f).After(0.6f).Then(heart.Destroy);
        (House ?? MapHouseButton.Behind(pointer))?.OnButtonClick();
    }
}

/// <summary>A butterfly, a bird or a firefly. It beats its wings and follows a winding way.</summary>
public sealed class Flyer : Component, IClickHandler
{
    Func<float, Vector3> way = null!;
    Func<float, Vector3> wings = null!;
    float ahead;

    public static SceneObject Butterfly(Vector2 home, Color color, int number) => Build("Map/butterfly", color, flyer =>
    {
        flyer.way = time => new(home.X + 46 * MathF.Sin(time * 0.7f + number) + 14 * MathF.Sin(time * 2.3f), home.Y + 18 * MathF.Sin(time * 1.1f + number * 2) + 7 * MathF.Sin(time * 3.7f), 0);
        flyer.wings = time => new(0.25f + 0.55f * MathF.Abs(MathF.Sin(time * 13 + number)), 0.8f, 1);
    });

    /// <summary>One of a flock that crosses the sky, beating its wings for a while and gliding for a while.</summary>
    public static SceneObject Bird(int number) => Build("Map/bird", Color.White, flyer =>
    {
        var place = new Vector2(-52 * ((number + 1) / 2), 22 * (number % 2 == 0 ? 1 : -1) * ((number + 1) / 2));
        flyer.way = time => new((time * 62 + 1700) % 3400 - 1700 + place.X, 250 + 40 * MathF.Sin(time * 0.23f) + place.Y + 5 * MathF.Sin(time * 1.7f + number), 0);
        flyer.wings = time => new(1, (time + number * 0.13f) % 2 < 1.1f ? MathF.Cos(time * 14 * MathF.PI / 2 + number) : 0.8f, 1);
    });

    /// <summary>It drifts along and glows up now and then. In the dark nobody sees that it, and not the roof behind it, was tapped.</summary>
    public static SceneObject Firefly(Vector2 home, int number) => Build("UI/glow", Color.Hex("#FFE27A"), flyer =>
    {
        flyer.way = time => new(home.X + 70 * MathF.Sin(time * 0.41f + number * 2.1f) + 12 * MathF.Sin(time * 1.7f + number), home.Y + 26 * MathF.Sin(time * 0.67f + number * 1.3f), 0);
        flyer.wings = time => new(0.55f + 0.45f * MathF.Sin(time * 2.1f + number * 1.9f));
        var light = flyer.Get<Image>()!;
        (light.Rectangle.Size, light.Look, light.Touchable) = (new(26), Look.Glow, false);
    });

    static SceneObject Build(string picture, Color color, Action<Flyer> how) =>
        Kit.Picture(picture, more: image =>
        {
            image.Color = color;
            image.Touchable = true;
            image.Reach = 14;
        }).With(how);

    protected override void OnUpdate()
    {
        var time = (float)Clock.Time + ahead;
        (Object.LocalPosition, Object.LocalScale) = (way(time), wings(time));
    }

    /// <summary>Off it goes, a good way further.</summary>
    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_05);
        Tweens.Value(Object, ahead, ahead + 4, 1, time => ahead = time).With(Ease.OutQuad);
        MapHouseButton.Behind(pointer)?.OnButtonClick();
    }
}

/// <summary>Things of the town that swing when a finger touches them, and let something fly.</summary>
public sealed class AnswersFinger : Component, IClickHandler
{
    /// <summary>The picture of what flies, if anything does.</summary>
    public string Throws = "";
    public Color Color = Color.White;

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
        Tweens.Value(Object, 0, 1, 0.6f, time => Object.LocalScale = Vector3.One + new Vector3(-0.06f, 0.12f, 0) * ((1 - time) * MathF.Cos(time * 3 * MathF.PI)));
        if (Throws == "") return;
        Object.Add(new SceneObject("Thrown").With<Particles>(all =>
        {
            all.Texture = Resources.Load<Picture>("Particles/" + Throws);
            all.Burst = 30;
            all.Rate = 0;
            all.Duration = 0.1f;
            all.InWorld = false;
            all.Speed = (120, 260);
            all.Spread = 55;
            all.Life = (0.7f, 1.2f);
            all.Size = (8, 15);
            all.Pull = new(0, -420, 0);
            all.Drag = 0.8f;
            all.Spin = (-160, 160);
            all.Colors = [Color];
        }).With<GoesAfterwards>());
    }
}
