using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>What leads the eye: the pointing hand, lights, shades, and the plain shapes that the game tints itself.</summary>
static class Guides
{
    [Makes("ui/guides")]
    static void All(Output to)
    {
        // The fingertip is the middle of the picture: the game puts the hand where the child shall tap.
        to.InEachSkin("UI/hand", her => Picture.Centred(300, canvas => canvas.Sticker(() => Hand(canvas, her.Skin))));
        to.Png("UI/tap_ring", Picture.Centred(120, canvas =>
        {
            // Thin, for it grows, and pink at its edges: on white it must be seen, too.
            canvas.Line(Shape.Circle(0, 0, 52), Palette.Pink.Fade(0.55f), 6, 1.6f);
            canvas.Line(Shape.Circle(0, 0, 52), Palette.White, 2.6f);
        }));

        foreach (var (name, sign) in (ReadOnlySpan<(string, SKPath)>)[("left", Signs.Left), ("right", Signs.Right), ("up", Signs.Up), ("down", Signs.Down)])
            to.Png("UI/arrow_" + name, Picture.Centred(120, canvas => canvas.Sticker(() => canvas.Puff(sign.Scale(0.7f), Palette.Pink))));

        to.Png("UI/white", Picture.Draw(4, 4, canvas => canvas.Clear(Palette.White)));
        to.Png("UI/circle", Picture.Draw(100, 100, canvas => canvas.Fill(Shape.Circle(50, 50, 49.5f), Palette.White)));
        to.Stretching("UI/rounded", 64, 64, canvas => canvas.Fill(Shape.Box(-31.5f, -31.5f, 63, 63, 24), Palette.White), margin: 0);
        to.Png("UI/glow", Picture.Draw(128, 128, canvas => canvas.Fill(Shape.Circle(64, 64, 64),
            Effects.Glow(new(64, 64), 64, Palette.White, Palette.White.Fade(0.55f), Palette.White.Fade(0.2f), Palette.White.Fade(0.05f), Palette.White.Fade(0)))));
        to.Png("UI/shadow", Picture.Draw(120, 48, canvas => canvas.Fill(Shape.Oval(60, 24, 40, 9), Palette.Plum.Fade(0.42f), 6)));
        to.Stretching("UI/shadow_box", 40, 40, canvas => canvas.Fill(Shape.Box(-20, -20, 40, 40, 16), Palette.Plum.Fade(0.45f), 6));

        to.Png("UI/rays", Picture.Draw(400, 400, canvas =>
        {
            var rays = Shape.Circle(200, 200, 1);
            for (var i = 0; i < 12; i++) rays = rays.Join(Shape.Path("M200 200 L172 0 L228 0 Z").Turn(i * 30, 200, 200));
            canvas.Fill(rays, Effects.Glow(new(200, 200), 198, Palette.White.Fade(0.75f), Palette.White.Fade(0.45f), Palette.White.Fade(0)));
        }));

        // Shade with a soft hole, drawn large: one clear thing to look at.
        to.Png("UI/spotlight", Picture.Draw(200, 200, canvas => canvas.Fill(Shape.Box(0, 0, 200, 200),
            Effects.Glow(new(100, 100), 100, Palette.Night.Fade(0), Palette.Night.Fade(0), Palette.Night.Fade(0), Palette.Night.Fade(0.5f), Palette.Night.Fade(0.62f)))));

        // The shadow of the edge behind which a list runs on, gone at both sides: it suits any colour.
        to.Png("UI/list_fade", Picture.Draw(128, 18, canvas =>
        {
            canvas.Scale(1, 18f / 64);
            canvas.Fill(Shape.Box(0, 0, 128, 64), Effects.Glow(new(64, 0), 64, Palette.Plum.Fade(0.34f), Palette.Plum.Fade(0.2f), Palette.Plum.Fade(0.06f), Palette.Plum.Fade(0)));
        }));
    }

    static void Hand(SKCanvas canvas, SKColor skin)
    {
        canvas.Save();
        canvas.RotateDegrees(-28);
        canvas.Translate(0, 9);
        canvas.Puff(Shape.Box(-17, 84, 48, 26, 9), Palette.Pink, 3);
        canvas.Puff(Shape.Taper(new(-13, 62), 9, new(-26, 44), 7.5f), skin, 2.5f);
        var palm = Shape.Path("M-14 48 C-14 40 28 38 30 50 L30 74 C28 90 -10 92 -14 74 Z").Grow(4);
        canvas.Puff(palm.Join(Shape.Taper(new(0, 0), 8.6f, new(0, 56), 10)), skin, 3);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(29, 50), (19.5f, 45), (10, 43)])
            canvas.Puff(Shape.Taper(new(x, y), 7.4f, new(x - 1, y + 15), 7), skin, 2.5f);
        canvas.Fill(Shape.Box(-5, -6, 10, 10, 5), Palette.White.Fade(0.55f));
        canvas.Restore();
    }
}
