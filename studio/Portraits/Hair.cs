/*
 * Paints a person's hair, or the scarf worn over it, in steps that have to run between other
 * layers of the portrait. Behind goes first, Braids once clothes and face are there, and Before
 * after that, so that the front hair covers the forehead. Person.Rear picks the shape at the back,
 * Person.Front the outline round the face; Frame turns the latter into a path, which the face
 * borrows for its shadow. Smooth hair at the back goes through Lock, curly hair through Cloud.
 * Nothing is kept between calls: style and colours come from the Person.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Portraits;

/// <summary>Hair in three layers: what hangs behind the shoulders, what frames the face, and what falls before the chest.</summary>
static class Hair
{
    /// <summary>
    /// The outer edge of a right half, from the top centre down to the temple at (70, -14). Frame
    /// appends the rest, so the string must end with a space, and what follows has to carry on from
    /// that point.
    /// </summary>
    const string Crown = "M0 -86 C42 -86 70 -56 70 -14 ";

    public static void Behind(SKCanvas canvas, Person person)
    {
        // Darker than the plain Person.Hair that Before starts from, so that the back stays apart
        // from the front.
        var hair = person.Hair.Darker(0.1f);
        var tied = person.Trim;
        // There is no default. Rear.Braids and Rear.Plait, for instance, get just the dark oval
        // after the switch, and Braids paints the rest later.
        switch (person.Rear)
        {
            case Rear.Tail:
                Lock(canvas, "M34 -80 C72 -104 104 -66 96 -14 C92 22 98 44 84 74 C80 52 62 54 60 20 C58 -10 72 -34 40 -58 Z", hair, ["M50 -74 C84 -70 84 -30 78 6 C75 30 80 46 80 62", "M46 -68 C72 -58 72 -28 68 2 C66 22 70 36 74 46"]);
                break;
            case Rear.HighTail:
                Lock(canvas, "M-14 -76 C-20 -120 40 -130 66 -96 C92 -62 84 -10 92 30 C70 14 62 -10 60 -40 C58 -66 40 -84 14 -78 Z", hair, ["M-2 -90 C20 -112 50 -104 62 -76 C74 -48 74 -10 82 12", "M4 -84 C26 -96 46 -86 56 -60"]);
                canvas.Puff(Shape.Oval(0, -86, 17, 8), tied, 2);
                break;
            case Rear.Long:
                Both(canvas, "M0 -80 C48 -82 74 -50 72 0 C70 34 78 70 84 112 C60 122 30 116 0 116 Z", hair, ["M60 -20 C62 30 60 70 70 108", "M68 10 C68 46 74 80 78 104", "M48 40 C50 70 50 90 54 112"]);
                break;
            case Rear.Waves:
                Both(canvas, "M0 -80 C50 -84 78 -50 74 -6 C72 14 90 26 82 46 C76 62 98 74 88 96 C80 114 40 116 0 112 Z", hair, ["M64 -10 C60 20 80 30 72 52 C66 70 84 80 76 100", "M54 20 C54 40 66 50 60 68 C56 84 66 94 62 106"]);
                break;
            case Rear.Bob:
                Both(canvas, "M0 -82 C48 -84 76 -52 76 -8 C76 20 82 40 74 56 C60 66 44 62 36 54 L0 40 Z", hair, ["M66 -20 C70 10 70 34 64 54", "M56 10 C58 30 56 44 52 56"]);
                break;
            case Rear.Bun:
                Lock(canvas, "M0 -128 C22 -128 32 -114 32 -100 C32 -84 18 -76 0 -76 C-18 -76 -32 -84 -32 -100 C-32 -114 -22 -128 0 -128 Z", hair, ["M-22 -104 C-10 -122 14 -122 24 -106", "M-24 -94 C-8 -108 12 -108 25 -94", "M-8 -124 C8 -120 18 -108 14 -88"]);
                canvas.Puff(Shape.Oval(0, -81, 25, 8), tied, 2.2f);
                break;
            case Rear.TwoBuns:
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                {
                    Lock(canvas, Shape.Circle(side * 48, -84, 25), hair, [Shape.Path("M30 -90 C40 -106 58 -104 66 -90").Scale(side, 1), Shape.Path("M32 -80 C44 -94 56 -92 66 -78").Scale(side, 1), Shape.Path("M44 -106 C58 -98 62 -84 54 -68").Scale(side, 1)]);
                    // To mirror a tilted band, its x, its angle and its pivot all have to be
                    // multiplied by side. It comes after the bun so that it covers the bun's lower
                    // edge.
                    canvas.Puff(Shape.Oval(side * 40, -68, 18, 7).Turn(side * 38, side * 40, -68), tied, 2);
                }
                break;
            case Rear.Bunches:
                // This half starts at x 56 and not on the centre line, so Both yields two separate
                // bunches, while Long, Waves and Bob close up at x 0 into one shape.
                Both(canvas, "M56 -34 C84 -56 108 -28 104 6 C102 32 112 44 98 66 C94 50 78 48 74 22 C70 0 66 -10 56 -16 Z", hair, ["M70 -34 C94 -30 90 4 92 28 C92 42 98 48 98 56", "M66 -26 C82 -20 80 6 82 26"]);
                foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Oval(side * 65, -27, 7, 13).Turn(side * -12, side * 65, -27), tied, 2);
                break;
            case Rear.Afro:
                Cloud(canvas, hair, Shape.Oval(0, -26, 84, 78), 11);
                break;
            case Rear.Puffs:
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                {
                    Cloud(canvas, hair, Shape.Circle(side * 56, -76, 30), 9);
                    canvas.Puff(Shape.Oval(side * 43, -56, 17, 7).Turn(side * 42, side * 43, -56), tied, 2);
                }
                break;
            case Rear.CurlyLong:
                Cloud(canvas, hair, Balls((0, -44, 44), (58, -34, 30), (76, 10, 24), (82, 50, 24), (68, 84, 22), (0, 70, 30), (-68, 84, 22), (-82, 50, 24), (-76, 10, 24), (-58, -34, 30)), 11);
                break;
            case Rear.Scarf:
                canvas.Puff(Shape.Path("M0 -86 C50 -88 76 -52 74 -6 C72 40 88 76 80 112 H-80 C-88 76 -72 40 -74 -6 C-76 -52 -50 -88 0 -86 Z"), person.Hair.Darker(0.08f), 4);
                break;
        }
        // No light may shine through between hair and cheeks.
        canvas.Fill(Shape.Oval(0, -20, 61, 50), hair.Darker(0.45f));
    }

    /// <summary>The area round the face that hair covers.</summary>
    public static SKPath Frame(Person person)
    {
        // Both halves are written as if they lay on the right, and the last line flips the left
        // one. A style with equal sides can therefore use one string twice.
        string right, left;
        switch (person.Front)
        {
            case Front.Parted:
                right = Crown + "C70 4 68 20 62 34 C60 20 59 10 56 2 C52 -20 40 -30 24 -40 C12 -47 5 -53 0 -62 Z";
                left = right;
                break;
            case Front.Swept:
                // The parting is off centre: this half runs past x 0 to (-22, -62), and the left
                // half ends at x 22, which becomes -22 once flipped. Before starts the strands of
                // this style at x -22 too, so move all three together.
                right = Crown + "C70 4 68 20 62 32 C61 18 60 8 57 0 C52 -10 44 -16 34 -20 C14 -27 -6 -40 -22 -62 L0 -86 Z";
                left = Crown + "C70 4 68 20 62 34 C60 20 59 8 55 -4 C50 -24 36 -44 22 -62 L0 -62 Z";
                break;
            case Front.Fringe:
                // The halves dip differently along the lower edge, so the fringe isn't a mirror
                // image, yet both must end at (0, -15) to meet without a step.
                right = Crown + "C71 8 69 26 62 40 C60 26 59 14 56 2 C54 -6 53 -12 52 -17 C45 -13 38 -13 32 -17 C25 -12 18 -12 13 -16 C8 -12 3 -11 0 -15 Z";
                left = Crown + "C71 8 69 26 62 40 C60 26 59 14 56 2 C54 -6 53 -12 52 -17 C45 -12 37 -12 31 -16 C24 -12 15 -12 10 -15 C6 -12 2 -12 0 -15 Z";
                break;
            case Front.Back:
                right = Crown + "C70 -2 66 6 60 10 C58 -4 57 -12 53 -20 C44 -42 22 -50 0 -50 Z";
                left = right;
                break;
            case Front.Wisps:
                right = Crown + "C70 2 68 24 62 44 C57 34 60 8 55 -14 C46 -40 22 -50 0 -48 Z";
                left = right;
                break;
            case Front.Short:
                right = "M0 -88 C44 -92 70 -58 66 -14 C65 -2 62 8 59 12 C58 0 57 -8 54 -18 C48 -26 38 -34 28 -42 C24 -34 12 -32 4 -38 L0 -40 Z";
                left = "M0 -88 C40 -90 68 -60 66 -14 C65 -2 62 8 59 12 C58 0 57 -8 54 -18 C46 -30 30 -34 18 -32 C12 -34 4 -38 0 -40 Z";
                break;
            default:
                // Already the outline of both sides, so it returns before the flip and the join.
                // Front.Curls has no case of its own and lands here; Before then sets curls along
                // this edge.
                return Shape.Path("M-70 4 C-84 -60 -44 -90 0 -90 C44 -90 84 -60 70 4 C66 14 58 12 56 2 C54 -34 30 -47 0 -47 C-30 -47 -54 -34 -56 2 C-58 12 -66 14 -70 4 Z");
        }
        return Shape.Path(right).Join(Shape.Path(left).Scale(-1, 1));
    }

    public static void Before(SKCanvas canvas, Person person)
    {
        // A scarf takes the place of the front hair, so Person.Front has no effect from here on.
        if (person.Rear == Rear.Scarf)
        {
            Scarf(canvas, person);
            return;
        }
        var hair = person.Hair;
        var frame = Frame(person);
        if (person.Front == Front.Curls)
        {
            Cloud(canvas, hair, frame, 8);
            return;
        }

        // The dark copy lies one unit lower and has to go first: what sticks out below the hair
        // becomes a thin edge against the face.
        canvas.Fill(frame.Move(0, 1), hair.Darker(0.5f));
        canvas.Fill(frame, hair.Lighter(0.1f), hair, hair.Darker(0.12f));
        // The clip is needed because strands may start above the hair: for Front.Back they leave
        // from y -92, while the frame begins at -86.
        canvas.Inside(frame, () =>
        {
            // Combed from the parting, or from the knot, to the edges.
            var (poleX, poleY) = person.Front switch { Front.Swept => (-22f, -76f), Front.Short => (10f, -84f), Front.Back or Front.Wisps => (0f, -92f), _ => (0f, -82f) };
            for (var i = -7; i <= 7; i++)
            {
                // Here "or" joins patterns, not conditions, so i == 0 applies to all three styles:
                // their middle strand is left out, and the other styles keep it.
                if (i == 0 && person.Front is Front.Parted or Front.Swept or Front.Short) continue;
                var side = MathF.Sign(i);
                // Runs from 0 for the middle strand to 1 for the outermost. In the general case
                // below, with the pole at (0, -82), i = 7 bends at (56, -66) and ends at (66, 0),
                // while i = 1 ends at (42, -7.2).
                var spread = MathF.Abs(i) / 7f;
                var strand = person.Front switch
                {
                    Front.Fringe => Line(poleX, poleY, i * 6, -58, i * 8.6f, -10),
                    Front.Back or Front.Wisps => Line(poleX, poleY, i * 9, -78, i * 10, -20 + 30 * spread),
                    _ => Line(poleX, poleY, poleX + side * (20 + 36 * spread), poleY + 10 + 6 * spread, side * (38 + 28 * spread), -30 + 54 * (1 - spread) * 0.4f + spread * 30),
                };
                // Even strands are dark and thin, odd ones light and wider. A negative odd i
                // leaves a remainder of -1, so the test has to compare with 0, not with 1.
                canvas.Line(strand, (i % 2 == 0 ? hair.Darker(0.45f) : hair.Lighter(0.4f)).Fade(0.34f), i % 2 == 0 ? 1.8f : 2.4f);
            }
            canvas.Line(Shape.Path("M-56 -36 C-40 -66 40 -66 56 -36"), hair.Lighter(0.72f).Fade(0.42f), 9, 4);
            canvas.Rim(frame, 0, -2.5f, hair.Darker(0.55f).Fade(0.55f), 2.5f);
            canvas.Rim(frame, 0, 2.5f, Palette.WarmWhite.Fade(0.42f), 2);
        });
    }

    /// <summary>Braids lie on the chest, over the clothes.</summary>
    public static void Braids(SKCanvas canvas, Person person)
    {
        if (person.Rear == Rear.Braids)
            foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Braid(canvas, person, side, 60, 14, 6);
        if (person.Rear == Rear.Plait) Braid(canvas, person, 1, 58, 20, 7);
    }

    /// <summary>
    /// Going down, the knots move towards the middle by 1.6, drop by 14 and shrink by 0.6. With x
    /// 60, y 14 and knots 6, the top one sits at (65, 14) with size 12.5 and the last at (55.4, 98)
    /// with size 8.9. The loop includes 0, so 6 gives seven knots.
    /// </summary>
    static void Braid(SKCanvas canvas, Person person, float side, float x, float y, int knots)
    {
        var hair = person.Hair;
        // From the bottom up, so that a knot overlaps the one below it.
        for (var i = knots; i >= 0; i--)
        {
            var (middle, down) = (side * (x + 5 - i * 1.6f), y + i * 14);
            var size = 12.5f - i * 0.6f;
            foreach (var half in (ReadOnlySpan<float>)[-1, 1])
            {
                // The oval is made and turned at the origin and moved afterwards, so the turn
                // needs no centre of its own.
                var strand = Shape.Oval(0, 0, size * 0.62f, size * 0.95f).Turn(half * -38).Move(middle + half * size * 0.42f, down);
                canvas.Fill(strand.Grow(0.8f), hair.Darker(0.5f));
                canvas.Puff(strand, hair, 2);
            }
        }
        // Repeats the formula of the lowest knot, i = knots, and goes 12 further down, so change
        // both together. The tie is painted after the tuft to hide where it begins.
        var end = (X: side * (x + 5 - knots * 1.6f), Y: y + knots * 14 + 12);
        canvas.Puff(Shape.Path("M-5 0 C-11 10 -8 20 0 26 C8 20 11 10 5 0 Z").Move(end.X, end.Y), hair, 2);
        canvas.Puff(Shape.Box(end.X - 7, end.Y - 3, 14, 7, 3.5f), person.Trim, 1.5f);
    }

    static void Scarf(SKCanvas canvas, Person person)
    {
        // With Rear.Scarf, Person.Hair is the colour of the cloth, and no hair is painted.
        var cloth = person.Hair;
        var opening = Shape.Path("M0 -50 C32 -50 52 -32 52 -4 C52 26 42 48 0 64 C-42 48 -52 26 -52 -4 C-52 -32 -32 -50 0 -50 Z");
        // The opening is cut out of the cloth because the face is already on the canvas and has to
        // show through.
        var scarf = Shape.Path("M0 -86 C46 -86 73 -54 73 -10 C73 30 64 60 50 80 C30 96 -30 96 -50 80 C-64 60 -73 30 -73 -10 C-73 -54 -46 -86 0 -86 Z").Cut(opening);
        canvas.Inside(opening, () => canvas.Rim(opening, 0, 3, Palette.Plum.Fade(0.3f), 4));
        canvas.Fill(scarf, cloth.Lighter(0.18f), cloth, cloth.Darker(0.1f));
        canvas.Inside(scarf, () =>
        {
            foreach (var fold in (ReadOnlySpan<string>)["M-58 -30 C-66 10 -56 50 -20 82", "M60 -20 C66 20 54 54 16 84", "M-62 20 C-50 56 -20 70 20 76", "M48 46 C30 66 0 74 -30 72"])
                canvas.Line(Shape.Path(fold), cloth.Darker(0.4f).Fade(0.35f), 2.4f, 1);
            canvas.Rim(scarf, 0, -3, cloth.Darker(0.5f).Fade(0.5f), 3);
            canvas.Rim(scarf, 0, 3, Palette.WarmWhite.Fade(0.5f), 2.5f);
        });
        // Follows the upper half of the opening's curve point for point; a change to one needs the
        // same change in the other.
        canvas.Line(Shape.Path("M-52 -4 C-52 -32 -32 -50 0 -50 C32 -50 52 -32 52 -4"), person.Trim, 3.2f);
    }

    /// <summary>
    /// Outline and strands are given for the right side and flipped for the left, so three strands
    /// come out as six.
    /// </summary>
    static void Both(SKCanvas canvas, string right, SKColor hair, string[] strands)
    {
        var half = Shape.Path(right);
        Lock(canvas, half.Join(half.Scale(-1, 1)), hair, [.. strands.Select(Shape.Path), .. strands.Select(strand => Shape.Path(strand).Scale(-1, 1))]);
    }

    static void Lock(SKCanvas canvas, string shape, SKColor hair, string[] strands) => Lock(canvas, Shape.Path(shape), hair, [.. strands.Select(Shape.Path)]);

    static void Lock(SKCanvas canvas, SKPath shape, SKColor hair, SKPath[] strands)
    {
        canvas.Puff(shape, hair, 4);
        canvas.Inside(shape, () =>
        {
            foreach (var strand in strands)
            {
                canvas.Line(strand, hair.Darker(0.5f).Fade(0.4f), 2);
                // Shifted after any mirroring, so the light lies to the left of its dark strand on
                // both sides of the head.
                canvas.Line(strand.Move(-4, 0), hair.Lighter(0.6f).Fade(0.35f), 3, 1);
            }
        });
    }

    /// <summary>Curls: small soft balls, first along the cloud's edge, then all over it, each wound up like a snail.</summary>
    static void Cloud(SKCanvas canvas, SKColor hair, SKPath cloud, float curl)
    {
        var dice = new Dice("curls");
        // This dark ground shows wherever the scattered curls leave a gap.
        canvas.Fill(cloud, hair.Darker(0.4f));
        // Measures the first contour and doesn't move on to another, so curls go all the way round
        // when the cloud is one closed outline.
        using var edge = new SKPathMeasure(cloud);
        // A step of 1.35 curls is less than the smallest ball's width of 1.9, so neighbours
        // overlap: with curl 8 they sit 10.8 apart and are at least 15.2 wide.
        for (float along = 0; along < edge.Length; along += curl * 1.35f) Curl(canvas, hair, edge.GetPosition(along), curl * dice.Between(0.95f, 1.2f), dice.Between(0, 360));

        var box = cloud.TightBounds;
        // Laid like bricks: odd rows shift by 0.8 curls, half the distance between balls. With
        // curl 8, balls stand 12.8 apart, rows 10.4, and odd rows start 6.4 further in.
        for (var (y, odd) = (box.Top + curl, false); y < box.Bottom; y += curl * 1.3f, odd = !odd)
            for (var x = box.Left + (odd ? curl * 0.8f : 0); x < box.Right; x += curl * 1.6f)
            {
                var middle = new SKPoint(x + dice.Between(-0.3f, 0.3f) * curl, y + dice.Between(-0.3f, 0.3f) * curl);
                // The box is larger than the cloud and the jitter can push a middle outside, so
                // the test comes after both.
                if (cloud.Contains(middle.X, middle.Y)) Curl(canvas, hair, middle, curl * dice.Between(0.95f, 1.2f), dice.Between(0, 360));
            }
        // Grown by one curl because the balls along the edge reach past the outline. The light
        // comes last, to lie over the curls.
        canvas.Inside(cloud.Grow(curl), () => canvas.Fill(Shape.Oval(box.MidX - box.Width * 0.12f, box.Top + box.Height * 0.12f, box.Width * 0.3f, box.Height * 0.1f), hair.Lighter(0.6f).Fade(0.3f), curl));
    }

    static void Curl(SKCanvas canvas, SKColor hair, SKPoint middle, float size, float turn)
    {
        var ball = Shape.Circle(middle.X, middle.Y, size);
        canvas.Fill(ball.Move(0, size * 0.14f), hair.Darker(0.5f).Fade(0.7f));
        canvas.Fill(ball, hair.Lighter(0.16f), hair, hair.Darker(0.14f));
        // The snail is written for a ball of radius 12.5 round the origin: size 8 shrinks it to
        // 0.64. It is scaled and turned there before it moves to its place.
        var snail = Shape.Path("M9 -1 C8 -8 -7 -9 -8 0 C-8 7 3 8 4 1 C4 -3 -2 -4 -3 0").Scale(size / 12.5f).Turn(turn).Move(middle.X, middle.Y);
        canvas.Line(snail, hair.Darker(0.5f).Fade(0.55f), size * 0.15f);
        canvas.Line(snail.Move(-size * 0.08f, -size * 0.12f), hair.Lighter(0.5f).Fade(0.4f), size * 0.11f);
    }

    /// <summary>
    /// Starts from the polygon through the centres and joins the circles to it one by one. Without
    /// the polygon the middle of a ring would stay empty, and centres listed out of order would
    /// make its sides cross.
    /// </summary>
    static SKPath Balls(params (float X, float Y, float Radius)[] balls) =>
        balls.Select(ball => Shape.Circle(ball.X, ball.Y, ball.Radius)).Aggregate(Shape.Polygon([.. balls.Select(ball => new SKPoint(ball.X, ball.Y))]), (all, ball) => all.Join(ball));

    /// <summary>
    /// A quadratic curve: the bend point pulls the line towards itself, but the line doesn't pass
    /// through it.
    /// </summary>
    static SKPath Line(float x, float y, float bendX, float bendY, float toX, float toY) => Shape.Path($"M{x} {y} Q{bendX} {bendY} {toX} {toY}");
}
