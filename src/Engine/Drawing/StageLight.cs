namespace Engine;

/// <summary>The light on people and things. One in the scene is enough; without one these values hold. Where there are several, each camera
/// takes the last one that it sees. One that stands on a camera's own object is only for that camera.
/// Colours are squares of what is shown, the space in which light adds up.</summary>
public sealed class StageLight : Component
{
    static readonly List<StageLight> all = [];
    static readonly StageLight usual = new();

    public static StageLight For(Camera camera)
    {
        if (camera.Get<StageLight>() is { Running: true } own) return own;
        for (var i = all.Count - 1; i >= 0; i--)
            if (camera.Sees(all[i].Object)) return all[i];
        return all.Count > 0 ? all[^1] : usual;
    }

    /// <summary>Where light comes from, as the viewer sees it: x to the right, y up, z towards her. It turns with the camera, so that
    /// she looks well from everywhere; otherwise these are directions in the world.</summary>
    public Vector3 Sun = new(-0.45f, 0.65f, 1), Behind = new(0.55f, 0.48f, -0.72f);
    public bool TurnsWithCamera = true;

    public Vector3 SunColor = new Vector3(1, 0.975f, 0.92f) * 0.70f;
    public Vector3 SkyColor = new Vector3(0.60f, 0.57f, 0.68f) * 0.58f;
    public Vector3 GroundColor = new Vector3(0.80f, 0.68f, 0.76f) * 0.60f;
    public float BehindStrength = 0.70f;

    /// <summary>The air: from so many metres on things take on its colour, up to its strength.</summary>
    public Color HazeColor = new(0.94f, 0.87f, 0.93f);
    public float HazeFrom = 9, HazeDensity = 0.065f, HazeStrength;

    /// <summary>A soft light on the far layer, behind the girl in the middle of the picture.</summary>
    public float SpotStrength = 0.28f;

    /// <summary>The far layer is out of focus, so that she stands out. Without it the place itself is what one looks at.</summary>
    public bool SoftFar = true;

    /// <summary>How much baked places gain in contrast.</summary>
    public float Contrast = 0.38f;

    /// <summary>A show: 0 is daylight; at 1 the place lies in dark violet, and light falls on a pool of this width round its middle.</summary>
    public float Lamps, PoolWidth = 2.4f;
    public Vector3 Pool;

    /// <summary>Outdoors: 0 is day, 1 the evening with its lanterns. The sun is low there, so many degrees from its place's own +z.</summary>
    public float Evening, SunAzimuth;

    /// <summary>The soft layer is multiplied by these: in the picture's middle, behind her, and at its edges.</summary>
    public Vector3 BehindHer = Vector3.One, AroundHer = Vector3.One;

    /// <summary>How far the soft layer has sunk into its own deep colours, from 0 to 1, and how wide the part round its middle is that
    /// stays warm.</summary>
    public float Deep, DeepPool = 1;

    /// <summary>Between the value by day and that for a show, as far as its lamps are on.</summary>
    internal float By(float day, float show) => day + (show - day) * Lamps;

    protected override void OnEnabled()
    {
        if (Get<Camera>() == null) all.Add(this);
    }

    protected override void OnDisabled() => all.Remove(this);

    internal Vector3 Direction(Vector3 from, Camera camera)
    {
        if (!TurnsWithCamera) return Vector3.Normalize(from);
        var forward = camera.Object.Forward with { Y = 0 };
        forward = forward.LengthSquared() < 1e-6f ? Vector3.UnitZ : Vector3.Normalize(forward);
        var right = Vector3.Cross(Vector3.UnitY, forward);
        return Vector3.Normalize(right * from.X + Vector3.UnitY * from.Y - forward * from.Z);
    }
}
