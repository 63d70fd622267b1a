/*
 * Models paints as small toys and saves them as stickers: numbered ones for the colours, and one
 * per category for the tabs. Make walks through the colour lists, a builder such as Stick or Pot
 * puts the toy together, Sticker photographs it and gives it an edge, and the local Keep writes
 * the picture under one or more names. Stick and Pencil reuse the tools from PaintTools,
 * thickened, and photographing and colour mixing are borrowed from there too. Blushes and signs
 * are paired by index and have to keep the same order.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.People;
using Studio.Toys;

namespace Studio.Portraits;

/// <summary>What her paints are on the shelf. Each kind has an outline of its own and tells where it belongs: who can't read finds lips,
/// lids, lashes and cheeks at once.</summary>
static class PaintShelf
{
    /// <summary>
    /// Serves both for taking the photo and for placing it, so the two sizes stay equal.
    /// </summary>
    const float Lying = 78;

    static readonly Stuff gold = Stuff.Metal(Palette.Gold), white = Stuff.Glossy(new(0xFFFFFBF8)), ink = Stuff.Plastic(new(0xFF3A2038));

    [Makes("icons/paint shelf")]
    static void Make(Output to)
    {
        Each("lipstick", People.Paints.SticksTips, Stick);
        Each("lipgloss", People.Paints.GlossTips, Bottle);
        Each("eyeline", People.Paints.LineTips, Pencil);
        Each("eyelash", FacePictures.LashTips, Lashes);
        Each("eyeshadow", People.Paints.ShadowTips, Lid);
        // A pot needs a sign besides its colours, so it can't go through Each. There are ten
        // blushes and ten signs; a blush added without a sign would run past the end of the array.
        for (var i = 0; i < PaintTools.Blushes.Length; i++) Keep(Pot(PaintTools.Blushes[i], signs[i]), $"cheek/cheek_{i + 1:D3}");

        // This tab shows lips, although the shelf below it holds sticks. The names go into the
        // file paths as they stand, "eyeliner" here and "eyeline" above.
        Tab("lipstick", Lips("#F0305E"));
        Tab("lipgloss", Bottle("#FF8FC4 #FF6FB0"));
        Tab("eyeliner", Pencil("#3F7CF0"));
        Tab("eyelash", Lashes("#2B1B2C"));
        Tab("eyeshadow", Lid("#5CE0D8 #5CB8F0 #9B6CF3"));
        Tab("cheek", Pot("#FF5F8E #FFC0D4", signs[1]));
        Tab("grease", Crayons());

        void Each(string kind, IReadOnlyList<string> colors, Func<string, Toy> build)
        {
            // Numbers start at 001 for index 0, so a colour inserted in the middle of a list
            // renumbers the files after it.
            for (var i = 0; i < colors.Count; i++) Keep(build(colors[i]), $"{kind}/{kind}_{i + 1:D3}");
        }

        // One drawing is saved under both names, so normal and focus look the same.
        void Tab(string name, Toy toy) => Keep(toy, $"Category/ico_{name}_normal", $"Category/ico_{name}_focus");

        void Keep(Toy toy, params string[] paths)
        {
            using var sticker = Sticker(toy);
            foreach (var path in paths) to.Png("Sprite/" + path, sticker);
        }
    }

    public static SKBitmap Sticker(Toy toy)
    {
        using var photo = PaintTools.Photograph(toy, Lying);
        // The picture is 14 larger than the photo, which leaves room for the sticker's edge.
        return Picture.Centred(Lying + 14, canvas => canvas.Sticker(() => canvas.Photo(photo, Lying), 3.5f));
    }

    static Stuff Mixed(string names, Func<Vector3, float> far) => PaintTools.Mixed(Stuff.Glossy(SKColors.White), names, far);

    static Toy Stick(string colors)
    {
        var toy = new Toy();
        // The first colour holds from height 90 upwards and the last from 20 downwards. Stretching
        // x and z but not y makes the stick thicker without making it longer.
        PaintTools.Lipstick(toy.At(0, 0, 0, lean: 24, size: .95f).Stretched(1.35f, 1, 1.35f), Mixed(colors, at => (90 - at.Y) / 70));
        return toy;
    }

    public static Toy Lips(string color)
    {
        // Parsed as a whole, so this has to be one colour and not a list as for Mixed.
        var (toy, red) = (new Toy(), Stuff.Glossy(SKColor.Parse(color)));
        toy.Cushion(Shape.Path("M-94 2 C-66 -28 -40 -56 -18 -54 C-8 -53 -4 -46 0 -42 C4 -46 8 -53 18 -54 C40 -56 66 -28 94 2 C60 -4 30 -8 0 0 C-30 -8 -60 -4 -94 2 Z"), 24, 6, red);
        toy.Cushion(Shape.Path("M-90 4 C-56 0 -28 -2 0 6 C28 -2 56 0 90 4 C70 46 36 66 0 66 C-36 66 -70 46 -90 4 Z"), 30, 6, red);
        return toy;
    }

    static Toy Bottle(string colors)
    {
        var toy = new Toy();
        var tall = toy.At(-4, -2, 0, lean: 24, size: .95f);
        tall.Turned(14, Mixed(colors, at => (30 - at.Y) / 100), (0, -96), (31, -96), (31, 14), (0, 16));
        // Points are radius and height. The glass ends at 16, the collar runs from 14 to 30 and
        // the cap starts at 28, so the parts overlap and no gap opens between them.
        tall.Turned(2, gold, (27, 14), (30, 16), (30, 28), (0, 30));
        tall.Turned(9, white, (0, 28), (29, 28), (25, 100), (0, 100));
        // 31 forward equals the radius of the glass, so the heart sits on its front.
        tall.At(0, -42, 31).Cushion(Shape.Heart(0, 0, 36), 6, 2, white, 30);
        return toy;
    }

    /// <summary>With the line that it draws.</summary>
    static Toy Pencil(string colors)
    {
        var toy = new Toy();
        var paint = Mixed(colors, at => (at.X + 80) / 160);
        PaintTools.Pencil(toy.At(22, 24, 20, lean: 138, size: .82f).Stretched(1.35f, 1, 1.35f), paint);
        // The stroke is 3 thick at its ends and 14 at its fattest, near t = 0.37: the power moves
        // the sine's peak ahead of the middle.
        toy.Rod(t => 3 + 11 * MathF.Sin(MathF.PI * MathF.Pow(t, .7f)), paint, new(-88, -38, 0), new(-40, -66, 0), new(20, -70, 0), new(88, -34, 0));
        return toy;
    }

    /// <summary>An open eye under lashes that nobody overlooks.</summary>
    public static Toy Lashes(string colors)
    {
        var toy = new Toy();
        // White, iris, pupil and light lie at depths 0, 24, 34 and 42; with less depth a piece
        // would sink into the one behind it.
        toy.At(0, -38, 0).Cushion(Shape.Oval(0, 0, 66, 46), 30, 2, white);
        toy.At(0, -38, 24).Cushion(Shape.Circle(0, 0, 34), 10, 2, Stuff.Glossy(new(0xFF8A5CE8)), 40);
        toy.At(0, -38, 34).Cushion(Shape.Circle(0, 0, 19), 6, 2, ink, 30);
        toy.At(-10, -27, 42).Cushion(Shape.Circle(0, 0, 9), 4, 1, white, 20);
        // Colours run outwards from the middle of the eye at (0, -38), the first up to distance 56
        // and the last from 118. The middle lash starts at 50 and ends at 116, so it shows nearly
        // the whole range.
        var paint = Mixed(colors, at => (new Vector2(at.X, at.Y + 38).Length() - 56) / 62);
        toy.Rod(t => 5 + 5 * MathF.Sin(t * MathF.PI), paint, new(-74, -36, 26), new(-50, 0, 28), new(0, 16, 30), new(50, 0, 28), new(74, -36, 26));
        for (var i = -3; i <= 3; i++)
        {
            // Seven lashes fan out 0.4 radians apart. Sign(i) bends their tips outwards to both
            // sides and leaves the middle one straight.
            var (sin, cos) = MathF.SinCos(i * .40f);
            Vector3 At(float far, float aside) => new((62 + far) * sin * 1.02f + aside * MathF.Sign(i), -38 + (50 + far) * cos, 28);
            toy.Rod(t => 9 - 6 * t, paint, At(0, 0), At(30, 3), At(66, 12));
        }
        return toy;
    }

    /// <summary>A shut eye: the lid is what shines.</summary>
    static Toy Lid(string colors)
    {
        var toy = new Toy();
        toy.Cushion(Shape.Path("M-90 14 C-84 -50 -44 -82 0 -82 C44 -82 84 -50 90 14 C56 44 -56 44 -90 14 Z"), 44, 2, Mixed(colors, at => (at.X + 76) / 152));
        toy.Rod(t => 5 + 4 * MathF.Sin(t * MathF.PI), ink, new(-92, -12, 14), new(-50, -36, 20), new(0, -42, 22), new(50, -36, 20), new(92, -12, 14));
        // With i squared the roots rise towards the corners along the dark line: y -42 in the
        // middle, -26 at x ±72. The tips lie lower than the roots because the eye is shut.
        for (var i = -2; i <= 2; i++) toy.Rod(t => 7 - 4 * t, ink, new(i * 36, -42 + i * i * 4, 18), new(i * 42, -60 + i * i * 4.5f, 18), new(i * 50, -74 + i * i * 6, 18));
        return toy;
    }

    /// <summary>Pressed powder in a golden pot, with the sign that it leaves on her cheek.</summary>
    static Toy Pot(string colors, SKPath sign)
    {
        // Takes two colours, the powder first and the sign second.
        var (toy, names) = (new Toy(), colors.Split(' '));
        var pot = toy.At(0, 0, 0, tilt: 74);
        pot.Turned(8, gold, (0, -20), (84, -20), (92, -8), (92, 12), (76, 14), (74, 2), (0, 2));
        pot.Turned(8, Stuff.Plastic(SKColor.Parse(names[0])), (76, 2), (70, 8), (0, 12));
        // The sign isn't attached to the pot and needs a tilt of its own: 74 - 90 = -16 lays it
        // flat on the powder. If one tilt changes, the other has to follow.
        toy.At(0, 0, 14, tilt: -16).Cushion(sign, 8, 4, Stuff.Plastic(SKColor.Parse(names[1]).Lighter(.35f)), 60);
        return toy;
    }

    /// <summary>
    /// The order counts: a sign belongs to the blush with the same index, and the heart at index 1
    /// also goes on the tab.
    /// </summary>
    static readonly SKPath[] signs =
    [
        Shape.Circle(0, 0, 36), Shape.Heart(0, 0, 92), Shape.Star(0, 0, 52, 9, .66f), Shape.Path("M-44 26 C-14 26 24 4 42 -34 C50 10 6 50 -44 26 Z"),
        Shape.Circle(0, 0, 44).Cut(Shape.Circle(0, 0, 24)), Shape.Star(0, 0, 52), Bars(), Shape.Path("M-50 0 A50 50 0 0 0 50 0 Z").Move(0, -2),
        Shape.Circle(-24, 8, 22).Join(Shape.Circle(4, -8, 28)).Join(Shape.Circle(30, 10, 20)), Shape.Circle(-36, -8, 12).Join(Shape.Circle(-12, 6, 13)).Join(Shape.Circle(14, 6, 13)).Join(Shape.Circle(38, -8, 12)),
    ];

    /// <summary>
    /// "is var bar" always matches and just names the box, so that it can be used three times. The
    /// skew then slants all three bars together.
    /// </summary>
    static SKPath Bars() => Shape.Box(-6, -40, 12, 80, 6) is var bar ? bar.Move(-28, 0).Join(bar).Join(bar.Move(28, 0)).Change(SKMatrix.CreateSkew(-.25f, 0)) : bar;

    static Toy Crayons()
    {
        var toy = new Toy();
        foreach (var (x, lean, color) in ((float, float, uint)[])[(-34, 22, 0xFFFFC21F), (0, 0, 0xFF3FB2F7), (34, -22, 0xFFFF4F8B)])
        {
            var paint = Stuff.Plastic(new(color));
            // The outer crayons lean away from the middle and stand lower and further back: at x
            // ±34 they get y -10.8 and depth 3, against -4 and 20 in the middle.
            var crayon = toy.At(x, -4 - MathF.Abs(x) * .2f, 20 - MathF.Abs(x) * .5f, lean: lean, size: .9f);
            crayon.Turned(4, paint, (0, -80), (24, -79), (24, 44), (0, 44));
            // A little wider than the crayon's 24, or the band would vanish inside it.
            crayon.Turned(1, white, (25, -50), (25.5f, -48), (25.5f, 14), (25, 16));
            crayon.Turned(5, paint, (20, 44), (9, 96), (0, 98));
        }
        return toy;
    }
}
