/*
 * Builds five shops, each by one method that adds everything to the toy it is given and returns
 * nothing. They share a plan: a stone base, the body, its door and windows, a large sign that
 * shows the trade, and bushes at the front corners. The pieces come from Parts and face +z, so a
 * side or curved wall needs a turn before the piece is moved out to it. Positions are plain
 * numbers that depend on each other: when a body changes size, its openings, roof and sign have to
 * follow.
 */
using Studio.Brush;
using Studio.Toys;
using static Studio.Town.Parts;

namespace Studio.Town;

/// <summary>Shops for beauty, each shaped like what is done inside, so that nobody has to read.</summary>
static class Salons
{
    /// <summary>A boutique under a party dress.</summary>
    public static void Dressup(Toy toy)
    {
        Stuff violet = Stuff.Plastic(Palette.Violet), pink = Stuff.Glossy(Palette.Pink);
        toy.Box(190, 6, 150, 6, Stone);
        // The body is 104 deep around z = -6, so its front lies at 46 and its sides at -73 and 73;
        // door and windows use these numbers. Its top at 73 reaches just into the roof's base,
        // which starts at 78 - 6 = 72.
        toy.At(0, 5, -6).Box(146, 68, 104, 5, Wall(0xFFFFF0E8));
        toy.At(0, 5, -6).Box(150, 10, 108, 3, violet);
        toy.At(0, 78, -6).HipRoof(164, 122, 36, 66, violet, White);
        toy.At(-32, 16, 46).Window(56, 40, box: violet);
        toy.At(38, 5, 46).Door(32, 50, pink);
        toy.At(-32, 68, 47).Awning(66, 24, 12, pink, White);
        foreach (var side in (int[])[-1, 1]) toy.At(side * 73, 24, -6, side * 90).Window(54, 34, box: violet);

        toy.Rod(3, White, new(0, 108, -4), new(0, 140, 2));
        var dress = toy.At(0, 160, 8, tilt: -4, size: 0.98f);
        // The path counts y downwards while the toy counts it upwards, so the shoulders at -32
        // here meet the hanger's ends at 32 below.
        dress.Cushion(Shape.Path("M-13 -34 C-10 -26 10 -26 13 -34 L19 -32 C17 -20 17 -10 15 -3 C24 14 38 30 44 44 C36 52 28 44 22 50 C15 56 8 46 0 52 C-8 46 -15 56 -22 50 C-28 44 -36 52 -44 44 C-38 30 -24 14 -15 -3 C-17 -10 -17 -20 -19 -32 Z"), 9, 3, pink, 80);
        dress.At(0, 1, 0).Stretched(1, 1, 0.75f).Turned(2, Gold, (13, -4), (17, -4), (17, 4), (13, 4));
        dress.At(0, 1, 14).Star(9, Gold);
        foreach (var (x, y) in new[] { (-20f, -28f), (0, -22), (20, -28), (-10, -38), (11, -38) }) dress.Ball(x, y, 10.5f, 3.4f, White, detail: 10);
        dress.Rod(1.8f, Gold, new(-19, 32, 0), new(0, 42, 0), new(19, 32, 0));
        dress.Rod(1.8f, Gold, new(0, 41, 0), new(0, 48, 0), new(7, 53, 0), new(2, 59, 0), new(-5, 55, 0));
        Garden(toy, 88, 66, Palette.Pink);
    }

