namespace Game;

/// <summary>A grey button for what can't be done yet. Pressed, it tilts, and then what is still missing hops, so that she sees what to do
/// first.</summary>
public sealed class NotYetButton : Component, IPressHandler
{
    public SceneObject Missing = null!;

    Tween? answer;

    void IPressHandler.OnPressed(PointerEvent pointer)
    {
        if (answer is { Over: false }) return;
        answer = Answer(Object, Missing);
    }

    /// <summary>Answers a tap on anything that she can't have yet: the thing tilts, then what is missing hops.</summary>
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

    /// <summary>Where the missing thing is a field to type in, the cursor goes there.</summary>
    void IPressHandler.OnReleased(PointerEvent pointer) => Missing.Get<InputField>()?.Begin();
}
