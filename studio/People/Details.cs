/*
 * Builds toes and nails as nets of their own, and works out a colour for each vertex of a net.
 * Toes and FingerNails go through both sides, mirror the measures in X, make one net per digit and
 * join them all into one. Both hand their net to Nail, which adds its points and faces to it.
 * Tints works on a net whose faces are in place: it knows nails by the part that Nail gave their
 * faces, and painted ones by the net having picture coordinates.
 */
using Engine;
using Studio.Shapes;

namespace Studio.People;

/// <summary>What is too small for the body's own net: toes and nails, and the rosy places of the skin.</summary>
static class Details
{
    /// <summary>Ten toes that grow out of the feet; each with its nail.</summary>
    public static Net Toes(int fineness)
    {
        var all = new Net();
        foreach (var side in (int[])[-1, 1])
            for (var toe = 0; toe < Figure.Toes.Count; toe++)
            {
                // The loop has one variable for all its turns, so the closure below takes a copy
                // to keep its own toe.
                var number = toe;
                var (root, tip, thick) = Figure.Toes[toe];
                // The form is asked in the unmirrored foot's space: on side -1 a point at X = -.05
                // is looked up at +.05.
                Solid solid = at => Figure.Toe(number, at with { X = at.X * side });
                (root.X, tip.X) = (root.X * side, tip.X * side);
                var along = Vector3.Normalize(tip - root);
                var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along));
                var up = Vector3.Cross(along, across);

