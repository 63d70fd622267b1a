/*
 * Builds haircuts out of strands, locks, bands, buns and bows, and lists them by name in tables. A
 * table entry holds the method that makes the cut; calling it starts from a new Hair with a Cap,
 * adds to that object in place and returns it, which is why helpers such as Curtain, Fringe, Full
 * and Plait can return nothing. Places on the head are written as degrees round (0 in front, 180
 * behind), degrees up and a height above it, while tails and plaits run through points in space.
 * For what hangs free, HangOn or HangRow has to give the grips first, since the strands are added
 * with them.
 */
using Studio.Brush;

namespace Studio.People;

/// <summary>The haircuts: each with the colour it has before anybody dyes it.</summary>
static class HairStyles
{
    /// <summary>
    /// Cut is a method not yet called, so the table itself builds no hair, and two calls of one
    /// entry give two separate Hairs.
    /// </summary>
    public static readonly (string Name, string Color, string Ribbon, Func<Hair> Cut)[] All =
    [
        ("hair_001_001", "#8A5230", "#F0408F", PonyTail),
        ("hair_002_001", "#5A3423", "#F0408F", TopBun),
        ("hair_003_001", "#33262C", "#F0408F", Bob),
        ("hair_004_001", "#C8612A", "#58B8E8", Braids),
        ("hair_005_001", "#DDB068", "#F0408F", Long),
        ("hair_006_001", "#502C1E", "#FFC23E", Curls),
        ("hair_007_001", "#A8643A", "#8E5BD8", SpaceBuns),
        ("hair_008_001", "#B88550", "#F0408F", Short),
        ("hair_009_001", "#6E4028", "#38B8A8", SidePlait),
        ("hair_010_001", "#9C6238", "#3FA9F5", HighTails),
        ("hair_011_001", "#2E2226", "#F0408F", Puffs),
        ("hair_012_001", "#7A3F24", "#F0408F", Waves),
    ];

    /// <summary>As she comes into the salon, and as she is while water runs over it.</summary>
    public static readonly (string Name, Func<Hair> Cut)[] Salon = [("hair_010", Tousled), ("blow_hair", Wet)];
    /// <summary>
    /// The entries of Salon carry no colour of their own, unlike those of All.
    /// </summary>
    public const string SalonColor = "#B5763F";

    /// <summary>
    /// These are plain strings that repeat names from All. Nothing checks them, so renaming a cut
    /// there means renaming it here too.
    /// </summary>
    public static readonly string[] ForAdults = ["hair_002_001", "hair_003_001", "hair_006_001", "hair_008_001", "hair_009_001"];

    /// <summary>Two wings from a parting over the forehead to the temples. What lies on top begins as fine as the parting, or the roots would be a
    /// knot in it.</summary>
    static Hair Parted(this Hair hair, float from = 6) => hair
        .Both((it, side) =>
        {
            // Only the first two points move with from, so the parting shifts while the wings
            // still end at the same temples. With from at 6 the roots of this wing start at 4 and
            // 8 degrees; with -14 they start at -16 and -12.
            Wing(17, 6.5f, (from + side * 2, 74, 13), (from + side * 14, 60, 18), (side * 38, 43, 15.5f), (side * 57, 20, 12), (side * 66, -8, 8.5f), (side * 68, -26, 4));
            Wing(17, 6.5f, (from + side * 1, 79, 12), (from + side * 17, 67, 16), (side * 49, 49, 14.5f), (side * 68, 26, 12.5f), (side * 76, 2, 9), (side * 78, -14, 4));
            it.Lock(15, 6, .5f, (from + side * 1, 69, 12), (from + side * 9, 56, 14), (side * 29, 41, 10), (side * 48, 22, 7), (side * 57, 4, 5));

            void Wing(float wide, float thick, params (float Round, float Up, float Above)[] points) =>
                it.Strand([.. points.Select(point => Hair.On(point.Round, point.Up, point.Above))], wide, thick, blunt: .5f, root: .08f);
        });

