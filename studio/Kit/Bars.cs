/*
 * Draws the pieces of progress bars, a slider's knob and both states of a switch, and hands each
 * picture to the Output it is given. One pass makes the whole set and keeps no state; the switch
 * has its own builder because its two states differ in just colour and knob place. Layers go on
 * from back to front, as a later one covers what lies under it.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>Progress, sliders and switches.</summary>
static class Bars
{
    [Makes("ui/bars")]
    static void All(Output to)
    {
        to.Stretching("UI/bar_track", 48, 32, canvas =>
        {
            // A corner of 16 is half the height of 32, so the ends are half circles. The white
            // edge grows 3 beyond the 48 by 32 given to Stretching.
            var track = Shape.Box(-24, -16, 48, 32, 16);
            canvas.Shadow(track.Grow(3), 3, 3, 0.3f);
            canvas.Fill(track.Grow(3), Palette.White);
            canvas.Fill(track, new SKColor(0xFF8A5580), new SKColor(0xFFA2709A));
            canvas.Inside(track, () => canvas.Rim(track, 0, 3, Palette.Plum.Fade(0.5f), 2.5f));
        }, upwards: false);
        foreach (var (name, colour) in (ReadOnlySpan<(string, SKColor)>)[("pink", Palette.Pink), ("green", Palette.Green), ("gold", Palette.Sun), ("sky", Palette.Sky), ("grey", Palette.SoftInk.Lighter(0.45f))])
            to.Stretching("UI/bar_fill_" + name, 34, 26, canvas =>
            {
                // Half a unit inside 34 by 26 on each side: with a margin of 0 there is no room
                // beyond it for a smoothed edge.
                var fill = Shape.Box(-16.5f, -12.5f, 33, 25, 12.5f);
                canvas.Fill(fill, colour.Lighter(0.3f), colour, colour.Darker(0.12f));
                canvas.Fill(Shape.Box(-12, -9, 24, 7, 3.5f), Palette.White.Fade(0.5f));
            }, margin: 0, upwards: false);

        // Rides on the end of a filling bar.
        to.Png("UI/bar_flash", Picture.Draw(40, 40, canvas =>
        {
            canvas.Fill(Shape.Oval(20, 20, 18, 19), Effects.Glow(new(20, 20), 19, Palette.WarmWhite.Fade(0.9f), Palette.WarmWhite.Fade(0.35f), Palette.WarmWhite.Fade(0)));
            canvas.Fill(Shape.Oval(20, 20, 2.5f, 12), Palette.White, 1.5f);
        }));
        to.Png("UI/bar_light", Picture.Draw(60, 26, canvas =>
            canvas.Fill(Shape.Box(0, 0, 60, 26), Effects.Gradient(new(0, 0), new(60, 0), Palette.White.Fade(0), Palette.White.Fade(0.55f), Palette.White.Fade(0)))));

        to.Png("UI/slider_knob", Picture.Centred(90, canvas =>
        {
            canvas.Jelly(Shape.Circle(0, 0, 18), Palette.Pink);
            canvas.Fill(Shape.Circle(0, 0, 5), Palette.White.Fade(0.85f));
        }));
        to.Png("UI/toggle_on", Toggle(Palette.Green, 19));
        to.Png("UI/toggle_off", Toggle(Palette.SoftInk.Lighter(0.35f), -19));
    }

    /// <summary>
    /// The knob's value is where its middle lies, right of centre when positive. At 19, with a
    /// radius of 19, it ends at 38, 6 short of the track's end at 44.
    /// </summary>
    static SKBitmap Toggle(SKColor colour, float knob) => Picture.Centred(160, 100, canvas =>
    {
        var track = Shape.Box(-44, -23, 88, 46, 23);
        canvas.Shadow(track.Grow(3), 3, 3, 0.3f);
        canvas.Fill(track.Grow(3), Palette.White);
        canvas.Fill(track, colour.Darker(0.12f), colour);
        canvas.Inside(track, () => canvas.Rim(track, 0, 4, colour.Darker(0.6f).Fade(0.6f), 3));
        canvas.Shadow(Shape.Circle(knob, 0, 19), 3, 2, 0.4f);
        canvas.Puff(Shape.Circle(knob, 0, 19), Palette.Cream);
    });
}
