using Engine;
using Studio.People;
using Studio.Shapes;
using static Studio.Wardrobe.Sewn;

namespace Studio.Wardrobe;

/// Small things for head, neck, arms and back.
static class Accessories
{
    const string Hat = "Head_Hat", Glasses = "Head_Glasses", Neck = "Top_Necklace", Wrist = "Top_Bracelet", Back = "Top_Gloves", Ears = "Head_Earring";

    // Over combed hair.
    const float Hair = 20;

    /// From ear to ear over the top of her head, so far in front of it.
    static Func<float, Vector3> Arc(float lean, float low = 2, float above = Hair) => Tube.Path([.. Enumerable.Range(0, 13).Select(i =>
    {
        var up = low + (180 - 2 * low) * i / 12f;
        var (sin, cos) = MathF.SinCos(up * MathF.PI / 180);
        var way = Vector3.Normalize(new(cos, sin, MathF.Tan(lean * MathF.PI / 180) * sin));
        return People.Hair.On(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, MathF.Asin(way.Y) * 180 / MathF.PI, above * (.45f + .55f * MathF.Min(1, sin * 1.7f)));
    })]);

    /// All round the head at a height over the eyes, higher in front than behind or the other way round.
    static Func<float, Vector3> Round(float front, float behind, float above = Hair) => at =>
        People.Hair.On(at * 360 - 180, (front + behind) / 2 + (front - behind) / 2 * MathF.Cos(at * MathF.Tau - MathF.PI), above);

    static Vector3 FromHead(Vector3 at) => Vector3.Normalize(at - HeadShape.Middle);

    static Net Band(Func<float, Vector3> path, float wide, float thick, int rings = 40) => Tube.Along(path, at => new Vector2(wide, thick) / 2 * (path(0) == path(1) ? 1 : MathF.Min(1, .55f + 6 * MathF.Min(at, 1 - at))), FromHead, 8, rings).On("Head");

