/*
 * Finds the naked edges of a cut garment and adds strips of faces that hide them. Edges are
 * counted on the uncut body net, since the pattern may hold one vertex several times, and
 * Pattern.Was leads back from its vertices to those of the body. Rings then makes the new vertices
 * for each edge vertex, and the strips join them along the edge.
 */
using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>No naked edge: loose cloth turns round and goes a little way up inside, tight cloth dives into the skin.</summary>
static class Hem
{
    /// <summary>Returns the vertices that make the hem's line.</summary>
    public static HashSet<int> Turn(Net body, Pattern pattern, bool loose)
    {
        // Keyed with the smaller index first, so that two neighbours count the same edge. A count
        // of 1 means that nothing lies on the other side.
        var edges = new Dictionary<(int, int), int>();
        foreach (var face in body.Faces)
            for (var i = 0; i < face.Length; i++)
            {
                int a = face[i], b = face[(i + 1) % face.Length];
                edges[(Math.Min(a, b), Math.Max(a, b))] = edges.GetValueOrDefault((Math.Min(a, b), Math.Max(a, b))) + 1;
            }
        var net = pattern.Net;
        var normals = body.Normals();
        var ways = new Vector3[body.Places.Count];
        var open = new List<(int A, int B, int Part)>();
        for (var f = 0; f < net.Faces.Count; f++)
        {
            var face = net.Faces[f];
            // A turned hem would lie on net like a hard band.
            if (net.Parts[f] == Garment.Airy) continue;
            for (var i = 0; i < face.Length; i++)
            {
                int a = face[i], b = face[(i + 1) % face.Length], wasA = pattern.Was[a], wasB = pattern.Was[b];
                if (edges[(Math.Min(wasA, wasB), Math.Max(wasA, wasB))] != 1) continue;
                open.Add((a, b, net.Parts[f]));
                // Points along the cloth and away from its face. Both edges at a vertex add their
                // share, which makes the hem turn corners evenly.
                var way = Vector3.Cross(body.Places[wasB] - body.Places[wasA], normals[wasA] + normals[wasB]);
                ways[wasA] += way;
                ways[wasB] += way;
            }
        }
        (float Out, float In)[] thick = [(.0018f, .0003f), (.0026f, .0024f), (.0014f, .0048f), (-.010f, .0056f)], between = [(0, .0010f), (0, .0022f), (0, .0032f), (0, .0042f)], tight = [(0, .0034f)];
        var names = new Dictionary<int, int[]>();
        int[] Rings(int i)
        {
            // Neighbouring edges share their vertex, so its rings are made once and the strips
            // stay joined.
            if (names.TryGetValue(i, out var known)) return known;
            var (place, way, normal) = (net.Places[i], Vector3.Normalize(ways[pattern.Was[i]]), normals[pattern.Was[i]]);
            // Between her legs there is no room for a thick one.
            var room = place.Y is > .45f and < .68f ? Motion.Curves.Ease((MathF.Abs(place.X) - .022f) / .026f) : 1;
            // Between the legs the rings are slim up to .022 from the middle and have full
            // thickness from .048.
            return names[i] = [.. (loose ? thick.Zip(between, (wide, slim) => (Out: float.Lerp(slim.Out, wide.Out, room), In: float.Lerp(slim.In, wide.In, room))) : tight).Select(ring =>
            {
                // A new vertex moves with the bones of the edge vertex it came from.
                net.Grip.Add(net.Grip[i]);
                net.Uv.Add(net.Uv[i]);
                return net.Add(place + way * ring.Out - normal * ring.In);
            })];
        }
        foreach (var (a, b, part) in open)
        {
            int[] ofA = [a, .. Rings(a)], ofB = [b, .. Rings(b)];
            for (var ring = 0; ring < ofA.Length - 1; ring++) net.Face(part, ofB[ring], ofA[ring], ofA[ring + 1], ofB[ring + 1]);
        }
        // Holds the old edge vertices as well as the new ones.
        return [.. names.Keys, .. names.Values.SelectMany(ring => ring)];
    }
}
