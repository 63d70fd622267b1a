/*
 * Builds the meshes of the beach, one or more Masons for each kind of thing, and gathers where its
 * lights are. Make is the way in: it empties the static Lamps, then runs the other methods, of
 * which those with lanterns add to Lamps and put cards of light into one shared Mason. Places come
 * from Shore, from fixed lists and from Bathers.Towels, so that towels, parasols and bathers
 * agree. A Mason keeps its place and its Sways until they are set again, so the order of calls
 * within a method matters.
 */
using Game;
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>What stands and hangs on the beach. All of it comes in five colours beside warm white.</summary>
static class Beach
{
    /// <summary>
    /// The number five is written out wherever a colour is picked with % 5, and Toys picks up to
    /// Colours[4] directly. With fewer colours those picks would fail; a sixth would hardly be
    /// seen.
    /// </summary>
    public static readonly SKColor[] Colours = [new(0xFFFF7350), new(0xFFFFC62E), new(0xFF23BFAE), new(0xFFFF5C8F), new(0xFF45B4F5)];

    /// <summary>Where light is in the evening: how far it reaches, how strong it is.</summary>
    public static readonly List<(Vector3 At, float Reach, float Strength)> Lamps = [];

    static readonly Vector3 lampEvening = new SKColor(0xFFFFE28A).Vector();

    /// <summary>
    /// Runs at once, not when the result is walked through: the spreads also drive the methods that
    /// yield. So Lamps is complete when this returns, and glows has all its cards.
    /// </summary>
    public static IEnumerable<Mason> Make()
    {
        // The list is static and outlives a call; without this a second Make would double every
        // lamp.
        Lamps.Clear();
        // Broad light over the mats, or she would stand in the dark.
        Lamps.AddRange([(new(10.4f, 1, 1.2f), 10, .95f), (new(9.6f, 1, 13.5f), 8, .90f), (new(5.2f, 1, -18), 8, .90f), (new(-12.1f, 1, -4), 7, .85f), (new(-12.1f, 1, -14), 8, .85f), (new(0, 1, 0), 7, .80f), (new(-6.3f, 1, 13.8f), 8, .95f)]);
        // One Mason for the light of all lanterns and candles. It is never stood anywhere, so
        // whatever is put into it must be in the coordinates of the beach.
        var glows = new Mason("lantern light", "glow") { Pictured = true };
        Mason[] parts = [Towels(), Parasols(), Boards(), .. Huts(glows), Toys(), Tower(), .. Poles(glows), .. Over(glows), Torches(glows), Screen(), Boats(), Gulls(), Candles(glows)];
        return [.. parts, .. Stands.Make(), .. Palms.Make(), glows];
    }

    /// <summary>Light that is added in the evening only.</summary>
    static void Glow(Mason to, Vector3 at, float size, float strength)
    {
        (to.Color, to.Evening, to.Cover) = (Vector3.Zero, new Vector3(1, .74f, .38f) * strength, 1);
        // Comes last, because the corners are to be added with the colour, evening light and cover
        // set above. With a strength of .9 the evening colour is (.9, .666, .342), while the
        // colour for the day stays black.
        Card(to, at, size);
    }

    /// <summary>A flat piece that turns to whoever looks; before that it has no breadth.</summary>
    public static void Card(Mason to, Vector3 at, float size)
    {
        // Corners 0 and 1 lie below, 2 and 3 above. Each pair shares one point, and the breadth is
        // only in Sways: with a size of 2 the left corners carry -1 and the right ones +1. The
        // middle of the card is at the given place, unlike Audience.Card, which stands on it.
        var corners = new int[4];
        for (var i = 0; i < 4; i++)
        {
            var (u, v) = (i % 2, i / 2);
            to.Sways = (u - .5f) * size;
            corners[i] = to.Add(at + new Vector3(0, (v - .5f) * size, 0), Vector3.UnitY, new(u, v));
        }
        // Two triangles that share the diagonal from corner 0 to corner 3. Sways is left at half
        // the size, so whoever draws something else with the same Mason must set it anew.
        to.Corners.AddRange([corners[0], corners[2], corners[3], corners[0], corners[3], corners[1]]);
    }

