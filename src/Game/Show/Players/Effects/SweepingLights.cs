/*
 * Hangs one beam for each colour in a ring above its object and lets their lower ends circle on
 * the ground. OnWake creates the beams unseen, and OnLateUpdate places them anew each frame, so
 * they follow the object.
 */
namespace Game;

/// Coloured lamps under the roof that wander round her.
public sealed class SweepingLights : Component
{
    const float High = 9, Away = 5, Reach = 1.8f;

    static readonly Color[] colors = [Color.Hex("#FF8CC8"), Color.Hex("#8CDCFF"), Color.Hex("#FFE08C"), Color.Hex("#C79BFF"), Color.Hex("#9BF0B0")];

    LightBeam[] beams = [];
    float time;

    protected override void OnWake() => beams = [.. colors.Select(color =>
    {
        var beam = new SceneObject("Beam").With<LightBeam>(beam => (beam.Color, beam.Width) = (color.WithAlpha(0), 1.5f));
        Object.Add(beam);
        return beam.Get<LightBeam>()!;
    })];

    protected override void OnLateUpdate()
    {
        time += Clock.Delta;
        for (var i = 0; i < beams.Length; i++)
        {
            var turn = i * MathF.Tau / beams.Length;
            var (sin, cos) = MathF.SinCos(turn);
            // Each beam has its own speed, from 1.1 to 1.62 radians a second, so they drift apart.
            var (to, aside) = MathF.SinCos(time * (1.1f + 0.13f * i) + turn * 2);
            beams[i].From = Object.Position + new Vector3(sin * Away, High, cos * Away);
            beams[i].To = Object.Position + new Vector3(sin * Reach + to, 0, cos * Reach + aside);
            // Time serves as the opacity too: it rises from 0 to 0.75 within the first 0.75
            // seconds and stays there.
            beams[i].Color = beams[i].Color.WithAlpha(Math.Min(time, 0.75f));
        }
    }
}
