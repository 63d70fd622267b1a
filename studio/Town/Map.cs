/*
 * Photographs the land and the small moving things with one tilted lens, so that they fit
 * together. Strip puts sky, land, haze and halos over each other for one hour, and Ground cuts the
 * result into three tiles. Life and Front build single toys and leave the photo to Snap. OnScreen
 * does the lens's sum for height and depth, so that Layout and the halos can find a spot in the
 * finished picture.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// <summary>The strip that the player scrolls through, and what moves on it.</summary>
static class Map
{
    /// <summary>
    /// Degrees. Height shows at cos 30 = 0.87 and depth at sin 30 = 0.5; Land, Hour and Landscape
    /// have that half written into their own sums, so they have to change along with it.
    /// </summary>
    const float Tilt = 30;
    public const float GroundScale = 1.5f;
    public static readonly Lens FromAbove = new(default, 0, Tilt, 3000);

    [Makes("town/ground", OneByOne = true)]
    static void Ground(Output to)
    {
        // One wanted tile is enough to take the whole strip, since the three are cut from a single
        // photo.
        foreach (var hour in Hour.All.Where(hour => Enumerable.Range(1, 3).Any(i => to.Wants($"Map/ground_{i}{hour.Name}"))))
            Ground(to, hour);
    }

    static void Ground(Output to, Hour hour)
    {
        using var strip = Strip(hour, GroundScale, hour.IsDay ? 16 : 8);
        // 2832 * 1.5 = 4248 pixels, so 1416 to a tile.
        var width = strip.Width / 3;
        for (var i = 0; i < 3; i++)
        {
            using var tile = new SKBitmap();
            strip.ExtractSubset(tile, SKRectI.Create(i * width, 0, width, strip.Height));
            // The layout measures those of the day.
            if (hour.IsDay) to.Png($"Map/ground_{i + 1}", tile.Copy());
            else to.Photograph($"Map/ground_{i + 1}{hour.Name}", tile);
        }
    }

    static SKBitmap Strip(Hour hour, float scale, int samples)
    {
        // The land is built anew for each hour because Lit changes the toy it is given.
        using var scene = Photo.Take(hour.Lit(Landscape.Build(new Land())), FromAbove, hour.OnLand, new SKRect(-Land.Width / 2, Land.Height / 2, Land.Width / 2, -Land.Height / 2), scale, samples);
        var strip = new SKBitmap(new SKImageInfo(scene.Width, scene.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(strip);
        canvas.Scale(scale);
        Sky(canvas, hour);
        // The land gets a layer of its own so that the haze, drawn with SrcATop, colours only what
        // the land covers and leaves the sky behind it clear.
        canvas.SaveLayer();
        // The photo already has the strip's pixels, so the scale is undone to draw it one to one,
        // then set again for the haze.
        canvas.Scale(1 / scale);
        canvas.DrawBitmap(scene, 0, 0, SKSamplingOptions.Default);
        canvas.Scale(scale);
        using var haze = new SKPaint { BlendMode = SKBlendMode.SrcATop, Shader = Effects.Gradient(new(0, 40), new(0, 250), hour.Haze, hour.Haze.Fade(0)) };
        canvas.DrawRect(0, 0, Land.Width, 270, haze);
        canvas.Restore();
        // Last, so that the glow lies over land and haze. The lamp at (-70, 270) shines 54 up:
        // OnScreen gives -88, so its halo is 488 from the top.
        if (!hour.IsDay) foreach (var at in Landscape.Lamps) hour.Halo(canvas, Land.Width / 2 + at.X, Land.Height / 2 - OnScreen(54, at.Y));
        return strip;
    }

    static void Sky(SKCanvas canvas, Hour hour)
    {
        // The flat ground's far edge, at z = -560, shows 120 from the top, so a sky of 140 reaches
        // behind it.
        canvas.Fill(Shape.Box(0, 0, Land.Width, 140), hour.Sky);
        var dice = new Dice("town/stars");
        if (hour.Stars)
            for (var i = 0; i < 150; i++) canvas.Fill(Shape.Circle(dice.Between(0, Land.Width), dice.Between(18, 92), dice.Between(0.5f, 1.5f)), Palette.White.Fade(dice.Between(0.35f, 0.95f)));
        foreach (var (height, colour, seed) in new[] { (34f, hour.Hills[0], 1f), (52, hour.Hills[1], 2.3f) })
        {
            var line = "M430 140";
            // The last term pushes the ridge down by 90 at x = 430 and by nothing from 660 on, so
            // the hills climb gently out of the sea.
            for (var x = 430; x <= Land.Width; x += 8)
                line += $" L{x} {height + 16 * MathF.Sin(x * 0.007f + seed) + 9 * MathF.Sin(x * 0.019f * seed) + 90 * MathF.Pow(MathF.Max(0, (660 - x) / 230f), 2):0.0}";
            canvas.Fill(Shape.Path(line + $" L{Land.Width} 140 Z"), colour);
        }
    }

    /// <summary>What moves: small pictures, some of them in frames that repeat.</summary>
    [Makes("town/life")]
    static void Life(Output to)
    {
        // Frame 8 would be the phase of frame 0 again, so it is left out and the loop closes.
        // Layout names the same count of 8.
        for (var frame = 0; frame < 8; frame++)
        {
            to.Png($"Map/fountain_{frame + 1}", Snap(new Toy().Splash(frame / 8f), 130, 40, 0.9f));
            to.Png($"Map/flag_{frame + 1}", Snap(new Toy().At(-20, 0, 0).Flag(frame / 8f, Palette.Pink), 60, 0));
        }
        foreach (var (i, width) in new[] { (1, 230f), (2, 170), (3, 120) })
            to.Png($"Map/cloud_{i}", Snap(new Toy().Cloud(new Dice($"town/cloud {i}"), width), width * 1.2f, width * 0.1f));
        to.Png("Map/balloon", Snap(new Toy().At(0, 0, 0, 12, size: 0.8f).Balloon(), 170, 62));
        to.Png("Map/glint", Picture.Centred(40, canvas =>
        {
            var star = Shape.Path("M0 -15 Q1.5 -1.5 15 0 Q1.5 1.5 0 15 Q-1.5 1.5 -15 0 Q-1.5 -1.5 0 -15 Z");
            canvas.Fill(star, Palette.White.Fade(0.8f), 3);
            canvas.Fill(star, Palette.White);
        }));
        // Both are white: the game tints them, and beats their wings by squeezing them.
        to.Png("Map/bird", Picture.Centred(44, canvas => canvas.Fill(Shape.Path("M0 4 C-4 -6 -12 -9 -20 -5 C-13 -5 -7 0 -3 6 L0 9 L3 6 C7 0 13 -5 20 -5 C12 -9 4 -6 0 4 Z"), Palette.White)));
        to.Png("Map/butterfly", Picture.Centred(36, canvas =>
        {
            foreach (var side in (int[])[-1, 1])
            {
                canvas.Fill(Shape.Oval(side * 8, -5, 7.5f, 7), Palette.White);
                canvas.Fill(Shape.Oval(side * 6, 6, 5, 5), Palette.White.Darker(0.08f));
            }
            canvas.Fill(Shape.Box(-1.4f, -8, 2.8f, 17, 1.4f), Palette.Plum);
        }));
    }

    [Makes("town/front", OneByOne = true)]
    static void Front(Output to)
    {
        foreach (var hour in Hour.All)
            for (var i = 1; i <= 3; i++)
            {
                if (!to.Wants($"Map/front_{i}{hour.Name}")) continue;
                // The seed leaves out the hour, so day, evening and night show the same tree. The
                // toy is new each time, as Lit changes it.
                var (place, dice) = (new Toy().At(0, 0, 0, size: 2.1f), new Dice($"town/front {i}"));
                to.Png($"Map/front_{i}{hour.Name}", Snap(i == 3 ? place.Pine(dice) : place.Tree(dice, blossom: i == 1), 190, 70, hour: hour));
            }
    }

    /// <summary>A picture without ground; its middle lies the given height above the toy's foot.</summary>
    static SKBitmap Snap(Toy toy, float size, float middle, float cover = 1, Hour? hour = null)
    {
        hour ??= Hour.Day;
        var half = size / 2;
        // The view is a square round the given middle: the fountain's 130 at 40 reaches from 25
        // below the foot to 105 above.
        using var photo = Photo.Take(hour.Lit(toy), FromAbove, hour.Lights, new SKRect(-half, middle + half, half, middle - half), Picture.Scale * hour.Detail, 48);
        using var paint = new SKPaint { Color = Palette.White.Fade(cover) };
        // The photo has fewer pixels by evening and night, so the picture shrinks with it: a half
        // of 95 becomes 71.25.
        half *= hour.Detail;
        return Picture.Centred(2 * half, canvas => canvas.DrawBitmap(photo, new SKRect(-half, -half, half, half), SKSamplingOptions.Default, paint));
    }

    /// <summary>How high something at this height and depth stands in the picture.</summary>
    public static float OnScreen(float height, float depth) => height * MathF.Cos(float.DegreesToRadians(Tilt)) - depth * MathF.Sin(float.DegreesToRadians(Tilt));
}
