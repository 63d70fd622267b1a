namespace Game;

/// <summary>The star that she has won comes into her hands: she sees it leave the bar, takes it, looks at it, then at the child, and lets it fly.
/// Then she thanks in her own way. Places are counted from the joint of her head, as she is seen: to the right, up, towards us.</summary>
public sealed partial class HerStar : Component
{
    /// <summary>Seconds since it has left the bar: it is in her hands, before her chest, and she looks up from it.</summary>
    const float Taken = 0.36f, Lowered = 0.84f, LooksUp = 1.10f;

    const float Turns = 0.45f, Reaches = 0.2f, Brightens = 0.4f;

    static readonly Vector3 gold = new Vector3(1, 0.74f, 0.30f) * 0.52f;

    static readonly string[] standing = ["com_standby", "salon_standby_01", "clinic_standby", "face_standby"];

    VimoRoleEntity her = null!;
    Camera eye = null!;
    SceneObject head = null!;
    Manner manner = null!;
    SpaceSprite star = null!, glow = null!;

    TurningHand? hand;
    SalonEye? salon;
    Portrait view;
    float angle;

    Reach[] arms = [];
    Gaze? gaze;
    Func<Vector3?> looked = null!, looks = null!;
    StageLight light = null!;
    Vector3 ground, sun;

    Vector3 bar;
    float time = -1, seen, radius, side, shines;

    /// <summary>What the star has become on the interface. It may be destroyed before she is, and even then she has let go: only `is null` tells.</summary>
    SceneObject? flying;

    string stands = "";
    bool touched;

    /// <summary>Makes the star that she takes into her hands. Null where she isn't to be seen.</summary>
    public static HerStar? For(Camera eye, VimoRoleEntity? her, GameRoleID who)
    {
        if (her?.Head is not { } head) return null;
        static SceneObject Picture(string name, Action<SpaceSprite> how) => new SceneObject("HerStar").With<SpaceSprite>(picture =>
        {
            picture.Texture = Resources.Load<Picture>(name);
            picture.Color = Color.Clear;
            how(picture);
        });
        var glow = Picture("UI/glow", picture => (picture.Glows, picture.FacesCamera, picture.Queue) = (true, true, 2990));
        return Picture("UI/star", _ => { }).With<HerStar>(star =>
        {
            star.eye = eye;
            star.her = her;
            star.head = head;
            star.manner = Manner.Of(who);
            star.star = star.Get<SpaceSprite>()!;
            star.Object.Add(glow.Is(out star.glow));
        }).Enter().Get<HerStar>();
    }

    // ------------------------------------------------------------------ before it comes

    /// <summary>Turns her and the picture until she is seen from the front, for whoever shows her back or her feet.</summary>
    public IEnumerator ComesForward()
    {
        if (HandTool.AtWork is { } tool) tool.PutBack();
        hand = Scenes.FindPart<TurningHand>();
        salon = eye.Object.Get<SalonEye>();
        angle = hand == null ? 0 : MathF.IEEERemainder(hand.Girl.LocalAngles.Y, 360);
        Stand();
        if (salon != null) view = salon.Aim;
        var moves = MathF.Abs(angle) > 1 || salon != null && view != salon.Far;
        salon?.Look(salon.Far);
        hand?.TurnTo(0, Turns);
        if (moves) yield return Wait.Seconds(Turns);
    }

    /// <summary>Lets her stand by at once, whatever she was doing.</summary>
    void Stand()
    {
        stands = standing.FirstOrDefault(movement => her.Animation.Player.Set?[movement] != null) ?? standing[0];
        her.Animation.Play(new VXAnimationData(stands, wrapMode: WrapMode.Loop) { Crossing = 0.02f });
    }

    // ------------------------------------------------------------------ in her hands

    /// <summary>The star leaves that point of the window and comes to her.</summary>
    public void Fall(Vector2 from)
    {
        var there = eye.ToScreen(head.Position);
        bar = eye.ToWorld(new(from, there.Z));
        seen = eye.Area.Size.Y / eye.PixelsPerMetre(head.Position);
        radius = Math.Min(0.125f, 0.105f * seen);
        side = from.X < there.X ? -1 : 1;
        time = 0;

        light = StageLight.For(eye);
        (ground, sun) = (light.GroundColor, light.SunColor);
        gaze = her.Object.GetOrAdd<Gaze>();
        looked = gaze.At;
        looks = LooksAt;
        Gaze.Of(her, looks);
        arms = [.. from left in (bool[])[true, false] select Reach.Of(her, left, () => Palm(left), elbow: default, grip: 14, Reaches)];
    }

