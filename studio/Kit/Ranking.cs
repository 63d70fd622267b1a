/*
 * Makes the countdown signs, the endings of ordinal numbers, and the arrows, rows, shields,
 * backdrops and banners for ranks and levels. Countdown and Rows are where the work starts, and
 * neither needs the other. Rows takes its list rows from Panels.Row and then goes through the
 * table of levels, whose index gives both the number in the file name and what Shield puts on the
 * shield.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Letters;

namespace Studio.Kit;

/// <summary>The countdown, and what the leaderboard and the level-up popup are made of. Digits and GO! are the same everywhere.</summary>
static class Ranking
{
    /// <summary>
    /// The order is part of the result: index 0 to 2 earns one to three stars, 3 the crown. Shield
    /// has no arrangement for a fifth level, whose stars would run off its side.
    /// </summary>
    static readonly (string Name, SKColor Colour)[] levels = [("beginner", Palette.Green), ("advanced", Palette.Sky), ("pro", Palette.Violet), ("champ", Palette.Gold)];

    [Makes("icons/countdown")]
    static void Countdown(Output to)
    {
        // Stays open until the method ends, as the letters of both loops are shaped from it.
        using var font = Font.Latin.Open();
        foreach (var (name, text, colour, size) in (ReadOnlySpan<(string, string, SKColor, float)>)[("tip_3", "3", Palette.Sky, 190), ("tip_2", "2", Palette.Gold, 190), ("tip_1", "1", Palette.Pink, 190), ("tip_go", "GO!", Palette.Green, 170)])
            to.Png(name, Picture.Centred(460, 300, canvas => Shout(canvas, Shape.Text(text, font, size), colour)));

        foreach (var ending in (ReadOnlySpan<string>)["st", "nd", "rd", "th"])
            to.Png("ico_n_" + ending, Picture.Centred(90, canvas =>
            {
                var letters = Shape.Text(ending, font, 34);
                // The second copy, 2 lower, makes the dark edge thicker below than above.
                canvas.Fill(letters.Grow(3.5f).Join(letters.Grow(3.5f).Move(0, 2)), Palette.Gold.Darker(0.5f));
                canvas.Fill(letters, Palette.WarmWhite);
            }));
    }

    /// <summary>Fat letters like sweets, with a dark edge and a white line round them.</summary>
    static void Shout(SKCanvas canvas, SKPath letters, SKColor colour)
    {
        var fat = letters.Grow(3);
        canvas.Sticker(() =>
        {
            canvas.Fill(fat.Grow(9).Thick(6), colour.Darker(0.45f));
            canvas.Puff(fat, colour.Lighter(0.1f), 7);
            // The gloss is inset by 7 and cut by a box that ends at -4, so it covers just the
            // upper half of the letters.
            canvas.Inside(fat, () => canvas.Fill(fat.Grow(-7).Within(Shape.Box(-300, -300, 600, 296)), Palette.White.Fade(0.5f), Palette.White.Fade(0.12f)));
        }, 6);
    }

    [Makes("icons/ranking")]
    static void Rows(Output to)
    {
        to.Png("ico_up", Picture.Centred(60, canvas => canvas.Sticker(() => canvas.Puff(Arrow(), Palette.Green, 2), 2.5f)));
        to.Png("ico_down", Picture.Centred(60, canvas => canvas.Sticker(() => canvas.Puff(Arrow().Turn(180), Palette.Sky, 2), 2.5f)));
        to.Png("ico_none", Picture.Centred(60, canvas => canvas.Sticker(() => canvas.Puff(Shape.Box(-12, -4, 24, 8, 4), Palette.SoftInk.Lighter(0.3f), 1.5f), 2.5f)));
        // The same drawings as UI/row and UI/row_own, so a change to Panels.Row shows in both
        // places.
        to.Stretching("bg_setect_line_normal", 74, 70, canvas => Panels.Row(canvas, own: false));
        to.Stretching("bg_setect_line_focus", 74, 70, canvas => Panels.Row(canvas, own: true));

        to.Png("UI/sign_rank", Picture.Centred(120, canvas =>
        {
            canvas.Jelly(Shape.Circle(0, 0, 36), Palette.Sun, side: new(0xFFE58A12));
            canvas.Fill(Signs.Person.Scale(0.45f), Palette.Pink.Darker(0.12f));
        }));

        for (var i = 0; i < levels.Length; i++)
        {
            var (name, colour) = levels[i];
            // A for loop has one i for all its rounds, so a lambda that ran later would see its
            // final value; the copy belongs to this round.
            var level = i;
            to.Png($"segment_{i:D2}", Picture.Centred(150, canvas => canvas.Sticker(() => Shield(canvas, level, colour), 3.5f)));
            to.Png("bg_" + name, Backdrop(colour));
            // The highest level gets no banner, there being no next one to announce.
            if (i < 3) to.Png($"moves_{name}_bg", Banner(colour));
        }
    }

    static SKPath Arrow() => Shape.Path("M0 -13 L13 2 L6 2 L6 12 L-6 12 L-6 2 L-13 2 Z").Grow(2);

    static void Shield(SKCanvas canvas, int level, SKColor colour)
    {
        var shield = Shape.Path("M0 -42 C14 -34 28 -32 40 -32 C42 8 30 30 0 44 C-30 30 -42 8 -40 -32 C-28 -32 -14 -34 0 -42 Z").Grow(2);
        canvas.Puff(shield, colour.Darker(0.15f), 4);
        var face = shield.Grow(-6);
        canvas.Fill(face, colour.Lighter(0.45f), colour);
        canvas.Inside(face, () => canvas.Fill(Shape.Box(-70, -8, 140, 16).Turn(-38), Palette.White.Fade(0.25f)));
        if (level == 3)
        {
            canvas.Puff(Shape.Path("M-24 16 L-28 -12 L-13 0 L0 -20 L13 0 L28 -12 L24 16 Z").Grow(2.5f), Palette.WarmWhite, 2.5f);
            canvas.Fill(Shape.Circle(0, 8, 4).Join(Shape.Circle(-14, 9, 3)).Join(Shape.Circle(14, 9, 3)), Palette.Pink);
            return;
        }
        for (var star = 0; star <= level; star++)
        {
            // Two stars stand at -15 and 15. Three stand at -28, 0 and 28, drawn in by 0.62 to
            // about -17, 0 and 17, with the middle one 20 lower so that they fit the shield's
            // point.
            var (x, y) = level switch { 0 => (0, 0), 1 => (star * 30 - 15, 0), _ => (star * 28 - 28, star == 1 ? 10 : -10) };
            Treasures.Star(canvas, x * (level == 2 ? 0.62f : 1), y, level == 0 ? 23 : level == 1 ? 16 : 14);
        }
    }

    /// <summary>Behind what a new level brings: light that streams from the middle.</summary>
    static SKBitmap Backdrop(SKColor colour) => Picture.Centred(620, 440, canvas =>
    {
        var card = Shape.Box(-270, -180, 540, 360, 44);
        canvas.Shadow(card.Grow(5), 8, 8, 0.4f);
        canvas.Fill(card.Grow(5), Palette.White);
        canvas.Fill(card, Effects.Glow(new(0, -10), 330, colour.Lighter(0.75f), colour.Lighter(0.25f), colour));
        canvas.Inside(card, () =>
        {
            // Fourteen rays, one every 25.7 degrees and about 11.4 wide. They are 420 long, while
            // the farthest corner is some 330 away, so their ends stay outside the clip. Each
            // turns about the origin first and is then moved to the centre of the glow.
            for (var i = 0; i < 14; i++) canvas.Fill(Shape.Path("M0 0 L-42 -420 L42 -420 Z").Turn(i * 360 / 14f).Move(0, -10), Effects.Glow(new(0, -10), 320, Palette.White.Fade(0.05f), Palette.White.Fade(0.28f), Palette.White.Fade(0.05f)));
            var dice = new Dice("level-up confetti");
            SKColor[] slips = [Palette.White, Palette.Sun, Palette.Pink, Palette.Sky];
            for (var i = 0; i < 34; i++)
            {
                var (x, y) = (dice.Between(-255, 255), dice.Between(-165, 165));
                // Keeps the middle 260 by 220 free, so fewer than 34 pieces may appear. Both tests
                // must hold: a piece at (140, 0) stays. A skipped piece has already used two
                // throws, so changing these limits also moves the pieces after it.
                if (MathF.Abs(x) < 130 && MathF.Abs(y) < 110) continue;
                var slip = i % 3 == 0 ? Shape.Star(x, y, 7) : Shape.Box(x - 3, y - 6, 6, 12, 2).Turn(dice.Between(0, 180), x, y);
                canvas.Fill(slip, dice.Of<SKColor>(slips).Fade(0.9f));
            }
            canvas.Rim(card, 0, -5, colour.Darker(0.35f).Fade(0.6f), 3);
        });
    });

    /// <summary>Under a line that names what the next level unlocks.</summary>
    static SKBitmap Banner(SKColor colour) => Picture.Centred(640, 110, canvas =>
    {
        var banner = Shape.Box(-290, -36, 580, 72, 24);
        canvas.Shadow(banner.Grow(3.5f), 4, 4, 0.3f);
        canvas.Fill(banner.Grow(3.5f), Palette.White);
        canvas.Fill(banner, Effects.Gradient(new(-290, 0), new(290, 0), colour, colour.Lighter(0.3f), colour));
        canvas.Inside(banner, () =>
        {
            // Stripes 24 wide, one every 60, leaning 34 to the right. They run from 40 to -40,
            // beyond the banner's 36, so the clip hides their ends.
            for (var x = -300; x < 300; x += 60) canvas.Fill(Shape.Path($"M{x} 40 L{x + 34} -40 L{x + 58} -40 L{x + 24} 40 Z"), Palette.White.Fade(0.12f));
            canvas.Rim(banner, 0, -4, colour.Darker(0.35f).Fade(0.6f), 1.5f);
            canvas.Rim(banner, 0, 2.5f, Palette.White.Fade(0.5f), 0.7f);
        });
    });
}
