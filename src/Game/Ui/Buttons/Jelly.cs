namespace Game;

/// <summary>For things that look good enough to touch and are no buttons: they bounce under the finger, and nothing else happens.</summary>
public sealed class Jelly : Component, IPressHandler
{
    const float Seconds = 0.32f, Bounce = 0.09f;

    Vector3 full;
    Tween? bounce;

    protected override void OnWake() => full = Object.LocalScale;

    void IPressHandler.OnPressed(PointerEvent pointer)
    {
        if (bounce is { Over: false }) return;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        bounce = Tweens.Value(Object, 0, 1, Seconds, t =>
        {
            var high = Bounce * MathF.Sin(t * 2 * MathF.PI) * (1 - t);
            Object.LocalScale = full * new Vector3(1 + high, 1 + high * 0.6f, 1);
        }).InRealTime();
    }

    void IPressHandler.OnReleased(PointerEvent pointer) { }
}

/// <summary>Makes a picture of the interface bounce like jelly under the finger: `Kit.Icon(...).Bounces()`.</summary>
public static class JellyParts
{
    public static SceneObject Bounces(this SceneObject picture)
    {
        picture.Get<Image>()!.Touchable = true;
        return picture.With<Jelly>();
    }
}
