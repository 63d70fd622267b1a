/*
 * Ties the strip's flight to the SpaNosestripControl above it: Begin stops the guide, Goal sends
 * the strip to EndPos, and Land starts the drying.
 */
namespace Game;

/// <summary>The strip on its tray, for her nose.</summary>
public sealed class SpaNosestripButton : SpaLandingButton
{
    SpaNosestripControl Control => Object.GetAbove<SpaNosestripControl>()!;

    protected override void Begin() => Control.StopsGuide();

    protected override (Vector3, float, float) Goal()
    {
        VimoAudio.PlaySound("sound_effect/spa_05_nosepaste_up");
        return (Control.EndPos, 0.6f, 0.4f);
    }

    protected override void Land() => Control.OnMoveEnd(onNose: true);
}
