/*
 * Models the bath house, the pillow and the duck as solid toys and turns each into a picture
 * through Photo.Take. Room gathers wall, window, bamboo, water, shore and flowers in one Toy by
 * handing it, or a place in it from At, to the small builders, then photographs it once and paints
 * blur, glow and shade. One Dice is drawn from by the stones, ferns, lotus turns and petals in
 * that order, so an added or moved draw changes whatever comes after it. Pillow and Duck skip the
 * painting and share Take, which writes the photo as it is.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Title;
using Studio.Toys;

namespace Studio.Spa;

/// <summary>The bath house behind her: bamboo, a round window with the evening in it, warm water. Far things are out of focus; the pillow
/// and a rubber duck are near enough to be sharp.</summary>
static class SpaRoom
{
    /// <summary>
    /// Depth of the back wall, depth of the waterline 70 before it, and height of the window's
    /// centre. Evening subtracts Middle again, so the window and its painted sky have to move
    /// together.
    /// </summary>
    const float Wall = -760, Shore = -690, Middle = 415;

    static readonly SKColor Bamboo = new(0xFFDDB068), Leaf = new(0xFFDDEFCB), Stone = new(0xFFFBEFF0);
    static readonly Stuff Pole = Stuff.Plastic(Bamboo), Ring = Stuff.Plastic(Bamboo.Darker(.16f)), Wax = Stuff.Matt(new(0xFFFFF3DE)), Flame = Stuff.Light(new(0xFFFFE08A), 1.7f);

    [Makes("spa/room")]
    static void Room(Output to)
    {
        var room = new Toy();
        Vector3 wall = Stuff.Linear(Leaf), stripe = Stuff.Linear(new(0xFFE8F6DA));
        // Stripes are 74 wide: at x 0 the quotient is 67.6, floored to the odd 67, so stripe; at x
        // 40 it is 68.1, so wall. The foot at -40 lies below the water at 0, which leaves no gap.
        room.Flat(new Stuff(wall, 0) { Paint = at => (int)MathF.Floor((at.X + 5000) / 74) % 2 == 0 ? wall : stripe }, new(-2600, -40, Wall), new(2600, -40, Wall), new(2600, 1400, Wall), new(-2600, 1400, Wall));
        Window(room.At(0, Middle, Wall + 6));
        foreach (var x in (int[])[-1210, -840, -520, 520, 840, 1210])
        {
            room.Rod(25, Pole, new(x, -20, Wall + 40), new(x, 1300, Wall + 40));
            // Six knots, at 110, 340 and on to 1260, swelling from the pole's own radius of 25 to
            // 30.
            for (var y = 110; y < 1300; y += 230) room.At(x, y, Wall + 40).Turned(3, Ring, (25, -7), (30, -7), (30, 7), (25, 7));
        }
        // Passes above the window, whose opening ends at 415 + 350 = 765. Its centre is 30 before
        // the uprights, less than the radii 20 + 25, so it sinks into them instead of floating.
        room.Rod(20, Pole, new(-2000, 1010, Wall + 70), new(2000, 1010, Wall + 70));

        Water(room);
        var dice = new Dice("spa/room");
        Shoreline(room, Shore, 74, dice);
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(-640, 96), (-590, 62), (-430, 76), (430, 70), (600, 100), (654, 60), (-1000, 80), (1010, 84)]) Candle(room.At(x, 52, Shore - 24), high);
        foreach (var x in (int[])[-740, 745, -1130, 1130]) Fern(room.At(x, 42, Shore - 34), dice);
        // Nearer flowers are also larger, 1.3 at z -300 against .8 at -540, which strengthens the
        // depth.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-560, -330, 1.25f), (-800, -470, 1), (610, -300, 1.3f), (860, -460, 1.05f), (-300, -520, .8f), (330, -540, .8f)]) Lotus(room.At(x, 4, z, dice.Between(0, 60), size: size));
        for (var i = 0; i < 30; i++) Petal(room, dice);

        using var photo = Photo.Take(room, new Lens(new(0, 300, 0), 0, 18, 1500, Room: true), Hall.Warm, Rooms.View, Rooms.Scale, 36);
        using var picture = Rooms.Painted(canvas =>
        {
            // The blurred photo has to come first, since the glow lies on it and the shade goes
            // over both.
            Cover.Soft(canvas, photo, 3.2f);
            canvas.Fill(Shape.Circle(0, -150, 300), new SKColor(0xFFFFE9BE).Fade(.34f), 120);
            Cover.Shade(canvas, .16f);
        });
        to.Png("Backdrop/spa", picture);
    }

    static void Window(Toy window)
    {
        const float radius = 350;
        Vector3 high = Stuff.Linear(new(0xFFFFD9B8)), low = Stuff.Linear(new(0xFFFFB892)), sun = Stuff.Linear(new(0xFFFFF6CF)) * 1.25f, trees = Stuff.Linear(new(0xFFF2A58E)), near = Stuff.Linear(new(0xFFDF9A92));
        // Takes a position in the room, not in the window, and scales it so that x and y run from
        // -1 to 1 across the opening.
        Vector3 Evening(Vector3 at)
        {
            float x = at.X / radius, y = (at.Y - Middle) / radius;
            var sky = Vector3.Lerp(low, high, Math.Clamp(y + .5f, 0, 1));
            var far = new Vector2(x - .60f, y + .02f).Length();
            // Glow round the sun: at .15 from its centre, where the disc ends, the factor is .86 *
            // .8 = .69, and it has faded to nothing at .48.
            sky = Vector3.Lerp(sky, sun, Math.Clamp(1.25f - far * 2.6f, 0, 1) * .8f);
            if (far < .15f) sky = sun * 1.15f;
            // Two tree lines over the sky, the far one first so that the near one covers it. A
            // share of what lies behind, .35 and then .25, shines through as haze. The far line
            // rises to -.34 at most, below the sun's disc.
            if (y < -.42f + .05f * MathF.Sin(x * 7) + .03f * MathF.Sin(x * 17)) sky = Vector3.Lerp(trees, sky, .35f);
            if (y < -.62f + .06f * MathF.Sin(x * 5 + 2) + .03f * MathF.Sin(x * 23)) sky = Vector3.Lerp(near, sky, .25f);
            return sky * 1.25f;
        }
        window.At(0, 0, 0, tilt: 90).Turned(0, 90, _ => new Stuff(high, 0) { Paint = Evening }, (0, 0), (radius, 0), (radius, -2));
        // The hoop stands 12 before the pane and hides its cut edge.
        window.At(0, 0, 12, tilt: 90).Ring(radius, 26, Pole);
    }

    static void Water(Toy room)
    {
        Vector3 deep = Stuff.Linear(new(0xFF45C3C9)), light = Stuff.Linear(new(0xFF8FE6DE)), white = Stuff.Linear(new(0xFFD9FBF3));
        room.Flat(new Stuff(deep, .10f, .12f)
        {
            Paint = at =>
            {
                // A product of two sines, so between -1 and 1. Only crests above .62 turn white:
                // .72 gives .4 of white, and from .82 on it stays at .8.
                var wave = MathF.Sin(at.Z / 21 + 1.6f * MathF.Sin(at.X / 120) + .5f * MathF.Sin(at.X / 37)) * MathF.Sin(at.X / 170 + at.Z / 60);
                var water = Vector3.Lerp(deep, light, Math.Clamp(.5f + .5f * MathF.Sin(at.Z / 90 + MathF.Sin(at.X / 200)), 0, 1) * .6f);
                return wave > .62f ? Vector3.Lerp(water, white, Math.Min((wave - .62f) * 4, .8f)) : water;
            },
        }, new(-2600, 0, 900), new(2600, 0, 900), new(2600, 0, Shore), new(-2600, 0, Shore));
    }

    static void Shoreline(Toy room, float z, float size, Dice dice)
    {
        for (var x = -1500f; x < 1500;)
        {
            // Stepping a full width before a stone and .84 of it after makes neighbours overlap:
            // two of 74 stand 136 apart instead of 148. The number of stones therefore depends on
            // the dice.
            var wide = size * dice.Between(.8f, 1.25f);
            x += wide;
            room.At(x, 8, z + dice.Between(-12, 12)).Stretched(1, 1, .8f).Ball(0, 0, 0, wide, Stuff.Plastic(Stone.Mix(new(0xFFF1D5DF), dice.Next() * .7f)), flat: .62f);
            x += wide * .84f;
        }
    }

    static void Candle(Toy candle, float high)
    {
        candle.Turned(6, Wax, (0, 0), (25, 0), (24, high), (0, high - 3));
        candle.Ball(0, high + 20, 0, 9, Flame, flat: 1.9f, detail: 12);
    }

    static void Fern(Toy pot, Dice dice)
    {
        // The profile climbs the outside, crosses the rim and goes down inside to 80, where a flat
        // disc closes it and the leaves begin.
        pot.Turned(8, Stuff.Plastic(new(0xFFFFF6EA)), (0, 0), (54, 0), (68, 92), (58, 92), (54, 80), (0, 80));
        for (var i = 0; i < 18; i++)
        {
            // Four heights and five reaches repeat together only after 20 leaves, so none of the
            // 18 has the shape of another.
            float rise = 300 - i % 4 * 60, reach = 90 + i % 5 * 42;
            pot.At(0, 80, 0, i * 67 + dice.Between(-9, 9)).Sheet(6, 14, (u, v) =>
            {
                // The sine is taken from .04 to .98 of a half turn and stays above zero; a
                // negative one would become NaN under the power .8.
                var wide = 27 * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(v * .94f + .04f, 0, 1)), .8f) * (u * 2 - 1);
                // Height peaks near v = .75 and then falls, so a leaf of 300 ends at about 259 and
                // hangs over. The squared width lowers its edges.
                return new(wide, rise * MathF.Sin(v * 2.1f) - .02f * wide * wide, 6 + v * v * reach + v * reach * .4f);
            }, Stuff.Matt(new(i % 3 == 0 ? 0xFF8FD47A : 0xFF5FBE74)));
        }
    }

    static void Lotus(Toy flower)
    {
        foreach (var (count, length, rise, color) in (ReadOnlySpan<(int, float, float, uint)>)[(9, 74, 26, 0xFFFFA9C8), (8, 58, 48, 0xFFFFC6DB), (6, 36, 60, 0xFFFFE3EC)])
            for (var i = 0; i < count; i++)
                flower.At(0, 0, 0, i * 360f / count + length).Sheet(6, 10, (u, v) =>
                {
                    var wide = length * .36f * MathF.Sin(MathF.PI * Math.Clamp(v * .92f + .06f, 0, 1)) * (u * 2 - 1);
                    return new(wide, rise * v * v + .007f * wide * wide, 8 + length * v);
                }, Stuff.Matt(new(color)));
        flower.Ball(0, 26, 0, 15, Flame, detail: 14);
    }

    static void Petal(Toy room, Dice dice)
    {
        // Lies 4 above the water so that the two surfaces do not coincide.
        var leaf = room.At(dice.Between(-1100, 1100), 4, dice.Between(-620, 260), dice.Between(0, 360));
        var color = dice.Of<uint>(0xFFFF9FC0, 0xFFFFC3D8, 0xFFFFE0EA);
        leaf.Sheet(5, 8, (u, v) => new((u * 2 - 1) * 13 * MathF.Sin(MathF.PI * v), 4 * (u * 2 - 1) * (u * 2 - 1), (v - .5f) * 44), Stuff.Matt(new(color)));
    }

    // ------------------------------------------------------------------ what is near

    [Makes("spa/pillow")]
    static void Pillow(Output to)
    {
        // Millimetres; the middle of the pillow is where her head lies.
        var seat = new Toy();
        var rose = Stuff.Matt(new(0xFFFF9DB8));
        seat.At(0, -214, -70).Cushion(Shape.Box(-268, -150, 536, 720, 120), 44, 30, rose, 80);
        var lilac = Stuff.Matt(new(0xFFC7A8F0));
        var outline = Shape.Path("M-150 -150 C-60 -160 60 -160 150 -150 C232 -142 252 -110 254 -40 C256 0 256 30 252 60 C246 124 222 146 150 152 C60 160 -60 160 -150 152 C-222 146 -246 124 -252 60 C-256 30 -256 0 -254 -40 C-252 -110 -232 -142 -150 -150 Z");
        seat.Cushion(outline, 105, 4, lilac, 150);
        using var measure = new SKPathMeasure(outline, true);
        // Gold cord along the seam. Points 0 and 64 are both the start of the closed outline, so
        // the cord meets itself. Y is negated because paths count downwards and toys upwards.
        seat.Rod(5.5f, Stuff.Metal(Palette.Gold), [.. Enumerable.Range(0, 65).Select(i => measure.GetPosition(measure.Length * i / 64)).Select(at => new Vector3(at.X, -at.Y, 2))]);
        Take(to, "Spa/pillow", seat, new(-300, 190, 300, -560), 1.35f);
    }

    [Makes("spa/duck")]
    static void Duck(Output to)
    {
        var duck = new Toy();
        Stuff yellow = Stuff.Glossy(new(0xFFFFD23C)), beak = Stuff.Glossy(new(0xFFFF9340)), ink = Stuff.Plastic(new(0xFF5B2A3E)), white = Stuff.Matt(new(0xFFFFF9F4)), cheek = Stuff.Matt(new(0xFFFFA27E));
        duck.Stretched(1.1f, .82f, 1).Ball(0, 60, 0, 74, yellow, detail: 40);
        duck.At(62, 76, -6, lean: -34).Stretched(.6f, 1, .5f).Ball(0, 0, 0, 44, yellow, detail: 26);
        duck.At(-62, 76, -6, lean: 34).Stretched(.6f, 1, .5f).Ball(0, 0, 0, 44, yellow, detail: 26);
        duck.Ball(0, 152, 14, 54, yellow, detail: 40);
        duck.At(0, 138, 66).Stretched(1, .42f, .8f).Ball(0, 0, 0, 25, beak, detail: 26);
        // Eyes shut: it enjoys itself.
        foreach (var side in (int[])[-1, 1])
        {
            // The middle point is lower than the ends, which makes a closed lid. The points lie 54
            // to 56 from the head's centre, whose radius is 54, so moving the head means moving
            // these and the cheeks.
            duck.Rod(3.2f, ink, new(side * 31, 160, 60), new(side * 23, 154, 64.5f), new(side * 14, 160, 66));
            duck.At(side * 35, 143, 54, side * 32).Stretched(1, .7f, .3f).Ball(0, 0, 0, 9, cheek, detail: 14);
        }
        duck.At(0, 188, 12).Turned(9, 40, _ => white, (0, -2), (47, -8), (52, 6), (44, 18), (0, 22));
        // Rests on the top of the one below, at 188 + 22 = 210.
        duck.At(4, 210, 12).Turned(8, 40, _ => white, (0, -4), (27, -4), (29, 6), (18, 20), (0, 24));
        Take(to, "Spa/duck", duck, new(-100, 248, 100, -8), 1.5f);
    }

    static void Take(Output to, string path, Toy toy, SKRect view, float scale)
    {
        using var photo = Photo.Take(toy, new Lens(default, 0, 3, 2400), Hall.Warm, view, scale, 40);
        to.Png(path, photo);
    }
}
