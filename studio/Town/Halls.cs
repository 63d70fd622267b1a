/*
 * Builds five buildings out of simple solids, one method for each, into the Toy that the caller
 * hands over. A method works from the ground up: a base, the body standing a little sunk in it,
 * then whatever belongs on its faces and on top. The methods do not call each other and keep
 * nothing between calls. Positions are plain numbers worked out from the size of the body, so
 * whoever resizes a body must move its doors, windows and ornaments too.
 */
using Studio.Brush;
using Studio.Toys;
using static Studio.Town.Parts;

namespace Studio.Town;

/// <summary>Where she trains, shows herself and gets well again; these too look like what they are for.</summary>
static class Halls
{
    /// <summary>A first-aid case with a heart.</summary>
    public static void Clinic(Toy toy)
    {
        Stuff teal = Stuff.Glossy(Palette.Teal), mint = Stuff.Plastic(new(0xFF8EE6DC));
        toy.Box(190, 6, 140, 6, Stone);
        // The case starts at 5, one below the top of the base, so no gap shows. Its front is at z
        // = -8 + 46 = 38 and its sides at x = 79 and -79, which is where door and windows are set.
        toy.At(0, 5, -8).Box(158, 112, 92, 20, teal);
        toy.At(0, 50, -8).Box(162, 9, 96, 4, White);
        toy.At(0, 5, -8).Box(160, 9, 94, 4, White);
        toy.At(0, 117, -8).Rod(7, White, new(-32, -4, 0), new(-30, 20, 0), new(-14, 29, 0), new(14, 29, 0), new(30, 20, 0), new(32, -4, 0));
        foreach (var x in (int[])[-32, 32]) toy.At(x, 112, -8).Turned(2, Gold, (0, 0), (12, 0), (12, 6), (0, 6));
        var heart = toy.At(0, 82, 40);
        heart.Cushion(Shape.Heart(0, 0, 62), 7, 3, White, 80);
        heart.At(0, 0, 8).Cushion(Shape.Path("M-5 -16 H5 V-5 H16 V5 H5 V16 H-5 V5 H-16 V-5 H-5 Z").Grow(2), 4, 1, teal);
        toy.At(0, 5, 38).Door(34, 42, mint);
        foreach (var x in (int[])[-50, 50]) toy.At(x, 17, 38).Window(34, 28, box: White);
        toy.At(79, 17, -8, 90).Window(42, 28);
        toy.At(-79, 17, -8, -90).Window(42, 28);
        Garden(toy, 88, 60, Palette.White);
    }

    /// <summary>A hall with a round roof and a dumbbell on top.</summary>
    public static void Gym(Toy toy)
    {
        Stuff blue = Stuff.Plastic(Palette.Sky), deep = Stuff.Plastic(new(0xFF2C93DB)), coral = Stuff.Glossy(Palette.Coral), pink = Stuff.Glossy(Palette.Pink);
        toy.Box(204, 6, 156, 6, Stone);
        toy.At(0, 5, -6).Box(164, 48, 112, 4, Wall(0xFFFFF3E2));
        toy.At(0, 5, -6).Box(168, 10, 116, 3, blue);
        // The vault runs from front to back, so that its round face looks at the street.
        toy.At(0, 50, -6).Sheet(60, 10, (u, v) =>
        {
            var angle = u * MathF.PI;
            // The rib swells five times along the vault and is 0 at both ends, so the front edge
            // measures exactly 88 by 60, as the white rim below expects.
            var rib = MathF.Abs(MathF.Sin(v * MathF.PI * 5)) * 2.4f;
            return new(-MathF.Cos(angle) * (88 + rib), MathF.Sin(angle) * (60 + rib), (0.5f - v) * 128);
        }, (i, _) => i / 6 % 2 == 0 ? blue : deep);
        // Seventeen points make the half circle, at the vault's front edge: z = -6 + 64 = 58.
        toy.At(0, 50, 58).Rod(5, White, [.. Enumerable.Range(0, 17).Select(i => new Vector3(-MathF.Cos(i * MathF.PI / 16) * 88, MathF.Sin(i * MathF.PI / 16) * 60, 0))]);
        // The curve rises to three quarters of its control points, 57, and is 84 to either side,
        // so the gable fits inside the vault's 60 and 88.
        toy.At(0, 50, 48).Cushion(Shape.Path("M-84 0 C-82 -76 82 -76 84 0 Z"), 1, 2, Wall(0xFFFFF3E2));
        toy.At(0, 5, 50).Door(46, 52, coral);
        foreach (var x in (int[])[-54, 54]) toy.At(x, 20, 50).Window(36, 30, box: blue);
        foreach (var side in (int[])[-1, 1]) toy.At(side * 82, 16, -6, side * 90).Window(70, 21);
        toy.At(0, 80, 56).Star(17, Gold);

        // The bar leans 14 degrees, so 12 from its middle it is about 3 higher or lower. Both
        // posts end at 130, which is still inside the bar, as that is 6 thick round 132.
        var weight = toy.At(0, 132, 0, turn: 10, lean: 14);
        weight.Rod(6, White, new(-30, 0, 0), new(30, 0, 0));
        foreach (var side in (int[])[-1, 1])
        {
            // A lean of 90 lays the disc's axis along the bar; the discs touch, as the first ends
            // at 37, where the next begins.
            weight.At(side * 30, 0, 0, lean: 90).Turned(5, pink, (0, -7), (27, -7), (27, 7), (0, 7));
            weight.At(side * 43, 0, 0, lean: 90).Turned(5, Stuff.Glossy(Palette.Violet), (0, -6), (20, -6), (20, 6), (0, 6));
            weight.At(side * 52, 0, 0, lean: 90).Turned(2, Gold, (0, -4), (8, -4), (8, 4), (0, 4));
            toy.At(side * 12, 106, 0).Rod(3, White, new(0, 0, 0), new(0, 24, 0));
        }
        Garden(toy, 94, 70, Palette.Sun);
    }