    static Hair PonyTail()
    {
        // The cap is drawn together towards 180, 48, behind the head, which is where the band and
        // the tail below are put by hand in space. Move the knot and these two numbers have to
        // follow.
        var hair = new Hair().Cap(180, 48, 12, line: Hair.PartedLine).Parted();
        Vector3 knot = new(0, 1.308f, -.101f);
        hair.Band(knot + new Vector3(0, .004f, -.005f), new(0, .62f, -1), .0215f, .0068f);
        Full(hair, "tail", 11, knot, new(.006f, 1.332f, -.146f), new(.026f, 1.268f, -.190f), new(.044f, 1.135f, -.188f), new(.040f, 1.000f, -.166f));
        return hair.Bow(Hair.On(0, 86, 20), new(0, .35f, 1), Vector3.UnitY, .056f);
    }

    /// <summary>Many strands round one line: a tail.</summary>
    static void Full(Hair hair, string name, int count, params Vector3[] line)
    {
        // One grip is made from the middle line and shared by the whole tail, so its strands hang
        // on the same line and stay together.
        var grip = hair.HangOn(Shapes.Tube.Path(line), .10f);
        var dice = new Dice(name);
        for (var i = 0; i < count; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, keep strands from lining up behind one
            // another. The first one runs down the middle as a core; the others lie further out as
            // i grows, with 11 strands from .50 to .95 of the spread.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var far = i == 0 ? 0 : .45f + .55f * i / count;
            var points = new Vector3[line.Length];
            for (var k = 0; k < line.Length; k++)
            {
                // Narrow at the knot, widest between, and gathered again at the end. Only the last
                // point gets a random height, so the tips are uneven while the tail stays smooth
                // above them.
                var spread = k == 0 ? .010f : k == line.Length - 1 ? .012f : .021f;
                points[k] = line[k] + new Vector3(cos * far * spread, k == line.Length - 1 ? dice.Between(-.028f, .022f) : 0, sin * far * spread);
            }
            // Each has its place round the tail, as others have theirs round the head.
            var round = (MathF.Atan2(cos, sin) / MathF.Tau + 1) % 1;
            // A tail that ends near the middle, as the pony tail does at X .040, spreads its lanes
            // from .2 to .8. One that ends at least .1 to a side keeps to that side's part: .05 to
            // .45 for positive X, .55 to .95 for negative.
            var lane = MathF.Abs(line[^1].X) < .1f ? .2f + .6f * round : (line[^1].X > 0 ? .05f : .55f) + .4f * round;
            hair.Strand(points, dice.Between(13, 17), 11, grip, blunt: .55f, root: .85f, rings: 30, lane: lane);
        }
    }

    static Hair TopBun()
    {
        var hair = new Hair().Cap(180, 78, 11, combs: 38, depth: 1.4f);
        var middle = Hair.On(180, 80, 38);
        // The band sits .030 below the middle of the bun, whose size is .048, so it shows at the
        // bun's foot and not around its belly.
        hair.Bun(middle, .048f, new(0, 1, -.15f)).Band(middle - new Vector3(0, .030f, -.003f), new(0, 1, -.15f), .033f, .0062f);
        return hair.Both((it, side) => it.Lock(5, 3, .7f, (side * 66, 14, 7), (side * 69, -4, 6), (side * 71, -22, 6), (side * 68, -36, 5)));
    }

    /// <summary>So many degrees of long hair fall before each shoulder.</summary>
    const float Before = 26;

