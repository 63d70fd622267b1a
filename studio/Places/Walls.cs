/*
 * Builds the sides of the hall: for a side from Arena.Sides, Make yields the wall with its pillars
 * and windows, then the low boards that stand before it. Being an iterator, it builds a side only
 * when the caller asks for it. Both masons stand at the same foot and turn, so positions here are
 * local: x along the wall from its middle, y up, z out from the wall. The set number picks the
 * colours from Stage.Sets and the form of the windows.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;

namespace Studio.Places;

/// <summary>The walls of the hall with their windows, and the boards before the first row: what she chooses by the cards called "fence".</summary>
static class Walls
{
    /// <summary>
    /// From the middle of one pillar to the next. Less the pillar's own .9 this leaves 6.8, and a
    /// window has to fit into that.
    /// </summary>
    const float Bay = 7.7f;

    public static IEnumerable<Mason> Make(int set)
    {
        var (_, wall, boards, _, glow) = Stage.Sets[set];
        foreach (var (name, foot, turn, length) in Arena.Sides)
        {
            var mason = new Mason($"wall {name}", "far") { Clearance = .75f }.Stand(foot.X, 0, foot.Z, turn);
            var gable = turn is 0 or 180;
            // Deeper below, where the people are, so that they stand out.
            var (low, high) = (wall.Mix(boards, .35f), wall.Lighter(.12f));
            mason.Paint(low).Flat(new(-length / 2, 2.8f, 0), new(length, 0, 0), new(0, 3, 0), Vector3.UnitZ, 2.6f);
            // Starts at 5.8, where the flat strip below ends (2.8 + 3). The top is worked out from
            // x, so on gable sides the upper edge follows the roof, while the others end level at
            // the eaves.
            mason.Paint(high).Sheet((int)(length / 2.6f), 5, (u, v) =>
            {
                var x = (u - .5f) * length;
                var top = gable ? Arena.RoofAt(1.5f + x) : Arena.Eaves;
                return new(x, 5.8f + (top - 5.8f) * v, 0);
            }, _ => Vector3.UnitZ);
            mason.Clearance = .3f;
            mason.Paint(Palette.White.Mix(wall, .25f)).Box(new(0, 5.8f, .1f), new(length, .28f, .3f), .06f);
            mason.Box(new(0, 17.4f, .1f), new(length, .36f, .4f), .08f);

            // Whole bays, centred: a length of 40 gives 5, with pillars from -19.25 to 19.25 and
            // .75 left over at either end. Pillars outnumber windows by one, hence <= here and <
            // for the windows. Below 7.7 a single pillar stands in the middle, without a window.
            var bays = (int)(length / Bay);
            for (var i = 0; i <= bays; i++)
            {
                var x = (i - bays / 2f) * Bay;
                mason.Paint(high.Mix(boards, .18f)).Box(new(x, 11.6f, .2f), new(.9f, 11.4f, .6f), .12f);
                if (i < bays) Window(mason, set, x + Bay / 2, glow);
            }
            yield return mason;
            yield return Boards(name, foot, turn, length, boards);
        }
    }

    static void Window(Mason mason, int set, float x, SKColor glow)
    {
        var outline = set switch { 0 => Outlines.Arch(4.6f, 8), 1 => Outlines.Circle(2.75f), 2 => Outlines.Heart(6.4f), _ => Outlines.Star(3.3f) };
        var at = new Vector3(x, 11.4f, .12f);
        mason.Paint(Palette.White, shines: true).Plate(outline, at, 0, p =>
        {
            // Height within the pane as 0 to 1: -3.5 gives 0, 3.5 gives 1, and -1.4 gives .3,
            // where the green blend hands over to the blue one.
            var up = Math.Clamp(p.Y / 7 + .5f, 0, 1);
            return set == 3 ? Vector3.Lerp(new(1, .93f, .62f), new(1, .80f, .48f), up) : up < .3f ? Vector3.Lerp(new(.84f, .95f, .80f), new(.97f, .99f, .97f), up / .3f) : Vector3.Lerp(new(.97f, .99f, .99f), new(.74f, .90f, 1), (up - .3f) / .7f);
        });
        mason.Paint(set == 3 ? new(0xFFFFF0C8) : Palette.White, shines: true);
        if (set < 2)
        {
            var (wide, high) = set == 0 ? (4.6f, 8f) : (5.5f, 5.5f);
            mason.Box(at + new Vector3(0, 0, .04f), new(.12f, high, .06f));
            mason.Box(at + new Vector3(0, set == 0 ? 1.4f : 0, .04f), new(wide, .12f, .06f));
            if (set == 0) mason.Box(at + new Vector3(0, -1.4f, .04f), new(wide, .12f, .06f));
        }
        // Tones down the colour set by the last Paint, so it has to stand after the bars and
        // before the frame.
        mason.Color *= new Vector3(.97f, .93f, .96f);
        mason.Frame(outline, .26f, at + new Vector3(0, 0, .2f), .3f);
        if (set == 0) mason.Paint(glow.Lighter(.55f)).Box(at + new Vector3(0, -4.3f, .25f), new(5.4f, .22f, .5f), .06f);
    }

    static Mason Boards(string name, Vector3 foot, float turn, float length, SKColor colour)
    {
        var boards = new Mason($"boards {name}", "far").Stand(foot.X, 0, foot.Z, turn);
        var wide = length - Arena.Stands * 2;
        // Rounded down, then stretched to fill the width: 20 gives 6 panels of 3.33 instead of
        // 3.1. Below 3.1 there are none, and only the two rails are built.
        var panels = (int)(wide / 3.1f);
        for (var i = 0; i < panels; i++)
        {
            var (x, each) = ((i - (panels - 1) / 2f) * (wide / panels), wide / panels);
            boards.Paint(i % 2 == 0 ? colour.Lighter(.12f) : colour.Lighter(.24f)).Flat(new(x - each / 2, 0, Arena.Stands), new(each, 0, 0), new(0, 1, 0), Vector3.UnitZ, 1.1f);
            // Lies .012 before the panel, as two surfaces in one plane would flicker through each
            // other.
            boards.Paint(colour.Lighter(.5f)).Plate(Outlines.Star(i % 2 == 0 ? .3f : .2f), new(x, .52f, Arena.Stands + .012f));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1]) boards.Plate(Outlines.Circle(.07f, 10), new(x + side * .75f, .52f + side * .14f, Arena.Stands + .012f));
        }
        boards.Paint(Palette.WarmWhite, shines: true).Box(new(0, 1.04f, Arena.Stands - .04f), new(wide, .09f, .16f), .03f);
        boards.Paint(colour.Lighter(.02f)).Box(new(0, .05f, Arena.Stands + .02f), new(wide, .1f, .06f), .02f);
        return boards;
    }
}
