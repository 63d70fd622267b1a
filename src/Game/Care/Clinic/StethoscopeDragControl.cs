namespace Game;

/// <summary>The x-ray machine is a window: behind its glass her own bones shine where they are, and one of them is sore. Held there, it calls
/// for help, and the bone can be put together.</summary>
public sealed class StethoscopeDragControl : GameView, IDragItemAnim
{
    static readonly Vector2 glass = new(180, 150);

    //                                    from        to          thick, in metres; in a shin and a forearm two lie side by side
    static readonly (string From, string To, float Thick, Vector3 Aside)[] limbs =
    [
        .. Both("Thigh",    "Calf",     0.070f), .. Both("Calf",     "Foot", 0.044f, new(0.012f, 0, 0)), .. Both("Calf",    "Foot", 0.028f, new(-0.016f, 0, 0)),
        .. Both("UpperArm", "Forearm",  0.046f), .. Both("Forearm",  "Hand", 0.026f, new(0, 0, 0.010f)), .. Both("Forearm", "Hand", 0.026f, new(0, 0, -0.010f)),
        .. Both("Clavicle", "UpperArm", 0.034f),
        .. Enumerable.Range(0, 5).SelectMany(finger => Both("Hand", $"Finger{finger}", 0.013f).Concat(Both($"Finger{finger}", $"Finger{finger}2", 0.012f))),
        ("L Thigh", "R Thigh", 0.080f, default),
    ];

    static IEnumerable<(string, string, float, Vector3)> Both(string from, string to, float thick, Vector3 aside = default) => [($"L {from}", $"L {to}", thick, aside), ($"R {from}", $"R {to}", thick, aside)];

    /// <summary>Her toes hang on one joint: how far each lies beside it, in metres.</summary>
    static readonly (string Side, float Aside)[] toes = [.. ((string[])["L", "R"]).SelectMany(side => ((float[])[-0.017f, -0.006f, 0.005f, 0.016f]).Select(aside => (side, aside)))];

    /// <summary>As many of each: what is sore, where it can be seen, and its puzzle.</summary>
    public SceneObject[] fractures = [], colliders = [];
    public BoneGamePopup[] popups = [];
    public int randomIndex = -1;
    public VimoTweenScale tweenScale = null!;

    SceneObject ribs = null!, moon = null!;
    SceneObject[] bones = [];
    SceneObject? her;

    [Inject] VimoClinicData clinicData { get; set; } = null!;

    public static SceneObject Build(SceneObject[] spots, BoneGamePopup[] popups)
    {
        return new SceneObject("Machine").With<Rectangle>().With<VimoTweenScale>(pulse =>
        {
            pulse.Enabled = pulse.startAutomatically = false;
            pulse.tweenTime = 0.2f;
            pulse.scaleRange = new(Vector3.One, new(1.12f));
        }).With<StethoscopeDragControl>(machine =>
        {
            machine.tweenScale = machine.Get<VimoTweenScale>()!;
            machine.colliders = spots;
            machine.popups = popups;
            machine.bones = [.. Enumerable.Range(0, limbs.Length + 2 * toes.Length).Select(_ => Kit.Picture("Clinic/ray_bone", 30, 70, 6))];
            machine.fractures = [.. popups.Select(popup => Kit.Picture("Clinic/sore_" + popup.Bones))];
            machine.InitBouns();
            machine.Object.Add(
                new SceneObject("Glass").With<Rectangle>(part => part.Size = glass).With<Mask>()
                    .Add(Kit.Picture("UI/white", glass.X, glass.Y, more: image => image.Color = Color.Hex("#3C2DA6"))).Add(machine.bones)
                    .Add(Kit.Picture("Clinic/ray_ribs").Is(out machine.ribs), Kit.Picture("Clinic/ray_moon").Is(out machine.moon)).Add(machine.fractures).At(0, 5),
                Kit.Picture("Clinic/machine_small"));
        });
    }

