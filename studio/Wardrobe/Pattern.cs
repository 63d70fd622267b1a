using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>The sewing pattern: a garment is cut into pieces along its sides, each is laid flat without much stretching, and all
/// of them find their place in one picture.</summary>
sealed class Pattern
{
    /// <summary>The garment with its seams open: vertices on them are there once for each piece.</summary>
    public readonly Net Net = new();

    /// <summary>Which vertex of the garment each one was.</summary>
    public readonly List<int> Was = [];

    /// <summary>The piece on which each lies; even ones are in front.</summary>
    public readonly List<int> Pieces = [];

    /// <summary>Whether a vertex belongs to what swings from the waist.</summary>
    public bool Swings(int vertex) => Garment.WithoutTier(Pieces[vertex] / 8) is Garment.Swinging or Garment.Airy;

    /// <summary>Where each lies on the flat pieces, in metres.</summary>
    public readonly Vector2[] Flat;

    public Pattern(Net garment, Func<Vector3, int> piece, Func<int, (Vector3 Right, Vector3 Out)> seen)
    {
        var normals = garment.Normals();
        var names = new Dictionary<(int, int), int>();
        int[] pieces = [.. garment.Faces.Select((face, f) => piece(face.Aggregate(Vector3.Zero, (sum, corner) => sum + garment.Places[corner]) / face.Length) + 8 * garment.Parts[f])];
        JoinSnippets(garment, pieces);
        for (var f = 0; f < garment.Faces.Count; f++)
        {
            var (face, on) = (garment.Faces[f], pieces[f]);
            Net.Face(garment.Parts[f], Array.ConvertAll(face, corner =>
            {
                if (names.TryGetValue((corner, on), out var known)) return known;
                Was.Add(corner);
                Pieces.Add(on);
                if (garment.Grip.Count > 0) Net.Grip.Add(garment.Grip[corner]);
                return names[(corner, on)] = Net.Add(garment.Places[corner]);
            }));
        }
        Flat = new Vector2[Net.Places.Count];
        foreach (var own in Enumerable.Range(0, Flat.Length).GroupBy(i => Pieces[i]))
        {
            // Seen from its own side a piece is narrow at the edges. What lies further back is moved outwards, so nothing is folded.
            var (right, out_) = seen(own.Key % 8);
            var nearest = own.Max(i => Vector3.Dot(Net.Places[i], out_));
            foreach (var i in own)
            {
                var (at, normal) = (Net.Places[i], normals[Was[i]]);
                var away = new Vector2(Vector3.Dot(normal, right), normal.Y);
                // Over the shoulder cloth runs back, not to the side.
                if (MathF.Abs(at.X) < .095f && at.Y is > .985f and < 1.064f) away = new(0, away.Length());
                Flat[i] = new Vector2(Vector3.Dot(at, right), at.Y) + away * (nearest - Vector3.Dot(at, out_));
            }
        }
        Spread(260);
        for (var i = 0; i < 8 && Unfold(); i++) Spread(30);
        Unfold();
        Pack();
    }

    /// <summary>A few faces beyond a seam that hang together with nothing of their own piece go to their neighbours': alone they would
    /// lie somewhere on the picture.</summary>
    static void JoinSnippets(Net garment, int[] pieces)
    {
        var sides = new Dictionary<(int, int), List<int>>();
        for (var f = 0; f < pieces.Length; f++)
            for (var i = 0; i < garment.Faces[f].Length; i++)
            {
                int a = garment.Faces[f][i], b = garment.Faces[f][(i + 1) % garment.Faces[f].Length];
                if (!sides.TryGetValue((Math.Min(a, b), Math.Max(a, b)), out var both)) sides[(Math.Min(a, b), Math.Max(a, b))] = both = [];
                both.Add(f);
            }
        var near = new List<int>[pieces.Length];
        for (var f = 0; f < near.Length; f++) near[f] = [];
        foreach (var both in sides.Values)
            foreach (var one in both)
                foreach (var other in both)
                    if (one != other) near[one].Add(other);
        var seen = new bool[pieces.Length];
        for (var first = 0; first < pieces.Length; first++)
        {
            if (seen[first]) continue;
            List<int> island = [first];
            seen[first] = true;
            for (var i = 0; i < island.Count; i++)
                foreach (var other in near[island[i]])
                    if (!seen[other] && pieces[other] == pieces[first])
                    {
                        seen[other] = true;
                        island.Add(other);
                    }
            if (island.Count > 30) continue;
            int[] beside = [.. island.SelectMany(f => near[f]).Select(f => pieces[f]).Where(on => on != pieces[first] && on / 8 == pieces[first] / 8)];
            if (beside.Length > 0) foreach (var f in island) pieces[f] = beside[0];
        }
    }

