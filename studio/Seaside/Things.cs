/*
 * Builds small models of what stands on a beach, photographs each against an invisible ground that
 * only catches its shadow, and writes the pictures. The table gives each model its file name,
 * picture size, scale and builder, and Make goes through it row by row. The larger builders are
 * methods here; the others are short calls on the toy itself. They work in units before scaling,
 * with the foot at the origin, so that every picture stands at the same relative height.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;
using Studio.Town;

namespace Studio.Seaside;

/// <summary>What stands on the beach. Each week has its own landmark by the water; the same eight, small, are the row of the weeks.</summary>
static class Things
{
    /// <summary>
    /// Shows nothing of itself but the shadow that falls on it, so the picture stays clear around
    /// the model.
    /// </summary>
    static readonly Stuff shade = Stuff.Matt(new(0xFFF3CF94)) with { OnlyShadow = true };
    static readonly Stuff sand = Stuff.Matt(new(0xFFF2BE70)), white = Parts.White, pink = Stuff.Plastic(Palette.Pink);

    //                     name          wide  high  size   toy
    static readonly (string Name, float Wide, float High, float Size, Action<Toy> Build)[] all =
    [
        ("palms",      400, 280, 2.05f, toy => { toy.At(-14, 0, 0).Palm(new Dice("seaside/palm 1")); toy.At(16, 0, 8, 40, size: 0.7f).Palm(new Dice("seaside/palm 2")); }),
        ("castle",     260, 200, 1.45f, Castle),
        ("boat",       240, 220, 1.90f, toy => toy.At(0, 0, 0, 20).Boat(Palette.Pink)),
        ("icecream",   270, 190, 1.80f, toy => toy.At(0, 0, 0, -14).IceCream()),
        ("lighthouse", 300, 270, 1.55f, Lighthouse),
        ("boards",     300, 190, 1.60f, Boards),
        ("swan",       250, 200, 2.20f, toy => toy.At(0, 0, 0, 60).Swan()),
        ("wheel",      440, 340, 1.40f, toy => toy.At(0, 0, 0, -12).Wheel()),
        ("hut",        560, 340, 1.55f, toy => Halls.Beach(toy.At(0, 0, 0, 12))),
        ("parasol_1",  270, 210, 1.50f, toy => Parasol(toy, Palette.Teal, Palette.Coral)),
        ("parasol_2",  270, 210, 1.50f, toy => Parasol(toy, Palette.Sun, Palette.Violet)),
        ("parasol_3",  270, 210, 1.50f, toy => Parasol(toy, Palette.Pink, Palette.Sky)),
        ("lantern",    170, 180, 1.90f, toy => toy.Lamp()),
    ];

    /// <summary>Photographs each of them. Its foot is a quarter above the picture's lower edge.</summary>
    [Makes("seaside/things")]
    static void Make(Output to)
    {
        foreach (var (name, wide, high, size, build) in all)
        {
            var toy = new Toy();
            // The builder gets a scaled place within the toy, while the ground below is laid on
            // the toy itself. A model's size therefore doesn't change the ground.
            build(toy.At(0, 0, 0, size: size));
            toy.Flat(shade, new(-600, 0, 600), new(600, 0, 600), new(600, 0, -600), new(-600, 0, -600));
            // Height 0 is the foot. For the wheel, 340 high, the frame goes from 255 above it to
            // 85 below, which leaves room for the shadow in front.
            using var photo = Photo.Take(toy, Map.FromAbove, Lights.Day, new SKRect(-wide / 2, high * 0.75f, wide / 2, -high * 0.25f), 1.5f, 32);
            to.Png("Seaside/" + name, photo);
        }
    }

    static void Castle(Toy toy)
    {
        toy.Turned(6, sand, (0, 3), (52, 3), (58, 0));
        // Each row is x, z, radius and height: two towers behind, two lower ones in front, and the
        // keep.
        foreach (var (x, z, radius, high) in new[] { (-34f, -12f, 11f, 34f), (34, -12, 11, 34), (-26, 18, 10, 24), (26, 18, 10, 24), (0, -10, 15, 56) })
        {
            var tower = toy.At(x, 2, z);
            // The outline is given as radius and height and turned round the axis. With radius 10
            // and height 24 the wall narrows from 11.2 to 10, then widens to a rim of 12 between
            // 26 and 31, and the top sinks to 28 in the middle.
            tower.Turned(2, sand, (0, 0), (radius * 1.12f, 0), (radius, high), (radius * 1.2f, high + 2), (radius * 1.2f, high + 7), (radius * 0.8f, high + 7), (0, high + 4));
            // The first At turns about the tower's axis, the second steps out to the wall. The
            // turn must come first, or the six blocks would not go round the tower.
            for (var i = 0; i < 6; i++) tower.At(0, 0, 0, i * 60).At(0, high + 6, radius).Box(radius * 0.55f, 6, radius * 0.4f, 1, sand);
            tower.At(0, high * 0.45f, radius * 1.02f).Cushion(Shape.Path("M-3 5 V-4 C-3 -9 3 -9 3 -4 V5 Z"), 1, 1, Stuff.Matt(new(0xFFB97B3E)), 20);
        }
        toy.At(0, 2, 8).Box(58, 17, 8, 2, sand);
        // Paths are drawn as on a canvas, where negative y is up, so the gate's arch is at -18.
        toy.At(0, 2, 13).Cushion(Shape.Path("M-8 0 V-9 C-8 -18 8 -18 8 -9 V0 Z"), 1.5f, 1, Stuff.Matt(new(0xFFA96C35)), 26);
        // The keep's top is at 2 + 56 + 4 = 62 in its middle, so the pole starts 2 deep in the
        // sand.
        toy.Rod(1, white, new(0, 60, -10), new(0, 88, -10));
        toy.At(1, 80, -10).Cushion(Shape.Path("M0 -6 L20 0 L0 7 Z"), 1, 1, pink, 20);
        foreach (var (x, colour) in new[] { (-16f, Palette.Pink), (16f, Palette.White) }) toy.At(x, 12, 15).Star(5, Stuff.Plastic(colour));
    }

    static void Lighthouse(Toy toy)
    {
        toy.Turned(6, sand, (0, 7), (34, 6), (44, 0));
        for (var band = 0; band < 5; band++)
        {
            // The upper radius of each band is the lower one of the next, so the wall runs on
            // without a step, from 20 down to 9. Five bands of 17 end at 91, where the gallery
            // starts; lamp, roof and ball are stacked on that number and must move if the bands
            // change.
            float low = 6 + band * 17, below = 20 - band * 2.2f, above = 20 - (band + 1) * 2.2f;
            toy.Turned(0.5f, band % 2 == 0 ? pink : white, (0, low), (below, low), (above, low + 17), (0, low + 17));
        }
        toy.At(0, 91, 0).Turned(1, white, (0, 0), (14, 0), (14, 3), (0, 3));
        toy.At(0, 94, 0).Turned(1, Stuff.Light(new(0xFFFFE27A), 0.5f), (0, 0), (7, 0), (7, 12), (0, 12));
        toy.At(0, 106, 0).Turned(1.5f, pink, (0, 12), (3, 9), (12, 0), (0, 0));
        toy.Ball(0, 120, 0, 2.6f, Parts.Gold, detail: 10);
        toy.At(0, 4, 20).Door(12, 18, Stuff.Plastic(Palette.Sky));
        // At height 50 the wall's radius is about 14.3, so at 15 the window sits just in front of
        // it.
        toy.At(0, 50, 15).RoundWindow(5);
    }

    static void Boards(Toy toy)
    {
        foreach (var (x, lean, colour, stripe) in new[] { (-24f, 9f, Palette.Pink, Palette.White), (0f, 0f, Palette.Sun, Palette.Coral), (24f, -8f, Palette.Sky, Palette.White) })
        {
            var board = toy.At(x, 0, 0, lean: lean);
            // The oval goes from 86 above the ground to 2 below, so the board's foot is sunk in
            // the sand.
            board.Cushion(Shape.Oval(0, -42, 12, 44), 3, 1, Stuff.Glossy(colour));
            board.At(0, 0, 2.4f).Cushion(Shape.Oval(0, -42, 3.4f, 38), 1.4f, 0.6f, Stuff.Glossy(stripe));
        }
        toy.Ball(44, 9, 14, 9, Stuff.Plastic(Palette.Coral));
    }

    static void Parasol(Toy toy, SKColor colour, SKColor towel)
    {
        var cloth = Stuff.Plastic(colour);
        // Cloth and knob are placed on the leaning pole and not on the toy, so they tilt with it.
        var pole = toy.At(-16, 0, -6, lean: 10);
        pole.Rod(2, white, new(0, -4, 0), new(0, 72, 0));
        pole.At(0, 52, 0).Sheet(48, 8, (u, v) =>
        {
            // Here u goes once round and v runs from the tip (0) to the rim (1). The sine has
            // eight arches in a turn: the rim reaches 44 at the seams and draws in to 41.8 between
            // them. With 48 columns each panel takes six, which is why the colour changes every
            // six.
            var r = 44 * MathF.Sin(v * MathF.PI / 2) * (1 - 0.05f * MathF.Abs(MathF.Sin(u * MathF.PI * 8)) * v);
            return new(MathF.Cos(u * MathF.Tau) * r, 24 * MathF.Cos(v * MathF.PI / 2), MathF.Sin(u * MathF.Tau) * r);
        }, (i, _) => i / 6 % 2 == 0 ? cloth : white);
        pole.Ball(0, 77, 0, 3, Parts.Gold, detail: 10);
        var mat = toy.At(26, 0, 22, 24);
        // The strips are 8.2 wide but 8 apart, so they overlap slightly and leave no gaps. The
        // outer two have the towel's colour.
        for (var i = 0; i < 5; i++) mat.At((i - 2) * 8, 0, 0).Box(8.2f, 2, 62, 0.8f, i % 2 == 0 ? Stuff.Matt(towel) : white);
    }
}
