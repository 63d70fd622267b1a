/*
 * Builds the salon's meshes in code and saves them as models: three heaps of foam, the chair and
 * the towel. Make is the way in; each builder collects points and faces in a Net and passes it to
 * a Baker, while Make pairs the baked mesh with its surfaces. Foam is a dome shaped by measuring
 * along rays, chair and towel are tubes led along curves. Part numbers in a net lead through
 * Materials to surface names, so these have to agree between a builder and Make.
 */
using Engine;
using Studio.Brush;
using Studio.People;
using Studio.Shapes;

namespace Studio.HairSalon;

/// <summary>What stands, lies and foams in the hair salon: all of it round her, so that the mirror shows it too.</summary>
static class Things
{
    [Makes("hair salon/things")]
    static void Make(Output to)
    {
        // The kind also names the Dice in Foam, which is what sets the three heaps apart.
        for (var kind = 1; kind <= 3; kind++)
            PeopleRoom.Save(to, $"hair/foam_{kind}", new Model { Meshes = [Foam(kind)], Surfaces = [new("foam", "cotton", Color.White) { Numbers = { ["_Highlight"] = .05f } }] });
        PeopleRoom.Save(to, "hair/chair", new Model
        {
            Meshes = [Chair()],
            Surfaces = [new("cushion", "plain", Color.Hex("#5CCBC0")) { Numbers = { ["_Highlight"] = .12f } }, new("piping", "metal", Color.Hex("#F7C64B"))],
        });
        PeopleRoom.Save(to, "hair/towel", new Model { Meshes = [Towel()], Surfaces = [new("towel", "terry", Color.Hex("#FFF9F2")), new("stripe", "terry", Color.Hex("#6CC3F5"))] });
    }

    // ------------------------------------------------------------------ foam

    /// <summary>Bubbles on a dome, melted together: how far the heap reaches in every direction from its foot.</summary>
    static Mesh Foam(int kind)
    {
        const int around = 40, rows = 15;
        const float wide = .032f, high = .021f;
        var dice = new Dice($"hair/foam {kind}");
        // Equal steps in height give equal areas on a ball, so the bubbles don't crowd at the top;
        // up runs from about 0.99 to 0.01. The half ball is then squeezed to .032 wide and .021
        // high.
        var bubbles = Enumerable.Range(0, 44).Select(i =>
        {
            // Evenly over the half ball, as seeds on a sunflower.
            var up = 1 - (i + .5f) / 44;
            var (sin, cos) = MathF.SinCos(i * 2.39996f + dice.Between(-.25f, .25f));
            var side = MathF.Sqrt(1 - up * up);
            return (Place: new Vector3(cos * side * wide, up * high, sin * side * wide), Radius: dice.Between(.0075f, .0165f));
        }).ToArray();

        var net = new Net();
        var grid = new int[around + 1, rows + 1];
        var shade = new List<uint>();
        for (var a = 0; a <= around; a++)
            for (var r = 0; r <= rows; r++)
            {
                // The last column reuses the first one's points, which closes the seam; this needs
                // a = 0 to be done first. The next line shares the top point likewise. Both skip
                // the shade too, as there must be one colour for each point added.
                if (a == around) { grid[a, r] = grid[0, r]; continue; }
                if (r == 0 && a > 0) { grid[a, 0] = grid[0, 0]; continue; }
                // The rows go down to 1.75 radians, a little past level, so the hem dips below the
                // foot.
                var ((sinA, cosA), (sinR, cosR)) = (MathF.SinCos(a * MathF.Tau / around), MathF.SinCos(r * 1.75f / rows));
                var way = new Vector3(cosA * sinR, cosR, sinA * sinR);
                // The least reach, for rays that meet no bubble or a nearer one.
                float first = .012f, second = 0;
                foreach (var (place, radius) in bubbles)
                {
                    // Finds where the ray leaves the bubble: along is the way to the point nearest
                    // its centre, beside the squared distance left there. A centre .02 straight
                    // ahead with radius .01 gives a reach of .03.
                    var along = Vector3.Dot(way, place);
                    var beside = place.LengthSquared() - along * along;
                    if (beside >= radius * radius) continue;
                    var reach = along + MathF.Sqrt(radius * radius - beside);
                    // Keeps the two farthest reaches, as both are needed for the soft joint and
                    // the shade.
                    if (reach > first) (first, second) = (reach, first);
                    else if (reach > second) second = reach;
                }
                // The signs are turned on the way in and back, so that Join rounds the crease
                // between the farthest reaches rather than the nearest.
                grid[a, r] = net.Add(way * -Solids.Join(-first, -second, .002f));
                // Where two bubbles meet it is a little darker.
                var hollow = Math.Clamp(1 - (first - second) / .0022f, 0, 1);
                // Equal reaches give the full tint, a difference of .0011 a quarter of it, and
                // .0022 or more plain white.
                shade.Add(Color.Lerp(Color.White, Color.Hex("#DCDDF4"), hollow * hollow).Packed);
            }
        net.Faced(grid, 0);
        net.Outwards(at => at.Length());
        return new Baker("Foam", net) { Materials = [(0, "foam")], Colors = [.. shade], Levels = [int.MaxValue, 800, 600, 420] }.Bake();
    }

