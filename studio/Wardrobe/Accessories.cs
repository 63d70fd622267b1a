/*
 * Builds the meshes for headbands, glasses, necklaces, scarf, cuffs and backpack and lists them as
 * items to wear. Most helpers lay cords, rings or blobs over the body by its skin function plus a
 * small offset, and return nets paired with their surfaces. The static arrays at the end call
 * these helpers and those of Headgear and Sewn, so all the nets are built when the class is
 * initialised.
 */
using Engine;
using Studio.People;
using Studio.Shapes;
using static Studio.Wardrobe.Headgear;
using static Studio.Wardrobe.Sewn;

namespace Studio.Wardrobe;

/// <summary>Small things for head, neck, arms and back.</summary>
static class Accessories
{
    /// <summary>
    /// The texts are what Covers receives. Go by the text and not the name: Back stands for
    /// "Top_Gloves".
    /// </summary>
    public const string Hat = "Head_Hat", Glasses = "Head_Glasses", Wrist = "Top_Bracelet", Back = "Top_Gloves", Ears = "Head_Earring";

    static (Net, SurfaceData)[] Medal(string ribbon, string stripe)
    {
        // Distances are negative inside, as in box below, so taking .0105 off moves the surface
        // that far outwards and leaves room for what is worn beneath.
        Solid over = at => Fit.Skin(at) - .0105f;
        // One side only, from the nape over the shoulder to the chest; Both supplies the other.
        Vector3[] half = [new(0, 1.066f, -.062f), new(.034f, 1.068f, -.036f), new(.052f, 1.052f, -.004f), new(.047f, 1.020f, .044f), new(.026f, .965f, .072f), new(.004f, .905f, .076f)];
        // The stripe is laid with the same path but narrower and .0007 prouder than the ribbon, so
        // it shows on top of it.
        Net Strap(float width, float proud) => Cord(over, width, .0016f, 6, 34, proud, half).Both();
        // The disc's centre is brought onto the body first; rim and boss are then set .0016 and
        // .0032 in front of it.
        var middle = over.Onto(new(0, .888f, .07f), 6, .0030f);
        return
        [
            (Strap(.0130f, .0005f), Cloth("ribbon", ribbon)), (Strap(.0040f, .0012f), Cloth("stripe", stripe)),
            (Blob(middle, new(.0200f, .0200f, .0036f), around: 24).With(Ring(middle + new Vector3(0, 0, .0016f), Vector3.UnitX, Vector3.UnitY, .0172f, .0172f, .0018f)).With(Blob(middle + new Vector3(0, 0, .0032f), new(.0075f, .0075f, .0026f), around: 10)).Held(), Metal("gold", "#FFCB3D")),
        ];
    }

    /// <summary>Round the neck, over the shoulders and so far down in front. The string first, or the beads would crowd on her shoulders.</summary>
    public static Net Beads(float fall, int count, float size)
    {
        Solid over = at => Fit.Skin(at) - .0030f;
        // fall lowers the front points by growing shares: .050 takes the lowest to 1.000, the one
        // before it to 1.006 and the side to 1.0275.
        Vector3[] half = [new(0, 1.066f, -.062f), new(.034f, 1.068f, -.036f), new(.050f, 1.056f, -.004f), new(.044f, 1.050f - fall * .45f, .036f), new(.024f, 1.050f - fall * .88f, .060f), new(0, 1.050f - fall, .066f)];
        // The way back is the mirrored half without its first point, which is the front one and
        // would otherwise come twice. The path ends where it began, at the nape.
        var path = Tube.Path([.. half, .. half.Reverse().Skip(1).Select(at => at with { X = -at.X })]);
        // The path is sampled at 49 places and each is laid on the body, with the bead centres
        // 1.15 sizes out so that beads do not sink in.
        var thread = Tube.Path([.. Enumerable.Range(0, 49).Select(i => over.Onto(path(i / 48f), 8, size * 1.15f))]);
        var net = new Net();
        // i / count never reaches 1, where the last bead would sit inside the first. With changes
        // net itself, so its result can be ignored.
        for (var i = 0; i < count; i++) net.With(Blob(thread((float)i / count), new(size), around: 10));
        return net.Held();
    }