    /// <summary>Strands close together all round, from the crown to a length. They grow out of the cap little by little, or it would end in
    /// a step.</summary>
    static void Curtain(Hair hair, string name, int count, float from, float to, float bottom, float bend, float wide, float blunt, float uneven = .004f, float off = 17, float thick = 6.5f)
    {
        // The rows of both sides are filled completely before any strand is added, because HangRow
        // needs a whole row to give its grips. Count has to be at least 2, as Round divides by
        // count - 1.
        var dice = new Dice(name);
        var strands = new Dictionary<int, Vector3[][]> { [-1] = new Vector3[count][], [1] = new Vector3[count][] };
        float Round(int i) => float.Lerp(from, to, (float)i / (count - 1));
        // What falls before a shoulder ends in points of its own.
        bool Falls(int i) => bottom < 1.05f && Round(i) < from + Before;
        // Both sides are laid within one step and draw from the same dice, so left and right get
        // different lengths and the hair is not a mirror image.
        for (var i = 0; i < count; i++)
            foreach (var side in (int[])[-1, 1])
            {
                var round = Round(i);
                // Every other one lies on top of its neighbours, or both would show through each other.
                var above = off + i % 2 * 1.8f;
                // The root lies 7 lower than off, so off has to suit the height given to Cap: 17
                // goes with 13, 20 with 15 and 10.5 with 7, which starts the strands at 10, 13 and
                // 3.5, beneath the cap.
                Vector3 top = Hair.On(side * round * .9f, 80, off - 7), ear = Hair.On(side * round, 14, above + 1.5f), jaw = Hair.On(side * round, -8, above + 1.5f);
                // Before the shoulder every other strand ends .026 higher, on top of the random
                // unevenness.
                var low = bottom + dice.Between(-uneven, uneven) + (Falls(i) ? i % 2 * .026f : 0);
                // The limit of 1.05 also stands in Falls. The two belong together: a strand can
                // count as falling before the shoulder only if it is led by OverShoulder.
                Vector3[] fall = bottom > 1.05f ? Bent(jaw, low) : OverShoulder(side, jaw, round, from, to, low, i % 2 * .003f);
                strands[side][i] = [top, Hair.On(side * round * .96f, 57, above - 2.5f), Hair.On(side * round * .98f, 36, above + 1), ear, jaw, .. fall];
            }

        // Round grows with i, so the falling strands are the first ones of the row and their count
        // less one is the index of the last of them; -1 means there are none.
        var (before, last) = (Enumerable.Range(0, count).Count(Falls) - 1, count - 1);
        // The last strand in front and the first behind are both leaders, so the gap at the
        // shoulder lies between two of them. Long has 12 strands, 4 of them in front, which gives
        // 0, 3, 4, 7, 11; Bob has 17 and none in front, which gives 0, 4, 8, 12, 16.
        int[] leaders = before < 0 ? [0, last / 4, last / 2, last * 3 / 4, last] : [0, before, before + 1, (before + 1 + last) / 2, last];
        foreach (var (side, row) in strands)
        {
            var grips = hair.HangRow(row, leaders);
            // Down her back they lie flat, or its colours would fall apart into ribbons.
            for (var i = 0; i < count; i++)
                hair.Strand(row[i], wide, thick, grips[i], blunt: Falls(i) ? MathF.Max(blunt, .42f) : blunt, root: .12f, rings: 22, lean: side * -.3f * Math.Clamp((130 - Round(i)) / 30, 0, 1));
        }

        // Short hair turns in below the jaw.
        Vector3[] Bent(Vector3 jaw, float low)
        {
            // The way outwards is taken level, without height, so the ends move straight in
            // towards the neck by bend and are not also pulled up or down.
            var (away, radius) = (Vector3.Normalize(new(jaw.X, 0, jaw.Z)), new Vector2(jaw.X, jaw.Z).Length());
            return [away * (radius + .001f) + new Vector3(0, (jaw.Y + low) / 2, 0), away * (radius - bend) + new Vector3(0, low, 0)];
        }

        // Long hair parts at the shoulder: some falls in front of it, the rest down the back.
        Vector3[] OverShoulder(int side, Vector3 jaw, float round, float from, float to, float low, float above)
        {
            var shoulder = from + Before;
            // Places round the head are mapped to places round the body with a gap between 62 and
            // 127 degrees, where the shoulder is. For Long, 99 goes to 46, just under 125 to
            // nearly 62, 125 itself to 127, and 178 to 180.
            var turn = (round < shoulder ? float.Lerp(46, 62, (round - from) / (shoulder - from)) : float.Lerp(127, 180, (round - shoulder) / (to - shoulder))) * MathF.PI / 180;
            var (sin, cos) = MathF.SinCos(turn);
            // Chest and back are taken as flat at .074 from the middle, with the radius held at
            // .120 towards the sides. Straight behind it is .074; at 127 degrees the flat would
            // need .123, so .120 holds. A cosine of zero is harmless, as the smaller value wins.
            var radius = MathF.Min(.120f, .074f / MathF.Abs(cos)) + above;
            var place = new Vector3(side * sin * radius, 0, cos * radius);
            Vector3 Half(float way, float high) => Vector3.Lerp(jaw, place, way) with { Y = high };
            // Going out and going down are separate: the strand has covered .80 of the way
            // outwards at height 1.058, so it is already clear of the shoulder when it drops
            // further. The end is drawn in a little, to .92 of the way for a bend of .020.
            return [Half(.35f, 1.118f), Half(.80f, 1.058f), place * 1.02f + new Vector3(0, .995f, 0), (place * (1 - bend * 4)) with { Y = low }];
        }
    }

