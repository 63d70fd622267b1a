/*
 * Makes one beam per colour on waking and sets their ends anew in each late update, in a row
 * across the watching camera's view. Without a camera the beams and their clock stand still.
 */
namespace Game;

/// <summary>Coloured lamps under the roof, whose light wanders to and fro behind her.</summary>
public sealed class SweepingLights : Component
{
    /// <summary>Light fades on its way down; so much of it is left where she is.</summary>
    const float Left = 0.5f;

    const float High = 6.5f, Behind = 2.6f, Apart = 1.5f, Wander = 0.9f, Strength = 0.85f;

    static readonly Color[] colors = [Color.Hex("#FF6FC0"), Color.Hex("#6FD0FF"), Color.Hex("#FFFFFF"), Color.Hex("#B97DFF"), Color.Hex("#6FE8E0")];

    LightBeam[] beams = [];
    float time;

    protected override void OnWake() => beams = [.. colors.Select(color =>
    {
        var beam = new SceneObject("Beam").With<LightBeam>(beam => (beam.Color, beam.Width, beam.Left) = (color.WithAlpha(0), 0.95f, Left));
        Object.Add(beam);
        return beam.Get<LightBeam>()!;
    })];

    protected override void OnLateUpdate()
    {
        if (GameCameraAniControl.Watching is not { } camera) return;
        time += Clock.Delta;
        // Only the level direction counts. The tiny addition keeps the vector from being zero when
        // the camera looks straight down, which Normalize would turn into NaN.
        var ahead = Vector3.Normalize(camera.Object.Forward with { Y = 0 } + new Vector3(0, 0, 0.001f));
        var side = Vector3.Cross(Vector3.UnitY, ahead);
        for (var i = 0; i < beams.Length; i++)
        {
            // Centres the row: five beams stand at -3, -1.5, 0, 1.5 and 3.
            var aside = (i - (beams.Length - 1) / 2f) * Apart;
            // Each beam has its own pace and phase, so they don't swing in step.
            var sway = Wander * MathF.Sin(time * (1.3f + 0.17f * i) + i * 2);
            beams[i].From = Object.Position + ahead * Behind + side * aside + Vector3.UnitY * High;
            beams[i].To = Object.Position + ahead * Behind + side * (aside + 2 * sway);
            // Fades in from the alpha of 0 set in OnWake, reaching Strength after half a second.
            beams[i].Color = beams[i].Color.WithAlpha(Math.Min(time * 2, 1) * Strength);
        }
    }
}