    /// <summary>
    /// The place goes unchanged into Lamps and glows, which know nothing of where the Mason stands.
    /// So the Mason must stand at the origin, or the paper would hang apart from its light.
    /// </summary>
    static void Lantern(Mason to, Mason glows, Vector3 at, SKColor paper, float reach = 5, float size = .26f)
    {
        to.Paint(paper.Lighter(.25f));
        to.Evening = Vector3.Lerp(lampEvening, paper.Lighter(.5f).Vector(), .35f);
        to.Ball(at, new(size, size * 1.12f, size), 9, 6);
        to.Paint(Palette.WarmWhite).Rod(at + new Vector3(0, size, 0), at + new Vector3(0, size * 1.4f, 0), .03f, 4);
        Lamps.Add((at, reach, 1));
        // A small bright card and a wide faint one together make a halo that fades outwards. Their
        // sizes do not follow that of the lantern, so small ones shine as wide as large ones.
        Glow(glows, at, .95f, .9f);
        Glow(glows, at, 2.7f, .34f);
    }

    // ------------------------------------------------------------------ on the sand

    static Mason Towels()
    {
        // Draws a towel for each place in the list that Bathers also seats its people on; leaving
        // one out here would leave somebody sitting on bare sand.
        var towels = new Mason("towels", "far") { Clearance = .02f };
        var number = 0;
        foreach (var place in Bathers.Towels())
        {
            var (azimuth, _) = Shore.Of(place);
            var colour = Colours[number % 5];
            // Turned back towards the middle, then askew by -25 to 24 degrees, worked out from the
            // number: the first three get -25, 12 and -1.
            towels.Stand(place.X, Shore.Height(place) + .03f, place.Y, azimuth + 180 + (number * 37 % 50 - 25));
            // Seven stripes of .25 make 1.75 m. An odd number lets both ends have the colour.
            for (var stripe = 0; stripe < 7; stripe++)
                towels.Paint(stripe % 2 == 0 ? colour : Palette.WarmWhite).Flat(new(-.55f, 0, -.75f + stripe * .25f), new(1.1f, 0, 0), new(0, 0, .25f), Vector3.UnitY);
            number++;
        }
        return towels;
    }

    /// <summary>
    /// Takes every third towel, puts a pole beside it and spreads eight panels round the top, each
    /// a sheet of its own because each has one colour.
    /// </summary>
    static Mason Parasols()
    {
        var cloth = new Mason("parasols", "leaves");
        var number = 0;
        foreach (var place in Bathers.Towels().Where((_, i) => i % 3 == 0))
        {
            // Counted before the test below, so that a parasol left out does not shift the colours
            // of the following ones.
            number++;
            if (Shore.Behind(place, 19)) continue;
            // The pole stands .7 m behind the towel, seen from the middle of the beach, and not in
            // the lap of whoever sits there.
            var (foot, colour) = (Shore.On(place + Vector2.Normalize(place - Shore.Middle) * .7f), Colours[number % 5]);
            var top = foot + new Vector3(.12f, 2.35f, 0);
            cloth.Paint(Palette.WarmWhite).Rod(foot, top, .035f, 5);
            const int panels = 8;
            for (var panel = 0; panel < panels; panel++)
            {
                cloth.Paint(panel % 2 == 0 ? colour : Palette.WarmWhite);
                cloth.Sheet(2, 3, (u, v) =>
                {
                    // Panel and u together go once round: panel 2 with u = .5 is at 2.5 / 8 of the
                    // circle. Neighbours so meet in the same rib.
                    var (sin, cos) = MathF.SinCos((panel + u) * MathF.Tau / panels);
                    // Between two ribs the cloth hangs through.
                    var sags = .07f * MathF.Sin(u * MathF.PI) * v;
                    // The square of v keeps the cloth flat near the tip and steep at the rim. The
                    // rim is 1.83 m above the foot at the ribs and 1.76 m between them.
                    return top + new Vector3(cos * 1.35f * v, -.52f * v * v - sags, sin * 1.35f * v);
                }, _ => Vector3.UnitY, paint: (_, v) => cloth.Sways = .03f * v);
            }
            // The sheet's callback has left its last value here; without this the knob and the
            // next pole would sway too.
            cloth.Sways = 0;
            cloth.Paint(colour).Ball(top + new Vector3(0, .05f, 0), new(.06f), 6, 4);
        }
        return cloth;
    }

