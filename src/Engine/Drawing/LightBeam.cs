namespace Engine;

/// <summary>Light that falls from a lamp through the air, seen from everywhere as a soft cone.</summary>
public sealed class LightBeam : Visual, IDrawn
{
    const int Pieces = 12;

    /// <summary>In the world: the lamp, and where the light arrives.</summary>
    public Vector3 From, To;

    /// <summary>How wide the cone is where the light arrives, in metres.</summary>
    public float Width = 3.4f;

    /// <summary>How much of the light is left shortly before it arrives, from 0 to 1.</summary>
    public float Left;

    public Color Color = Color.White;

    internal override void Offer(Camera camera, DrawList to)
    {
        if (Color.A > 0) to.Add(this, 0, 3050, Vector3.Dot(To - camera.Object.Position, camera.Object.Forward));
    }

    void IDrawn.Draw(Camera camera, int part)
    {
        var side = Vector3.Cross(To - From, camera.Object.Position - To);
        if (side.LengthSquared() < 1e-6f) return;
        side = Vector3.Normalize(side) * Width / 2;
        for (var i = 0; i < Pieces; i++)
        {
            float start = (float)i / Pieces, end = (i + 1f) / Pieces;
            var ((above, thin, strong), (below, thick, weak)) = (At(start), At(end));
            SpaceQuads.Add(above - side * thin, start, 0, strong);
            SpaceQuads.Add(below - side * thick, end, 0, weak);
            SpaceQuads.Add(below + side * thick, end, 1, weak);
            SpaceQuads.Add(above + side * thin, start, 1, strong);
        }
        SpaceQuads.Draw(camera, Textures.Streak, glows: true);
    }

    // Wider and fainter on its way down; nothing of it is left on the floor.
    (Vector3 Place, float Width, Color Color) At(float way)
    {
        var strength = 1 - way + Left * way * Math.Min((1 - way) * 5, 1);
        return (Vector3.Lerp(From, To, way), 0.12f + 0.88f * way, Color.WithAlpha(Color.A * strength * Math.Min(way * 8, 1)));
    }
}
