/*
 * Builds the two grandstands and tells where their seats are. Both are described in a space of
 * their own, with the front at z = 0, the rows climbing towards -z and the audience looking along
 * +z; Placed turns and moves that space onto the beach. Make and Seats use the same row height,
 * depth and length, so changing one of those constants keeps people and planks together.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Two grandstands of wood, with a striped awning over their upper rows.</summary>
static class Stands
{
    const float Long = 13, Deep = 1, Rise = .5f;
    const int Rows = 4, Places = 19;

    /// <summary>
    /// Shore.taken keeps a rectangle free for each of these, so a stand that moves needs its
    /// rectangle moved too.
    /// </summary>
    static readonly (Vector3 Foot, float Turn, SKColor Awning, SKColor Front)[] all =
    [
        (new(21, 0, -4),        -90, new(0xFFFF7350), new(0xFF2FC0AC)),
        (new(-1.5f, 0, 20.4f), 180, new(0xFFFF5C8F), new(0xFF2FC0AC)),
    ];

    /// <summary>
    /// Turned first, then moved, so Foot stays the middle of the front edge. A turn of -90 makes +z
    /// look along -x, and 180 along -z.
    /// </summary>
    static Matrix4x4 Placed(int stand) => Matrix4x4.CreateRotationY(float.DegreesToRadians(all[stand].Turn)) * Matrix4x4.CreateTranslation(all[stand].Foot);

    /// <summary>Whoever sits there looks along +z; the rows go up behind.</summary>
    public static IEnumerable<Vector3> Seats(int stand)
    {
        // The top row comes first, so whoever takes only some of the 76 seats fills the stand from
        // the back.
        for (var row = Rows - 1; row >= 0; row--)
            for (var i = 0; i < Places; i++)
                yield return Vector3.Transform(new((i - (Places - 1) / 2f) * Long / Places, .35f + row * Rise, -row * Deep - .45f), Placed(stand));
    }

    public static IEnumerable<Mason> Make()
    {
        for (var stand = 0; stand < all.Length; stand++)
        {
            var (_, _, awning, front) = all[stand];
            var tiers = new Mason($"stand {stand}", "far") { At = Placed(stand), Clearance = .05f };
            for (var row = 0; row < Rows; row++)
            {
                var (high, back) = (.35f + row * Rise, -row * Deep);
                for (var plank = 0; plank < 3; plank++)
                    tiers.Paint(plank % 2 == 0 ? new(0xFFF0C088) : new(0xFFE6B078)).Flat(new(-Long / 2, high, back - (plank + 1) * Deep / 3 + .02f), new(Long, 0, 0), new(0, 0, Deep / 3 - .02f), Vector3.UnitY, 2.2f);
                // The upright board below each row; that of row 0 reaches down to -.15, into the
                // sand.
                tiers.Paint(new(0xFFD99A62)).Flat(new(-Long / 2, high - Rise, back), new(Long, 0, 0), new(0, Rise, 0), Vector3.UnitZ, 2.2f);
            }
            // Its front and sides: boards in two colours, with stars.
            tiers.Paint(front).Flat(new(-Long / 2, 0, .1f), new(Long, 0, 0), new(0, .8f, 0), Vector3.UnitZ, 1.6f);
            for (var i = 0; i < 6; i++) tiers.Paint(i % 2 == 0 ? Palette.WarmWhite : Palette.Sun).Plate(Outlines.Star(.24f), new((i - 2.5f) * 2.1f, .42f, .12f));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                for (var i = 0; i < 8; i++)
                {
                    var z = .1f - i * .52f;
                    // The side boards climb .24 per .52 of depth, nearly the slope of the rows,
                    // and start higher, so they stay above the seats: 2.53 at the back, where the
                    // top row is at 1.85.
                    tiers.Paint(i % 2 == 0 ? Palette.WarmWhite : front).Flat(new(side * Long / 2, 0, z - .52f), new(0, 0, .52f), new(0, .85f + i * .24f, 0), Vector3.UnitX * side);
                }
            tiers.Paint(Palette.WarmWhite);
            foreach (var x in (ReadOnlySpan<float>)[-Long / 2, 0, Long / 2])
            {
                // No middle post at the front, where it would stand before the seats. The height
                // of 4.15 ends just under the cloth, which is at about 4.16 there.
                if (x != 0) tiers.Rod(new(x, 0, -1.5f), new(x, 4.15f, -1.5f), .06f, 6);
                tiers.Rod(new(x, 0, -4.3f), new(x, 4.75f, -4.3f), .06f, 6);
            }
            yield return tiers;

            // The surface "leaves" shows both faces; the audience looks at the cloth from below.
            var cloth = new Mason($"awning {stand}", "leaves") { At = Placed(stand) };
            const int stripes = 13;
            for (var i = 0; i < stripes; i++)
            {
                cloth.Paint(i % 2 == 0 ? awning : Palette.WarmWhite);
                var left = (i - stripes / 2f) * (Long + .8f) / stripes;
                // It slopes from 4.8 at the back to 4.15 at the front and sags by .14 halfway. The
                // back edge is held still, and sway grows towards the front.
                cloth.Sheet(1, 4, (u, v) => new(left + u * (Long + .8f) / stripes, 4.8f - .65f * v - .14f * MathF.Sin(v * MathF.PI), -4.5f + 3.2f * v), _ => Vector3.UnitY, paint: (_, v) => cloth.Sways = .03f * v);
                // Its edge hangs down in round flaps.
                cloth.Sways = .05f;
                // Starts at y 4.15 and z -1.3, exactly where the cloth ends. A flap is .22 long at
                // its sides and .42 in its middle.
                cloth.Sheet(4, 1, (u, v) => new(left + u * (Long + .8f) / stripes, 4.15f - v * (.22f + .2f * MathF.Sin(u * MathF.PI)), -1.3f + .02f * v), _ => Vector3.UnitZ);
                cloth.Sways = 0;
            }
            yield return cloth;
        }
    }
}
