namespace Engine;

/// <summary>The soft shadow that a body throws on the floor. Its limbs are followed, so it opens with a leap and darkens where
/// a foot comes down.</summary>
public sealed class FloorShadow : Visual, IDrawn
{
    /// <summary>A bone by the end of its name, the one where the limb ends, and the limb's thickness in metres.</summary>
    static readonly (string From, string To, float Thick)[] limbs =
    [
        ("Head", "", 0.12f), ("Pelvis", "Neck", 0.085f),
        ("L UpperArm", "L Forearm", 0.030f), ("L Forearm", "L Hand", 0.026f), ("R UpperArm", "R Forearm", 0.030f), ("R Forearm", "R Hand", 0.026f),
        ("L Thigh", "L Calf", 0.055f), ("L Calf", "L Foot", 0.038f), ("L Foot", "L Toe0", 0.030f),
        ("R Thigh", "R Calf", 0.055f), ("R Calf", "R Foot", 0.038f), ("R Foot", "R Toe0", 0.030f),
    ];

    const float Reach = 1.3f;

    readonly (SceneObject? From, SceneObject? To)[] found = new (SceneObject?, SceneObject?)[limbs.Length];
    SceneObject? lookedBelow;
    RenderTarget? picture;
    Vector2 middle, reach;

    /// <summary>The object with the bones below it; without one, its own object.</summary>
    public SceneObject? Skeleton;

    /// <summary>How high the ground is above the place where its object stands: the top of a beam.</summary>
    public float Ground;
    float Height => Object.Position.Y + Ground;

    /// <summary>Nothing is darkened farther out: half the width along x and z, for the top of a beam.</summary>
    public Vector2? Edge;
    public Vector2 EdgeMiddle;

    public float Strength = 1;

    /// <summary>How far it lies beside the place where it falls, and how many times as large it is.</summary>
    public Vector2 Offset, Stretch = Vector2.One;

    /// <summary>Its place in the order of drawing.</summary>
    public int Queue = 2600;

    void FindLimbs(SceneObject below)
    {
        lookedBelow = below;
        var bones = below.Subtree().ToArray();
        SceneObject? Named(string end) => end == "" ? null : Array.Find(bones, bone => bone.Name.EndsWith(" " + end, StringComparison.Ordinal));
        for (var i = 0; i < limbs.Length; i++) found[i] = (Named(limbs[i].From), Named(limbs[i].To));
    }

    internal override void Offer(Camera camera, DrawList to)
    {
        if (!ReferenceEquals(lookedBelow, Skeleton ?? Object)) FindLimbs(Skeleton ?? Object);
        if (found[1].From is not { } pelvis || Strength <= 0) return;
        if (!camera.MaySee(pelvis.World.Translation with { Y = Height }, Reach)) return;
        var light = StageLight.For(camera);
        Cast(light.Direction(light.Sun, camera));
        to.Add(this, 0, Queue, 0);
    }

    /// <summary>Works out the shadow on a small picture of the ground around her. It is soft, so a few thousand pixels do.</summary>
    void Cast(Vector3 sun)
    {
        Span<Vector4> ends = stackalloc Vector4[limbs.Length * 2];
        var lean = new Vector2(sun.X, sun.Z) / Math.Max(sun.Y, 0.2f) * 0.5f;
        Vector2 low = new(float.MaxValue), high = -low;
        var (count, floor) = (0, Height);
        for (var i = 0; i < limbs.Length; i++)
        {
            if (found[i].From is not { } bone) continue;
            var start = bone.World.Translation;
            var stop = found[i].To is { } end ? end.World.Translation : start + Vector3.TransformNormal(new(0, 0.12f, 0), bone.World);
            foreach (var place in (ReadOnlySpan<Vector3>)[start, stop])
            {
                var height = Math.Max(place.Y - floor, 0);
                ends[count++] = new(place.X, height, place.Z, limbs[i].Thick);
                var on = new Vector2(place.X, place.Z) - lean * height;
                var soft = new Vector2(limbs[i].Thick + 0.05f + 0.35f * height);
                (low, high) = (Vector2.Min(low, on - soft), Vector2.Max(high, on + soft));
            }
        }
        (middle, reach) = ((low + high) / 2, Vector2.Min((high - low) / 2, new(Reach)));

        picture ??= new RenderTarget(96, 96);
        using var _ = picture.DrawHere();
        Card.Use(Mix.Whole);
        var program = Screen.Program("floor-shadow");
        program.Set("uEnds", ends[..count]);
        program.Set("uCount", count);
        program.Set("uLean", lean);
        program.Set("uGround", new Vector4(middle - reach, reach.X * 2, reach.Y * 2));
        program.Set("uStrength", Strength);
        Screen.Fill();
    }

    void IDrawn.Draw(Camera camera, int part)
    {
        var program = GroundQuad.Begin("laid-shadow");
        picture!.Bind(0);
        program.Set("uEdge", Edge is { } edge ? new Vector4(EdgeMiddle, edge.X, edge.Y) : new Vector4(0, 0, 1e6f, 1e6f));
        GroundQuad.Draw(camera, new(middle.X + Offset.X, Height, middle.Y + Offset.Y), reach * Stretch);
    }
}
