using Studio.Brush;
using Studio.Shapes;
using static Studio.Motion.Curves;

namespace Studio.People;

// A crown of small springy curls. Each is two strands wound round each other: it stands out from her head, and falls.
sealed partial class Hair
{
    const int Strands = 2;

    /// <summary>Thinner curls have a winding less.</summary>
    const float Small = .0090f;

    /// <summary>How finely curls are made: windings, corners round a curl in front and behind, and the size of the smallest thing that is seen.
    /// The cap below rises so high to fill the gaps (both in metres). How light it is in the grooves between windings, and how much light falls as
    /// on a ball: from afar her hair is softer.</summary>
    public readonly record struct Fineness(int Windings, int Front, int Behind, float Smallest, float Cap, float Groove, float Ball);

    /// <summary>The same hair for coarser levels: curls made coarser by themselves look like steel wool.</summary>
    public Hair? Afar { get; init; }

    /// <summary>How many triangles each level has; none if that is left to the studio.</summary>
    public int[]? Levels { get; init; }

    /// <summary>How open places are to the light, where curls have decided it.</summary>
    public readonly Dictionary<Vector3, float> Open = [];

    readonly Dictionary<int, Vector3> soft = [];

    public Vector3[] Normals
    {
        get
        {
            var normals = Net.Normals();
            foreach (var (i, normal) in soft) normals[i] = normal;
            return normals;
        }
    }

    /// <summary>Curls all over a cap.</summary>
    public Hair Crown(Fineness fine)
    {
        // The cap fills the gaps between them, lies in their shade, and is painted with them.
        for (var i = 0; i < Net.Places.Count; i++)
        {
            var way = Vector3.Normalize(Net.Places[i] - HeadShape.Middle);
            var inside = Inside(way);
            Net.Places[i] += way * (fine.Cap * Soft(inside, 3, float.Lerp(12, 20, Soft(way.Z, -.6f, .2f))));
            Open[Net.Places[i]] = float.Lerp(.8f, .36f, Soft(inside, 0, 10));
            Net.Uv[i] = Net.Uv[i] with { Y = High(way) };
        }
        var (dice, cap) = (new Dice("curls"), Net.Faces.Count);
        foreach (var tip in Tips(dice)) Curl(tip, dice, fine);
        Hidden.Drop(Net, cap, fine.Smallest);
        return this;
    }

    /// <summary>How high on the picture hair lies that ends there.</summary>
    static float High(Vector3 way) => .08f + .28f * Math.Clamp((MathF.Asin(way.Y) / MathF.PI * 2 + .6f) / 1.6f, 0, 1);

    /// <summary>Degrees from the hairline.</summary>
    static float Inside(Vector3 way) => float.RadiansToDegrees(hairline.Min(at => Vector3.Distance(at, way)));

    /// <summary>How large a curl is that ends there, from 0 to 1: at the hairline they are small and lie close, above all round her face.</summary>
    static float Grown(Vector3 tip) => Soft(Inside(tip), -14, float.Lerp(8, 30, Soft(tip.Z, -.6f, .2f)));

    /// <summary>The directions in which curls end, evenly over the head but in no rows.</summary>
    static List<Vector3> Tips(Dice dice)
    {
        float Apart(Vector3 one, Vector3 other) => float.DegreesToRadians(float.Lerp(4.4f, 8.6f, (Grown(one) + Grown(other)) / 2));
        bool HasHair(Vector3 way) => float.RadiansToDegrees(MathF.Asin(way.Y)) > Line[float.RadiansToDegrees(MathF.Abs(MathF.Atan2(way.X, way.Z)))];

        var tips = new List<Vector3>();
        // The first hang a little into her face, or the cap's edge would frame it.
        for (var round = -180; round < 180; round += 6) tips.Add(Vector3.Normalize(Way(round + dice.Between(-1, 1), Line[MathF.Abs(round)]) + new Vector3(0, 0, dice.Between(0, .075f))));
        var first = tips.Count;
        for (var i = 0; i < 20000; i++)
        {
            var tip = Way(dice.Between(-180, 180), float.RadiansToDegrees(MathF.Asin(dice.Between(-.8f, 1))));
            if (HasHair(tip) && !tips.Exists(other => Vector3.Distance(other, tip) is < .16f and var far && far < .86f * Apart(tip, other))) tips.Add(tip);
        }
        // They make room for each other, or there would be gaps.
        for (var round = 0; round < 40; round++)
            for (var i = first; i < tips.Count; i++)
            {
                var push = Vector3.Zero;
                foreach (var other in tips)
                    if (Vector3.Distance(other, tips[i]) is > 0 and < .2f and var far && 1.25f * Apart(tips[i], other) is var room && far < room) push += (tips[i] - other) / far * (room - far);
                var moved = Vector3.Normalize(tips[i] + push * .2f);
                if (HasHair(moved)) tips[i] = moved;
            }
        return tips;
    }

