namespace Game;

/// Four fingers spread and play in the air for joy, one after the other; all else the hand does goes on. Then it is over.
public sealed class GladFingers : Component
{
    const float Seconds = 1.5f, Spread = 7, Plays = 28, Quick = 15, Later = 0.9f;

    SceneObject[] fingers = [];
    float time;

    public static void Play(VimoRoleEntity whose) => whose.Object.Add<GladFingers>(glad =>
        glad.fingers = [.. Enumerable.Range(1, 4).Select(finger => whose.Dress.GetBone($"Bip001 L Finger{finger}")!)]);

    protected override void OnLateUpdate()
    {
        time += Clock.Delta;
        var strength = Motions.Hop(time / Seconds);
        for (var i = 0; i < fingers.Length; i++)
            fingers[i].LocalRotation *= Turn.FromAngles(new(0, (1.5f - i) * Spread * strength, -Plays * strength * MathF.Max(MathF.Sin(time * Quick - i * Later), 0)));
        if (time > Seconds) Destroy();
    }
}
