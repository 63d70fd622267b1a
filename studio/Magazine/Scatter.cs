/*
 * Draws covers strewn with small things, leaving the space where she stands to her. Make turns
 * each entry of `all` into a full picture and a card. The drawing methods all take their spots
 * from Places, which also hands them its dice for size, turn and the like. Places runs lazily, so
 * finding a spot and drawing on it take turns.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Magazine;

/// <summary>What flies all over a cover, and never before her face.</summary>
static class Scatter
{
    /// <summary>
    /// The position here is the number in the file names, the first being style_1, so new entries
    /// belong at the end. The colours are only for the card's ground.
    /// </summary>
    static readonly (Action<SKCanvas> Draw, SKColor Above, SKColor Below)[] all =
    [
        (Hearts,  new(0xFFFFE3EC), new(0xFFFFC9DA)),
        (Stars,   new(0xFF8C6BDD), new(0xFF6A48BE)),
        (Bubbles, new(0xFF9BDDF5), new(0xFF63BCE8)),
        (Petals,  new(0xFFE6F8EE), new(0xFFC9EEDC)),
        (Paper,   new(0xFFFFF4D8), new(0xFFFFE4AC)),
        (Glitter, new(0xFFF08FB8), new(0xFFC56BC6)),
    ];

    [Makes("cover/scatter")]
    static void Make(Output to)
    {
        for (var i = 0; i < all.Length; i++)
        {
            to.Png($"Pic/style_{i + 1}", Picture.Draw(Sheet.Width, Sheet.Height, all[i].Draw));
            to.Png($"icon/style_{i + 1}", Sheet.Card(all[i].Draw, all[i].Above, all[i].Below));
        }
    }

    /// <summary>Places beside her, none of them near another.</summary>
    static IEnumerable<(float X, float Y, Dice Dice, int Number)> Places(string purpose, int count, float apart, float room = 1)
    {
        // The same dice find the places and serve the caller between two of them. One more or one
        // fewer throw in a drawing method therefore shifts the places that follow.
        var dice = new Dice("cover/" + purpose);
        var taken = new List<SKPoint>();
        // Ends after 4000 tries even if the sheet is too crowded for `count`, so a caller may get
        // fewer places than it asked for.
        for (var tries = 0; taken.Count < count && tries < 4000; tries++)
        {
            SKPoint place = new(dice.Between(8, Sheet.Width - 8), dice.Between(8, Sheet.Height - 8));
            // `apart` is measured between centres and knows nothing of sizes: hearts up to 42
            // large at a distance of 40 may touch.
            if (!Sheet.BesideHer(place.X, place.Y, room) || taken.Exists(other => SKPoint.Distance(other, place) < apart)) continue;
            taken.Add(place);
            // The place is already counted, so numbers start at 1.
            yield return (place.X, place.Y, dice, taken.Count);
        }
    }

    static void Hearts(SKCanvas canvas)
    {
        foreach (var (x, y, dice, number) in Places("hearts", 34, 40))
        {
            var heart = Shape.Heart(0, 0, dice.Between(16, 42)).Turn(dice.Between(-24, 24)).Move(x, y);
            canvas.Fill(heart.Move(0, 2), Palette.Plum.Fade(0.3f), 2);
            // Numbers 3 and 6 are red, 1 and 4 pink, 2 and 5 pale pink.
            canvas.Puff(heart, number % 3 == 0 ? Palette.Red.Lighter(0.15f) : number % 3 == 1 ? Palette.Pink : Palette.Pink.Lighter(0.4f), 2.4f);
        }
    }

    static void Stars(SKCanvas canvas)
    {
        foreach (var (x, y, dice, number) in Places("stars", 44, 34))
        {
            // Turned around its own middle first and moved afterwards; the other order would swing
            // it away from the place that was tested.
            var star = Shape.Star(0, 0, dice.Between(6, 22)).Turn(dice.Between(0, 72)).Move(x, y);
            canvas.Fill(star, Palette.Sun.Lighter(0.4f).Fade(0.7f), 6);
            // Every fourth star is white, so 11 of 44.
            canvas.Puff(star, number % 4 == 0 ? Palette.White : Palette.Sun, 1.6f);
        }
    }

    static void Bubbles(SKCanvas canvas)
    {
        foreach (var (x, y, dice, _) in Places("bubbles", 26, 50, 1.04f))
        {
            var radius = dice.Between(9, 32);
            var bubble = Shape.Circle(x, y, radius);
            // Nearly clear in the middle and denser towards the edge, so the picture shows through
            // the bubble.
            canvas.Fill(bubble, Effects.Glow(new(x, y), radius, Palette.White.Fade(0.04f), Palette.White.Fade(0.1f), Palette.Sky.Lighter(0.5f).Fade(0.5f)));
            canvas.Line(Shape.Circle(x, y, radius - 1), Palette.White.Fade(0.75f), 1.6f, 0.6f);
            // Two arcs of light within the edge, a white one from 200 to 255 and a pink one from
            // 30 to 70, almost opposite each other. Inset and thickness grow with the radius: at
            // 30 the white one lies 6 inside and is 4.2 thick.
            canvas.Line(bubble.Grow(-radius * 0.2f).Shoulder(0.2f, 200, 255), Palette.White.Fade(0.95f), radius * 0.14f, 0.5f);
            canvas.Line(bubble.Grow(-radius * 0.16f).Shoulder(0.2f, 30, 70), Palette.Pink.Lighter(0.4f).Fade(0.8f), radius * 0.09f, 0.8f);
        }
    }

    static void Petals(SKCanvas canvas)
    {
        SKColor[] colours = [Palette.Pink, Palette.White, Palette.Violet, Palette.Sun];
        // With five petals a flower looks the same after 72 degrees, so turns from 0 to 72 cover
        // all it can show.
        foreach (var (x, y, dice, number) in Places("petals", 30, 42))
            Frames.Flower(canvas, x, y, dice.Between(9, 25), colours[number % 4], dice.Between(0, 72));
    }

    static void Paper(SKCanvas canvas)
    {
        SKColor[] colours = [Palette.Pink, Palette.Sun, Palette.Sky, Palette.Green, Palette.Violet, Palette.Coral];
        foreach (var (x, y, dice, number) in Places("paper", 90, 21))
        {
            // Width stays 14 and only the height is diced, from 4 to 8.
            var slip = Shape.Box(-7, -4, 14, dice.Between(4, 8), 1.6f).Turn(dice.Between(0, 180)).Move(x, y);
            canvas.Fill(slip.Move(0, 1.5f), Palette.Plum.Fade(0.25f), 1.2f);
            // The 6 must match the number of colours; slip 6 goes back to the first, pink.
            canvas.Fill(slip, colours[number % 6].Lighter(0.2f), colours[number % 6]);
        }
    }

    /// <summary>Light falls from above and glitters.</summary>
    static void Glitter(SKCanvas canvas)
    {
        // Beams that widen downwards and fade out: the first goes from 20 to 44 at the top and
        // from -40 to 110 at the bottom. They are drawn first, so the glitter lies on them.
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(20, 60), (330, 46)])
            canvas.Fill(Shape.Polygon(new(x, -30), new(x + wide * 0.4f, -30), new(x + wide * 1.5f, 540), new(x - wide, 540)), Palette.WarmWhite.Fade(0.42f), Palette.WarmWhite.Fade(0));
        foreach (var (x, y, dice, _) in Places("glitter", 60, 26))
        {
            // One throw scales the glow, its softness and the glint together, so they keep their
            // proportions.
            var size = dice.Between(0.3f, 1.3f);
            canvas.Fill(Shape.Circle(x, y, 9 * size), Palette.WarmWhite.Fade(0.55f), 5 * size);
            // Scaled around (0, 0) before the move; afterwards the scale would shift the place
            // too.
            canvas.Fill(Shape.Path("M0 -18 Q1.6 -1.6 14 0 Q1.6 1.6 0 18 Q-1.6 1.6 -14 0 Q-1.6 -1.6 0 -18 Z").Scale(size).Move(x, y), Palette.White);
        }
    }
}
