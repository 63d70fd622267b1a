using SkiaSharp;
using Studio.Brush;

namespace Studio.Town;

/// The town's ground as seen from straight above: x to the right, y (the depth) towards the viewer.
/// The photo lays it down flat, so circles drawn here lie on the ground.
sealed class Land
{
    public const float Width = 2832, Height = 800, Horizon = 310;
    public const float Scale = 2;

    public readonly SKPath Roads = new(), Squares = new(), Sea, Beach, Lake;
    readonly SKBitmap picture = new((int)(Width * Scale), (int)(Height * Scale));

    public Land()
    {
        Sea = Shape.Path("M-1700 -700 L-1010 -700 C-1060 -560 -1190 -480 -1230 -330 C-1270 -160 -1330 -40 -1290 130 C-1260 260 -1190 330 -1210 470 C-1230 620 -1150 700 -1120 900 L-1700 900 Z");
        Beach = Sea.Grow(74);
        Lake = Shape.Path("M1020 130 C1060 10 1200 -40 1300 0 C1400 30 1500 -10 1600 40 L1600 520 C1480 560 1380 470 1260 480 C1120 490 980 330 1020 130 Z");
        Squares = Shape.Circle(45, 150, 142).Join(Shape.Circle(-219, 100, 182)).Join(Shape.Circle(-1090, 30, 60));
        foreach (var road in (SKPath[])
        [
            Street((-1120, 60), (-960, 40), (-800, 10), (-640, 20), (-480, 0), (-380, 60), (-219, 130), (45, 150), (190, 60), (290, 10), (430, 30), (560, 10), (700, -10), (860, 0), (960, 60), (1010, 200)),
            Street((-1060, 480), (-900, 500), (-760, 505), (-600, 480), (-451, 500), (-330, 470), (-219, 420), (-60, 400), (100, 430), (297, 500), (460, 470), (564, 350), (700, 260), (800, 130), (860, 0)),
            Street((-1090, 40), (-1060, 260), (-1060, 480)), Street((-640, 20), (-640, 240), (-600, 480)), Street((-219, 130), (-219, 420)),
            Street((45, 150), (60, 290), (20, 410)), Street((430, 30), (440, 200), (460, 470)),
            Street((-600, 480), (-640, 640), (-600, 900)), Street((100, 430), (60, 600), (110, 900)), Street((700, 260), (820, 420), (800, 900)),
            Street((-640, 20), (-630, -200), (-700, -700)), Street((560, 10), (580, -250), (540, -700)), Street((45, 150), (30, -160), (60, -420), (20, -700)),
        ])
            Roads = Roads.Join(road);
        Roads = Roads.Join(Squares);
        using var canvas = new SKCanvas(picture);
        canvas.Scale(Scale);
        canvas.Translate(Width / 2, Height / 2);
        canvas.Scale(1, 0.5f);
        Draw(canvas);
    }

    public Vector3 ColourAt(Vector3 place)
    {
        var x = Math.Clamp((int)((place.X + Width / 2) * Scale), 0, picture.Width - 1);
        var y = Math.Clamp((int)((place.Z / 2 + Height / 2) * Scale), 0, picture.Height - 1);
        return Toys.Stuff.Linear(picture.GetPixel(x, y));
    }

    static SKPath Street(params (float X, float Y)[] through)
    {
        var text = $"M{through[0].X} {through[0].Y}";
        for (var i = 1; i < through.Length - 1; i++)
            text += $" Q{through[i].X} {through[i].Y} {(through[i].X + through[i + 1].X) / 2} {(through[i].Y + through[i + 1].Y) / 2}";
        return Shape.Path(text + $" L{through[^1].X} {through[^1].Y}").Line(58);
    }

    void Draw(SKCanvas canvas)
    {
        var all = Shape.Box(-1700, -900, 3400, 1800);
        canvas.Fill(all, new SKColor(0xFF9EDB63), new SKColor(0xFF8FD45C), new SKColor(0xFF84CC58));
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

        canvas.Fill(Beach.Grow(9), new SKColor(0xFF79BF55), 5);
        canvas.Fill(Beach, new SKColor(0xFFFFE5AD));
        canvas.Inside(Beach, () =>
        {
            for (var i = 0; i < 900; i++)
                canvas.Fill(Shape.Circle(dice.Between(-1450, -900), dice.Between(-700, 820), dice.Between(1, 2.4f)), (dice.Next() < 0.5f ? new SKColor(0xFFF1C98A) : Palette.White).Fade(0.8f));
        });
        Water(canvas, Sea, dice, new(0xFF2FB4EA));
        canvas.Fill(Lake.Grow(20), new SKColor(0xFF6DB94F), 6);
        canvas.Fill(Lake.Grow(14), new SKColor(0xFFFFE9BE));
        Water(canvas, Lake, dice, new(0xFF3DBDF0));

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
        Square(canvas, 45, 150, 136, Palette.Pink);
        Square(canvas, -219, 100, 176, Palette.Violet);
    }

    static void Square(SKCanvas canvas, float x, float y, float radius, SKColor colour)
    {
        canvas.Fill(Shape.Circle(x, y, radius), new SKColor(0xFFFFEFD6));
        for (var i = 0; i < 24; i += 2)
        {
            var (a, b) = (i * 15f, i * 15f + 15);
            canvas.Fill(Shape.Polygon(new(x, y), Point(a), Point(b)), colour.Lighter(0.72f));
            SKPoint Point(float angle) => new(x + MathF.Cos(angle * MathF.PI / 180) * radius * 0.93f, y + MathF.Sin(angle * MathF.PI / 180) * radius * 0.93f);
        }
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
                canvas.Line(Shape.Path($"M{x - wide} {y} Q{x - wide / 2} {y - 9} {x} {y} T{x + wide} {y}"), Palette.White.Fade(dice.Between(0.12f, 0.4f)), 3);
            }
            foreach (var (reach, strength, width) in new[] { (4f, 0.95f, 9f), (22, 0.55f, 5), (42, 0.3f, 4) })
                canvas.Line(water.Grow(-reach), Palette.White.Fade(strength), width, 0.8f);
        });
    }
}