                // From inside the foot to the rounded tip.
                var net = new Net();
                // The first half of the rings runs from root to tip, the rest closes over the end.
                // With 5 rings, ring 2 lies .8 of the way; ring 4 is at the tip, 54 degrees into
                // the rounding, and .59 as wide.
                int around = fineness == 0 ? 8 : 14, rings = fineness == 0 ? 5 : 9;
                Vector3 Ring(int ring, int i)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
                    var end = MathF.Max(0, (ring - rings / 2f) / (rings / 2f)) * MathF.PI / 2;
                    var middle = Vector3.Lerp(root, tip, MathF.Min(1, ring / (rings / 2f))) + along * (MathF.Sin(end) * thick);
                    return middle + (across * sin + up * cos) * thick * MathF.Max(MathF.Cos(end), .02f);
                }
                var last = net.Grow([.. Enumerable.Range(0, around).Select(i => net.Add(Ring(0, i)))], BodyNet.Leg, Enumerable.Range(1, rings - 1).Select(ring => (Func<int, Vector3>)(i => Ring(ring, i))))[^1];
                // Rings stop before they shrink to a point, so one face over the last ring closes
                // the toe.
                net.Face(BodyNet.Leg, last);
                // This comes before the nail, whose points get their own heights over the skin and
                // must keep them.
                net.Onto(solid).Outwards(solid);
                Nail(net, solid, tip + along * thick * .30f, along, up, thick * .62f, thick * .60f, fineness);
                // Only now are the nail's points there too, and they need weights like the rest.
                foreach (var at in net.Places) net.Grip.Add(Held(side, at));
                all.With(net);
            }
        return all;

        static float[] Held(int side, Vector3 at)
        {
            var grip = new float[Skeleton.Bones.Length];
            // The weight passes from foot to toes between Z .056 and .080, half each at .068; the
            // two always add up to 1.
            var toes = Math.Clamp((at.Z - .056f) / .024f, 0, 1);
            var name = side < 0 ? "L" : "R";
            grip[Skeleton.Index($"Bip001 {name} Toe0")] = toes;
            grip[Skeleton.Index($"Bip001 {name} Foot")] = 1 - toes;
            return grip;
        }
    }

    public static Net FingerNails(int fineness)
    {
        var all = new Net();
        foreach (var side in (int[])[-1, 1])
            for (var finger = 0; finger < 5; finger++)
            {
                var (along, tip, thin) = BareHand.End(finger);
                (along.X, tip.X) = (along.X * side, tip.X * side);
                // The thumb's nail looks forward and up.
                var up = finger == 0 ? Vector3.Normalize(new(side * -.35f, 1, .35f)) : Vector3.UnitY;
                var (net, length) = (new Net(), thin * .92f);
                // The middle is set back by the nail's half length, so its front edge aims .58 of
                // the finger's thickness beyond the tip, whatever that length is.
                Nail(net, BareHand.Skin, tip + along * (thin * .58f - length), along, up, thin * .78f, length, fineness, BareHand.OfNail);
                all.With(net.On($"{(side < 0 ? "L" : "R")} Finger{finger}2"));
            }
        return all;
    }

    // A rounded patch that lies a hair's breadth on the skin.
    static void Nail(Net net, Solid skin, Vector3 middle, Vector3 along, Vector3 up, float wide, float length, int fineness, Func<float, float, Vector2>? picture = null)
    {
        var across = Vector3.Normalize(Vector3.Cross(up, along));
        int around = fineness == 0 ? 8 : 12;
        int Point(float x, float y, float proud)
        {
            if (picture != null) net.Uv.Add(picture(x, y));
            // Points start above the nail's plane, 1.2 half widths up in the middle and .72 at the
            // sides, and are brought onto the skin from there.
            return net.Add(skin.Onto(middle + across * (x * wide) + along * (y * length) + up * (wide * 1.2f * (1 - x * x * .4f)), 8, proud));
        }
        var patch = new Net();
        int[] Oval(float size, float proud) => [.. Enumerable.Range(0, around).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
            // A square with round corners.
            var round = size / MathF.Pow(MathF.Pow(MathF.Abs(sin), 3.2f) + MathF.Pow(MathF.Abs(cos), 3.2f), 1 / 3.2f);
            return Point(sin * round, cos * round, proud);
        })];
        // The rim is sunk a little below the skin, so that no gap shows under the raised edge.
        int[] rim = Oval(1, -.0002f), edge = Oval(.90f, .00045f), inner = Oval(.5f, .0006f);
        var top = Point(0, 0, .0006f);
        for (var i = 0; i < around; i++)
        {
            var next = (i + 1) % around;
            patch.Face(BodyNet.Nail, rim[i], rim[next], edge[next], edge[i]);
            patch.Face(BodyNet.Nail, edge[i], edge[next], inner[next], inner[i]);
            patch.Face(BodyNet.Nail, inner[i], inner[next], top);
        }
        // The points were added to the net, so the faces' numbers hold only in its list. The patch
        // borrows that list to turn its own faces towards up, and leaves the net's other faces
        // alone.
        patch.Places = net.Places;
        patch.Outwards(at => Vector3.Dot(at - middle, up));
        foreach (var face in patch.Faces) net.Face(BodyNet.Nail, face);
    }

    /// <summary>What the skin's colour is multiplied by: rosy where bones lie close below it, and on the nails.</summary>
    public static uint[] Tints(Net net)
    {
        var nails = new HashSet<int>(Enumerable.Range(0, net.Faces.Count).Where(f => net.Parts[f] == BodyNet.Nail).SelectMany(f => net.Faces[f]));
        var rosy = new List<(Vector3 Place, float Reach, float Strength)>
        {
            (new(.050f, .381f, .034f), .026f, .55f), (new(.288f, 1.018f, -.024f), .022f, .5f),
            (new(.050f, .020f, -.052f), .022f, .6f), (new(.050f, .008f, .100f), .020f, .5f), (new(.099f, 1.05f, 0), .03f, .25f),
        };
        for (var f = 0; f < 5; f++)
        {
            rosy.Add((Figure.Finger(f).Tip, .009f, .7f));
            if (f > 0) rosy.Add((Figure.Finger(f).Root + new Vector3(0, .008f, 0), .007f, .45f));
        }
        return [.. net.Places.Select((at, i) =>
        {
            // Those of her fingers are painted.
            if (nails.Contains(i)) return net.Uv.Count > 0 ? uint.MaxValue : new Color(1, .885f, .89f).Packed;
            // Both sides share one list of places. This changes only the lambda's copy, not the
            // net.
            at.X = MathF.Abs(at.X);
            float blush = 0;
            // The strongest place wins and they don't add up, so overlapping ones get no redder.
            // At one reach from its middle a strength of .55 has fallen to about .20.
            foreach (var (place, reach, strength) in rosy) blush = MathF.Max(blush, strength * MathF.Exp(-Vector3.DistanceSquared(at, place) / (reach * reach)));
            return Color.Lerp(Color.White, new Color(1, .80f, .77f), blush).Packed;
        })];
    }
}
