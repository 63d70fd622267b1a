/*
 * Chooses where palms stand and builds each from a bent trunk and a crown of fronds. Make asks
 * Shore for places beside the cameras' pictures, drops those that crowd another palm or stand
 * behind her, and hands the rest to Palm in groups of four that share two Masons. One Dice runs
 * through all palms, so one draw more or less changes the palms after it. Sway grows from the foot
 * to the leaf tips and agrees where trunk and crown meet.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Palms frame every picture of the beach. They lean inwards and sway.</summary>
static class Palms
{
    const int Fronds = 11, Leaves = 11;

    static readonly SKColor[] trunk = [new(0xFFC9996E), new(0xFFB5855E)];
    static readonly Vector3 rib = new SKColor(0xFF2F9A62).Vector(), inside = new SKColor(0xFF46B062).Vector(), outside = new SKColor(0xFF9BDB62).Vector(), tip = new SKColor(0xFFC6EA78).Vector();

    public static IEnumerable<Mason> Make()
    {
        var dice = new Dice("beach/palms");
        var stand = new List<Vector2>();
        foreach (var found in Shore.Frames(-42, -36, -29, 27, 33, 41))
        {
            // Between them and the bars she is filmed while she tries her moves.
            var place = found is { X: > 5 and < 14, Y: > 17 and < 21 } ? found + new Vector2(0, 5) : found;
            // Two pictures may want the same palm.
            if (stand.Exists(other => Vector2.Distance(other, place) < 1.7f) || Shore.Behind(place, 15)) continue;
            // Added only after both tests, made on the moved place, so each palm is compared with
            // those accepted before it.
            stand.Add(place);
        }
        // Those before the huts stand outside of the sand's picture.
        foreach (var x in (ReadOnlySpan<float>)[-16.5f, -9, 14.5f, 25.5f]) stand.Add(new(x, -35.5f));
        for (var group = 0; group < stand.Count; group += 4)
        {
            Mason wood = new($"palm trunks {group}", "leaves"), leaves = new($"palm leaves {group}", "leaves");
            foreach (var place in stand.Skip(group).Take(4)) Palm(wood, leaves, place, dice);
            yield return wood;
            yield return leaves;
        }
    }

    static void Palm(Mason wood, Mason leaves, Vector2 place, Dice dice)
    {
        var (foot, high) = (Shore.On(place, -.1f), dice.Between(5, 8.4f));
        var inwards = Vector2.Normalize(Shore.Middle - place) * 1.5f + new Vector2(dice.Between(-.6f, .6f), dice.Between(-.6f, .6f));
        // Height grows evenly and the lean with the square of v, so halfway up the trunk has only
        // a quarter of its lean.
        Vector3 Trunk(float v) => foot + new Vector3(inwards.X * v * v, high * v, inwards.Y * v * v);
        const int rings = 10;
        for (var ring = 0; ring < rings; ring++)
        {
            wood.Paint(trunk[ring % 2]);
            var (from, to) = ((float)ring / rings, (ring + 1f) / rings);
            wood.Sheet(7, 1, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                // Each ring is a little wider above.
                var thick = float.Lerp(.24f, .13f, from) * (1 + .09f * v);
                // Because height is linear in v, the normal below can recover v from a corner's y
                // and point straight away from the axis at that height.
                return Trunk(float.Lerp(from, to, v)) + new Vector3(cos, 0, sin) * thick;
            }, at => at - Trunk((at.Y - foot.Y) / high), paint: (_, v) => wood.Sways = .05f * MathF.Pow(float.Lerp(from, to, v), 2));
        }

        var crown = Trunk(1);
        // The same .05 as at the top of the trunk and at the root of each frond; with different
        // values the crown would come loose when it sways.
        leaves.Paint(new(0xFF9C6B3F)).Sways = .05f;
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(.16f, .08f), (-.12f, .13f), (-.02f, -.17f)]) leaves.Ball(crown + new Vector3(x, -.12f, z), new(.13f), 8, 5);
        var turn = dice.Between(0, 6);
        for (var i = 0; i < Fronds; i++)
        {
            var azimuth = turn + i * MathF.Tau / Fronds + dice.Between(-.15f, .15f);
            var (length, rises) = (dice.Between(2.3f, 2.9f), i % 3 == 0 ? 1.35f : dice.Between(.5f, 1.0f));
            var out1 = new Vector3(MathF.Sin(azimuth), 0, MathF.Cos(azimuth));
            var side = new Vector3(out1.Z, 0, -out1.X);
            // Up, over, and down.
            Vector3 At(float t) => crown + out1 * (length * t * (1 - .18f * t)) + Vector3.UnitY * (rises * t - (rises + 1.15f) * t * t);
            for (var k = 0; k < Leaves; k++)
                foreach (var way in (ReadOnlySpan<float>)[-1, 1])
                {
                    // Each leaf runs .35 of a step into the next one, so no gaps open along the
                    // rib. The last would end at 1.03, hence the Min further down.
                    var (from, to) = ((float)k / Leaves, (k + 1.35f) / Leaves);
                    var middle = (from + to) / 2;
                    // Widest near middle = .46 and narrower towards both ends, but never down to
                    // zero.
                    var wide = .92f * MathF.Pow(MathF.Sin(MathF.PI * (.13f + .80f * middle)), .8f);
                    // Tilted outwards, as the leaf's outer corner hangs lower than the rib.
                    var normal = Vector3.Normalize(Vector3.UnitY + side * (way * .45f) + out1 * .2f);
                    int Corner(Vector3 place, Vector3 colour, float far)
                    {
                        (leaves.Color, leaves.Sways) = (colour, .05f + .16f * far * far);
                        return leaves.Add(place, normal);
                    }
                    var shade = k % 2 == 0 ? 1 : .93f;
                    var a = Corner(At(from), Vector3.Lerp(rib, inside, middle) * shade, from);
                    var b = Corner(At(MathF.Min(to, 1)), Vector3.Lerp(inside, outside, middle * .6f) * shade, to);
                    var c = Corner(At(MathF.Min(middle + .16f, 1.04f)) + side * (way * wide) - Vector3.UnitY * (.34f * wide), Vector3.Lerp(outside, tip, middle) * shade, middle + .2f);
                    // The leaves at the two sides mirror each other and so wind in opposite
                    // directions; the surface "leaves" shows both faces.
                    leaves.Triangle(a, b, c);
                }
        }
    }
}
