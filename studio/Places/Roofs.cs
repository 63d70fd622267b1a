/*
 * Builds the hall's roof for one of the scene sets as four pieces, handed out in turn: the
 * ceiling, the arches with beams and skylights, the lamps, and the glow round the lamps. Over
 * gives the shape they share: it turns a share across the hall and a depth into a point on the
 * roof, so that whatever is laid along the ceiling follows its curve. Make is an iterator, so
 * nothing is built, and the set number is not looked up, until somebody enumerates it.
 */
using Studio.Brush;
using Studio.Kit;

namespace Studio.Places;

/// <summary>Ceiling, arches and lamps of the hall: what she chooses by the cards called "scene".</summary>
static class Roofs
{
    public static IEnumerable<Mason> Make(int set)
    {
        var (_, wall, _, _, _) = Stage.Sets[set];
        var wood = set switch { 0 => Palette.Wood, 1 => Palette.White, 2 => Palette.Pink.Lighter(.3f), _ => Palette.Violet };
        var ceiling = new Mason("ceiling", "far") { Clearance = .75f };
        // It goes on behind the southern wall, from where the roof is looked at.
        const float from = -52, to = 28.8f;
        ceiling.Paint(set == 3 ? new(0xFF7668C4) : wall.Lighter(.35f)).Sheet(16, 22, (u, v) => Over(u, from + (to - from) * v), _ => -Vector3.UnitY);
        yield return ceiling;

        var arches = new Mason("arches", "far") { Clearance = .2f };
        // Bays of 7.7 from -46.9 on. The last arch stands at 22.4; its bay would end at 30.1, past
        // the ceiling's edge at 28.8, so it gets neither beams nor panes.
        for (var z = -46.9f; z < to; z += 7.7f)
        {
            arches.Paint(wood.Lighter(.08f));
            // None before the eye of whoever looks at the roof.
            if (z > -32) Arch(arches, z, .9f, .55f);
            if (z + 7.7f > to) continue;
            foreach (var (low, high) in (ReadOnlySpan<(float, float)>)[(0, .18f), (.18f, .39f), (.39f, .61f), (.61f, .82f), (.82f, 1)])
            {
                arches.Paint(wood.Lighter(.2f)).Rod(Over(high, z) - new Vector3(0, .3f, 0), Over(high, z + 7.7f) - new Vector3(0, .3f, 0), .13f, 4);
                // Skylights between the beams.
                arches.Paint(Palette.White, shines: true);
                arches.Color = set == 3 ? new(.80f, .76f, 1) : new(.97f, .98f, 1);
                for (var pane = 0; pane < 6; pane++)
                {
                    // Two panes across the field and three along it: pane % 2 picks the column,
                    // pane / 2 the row. In the field from 0 to .18 the columns span .035 to .085
                    // and .095 to .145.
                    var (from1, wide) = (low + .035f + pane % 2 * (high - low - .06f) / 2, (high - low - .08f) / 2);
                    arches.Sheet(1, 1, (s, t) => Over(from1 + s * wide, z + 1.4f + pane / 2 * 1.7f + t * 1.5f) - new Vector3(0, .12f, 0), _ => -Vector3.UnitY);
                }
            }
        }
        yield return arches;

        var (lamps, glows) = (new Mason("lamps", "far"), new Mason("lamp glow", "glow"));
        for (var z = -24f; z < 26; z += 10)
            foreach (var x in (ReadOnlySpan<float>)[-12, 1.5f, 15])
            {
                var (top, hangs) = (Arena.RoofAt(x), x == 1.5f ? 15.5f : 13.6f);
                lamps.Paint(Palette.White).Rod(new(x, top, z), new(x, hangs + .9f, z), .05f, 4);
                lamps.Paint(wood.Lighter(.3f)).Turned(new(x, hangs, z), 12, (1.05f, 0), (.6f, .62f), (.08f, 1));
                lamps.Paint(new(0xFFFFF1C4), shines: true);
                if (set == 3) foreach (var turn in (ReadOnlySpan<float>)[0, 90]) { lamps.Stand(x, hangs - .55f, z, turn); lamps.Plate(Outlines.Star(.85f), Vector3.Zero, .12f); lamps.Stand(x, hangs - .55f, z, turn + 180); lamps.Plate(Outlines.Star(.85f), new(0, 0, .12f)); }
                else lamps.Ball(new(x, hangs - .1f, z), new(.72f, .5f, .72f), 10, 4);
                // Stand has left the star's place and turn in At, but the next cord and shade are
                // given in the hall's own coordinates.
                lamps.At = Matrix4x4.Identity;
                Ornaments.Glow(glows, new(x, hangs - .2f, z), 2.6f, new(1, .86f, .6f), .30f);
            }
        yield return lamps;
        yield return glows;
    }

    /// <summary>Beyond the southern wall it opens upwards: there is the eye of whoever chooses a roof.</summary>
    static Vector3 Over(float u, float z) => new Vector3(-24.8f + 52.6f * u, 0, z) is var p ? p with { Y = Arena.RoofAt(p.X) + Math.Clamp((-33 - z) * 1.5f, 0, 16) } : default;

    static void Arch(Mason to, float z, float high, float wide)
    {
        Vector3 At(float u, float down, float side) => Over(u, z + side) - new Vector3(0, down, 0);
        to.Sheet(18, 1, (u, v) => At(u, high, (v - .5f) * wide), _ => -Vector3.UnitY);
        // The two flanks, from the roof down to the underside, each facing away from the arch.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) to.Sheet(18, 1, (u, v) => At(u, v * high, side * wide / 2), _ => Vector3.UnitZ * side);
    }
}
