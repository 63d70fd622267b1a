/*
 * Draws a round icon for each entry of a table of gymnastic moves and hands it to the output under
 * the entry's path. Icons walks the table and gives Icon a move and a girl; Icon builds the
 * gymnast from the pose, and Apparatus then places bar, rod, beam or vault by where her hands and
 * her lowest point lie. The box it returns sets one scale for both, so gymnast, apparatus and
 * scale must be worked out in that order before either is drawn.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>The moves a routine is made of. Each picture shows the moment by which a move is known.</summary>
static class Moves
{
    enum On { Floor, Bar, Rod, Beam, Vault }

    /// <summary>A move and its picture. Above is the gap between her and what she does it on; a whirl shows that she turns.</summary>
    record Move(string Path, string Shows, SKColor Disc, Pose Pose, On On = On.Floor, float Above = 0, bool Whirl = false);

    /// <summary>
    /// The place in the table matters, as Icons picks the girl by index: a move put in between
    /// changes the girls after it. Numbers inside the inner brackets belong to Pose; one that
    /// follows On is Above. Angles count from straight up and not from her back: a standing leg has
    /// 180, while a handstand has 180 for the back and about 5 for the legs. The cartwheel's pose
    /// is written out twice, for floor and beam, so a change has to be made in both.
    /// </summary>
    static readonly Move[] all =
    [
        //                                                      back  nod   left arm      right arm     left leg      right leg
        new("btn_dance_001", "cartwheel",      Palette.Coral,  new(158,  0, (116, 122),   (206, 198),   (28, 28),     (-72, -72), Reach: 1.35f)),
        new("btn_dance_002", "back handspring",Palette.Sky,    new(212,-42, (222, 200),   (216, 194),   (62, 118),    (52, 104), 0, -0.6f, 1.45f)),
        new("btn_dance_003", "tuck somersault",Palette.Violet, new(-28, 30, (105, 150),   (110, 155),   (52, 196),    (46, 192), 0, 0.8f), Whirl: true),
        new("btn_dance_004", "split leap",     Palette.Teal,   new(  4, -4, (-62, -62),   (58, 58),     (-98, -98),   (96, 92), 0.6f, 0.5f)),
        new("btn_dance_005", "turn",           Palette.Gold,   new(  0,  0, (-42, 26),    (42, -26),    (180, 180),   (125, 232)), Whirl: true),
        new("btn_dance_006", "ring leap",      Palette.Pink,   new(-12,-10, (-35, -35),   (40, 40),     (-112, -20),  (100, 96), 0.4f, 0.6f)),
        new("btn_dance_007", "handstand",      Palette.Green,  new(180,  0, (157, 164),   (203, 196),   (5, 4),       (-5, -4), Reach: 1.45f)),
        new("btn_dance_008", "balance",        Palette.Sky,    new( 48,-38, (-30, -30),   (85, 85),     (-85, -85),   (180, 180), 0.3f, 0.8f)),
        new("btn_dance_009", "bridge",         Palette.Teal,   new(-78,-66, (196, 178),   (190, 172),   (102, 176),   (95, 172), 0, -0.4f, 1.3f)),
        new("btn_dance_010", "star jump",      Palette.Green,  new(  0,  0, (-48, -48),   (48, 48),     (-142, -142), (142, 142))),
        new("btn_dance_011", "straddle jump",  Palette.Violet, new(  0,  0, (-112, -112), (112, 112),   (-68, -68),   (68, 68))),
        new("btn_dance_012", "leg hold",       Palette.Coral,  new( -8,  4, (-75, -75),   (45, 20),     (180, 180),   (34, 26))),
        new("btn_dance_013", "splits",         Palette.Pink,   new(  0,  0, (-40, -30),   (40, 30),     (-92, -92),   (92, 92))),

        new("uneven_bars/btn_ub_001", "swing",            Palette.Sky,    new( -4,-16, (14, 20),     (20, 26),     (96, 96),     (88, 88), 0, 0.6f, 1.45f), On.Bar),
        new("uneven_bars/btn_ub_002", "straddle swing",   Palette.Violet, new(  0,  0, (-16, -6),    (16, 6),      (-70, -70),   (70, 70), 1, 0, 1.45f), On.Rod),
        new("uneven_bars/btn_ub_003", "change of bars",   Palette.Coral,  new( 38,-30, (50, 50),     (56, 56),     (-118, -128), (-126, -136), 0, 0.7f, 1.2f), On.Bar, 9),
        new("uneven_bars/btn_ub_004", "release",          Palette.Gold,   new(-28, 30, (105, 150),   (110, 155),   (52, 196),    (46, 192), 0, 0.8f), On.Rod, 8, Whirl: true),
        new("uneven_bars/btn_ub_005", "handstand",        Palette.Green,  new(180,  0, (157, 164),   (203, 196),   (5, 4),       (-5, -4), Reach: 1.45f), On.Rod),
        new("uneven_bars/btn_ub_006", "giant circle",     Palette.Pink,   new( 62,-34, (76, 76),     (82, 82),     (-122, -122), (-116, -116), 0, 0.3f, 1.45f), On.Bar, Whirl: true),
        new("uneven_bars/btn_ub_007", "split handstand",  Palette.Teal,   new(180,  0, (157, 164),   (203, 196),   (72, 72),     (-72, -72), Reach: 1.45f), On.Rod),
        new("uneven_bars/btn_ub_008", "support",          Palette.Violet, new(  0,  0, (200, 188),   (160, 172),   (183, 181),   (177, 179)), On.Rod),
        new("uneven_bars/btn_ub_009", "straddle support", Palette.Sky,    new(  0,  0, (198, 186),   (162, 174),   (-72, -72),   (72, 72), Reach: 1.15f), On.Rod),
        new("uneven_bars/btn_ub_010", "toes to the bar",  Palette.Coral,  new(-52, 20, (48, 48),     (54, 54),     (22, 22),     (14, 14), 0, 0.8f, 1.45f), On.Bar),

        new("balance/balance_bars_001", "balance",        Palette.Violet, new( 48,-38, (-30, -30),   (85, 85),     (-85, -85),   (180, 180), 0.3f, 0.8f), On.Beam),
        new("balance/balance_bars_002", "turn",           Palette.Teal,   new(  0,  0, (-42, 26),    (42, -26),    (180, 180),   (125, 232)), On.Beam, Whirl: true),
        new("balance/balance_bars_003", "handstand",      Palette.Coral,  new(180,  0, (157, 164),   (203, 196),   (60, 60),     (-60, -60), Reach: 1.45f), On.Beam),
        new("balance/balance_bars_004", "split leap",     Palette.Sky,    new(  4, -4, (-62, -62),   (58, 58),     (-98, -98),   (96, 92), 0.6f, 0.5f), On.Beam, 13),
        new("balance/balance_bars_005", "squat turn",     Palette.Gold,   new(  4,  0, (-70, -70),   (60, 60),     (52, 200),    (88, 88), 0.3f, 0.6f), On.Beam),
        new("balance/balance_bars_006", "cartwheel",      Palette.Green,  new(158,  0, (116, 122),   (206, 198),   (28, 28),     (-72, -72), Reach: 1.35f), On.Beam),
        new("balance/balance_bars_007", "walkover",       Palette.Pink,   new(-78,-66, (196, 178),   (190, 172),   (28, 28),     (95, 172), 0, -0.4f, 1.3f), On.Beam),
        new("balance/balance_bars_008", "straddle jump",  Palette.Teal,   new(  0,  0, (-112, -112), (112, 112),   (-68, -68),   (68, 68)), On.Beam, 13),
        new("balance/balance_bars_009", "splits",         Palette.Violet, new(  0,  0, (-40, -30),   (40, 30),     (-92, -92),   (92, 92)), On.Beam),
        new("balance/balance_bars_010", "leg hold",       Palette.Sky,    new( -8,  4, (-75, -75),   (45, 20),     (180, 180),   (34, 26)), On.Beam),

        new("vault/btn_vault_01", "handspring",           Palette.Sky,    new(205,-36, (212, 208),   (206, 202),   (22, 22),     (30, 30), 0, 0, 1.45f), On.Vault),
        new("vault/btn_vault_02", "back entry",           Palette.Violet, new(206,-42, (216, 196),   (210, 190),   (62, 112),    (52, 98), 0, -0.6f, 1.45f), On.Vault),
        new("vault/btn_vault_03", "squat over",           Palette.Green,  new(  0,  0, (212, 184),   (148, 176),   (-62, 168),   (62, 192), 1, 0, 1.3f), On.Vault),
        new("vault/btn_vault_04", "stretched flight",     Palette.Gold,   new( 62,-26, (70, 70),     (92, 92),     (-112, -112), (-106, -106), 0.2f, 0.6f), On.Vault, 12, Whirl: true),
        new("vault/btn_vault_05", "folded flight",        Palette.Pink,   new( -8, 24, (80, 92),     (86, 98),     (72, 72),     (78, 78), 0, 0.8f), On.Vault, 12, Whirl: true),
        new("vault/btn_vault_06", "straddle over",        Palette.Teal,   new(  0,  0, (198, 186),   (162, 174),   (-78, -78),   (78, 78), 1, 0, 1.3f), On.Vault),
    ];

    /// <summary>
    /// Goes through the girls in steps of three: with 8 of them, say, moves 0 to 3 would get girls
    /// 0, 3, 6 and 1. Were their number a multiple of three, just a third of them would appear.
    /// </summary>
    [Makes("moves/icons")]
    static void Icons(Output to)
    {
        // Girls of all colours by turns.
        foreach (var (i, move) in all.Index()) to.Png(move.Path, Icon(move, Face.Children[3 * i % Face.Children.Length]));
    }

    /// <summary>
    /// Layers go from back to front: disc, whirl, apparatus, girl. The apparatus is clipped to the
    /// circle of 52, so a long rod ends at the disc, but the girl is drawn after the clip and her
    /// limbs may pass the edge.
    /// </summary>
    static SKBitmap Icon(Move move, Child girl) => Picture.Centred(180, canvas =>
    {
        Disc(canvas, 52, move.Disc);
        var gymnast = new Gymnast(move.Pose, girl);
        var (thing, colour, legs, box) = Apparatus(move, gymnast);

        // Brings the longer side of the box to 92, within the disc's 104, but enlarges by 1.3 at
        // most. A box of 115 by 80 gets 92 / 115 = 0.8; one of 60 by 50 would get 1.53 and is held
        // at 1.3.
        var size = MathF.Min(1.3f, 92 / MathF.Max(box.Width, box.Height));
        if (move.Whirl) Whirl(canvas, 45);
        canvas.Inside(Shape.Circle(0, 0, 52), () =>
        {
            // Needed here so that the apparatus shares the pose's coordinates and meets her hands.
            // Fit comes again for the girl because its effect has to end with the clip; otherwise
            // scale and shift would be applied twice.
            Fit();
            if (thing != null)
                canvas.Sticker(() =>
                {
                    if (legs != null) canvas.Puff(legs, Palette.Steel, 1.5f);
                    canvas.Puff(thing, colour, 1.6f);
                }, 1.6f);
        });
        Fit();
        canvas.Sticker(() => gymnast.Draw(canvas, move.Disc == Palette.Pink || move.Disc == Palette.Coral ? Palette.Violet : Palette.Pink), 1.8f);

        void Fit()
        {
            // With the scale before the shift, a point p lands at size × (p - middle), so the
            // middle of the box falls on the disc's centre. The other way round, the shift would
            // stay unscaled and miss it.
            canvas.Scale(size);
            canvas.Translate(-box.MidX, -box.MidY);
        }
    });

    /// <summary>What she stands, hangs or flies on, placed by her own hands and feet, and the box that holds both.</summary>
    static (SKPath? Thing, SKColor Colour, SKPath? Legs, SKRect Box) Apparatus(Move move, Gymnast gymnast)
    {
        // SKRect is a struct, so the Union calls below widen this copy and not the gymnast's
        // bounds, and middle, read before them, stays the middle of her body. Above lifts the Bar
        // over her hands, but for Rod, Beam and Vault it lowers the thing beneath her.
        var box = gymnast.Bounds;
        var (hands, middle) = (gymnast.Hands, box.MidX);
        switch (move.On)
        {
            case On.Bar: // Seen slantwise, held by her hands or just out of their reach.
                // With Above 0 the bar runs through her hands; with 9 its centre lies 9 higher and
                // 6.3 to the right.
                var end = new SKPoint(hands.X + move.Above * 0.7f, hands.Y - move.Above);
                box.Union(new(end.X - 12, end.Y - 7, end.X + 12, end.Y + 7));
                return (Shape.Taper(new(end.X - 16, end.Y + 7), 2.6f, new(end.X + 16, end.Y - 7), 2.6f), Palette.Wood, null, box);
            case On.Rod:
                // Without a gap the rod goes through her hands, be they overhead or at her hips.
                // With one it lies under her lowest point: 40 and an Above of 8 give 48.
                var height = move.Above > 0 ? box.Bottom + move.Above : hands.Y;
                // The rod is 120 long, yet only 60 of it count, so its length does not shrink her.
                // These four numbers are edges, whereas Shape.Box takes a corner and a size.
                box.Union(new(middle - 30, height - 3, middle + 30, height + 3));
                return (Shape.Taper(new(middle - 60, height), 2.6f, new(middle + 60, height), 2.6f), Palette.Wood, null, box);
            case On.Beam:
                // Goes by her lowest point, whether foot or hand, so one rule serves for a turn
                // and a handstand. The 1.5 lets her sink into the wood so that no gap shows; an
                // Above of 13 leaves 11.5.
                var top = box.Bottom - 1.5f + move.Above;
                box.Union(new(middle - 30, top, middle + 30, top + 10));
                return (Shape.Box(middle - 60, top, 120, 7.5f, 3.5f), Palette.Wood, Shape.Box(middle - 24, top + 3, 6, 12, 2).Join(Shape.Box(middle + 18, top + 3, 6, 12, 2)), box);
            case On.Vault:
                var surface = (move.Above > 0 ? box.Bottom + move.Above : hands.Y) - 1;
                // In flight her hands may be far from the vault, so it is set under her middle
                // instead.
                var x = move.Above > 0 ? middle : hands.X;
                box.Union(new(x - 20, surface, x + 20, surface + 18));
                return (Shape.Box(x - 21, surface, 42, 11, 5.5f), Palette.Coral, Shape.Box(x - 5, surface + 6, 10, 14, 2), box);
            default:
                return (null, default, null, box);
        }
    }

    static void Whirl(SKCanvas canvas, float radius)
    {
        // Two arcs facing each other across the centre. For a radius of 45 the first runs from
        // (22.5, -38.7) to (44.1, 7.65), about 70 degrees clockwise.
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
        {
            var arc = Shape.Path($"M{radius * 0.5f} {-radius * 0.86f} A{radius} {radius} 0 0 1 {radius * 0.98f} {radius * 0.17f}");
            canvas.Line(arc.Turn(turn), Palette.White.Fade(0.6f), radius * 0.07f);
        }
    }

    /// <summary>The coloured sweet below a pictogram, flatter than a button.</summary>
    public static void Disc(SKCanvas canvas, float radius, SKColor colour)
    {
        // The face and its glow grow with the radius, but the lip of 5 and the white edge of 4 do
        // not, so a small disc looks thicker.
        var face = Shape.Circle(0, 0, radius);
        var whole = face.Thick(5);
        canvas.Shadow(whole.Grow(4), 4, 5, 0.3f);
        canvas.Fill(whole.Grow(4), Palette.White);
        canvas.Fill(whole, colour.Darker(0.32f));
        canvas.Fill(face, colour.Lighter(0.34f), colour, colour);
        canvas.Inside(face, () =>
        {
            canvas.Rim(face, 0, 2, Palette.White.Fade(0.5f), 0.5f);
            canvas.Fill(Shape.Oval(0, radius, radius * 0.7f, radius * 0.2f), colour.Lighter(0.6f).Fade(0.5f), 7);
        });
    }
}
