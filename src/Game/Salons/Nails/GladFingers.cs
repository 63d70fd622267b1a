namespace Game;

/// Her hand is alive: it plays with its fingers when it is tickled, and now and then while nobody does anything. For whoever works on it
/// it keeps still.
public sealed class GladFingers : Component
{
    const float Seconds = 1.5f, Spread = 7, Plays = 28, Quick = 15, Later = 0.9f;

    /// By itself it plays less, when no finger has come for so long, and then again.
    const float Softly = 0.5f, Idle = 4, Again = 6;

    /// How far from her bones a tap is felt, in metres.
    const float Near = 0.014f;

    public VimoRoleEntity Her = null!;

    /// A finger that is looked at from close by would leave the picture.
    public Func<bool> Lies = () => true;

    SceneObject wrist = null!;
    SceneObject[] fingers = [];
    float time = Seconds, strength;

    protected override void OnStart()
    {
        wrist = Her.Dress.GetBone(RestingHand.Wrist)!;
        fingers = [.. Enumerable.Range(1, 4).Select(finger => Her.Dress.GetBone($"Bip001 L Finger{finger}")!)];
        Object.Add<TapRecogniser>(tap => tap.Longest = Ticklish.Tap).Seen += tap => { if (Feels(tap.Position)) Laugh(); };
    }

    protected override void OnLateUpdate()
    {
        if (!Lies()) time = Seconds;
        else if (HandTool.AtWork != null) strength *= 0.6f;
        else if (time > Seconds + Again && TouchLight.Idle > Idle) (time, strength) = (0, Softly);

        time += Clock.Delta;
        if (time >= Seconds) return;
        var now = strength * Motions.Hop(time / Seconds);
        for (var i = 0; i < fingers.Length; i++)
            fingers[i].LocalRotation *= Turn.FromAngles(new(0, (1.5f - i) * Spread * now, -Plays * now * MathF.Max(MathF.Sin(time * Quick - i * Later), 0)));
    }

    void Laugh()
    {
        (time, strength) = (0, 1);
        VimoAudio.PlaySound(Her.Voice("voice/player@salon_smile"));
    }

    bool Feels(Vector2 finger)
    {
        if (time < Seconds || !Lies() || TouchLock.Closed || HandTool.AtWork != null || Camera.Main is not { } eye || HitTest.At(finger) is { Color.A: > 0 }) return false;
        var near = Near * eye.PixelsPerMetre(wrist.Position);
        return fingers.Any(first => IsNear(Vector3.Lerp(wrist.Position, first.Position, 0.5f)) || first.Subtree().Any(bone => IsNear(bone.Position)));

        bool IsNear(Vector3 place) => eye.ToScreen(place) is var seen && Vector2.Distance(new(seen.X, seen.Y), finger) < near;
    }
}