    static void Fringe(Hair hair, int count, float low, float reach = 44)
    {
        for (var i = 0; i < count; i++)
        {
            // Count has to be at least 2. The roots are gathered to about a third of the width and
            // fan out downwards, and the tips hang lower towards the temples: with low at 34 and a
            // reach of 44, the middle ends at 34 and the outermost at about 29.
            var round = float.Lerp(-reach, reach, (float)i / (count - 1));
            hair.Lock(14.5f, 5.5f, .14f, (round * .35f, 83, 7), (round * .72f, 62, 16 + i % 2 * 1.3f), (round * .95f, 42, 12 + i % 2 * 1.3f), (round, low - MathF.Abs(round) * .11f, 6.5f));
        }
    }

    /// <summary>Between cheek and curtain, so that no ear looks through.</summary>
    static Hair BeforeEars(this Hair hair) =>
        hair.Both((it, side) => it.Lock(15, 7, .25f, (side * 78, 44, 8), (side * 80, 18, 11), (side * 81, -6, 12), (side * 80, -30, 9)));

    static Hair Bob()
    {
        // The curtain begins at 60 degrees and the fringe ends at 44, so BeforeEars at about 80
        // lies over the curtain's front edge.
        var hair = new Hair().Cap(0, 86, 13);
        Curtain(hair, "bob", 17, 60, 178, 1.094f, .020f, 16, .012f, .0012f);
        Fringe(hair, 11, 34);
        return hair.BeforeEars();
    }

    static Hair Long()
    {
        var hair = new Hair().Cap(0, 86, 13, parting: [0, 3], line: Hair.PartedLine).Parted(0);
        // Tucked behind her ears, or nobody would see her face from the side.
        Curtain(hair, "long", 12, 99, 178, .920f, .020f, 22, .19f, .014f);
        return hair;
    }

    /// <summary>Long, and nobody has combed it today.</summary>
    static Hair Tousled()
    {
        var hair = new Hair().Cap(0, 86, 15, combs: 30, depth: 2.4f, parting: [0, 3], line: Hair.PartedLine).Parted(0);
        Curtain(hair, "tousled", 15, 70, 178, .905f, .010f, 15.5f, .34f, .030f, off: 20);
        return hair.BeforeEars();
    }

    /// <summary>Long wet hair: thin strands that cling to her head.</summary>
    static Hair Wet()
    {
        // Wet hair is the same curtain with its heights lowered: the cap is at 7 and off is 10.5,
        // so the locks added below must stay low as well or they would stand away from the head.
        var hair = new Hair().Cap(0, 86, 7, combs: 46, depth: 2.2f, line: Hair.PartedLine);
        Curtain(hair, "wet", 19, 70, 178, .905f, .016f, 10.5f, .85f, .028f, off: 10.5f, thick: 5.5f);
        return hair.Both((it, side) =>
        {
            it.Lock(9, 4, .7f, (side * 2, 76, 7), (side * 14, 62, 11), (side * 38, 44, 8), (side * 57, 20, 6), (side * 67, -8, 5), (side * 70, -30, 4));
            it.Lock(9, 4, .7f, (side * 1, 80, 7), (side * 17, 68, 10), (side * 49, 49, 9), (side * 68, 26, 7), (side * 76, 2, 6), (side * 79, -24, 4));
            it.Lock(7, 3.5f, .8f, (side * 2, 70, 7), (side * 9, 58, 8), (side * 29, 44, 5), (side * 46, 27, 4), (side * 54, 12, 3));
            it.Lock(11, 5, .6f, (side * 78, 44, 4), (side * 80, 18, 7), (side * 81, -6, 8), (side * 80, -36, 6));
        });
    }

