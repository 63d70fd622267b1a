/*
 * Builds the training room in parts that are handed out separately: Make gives what stays the
 * same, Outside gives for each hour what changes with the light, and Bar the thing she lifts. The
 * back wall has no openings; the windows are painted views laid just before it, with frames in
 * front of them. Outlook, Windows and Lights therefore all count from the middle of a pane and
 * must agree on its size. The mat and the light on it lie at slightly different heights below the
 * ground, and that order has to be kept.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Where she trains: meadow and sky behind low arches, soft walls, mats to sit on at both sides. She stands at the origin and looks
/// at the viewer, who has +x to the left. The sky is behind her head, and all that is lively beside it.</summary>
static class TrainingRoom
{
    const float Back = -3.4f, High = 4.2f, Half = 5.2f, Sill = 1.05f, Apart = 2.5f;
    /// <summary>
    /// With the windows 2.5 apart, .88 of wall is left between two panes; the wall bars there take
    /// .79 of it.
    /// </summary>
    const float PaneWide = 1.62f, PaneHigh = 1.5f;

    static readonly SKColor wall = new(0xFFCBD8F6), pad = new(0xFF6583E4), otherPad = new(0xFF7390EA), wood = new(0xFFF0BE7E);

    public static IEnumerable<Mason> Make()
    {
        yield return Walls();
        yield return Floor();
        yield return Windows();
        yield return Apparatus();
        yield return Stack(-1);
        yield return Stack(1);
        yield return Mat();
    }

    /// <summary>What lies before the windows, from the meadow up, and the sun that falls through them on the floor.</summary>
    sealed record Hour(string Name, (float At, Vector3 Colour)[] View, Vector3? Sun = null, SKColor OnMat = default);

    /// <summary>
    /// Each view runs from the sill, 0, to the top of the arch, 1, and Seen needs its heights in
    /// rising order. The close pair .24 and .31 makes the horizon. An hour without a sun counts as
    /// night: it gets stars and lamps instead of beams.
    /// </summary>
    static readonly Hour[] hours =
    [
        new("",         [(0, new(.56f, .83f, .50f)), (.24f, new(.73f, .91f, .62f)), (.31f, new(.99f, .96f, .80f)), (.55f, new(.80f, .93f, .99f)), (1, new(.48f, .76f, .98f))], new(1, .88f, .56f), new(0xFFB4C2F0)),
        new("_evening", [(0, new(.50f, .58f, .36f)), (.24f, new(.78f, .66f, .42f)), (.31f, new(1, .83f, .52f)),    (.55f, new(1, .64f, .66f)),    (1, new(.60f, .50f, .88f))], new(1, .58f, .30f), new(0xFFEEBFC0)),
        new("_night",   [(0, new(.11f, .25f, .35f)), (.24f, new(.17f, .31f, .46f)), (.31f, new(.47f, .39f, .76f)), (.55f, new(.26f, .26f, .64f)), (1, new(.13f, .14f, .42f))]),
    ];

    /// <summary>
    /// An hour with a sun has three parts, one without only the outlook. The query is lazy, so each
    /// enumeration builds them anew.
    /// </summary>
    public static IEnumerable<(string Hour, Mason[] Parts)> Outside() =>
        hours.Select(hour => (hour.Name, hour.Sun is { } sun ? [Outlook(hour), Panes(hour.OnMat), Sunbeams(sun)] : new[] { Outlook(hour) }));

    static Mason Walls()
    {
        var room = new Mason("walls", "far") { Clearance = .15f };
        foreach (var (foot, turn, wide) in (ReadOnlySpan<(Vector3, float, float)>)[(new(0, 0, Back), 0, Half * 2), (new(Half, 0, 1.6f), -90, 10), (new(-Half, 0, 1.6f), 90, 10)])
        {
            room.Stand(foot.X, 0, foot.Z, turn);
            room.Paint(wall).Flat(new(-wide / 2, 0, 0), new(wide, 0, 0), new(0, High, 0), Vector3.UnitZ, .5f);
            // Whole pads only, then stretched over the wall: 14 on the back wall, 13 on each side
            // wall.
            var pads = (int)(wide / .72f);
            for (var i = 0; i < pads; i++)
                room.Paint(i % 2 == 0 ? pad : otherPad).Box(new((i + .5f) / pads * wide - wide / 2, .5f, .05f), new(wide / pads - .025f, .86f, .12f), .045f);
            room.Paint(Palette.White).Box(new(0, .985f, .07f), new(wide, .07f, .16f), .025f);
            room.Box(new(0, .03f, .08f), new(wide, .08f, .16f), .02f);
        }
        return room;
    }

    static Mason Floor()
    {
        var floor = new Mason("floor", "planks");
        floor.Flat(new(-Half, 0, Back), new(Half * 2, 0, 0), new(0, 0, 10), Vector3.UnitY, .4f, new(Half, 5));
        return floor;
    }

    static Mason Windows()
    {
        var windows = new Mason("windows", "far");
        var arch = Outlines.Arch(PaneWide, PaneHigh);
        for (var i = -1; i <= 1; i++)
        {
            windows.Stand(i * Apart, Sill + PaneHigh / 2, Back);
            windows.Paint(Palette.White).Frame(arch, .085f, new(0, 0, .1f), .1f);
            // Two bars in the middle window: one would grow out of her head.
            foreach (var x in i == 0 ? (float[])[-.27f, .27f] : [0]) windows.Box(new(x, -.06f, .05f), new(.05f, PaneHigh * .93f, .05f), .012f);
            windows.Box(new(0, -.18f, .05f), new(PaneWide, .05f, .05f), .012f);
        }
        return windows;
    }

    /// <summary>
    /// Half the pane's width at a height counted from its middle. Up to -.06 it is the full .81;
    /// above that it follows a half circle of radius .81, so at .34 it is the root of .6561 - .16,
    /// about .70, and at the top 0. Max keeps a rounding error there from giving the root of a
    /// negative number.
    /// </summary>
    static float Wide(float height) => height < PaneHigh / 2 - PaneWide / 2 ? PaneWide / 2 : MathF.Sqrt(MathF.Max(0, PaneWide * PaneWide / 4 - MathF.Pow(height - PaneHigh / 2 + PaneWide / 2, 2)));

    static Mason Outlook(Hour hour)
    {
        var outlook = new Mason("outlook", "far");
        for (var i = -1; i <= 1; i++)
        {
            outlook.Stand(i * Apart, Sill + PaneHigh / 2, Back).Paint(Palette.White, shines: true);
            const int strips = 14;
            // Flat strips, each about .107 high, follow both the arch and the change of colour, as
            // width and colour are worked out anew at their lower and upper edges.
            for (var strip = 0; strip < strips; strip++)
            {
                // Without the cast the division would be one of integers, and each strip would lie
                // at the bottom.
                float low = ((float)strip / strips - .5f) * PaneHigh, up = PaneHigh / strips;
                outlook.Sheet(1, 1, (u, v) => new((u - .5f) * 2 * Wide(low + up * v), low + up * v, .02f), _ => Vector3.UnitZ,
                    paint: (_, v) => outlook.Color = Seen(hour.View, (low + up * v) / PaneHigh + .5f));
            }
            if (hour.Sun == null) Lights(outlook, new($"training/night {i}"), moon: i == 0);
        }
        return outlook;
    }

    /// <summary>Stars, the moon beside her head, and the town's windows far away.</summary>
    static void Lights(Mason sky, Dice dice, bool moon)
    {
        void Dot(SKColor colour, float x, float y, float size) => sky.Paint(colour, shines: true).Plate(Outlines.Circle(size, 12), new(x, y, .03f));
        // Stars that fall outside the arch or near the moon are dropped, not thrown again, so
        // there are at most 16. At (.7, .6) the arch is only .47 wide to each side, so that star
        // goes. Size is drawn only for those kept; a change to the test therefore shifts all later
        // throws.
        for (var i = 0; i < 16; i++)
            if ((dice.Between(-.74f, .74f), dice.Between(-.18f, .70f)) is var (x, y) && MathF.Abs(x) < Wide(y) - .05f && !(moon && x < -.35f && y is > 0 and < .4f)) Dot(new(0xFFE9E6FF), x, y, dice.Between(.007f, .016f));
        // These heights are .25 to .30 of the pane, just inside the horizon band between .24 and
        // .31.
        for (var i = 0; i < 7; i++) Dot(new(0xFFFFC469), dice.Between(-.72f, .72f), dice.Between(-.37f, -.30f), dice.Between(.010f, .017f));
        if (moon) Dot(new(0xFFFFF2CC), -.54f, .2f, .10f);
    }

    static Vector3 Seen((float At, Vector3 Colour)[] view, float height)
    {
        // Finds the pair of colours round the height and stops at the last pair. In the day view
        // .4 lies between .31 and .55, so the mix is .09 / .24 = .375. A view needs at least two
        // entries, with no two at the same height.
        var i = 0;
        while (i < view.Length - 2 && height > view[i + 1].At) i++;
        return Vector3.Lerp(view[i].Colour, view[i + 1].Colour, Math.Clamp((height - view[i].At) / (view[i + 1].At - view[i].At), 0, 1));
    }

    static Mason Apparatus()
    {
        var things = new Mason("apparatus", "far");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Wall bars between the windows.
            things.Stand(side * Apart / 2, 0, Back + .14f).Paint(wood);
            foreach (var x in (ReadOnlySpan<float>)[-.36f, .36f]) things.Box(new(x, 1.75f, 0), new(.07f, 3.5f, .1f), .02f);
            for (var rung = 0; rung < 15; rung++) things.Rod(new(-.36f, .22f + rung * .23f, .05f), new(.36f, .22f + rung * .23f, .05f), .022f, 8);

            // Rings on one side, a rope and a ball on the other.
            things.Stand(0, 0, 0);
            if (side < 0)
                foreach (var x in (ReadOnlySpan<float>)[-1.28f, -1.72f])
                {
                    things.Paint(Palette.WarmWhite).Rod(new(x, 2.22f, -2.2f), new(x, 4.2f, -2.2f), .014f, 5);
                    // The 25th point equals the first and closes the ring. Its top, 2.1 + .125,
                    // meets the lower end of the rope at 2.22.
                    things.Paint(wood.Darker(.06f)).Rope([.. Enumerable.Range(0, 25).Select(i => MathF.SinCos(i * MathF.Tau / 24) is var (sin, cos) ? new Vector3(x + sin * .125f, 2.1f + cos * .125f, -2.2f) : default)], .021f, 8);
                }
            else
            {
                things.Paint(new(0xFFF7DDB0)).Rod(new(3.05f, .5f, -2.3f), new(3.05f, 4.2f, -2.3f), .03f, 8);
                things.Paint(new(0xFFFF7F8F)).Ball(new(3.05f, .46f, -2.3f), new(.085f, .13f, .085f), 14, 9);
            }
        }
        // The radius is also the height of the middle, so each ball rests on the floor.
        foreach (var (x, z, size, colour) in (ReadOnlySpan<(float, float, float, SKColor)>)[(-3.25f, -2.5f, .36f, new(0xFFFFC94A)), (-2.75f, -2.85f, .23f, new(0xFFFF8FB5)), (3.6f, -2.75f, .30f, new(0xFF66D3C2))])
            things.Paint(colour).Ball(new(x, size, z), new(size), 22, 14);
        return things;
    }

    /// <summary>Three mats, one on the other, high enough to sit on.</summary>
    static Mason Stack(float side)
    {
        // Named as the viewer sees them: -x is on the right.
        var mats = new Mason(side < 0 ? "mats right" : "mats left", "far").Stand(side * 1.86f, 0, -1.55f, side * -20);
        SKColor[] colours = [new(0xFF7FDCC8), new(0xFFFFCB57), new(0xFFFF9C88)];
        for (var i = 0; i < 3; i++)
        {
            mats.Paint(colours[i]).Box(new((i - 1) * .02f, .08f + i * .16f, 0), new(1.72f, .155f, .92f), .05f);
            // A light stripe round each mat, larger than it by a few thousandths so that it shows
            // on all sides.
            mats.Paint(colours[i].Lighter(.5f)).Box(new((i - 1) * .02f, .08f + i * .16f, .002f), new(1.725f, .02f, .925f), .004f);
        }
        return mats;
    }

    /// <summary>Round and blue. It lies below the ground, so that her shadow falls on it.</summary>
    static Mason Mat()
    {
        var mat = new Mason("mat").Stand(0, -.012f, 0);
        void Disc(SKColor shade, float from, float to) => mat.Paint(shade).Sheet(72, 5, (u, v) => MathF.SinCos(u * MathF.Tau) is var (sin, cos) ? new Vector3(cos, 0, sin) * float.Lerp(from, to, v) + new Vector3(0, .004f, 0) : default, _ => Vector3.UnitY);
        // The rings only touch and don't overlap, so they can share one height, unlike those of
        // the rug.
        Disc(new(0xFF8CA5EF), 0, 1.42f);
        Disc(Palette.WarmWhite, 1.42f, 1.58f);
        Disc(new(0xFF6E8BEA), 1.58f, 1.82f);
        return mat;
    }

    /// <summary>The windows' light on the mat.</summary>
    static Mason Panes(SKColor colour)
    {
        var panes = new Mason("panes").Stand(0, -.012f, 0).Paint(colour);
        // Six patches with narrow gaps for the bars. Each row slides further towards -x, the way
        // the beams lean. They end up at -.005, above the mat at -.008 but still below the ground.
        for (var column = 0; column < 3; column++)
            for (var row = 0; row < 2; row++)
                panes.Sheet(3, 3, (u, v) => new Vector3(.66f - (column + .04f + u * .92f) * .44f + (row + v) * -.17f, .007f, -.28f + (row + .04f + v * .92f) * .42f), _ => Vector3.UnitY);
        return panes;
    }

    /// <summary>Faint shafts from the panes down to the floor.</summary>
    static Mason Sunbeams(Vector3 colour)
    {
        var beams = new Mason("sunbeams", "glow") { Color = colour };
        // Three shafts for each window. On the way down they come forward by 2.9, drift by 1.1
        // towards -x, widen to 1.8 times and fade to nothing at the floor.
        for (var i = -1; i <= 1; i++)
            foreach (var (offset, wide) in (ReadOnlySpan<(float, float)>)[(-.5f, .34f), (0, .46f), (.48f, .30f)])
                beams.Sheet(1, 6, (u, v) => new Vector3(i * Apart + offset + (u - .5f) * wide * (1 + v * .8f) - v * 1.1f, 2.75f - v * 2.7f, Back + .12f + v * 2.9f), _ => Vector3.UnitZ,
                    (u, _) => new(.08f + .84f * u, .5f), (_, v) => beams.Cover = .22f * (1 - v));
        return beams;
    }

    /// <summary>What she lifts: a white bar with sweets for weights, across the x axis.</summary>
    public static Mason Bar()
    {
        var bar = new Mason("bar");
        bar.Paint(Palette.White).Rod(new(-.5f, 0, 0), new(.5f, 0, 0), .013f, 12);
        bar.Paint(Palette.Violet).Rod(new(-.10f, 0, 0), new(.10f, 0, 0), .016f, 12);
        foreach (var (side, colour) in (ReadOnlySpan<(float, SKColor)>)[(-1, Palette.Pink), (1, Palette.Sky)])
        {
            // Turned builds upwards along y. The rotation lays that axis outwards along x, and
            // only then is the weight moved to its end; the other way round it would swing about
            // the bar's middle. At keeps this place, so the bar's own rods are drawn before.
            bar.At = Matrix4x4.CreateRotationZ(-side * MathF.PI / 2) * Matrix4x4.CreateTranslation(side * .40f, 0, 0);
            bar.Paint(colour).Turned(default, 32, (0, 0), (.098f, 0), (.118f, .014f), (.118f, .044f), (.098f, .058f), (0, .058f));
            bar.Paint(Palette.Gold).Turned(new(0, -.014f, 0), 16, (0, 0), (.03f, 0), (.03f, .09f), (0, .09f));
        }
        return bar;
    }
}