    /// <summary>The next sore bone is chosen while the machine lies on the shelf, because a hint or a tap leads to its spot.</summary>
    protected override void OnDisabled()
    {
        InitBouns();
        tweenScale.TweenStop();
        tweenScale.Enabled = false;
        Object.LocalScale = Vector3.One;
    }

    /// <summary>Chooses by chance which bone is the sore one. Once one has been put together, none is.</summary>
    void InitBouns()
    {
        var healed = clinicData != null && clinicData.GetClinicItemState(GameClinicItemId.Perspective);
        randomIndex = healed ? -1 : Chance.Index(fractures.Length);
        for (var i = 0; i < fractures.Length; i++)
            foreach (var part in (SceneObject[])[fractures[i], colliders[i]])
                if (part != null) part.Active = i == randomIndex;
    }

    // ------------------------------------------------------------------ behind the glass

    protected override void OnLateUpdate()
    {
        her ??= Scenes.Find("chairObj");
        if (her == null || Object.GetAbove<Canvas>() is not { } canvas || her.Find("Bip001 Head") is not { } head) return;
        for (var i = 0; i < limbs.Length; i++) Lay(bones[i], Bone(limbs[i].From, limbs[i].Aside), Bone(limbs[i].To, limbs[i].Aside), limbs[i].Thick);
        for (var i = 0; i < toes.Length; i++)
        {
            var (ankle, ball) = (her.Find($"Bip001 {toes[i].Side} Foot")!, her.Find($"Bip001 {toes[i].Side} Toe0")!);
            var root = ball.ToWorld(new(toes[i].Aside, 0, 0));
            Lay(bones[limbs.Length + 2 * i], ankle.ToWorld(new(toes[i].Aside / 2, -0.010f, 0.006f)), root, 0.016f);
            Lay(bones[limbs.Length + 2 * i + 1], root, ball.ToWorld(new(toes[i].Aside * 1.1f, 0, 0.030f)), 0.014f);
        }
        Lay(ribs, Bone("Spine"), Bone("Neck"), 0.19f, whole: true);
        Lay(moon, head.Position, head.ToWorld(new(0, 0.235f, 0)), 0.25f, whole: true);
        if (randomIndex < 0) return;
        if (popups[randomIndex].boneControl.gameSuccess) fractures[randomIndex].Active = false;
        fractures[randomIndex].Position = colliders[randomIndex].Position;
        fractures[randomIndex].LocalAngles = new(0, 0, 5 * MathF.Sin(Clock.Time * 17));

        Vector3 Bone(string name, Vector3 aside = default) => her.Find("Bip001 " + name)!.ToWorld(aside);

        void Lay(SceneObject picture, Vector3 from, Vector3 to, float thick, bool whole = false)
        {
            var (start, units) = OnHer.Flat(canvas, from);
            var (end, _) = OnHer.Flat(canvas, to);
            var way = (end - start) * Canvas.UnitsPerMetre;
            var length = way.Length();
            picture.Position = (start + end) / 2;
            picture.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)));
            if (whole)
            {
                picture.Rectangle!.Size = new(units * thick, Math.Max(length, 1) * 1.15f);
                return;
            }
            // Its knobs keep their shape, only the rod is as long as it has to be.
            var size = units * thick / 30;
            picture.LocalScale = new(size);
            picture.Rectangle!.Size = new(30, Math.Max(length / size, 40));
        }
    }

    // ------------------------------------------------------------------ found

    public void Play()
    {
        StartRoutine(Pulse(popups[randomIndex]));
        StartRoutine(Alarm());
    }

    IEnumerator Pulse(BoneGamePopup popup)
    {
        tweenScale.Enabled = true;
        tweenScale.TweenLoop(reversed: true, loopCount: 6, pingPong: true);
        yield return Wait.Seconds(1.2f);
        popup.ShowPopup();
        VimoAudio.PlaySound("sound_effect/button_click_16");
    }

    static IEnumerator Alarm()
    {
        for (var i = 0; i < 3; i++)
        {
            yield return Wait.Seconds(0.4f);
            VimoAudio.PlaySound("sound_effect/hospital_07_alarm");
        }
    }
}
