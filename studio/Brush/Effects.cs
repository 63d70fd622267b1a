using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Studio.Brush;

public enum Look { Normal, Pressed, Disabled }

/// The light of the whole game's drawn side. Use these for every part of every picture, then it all looks made by one hand:
/// Puff for any piece of an icon, Jelly for what can be tapped, Sticker round a whole icon, Shadow below what floats.
public static class Effects
{
    // Preferred, because a whole-numbered blur could also be read as a colour.
    [OverloadResolutionPriority(1)]
    public static void Fill(this SKCanvas canvas, SKPath shape, SKColor colour, float blur = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour, MaskFilter = Blur(blur) };
        canvas.DrawPath(shape, paint);
    }

    /// Colours from the shape's top to its bottom, evenly spread.
    public static void Fill(this SKCanvas canvas, SKPath shape, params ReadOnlySpan<SKColor> downwards)
    {
        var box = shape.TightBounds;
        using var paint = new SKPaint { IsAntialias = true, Shader = Gradient(new(0, box.Top), new(0, box.Bottom), downwards) };
        canvas.DrawPath(shape, paint);
    }

    public static void Fill(this SKCanvas canvas, SKPath shape, SKShader with)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = with };
        canvas.DrawPath(shape, paint);
    }

    public static void Line(this SKCanvas canvas, SKPath middle, SKColor colour, float width, float blur = 0)
    {
        using var pen = Shape.Pen(width);
        pen.Color = colour;
        pen.MaskFilter = Blur(blur);
        canvas.DrawPath(middle, pen);
    }

    public static SKShader Gradient(SKPoint from, SKPoint to, params ReadOnlySpan<SKColor> colours) =>
        SKShader.CreateLinearGradient(from, to, colours.ToArray(), null, SKShaderTileMode.Clamp);

    public static SKShader Glow(SKPoint middle, float radius, params ReadOnlySpan<SKColor> outwards) =>
        SKShader.CreateRadialGradient(middle, radius, outwards.ToArray(), null, SKShaderTileMode.Clamp);

    /// Below whatever floats over the page. Plum, never black.
    public static void Shadow(this SKCanvas canvas, SKPath shape, float down = 5, float blur = 6, float strength = 0.34f) =>
        canvas.Fill(shape.Move(0, down), Palette.Plum.Fade(strength), blur);

    /// Makes a flat piece look like a soft toy: light from above, a dark lower edge, a bright upper one.
    public static void Puff(this SKCanvas canvas, SKPath shape, SKColor colour, float edge = 3)
    {
        canvas.Fill(shape, colour.Lighter(0.22f), colour, colour.Darker(0.06f));
        canvas.Inside(shape, () =>
        {
            canvas.Rim(shape, 0, -edge, colour.Darker(0.55f).Fade(0.6f), edge);
            canvas.Rim(shape, 0, edge * 0.75f, Palette.WarmWhite.Fade(0.6f), edge * 0.66f);
        });
    }

    /// A thick sweet to be tapped: buttons, round or wide. The shape is the face; its lip reaches 7 units below,
    /// the white rim 4 round both, for a face 64 high. All of it grows with the face's height.
    public static void Jelly(this SKCanvas canvas, SKPath face, SKColor colour, Look look = Look.Normal)
    {
        var unit = face.TightBounds.Height / 64;
        if (look == Look.Disabled) colour = Palette.Grey;
        var whole = face.Thick(7 * unit);
        if (look == Look.Pressed)
        {
            whole = face.Move(0, 5 * unit).Thick(2 * unit);
            face = face.Move(0, 5 * unit);
            colour = colour.Darker(0.1f);
        }

        canvas.Shadow(whole.Grow(4 * unit), 4 * unit, 4.5f * unit);
        canvas.Fill(whole.Grow(4 * unit), Palette.White);
        canvas.Fill(whole, colour.Darker(0.2f), colour.Darker(look == Look.Disabled ? 0.2f : 0.34f));
        canvas.Fill(face, colour.Lighter(0.3f), colour, colour);
        canvas.Inside(face, () =>
        {
            var box = face.TightBounds;
            canvas.Fill(Shape.Oval(box.MidX, box.Bottom + 2 * unit, box.Width * 0.42f, 12 * unit), colour.Lighter(0.6f).Fade(0.5f), 6 * unit);
            if (look == Look.Pressed) canvas.Rim(face, 0, 5 * unit, colour.Darker(0.6f).Fade(0.55f), 4 * unit);
            else canvas.Rim(face, 0, 2 * unit, Palette.White.Fade(0.55f), 0.5f * unit);
        });
        if (look != Look.Disabled) canvas.Gloss(face, look == Look.Pressed ? 0.16f : 0.42f);
    }

    /// The wet light on the upper part.
    public static void Gloss(this SKCanvas canvas, SKPath shape, float strength = 0.42f)
    {
        var box = shape.TightBounds;
        var unit = box.Height / 64;
        var top = Shape.Box(box.Left, box.Top, box.Width, box.Height * 0.5f);
        canvas.Fill(shape.Grow(-5 * unit).Within(top), Palette.White.Fade(strength), Palette.White.Fade(strength * 0.15f));
    }

    /// Draws an icon with an even white line round all of it, and a shadow.
    public static void Sticker(this SKCanvas canvas, Action draw, float line = 4, bool shadow = true)
    {
        using var blurred = SKImageFilter.CreateBlur(line * 0.8f, line * 0.8f);
        // Alpha is 0.106 where the blur has run the line's width outwards: cut there, steeply.
        using var cut = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 18, -18 * 0.106f + 0.5f]);
        using var outline = SKImageFilter.CreateColorFilter(cut, blurred);
        using var below = shadow ? SKImageFilter.CreateDropShadow(0, line, line * 0.9f, line * 0.9f, Palette.Plum.Fade(0.34f), outline) : outline;
        using var both = SKImageFilter.CreateMerge(below, null);
        using var paint = new SKPaint { ImageFilter = both };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    /// Whatever is drawn stays within the shape.
    public static void Inside(this SKCanvas canvas, SKPath shape, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    /// A blurred edge along the inside of a shape, on the side away from where it is moved to. Use it within Inside.
    public static void Rim(this SKCanvas canvas, SKPath shape, float x, float y, SKColor colour, float blur)
    {
        var box = shape.TightBounds;
        box.Inflate(60, 60);
        canvas.Fill(Shape.Box(box.Left, box.Top, box.Width, box.Height).Cut(shape.Move(x, y)), colour, blur);
    }

    static SKMaskFilter? Blur(float blur) => blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
}