    /// <summary>Wound once round the neck, both ends in front, with stripes and tassels.</summary>
    static (Net, SurfaceData)[] Scarf(string color, string fringe)
    {
        Solid over = at => Fit.Skin(at) - .0200f;
        var loop = new Vector3[13];
        for (var i = 0; i < loop.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (loop.Length - 1));
            // Thirteen points in steps of 30 degrees, the last on top of the first. The loop dips
            // to 1.054 in front and rises to 1.074 at the nape.
            loop[i] = new(sin * .060f, 1.064f - cos * .010f, cos * .056f - .006f);
        }
        var wool = Tube.Along(Tube.Path(loop), _ => new(.0200f, .0140f), at => Vector3.Normalize(at - new Vector3(0, 1.064f, -.006f)), 14, 48).Closed().Held();
        var pale = new Net();
        // The ends hang to different heights, .880 and .920, so the scarf is not symmetrical.
        foreach (var (side, low) in ((int, float)[])[(1, .880f), (-1, .920f)])
        {
            Vector3[] end = [new(side * .012f, 1.046f, .062f), new(side * .022f, 1.010f, .072f), new(side * .030f, .960f, .082f), new(side * .032f, low, .084f)];
            var path = Tube.Path(end);
            wool.With(Cord(over, .0400f, .0090f, 10, 20, .0050f, end));
            // Slightly wider and thicker than the end it crosses, .0412 to .0400 and .0102 to
            // .0090, or the two surfaces would coincide.
            foreach (var at in (float[])[.74f, .86f]) pale.With(Cord(over, .0412f, .0102f, 10, 3, .0050f, path(at), path(at + .045f)));
            // Five tassels for each end, starting .002 above its edge so that no gap shows, and
            // spreading a little downwards.
            for (var i = -2; i <= 2; i++) pale.With(Cord(over, .0066f, .0060f, 6, 4, .0050f, end[^1] + new Vector3(i * .0078f, .002f, 0), end[^1] + new Vector3(i * .0084f, -.020f, 0)));
        }
        return [(wool, Cloth("wool", color)), (pale, Cloth("tassels", fringe))];
    }

    /// <summary>
    /// The second sleeve is built afresh, so the mirrored arm shares no net with the first.
    /// </summary>
    static Net Cuffs(float from, float to, float off) => new Net().With(Sleeve(from, to, off)).With(Sleeve(from, to, off).Mirrored());

    static Net Sleeve(float from, float to, float off)
    {
        var net = new Net();
        const int around = 24;
        // The profile along the arm: both edges start .001 under the skin, rise at the same x and
        // swell to 1.1 times off in the middle. For .405 to .444 with off .0042 the highest ring
        // stands .00462 out at x = .4245.
        float[] along = [from, from, from + .002f, from + (to - from) * .5f, to - .002f, to, to], proud = [-.001f, off * .6f, off, off * 1.1f, off, off * .6f, -.001f];
        // The lambda adds points to net as it runs, so the ToArray calls matter: they make it run
        // once, before the faces ask for the indices.
        var rings = along.Select((x, row) => Enumerable.Range(0, around).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
            // One entry for each point, to keep Uv in step with the points added below.
            net.Uv.Add(default);
            // Starts on a circle round the arm's axis and moves onto the skin. x is put back
            // afterwards, so that each ring stays in one plane and edges stay straight.
            return net.Add(((Solid)Fit.Skin).Onto(new Vector3(x, 1.0175f + sin * .025f, cos * .025f), 6, proud[row]) with { X = x });
        }).ToArray()).ToArray();
        for (var r = 1; r < rings.Length; r++)
            for (var i = 0; i < around; i++) net.Face(0, rings[r - 1][i], rings[r - 1][(i + 1) % around], rings[r][(i + 1) % around], rings[r][i]);
        return net.Outwards(Fit.Skin).Held();
    }

    static (Net, SurfaceData)[] Backpack(string bag, string pocket, string strap)
    {
        Solid box(Vector3 middle, Vector3 half, float round) => at =>
        {
            // Measures from an inner box smaller by round on each side, then takes round off
            // again. For half .078 and round .030 a point on the side face gives .030 - .030 = 0.
            // round must not exceed the smallest half.
            var off = Vector3.Abs(at - middle) - half + new Vector3(round);
            return Vector3.Max(off, Vector3.Zero).Length() + MathF.Min(0, MathF.Max(off.X, MathF.Max(off.Y, off.Z))) - round;
        };
        Net Box(Vector3 middle, Vector3 half, float round) => Blob(middle, half * 1.1f, box(middle, half, round), 32);
        Solid over = at => Fit.Skin(at) - .0105f;
        // From the bag over the shoulder, down the chest and under the arm back to the bag; z is
        // negative behind her.
        Vector3[] path = [new(.050f, .985f, -.078f), new(.058f, 1.045f, -.050f), new(.060f, 1.066f, -.004f), new(.060f, 1.035f, .044f), new(.066f, .950f, .062f), new(.080f, .870f, .030f), new(.070f, .845f, -.066f)];
        return
        [
            (Box(new(0, .900f, -.112f), new(.078f, .098f, .040f), .030f).On("Spine2"), Cloth("bag", bag)),
            (Box(new(0, .862f, -.150f), new(.052f, .042f, .016f), .014f).With(Box(new(0, .962f, -.128f), new(.081f, .034f, .034f), .026f)).On("Spine2"), Cloth("pocket", pocket)),
            (Cord(over, .0165f, .0040f, 6, 40, .0010f, path).Both().With(Ring(new(0, 1.006f, -.100f), Vector3.UnitX, Vector3.UnitY, .016f, .016f, .0032f).On("Spine2")), Cloth("strap", strap)),
            (Blob(new(0, .928f, -.166f), new(.010f, .010f, .004f), around: 12).On("Spine2"), Metal("buckle", "#FFD45E")),
        ];
    }

    /// <summary>
    /// Things round the neck set Layer and leave Covers alone; the others name what they cover.
    /// Where an item has several nets, later ones are made smaller or prouder to show over the
    /// earlier.
    /// </summary>
    public static readonly Item[] Worn =
    [
        new("accessories_001_001", new Trinket([
            (Band(Arc(4, above: 18), .0190f, .0110f), Cloth("band", "#F5407F", .25f)),
            (Blossom(Arc(6)(.30f), .0280f, facing: 1), Cloth("petals", "#FFFFFF")),
            (Heart(Arc(6)(.30f), .0280f, 1), Cloth("middle", "#FFC94A"))])) { Covers = Hat, View = new(-12, 22) },
        new("accessories_002_001", new Trinket(Spectacles("#E8356D", "#CFE6FF1C", .0345f, .0325f, 2))) { Covers = Glasses, View = Head },
        new("accessories_003_001", new Trinket(Medal("#2C6BE8", "#FFFFFF")) { Layer = 12 }) { View = new(16, 4) },
        new("accessories_004_001", new Trinket([(Tiara(), Metal("gold", "#FFCB3D")), (Jewels(), Cloth("stones", "#FF6FB5", .8f))])) { Covers = Hat, View = new(8, 6) },
        new("accessories_005_001", new Trinket(Backpack("#FF8A3D", "#F5583D", "#6A3FD0"))) { Covers = Back, View = new(150, 10) },
        new("accessories_006_001", new Trinket([(Cuffs(.405f, .444f, .0042f), Cloth("towelling", "#FF5F8F")), (Cuffs(.420f, .428f, .0052f), Cloth("stripe", "#FFFFFF"))])) { Covers = Wrist, View = new(34, 14, 0, Pair: true), Sport = true },
        new("accessories_007_001", new Trinket([.. Wreath()])) { Covers = Hat, View = new(16, 38) },
        new("accessories_008_001", new Trinket([(Band(Arc(2, above: 18), .0130f, .0100f).With(CatEars(1)), Cloth("ears", "#3A2E52", .2f)), (CatEars(.62f), Cloth("inside", "#FF9AC4"))])) { Covers = Hat, View = Head },
        new("accessories_009_001", new Trinket(Ribbon("#7A4FE0", "#A98BFF"))) { Covers = Hat, View = new(-34, 40) },
        new("accessories_010_001", new Trinket([(Beads(.050f, 36, .0048f), Cloth("pearls", "#FFF6F0", .7f))]) { Layer = 9 }) { View = new(0, 12), Sport = true },
        // Won at the beach.
        new("accessories_011_001", new Trinket(Spectacles("#FFC23D", "#5B3A8CE0", .0365f, .0285f, 3.2f, .0030f))) { Covers = Glasses, View = Head },
        new("accessories_012_001", new Trinket([(Hoops(), Metal("gold", "#FFCB3D"))])) { Covers = Ears, View = new(62, 4, Pair: true), Sport = true },
        new("accessories_013_001", new Trinket(Visor("#FFFFFF", "#F5407F"))) { Covers = Hat, View = new(40, 30), Sport = true },
        new("accessories_014_001", new Trinket(Scarf("#E8435F", "#FFF1DC")) { Layer = 12 }) { View = new(20, 10) },
    ];

    /// <summary>Her country on the chest and on the arm.</summary>
    public static readonly Item[] Flags =
    [
        new("flag_001", new Trinket((Patch(Fit.Tight(.0024f), new(-.040f, .962f, .05f), Vector3.UnitZ, Vector3.UnitY, .030f, .020f, .0012f).Held(), new("flag", "cloth", Color.White, "Flags/us"))) { Layer = 2 }) { Hidden = true },
    ];

    /// <summary>
    /// The same patch as on the chest, with its two directions changed to y and x because the arm
    /// runs along x.
    /// </summary>
    public static readonly Item[] ArmFlags =
    [
        new("armflag_001", new Trinket((Patch(Fit.Tight(.0024f), new(-.165f, 1.04f, 0), Vector3.UnitY, Vector3.UnitX, .030f, .020f, .0012f).Held(), new("armflag", "cloth", Color.White, "Flags/us"))) { Layer = 2 }) { Hidden = true },
    ];

    /// <summary>
    /// A property and not a field: static fields are filled from top to bottom, so a field down
    /// here would still be empty while Worn is being built.
    /// </summary>
    static View Head => new(14, 10);
}
