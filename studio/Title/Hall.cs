/*
 * Builds a stage out of toy shapes in two halves: Far returns the curved back wall, Near fills one
 * Toy with floor, podium, lamp ring, curtains, props and stars. The builders return nothing; they
 * add shapes to the Toy they are handed, and At gives them a shifted frame to work in. HaloHeight
 * and HaloDepth tie the ring, its glow and the public list of lamps together. Warm is the light
 * that other rooms borrow.
 */
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>The show hall on the cover: a podium under a ring of lamps, waiting for her.</summary>
static class Hall
{
    static readonly Stuff
        White = Stuff.Plastic(new(0xFFFFF8F0)), Gold = Stuff.Metal(Palette.Gold), Pink = Stuff.Glossy(new(0xFFFF6FA0)), Violet = Stuff.Glossy(Palette.Violet),
        Lamp = Stuff.Light(new(0xFFFFF0C0), 1.1f), Wood = Stuff.Plastic(Palette.Wood);

    /// <summary>
    /// The background mixes two colours by direction: (0, 1, 0) gives 0.5 + 0.3 = 0.8, nearly the
    /// paler one, and (0, -1, 0) gives 0.2.
    /// </summary>
    public static readonly Lights Warm = new(Vector3.Normalize(new(-0.35f, 0.95f, 0.9f)), new Vector3(1.0f, 0.82f, 0.62f) * 0.85f, 0.12f,
        way => Vector3.Lerp(new(0.62f, 0.36f, 0.50f), new(0.70f, 0.52f, 0.66f), Math.Clamp(0.5f + way.Z * 0.3f + way.Y * 0.3f, 0, 1)));

    /// <summary>What stands far behind; the cover shows it out of focus.</summary>
    public static Toy Far()
    {
        var hall = new Toy();
        Wall(hall);
        return hall;
    }

    public static Toy Near()
    {
        var hall = new Toy();
        Floor(hall);
        Podium(hall);
        Halo(hall.At(0, HaloHeight, HaloDepth));
        Curtains(hall);
        Props(hall);
        Stars(hall);
        return hall;
    }

    const float HaloHeight = 330, HaloDepth = -330;

    /// <summary>
    /// In the hall's coordinates, 11.25 degrees apart from the top: lamp 0 is at (0, 634, -312),
    /// lamp 8 at (304, 330, -312). The radius 304 is the middle of Halo's violet band, 278 to 330.
    /// </summary>
    public static IEnumerable<Vector3> HaloLamps => Enumerable.Range(0, 32)
        .Select(i => new Vector3(MathF.Sin(i * MathF.Tau / 32) * 304, HaloHeight + MathF.Cos(i * MathF.Tau / 32) * 304, HaloDepth + 18));

    static void Floor(Toy hall)
    {
        Vector3 one = Stuff.Linear(new(0xFFFFC9A8)), other = Stuff.Linear(new(0xFFFFBB9C)), line = Stuff.Linear(new(0xFFF2A084));
        var boards = new Stuff(one, 0.06f, 0.12f)
        {
            Paint = place =>
            {
                // The added 100 keeps the value positive across the floor (-2200 / 74 is about
                // -29.7), since % and the cast to int would mirror the pattern below zero. The
                // first 0.025 of a board, not quite 2 units, is the joint.
                var board = place.X / 74 + 100;
                return board % 1 < 0.025f ? line : (int)board % 2 == 0 ? one : other;
            },
        };
        hall.Flat(boards, new(-2200, 0, 900), new(2200, 0, 900), new(2200, 0, -900), new(-2200, 0, -900));
    }

    static void Wall(Toy hall)
    {
        Stuff lilac = Stuff.Matt(new(0xFF9A6CDA)), rose = Stuff.Matt(new(0xFFB772D6)), pillar = Stuff.Matt(new(0xFFD9A9F0));
        const int panels = 22;
        for (var i = 0; i < panels; i++)
        {
            // Edges 0 to 22 spread over -1.25 to 1.25 radians on an ellipse round z = 350. Edge 11
            // gives (0, y, -700), the deepest point; the outer edges come forward to about z = 19.
            // Neighbouring panels ask for the same edge, so they meet without a gap.
            Vector3 At(float edge, float y)
            {
                var angle = (edge / panels - 0.5f) * 2.5f;
                return new(MathF.Sin(angle) * 1500, y, 350 - MathF.Cos(angle) * 1050);
            }
            hall.Flat(i % 2 == 0 ? lilac : rose, At(i, 0), At(i + 1, 0), At(i + 1, 1300), At(i, 1300));
            hall.Rod(9, pillar, At(i, 0), At(i, 1300));
            hall.Rod(13, Gold, At(i, 60), At(i + 1, 60));
        }
    }

