using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Four-cornered pieces of pictures in space: particles, trails, sprites. Collected, then drawn at once.</summary>
static class SpaceQuads
{
    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector3 Place;
        public Vector2 Uv;
        public uint Color;
    }

    static Corner[] corners = new Corner[4096];
    static int count;
    static readonly QuadUpload<Corner> card = new((3, GL.Float), (2, GL.Float), (4, GL.UnsignedByte));

    /// <summary>A corner at a time: lower left, lower right, upper right, upper left. The colour's cover isn't multiplied in yet.</summary>
    public static void Add(Vector3 place, float u, float v, Color color)
    {
        if (count == corners.Length) Array.Resize(ref corners, count * 2);
        corners[count++] = new() { Place = place, Uv = new(u, v), Color = new Color(color.R * color.A, color.G * color.A, color.B * color.A, color.A).Packed };
    }

    public static void Add(Vector3 middle, Vector3 right, Vector3 up, Color color)
    {
        Add(middle - right - up, 0, 0, color);
        Add(middle + right - up, 1, 0, color);
        Add(middle + right + up, 1, 1, color);
        Add(middle - right + up, 0, 1, color);
    }

    public static void Draw(Camera camera, Texture texture, bool glows)
    {
        // The list is emptied first, so that quads which can't be drawn don't come back in the next frame.
        var count = SpaceQuads.count;
        SpaceQuads.count = 0;
        if (count == 0) return;
        card.Send(corners.AsSpan(0, count));

        Card.Use(Mix.Quads);
        var program = Screen.Program("space-quads", "space-quads");
        program.Set("uSeen", camera.View * camera.Projection);
        // Pure light would turn white on the pale walls of this world; a little cover keeps its colour.
        program.Set("uCover", glows ? 0.75f : 1);
        texture.Bind(0);
        QuadUpload<Corner>.Draw(0, count);
    }

    public static void Free() => card.Free();
}
