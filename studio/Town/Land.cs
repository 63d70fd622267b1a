/*
 * Paints the town's ground once as a flat colour map, and tells how high that ground lies. The
 * constructor builds the outlines of sea, beach, lake and streets, and only then calls Draw, which
 * reads them; the painted pixels stay in an array. Landscape.Build shapes a sheet with HeightAt
 * and colours it through ColourAt, and Landscape.Plant asks the outlines where trees may stand.
 * Outlines and places share the same ground units, and depth is halved only on its way to a row of
 * pixels.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Town;

/// <summary>The town's ground as seen from straight above: x to the right, y (the depth) towards the viewer.
/// The photo lays it down flat, so circles drawn here lie on the ground.</summary>
sealed class Land
{
    /// <summary>
    /// The strip's size on the screen. Its height of 800 holds 1600 of depth, from -800 to 800,
    /// since a view tilted by 30 degrees shows depth at half its length.
    /// </summary>
    public const float Width = 2832, Height = 800;

    /// <summary>Where the hills (and the sea) drop out of sight.</summary>
    public const float Far = -560;

    /// <summary>Flower fields on the hillside.</summary>
    public static readonly Vector2[] Fields = [new(-335, -450), new(690, -455), new(1030, -445)];

    /// <summary>
    /// Pixels to a unit of width. With depth halved that leaves one pixel to a unit of depth, in a
    /// picture of 5664 by 1600.
    /// </summary>
    const int Scale = 2;

    public readonly SKPath Roads, Sea, Beach, Lake;
    readonly SKColor[] colours;

    public Land()
    {
        Sea = Shape.Path("M-1700 -900 L-1010 -900 C-1030 -560 -1180 -480 -1225 -330 C-1270 -160 -1330 -40 -1290 130 C-1260 260 -1190 330 -1210 470 C-1230 620 -1150 700 -1120 900 L-1700 900 Z");
        // The grown outline still holds the sea itself. So Draw has to lay the water over the
        // sand, and whoever asks Beach.Contains has to rule out the sea first.
        Beach = Sea.Grow(74);
        Lake = Shape.Path("M1030 150 C1070 30 1200 -20 1300 10 C1400 40 1500 0 1600 50 L1600 500 C1480 540 1380 460 1260 470 C1120 480 990 330 1030 150 Z");
        // Streets that meet share a point, such as (-640, 20). Where the other street only bends
        // there, Street rounds the bend and passes at (-640, 17), still well within its width.
        var streets = new[]
        {
            Street(50, (-1120, 60), (-980, 30), (-800, 0), (-640, 20), (-480, 16), (-380, 60), (-219, 104), (45, 160), (180, 70), (290, 10), (430, 30), (560, 0), (700, -20), (860, -20), (960, 60), (1010, 230)),
            Street(50, (-1060, 470), (-940, 505), (-830, 510), (-640, 480), (-451, 515), (-330, 480), (-219, 430), (-60, 400), (100, 430), (297, 505), (440, 480), (564, 330), (700, 260), (800, 130), (860, -10)),
            Street(46, (-1090, 40), (-1040, 160), (-1085, 320), (-1060, 480)), Street(46, (-640, 20), (-610, 160), (-670, 320), (-640, 480)), Street(60, (-219, 104), (-219, 430)),
            Street(50, (45, 160), (70, 290), (20, 410)), Street(44, (430, 30), (410, 160), (460, 320), (440, 480)),
            Street(46, (-640, 480), (-700, 640), (-620, 900)), Street(54, (60, 420), (30, 600), (110, 900)), Street(46, (700, 260), (850, 440), (800, 620), (880, 900)),
            Street(36, (-640, 20), (-620, -130), (-690, -270), (-580, -400), (-660, -500), (-560, -640)),
            Street(36, (45, 160), (60, -80), (10, -240), (130, -380), (30, -500), (140, -640)),
            Street(36, (560, 0), (600, -160), (530, -300), (660, -420), (590, -520), (700, -640)),
        };
        // The circles widen the streets to two round squares and a place by the beach. Square
        // paints them with smaller radii, 132 in 138 and 186 in 190, so a rim of street stays.
        Roads = streets.Aggregate((all, street) => all.Join(street)).Join(Shape.Circle(45, 160, 138)).Join(Shape.Circle(-219, 104, 190)).Join(Shape.Circle(-1090, 30, 60));
        // Out and in again: round corners where streets meet.
        Roads = Roads.Grow(26).Grow(-26);

        using var picture = new SKBitmap((int)(Width * Scale), (int)(Height * Scale));
        using var canvas = new SKCanvas(picture);
        // After these steps Draw works in ground units with the origin in the middle. Depth is
        // squeezed to a half, so circles are stored as flat ovals; ColourAt halves Z likewise, and
        // on the ground they are round again.
        canvas.Scale(Scale);
        canvas.Translate(Width / 2, Height / 2);
        canvas.Scale(1, 0.5f);
        Draw(canvas);
        // Read out now, because the bitmap is disposed of when the constructor ends.
        colours = picture.Pixels;
    }

    /// <summary>
    /// Finds the painted pixel under a place, whatever its height. The fountain's (45, 0, 160)
    /// gives column (45 + 1416) * 2 = 2922 and row (80 + 400) * 2 = 960.
    /// </summary>
    public Vector3 ColourAt(Vector3 place)
    {
        // The sheet of land reaches to 1700 on either side, the picture only to 1416: places
        // beyond it take the colour at the nearest edge.
        var x = Math.Clamp((int)((place.X + Width / 2) * Scale), 0, (int)(Width * Scale) - 1);
        var y = Math.Clamp((int)((place.Z / 2 + Height / 2) * Scale), 0, (int)(Height * Scale) - 1);
        return Toys.Stuff.Linear(colours[y * (int)(Width * Scale) + x]);
    }

    /// <summary>Flat where people walk, then hills; behind their tops everything falls away.</summary>
    public static float HeightAt(float x, float z)
    {
        // Keeps the shore low: the curve is fed 0 at x = -1120 and 1 at x = -860.
        var inland = Motion.Curves.Ease((x + 1120) / 260);
        // Hills begin behind z = -330 and the curve is fed 1 at -550. The waves sum to between -3
        // and 91, so whatever stands back there needs its height from here, not 0.
        var hills = Motion.Curves.Ease((-330 - z) / 220) * (44 + 24 * MathF.Sin(x * 0.0085f + 1) + 16 * MathF.Sin(x * 0.021f + 2) + 7 * MathF.Sin(x * 0.012f + z * 0.03f));
        // Each unit beyond Far would rise 0.5 in the picture but falls 1.5, seen as 1.3, so it
        // sinks behind the hilltops.
        return inland * hills - MathF.Max(0, Far - z) * 1.5f;
    }

    /// <summary>
    /// The inner points pull the curve without lying on it: it runs through the midpoints between
    /// them, where the bends join smoothly. From (-1120, 60) it bends by (-980, 30) to (-890, 15).
    /// Two points skip the loop and give a straight street.
    /// </summary>
    static SKPath Street(float width, params (float X, float Y)[] through)
    {
        var text = $"M{through[0].X} {through[0].Y}";
        for (var i = 1; i < through.Length - 1; i++)
            text += $" Q{through[i].X} {through[i].Y} {(through[i].X + through[i + 1].X) / 2} {(through[i].Y + through[i + 1].Y) / 2}";
        return Shape.Path(text + $" L{through[^1].X} {through[^1].Y}").Line(width);
    }

    void Draw(SKCanvas canvas)
    {
        // Larger than the visible 2832 by 1600, so no pixel stays unpainted.
        var all = Shape.Box(-1700, -900, 3400, 1800);
        canvas.Fill(all, new SKColor(0xFF9EDB63), new SKColor(0xFF8FD45C), new SKColor(0xFF84CC58));
        // Meadow, beach, water and paving draw from this one in turn, so a draw added early
        // changes everything after it. Field has its own.
        var dice = new Dice("town/meadow");
        for (var i = 0; i < 260; i++)
            canvas.Fill(Shape.Oval(dice.Between(-1500, 1500), dice.Between(-800, 850), dice.Between(30, 120), dice.Between(30, 90)),
                (dice.Next() < 0.5f ? new SKColor(0xFFB5E56B) : new SKColor(0xFF6FC054)).Fade(0.28f), 18);
        for (var i = 0; i < 2600; i++)
        {
            float x = dice.Between(-1450, 1450), y = dice.Between(-800, 820);
            var colour = dice.Next() < 0.6f ? new SKColor(0xFF66B84E) : new SKColor(0xFFC3EC7C);
            foreach (var lean in (int[])[-3, 0, 3])
                canvas.Line(Shape.Path($"M{x + lean * 0.6f} {y} L{x + lean * 1.3f} {y - (lean == 0 ? 15 : 10)}"), colour.Fade(0.75f), 1.7f);
        }
        for (var i = 0; i < 900; i++)
        {
            float x = dice.Between(-1450, 1450), y = dice.Between(-800, 820);
            var colour = dice.Of(Palette.White, Palette.White, new(0xFFFFE27A), new(0xFFFFB9D3));
            canvas.Fill(Shape.Circle(x, y, 3), colour.Fade(0.95f));
            canvas.Fill(Shape.Circle(x, y, 1.1f), Palette.Gold);
        }

        Field(canvas, Fields[0], new(0xFFA97CF5));
        Field(canvas, Fields[1], Palette.Pink);
        Field(canvas, Fields[2], Palette.Sun);
        canvas.Fill(Beach.Grow(9), new SKColor(0xFF79BF55), 5);
        canvas.Fill(Beach, new SKColor(0xFFFFE5AD));
        // The grains are strewn over a plain rectangle; Inside holds them to the beach.
        canvas.Inside(Beach, () =>
        {
            for (var i = 0; i < 900; i++)
                canvas.Fill(Shape.Circle(dice.Between(-1450, -900), dice.Between(-700, 820), dice.Between(1, 2.4f)), (dice.Next() < 0.5f ? new SKColor(0xFFF1C98A) : Palette.White).Fade(0.8f));
        });
        Water(canvas, Sea, dice, new(0xFF2FB4EA));
        canvas.Fill(Lake.Grow(20), new SKColor(0xFF6DB94F), 6);
        canvas.Fill(Lake.Grow(14), new SKColor(0xFFFFE9BE));
        Water(canvas, Lake, dice, new(0xFF3DBDF0));

        // From the widest to the narrowest: each fill covers the middle of the one before and
        // leaves its rim, 2 of green and 5 of tan.
        canvas.Fill(Roads.Grow(7), new SKColor(0xFF6DB74E), 5);
        canvas.Fill(Roads.Grow(5), new SKColor(0xFFE9C391));
        canvas.Fill(Roads, new SKColor(0xFFFFEBC8));
        canvas.Inside(Roads.Grow(-3), () =>
        {
            for (var i = 0; i < 5200; i++)
            {
                float x = dice.Between(-1200, 1100), y = dice.Between(-720, 820);
                canvas.Fill(Shape.Box(x, y, dice.Between(9, 16), dice.Between(8, 13), 5), (dice.Next() < 0.5f ? new SKColor(0xFFF6D7A9) : new SKColor(0xFFFFF6E2)).Fade(0.75f));
            }
        });
        Square(canvas, 45, 160, 132, Palette.Pink);
        Square(canvas, -219, 104, 186, Palette.Violet);
    }

    /// <summary>Rows of bushes in bloom on the hillside: leaves below, then blossoms from the shaded ones to those in the sun.</summary>
    static void Field(SKCanvas canvas, Vector2 middle, SKColor bloom)
    {
        const float wide = 118, high = 66, apart = 15, lean = 0.35f;
        var dice = new Dice($"town/field {middle.X}");
        for (var row = -wide / 2; row <= wide / 2; row += apart)
        {
            // Kept in a list because shadows, leaves and blossoms each go over the whole row in
            // turn; otherwise a bush's shadow would darken its neighbour's blossoms.
            var bushes = new List<Vector2>();
            for (var along = -high; along <= high; along += 4.5f) bushes.Add(new(middle.X + row * 1.3f + along * lean + dice.Between(-1.2f, 1.2f), middle.Y + along));
            foreach (var at in bushes) canvas.Fill(Shape.Oval(at.X + 4, at.Y + 2, 8, 5), new SKColor(0xFF4F9A48).Fade(0.5f), 2);
            foreach (var at in bushes) canvas.Fill(Shape.Circle(at.X, at.Y, dice.Between(5, 6.4f)), dice.Of(new SKColor(0xFF4FA24C), new SKColor(0xFF62B653)));
            foreach (var (shade, up, count) in new[] { (bloom.Darker(0.18f), 0f, 5), (bloom, -1.2f, 5), (bloom.Lighter(0.45f), -2.4f, 2) })
                foreach (var at in bushes)
                    for (var i = 0; i < count; i++)
                        canvas.Fill(Shape.Circle(at.X + dice.Between(-5, 5) + up / 2, at.Y + dice.Between(-3, 3) + up, dice.Between(0.9f, 1.7f)), shade);
        }
    }

    static void Square(SKCanvas canvas, float x, float y, float radius, SKColor colour)
    {
        canvas.Fill(Shape.Circle(x, y, radius), new SKColor(0xFFFFEFD6));
        // Every second slice of 15 degrees is filled, twelve in all: i = 2 gives the one from 30
        // to 45.
        for (var i = 0; i < 24; i += 2)
        {
            var (a, b) = (i * 15f, i * 15f + 15);
            canvas.Fill(Shape.Polygon(new(x, y), Point(a), Point(b)), colour.Lighter(0.72f));
            SKPoint Point(float angle) => new(x + MathF.Cos(float.DegreesToRadians(angle)) * radius * 0.93f, y + MathF.Sin(float.DegreesToRadians(angle)) * radius * 0.93f);
        }
        // The slices end in straight edges, up to 1.5 inside the circle; this line, 5 wide, hides
        // the gap.
        canvas.Line(Shape.Circle(x, y, radius * 0.93f), colour.Lighter(0.35f), 5);
        canvas.Line(Shape.Circle(x, y, radius * 0.62f), Palette.WarmWhite, 5);
        canvas.Fill(Shape.Circle(x, y, radius * 0.6f), new SKColor(0xFFFFE3BE));
    }

    static void Water(SKCanvas canvas, SKPath water, Dice dice, SKColor deep)
    {
        canvas.Fill(water, new SKColor(0xFF8CE3F5));
        canvas.Inside(water, () =>
        {
            canvas.Fill(water.Grow(-46), deep.Mix(new(0xFF8CE3F5), 0.45f), 16);
            canvas.Fill(water.Grow(-110), deep, 34);
            var box = water.TightBounds;
            for (var i = 0; i < 420; i++)
            {
                float x = dice.Between(box.Left, box.Right), y = dice.Between(box.Top, box.Bottom), wide = dice.Between(10, 34);
                // T mirrors the first bend, so each ripple is a crest followed by a trough.
                canvas.Line(Shape.Path($"M{x - wide} {y} Q{x - wide / 2} {y - 9} {x} {y} T{x + wide} {y}"), Palette.White.Fade(dice.Between(0.12f, 0.4f)), 3);
            }
            foreach (var (reach, strength, width) in new[] { (4f, 0.95f, 9f), (22, 0.55f, 5), (42, 0.3f, 4) })
                canvas.Line(water.Grow(-reach), Palette.White.Fade(strength), width, 0.8f);
        });
    }
}
