/*
 * Adds up the face areas of all given nets in four grids of growing cell size, then tells from
 * them how open a point is. The constructor must keep its order: box round the vertices, areas
 * into the cells, then the blur. Openness only reads, once per grid, a reach off the surface along
 * the normal. Both must use the same reaches and the same factor .42, or areas and scale no longer
 * match.
 */
namespace Studio.Shapes;

/// <summary>How much surface lies round a point, read from four blurred grids: hollows, hair roots and folds get their shade from
/// it, for any number of nets at once and without a single ray.</summary>
public sealed class Crowding
{
    static readonly float[] reaches = [.014f, .028f, .055f, .110f];

    sealed class Grid(Vector3 low, Vector3 high, float cell)
    {
        /// <summary>
        /// The six spare cells keep the blur, which steps through one flat array, from leaking into
        /// the next row: a length of 10 cells gives 16, samples touch at most cells 2 to 13, and
        /// two blurs spread them to 0 to 15.
        /// </summary>
        readonly int across = Count(high.X - low.X, cell), up = Count(high.Y - low.Y, cell), deep = Count(high.Z - low.Z, cell);
        float[] areas = [];

        static int Count(float length, float cell) => (int)MathF.Ceiling(length / cell) + 6;

        (int, Vector3) Cell(Vector3 at)
        {
            var inside = (at - low) / cell + new Vector3(2.5f);
            // A point outside the box reads its border; the upper limit leaves room for the
            // neighbour one cell on.
            inside = Vector3.Clamp(inside, Vector3.One, new(across - 2.01f, up - 2.01f, deep - 2.01f));
            int x = (int)inside.X, y = (int)inside.Y, z = (int)inside.Z;
            return ((z * up + y) * across + x, inside - new Vector3(x, y, z));
        }

        // Each sample is shared out among the eight cells round it.
        public void Add(Vector3 at, float area)
        {
            // Made at the first sample, so nets without faces leave it empty and At gives 0.
            if (areas.Length == 0) areas = new float[across * up * deep];
            var (first, share) = Cell(at);
            for (var corner = 0; corner < 8; corner++)
                areas[Corner(first, corner)] += area * Share(share, corner);
        }

        public float At(Vector3 at)
        {
            if (areas.Length == 0) return 0;
            var (first, share) = Cell(at);
            float sum = 0;
            for (var corner = 0; corner < 8; corner++) sum += areas[Corner(first, corner)] * Share(share, corner);
            return sum;
        }

        /// <summary>
        /// The corner's bits step along X, Y and Z: 5 is one on in X and in Z.
        /// </summary>
        int Corner(int first, int corner) => first + (corner & 1) + (corner >> 1 & 1) * across + (corner >> 2) * across * up;

        static float Share(Vector3 share, int corner) =>
            ((corner & 1) == 1 ? share.X : 1 - share.X) * ((corner >> 1 & 1) == 1 ? share.Y : 1 - share.Y) * (corner >> 2 == 1 ? share.Z : 1 - share.Z);

        public void Blur()
        {
            foreach (var step in (int[])[1, across, across * up])
            {
                // A copy, because the neighbours must be read unblurred.
                var next = (float[])areas.Clone();
                for (var i = step; i < areas.Length - step; i++) next[i] = .25f * areas[i - step] + .5f * areas[i] + .25f * areas[i + step];
                areas = next;
            }
        }
    }

    readonly Grid[] grids;

    /// <summary>Each net with how dense it is: hair counts less than cloth.</summary>
    public Crowding(params (Net Net, float Density)[] nets)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var (net, _) in nets)
            foreach (var at in net.Places) (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        grids = [.. reaches.Select(reach => new Grid(low - new Vector3(reach), high + new Vector3(reach), reach * .42f))];
        foreach (var (net, density) in nets)
            foreach (var face in net.Faces)
                for (var i = 2; i < face.Length; i++)
                {
                    Vector3 a = net.Places[face[0]], b = net.Places[face[i - 1]], c = net.Places[face[i]];
                    var area = Vector3.Cross(b - a, c - a).Length() / 2 * density;
                    foreach (var grid in grids)
                    {
                        // The four shares add up to 1, so the triangle's weighted area is kept
                        // whole.
                        grid.Add((a + b + c) / 3, area * .4f);
                        grid.Add((a * 4 + b + c) / 6, area * .2f);
                        grid.Add((a + b * 4 + c) / 6, area * .2f);
                        grid.Add((a + b + c * 4) / 6, area * .2f);
                    }
                }
        foreach (var grid in grids) { grid.Blur(); grid.Blur(); }
    }

    /// <summary>1 open, 0 hidden.</summary>
    public float Openness(Vector3 at, Vector3 normal)
    {
        float hidden = 0;
        for (var i = 0; i < grids.Length; i++)
        {
            var cell = reaches[i] * .42f;
            // A grid is full at .9 of a cell's square and hides no more beyond that: two full and
            // two empty grids give 1 - 2 / 4 = .5.
            hidden += MathF.Min(1, grids[i].At(at + normal * reaches[i]) / (cell * cell * .9f));
        }
        return Math.Clamp(1 - hidden / grids.Length, 0, 1);
    }
}