    static Hair Short()
    {
        var hair = new Hair().Cap(150, 82, 15, combs: 26, depth: 2.6f);
        // Swept to one side, with tips in front of the ears and in the neck.
        for (var i = 0; i < 8; i++)
        {
            // Runs from 0 to 1 over the eight locks. Each begins further across and lies higher
            // than the one before, from 15 to 21.3 at the second point, so they overlap in one
            // direction without cutting through each other.
            var t = i / 7f;
            hair.Lock(15, 6.5f, .55f, (-30 + t * 8, 78 - i, 11), (-18 + t * 26, 62 - t * 2, 15 + i * .9f), (0 + t * 46, 46 - t * 8, 11 + i * .8f), (16 + t * 50, 30 - t * 26, 7 + i * .3f));
        }
        hair.Lock(14, 6, .6f, (-34, 72, 12), (-46, 52, 14), (-56, 32, 9), (-64, 8, 6));
        hair.Both((it, side) =>
        {
            it.Lock(11, 5, .6f, (side * 75, 46, 1), (side * 75, 18, 11), (side * 72, -10, 7), (side * 68, -25, 4));
            // Five locks a side cover the neck from 112 to 176 degrees, and their tips end at -47
            // and -51 in turn.
            for (var i = 0; i < 5; i++) it.Lock(14, 6, .6f, (side * (112 + i * 16), 52, -3), (side * (113 + i * 16), 22, 8), (side * (114 + i * 16), -6, 16), (side * (116 + i * 15), -34, 9), (side * (117 + i * 15), -47 - i % 2 * 4, 5));
        });
        return hair;
    }

    /// <summary>Three strands on a lying eight.</summary>
    static void Plait(Hair hair, Func<float, Vector3> line, float wide, float turns, Vector3 up, Func<Vector3, float, float[]> grip)
    {
        // The three strands run a third of a turn apart. Where two meet sideways, as at phases 30
        // and 150 degrees with a sine of .5 each, the doubled phase gives .87 and -.87, so one
        // passes over and the other under.
        for (var strand = 0; strand < 3; strand++)
        {
            // Eight points for each turn, and one to close: 4.5 turns give 37 points. Fewer would
            // cut the corners off the crossings.
            var points = new Vector3[(int)(turns * 8) + 1];
            for (var i = 0; i < points.Length; i++)
            {
                var t = (float)i / (points.Length - 1);
                var phase = (t * turns + strand / 3f) * MathF.Tau;
                // At both ends this asks the line for -.01 and 1.01, so a line given here must
                // answer slightly beyond 0 to 1.
                var along = Vector3.Normalize(line(t + .01f) - line(t - .01f));
                // Up must not run along the line anywhere, or the cross product is zero and the
                // points are no longer numbers.
                var across = Vector3.Normalize(Vector3.Cross(up, along));
                // The plait narrows to .65 of its width at the end, from .0125 to about .0081 for
                // the braids.
                var size = wide * (1 - .35f * t);
                points[i] = line(t) + across * (MathF.Sin(phase) * size) + Vector3.Cross(along, across) * (MathF.Sin(phase * 2) * size * .52f);
            }
            hair.Strand(points, wide * 930, wide * 800, grip, blunt: .04f, root: .8f, rings: points.Length * 3 / 2, up: up);
            hair.Wound += 900;
        }
    }

    static Hair Braids()
    {
        var hair = new Hair().Cap(0, 87, 12, parting: [180, 0], line: Hair.PartedLine).Parted(0);
        return hair.Both((it, side) =>
        {
            Vector3 root = Hair.On(side * 112, -20, 12), end = new(side * .088f, .955f, .040f);
            // It comes out from under her hair.
            var line = Shapes.Tube.Path(Hair.On(side * 126, -15, -4), root, new(side * .108f, 1.105f, -.012f), new(side * .103f, 1.030f, .036f), end);
            // Plait, band and loose ends share this grip, so the band stays on the plait's end
            // when it moves. The same holds for the side plait.
            var grip = it.HangOn(line, .15f);
            Plait(it, line, .0125f, 4.5f, Vector3.Normalize(new(side * .55f, 0, 1)), grip);
            it.Band(end, new(0, 1, 0), .0105f, .0046f, grip: grip);
            // The loose ends all start from one point beneath the band and fan out, from .006 to
            // either side at first to .0105 at the tips.
            for (var i = 0; i < 4; i++) it.Strand([end, end + new Vector3((i - 1.5f) * .004f, -.018f, .002f), end + new Vector3((i - 1.5f) * .007f, -.042f, 0)], 7, 6, grip, blunt: .7f, rings: 6);
        });
    }

