using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Studio.Brush;

public enum Look { Normal, Pressed, Disabled }

/// <summary>The light of the whole game's drawn side. Use these for every part of every picture, then it all looks made by one hand:
/// Puff for any piece of an icon, Jelly for what can be tapped, Sticker round a whole icon, Shadow below what floats.</summary>
public static class Effects
{
    // Preferred, because a whole-numbered blur could also be read as a colour.
    [OverloadResolutionPriority(1)]
    public static void Fill(this SKCanvas canvas, SKPath shape, SKColor colour, float blur = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour, MaskFilter = Blur(blur) };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Colours from the shape's top to its bottom, evenly spread.</summary>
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

    /// <summary>Below whatever floats over the page. Plum, never black.</summary>
    public static void Shadow(this SKCanvas canvas, SKPath shape, float down = 5, float blur = 6, float strength = 0.34f) =>
        canvas.Fill(shape.Move(0, down), Palette.Plum.Fade(strength), blur);

    /// <summary>Makes a flat piece look like a soft toy: light from above, a dark lower edge, a bright upper one.</summary>
    public static void Puff(this SKCanvas canvas, SKPath shape, SKColor colour, float edge = 3)
    {
        canvas.Fill(shape, colour.Lighter(0.22f), colour, colour.Darker(0.06f));
        canvas.Inside(shape, () =>
        {
            canvas.Rim(shape, 0, -edge, colour.Darker(0.55f).Fade(0.6f), edge);
            canvas.Rim(shape, 0, edge * 0.75f, Palette.WarmWhite.Fade(0.6f), edge * 0.66f);
        });
    }

    /// <summary>A thick sweet to be tapped: buttons, round or wide. The shape is the face; its lip reaches 9.5 units below,
    /// the white rim 3.5 round both, for a face 64 high. All of it grows with the face's height.</summary>
    public static void Jelly(this SKCanvas canvas, SKPath face, SKColor colour, Look look = Look.Normal, SKColor? side = null)
    {
        var unit = face.TightBounds.Height / 64;
        if (look == Look.Disabled) colour = Palette.Grey;
        var whole = face.Thick(9.5f * unit);
        if (look == Look.Pressed)
        {
            whole = face.Move(0, 6.5f * unit).Thick(3 * unit);
            face = face.Move(0, 6.5f * unit);
            colour = colour.Darker(0.08f);
        }

        var rim = whole.Grow(3.5f * unit);
        canvas.Shadow(rim, 6 * unit, 5 * unit, 0.26f);
        canvas.Shadow(rim, 1.5f * unit, 1.5f * unit, 0.3f);
        canvas.Fill(rim, Palette.White);
        canvas.Fill(whole, side ?? colour.Darker(0.3f), side ?? colour.Darker(look == Look.Disabled ? 0.3f : 0.46f));
        canvas.Fill(face, colour.Lighter(0.34f), colour, colour);
        canvas.Inside(face, () =>
        {
            // As if light came through.
            var box = face.TightBounds;
            canvas.Fill(Shape.Oval(box.MidX, box.Bottom + 2 * unit, box.Width * 0.42f, 11 * unit), colour.Lighter(0.6f).Fade(0.55f), 6 * unit);
            canvas.Rim(face, 0, -1.6f * unit, colour.Lighter(0.7f).Fade(0.7f), 0.5f * unit);
            if (look == Look.Pressed) canvas.Rim(face, 0, 5 * unit, colour.Darker(0.6f).Fade(0.5f), 4 * unit);
            else canvas.Rim(face, 0, 2.6f * unit, Palette.White.Fade(0.6f), 0.5f * unit);
        });
        if (look == Look.Disabled) return;
        var wet = Palette.White.Fade(look == Look.Pressed ? 0.5f : 0.92f);
        canvas.Line(face.Shoulder(7.5f * unit, 212, 258), wet, 5 * unit);
        canvas.Fill(face.Shoulder(7.5f * unit, 192, 194).Line(5.4f * unit), wet);
    }

    /// <summary>The part of a round corner that looks into these directions, clockwise from the right; 225 is the upper left.
    /// It runs inside the edge by that much.</summary>
    public static SKPath Shoulder(this SKPath shape, float inside, float from, float to)
    {
        using var edge = new SKPathMeasure(shape.Grow(-inside), false);
        using var part = new SKPathBuilder();
        var within = false;
        for (var at = 0f; at <= edge.Length; at += 0.25f)
        {
            if (!edge.GetPositionAndTangent(at, out var place, out var way)) continue;
            var outwards = (float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)) + 360) % 360;
            var before = within;
            within = outwards >= from && outwards <= to;
            if (within && before) part.LineTo(place);
            else if (within) part.MoveTo(place);
        }
        return part.Detach();
    }

    /// <summary>Draws an icon with an even white line round all of it, and a shadow.</summary>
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

    /// <summary>How pictures are read that are drawn smaller than they are.</summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>A photograph round the middle, as large as this on its longer side.</summary>
    public static void Photo(this SKCanvas canvas, SKBitmap photo, float size)
    {
        var scale = size / Math.Max(photo.Width, photo.Height);
        float wide = photo.Width * scale, high = photo.Height * scale;
        canvas.DrawBitmap(photo, SKRect.Create(-wide / 2, -high / 2, wide, high), Smooth);
    }

    /// <summary>Whatever is drawn stays within the shape.</summary>
    public static void Inside(this SKCanvas canvas, SKPath shape, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    /// <summary>A blurred edge along the inside of a shape, on the side away from where it is moved to. Use it within Inside.</summary>
    public static void Rim(this SKCanvas canvas, SKPath shape, float x, float y, SKColor colour, float blur)
    {
        var box = shape.TightBounds;
        box.Inflate(60, 60);
        canvas.Fill(Shape.Box(box.Left, box.Top, box.Width, box.Height).Cut(shape.Move(x, y)), colour, blur);
    }

    static SKMaskFilter? Blur(float blur) => blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
}