    Vector3 Beside(Vector3 place) => head.Position + eye.Object.Right * place.X + eye.Object.Up * place.Y - eye.Object.Forward * place.Z;

    Vector3? LooksAt()
    {
        if (flying is not null) return flying is { Destroyed: false, ActiveInScene: true } ? InRoom(flying) : looked();
        if (time < LooksUp || ComesDown(time) < 1) return Object.Position;
        var lens = eye.Object.Position;
        return lens with { Y = Math.Max(lens.Y, head.Position.Y + 0.12f) };
    }

    /// <summary>Where something that flies on the interface would be in the room, at her distance.</summary>
    Vector3 InRoom(SceneObject thing)
    {
        var place = thing.GetAbove<Canvas>()!.Camera.ToScreen(thing.Position);
        return eye.ToWorld(new(place.X, place.Y, eye.ToScreen(head.Position).Z - 0.5f));
    }

    // ------------------------------------------------------------------ away again

    /// <summary>Hands the star over to one of the interface, which goes on just as large and from the same place.</summary>
    public void LetGo(SceneObject thing)
    {
        var camera = thing.GetAbove<Canvas>()!.Camera;
        var place = eye.ToScreen(Object.Position);
        thing.Position = camera.ToWorld(place with { Z = camera.ToScreen(thing.Position).Z });
        thing.LocalScale = new(Pixels / UnitsOf(thing));
        flying = thing;
        star.Color = glow.Color = Color.Clear;
    }

    float Pixels => 2 * radius * eye.PixelsPerMetre(Object.Position);
    static float UnitsOf(SceneObject thing) => thing.Find("Image_Star")!.Rectangle!.Width * Window.Size.Y / Canvas.UsualHeight;

    public void Thank()
    {
        if (Array.Find(manner.Thanks, movement => her.Animation.Player.Set?[movement.AnimName] != null) is not { } thanks) return;
        // Where she has to keep still afterwards she does.
        if (her.Animation.m_AutoSwitchEanble) her.Animation.Play(thanks);
        else her.Animation.PlayList([thanks, new(stands, wrapMode: WrapMode.Loop)]);
    }

    // ------------------------------------------------------------------ every picture

    protected override void OnLateUpdate()
    {
        if (time < 0) return;
        if (time < Taken && time + Clock.Delta >= Taken) VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        time += Clock.Delta;
        var held = flying is null;
        if (held) Show();
        shines = Math.Clamp(shines + (held ? 1 : -1) * Clock.Delta / Brightens, 0, 1);
        light.GroundColor = ground + gold * shines;
        light.SunColor = sun * (1 - 0.14f * shines);
        var elbow = new Vector3(1, Object.Position.Y > head.Position.Y + 0.1f ? -0.2f : -0.9f, 0);
        foreach (var arm in arms) arm.Elbow = Vector3.Lerp(arm.Elbow, elbow, arm.Elbow == default ? 1 : 0.3f);
        touched |= !held && Input.Touches.Count > 0;
        // The smile in her eyes comes and goes with the light.
        if (shines > 0) Face("cheekUp", 120 * shines);
        // Nobody blinks now.
        if (!held) return;
        Face("blink", 0);
        Face("wide", 0);
        Face("smile", 75 * Math.Clamp(time / Taken, 0, 1));
    }

    void Face(string shape, float weight) => her.Animation.Player.SetShape?.Invoke(shape, weight);

    void Show()
    {
        var comes = Math.Clamp(time / Taken, 0, 1);
        Object.Position = PlaceAt(time, Plays(time));
        Object.Rotation = eye.Object.Rotation * Turn.FromAngles(new(0, 0, -side * 144 * (1 - comes)));
        star.Height = 2 * radius * float.Lerp(0.6f, 1, comes);
        star.Color = Color.White;
        glow.Height = 4.4f * radius;
        glow.Color = Color.Hex("#FFD873").WithAlpha(0.24f * shines);
    }

    /// <summary>The room is as it was, and the child goes on where she was, unless she has begun something else.</summary>
    protected override void OnDestroyed()
    {
        if (time >= 0) (light.GroundColor, light.SunColor) = (ground, sun);
        foreach (var arm in arms) arm.Destroy();
        if (gaze != null && gaze.At == looks) gaze.At = looked;
        if (touched) return;
        if (salon is { Destroyed: false } && salon.Aim == salon.Far) salon.Look(view);
        if (hand is { Destroyed: false } && MathF.Abs(angle) > 90) hand.TurnTo(angle, Turns);
    }
}
