/*
 * Paints the small flat pictures of the beach and of the daily gifts: stepping stones, week
 * markers, shells, bubbles, a footprint, a moon and balloons. Make gives each picture its own
 * canvas with the origin in the middle, and either draws on it directly or passes it to Stone,
 * Closed or Open. Both shells are put together from Half, which colours and ribs the outline that
 * Fan makes. Helpers may leave the canvas scaled or shifted, so whatever is drawn after them on
 * the same canvas moves too.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Seaside;

/// <summary>The stones on which she walks through the summer, and through the week of gifts; and what lies between them.</summary>
static class Stones
{
    static readonly SKColor pale = new(0xFFE9E0F2);

    [Makes("seaside/stones")]
    static void Make(Output to)
    {
        // The last column scales the stone, not the picture, which stays 240 by 150. At 1.4 the
        // shadow's oval reaches (4 + 62) * 1.4 = 92.4 of the 120 to the right; a much larger size
        // would be cut off.
        foreach (var (name, colour, size) in (ReadOnlySpan<(string, SKColor, float)>)
                 [
                     // On the sand, and on the way of the seven gifts.
                     ("Seaside/stone_won", Palette.Teal, 1), ("Seaside/stone_today", Palette.Sun, 1.3f), ("Seaside/stone_next", pale, 1),
                     ("DailySignIn/bg/gift_bg01", pale, 1), ("DailySignIn/bg/gift_bg02", Palette.Sun, 1.3f), ("DailySignIn/bg/gift_bg03", Palette.Violet, 1.25f),
                     ("DailySignIn/bg/gift_bg04", Palette.Sun, 1.4f), ("DailySignIn/bg/had", Palette.Green, 1),
                 ])
            to.Png(name, Picture.Centred(240, 150, canvas => Stone(canvas, colour, size)));
        foreach (var (name, colour) in (ReadOnlySpan<(string, SKColor)>)[("week", new(0xFF8A6BC9)), ("week_done", Palette.Teal), ("week_now", Palette.WarmWhite)])
            to.Png("Seaside/" + name, Picture.Centred(80, canvas =>
            {
                // The gold disc is 5 wider than the one laid over it, so only a ring of it shows.
                if (name == "week_now") canvas.Fill(Shape.Circle(0, 0, 34), Palette.Gold);
                canvas.Fill(Shape.Circle(0, 0, 29), colour.Lighter(0.2f), colour);
            }));
        to.Png("Seaside/shell", Picture.Centred(220, 160, Closed));
        to.Png("Seaside/shell_open", Picture.Centred(240, 220, Open));
        to.Png("Seaside/bubble", Picture.Centred(190, canvas =>
        {
            var ball = Shape.Circle(0, 0, 68);
            // The colours run from the middle outwards: nearly clear inside, strongest at the
            // edge, so that what lies behind the bubble shows through.
            canvas.Fill(ball, Effects.Glow(new(0, 0), 68, Palette.White.Fade(0.08f), Palette.White.Fade(0.16f), new SKColor(0xFFEFD8FF).Fade(0.75f)));
            canvas.Line(ball, Palette.White.Fade(0.9f), 3);
            // The last two numbers repeat the oval's own centre, so it turns in place. When the
            // oval moves, they must move with it.
            canvas.Fill(Shape.Oval(-30, -38, 18, 8).Turn(-38, -30, -38), Palette.White.Fade(0.9f), 1.5f);
            canvas.Fill(Shape.Circle(-48, -12, 4), Palette.White.Fade(0.85f), 1);
            canvas.Line(Shape.Path("M20 54 C40 46 52 30 56 12"), new SKColor(0xFFB9F2FF).Fade(0.9f), 5, 2);
        }));
        to.Png("Seaside/step", Picture.Centred(30, canvas =>
        {
            // The first two toes are about 2.95 apart with radii adding up to 3.1, so they
            // overlap. Joined into one shape, the half clear colour doesn't darken there.
            var foot = Shape.Oval(0, 2, 3.6f, 6).Join(Shape.Circle(-3.4f, -6.4f, 1.5f)).Join(Shape.Circle(-0.8f, -7.8f, 1.6f)).Join(Shape.Circle(2, -7.2f, 1.4f)).Join(Shape.Circle(4.1f, -5.4f, 1.2f));
            // The pale copy lies under the print and a little to the lower right, where it shows
            // as a lit edge and makes the foot look pressed in.
            canvas.Fill(foot.Move(0.8f, 1.2f), Palette.White.Fade(0.5f), 0.8f);
            canvas.Fill(foot, new SKColor(0xFFC07F3D).Fade(0.6f), 0.6f);
        }));
        to.Png("DailySignIn/bubble", Picture.Centred(190, canvas =>
        {
            // Its tail points down to a roof.
            var bubble = Shape.Circle(0, -8, 54).Join(Shape.Path("M-44 16 C-46 44 -54 58 -66 68 C-40 66 -18 56 -6 42 Z"));
            canvas.Shadow(bubble.Grow(5), 4, 5, 0.35f);
            // Pink grows by 5 and white shrinks by 1, which leaves a border 6 wide, round the tail
            // as well.
            canvas.Fill(bubble.Grow(5), Palette.Pink);
            canvas.Fill(bubble.Grow(-1), Palette.White, new SKColor(0xFFFFF2F6));
        }));
        to.Png("Seaside/moon", Picture.Centred(90, canvas => canvas.Sticker(() =>
        {
            // A disc of 26 loses a disc of 22 set off to its upper right, and a crescent stays.
            // The star is then set into the bite.
            canvas.Puff(Shape.Circle(0, 0, 26).Cut(Shape.Circle(15, -7, 22)).Turn(-18), Palette.Sun, 4);
            canvas.Puff(Shape.Star(15, -3, 8), Palette.WarmWhite, 2);
        }, 3.5f)));
        to.Png("Seaside/balloons", Picture.Centred(190, 210, canvas =>
        {
            // The violet balloon comes last because it hangs in the middle and overlaps both
            // others.
            foreach (var (x, y, colour) in (ReadOnlySpan<(float, float, SKColor)>)[(-34, -26, Palette.Sky), (34, -22, Palette.Coral), (0, -46, Palette.Violet)])
            {
                // The three strings start at their own balloons and meet at (0, 94). Each is drawn
                // before its balloon, whose knot hides the upper end.
                canvas.Line(Shape.Path($"M{x} {y + 30} Q{x * 0.7f} 50 0 94"), Palette.White, 2.4f);
                canvas.Puff(Shape.Path("M0 30 C-34 12 -34 -34 0 -34 C34 -34 34 12 0 30 Z").Join(Shape.Path("M-5 36 L5 36 L0 27 Z")).Move(x, y), colour, 7);
                canvas.Fill(Shape.Oval(x - 12, y - 16, 5, 9).Turn(28, x - 12, y - 16), Palette.White.Fade(0.75f), 1.5f);
            }
        }));
    }

    /// <summary>Flat, round and thick, with a rim to stand in.</summary>
    static void Stone(SKCanvas canvas, SKColor colour, float size)
    {
        // The scale is not taken back, so a second stone on the same canvas would be scaled twice.
        canvas.Scale(size);
        canvas.Fill(Shape.Oval(4, 15, 62, 24), new SKColor(0xFF8C5A2E).Fade(0.4f), 7);
        // This darker oval reaches down to 34 and the top laid over it only to 26, so 8 of it stay
        // in sight as the stone's thick front.
        canvas.Fill(Shape.Oval(0, 9, 58, 25), colour.Darker(0.24f));
        canvas.Fill(Shape.Oval(0, 0, 58, 26), colour.Lighter(0.35f), colour, colour.Darker(0.06f));
        canvas.Fill(Shape.Oval(0, 1, 43, 17), colour.Lighter(0.35f), colour.Lighter(0.66f));
        canvas.Line(Shape.Path("M-52 -6 C-40 -24 20 -26 40 -16"), Palette.White.Fade(0.75f), 3.5f, 1);
    }

    /// <summary>
    /// The hinge is at the origin and the fan opens upwards, to negative y. Five curves make the
    /// scalloped edge; the middle one peaks at about 1.065 of the height (0.25 * 0.95 + 0.5 * 1.18
    /// + 0.25 * 0.95), before the whole outline grows by 2.
    /// </summary>
    static SKPath Fan(float wide, float high) => Shape.Path(
        $"M{-wide * 0.2f} 0 C{-wide * 0.7f} {-high * 0.1f} {-wide * 1.02f} {-high * 0.4f} {-wide} {-high * 0.7f} " +
        $"Q{-wide * 0.86f} {-high * 0.98f} {-wide * 0.62f} {-high * 0.86f} Q{-wide * 0.44f} {-high * 1.12f} {-wide * 0.2f} {-high * 0.95f} Q0 {-high * 1.18f} {wide * 0.2f} {-high * 0.95f} " +
        $"Q{wide * 0.44f} {-high * 1.12f} {wide * 0.62f} {-high * 0.86f} Q{wide * 0.86f} {-high * 0.98f} {wide} {-high * 0.7f} C{wide * 1.02f} {-high * 0.4f} {wide * 0.7f} {-high * 0.1f} {wide * 0.2f} 0 Z").Grow(2);

    /// <summary>
    /// The first colour lies at the scalloped edge and the second at the hinge, and it stays so
    /// when the canvas is flipped.
    /// </summary>
    static void Half(SKCanvas canvas, float wide, float high, SKColor upper, SKColor lower)
    {
        var fan = Fan(wide, high);
        canvas.Fill(fan, upper, lower);
        canvas.Inside(fan, () =>
        {
            // Seven ribs start close together at the hinge and spread to 0.9 of the width. They
            // aim past the edge, at 1.15 of the height, and the clip ends them on the scallops.
            for (var rib = -3; rib <= 3; rib++) canvas.Line(Shape.Path($"M{rib * wide * 0.05f} 0 Q{rib * wide * 0.24f} {-high * 0.5f} {rib * wide * 0.3f} {-high * 1.15f}"), lower.Darker(0.16f).Fade(0.55f), 3, 1);
            canvas.Rim(fan, 0, -3, Palette.White.Fade(0.5f), 3);
        });
    }

    static void Closed(SKCanvas canvas)
    {
        canvas.Fill(Shape.Oval(5, 40, 80, 22), new SKColor(0xFF8C5A2E).Fade(0.42f), 8);
        canvas.Save();
        // Shift first, then flip: the hinge lands at 18 and the half opens downwards from there.
        // The other way round it would land at -18.
        canvas.Translate(0, 18);
        canvas.Scale(1, -1);
        Half(canvas, 74, 34, new(0xFFD1688F), new(0xFFE88DAB));
        canvas.Restore();
        // This shift stays in force for the clasp below, which therefore sits on the upper half's
        // hinge.
        canvas.Translate(0, 26);
        Half(canvas, 76, 62, new(0xFFFFC2D3), new(0xFFF08FB0));
        canvas.Puff(Shape.Box(-16, -7, 32, 12, 6), new SKColor(0xFFE06E97), 3);
    }

    /// <summary>An open shell, in which a pearl is left.</summary>
    static void Open(SKCanvas canvas)
    {
        canvas.Fill(Shape.Oval(5, 52, 84, 24), new SKColor(0xFF8C5A2E).Fade(0.42f), 8);
        canvas.Save();
        canvas.Translate(0, 4);
        Half(canvas, 78, 66, new(0xFFF6B4CB), new(0xFFFFE6EE));
        canvas.Restore();
        canvas.Save();
        // Both halves have their hinge at 4, this one flipped to lie in front. The bar drawn last
        // covers the line where they meet.
        canvas.Translate(0, 4);
        canvas.Scale(1, -1);
        Half(canvas, 80, 50, new(0xFFFFDCE8), new(0xFFFFF4F0));
        canvas.Restore();
        canvas.Puff(Shape.Box(-34, -3, 68, 11, 5), new SKColor(0xFFE06E97), 3);
    }
}
