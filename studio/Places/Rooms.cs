/*
 * Builds two rooms, Dressing and PhotoCorner, each as a series of pieces made only when
 * enumerated. Both start with the same shell of three walls and the same floor, then add their own
 * furniture. The furniture methods draw round a local origin into the Mason they are given, so the
 * caller must first call Stand to say where the piece goes and how it is turned. That place stays
 * in force until the next Stand, which is why it is set back to the origin before anything given
 * in room coordinates, such as the pennants.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Small rooms in which she stands at the origin and looks at the viewer. What is behind her head and legs stays calm;
/// things worth looking at stand at both sides. Whoever looks in has +x to the left.</summary>
static class Rooms
{
    /// <summary>
    /// The back wall's depth, the walls' height and half the room's width. The side walls' middle
    /// at .3 and width of 6 in Shell fit this Back: .3 - 3 = -2.7, so the corners close.
    /// </summary>
    const float Back = -2.7f, High = 3.5f, Half = 4.6f;

    static Mason Shell(SKColor wall, SKColor below)
    {
        var room = new Mason("walls", "far") { Clearance = .15f };
        // Each wall is drawn as if seen from the front, facing +Z, and the turn points that side
        // into the room: -90 degrees at +x makes it face -x. There is no fourth wall, as the
        // viewer looks in from there.
        foreach (var (foot, turn, wide) in (ReadOnlySpan<(Vector3, float, float)>)[(new(0, 0, Back), 0, Half * 2), (new(Half, 0, .3f), -90, 6), (new(-Half, 0, .3f), 90, 6)])
        {
            room.Stand(foot.X, 0, foot.Z, turn);
            room.Paint(wall).Flat(new(-wide / 2, 0, 0), new(wide, 0, 0), new(0, High, 0), Vector3.UnitZ, .5f);
            // As many whole panels as fit, then stretched to fill the wall: 9.2 / .75 gives 12
            // panels of about .767, and 6 / .75 gives 8 of exactly .75.
            var panels = (int)(wide / .75f);
            for (var i = 0; i < panels; i++)
            {
                var (x, each) = ((i + .5f) / panels * wide - wide / 2, wide / panels);
                room.Paint(below).Box(new(x, .5f, .02f), new(each, .9f, .04f), .004f);
                room.Paint(below.Lighter(.45f)).Box(new(x, .5f, .045f), new(each - .16f, .66f, .03f), .014f);
            }
            room.Paint(Palette.White).Box(new(0, .98f, .05f), new(wide, .07f, .1f), .02f);
            room.Box(new(0, .06f, .05f), new(wide, .13f, .09f), .02f);
            room.Box(new(0, High - .06f, .07f), new(wide, .16f, .14f), .04f);
            // A quiet pattern of small stars.
            room.Paint(wall.Lighter(.4f));
            // Odd rows are shifted by half a step, so the stars stand in a quincunx. They lie .006
            // before the wall, so that the two surfaces don't fight for the same depth.
            for (var row = 0; row < 5; row++)
                for (var i = 0; i < (int)(wide / .62f); i++)
                    room.Plate(Outlines.Star(.045f), new((i + (row % 2 == 0 ? .25f : .75f)) * .62f - wide / 2, 1.3f + row * .44f, .006f));
        }
        return room;
    }

    static Mason Floor()
    {
        var floor = new Mason("floor", "planks");
        // The last pair is half the floor's width and depth, 4.6 by 3.5, the same ratio as on the
        // training room's floor; change it along with the size.
        floor.Flat(new(-Half, 0, Back), new(Half * 2, 0, 0), new(0, 0, 7), Vector3.UnitY, .4f, new(Half * 2 / 2, 3.5f));
        return floor;
    }

    static Mason Rug(SKColor colour, float radius)
    {
        // Below the ground, so that her shadow falls on it.
        var rug = new Mason("rug").Stand(0, -.009f, 0);
        // A ring between two radii, or a full disc when from is 0: u goes once round, v from the
        // inner edge to the outer. The pattern with SinCos matches whatever the angle; it only
        // gives names to both results inside an expression, and the default is not reached.
        void Disc(SKColor shade, float from, float to, float height) => rug.Paint(shade).Sheet(72, 6, (u, v) => MathF.SinCos(u * MathF.Tau) is var (sin, cos) ? new Vector3(cos, 0, sin) * float.Lerp(from, to, v) + new Vector3(0, height, 0) : default, _ => Vector3.UnitY);
        // The rings overlap the full disc, so each lies a little higher than the one before. Even
        // the highest, .007, stays below the ground, since the rug stands at -.009.
        Disc(colour, 0, radius, .004f);
        Disc(Palette.WarmWhite, radius * .80f, radius * .84f, .006f);
        Disc(colour.Lighter(.45f), radius * .93f, radius, .007f);
        return rug;
    }

    public static IEnumerable<Mason> Dressing()
    {
        yield return Shell(new(0xFFE9D3EF), new(0xFFEBDDF3));
        yield return Floor();
        yield return Rug(new(0xFFB9A9EC), 1.25f);

        var things = new Mason("furniture", "far");
        Wardrobe(things.Stand(2.35f, 0, Back + .35f));
        Mirror(things.Stand(-2.2f, 0, Back + .3f));
        Window(things.Stand(0, 0, Back + .03f));
        Plant(things.Stand(3.85f, 0, Back + .75f), 1.15f);
        Plant(things.Stand(-3.75f, 0, Back + .7f), .95f);
        // Back to the room's own coordinates, in which the ends of the string are given.
        things.Stand(0, 0, 0);
        Pennants(things, new(-4.5f, 3.2f, Back + .2f), new(4.5f, 3.2f, Back + .2f));
        yield return things;

        var chair = new Mason("chair", "far").Stand(-2.1f, 0, Back + 1.15f);
        chair.Paint(new(0xFFF7A9C4)).Turned(default, 22, (0, .25f), (.2f, .25f), (.225f, .27f), (.225f, .32f), (.19f, .34f), (0, .34f));
        // Four legs a quarter turn apart, begun at about 45 degrees, and splayed from .14 below
        // the seat to .2 on the floor.
        foreach (var i in (int[])[0, 1, 2, 3]) if (MathF.SinCos(i * MathF.PI / 2 + .78f) is var (sin, cos)) chair.Paint(Palette.Gold.Lighter(.3f)).Rod(new(cos * .14f, .26f, sin * .14f), new(cos * .2f, 0, sin * .2f), .014f, 8);
        yield return chair;
    }

    static void Pennants(Mason to, Vector3 from, Vector3 end)
    {
        // The string sags in three equal bows: the sine is zero at 0, 1/3, 2/3 and 1, where it is
        // held up, and it hangs deepest, by .28, halfway between.
        Vector3 At(float t) => Vector3.Lerp(from, end, t) - new Vector3(0, MathF.Abs(MathF.Sin(t * MathF.PI * 3)) * .28f, 0);
        // 48 steps can be divided by three, so points 16 and 32 fall exactly on the inner knots
        // and the bows keep their sharp corners.
        to.Paint(Palette.White).Rope([.. Enumerable.Range(0, 49).Select(i => At(i / 48f))], .008f, 3);
        for (var i = 0; i < 30; i++)
        {
            // Flags spread along x and face +Z, so the string should run roughly along x. On one 9
            // long each flag has .3 to itself and takes .2.
            var (at, half) = (At((i + .5f) / 30), new Vector3(.1f, 0, 0));
            to.Paint(Ornaments.Colours[i % 5].Lighter(.3f));
            to.Triangle(to.Add(at - half, Vector3.UnitZ), to.Add(at + half, Vector3.UnitZ), to.Add(at - new Vector3(0, .24f, 0), Vector3.UnitZ));
        }
    }

    static void Wardrobe(Mason to)
    {
        SKColor white = new(0xFFFFF6F2), inside = new(0xFFD5C3EE);
        to.Paint(inside).Box(new(0, 1.2f, -.24f), new(1.9f, 2.3f, .04f));
        to.Paint(white);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) to.Box(new(side * .97f, 1.2f, 0), new(.07f, 2.4f, .56f), .02f);
        foreach (var height in (ReadOnlySpan<float>)[.06f, .52f, 2.0f]) to.Box(new(0, height, 0), new(1.9f, .05f, .52f), .015f);
        to.Box(new(0, 2.42f, .01f), new(2.1f, .1f, .64f), .035f);
        to.Paint(Palette.Gold).Rod(new(-.93f, 1.86f, .03f), new(.93f, 1.86f, .03f), .014f, 8);
        for (var i = 0; i < 9; i++)
        {
            // The colour index steps by two through all five colours before it repeats: 1, 3, 0,
            // 2, 4. The lengths go round in threes: .62, .94, .78.
            var (x, colour, length) = ((i - 4) * .2f, Ornaments.Colours[(i * 2 + 1) % 5].Lighter(.18f), .62f + i * 5 % 3 * .16f);
            to.Paint(Palette.Gold).Rod(new(x, 1.86f, .03f), new(x, 1.76f, .03f), .006f, 4);
            // Clothes seen from the front: shoulders, waist, a hem that swings.
            to.Paint(colour).Sheet(8, 8, (u, v) =>
            {
                // Half the width at a height, with v from the hanger down: .055 at the neck, .13
                // at the shoulders, .09 at the waist, .17 at the hem.
                var wide = v < .12f ? float.Lerp(.055f, .13f, v / .12f) : v < .4f ? float.Lerp(.13f, .09f, (v - .12f) / .28f) : float.Lerp(.09f, .17f, (v - .4f) / .6f);
                // Hems are .34 wide but the clothes hang only .2 apart, so odd ones hang .09
                // further forward and don't cut through their neighbours. The ripple grows with v,
                // leaving the shoulders smooth.
                return new(x + (u - .5f) * 2 * wide, 1.76f - v * length, .06f + i % 2 * .09f + .03f * MathF.Cos((u - .5f) * MathF.PI) + .014f * MathF.Sin(u * 22) * v);
            }, _ => Vector3.UnitZ);
            if (i % 2 == 1) to.Paint(Palette.WarmWhite).Plate(Outlines.Star(.035f), new(x, 1.58f, .20f));
        }
        for (var i = 0; i < 3; i++)
        {
            to.Paint(white).Box(new((i - 1) * .62f, .29f, .24f), new(.58f, .36f, .05f), .015f);
            to.Paint(Palette.Gold).Ball(new((i - 1) * .62f, .3f, .28f), new(.025f), 8, 6);
            // Round boxes on top of the wardrobe, whose upper board ends at 2.47; the lid juts out
            // by .015.
            to.Paint(Ornaments.Colours[i + 1].Lighter(.4f)).Turned(new((i - 1) * .56f, 2.47f, 0), 20, (0, 0), (.2f, 0), (.2f, .2f), (.215f, .2f), (.215f, .26f), (0, .27f));
        }
        // Shoes wait below the clothes.
        for (var i = 0; i < 5; i++) foreach (var side in (ReadOnlySpan<float>)[-1, 1]) to.Paint(Ornaments.Colours[i].Lighter(.25f)).Ball(new((i - 2) * .34f + side * .05f, .585f, .12f), new(.036f, .04f, .085f), 8, 6);
    }

    static void Mirror(Mason to)
    {
        to.Paint(new(0xFFFFF6F2)).Box(new(0, .68f, .05f), new(1.6f, .07f, .56f), .025f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            to.Paint(new(0xFFFFF6F2)).Box(new(side * .56f, .36f, .05f), new(.42f, .62f, .5f), .02f);
            for (var i = 0; i < 2; i++)
            {
                to.Paint(new(0xFFF6D3E2)).Box(new(side * .56f, .22f + i * .28f, .3f), new(.36f, .24f, .03f), .012f);
                to.Paint(Palette.Gold).Ball(new(side * .56f, .22f + i * .28f, .33f), new(.02f), 8, 6);
            }
        }
        var glass = Outlines.Arch(1.1f, 1.5f);
        to.Paint(Palette.White, shines: true).Plate(glass, new(0, 1.52f, -.2f), 0, p => Vector3.Lerp(new(.90f, .86f, .97f), new(.80f, .93f, .99f), Math.Clamp((p.Y - p.X) / 1.6f + .5f, 0, 1)));
        to.Paint(Palette.Gold.Lighter(.55f)).Frame(glass, .09f, new(0, 1.52f, -.15f), .08f);
        to.Paint(new(0xFFFFF3CF), shines: true);
        // A bulb on every second point of the outline, pushed outwards onto the frame. This needs
        // an outline of at least 17 points.
        for (var i = 0; i < 17; i += 2) to.Ball(new(glass[i].X * 1.09f, 1.52f + glass[i].Y * 1.075f, -.12f), new(.042f), 10, 7);
        foreach (var (x, high, colour) in (ReadOnlySpan<(float, float, int)>)[(-.62f, .17f, 0), (-.5f, .12f, 2), (.5f, .15f, 3), (.63f, .2f, 1)])
        {
            to.Paint(Ornaments.Colours[colour].Lighter(.3f)).Turned(new(x, .715f, .1f), 12, (0, 0), (.045f, 0), (.05f, high * .5f), (.02f, high * .75f), (.02f, high));
            to.Paint(Palette.Gold).Ball(new(x, .72f + high, .1f), new(.026f), 8, 6);
        }
    }

    /// <summary>Narrow and high, with curtains at both sides; its lower edge is above her head when seen from the front.</summary>
    static void Window(Mason to)
    {
        var pane = Outlines.Arch(1.15f, 1.7f);
        var at = new Vector3(0, 2.06f, .03f);
        to.Paint(Palette.White, shines: true).Plate(pane, at, 0, p => Vector3.Lerp(new(.88f, .96f, .86f), new(.76f, .91f, 1), Math.Clamp(p.Y / 1.3f + .5f, 0, 1)));
        to.Paint(Palette.White, shines: true).Box(at + new Vector3(0, 0, .02f), new(.04f, 1.7f, .03f), .008f);
        to.Box(at + new Vector3(0, .1f, .02f), new(1.15f, .04f, .03f), .008f);
        // Tints the white left by the last Paint, so the frame stands out a little from the bars;
        // another Paint in between would undo it.
        to.Color *= new Vector3(.98f, .95f, .97f);
        to.Frame(pane, .08f, at + new Vector3(0, 0, .05f), .08f);
        // The inner edge hangs straight at .52, while the outer one is drawn in from .94 to .78 at
        // half height.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            to.Paint(new(0xFFBDE6E2)).Sheet(24, 8, (u, v) => new(side * (.52f + u * (.42f - .16f * MathF.Sin(v * MathF.PI))), 3.06f - v * 1.98f, .16f + .025f * MathF.Sin(u * 24)), _ => Vector3.UnitZ);
        to.Paint(Palette.Gold.Lighter(.3f)).Rod(new(-1.08f, 3.08f, .17f), new(1.08f, 3.08f, .17f), .022f, 10);
    }

    static void Plant(Mason to, float size)
    {
        to.Paint(new(0xFFFFF4EE)).Turned(default, 20, (0, 0), (.17f * size, 0), (.23f * size, .36f * size), (.25f * size, .37f * size), (.25f * size, .42f * size), (.2f * size, .42f * size), (0, .40f * size));
        // Each leaf is turned by 2.4 radians, about 137.5 degrees, from the last, so that none
        // hides straight above another. Later leaves are lower and reach further out, as on a real
        // plant.
        for (var i = 0; i < 17; i++)
        {
            // Long leaves that bend over under their weight.
            var ((sin, cos), high, reach) = (MathF.SinCos(i * 2.4f), (1.25f - i * .035f) * size, (.18f + i * .022f) * size);
            var side = new Vector3(-sin, 0, cos);
            to.Paint(i % 2 == 0 ? new(0xFF74C08A) : new(0xFF97D69A));
            // Each leaf is laid twice, with normals up and down, so that it is lit properly from
            // both sides.
            foreach (var up in (ReadOnlySpan<float>)[1, -1])
                to.Sheet(2, 7, (u, v) => new Vector3(cos * reach * v * (1 + v), .4f * size + (high - .4f * size) * MathF.Sin(v * 1.9f), sin * reach * v * (1 + v)) + side * ((u - .5f) * .17f * size * MathF.Sin(Math.Clamp(v * .93f + .07f, 0, 1) * MathF.PI)), _ => new(cos * .3f * up, up, sin * .3f * up));
        }
    }

    /// <summary>A roll of paper from the ceiling to under her feet, and two lamps that show that pictures are taken here.</summary>
    public static IEnumerable<Mason> PhotoCorner()
    {
        yield return Shell(new(0xFFD9EBF0), new(0xFFE3EEF4));
        yield return Floor();
        var things = new Mason("studio", "far");
        const float bend = .8f;
        things.Sheet(12, 30, (u, v) =>
        {
            // Flat on the floor, a quarter circle, then straight up.
            var (along, x) = (v * 6.2f, (u - .5f) * 3.3f);
            if (along < 2.4f) return new(x, .006f, 1.2f - along);
            // Along is a length on the paper, so divided by the radius it gives the angle of the
            // bend. The quarter circle uses up .8 * 1.571 = 1.257, and the paper goes straight up
            // from 3.657 on.
            var angle = (along - 2.4f) / bend;
            // The three parts meet without a step: the curve starts at z -1.2 on the floor and
            // ends at z -2, height .806. With 6.2 in all the paper ends at about 3.35, behind the
            // roll.
            return angle < MathF.PI / 2 ? new(x, .006f + bend * (1 - MathF.Cos(angle)), -1.2f - bend * MathF.Sin(angle)) : new(x, .006f + bend + (angle - MathF.PI / 2) * bend, -1.2f - bend);
        }, at => new(0, 1, 1), null, (_, v) => things.Color = Vector3.Lerp(new(.99f, .88f, .93f), new(.83f, .80f, .97f), v));
        things.Paint(Palette.White).Rod(new(-1.8f, 3.32f, -2.02f), new(1.8f, 3.32f, -2.02f), .07f, 12);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            things.Stand(side * 2.0f, 0, -.7f, side * -48);
            things.Paint(Palette.Steel.Lighter(.35f)).Rod(new(0, .5f, -.1f), new(0, 1.75f, -.1f), .022f, 8);
            for (var leg = 0; leg < 3; leg++) if (MathF.SinCos(leg * MathF.Tau / 3) is var (sin, cos)) things.Rod(new(0, .6f, -.1f), new(sin * .38f, .01f, cos * .38f - .1f), .016f, 6);
            things.Paint(new(0xFF9A86D6)).Box(new(0, 1.72f, -.02f), new(.8f, .8f, .2f), .06f);
            things.Paint(new(0xFFFFFBEA), shines: true).Plate(Outlines.Box(.7f, .7f, .08f), new(0, 1.72f, .09f));
            // This moves the place away from the lamp, so it has to come after the lamp's last
            // part.
            Plant(things.Stand(side * 2.55f, 0, -1.9f), 1.05f);
        }
        things.Stand(0, 0, 0);
        Pennants(things, new(-4.5f, 3.25f, -1.9f), new(4.5f, 3.25f, -1.9f));
        yield return things;
    }
}
