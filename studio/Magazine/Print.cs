/*
 * Makes the printed parts of a cover and the pictures of the photo studio's screen, as two
 * separate jobs. All writes the cover's parts, with Title, Bars, Stroke and Gloss doing the longer
 * drawings; Studio writes the buttons, borders and film strip. Pieces drawn with Picture.Centred
 * or Stretching are laid out around (0, 0), while the film strip and the gloss count from the
 * upper left corner.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;
using Studio.Letters;

namespace Studio.Magazine;

/// <summary>What is printed on every cover. White pieces are tinted by the game.</summary>
static class Print
{
    [Makes("cover/print")]
    static void All(Output to)
    {
        // One outline serves the title and its light, and both pictures are 400 by 140, so the
        // light fits exactly when laid on top.
        var title = Title();
        to.Png("Cover/title", Picture.Centred(400, 140, canvas => canvas.Fill(title, Palette.White)));
        // Light lies on the upper edges only.
        to.Png("Cover/title_light", Picture.Centred(400, 140, canvas => canvas.Inside(title, () =>
        {
            // The second and third colours are both clear, so the light has faded out well before
            // the lower edge.
            canvas.Fill(title, Palette.White.Fade(0.28f), Palette.White.Fade(0), Palette.White.Fade(0));
            canvas.Rim(title, 0, 2.4f, Palette.White.Fade(0.85f), 1);
        })));

        to.Png("Cover/seal", Picture.Centred(110, canvas =>
        {
            var seal = Shape.Star(0, 0, 46, 20, 0.88f, 0.05f);
            canvas.Shadow(seal, 2.5f, 2.5f, 0.4f);
            canvas.Fill(seal, Palette.White);
            // Only slightly darker than the white seal, so the ring still shows as a deeper tone
            // once a tint is laid on both.
            canvas.Line(Shape.Circle(0, 0, 36), Palette.White.Darker(0.12f), 1.5f);
        }));
        to.Png("Cover/bars", Picture.Centred(70, 40, Bars));
        to.Png("Cover/stroke", Picture.Centred(330, 90, Stroke));
        // A glint with four points, 36 high and 28 wide. The control points at 1.6 lie close to
        // the middle and pull the sides in, which makes the points thin. Scatter.Glitter holds the
        // same path.
        to.Png("Cover/glint", Picture.Centred(40, canvas => canvas.Fill(Shape.Path("M0 -18 Q1.6 -1.6 14 0 Q1.6 1.6 0 18 Q-1.6 1.6 -14 0 Q-1.6 -1.6 0 -18 Z"), Palette.White, 0.4f)));
        to.Png("Cover/gloss", Sheet.Soft(Sheet.Width, Sheet.Height, Gloss));
    }

    /// <summary>TIARA, with a star for the dot.</summary>
    static SKPath Title()
    {
        using var typeface = Font.Latin.Open();
        const float size = 128;
        using var font = new SKFont(typeface, size);
        var (all, x) = (new SKPath(), 0f);
        // The dotless letter leaves the room above it to the star; the test below looks for this
        // very character.
        foreach (var letter in "TıARA")
        {
            var path = font.GetTextPath(letter.ToString(), SKPoint.Empty);
            // The small one is as thick as the others.
            all = all.Join(path.Move(x, 0).Grow(2.6f));
            if (letter == 'ı')
            {
                // The box belongs to the letter before it was moved, so x is added to its middle.
                // The star's centre is lifted by its own radius of 21 and its lowest reach is thus
                // the top of the thin letter.
                var box = path.TightBounds;
                all = all.Join(Shape.Star(x + box.MidX, box.Top - 21, 21, inner: 0.58f));
            }
            // MeasureText knows nothing of the thickening, so 1 is added to give back a part of
            // the gap.
            x += font.MeasureText(letter.ToString()) + 1;
        }
        // Centring comes before scaling, which then leaves the middle at (0, 0). The width becomes
        // 384 and keeps 8 pixels free on each side of the picture: ink 480 wide is scaled by 0.8.
        var ink = all.TightBounds;
        return all.Move(-ink.MidX, -ink.MidY).Scale(384 / ink.Width);
    }

    /// <summary>A bar code with stars and hearts instead of digits.</summary>
    static void Bars(SKCanvas canvas)
    {
        canvas.Fill(Shape.Box(-30, -16, 60, 32, 4), Palette.White);
        var dice = new Dice("cover/bars");
        // Bars and gaps are diced until x reaches 25. The last bar starts before that and is at
        // most 3.6 wide, so it ends before 28.6, within the white box that goes to 30. 1.4 is
        // listed twice to make thin bars more frequent.
        for (var x = -25f; x < 25;)
        {
            var wide = dice.Of(1.4f, 1.4f, 2.6f, 3.6f);
            canvas.Fill(Shape.Box(x, -12, wide, 18), Palette.Ink);
            x += wide + dice.Of(1.5f, 2.2f);
        }
        // Clears the bars away behind the star, with a margin of 1 around it.
        canvas.Fill(Shape.Circle(0, -3, 9), Palette.White);
        canvas.Fill(Shape.Star(0, -3, 8), Palette.Ink);
        // Stars stand at 1, 4 and 7, hearts at the other places. The row runs from -24.5 to 24.5
        // and is therefore centred.
        for (var i = 0; i < 8; i++) canvas.Fill(i % 3 == 1 ? Shape.Star(-24.5f + 7 * i, 11, 2.4f) : Shape.Heart(-24.5f + 7 * i, 11, 4.4f), Palette.Ink);
    }

    /// <summary>A broad brush has gone over the page.</summary>
    static void Stroke(SKCanvas canvas)
    {
        var dice = new Dice("cover/stroke");
        var stroke = new SKPath();
        // Nine hairs lie 7 apart but are 8.6 high, so they overlap by 1.6 and leave no gaps. Their
        // left ends vary by 20 pixels and look frayed. They are joined first so that the stroke is
        // filled as one shape.
        for (var hair = 0; hair < 9; hair++)
            stroke = stroke.Join(Shape.Box(-138 - dice.Between(0, 20), -32 + 7 * hair, 276 + dice.Between(4, 34), 8.6f, 2.5f));
        canvas.Fill(stroke.Turn(-2), Palette.White);
    }

    /// <summary>The fold at the spine, and light on smooth paper.</summary>
    static void Gloss(SKCanvas canvas)
    {
        // A dark line with a light one right beside it reads as a fold. Both start above the
        // sheet, so their ends don't show.
        canvas.Fill(Shape.Box(9, -5, 2.5f, 530), Palette.Plum.Fade(0.24f), 1.2f);
        canvas.Fill(Shape.Box(12.5f, -5, 2.5f, 530), Palette.White.Fade(0.3f), 1.2f);
        // Two slanting strips of light: the lower end lies 190 to the left over a height of 532,
        // about 20 degrees.
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(290, 58), (372, 20)])
            canvas.Fill(Shape.Polygon(new(x, -10), new(x + wide, -10), new(x + wide - 190, 522), new(x - 190, 522)), Palette.White.Fade(0.1f), 5);
    }

    [Makes("cover/studio")]
    static void Studio(Output to)
    {
        foreach (var (state, look) in (ReadOnlySpan<(string, Look)>)[("", Look.Normal), ("_pressed", Look.Pressed)])
            to.Png("UI/shutter" + state, Picture.Centred(230, canvas =>
            {
                canvas.Jelly(Shape.Circle(0, 0, 68), Palette.Violet, look);
                // The sign is drawn apart from the button, so it has to be moved down here when
                // the button is pressed.
                canvas.Sign(Signs.Photo.Scale(0.92f).Move(0, look == Look.Pressed ? 12 : 0), Palette.Violet);
            }));
        to.Png("UI/finder_corner", Picture.Centred(70, canvas =>
        {
            var corner = Shape.Path("M-22 22 L-22 -10 Q-22 -22 -10 -22 L22 -22");
            canvas.Line(corner.Move(0, 1.5f), Palette.Plum.Fade(0.35f), 7, 2);
            canvas.Line(corner, Palette.White, 6);
        }));
        to.Stretching("UI/sticker_border", 60, 60, canvas =>
        {
            var border = Shape.Box(-30, -30, 60, 60, 12);
            canvas.Line(border.Move(0, 1.5f), Palette.Plum.Fade(0.3f), 6, 2);
            canvas.Line(border, Palette.White, 6);
            // On the same path as the white line of 6, this leaves 1.7 of white on either side.
            canvas.Line(border, Palette.Pink, 2.6f);
        });
        to.Stretching("UI/print_chosen", 50, 50, canvas =>
        {
            var print = Shape.Box(-25, -25, 50, 50, 4);
            // Rings around the print, each with the middle cut out so that the print stays
            // visible: a glow out to 11, white from -1 to 8, gold from 1 to 6. White is left 1
            // wide within the gold and 2 wide around it.
            canvas.Fill(print.Grow(11).Cut(print), Palette.Sun.Lighter(0.3f).Fade(0.75f), 3.5f);
            canvas.Fill(print.Grow(8).Cut(print.Grow(-1)), Palette.White);
            canvas.Fill(print.Grow(6).Cut(print.Grow(1)), Palette.Sun, Palette.Gold);
        });
        to.Png("UI/film_strip", Picture.Draw(190, 600, canvas =>
        {
            var strip = Shape.Box(10, 8, 170, 580, 20);
            canvas.Shadow(strip, 5, 5, 0.34f);
            canvas.Fill(strip.Grow(4), Palette.White);
            canvas.Fill(strip, Palette.Violet.Darker(0.18f), Palette.Violet.Darker(0.34f));
            canvas.Inside(strip, () => canvas.Rim(strip, 0, 3, Palette.Violet.Lighter(0.5f), 1.5f));
            // Holes at 16 and 164 are 10 wide, so both rows keep 6 pixels from the strip's sides
            // at 10 and 180. The last of the 14 starts at 26 + 13 * 40.4 = 551.2.
            for (var hole = 0; hole < 14; hole++)
                foreach (var x in (ReadOnlySpan<float>)[16, 164])
                    canvas.Fill(Shape.Box(x, 26 + hole * 40.4f, 10, 17, 4), Palette.White.Fade(0.92f));
            for (var place = 0; place < 3; place++)
            {
                // Windows start at 20, 208 and 396 with 12 pixels between them, and lie between
                // the rows of holes. The star at (95, 108) is the middle of the first window and
                // moves on by the same 188.
                var window = Shape.Box(31, 20 + place * 188, 128, 176, 10);
                canvas.Fill(window, Palette.Violet.Lighter(0.42f), Palette.Violet.Lighter(0.2f));
                canvas.Inside(window, () => canvas.Rim(window, 0, 4, Palette.Violet.Darker(0.5f).Fade(0.4f), 3));
                canvas.Fill(Shape.Star(95, 108 + place * 188, 24), Palette.White.Fade(0.75f));
            }
        }));
    }
}
