namespace Engine;

/// <summary>Pieces of four corners in a row on the graphics card, sent anew for each picture. The parts of a corner are floats, or bytes that
/// count from 0 to 1.</summary>
sealed unsafe class QuadUpload<Corner>(params (int Numbers, uint Kind)[] parts) where Corner : unmanaged
{
    uint vertices, buffer, indices;
    int indexed;

    public void Send(ReadOnlySpan<Corner> corners)
    {
        if (vertices == 0) Prepare();
        Bind();
        if (indexed < corners.Length / 4) Index(corners.Length / 2);
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        fixed (Corner* start = corners) GL.BufferData(GL.ArrayBuffer, corners.Length * sizeof(Corner), start, GL.StreamDraw);
    }

    /// <summary>To be called again after something else has been drawn.</summary>
    public void Bind() => GL.BindVertexArray(vertices);

    /// <summary>Draws so many corners, from the first one on.</summary>
    public static void Draw(int first, int count) => GL.DrawElements(GL.Triangles, count / 4 * 6, GL.UnsignedInt, first / 4 * 6 * sizeof(int));

    public void Free() => vertices = 0;

    void Prepare()
    {
        vertices = GL.Make(GL.GenVertexArrays);
        buffer = GL.Make(GL.GenBuffers);
        indices = GL.Make(GL.GenBuffers);
        indexed = 0;
        Bind();
        GL.BindBuffer(GL.ArrayBuffer, buffer);
        GL.BindBuffer(GL.ElementArrayBuffer, indices);
        var (place, offset) = (0u, 0);
        foreach (var (numbers, kind) in parts)
        {
            var bytes = kind == GL.UnsignedByte;
            GL.EnableVertexAttribArray(place);
            GL.VertexAttribPointer(place++, numbers, kind, (byte)(bytes ? 1 : 0), sizeof(Corner), offset);
            offset += numbers * (bytes ? 1 : sizeof(float));
        }
    }

    void Index(int quads)
    {
        indexed = quads;
        var order = new int[quads * 6];
        for (var i = 0; i < quads; i++) ((ReadOnlySpan<int>)[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3]).CopyTo(order.AsSpan(i * 6));
        fixed (int* start = order) GL.BufferData(GL.ElementArrayBuffer, order.Length * sizeof(int), start, GL.StaticDraw);
    }
}
