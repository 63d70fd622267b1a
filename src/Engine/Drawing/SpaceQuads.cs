using System.Runtime.InteropServices;

namespace Engine;

/// Four-cornered pieces of pictures in space: particles, trails, sprites. Collected, then drawn at once.
static unsafe class SpaceQuads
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
    static uint vertices, buffer, indices;
    static int indexed;

    /// A corner at a time: lower left, lower right, upper right, upper left. The colour's cover isn't multiplied in yet.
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
        // Those that can't be drawn aren't kept for the next time.
        var count = SpaceQuads.count;
        SpaceQuads.count = 0;
        if (count == 0) return;
        if (vertices == 0) Prepare();
        GL.BindVertexArray(vertices);
        if (indexed < count / 4) IndexQuads(indexed = corners.Length / 4);
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        fixed (Corner* start = corners) GL.BufferData(GL.ArrayBuffer, count * sizeof(Corner), start, GL.StreamDraw);

        Card.Use(Mix.Quads);
        var program = Screen.Program("space-quads", "space-quads");
        program.Set("uSeen", camera.View * camera.Projection);
        // Pure light would turn white on the pale walls of this world; a little cover keeps its colour.
        program.Set("uCover", glows ? 0.75f : 1);
        texture.Bind(0);
        GL.DrawElements(GL.Triangles, count / 4 * 6, GL.UnsignedInt, 0);
    }

    static void Prepare()
    {
        vertices = GL.Make(GL.GenVertexArrays);
        buffer = GL.Make(GL.GenBuffers);
        indices = GL.Make(GL.GenBuffers);
        indexed = 0;
        GL.BindVertexArray(vertices);
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        GL.BindBuffer(GL.ElementArrayBuffer, indices);
        for (uint i = 0; i < 3; i++) GL.EnableVertexAttribArray(i);
        GL.VertexAttribPointer(0, 3, GL.Float, 0, sizeof(Corner), 0);
        GL.VertexAttribPointer(1, 2, GL.Float, 0, sizeof(Corner), 12);
        GL.VertexAttribPointer(2, 4, GL.UnsignedByte, 1, sizeof(Corner), 20);
    }

    /// Fills the index buffer for so many quads of four corners in a row.
    internal static void IndexQuads(int count)
    {
        var order = new int[count * 6];
        for (var i = 0; i < count; i++) ((ReadOnlySpan<int>)[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3]).CopyTo(order.AsSpan(i * 6));
        fixed (int* start = order) GL.BufferData(GL.ElementArrayBuffer, order.Length * sizeof(int), start, GL.StaticDraw);
    }

    public static void Free() => vertices = 0;
}