    /// <summary>Standing in the sand, blunt below and pointed above; its front looks along +z.</summary>
    public static void Board(Mason to, float high, SKColor edge, SKColor middle)
    {
        // Half the breadth is wide in the middle. The factor with .28 takes some off where cos is
        // positive, above, and adds it below; the power draws both ends in. Max keeps rounding
        // from making the base negative, for which Pow would give no number.
        Vector2[] Outline(float wide, float part) => [.. Enumerable.Range(0, 36).Select(i => MathF.SinCos(i * MathF.Tau / 36) is var (sin, cos) ? new Vector2(sin * wide * (1 - .28f * cos * cos * MathF.Sign(cos)) * MathF.Pow(MathF.Max(1 - cos * cos, 0), .12f), cos * high / 2 * part) : default)];
        // The plates lie 4 mm before one another, so that they do not fight for the same depth,
        // and each is smaller than the last, which leaves a rim of it to see.
        to.Paint(edge).Plate(Outline(high * .142f, 1), new(0, high / 2, 0), .07f);
        to.Paint(Palette.WarmWhite).Plate(Outline(high * .098f, .87f), new(0, high / 2, .004f));
        to.Paint(middle).Plate(Outline(high * .058f, .76f), new(0, high / 2, .008f));
        to.Paint(Palette.Sun).Plate(Outlines.Star(high * .062f), new(0, high * .58f, .012f));
    }

    static Mason Boards()
    {
        var boards = new Mason("surfboards", "far");
        var number = 0;
        foreach (var (azimuth, radius) in (ReadOnlySpan<(float, float)>)[(47, 24.5f), (300, 24), (72, 25), (228, 24)])
            for (var i = 0; i < 3; i++)
            {
                // The three of a group stand 2.1 degrees apart, which is about .9 m at this
                // distance.
                var place = Shore.At(azimuth + (i - 1) * 2.1f, radius);
                if (Shore.Behind(place, 8)) continue;
                boards.Stand(place.X, Shore.Height(place) - .15f, place.Y, azimuth + 180);
                // Multiplied from the left, the lean comes before the stand: the board tips back
                // about its own foot by some 4.6 degrees. From the right it would swing about the
                // middle of the world.
                boards.At = Matrix4x4.CreateRotationX(-.08f) * boards.At;
                Board(boards, 2.5f - i % 2 * .3f, Colours[(number * 2 + i) % 5], Colours[(number + i * 2 + 2) % 5]);
                number++;
            }
        return boards;
    }

