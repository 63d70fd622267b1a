namespace Game;

/// <summary>She looks at something: the head goes most of the way, the eyes the rest. All else of her goes on with what she does.</summary>
public sealed class Gaze : Component
{
    const float HeadShare = 0.72f, Quickness = 0.34f;

    /// <summary>Degrees from one step to the next: no neck turns faster, though in a salto a place is soon on her other side.</summary>
    static readonly Vector2 fastest = new(16);

    /// <summary>Degrees: how far a head turns up and down, and where the eyes are in their corners. Bowed low she would look sly.</summary>
    const float Nods = 20, Bows = 10;
    static readonly Vector2 eyes = new(26, 18);

    /// <summary>Degrees to the side: how far she turns her head, and from where on she no longer cares.</summary>
    const float Turns = 38, Cares = 81;
    float turns = Turns, cares = Cares;

    /// <summary>So many metres before her lies what she looks at, when a finger points into the picture.</summary>
    public const float Ahead = 0.55f;

    /// <summary>From the head's joint up to her eyes.</summary>
    const float EyesAbove = 0.12f;

    public VimoRoleEntity Her = null!;

    /// <summary>What she looks at. Null: wherever her movement has her look.</summary>
    public Func<Vector3?> At = () => null;

    Vector2 turned;
    float awake;

    public static Gaze Of(VimoRoleEntity her, Func<Vector3?> at, float turns = Turns, float cares = Cares)
    {
        var gaze = her.Object.GetOrAdd<Gaze>();
        gaze.Her = her;
        gaze.At = at;
        (gaze.turns, gaze.cares) = (turns, cares);
        return gaze;
    }

    /// <summary>Lets her look at a finger while it moves, and a little longer. `place` tells where a point of the window lies before her.</summary>
    public static Gaze AtFinger(VimoRoleEntity her, Func<Vector2, Vector3?> place)
    {
        const float patience = 3;
        var (last, until) = (Input.Position, 0d);
        return Of(her, () =>
        {
            if (last != Input.Position)
            {
                last = Input.Position;
                until = Clock.RealTime + patience;
            }
            return Clock.RealTime < until ? place(last) : null;
        });
    }

    protected override void OnLateUpdate()
    {
        // A head that no movement brings back would turn further each time.
        if (Her.Animation.Player.Frozen) return;
        var head = Her.Head;
        var wanted = At() is { } place ? Way(head, place) : null;
        // More than head and eyes can do she needn't take back later.
        var most = new Vector2(turns, Nods) + eyes;
        turned += Vector2.Clamp((Vector2.Clamp(wanted ?? Vector2.Zero, -most, most) - turned) * Quickness, -fastest, fastest);
        awake += ((wanted == null ? 0 : 1) - awake) * Quickness;
        if (awake < 0.02f) return;

        // Her movement may have bowed her head already.
        var bowed = float.RadiansToDegrees(MathF.Asin(Math.Clamp(-head.Forward.Y, -1, 1)));
        var lowest = Math.Clamp(bowed - Bows, -Bows, Bows) * awake;
        var byHead = Vector2.Clamp(turned * HeadShare, new(-turns, lowest), new(turns, Nods));
        head.LocalRotation *= Turn.FromAngles(new(-byHead.Y, byHead.X, 0));
        var byEyes = Vector2.Clamp((turned - byHead) / eyes, -Vector2.One, Vector2.One) * 100;
        Shape("lookRight", byEyes.X);
        Shape("lookLeft", -byEyes.X);
        Shape("lookUp", byEyes.Y);
        // Lowered lids look sleepy.
        Shape("lookDown", -byEyes.Y * 0.4f);
        // Out from under her brows she would look as if she were up to something.
        var under = Math.Clamp(-head.Forward.Y * 3, 0, 1);
        if (under > 0) Shape("wide", 60 * under * awake);
    }

    void Shape(string name, float weight) => Her.Animation.Player.SetShape?.Invoke(name, Math.Max(weight, 0));

    /// <summary>Degrees to the side and up; nothing for what is behind her.</summary>
    Vector2? Way(SceneObject head, Vector3 place)
    {
        var way = Vector3.Normalize(Vector3.Transform(place - head.ToWorld(new(0, EyesAbove, 0)), Quaternion.Conjugate(head.Rotation)));
        return way.Z < MathF.Cos(float.DegreesToRadians(cares)) ? null : new Vector2(MathF.Atan2(way.X, way.Z), MathF.Asin(way.Y)) * 180 / MathF.PI;
    }
}
