/*
 * Holds three lists of drawings as functions: colour for one cheek, small grease-stick figures for
 * the same spot, and paintings for the whole face. Building the lists draws nothing; a caller
 * picks an entry by its place in its list and calls it with a canvas already scaled to this plane.
 * An entry then lays its parts from back to front through a few shared helpers, so the order of
 * its lines decides what covers what. No state is kept between calls except what is done to the
 * canvas. The grease-stick entries leave it moved and turned, so the caller has to save it before
 * and restore it after.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.People;

/// <summary>What is drawn on cheeks and faces, as at a fair: soft sponged colour, dark strokes thin at both ends, white dots last.
/// In hundredths of the face's plane, y down, 0/0 between the eyes. The other half mirrors it.</summary>
static class FacePaintings
{
    /// <summary>
    /// The middle of the cheek. In FaceMap's units, where y grows upwards, it is .42/-.27, just
    /// above the skin's own blush at .42/-.29.
    /// </summary>
    const float CheekX = 42, CheekY = 27;

    static SKColor Hex(string color, float cover = 1) => SKColor.Parse(color).Fade(cover);

    /// <summary>Fades as blush does when it is rubbed in.</summary>
    static void Soft(SKCanvas canvas, float x, float y, float wide, float high, string color, float cover, float turn = 0)
    {
        // The glow is drawn as a round one about 0/0 and the canvas makes an oval of it. The calls
        // work on the drawing in reverse: stretched first, then turned, then moved, so the oval
        // tilts about its own middle and isn't skewed. Without the save and restore the next part
        // would be stretched too.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(wide, high);
        var ink = SKColor.Parse(color);
        // The shares fall like a bell curve and end at nothing just where the circle ends, so no
        // edge shows. The colour thus reaches 1.7 times the given size: a patch 16 wide fades out
        // 27.2 from its middle.
        using var glow = Effects.Glow(default, 1.7f, ink.Fade(cover), ink.Fade(cover * .84f), ink.Fade(cover * .49f), ink.Fade(cover * .20f), ink.Fade(cover * .05f), ink.Fade(0));
        canvas.Fill(Shape.Circle(0, 0, 1.7f), glow);
        canvas.Restore();
    }

    /// <summary>Thin, thick, thin, along a bow.</summary>
    static void Stroke(SKCanvas canvas, string color, float thick, float x, float y, float overX, float overY, float toX, float toY)
    {
        // Walks a quadratic curve from x/y to toX/toY, pulled towards overX/overY, and sets a
        // point on either side of it at each step. The 32 points form one filled outline, because
        // a drawn line would have the same width all along.
        const int steps = 16;
        var edge = new SKPoint[steps * 2];
        for (var i = 0; i < steps; i++)
        {
            // Divided by one less than the steps, so that the last point has t = 1 and lies right
            // at the end.
            float t = i / (steps - 1f), s = 1 - t;
            // The curve's direction at t; turned by a quarter, it shows where the two edges lie.
            float dx = 2 * s * (overX - x) + 2 * t * (toX - overX), dy = 2 * s * (overY - y) + 2 * t * (toY - overY);
            // The width runs from 12% at the ends to nearly full in the middle: with thick = 3,
            // the half is .18 at the tips and about 1.5 midway. Dividing by the direction's length
            // leaves just that distance once dx and dy are multiplied in. The lower limit avoids a
            // division by zero where the bending point falls on an end.
            var half = thick / 2 * (.12f + .88f * MathF.Sin(MathF.PI * t)) / MathF.Max(MathF.Sqrt(dx * dx + dy * dy), .01f);
            float px = s * s * x + 2 * s * t * overX + t * t * toX, py = s * s * y + 2 * s * t * overY + t * t * toY;
            edge[i] = new(px - dy * half, py + dx * half);
            // Filled from the back, so that the outline goes out along one edge and home along the
            // other without crossing itself.
            edge[^(i + 1)] = new(px + dy * half, py - dx * half);
        }
        canvas.Fill(Shape.Polygon(edge), Hex(color, .95f), .15f);
    }

    static void Dots(SKCanvas canvas, string color, params ReadOnlySpan<(float X, float Y, float Radius)> dots)
    {
        foreach (var (x, y, radius) in dots) canvas.Fill(Shape.Circle(x, y, radius), Hex(color, .95f), .12f);
    }

    /// <summary>With a small light at the upper left.</summary>
    static void Sign(SKCanvas canvas, SKPath shape, string top, string bottom, float cover = .85f, float blur = .5f)
    {
        var box = shape.TightBounds;
        // Only the cover of this paint counts: the finished figure is faded as a whole on Restore.
        // Were its parts faded singly, the lower colour would shine through the upper ones.
        using var layer = new SKPaint { Color = SKColors.White.Fade(cover) };
        canvas.SaveLayer(layer);
        canvas.Fill(shape, Hex(bottom), blur);
        using var shade = Effects.Gradient(new(0, box.Top), new(0, box.Bottom), Hex(top), Hex(bottom));
        // Drawn smaller by the blur, so that the soft rim of the bottom colour stays visible round
        // it.
        canvas.Fill(shape.Grow(-blur), shade);
        // Placed and sized by shares of the figure's box, so the light keeps its place on a heart
        // as on a tiny pearl.
        canvas.Fill(Shape.Oval(box.Left + box.Width * .30f, box.Top + box.Height * .28f, box.Width * .09f, box.Height * .07f).Turn(-30, box.Left + box.Width * .30f, box.Top + box.Height * .28f), SKColors.White.Fade(.75f), .25f);
        canvas.Restore();
    }

    public static void Blossom(SKCanvas canvas, float x, float y, float radius, string color)
    {
        for (var i = 0; i < 5; i++)
        {
            // Five petals, 72 degrees apart. Sine for x and minus cosine for y put the first one
            // straight up.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            float px = x + sin * radius * .58f, py = y - cos * radius * .58f;
            // The glow starts at the blossom's middle, not the petal's, so petals are pale inside
            // and darker outside. Their tips reach .58 + .42 = 1 radius, just where the glow ends.
            using var petal = Effects.Glow(new(x, y), radius, Hex(color).Lighter(.55f), Hex(color), Hex(color).Darker(.08f));
            canvas.Fill(Shape.Circle(px, py, radius * .42f), petal);
        }
        // Comes last and hides the hole in the middle: the petals begin .16 of the radius out,
        // this reaches .27.
        canvas.Fill(Shape.Circle(x, y, radius * .27f), Hex("#FFD84C"));
    }

    /// <summary>
    /// The bending point lies 1 above the middle of the way, which gives the leaf a slight upward
    /// bow.
    /// </summary>
    static void Leaf(SKCanvas canvas, float x, float y, float toX, float toY) => Stroke(canvas, "#5CC088", 2.6f, x, y, (x + toX) / 2, (y + toY) / 2 - 1, toX, toY);

    // ------------------------------------------------------------------ cheeks

    public static readonly Action<SKCanvas>[] Cheeks =
    [
        canvas => Soft(canvas, CheekX, CheekY, 16, 13, "#FF5478", .84f),
        canvas =>
        {
            Soft(canvas, CheekX, CheekY, 12, 9, "#FF8FB4", .45f);
            Sign(canvas, Shape.Heart(CheekX, CheekY, 15), "#FF78B2", "#FF3F8E", .90f, .6f);
        },
        canvas =>
        {
            Soft(canvas, 34, 21, 22, 8, "#FF9C6A", .63f, 8);
            // Lies level on the middle line, so it is its own mirror image and the colour runs
            // across the nose without a seam.
            Soft(canvas, 0, 13, 12, 6, "#FF9C6A", .45f);
            Dots(canvas, "#D07A54", (26, 20, .65f), (31, 24, .75f), (35, 18.5f, .6f), (39, 23.5f, .7f), (44, 20, .65f), (30, 28, .55f), (42, 28, .6f), (8, 14, .6f), (13, 17, .65f));
        },
        canvas =>
        {
            // A negative turn lifts the outer end, so both colours sweep up towards the temple.
            Soft(canvas, 42, 27, 12, 8, "#FF5C9C", .80f, -24);
            Soft(canvas, 55, 19, 11, 7, "#B45CE8", .72f, -38);
        },
        canvas => canvas.Fill(Shape.Circle(CheekX, CheekY, 9), Hex("#FF4A64", .88f), .8f),
        canvas =>
        {
            Soft(canvas, CheekX, CheekY, 12, 9, "#FFB86A", .45f);
            Sign(canvas, Shape.Star(CheekX, CheekY, 10.5f), "#FFE05C", "#FFA51F", .94f, .3f);
        },
        canvas =>
        {
            // Three parallel strokes 5 apart, leaning outwards at the top: the first goes from
            // 35/33 to 39/21.
            for (var i = -1; i <= 1; i++) canvas.Line(Shape.Path($"M{CheekX + i * 5 - 2} {CheekY + 6} L{CheekX + i * 5 + 2} {CheekY - 6}"), Hex("#FF3F80", .94f), 2.8f, .3f);
        },
        canvas =>
        {
            Soft(canvas, CheekX + 2, CheekY - 4, 13, 6.5f, "#FF8450", .78f, -12);
            Soft(canvas, CheekX - 1, CheekY + 4, 12, 6.5f, "#FF549C", .78f, -12);
        },
        canvas =>
        {
            Soft(canvas, CheekX - 4, CheekY + 1, 9, 7, "#FF7CBC", .74f);
            Soft(canvas, CheekX + 6, CheekY - 3, 9, 7, "#9C7CFF", .74f);
        },
        canvas =>
        {
            Soft(canvas, CheekX, CheekY, 12, 9, "#FF7F98", .63f);
            foreach (var (x, y, radius) in ((float, float, float)[])[(33, 26, 1.1f), (37.5f, 28.3f, 1.4f), (42.5f, 28.8f, 1.6f), (47.5f, 27.2f, 1.4f)]) Sign(canvas, Shape.Circle(x, y, radius), "#FFFFFF", "#FFD0E0", .95f, .15f);
        },
    ];

    // ------------------------------------------------------------------ grease sticks

    static Action<SKCanvas> OnCheek(Action<SKCanvas> draw) => canvas =>
    {
        // Lets a figure be drawn round 0/0 in its own small measure, then enlarged by a quarter,
        // tilted and set on the cheek. A point at 8/0 lands near 51.9/26.4. The canvas stays like
        // this after the call.
        canvas.Translate(CheekX, CheekY + 1);
        canvas.RotateDegrees(-9);
        canvas.Scale(1.25f);
        draw(canvas);
    };

    static void Bars(SKCanvas canvas, float thick, params ReadOnlySpan<string> colors)
    {
        // Centres the stack on 0, for odd counts too, thanks to the division by 2f: three bars of
        // 3.2 start at -4.8, -1.6 and 1.6. Each is .1 higher than its step, so that no skin shows
        // between neighbours.
        for (var i = 0; i < colors.Length; i++) canvas.Fill(Shape.Box(-9, (i - colors.Length / 2f) * thick, 18, thick + .1f, thick * .2f), Hex(colors[i]), .1f);
    }

    public static readonly Action<SKCanvas>[] Grease =
    [
        OnCheek(canvas => Bars(canvas, 3.2f, "#FF3F86", "#FFFFFF", "#FF3F86")),
        OnCheek(canvas =>
        {
            var bolt = Shape.Path("M2 -9 L-6 1.5 L-1 1.5 L-3 9 L6 -2.5 L1 -2.5 L4.5 -9 Z");
            // The larger copy goes first and is left showing as a blue rim round the yellow one.
            canvas.Fill(bolt.Grow(1.1f), Hex("#2474EC"), .15f);
            canvas.Fill(bolt, Hex("#FFD21F"), .1f);
        }),
        OnCheek(canvas =>
        {
            for (var i = -1; i <= 1; i++) Stroke(canvas, "#FF7A1F", 3.8f, i * 5 + 2, -7, i * 5 - 2, 0, i * 5 - 2, 7);
        }),
        OnCheek(canvas => Bars(canvas, 2.1f, "#FF3F5C", "#FF8A24", "#FFD024", "#44C858", "#3494FF", "#9050FF")),
        OnCheek(canvas =>
        {
            foreach (var (y, color) in ((float, string)[])[(-4, "#7C44EC"), (0, "#FFFFFF"), (4, "#FF4C9C")]) canvas.Line(Shape.Path($"M-7 {y - 3} L0 {y + 2} L7 {y - 3}"), Hex(color, .94f), 2.3f, .12f);
        }),
        OnCheek(canvas =>
        {
            Sign(canvas, Shape.Star(0, -3.5f, 6), "#FFDC4C", "#FFA51F", 1, .2f);
            canvas.Fill(Shape.Box(-8, 3, 16, 2.2f, 1), Hex("#F03458"), .12f);
            canvas.Fill(Shape.Box(-6, 6, 12, 2.2f, 1), Hex("#FFFFFF", .94f), .12f);
        }),
        OnCheek(canvas =>
        {
            foreach (var (x, y, radius, color) in ((float, float, float, string)[])[(-5, -2, 3.6f, "#22B884"), (1, 2.4f, 3.9f, "#8CDC4C"), (6, -2.4f, 3.2f, "#24A4D0"), (-1, -4.5f, 2.4f, "#FFD23C")]) canvas.Fill(Shape.Circle(x, y, radius), Hex(color, .90f), .2f);
        }),
        OnCheek(canvas =>
        {
            // Five columns, three rows. The plain odd-even test makes a chequerboard only because
            // five is odd: square 4 ends the first row in blue and square 5 starts the next in
            // white. With an even number of columns there would be upright stripes.
            for (var i = 0; i < 15; i++) canvas.Fill(Shape.Box(i % 5 * 3.4f - 8.5f, i / 5 * 3.4f - 5.1f, 3.45f, 3.45f), Hex(i % 2 == 0 ? "#4C48C8" : "#FFFFFF", .97f), .08f);
        }),
    ];

    // ------------------------------------------------------------------ whole faces

    public static readonly Action<SKCanvas>[] All =
    [
        canvas => Butterfly(canvas, "#2B1760", "#FFD85C", "#FF6FB2", "#9A4CE0"),
        Unicorn,
        Snow,
        Tiger,
        Kitten,
        Puppy,
        canvas =>
        {
            // Leaves go first, so that the blossoms lie over them.
            Leaf(canvas, 38, 28, 30, 31);
            Leaf(canvas, 47, 25, 57, 26);
            Leaf(canvas, 52, 18, 60, 12);
            Blossom(canvas, 41, 27, 6, "#FF7FB5");
            Blossom(canvas, 51, 23, 4.6f, "#A88CF5");
            Blossom(canvas, 58, 15, 3.6f, "#FFA45C");
            Dots(canvas, "#FFFFFF", (33, 24.5f, .8f), (46, 32, .8f), (62, 9, .7f), (55, 28.5f, .7f));
        },
        canvas =>
        {
            Sign(canvas, Shape.Heart(40, 29, 11), "#FF8CB4", "#F5557F", .95f, .25f);
            Sign(canvas, Shape.Heart(50, 23, 8), "#FFB0CC", "#FF7FAE", .95f, .25f);
            Sign(canvas, Shape.Heart(57.5f, 15.5f, 5.6f), "#D8A8FF", "#A87CF0", .95f, .2f);
            Dots(canvas, "#FFFFFF", (32, 27, .8f), (45, 34, .9f), (54, 30, .7f), (61, 10, .7f));
        },
        Bunny,
        Mermaid,
        canvas => Butterfly(canvas, "#1B2A70", "#C8F5FF", "#5CC0FF", "#3F68E0"),
    ];

    static void Butterfly(SKCanvas canvas, string ink, string near, string middle, string rim)
    {
        var upper = Shape.Path("M7 -1 C9 -24 24 -46 43 -49 C58 -52 73 -49 71 -38 C70 -22 64 -6 55 3 L7 3 Z");
        var lower = Shape.Path("M8 1 C9 16 19 28 32 29 C46 31 60 28 60 18 C60 10 58 5 55 1 Z");
        // One glow serves both wings, so the colours run on from the upper to the lower. Giving
        // each colour twice keeps it pure for a stretch before it blends into the next.
        using var sponge = Effects.Glow(new(33, 0), 54, Hex(near), Hex(near), Hex(middle), Hex(middle), Hex(rim), Hex(rim));
        foreach (var wing in (SKPath[])[upper, lower])
        {
            canvas.Fill(wing, sponge);
            // After the fill, as half of this line's width lies inside the wing.
            canvas.Line(wing, Hex(ink, .95f), 1.9f, .2f);
        }
        foreach (var (x, y, toX, toY) in ((float, float, float, float)[])[(22, -17, 26, -40), (32, -19, 41, -46), (42, -17, 56, -45), (49, -11, 67, -36), (22, 14, 20, 23), (33, 16, 34, 27), (45, 13, 52, 25)])
            Stroke(canvas, ink, 2.2f, x, y, (x + toX) / 2 + 1, (y + toY) / 2 + 1, toX, toY);
        Dots(canvas, "#FFFFFF", (33, -43, 1.1f), (49, -46.5f, 1.3f), (63, -42.5f, 1.4f), (67, -27, 1.1f), (61.5f, -12, .9f), (27, 25, 1), (43, 26.5f, 1.1f), (56, 20, 1));
        canvas.Fill(Shape.Taper(new(0, -3), 1.3f, new(0, -17), 2.3f), Hex(ink));
        Stroke(canvas, ink, 1.5f, .5f, -18, 2, -31, 9, -37);
        // Closes the feeler, which Stroke has let run out thin at this very point.
        canvas.Fill(Shape.Circle(9, -37, 1.3f), Hex(ink));
    }

    static void Unicorn(SKCanvas canvas)
    {
        Soft(canvas, 34, -27, 20, 6, "#FF9CD0", .55f, -6);
        Soft(canvas, 52, -20, 12, 7, "#A8A0FF", .55f, 30);
        var horn = Shape.Path("M-5 -21 L0 -55 L5 -21 Q0 -18 -5 -21 Z");
        canvas.Fill(horn, Hex("#FFF0B0"), Hex("#FFC84C"));
        // The bands are cut to the horn, as they run from -6 to 6 throughout while the horn
        // narrows: at the top band, near y = -48, it reaches only about 1 to either side.
        for (var i = 0; i < 4; i++) canvas.Line(Shape.Path($"M-6 {-25 - i * 7} L6 {-29 - i * 7}").Line(1).Within(horn), Hex("#F09C3C"), .4f);
        // Drawn after the horn, to cover the corner of its foot.
        Blossom(canvas, 8.5f, -20, 5.4f, "#FF7FB5");
        Blossom(canvas, 18, -23, 4, "#A88CF5");
        Sign(canvas, Shape.Star(41, 26, 4), "#FFE07A", "#FFBC3C", .95f, .2f);
        Sign(canvas, Shape.Star(50, 21, 3), "#FFC0E0", "#FF8CC4", .95f, .2f);
        Dots(canvas, "#FFFFFF", (25, -27, .9f), (31, -30, 1), (38, -30.5f, 1), (45, -28, .9f), (35, 22, .8f), (46, 30, .7f));
    }

    static void Flake(SKCanvas canvas, float x, float y, float radius)
    {
        for (var i = 0; i < 6; i++)
        {
            // Saved afresh for each arm; otherwise the moves and turns would add up from one arm
            // to the next.
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(i * 60);
            // One arm pointing up: its stem and a small fork near the tip. The line's width
            // follows the radius, so small flakes are not clumsier than large ones.
            canvas.Line(Shape.Path($"M0 0 L0 {-radius} M{-radius * .3f} {-radius * .85f} L0 {-radius * .55f} L{radius * .3f} {-radius * .85f}"), Hex("#FFFFFF", .96f), radius * .15f);
            canvas.Restore();
        }
    }

    static void Snow(SKCanvas canvas)
    {
        Soft(canvas, 34, -24, 20, 7, "#6FC4FA", .62f, -4);
        Soft(canvas, 54, -14, 9, 10, "#8C9CF5", .50f);
        Soft(canvas, 45, 25, 14, 8, "#8CD4FF", .50f, -16);
        Flake(canvas, 42, 26, 6.4f);
        Flake(canvas, 54, 18, 4.4f);
        Flake(canvas, 0, -27, 5.4f);
        Dots(canvas, "#FFFFFF", (20, -23, .9f), (27, -27, 1.1f), (35, -28, 1.2f), (43, -26.5f, 1.1f), (50, -22, .9f), (33, 24, .8f), (50, 30, .8f), (60, 11, .8f));
    }

    static void Muzzle(SKCanvas canvas, string nose)
    {
        canvas.Fill(Shape.Oval(11, 30, 12.5f, 8.5f).Turn(10, 11, 30), Hex("#FFFFFF", .90f), .9f);
        // Flattening pulls the heart towards 0 as well, from 17.5 to about 15; the move of 2.4
        // puts it back. Top and bottom have the same colour, so only the light gives it form.
        Sign(canvas, Shape.Heart(0, 17.5f, 12).Scale(1, .86f).Move(0, 2.4f), nose, nose, .95f, .4f);
        canvas.Line(Shape.Path("M0 23 L0 34"), Hex("#6A3A5C", .9f), 1.1f, .1f);
    }

    static void Whiskers(SKCanvas canvas, string ink)
    {
        // White with a coloured rim: seen on every skin.
        foreach (var (color, thick) in ((string, float)[])[(ink, 3.4f), ("#FFFFFF", 1.9f)])
        {
            // All three are laid in ink before any is laid in white, so no rim crosses a white
            // whisker. At their thickest, (3.4 - 1.9) / 2 = .75 of the rim shows on either side.
            Stroke(canvas, color, thick, 25, 27, 40, 21, 56, 21);
            Stroke(canvas, color, thick, 26, 31, 42, 29, 58, 32);
            Stroke(canvas, color, thick, 25, 35, 38, 37, 52, 43);
        }
        Dots(canvas, ink, (10, 28, .8f), (15, 31, .8f), (9, 33, .8f));
    }

    static void Kitten(SKCanvas canvas)
    {
        Muzzle(canvas, "#FF7FAE");
        Whiskers(canvas, "#7A4A8C");
    }

    static void Bunny(SKCanvas canvas)
    {
        Soft(canvas, CheekX + 2, 25, 11, 8, "#FF9CC0", .50f);
        Muzzle(canvas, "#FF9CB8");
        Whiskers(canvas, "#E07AA8");
    }

    /// <summary>With a patch round each eye, rimmed in cream so that it shows on every skin.</summary>
    static void Puppy(SKCanvas canvas)
    {
        var patch = Shape.Path("M12 -8 C14 -26 30 -31 46 -28 C62 -25 68 -8 62 6 C57 20 42 25 29 22 C16 19 10 6 12 -8 Z");
        // Has to lie below the fur: only its outer 1.6 stays visible, as the rim.
        canvas.Fill(patch.Grow(1.6f), Hex("#FFF3E0", .92f), .5f);
        using var fur = Effects.Glow(new(33, 0), 34, Hex("#E8B080"), Hex("#D8945C"), Hex("#B8703C"));
        canvas.Fill(patch, fur);
        foreach (var (x, y, toX, toY) in ((float, float, float, float)[])[(52, -21, 58, -13), (57, -12, 60.5f, -3), (57, 2, 56.5f, 10)]) Stroke(canvas, "#8A4E2C", 1.4f, x, y, (x + toX) / 2 + 1, (y + toY) / 2, toX, toY);
        Muzzle(canvas, "#6A4640");
        Dots(canvas, "#8A5C4C", (9, 28, .9f), (14, 31, .9f), (8, 33, .9f), (18, 28, .8f));
    }

    static void Tiger(SKCanvas canvas)
    {
        Soft(canvas, 32, -27, 22, 7, "#FFA03C", .80f, -6);
        Soft(canvas, 0, -26, 9, 14, "#FFA03C", .70f);
        Soft(canvas, 49, 23, 15, 9, "#FFA03C", .78f, -24);
        Muzzle(canvas, "#F07C6A");
        // Two stripes for the forehead, then three running from the side of the face inwards. The
        // bending point lies 1 out and 2 up from the middle of the way: for 64/8 to 47/14 it is
        // 56.5/9, and the curve passes through 56/10.
        foreach (var (x, y, toX, toY) in ((float, float, float, float)[])[(4, -19, 9, -33), (14, -24, 18, -39), (64, 8, 47, 14), (65, 17, 44, 22), (62, 27, 43, 29)])
            Stroke(canvas, "#5C3430", 3, x, y, (x + toX) / 2 + 1, (y + toY) / 2 - 2, toX, toY);
        Dots(canvas, "#5C3430", (10, 28, .8f), (15, 31, .8f), (9, 33, .8f));
    }

    static void Mermaid(SKCanvas canvas)
    {
        var area = Shape.Path("M30 23 C40 24 52 16 58 2 C66 0 72 6 70 18 C66 32 50 40 38 35 C33 32 30 28 30 23 Z");
        using var sea = Effects.Gradient(new(32, 32), new(66, 4), Hex("#8CEBDC"), Hex("#5CC4E8"), Hex("#9C8CF5"), Hex("#F08CD0"));
        canvas.Save();
        // Cuts the scales to the area's outline. It holds until the Restore below, which must come
        // before the dots, as some of them lie outside the area.
        canvas.ClipPath(area, antialias: true);
        // From the bottom row upwards, so each row covers the tops of the one below and leaves its
        // rounded lower edges showing.
        for (var row = 0; row < 11; row++)
            for (var i = 0; i < 10; i++)
            {
                // Odd rows shift by half a step. With rows 3.9 and columns 5 apart, no spot
                // between the centres is farther than about 2.75 from one, so circles of 2.9 leave
                // no gap.
                float x = 28 + i * 5 + row % 2 * 2.5f, y = 38 - row * 3.9f;
                // The gradient is tied to the face, not to the single scale, so one run of colour
                // goes across them all.
                canvas.Fill(Shape.Circle(x, y, 2.9f), sea);
                canvas.Line(Shape.Circle(x, y, 2.6f), Hex("#FFFFFF", .55f), .45f);
            }
        canvas.Restore();
        Dots(canvas, "#FFFFFF", (29, 20, .9f), (35, 21, .8f), (33, 36, .8f), (44, 39, .8f));
    }
}