    /// <summary>A camera that one can walk into.</summary>
    public static void Photo(Toy toy)
    {
        Stuff sun = Stuff.Glossy(Palette.Sun), ink = Stuff.Glossy(new(0xFF6B4A8C)), violet = Stuff.Plastic(Palette.Violet);
        toy.Box(200, 6, 140, 6, Stone);
        toy.At(0, 5, -10).Box(168, 112, 82, 16, sun);
        toy.At(0, 5, -10).Box(170, 40, 84, 6, White);
        toy.At(0, 113, -10).Box(64, 22, 54, 8, White);
        toy.At(0, 118, 17).Box(44, 12, 4, 3, Glass);
        toy.At(-58, 115, -10).Turned(3, Stuff.Glossy(Palette.Red), (0, 0), (15, 0), (15, 11), (0, 12));
        toy.At(58, 115, -10).Turned(3, ink, (0, 0), (18, 0), (18, 7), (0, 7));
        toy.At(62, 100, 32).Box(22, 10, 4, 3, Stuff.Glossy(Palette.Red));

        // The tilt of 90 turns the axis towards the street, so heights in the profiles below count
        // forwards from z = 30. The glass bulges to 21 and stays behind the dark rim at 24.
        var lens = toy.At(0, 72, 30, tilt: 90);
        lens.Turned(4, White, (0, 0), (46, 0), (46, 9), (0, 9));
        lens.Turned(4, ink, (0, 8), (39, 8), (39, 24), (31, 24), (30, 14), (0, 14));
        lens.Turned(2, Gold, (39, 12), (41, 12), (41, 17), (39, 17));
        lens.Turned(6, Stuff.Glossy(new(0xFF2F6FD6)), (0, 21), (16, 19), (31, 13));
        toy.Ball(-11, 84, 50, 6, White, 0.9f, 12);
        toy.Ball(9, 64, 51, 3, White, 0.9f, 12);
        toy.At(-58, 5, 31).Door(28, 44, violet);
        toy.At(58, 14, 31).Window(34, 26, box: violet);
        toy.At(84, 14, -10, 90).Window(40, 24);
        Garden(toy, 92, 58, Palette.Violet);
    }