    static void Podium(Toy hall)
    {
        hall.Turned(6, 72, _ => White, (0, 0), (300, 0), (300, 26), (0, 26));
        hall.Turned(4, 72, _ => Gold, (296, 18), (303, 18), (303, 24), (296, 24));
        hall.At(0, 26, 0).Turned(6, 72, i => i / 3 % 2 == 0 ? Pink : White, (0, 0), (236, 0), (236, 30), (0, 30));
        hall.At(0, 56, 0).Turned(3, 72, _ => Gold, (0, 0), (240, 0), (240, 7), (0, 7));
        hall.At(0, 62, 0).Turned(1, 72, _ => Stuff.Matt(new(0xFFFF8FB8)), (0, 0), (226, 0), (226, 3), (0, 3));
        hall.At(0, 64, 0, tilt: -90).Cushion(Shape.Star(0, 0, 150), 3, 1, Stuff.Matt(new(0xFFFFD3E2)));
        for (var i = 0; i < 40; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 40);
            hall.Ball(sin * 302, 10, cos * 302, 5.5f, Lamp, detail: 10);
        }
        for (var step = 0; step < 2; step++) hall.At(0, 0, 306 - step * 30).Box(190 - step * 20, 16 + step * 16, 70, 5, step == 0 ? White : Pink);
    }

    /// <summary>A ring of lamps round the place where she stands.</summary>
    static void Halo(Toy ring)
    {
        ring.At(0, 0, 0, tilt: 90).Turned(8, 96, _ => Violet, (278, 14), (330, 14), (330, -14), (278, -14));
        ring.At(0, 0, 0, tilt: 90).Turned(3, 96, _ => Gold, (270, 18), (280, 18), (280, -10));
        ring.At(0, 0, 0, tilt: 90).Turned(3, 96, _ => Gold, (328, 18), (338, 18), (338, -10));
        Vector3 middle = Stuff.Linear(new(0xFFFFF0CF)), edge = Stuff.Linear(new(0xFFFF9DC0));
        var glow = new Stuff(middle, 0)
        {
            Paint = place =>
            {
                // The paint works with hall coordinates, so the ring's height comes off first; x
                // needs nothing because the ring stands at x = 0.
                float x = place.X, y = place.Y - HaloHeight, away = MathF.Sqrt(x * x + y * y) / 276;
                // Twelve beams: the sine times 6 is cut off at 1, which leaves flat beams with
                // narrow soft edges, and the last factor fades them in from the middle to half the
                // radius. At away = 0.5 the mix is 0.25 plus or minus 0.08.
                var ray = 0.08f * Math.Clamp(MathF.Sin(MathF.Atan2(y, x) * 12) * 6, -1, 1) * Math.Clamp(away * 2, 0, 1);
                return Vector3.Lerp(middle, edge, Math.Clamp(away * away + ray, 0, 1));
            },
        };
        ring.At(0, 0, -6, tilt: 90).Turned(0, 96, _ => glow, (0, 0), (276, 0));
        foreach (var lamp in HaloLamps) ring.Ball(lamp.X, lamp.Y - HaloHeight, lamp.Z - HaloDepth, 11, Lamp, detail: 14);
    }

    static void Curtains(Toy hall)
    {
        Stuff cloth = Stuff.Plastic(new(0xFFF2558C)), lining = Stuff.Plastic(new(0xFF9A5FE8));
        foreach (var side in (int[])[-1, 1])
        {
            void Drape(float near, float far, float z, Stuff stuff) => hall.Sheet(120, 40, (u, v) =>
            {
                // Gathered at a third of the height, falling wide again below.
                var waist = 1 - 0.42f * MathF.Exp(-MathF.Pow((v - 0.30f) / 0.16f, 2));
                // u = 0 stays at the outer edge whatever the waist. At v = 0.30 waist is 0.58, so
                // the cloth's inner edge lies at 1150 - 565 * 0.58, about 822, against 585 at the
                // top.
                var x = far + (near - far) * u * waist;
                return new(side * x, v * 1150, z + 26 * MathF.Sin(u * 52) * (0.6f + 0.4f * waist) + 20 * MathF.Sin(u * 17 + v * 3));
            }, stuff);
            Drape(585, 1150, 60, cloth);
            Drape(800, 1250, 130, lining);
            // Its height is the waist's: 0.30 * 1150 = 345. Move one and the other must follow.
            hall.At(side * 965, 345, 90, lean: side * -5).Stretched(1.5f, 1, 0.7f).Turned(6, Gold, (100, -16), (112, -16), (112, 16), (100, 16));
        }
    }

    static void Props(Toy hall)
    {
        var beam = hall.At(-505, 0, -110, 14, size: 0.9f);
        beam.At(0, 118, 0).Box(330, 24, 34, 8, Wood);
        beam.At(0, 112, 0).Box(316, 12, 26, 4, White);
        foreach (var x in (int[])[-120, 120])
        {
            beam.At(x, 0, 0).Rod(9, Violet, new(-26, 8, 24), new(0, 112, 0));
            beam.At(x, 0, 0).Rod(9, Violet, new(26, 8, -24), new(0, 112, 0));
        }
        var vault = hall.At(490, 0, -110, -16, size: 0.95f);
        vault.At(0, 92, 0).Box(210, 56, 96, 26, Stuff.Plastic(Palette.Sky));
        vault.At(0, 96, 0).Box(213, 12, 99, 5, White);
        vault.At(0, 0, 0).Box(58, 96, 44, 8, Violet);
        vault.Box(150, 16, 92, 7, White);
        // The height of a ball's middle equals its radius, so it rests on the floor at 0.
        hall.Ball(-392, 46, 150, 46, Stuff.Glossy(Palette.Sky), detail: 40);
        hall.Ball(-470, 30, 215, 30, Stuff.Glossy(Palette.Sun), detail: 32);
        hall.At(430, 62, 130, 30, tilt: 72).Ring(60, 5, Stuff.Glossy(Palette.Sun));
        hall.Ball(395, 30, 205, 30, Pink, detail: 32);
        foreach (var (x, lean) in new[] { (480f, 12f), (506, 26) })
        {
            var club = hall.At(x, 0, 190, 0, lean: lean);
            club.Turned(5, Stuff.Glossy(Palette.Violet), (0, 0), (13, 2), (15, 34), (5, 66), (5, 96), (0, 98));
            club.Ball(0, 100, 0, 8, White, detail: 16);
        }
        // Two ribbons fly round the podium, as if somebody had just danced here.
        hall.Ribbon(26, 1.2f, Pink, Stuff.Plastic(new(0xFFFFC1D6)),
            new(-980, 120, 260), new(-760, 330, 200), new(-560, 240, 240), new(-420, 120, 290), new(-330, 240, 200), new(-390, 400, 60), new(-480, 520, -60), new(-420, 690, -160));
        hall.Ribbon(26, -1.2f, Stuff.Plastic(Palette.Sun), Stuff.Plastic(new(0xFFFFE9A8)),
            new(980, 200, 240), new(770, 90, 270), new(600, 230, 240), new(480, 370, 180), new(360, 260, 200), new(330, 120, 280), new(430, 60, 330), new(520, 150, 300));
    }

    static void Stars(Toy hall)
    {
        // The stars share one Dice and draw three times each, in the order turn, lean, colour. An
        // added star or draw shifts what the later ones get.
        var dice = new Dice("title/stars");
        foreach (var (x, y, z, size) in new[] { (-560f, 640f, -180f, 46f), (-420, 560, -40, 30), (-700, 520, -60, 34), (560, 650, -160, 48), (430, 540, -60, 30), (690, 500, -80, 36), (-300, 700, -260, 28), (300, 710, -260, 28), (-840, 660, 20, 40), (850, 640, 10, 42) })
        {
            hall.Rod(1.2f, White, new(x, y + size * 0.8f, z), new(x, 1300, z));
            hall.At(x, y, z, dice.Between(-24, 24), lean: dice.Between(-12, 12)).Cushion(Shape.Star(0, 0, size, inner: 0.55f), size * 0.28f, 2, Stuff.Glossy(dice.Of(Palette.Sun, Palette.Sun, new(0xFFFF9CC4))), 60);
        }
    }
}
