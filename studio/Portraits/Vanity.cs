/*
 * Builds two small groups of toys, photographs them and saves them as the left and right pictures,
 * then paints a table strip and a ring. Make hands each builder to Keep, which gives it an empty
 * toy, lets it fill that and takes the photograph. The builders must set their things on height 0,
 * because Keep frames the picture from there.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Portraits;

/// <summary>What stands on the table between her and us, in millimetres.</summary>
static class Vanity
{
    const float PixelsPerMillimetre = 1.7f;

    static readonly Stuff pink = Stuff.Glossy(new(0xFFFF7FA8)), violet = Stuff.Glossy(new(0xFFA98CF0)), gold = Stuff.Metal(Palette.Gold), white = Stuff.Plastic(new(0xFFFFF4F2));

    [Makes("backdrop/vanity")]
    static void Make(Output to)
    {
        Keep("left", 190, 150, toy =>
        {
            var cup = toy.At(-52, 0, -10);
            foreach (var (x, lean, colour) in ((float, float, uint)[])[(-10, 10, 0xFFFFA8C4), (4, -3, 0xFFC7A6FF), (16, -15, 0xFFFFC2D6)])
                PaintTools.Powder(cup.At(x, 78, 0, lean: lean, size: 0.52f), Plain(colour));
            // The outline climbs the outside, crosses a rim 4 wide and goes down the inside to a
            // floor at 10, so the cup is hollow and the brushes can stand in it.
            cup.Turned(4, pink, (0, 0), (29, 0), (33, 62), (29, 62), (27, 10), (0, 10));
            cup.At(0, 32, 32).Cushion(Shape.Heart(0, 0, 24), 3, 2, white);
            PaintTools.Lipstick(toy.At(10, 34, 8, turn: 180, size: 0.40f), Plain(0xFFF0356E));
            PaintTools.Lipstick(toy.At(42, 30, 22, turn: 180, size: 0.35f), Plain(0xFFFF8FB4));
        });
        Keep("right", 170, 120, toy =>
        {
            var scent = toy.At(-38, 0, 0);
            scent.Box(54, 62, 34, 13, violet);
            scent.At(0, 62, 0).Turned(2, gold, (0, 0), (11, 0), (11, 10), (0, 10));
            // Its lower edge is at 84 - 15 = 69, inside the neck that ends at 62 + 10 = 72, so no
            // gap shows.
            scent.Ball(0, 84, 0, 15, Stuff.Glossy(new(0xFFD3C2FF)));
            var powder = toy.At(36, 0, 14);
            powder.Turned(4, pink, (0, 0), (33, 0), (33, 13), (0, 13));
            powder.Turned(1, gold, (0, 13), (34, 13), (34, 17), (0, 17));
            powder.Turned(9, white, (0, 17), (33, 17), (30, 30), (0, 34));
            powder.Ball(0, 38, 0, 7, pink);
        });

        // White, with a golden edge towards us and a rose front below.
        using var top = Picture.Draw(4, 400, canvas =>
        {
            canvas.Fill(Shape.Box(0, 0, 4, 400), new SKColor(0xFFF7A9C4), new SKColor(0xFFF08CAE));
            canvas.Fill(Shape.Box(0, 48, 4, 14), new SKColor(0xFFC85C86).Fade(0.45f), 4);
            canvas.Fill(Shape.Box(0, 0, 4, 46), SKColors.White, new SKColor(0xFFFFF4F8), new SKColor(0xFFFCE4EC));
            // Painted last, to cover the seam between the white, which ends at 46, and the shadow,
            // which starts at 48.
            canvas.Fill(Shape.Box(0, 44, 4, 6), new SKColor(0xFFFFD77A), new SKColor(0xFFF0B040));
        });
        to.Png("Backdrop/vanity_top", top);

        // Lies on her face where a tool belongs.
        using var ring = Picture.Centred(84, canvas =>
        {
            canvas.Line(Shape.Circle(0, 0, 35), new SKColor(0xFFFF5C93).Fade(0.55f), 5, 1.5f);
            canvas.Line(Shape.Circle(0, 0, 35), SKColors.White, 2.4f, 0.4f);
        });
        to.Png("UI/spot_ring", ring);

        void Keep(string side, float wide, float high, Action<Toy> build)
        {
            var toy = new Toy();
            build(toy);
            // The frame is counted from half the height. On the left that is 75 up and 87 down, so
            // 12 remain below the table's surface.
            using var photo = Photo.Take(toy, new Lens(new(0, high / 2, 0), 0, 7, 900, Room: true), Lights.Day, new SKRect(-wide / 2, high / 2, wide / 2, -high / 2 - 12), PixelsPerMillimetre, 48);
            to.Png($"Backdrop/vanity_{side}", photo);
        }
    }

    static Stuff Plain(uint colour) => Stuff.Plastic(new(colour)) with { Paint = _ => Stuff.Linear(new(colour)) };
}
