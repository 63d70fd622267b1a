/*
 * Models the signs for the tabs of the face creator as small toys and writes them as stickers.
 * Make hands a toy for each sign to Keep, which renders it once and stores the picture under two
 * names. Brow, Iris, Noses and Skins build theirs here, while lashes and lips come from
 * PaintShelf. The sign for whole faces is made in Choices, from photographs.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Portraits;

/// <summary>The tabs of the face creator: one part of a face each, as large and plain as a toy, so that nobody takes a brow for an eye.</summary>
static class FaceSigns
{
    static readonly Stuff ink = Stuff.Plastic(new(0xFF3A2038)), white = Stuff.Glossy(new(0xFFFFFBF8));

    [Makes("icons/face signs")]
    static void Make(Output to)
    {
        Keep("eyebrows", Brow());
        Keep("coloreye", Iris());
        Keep("eye", PaintShelf.Lashes("#2B1B2C"));
        Keep("mouth", PaintShelf.Lips("#FF5F7E"));
        Keep("nose", Noses());
        Keep("skin", Skins());

        // One rendering serves both names, so the two files can't differ. The sticker is disposed
        // of after the second is written.
        void Keep(string name, Toy toy)
        {
            using var sticker = PaintShelf.Sticker(toy);
            to.Png($"Sprite/Category/icon_{name}", sticker);
            to.Png($"Sprite/Category/icon_{name}_xz", sticker);
        }
    }

    static Toy Brow()
    {
        var toy = new Toy();
        toy.Cushion(Shape.Path("M-88 -8 C-62 -64 10 -84 92 -26 C60 -32 -10 -44 -58 8 C-72 22 -94 12 -88 -8 Z"), 20, 6, Stuff.Plastic(new(0xFF9A5B30)));
        // The thickness follows half a sine wave: 5 at both ends, 10 in the middle.
        toy.Rod(t => 5 + 5 * MathF.Sin(t * MathF.PI), ink, new(-62, -26, 0), new(-34, -50, 0), new(6, -56, 0), new(44, -48, 0), new(72, -24, 0));
        return toy;
    }

    /// <summary>All colours that there are, round one pupil.</summary>
    static Toy Iris()
    {
        var (toy, colors) = (new Toy(), ((uint[])[0xFF3FA8F7, 0xFF9B6CF3, 0xFFFF6FA8, 0xFFF0A030, 0xFF62CB3D, 0xFF1FC2B7]).Select(color => Stuff.Glossy(new(color))).ToArray());
        var ball = toy.At(0, 0, 0, tilt: 90);
        ball.Turned(10, white, (0, -20), (92, -20), (92, -4), (0, 4));
        // 48 segments in runs of 8 give the six colours, i / 8 going from 0 to 5. Another number
        // of colours needs 8 segments for each, or the index runs past the array or leaves some
        // out.
        ball.Turned(10, 48, i => colors[i / 8], (76, 0), (74, 12), (40, 20), (0, 20));
        ball.Turned(6, ink, (0, 16), (36, 16), (34, 28), (0, 30));
        // Hung on the toy and not on the tilted ball, so it faces the front. At depth 34 it lies
        // before the pupil, which ends at 30.
        toy.At(-28, 32, 34).Cushion(Shape.Circle(0, 0, 17), 6, 2, white, 30);
        return toy;
    }

    /// <summary>Two, for a single one would have somebody's colour.</summary>
    static Toy Noses()
    {
        var toy = new Toy();
        Nose(toy.At(-34, 20, 0, size: 0.8f), new(0xFFFFC9A8));
        // Depth 60 puts this one in front where the two overlap.
        Nose(toy.At(34, -20, 60, size: 0.8f), new(0xFFB87248));
        return toy;
    }

    /// <summary>
    /// Tip and nostrils are mixed from the skin colour, so one colour is enough for a whole nose.
    /// </summary>
    static void Nose(Toy toy, SKColor skin)
    {
        toy.Cushion(Shape.Path("M-18 -52 C-14 -66 14 -66 18 -52 C22 -30 38 -14 62 6 C88 28 70 66 40 58 C24 74 -24 74 -40 58 C-70 66 -88 28 -62 6 C-38 -14 -22 -30 -18 -52 Z"), 40, 6, Stuff.Plastic(skin));
        toy.Ball(0, -22, 30, 40, Stuff.Glossy(skin.Mix(new(0xFFFF7A6A), 0.16f)));
        foreach (var side in (int[])[-1, 1]) toy.At(side * 34, -48, 36, lean: side * 18).Cushion(Shape.Oval(0, 0, 13, 8), 4, 2, Stuff.Matt(skin.Darker(0.5f)), 24);
    }

    static Toy Skins()
    {
        var toy = new Toy();
        // Middles 84 apart with a radius of 46 make the balls overlap by 8.
        foreach (var (x, y, color) in ((float, float, uint)[])[(-42, 42, 0xFFFFE0CC), (42, 42, 0xFFF2B48C), (-42, -42, 0xFFB87248), (42, -42, 0xFF6E4028)])
        {
            toy.Ball(x, y, 0, 46, Stuff.Glossy(new(color)));
            // At this offset the ball's surface is about 43 deep, so eyes at 42 are half sunk in.
            // The mouth at 44 lies just on it. With another radius both depths have to change.
            foreach (var side in (int[])[-1, 1]) toy.Ball(x + side * 15, y + 4, 42, 6, ink);
            toy.Rod(3.5f, ink, new(x - 12, y - 12, 44), new(x, y - 19, 44), new(x + 12, y - 12, 44));
        }
        return toy;
    }
}