    /// <summary>A row of them before the dunes, half way to white so that they never outshine her. One is missing behind the beam.</summary>
    static IEnumerable<Mason> Huts(Mason glows)
    {
        // Each hut is built with its front at z = 0 and its depth towards -z; Stand then takes it
        // to its place.
        const float wide = 2.7f, deep = 2.4f, eaves = 2.15f, ridge = 3.5f, apart = 4.1f;
        for (var row = 0; row < 2; row++)
        {
            var huts = new Mason($"huts {row}", "far") { Bright = .34f, Clearance = .05f };
            for (var i = 1; i <= 5; i++)
            {
                // Row 0 goes from 1.05 down to -15.35, row 1 from 9.25 up to 25.65. Since i starts
                // at 1, the place at 5.15 stays empty.
                var x = 5.15f + (row == 0 ? -i : i) * apart;
                huts.Stand(x, Shore.Height(new(x, -31)), -31);
                var (colour, roof, door) = (Colours[(i * 2 + row) % 5].Lighter(.42f), Colours[(i * 2 + row + 1) % 5].Lighter(.25f), Colours[(i + row * 3 + 3) % 5].Lighter(.18f));
                const int boards = 9;
                for (var board = 0; board < boards; board++)
                {
                    var (left, each) = ((board / (float)boards - .5f) * wide, wide / boards);
                    // The height of the gable at a distance from its middle: 2.15 at the walls,
                    // 3.5 at the ridge.
                    float Top(float at) => eaves + (ridge - eaves) * (1 - MathF.Abs(at) / (wide / 2));
                    huts.Paint(board % 2 == 0 ? colour : Palette.WarmWhite);
                    // Two pieces across matter for the middle board, which goes from -.15 to .15:
                    // only its middle column reaches the ridge.
                    huts.Sheet(2, 3, (u, v) => new(left + u * each, v * Top(left + u * each), 0), _ => Vector3.UnitZ);
                }
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                {
                    huts.Paint(colour).Flat(new(side * wide / 2, 0, -deep), new(0, 0, deep), new(0, eaves, 0), Vector3.UnitX * side, 1.2f);
                    // v climbs from the eaves to the ridge, u goes from front to back. The roof
                    // stands out .25 at the sides, .3 in front and .2 behind.
                    huts.Paint(roof).Sheet(2, 2, (u, v) => new(side * (wide / 2 + .25f) * (1 - v), eaves - .2f + (ridge - eaves + .3f) * v, .3f - u * (deep + .5f)), _ => new(side, 1, 0));
                    // White boards along the gable.
                    huts.Paint(Palette.WarmWhite).Sheet(1, 1, (u, v) => new(side * (wide / 2 + .27f) * (1 - u), eaves - .26f + (ridge - eaves + .3f) * u + v * .18f, .32f), _ => Vector3.UnitZ);
                }
                huts.Paint(Palette.WarmWhite).Plate(Outlines.Arch(1.14f, 1.72f), new(0, .86f, .02f));
                huts.Paint(door).Plate(Outlines.Arch(.94f, 1.6f), new(0, .8f, .04f));
                huts.Paint(Palette.Sun).Ball(new(.3f, .8f, .07f), new(.05f), 6, 4);
                huts.Paint(Palette.WarmWhite).Plate(Outlines.Star(.25f), new(0, 2.52f, .04f));
                var before = huts.At;
                // Lantern needs coordinates of the beach, so its place is carried there with the
                // hut's matrix first and the Mason put at the origin meanwhile. The fifth hut of
                // each row has no lantern.
                huts.At = Matrix4x4.Identity;
                if (i < 5) Lantern(huts, glows, Vector3.Transform(new(.95f, 1.85f, .3f), before), Palette.Sun, 4, .15f);
                huts.At = before;
            }
            yield return huts;
        }
    }

