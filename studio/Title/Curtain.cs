/*
 * Renders the two curtain halves and the emblem as separate pictures with see-through
 * surroundings. Cloth builds a half from sheets that all take their shape from Fold, photographs
 * it and scatters flat stars on top; Emblem stacks discs, a ring, small stars and the mascot, and
 * lays the photo over a shadow. Both hand their bitmap to Make, which saves and disposes it.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>Two halves of a velvet curtain that meet in the middle between two scenes, and the star that lights up on them.</summary>
static class Curtain
{
    const float Half = 940, Height = 800, Scale = 1.25f;

    [Makes("title/curtain")]
    static void Make(Output to)
    {
        foreach (var (name, side) in new[] { ("left", -1), ("right", 1) })
        {
            using var half = Cloth(side);
            to.Png($"Curtain/{name}", half);
        }
        using var emblem = Emblem();
        to.Png("Curtain/emblem", emblem);
    }

    /// <summary>The inner edge hangs in folds and reaches a little over the middle, so that no gap shows.</summary>
    static SKBitmap Cloth(int side)
    {
        var curtain = new Toy();
        Vector3 deep = Stuff.Linear(new(0xFFE8437F)), bright = Stuff.Linear(new(0xFFFF6FA3));
        var velvet = new Stuff(deep, 0.03f, 0.45f) { Paint = at => Vector3.Lerp(deep, bright, Math.Clamp((at.Y + 400) / 800, 0, 1)) };
        var gold = new Stuff(Stuff.Linear(Palette.Sun), 0.2f, 0.25f, Glow: 0.08f);
        Vector3 Fold(float x, float v)
        {
            // Here x is the distance from the middle, mirrored only in the result, so both halves
            // fold alike. The waves add up to at most 33 of depth, and v from 0 to 1 runs from 420
            // down to -420, past both edges of the picture.
            var hang = MathF.Sin(x * 0.062f + 0.35f * MathF.Sin(v * 3 + x * 0.004f)) * 24 + MathF.Sin(x * 0.021f + 1) * 9;
            return new(side * x, (0.5f - v) * 840, hang);
        }
        curtain.Sheet(420, 24, (u, v) => Fold(-6 + 970 * u + 3 * MathF.Sin(v * 9), v), velvet);
        // The trim sways with the same sine as the velvet's edge, so it stays on it, and is lifted
        // by 3 to lie clear of the cloth.
        curtain.Sheet(10, 120, (u, v) => Fold(-7 + 16 * u + 3 * MathF.Sin(v * 9), v) + new Vector3(0, 0, 3), gold);
        // A golden hem with tassels runs along the foot.
        curtain.Sheet(420, 3, (u, v) => Fold(-6 + 970 * u, 0.915f + v * 0.025f) + new Vector3(0, 0, 3), gold);
        curtain.Sheet(420, 3, (u, v) => Fold(-6 + 970 * u, 0.950f + v * 0.008f) + new Vector3(0, 0, 3), gold);
        // Each picture takes in 12 units beyond the middle: the left one spans -928 to 12, the
        // right one -12 to 928. The trim reaches at most 10 across, so it is not cut off. Widen
        // this margin if the overlap grows.
        var left = side < 0 ? -Half + 12 : -12;
        using var cloth = Photo.Take(curtain, new Lens(default, 0, 0, 800), Hall.Warm, new SKRect(left, Height / 2, left + Half, -Height / 2), Scale, 32);
        var picture = new SKBitmap(new SKImageInfo(cloth.Width, cloth.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        canvas.DrawBitmap(cloth, 0, 0, SKSamplingOptions.Default);
        // The cloth is already in pixels and goes on unscaled; only the stars are placed in units,
        // from the top left corner. They end near 701 at the lowest, above the hem, which begins
        // near 749.
        canvas.Scale(Scale);
        var dice = new Dice($"curtain/{side}");
        for (var i = 0; i < 70; i++)
        {
            var size = dice.Between(4, 11);
            var star = Shape.Star(dice.Between(24, Half - 24), dice.Between(20, 690), size);
            canvas.Fill(star, new SKColor(0xFFFFE9A8).Fade(0.35f), 4);
            canvas.Fill(star, new SKColor(0xFFFFE08A).Fade(dice.Between(0.45f, 0.95f)));
        }
        return picture;
    }

    static SKBitmap Emblem()
    {
        var toy = new Toy();
        // Each layer is smaller and further forward than the last, so a border of the one below
        // stays visible: the rim reaches 134, the disc 122, the ring 114, and the stars sit at 92.
        toy.At(0, 0, -30, tilt: 90).Turned(8, 96, _ => Mascots.Rim, (0, 8), (134, 8), (134, -8), (0, -8));
        toy.At(0, 0, -22, tilt: 90).Turned(6, 96, _ => Mascots.Bright(0xFF8A55E6), (0, 8), (122, 8), (122, -8), (0, -8));
        toy.At(0, 0, -12, tilt: 90).Turned(4, 96, _ => Stuff.Metal(Palette.Sun), (104, 4), (114, 4), (114, -6), (104, -6));
        for (var i = 0; i < 16; i++)
        {
            // Sine for x and cosine for y start the circle at the top: star 0 is at (0, 92), star
            // 4 at (92, 0).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            toy.At(sin * 92, cos * 92, -12).Cushion(Shape.Star(0, 0, 6), 2, 1, Stuff.Plastic(new(0xFFFFE9A8)), 20);
        }
        toy.At(0, -3, 14, size: 1.36f).Mascot();
        using var photo = Photo.Take(toy, new Lens(default, 0, 0, 800), Lights.Day, new SKRect(-150, 150, 150, -150), 2, 64);
        return Picture.Centred(300, canvas =>
        {
            canvas.Shadow(Shape.Circle(0, 0, 130), 8, 8, 0.4f);
            canvas.DrawBitmap(photo, new SKRect(-150, -150, 150, 150), SKSamplingOptions.Default);
        });
    }
}
