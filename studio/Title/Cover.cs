/*
 * Paints the title picture from two photos of the hall, taken from one seat, with light drawn
 * between and over them. Make works from back to front: the blurred far hall, round spots of
 * light, the near hall, beams and halos, glitter, and last the shade that darkens all of it. The
 * drawing methods count in units from the middle of the picture with y downwards, so the canvas
 * must be scaled and moved before they are called.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>The first picture of the game. Wide enough for the widest window; a narrow one sees the middle,
/// where the podium waits for the gymnast and the ring of lamps frames her.</summary>
static class Cover
{
    /// <summary>
    /// Scale is pixels to a unit, so the view covers 2688 by 1152 pixels.
    /// </summary>
    const float Width = 1792, Height = 768, Scale = 1.5f;
    static readonly SKRect View = new(-Width / 2, Height / 2, Width / 2, -Height / 2);
    /// <summary>
    /// Both photos and the halos in Beams use this lens; with different ones the glow would slip
    /// off the lamps.
    /// </summary>
    static readonly Lens Seat = new(new(0, 285, 0), 0, 7, 1500, Room: true);

    [Makes("title/cover")]
    static void Make(Output to)
    {
        // Half the near photo's scale is enough here, since Soft stretches this one over the whole
        // picture and blurs it.
        using var far = Photo.Take(Hall.Far(), Seat, Hall.Warm, View, 0.75f, 32);
        using var near = Photo.Take(Hall.Near(), Seat, Hall.Warm, View, Scale, 32);
        using var picture = new SKBitmap(new SKImageInfo(near.Width, near.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(picture))
        {
            // Scaling comes first, so the move is in units: 896 and 384 become 1344 and 576
            // pixels, the middle of the picture.
            canvas.Scale(Scale);
            canvas.Translate(Width / 2, Height / 2);
            Soft(canvas, far, 5);
            Bokeh(canvas, new Dice("title/bokeh"), 60, -180, 120);
            canvas.DrawBitmap(near, Whole, SKSamplingOptions.Default);
            Beams(canvas);
            Glitter(canvas);
            Shade(canvas, 0.42f);
        }
        to.Png("Title/cover", picture);
    }

    static SKRect Whole => new(-Width / 2, -Height / 2, Width / 2, Height / 2);

    public static void Soft(SKCanvas canvas, SKBitmap picture, float blur)
    {
        using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.DrawBitmap(picture, Whole, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    /// <summary>Lamps far away, seen as soft round spots.</summary>
    static void Bokeh(SKCanvas canvas, Dice dice, int count, float top, float bottom)
    {
        for (var i = 0; i < count; i++)
        {
            var spot = Shape.Circle(dice.Between(-890, 890), dice.Between(top, bottom), dice.Between(7, 24));
            var colour = dice.Of<SKColor>(new(0xFFFFE9B0), new(0xFFFFC6DC), new(0xFFE3CCFF));
            canvas.Fill(spot, colour.Fade(dice.Between(0.12f, 0.38f)), 0.8f);
        }
    }

    static void Beams(SKCanvas canvas)
    {
        using var light = new SKPaint { BlendMode = SKBlendMode.Screen };
        // Everything up to Restore gathers in one layer, which is then screened onto the picture
        // as a whole. Screening can only lighten what lies below.
        canvas.SaveLayer(light);
        foreach (var (from, to, wide, strength) in new[] { (-760f, -120f, 150f, 0.42f), (-420, 10, 120, 0.30f), (420, -10, 120, 0.30f), (760, 120, 150, 0.42f), (-980, -520, 130, 0.22f), (980, 520, 130, 0.22f) })
        {
            // A beam starts 32 wide above the top edge, which is at -384, so its blurred beginning
            // stays out of sight. The first one leans from -760 to -120 and its foot spans -270 to
            // 30. The beams come in mirrored pairs; change both of a pair together.
            var beam = Shape.Polygon(new(from - 16, -430), new(from + 16, -430), new(to + wide, 330), new(to - wide, 330));
            using var shine = new SKPaint
            {
                IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 13),
                Shader = Effects.Gradient(new(from, -430), new(to, 330), new SKColor(0xFFFFEBC0).Fade(strength), new SKColor(0xFFFFD9C0).Fade(strength * 0.45f), new SKColor(0xFFFFD9C0).Fade(0)),
            };
            canvas.DrawPath(beam, shine);
        }
        // The glow of the lamps (the podium hides the lowest), and of the light behind her.
        foreach (var lamp in Hall.HaloLamps.Where(lamp => lamp.Y > 80).Select(Seat.Seen))
        {
            // Seen counts y upwards and the canvas downwards, hence the minus.
            canvas.Fill(Shape.Circle(lamp.X, -lamp.Y, 20), new SKColor(0xFFFFCE7A).Fade(0.6f), 11);
            canvas.Fill(Shape.Circle(lamp.X, -lamp.Y, 9), new SKColor(0xFFFFF3D0).Fade(0.8f), 3);
        }
        canvas.Fill(Shape.Circle(0, -20, 190), new SKColor(0xFFFFE9C8).Fade(0.32f), 70);
        canvas.Restore();
    }

    static void Glitter(SKCanvas canvas)
    {
        var dice = new Dice("title/glitter");
        for (var i = 0; i < 90; i++)
        {
            float x = dice.Between(-880, 880), y = dice.Between(-370, 250), size = dice.Between(2, 7);
            // The star is resized around its own middle before it is moved; the other way round,
            // its place would be scaled too.
            var star = Shape.Path("M0 -10 Q1 -1 10 0 Q1 1 0 10 Q-1 1 -10 0 Q-1 -1 0 -10 Z").Scale(size / 6).Move(x, y);
            canvas.Fill(star, Palette.WarmWhite.Fade(0.55f), 2.5f);
            canvas.Fill(star, Palette.WarmWhite.Fade(0.9f));
        }
    }

    /// <summary>Darker towards the sides, so that the eye stays in the middle.</summary>
    public static void Shade(SKCanvas canvas, float strength)
    {
        // Clear up to 0.55 of 1050, about 578 units, then darker outwards. With 0.42 the side edge
        // at 896 gets about 0.28. The middle stop is plum at no strength, so only the strength
        // changes from there on, not the hue.
        using var paint = new SKPaint { Shader = SKShader.CreateRadialGradient(new(0, 0), 1050, [SKColors.Transparent, Palette.Plum.Fade(0), Palette.Plum.Fade(strength)], [0, 0.55f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(Whole, paint);
    }
}