    /// <summary>Where there is room: a castle, rings and balls.</summary>
    static Mason Toys()
    {
        var toys = new Mason("toys", "far");
        toys.Stand(-5.6f, 0, -11.5f, 20);
        var sand = new SKColor(0xFFEDBF7E);
        toys.Paint(sand.Darker(.08f)).Turned(default, 20, (1.7f, 0), (1.35f, .14f), (0, .2f));
        // Draws one tower about (x, z) on the plinth where the Mason stands now, from a profile of
        // radius and height pairs turned round the middle.
        void Castle(float x, float z, float wide, float high, SKColor flag)
        {
            toys.Paint(sand).Turned(new(x, .1f, z), 12, (wide * 1.1f, 0), (wide, high), (wide * 1.14f, high), (wide * 1.14f, high + .12f), (0, high + .12f));
            for (var i = 0; i < 6; i++) if (MathF.SinCos(i * MathF.Tau / 6) is var (sin, cos)) toys.Box(new(x + cos * wide, high + .27f, z + sin * wide), new(.11f, .12f, .11f), .02f);
            toys.Paint(Palette.WarmWhite).Rod(new(x, high, z), new(x, high + .62f, z), .012f, 3);
            toys.Paint(flag);
            // The flag is made twice with opposite normals, because a corner has only one and the
            // cloth is seen from both sides.
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                var normal = Vector3.UnitZ * side;
                toys.Triangle(toys.Add(new(x, high + .62f, z), normal), toys.Add(new(x, high + .4f, z), normal), toys.Add(new(x + .28f, high + .51f, z), normal));
            }
        }
        Castle(0, 0, .36f, .95f, Colours[0]);
        foreach (var (x, z, i) in (ReadOnlySpan<(float, float, int)>)[(-.8f, -.6f, 1), (.8f, -.6f, 2), (-.8f, .6f, 3), (.8f, .6f, 4)]) Castle(x, z, .25f, .5f, Colours[i]);
        toys.Paint(sand.Darker(.05f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            toys.Box(new(0, .3f, side * .6f), new(1.4f, .42f, .16f), .03f);
            toys.Box(new(side * .8f, .3f, 0), new(.16f, .42f, 1), .03f);
        }

        foreach (var (x, z, i) in (ReadOnlySpan<(float, float, int)>)[(-3.2f, -13.6f, 0), (-8.3f, -8.8f, 3), (14.8f, -20.3f, 0), (-3, 8.5f, 4)])
        {
            // The tube is .15 thick round a circle of .46, so the hole has a radius of .31, and
            // the ring sinks 2 cm below height 0. The normal points away from that circle, not
            // from the middle of the ring. i serves as colour and as turn, and must stay within 0
            // to 4.
            toys.Stand(x, .13f, z, i * 40);
            // A swimming ring in two colours.
            for (var part = 0; part < 8; part++)
                toys.Paint(part % 2 == 0 ? Colours[i] : Palette.WarmWhite).Sheet(4, 8, (u, v) => MathF.SinCos((part + u) * MathF.Tau / 8) is var (sin, cos) && MathF.SinCos(v * MathF.Tau) is var (up, out1) ? new((.46f + .15f * out1) * cos, .15f * up, (.46f + .15f * out1) * sin) : default,
                    at => at - Vector3.Normalize(at with { Y = 0 }) * .46f);
        }
        foreach (var (x, z, i) in (ReadOnlySpan<(float, float, int)>)[(-4, -9.3f, 3), (-8, -13.2f, 0), (-1.5f, 9.6f, 1), (17.8f, -17.4f, 4)])
        {
            // As high as the radius, so that the ball just touches height 0.
            toys.Stand(x, .27f, z, i * 50);
            for (var part = 0; part < 6; part++)
                toys.Paint(part % 2 == 0 ? Colours[i] : Palette.WarmWhite).Sheet(3, 8, (u, v) => MathF.SinCos((part + u) * MathF.Tau / 6) is var (sin, cos) && MathF.SinCos((v - .5f) * MathF.PI) is var (up, out1) ? new Vector3(cos * out1, up, sin * out1) * .27f : default, at => at);
        }
        return toys;
    }

