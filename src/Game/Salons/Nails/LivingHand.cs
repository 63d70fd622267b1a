namespace Game;

/// <summary>Her hand is alive. It breathes, and a finger rises to meet whatever comes to it; there it keeps still until that is done, and then
/// shows it to the light. It plays when it is tickled, and now and then while nobody does anything.</summary>
public sealed class LivingHand : Component
{
    /// <summary>How far a finger rises, in degrees of its first joint. The others bend back, and it comes towards the eye: so its nail stays where
    /// it was seen, and is as easy to hit.</summary>
    const float Rises = 15, Bends = 0.45f, ThumbBends = 0.66f;

    /// <summary>It comes like a spring, a little too high at first. Its neighbours make room for it.</summary>
    const float Spring = 260, Damping = 17, Room = 1;

    /// <summary>How near to a nail a tool or pointer must come, in metres, until the finger begins to rise, and until it is fully up. The finger
    /// that is up stays so a little longer than the others would.</summary>
    const float Feels = 0.034f, Meets = 0.014f, Faithful = 0.8f;

    /// <summary>A mouse pointer that has rested for so many seconds no longer counts.</summary>
    const float Passes = 1.2f;

    const float Breath = 4.4f, Shows = 1.7f, Plays = 1.5f;

    /// <summary>By itself the hand plays more softly: after so many seconds without a finger, and again after so many more.</summary>
    const float Softly = 0.5f, Idle = 4, Again = 6;

    /// <summary>How far from her bones a tap is felt, and after how long a stroke over her hand tickles; metres.</summary>
    const float Near = 0.014f, Stroke = 0.12f;

    /// <summary>Its shadow moves away below a finger that is up.</summary>
    static readonly Vector3 FromLamp = new(0.010f, 0, -0.004f);
    static readonly Color dark = Color.Hex("#6B4AA8");

    public VimoRoleEntity Her = null!;
    public NailColliderControl Places = null!;
    public RestingHand Wrist = null!;

    /// <summary>Whether the hand is seen at all, and whether all of it is. A single finger seen from close by must keep still, or it would leave the
    /// picture.</summary>
    public Func<bool> Seen = () => true, Lies = () => true;

    readonly float[] rises = new float[5], speeds = new float[5];

    SceneObject wrist = null!;
    BlobShadow shadow = null!;
    SceneObject[][] fingers = [];

    float played = Plays, strength, shown = Shows, lies = 1, calm = 1, passed, stroked;
    int first, up = -1, showing;
    bool bracelet;
    Vector2 pointer;

    protected override void OnStart()
    {
        wrist = Her.Dress.GetBone(RestingHand.Wrist)!;
        fingers = [.. from finger in Enumerable.Range(0, 5) select (SceneObject[])[.. from joint in (string[])["", "1", "2"] select Her.Bone($"L Finger{finger}{joint}")]];
        pointer = Input.Position;
        // It lies on the cushion, below the finger that is up.
        shadow = new SceneObject("Shadow").Enter().Add<BlobShadow>(below => (below.Ground, below.Size, below.Color) = (-0.015f, new(0.015f, 0.026f), Color.Clear));
        Object.Add<TapRecogniser>(tap => tap.Longest = Ticklish.Tap).Seen += tap => { if (IsFree && On(tap.Position) is { } finger) Laugh(finger); };
    }

    /// <summary>Turns the finger that was up, or her wrist, in the light, to show what is new there.</summary>
    public void Show(bool onWrist)
    {
        (shown, bracelet, showing) = (0, onWrist, up);
        if (!onWrist && up < 0) shown = Shows;
    }

    /// <summary>True while it turns something new in the light.</summary>
    public bool IsShowing => shown < Shows;

    /// <summary>Where the nail is that was worked on last.</summary>
    public Vector3? Shown => bracelet ? Places.AccessoryTransform?.Position : showing < 0 ? null : Places.GetColliderTag(NailCategory.Shape, showing + 1)?.Object.Position;

    // ------------------------------------------------------------------ every picture

    protected override void OnLateUpdate()
    {
        if (!Seen())
        {
            (played, shown, up) = (Plays, Shows, -1);
            Array.Clear(rises);
            Array.Clear(speeds);
            shadow.Color = Color.Clear;
            return;
        }
        var works = HandTool.AtWork != null;
        lies += ((Lies() ? 1 : 0) - lies) * Soon(0.2f);
        calm += ((works ? 0 : lies) - calm) * Soon(0.25f);
        Meet(Visitor());
        // While a tool works, the hand comes to rest.
        if (works) (strength, shown) = (strength * 0.6f, shown < Shows ? Math.Max(shown, Shows * 0.75f) : Shows);
        else if (Lies() && played > Plays + Again && TouchLight.Idle > Idle) (played, strength, first) = (0, Softly, 1);
        played += Clock.Delta;
        shown += Clock.Delta;
        Lay();
    }

    static float Soon(float seconds) => 1 - MathF.Exp(-Clock.Delta / seconds);

