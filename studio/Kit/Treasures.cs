/*
 * Paints collectables, awards, locks, badges and frames and hands them to an Output as pictures.
 * All, Marks and Frames choose names, sizes and the sticker outline; the other methods only paint
 * on the canvas they get, round the origin or a given middle. Star, Coin and Disc derive a unit
 * from the radius, so their details grow with them. Metal ties a place from 1 to 3 to its colour
 * for trophies, medals and rosettes. Later paint covers earlier paint, so shadows and edges come
 * first.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Letters;

namespace Studio.Kit;

/// <summary>Stars, coins, medals, locks: the small things that a child collects or still has to earn.</summary>
static class Treasures
{
    [Makes("ui/treasures")]
    static void All(Output to)
    {
        to.Png("UI/star", Picture.Centred(140, canvas => Star(canvas, 0, 0, 46)));
        to.Png("UI/star_empty", Picture.Centred(140, canvas => EmptyStar(canvas, 0, 0, 46)));
        to.Png("UI/sparkle", Picture.Centred(60, canvas => canvas.Puff(Shape.Star(0, 0, 24, 4, 0.34f, 0.12f), Palette.Sun, 2)));

        to.Png("UI/coin", Picture.Centred(120, canvas => Coin(canvas, 0, 0, 36)));
        to.Png("UI/coins", Picture.Centred(160, canvas => canvas.Sticker(() =>
        {
            // Each pile is listed from the bottom up, since an upper coin has to cover the one
            // below: on the right y goes 30, 17, 4. The upright coin comes after them and stands
            // in front.
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-26, 26), (-24, 12), (26, 30), (24, 17), (26, 4)])
            {
                canvas.Puff(Shape.Oval(x, y, 25, 11).Thick(7), Palette.Gold.Darker(0.08f), 2);
                canvas.Fill(Shape.Oval(x, y, 20, 7.5f), Palette.Sun.Lighter(0.45f));
            }
            Coin(canvas, -4, -18, 27);
        })));

        // Medals and rosettes are named by the number, trophies by the word, while the colour
        // comes from Metal(place). Number and word must therefore stay paired as Metal has them.
        foreach (var (place, name) in (ReadOnlySpan<(int, string)>)[(1, "gold"), (2, "silver"), (3, "bronze")])
        {
            to.Png($"ico_champion_{place}", Picture.Centred(220, canvas => canvas.Sticker(() => Medal(canvas, place))));
            to.Png($"ico_top{place}", Picture.Centred(100, canvas => canvas.Sticker(() => Rosette(canvas, place), 2.5f)));
            to.Png($"UI/trophy_{name}", Picture.Centred(200, canvas => canvas.Sticker(() => Trophy(canvas, Metal(place)))));
        }

        // Without a mark the lock shows its keyhole; the next one passes a star that takes the
        // keyhole's place.
        to.Png("UI/lock", Picture.Centred(110, canvas => canvas.Sticker(() => Lock(canvas, null), 3.5f)));
        to.Png("UI/lock_level", Picture.Centred(110, canvas => canvas.Sticker(() => Lock(canvas, Shape.Star(0, 14, 14)), 3.5f)));

        to.Png("UI/badge_red", Picture.Centred(70, canvas => Badge(canvas, Palette.Red, null)));
        to.Png("UI/badge_check", Picture.Centred(70, canvas => Badge(canvas, Palette.Green, Signs.Check)));
        to.Png("UI/badge_new", Picture.Centred(90, canvas => canvas.Sticker(() =>
        {
            canvas.Puff(Shape.Star(0, 0, 24, 10, 0.8f, 0.1f), Palette.Red, 2);
            canvas.Sign(Shape.Star(0, 1, 11), Palette.Red);
        }, 3)));
    }

    [Makes("ui/marks")]
    static void Marks(Output to)
    {
        // Both states share one drawing, so the box keeps its place and size when it is ticked;
        // only the filling and the check differ.
        foreach (var chosen in (ReadOnlySpan<bool>)[false, true])
            to.Png(chosen ? "UI/checkbox_on" : "UI/checkbox", Picture.Centred(80, canvas =>
            {
                canvas.Fill(Shape.Box(-22, -22, 44, 44, 14), Palette.White);
                Panels.Sunken(canvas, Shape.Box(-18, -18, 36, 36, 11), chosen ? Palette.Green : new SKColor(0xFFF2D5CB));
                if (chosen) canvas.Sign(Signs.Check.Scale(0.36f), Palette.Green);
            }));

        // The sticker outline is added here for the whole list, so a new drawing should not bring
        // its own.
        foreach (var (name, draw) in (ReadOnlySpan<(string, Action<SKCanvas>)>)[("fans", Fans), ("heart", canvas => canvas.Puff(Shape.Heart(0, 0, 66), Palette.Pink, 4)), ("crown", Crown), ("clock", Clock), ("offline", Offline), ("question", Question), ("energy", Energy), ("gem", Gem)])
            to.Png("UI/" + name, Picture.Centred(130, canvas => canvas.Sticker(() => draw(canvas), 3.5f)));
    }

    static void Fans(SKCanvas canvas)
    {
        // The pink fan comes last and 8 units lower, to stand in front of the other two.
        // Face.Children needs at least seven entries, as index 6 is read.
        foreach (var (x, y, colour, fan) in (ReadOnlySpan<(float, float, SKColor, Child)>)[(-22, -4, Palette.Sky, Face.Children[2]), (22, -4, Palette.Violet, Face.Children[4]), (0, 4, Palette.Pink, Face.Children[6])])
        {
            canvas.Puff(Shape.Path("M-20 34 C-20 4 20 4 20 34 Z").Grow(2).Move(x, y), colour, 3);
            // Hair before face: the circle reaches up to y - 24, the face only to y - 15, which
            // leaves 9 units of hair above the forehead.
            canvas.Puff(Shape.Circle(x, y - 9, 15), fan.Hair, 3);
            canvas.Puff(Shape.Oval(x, y - 5, 11, 10), fan.Skin, 2);
        }
        canvas.Fill(Shape.Heart(0, 30, 18), Palette.White);
    }

    static void Crown(SKCanvas canvas)
    {
        canvas.Puff(Shape.Path("M-36 28 L-42 -16 L-20 2 L0 -32 L20 2 L42 -16 L36 28 Z").Grow(3), Palette.Sun, 4);
        // The first three pearls sit 4 to 5 units above the crown's tips, at -16 and -32, because
        // Grow has pushed those tips outwards. Move a tip and its pearl together.
        foreach (var (x, y, radius, colour) in (ReadOnlySpan<(float, float, float, SKColor)>)[(-43, -20, 6, Palette.Pink), (0, -37, 7, Palette.Pink), (43, -20, 6, Palette.Pink), (0, 14, 7, Palette.Sky), (-20, 17, 5, Palette.Coral), (20, 17, 5, Palette.Coral)])
            canvas.Puff(Shape.Circle(x, y, radius), colour, 1.5f);
    }

    static void Clock(SKCanvas canvas)
    {
        // Bells and feet go before the case: its radius of 37 covers their inner ends, so they
        // seem to be fixed behind it.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Puff(Shape.Circle(side * 26, -30, 11), Palette.Pink, 2.5f);
            canvas.Puff(Shape.Taper(new(side * 20, 26), 4, new(side * 28, 38), 5), Palette.Pink.Darker(0.2f), 2);
        }
        canvas.Puff(Shape.Circle(0, 0, 37), Palette.Pink, 4);
        canvas.Fill(Shape.Circle(0, 0, 28), Palette.White, Palette.Cream);
        // One stroke makes both hands: 17 units straight up, then from the middle about 14 to the
        // lower right, near four o'clock.
        canvas.Line(Shape.Path("M0 -17 L0 0 L12 8"), Palette.Ink, 6);
    }

    static void Offline(SKCanvas canvas)
    {
        // Joined into one shape before painting, so that no edges show inside the cloud. The box
        // gives it a flat foot: the middle circle alone would end at y 17, the box goes down to
        // 29.
        canvas.Puff(Shape.Circle(-20, 8, 20).Join(Shape.Circle(4, -8, 25)).Join(Shape.Circle(27, 9, 18)).Join(Shape.Box(-34, 6, 74, 23, 11)), Palette.Sky.Lighter(0.5f), 4);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Fill(Shape.Oval(2 + side * 11, 4, 3.4f, 4.6f), Palette.Ink);
        // The middle of the curve is pulled up to a smaller y than its ends, which turns the mouth
        // down. It is centred on x 2, as are the eyes at -9 and 13.
        canvas.Line(Shape.Path("M-4 19 Q2 13 8 19"), Palette.Ink, 3);
    }

    static void Energy(SKCanvas canvas)
    {
        canvas.Puff(Shape.Path("M10 -40 L-25 6 L-4 6 L-12 40 L26 -10 L4 -10 L16 -40 Z").Grow(5), Palette.Sun, 4);
        canvas.Fill(Shape.Path("M7 -33 L-13 -4").Line(5), Palette.White.Fade(0.75f));
    }

    /// <summary>Cut like a brilliant: a table, and facets that catch the light differently.</summary>
    static void Gem(SKCanvas canvas)
    {
        // The six facets below fill this outline without gaps and share its corners and the two
        // inner points at x -12 and 12. A corner that moves must move in every facet that names
        // it. Grow leaves a violet border round them.
        var whole = Shape.Path("M-22 -30 L22 -30 L42 -8 L0 38 L-42 -8 Z");
        canvas.Puff(whole.Grow(4), Palette.Violet.Lighter(0.15f), 4);
        foreach (var (facet, colour) in (ReadOnlySpan<(string, SKColor)>)
                 [
                     ("M-22 -30 L-12 -8 L-42 -8 Z", Palette.Violet.Lighter(0.62f)), ("M-22 -30 L22 -30 L12 -8 L-12 -8 Z", Palette.White.Fade(0.85f)), ("M22 -30 L42 -8 L12 -8 Z", Palette.Violet.Lighter(0.38f)),
                     ("M-42 -8 L-12 -8 L0 38 Z", Palette.Violet.Lighter(0.3f)), ("M-12 -8 L12 -8 L0 38 Z", Palette.Violet.Lighter(0.55f)), ("M12 -8 L42 -8 L0 38 Z", Palette.Violet),
                 ])
            canvas.Fill(Shape.Path(facet), colour);
    }

    static void Question(SKCanvas canvas)
    {
        // The hook is thickened into a shape and joined with its dot, so both are painted as one
        // sign.
        canvas.Puff(Shape.Path("M-18 -16 C-18 -42 22 -42 20 -16 C19 -2 2 -4 2 14").Line(15).Join(Shape.Circle(2, 36, 9)), Palette.Violet, 4);
    }

    [Makes("ui/frames")]
    static void Frames(Output to)
    {
        foreach (var (name, colour) in (ReadOnlySpan<(string, SKColor)>)[("pink", Palette.Pink), ("sky", Palette.Sky), ("gold", Palette.Gold)])
        {
            to.Png("UI/avatar_" + name, Picture.Centred(160, canvas =>
            {
                // Hollow, so that the head behind it shows. The colour covers 45 to 54 and the
                // white 45 to 57, which leaves a white border 3 wide. The back's radius of 46.5
                // reaches a little under the ring, so no gap opens between them.
                var ring = Shape.Circle(0, 0, 54).Cut(Shape.Circle(0, 0, 45));
                // The hole of 50 is wider than the ring's 45, which keeps this shadow away from
                // the opening.
                canvas.Fill(Shape.Circle(0, 3, 57).Cut(Shape.Circle(0, 0, 50)), Palette.Plum.Fade(0.3f), 3);
                canvas.Fill(Shape.Circle(0, 0, 57).Cut(Shape.Circle(0, 0, 45)), Palette.White);
                canvas.Puff(ring, colour, 2);
            }));
            // Fills the frame behind a head.
            to.Png("UI/avatar_back_" + name, Picture.Draw(94, 94, canvas => canvas.Fill(Shape.Circle(47, 47, 46.5f), colour.Lighter(0.72f), colour.Lighter(0.5f))));
        }

        to.Stretching("UI/cell", 84, 84, canvas => Panels.Cell(canvas, Palette.White, Palette.White));
        to.Stretching("UI/cell_locked", 84, 84, canvas => Panels.Cell(canvas, new SKColor(0xFFEBDCD8), new SKColor(0xFFE0CECB)));
        to.Stretching("UI/cell_selected", 84, 84, canvas =>
        {
            // Painted from the outside in, each layer covering the middle of the one before. The
            // inner box is 6 units smaller on every side, and its corner radius drops from 26 to
            // 20, so the pink border stays equally wide round the corners.
            var edge = Shape.Box(-42, -42, 84, 84, 26);
            canvas.Shadow(edge.Thick(5).Grow(3), 4, 3.5f, 0.26f);
            canvas.Fill(edge.Thick(5).Grow(3), Palette.White);
            canvas.Fill(edge.Thick(5), Palette.Pink.Darker(0.34f));
            canvas.Fill(edge, Palette.Pink.Lighter(0.12f), Palette.Pink);
            canvas.Fill(Shape.Box(-36, -36, 72, 72, 20), Palette.WarmWhite, Palette.Sun.Lighter(0.68f));
            // The corner never stretches.
            canvas.Sticker(() => canvas.Puff(Shape.Circle(34, -34, 14), Palette.Green, 2.5f), 2.5f);
            // Scaled first and moved afterwards: the other way round the 34 would shrink to 6.8
            // and the check would miss its disc.
            canvas.Sign(Signs.Check.Scale(0.2f).Move(34, -34), Palette.Green);
        });
        // On the left edge of a shelf: closed ones are pale sweets, the open one is the sun.
        foreach (var (name, colour, side) in (ReadOnlySpan<(string, SKColor, SKColor)>)[("shelf_tab", new(0xFFCDB7F2), new(0xFF9A78DC)), ("shelf_tab_open", Palette.Sun, new(0xFFE58A12))])
            to.Png("UI/" + name, Picture.Centred(140, canvas => canvas.Jelly(Shape.Box(-34, -32, 68, 64, 25), colour, side: side)));
    }

    public static void Star(SKCanvas canvas, float x, float y, float radius)
    {
        // Measures are given for a radius of 46, where the unit is 1. At radius 23 it is 0.5, and
        // the 5.5 wide edge becomes 2.75.
        var unit = radius / 46;
        var star = Shape.Star(x, y, radius);
        canvas.Shadow(star, 5 * unit, 4 * unit, 0.36f);
        canvas.Fill(star, Palette.Gold.Darker(0.18f), Palette.Gold.Darker(0.34f));
        // Smaller than the dark star behind it and half a unit higher, so that more of the dark
        // edge shows below.
        var face = Shape.Star(x, y - 0.5f * unit, radius - 5.5f * unit);
        canvas.Fill(face, Palette.Sun.Lighter(0.45f), Palette.Sun, Palette.Gold);
        canvas.Inside(face, () =>
        {
            // The two rims have opposite offsets, so dark and light fall on opposite sides and the
            // face looks raised.
            canvas.Rim(face, 0, -4 * unit, Palette.Gold.Darker(0.35f).Fade(0.6f), 3 * unit);
            canvas.Rim(face, 0, 3 * unit, Palette.WarmWhite.Fade(0.8f), 1.4f * unit);
            canvas.Fill(Shape.Oval(x - 13 * unit, y - 12 * unit, 9 * unit, 5 * unit).Turn(-38, x - 13 * unit, y - 12 * unit), Palette.White.Fade(0.6f), 1.5f * unit);
        });
    }

    public static void EmptyStar(SKCanvas canvas, float x, float y, float radius)
    {
        // Has the same outline as Star at the same middle and radius, so a star that is earned can
        // take this one's place without a jump.
        var star = Shape.Star(x, y, radius);
        var colour = new SKColor(0xFFD9C3D0);
        canvas.Fill(star.Move(0, radius * 0.03f), Palette.White.Fade(0.8f));
        canvas.Fill(star, colour.Darker(0.2f));
        var face = Shape.Star(x, y, radius * 0.9f);
        canvas.Fill(face, colour);
        // The dark rim's offset has the opposite sign to the one in Star, so this face looks
        // hollow instead of raised.
        canvas.Inside(face, () => canvas.Rim(face, 0, radius * 0.08f, colour.Darker(0.45f).Fade(0.6f), radius * 0.06f));
    }

    public static void Coin(SKCanvas canvas, float x, float y, float radius)
    {
        // The unit is 1 at a radius of 36; the coin on the piles has radius 27 and thus 0.75.
        var unit = radius / 36;
        canvas.Shadow(Shape.Circle(x, y + 3 * unit, radius), 3 * unit, 3 * unit);
        canvas.Fill(Shape.Circle(x, y, radius).Thick(4 * unit), Palette.Gold.Darker(0.32f));
        canvas.Fill(Shape.Circle(x, y, radius), Palette.Sun.Lighter(0.3f), Palette.Gold);
        var face = Shape.Circle(x, y, radius * 0.78f);
        // The disc goes from light to dark and the face from dark to light, which makes the face
        // look pressed in.
        canvas.Fill(face, Palette.Gold, Palette.Sun);
        canvas.Inside(face, () =>
        {
            canvas.Rim(face, 0, 2.5f * unit, Palette.Gold.Darker(0.4f).Fade(0.7f), 1.5f * unit);
            // At 80 units the band is longer than the face, about 56 across, so its ends are cut
            // off by the clip even when it is turned.
            canvas.Fill(Shape.Box(x - 8 * unit, y - 40 * unit, 9 * unit, 80 * unit).Turn(35, x, y), Palette.White.Fade(0.3f));
        });
        var star = Shape.Star(x, y, radius * 0.48f);
        canvas.Fill(star.Move(0, 1.8f * unit), Palette.Gold.Darker(0.35f));
        canvas.Fill(star, Palette.WarmWhite, Palette.Sun.Lighter(0.5f));
    }

    /// <summary>
    /// Any place other than 1 and 2 counts as bronze, not just 3.
    /// </summary>
    static SKColor Metal(int place) => place switch { 1 => Palette.Sun, 2 => Palette.Silver, _ => Palette.Bronze };

    static void Disc(SKCanvas canvas, float x, float y, float radius, int place)
    {
        // Opened anew for each disc and released when the method returns, after the digit is
        // painted.
        using var font = Font.Latin.Open();
        var metal = Metal(place);
        var unit = radius / 36;
        canvas.Puff(Shape.Circle(x, y, radius), metal, 3 * unit);
        var face = Shape.Circle(x, y, radius * 0.76f);
        canvas.Fill(face, metal.Darker(0.1f), metal.Lighter(0.25f));
        canvas.Inside(face, () =>
        {
            canvas.Rim(face, 0, 2.5f * unit, metal.Darker(0.5f).Fade(0.7f), 1.5f * unit);
            canvas.Fill(Shape.Box(x - 14 * unit, y - 40 * unit, 10 * unit, 80 * unit).Turn(35, x, y), Palette.White.Fade(0.35f));
        });
        var digit = Shape.Text(place.ToString(), font, radius * 1.15f).Move(x, y);
        // A thicker dark copy, slightly lower, goes behind the white digit, which would be hard to
        // read on light metal.
        canvas.Fill(digit.Grow(2.2f * unit).Move(0, 1.4f * unit), metal.Darker(0.62f));
        canvas.Fill(digit, Palette.White);
    }

    /// <summary>Hung round the winner's neck on the podium.</summary>
    static void Medal(SKCanvas canvas, int place)
    {
        var band = place switch { 1 => Palette.Violet, 2 => Palette.Sky, _ => Palette.Teal };
        // The darker band lies behind and the lighter one crosses over it; the white stripe
        // follows the front one only. Clasp and disc come afterwards and hide the lower ends.
        canvas.Puff(Shape.Path("M-46 -82 L-20 -82 L14 -8 L-12 -8 Z").Grow(2), band.Darker(0.12f), 3);
        canvas.Puff(Shape.Path("M46 -82 L20 -82 L-14 -8 L12 -8 Z").Grow(2), band, 3);
        canvas.Line(Shape.Path("M33 -80 L0 -10"), Palette.White.Fade(0.7f), 5);
        canvas.Puff(Shape.Box(-15, -18, 30, 14, 6), Metal(place).Darker(0.1f), 2);
        Disc(canvas, 0, 30, 42, place);
    }

    /// <summary>Marks the first three rows of a ranking.</summary>
    static void Rosette(SKCanvas canvas, int place)
    {
        var band = place == 1 ? Palette.Pink : Palette.Sky;
        // The inner edge at x -1 grows by 1 to the middle line, where the mirrored half meets it.
        // The disc ends at y 16 and covers the upper part of both.
        var tail = Shape.Path("M-15 8 L-1 8 L-1 33 L-8 27 L-17 33 Z").Grow(1);
        canvas.Puff(tail.Join(tail.Scale(-1, 1)), band, 1.5f);
        Disc(canvas, 0, -6, 22, place);
    }

    public static void Trophy(SKCanvas canvas, SKColor metal)
    {
        var handle = Shape.Path("M-30 -40 C-62 -44 -56 0 -22 2").Line(9);
        canvas.Puff(handle.Join(handle.Scale(-1, 1)), metal.Darker(0.06f), 2.5f);
        // Stem before cup, because the cup's bottom at y 16 has to cover the stem's top at 8.
        canvas.Puff(Shape.Path("M-7 8 L7 8 L9 34 L-9 34 Z").Grow(3), metal.Darker(0.1f), 3);
        canvas.Puff(Shape.Box(-29, 34, 58, 18, 7), metal.Darker(0.04f), 3);
        var cup = Shape.Path("M-36 -50 L36 -50 C36 -8 24 14 0 16 C-24 14 -36 -8 -36 -50 Z").Grow(3);
        canvas.Puff(cup, metal, 4);
        canvas.Inside(cup, () => canvas.Fill(Shape.Box(-28, -44, 9, 46, 5).Turn(-8), Palette.White.Fade(0.45f), 1));
        // Covers the cup's straight upper edge at y -50, so it must follow the cup and its shine.
        canvas.Puff(Shape.Box(-42, -58, 84, 13, 6.5f), metal.Lighter(0.2f), 2.5f);
        canvas.Fill(Shape.Star(0, -20, 17).Move(0, 1.5f), metal.Darker(0.4f));
        canvas.Fill(Shape.Star(0, -20, 17), Palette.WarmWhite);
    }

    public static void Lock(SKCanvas canvas, SKPath? mark)
    {
        canvas.Line(Shape.Path("M-16 -4 L-16 -18 A16 16 0 0 1 16 -18 L16 -4"), Palette.Steel.Darker(0.25f), 10);
        // Same path as the line before but 6.5 wide on 10, so 1.75 of the dark one stays as an
        // edge on both sides. The box painted next hides the open ends.
        canvas.Line(Shape.Path("M-16 -4 L-16 -18 A16 16 0 0 1 16 -18 L16 -4"), Palette.Steel.Lighter(0.3f), 6.5f);
        canvas.Puff(Shape.Box(-27, -6, 54, 42, 11), Palette.Sun, 3);
        // A mark is painted where it is, neither moved nor scaled, so the caller must fit it to
        // the box, whose middle lies at y 15.
        var hole = mark ?? Shape.Circle(0, 11, 6).Join(Shape.Box(-3, 11, 6, 15, 3));
        canvas.Fill(hole, mark == null ? Palette.Ink : Palette.WarmWhite);
    }

    static void Badge(SKCanvas canvas, SKColor colour, SKPath? sign)
    {
        canvas.Sticker(() => canvas.Puff(Shape.Circle(0, 0, 17), colour, 2.5f), 3);
        // Painted after the sticker is complete, so the outline goes round the disc and not round
        // the sign. Null leaves a plain dot.
        if (sign != null) canvas.Sign(sign.Scale(0.24f), colour);
    }
}
