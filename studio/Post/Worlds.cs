/*
 * Paints the worlds behind the friends' lists and the grounds she stands on beside the
 * leaderboards. Two jobs start it, Pictures and Grounds: both walk through a table of names and
 * painters, give each painter a canvas and send the picture to the output under its name. The
 * painters work from back to front, so the order of their calls decides what covers what, and the
 * worlds are put together from the pieces at the end. No state is kept between calls. Throws are
 * taken from a dice in turn, so one more or less changes the use of all later ones.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Title;

namespace Studio.Post;

/// <summary>What lies behind friends, competitions and teams: sky, meadow, evening town and night. Calm in the middle, where the lists are.</summary>
static class Worlds
{
    /// <summary>
    /// The painters also hold literals for a picture of 1792 by 768 with its middle at x 896, in
    /// the hills and wherever something sinks towards the middle. Another size in Rooms means
    /// changing those too.
    /// </summary>
    const float Width = Rooms.Width, Height = Rooms.Height;

    /// <summary>
    /// Program finds the method by this mark and binds it to an action that takes an Output, so it
    /// has to stay static with that one parameter. It may run at the same time as Grounds.
    /// </summary>
    [Makes("friends/worlds")]
    static void Pictures(Output to)
    {
        foreach (var (name, paint) in (ReadOnlySpan<(string, Action<SKCanvas>)>)[("sky", Sky), ("heights", Heights), ("meadow", Meadow), ("evening", Evening), ("night", Night)])
        {
            using var picture = Rooms.Painted(canvas =>
            {
                // The painters count from the upper left corner, so their zero is moved half a
                // picture to the left and up.
                canvas.Translate(-Width / 2, -Height / 2);
                paint(canvas);
            });
            to.Png($"Friends/world_{name}", picture);
        }
    }

    /// <summary>What she stands on beside the leaderboards, as wide as her leaps. Her soles are 64 below its upper edge.</summary>
    [Makes("friends/grounds")]
    static void Grounds(Output to)
    {
        foreach (var (name, paint) in (ReadOnlySpan<(string, Action<SKCanvas>)>)
        [
            ("heights", canvas => Cushion(canvas, Palette.White, new SKColor(0xFFB9DDFB), new SKColor(0xFF4F9FE0))),
            ("meadow", Mound),
            ("evening", Roof),
            ("night", canvas => Cushion(canvas, new SKColor(0xFFFFF6D6), new SKColor(0xFFFFBE86), new SKColor(0xFF8A4FA8))),
        ])
        {
            using var picture = Picture.Draw(480, 150, canvas =>
            {
                paint(canvas);
                canvas.Fill(Shape.Oval(240, 66, 92, 10), name == "meadow" ? new SKColor(0xFF1E7A50).Fade(0.45f) : Palette.Plum.Fade(0.3f), 7);
            });
            to.Png($"Friends/ground_{name}", picture);
        }
    }

    /// <summary>A cloud that bears her.</summary>
    static void Cushion(SKCanvas canvas, SKColor light, SKColor shade, SKColor below)
    {
        // Box and circles become one outline, so that gradient and rim run over the whole cloud
        // without seams. The box goes down to 156 and is cut by the picture's edge at 150.
        var cloud = Shape.Box(56, 74, 368, 82, 30);
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(54, 112, 40), (106, 84, 44), (172, 98, 52), (240, 102, 55), (312, 98, 52), (380, 86, 42), (428, 114, 38)])
            cloud = cloud.Join(Shape.Circle(x, y, radius));
        canvas.Fill(cloud.Move(0, -3), below.Fade(0.4f), 9);
        canvas.Fill(cloud, light, light, shade);
        canvas.Inside(cloud, () => canvas.Rim(cloud, 0, 5, Palette.White.Fade(0.8f), 4));
    }

    static void Mound(SKCanvas canvas)
    {
        // The oval spans y 48 to 244; the picture ends at 150, so only its upper part shows.
        var mound = Shape.Oval(240, 146, 232, 98);
        canvas.Fill(mound.Move(0, -3), new SKColor(0xFF2F8F4E).Fade(0.35f), 9);
        canvas.Fill(mound, new SKColor(0xFFC4F0A2), new(0xFF74CE64), new(0xFF57BB58));
        canvas.Inside(mound, () => canvas.Rim(mound, 0, 5, Palette.White.Fade(0.5f), 4));
        foreach (var (x, y, colour) in (ReadOnlySpan<(float, float, SKColor)>)[(84, 104, Palette.Pink), (122, 82, Palette.White), (150, 116, Palette.Sun), (338, 88, Palette.Sun), (372, 112, Palette.White), (404, 100, Palette.Pink)])
        {
            canvas.Fill(Shape.Star(x, y, 10, inner: 0.62f, round: 0.4f), colour);
            canvas.Fill(Shape.Circle(x, y, 3), colour == Palette.Sun ? Palette.White : Palette.Gold);
        }
    }

    /// <summary>The highest house of the evening town, with lamps along its edge.</summary>
    static void Roof(SKCanvas canvas)
    {
        canvas.Fill(Shape.Box(52, 70, 376, 90), new SKColor(0xFF7B46C8), new SKColor(0xFF5A2FAE));
        for (var x = 90; x < 380; x += 46) canvas.Fill(Shape.Box(x, 108, 24, 34, 5), new SKColor(0xFFFFE9A6), new SKColor(0xFFFFC062));
        var roof = Shape.Box(30, 48, 420, 38, 14);
        canvas.Shadow(roof);
        canvas.Fill(roof, new SKColor(0xFFD9B4FF), new(0xFFB583F2), new(0xFF8A55DA));
        canvas.Inside(roof, () => canvas.Rim(roof, 0, 4, Palette.White.Fade(0.6f), 3));
        SKColor[] lamps = [Palette.Sun, Palette.Pink, Palette.Sky];
        // Lamps run from x 53 to 427, which leaves 23 of the roof at both ends. Two heights and
        // three colours make a pattern of six.
        for (var i = 0; i < 12; i++)
        {
            var (x, y) = (53 + i * 34, 92 + (i % 2 == 0 ? 0 : 4));
            canvas.Fill(Shape.Circle(x, y, 12), lamps[i % 3].Fade(0.45f), 6);
            canvas.Fill(Shape.Circle(x, y, 6), lamps[i % 3].Lighter(0.5f), lamps[i % 3]);
        }
    }

    static SKPath All => Shape.Box(0, 0, Width, Height);

    static void Sky(SKCanvas canvas)
    {
        canvas.Fill(All, new SKColor(0xFF3B9AF0), new SKColor(0xFF6BBDF8), new(0xFFA9DDFC), new(0xFFE2F4FE));
        // Cream over blue would be grey.
        canvas.Fill(Shape.Circle(1330, 60, 260), new SKColor(0xFFC9EEFF).Fade(0.7f), 90);
        Cloud(canvas, 240, 150, 0.8f, 0.75f);
        Cloud(canvas, 1610, 250, 1, 0.8f);
        Balloon(canvas, 140, 330, 1, Palette.Pink);
        Balloon(canvas, 1660, 430, 0.62f, Palette.Sun);
        Clouds(canvas, 700, new(0xFFFFFFFF), new(0xFFDDF0FE), "sky");
    }

    /// <summary>The sky behind the leaderboards: balloons fly where she and the list leave room.</summary>
    static void Heights(SKCanvas canvas)
    {
        Sky(canvas);
        // These two are painted after Sky's bank of clouds, yet stay clear of it: the lower one
        // ends at about 420 + 119 * 0.38 = 465, and the bank rises no higher than 700 + 18 - 44 -
        // 82 = 592.
        Balloon(canvas, 1545, 300, 0.54f, Palette.Coral);
        Balloon(canvas, 1177, 420, 0.38f, Palette.Violet);
    }

    static void Meadow(SKCanvas canvas)
    {
        canvas.Fill(All, new SKColor(0xFF5CC9F0), new SKColor(0xFF9BE2F2), new(0xFFDDF6E4), new(0xFFF5FBDD));
        canvas.Fill(Shape.Circle(1380, 150, 300), new SKColor(0xFFFFF3B8).Fade(0.75f), 100);
        Cloud(canvas, 200, 170, 1, 0.85f);
        Cloud(canvas, 1540, 120, 0.8f, 0.8f);
        Hill(canvas, "M0 560 C260 430 560 470 820 560 S1420 640 1792 500 L1792 768 L0 768 Z", new(0xFFBEEAA0), new(0xFF9ADF86));
        Hill(canvas, "M0 640 C320 560 640 690 960 650 S1520 560 1792 640 L1792 768 L0 768 Z", new(0xFF97DE7B), new(0xFF6FCB62));
        var dice = new Dice("friends/meadow");
        SKColor[] petals = [Palette.Pink, Palette.White, Palette.Sun, Palette.Violet.Lighter(0.3f)];
        for (var i = 0; i < 60; i++)
        {
            // The near hill's edge sinks to about y 658 at most, so flowers from 676 down stand on
            // grass. Nearer ones are larger: about 4.4 at y 676, 9.5 at 762.
            var (x, y) = (dice.Between(0, Width), dice.Between(676, 762));
            canvas.Fill(Shape.Star(x, y, 4 + (y - 670) * 0.06f, inner: 0.62f, round: 0.4f), petals[i % petals.Length].Fade(0.9f));
        }
    }

    static void Evening(SKCanvas canvas)
    {
        canvas.Fill(All, new SKColor(0xFF5B3CC4), new SKColor(0xFF9A63DA), new(0xFFF08FC0), new(0xFFFFC58F));
        canvas.Fill(Shape.Oval(896, 640, 900, 190), new SKColor(0xFFFFE3A8).Fade(0.5f), 80);
        Cloud(canvas, 1560, 260, 1.1f, 0.45f, new(0xFFF7A6D4));
        Cloud(canvas, 190, 330, 0.9f, 0.35f, new(0xFFF7A6D4));
        var dice = new Dice("friends/evening");
        // The far row comes first. The near one loses 35 of its height (low * 0.5), so far roofs
        // can show above it.
        foreach (var (low, colour, lamps) in (ReadOnlySpan<(float, SKColor, float)>)[(0, new(0xFF9C57C6), 0.35f), (70, new(0xFF6B3DB4), 0.9f)])
            for (var x = -30f; x < Width;)
            {
                // In the near row a throw of 150 leaves 115. At x 896 this shrinks by 0.62 to
                // about 71, at x 586 by 0.81 to about 93, and from 620 away it stays. The house's
                // left edge counts, not its middle.
                var (wide, tall) = (dice.Between(72, 128), dice.Between(90, 210) - low * 0.5f);
                // The middle stays low: there the lists end.
                tall *= float.Lerp(0.62f, 1, Math.Clamp(MathF.Abs(x - 896) / 620, 0, 1));
                var top = Height - tall;
                // The extra 30 put the rounded lower corners below the picture.
                canvas.Fill(Shape.Box(x, top, wide, tall + 30, 12), colour, colour.Mix(new(0xFF4A2494), 0.45f));
                // A window is 12 wide and starts more than 20 before the right wall, so over 8 of
                // wall remain.
                for (var wx = x + 16; wx < x + wide - 20; wx += 27)
                    for (var wy = top + 18; wy < Height - 16; wy += 32)
                        if (dice.Between(0, 1) < 0.5f) canvas.Fill(Shape.Box(wx, wy, 12, 16, 3), new SKColor(0xFFFFDC86).Fade(lamps));
                x += wide + dice.Between(2, 14);
            }
        for (var i = 0; i < 7; i++)
        {
            // The first throw picks the side, so x 420 to 1370 stays free of lanterns for the
            // lists.
            var (x, y, size) = (dice.Between(0, 1) < 0.5f ? dice.Between(40, 420) : dice.Between(1370, 1750), dice.Between(120, 470), dice.Between(0.7f, 1.2f));
            canvas.Fill(Shape.Circle(x, y, 34 * size), new SKColor(0xFFFFD27A).Fade(0.35f), 14);
            canvas.Fill(Shape.Box(x - 12 * size, y - 15 * size, 24 * size, 30 * size, 8), new SKColor(0xFFFFE9A6), new SKColor(0xFFFFB95C));
        }
    }

    static void Night(SKCanvas canvas)
    {
        canvas.Fill(All, new SKColor(0xFF2C1F78), new SKColor(0xFF4C37A6), new(0xFF8A5BC4), new(0xFFE79AB8));
        var dice = new Dice("friends/night");
        // Arguments are worked out from left to right, so the throws are x, y, radius, opacity.
        // Another order gives another sky.
        for (var i = 0; i < 110; i++) canvas.Fill(Shape.Circle(dice.Between(0, Width), dice.Between(0, 560), dice.Between(1, 2.8f)), Palette.White.Fade(dice.Between(0.3f, 0.9f)));
        for (var i = 0; i < 34; i++)
        {
            var (x, y, size) = (dice.Between(0, Width), dice.Between(20, 600), dice.Between(8, 19));
            canvas.Fill(Shape.Circle(x, y, size * 1.7f), new SKColor(0xFFFFE28A).Fade(0.25f), size * 0.8f);
            canvas.Fill(Shape.Star(x, y, size).Turn(dice.Between(-20, 20), x, y), new SKColor(0xFFFFE79A), new SKColor(0xFFFFC94A));
        }
        // The bank comes last because stars can reach down to y 619, where its clouds have to
        // cover them.
        Clouds(canvas, 712, new(0xFFFFEBB4), new(0xFFFFCF9A), "night");
    }

    // ------------------------------------------------------------------ pieces

    static void Hill(SKCanvas canvas, string line, SKColor light, SKColor deep)
    {
        var hill = Shape.Path(line);
        canvas.Fill(hill, light, deep);
        canvas.Inside(hill, () => canvas.Rim(hill, 0, 5, Palette.White.Fade(0.45f), 4));
    }

    static void Cloud(SKCanvas canvas, float x, float y, float size, float cover, SKColor? colour = null)
    {
        // Scaled before it is moved, so that size leaves x and y alone. The parts are joined
        // because the cloud is translucent: filled singly, they would look denser where they
        // overlap.
        var cloud = Shape.Circle(-62, 8, 34).Join(Shape.Circle(-20, -16, 48)).Join(Shape.Circle(38, -2, 42)).Join(Shape.Circle(78, 14, 27)).Join(Shape.Box(-66, 4, 148, 38, 19)).Scale(size).Move(x, y);
        canvas.Fill(cloud, (colour ?? Palette.White).Fade(cover), (colour ?? new(0xFFE6F5FF)).Fade(cover * 0.8f));
    }

    /// <summary>A bank of clouds along the lower edge.</summary>
    static void Clouds(SKCanvas canvas, float y, SKColor light, SKColor shade, string name)
    {
        var dice = new Dice($"friends/{name}");
        foreach (var (back, cover) in (ReadOnlySpan<(float, float)>)[(44, 0.55f), (0, 1)])
        {
            // The box closes the gaps between the circles, which stand 78 to 128 apart while a
            // radius in the middle can be as small as 44 * 0.7, about 31.
            var bank = Shape.Box(-20, y + 10 - back, Width + 40, 120);
            for (var x = -40f; x < Width + 60; x += dice.Between(78, 128))
                bank = bank.Join(Shape.Circle(x, y + 18 - back, dice.Between(44, 82) * float.Lerp(0.7f, 1, Math.Clamp(MathF.Abs(x - 896) / 700, 0, 1))));
            canvas.Fill(bank, light.Fade(cover), shade.Fade(cover));
        }
    }

    static void Balloon(SKCanvas canvas, float x, float y, float size, SKColor colour)
    {
        var skin = Shape.Path("M0 -78 C48 -78 72 -42 66 -4 C60 32 30 54 16 74 L-16 74 C-30 54 -60 32 -66 -4 C-72 -42 -48 -78 0 -78 Z").Scale(size).Move(x, y);
        canvas.Fill(skin, colour.Lighter(0.35f), colour);
        canvas.Inside(skin, () => canvas.Fill(Shape.Path("M0 -80 C26 -60 24 40 10 76 L-10 76 C-24 40 -26 -60 0 -80 Z").Scale(size).Move(x, y), Palette.White.Fade(0.35f)));
        canvas.Line(Shape.Path("M-14 74 L-11 98 M14 74 L11 98").Scale(size).Move(x, y), new SKColor(0xFFB9854E), 2.5f * size);
        // These measures don't pass through Scale, so each is multiplied by size. The basket
        // starts at 97, one above the ropes' ends, and covers them.
        canvas.Fill(Shape.Box(x - 15 * size, y + 97 * size, 30 * size, 22 * size, 6 * size), new SKColor(0xFFE0A768), new SKColor(0xFFB97C42));
    }
}