    /// <summary>Straw huts on the sand, a stage, boards and a parasol.</summary>
    public static void Beach(Toy toy)
    {
        Stuff straw = Stuff.Matt(new(0xFFF2C868)), bamboo = Stuff.Plastic(new(0xFFE3A95C)), pink = Stuff.Plastic(Palette.Pink), sky = Stuff.Plastic(Palette.Sky);
        toy.Turned(4, Wall(0xFFFFE3A8), (0, 7), (86, 6), (104, 0));
        toy.At(0, 5, 0).Box(120, 8, 84, 3, bamboo);
        for (var i = -3; i <= 3; i++) toy.At(i * 17, 12, 0).Box(15, 2.5f, 84, 1, Wood);
        foreach (var x in (int[])[-50, 50])
            foreach (var z in (int[])[-30, 30])
                toy.At(x, 12, z).Rod(4, bamboo, new(0, 0, 0), new(0, 66, 0));
        toy.At(0, 14, -30).Box(100, 52, 4, 2, sky);
        for (var ring = 0; ring < 4; ring++)
        {
            // Rings go from the widest, lowest one up: the first spans 95 to 63 from y = 70, the
            // last 44 to 12 from y = 118. Each is 24 high but the next starts 16 higher, so they
            // overlap by 8 like thatch.
            var (inner, outer, low) = (12 + 17 * (3 - ring), 44 + 17 * (3 - ring), 70 + ring * 16f);
            toy.At(0, low, 0).Sheet(120, 4, (u, v) =>
            {
                // The fringe is full at the lower edge, where v is 0, and gone at the upper one;
                // adding ring shifts the waves from one layer to the next.
                var fringe = 1 + 0.05f * MathF.Sin(u * MathF.Tau * 24 + ring) * (1 - v);
                var r = (outer + (inner - outer) * v) * fringe;
                return new(MathF.Cos(u * MathF.Tau) * r * 1.08f, v * 24, MathF.Sin(u * MathF.Tau) * r * 0.82f);
            }, straw);
        }
        toy.At(0, 150, 0).Star(17, Gold);
        toy.Bunting(new(-50, 70, 36), new(50, 70, 36), 12);
        toy.At(0, 14, -26).At(0, 28, 3).Star(20, Stuff.Plastic(Palette.Sun));

        // The oval's centre is 38 up and so is its radius, so each board leans about its foot.
        foreach (var (x, lean, colour) in new[] { (-66f, 8f, pink), (-80f, 13f, Stuff.Plastic(Palette.Sun)) })
            toy.At(x, 5, 24, lean: lean).Cushion(Shape.Oval(0, -38, 10, 38), 3, 1, colour);

        var parasol = toy.At(74, 5, 38, lean: -10);
        parasol.Rod(2, White, new(0, 0, 0), new(0, 66, 0));
        parasol.At(0, 46, 0).Sheet(48, 8, (u, v) =>
        {
            // Here v runs from the tip down to the rim. The rim is 42 out at the eight seams and
            // 39.9 between them, and the colours change at the seams, every 6 of 48 columns.
            var r = 42 * MathF.Sin(v * MathF.PI / 2) * (1 - 0.05f * MathF.Abs(MathF.Sin(u * MathF.PI * 8)) * v);
            return new(MathF.Cos(u * MathF.Tau) * r, 22 * MathF.Cos(v * MathF.PI / 2), MathF.Sin(u * MathF.Tau) * r);
        }, (i, _) => i / 6 % 2 == 0 ? pink : White);
        toy.At(46, 15, 62).Sheet(24, 12, (u, v) => new(
            MathF.Cos(u * MathF.Tau) * MathF.Sin(v * MathF.PI) * 10, -MathF.Cos(v * MathF.PI) * 10, MathF.Sin(u * MathF.Tau) * MathF.Sin(v * MathF.PI) * 10),
            (i, _) => (i / 4) switch { 0 or 3 => White, 1 or 4 => sky, _ => pink });
    }

