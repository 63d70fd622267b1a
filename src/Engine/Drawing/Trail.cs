namespace Engine;

/// <summary>A ribbon that an object draws behind itself.</summary>
public sealed class Trail : Visual, IDrawn
{
    /// <summary>Nothing flies so far in one step, in metres: it was put elsewhere, and its ribbon begins anew.</summary>
    const float Elsewhere = 2;

    readonly List<(Vector3 Place, float Time)> points = [];

    /// <summary>Seconds until its end has faded.</summary>
    public float Life = 0.5f;

    /// <summary>Its width at the object, in the object's units; it ends in a point.</summary>
    public float Width = 0.1f;

    public Color Color = Color.White;
    public Texture? Texture;
    public bool Glows = true;

    /// <summary>A place that it never covers, such as a face, and how far that reaches: what would come over it is clear.</summary>
    public Func<Vector3>? Spares;
    public float SparedReach = 0.15f;

    public void Clear() => points.Clear();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    protected override void OnLateUpdate()
    {
        var place = Object.Position;
        var gone = 0;
        while (gone < points.Count && points[gone].Time < Clock.Time - Life) gone++;
        points.RemoveRange(0, gone);
        if (points.Count > 0 && Vector3.Distance(points[^1].Place, place) > Elsewhere) Clear();
        if (points.Count == 0 || Vector3.Distance(points[^1].Place, place) > Width * Object.WorldScale.X * 0.1f) points.Add((place, Clock.Time));
    }

    internal override void Offer(Camera camera, DrawList to)
    {
        if (points.Count > 1) to.Add(this, 0, Glows ? 3100 : 3000, Vector3.Dot(Object.Position - camera.Object.Position, camera.Object.Forward));
    }

    float Left(float time) => Math.Clamp(1 - (Clock.Time - time) / Life, 0, 1);

    // Round in front, pointed behind.
    static float Breadth(float left) => left * MathF.Sqrt(Math.Min((1 - left) * 8, 1));

    // A fast hand leaves few places behind it: between them the ribbon is a curve.
    const int Pieces = 4;

    void IDrawn.Draw(Camera camera, int part)
    {
        var eye = camera.Object.Position;
        var wide = Width * Object.WorldScale.X / 2;
        var spared = Spares?.Invoke();
        var (before, leftBefore, sideBefore) = (Place(0), Left(points[0].Time), Vector3.Zero);
        var seenBefore = Seen(before, eye, spared);
        for (var i = 0; i + 1 < points.Count; i++)
        {
            ReadOnlySpan<Vector3> around = [Place(i - 1), Place(i), Place(i + 1), Place(i + 2)];
            for (var piece = 1; piece <= Pieces; piece++)
            {
                var on = piece / (float)Pieces;
                var place = Curve.Through(around, (1 + on) / 3);
                var left = Left(float.Lerp(points[i].Time, points[i + 1].Time, on));
                var side = Vector3.Cross(place - before, camera.HalfHeight is null ? eye - place : -camera.Object.Forward);
                side = side.LengthSquared() < 1e-14f ? sideBefore : Vector3.Normalize(side);
                if (sideBefore == default) sideBefore = side;
                float thin = wide * Breadth(leftBefore), thick = wide * Breadth(left);
                var seen = Seen(place, eye, spared);
                Color early = Color.WithAlpha(Color.A * leftBefore * seenBefore), late = Color.WithAlpha(Color.A * left * seen);
                SpaceQuads.Add(before - sideBefore * thin, leftBefore, 0, early);
                SpaceQuads.Add(place - side * thick, left, 0, late);
                SpaceQuads.Add(place + side * thick, left, 1, late);
                SpaceQuads.Add(before + sideBefore * thin, leftBefore, 1, early);
                (before, leftBefore, sideBefore, seenBefore) = (place, left, side, seen);
            }
        }
        SpaceQuads.Draw(camera, Texture ?? Textures.Streak, Glows);
    }

    /// <summary>How much of the trail is drawn at this place: 0 over the face that it spares, else 1.</summary>
    float Seen(Vector3 place, Vector3 eye, Vector3? spared)
    {
        if (spared is not { } middle) return 1;
        var (way, far) = (middle - eye, Vector3.Distance(middle, eye));
        var near = Vector3.Dot(place - eye, way) / far;
        // A face can't be hidden by what lies behind it.
        if (near <= 0 || near > far) return 1;
        var aside = Vector3.Distance(eye + (place - eye) * (far / near), middle) / SparedReach;
        return Math.Clamp((aside - 0.8f) / 0.4f, 0, 1);
    }

    /// <summary>Its head is where the object is drawn, which may be on the way between two steps.</summary>
    Vector3 Place(int i) => i >= points.Count - 1 ? Object.Position : points[Math.Max(i, 0)].Place;
}
