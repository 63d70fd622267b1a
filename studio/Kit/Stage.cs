/*
 * Draws the cards of what the hall can be decorated with, the records of the tunes and the trails.
 * Pieces goes through Sets and makes seven cards for each; Card gives the frame and cuts off what
 * sticks out, and Boards, Windows, Ornament and Roof, or the painters of Apparatus, fill it. The
 * colours come from the set, while its index picks the shapes, so the order of Sets matters to the
 * painters too. Records and trails have no card and do not depend on the sets.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>What she decorates the hall with. Each card shows the piece itself in the colours of its set.</summary>
static class Stage
{
    /// <summary>The four sets of the hall: wall, boards below it, mat, and the colour that lights them up.</summary>
    public static readonly (string Name, SKColor Wall, SKColor Boards, SKColor Mat, SKColor Glow)[] Sets =
    [
        ("peach",  new(0xFFFFD9C2), new(0xFFB79BEA), Palette.Sky,    Palette.Pink),
        ("mint",   new(0xFFDDF3EC), new(0xFF7FD0C8), Palette.Violet, Palette.Sun),
        ("candy",  new(0xFFFFD3E2), new(0xFFFF8FB4), Palette.Pink,   Palette.Sky),
        ("starry", new(0xFF8F83D8), new(0xFF5C4AA8), Palette.Teal,   Palette.Gold),
    ];

    [Makes("icons/stage")]
    static void Pieces(Output to)
    {
        // The index becomes the file's number, 001 to 004. Windows, Ornament and Roof know 0, 1
        // and 2 and treat any other as the last set, so a fifth would borrow the shapes of
        // "starry".
        for (var i = 0; i < Sets.Length; i++)
        {
            var set = Sets[i];
            // A copy for the lambdas, since they would all share the loop's own i.
            var number = i;
            void Piece(string name, Action<SKCanvas> draw) => to.Png($"Sprite/stage/ico_{name}_{number + 1:D3}", Card(set.Wall, canvas =>
            {
                Boards(canvas, set.Boards);
                draw(canvas);
            }));
            Piece("fence", canvas => Windows(canvas, number));
            Piece("ornament", canvas => Ornament(canvas, number));
            Piece("scene", canvas => Roof(canvas, number));
            // Without a wall: on the beach they are chosen, too.
            foreach (var (name, draw, lift, size) in (ReadOnlySpan<(string, Action<SKCanvas, SKColor>, float, float)>)[("stage", Apparatus.Mat, -12, 1.12f), ("unevenbars", Apparatus.Bars, 2, 0.9f), ("balancebars", Apparatus.Beam, -15, 1.04f), ("vault", Apparatus.Vault, -16, 1.08f)])
                to.Png($"Sprite/stage/ico_{name}_{number + 1:D3}", Card(set.Mat.Lighter(0.7f), canvas =>
                {
                    // "stage" is the mat itself: it gets no floor beneath it, and it is painted in
                    // the set's Mat where the others take Glow.
                    if (name != "stage")
                    {
                        // What is low stands further back, on more of the mat.
                        var deep = lift < 0 ? 24 : 15;
                        // The middle moves with the depth, so the front edge stays at 49: 25 + 24
                        // for the beam and the vault, 34 + 15 for the bars. Only the back edge
                        // shifts, to 1 or 19.
                        canvas.Fill(Shape.Oval(0, 49 - deep, 54, deep), set.Mat.Lighter(0.3f), set.Mat);
                        canvas.Line(Shape.Oval(0, 49 - deep, 46, deep - 4), Palette.White.Fade(0.8f), 2);
                    }
                    // Moved before it is scaled, so lift is in the card's units whatever the size.
                    canvas.Translate(0, lift);
                    canvas.Scale(size);
                    canvas.Sticker(() => draw(canvas, name == "stage" ? set.Mat : set.Glow), 3);
                }));
        }

        for (var song = 1; song <= 5; song++)
        {
            var number = song;
            to.Png($"Sprite/stage/ico_music_{song:D3}", Picture.Centred(140, canvas => Record(canvas, number)));
        }
        for (var trail = 1; trail <= 3; trail++)
        {
            // The last arm stands for trail 3 and would also catch any number added to the loop.
            var colour = trail switch { 1 => Palette.Pink, 2 => Palette.Sky, _ => Palette.Sun };
            to.Png($"effect_foot2_0{trail}", Picture.Centred(140, canvas => canvas.Sticker(() =>
            {
                canvas.Puff(Shape.Path("M-40 16 C-18 -22 10 28 34 -10").Line(15), colour, 3);
                canvas.Puff(Shape.Star(34, -14, 17), Palette.WarmWhite, 2);
            }, 3)));
        }
    }

    /// <summary>
    /// The card reaches 54 to the sides and 52 up and down, and the white edge adds 4. Painters may
    /// draw beyond that, as Inside cuts them off at the round corners.
    /// </summary>
    static SKBitmap Card(SKColor wall, Action<SKCanvas> draw) => Picture.Centred(150, canvas =>
    {
        var card = Shape.Box(-54, -52, 108, 104, 24);
        canvas.Shadow(card.Grow(4), 4, 4, 0.3f);
        canvas.Fill(card.Grow(4), Palette.White);
        canvas.Fill(card, wall.Lighter(0.35f), wall);
        canvas.Inside(card, () =>
        {
            // Painters move and scale the canvas and leave it so; it is put back here because the
            // rim, drawn last over the piece, must fit the card again.
            canvas.Save();
            draw(canvas);
            canvas.Restore();
            canvas.Rim(card, 0, 2, Palette.Plum.Fade(0.16f), 1.5f);
        });
    });

    static void Boards(SKCanvas canvas, SKColor colour)
    {
        // Wider and deeper than the card on purpose of the cut: it fills the lower corners without
        // following their curve. The white strip after it overlaps the upper edge by 1, so no wall
        // shows between.
        canvas.Fill(Shape.Box(-60, 22, 120, 40), colour.Lighter(0.15f), colour);
        canvas.Fill(Shape.Box(-60, 19, 120, 4), Palette.White.Fade(0.8f));
    }

    static void Windows(SKCanvas canvas, int set)
    {
        foreach (var x in (ReadOnlySpan<float>)[-25, 25])
        {
            var window = set switch
            {
                0 => Shape.Path($"M{x - 17} 12 L{x - 17} -16 A17 17 0 0 1 {x + 17} -16 L{x + 17} 12 Z"),
                1 => Shape.Circle(x, -10, 20),
                2 => Shape.Heart(x, -10, 42),
                _ => Shape.Star(x, -9, 22),
            };
            canvas.Puff(window.Grow(4), Palette.White, 1.5f);
            canvas.Fill(window, set == 3 ? Palette.Sun : Palette.Sky, set == 3 ? Palette.Sun.Lighter(0.6f) : Palette.Sky.Lighter(0.75f));
            // Only the arch and the round window have bars. They are drawn a little too long for
            // the round one, -32 to 12 where the pane ends at -30 and 10, and Within trims them to
            // the glass.
            if (set < 2) canvas.Line(Shape.Path($"M{x} -32 L{x} 12 M{x - 20} -9 L{x + 20} -9").Line(2.5f).Within(window), Palette.White, 1);
        }
    }

    static void Ornament(SKCanvas canvas, int set)
    {
        SKColor[] colours = [Palette.Pink, Palette.Sun, Palette.Teal, Palette.Violet, Palette.Coral];
        for (var i = 0; i < 5; i++)
        {
            // Five places, 20 apart, that sag in the middle: y is -30, -23, -16, -23, -30. This
            // follows the curves of the strings in the first and last case, so change them
            // together.
            var (x, y) = (-40 + 20 * i, -30 + 14 * (1 - MathF.Abs(i - 2) / 2f));
            var colour = colours[i];
            switch (set)
            {
                case 0:
                    // The string is drawn once, before the first flag, so that it lies behind all
                    // five.
                    if (i == 0) canvas.Line(Shape.Path("M-60 -38 Q0 -2 60 -38"), Palette.Steel.Darker(0.1f), 3);
                    // Turned by 16, 8, 0, -8 and -16 while its top is still at 0, 0, then moved:
                    // each flag swings from the string and the tips spread outwards.
                    canvas.Puff(Shape.Path("M-8 0 L8 0 L0 24 Z").Grow(1.5f).Turn((2 - i) * 8).Move(x, y), colour, 2);
                    break;
                case 1:
                    // Threads start above the card, where they are cut off, and end inside the
                    // star that covers them. Every second one hangs 14 lower.
                    canvas.Line(Shape.Path($"M{x} -60 L{x} {y + 14 * (i % 2)}"), Palette.Steel, 2);
                    canvas.Puff(Shape.Star(x, y + 8 + 14 * (i % 2), 12), colour, 2);
                    break;
                case 2:
                    // Balloons use places of their own, from -36 to 36 and by turns at -24 and
                    // -15. Their strings start hidden behind them and all meet at 0, 34.
                    var (top, side) = (-24 + 9 * (i % 2), (i - 2) * 18);
                    canvas.Line(Shape.Path($"M{side} {top + 12} Q{side / 2} 10 0 34"), Palette.Steel, 1.6f);
                    canvas.Puff(Shape.Oval(side, top, 12, 15), colour, 2.5f);
                    canvas.Fill(Shape.Oval(side - 4, top - 5, 2.5f, 4), Palette.White.Fade(0.7f));
                    break;
                default:
                    if (i == 0) canvas.Line(Shape.Path("M-60 -38 Q0 -6 60 -38"), Palette.WarmWhite.Fade(0.7f), 2);
                    canvas.Fill(Shape.Circle(x, y + 6, 15), colour.Lighter(0.5f).Fade(0.45f), 4);
                    canvas.Puff(Shape.Box(x - 8, y - 3, 16, 20, 7), colour, 2);
                    break;
            }
        }
    }

    static void Roof(SKCanvas canvas, int set)
    {
        var beam = set switch { 0 => Palette.Wood, 1 => Palette.White, 2 => Palette.Pink.Lighter(0.3f), _ => Palette.Violet };
        // Each further beam hangs lower, is thinner and a little darker, which gives the roof its
        // depth. The ends at 62 lie outside the card, so none is seen.
        foreach (var (drop, width) in (ReadOnlySpan<(float, float)>)[(0, 9), (17, 7), (31, 5)])
            canvas.Puff(Shape.Path($"M-62 {-8 + drop * 0.8f} Q0 {-62 + drop} 62 {-8 + drop * 0.8f}").Line(width), beam.Darker(drop * 0.004f), 2);
        for (var i = -1; i <= 1; i++)
        {
            // Less a negative, so this adds: the middle lamp's cord ends at 2, the outer two at 8.
            var y = 2 - MathF.Abs(i) * -6;
            canvas.Line(Shape.Path($"M{i * 30} -30 L{i * 30} {y}"), Palette.Steel, 2);
            canvas.Fill(Shape.Circle(i * 30, y + 8, 15), Palette.Sun.Lighter(0.5f).Fade(0.6f), 5);
            canvas.Puff(set == 3 ? Shape.Star(i * 30, y + 6, 11) : Shape.Circle(i * 30, y + 6, 8), Palette.Sun.Lighter(0.2f), 2);
        }
    }

    /// <summary>The record of one of her five tunes, each in its own mood.</summary>
    static void Record(SKCanvas canvas, int song)
    {
        // Marks are drawn about 100 wide, like the Signs, because all are scaled by 0.27 below to
        // fit a label 48 across. Tune 5 comes from the last arm.
        var (colour, mark) = song switch
        {
            1 => (Palette.Pink, Signs.Heart), 2 => (Palette.Sky, Signs.Star), 3 => (Palette.Gold, Shape.Star(0, 0, 48, 8, 0.62f)),
            4 => (Palette.Violet, Shape.Circle(0, 0, 42).Cut(Shape.Circle(20, -14, 36))), _ => (Palette.Green, Shape.Path("M8 -48 L-28 8 L-4 8 L-10 48 L28 -12 L4 -12 Z").Grow(4)),
        };
        canvas.Sticker(() => canvas.Puff(Shape.Circle(0, 0, 46), new SKColor(0xFF4A2F5C), 3), 4);
        for (var groove = 27; groove < 44; groove += 5) canvas.Line(Shape.Circle(0, 0, groove), Palette.White.Fade(0.16f), 1.2f);
        // Two opposite wedges make the shine. They run out past the disc, so Inside stops them at
        // 44, and the label drawn next covers the point where they meet.
        canvas.Inside(Shape.Circle(0, 0, 44), () => canvas.Fill(Shape.Path("M0 0 L-30 -60 L0 -62 Z").Join(Shape.Path("M0 0 L30 60 L0 62 Z")), Palette.White.Fade(0.2f), 2));
        canvas.Puff(Shape.Circle(0, 0, 24), colour, 2);
        canvas.Sign(mark.Scale(0.27f), colour);
    }
}