    /// <summary>A bottle of polish with a shop in its foot.</summary>
    public static void Nails(Toy toy)
    {
        Stuff pink = Stuff.Glossy(Palette.Pink), cap = Stuff.Glossy(new(0xFF7B4FB0));
        toy.Turned(3, Stone, (0, 6), (92, 6), (94, 0));
        toy.At(0, 4, 0).Turned(12, pink, (0, 0), (66, 0), (70, 56), (62, 84), (28, 94), (24, 100), (0, 100));
        toy.At(0, 4, 0).Turned(3, White, (0, 0), (72, 0), (72, 9), (60, 11));
        toy.At(0, 94, 0).Turned(3, Gold, (0, 0), (27, 0), (27, 8), (0, 8));
        // The cap starts at 101, within the gold collar that ends at 102, so no slit shows between
        // them.
        toy.At(0, 101, 0).Turned(8, cap, (0, 0), (25, 0), (18, 66), (0, 68));
        toy.At(0, 5, 64).Door(32, 46, Stuff.Plastic(Palette.Violet));
        toy.At(0, 62, 67).Awning(50, 20, 8, White, Stuff.Plastic(Palette.Violet));
        // The heart rests where the bottle's shoulder begins, at radius 62 and height 4 + 84 = 88,
        // and is tilted back to follow the slope.
        toy.At(0, 88, 61, tilt: -34).Cushion(Shape.Heart(0, 0, 30), 5, 1, White);
        // Turning first and then moving out by 66 sets each window on the round wall and makes it
        // face away from the middle.
        foreach (var turn in (int[])[-52, 52]) toy.At(0, 42, 0, turn).At(0, 0, 66).RoundWindow(16);
        Garden(toy, 74, 54, Palette.White);
    }

    /// <summary>A salon with a hair dryer blowing over its roof.</summary>
    public static void Hair(Toy toy)
    {
        Stuff pink = Stuff.Plastic(new(0xFFFF7FAE)), deep = Stuff.Glossy(Palette.Pink), sky = Stuff.Plastic(Palette.Sky);
        toy.Box(190, 6, 150, 6, Stone);
        toy.At(0, 5, -6).Box(146, 66, 104, 5, Wall(0xFFEAF6FF));
        toy.At(0, 5, -6).Box(150, 10, 108, 3, sky);
        toy.At(0, 76, -6).HipRoof(164, 122, 34, 70, sky, White);
        toy.At(34, 16, 46).Window(56, 42, box: sky);
        toy.At(-38, 5, 46).Door(32, 50, pink);
        toy.At(34, 70, 47).Awning(66, 24, 12, sky, White);
        toy.At(-73, 24, -6, -90).Window(54, 34, box: sky);
        toy.At(73, 24, -6, 90).Window(54, 34, box: sky);

        // The pole that tells a hairdresser's from afar.
        var pole = toy.At(-66, 6, 58);
        pole.Turned(1.5f, Gold, (0, 0), (8, 0), (8, 5), (0, 5));
        // Adding v to u winds the columns once round the pole on the way up, which twists the
        // stripes while the shape stays a plain cylinder. The 24 columns give six stripes, so the
        // three colours close at the seam.
        pole.Sheet(24, 24, (u, v) => new(MathF.Cos((u + v) * MathF.Tau) * 5.5f, 5 + v * 38, MathF.Sin((u + v) * MathF.Tau) * 5.5f), (i, _) => (i / 4 % 3) switch { 0 => deep, 1 => White, _ => sky });
        pole.Ball(0, 47, 0, 7.5f, Gold);

        var dryer = toy.At(8, 168, 0, turn: -12, lean: 8, size: 1.08f);
        // The lean of 90 lays the profile on its side with its height pointing to -x. The nozzle
        // in the next line therefore ends at x = -58, and the streams of air further down begin at
        // -66, just clear of it.
        dryer.At(0, 0, 0, lean: 90).Turned(10, deep, (0, -34), (24, -32), (31, -12), (29, 10), (18, 30), (0, 30));
        dryer.At(0, 0, 0, lean: 90).Turned(2, Stuff.Glossy(Palette.Sun), (0, 26), (19, 26), (19, 33), (15, 35), (15, 58), (11, 58), (11, 36), (0, 36));
        dryer.At(6, 0, 27).At(0, 0, 0, tilt: 90).Turned(2, White, (0, 4), (15, 4), (15, -3), (0, -3));
        // Bars are 14, 20 and 14 wide to fit the round grille; the 1.5 centres each one, as a box
        // stands on its base.
        for (var bar = -1; bar <= 1; bar++) dryer.At(6, bar * 7 - 1.5f, 31).Box(20 - 6 * MathF.Abs(bar), 3, 3, 1, Stuff.Plastic(Palette.Violet));
        dryer.Rod(t => 11.5f - 1.5f * t, deep, new(10, -18, 0), new(16, -62, 0));
        dryer.Rod(3.5f, Stuff.Plastic(Palette.Sun), new(8, -36, 10), new(9, -43, 9));
        // The streams start at -66 and spread as they go: the last point has 1.6 times the first
        // one's distance from the middle line. All three share one wave, so they ripple together.
        foreach (var (up, reach) in new[] { (12f, 24f), (0, 34), (-12, 24) })
            dryer.Rod(t => 3 - 1.6f * t, White, [.. Enumerable.Range(0, 7).Select(i => new Vector3(-66 - i * reach / 6, up * (1 + i * 0.1f) + 3.5f * MathF.Sin(i * 1.6f), 0))]);
        Garden(toy, 88, 66, Palette.Sun);
    }

