using Engine;
using Studio.People;
using Studio.Shapes;
using static Studio.Wardrobe.Headgear;
using static Studio.Wardrobe.Sewn;

namespace Studio.Wardrobe;

/// Small things for head, neck, arms and back.
static class Accessories
{
    public const string Hat = "Head_Hat", Glasses = "Head_Glasses", Wrist = "Top_Bracelet", Back = "Top_Gloves", Ears = "Head_Earring";

    static (Net, SurfaceData)[] Medal(string ribbon, string stripe)
    {
        Solid over = at => Fit.Skin(at) - .0105f;
        Vector3[] half = [new(0, 1.066f, -.062f), new(.034f, 1.068f, -.036f), new(.052f, 1.052f, -.004f), new(.047f, 1.020f, .044f), new(.026f, .965f, .072f), new(.004f, .905f, .076f)];
        Net Strap(float width, float proud) => Cord(over, width, .0016f, 6, 34, proud, half).Both();
        var middle = over.Onto(new(0, .888f, .07f), 6, .0030f);
        return
        [
            (Strap(.0130f, .0005f), Cloth("ribbon", ribbon)), (Strap(.0040f, .0012f), Cloth("stripe", stripe)),
            (Blob(middle, new(.0200f, .0200f, .0036f), around: 24).With(Ring(middle + new Vector3(0, 0, .0016f), Vector3.UnitX, Vector3.UnitY, .0172f, .0172f, .0018f)).With(Blob(middle + new Vector3(0, 0, .0032f), new(.0075f, .0075f, .0026f), around: 10)).Held(), Metal("gold", "#FFCB3D")),
        ];
    }

