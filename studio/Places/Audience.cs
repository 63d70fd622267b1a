using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// Spectators: painted three times each, clapping hands together, apart, and arms up; one rectangle a person.
static class Audience
{
    const int Columns = 8, Lines = 3;
    public const int Groups = 3;
    const float Wide = 64, High = 80;

    static readonly SKColor[] skins = [new(0xFFFFE2CE), new(0xFFFFD3B4), new(0xFFF3C09C), new(0xFFDDA27A), new(0xFFB87E5C)];
    static readonly SKColor[] hairs = [new(0xFF95654A), new(0xFF6E5262), new(0xFFE0A463), new(0xFFF2D28A), new(0xFFCFC9DA), new(0xFFC27A5C)];
    static readonly SKColor[] clothes = [new(0xFFE58BAC), new(0xFF7FC2CF), new(0xFFF0C070), new(0xFFA58BDD), new(0xFF8FCF9A), new(0xFFEE9C80), new(0xFF86A5E4)];

    public static void Paint(Output to)
    {
        foreach (var (pose, name) in (ReadOnlySpan<(int, string)>)[(0, "clap"), (1, "open"), (2, "cheer")])
            to.Png($"Places/audience_{name}", Picture.Draw(Columns * Wide, Lines * High, canvas =>
            {
                for (var i = 0; i < Columns * Lines; i++)
                {
                    canvas.Save();
                    canvas.Translate((i % Columns + .5f) * Wide, (i / Columns + 1) * High - 4);
                    Person(canvas, i, pose);
                    canvas.Restore();
                }
            }));
    }

    /// Nobody up there may be as strong in colour as she is.
    static SKColor Quiet(SKColor colour) => colour.Mix(new(0xFFD8CBEA), .2f);

    static void Person(SKCanvas canvas, int who, int pose)
    {
        var dice = new Dice($"places/spectator {who}");
        var (skin, hair, cloth) = (Quiet(dice.Of(skins)), Quiet(dice.Of(hairs)), Quiet(clothes[who % clothes.Length]));
        var (kind, small) = (who % 6, dice.Next() < .3f);
        if (small) canvas.Scale(.88f);
        void Arm(int side)
        {
            SKPoint shoulder = new(side * 10, -33), elbow, hand;
            (elbow, hand) = pose switch { 0 => (new SKPoint(side * 15, -22), new SKPoint(side * 2.5f, -27)), 1 => (new(side * 17, -24), new(side * 11, -35)), _ => (new(side * 18, -46), new(side * 16, -64)) };
            canvas.Puff(Shape.Taper(shoulder, 4.4f, elbow, 3.8f).Join(Shape.Taper(elbow, 3.8f, hand, 3.2f)), cloth.Lighter(.08f), 2);
            canvas.Puff(Shape.Circle(hand.X, hand.Y, 3.7f), skin, 1.5f);
            if (pose == 2 && kind == 3) canvas.Puff(Shape.Star(hand.X, hand.Y - 4, 7), Palette.Sun, 1.5f);
        }

        if (kind is 0 or 4) canvas.Puff(Shape.Box(-12, -58, 24, 30, 10), hair, 2.5f);
        if (kind == 2) foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Oval(side * 13, -47, 4.5f, 8), hair, 2);
        if (pose == 2) foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Arm(side);
        var body = Shape.Path("M-12 2 L-12.5 -28 Q-11 -38 0 -38 Q11 -38 12.5 -28 L12 2 Z");
        canvas.Puff(body, cloth, 3);
        canvas.Inside(body, () =>
        {
            if (who % 4 == 1) for (var y = -32; y < 0; y += 9) canvas.Fill(Shape.Box(-14, y, 28, 4), Palette.WarmWhite.Fade(.55f));
            if (who % 4 == 2) canvas.Fill(Shape.Star(0, -20, 7), Palette.WarmWhite.Fade(.75f));
        });
        canvas.Puff(Shape.Box(-3.5f, -43, 7, 8, 3), skin.Darker(.08f), 1.5f);
        canvas.Puff(Shape.Circle(0, -50, 11), skin, 2.5f);
        var cap = Shape.Path("M-11.8 -48 Q-12.5 -63 0 -63 Q12.5 -63 11.8 -48 Q8 -57 0 -56.5 Q-8 -57 -11.8 -48 Z");
        canvas.Puff(cap, kind == 5 ? Ornaments.Colours[who % 5] : hair, 2);
        if (kind == 1) canvas.Puff(Shape.Circle(0, -65, 5), hair, 2);
        // Eyes are closed for joy when the arms are up.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            if (pose == 2) canvas.Line(Shape.Path($"M{side * 4.2f - 2} -49 Q{side * 4.2f} -52 {side * 4.2f + 2} -49"), Palette.Ink, 1.2f);
            else canvas.Fill(Shape.Oval(side * 4.2f, -50, 1.25f, 1.7f), Palette.Ink);
            canvas.Fill(Shape.Circle(side * 6.6f, -46, 2), Palette.Coral.Fade(.35f), .8f);
        }
        canvas.Fill(Shape.Path(pose == 2 ? "M-3.6 -46 Q0 -45 3.6 -46 Q3 -40.5 0 -40.5 Q-3 -40.5 -3.6 -46 Z" : "M-3 -45.5 Q0 -44.8 3 -45.5 Q2 -42 0 -42 Q-2 -42 -3 -45.5 Z"), new SKColor(0xFFC9707C));
        if (pose < 2) foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Arm(side);
    }

    /// Rows apart, because the ones behind must be painted first; within a row several groups, each with its own time.
    public static IEnumerable<Mason> Seats()
    {
        var dice = new Dice("places/seats");
        foreach (var row in Arena.Seats().GroupBy(seat => seat.Row))
        {
            Mason[] groups = [.. Enumerable.Range(0, Groups).Select(group => new Mason($"{row.Key} {group}", "audience") { Clearance = .6f })];
            foreach (var (_, at) in row)
            {
                if (dice.Next() > .88f) continue;
                var to = groups[(int)(dice.Next() * Groups)];
                var (who, x, shade) = ((int)(dice.Next() * Columns * Lines), dice.Between(-.05f, .05f), dice.Between(.90f, 1));
                (to.At, to.Color) = (at, new Vector3(.98f, .95f, 1) * shade);
                Vector2 cell = new(1f / Columns, 1f / Lines), low = new(who % Columns * cell.X, 1 - (who / Columns + 1) * cell.Y);
                to.Sheet(1, 1, (u, v) => new(x + u - .5f, v * 1.25f, -.4f), _ => Vector3.UnitZ, (u, v) => low + cell * new Vector2(u, v));
            }
            foreach (var group in groups) yield return group;
        }
    }
}
