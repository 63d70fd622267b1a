using Game.Places;

namespace Game;

/// <summary>While an apparatus is chosen, a second girl like her shows what each of them is, at its place in the hall. Only the camera for the
/// windows from which the player chooses sees her.</summary>
public sealed class ApparatusStage : Component
{
    const int OwnLayer = 5;

    /// <summary>Metres from her to the lens.</summary>
    const float Away = 7;

    /// <summary>What she shows on an apparatus. Moment: seconds into the movement. Side: degrees from her front. Shown: how many metres high the
    /// picture is. Up: how far above her hips the camera looks.</summary>
    sealed record Act(View Place, string Movements, string Clip, float Moment, float Side, float Shown, float Up);

    /// <summary>The moment of each movement whose outline nobody confuses, and from which side it is seen: 0 is her front.</summary>
    static readonly Dictionary<ContestType, Act> acts = new()
    {
        [ContestType.Floor]       = new(View.Floor, "contest_floor_animator",  "dance_edge_06",       5.25f, 20,  2.1f, 0.15f),
        [ContestType.UnevenBars]  = new(View.Bars,  "unevenBar_animator",      "unevenbar_higher02",  2.1f,  62,  2.1f, -0.25f),
        [ContestType.BalanceBeam] = new(View.Beam,  "balance_beam_animator",   "balance_spot01",      2.4f,  -60, 2.2f, 0.05f),
        [ContestType.Vault]       = new(View.Vault, "contest_vault_animator",  "vaulting_03",         1.72f, 62,  2.5f, -0.35f),
    };

    static readonly string[] outermost = [" Head", " L Hand", " R Hand", " L Toe0", " R Toe0"];

    SceneObject stand = null!, eye = null!;
    VimoRoleEntity girl = null!;
    SceneObject? hips;
    SceneObject[] ends = [];
    Act? act;
    Vector3 aim;

    public Camera Eye => eye.Get<Camera>()!;
    public VimoRoleEntity Girl => girl;

    /// <summary>Her hips above the ground.</summary>
    public float Height => stand.ToLocal((hips ?? girl.Object).Position).Y;

    protected override void OnWake()
    {
        eye = new SceneObject("Window Eye").With<Camera>(camera => camera.Enabled = false);
        stand = new SceneObject("Apparatus", eye).Enter(Object);
        girl = VimoRoot.GetInstance<ShapingRoleData>().MakeDouble(VimoRoot.GetInstance<VimoRoleControl>(), stand)!;
        girl.Animation.m_SoundEnable = girl.Animation.m_AutoSwitchEanble = false;
        girl.Dress.SetDressItemsActiveByCategory("top", false);
        girl.Object.SetLayerOfAll(OwnLayer);
        hips = girl.Object.Subtree().FirstOrDefault(bone => bone.Name.EndsWith(" Pelvis", StringComparison.Ordinal));
        ends = [.. girl.Object.Subtree().Where(bone => outermost.Any(end => bone.Name.EndsWith(end, StringComparison.Ordinal)))];
        foreach (var camera in Camera.All.Where(camera => camera.Object.Tag == Camera.MainTag)) camera.Layers &= ~(1u << OwnLayer);
    }

    /// <summary>The hall stays where it is, so she goes to where the apparatus would be used.</summary>
    void GoTo(Act what)
    {
        act = what;
        stand.LocalAngles = new(0, -act.Place.Turn, 0);
        stand.LocalPosition = Vector3.Transform(-act.Place.Hall, Turn.FromAngles(stand.LocalAngles));
        girl.Animation.SetAnimatorController(act.Movements);
    }

    public Picture Photograph(ContestType type, int width, int height)
    {
        GoTo(acts[type]);
        girl.Animation.Player.Play(act!.Clip, act.Moment / girl.Animation.Player.Length(act.Clip));
        Look(atOnce: true);
        return Eye.TakePicture(width, height);
    }

    /// <summary>She shows the apparatus' movement from `before` seconds ahead of its best moment on.</summary>
    public void Perform(ContestType type, float before) => Perform(acts[type], before);

    /// <summary>She shows one of her own moves from `before` seconds ahead of its best moment on, seen from where her face is in view
    /// longest.</summary>
    public void Perform(ContestType type, string clip, float moment, float before, float after)
    {
        // On the floor she sets out from a corner.
        girl.Object.LocalPosition = type == ContestType.Floor ? new(0, 0, -DancePosControl.Reach) : default;
        var own = acts[type] with { Clip = clip, Moment = moment, Shown = 2.1f, Up = Math.Max(acts[type].Up, -0.2f) };
        GoTo(own);
        Perform(own with { Side = BestSide(clip, moment - before, moment + after) }, before);
    }

    /// <summary>Degrees round her from which her face is seen longest, and never between her legs. To find out she goes through the move in
    /// a moment.</summary>
    float BestSide(string clip, float from, float to)
    {
        const int sides = 24;
        const float each = 0.1f, never = -1000;
        var sight = new Sight(girl);
        var seen = new float[sides];
        var length = girl.Animation.Player.Length(clip);
        for (var time = Math.Max(from, 0); time < Math.Min(to, length); time += each)
        {
            girl.Animation.Player.Play(clip, time / length);
            var (pose, middle) = (sight.Pose, Centre);
            for (var side = 0; side < sides; side++)
            {
                var place = stand.ToWorld(EyePlace(middle, side * 360f / sides));
                seen[side] += Modesty.SitsOpen(pose, place) || Modesty.Hurt(pose, place) > Modesty.Most ? never
                    : sight.OfHerFace(Vector3.Transform(Vector3.UnitZ, stand.Rotation * Turn.FromAngles(new(0, side * 360f / sides, 0))));
            }
        }
        return Array.IndexOf(seen, seen.Max()) * 360f / sides;
    }

    void Perform(Act what, float before)
    {
        GoTo(what);
        var length = girl.Animation.Player.Length(act!.Clip);
        girl.Animation.Play(new VXAnimationData(act.Clip, normalizedTime: Math.Max(act.Moment - before, 0) / length));
        Look(atOnce: true);
    }

    protected override void OnLateUpdate()
    {
        if (Eye.Enabled && act != null) Look(atOnce: false);
    }

    /// <summary>The middle between her head, hands and feet. When she is stretched out, that is far from her hips.</summary>
    Vector3 Middle()
    {
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var end in ends)
        {
            var place = stand.ToLocal(end.Position);
            (least, most) = (Vector3.Min(least, place), Vector3.Max(most, place));
        }
        return (least + most) / 2;
    }

    /// <summary>The place at which the camera aims. It follows her there a little late, so that it moves softly.</summary>
    Vector3 Centre => Middle() with { Y = Height + act!.Up };

    static Vector3 EyePlace(Vector3 aim, float side) => aim + Vector3.Transform(new(0, 0.35f, Away), Turn.FromAngles(new(0, side, 0)));

    void Look(bool atOnce)
    {
        var middle = Centre;
        aim = atOnce ? middle : Vector3.Lerp(aim, middle, 0.45f);
        eye.LocalPosition = EyePlace(aim, act!.Side);
        eye.LookAt(stand.ToWorld(aim));
        Eye.FieldOfView = Camera.FieldFor(act.Shown, Away);
        if (atOnce) eye.Jump();
    }
}
