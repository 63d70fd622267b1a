/*
 * Builds the nail models: for every shape and finger one to be seen and a coarser, wider one to be
 * touched. Make names and saves both, and Plate lays a grid over the finger's nail bed, whose
 * outline comes from its inner function Half. The points are stored relative to a place on the bed
 * and hang on a single bone. Texture coordinates follow the layout of the pictures from
 * NailPaints, so any of those fits any shape.
 */
using Engine;
using Studio.People;

namespace Studio.Nails;

/// <summary>Six shapes of nails for five fingers. They differ only beyond the finger's tip, so each fits without a gap.</summary>
static class NailShapes
{
    const int Across = 14, Along = 30;

    //                                      free length  tapers from  a     b     narrower
    static readonly (char Letter, float, float, float, float, float)[] all =
    [
        /* plain   */                       ('a', 1.2f,  .50f,        2.2f, 2.0f, 0),
        /* round   */                       ('b', 3.6f,  .85f,        2.1f, 2.1f, 0),
        /* square  */                       ('c', 5.0f,  .98f,        14,   9,    .02f),
        /* oval    */                       ('d', 6.6f,  .84f,        2.3f, 2.2f, .12f),
        /* almond  */                       ('e', 9.0f,  .84f,        1.7f, 1.2f, .06f),
        /* slipper */                       ('f', 9.0f,  .90f,        16,   9,    .46f),
    ];

    [Makes("nails/shapes", Round = 1)]
    static void Make(Output to)
    {
        foreach (var shape in all)
            foreach (var finger in Finger.All)
            {
                var name = $"nail_{shape.Letter}_{finger.Number + 1:D2}";
                PeopleRoom.Save(to, "nail/shape/" + name, new() { Meshes = [Plate(finger, shape, 0)], Surfaces = [new("nail", "lacquer", Color.White, "nail/nailcolor/nailcolor_001") { Numbers = { ["_Shadowless"] = 1 } }] });
                // A child's finger is broad: what she touches is a little larger than what she sees.
                PeopleRoom.Save(to, "nail/collide/" + name, new() { Meshes = [Plate(finger, shape, .0012f)], Surfaces = [new("nail", "unlit", Color.White)] });
            }
    }

    static Mesh Plate(Finger finger, (char, float Free, float Taper, float A, float B, float Narrower) shape, float wider)
    {
        var bed = finger.Nail;
        var node = HandHeld.Finger(finger.Number, 2);
        // The model's origin, 55 % along the bed and seen from the finger's joint. Every point is
        // stored relative to it, which is why the bone's own place can be zero.
        var middle = HandHeld.Within(node, bed.Place(0, bed.Long * .55f));
        var (touched, size) = (wider > 0, finger.Number == 4 ? .85f : 1);
        var (rows, columns) = touched ? (10, 6) : (Along, Across);
        // The free length is in millimetres, all else in metres. Finger 4 gets .85 of it: 1.2 mm
        // becomes 1.02.
        var end = bed.Long + shape.Free * size * 1e-3f;
        var (places, normals, uvs) = (new List<Vector3>(), new List<Vector3>(), new List<Vector2>());

        for (var row = 0; row <= rows; row++)
        {
            // Closer together at both ends, where the outline bends.
            var y = end * (1 - MathF.Cos(MathF.PI * row / rows)) / 2;
            var half = Half(y);
            for (var column = 0; column <= columns; column++)
            {
                var side = MathF.Sin((column * 2f / columns - 1) * MathF.PI / 2);
                var x = side * half;
                // Thicker in the middle; its edge is rounded down.
                var edge = touched ? 0 : MathF.Max(Motion.Curves.Soft(MathF.Abs(side), .90f, 1), row == rows ? 1 : 0);
                // Seen nails stand .16 mm high in the middle and sink .55 mm at the sides. The
                // last row has edge 1 throughout, so even its middle lies at .16 - .55 = -.39 mm.
                var above = touched ? .0006f : .00016f * (1 - side * side) - .00055f * edge * edge;
                var at = bed.Place(x, y, above);
                const float near = .0002f;
                // Taken from the slope of the bed over .2 mm each way, without the height above
                // it, so the lowered edge does not show in the shading.
                var normal = Vector3.Normalize(Vector3.Cross(bed.Place(x, y + near) - bed.Place(x, y - near), bed.Place(x + near, y) - bed.Place(x - near, y)));
                places.Add(HandHeld.Within(node, at) - middle);
                normals.Add(HandHeld.TurnedWithin(node, normal));
                // Must agree with Half and Foot in NailPaints; bed.Wide is half the nail's width,
                // so x = bed.Wide gives .91.
                uvs.Add(new(.5f + .41f * x / bed.Wide, .04f + .205f * y / bed.Wide));
            }
        }

        var indices = new List<int>();
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                // Corners of one cell, with c opposite a. Both triangles turn so that they face
                // the way the normals point; another order would show the nail's inside.
                int a = row * (columns + 1) + column, b = a + 1, c = b + columns + 1, d = a + columns + 1;
                indices.AddRange([a, d, c, a, c, b]);
            }
        return new()
        {
            Name = "nail", Positions = [.. places], Normals = [.. normals], Uv = [.. uvs], Indices = [.. indices], Parts = [new("nail", [(0, indices.Count)])],
            Joints = new byte[places.Count * 4], Weights = [.. Enumerable.Range(0, places.Count * 4).Select(i => (byte)(i % 4 == 0 ? 255 : 0))],
            BoneNames = [$"nail_{finger.Number + 1:D2}"], BonePlaces = [default],
        };

        // Under the skin it is a little wider than what is seen.
        float Half(float y)
        {
            var hidden = .0004f + wider;
            var deep = 1.02f * bed.Wide;
            // Near the cuticle the outline is half an ellipse. The added .0001 keeps the first row
            // from shrinking to a point. The hidden extra width fades out over the last fifth of
            // the bed.
            var half = y < deep ? (bed.Wide + hidden) * MathF.Sqrt(MathF.Max(1 - MathF.Pow((deep - y) / (deep + .0001f), 2), 0)) : bed.Wide + hidden * (1 - Motion.Curves.Soft(y, bed.Long * .8f, bed.Long));
            var from = bed.Long * shape.Taper;
            if (y <= from) return half;
            var t = (y - from) / (end - from);
            // t runs from 0 where the taper starts to 1 at the end. High exponents stay broad
            // until late: at t = .9 the square shape keeps .95 of its width, the almond .21. At t
            // = 1 only wider * .5 is left, so a seen nail closes to a point. Max keeps rounding
            // from giving Pow a negative base.
            return half * (1 - shape.Narrower * t) * MathF.Pow(MathF.Max(1 - MathF.Pow(t, shape.A), 0), 1 / shape.B) + wider * .5f;
        }
    }
}
