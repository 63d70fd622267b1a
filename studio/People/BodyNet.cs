/*
 * Builds the closed skin net of the body, with bone weights for each vertex, and hands it out at
 * three finenesses. Build grows a torso from stacked rings, leaves openings in it, and grows neck,
 * arms, fingers and legs out of their rims, so neighbouring limbs share vertices. It then drops
 * unused points, evens the net out on Figure.Body, and only then asks Grip for weights, which
 * depend on the final places and on the Limb noted for each vertex. The finer nets are refined
 * from the coarse one. All three are cached and shared, so a caller that wants to change one must
 * copy its lists first, as BodyMeshes does.
 */
using Studio.Shapes;

namespace Studio.People;

/// <summary>The skin of the body as a net whose rings follow the limbs, held by the bones. Each limb grows out of a hole in
/// what it hangs on; then the net is evened out on the figure's surface.</summary>
public static class BodyNet
{
    /// <summary>
    /// These numbers mark faces, not vertices. BodyMeshes adds 10 and 11 of its own to the same
    /// list, so a new part must avoid those too.
    /// </summary>
    public const int Body = 0, Arm = 1, Hand = 2, Leg = 3, Nail = 4;

    /// <summary>Above this the neck belongs to the head; the body's own goes on a little way inside it.</summary>
    public const float NeckLine = 1.070f;

    /// <summary>
    /// Each level is built on first use from the one before it, so asking for the finest also
    /// builds the other two.
    /// </summary>
    static readonly Lazy<Net> coarse = new(Build), middle = new(() => Finer(coarse.Value)), fine = new(() => Finer(middle.Value));

    /// <summary>About 5,000, 19,000 or 76,000 vertices. All of them hold the same way.</summary>
    public static Net At(int fineness) => fineness switch { 0 => coarse.Value, 1 => middle.Value, _ => fine.Value };

    /// <summary>
    /// No weights are worked out here: Grip runs only for the coarse net, and the finer ones live
    /// on what Refined carries over.
    /// </summary>
    static Net Finer(Net net) => net.Refined().Relax(3, _ => .15f, Figure.Body).Onto(Figure.Body);

    // ------------------------------------------------------------------ growing

    static readonly (float High, float Front, float Low, float Back)[] fan =
    [
        (.074f, .012f, .066f, -.031f), (.068f, .016f, .048f, -.047f), (.062f, .021f, .028f, -.054f), (.056f, .026f, .010f, -.050f), (.051f, .031f, .001f, -.036f), (.046f, .037f, .000f, -.020f),
        (.041f, .044f, .000f, -.003f), (.036f, .052f, .000f, .014f), (.032f, .060f, .000f, .031f), (.028f, .068f, .000f, .048f), (.022f, .077f, .001f, .064f),
    ];

    /// <summary>What a vertex of the coarse net was grown for.</summary>
    sealed record Limb(string Kind, int Side = 0, int Finger = 0);

