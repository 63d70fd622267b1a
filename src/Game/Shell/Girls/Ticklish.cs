namespace Game;

/// <summary>Who taps her tickles her: she ducks away from the finger and laughs, whatever else she is doing.</summary>
public sealed class Ticklish : Component
{
    const float Seconds = 1.1f, Duck = 13, Nod = 3;

    /// <summary>Who rests a finger on her longer doesn't tickle her.</summary>
    public const double Tap = 0.35;

    /// <summary>How far from her bones she still feels a finger, and from the middle of her head; metres.</summary>
    const float Body = 0.07f, Head = 0.17f;

    VimoRoleEntity her = null!;
    Func<bool>? feels;
    float left, side = 1;
    bool felt;

    public bool Laughs => left > 0;

    /// <summary>Makes her ticklish, always or only while she `feels` anything.</summary>
    public static void Make(VimoRoleEntity her, Func<bool>? feels = null)
    {
        var ticklish = her.Object.GetOrAdd<Ticklish>();
        (ticklish.her, ticklish.feels) = (her, feels);
    }

    // She may jump while the finger is on her.
    protected override void OnWake()
    {
        Object.Add<FingerDown>().Seen += finger => felt = Feels(finger.Position);
        Object.Add<TapRecogniser>(tap => tap.Longest = Tap).Seen += tap => { if (left <= 0 && felt) Laugh(tap.Position); };
    }

    protected override void OnLateUpdate()
    {
        if (left <= 0) return;
        left = Math.Max(left - Clock.Delta, 0);
        var (past, strength) = (1 - left / Seconds, MathF.Sin(MathF.PI * MathF.Sqrt(left / Seconds)));
        her.Head.LocalRotation *= Turn.FromAngles(new(Nod * strength * MathF.Sin(past * 30), 0, Duck * side * strength));
        foreach (var (shape, weight) in ((string, float)[])[("blink", 100), ("cheekUp", 70), ("open", 45)]) her.Animation.Player.SetShape?.Invoke(shape, weight * Math.Min(1, 1.5f * strength));
    }

    void Laugh(Vector2 finger)
    {
        left = Seconds;
        side = finger.X < Camera.Main!.ToScreen(Middle).X ? 1 : -1;
        her.Say("salon_smile");
    }

    public Vector3 Middle => her.Head.ToWorld(new(0, 0.11f, 0));

    /// <summary>Whether she feels a finger there. What can be pressed lies before her and takes the finger first.</summary>
    bool Feels(Vector2 finger)
    {
        // Whoever is being painted keeps still. In a contest nothing disturbs her, and on the title she waves instead.
        if (HandTool.AtWork != null || feels?.Invoke() == false || !her.Animation.m_SoundEnable || Camera.Main is not { } eye || her.Dress.RootBone is not { } bones || HitTest.At(finger) is { Color.A: > 0 }) return false;
        var reach = eye.PixelsPerMetre(Middle);
        return Near(Middle, Head) || bones.Subtree().Any(bone => Near(bone.Position, Body));

        bool Near(Vector3 place, float far) => Vector2.Distance(eye.ToScreen(place).AsVector2(), finger) < far * reach;
    }
}