    static Hair SidePlait()
    {
        var hair = new Hair().Cap(-168, 8, 12, combs: 40, line: Hair.SideLine).Parted(-14);
        Vector3 root = Hair.On(-168, 4, 8), end = new(-.078f, .920f, .062f);
        // Begins behind the neck and comes round on the side of negative X to the front, so the
        // bend at X -.112 is what carries it round the neck and over the shoulder.
        var line = Shapes.Tube.Path(root, new(-.062f, 1.128f, -.104f), new(-.112f, 1.070f, -.010f), new(-.098f, 1.005f, .052f), end);
        var grip = hair.HangOn(line, .05f);
        Plait(hair, line, .0165f, 4.5f, Vector3.Normalize(new(-.5f, 0, 1)), grip);
        hair.Band(end, Vector3.UnitY, .0135f, .0055f, grip: grip);
        for (var i = 0; i < 5; i++) hair.Strand([end, end + new Vector3((i - 2) * .005f, -.02f, .002f), end + new Vector3((i - 2) * .008f, -.052f, 0)], 8, 7, grip, blunt: .7f, rings: 6);
        return hair;
    }

    static Hair SpaceBuns()
    {
        var hair = new Hair().Cap(0, 88, 12, combs: 36, parting: [0, 4]);
        hair.Both((it, side) =>
        {
            // Outwards is measured from the middle of the head, so bun and band tilt with their
            // place on it. The band lies .023 back towards the head, inside the bun's .037.
            Vector3 middle = Hair.On(side * 78, 56, 28), out_ = Vector3.Normalize(middle - HeadShape.Middle);
            it.Bun(middle, .037f, out_).Band(middle - out_ * .023f, out_, .027f, .0055f);
        });
        Fringe(hair, 9, 32, 38);
        return hair.Both((it, side) => it.Lock(7, 4, .6f, (side * 56, 40, 12), (side * 64, 16, 9), (side * 68, -8, 7), (side * 66, -30, 5)));
    }

    /// <summary>High at both sides, swinging out over the shoulders.</summary>
    static Hair HighTails()
    {
        var hair = new Hair().Cap(0, 88, 12, combs: 36, parting: [0, 4]).Parted(0);
        return hair.Both((it, side) =>
        {
            Vector3 knot = Hair.On(side * 98, 42, 17), out_ = Vector3.Normalize(knot - HeadShape.Middle);
            it.Band(knot, out_, .0175f, .0062f);
            // The second point lifts the tail outwards and up from the knot before it drops, so it
            // swings clear of the head. Its end at X .160 is beyond the .1 in Full, so it keeps to
            // the lanes of its own side.
            Full(it, "high tail" + side, 9, knot, knot + out_ * .034f + new Vector3(0, .010f, 0), new(side * .176f, 1.215f, -.030f), new(side * .178f, 1.140f, -.022f), new(side * .160f, 1.075f, -.014f));
        });
    }

