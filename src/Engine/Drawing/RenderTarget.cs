namespace Engine;

/// <summary>A sheet that a camera draws on instead of the window, to be shown as a texture or read back as a picture.
/// Without a window it stays empty.</summary>
public sealed class RenderTarget(int width, int height) : Texture
{
    Sheet? sheet;

    public override int Width => width;
    public override int Height => height;

    internal Sheet Sheet
    {
        get
        {
            if (sheet is not { Freed: false }) sheet = new Sheet(this);
            sheet.Touch();
            return sheet;
        }
    }

    /// <summary>An empty texture as long as nothing has been drawn into it.</summary>
    internal override uint Handle => Empty ? Textures.Clear.Handle : Sheet.Texture;

    internal bool Empty => sheet is not { Freed: false };

    /// <summary>Gives its memory back at once; drawing into it again takes new.</summary>
    public void Release() => sheet?.Drop();

    /// <summary>Until the end of the "using" the card draws here.</summary>
    internal Card.Stay DrawHere() => Card.On(Sheet.Name, Whole);

    internal Card.Part Whole => new(Width, Height);

    /// <summary>Puts another one in its place when it has the wrong size.</summary>
    internal static void Fit(ref RenderTarget target, int width, int height)
    {
        if (target.Width == width && target.Height == height) return;
        target.Release();
        target = new(width, height);
    }

    /// <summary>Copies a part of another sheet, stretched to its own size.</summary>
    internal void CopyFrom(uint other, Card.Part part) => Card.Copy(other, part, Sheet.Name, Whole);

    /// <summary>Copies what was drawn last into a picture.</summary>
    public Picture Read()
    {
        var picture = new Picture(width, height);
        if (!Window.IsOpen) return picture;
        using var _ = DrawHere();
        ReadInto(picture);
        UndoCover(picture.Pixels);
        return picture;
    }

    internal static unsafe void ReadInto(Picture picture)
    {
        GL.PixelStorei(GL.PackAlignment, 4);
        fixed (uint* start = picture.Pixels) GL.ReadPixels(0, 0, picture.Width, picture.Height, GL.Rgba, GL.UnsignedByte, start);
        picture.Apply();
    }

    // Colours come back as they were before their cover was multiplied in.
    static void UndoCover(uint[] pixels)
    {
        for (var i = 0; i < pixels.Length; i++)
        {
            var pixel = pixels[i];
            var alpha = pixel >> 24;
            if (alpha is 0 or 255) continue;
            pixels[i] = alpha << 24 | Undo(pixel >> 16 & 255, alpha) << 16 | Undo(pixel >> 8 & 255, alpha) << 8 | Undo(pixel & 255, alpha);
        }
    }

    static uint Undo(uint mixed, uint alpha) => Math.Min(255, (mixed * 255 + alpha / 2) / alpha);
}