    void Curl(Vector3 tip, Dice dice, Fineness fine)
    {
        var (grown, uneven) = (Grown(tip), dice.Between(-1, 1));
        float above = float.Lerp(8, 37, grown) + uneven * 3, wide = float.Lerp(14, 27, grown) + dice.Between(-2, 2), lean = float.Lerp(10, 19, grown) + uneven * 3;

        // Its root lies nearer to the crown, and a little aside. From there it stands out first and falls then.
        var crown = Way(180, 62);
        var back = MathF.Min(float.DegreesToRadians(lean), .55f * MathF.Acos(Math.Clamp(Vector3.Dot(tip, crown), -1, 1)));
        var root = Vector3.Transform(tip, Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(tip, crown)), back) * Quaternion.CreateFromAxisAngle(crown, dice.Between(-.09f, .22f)));
        var bend = Vector3.Normalize(Vector3.Lerp(root, tip, .35f));
        Vector3 Place(Vector3 way, float high) => HeadShape.Middle + way * (Reach(way) + high * .001f);
        var path = Tube.Path(Place(root, 3), Place(bend, above * .72f), Place(tip, above));

        // Paint falls on it as on long hair there. Neighbours differ a little in colour.
        var lane = Within((Lane(tip) + dice.Between(-.03f, .03f) + 1) % 1, .016f);
        var high = High(tip);

        var curl = Corkscrew(path, root, wide * .0005f, dice, fine, out var along);
        var first = Net.Places.Count;
        for (var i = 0; i < curl.Places.Count; i++)
        {
            var (at, across) = along[i];
            curl.Uv.Add(new(lane + across * .008f, high + .07f * (1 - at)));
            curl.Grip.Add(Grip("Head"));
            Open[curl.Places[i]] = float.Lerp(.42f, 1, Soft(at, 0, .9f)) * (across == 0 || at == 1 ? 1 : fine.Groove);
        }
        var own = curl.Normals();
        for (var i = 0; i < own.Length; i++) soft[first + i] = Vector3.Normalize(Vector3.Normalize(curl.Places[i] - HeadShape.Middle) * fine.Ball + own[i] * (1 - fine.Ball));
        Net.With(curl);
        // One broad shimmer lies over all of them, and not a spot on each.
        Comb(i =>
        {
            var away = Vector3.Normalize(curl.Places[i] - HeadShape.Middle);
            var up = Vector3.UnitY - away * away.Y;
            return up / MathF.Max(up.Length(), .6f) * .77f + away * .64f + Vector3.Normalize(path(0) - path(1)) * .2f;
        });
    }

    /// <summary>The outside of two strands wound round each other, and for each vertex how far along the curl it lies, and where on its winding:
    /// on the crest (0) or in the groove before it (-1).</summary>
    static Net Corkscrew(Func<float, Vector3> path, Vector3 root, float radius, Dice dice, Fineness fine, out List<(float At, int Across)> along)
    {
        const float deep = .16f;
        var corners = root.Z > -.3f ? fine.Front : fine.Behind;
        var (turned, hand) = (dice.Between(0, MathF.Tau), dice.Of(-1, 1));
        var windings = fine.Windings - (radius < Small ? 1 : 0);
        var rows = (windings + Strands) * 2;
        var (net, places, known) = (new Net(), new List<(float At, int Across)>(), new Dictionary<(int, int), int>());
        for (var c = 0; c < corners; c++)
            for (var r = 0; r < rows; r++)
            {
                int[] face = [.. ((int[])[Vertex(c, r), Vertex(c + 1, r), Vertex(c + 1, r + 1), Vertex(c, r + 1)]).Distinct()];
                if (hand > 0) Array.Reverse(face);
                if (face.Length > 2 && face.Any(i => places[i].At > 0)) net.Face(Locks, face);
            }
        along = places;
        return net;

        int Vertex(int corner, int row)
        {
            // Once round, each strand has taken the other's place.
            if (corner == corners) (corner, row) = (0, row + Strands * 2);
            var at = Math.Clamp((row / 2f - Strands * (1 - corner / (float)corners)) / windings, 0, 1);
            if (at == 1) (corner, row) = (0, rows + Strands * 2);
            if (known.TryGetValue((corner, row), out var vertex)) return vertex;

            // Windings get narrower towards the tip, which is round.
            at = 1 - MathF.Pow(1 - at, 1.25f);
            var size = radius * float.Lerp(.55f, 1, Soft(at, 0, .45f)) * MathF.Sqrt(1 - MathF.Pow(Math.Clamp((at - .72f) / .28f, 0, 1), 2)) * (row % 2 == 1 ? 1 : 1 - deep);
            var ahead = Vector3.Normalize(path(at + .02f) - path(at - .02f));
            var across = Vector3.Normalize(Vector3.Cross(ahead, root + new Vector3(.01f, 0, .02f)));
            var (sin, cos) = MathF.SinCos(hand * corner * MathF.Tau / corners + turned);
            places.Add((at, row % 2 - 1));
            return known[(corner, row)] = net.Add(path(at) + (across * cos + Vector3.Cross(across, ahead) * sin) * size);
        }
    }
}