    /// <summary>Lipstick, powder box and brush.</summary>
    public static void Makeup(Toy toy)
    {
        Stuff red = Stuff.Glossy(new(0xFFE82C5C)), pink = Stuff.Glossy(new(0xFFFF5C93)), pale = Stuff.Glossy(new(0xFFFFA3C4));
        toy.Box(196, 6, 140, 40, Stone);
        var stick = toy.At(-30, 5, -6);
        stick.Turned(4, pink, (0, 0), (50, 0), (50, 74), (0, 74));
        stick.Turned(2, White, (50, 0), (53, 0), (53, 9), (50, 10));
        stick.At(0, 72, 0).Turned(3, Gold, (0, 0), (43, 0), (43, 22), (0, 22));
        stick.Sheet(40, 16, (u, v) =>
        {
            // Up to v = 0.75 this is a straight wall, then a quarter circle closes the tip. Both
            // halves give 33 and 44 at the change, so the surface has no break.
            var ring = v < 0.75f ? 33 : 33 * MathF.Cos((v - 0.75f) / 0.25f * MathF.PI / 2);
            var up = v < 0.75f ? v / 0.75f * 44 : 44 + 9 * MathF.Sin((v - 0.75f) / 0.25f * MathF.PI / 2);
            float x = MathF.Cos(u * MathF.Tau) * ring, z = MathF.Sin(u * MathF.Tau) * ring;
            // The slant grows with height and is complete from 40 up, which leaves the foot level
            // inside its gold ring. At up = 44 one side stands at about 156 and the other at 116.
            return new(x, 92 + up + x * 0.62f * Math.Clamp(up / 40, 0, 1), z);
        }, red);
        stick.At(0, 0, 47).Door(30, 48, Stuff.Glossy(Palette.Violet));
        stick.At(0, 64, 48).Awning(46, 20, 8, White, pale);

        // The powder box is open, its lid a mirror.
        var box = toy.At(54, 5, 14);
        box.Turned(5, pale, (0, 0), (38, 0), (40, 26), (32, 28), (31, 24), (0, 24));
        box.Turned(2, Wall(0xFFFFD3BE), (0, 27), (31, 25));
        // The tilt is applied at the hinge and the lid's middle is then raised by 36, so the lid
        // leans back about its lower edge.
        var lid = box.At(0, 28, -36, tilt: -14).At(0, 36, 0);
        lid.At(0, 0, 0, tilt: 90).Turned(4, pale, (0, 5), (40, 5), (40, -5), (0, -5));
        lid.At(0, 0, 0, tilt: 90).Turned(1, Gold, (0, 6.5f), (34, 6.5f), (34, 2));
        // Rim, gold and glass come forward to 5, 6.5 and 7.5, each in front of the last; the two
        // white streaks lie at the glass's level and stand out by half their thickness.
        lid.At(0, 0, 0, tilt: 90).Turned(1, Glass, (0, 7.5f), (31, 7.5f), (31, 2));
        lid.At(-9, 5, 7.5f, lean: 45).Box(40, 9, 1, 0.4f, White);
        lid.At(3, -6, 7.5f, lean: 45).Box(44, 4, 1, 0.4f, White);
        box.Ball(0, 28, 2, 18, Stuff.Matt(new(0xFFFFB3CB)), 0.5f);
        Garden(toy, 86, 50, Palette.Pink);
    }