    /// <summary>The big top where the contests are held: the one building that everybody looks at.</summary>
    public static void Arena(Toy toy)
    {
        // By night it shines through its cloth like a lantern.
        Stuff pink = Stuff.Glossy(new(0xFFFF6FA0)) with { ByNight = 0.22f }, pale = Stuff.Glossy(new(0xFFFFE3EA)) with { ByNight = 0.30f }, violet = Stuff.Glossy(Palette.Violet);
        toy.Turned(4, Stone, (0, 6), (150, 6), (153, 0));
        toy.Turned(3, Cream, (0, 12), (134, 12), (136, 4));
        toy.At(0, 10, 0).Turned(3, Wall(0xFFFFF2EA), (0, 0), (112, 0), (112, 62), (0, 62));
        for (var i = 0; i < 24; i++)
        {
            // Turning first and then going 112 forwards sets each bay on the circle, facing
            // outwards. Bay 0 faces the street; it and its neighbours 1 and 23 get no window, as
            // the gate stands before them.
            var bay = toy.At(0, 12, 0, i * 15).At(0, 0, 112);
            if (i is > 1 and < 23) bay.At(0, 0, 0).Cushion(Shape.Path("M-9 0 V-30 C-9 -44 9 -44 9 -30 V0 Z"), 2, 2, Glass, 26);
            var column = toy.At(0, 12, 0, i * 15 + 7.5f).At(0, 0, 118);
            column.Turned(1.5f, White, (0, 0), (6, 0), (6, 4), (4, 6), (4, 50), (6, 54), (6, 58), (0, 58));
        }
        toy.At(0, 68, 0).Turned(4, violet, (0, 0), (126, 0), (130, 8), (130, 16), (122, 20), (0, 20));
        toy.At(0, 84, 0).Turned(2, Gold, (118, 0), (126, 0), (126, 5), (118, 5));
        toy.At(0, 86, 0).Sheet(96, 24, (u, v) =>
        {
            var up = v * MathF.PI / 2;
            // Sixteen bulges over 96 columns make one for each stripe of 6, so the colours meet in
            // the creases. Sixteen is even, so the stripes still alternate where the circle
            // closes.
            var seam = 1 + 0.022f * MathF.Abs(MathF.Sin(u * MathF.PI * 16));
            return new(MathF.Cos(u * MathF.Tau) * MathF.Cos(up) * 118 * seam, MathF.Sin(up) * 92 * seam, MathF.Sin(u * MathF.Tau) * MathF.Cos(up) * 118 * seam);
        }, (i, _) => i / 6 % 2 == 0 ? pink : pale);
        for (var i = 0; i < 12; i++)
        {
            // Hook(12) comes round to Hook(0), so the last string closes the circle. At 132 the
            // hooks are 2 outside the violet ring.
            Vector3 Hook(int k) => new(MathF.Sin(k * MathF.Tau / 12) * 132, 76, MathF.Cos(k * MathF.Tau / 12) * 132);
            toy.Bunting(Hook(i), Hook(i + 1), 8);
        }
        foreach (var x in (int[])[-1, 1]) toy.Rod(1.6f, Gold, new(x * 122, 90, 20), new(x * 122, 172, 20));
        toy.At(0, 176, 0).Turned(3, Gold, (0, 0), (20, 0), (20, 6), (9, 12), (7, 22), (0, 22));
        toy.At(0, 228, 0).Star(38, Stuff.Glossy(Palette.Sun) with { ByNight = 0.55f });

        // The gate, with a carpet down to the square.
        var gate = toy.At(0, 10, 118);
        foreach (var x in (int[])[-34, 34]) gate.At(x, 0, 12).Turned(2, White, (0, 0), (9, 0), (9, 5), (6, 8), (6, 54), (9, 58), (9, 62), (0, 62));
        gate.At(0, 0, 0).Box(78, 62, 12, 4, White);
        gate.At(0, 0, 3).Cushion(Shape.Path("M-22 0 V-34 C-22 -58 22 -58 22 -34 V0 Z"), 2, 10, Stuff.Plastic(Palette.Coral));
        gate.At(0, 0, 6).Box(2.5f, 48, 12, 1, White);
        foreach (var x in (int[])[-6, 6]) gate.Ball(x, 22, 13, 2.6f, Gold, detail: 10);
        gate.At(0, 60, 8).Box(94, 9, 26, 4, violet);
        gate.At(0, 68, 12).Cushion(Shape.Path("M-44 0 C-20 -4 -16 -34 0 -34 C16 -34 20 -4 44 0 Z"), 5, 6, pink);
        gate.At(0, 82, 21).Star(12, Gold);
        // Each step is 3.4 higher, 8 further back and 6 narrower than the last. Their tops, at 5,
        // 8.4 and 11.8, lead up to the floor at 12.
        for (var step = 0; step < 3; step++) gate.At(0, -10 + step * 3.4f, 30 - step * 8).Box(84 - step * 6, 5, 30, 2, Cream);
        // The gold lies wider and lower than the pink, so 3 of it show along each side as a
        // border.
        toy.At(0, 0, 188).Box(46, 1.6f, 82, 1, Gold);
        toy.At(0, 0, 188).Box(40, 2.4f, 84, 1, pink);
        foreach (var x in (int[])[-1, 1])
        {
            toy.At(x * 62, 8, 140).Turned(3, White, (0, 0), (10, 0), (14, 16), (0, 16));
            toy.At(x * 62, 20, 140).Bush(13, Palette.Pink);
        }
    }
}
