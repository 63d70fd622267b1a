/*
 * Holds the drawing code to three promises: the same drawing packs into the same bytes, a centred
 * picture is cut evenly round its middle, and a packed picture looks like the drawn one. Each test
 * draws its own small picture, so none depends on another.
 */
using SkiaSharp;
using Studio.Brush;
using Picture = Studio.Brush.Picture;

namespace Tests.Studio;

public sealed class PictureTests
{
    /// <summary>Uses blurs, gradients, outlines, cut shapes and chance, as every job of the studio does.</summary>
    static byte[] Sample()
    {
        // The dice are made anew from the same word in every call. Shared between calls they would
        // roll on, and the second picture would get other stars.
        var dice = new Dice("sample");
        using var picture = Picture.Centred(120, canvas =>
        {
            canvas.Jelly(Shape.Circle(0, 0, 36), Palette.Violet);
            canvas.Sticker(() =>
            {
                for (var i = 0; i < 5; i++) canvas.Puff(Shape.Star(dice.Between(-20, 20), dice.Between(-20, 20), 12), dice.Of(Palette.Sun, Palette.Pink, Palette.Teal));
            });
        });
        return Packing.Png(picture);
    }

    [Fact]
    public void The_same_drawing_gives_the_same_bytes() => Assert.Equal(Sample(), Sample());

    [Fact]
    public void A_centred_picture_keeps_its_middle_when_it_is_cut()
    {
        using var picture = Picture.Centred(100, canvas => canvas.Fill(Shape.Box(-10, -5, 40, 10), Palette.Pink));
        // The box reaches from -10 to 30 and from -5 to 5. The farther side counts for both, hence
        // 60 by 10 before scaling, and the left edge stays empty.
        Assert.Equal((2 * 30 * Picture.Scale, 2 * 5 * Picture.Scale), (picture.Width, picture.Height));
        Assert.Equal(Palette.Pink, picture.GetPixel(picture.Width / 2, picture.Height / 2));
        Assert.Equal(0, picture.GetPixel(0, picture.Height / 2).Alpha);
    }

    [Fact]
    public void A_stored_picture_looks_like_the_drawn_one()
    {
        using var drawn = Picture.Draw(80, 80, canvas => canvas.Sticker(() => canvas.Puff(Shape.Circle(40, 36, 20), Palette.Teal)));
        using var stored = SKBitmap.Decode(Packing.Png(drawn));
        for (var y = 0; y < drawn.Height; y++)
            for (var x = 0; x < drawn.Width; x++)
            {
                var (before, after) = (drawn.GetPixel(x, y), stored.GetPixel(x, y));
                // Cover must survive exactly, colour only as far as it shows: 30 steps of red at
                // alpha 25 weigh 2.9 and pass, at full cover they fail.
                Assert.Equal(before.Alpha, after.Alpha);
                // What reaches the screen is the colour times its cover.
                foreach (var (a, b) in new[] { (before.Red, after.Red), (before.Green, after.Green), (before.Blue, after.Blue) })
                    Assert.InRange(Math.Abs(a - b) * before.Alpha / 255f, 0, 3);
            }
    }
}
