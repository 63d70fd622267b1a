/*
 * Builds and animates three tools of the doctor: the injection, the thermometer and the heart
 * line. For each, a static Build makes the pictures and stores the parts that move, and Play
 * starts a routine and returns at once. The routines start tweens that run on by themselves, so
 * only the waits between them keep the steps in order; a changed duration needs its wait changed
 * too. The thermometer also moves two objects that its Build doesn't set: head and tool have to be
 * given before Play.
 */
namespace Game;

/// <summary>The injection, without a needle: a star presses itself on her arm, twice for fun, then a heart pushes the juice through.</summary>
public sealed class InjectorAnim : Component, IDragItemAnim
{
    public SceneObject mainObject = null!;
    public Image injectorPusher = null!;
    public Rectangle injecterliquid = null!;
    public float pusherTargetPos = 14;

    /// <summary>
    /// Height of the juice as built; Press shrinks it to 0, and OnEnabled takes it back from here.
    /// </summary>
    float full;

    public static SceneObject Build()
    {
        var juice = Kit.Picture("Clinic/stamp_juice");
        // Pivot on the upper edge: as the height shrinks, the top stays where it is and the lower
        // edge moves up to it.
        juice.Rectangle!.Pivot = new(0.5f, 1);
        return new SceneObject("Injector") { LocalAngles = new(0, 0, 45) }.With<Rectangle>().With<InjectorAnim>(anim =>
        {
            anim.full = juice.Rectangle.Height;
            anim.Object.Add(new SceneObject("Stamp",
                Kit.Picture("Clinic/stamp_heart").Is(out anim.injectorPusher),
                Kit.Picture("Clinic/stamp"),
                juice.At(0, 10).Is(out anim.injecterliquid)).Is(out anim.mainObject));
        });
    }

    protected override void OnEnabled()
    {
        injecterliquid.Height = full;
        mainObject.LocalPosition = injectorPusher.Object.LocalPosition = Vector3.Zero;
    }

    public void Play() => StartRoutine(Press());

    /// <summary>
    /// Up in 0.5 s, held for 0.5 s, down by 1.5 s; the juice then runs until 3.5 s, when this
    /// routine is long over.
    /// </summary>
    IEnumerator Press()
    {
        mainObject.MoveY(35, 0.5f).With(Ease.OutBack);
        yield return Wait.Seconds(0.5f);
        yield return Wait.Seconds(0.5f);
        mainObject.MoveY(0, 0.5f).With(Ease.OutBack);
        yield return Wait.Seconds(0.5f);
        VimoAudio.PlaySound("sound_effect/hospital_01_syringes");
        injectorPusher.Object.MoveY(pusherTargetPos, 2);
        // Takes the same 2 s as the heart's way, so that both end together.
        Tweens.Value(injecterliquid, full, 0, 2, height => injecterliquid.Height = height);
    }
}

/// <summary>The thermometer in her mouth says how she is: a column beside her climbs past three faces, up to the happiest.</summary>
public sealed class ThermometerAnim : Component, IDragItemAnim
{
    public Image animIamge = null!;
    /// <summary>
    /// Seconds the column's tween lasts. It has to be more than 0.5, which Measure subtracts.
    /// </summary>
    public float animTime = 2.3f;

    /// <summary>The tip, which can't be seen while it is in her mouth, and the whole thermometer.</summary>
    public SceneObject head = null!, tool = null!;

    public static SceneObject Build(SceneObject place) => new SceneObject("Temperature").With<Rectangle>().With<OnHer>(on =>
    {
        on.Place = place;
        // Scale stays 0, so OnHer keeps the gauge at one size and this distance in plain units.
        on.Beside = new(-230, 10);
    }).With<ThermometerAnim>(anim => anim.Object.Add(new SceneObject("Gauge", Kit.Picture("Clinic/gauge"), Kit.Picture("Clinic/gauge_fill", more: image =>
    {
        image.Fill = ImageFill.FromBottom;
        image.Amount = 0;
    }).At(-25, 0).Is(out anim.animIamge)) { LocalScale = Vector3.Zero }));

    public void Play() => StartRoutine(Measure());

