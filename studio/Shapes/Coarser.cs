/*
 * Thins out a triangle mesh by repeatedly drawing one vertex onto a neighbour, cheapest move
 * first. The constructor gathers for each vertex its triangles and the planes it should stay near,
 * finds the borders, and queues every permitted move with its cost. Down takes moves from the
 * queue, skips those out of date or harmful, carries out the rest and queues new ones around the
 * changed vertex. All state lives on between calls, so each call of Down continues from the last
 * result and can only go coarser.
 */
namespace Studio.Shapes;

/// <summary>Makes a mesh of triangles coarser by drawing vertices onto their neighbours. No vertex is ever new, so everything
/// that hangs on them (bones, shapes, pictures) goes on fitting, and a coarse level is only another list of indices.</summary>
public sealed class Coarser
{
    readonly Vector3[] places, normals;
    readonly float[] worth;
    readonly float[][]? grip;
    readonly List<(int A, int B, int C, int Part)> triangles = [];
    /// <summary>
    /// For each vertex, the numbers of the living triangles that touch it. Down must keep this in
    /// step with the triangles, as neighbours and shared edges are read from it.
    /// </summary>
    readonly List<int>[] around;
    /// <summary>
    /// Ten numbers for each vertex that sum up its weighted planes: the products aa, ab, ac, ad,
    /// bb, bc, bd, cc, cd, dd. From them Cost gets the summed squared distance of any point without
    /// going through the planes.
    /// </summary>
    readonly double[][] planes;
    /// <summary>
    /// Raised whenever a vertex changes. A queued move carries the stamps of its two ends and is
    /// void once either differs, which spares searching the queue.
    /// </summary>
    readonly int[] stamps;
    /// <summary>
    /// Such a vertex may not be drawn away, but others may still be drawn onto it.
    /// </summary>
    readonly bool[] fixedPlace;
    readonly PriorityQueue<(int From, int To, int StampFrom, int StampTo), double> edges = new();
    int left;

