/*
 * Fills GL buffers from a mesh's arrays, records in a vertex array how to read them, and draws
 * ranges of its triangles. One Of keeps a common upload in the mesh; the other hands out an upload
 * with its own places that reads the remaining buffers from the common one. Both constructors call
 * Describe last, since it needs the names of the buffers.
 */
using System.Buffers;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A mesh on the graphics card. Places and normals have a buffer apart: what uses the mesh's shapes has one of its own, and
/// shares the others.</summary>
sealed unsafe class MeshUpload : Upload
{
    /// <summary>
    /// Describe counts on this order: Place takes bytes 0 to 11 and the four shorts 12 to 19, 20
    /// bytes in all.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Vertex
    {
        public Vector3 Place;
        public short X, Y, Z, Open;
    }

    readonly MeshUpload? rest;
    readonly uint vertices = GL.Make(GL.GenVertexArrays), places = GL.Make(GL.GenBuffers);
    readonly uint coordinates, second, colors, joints, indices;
    int version;

    public static MeshUpload Of(Mesh mesh)
    {
        if (mesh.Upload is not MeshUpload { Freed: false } upload) mesh.Upload = upload = new(mesh);
        upload.Touch();
        return upload;
    }

    /// <summary>A shaped mesh gets a copy of the places of its own, as soon as one of its shapes is used.</summary>
    public static MeshUpload Of(ShapedMesh shaped, ref MeshUpload? own)
    {
        var common = Of(shaped.Mesh);
        if (shaped.Version == 0) return common;
        // A common upload that was made again has new buffers, while the vertex array of own still
        // points at the former ones, so own is replaced too.
        if (own is not { Freed: false } || own.rest != common) own = new(shaped.Mesh, common);
        own.Touch();
        if (own.version != shaped.Version)
        {
            own.SendPlaces(shaped.Mesh, shaped.Positions, shaped.Normals);
            own.version = shaped.Version;
        }
        return own;
    }

    MeshUpload(Mesh mesh) : base(mesh)
    {
        coordinates = Buffer(mesh.Uv);
        second = mesh.Uv2 is { } uv ? Buffer(uv) : 0;
        colors = mesh.Colors is { } tints ? Buffer(tints) : 0;
        if (mesh.Skinned)
        {
            // Each vertex gets 8 bytes, four joints and then four weights: for the second one i is
            // 4, so they land at 8 and 12.
            var both = new byte[mesh.Joints!.Length * 2];
            for (var i = 0; i < mesh.Joints.Length; i += 4)
            {
                mesh.Joints.AsSpan(i, 4).CopyTo(both.AsSpan(i * 2));
                mesh.Weights.AsSpan(i, 4).CopyTo(both.AsSpan(i * 2 + 4));
            }
            joints = Buffer(both);
        }
        // The element buffer belongs to the vertex array that is bound, so the next binding could
        // otherwise change another mesh's.
        GL.BindVertexArray(0);
        indices = GL.Make(GL.GenBuffers);
        GL.BindBuffer(GL.ElementArrayBuffer, indices);
        fixed (int* start = mesh.Indices) GL.BufferData(GL.ElementArrayBuffer, mesh.Indices.Length * sizeof(int), start, GL.StaticDraw);
        SendPlaces(mesh, mesh.Positions, mesh.Normals);
        Describe(this);
    }

    MeshUpload(Mesh mesh, MeshUpload common) : base(mesh)
    {
        rest = common;
        SendPlaces(mesh, mesh.Positions, mesh.Normals);
        Describe(common);
    }

    static uint Buffer<T>(T[] values) where T : unmanaged
    {
        var name = GL.Make(GL.GenBuffers);
        GL.BindBuffer(GL.ArrayBuffer, name);
        fixed (T* start = values) GL.BufferData(GL.ArrayBuffer, values.Length * sizeof(T), start, GL.StaticDraw);
        return name;
    }

    void SendPlaces(Mesh mesh, Vector3[] positions, Vector3[] normals)
    {
        var packed = ArrayPool<Vertex>.Shared.Rent(positions.Length);
        for (var i = 0; i < positions.Length; i++)
        {
            var normal = normals[i];
            var length = normal.Length();
            // Stretches the normal to a length of 32767, which the card reads as 1; a zero normal
            // stays zero.
            if (length > 0) normal *= short.MaxValue / length;
            packed[i] = new()
            {
                Place = positions[i],
                X = (short)normal.X, Y = (short)normal.Y, Z = (short)normal.Z,
                Open = mesh.Occlusion is { } open ? (short)(open[i] * 128.49f) : short.MaxValue,
            };
        }
        GL.BindBuffer(GL.ArrayBuffer, places);
        // The rented array may be longer than asked for, so the size comes from positions. GL has
        // copied the data when this returns.
        fixed (Vertex* start = packed) GL.BufferData(GL.ArrayBuffer, positions.Length * sizeof(Vertex), start, GL.DynamicDraw);
        ArrayPool<Vertex>.Shared.Return(packed);
    }

    /// <summary>
    /// A vertex array remembers the element buffer and, for each attribute, the array buffer bound
    /// during the call, hence the binding before each group.
    /// </summary>
    void Describe(MeshUpload common)
    {
        GL.BindVertexArray(vertices);
        GL.BindBuffer(GL.ElementArrayBuffer, common.indices);
        GL.BindBuffer(GL.ArrayBuffer, places);
        Attribute(0, 3, GL.Float, sizeof(Vertex), 0);
        Attribute(1, 4, GL.Short, sizeof(Vertex), 12, scaled: true);
        GL.BindBuffer(GL.ArrayBuffer, common.coordinates);
        Attribute(2, 2, GL.Float, 8, 0);
        if (common.second != 0)
        {
            GL.BindBuffer(GL.ArrayBuffer, common.second);
            Attribute(3, 2, GL.Float, 8, 0);
        }
        if (common.joints != 0)
        {
            GL.BindBuffer(GL.ArrayBuffer, common.joints);
            GL.EnableVertexAttribArray(4);
            // Joints reach the shader as whole numbers, whereas the weights behind them are scaled
            // to between 0 and 1.
            GL.VertexAttribIPointer(4, 4, GL.UnsignedByte, 8, 0);
            Attribute(5, 4, GL.UnsignedByte, 8, 4, scaled: true);
        }
        if (common.colors != 0)
        {
            GL.BindBuffer(GL.ArrayBuffer, common.colors);
            Attribute(6, 4, GL.UnsignedByte, 4, 0, scaled: true);
        }
        GL.BindVertexArray(0);
    }

    static void Attribute(uint place, int count, uint type, int stride, int offset, bool scaled = false)
    {
        GL.EnableVertexAttribArray(place);
        GL.VertexAttribPointer(place, count, type, (byte)(scaled ? 1 : 0), stride, offset);
    }

    public void Draw(int start, int count)
    {
        GL.BindVertexArray(vertices);
        // GL wants the start in bytes: index 6 becomes 24.
        GL.DrawElements(GL.Triangles, count, GL.UnsignedInt, start * sizeof(int));
    }

    protected override void Free()
    {
        GL.Free(GL.DeleteVertexArrays, vertices);
        // An upload that borrows from a common one has zeros for those buffers, so it deletes just
        // its places and the others survive.
        foreach (var buffer in (ReadOnlySpan<uint>)[places, coordinates, second, colors, joints, indices])
            if (buffer != 0) GL.Free(GL.DeleteBuffers, buffer);
    }
}