    IEnumerator Measure()
    {
        // Build adds the gauge as the only child; anything put before it would be scaled instead.
        var gauge = Object.Children[0];
        animIamge.Amount = 0;
        yield return Wait.Seconds(0.2f);
        tool.MoveTo(new(-18, 12, 0), 0.3f);
        gauge.ScaleTo(1, 0.3f).With(Ease.OutBack);
        yield return Wait.Seconds(0.3f);
        yield return Wait.Seconds(0.3f);
        head.Active = false;
        yield return Wait.Seconds(0.2f);
        VimoAudio.PlaySound("sound_effect/hospital_02_thermometer");
        // Runs to 1.8 in 2.3 s but is cut at 1, so the column is already full when the wait below
        // ends, 0.5 s before the tween does.
        Tweens.Value(animIamge, 0, animTime - 0.5f, animTime, part => animIamge.Amount = Math.Min(part, 1));
        yield return Wait.Seconds(animTime - 0.5f);
        head.Active = true;
        tool.MoveTo(Vector3.Zero, 0.3f);
        // Outlasts both the tool's way back and the rest of the column's tween before the gauge
        // shrinks.
        yield return Wait.Seconds(0.6f);
        gauge.ScaleTo(0, 0.3f).With(Ease.InBack);
    }
}

/// <summary>The stethoscope lets her heart be seen: a line runs along, and at each beat a heart jumps up.</summary>
public sealed class ECGAnim : Component, IDragItemAnim
{
    const float Hidden = -222, Edge = 26, Width = 300;

    /// <summary>In a window narrower than this she sits near the edge, and the picture of her heart is smaller.</summary>
    const float Narrow = 1200, Smaller = 0.82f;

    public SceneObject heartBeatParentObj = null!;
    public Image waveImg = null!;
    public SceneObject[] hearts = [];
    public float speed = 1.5f;

    public static SceneObject Build()
    {
        SceneObject[] hearts = [.. Enumerable.Range(0, 3).Select(i => Kit.Icon("UI/heart", 62).At((i - 1) * 80, 40))];
        foreach (var heart in hearts) heart.LocalScale = Vector3.Zero;
        return new SceneObject("Heartbeat").With<Rectangle>().With<ECGAnim>(anim =>
        {
            anim.hearts = hearts;
            anim.Object.Add(Kit.Panel(Hue.Teal, Width, 190).Add(Kit.Picture("Clinic/beat", 250, 74, more: image => image.Fill = ImageFill.FromLeft).At(0, -38).Is(out anim.waveImg)).Add(hearts)
                .At(Hidden, 0).Is(out anim.heartBeatParentObj));
        });
    }

    public void Play() => StartRoutine(Listen());

    IEnumerator Listen()
    {
        waveImg.Amount = 0;
        // Scale 0 also means "has not beaten yet" in the loop below, so a second Play needs this
        // reset.
        foreach (var heart in hearts) heart.LocalScale = Vector3.Zero;
        VimoAudio.PlaySound("sound_effect/hospital_03_move");
        var size = Object.GetAbove<Canvas>()!.Object.Rectangle!.Width < Narrow ? Smaller : 1;
        heartBeatParentObj.LocalScale = new(size);
        // Keeps the left edge at 26 for either size: the middle goes to 26 + 150 = 176, or to 26 +
        // 123 = 149 when smaller.
        heartBeatParentObj.MoveX(Edge + Width / 2 * size, 0.5f).With(Ease.OutBack);
        yield return Wait.Seconds(0.5f);
        foreach (var heart in hearts)
        {
            // One run of the line for each heart: at speed 1.5 about 0.67 s, so some 2 s for
            // three.
            for (waveImg.Amount = 0; waveImg.Amount < 1;)
            {
                yield return null;
                waveImg.Amount = Math.Min(waveImg.Amount + Clock.Delta * speed, 1);
                // The heart jumps once, in the first frame at 0.9 or beyond. A long frame can't
                // skip it, because the amount stops at 1 and is still checked here.
                if (waveImg.Amount < 0.9f || heart.LocalScale.X > 0) continue;
                heart.LocalScale = Vector3.One;
                VimoAudio.PlaySound("sound_effect/hospital_04_heart");
                heart.ScaleTo(1.3f, 0.5f).BackAndForth(2);
            }
        }
        yield return Wait.Seconds(0.5f);
        heartBeatParentObj.MoveX(Hidden, 1).With(Ease.InBack);
    }
}
