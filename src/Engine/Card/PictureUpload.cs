using System.Buffers;

namespace Engine;

/// A picture on the graphics card, with its smaller steps.
sealed unsafe class PictureUpload(Picture picture) : Upload(picture)
{
    readonly uint name = GL.Make(GL.GenTextures);
    int version = -1;
    bool mixes = true;

    /// The name of the texture that shows the picture as it is now.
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
        var mixed = ArrayPool<uint>.Shared.Rent(pixels.Length);
        Premultiply(pixels, mixed);
        if (picture.IsPattern) Spread(mixed.AsSpan(0, pixels.Length), picture.Width);
        fixed (uint* start = mixed)
            if (first) GL.TexImage2D(GL.Texture2D, 0, (int)GL.Rgba8, picture.Width, picture.Height, 0, GL.Rgba, GL.UnsignedByte, start);
            else GL.TexSubImage2D(GL.Texture2D, 0, 0, 0, picture.Width, picture.Height, GL.Rgba, GL.UnsignedByte, start);
        ArrayPool<uint>.Shared.Return(mixed);
        GL.GenerateMipmap(GL.Texture2D);
        if (!first) return;
        GL.Sample(picture.Repeats ? GL.Repeat : GL.ClampToEdge, GL.LinearMipmapLinear);
        GL.TexParameterf(GL.Texture2D, GL.TextureLodBias, -0.7f);
    }

    /// Between two of its smaller steps the interface wants a mix, as its pieces grow and shrink; on things in space one step
    /// looks as good for half the cost. It must be bound.
    public void MixSteps(bool wanted)
    {
        if (mixes == wanted) return;
        mixes = wanted;
        GL.TexParameteri(GL.Texture2D, GL.TextureMinFilter, (int)(wanted ? GL.LinearMipmapLinear : GL.LinearMipmapNearest));
    }

    // Two channels at a time; exact for 0 and 255.
    static void Premultiply(uint[] from, uint[] to)
    {
        for (var i = 0; i < from.Length; i++)
        {
            var pixel = from[i];
            var alpha = pixel >> 24;
            if (alpha == 255) { to[i] = pixel; continue; }
            var outer = (pixel & 0xFF00FF) * alpha + 0x800080;
            var inner = (pixel >> 8 & 0xFF) * alpha + 0x80;
            outer = outer + (outer >> 8 & 0xFF00FF) >> 8 & 0xFF00FF;
            inner = inner + (inner >> 8) >> 8;
            to[i] = alpha << 24 | outer | inner << 8;
        }
    }

    // The smaller steps mix each pixel with its neighbours: what lies around the pieces of a pattern takes the colour of their
    // edges, or hems would look frayed from afar.
    static void Spread(Span<uint> pixels, int width)
    {
        const int far = 24;
        var empty = pixels[0];
        ReadOnlySpan<int> ways = [-1, 1, -width, width];
        List<int> edge = [], next = [];
        // Packed small, one colour has become several that nobody can tell apart; its height has stayed the same.
        foreach (ref var pixel in pixels)
            if (pixel >> 24 == empty >> 24 && Near(pixel, 0) && Near(pixel, 8) && Near(pixel, 16)) pixel = empty;
        for (var i = width; i < pixels.Length - width; i++)
            if (pixels[i] != empty && (pixels[i - 1] == empty || pixels[i + 1] == empty || pixels[i - width] == empty || pixels[i + width] == empty)) edge.Add(i);
        for (var step = 0; step < far; step++)
        {
            foreach (var i in edge)
                foreach (var way in ways)
                {
                    var beside = i + way;
                    if ((uint)beside >= pixels.Length || pixels[beside] != empty) continue;
                    pixels[beside] = pixels[i];
                    next.Add(beside);
                }
            (edge, next) = (next, edge);
            next.Clear();
        }

        bool Near(uint pixel, int channel) => Math.Abs((int)(pixel >> channel & 0xFF) - (int)(empty >> channel & 0xFF)) <= 2;
    }

    protected override void Free() => GL.Free(GL.DeleteTextures, name);
}
