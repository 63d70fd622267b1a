namespace Engine;

/// Loose hair, on a skeleton's root: its ends lag behind her head, fly in a turn and fall open when she is upside down.
/// One weight on a spring says how far; every strand bends that way, but never inwards, to her neck or her back.
public sealed class HairSway : Component
{
    internal const string Head = "Bip001 Head";

    // How strongly the ends are drawn to where they hang, how soon they are still, and how the air holds them back.
    const float Spring = 110, Damping = 7, Air = 1.8f;

    // Metres: how far hair hangs aside when she lies, and how far it ever swings.
    const float Sag = 0.12f, Most = 0.23f;

    // What a turn adds for each square of its speed.
    const float Flying = 0.0011f, MostFlying = 0.10f;

    const float LongestStep = 1 / 120f;

    // Metres a second that no head gains in a frame, and the cosine of half a turn that none makes: she was put elsewhere.
    const float Jerk = 6, Spun = 0.6f;

    // Hair begins to be loose so far above the joint of the head, and higher where it stands off.
    const float Ears = 0.075f, StandingOff = 0.10f;

    /// The upper half of a haircut's picture is what lies combed over the skull; it stays there.
    internal const float Combed = 0.51f;

    // From the ears to the ends of long hair.
    const float Length = 0.25f;

    /// Where wind from outside carries the ends, in metres. Hair that lies towards it clings to her, the rest flies.
    public Vector3 Wind;

    /// How much each strand flutters by itself, and where it is in its swing. Only seen: nobody paints in the wind.
    internal Vector2 Flutter => new(MathF.Min(Wind.Length() * 2.4f, 0.4f), Clock.Time * 8.6f);

    SceneObject? head;

    // How far the ends are from where they hang, next to the head. An object, so that it glides between two steps too.
    SceneObject ends = null!;

    Vector3 place, carried, hanging, off, speed;
    Quaternion turn;

    internal bool Swinging { get; private set; }

    protected override void OnStart()
    {
        head = Object.Find(Head);
        if (head == null) { Enabled = false; return; }
        ends = new SceneObject("loose hair");
        head.Add(ends);
    }

    protected override void OnDisabled() => Swinging = false;

    protected override void OnLateUpdate()
    {
        var (lastPlace, lastTurn, lastCarried, lastHanging) = (place, turn, carried, hanging);
        place = head!.Position / head.WorldScale.X;
        turn = head.Rotation;
        if (Swinging && Clock.Delta == 0) return;

        // Upright hair has its shape from its weight already, so only the difference counts.
        var up = Vector3.Transform(Vector3.UnitY, turn);
        hanging = (up - Vector3.UnitY) * Sag + Wind;
        carried = Swinging ? (place - lastPlace) / Clock.Delta : default;
        if (!Swinging || Vector3.Distance(carried, lastCarried) > Jerk || MathF.Abs(Quaternion.Dot(turn, lastTurn)) < Spun)
        {
            carried = speed = default;
            off = hanging;
        }
        else
        {
            var turned = turn * Quaternion.Inverse(lastTurn);
            var round = 2 * Vector3.Dot(new(turned.X, turned.Y, turned.Z), up) / Clock.Delta;
            hanging += up * MathF.Min(round * round * Flying, MostFlying);
            Swing(lastHanging, Clock.Delta);
        }
        Swinging = true;
        ends.LocalPosition = Vector3.Transform(off, Quaternion.Inverse(turn));
    }

    /// In small steps, so that a slow machine shows the same hair.
    void Swing(Vector3 lastHanging, float seconds)
    {
        var steps = (int)MathF.Ceiling(seconds / LongestStep);
        var step = seconds / steps;
        for (var i = 0; i < steps; i++)
        {
            var rest = Vector3.Lerp(lastHanging, hanging, (i + 0.5f) / steps);
            speed += ((rest - off) * Spring - (speed - carried) * Damping - speed * Air) * step;
            off += (speed - carried) * step;
            if (off.Length() <= Most) continue;
            off *= Most / off.Length();
            speed = carried;
        }
    }

    /// How far loose hair leans to the side, up and ahead, and how high at rest it begins to. What falls bends most.
    internal Vector4 Lean(float joint) => new(ends.LocalPosition * new Vector3(2, 3, 2) / Length, joint + Ears);

    // Upside down hair turns round at once and hangs past her head; then it is straight. What grows before her ears falls
    // behind her arms, or it would cross them in every handstand.
    const float MostBent = 2.7f, Behind = 2.1f;

    /// Where a place on her hair is bent to, before its bones carry it. Shaders/sway.glsl says the same: change both.
    internal static Vector3 Bent(Vector3 rest, Vector4 lean)
    {
        var aside = new Vector2(rest.X, rest.Z);
        var far = aside.Length();
        var outwards = aside / MathF.Max(far, 1e-4f);
        var loose = lean.W + StandingOff * Math.Clamp((far - 0.115f) / 0.04f, 0, 1) - rest.Y;
        var falls = Math.Clamp((lean.Y - 1.7f) / 0.9f, 0, 1);
        var way = new Vector2(lean.X, lean.Z) + outwards * MathF.Max(lean.Y, 0);
        way -= outwards * MathF.Min(Vector2.Dot(way, outwards), 0);
        var curve = way.Length() * (1 + 3.2f * falls) / Length;
        var bend = MathF.Min(curve * loose, MostBent);
        if (loose <= 0 || bend < 1e-3f) return rest;
        var hangs = loose - bend / curve;
        way = Vector2.Normalize(way) * ((1 - MathF.Cos(bend)) / curve + hangs * MathF.Sin(bend));
        var at = aside + way;
        var (sin, cos) = MathF.SinCos(falls * MathF.Min(loose * 12, 1) * MathF.Max(Behind - MathF.Abs(MathF.Atan2(rest.X, rest.Z)), 0) * MathF.Sign(rest.X));
        return new(at.X * cos + at.Y * sin, rest.Y + loose - MathF.Sin(bend) / curve - hangs * MathF.Cos(bend), at.Y * cos - at.X * sin);
    }

    /// When she lies her hair lies on the floor, one strand on the other, and never sinks in. So does Shaders/sway.glsl.
    internal static Vector3 Lying(Vector3 at, float floor) =>
        at with { Y = MathF.Max(at.Y, floor + 0.03f * MathF.Exp(MathF.Min((at.Y - floor) / 0.03f - 1, 0))) };
}