    /// <summary>From there somebody looks after everybody who swims.</summary>
    static Mason Tower()
    {
        // The turn of 42 below is 222 + 180 less a full circle, by which the front looks back to
        // the middle; change both together.
        var place = Shore.At(222, 25.5f);
        var tower = new Mason("tower", "far").Stand(place.X, Shore.Height(place), place.Y, 42);
        tower.Paint(Palette.WarmWhite);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1]) foreach (var z in (ReadOnlySpan<float>)[-1, 1]) tower.Rod(new(x * 1.1f, 0, z * 1.1f), new(x * .85f, 2.2f, z * .85f), .07f, 6);
        tower.Paint(new(0xFFE9B577)).Box(new(0, 2.2f, 0), new(2.5f, .12f, 2.5f), .03f);
        tower.Paint(Colours[0]).Box(new(0, 2.75f, -.2f), new(1.9f, 1.0f, 1.5f), .04f);
        tower.Paint(Palette.WarmWhite).Box(new(0, 3.4f, -.2f), new(1.9f, .32f, 1.5f), .04f);
        tower.Paint(new(0xFF8FDDE8)).Box(new(0, 2.95f, .56f), new(1.2f, .5f, .04f), .01f);
        tower.Paint(Colours[1]);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) tower.Sheet(1, 1, (u, v) => new(side * 1.25f * (1 - v), 3.5f + .65f * v, -1.2f + 2 * u), _ => new(side, 1, 0));
        tower.Paint(Palette.WarmWhite);
        // Seven rungs climb from .3 to 2.1 and come in from 1.9 to 1.18, where the platform's edge
        // is at 1.25.
        for (var i = 0; i < 7; i++) tower.Box(new(0, .3f + i * .3f, 1.9f - i * .12f), new(.7f, .05f, .1f), .01f);
        return tower;
    }

    // ------------------------------------------------------------------ what hangs and shines

    /// <summary>Pennants and little lights on a sagging line.</summary>
    static void Bunting(Mason to, Mason glows, Vector3 from, Vector3 end, float sags, float size)
    {
        // 4t(1 - t) is 0 at both ends and 1 in the middle, so sags is the greatest drop.
        Vector3 At(float t) => Vector3.Lerp(from, end, t) - new Vector3(0, sags * 4 * t * (1 - t), 0);
        to.Sways = 0;
        to.Paint(Palette.WarmWhite).Rope([.. Enumerable.Range(0, 9).Select(i => At(i / 8f))], size * .03f, 3);
        var (length, along) = (Vector3.Distance(from, end), Vector3.Normalize(end - from));
        var outside = Vector3.Cross(along, Vector3.UnitY);
        // One pennant for each one and a half sizes: the line over the floor, 16.7 m with a size
        // of .62, gets 17. A line shorter than that gets none and stays a bare rope.
        var count = (int)(length / (size * 1.5f));
        for (var i = 0; i < count; i++)
        {
            var at = At((i + .5f) / count);
            to.Paint(Colours[i % 5]);
            var half = along * size * .45f;
            to.Sways = 0;
            // These two are added while Sways is 0 and so stay on the rope; the tip is added after
            // the change and flutters alone.
            var (a, b) = (to.Add(at - half, outside), to.Add(at + half, outside));
            to.Sways = size * .11f;
            to.Triangle(a, b, to.Add(at - new Vector3(0, size * 1.1f, 0), outside));
            // .72 of a size along the line, about half-way to the next pennant.
            if (i % 2 == 0) Glow(glows, at + half * 1.6f, .5f, .85f);
        }
        to.Sways = 0;
    }

    static IEnumerable<Mason> Poles(Mason glows)
    {
        const float radius = 26.2f, step = 13;
        var (wood, cloth) = (new Mason("poles", "far"), new Mason("pennants", "leaves"));
        var tops = new List<(float Azimuth, Vector3 Top)>();
        for (var azimuth = 0f; azimuth < 360; azimuth += step)
        {
            // With steps of 13 this leaves out 143 to 221; 130 and 234 are the last poles on
            // either side.
            if (azimuth is > 138 and < 222) continue;
            var place = Shore.At(azimuth, radius);
            // Never out of her head.
            for (var aside = 0; Shore.Behind(place, 6) && aside < 4; aside++) place = Shore.At(azimuth + (aside + 1) * 2.4f, radius);
            if (Shore.Behind(place, 6)) continue;
            if (!Shore.Free(place, -.4f)) place = Shore.At(azimuth, radius + 2);
            var foot = Shore.On(place);
            // A fixed height rather than one above the sand, which keeps the line of pennants
            // level over the dunes.
            var top = foot with { Y = 4.1f };
            wood.Paint(Palette.WarmWhite).Rod(foot, top, .06f, 6);
            wood.Paint(Colours[tops.Count % 5]).Ball(top, new(.14f), 8, 5);
            Lantern(wood, glows, top + new Vector3(0, -.62f, 0) + Vector3.Normalize(new Vector3(Shore.Middle.X, 0, Shore.Middle.Y) - top with { Y = 0 }) * .34f, Colours[(tops.Count + 1) % 5], 5.4f);
            // Keeps the azimuth of the step even if the pole was moved aside, as the test for
            // neighbours below counts in steps.
            tops.Add((azimuth, top));
        }
        // The last pole is joined to the first: from 351 to 0 the remainder makes 9 of -351. Less
        // than 30 bridges one missing pole, 26 degrees, but not two, 39, nor the wide gap.
        for (var i = 0; i < tops.Count; i++)
            if (tops[(i + 1) % tops.Count] is var next && MathF.Abs(MathF.IEEERemainder(next.Azimuth - tops[i].Azimuth, 360)) < 30)
                Bunting(cloth, glows, tops[i].Top, next.Top, .085f * Vector3.Distance(tops[i].Top, next.Top), .44f);
        yield return wood;
        yield return cloth;
    }

    /// <summary>Two masts at the edges of the floor's picture carry pennants over it.</summary>
    static IEnumerable<Mason> Over(Mason glows)
    {
        var (masts, cloth) = (new Mason("masts", "near") { Thin = true }, new Mason("pennants over the floor", "near leaves") { Thin = true });
        Vector3 left = new(7.2f, 5.0f, 10.05f), right = new(19.2f, 5.0f, -1.6f);
        foreach (var top in (ReadOnlySpan<Vector3>)[left, right])
        {
            masts.Paint(Palette.WarmWhite).Rod(top with { Y = 0 }, top, .075f, 8);
            masts.Paint(Colours[0]).Ball(top, new(.17f), 8, 6);
        }
        // Both masts are 5 m high, so the line hangs at 4.2 m in the middle.
        Bunting(cloth, glows, left, right, .8f, .62f);
        yield return masts;
        yield return cloth;
    }

    /// <summary>Beside the apparatus, as high as her shoulders. Her leaps are filmed from the other side.</summary>
    static Mason Torches(Mason glows)
    {
        var torches = new Mason("torches", "far");
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-15.6f, -5.4f), (-15.6f, -12.2f), (-15.9f, -19.2f), (-1.9f, -16), (-1.9f, -20.5f), (12.4f, -16), (12.6f, -20.6f), (2.6f, 11.4f), (16.7f, 12.2f), (16.7f, 15.6f), (-3.8f, 4.6f)])
        {
            torches.Paint(new(0xFFC78F5B)).Rod(new(x, 0, z), new(x, 1.1f, z), .045f, 6);
            // The ball reaches .168 down from 1.28 and so sits just on top of the stake, which
            // ends at 1.1.
            Lantern(torches, glows, new(x, 1.28f, z), Palette.Sun, 4.4f, .15f);
        }
        return torches;
    }

    /// <summary>The large screen, as in the hall, but on bamboo.</summary>
    static Mason Screen()
    {
        // The Mason stands in the middle of the screen, so heights here count from there. The
        // front of the box is at .25, and each plate lies 2 cm before the one behind it.
        var screen = new Mason("screen", "far").Stand(HallScreen.Place, 8);
        screen.Paint(new(0xFFFF7A58)).Box(Vector3.Zero, new(8.4f, 5, .5f), .2f);
        screen.Paint(Palette.White, shines: true).Plate(Outlines.Box(7.6f, 4.2f, .25f), new(0, 0, .27f), 0, p => Vector3.Lerp(new(1, .72f, .66f), new(.55f, .84f, .98f), p.Y / 4.2f + .5f));
        screen.Paint(Palette.White, shines: true).Plate(Outlines.Star(1.5f), new(0, 0, .29f));
        screen.Paint(Palette.Sun, shines: true).Plate(Outlines.Star(1.2f), new(0, 0, .31f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            for (var piece = 0; piece < 9; piece++)
                screen.Paint(piece % 2 == 0 ? new(0xFFD6A566) : new(0xFFC28E52)).Rod(new(side * 3.4f, -8 + piece * 1.2f, -.4f), new(side * 3.4f, -6.8f + piece * 1.2f, -.4f), .13f, 7);
        return screen;
    }

    // ------------------------------------------------------------------ on the water and above it

    static Mason Boats()
    {
        var boats = new Mason("boats", "leaves") { Bright = .25f };
        var number = 0;
        foreach (var (azimuth, radius) in (ReadOnlySpan<(float, float)>)[(8, 62), (32, 48), (58, 74), (84, 55), (112, 66), (262, 50), (300, 78), (322, 58), (346, 84)])
        {
            var at = Shore.Afloat(azimuth, radius);
            // number goes up within this line, so the turn below already uses the next one. Boats
            // farther out are larger: 1.53 times at 48, 1.93 times at 84.
            var (colour, size) = (Colours[number++ * 2 % 5], 1 + radius / 90);
            boats.Stand(at.X, at.Y, at.Z, azimuth + 90 + number * 13 % 40);
            // From the left again, so that the boat grows about its own middle and stays where it
            // floats.
            boats.At = Matrix4x4.CreateScale(size) * boats.At;
            boats.Sways = .16f;
            // The sine is 0 at both ends, where this side and its mirror image below close to bow
            // and stern.
            boats.Paint(Palette.WarmWhite).Sheet(8, 3, (u, v) => new Vector3((u - .5f) * 4.2f * (.82f + .18f * v), -.2f + v * .8f, (v * .5f + .15f) * MathF.Sin(u * MathF.PI) * .8f), _ => Vector3.UnitZ);
            boats.Sheet(8, 3, (u, v) => new Vector3((u - .5f) * 4.2f * (.82f + .18f * v), -.2f + v * .8f, -(v * .5f + .15f) * MathF.Sin(u * MathF.PI) * .8f), _ => -Vector3.UnitZ);
            boats.Paint(colour).Sheet(8, 1, (u, v) => new Vector3((u - .5f) * 4.25f, .34f + v * .2f, .56f * MathF.Sin(u * MathF.PI)), _ => Vector3.UnitZ);
            boats.Paint(new(0xFFE0B27C)).Rod(new(.1f, .4f, 0), new(.1f, 5.6f, 0), .05f, 4);
            void Sail(SKColor cloth, float foot, float end, float top, float from)
            {
                boats.Paint(cloth);
                // u * (1 - v) shrinks to 0 towards the top, which makes a triangle of the sheet
                // with its tip at foot, and the same term gives the cloth its belly.
                boats.Sheet(1, 5, (u, v) => new Vector3(float.Lerp(foot, end, u * (1 - v)), from + v * (top - from), .25f * MathF.Sin(u * (1 - v) * MathF.PI)), _ => Vector3.UnitZ);
            }
            Sail(colour, .2f, 1.9f, 5.5f, .9f);
            Sail(Palette.WarmWhite, 0, -1.8f, 5.1f, .8f);
        }
        return boats;
    }

    static Mason Gulls()
    {
        var (gulls, dice) = (new Mason("gulls", "leaves") { Bright = .5f }, new Dice("beach/gulls"));
        for (var i = 0; i < 7; i++)
        {
            var place = Shore.At(i * 51 + 20, dice.Between(30, 55));
            gulls.Stand(place.X, dice.Between(8, 15), place.Y, dice.Between(0, 360));
            gulls.Paint(Palette.White).Sways = .35f;
            gulls.Ball(default, new(.09f, .09f, .32f), 6, 5);
            // Each wing narrows to a fifth of its breadth and sweeps back. The sine is past its
            // peak before the tip, so the wing rises to .34 and comes down to .25.
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                gulls.Sheet(4, 1, (u, v) => new(side * u * 1.05f, .34f * MathF.Sin(u * 2.3f), (v - .5f) * .34f * (1 - u * .8f) - u * .16f), _ => Vector3.UnitY);
        }
        return gulls;
    }

    /// <summary>In the evening they swim before the shore.</summary>
    static Mason Candles(Mason glows)
    {
        var (candles, dice) = (new Mason("candles", "leaves"), new Dice("beach/candles"));
        for (var i = 0; i < 34; i++)
        {
            var azimuth = dice.Between(-125, 125);
            // Brings negative angles into 0 to 360 before Shore is asked: -30 becomes 330. The
            // same angle must go to Line and to Afloat, for the distance is counted from the shore
            // in that direction.
            var at = Shore.Afloat((azimuth + 360) % 360, Shore.Line((azimuth + 360) % 360) + dice.Between(3, 17)) + new Vector3(0, .12f, 0);
            candles.Paint(Palette.WarmWhite).Sways = .1f;
            candles.Evening = lampEvening;
            candles.Ball(at, new(.16f, .1f, .16f), 6, 4);
            // Only a card and no entry in Lamps: candles shine themselves but light nothing round
            // them.
            Glow(glows, at, 1.1f, .8f);
        }
        return candles;
    }
}