    // ------------------------------------------------------------------ the chair

    static Mesh Chair()
    {
        // Round her back from one arm to the other; behind her it is highest.
        static Vector3 Edge(float t, float wide)
        {
            // t = 0 and 1 are the arm ends at 118 degrees to either side, t = .5 is straight
            // behind her. The height falls from 1 there to about .74 at the ends; wide pushes the
            // curve outwards.
            var turn = float.DegreesToRadians((t * 2 - 1) * 118);
            var high = .66f + .34f * MathF.Pow(MathF.Max(0, MathF.Cos(turn * .62f)), 1.2f);
            return new(MathF.Sin(turn) * (.285f + wide), high, -MathF.Cos(turn) * (.235f + wide) + .02f);
        }
        static Vector3 Out(Vector3 at) => Vector3.Normalize(new(at.X, 0, at.Z - .02f));
        // The cushion's arms end round.
        static float Round(float t) => MathF.Sqrt(1 - MathF.Pow(Math.Clamp((MathF.Abs(2 * t - 1) - .80f) / .201f, 0, .998f), 2));
        // Round is 1 along most of the back and falls to about .1 at the ends. Dividing by .201
        // instead of .2 keeps it above zero, so the tube doesn't shrink to nothing.
        var chair = Tube.Along(t => Edge(t, 0) - new Vector3(0, .26f, 0), t => new(.27f * Round(t), .038f * Round(t)), Out, 18, 60);
        chair.With(Tube.Along(t => Edge(t, .006f), t => new(.050f, .050f), _ => Vector3.UnitY, 16, 44));
        chair.With(Tube.Along(t => Edge(t, -.036f) - new Vector3(0, .040f, 0), _ => new(.0055f, .0055f), _ => Vector3.UnitY, 8, 44, part: 1));
        // Soft ends.
        foreach (var t in (float[])[0, 1])
        {
            // The ball shares the centre line and the radius .050 of the padded roll, so it closes
            // the roll's open end without a step.
            var (net, middle) = (new Net(), Edge(t, .006f));
            const int around = 16, rows = 8;
            var grid = new int[around + 1, rows + 1];
            for (var a = 0; a <= around; a++)
                for (var r = 0; r <= rows; r++)
                {
                    var ((sinA, cosA), (sinR, cosR)) = (MathF.SinCos(a * MathF.Tau / around), MathF.SinCos(r * MathF.PI / rows));
                    grid[a, r] = a == around ? grid[0, r] : net.Add(middle + new Vector3(cosA * sinR, cosR, sinA * sinR) * .050f);
                    // One entry for each point really added, so that the list stays in step with
                    // the points when the ball is joined to the tubes.
                    if (a < around) net.Uv.Add(default);
                }
            net.Faced(grid, 0);
            // Turned outwards about its own middle before it is merged, since the chair as a whole
            // has no single middle.
            chair.With(net.Outwards(at => Vector3.Distance(at, middle)));
        }
        return new Baker("Chair", chair) { Materials = [(0, "cushion"), (1, "piping")], Levels = [int.MaxValue, 3000, 2000, 1400] }.Bake();
    }

    // ------------------------------------------------------------------ the towel

    /// <summary>Round her neck, both ends before her chest.</summary>
    static Mesh Towel()
    {
        // Used for the tube and again for counting the stripes, so both follow when it changes.
        const int rings = 56;
        Vector3[] half = [new(.050f, .885f, .086f), new(.060f, .950f, .080f), new(.067f, 1.008f, .064f), new(.070f, 1.046f, .024f), new(.050f, 1.064f, -.030f)];
        // One side from chest to neck, the point behind the neck, then the same side mirrored in
        // reverse, so that the line runs on without a jump.
        Vector3[] line = [.. half, new(0, 1.072f, -.062f), .. half.Reverse().Select(at => at with { X = -at.X })];
        static Vector3 Up(Vector3 at) => Vector3.Normalize(new Vector3(at.X * .55f, (at.Y - .985f) * 1.15f, at.Z) + new Vector3(0, .004f, 0));
        // The loop below turns a face's distance from the nearer end into a ring number: .04 * 56
        // = 2.24 falls in ring 2 and is striped, .06 * 56 = 3.36 in ring 3 and stays plain. Rings
        // 2, 4 and 5 make a narrow and a broad stripe.
        var net = Tube.Along(Tube.Path(line), t => new(t is < .01f or > .99f ? .029f : .031f, .0060f), Up, 16, rings);
        // Two stripes across each end: a towel, and no waistcoat.
        for (var f = 0; f < net.Faces.Count; f++)
            if ((int)(rings * net.Faces[f].Average(i => MathF.Min(net.Uv[i].Y, 1 - net.Uv[i].Y))) is 2 or 4 or 5) net.Parts[f] = 1;
        // Tied to the bone "Spine2", hence the skeleton, which foam and chair do without.
        return new Baker("Towel", net.On("Spine2")) { Materials = [(0, "towel"), (1, "stripe")], Skeleton = Skeleton.Bones, Levels = [int.MaxValue, 900, 450, 200] }.Bake();
    }
}
