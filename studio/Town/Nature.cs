/*
 * Adds the town's scenery, from trees to a big wheel, to the toy a caller passes in, and hands a
 * toy back so that calls can be chained. The plants and Cloud draw from the caller's Dice while
 * they build, so adding, dropping or moving one draw shifts the later draws from the same dice.
 * Splash and Flag take a turn instead, the phase of a loop that must look the same at 0 and at 1.
 * Splash draws water only: its heights and radii have to agree with the bowls in Fountain.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// <summary>What grows and stands between the houses.</summary>
static class Nature
{
    static readonly Stuff Bark = Stuff.Matt(new(0xFFB5785A));
    static readonly SKColor[] Greens = [new(0xFF7CCB4B), new(0xFF5FBF55), new(0xFF95D64F), new(0xFF4DB56A)];
    static readonly SKColor[] Blossoms = [new(0xFFFF9FC6), new(0xFFFFB8D4), new(0xFFF58FBE)];

    /// <summary>
    /// One big ball with nine small ones around it makes the crown, all in the single colour drawn
    /// first. After that come the draws for size and the trunk's sideways lean, then three for each
    /// small ball.
    /// </summary>
    public static Toy Tree(this Toy toy, Dice dice, bool blossom = false)
    {
        var leaves = Stuff.Matt(blossom ? dice.Of(Blossoms) : dice.Of(Greens));
        float size = dice.Between(0.85f, 1.2f), height = 30 * size;
        // The trunk ends at height + 8, inside the big ball centred at height + 22 * size, so its
        // cut top stays hidden.
        toy.Rod(t => 5.5f - 2 * t, Bark, new(0, -3, 0), new(dice.Between(-2, 2), height + 8, 0));
        toy.Ball(0, height + 22 * size, 0, 25 * size, leaves, 0.92f, 18);
        for (var i = 0; i < 9; i++)
        {
            // Steps of 2.4 radians, close to the golden angle, keep the balls from lining up. The
            // root shortens the ring as up moves from the middle, which holds the centres on a
            // near-round shell: up = 0.6 gives a ring of 0.8 * 17 * size. It needs up to stay
            // between -1 and 1.
            float angle = i * 2.4f + dice.Next(), up = dice.Between(-0.45f, 0.75f), ring = MathF.Sqrt(1 - up * up) * 17 * size;
            toy.Ball(MathF.Cos(angle) * ring, height + (22 + up * 18) * size, MathF.Sin(angle) * ring, dice.Between(10, 14) * size, leaves, 1, 12);
        }
        return toy;
    }

    public static Toy Pine(this Toy toy, Dice dice)
    {
        var needles = Stuff.Matt(dice.Of<SKColor>(new(0xFF3FAE7E), new(0xFF35A38A), new(0xFF55B973)));
        var size = dice.Between(0.85f, 1.25f);
        // The trunk does not grow with size. Its top at 16 still reaches into the lowest tier,
        // whose rim hangs at 12 * size - 3, or 12 for the largest tree.
        toy.Rod(4, Bark, new(0, -3, 0), new(0, 16, 0));
        for (var tier = 0; tier < 4; tier++)
        {
            // Tiers rise by 15 * size but are 24 * size tall, so each tip is covered by the tier
            // above it, except the last.
            float radius = (25 - tier * 5.2f) * size, low = (12 + tier * 15) * size, turn = dice.Next();
            toy.Sheet(32, 6, (u, v) =>
            {
                // The radius swells from nothing at the tip (v = 0) to full at the rim. Eight
                // whole waves around the edge let the sheet meet itself at u = 0 and 1;
                // multiplying by v fades them out towards the tip. Each tier's own turn keeps the
                // waves from standing in line.
                var r = radius * MathF.Sin(MathF.Min(1, v * 1.02f) * MathF.PI * 0.5f) * (1 + 0.07f * MathF.Sin((u + turn) * MathF.Tau * 8) * v);
                return new(MathF.Cos(u * MathF.Tau) * r, low + 24 * size * (1 - v) - 3 * v * v, MathF.Sin(u * MathF.Tau) * r);
            }, needles);
        }
        return toy;
    }

    public static Toy Palm(this Toy toy, Dice dice)
    {
        var leaf = Stuff.Matt(new(0xFF5CC25A));
        float lean = dice.Between(-14, 14), height = dice.Between(62, 82);
        var top = new Vector3(lean, height, 0);
        toy.Rod(t => 5.5f - 2 * t + 0.7f * MathF.Abs(MathF.Sin(t * 22)), Stuff.Matt(new(0xFFD09A66)), new(0, -4, 0), new(lean * 0.2f, height * 0.5f, 0), top);
        for (var i = 0; i < 8; i++)
        {
            // Long drooping leaves alternate with shorter, flatter ones. At the tip, 13 * sin(2.2)
            // is about 10.5, so the middle of an even leaf ends some 15.5 below the crown and an
            // odd one only 1.5.
            float drop = i % 2 == 0 ? 26 : 12, reach = i % 2 == 0 ? 40 : 34;
            toy.At(top.X, top.Y, top.Z, i * 45 + dice.Between(-8, 8)).Sheet(6, 12, (u, v) =>
            {
                // The clamp keeps the sine positive, since a negative number raised to 0.7 would
                // give NaN. The last factor notches the edge of the leaf.
                var wide = 9.5f * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(v * 0.96f + 0.02f, 0, 1)), 0.7f) * (0.86f + 0.14f * MathF.Sin(v * 44));
                var across = u * 2 - 1;
                return new(across * wide, 13 * MathF.Sin(v * 2.2f) - drop * v * v - 5 * across * across, v * reach);
            }, leaf);
        }
        for (var i = 0; i < 3; i++) toy.Ball(top.X + MathF.Cos(i * 2.1f) * 5, top.Y - 3, MathF.Sin(i * 2.1f) * 5, 4, Stuff.Plastic(new(0xFFA86B42)), detail: 10);
        return toy;
    }

    public static Toy Flowers(this Toy toy, Dice dice, int count, float spread)
    {
        var petals = Stuff.Matt(dice.Of(Palette.Pink, Palette.Sun, Palette.White, new(0xFFB78CFF), Palette.Coral));
        for (var i = 0; i < count; i++)
        {
            // The root spreads the flowers evenly over the disc; without it they would crowd the
            // middle. A draw of 0.25 lands at half the spread. A count of 0 plants none, though
            // the petal colour has been drawn by then.
            float angle = dice.Next() * MathF.Tau, away = MathF.Sqrt(dice.Next()) * spread, x = MathF.Cos(angle) * away, z = MathF.Sin(angle) * away;
            toy.Ball(x, 1, z, 3, Parts.Leaf, 0.7f, 6);
            for (var petal = 0; petal < 5; petal++)
                toy.Ball(x + MathF.Cos(petal * 1.257f) * 2, 5, z + MathF.Sin(petal * 1.257f) * 2, 1.7f, petals, 0.6f, 6);
            toy.Ball(x, 5.8f, z, 1.3f, Stuff.Matt(Palette.Gold), detail: 6);
        }
        return toy;
    }

    public static Toy Lamp(this Toy toy)
    {
        toy.Turned(1, Parts.White, (0, 0), (5, 0), (4, 4), (1.7f, 7), (1.7f, 44), (5, 47), (0, 47));
        toy.Ball(0, 53, 0, 6.5f, Stuff.Light(new(0xFFFFE9A8), 0.35f), detail: 14);
        toy.Ball(0, 60, 0, 2, Parts.Gold, detail: 8);
        return toy;
    }

    public static Toy Bench(this Toy toy)
    {
        foreach (var x in (int[])[-13, 13]) toy.At(x, 0, 0).Box(3, 9, 10, 1, Parts.White);
        for (var i = 0; i < 2; i++) toy.At(0, 9, -2.5f + i * 5).Box(34, 2.2f, 4, 1, Stuff.Plastic(Palette.Coral));
        for (var i = 0; i < 2; i++) toy.At(0, 13 + i * 5, -6).Box(34, 4, 2, 1, Stuff.Plastic(Palette.Coral));
        return toy;
    }

    public static Toy Fountain(this Toy toy)
    {
        var stone = Stuff.Plastic(new(0xFFFFEFF4));
        toy.Turned(3, stone, (0, 0), (66, 0), (66, 14), (58, 14), (57, 8));
        // Each water disc is a little wider than the hollow at its level, so its edge ends inside
        // the stone and leaves no gap. When a bowl is moved, move its water and the matching Jets
        // call in Splash too.
        toy.Turned(0, Parts.Water, (0, 10), (59, 10));
        toy.Turned(3, stone, (0, 4), (13, 4), (8, 16), (6, 34), (12, 40), (34, 46), (36, 51), (31, 51), (12, 45), (0, 45));
        toy.Turned(0, Parts.Water, (0, 48.5f), (32, 48.5f));
        toy.Turned(2, stone, (0, 44), (6, 46), (4, 62), (8, 68), (17, 72), (18, 76), (14, 76), (0, 72));
        toy.Turned(0, Parts.Water, (0, 74), (15, 74));
        return toy;
    }

    /// <summary>A swan to ride on.</summary>
    public static Toy Swan(this Toy toy)
    {
        var white = Stuff.Glossy(new(0xFFFFFAFA)) with { ByNight = 0.35f };
        toy.Stretched(0.72f, 0.5f, 1).Ball(0, 8, 0, 24, white);
        foreach (var side in (int[])[-1, 1]) toy.At(side * 13, 10, -4, lean: side * -16).Stretched(0.3f, 0.6f, 1).Ball(0, 0, 0, 18, white);
        // The last point is the centre of the head ball, so neck and head join; shift the two
        // together.
        toy.Rod(t => 5.5f - 2 * t, white, new(0, 8, 18), new(0, 22, 25), new(0, 34, 20), new(0, 37, 26));
        toy.Ball(0, 37, 26, 5.4f, white, detail: 14);
        toy.Rod(t => 2.4f - t, Stuff.Plastic(Palette.Coral), new(0, 36, 30), new(0, 34.5f, 36));
        foreach (var side in (int[])[-1, 1]) toy.Ball(side * 4.4f, 38.5f, 28, 1.1f, Stuff.Glossy(Palette.Ink), detail: 8);
        toy.At(0, 15, -6).Box(15, 5, 13, 2, Stuff.Plastic(Palette.Pink));
        return toy;
    }

    public static Toy Boat(this Toy toy, SKColor sail)
    {
        toy.Sheet(24, 8, (u, v) =>
        {
            // Squaring along lifts both ends alike: the rim lies at 9 amidships and at 12 at bow
            // and stern.
            var along = MathF.Cos(u * MathF.Tau);
            var deep = v * MathF.PI / 2;
            return new(along * 26 * MathF.Cos(deep) + 0, 9 - MathF.Sin(deep) * 11 + along * along * 3, MathF.Sin(u * MathF.Tau) * 10 * MathF.Cos(deep));
        }, Stuff.Glossy(Palette.Coral));
        toy.At(0, 6, 0).Stretched(1, 0.1f, 0.38f).Ball(0, 0, 0, 22, Parts.Wood);
        toy.Rod(1.3f, Parts.White, new(0, 4, 0), new(0, 66, 0));
        // The factor 1 - v narrows the sail to a point at the top, and the sign of reach picks its
        // side of the mast, 2 away from the middle. high counts from low, not from the deck: 14 +
        // 46 puts the tip at 60, under the mast top at 66.
        Toy Sail(float reach, float low, float high) => toy.Sheet(8, 10, (u, v) => new(u * reach * (1 - v) + MathF.Sign(reach) * 2, low + v * high, 6 * MathF.Sin(u * MathF.PI * 0.8f) * (1 - v)), Stuff.Matt(sail) with { ByNight = 0.35f });
        Sail(24, 14, 46);
        toy.Sheet(8, 10, (u, v) => new(-2 - u * 16 * (1 - v), 14 + v * 36, 5 * MathF.Sin(u * MathF.PI * 0.8f) * (1 - v)), Parts.White);
        return toy;
    }

    /// <summary>A corner to practise in: trampoline, beam and rings.</summary>
    public static Toy Playground(this Toy toy)
    {
        Stuff violet = Stuff.Plastic(Palette.Violet), pink = Stuff.Plastic(Palette.Pink);
        toy.At(-58, 0, 10).Turned(2, Stuff.Plastic(Palette.Sky), (30, 4), (30, 12), (23, 13), (23, 10));
        toy.At(-58, 0, 10).Turned(0, Stuff.Matt(new(0xFF5D5AA0)), (0, 10), (24, 11));
        toy.At(4, 0, 34, 12).At(0, 18, 0).Box(72, 6, 8, 2, Parts.Wood);
        foreach (var x in (int[])[-24, 24]) toy.At(4, 0, 34, 12).At(x, 0, 0).Box(6, 18, 16, 2, violet);
        // Posts, bar, ropes and rings all hang on this one frame, so they turn together.
        var frame = toy.At(44, 0, -22, 8);
        foreach (var x in (int[])[-24, 24]) frame.Rod(2.6f, pink, new(x, 0, 0), new(x * 0.9f, 66, 0));
        frame.Rod(2.6f, pink, new(-24, 66, 0), new(24, 66, 0));
        foreach (var x in (int[])[-9, 9])
        {
            frame.Rod(0.7f, Parts.White, new(x, 66, 0), new(x, 36, 0));
            // The centre lies 5 below the rope's end at 36, which is the ring's radius, so rope
            // and ring touch.
            frame.At(x, 31, 0, tilt: 90).Ring(5, 1.2f, Stuff.Plastic(Palette.Sun));
        }
        return toy;
    }

    public static Toy IceCream(this Toy toy)
    {
        Stuff sky = Stuff.Plastic(Palette.Sky), pink = Stuff.Plastic(Palette.Pink);
        toy.At(0, 8, 0).Box(42, 24, 24, 4, Parts.White);
        toy.At(0, 13, 0).Box(43, 7, 25, 2, pink);
        foreach (var x in (int[])[-13, 13]) toy.At(x, 8, 13, tilt: 90).Turned(1.5f, sky, (0, 2), (8, 2), (8, -1));
        toy.Rod(1.4f, Parts.White, new(0, 30, 0), new(0, 66, 0));
        // The 48 columns make eight stripes of six. Their number must stay even, or two stripes of
        // one colour would meet at the seam.
        toy.At(0, 54, 0).Sheet(48, 8, (u, v) => new(MathF.Cos(u * MathF.Tau) * 31 * MathF.Sin(v * MathF.PI / 2), 15 * MathF.Cos(v * MathF.PI / 2), MathF.Sin(u * MathF.Tau) * 31 * MathF.Sin(v * MathF.PI / 2)),
            (i, _) => i / 6 % 2 == 0 ? sky : Parts.White);
        toy.At(15, 32, 2).Turned(1, Stuff.Matt(new(0xFFE0A05A)), (0, 0), (6, 15), (0, 15));
        toy.Ball(15, 50, 2, 7, Stuff.Plastic(new(0xFFFFA9C9)), detail: 14);
        return toy;
    }

    /// <summary>Jets that rise from the bowls and fall back, swelling as they run; turn goes from 0 to 1 and joins its own beginning.</summary>
    public static Toy Splash(this Toy toy, float turn)
    {
        Stuff jet = Stuff.Light(new(0xFFE2F7FF), 0.16f), foam = Stuff.Light(new(0xFFF8FEFF), 0.2f);
        // Throws count jets from radius start and height from to radius reach and height to. high
        // is added at the middle of the flight: the upper jets pass 63 + 14 = 77 halfway between
        // 76 and 50.
        void Jets(int count, float from, float to, float start, float reach, float high)
        {
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / count);
                Vector3 At(float t) => new(cos * (start + (reach - start) * t), from + (to - from) * t + high * 4 * t * (1 - t), sin * (start + (reach - start) * t));
                // Neighbouring jets are 0.37 of a cycle apart, so they don't swell in step. turn
                // enters the sines below just once per full circle; a factor that is not whole
                // would make the loop jump where it closes.
                var shift = turn + i * 0.37f;
                // As shift grows the thick places travel outwards along the jet, between radii of
                // 1.8 and 2.8.
                toy.Rod(t => 1.8f + 1.0f * MathF.Pow(0.5f + 0.5f * MathF.Sin((t * 2.5f - shift) * MathF.Tau), 2), jet, [.. Enumerable.Range(0, 8).Select(k => At(k / 7f))]);
                for (var k = 0; k < 4; k++)
                {
                    var away = 2.6f + 1.4f * MathF.Sin((shift + k * 0.25f) * MathF.Tau);
                    toy.Ball(At(1).X + MathF.Cos(k * 1.57f) * away, to, At(1).Z + MathF.Sin(k * 1.57f) * away, 2.4f, foam, 0.5f, 10);
                }
            }
        }
        // The upper jets start at the top bowl's rim at 76 and land just above the middle water at
        // 48.5; the lower ones go on from there to the basin, whose water lies at 10.
        Jets(7, 76, 50, 2, 26, 14);
        Jets(12, 50, 11, 33, 50, 6);
        return toy;
    }

    public static Toy Flag(this Toy toy, float turn, SKColor colour)
    {
        // The wave grows with u, so the edge at the pole stays still while the tip swings by 5.
        // The cloth narrows from 27 to 2.7. turn is subtracted whole, which brings 1 back to the
        // shape of 0.
        return toy.Sheet(28, 10, (u, v) => new(u * 46, (v - 0.5f) * 27 * (1 - 0.9f * u) - 2 * u * u, 5 * u * MathF.Sin((u * 1.3f - turn) * MathF.Tau)), Stuff.Matt(colour));
    }

    public static Toy Sheep(this Toy toy)
    {
        var wool = Stuff.Matt(new(0xFFFFF8F0));
        for (var i = 0; i < 12; i++) toy.Ball(MathF.Cos(i * 2.4f) * 5, 12 + MathF.Sin(i * 1.7f) * 3.4f, MathF.Sin(i * 2.4f) * 8, 5.6f, wool, detail: 10);
        toy.Ball(0, 15, 14, 5, Stuff.Matt(new(0xFF8A6A78)), 1.1f, 12);
        toy.Ball(0, 19, 13, 3.6f, wool, detail: 10);
        foreach (var x in (int[])[-4, 4]) foreach (var z in (int[])[-6, 6]) toy.Rod(1.5f, Stuff.Matt(new(0xFF8A6A78)), new(x, 0, z), new(x, 8, z));
        return toy;
    }

    public static Toy Windmill(this Toy toy)
    {
        toy.Turned(3, Stuff.Matt(new(0xFFFFF3E4)), (0, 0), (23, 0), (15, 62), (0, 62));
        toy.At(0, 62, 0).Turned(3, Stuff.Plastic(Palette.Coral), (0, 0), (19, 0), (12, 14), (0, 21));
        toy.At(0, 0, 21).Door(11, 19, Stuff.Plastic(Palette.Violet));
        // The sails are placed within the hub, so its lean of 20 is added to each quarter turn and
        // the cross stands askew. Turn the hub to turn all four.
        var hub = toy.At(0, 64, 20, lean: 20);
        for (var i = 0; i < 4; i++)
        {
            var wing = hub.At(0, 0, 0, lean: i * 90);
            wing.Rod(1.2f, Parts.Wood, new(0, 0, 0), new(0, 46, 0));
            wing.At(5, 12, 0).Box(10, 33, 1.4f, 1, Parts.White);
            for (var bar = 0; bar < 4; bar++) wing.At(5, 15 + bar * 8, 0.8f).Box(10, 1.4f, 1.4f, 0.5f, Stuff.Plastic(Palette.Pink));
        }
        hub.Ball(0, 0, 1, 4, Parts.Gold, detail: 12);
        return toy;
    }

    public static Toy Wheel(this Toy toy)
    {
        var rim = Parts.White with { ByNight = 0.5f };
        foreach (var z in (int[])[-8, 8])
        {
            toy.At(0, 92, z, tilt: 90).Ring(70, 2.4f, rim);
            toy.At(0, 92, z, tilt: 90).Ring(46, 1.4f, rim);
            toy.Rod(3, Stuff.Plastic(Palette.Violet), new(-36, 0, z * 1.6f), new(0, 92, z * 1.3f));
            toy.Rod(3, Stuff.Plastic(Palette.Violet), new(36, 0, z * 1.6f), new(0, 92, z * 1.3f));
        }
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10 + 0.15f);
            foreach (var z in (int[])[-8, 8]) toy.Rod(1.2f, rim, new(0, 92, z), new(cos * 70, 92 + sin * 70, z));
            // Cabins are moved round the rim but not turned, so they hang upright. The floor is 17
            // under the rim point, which leaves the lowest cabin about 6 above the ground.
            var cabin = toy.At(cos * 70, 92 + sin * 70 - 17, 0);
            var colour = Stuff.Glossy((i % 5) switch { 0 => Palette.Pink, 1 => Palette.Sun, 2 => Palette.Sky, 3 => Palette.Green, _ => Palette.Coral }) with { ByNight = 0.6f };
            cabin.Turned(3, colour, (0, 0), (9, 1), (10, 9), (0, 9));
            cabin.At(0, 15, 0).Turned(2, colour, (0, 6), (10, 2), (11, 0));
            foreach (var x in (int[])[-7, 7]) cabin.Rod(0.9f, rim, new(x, 8, 0), new(x, 16, 0));
        }
        toy.At(0, 92, 10, tilt: 90).Turned(2, Parts.Gold, (0, 6), (9, 6), (9, -22));
        toy.At(0, 92, 17).Star(9, Stuff.Plastic(Palette.Pink));
        return toy;
    }

    /// <summary>Round heaps on a flat foot.</summary>
    public static Toy Cloud(this Toy toy, Dice dice, float width)
    {
        var white = Stuff.Light(new(0xFFFFFCFA), 0.2f);
        // Places and sizes are shares of width, so a cloud keeps its build at any scale. Each
        // centre is raised by 0.62 of its own radius, which keeps the undersides of large and
        // small heaps near one level.
        foreach (var (along, size) in new[] { (-0.40f, 0.075f), (-0.27f, 0.125f), (-0.08f, 0.19f), (0.12f, 0.155f), (0.27f, 0.11f), (0.40f, 0.07f), (0.02f, 0.12f), (-0.18f, 0.11f) })
        {
            var radius = size * width * dice.Between(0.9f, 1.12f);
            toy.Ball(along * width, radius * 0.62f, dice.Between(-0.03f, 0.06f) * width, radius, white, 0.86f, 32);
        }
        return toy;
    }

    public static Toy Balloon(this Toy toy)
    {
        Stuff pink = Stuff.Glossy(Palette.Pink), sun = Stuff.Glossy(Palette.Sun), white = Stuff.Glossy(new(0xFFFFF6F0));
        // Twelve bulges of six columns each match the colour panels, which change every six
        // columns. With 72 columns the three colours come round four times and close at the seam;
        // change these numbers together.
        toy.Sheet(72, 24, (u, v) =>
        {
            var up = v * MathF.PI;
            // v runs from the bottom to the top. Only the lower half is drawn in, and its factor
            // reaches 1 at v = 0.5, so the halves join without a step. At v = 0.25 the radius is
            // about 27.7, against 31.1 at v = 0.75.
            var r = MathF.Sin(up) * 44 * (1 + 0.02f * MathF.Abs(MathF.Sin(u * MathF.PI * 12))) * (v < 0.5f ? 0.62f + 0.38f * MathF.Sin(up) : 1);
            return new(MathF.Cos(u * MathF.Tau) * r, 92 - MathF.Cos(up) * 52, MathF.Sin(u * MathF.Tau) * r);
        }, (i, _) => (i / 6 % 3) switch { 0 => pink, 1 => white, _ => sun });
        toy.Turned(2, Stuff.Matt(new(0xFFD79A5B)), (0, 0), (10, 0), (12, 14), (9, 14), (9, 10));
        foreach (var x in (int[])[-1, 1]) foreach (var z in (int[])[-1, 1]) toy.Rod(0.7f, Parts.White, new(x * 7.5f, 13, z * 7.5f), new(x * 12, 44, z * 12));
        toy.At(0, 94, 44).Star(17, sun);
        return toy;
    }
}
