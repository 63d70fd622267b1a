namespace Game;

/// <summary>Where people walk in the town, and the shortest way along the streets from one place to another.</summary>
public static class Streets
{
    // Along their middle. None of these crosses the place where she stands, or the crown of a tree.
    public static readonly Vector2[]
        UpperLeft  = [new(-1080, -26), new(-970, -14), new(-802, -3), new(-640, -8), new(-489, -10), new(-390, -25)],
        LowerLeft  = [new(-1040, -238), new(-939, -251), new(-820, -253), new(-640, -244), new(-460, -253), new(-350, -241)],
        LeftLane   = [new(-640, -15), new(-621, -82), new(-659, -159), new(-640, -235)],
        LowerRight = [new(150, -220), new(296, -247), new(438, -232), new(566, -170), new(696, -126), new(794, -65), new(855, 0)],
        UpperRight = [new(190, -33), new(295, -10), new(429, -12), new(561, -1), new(702, 9), new(852, 5), new(952, -34), new(1000, -100)],
        RightLane  = [new(430, -20), new(419, -82), new(451, -159), new(440, -235)];

    // Hers alone: round the arena, before it down to the street, and across the square.
    static readonly Vector2[][] hers =
    [
        [new(-390, -25), new(-385, -70), new(-345, -112), new(-219, -158), new(-150, -168), new(-50, -165), TownGirl.Home],
        [new(-350, -241), new(-214, -216), new(-70, -201), new(40, -205), TownGirl.Home],
        [new(-219, -158), new(-214, -216)],
        [TownGirl.Home, new(90, -205), new(150, -220)],
        [TownGirl.Home, new(150, -120), new(190, -33)],
    ];

    /// <summary>Ends of two streets that lie so close together are one corner.</summary>
    const float Corner = 20;

    /// <summary>She needs no street for these.</summary>
    const float AFewSteps = 60;

    static readonly List<Vector2> corners = [];
    static readonly List<(int A, int B)> pieces = [];

    static Streets()
    {
        foreach (var street in (Vector2[][])[UpperLeft, LowerLeft, LeftLane, LowerRight, UpperRight, RightLane, .. hers])
            for (var i = 1; i < street.Length; i++) pieces.Add((At(street[i - 1]), At(street[i])));
    }

    static int At(Vector2 place)
    {
        var known = corners.FindIndex(corner => Vector2.Distance(corner, place) < Corner);
        if (known >= 0) return known;
        corners.Add(place);
        return corners.Count - 1;
    }

    /// <summary>Straight to the nearest street, along the streets, and from there straight to the goal.</summary>
    public static List<Vector2> Way(Vector2 from, Vector2 to)
    {
        if (Vector2.Distance(from, to) < AFewSteps) return [to];
        var (first, start) = Nearest(from);
        var (last, end) = Nearest(to);
        List<Vector2> way = [start];
        if (first != last)
        {
            // How far it is from each corner, and which comes next.
            var left = corners.ConvertAll(_ => float.PositiveInfinity);
            var next = corners.ConvertAll(_ => -1);
            (left[last.A], left[last.B]) = (Vector2.Distance(corners[last.A], end), Vector2.Distance(corners[last.B], end));
            for (var shorter = true; shorter;)
            {
                shorter = false;
                foreach (var (a, b) in pieces)
                {
                    var length = Vector2.Distance(corners[a], corners[b]);
                    if (left[b] + length < left[a]) (left[a], next[a], shorter) = (left[b] + length, b, true);
                    if (left[a] + length < left[b]) (left[b], next[b], shorter) = (left[a] + length, a, true);
                }
            }
            var at = Vector2.Distance(start, corners[first.A]) + left[first.A] < Vector2.Distance(start, corners[first.B]) + left[first.B] ? first.A : first.B;
            for (; at >= 0; at = next[at]) way.Add(corners[at]);
        }
        way.AddRange([end, to]);
        return way;
    }

    public static float Length(IReadOnlyList<Vector2> way) => way.Zip(way.Skip(1), Vector2.Distance).Sum();

    /// <summary>Where somebody is who has gone so far, and which way the street leads there.</summary>
    public static (Vector2 Place, Vector2 Heading) Along(IReadOnlyList<Vector2> way, float gone)
    {
        var at = 1;
        for (; at < way.Count - 1 && Vector2.Distance(way[at - 1], way[at]) is var length && gone > length; at++) gone -= length;
        var (from, to) = (way[at - 1], way[at]);
        return (from == to ? to : Vector2.Lerp(from, to, Math.Min(gone / Vector2.Distance(from, to), 1)), to - from);
    }

    static ((int A, int B) Piece, Vector2 Place) Nearest(Vector2 to) =>
        pieces.Select(piece => (piece, Place: On(corners[piece.A], corners[piece.B], to))).MinBy(found => Vector2.Distance(found.Place, to));

    static Vector2 On(Vector2 a, Vector2 b, Vector2 place) => a + (b - a) * Math.Clamp(Vector2.Dot(place - a, b - a) / (b - a).LengthSquared(), 0, 1);
}