    /// <summary>A bath under a water lily.</summary>
    public static void Spa(Toy toy)
    {
        Stuff teal = Stuff.Glossy(Palette.Teal), deep = Stuff.Matt(new(0xFFFF7FB2)), petal = Stuff.Matt(new(0xFFFFA6CA)), pale = Stuff.Matt(new(0xFFFFD0E2));
        toy.Turned(3, Stone, (0, 6), (98, 6), (100, 0));
        toy.At(0, 4, 0).Turned(3, White, (0, 0), (76, 0), (76, 8), (0, 8));
        toy.At(0, 10, -2).Turned(3, Wall(0xFFE6FBF6), (0, 0), (52, 0), (52, 58), (0, 58));
        for (var i = 0; i < 10; i++)
        {
            // Starting at 18 degrees puts the front, where the door is, midway between two
            // columns.
            var column = toy.At(0, 10, 0, 18 + i * 36).At(0, 0, 66);
            column.Turned(1.5f, White, (0, 0), (7, 0), (7, 4), (4.5f, 6), (4.5f, 52), (7, 55), (7, 58), (0, 58));
        }
        toy.At(0, 12, 50).Door(28, 42, teal);
        foreach (var turn in (int[])[-50, 50]) toy.At(0, 40, -2, turn).At(0, 0, 51).RoundWindow(13, teal);
        toy.At(0, 66, 0).Turned(4, teal, (0, 0), (78, 0), (80, 8), (52, 24), (30, 30), (0, 32));
        toy.At(0, 64, 0).Turned(2, White, (74, 0), (82, 0), (82, 6), (74, 6));
        // Sets count petals in a circle, with offset as a share of one step: 0.5 puts the second
        // ring in the gaps of the first. A larger lean lays petals flatter, so the rings go from
        // open to nearly upright. Their roots at 92 are hidden in the roof, whose top is at 98.
        void Ring(int count, float offset, float reach, float height, float lean, Stuff stuff)
        {
            for (var i = 0; i < count; i++)
                toy.At(0, 92, 0, (i + offset) * 360f / count).At(0, 0, 7, tilt: lean).Sheet(10, 12, (u, v) =>
                {
                    // A petal starts at about 0.37 of its full width and ends in a point, as the
                    // sine runs from 0.12 of a half turn to a whole one.
                    var wide = reach * MathF.Sin(MathF.PI * (0.12f + 0.88f * MathF.Pow(Math.Clamp(v, 0, 1), 0.85f)));
                    var x = (u * 2 - 1) * wide;
                    return new(x, v * height, 0.012f * x * x - 8 * MathF.Sin(v * MathF.PI));
                }, stuff);
        }
        Ring(8, 0, 22, 60, 68, deep);
        Ring(8, 0.5f, 20, 58, 42, petal);
        Ring(6, 0, 17, 54, 14, pale);
        toy.Ball(0, 106, 0, 11, Stuff.Plastic(Palette.Sun));

        var pool = toy.At(66, 5, 60);
        pool.Turned(2, White, (0, 0), (30, 0), (30, 7), (25, 7), (25, 4));
        pool.Turned(0, Water, (0, 5), (26, 5));
        foreach (var (x, z, r) in new[] { (-84f, 40f, 9f), (-74, 52, 7), (-90, 26, 6) }) toy.Ball(x, 6, z, r, Wall(0xFFD9CFE0), 0.6f);
        // The right-hand bushes are left out because the pool, 30 in radius around (66, 60), takes
        // up their place.
        Garden(toy, 80, 58, Palette.White, right: false);
    }
}
