using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A picture on the graphics card, with its smaller steps.</summary>
sealed unsafe class PictureUpload(Picture picture) : Upload(picture)
{
    readonly uint name = GL.Make(GL.GenTextures);
    int version = -1;
    bool mixes = true;

    /// <summary>The name of the texture that shows the picture as it is now.</summary>
    public static uint Of(Picture picture)
    {
        if (picture.Upload is not PictureUpload { Freed: false } upload) picture.Upload = upload = new PictureUpload(picture);
        upload.Touch();
        if (upload.version != picture.Version) upload.Send(picture);
        return upload.name;
    }

    void Send(Picture picture)
    {
        var first = version < 0;
        version = picture.Version;
        GL.BindTexture(GL.Texture2D, name);
        GL.PixelStorei(GL.UnpackAlignment, 4);
        var pixels = picture.PixelsToSend;
        var rented = ArrayPool<uint>.Shared.Rent(pixels.Length);
        var mixed = rented.AsSpan(0, pixels.Length);
        Premultiply(pixels, mixed);
        if (picture.IsPattern) Spread(mixed, picture.Width);
        fixed (uint* start = mixed)
            if (first) GL.TexImage2D(GL.Texture2D, 0, (int)GL.Rgba8, picture.Width, picture.Height, 0, GL.Rgba, GL.UnsignedByte, start);
            else GL.TexSubImage2D(GL.Texture2D, 0, 0, 0, picture.Width, picture.Height, GL.Rgba, GL.UnsignedByte, start);
        ArrayPool<uint>.Shared.Return(rented);
        GL.GenerateMipmap(GL.Texture2D);
        if (!first) return;
        GL.Sample(picture.Repeats ? GL.Repeat : GL.ClampToEdge, GL.LinearMipmapLinear);
        GL.TexParameterf(GL.Texture2D, GL.TextureLodBias, -0.7f);
    }

    /// <summary>Between two of its smaller steps the interface wants a mix, as its pieces grow and shrink; on things in space one step
    /// looks as good for half the cost. It must be bound.</summary>
    public void MixSteps(bool wanted)
    {
        if (mixes == wanted) return;
        mixes = wanted;
        GL.TexParameteri(GL.Texture2D, GL.TextureMinFilter, (int)(wanted ? GL.LinearMipmapLinear : GL.LinearMipmapNearest));
    }

    // Two channels at a time; exact for 0 and 255.
    internal static void Premultiply(ReadOnlySpan<uint> from, Span<uint> to)
    {
        var (wide, i) = (Vector<uint>.Count, 0);
        for (; i <= from.Length - wide; i += wide) Mix(new(from[i..])).CopyTo(to[i..]);
        for (; i < from.Length; i++) to[i] = Mix(new(from[i]))[0];

        static Vector<uint> Mix(Vector<uint> pixel)
        {
            Vector<uint> alpha = pixel >> 24, two = new(0xFF00FF), one = new(0xFF);
            var outer = (pixel & two) * alpha + new Vector<uint>(0x800080);
            var inner = (pixel >> 8 & one) * alpha + new Vector<uint>(0x80);
            outer = outer + (outer >> 8 & two) >> 8 & two;
            inner = inner + (inner >> 8) >> 8;
            return alpha << 24 | outer | inner << 8;
        }
    }

    // The smaller steps mix each pixel with its neighbours: what lies around the pieces of a pattern takes the colour of their
    // edges, or hems would look frayed from afar.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Spread(Span<uint> pixels, int width)
    {
        const int far = 24;
        var (empty, many) = (pixels[0], Vector<uint>.Count);
        var allEmpty = new Vector<uint>(empty);

        // To keep files small the studio takes colours that look the same: so the one around the pieces has become several. Their
        // alpha, the height, is still exact.
        var apart = Vector.AsVectorByte(new Vector<uint>(0x020202));
        var wide = MemoryMarshal.Cast<uint, Vector<uint>>(pixels);
        foreach (ref var some in wide) some = Vector.ConditionalSelect(Near(some), allEmpty, some);
        foreach (ref var pixel in pixels[(wide.Length * many)..])
            if (Near(new(pixel))[0] != 0) pixel = empty;

        var reached = ArrayPool<int>.Shared.Rent(pixels.Length);
        var (count, at) = (0, 0);
        for (var i = width; i < pixels.Length - width; i++)
        {
            // Most pixels lie among others that are as empty or as full as they are.
            while (i + width + many <= pixels.Length && Vector.AndNot(Empty(pixels, i - 1) | Empty(pixels, i + 1) | Empty(pixels, i - width) | Empty(pixels, i + width), Empty(pixels, i)) == default) i += many;
            if (i < pixels.Length - width && pixels[i] != empty && (pixels[i - 1] == empty || pixels[i + 1] == empty || pixels[i - width] == empty || pixels[i + width] == empty)) reached[count++] = i;
        }
        ReadOnlySpan<int> ways = [-1, 1, -width, width];
        for (var step = 0; step < far; step++)
            for (var end = count; at < end; at++)
                foreach (var way in ways)
                {
                    var beside = reached[at] + way;
                    if ((uint)beside >= pixels.Length || pixels[beside] != empty) continue;
                    pixels[beside] = pixels[reached[at]];
                    reached[count++] = beside;
                }
        ArrayPool<int>.Shared.Return(reached);

        Vector<uint> Empty(Span<uint> pixels, int i) => Vector.Equals(new(pixels[i..]), allEmpty);

        Vector<uint> Near(Vector<uint> some)
        {
            var (a, b) = (Vector.AsVectorByte(some), Vector.AsVectorByte(allEmpty));
            return Vector.Equals(Vector.AsVectorUInt32(Vector.Max(Vector.Max(a, b) - Vector.Min(a, b), apart)), Vector.AsVectorUInt32(apart));
        }
    }

    protected override void Free() => GL.Free(GL.DeleteTextures, name);
}
