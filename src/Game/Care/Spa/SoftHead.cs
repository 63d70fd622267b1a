namespace Game;

/// <summary>Her head gives way under whatever touches it and swings back, and what she feels shows on her face. All of it lies over the
/// movement that she makes.</summary>
public sealed class SoftHead : Component
{
    // Degrees at the tool's full speed, in canvas units a second.
    const float Turned = 6, Tilted = 3.5f, FullSpeed = 900;
    const float Spring = 190, Damping = 17, NoseSpring = 620, NoseDamping = 9;

    public VimoRoleEntity Her = null!;

    /// <summary>How far the strip pulls her nose, from 0 to 1.25.</summary>
    public float NosePull;

    Vector2 push, lean, leanSpeed;
    float nose, noseSpeed, shake;
    readonly Dictionary<string, (float Aim, float Now)> feelings = [];
    readonly Dictionary<string, (float Own, float Shown)> shapes = [];

    SkinnedRenderer? Head => Her.Body.GetRenderer(VimoRoleRendererID.Head);

    /// <summary>Pushes her head aside as a tool slides over it at this speed.</summary>
    public void Push(Vector2 speed) => push = Vector2.Clamp(speed / FullSpeed, -Vector2.One, Vector2.One);

    /// <summary>Gives her face a shape, softly, on top of what her movement wants. It stays until it is given another weight.</summary>
    public void Feel(string shape, float weight) => feelings[shape] = feelings.GetValueOrDefault(shape) with { Aim = weight };

    /// <summary>She shakes her head, for instance to get rid of drops.</summary>
    public void Shake() => shake = 0.7f;

    protected override void OnLateUpdate()
    {
        if (Clock.Delta <= 0) return;
        const int steps = 4;
        var seconds = Clock.Delta / steps;
        for (var i = 0; i < steps; i++)
        {
            leanSpeed += ((push - lean) * Spring - leanSpeed * Damping) * seconds;
            lean += leanSpeed * seconds;
            noseSpeed += ((NosePull - nose) * NoseSpring - noseSpeed * NoseDamping) * seconds;
            nose += noseSpeed * seconds;
        }
        push = default;
        shake = Math.Max(shake - Clock.Delta, 0);
        var breath = 0.5f * MathF.Sin(Clock.Time * MathF.Tau / 4.4f);
        // Seen from before, her right is at the left.
        Her.Head.LocalRotation *= Turn.FromAngles(new(-lean.Y * 3 + breath, -lean.X * Turned + 11 * MathF.Sin(shake * 24) * Math.Min(shake * 2, 1), lean.X * Tilted));

        // Lids that are nearly shut look sly, and swallow her lashes.
        Add("blink", 0);
        var shut = shapes["blink"].Own;
        if (shut > 55) Add("blink", 100 - shut);

        foreach (var (shape, (aim, now)) in feelings)
        {
            var next = float.Lerp(now, aim, 0.25f);
            feelings[shape] = (aim, next);
            // Shut eyes can't be wide.
            Add(shape, shape == "wide" ? next * Math.Max(1 - shut / 55, 0) : next);
        }
        Add("nose pert", 100 * nose);
        Add("nose round", 60 * nose);
    }

    // Some shapes are set by her movement in each frame, others by nobody.
    void Add(string shape, float weight)
    {
        if (Head is not { Mesh: { } mesh } head) return;
        var now = head.GetShape(mesh.Shape(shape));
        var (own, shown) = shapes.TryGetValue(shape, out var before) ? before : (now, now);
        if (now != shown) own = now;
        var sum = Math.Clamp(own + weight, -60, 230);
        foreach (var part in (ReadOnlySpan<VimoRoleRendererID>)[VimoRoleRendererID.Head, VimoRoleRendererID.Eyelash, VimoRoleRendererID.EyeBrow, VimoRoleRendererID.EyeBall])
            Her.Body.GetRenderer(part)?.SetShape(shape, sum);
        shapes[shape] = (own, head.GetShape(mesh.Shape(shape)));
    }
}
