/*
 * Builds the portrait from back to front, each layer hiding part of what lies below. Draw paints
 * the hair behind, the clothes, the ears where they show, the face, the braids, the front hair and
 * the extras. What belongs to the head runs through Tilted and shares one rotation, while the
 * clothes stay upright. Outline gives the path that Face fills and clips to; Eye and Brow are
 * written for the right side and mirrored by a side of -1. The skin colour is found once in Draw
 * and passed on, so that the parts match.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Portraits;

/// <summary>Draws a person from the chest up. 0, 0 lies between the eyes, her face is 114 wide and reaches from -64 to 65.</summary>
static class Head
{
    public static void Draw(SKCanvas canvas, Person person)
    {
        var skin = Kit.Face.Painted(person.Skin);
        void Tilted(Action draw)
        {
            canvas.Save();
            // Turns about (0, 60), close to the chin, so the head tips on the neck instead of
            // swinging away from it. Save and Restore keep the turn from reaching the clothes,
            // which are drawn between the two calls.
            canvas.RotateDegrees(person.Tilt, 0, 60);
            draw();
            canvas.Restore();
        }

        Tilted(() => Hair.Behind(canvas, person));
        Clothes.Draw(canvas, person, skin);
        Tilted(() =>
        {
            // These styles hang or wrap over the place of the ears, and ears painted now would lie
            // on top of the hair behind.
            if (person.Rear is not (Rear.Scarf or Rear.Long or Rear.Waves or Rear.Bob or Rear.CurlyLong)) Ears(canvas, person, skin);
            Face(canvas, person, skin);
            Hair.Braids(canvas, person);
            Hair.Before(canvas, person);
            Extras.Draw(canvas, person);
        });
    }

    public static SKPath Outline(Person person)
    {
        // With Round 1 the half width is 57, or 54.15 when grown, and the chin drops from 65 to
        // 70. The curve points next to the chin keep their x, so a rounder face widens at the
        // cheeks and not at the chin.
        var w = person.Round * (person.Extra.HasFlag(Extra.Grown) ? 0.95f : 1);
        var chin = person.Extra.HasFlag(Extra.Grown) ? 70f : 65;
        var half = Shape.Path(
            $"M0 -66 C36 -66 {57 * w} -42 {57 * w} -8 C{57 * w} 16 {52 * w} 34 {36 * w} 49 C26 {chin - 4} 15 {chin} 0 {chin} Z");
        return half.Join(half.Scale(-1, 1));
    }

    static void Ears(SKCanvas canvas, Person person, SKColor skin)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Centred near the widest part of the face and painted before it, so that the face
            // hides the inner part.
            canvas.Puff(Shape.Oval(side * 57 * person.Round, 12, 9, 13), skin, 2.5f);
            canvas.Fill(Shape.Oval(side * 58 * person.Round, 13, 4, 7), skin.Darker(0.3f).Fade(0.45f), 1.5f);
        }
    }

    static void Face(SKCanvas canvas, Person person, SKColor skin)
    {
        var face = Outline(person);
        // From skin 5 on, blush, the light on the nose and the mouth take other values; Mouth
        // tests the same limit, so keep the two in step.
        var dark = person.Skin >= 5;
        var blush = dark ? new SKColor(0xFFE0573F) : new SKColor(0xFFFF7F7A);
        var grown = person.Extra.HasFlag(Extra.Grown);
        var boy = person.Extra.HasFlag(Extra.Boy);

        canvas.Fill(face, skin.Lighter(0.18f), skin, skin.Darker(0.04f));
        // The clip lets rims, blush and shadow run over the outline unseen. The shadow is the
        // hair's frame moved down by 6; Before later paints the frame itself in its true place, so
        // just the strip below its edge stays visible.
        canvas.Inside(face, () =>
        {
            canvas.Rim(face, 0, -5, skin.Darker(0.32f).Mix(blush, 0.35f).Fade(0.5f), 6);
            canvas.Rim(face, 0, 1.5f, skin.Lighter(0.35f).Fade(0.5f), 1.5f);
            canvas.Rim(face, -3, 0, skin.Darker(0.25f).Fade(0.3f), 5);
            // The fringe's shadow on the forehead gives the face its depth.
            if (person.Rear != Rear.Scarf) canvas.Fill(Hair.Frame(person).Move(0, 6), skin.Darker(0.45f).Mix(blush, 0.2f).Fade(0.42f), 4);
            // Grown is asked before boy, so a person with both flags gets 0.22.
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                canvas.Fill(Shape.Oval(side * 37, 27, 14, 10), blush.Fade(grown ? 0.22f : boy ? 0.28f : 0.42f), 6);
            if (person.Extra.HasFlag(Extra.Freckles))
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-42, 24), (-36, 28), (-30, 23), (-25, 28), (-36, 20), (42, 24), (36, 28), (30, 23), (25, 28), (36, 20), (-4, 22), (5, 21)])
                    canvas.Fill(Shape.Circle(x, y, 1.4f), skin.Darker(0.42f).Fade(0.6f));
        });

        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Eye(canvas, person, side, skin);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Brow(canvas, person, side);

        canvas.Fill(Shape.Oval(0, 26, 5, 3.4f), skin.Darker(0.35f).Mix(blush, 0.3f).Fade(0.5f), 1.6f);
        canvas.Fill(Shape.Oval(-1, 21.5f, 3.4f, 2.8f), Palette.White.Fade(dark ? 0.4f : 0.75f), 1.3f);
        Mouth(canvas, person, skin);
    }

    static void Brow(SKCanvas canvas, Person person, float side)
    {
        // With a scarf, Person.Hair holds the colour of the cloth, so the brows fall back on a
        // fixed brown.
        var hair = person.Rear == Rear.Scarf ? Person.DarkBrown : person.Hair;
        var colour = hair.Mix(new SKColor(0xFF5A3020), 0.45f).Darker(0.12f);
        var thick = person.Extra.HasFlag(Extra.Boy) ? 1.5f : 1;
        // The shape grows by 0.7, or by 1.05 for a boy, and is flipped last for the left side.
        canvas.Fill(Shape.Path($"M11 -23 C18 -30 33 -31 45 -20 C34 -26.5 21 -25.5 13 -20 C10 -19 9 -21 11 -23 Z").Grow(0.7f * thick).Scale(side, 1), colour.Fade(0.95f));
    }

    static void Eye(SKCanvas canvas, Person person, int side, SKColor skin)
    {
        // Person.Iris has to be a valid index into Irises. Numbers 4 and 5 get a warm tone mixed
        // into their glow, the others a lighter shade of their own.
        var iris = Kit.Face.Irises[person.Iris];
        var glow = person.Iris is 4 or 5 ? iris.Mix(new SKColor(0xFFF2A24E), 0.62f) : iris.Lighter(0.55f);
        var lash = new SKColor(0xFF35192A);
        var size = person.Eyes * (person.Extra.HasFlag(Extra.Grown) ? 0.86f : person.Extra.HasFlag(Extra.Boy) ? 0.9f : 1);
        canvas.Save();
        // Moving comes before scaling, so an eye grows about its own middle at (±25.5, 5). The
        // other way round, Person.Eyes would also change the distance between the eyes.
        canvas.Translate(side * 25.5f, 5);
        canvas.Scale(size);

        // The shapes are written for the eye on the right; highlights stay where the light comes from.
        var opening = Shape.Path("M-15.5 3 C-14 -12 -4 -18 4 -17.5 C13 -16.5 18 -9 18.5 -1 C17 10 9 16 1 16 C-7 16 -14 11 -15.5 3 Z").Scale(side, 1);
        canvas.Fill(opening, new SKColor(0xFFF3EEFA), Palette.White);
        canvas.Inside(opening, () =>
        {
            // Sets both irises half a unit nearer the nose.
            var x = side * -0.5f;
            // The largest oval goes first: about 1.4 of it stays visible as a dark ring round the
            // iris, and the pupil has to come after the glow.
            canvas.Fill(Shape.Oval(x, 0, 14.4f, 16.6f), iris.Darker(0.8f));
            canvas.Fill(Shape.Oval(x, 0.6f, 13, 15.2f), iris.Darker(0.62f), iris, glow);
            canvas.Fill(Shape.Oval(x, 9, 8.5f, 5), glow.Lighter(0.45f).Fade(0.75f), 2);
            canvas.Fill(Shape.Oval(x, -0.5f, 6.6f, 8), new SKColor(0xFF1D1029));
            canvas.Rim(opening, 0, 4.5f, Palette.Plum.Fade(0.5f), 2);
        });
        canvas.Fill(Shape.Oval(-4.5f, -6.5f, 4.2f, 4.8f), Palette.White);
        canvas.Fill(Shape.Circle(5, 6.5f, 2.2f), Palette.White.Fade(0.9f));

        var boy = person.Extra.HasFlag(Extra.Boy);
        canvas.Fill(Shape.Path("M-16 -2 C-13 -14 -4 -20.5 5 -20.5 C15 -20 21 -12 24.5 -4.5 C21 -5.5 18.5 -7 16.5 -9 C13 -14 9 -16 4 -16 C-4 -16.5 -11 -11 -14.5 -1 C-15.5 1 -16.5 0 -16 -2 Z").Scale(side, 1), lash);
        // The end points are multiplied by side one by one, as there is no path to flip before
        // Taper. At size 1 the outermost tip, x 28, lands at 53.5 on the face, inside the half
        // width of 57.
        if (!boy)
            foreach (var (x, y, toX, toY) in (ReadOnlySpan<(float, float, float, float)>)[(20, -9, 28, -11.5f), (16.5f, -13.5f, 23.5f, -18.5f), (11.5f, -17, 16, -23)])
                canvas.Fill(Shape.Taper(new(side * x, y), 1.6f, new(side * toX, toY), 0.4f), lash);
        canvas.Line(Shape.Path("M-9 14 C-3 18 7 18 14 11").Scale(side, 1), skin.Darker(0.5f).Fade(0.55f), 1.3f);
        canvas.Line(Shape.Path("M-13 -14 C-6 -23 7 -25 17 -17").Scale(side, 1), skin.Darker(0.4f).Fade(0.4f), 1.4f);
        canvas.Restore();
    }

    static void Mouth(SKCanvas canvas, Person person, SKColor skin)
    {
        var lip = person.Extra.HasFlag(Extra.Lipstick) ? new SKColor(0xFFE0425F) : skin.Mix(new SKColor(0xFFE2545F), person.Skin >= 5 ? 0.5f : 0.75f);
        var line = person.Skin >= 5 ? new SKColor(0xFF5A1F28) : new SKColor(0xFF8A2F3A);
        switch (person.Smile)
        {
            case Smile.Closed:
                canvas.Fill(Shape.Path("M-11 40.5 C-6 38 -3 37.5 0 39 C3 37.5 6 38 11 40.5 C7 49 -7 49 -11 40.5 Z"), lip);
                canvas.Fill(Shape.Oval(-1, 45, 4, 1.3f), Palette.White.Fade(0.45f), 0.6f);
                canvas.Line(Shape.Path("M-14 39 C-8 44 8 44 14 39"), line, 2.2f);
                break;
            case Smile.Cheeky:
                canvas.Fill(Shape.Path("M-9 42.5 C-2 46 8 44 14 38 C12 47 -4 51 -9 42.5 Z"), lip);
                canvas.Line(Shape.Path("M-11 41.5 C-3 45 9 43 16 36"), line, 2.2f);
                canvas.Line(Shape.Path("M17 33.5 C19 35 19.5 37 19 39"), line.Fade(0.6f), 1.6f);
                break;
            default:
                // Smiles other than Closed and Cheeky open the mouth, and Grin is the wider one.
                var wide = person.Smile == Smile.Grin ? 19f : 15;
                var open = Shape.Path($"M{-wide} 37 C{-wide * 0.5f} 40 {wide * 0.5f} 40 {wide} 37 C{wide * 0.85f} 54 {-wide * 0.85f} 54 {-wide} 37 Z");
                // The lip is a larger copy beneath the dark opening, so a border of about 1.5
                // remains.
                canvas.Fill(open.Grow(1.5f), lip);
                canvas.Fill(open, new SKColor(0xFF7E2536));
                canvas.Inside(open, () =>
                {
                    canvas.Fill(Shape.Oval(0, 52, wide * 0.55f, 6.5f), new SKColor(0xFFF58A93));
                    // The teeth start at y 33, above the mouth, and leave it to the clip to fit
                    // them to the upper lip. In the middle they reach down to about 42.4 and the
                    // tongue begins at 45.5, so a dark gap stays between them.
                    canvas.Fill(Shape.Path($"M{-wide} 33 H{wide} V39 C{wide * 0.5f} 43.5 {-wide * 0.5f} 43.5 {-wide} 39 Z"), Palette.White);
                });
                break;
        }
    }
}
