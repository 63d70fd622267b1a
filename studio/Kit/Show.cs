/*
 * Draws the film strip's hole, the marks, the score signs and the buttons of the effects. Strip
 * and EffectButtons hold the lists of names, colours and painters; Tile sets a painter's drawing
 * on a coloured disc, at the size each picture needs. The painters, from Stars to Cheers and Leap,
 * draw round 0, 0 and know nothing of the disc, so one drawing serves several pictures.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>What a contest puts on the screen: the film of moves, the effects to tap, the judges' marks.</summary>
static class Show
{
    [Makes("ui/show")]
    static void Strip(Output to)
    {
        // Again and again along both edges of a film.
        to.Png("UI/film_hole", Picture.Draw(24, 12, canvas => canvas.Fill(Shape.Box(5, 1, 14, 10, 3.5f), Palette.WarmWhite.Fade(0.5f))));

        to.Png("UI/mark", Picture.Centred(170, canvas => canvas.Sticker(() =>
        {
            // One ribbon end is drawn and mirrored for the other. Both go down before the star,
            // which hides their upper ends.
            var tail = Shape.Path("M-34 20 L-6 30 L-20 66 L-28 54 L-44 56 Z").Grow(2);
            canvas.Puff(tail.Join(tail.Scale(-1, 1)), Palette.Pink, 3);
            canvas.Puff(Shape.Star(0, -4, 52, 14, 0.88f, 0.08f), Palette.Sun, 4);
            canvas.Fill(Shape.Circle(0, -4, 37), Palette.Gold.Darker(0.15f));
            canvas.Fill(Shape.Circle(0, -4, 34.5f), Palette.White, Palette.Cream);
        })));
        to.Png("UI/mark_perfect", Picture.Centred(110, canvas => canvas.Sticker(() =>
        {
            canvas.Puff(Shape.Star(0, 0, 36, 12, 0.78f, 0.1f), Palette.Pink, 3);
            canvas.Fill(Signs.Heart.Scale(0.36f).Move(0, 1), Palette.White);
        }, 3)));

        foreach (var (name, colour, draw) in (ReadOnlySpan<(string, SKColor, Action<SKCanvas>)>)[("style", Palette.Pink, Emblems.Dress), ("fitness", Palette.Violet, Emblems.Dumbbell), ("dance", Palette.Sky, Leap)])
            to.Png("UI/score_" + name, Picture.Centred(90, canvas => Tile(canvas, colour, draw, 27, 0.38f)));
    }

    static void Leap(SKCanvas canvas)
    {
        // The scale comes first, so the 8 downwards counts as 12 for the caller. Leap does not put
        // the canvas back itself.
        canvas.Scale(1.5f);
        canvas.Translate(0, 8);
        new Gymnast(Apparatus.All[0].Pose, Face.Children[6]).Draw(canvas, Palette.Pink);
    }

    /// <summary>
    /// The disc is drawn before the scale, so radius is in the picture's units, while size shrinks
    /// only the sign and its sticker edge. Radius and size go together: 42 / 0.62, 32 / 0.46 and 27
    /// / 0.38 all give about 70, which keeps the sign's share of the disc. Tile leaves the canvas
    /// scaled, so whatever needs the picture's own units must be drawn before it.
    /// </summary>
    static void Tile(SKCanvas canvas, SKColor colour, Action<SKCanvas> draw, float radius, float size)
    {
        Moves.Disc(canvas, radius, colour);
        canvas.Scale(size);
        canvas.Sticker(() => draw(canvas), 4);
    }

    [Makes("ui/effects")]
    static void EffectButtons(Output to)
    {
        // The place in the list makes the file's number, from 1, and the first painter also stands
        // for the whole group. Moving an entry therefore changes which drawing a name shows, and
        // perhaps the group's sign.
        foreach (var (name, colour, draws) in (ReadOnlySpan<(string, SKColor, Action<SKCanvas>[])>)
                 [
                     ("body", Palette.Pink, [Stars, Ribbon, Hearts]), ("scene", Palette.Violet, [Confetti, Spotlights, Fireworks, Bubbles]),
                     ("light", Palette.Sky, [Ring, Petals, Rainbow]), ("viewer", Palette.Gold, [Flashes, Cheers]),
                 ])
        {
            for (var i = 0; i < draws.Length; i++)
            {
                // Lambdas share the variable of a for loop; this copy gives each its own painter.
                var draw = draws[i];
                to.Png($"UI/effect_{name}_{i + 1}", Picture.Centred(130, canvas => Tile(canvas, colour, draw, 42, 0.62f)));
            }
            to.Png($"UI/effects_{name}", Picture.Centred(110, canvas => Tile(canvas, colour.Lighter(0.55f), draws[0], 32, 0.46f)));
            // With the focus on it, the group's sign is larger and its disc has the full colour
            // instead of the pale one.
            to.Png($"UI/effects_{name}_focus", Picture.Centred(130, canvas => Tile(canvas, colour, draws[0], 38, 0.56f)));
        }
    }

    static void Stars(SKCanvas canvas)
    {
        foreach (var (x, y, size, colour) in (ReadOnlySpan<(float, float, float, SKColor)>)[(-6, 6, 32, Palette.Sun), (30, -28, 18, Palette.Sky), (34, 26, 14, Palette.Violet), (-34, -30, 14, Palette.Pink)])
            canvas.Puff(Shape.Star(x, y, size), colour, 3);
    }

    static void Ribbon(SKCanvas canvas)
    {
        // The stick ends at 14, 8, where both curves of the ribbon begin; move one and the others
        // must move with it. The ribbon is drawn later and covers the tip.
        canvas.Line(Shape.Path("M34 44 L14 8"), Palette.Wood, 6);
        canvas.Puff(Shape.Path("M14 8 C-10 -30 40 -46 34 -20 C28 4 -20 -22 -14 -42 M14 8 C2 20 -24 -12 -38 8 C-50 30 -8 40 -20 18").Line(9), Palette.Violet, 2.5f);
    }

    static void Hearts(SKCanvas canvas)
    {
        foreach (var (x, y, size, colour) in (ReadOnlySpan<(float, float, float, SKColor)>)[(-8, 8, 62, Palette.Red), (30, -24, 36, Palette.Coral), (32, 30, 24, Palette.Violet)])
            canvas.Puff(Shape.Heart(x, y, size), colour, 3);
    }

    static void Confetti(SKCanvas canvas)
    {
        SKColor[] colours = [Palette.Pink, Palette.Sun, Palette.Sky, Palette.Green, Palette.Coral];
        var dice = new Dice("confetti icon");
        for (var i = 0; i < 9; i++)
        {
            // Nine places in a grid 31 apart, each shifted by up to 6, so the pieces look thrown
            // but do not pile up: i = 5 lands near 31, 0. Each piece takes its throws in the order
            // x, y, turn; one more throw in between would shift those that follow.
            var (x, y) = ((i % 3 - 1) * 31 + dice.Between(-6, 6), (i / 3 - 1) * 31 + dice.Between(-6, 6));
            canvas.Puff((i is 1 or 5 or 6 ? Shape.Circle(x, y, 9) : Shape.Box(x - 7, y - 12, 14, 24, 4)).Turn(dice.Between(-60, 60), x, y), colours[i % 5], 1.5f);
        }
    }

    static void Spotlights(SKCanvas canvas)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Fill(Shape.Path("M-38 -36 L-22 -44 L34 34 L-14 44 Z").Scale(side, 1), Palette.Sun.Lighter(0.2f).Fade(0.95f), Palette.Sun.Lighter(0.75f).Fade(0.8f));
            // Turned round its own middle, then moved, then mirrored: the right lamp thus stands
            // at 34, -40 and leans the other way without numbers of its own.
            canvas.Puff(Shape.Box(-14, -10, 28, 20, 7).Turn(-32).Move(-34, -40).Scale(side, 1), Palette.Ink.Lighter(0.25f), 3);
        }
    }

    static void Fireworks(SKCanvas canvas)
    {
        foreach (var (x, y, size, colour) in (ReadOnlySpan<(float, float, float, SKColor)>)[(-14, -8, 34, Palette.Pink), (26, 22, 22, Palette.Sun)])
        {
            // Each ray is drawn straight up, from 0.4 of the size to the whole of it, and turned
            // round the burst's own middle; eight steps of 45 close the circle.
            for (var i = 0; i < 8; i++) canvas.Puff(Shape.Taper(new(x, y - size * 0.4f), 2.4f, new(x, y - size), 4.4f).Turn(i * 45, x, y), i % 2 == 0 ? colour : colour.Lighter(0.4f), 1.5f);
            canvas.Fill(Shape.Circle(x, y, 5), Palette.White);
        }
    }

    static void Bubbles(SKCanvas canvas)
    {
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(-12, 10, 28), (28, -20, 18), (30, 26, 11), (-28, -34, 10)])
        {
            canvas.Fill(Shape.Circle(x, y, radius), Palette.Sky.Lighter(0.75f), Palette.Sky.Lighter(0.3f));
            canvas.Line(Shape.Circle(x, y, radius - 2), Palette.White.Fade(0.8f), 2.5f);
            // The glint is measured by the radius, so it sits in the same spot on large and small
            // bubbles.
            canvas.Fill(Shape.Oval(x - radius * 0.35f, y - radius * 0.4f, radius * 0.24f, radius * 0.16f).Turn(-35, x - radius * 0.35f, y - radius * 0.4f), Palette.White);
        }
    }

    static void Ring(SKCanvas canvas)
    {
        // Cutting a flatter oval leaves 12 at the sides but 8 in front and behind, so the ring
        // seems to lie on the floor.
        canvas.Puff(Shape.Oval(0, 16, 46, 20).Cut(Shape.Oval(0, 16, 34, 12)), Palette.Sun, 2.5f);
        canvas.Puff(Shape.Oval(0, 16, 24, 8).Cut(Shape.Oval(0, 16, 15, 3.5f)), Palette.Pink, 1.5f);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-24, -16), (0, -30), (24, -14)]) canvas.Puff(Shape.Star(x, y, 11, 4, 0.42f), Palette.WarmWhite, 1.5f);
    }

    static void Petals(SKCanvas canvas)
    {
        for (var i = 0; i < 5; i++) canvas.Puff(Shape.Oval(0, -25, 15, 20).Turn(i * 72), Palette.Pink.Lighter(0.2f), 3);
        // Comes last to cover the petals' inner ends, which reach to 5 from the middle.
        canvas.Puff(Shape.Circle(0, 0, 13), Palette.Sun, 2.5f);
    }

    static void Rainbow(SKCanvas canvas)
    {
        SKColor[] colours = [Palette.Red, Palette.Sun, Palette.Green, Palette.Violet];
        for (var i = 0; i < 4; i++)
        {
            // Radii of 44, 35, 26 and 17: the steps of 9 are a little less than the line's 9.5, so
            // no gap shows between the colours.
            var radius = 44 - i * 9;
            canvas.Puff(Shape.Path($"M{-radius} 20 A{radius} {radius} 0 0 1 {radius} 20").Line(9.5f), colours[i], 1.5f);
        }
        // The clouds cover 15 to 48 on each side and so hide the cut ends of all four bows.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) canvas.Puff(Shape.Circle(side * 36, 24, 12).Join(Shape.Circle(side * 24, 27, 9)), Palette.White, 2.5f);
    }

    static void Flashes(SKCanvas canvas)
    {
        // Saved and restored so that only the camera is shrunk and the flash keeps its full size.
        canvas.Save();
        canvas.Translate(-4, 10);
        canvas.Scale(0.78f);
        Emblems.Camera(canvas);
        canvas.Restore();
        canvas.Puff(Shape.Star(30, -28, 24, 8, 0.46f, 0.08f), Palette.WarmWhite, 2);
    }

    static void Cheers(SKCanvas canvas)
    {
        foreach (var (x, turn, colour, skin) in (ReadOnlySpan<(float, float, SKColor, int)>)[(-22, -14, Palette.Pink, 6), (22, 14, Palette.Sky, 2)])
        {
            // Each arm starts from the untouched canvas; without Save and Restore the second would
            // be moved and turned on top of the first.
            canvas.Save();
            canvas.Translate(x, 8);
            canvas.RotateDegrees(turn);
            canvas.Puff(Shape.Taper(new(0, 40), 7, new(0, 8), 8), Face.Painted(skin), 2.5f);
            // Ten strands, 36 degrees apart, turn round 0, -8 and reach down over the end of the
            // arm drawn before them.
            for (var i = 0; i < 10; i++) canvas.Puff(Shape.Taper(new(0, -8), 4, new(0, -32), 6).Turn(i * 36, 0, -8), i % 2 == 0 ? colour : colour.Lighter(0.35f), 2);
            canvas.Restore();
        }
    }
}
