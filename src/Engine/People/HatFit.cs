using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Lays what is worn on the head onto the hair below it: further out over curls, nearer over hair that is combed smoothly.</summary>
public static class HatFit
{
    // Directions from the middle of the head, in cells of so many degrees.
    const int Cell = 10, Across = 360 / Cell, Up = 180 / Cell;

    /// <summary>From the head's joint to its middle.</summary>
    const float MiddleAbove = 0.0966f;

    /// <summary>So deep it sinks into her hair, and so far at least it stands out: thin bands would drown in curls.</summary>
    const float Sunk = 0.002f, Seen = 0.005f;

    /// <summary>Hair that differs by more than this from what is usual round the hat doesn't move it: where it reaches much further is a bun or a
    /// tail, and a band goes round it; where it reaches less, something stands up from the hat.</summary>
    const float Alike = 0.012f;

    static readonly ConditionalWeakTable<Mesh, float[]> heights = [];

    /// <summary>To be called whenever hat or hair have changed.</summary>
    public static void Settle(SkinnedRenderer hat, SkinnedRenderer hair)
    {
        var (whole, below) = (hat.Mesh!.Whole, hair.Mesh!.Whole);
        var joint = Array.FindIndex(whole.BoneNames, name => name.EndsWith("Head", StringComparison.Ordinal));
        if (joint < 0) return;
        var middle = whole.BonePlaces[joint] + new Vector3(0, MiddleAbove, 0);

        var hairs = heights.GetValue(below, mesh => HeightsOf(mesh, middle));
        var gaps = whole.Positions.Select(at => at - middle).GroupBy(CellOf, way => way.Length()).Where(cell => hairs[cell.Key] > 0)
            .Select(cell => (Way: WayOf(cell.Key), Lift: hairs[cell.Key] + MathF.Max(-Sunk - cell.Min(), Seen - cell.Max()))).ToList();
        if (gaps.Count == 0) return;
        var usual = gaps.Select(gap => gap.Lift).Order().ElementAt(gaps.Count / 2);
        gaps.RemoveAll(gap => MathF.Abs(gap.Lift - usual) > Alike);
        hat.Mesh = whole.Without(new bool[whole.Positions.Length], Array.ConvertAll(whole.Positions, at =>
        {
            var way = Vector3.Normalize(at - middle);
            var (sum, weights) = (0f, 0f);
            foreach (var gap in gaps)
            {
                var weight = MathF.Exp(8 * (Vector3.Dot(way, gap.Way) - 1));
                sum += weight * gap.Lift;
                weights += weight;
            }
            return at + way * (sum / weights);
        }));
    }

    /// <summary>How far from the middle hair reaches in each direction; 0 where there is none.</summary>
    static float[] HeightsOf(Mesh hair, Vector3 middle)
    {
        // Bows and bands that belong to the haircut aren't hair.
        var (start, count) = hair.Parts[0].Levels[0];
        var found = hair.Indices.AsSpan(start, count).ToArray().Distinct().Select(i => hair.Positions[i] - middle).ToLookup(CellOf, way => way.Length());
        // A few tips that stick out carry nothing.
        return [.. Enumerable.Range(0, Across * Up).Select(cell => found[cell].Order().ElementAtOrDefault(found[cell].Count() * 99 / 100))];
    }

    static int CellOf(Vector3 way)
    {
        var round = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) + 180;
        var up = float.RadiansToDegrees(MathF.Asin(Math.Clamp(way.Y / way.Length(), -1, 1))) + 90;
        return Math.Min((int)(up / Cell), Up - 1) * Across + (int)(round / Cell) % Across;
    }

    static Vector3 WayOf(int cell)
    {
        var (round, up) = (float.DegreesToRadians((cell % Across + 0.5f) * Cell - 180), float.DegreesToRadians((cell / Across + 0.5f) * Cell - 90));
        return new(MathF.Sin(round) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(round) * MathF.Cos(up));
    }
}
