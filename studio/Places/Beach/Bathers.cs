using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// Everybody on towels and in the grandstands, painted three times like those in the hall: hands together, apart, and up. One card a
/// person, which turns to whoever looks.
static class Bathers
{
    const int Columns = 8, Lines = 3;
    const float Wide = 64, High = 80;

    static readonly SKColor[] skins = [new(0xFFFFE0C8), new(0xFFFFD0AE), new(0xFFEDB48C), new(0xFFD79A72), new(0xFFAE7553)];
    static readonly SKColor[] hairs = [new(0xFF8A5540), new(0xFF5E4152), new(0xFFE0A050), new(0xFFF6D98A), new(0xFFC2704C)];

    public static void Paint(Output to)
    {
        foreach (var (pose, name) in (ReadOnlySpan<(int, string)>)[(0, "clap"), (1, "open"), (2, "cheer")])
            to.Png($"Places/bathers_{name}", Picture.Draw(Columns * Wide, Lines * High, canvas =>
            {
                for (var i = 0; i < Columns * Lines; i++)
                {
                    canvas.Save();
                    canvas.Translate((i % Columns + .5f) * Wide, (i / Columns + 1) * High - 5);
                    Person(canvas, i, pose);
                    canvas.Restore();
                }
            }));
    }

    static void Person(SKCanvas canvas, int who, int pose)
    {
        var dice = new Dice($"beach/bather {who}");
        var (skin, hair, cloth) = (dice.Of(skins), dice.Of(hairs), Beach.Colours[who % 5]);
        var (kind, sits) = (who % 6, who % 3);
        if (dice.Next() < .25f) canvas.Scale(.88f);
        void Arm(int side)
        {
            SKPoint shoulder = new(side * 10, -33), elbow, hand;
            (elbow, hand) = pose switch { 0 => (new SKPoint(side * 15, -22), new SKPoint(side * 2.5f, -27)), 1 => (new(side * 17, -24), new(side * 11, -35)), _ => (new(side * 18, -46), new(side * 16, -62)) };
            canvas.Puff(Shape.Taper(shoulder, 4, elbow, 3.5f).Join(Shape.Taper(elbow, 3.5f, hand, 3.6f)), skin, 2);
        }

        if (kind is 0 or 4) canvas.Puff(Shape.Box(-12, -58, 24, 30, 10), hair, 2.5f);
        if (kind == 2) foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Oval(side * 13, -47, 4.5f, 8), hair, 2);
        if (pose == 2) foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Arm(side);

