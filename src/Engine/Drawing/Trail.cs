namespace Engine;

/// A ribbon that an object draws behind itself.
public sealed class Trail : Visual, IDrawn
{
    readonly List<(Vector3 Place, float Time)> points = [];

    /// Seconds until its end has faded.
    public float Life = 0.5f;

    /// At the object, in the units of the object; it ends in a point.
    public float Width = 0.1f;

    public Color Color = Color.White;
    public Texture? Texture;
    public bool Glows = true;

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
        if (points.Count == 0 || Vector3.Distance(points[^1].Place, place) > Width * Object.WorldScale.X * 0.1f) points.Add((place, Clock.Time));
    }

    internal override void Offer(Camera camera, DrawList to)
    {
        if (points.Count > 1) to.Add(this, 0, Glows ? 3100 : 3000, Vector3.Dot(Object.Position - camera.Object.Position, camera.Object.Forward));
    }

    float Left(float time) => Math.Clamp(1 - (Clock.Time - time) / Life, 0, 1);

    // Round in front, pointed behind.
    static float Breadth(float left) => left * MathF.Sqrt(Math.Min((1 - left) * 8, 1));

    void IDrawn.Draw(Camera camera, int part)
    {
        var eye = camera.Object.Position;
        var wide = Width * Object.WorldScale.X / 2;
        Vector3 lastSide = default;
        for (var i = 0; i < points.Count; i++)
        {
            var (place, time) = points[i];
            // Its head is where the object is drawn, which may be on the way between two steps.
            if (i + 1 == points.Count) place = Object.Position;
            var along = i + 1 < points.Count ? points[i + 1].Place - place : place - points[i - 1].Place;
            var toEye = camera.HalfHeight is null ? eye - place : -camera.Object.Forward;
            var side = Vector3.Cross(along, toEye);
            side = side.LengthSquared() < 1e-12f ? lastSide : Vector3.Normalize(side);
            var left = Left(time);
            if (i > 0)
            {
                var (before, timeBefore) = points[i - 1];
                var leftBefore = Left(timeBefore);
                Color late = Color.WithAlpha(Color.A * Math.Max(left, 0)), early = Color.WithAlpha(Color.A * Math.Max(leftBefore, 0));
                float thin = wide * Breadth(leftBefore), thick = wide * Breadth(left);
                SpaceQuads.Add(before - lastSide * thin, leftBefore, 0, early);
                SpaceQuads.Add(place - side * thick, left, 0, late);
                SpaceQuads.Add(place + side * thick, left, 1, late);
                SpaceQuads.Add(before + lastSide * thin, leftBefore, 1, early);
            }
            lastSide = side;
        }
        SpaceQuads.Draw(camera, Texture ?? Textures.Streak, Glows);
    }
}
