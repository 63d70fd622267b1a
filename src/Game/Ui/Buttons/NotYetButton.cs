namespace Game;

/// A grey button isn't dead: it tilts, and then what is missing hops. Nobody is scolded.
public sealed class NotYetButton : Component, IPressHandler
{
    public SceneObject Missing = null!;

    Tween? answer;

    void IPressHandler.OnPressed(PointerEvent pointer)
    {
        if (answer is { Over: false }) return;
        answer = Answer(Object, Missing);
    }

    /// The same answer for anything else that she can't have yet.
    public static Tween Answer(SceneObject thing, SceneObject missing)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        var (own, there) = (thing.LocalPosition, missing.LocalPosition);
        return Tweens.Value(thing, 0, 0.72f, 0.72f, time =>
        {
            var tilt = Math.Min(time / 0.36f, 1);
            thing.LocalAngles = new(0, 0, 4.5f * MathF.Sin(tilt * MathF.Tau));
            thing.LocalPosition = own - new Vector3(0, 5 * Motions.Hop(tilt), 0);
            var hop = Motions.Hop((time - 0.22f) / 0.5f);
            missing.LocalPosition = there + new Vector3(0, 16 * hop, 0);
            missing.LocalScale = new(1 + 0.07f * hop);
        }).InRealTime();
    }

    /// When words are missing, the cursor goes to their field.
    void IPressHandler.OnReleased(PointerEvent pointer) => Missing.Get<InputField>()?.Begin();
}
