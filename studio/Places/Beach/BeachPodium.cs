/*
 * Builds the prize-giving scene as three Masons, which Make yields in this order: the steps with
 * their planked floor and carpet, the flowers and boards at both sides, and the garland arch. A
 * Mason carries state from call to call: colour, Sways and At hold for whatever is added after
 * them, so each is set before the piece it is meant for and put back where the next should not
 * inherit it. Boxes are given by centre and full size, y is up and the front looks along +z.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Three steps of planks under an arch of leaves and blossoms. No curtain: behind them is the sea with the sun.</summary>
static class BeachPodium
{
    public static IEnumerable<Mason> Make()
    {
        var steps = new Mason("podium", "near");
        (float X, float High, SKColor Colour, string Number)[] all =
        [
            (0, .591f, new(0xFFFFB824), "M-8 -13 L2 -20 L2 20"), (1, .418f, new(0xFF2FC0B2), "M-12 -9 C-11 -24 13 -24 12 -8 C11 4 -12 12 -13 20 L14 20"),
            (-1, .28f, new(0xFFFF7656), "M-12 -14 C-8 -24 13 -22 11 -10 C10 -2 2 -1 -3 -1 C4 -1 14 1 13 10 C12 23 -9 23 -13 13"),
        ];
        var wood = new SKColor(0xFFF3BE82);
        foreach (var (x, high, colour, number) in all)
        {
            // A plank takes about .14 of height, so the count follows the step: .591 gives 4, .418
            // gives 3 and .28 gives 2.
            var planks = (int)MathF.Round(high / .14f);
            // The planks share high - .07, which is what the coloured slab on top leaves them, and
            // .014 of each share stays open as a joint.
            for (var i = 0; i < planks; i++) steps.Paint(i % 2 == 0 ? wood : wood.Lighter(.12f)).Box(new(x, .02f + (i + .5f) * (high - .07f) / planks, 0), new(.97f, (high - .07f) / planks - .014f, .9f), .012f);
            // A dark core, .04 less deep than the planks, closes the joints from behind; without
            // it one would look into the step.
            steps.Paint(wood.Darker(.3f)).Box(new(x, high / 2, 0), new(.94f, high - .08f, .86f), .01f);
            steps.Paint(colour).Box(new(x, high - .035f, 0), new(.995f, .07f, .96f), .025f);
            // The slab's front is at z .48, so the number lies .005 before it and is not
            // swallowed.
            Podium.Number(steps, number, new(x, high, .485f), colour);
        }
        for (var i = 0; i < 15; i++)
        {
            var tone = new Dice($"beach/podium {i}").Between(0, .2f);
            steps.Paint(wood.Lighter(tone)).Box(new(0, -.018f, -1.35f + i * .3f), new(6.4f, .05f, .29f), .01f);
        }
        // The way up, in stripes.
        steps.Paint(Palette.WarmWhite).Box(new(0, .012f, 1.75f), new(1.15f, .02f, 2.5f), .006f);
        // Floor, carpet and stripes end at different heights (.007, .022 and .026), because faces
        // in one plane would flicker.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) steps.Paint(new(0xFFFF8F78)).Box(new(side * .53f, .016f, 1.75f), new(.12f, .02f, 2.5f), .006f);
        for (var i = 0; i < 8; i++) steps.Paint(i % 2 == 0 ? Beach.Colours[2] : Beach.Colours[0]).Box(new(0, .017f, .66f + i * .31f), new(.72f, .018f, .06f), .004f);
        yield return steps;

        var sides = new Mason("beside the podium", "near");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            Gym.Flowers(sides, new(side * 2.08f, .01f, .35f), 1);
            foreach (var (x, z, high, turn, edge, middle) in (ReadOnlySpan<(float, float, float, float, int, int)>)[(1.98f, -.55f, 2.55f, -7, 0, 2), (2.55f, -.35f, 2.2f, -13, 1, 3)])
            {
                var other = side > 0 ? 2 : 0;
                sides.Stand(side * x, 0, z, side * turn);
                // Multiplied from the left, the lean acts in the board's own space before it is
                // placed, so Stand has to come first. It is .05 radians, about 3 degrees, and tips
                // the top outwards on either side.
                sides.At = Matrix4x4.CreateRotationZ(-side * .05f) * sides.At;
                Beach.Board(sides, high, Beach.Colours[(edge + other) % 5], Beach.Colours[(middle + other) % 5]);
            }
            // Flowers of the next side are given in the podium's space and would otherwise land in
            // that of the last board.
            sides.At = Matrix4x4.Identity;
        }
        yield return sides;
        yield return Garland();
    }

    static Mason Garland()
    {
        var (arch, dice) = (new Mason("garland", "near leaves"), new Dice("beach/garland"));
        const float half = 1.95f, high = 2.7f, straight = .9f;
        // Up at one side, over, and down at the other.
        static Vector3 At(float t)
        {
            // The clamp holds the angle at 0 below t = .17 and at pi above .83, so x stays at
            // -1.95 or 1.95 while y runs straight. Between them it is half an ellipse: t = .5
            // gives x 0 and y 2.7, and at both joins y is .9.
            var (sin, cos) = MathF.SinCos(Math.Clamp((t - .17f) / .66f, 0, 1) * MathF.PI);
            var y = t < .17f ? straight * t / .17f : t > .83f ? straight * (1 - t) / .17f : straight + (high - straight) * sin;
            return new(-half * cos, y, -.75f);
        }
        arch.Paint(new(0xFFB98252)).Rope([.. Enumerable.Range(0, 33).Select(i => At(i / 32f))], .035f, 6);
        SKColor[] greens = [new(0xFF3FA85E), new(0xFF6CC25A), new(0xFF9BDB62)];
        for (var i = 0; i < 260; i++)
        {
            var at = At((i + .5f) / 260);
            var way = Vector3.Normalize(new Vector3(dice.Between(-1, 1), dice.Between(-1, 1), dice.Between(-.2f, 1)));
            // The slight tilt of the second vector matters when a leaf points straight along z: a
            // cross product with z itself would be zero, and normalizing that gives NaN.
            var side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ + new Vector3(.01f, .02f, 0))) * .05f;
            var length = dice.Between(.16f, .26f);
            arch.Paint(greens[i % 3]).Sways = 0;
            var foot = at + way * .02f;
            var a = arch.Add(foot, Vector3.UnitZ);
            arch.Sways = .012f;
            var (b, c) = (arch.Add(foot + way * (length * .5f) + side, Vector3.UnitZ), arch.Add(foot + way * (length * .5f) - side, Vector3.UnitZ));
            arch.Color *= 1.12f;
            var d = arch.Add(foot + way * length, Vector3.UnitZ);
            // Both triangles run along their shared edge from b to c, so they face opposite ways.
            // The garland therefore needs a surface that is twoSided, as "near leaves" is.
            arch.Triangle(a, b, c);
            arch.Triangle(b, c, d);
        }
        // Blossoms would otherwise keep the .012 of the last leaf.
        arch.Sways = 0;
        SKColor[] petals = [new(0xFFFF7E9E), new(0xFFFF8A4C), new(0xFFFFC03D), new(0xFFFFF3D6), new(0xFFFFA0B4)];
        for (var i = 0; i < 46; i++)
        {
            var at = At((i + .5f) / 46) + new Vector3(dice.Between(-.1f, .1f), dice.Between(-.1f, .1f), .13f + dice.Between(0, .05f));
            var (turn, size) = (dice.Between(0, 6), dice.Between(.10f, .145f));
            // The cosine repeats every 6 of the 30 points, which makes five petals; the radius
            // goes from the full size at a petal's tip down to .36 of it between two. Stepping the
            // colours by 3 of 5 gives 0, 3, 1, 4, 2, so neighbours differ.
            arch.Paint(petals[i * 3 % 5]).Plate([.. Enumerable.Range(0, 30).Select(k => MathF.SinCos(k * MathF.Tau / 30 + turn) is var (s, c) ? new Vector2(s, c) * (size * (.68f + .32f * MathF.Cos(k * MathF.Tau / 6))) : default)], at);
            arch.Paint(Palette.Sun).Plate(Outlines.Circle(size * .24f, 8), at + new Vector3(0, 0, .01f));
        }
        return arch;
    }
}
