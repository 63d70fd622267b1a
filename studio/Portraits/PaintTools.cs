/*
 * Models the tools that put paint on a face, and saves pictures of them as held in the hand. Make
 * pairs a Stuff made from colour names with a builder such as Powder or Gloss; Keep leans the toy,
 * photographs it and writes the picture, and for the sponge a sticker as well. The builders work
 * upright along y, with the handle below and the paint on top, while colours are measured along
 * the leaned axis in tip. Lean therefore governs both and must stay one value. PaintShelf uses
 * several of these methods for its own toys.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.People;
using Studio.Toys;

namespace Studio.Portraits;

/// <summary>What her face is painted with: thick as toys, gold round the neck, and the tip shows the paint. They point to the upper left,
/// beside the hand.</summary>
static class PaintTools
{
    const float Lean = 42, Lying = 72, InHand = 132;

    static readonly Stuff pink = Stuff.Glossy(new(0xFFFF5C93)), gold = Stuff.Metal(Palette.Gold), white = Stuff.Plastic(new(0xFFFFF6F0));
    /// <summary>
    /// The direction a leaned tool points in, about (-0.67, 0.74), and the one across it. side is
    /// computed from tip, so it has to be declared after it.
    /// </summary>
    static readonly Vector3 tip = new(-MathF.Sin(float.DegreesToRadians(Lean)), MathF.Cos(float.DegreesToRadians(Lean)), 0), side = new(tip.Y, -tip.X, 0);

    /// <summary>Cheeks are drawn, so their colours have no table.</summary>
    public static readonly string[] Blushes = ["#FF5F7E #FF8F8F", "#FF3F86 #FF7DB0", "#FF8A4C #FFB070", "#B04BD8 #FF6FA8", "#FF4F5E #FF6F78", "#FFB01F #FFDE6A", "#F0356E #FF6F98", "#FF6A3D #FF4FA0", "#7FA8FF #C79BFF", "#FF5C93 #FFFFFF"];

    [Makes("icons/paint tools")]
    static void Make(Output to)
    {
        Each("lipstick/lipstick_{0}_t", People.Paints.SticksTips, Lipstick);
        Each("lipgloss/lipgloss_{0}_t", People.Paints.GlossTips, Gloss);
        Each("eyeline/eyeline_{0}_t", People.Paints.LineTips, Pencil);
        Each("eyelash/eyelash_brush_{0}", FacePictures.LashTips, Mascara);
        Each("cheek/cheek_{0}_t", Blushes, Powder);
        Each("eyeshadow/eyeshadow_{0}_t", People.Paints.ShadowTips, Shadow);
        // The two numbers are distances along tip. The first colour named lies at the far end,
        // here 100, and the last one from 66 down towards the handle.
        Keep(Mixed("#FF6FB2 #9A4CE0", 66, 100), Painter, "painting/makeup_painting_brush");
        Keep(Mixed("#FFD23C #FF4FA0", 58, 92), Crayon, "grease/makeup_grease_brush");
        Keep(Stuff.Matt(new(0xFFFFD65C)), Sponge, "painting/makeup_sponge_t", "painting/makeup_sponge");

        void Each(string held, IReadOnlyList<string> colors, Action<Toy, Stuff> build)
        {
            // The number replaces {0} in the path, 001 for the first colour. From 40 to 104 spans
            // about the painted part of these tools.
            for (var i = 0; i < colors.Count; i++) Keep(Mixed(colors[i], 40, 104), build, string.Format(held, $"{i + 1:D3}"));
        }

        void Keep(Stuff paint, Action<Toy, Stuff> build, string held, string? lying = null)
        {
            var toy = new Toy();
            build(toy.At(0, 0, 0, lean: Lean), paint);
            // One photo serves both pictures: it is taken at the size for the hand and drawn
            // smaller for the sticker.
            using var photo = Photograph(toy, InHand);
            using (var picture = Picture.Centred(InHand, canvas => canvas.Photo(photo, InHand))) to.Png("Sprite/" + held, picture);
            if (lying == null) return;
            using var sticker = Picture.Centred(Lying + 12, canvas => canvas.Sticker(() => canvas.Photo(photo, Lying), 3.5f));
            to.Png("Sprite/" + lying, sticker);
        }
    }

    /// <summary>
    /// The frame reaches from -100 to 100 both ways, so dividing by its width of 200 gives pixels
    /// per toy unit. A tip at height 106 still fits, because leaning brings it to about (-71, 79).
    /// </summary>
    public static SKBitmap Photograph(Toy toy, float size) => Photo.Take(toy, new Lens(default, 0, 0, 1000), Lights.Day, new SKRect(-100, 100, 100, -100), size * Picture.Scale / 200, 40);

    /// <summary>Colours from a tool's neck to its tip.</summary>
    static Stuff Mixed(string names, float from, float end) => Mixed(Stuff.Plastic(SKColors.White), names, at => 1 - (Vector3.Dot(at, tip) - from) / (end - from));

    /// <summary>Several colours one after the other; for each place the function says how far it is on the way.</summary>
    public static Stuff Mixed(Stuff stuff, string names, Func<Vector3, float> far)
    {
        // Converted once, out here, because the Paint function below runs for place after place.
        var colors = names.Split(' ').Select(name => Stuff.Linear(SKColor.Parse(name))).ToArray();
        return stuff with
        {
            Paint = at =>
            {
                // Stopping at .999 keeps the whole part of way below the last index. With three
                // colours, .75 gives 1.5: halfway between the second and the third. A single
                // colour gives 0 throughout.
                var way = Math.Clamp(far(at), 0, .999f) * (colors.Length - 1);
                return Vector3.Lerp(colors[(int)way], colors[Math.Min((int)way + 1, colors.Length - 1)], way - (int)way);
            },
        };
    }

    /// <summary>
    /// Streaks along the tool: brightness changes just with the distance across it, between .74 and
    /// 1.02, and repeats about every 3 units. The paint must already have a Paint function, as
    /// those from Mixed do.
    /// </summary>
    static Stuff Hairs(Stuff paint) => paint with { Shine = 0, Paint = at => paint.Paint!(at) * (.88f + .14f * MathF.Sin(Vector3.Dot(at, side) * 2.1f)) };

    /// <summary>
    /// top is where the pink ends and the gold begins. The collar reaches up to top + 24, so hairs
    /// have to start below that: Powder's begin at 30 under a collar that ends at 32.
    /// </summary>
    static void Handle(Toy toy, float top = 8)
    {
        toy.Turned(6, pink, (0, -104), (9, -102), (15, -60), (13, top));
        toy.Turned(2, gold, (14, top), (15, top + 4), (14, top + 22), (12, top + 24));
    }

    public static void Powder(Toy toy, Stuff paint)
    {
        Handle(toy);
        toy.Turned(10, Hairs(paint), (13, 30), (33, 62), (34, 84), (20, 102), (0, 106));
    }

    public static void Shadow(Toy toy, Stuff paint)
    {
        Handle(toy, 14);
        // Squeezed in depth to 0.6, which makes the brush flat while its handle stays round.
        toy.Stretched(1, 1, .6f).Turned(6, Hairs(paint), (12, 36), (21, 62), (18, 86), (0, 102));
    }

    static void Painter(Toy toy, Stuff paint)
    {
        Handle(toy, 14);
        toy.Turned(5, Hairs(paint), (11, 36), (18, 58), (12, 82), (0, 106));
    }

    /// <summary>Its case has its colour too, or a shelf full of them would look like ten times the same.</summary>
    public static void Lipstick(Toy toy, Stuff paint)
    {
        // The case calls paint.Paint too, so a stuff without one can't be used here.
        toy.Turned(3, paint with { Shine = .07f, Roughness = .05f, Paint = at => paint.Paint!(at) * .92f }, (0, -88), (30, -88), (30, -14), (0, -14));
        toy.Turned(2, gold, (25, -14), (26, -14), (26, 14), (0, 14));
        // Cut slantwise, as they come.
        toy.Sheet(36, 12, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            // The slanted rim: 56 high where cos is 1 and 92 on the opposite side.
            var high = 92 - 36 * (1 + cos) / 2;
            // Up to v = .8 the sheet climbs the wall from 12, hidden in the gold ring, to the rim;
            // after that it closes the top. At .8 both formulas give radius 23 at the height of
            // the rim, so no crack opens, and at 1 they meet in the middle at 72.
            return v < .8f ? new(23 * cos, 12 + (high - 12) * v / .8f, 23 * sin) : new Vector3(23 * cos * (1 - v) * 5, high + (72 - high) * (v - .8f) * 5, 23 * sin * (1 - v) * 5);
        }, paint with { Shine = .06f, Roughness = .12f });
    }

    static void Gloss(Toy toy, Stuff paint)
    {
        toy.Turned(4, pink, (0, -100), (21, -98), (23, -20), (0, -20));
        toy.Turned(2, gold, (19, -20), (20, -18), (20, -4), (0, -2));
        toy.Rod(6, white, new(0, 0, 0), new(0, 56, 0));
        // Starts at 38, below the end of the white rod at 56, so the rod runs into the paint.
        toy.Turned(8, paint with { Shine = .08f, Roughness = .04f }, (0, 38), (20, 48), (25, 78), (13, 104), (0, 106));
    }

    public static void Pencil(Toy toy, Stuff paint)
    {
        toy.Turned(2, 6, _ => paint with { Shine = .06f }, (0, -104), (17, -103), (17, 52), (0, 52));
        toy.Turned(1, gold, (18, -84), (18.5f, -82), (18.5f, -66), (18, -64));
        // Wood and lead continue one cone: the wood narrows from 17 to 7 at height 86, where the
        // lead takes over and runs to a point at 106.
        toy.Turned(1, Stuff.Matt(new(0xFFFFD9A8)), (17, 52), (7, 86), (0, 86));
        toy.Turned(1, paint, (7, 86), (0, 106));
    }

    static void Mascara(Toy toy, Stuff paint)
    {
        toy.Turned(4, pink, (0, -102), (19, -100), (21, -22), (0, -22));
        toy.Turned(2, gold, (18, -22), (19, -20), (19, -6), (0, -4));
        toy.Rod(4, white, new(0, 0, 0), new(0, 92, 0));
        // Nine discs, 8 apart from height 34 to 98. The radius is 27 in the middle and falls by
        // 1.8 a step to 19.8 at the ends, which gives the brush its belly.
        for (var i = 0; i < 9; i++) toy.At(0, 34 + i * 8, 0).Turned(1, paint, (0, -2.6f), (27 - MathF.Abs(i - 4) * 1.8f, -1.8f), (27 - MathF.Abs(i - 4) * 1.8f, 1.8f), (0, 2.6f));
    }

    static void Crayon(Toy toy, Stuff paint)
    {
        toy.Turned(4, pink, (0, -96), (27, -95), (27, 26), (0, 26));
        toy.Turned(1, white, (28, -60), (28.5f, -58), (28.5f, -48), (28, -46));
        toy.Turned(2, gold, (24, 26), (25, 28), (25, 42), (0, 43));
        // Begins one unit below the top of the gold ring, so no gap shows between them.
        toy.Turned(8, paint, (21, 42), (21, 74), (12, 94), (0, 96));
    }

    /// <summary>For wiping off: soft, yellow, and full of foam at one corner.</summary>
    static void Sponge(Toy toy, Stuff soft)
    {
        // Make passes a plain matt stuff, so the pattern builds on its Colour and not on a Paint
        // function. Where the product of the two waves exceeds .82, the yellow is darkened to .78,
        // which gives scattered pores.
        toy.At(0, -76, 0).Box(104, 132, 52, 24, soft with { Paint = at => soft.Colour * (MathF.Sin(at.X * .23f) * MathF.Sin(at.Y * .27f + at.X * .08f) > .82f ? .78f : 1) });
        var dice = new Dice("icons/sponge");
        // Foam gathers near the upper end, between heights 44 and 74; one bubble in five is
        // bluish, starting with the first.
        for (var i = 0; i < 22; i++) toy.Ball(dice.Between(-46, 46), dice.Between(44, 74), dice.Between(4, 30), dice.Between(9, 20), Stuff.Glossy(i % 5 == 0 ? new(0xFFD9F0FF) : new(0xFFFAFDFF)));
    }
}