    /// <summary>Two clouds of curls.</summary>
    static Hair Puffs()
    {
        var hair = new Hair().Cap(0, 88, 12, combs: 36, parting: [0, 4]);
        // Made once outside Both, so the second puff goes on drawing where the first stopped and
        // the two differ.
        var dice = new Dice("puffs");
        return hair.Both((it, side) =>
        {
            Vector3 middle = Hair.On(side * 84, 50, 42), out_ = Vector3.Normalize(middle - HeadShape.Middle);
            it.Band(middle - out_ * .034f, out_, .024f, .0060f);
            const int count = 46;
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.39996f);
                // Equal steps in height together with the turn of 2.39996 spread the ringlets
                // evenly over a ball. The half step keeps them off the poles: with 46 the heights
                // run from about .98 to -.98.
                var high = 1 - 2 * (i + .5f) / count;
                var flat = MathF.Sqrt(1 - high * high);
                Vector3 way = new(cos * flat, high, sin * flat);
                it.Ringlet(middle + way * .034f, way, dice.Between(.0200f, .0235f), dice.Between(0, 6.28f));
            }
        });
    }

    /// <summary>To the shoulders, in waves that run round her head together; the lowest lie in the neck and on the shoulders.</summary>
    static Hair Waves()
    {
        var hair = new Hair().Cap(0, 86, 13, parting: [0, 3], line: Hair.PartedLine).Parted(0);
        var dice = new Dice("waves");
        const int count = 15;
        var strands = new Dictionary<int, (Vector3[] Points, float Wide)[]> { [-1] = new (Vector3[], float)[count], [1] = new (Vector3[], float)[count] };
        for (var i = 0; i < count; i++)
            foreach (var side in (int[])[-1, 1])
            {
                var round = float.Lerp(66, 178, i / (count - 1f));
                // The hem is lowest at 118 degrees, 1.040, and rises to 1.050 at the back, before
                // a random .010 up or down.
                float above = 17.5f + i % 2 * 2, low = float.Lerp(1.040f, 1.050f, MathF.Abs(round - 118) / 60) + dice.Between(-.010f, .010f);
                Vector3 jaw = Hair.On(side * round, -6, above), away = Vector3.Normalize(new(jaw.X, 0, jaw.Z)), along = Vector3.Cross(away, Vector3.UnitY);
                var radius = new Vector2(jaw.X, jaw.Z).Length();
                var points = new List<Vector3> { Hair.On(side * round * .9f, 73, 2), Hair.On(side * round * .96f, 57, 14.5f), Hair.On(side * round * .98f, 36, above - .5f), Hair.On(side * round, 14, above) };
                const int bends = 9;
                for (var k = 0; k <= bends; k++)
                {
                    var t = k / (float)bends;
                    // Each strand makes 1.7 turns on its way down, and its neighbour is only .35
                    // radians ahead, so the waves join up from strand to strand. A random phase
                    // would break them.
                    var (sin, cos) = MathF.SinCos(t * 1.7f * MathF.Tau + i * .35f);
                    // The wave starts at a fifth of its size and is full after a third of the
                    // length, so there is no kink where it leaves the smooth part above.
                    var grown = Math.Clamp(t * 3, .2f, 1);
                    points.Add(away * (radius - .016f * t * t + .0065f * grown * sin) + along * (.006f * grown * cos) + new Vector3(0, float.Lerp(jaw.Y + .012f, low, t), 0));
                }
                strands[side][i] = ([.. points], dice.Between(15, 18.5f));
            }
        foreach (var row in strands.Values)
        {
            // The leaders are written for 15 strands and end with the last, 14. Change count and
            // they have to change too.
            var grips = hair.HangRow([.. row.Select(strand => strand.Points)], 0, 4, 7, 11, 14);
            for (var i = 0; i < count; i++) hair.Strand(row[i].Points, row[i].Wide, 7, grips[i], blunt: .34f, root: .3f, rings: 34);
        }
        return hair.BeforeEars();
    }

    static Hair Curls()
    {
        // Built from the coarsest to the finest, since each crown is handed to the next as its
        // Afar. What is returned is the finest, and the others are reached through it.
        var far = Crown(new(2, 6, 6, .0025f, .022f, .68f, .72f), [7000, 3500]);
        var middle = Crown(new(3, 8, 6, .0024f, .019f, .58f, .50f), [int.MaxValue], far);
        return Crown(new(4, 13, 13, .0007f, .019f, .58f, .40f), [int.MaxValue], middle);

        static Hair Crown(Hair.Fineness fine, int[] levels, Hair? afar = null)
        {
            // The bow has the same place in all three crowns, so it does not jump when one takes
            // over from another.
            Vector3 bow = Hair.On(-40, 56, 44);
            return new Hair { Levels = levels, Afar = afar }.Cap(0, 88, 5, combs: 20, depth: 1, around: 36, rows: 6).Crown(fine).Bow(bow, bow - HeadShape.Middle, Vector3.UnitY, .040f);
        }
    }
}