        var body = Shape.Path("M-10.5 0 L-11 -28 Q-10 -38 0 -38 Q10 -38 11 -28 L10.5 0 Z");
        canvas.Puff(body, skin, 2.5f);
        canvas.Inside(body, () =>
        {
            // A suit with straps, or trunks.
            var suit = who % 4 == 3 ? Shape.Box(-14, -13, 28, 15) : Shape.Path("M-14 2 L-14 -24 Q0 -20 14 -24 L14 2 Z").Join(Shape.Box(-7.5f, -40, 3.6f, 20)).Join(Shape.Box(4, -40, 3.6f, 20));
            canvas.Fill(suit, cloth);
            if (who % 4 == 1) for (var y = -21; y < 2; y += 7) canvas.Fill(Shape.Box(-14, y, 28, 3), Palette.WarmWhite);
            if (who % 4 == 2) canvas.Fill(Shape.Star(0, -12, 6), Palette.WarmWhite);
        });
        // Legs crossed, knees up, or stretched out.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            canvas.Puff(sits switch
            {
                0 => Shape.Taper(new(side * 8, -3), 5, new(side * -6, 0), 3.6f),
                1 => Shape.Taper(new(side * 6, -9), 4.4f, new(side * 7, 1), 3.8f),
                _ => Shape.Taper(new(side * 6, -3), 5, new(side * 15, 0), 3.6f),
            }, skin.Lighter(.06f), 2);

        canvas.Puff(Shape.Box(-3.5f, -43, 7, 8, 3), skin.Darker(.08f), 1.5f);
        canvas.Puff(Shape.Circle(0, -50, 11), skin, 2.5f);
        canvas.Puff(Shape.Path("M-11.8 -48 Q-12.5 -63 0 -63 Q12.5 -63 11.8 -48 Q8 -57 0 -56.5 Q-8 -57 -11.8 -48 Z"), hair, 2);
        if (kind == 1) canvas.Puff(Shape.Circle(0, -65, 5), hair, 2);
        if (kind is 3 or 5)
        {
            var straw = kind == 3 ? new SKColor(0xFFF6DB96) : Beach.Colours[(who + 2) % 5].Lighter(.3f);
            canvas.Puff(Shape.Path("M-9 -57 Q-8 -69 0 -69 Q8 -69 9 -57 Z"), straw, 2);
            canvas.Fill(Shape.Box(-9, -60.5f, 18, 3), cloth);
            canvas.Puff(Shape.Oval(0, -56.5f, 16.5f, 3.6f), straw, 1.6f);
        }
        var glasses = who % 5 == 1;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            if (glasses) canvas.Fill(Shape.Oval(side * 4.6f, -50, 4, 3.3f), new SKColor(0xFF54355E));
            else if (pose == 2) canvas.Line(Shape.Path($"M{side * 4.2f - 2} -49 Q{side * 4.2f} -52 {side * 4.2f + 2} -49"), Palette.Ink, 1.2f);
            else canvas.Fill(Shape.Oval(side * 4.2f, -50, 1.25f, 1.7f), Palette.Ink);
            canvas.Fill(Shape.Circle(side * 6.6f, -45.6f, 2), Palette.Coral.Fade(.35f), .8f);
        }
        if (glasses) canvas.Line(Shape.Path("M-2 -51 L2 -51"), new(0xFF54355E), 1.3f);
        canvas.Fill(Shape.Path(pose == 2 ? "M-3.6 -46 Q0 -45 3.6 -46 Q3 -40.5 0 -40.5 Q-3 -40.5 -3.6 -46 Z" : "M-3 -45.5 Q0 -44.8 3 -45.5 Q2 -42 0 -42 Q-2 -42 -3 -45.5 Z"), new SKColor(0xFFC9606C));
        if (pose < 2) foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Arm(side);
    }

    /// In groups, each with its own time.
    public static IEnumerable<Mason> Cards()
    {
        var dice = new Dice("beach/seats");
        foreach (var (name, places) in new (string, IEnumerable<Vector3>)[] { ("1 east", Stands.Seats(0)), ("1 north", Stands.Seats(1)), ("0 towels", Towels().Select(towel => Shore.On(towel, .05f))) })
        {
            Mason[] groups = [.. Enumerable.Range(0, 3).Select(group => new Mason($"{name} {group}", "bathers") { Pictured = true, Clearance = .7f, Bright = .42f })];
            foreach (var place in places)
            {
                if (name[0] == '1' && dice.Next() > .9f) continue;
                var to = groups[(int)(dice.Next() * 3)];
                var (who, size) = ((int)(dice.Next() * Columns * Lines), dice.Between(1.06f, 1.2f));
                to.Color = new Vector3(dice.Between(.95f, 1));
                Vector2 cell = new(1f / Columns, 1f / Lines), low = new(who % Columns * cell.X, 1 - (who / Columns + 1) * cell.Y);
                var (corners, inwards) = (new int[4], new Vector3(Shore.Middle.X - place.X, 12, Shore.Middle.Y - place.Z));
                for (var i = 0; i < 4; i++)
                {
                    var (u, v) = (i % 2, i / 2);
                    to.Sways = (u - .5f) * size;
                    corners[i] = to.Add(place + new Vector3(0, v * 1.25f * size, 0), inwards, low + cell * new Vector2(u, v));
                }
                // They have no breadth before they turn.
                to.Corners.AddRange([corners[0], corners[2], corners[3], corners[0], corners[3], corners[1]]);
            }
            foreach (var group in groups) yield return group;
        }
    }

    static List<Vector2>? towels;

    /// Two metres apart, wherever nothing else is.
    public static List<Vector2> Towels()
    {
        if (towels != null) return towels;
        var (found, dice) = (new List<Vector2>(), new Dice("beach/towels"));
        for (var tries = 0; tries < 9000 && found.Count < 84; tries++)
        {
            var place = Shore.At(dice.Between(0, 360), dice.Between(17.5f, 26));
            if (Shore.Free(place, 1) && !Shore.Behind(place, 5) && !found.Exists(other => Vector2.Distance(other, place) < 1.95f)) found.Add(place);
        }
        return towels = found;
    }
}
