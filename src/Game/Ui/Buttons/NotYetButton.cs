namespace Game;

/// A grey button isn't dead: it tilts, and then what is missing hops. Nobody is scolded.
public sealed class NotYetButton : Component, IPressHandler
{
    public SceneObject Missing = null!;

    Tween? answer;

    void IPressHandler.OnPressed(PointerEvent pointer)
    {
        if (answer is { Over: false }) return;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        var (own, there) = (Object.LocalPosition, Missing.LocalPosition);
        answer = Tweens.Value(Object, 0, 0.72f, 0.72f, time =>
        {
            var tilt = Math.Min(time / 0.36f, 1);
            Object.LocalAngles = new(0, 0, 4.5f * MathF.Sin(tilt * MathF.Tau));
            Object.LocalPosition = own - new Vector3(0, 5 * Motions.Hop(tilt), 0);
            var hop = Motions.Hop((time - 0.22f) / 0.5f);
            Missing.LocalPosition = there + new Vector3(0, 16 * hop, 0);
            Missing.LocalScale = new(1 + 0.07f * hop);
        }).InRealTime();
    }

    /// The cursor stands in what is missing.
    void IPressHandler.OnReleased(PointerEvent pointer) => Missing.Get<InputField>()?.Begin();
}