    /// <summary>
    /// The order matters: rims must exist before a limb can grow from them, and Belongs must follow
    /// each growth before the next begins.
    /// </summary>
    static Net Build()
    {
        var net = new Net();
        var limbs = new List<Limb>();
        // Labels all vertices added since the last call, which keeps limbs parallel to net.Places.
        // A forgotten call would give those vertices to the next limb, and so to the wrong bones.
        void Belongs(Limb limb) { while (limbs.Count < net.Places.Count) limbs.Add(limb); }

        // 21 rings from .672 up to .986, then two wider steps. The last three rings, from .986 to
        // 1.046, frame the armholes.
        float[] heights = [.. Enumerable.Range(0, 21).Select(i => .672f + i * .0157f), 1.016f, 1.046f];
        Func<int, Vector3> Around(float height) => Round(new(0, height, -.004f), Vector3.UnitX, Vector3.UnitZ, height > 1.03f ? .066f : .078f, height > 1.03f ? .040f : .054f, 8, 8);
        int[] first = [.. Enumerable.Range(0, 32).Select(i => net.Add(Around(heights[0])(i)))];
        var top = heights.Length - 3;
        // Two rows of cells stay open on each side, eight cells wide: 8 to 15 round +X and 24 to
        // 31 round -X. GrowArm reads the same rows and columns, so both places must change
        // together.
        var torso = net.Grow(first, Body, heights.Skip(1).Select(Around), (row, i) => row >= top && (i is >= 8 and < 16 || i >= 24));

        var shoulders = net.Fill(torso[^1], 8, 8);
        // The middle 4 by 4 cells get no faces. Their rim has 16 points, as many as a neck ring
        // with 4 cells and 4 rows.
        net.Faced(shoulders, Body, (a, b) => a is >= 2 and < 6 && b is >= 2 and < 6);
        Belongs(new("torso"));
        net.Grow(Net.Ring(shoulders, 2, 2, 4, 4), Body, Steps(1.056f, 1.100f, 6).Select(y => Round(new(0, y, -.008f), Vector3.UnitX, Vector3.UnitZ, .033f, .033f, 4, 4)));
        Belongs(new("neck"));
        // The seat gets no faces at all: each leg takes one half of it, 4 by 8 cells, and the
        // column between them belongs to both rims.
        var seat = net.Fill(torso[0], 8, 8);
        Belongs(new("torso"));

        foreach (var side in (int[])[-1, 1])
        {
            GrowArm(side, torso.Skip(top).ToArray());
            GrowLeg(side);
        }

        // Only what has faces; the grids were fuller than needed.
        var used = new HashSet<int>(net.Faces.SelectMany(face => face));
        // Inner points of the openings, such as the one in the middle of the thumb's 3 by 3 grid,
        // have no face. Here and below the vertices are passed in the same order, so kept[i] still
        // describes order.Places[i].
        Limb[] kept = [.. limbs.Where((_, i) => used.Contains(i))];
        var order = new Net { Parts = net.Parts };
        var names = new int[net.Places.Count];
        for (var i = 0; i < names.Length; i++) if (used.Contains(i)) names[i] = order.Add(net.Places[i]);
        // Faces keep their number and order and only their corners are renumbered, so the old
        // Parts list still fits.
        order.Faces = [.. net.Faces.Select(face => Array.ConvertAll(face, corner => names[corner]))];

        float Pull(int i) => kept[i].Kind switch { "torso" => .5f, "neck" => .3f, "finger" => .12f, "hand" => .25f, "leg" when order.Places[i].Y < .06f => .25f, _ => .15f };
        order.Onto(Figure.Body, 3).Relax(70, Pull, Figure.Body).Onto(Figure.Body).Outwards(Figure.Body);
        // The neck's end slips inside the head.
        for (var i = 0; i < kept.Length; i++)
            if (order.Places[i] is var at && kept[i].Kind == "neck" && at.Y > NeckLine + .004f) order.Places[i] = new(at.X * .97f, at.Y, -.008f + (at.Z + .008f) * .97f);

        for (var i = 0; i < kept.Length; i++) order.Grip.Add(Grip(kept[i], order.Places[i]));
        // Evens out the weights between neighbours, most strongly on the trunk, the upper thigh
        // and near the shoulder, where limbs with different chains of bones meet.
        order.SmoothGrip(10, i => kept[i].Kind switch { "torso" => .5f, "leg" => order.Places[i].Y > .57f ? .5f : .1f, "arm" => MathF.Abs(order.Places[i].X) < .15f ? .4f : .1f, _ => .08f });
        return order;

        void GrowArm(int side, int[][] rows)
        {
            var hole = new int[9, 3];
            // The first index runs from back to front on both sides. On the left the ring is
            // therefore read backwards, from point 0 through 31 down to 24.
            for (var z = 0; z <= 8; z++)
                for (var y = 0; y <= 2; y++) hole[z, y] = rows[y][side > 0 ? 8 + z : (32 - z) % 32];
            Func<int, Vector3> Section(float x, float wide, float high) => Round(new(x * side, 1.017f, 0), Vector3.UnitZ, Vector3.UnitY, wide, high, 8, 2);
            var arm = net.Grow(Net.Ring(hole, 0, 0, 8, 2), Arm, Steps(.112f, .452f, 32).Select(x => Section(x, .0305f - (x - .1f) * .042f, .0305f - (x - .1f) * .042f)));
            Belongs(new("arm", side));

            const int thumbAt = 2;
            // Cells 8 and 9 lie round the frontmost point of the ring, number 9. Left open over
            // two rows, they make the 2 by 2 opening for the thumb.
            var hand = net.Grow(arm[^1], Hand, Steps(.461f, .519f, 7).Select(x => Section(x, .016f + (x - .45f) * .19f, .011f)), (row, i) => i is 8 or 9 && row is >= thumbAt and < thumbAt + 2);
            var end = net.Fill(hand[^1], 8, 2);
            Belongs(new("hand", side));
            // The end of the hand is 8 cells wide and each finger takes two: finger 1 starts at
            // column 6, at the front, and finger 4 at column 0. Together they cover it, so it
            // needs no faces of its own.
            for (var f = 1; f < 5; f++) GrowFinger(side, f, Net.Ring(end, 8 - 2 * f, 0, 2, 2), Vector3.UnitZ);

            var thumb = new int[3, 3];
            for (var x = 0; x <= 2; x++)
                for (var y = 0; y <= 2; y++) thumb[x, y] = hand[thumbAt + x][8 + y];
            GrowFinger(side, 0, Net.Ring(thumb, 0, 0, 2, 2), Vector3.Normalize(new(side * .69f, 0, -.72f)));
        }

        void GrowFinger(int side, int finger, int[] ring, Vector3 across)
        {
            var (root, tip) = Figure.Finger(finger);
            (root.X, tip.X) = (root.X * side, tip.X * side);
            var (thick, thin) = Figure.Fingers[finger];
            var along = Vector3.Normalize(tip - root);
            // The last, smaller ring lies beyond the tip by .7 of the thin radius and rounds the
            // end before it is closed.
            var rings = net.Grow(ring, Hand, Steps(finger == 0 ? .25f : .12f, 1, 8).Select(t => Round(Vector3.Lerp(root, tip, t), across, Vector3.UnitY, float.Lerp(thick, thin, t), float.Lerp(thick, thin, t), 2, 2))
                .Append(Round(tip + along * thin * .7f, across, Vector3.UnitY, thin * .6f, thin * .6f, 2, 2)));
            net.Faced(net.Fill(rings[^1], 2, 2), Hand);
            Belongs(new("finger", side, finger));
        }

        void GrowLeg(int side)
        {
            var rings = new List<Func<int, Vector3>>();
            void Section(float y, float z, float turned, float wide, float deep)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turned));
                // Without a turn the ring lies level. A turn lifts its front, so that it can pass
                // from shin to foot.
                rings.Add(Round(new(side * .0503f, y, z), Vector3.UnitX, new(0, sin, cos), wide, deep, 4, 8));
            }
            foreach (var y in Steps(.650f, .084f, 40)) Section(y, 0, 0, .0205f + (y - .08f) * .045f, .0205f + (y - .08f) * .045f);
            // Round the heel the rings open like a fan: where each touches the instep and the sole.
            foreach (var (high, front, low, back) in fan)
                Section((high + low) / 2, (front + back) / 2, float.RadiansToDegrees(MathF.Atan2(high - low, front - back)), .0225f, Vector2.Distance(new(high, front), new(low, back)) / 2);
            var leg = net.Grow(Net.Ring(seat, side < 0 ? 0 : 4, 0, 4, 8), Leg, rings);
            net.Faced(net.Fill(leg[^1], 4, 8), Leg);
            Belongs(new("leg", side));
        }
    }

    static IEnumerable<float> Steps(float from, float to, int count) => Enumerable.Range(0, count).Select(i => from + (to - from) * i / (count - 1));

    /// <summary>The points of a ring round a middle, in the order of Net.Ring for a rectangle so wide and high.</summary>
    static Func<int, Vector3> Round(Vector3 middle, Vector3 across, Vector3 up, float wide, float high, int cells, int rows) => i =>
    {
        // Point 0 is a corner of the rectangle and point cells / 2 lies opposite to up. With 4
        // cells and 8 rows there are 24 points, 15 degrees apart, and point 2 is the lowest. A
        // different start would twist the limb against its rim.
        var (sin, cos) = MathF.SinCos((i - cells / 2f) * MathF.PI / (cells + rows));
        return middle + across * (sin * wide) - up * (cos * high);
    };

    // ------------------------------------------------------------------ holding

    static float[] Grip(Limb limb, Vector3 at)
    {
        var grip = new float[Skeleton.Bones.Length];
        var side = limb.Side < 0 ? "L" : "R";
        var out_ = MathF.Abs(at.X);
        // The numbers of the first bone are never read, as it holds everything before the second
        // joint. The shares add up to 1 only while the zones of neighbouring joints don't overlap:
        // those of the elbow, .260 to .288 and .288 to .316, just touch.
        void Chain(float along, params (string Bone, float From, float Half)[] joints)
        {
            // Each bone takes over from the one before it across its joint.
            for (var i = 0; i < joints.Length; i++)
            {
                var here = i == 0 ? 1 : Over(along, joints[i].From, joints[i].Half);
                var next = i == joints.Length - 1 ? 0 : Over(along, joints[i + 1].From, joints[i + 1].Half);
                grip[Skeleton.Index("Bip001 " + joints[i].Bone)] += here * (1 - next);
            }
        }

        switch (limb.Kind)
        {
            case "torso" or "neck":
                Chain(at.Y, ("Pelvis", 0, 0), ("Spine", .765f, .04f), ("Spine1", .850f, .04f), ("Spine2", .940f, .04f), ("Neck", 1.052f, .018f), ("Head", 1.100f, .020f));
                break;
            case "arm":
                Chain(out_, ("Spine2", 0, 0), ($"{side} UpperArm", .099f, .030f), ($"{side} Elbow", .274f, .014f), ($"{side} Forearm", .302f, .014f), ($"{side} Hand", .456f, .016f));
                break;
            case "hand":
                Chain(out_, ($"{side} Forearm", 0, 0), ($"{side} Hand", .456f, .016f));
                break;
            case "finger":
                var root = Skeleton.Place($"Bip001 {side} Finger{limb.Finger}");
                var second = Skeleton.Place($"Bip001 {side} Finger{limb.Finger}1");
                var length = Vector3.Distance(root, second);
                // Measured along the first bone from its root, so negative values still lie in the
                // hand. The third joint is set at twice the first bone's length.
                Chain(Vector3.Dot(at - root, Vector3.Normalize(second - root)), ($"{side} Hand", 0, 0), ($"{side} Finger{limb.Finger}", 0, .006f),
                    ($"{side} Finger{limb.Finger}1", length, .006f), ($"{side} Finger{limb.Finger}2", length * 2, .005f));
                break;
            case "leg":
                // The front of the foot is divided by how far forward it lies, the rest by height.
                // Height is negated because a chain must run upwards in number from its first
                // bone: at .378 the Knee bone alone holds.
                if (at.Y < .06f && at.Z > .03f) Chain(at.Z, ($"{side} Foot", 0, 0), ($"{side} Toe0", .068f, .012f));
                else Chain(-at.Y, ("Pelvis", 0, 0), ($"{side} Thigh", -.668f, .030f), ($"{side} Knee", -.396f, .018f), ($"{side} Calf", -.360f, .018f), ($"{side} Foot", -.074f, .020f));
                break;
        }
        // Torso vertices have no side of their own, so the sign of X chooses it, and 0 counts as
        // right.
        if (limb.Kind is "torso" or "leg" && at.Y is > .35f and < .78f) Groin(grip, at, limb.Side < 0 || limb.Side == 0 && at.X < 0 ? "L" : "R");
        return grip;
    }

    /// <summary>Trunk and thigh meet along a slanted line, as in a real groin, and the half bone lies between them.</summary>
    static void Groin(float[] grip, Vector3 at, string side)
    {
        int pelvis = Skeleton.Index("Bip001 Pelvis"), hip = Skeleton.Index($"Bip001 {side} Hip"), thigh = Skeleton.Index($"Bip001 {side} Thigh");
        const float slant = 1.15f;
        // Distance from the line Y = .604 + 1.15 |X|, positive below it.
        var below = (.604f + slant * MathF.Abs(at.X) - at.Y) / MathF.Sqrt(1 + slant * slant);
        // Only what pelvis and thigh already held is divided anew, so the total stays the same and
        // spine or knee keep theirs. On the line itself past is about .93 and under .01, so the
        // hip bone holds some 92 percent of it.
        float shared = grip[pelvis] + grip[thigh], past = Over(below, -.012f, .018f), under = Over(below, .016f, .018f);
        (grip[pelvis], grip[hip], grip[thigh]) = (shared * (1 - past), shared * past * (1 - under), shared * past * under);
    }

    static float Over(float at, float joint, float half)
    {
        // Rises smoothly from 0 at joint - half to 1 at joint + half, and is .5 at the joint. Half
        // must not be 0.
        var t = Math.Clamp((at - joint) / (2 * half) + .5f, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