    public static Net Beads(Vector3 fall, int count, float size)
    {
        Solid over = at => Fit.Skin(at) - .0030f;
        var net = new Net();
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            net.With(Blob(over.Onto(new(sin * .052f, 1.058f - (1 + cos) / 2 * fall.Y, cos * .045f - .006f), 8, size * 1.15f), new(size), around: 8));
        }
        return net.Held();
    }

    /// Wound once round the neck, one end in front.
    static (Net, SurfaceData)[] Scarf(string color, string fringe)
    {
        Solid over = at => Fit.Skin(at) - .0200f;
        var loop = new Vector3[13];
        for (var i = 0; i < loop.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (loop.Length - 1));
            loop[i] = new(sin * .060f, 1.064f - cos * .010f, cos * .056f - .006f);
        }
        Vector3[] end = [new(.016f, 1.046f, .062f), new(.026f, 1.010f, .072f), new(.032f, .950f, .082f), new(.034f, .890f, .084f)];
        var wool = Tube.Along(Tube.Path(loop), _ => new(.0190f, .0125f), at => Vector3.Normalize(at - new Vector3(0, 1.064f, -.006f)), 12, 40).Closed().Held()
            .With(Cord(over, .0360f, .0080f, 8, 20, .0050f, end));
        var tassels = new Net();
        for (var i = -2; i <= 2; i++) tassels.With(Cord(over, .0045f, .0045f, 5, 4, .0050f, end[^1] + new Vector3(i * .0070f, .002f, 0), end[^1] + new Vector3(i * .0076f, -.020f, 0)));
        return [(wool, Cloth("wool", color)), (tassels, Cloth("tassels", fringe))];
    }

    static Net Cuffs(float from, float to, float off) => new Net().With(Sleeve(from, to, off)).With(Sleeve(from, to, off).Mirrored());

    static Net Sleeve(float from, float to, float off)
    {
        var net = new Net();
        float[] along = [from, from, from + .002f, from + (to - from) * .5f, to - .002f, to, to], proud = [-.001f, off * .6f, off, off * 1.1f, off, off * .6f, -.001f];
        var rings = along.Select((x, row) => Enumerable.Range(0, 16).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            net.Uv.Add(default);
            return net.Add(((Solid)Fit.Skin).Onto(new Vector3(x, 1.0175f + sin * .025f, cos * .025f), 6, proud[row]) with { X = x });
        }).ToArray()).ToArray();
        for (var r = 1; r < rings.Length; r++)
            for (var i = 0; i < 16; i++) net.Face(0, rings[r - 1][i], rings[r - 1][(i + 1) % 16], rings[r][(i + 1) % 16], rings[r][i]);
        return net.Outwards(Fit.Skin).Held();
    }

    static (Net, SurfaceData)[] Backpack(string bag, string pocket, string strap)
    {
        Solid box(Vector3 middle, Vector3 half, float round) => at =>
        {
            var off = Vector3.Abs(at - middle) - half + new Vector3(round);
            return Vector3.Max(off, Vector3.Zero).Length() + MathF.Min(0, MathF.Max(off.X, MathF.Max(off.Y, off.Z))) - round;
        };
        Net Box(Vector3 middle, Vector3 half, float round) => Blob(middle, half * 1.1f, box(middle, half, round), 32);
        Solid over = at => Fit.Skin(at) - .0105f;
        Vector3[] path = [new(.050f, .985f, -.078f), new(.058f, 1.045f, -.050f), new(.060f, 1.066f, -.004f), new(.060f, 1.035f, .044f), new(.066f, .950f, .062f), new(.080f, .870f, .030f), new(.070f, .845f, -.066f)];
        return
        [
            (Box(new(0, .900f, -.112f), new(.078f, .098f, .040f), .030f).On("Spine2"), Cloth("bag", bag)),
            (Box(new(0, .862f, -.150f), new(.052f, .042f, .016f), .014f).With(Box(new(0, .962f, -.128f), new(.081f, .034f, .034f), .026f)).On("Spine2"), Cloth("pocket", pocket)),
            (Cord(over, .0165f, .0040f, 6, 40, .0010f, path).Both().With(Ring(new(0, 1.006f, -.100f), Vector3.UnitX, Vector3.UnitY, .016f, .016f, .0032f).On("Spine2")), Cloth("strap", strap)),
            (Blob(new(0, .928f, -.166f), new(.010f, .010f, .004f), around: 12).On("Spine2"), Metal("buckle", "#FFD45E")),
        ];
    }

    public static readonly Item[] Worn =
    [
        new("accessories_001_001", new Trinket([(Band(Arc(4), .0160f, .0055f), Cloth("band", "#F5407F", .25f)), (Blossom(Arc(4)(.26f), .0200f), Cloth("petals", "#FFFFFF")), (Heart(Arc(4)(.26f), .0200f), Cloth("middle", "#FFC94A"))])) { Covers = Hat, View = Head },
        new("accessories_002_001", new Trinket(Spectacles("#E8356D", "#CFE6FF50", .0345f, .0325f, 2))) { Covers = Glasses, View = Head },
        new("accessories_003_001", new Trinket(Medal("#2C6BE8", "#FFFFFF")) { Layer = 12 }) { View = new(16, 4) },
        new("accessories_004_001", new Trinket([(Tiara(), Metal("silver", "#F4F1FF")), (Jewels(), Cloth("stones", "#FF6FB5", .8f))])) { Covers = Hat, View = Head },
        new("accessories_005_001", new Trinket(Backpack("#FF8A3D", "#F5583D", "#6A3FD0"))) { Covers = Back, View = new(150, 10) },
        new("accessories_006_001", new Trinket([(Cuffs(.405f, .444f, .0042f), Cloth("towelling", "#FF5F8F")), (Cuffs(.420f, .428f, .0052f), Cloth("stripe", "#FFFFFF"))])) { Covers = Wrist, View = new(20, 20, 0, Single: true), Sport = true },
        new("accessories_007_001", new Trinket([.. Wreath()])) { Covers = Hat, View = Head },
        new("accessories_008_001", new Trinket([(Band(Arc(2), .0110f, .0050f).With(CatEars(1)), Cloth("ears", "#3A2E52", .2f)), (CatEars(.62f), Cloth("inside", "#FF9AC4"))])) { Covers = Hat, View = Head },
        new("accessories_009_001", new Trinket(Ribbon("#7A4FE0"))) { Covers = Hat, View = Head },
        new("accessories_010_001", new Trinket([(Beads(new(0, .050f, 0), 30, .0038f), Cloth("pearls", "#FFF6F0", .7f))]) { Layer = 9 }) { View = new(16, 20), Sport = true },
        // Won at the beach.
        new("accessories_011_001", new Trinket(Spectacles("#FFC23D", "#5B3A8CE0", .0365f, .0285f, 3.2f, .0030f))) { Covers = Glasses, View = Head },
        new("accessories_012_001", new Trinket([(Hoops(), Metal("gold", "#FFCB3D"))])) { Covers = Ears, View = new(70, 8, Single: true), Sport = true },
        new("accessories_013_001", new Trinket(Visor("#FFFFFF", "#F5407F"))) { Covers = Hat, View = new(40, 30), Sport = true },
        new("accessories_014_001", new Trinket(Scarf("#E8435F", "#FFF1DC")) { Layer = 12 }) { View = new(20, 10) },
    ];

    /// Her country on the chest and on the arm.
    public static readonly Item[] Flags =
    [
        new("flag_001", new Trinket((Patch(Fit.Tight(.0024f), new(-.040f, .962f, .05f), Vector3.UnitZ, Vector3.UnitY, .030f, .020f, .0012f).Held(), new("flag", "cloth", Color.White, "Flags/us"))) { Layer = 2 }) { Hidden = true },
    ];

    public static readonly Item[] ArmFlags =
    [
        new("armflag_001", new Trinket((Patch(Fit.Tight(.0024f), new(-.165f, 1.04f, 0), Vector3.UnitY, Vector3.UnitX, .030f, .020f, .0012f).Held(), new("armflag", "cloth", Color.White, "Flags/us"))) { Layer = 2 }) { Hidden = true },
    ];

    static View Head => new(26, 12);
}