    /// <summary>Every edge and diagonal pulls until it is as long as in the cloth.</summary>
    void Spread(int rounds)
    {
        var ties = new SortedDictionary<(int, int), float>();
        foreach (var face in Net.Faces)
            for (var i = 0; i < face.Length; i++)
                for (var k = i + 1; k < face.Length; k++)
                {
                    var (a, b) = (Math.Min(face[i], face[k]), Math.Max(face[i], face[k]));
                    ties[(a, b)] = Vector3.Distance(Net.Places[a], Net.Places[b]);
                }
        (int A, int B, float Length)[] all = [.. ties.Select(tie => (tie.Key.Item1, tie.Key.Item2, tie.Value))];
        for (var round = 0; round < rounds; round++)
        {
            // Back and forth, so that neither end is favoured.
            for (var i = 0; i < all.Length; i++)
            {
                var (a, b, length) = all[round % 2 == 0 ? i : all.Length - 1 - i];
                var off = Flat[b] - Flat[a];
                var now = off.Length();
                if (now < 1e-7f) continue;
                var move = off * ((now - length) / now * .42f);
                Flat[a] += move;
                Flat[b] -= move;
            }
        }
    }

    float Area(int[] face)
    {
        float sum = 0;
        for (var i = 0; i < face.Length; i++) sum += Flat[face[i]].X * Flat[face[(i + 1) % face.Length]].Y - Flat[face[i]].Y * Flat[face[(i + 1) % face.Length]].X;
        return sum;
    }

    /// <summary>Where a face still lies on its back, its corners go between their neighbours until it doesn't.</summary>
    bool Unfold()
    {
        // Corners run clockwise as seen from outside; to the right and up are as seen from outside too, or the other way round.
        var turn = MathF.Sign(Net.Faces.Sum(face => Area(face)));
        var near = Net.Neighbours();
        for (var round = 0; round < 200; round++)
        {
            var folded = new SortedSet<int>();
            foreach (var face in Net.Faces)
                for (var i = 0; i < face.Length; i++)
                {
                    Vector2 a = Flat[face[i]], b = Flat[face[(i + 1) % face.Length]], c = Flat[face[(i + 2) % face.Length]];
                    if (((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X)) * turn >= 0) continue;
                    foreach (var corner in face) folded.Add(corner);
                }
            if (folded.Count == 0) return round > 0;
            foreach (var i in folded) Flat[i] = Vector2.Lerp(Flat[i], near[i].Aggregate(Vector2.Zero, (sum, other) => sum + Flat[other]) / near[i].Length, .6f);
        }
        return true;
    }

    /// <summary>All pieces find their place in the picture.</summary>
    void Pack()
    {
        const float gap = .012f;
        var boxes = Pieces.Distinct().Order().Select(piece =>
        {
            int[] own = [.. Enumerable.Range(0, Flat.Length).Where(i => Pieces[i] == piece)];
            Vector2 low = new(float.MaxValue), high = -low;
            foreach (var i in own) (low, high) = (Vector2.Min(low, Flat[i]), Vector2.Max(high, Flat[i]));
            return (own, low, size: high - low);
        }).ToList();
        boxes = [.. boxes.OrderByDescending(box => box.size.Y)];

        // Rows of pieces, in a square as small as possible.
        float Place(float width, Action<int, Vector2>? put = null)
        {
            float x = gap, y = gap, row = 0;
            for (var i = 0; i < boxes.Count; i++)
            {
                if (x > gap && x + boxes[i].size.X + gap > width) (x, y, row) = (gap, y + row + gap, 0);
                put?.Invoke(i, new(x, y));
                x += boxes[i].size.X + gap;
                row = MathF.Max(row, boxes[i].size.Y);
            }
            return y + row + gap;
        }
        var widest = boxes.Max(box => box.size.X) + 2 * gap;
        var width = Enumerable.Range(0, 60).Select(i => widest * (1 + i * .05f)).MinBy(width => MathF.Max(width, Place(width)));
        var side = MathF.Max(width, Place(width));
        Net.Uv = [.. new Vector2[Flat.Length]];
        Place(width, (piece, corner) =>
        {
            var (own, low, size) = boxes[piece];
            foreach (var i in own) Net.Uv[i] = (Flat[i] - low + corner) / side;
            // Patterns are counted from the piece's middle.
            foreach (var i in own) Flat[i] -= low with { X = low.X + size.X / 2 };
        });
    }
}