    /// <summary>Vertices of higher worth go later; those of infinite worth never.</summary>
    public Coarser(Vector3[] places, Vector3[] normals, float[][]? grip, float[] worth, IEnumerable<(int, int, int, int)> faces)
    {
        (this.places, this.normals, this.grip, this.worth) = (places, normals, grip, worth);
        around = [.. places.Select(_ => new List<int>())];
        planes = [.. places.Select(_ => new double[10])];
        stamps = new int[places.Length];
        fixedPlace = new bool[places.Length];

        var first = new Dictionary<Vector3, int>();
        for (var i = 0; i < places.Length; i++)
        {
            if (!float.IsFinite(worth[i])) fixedPlace[i] = true;
            // The two sides of a picture's seam would come apart.
            if (first.TryGetValue(places[i], out var twin)) fixedPlace[i] = fixedPlace[twin] = true;
            else first[places[i]] = i;
        }

        foreach (var (a, b, c, part) in faces)
        {
            var t = triangles.Count;
            triangles.Add((a, b, c, part));
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c]) around[corner].Add(t);
            // The cross product is twice the triangle's area, so with a share of a half each plane
            // weighs as much as its area.
            AddPlane([a, b, c], Vector3.Cross(places[b] - places[a], places[c] - places[a]), places[a], .5f);
        }
        left = triangles.Count;

        // An edge is a border if it has a single triangle or if its triangles belong to different
        // parts. Asking for v < other visits it once.
        for (var v = 0; v < places.Length; v++)
            foreach (var other in Near(v))
                if (v < other && Shared(v, other) is var shared && (shared.Count == 1 || shared.Select(t => triangles[t].Part).Distinct().Count() > 1))
                {
                    // Where the surface or its material ends, a wall keeps the border in its line.
                    var t = triangles[shared[0]];
                    var up = Vector3.Normalize(Vector3.Cross(places[t.B] - places[t.A], places[t.C] - places[t.A]));
                    // The wall stands upright on the surface along the edge. Its weight is three
                    // times the edge's squared length, so an edge of 2 weighs 12.
                    AddPlane([v, other], Vector3.Cross(places[other] - places[v], up) * Vector3.Distance(places[v], places[other]), places[v], 3);
                    border.Add((v, other));
                }
        foreach (var (a, b) in border) { onBorder.Add(a); onBorder.Add(b); }
        // Offer asks which vertices are on a border, so the borders must be complete before the
        // first call.
        for (var v = 0; v < places.Length; v++) Offer(v);
    }

    /// <summary>
    /// Pairs hold the smaller number first; every lookup has to put them in that order too.
    /// </summary>
    readonly HashSet<(int, int)> border = [];
    readonly HashSet<int> onBorder = [];

    /// <summary>
    /// The length of across is the plane's weight, before share is applied, so it must not be
    /// normalised beforehand. A triangle or edge without extent adds nothing.
    /// </summary>
    void AddPlane(ReadOnlySpan<int> to, Vector3 across, Vector3 through, float share)
    {
        var size = across.Length();
        if (size < 1e-12f) return;
        var n = across / size;
        double a = n.X, b = n.Y, c = n.Z, d = -Vector3.Dot(n, through), w = size * share;
        double[] plane = [a * a, a * b, a * c, a * d, b * b, b * c, b * d, c * c, c * d, d * d];
        foreach (var corner in to)
            for (var i = 0; i < 10; i++) planes[corner][i] += plane[i] * w;
    }

    /// <summary>
    /// The sorted set lists each neighbour once and in rising order, so moves are queued in the
    /// same order on every run.
    /// </summary>
    IEnumerable<int> Near(int v)
    {
        var seen = new SortedSet<int>();
        foreach (var t in around[v])
        {
            var (a, b, c, _) = triangles[t];
            seen.Add(a);
            seen.Add(b);
            seen.Add(c);
        }
        seen.Remove(v);
        return seen;
    }

    /// <summary>
    /// Normally two triangles for an inner edge, one at the rim of an open surface, and none if the
    /// two are no longer joined.
    /// </summary>
    List<int> Shared(int a, int b) => around[a].FindAll(t => triangles[t] is var (x, y, z, _) && (x == b || y == b || z == b));

    void Offer(int from)
    {
        if (fixedPlace[from]) return;
        foreach (var to in Near(from))
        {
            // A border vertex may only slide along its border; drawn inwards it would pull the
            // edge of the surface with it.
            if (onBorder.Contains(from) && !border.Contains((Math.Min(from, to), Math.Max(from, to)))) continue;
            edges.Enqueue((from, to, stamps[from], stamps[to]), Cost(from, to));
        }
    }

    double Cost(int from, int to)
    {
        // The planes of the vertex that goes are measured at the place where it will end. For the
        // plane z = 0 with weight 1 only q[7] is set, and a target at z = 2 costs 4.
        var q = planes[from];
        double x = places[to].X, y = places[to].Y, z = places[to].Z;
        var off = q[0] * x * x + 2 * q[1] * x * y + 2 * q[2] * x * z + 2 * q[3] * x + q[4] * y * y + 2 * q[5] * y * z + 2 * q[6] * y + q[7] * z * z + 2 * q[8] * z + q[9];
        var length = Vector3.DistanceSquared(places[from], places[to]);
        // Note that length is already squared, so the last line uses the fourth power of the
        // distance. The small constant keeps moves on flat ground from being free: with equal
        // normals and an edge of 2 it gives 0.0001 * 16 = 0.0016, so short edges go first.
        double differs = .02 * (1 - Vector3.Dot(normals[from], normals[to])) + 1e-4;
        if (grip != null)
            for (var b = 0; b < grip[from].Length; b++)
                if (grip[from][b] - grip[to][b] is var d && d != 0) differs += .03 * d * d;
        // Longer edges span more of the surface, so a difference shows more.
        return (Math.Max(off, 0) + differs * length * length) * worth[from];
    }

    bool Allowed(int from, int to)
    {
        var shared = Shared(from, to);
        // The two ends may have no common neighbours except the tips of the triangles they share.
        // Otherwise the move would fold separate parts of the surface onto each other.
        if (shared.Count == 0 || Near(from).Intersect(Near(to)).Count() != shared.Count) return false;
        foreach (var t in around[from])
        {
            if (shared.Contains(t)) continue;
            var (a, b, c, _) = triangles[t];
            var before = Vector3.Cross(places[b] - places[a], places[c] - places[a]);
            Vector3 P(int corner) => places[corner == from ? to : corner];
            var after = Vector3.Cross(P(b) - P(a), P(c) - P(a));
            // Refuses a move that would turn a remaining triangle by more than about 70 degrees
            // (the cosine .35) or leave it without area.
            if (Vector3.Dot(before, after) < .35f * before.Length() * after.Length() || after.LengthSquared() < 1e-16f) return false;
            // Long thin triangles catch the light badly.
            if (Slim(after, P(a), P(b), P(c)) is var slim && slim < .10f && slim < Slim(before, places[a], places[b], places[c])) return false;
        }
        return true;
    }

    /// <summary>
    /// Twice the area over the square of the longest side: about .87 for equal sides, and towards 0
    /// for a sliver. A base of 10 with a height of .5 gives 5 / 100 = .05, which Allowed accepts
    /// only if the triangle was no better before.
    /// </summary>
    static float Slim(Vector3 across, Vector3 a, Vector3 b, Vector3 c) =>
        across.Length() / MathF.Max(Vector3.DistanceSquared(a, b), MathF.Max(Vector3.DistanceSquared(b, c), Vector3.DistanceSquared(c, a)));

    /// <summary>Goes on until so many triangles are left, or until nothing more can go.</summary>
    public List<(int A, int B, int C, int Part)> Down(int to)
    {
        while (left > to && edges.TryDequeue(out var edge, out _))
        {
            var (a, b, stampA, stampB) = edge;
            // A move refused here is gone from the queue and is offered again only when something
            // is drawn onto one of its ends.
            if (stamps[a] != stampA || stamps[b] != stampB || !Allowed(a, b)) continue;
            // Taken before the triangles change, because afterwards a has no neighbours left to
            // ask for.
            var near = Near(a).ToList();
            foreach (var t in around[a])
            {
                var (x, y, z, part) = triangles[t];
                if (x == b || y == b || z == b)
                {
                    // A triangle with both ends loses its area and dies. It keeps its slot, as the
                    // lists in around count by position; a's own list is being walked, so it is
                    // emptied only after the loop.
                    triangles[t] = (-1, -1, -1, part);
                    foreach (var corner in (ReadOnlySpan<int>)[x, y, z]) if (corner != a) around[corner].Remove(t);
                    left--;
                    continue;
                }
                triangles[t] = (x == a ? b : x, y == a ? b : y, z == a ? b : z, part);
                around[b].Add(t);
            }
            around[a].Clear();
            stamps[a]++;
            // The target also takes over the planes, so later moves are still measured against the
            // surface that has gone.
            for (var i = 0; i < 10; i++) planes[b][i] += planes[a][i];
            // The border that ran through a now runs through b. As a could only move along a
            // border, b is already known as a border vertex.
            if (onBorder.Contains(a))
                foreach (var other in near)
                    if (other != b && border.Contains((Math.Min(a, other), Math.Max(a, other)))) border.Add((Math.Min(b, other), Math.Max(b, other)));
            // The stamp must rise before the new moves are queued, or they would carry the old one
            // and be void at once.
            stamps[b]++;
            Offer(b);
            foreach (var other in near)
            {
                if (other == b || fixedPlace[other]) continue;
                if (!onBorder.Contains(other) || border.Contains((Math.Min(other, b), Math.Max(other, b))))
                    edges.Enqueue((other, b, stamps[other], stamps[b]), Cost(other, b));
            }
        }
        // A new list of the living triangles, which later calls leave alone. It may hold more than
        // asked for if the queue ran dry, or slightly fewer, since one move can remove two at
        // once.
        return triangles.FindAll(t => t.A >= 0);
    }
}