    void Lay()
    {
        var play = played < Plays ? strength * Motions.Hop(played / Plays) : 0;
        var show = shown < Shows ? MathF.Min(1, 3 * Motions.Hop(shown / Shows)) : 0;
        var turn = MathF.Sin(shown / Shows * 1.5f * MathF.Tau) * show;
        var highest = 0f;
        for (var i = 0; i < fingers.Length; i++)
        {
            var breath = calm * MathF.Sin(Clock.Time * MathF.Tau / Breath - 0.35f * i);
            var presents = i == showing && !bracelet;
            var rise = Math.Max(rises[i], presents ? show * lies : 0);
            // The others make room for the finger that is up.
            var aside = up < 0 || i == up ? 0 : Room * MathF.Sign(up - i) * rises[up];
            var ripple = i == 0 ? 0 : play * MathF.Max(MathF.Sin(played * 15 - MathF.Abs(i - first) * 0.9f), 0);
            if (i > 0) aside += (0.70f + 0.66f * i) * rise;
            aside += (i == 0 ? 1.4f : 2.5f - i) * (7 * play + 0.45f * breath) + (presents ? 2.5f * turn * lies : 0);
            Move(fingers[i], rise * Rises, i == 0 ? ThumbBends : Bends, ripple * 30 + breath * 2, aside, presents ? 15 * turn : 0);
            if (rise > highest) (highest, shadow.Object.Position) = (rise, fingers[i][2].Position + FromLamp * rise);
        }
        shadow.Color = dark.WithAlpha(0.5f * Math.Min(highest, 1));
        var breathes = calm * MathF.Sin(Clock.Time * MathF.Tau / Breath);
        Wrist.Turned = new(0.25f * breathes, 2.5f * play * MathF.Sin(played * 15), bracelet ? 9 * turn : 0.3f * breathes);
    }

    /// <summary>Moves a finger: up with the nail still to the eye, bent like a cat's back, to the side and round itself.</summary>
    static void Move(SceneObject[] joints, float up, float bends, float arched, float aside, float round)
    {
        joints[0].LocalRotation *= Turn.FromAngles(new(round * 0.3f, aside, -up - 0.5f * arched));
        joints[1].LocalRotation *= Turn.FromAngles(new(round * 0.7f, 0, bends * up + 0.85f * arched));
        joints[2].LocalRotation *= Turn.FromAngles(new(0, 0, bends / 2 * up + 0.3f * arched));
    }

    // ------------------------------------------------------------------ what comes near

    /// <summary>What comes near her hand, as a place on the screen: the point of a tool, a finger or the mouse.</summary>
    Vector2? Visitor()
    {
        if (HandTool.AtWork is { } tool) return tool is NailItemButton { Data.category: not NailCategory.Bracelets } ? tool.PointOnScreen : null;
        var now = Input.Touches.Count > 0 ? Input.Touches[0].Position : Input.Position;
        passed = now == pointer && Input.Touches.Count == 0 ? passed + Clock.Delta : 0;
        Tickle(now);
        pointer = now;
        return passed < Passes && !TouchLock.Closed ? now : null;
    }

    void Meet(Vector2? visitor)
    {
        var (before, wish) = (up, 0f);
        if (visitor is { } point && Camera.Main is { } eye)
        {
            var (nearest, metre) = (float.MaxValue, eye.PixelsPerMetre(wrist.Position));
            var places = Places.GetColliderList(HandTool.AtWork is NailItemButton { Data.category: NailCategory.Ring } ? NailCategory.Ring : NailCategory.Shape);
            foreach (var place in places)
            {
                var far = Vector2.Distance(eye.ToScreen(place.Object.Position).AsVector2(), point) / metre * (place.index - 1 == before ? Faithful : 1);
                if (far >= nearest) continue;
                nearest = far;
                if (far < Feels) up = place.index - 1;
            }
            wish = Ease.InOutSine.At(Math.Clamp((Feels - nearest) / (Feels - Meets), 0, 1));
            if (!Lies()) wish = 0;
            // Without a tool the finger rises less.
            else if (HandTool.AtWork == null) wish *= 0.6f;
        }
        const int steps = 4;
        var seconds = Clock.Delta / steps;
        for (var i = 0; i < rises.Length * steps; i++)
        {
            var finger = i % rises.Length;
            speeds[finger] += (((finger == up ? wish : 0) - rises[finger]) * Spring - speeds[finger] * Damping) * seconds;
            rises[finger] += speeds[finger] * seconds;
        }
    }

    // ------------------------------------------------------------------ tickled

    bool IsFree => Lies() && Seen() && (played >= Plays || strength < 1) && !TouchLock.Closed && HandTool.AtWork == null;

    /// <summary>A finger that strokes her for a while tickles her as well.</summary>
    void Tickle(Vector2 now)
    {
        if (Input.Touches.Count == 0 || !IsFree || Camera.Main is not { } eye) stroked = 0;
        else if (now != pointer && On(now) is { } finger && (stroked += Vector2.Distance(now, pointer) / eye.PixelsPerMetre(wrist.Position)) > Stroke) Laugh(finger);
    }

    void Laugh(int finger)
    {
        (played, strength, first, stroked) = (0, 1, finger, 0);
        Her.Say("salon_smile", "face_happylook");
    }

    /// <summary>The finger that a point of the screen touches. On the back of her hand it is the one next to it.</summary>
    int? On(Vector2 point)
    {
        if (Camera.Main is not { } eye || HitTest.At(point) is { Color.A: > 0 }) return null;
        var reach = Near * eye.PixelsPerMetre(wrist.Position);
        var (finger, far) = Enumerable.Range(0, fingers.Length).Select(i => (i, Away(i))).MinBy(found => found.Item2);
        return far < reach ? finger : null;

        float Away(int i) => Math.Min(From(Vector3.Lerp(wrist.Position, fingers[i][0].Position, 0.5f)), fingers[i][0].Subtree().Min(bone => From(bone.Position)));
        float From(Vector3 place) => Vector2.Distance(eye.ToScreen(place).AsVector2(), point);
    }
}