    static Net Blossom(Vector3 at, float size, int petals = 5)
    {
        var out_ = FromHead(at);
        var side = Vector3.Normalize(Vector3.Cross(out_, MathF.Abs(out_.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(side, out_);
        var net = new Net();
        for (var i = 0; i < petals; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / petals);
            net.With(Blob(at + (side * sin + up * cos) * size * .62f, new(size * .42f), around: 10));
        }
        // Petals are flat.
        for (var i = 0; i < net.Places.Count; i++) net.Places[i] -= out_ * (Vector3.Dot(net.Places[i] - at, out_) * .62f);
        return net.On("Head");
    }

    static Net Heart(Vector3 at, float size) => Blob(at + FromHead(at) * size * .2f, new(size * .36f), around: 10).On("Head");

    // In front of where an eye is seen.
    static Vector3 Eye(int side)
    {
        var way = HeadShape.Direction(HeadShape.Eye * new Vector2(side, 1));
        return HeadShape.Middle + way * HeadShape.Reach(way) + new Vector3(0, -.001f, .0120f);
    }

    static (Net, SurfaceData)[] Spectacles(string frame, string glass, float wide, float high, float power, float thick = .0020f)
    {
        var frames = new Net();
        var panes = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            var middle = Eye(side);
            var across = Vector3.Normalize(new Vector3(1, 0, -side * .28f));
            frames.With(Ring(middle, across, Vector3.UnitY, wide, high, thick, 32, 6, power));
            var pane = new Net();
            int[] rim = [.. Enumerable.Range(0, 28).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 28);
                var far = MathF.Pow(MathF.Pow(MathF.Abs(sin), power) + MathF.Pow(MathF.Abs(cos), power), -1 / power);
                pane.Uv.Add(default);
                return pane.Add(middle + across * (sin * far * wide) + Vector3.UnitY * (cos * far * high));
            })];
            pane.Face(0, rim);
            if (pane.Normals()[0].Z < 0) Array.Reverse(pane.Faces[0]);
            panes.With(pane);
            var corner = middle + across * (side * wide) + new Vector3(0, high * .25f, 0);
            frames.With(Tube.Along(Tube.Path(corner, People.Hair.On(side * 62, 3, 10), People.Hair.On(side * 84, 3, 12), People.Hair.On(side * 96, 0, 8)), _ => new(thick * .9f, thick * .7f), FromHead, 6, 12).Closed());
        }
        var bridge = Eye(1) - Vector3.Normalize(new Vector3(1, 0, -.28f)) * wide;
        frames.With(Tube.Along(Tube.Path(bridge, new(0, bridge.Y + .005f, bridge.Z + .003f), bridge with { X = -bridge.X }), _ => new(thick * .9f), _ => Vector3.UnitZ, 6, 8).Closed());
        return [(frames.On("Head"), Cloth("frame", frame, .4f)), (panes.On("Head"), new SurfaceData("pane", "cloth", Color.Hex(glass)) { Numbers = { ["_Highlight"] = .8f, ["_Tightness"] = 60, ["twoSided"] = 1 } })];
    }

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

    static Net Beads(Vector3 fall, int count, float size)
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

    static (Net, SurfaceData)[] Ribbon(string color)
    {
        var at = People.Hair.On(34, 50, Hair + 4);
        var out_ = FromHead(at);
        var side = Vector3.Normalize(Vector3.Cross(out_, Vector3.UnitY) + Vector3.UnitY * .25f);
        var up = Vector3.Normalize(Vector3.Cross(side, out_));
        var net = new Net();
        foreach (var way in (int[])[-1, 1])
        {
            // Two full loops and two short ends.
            net.With(Tube.Along(Tube.Path(at, at + side * (way * .020f) + up * .008f + out_ * .006f, at + side * (way * .046f) + up * .012f + out_ * .002f), t => new Vector2(.0060f + .0200f * MathF.Sin(t * 2.3f), .0045f + .0085f * MathF.Sin(t * 2.6f)), _ => out_, 14, 14).Closed());
            net.With(Tube.Along(Tube.Path(at, at + side * (way * .016f) - up * .020f, at + side * (way * .026f) - up * .040f), t => new Vector2(.0040f + .0070f * t, .0018f), _ => out_, 8, 8).Closed());
        }
        return [(net.With(Blob(at + out_ * .006f, new(.0100f), around: 12)).On("Head"), Cloth("bow", color, .2f))];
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

    static Net Hoops()
    {
        var net = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            var lobe = People.Hair.On(side * 88, -13, 4);
            net.With(Blob(lobe, new(.0034f), around: 8)).With(Ring(lobe - new Vector3(0, .0125f, 0), Vector3.UnitZ, Vector3.UnitY, .0105f, .0105f, .0016f)).With(Blob(lobe - new Vector3(0, .0240f, 0), new(.0042f), around: 8));
        }
        return net.On("Head");
    }

    static Net Tiara()
    {
        var band = Arc(38, 14);
        var net = Band(band, .0050f, .0040f, 48);
        for (var i = -6; i <= 6; i++)
        {
            var foot = band(.5f + i * .030f);
            var high = .034f * MathF.Exp(-i * i / 14f) + .006f;
            var out_ = FromHead(foot);
            var up = Vector3.Normalize(out_ + Vector3.UnitY * .4f);
            net.With(Tube.Along(Tube.Path(foot, foot + up * high * .5f, foot + up * high), at => new Vector2(.0042f * (1 - at * .8f), .0022f), _ => Vector3.UnitZ, 6, 5).Closed().On("Head"));
        }
        return net;
    }

    static Net Jewels()
    {
        var band = Arc(38, 14);
        var net = new Net();
        for (var i = -6; i <= 6; i += 2)
        {
            var foot = band(.5f + i * .030f);
            net.With(Blob(foot + FromHead(foot) * (.003f + (i == 0 ? .010f : .004f)), new(i == 0 ? .0062f : .0040f), around: 8));
        }
        return net.On("Head");
    }

    static IEnumerable<(Net, SurfaceData)> Wreath()
    {
        var path = Round(38, 24, 23);
        yield return (Band(path, .0120f, .0090f, 60), Cloth("leaves", "#5DB56A"));
        foreach (var (color, first) in ((string, int)[])[("#FF8AB8", 0), ("#FFFFFF", 1), ("#FFD45E", 2)])
        {
            var net = new Net();
            for (var i = first; i < 18; i += 3) net.With(Blossom(path(i / 18f) + FromHead(path(i / 18f)) * .003f, .0205f));
            yield return (net, Cloth("blossoms " + first, color));
        }
    }

    static Net CatEars(float size)
    {
        var net = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            var foot = Arc(2)(.5f + side * .17f);
            var up = Vector3.Normalize(FromHead(foot) + Vector3.UnitY * .5f);
            var front = Vector3.UnitZ * (size < 1 ? .0046f : 0);
            net.With(Tube.Along(Tube.Path(foot + front - up * .004f, foot + front + up * .020f * size, foot + front + up * .044f * size), at => new Vector2(.0200f * size * (1.02f - at), .0050f * (1.05f - at)), _ => Vector3.UnitZ, 10, 8).Closed());
        }
        return net.On("Head");
    }
}
