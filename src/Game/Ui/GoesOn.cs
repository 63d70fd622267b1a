namespace Game;

/// <summary>What the game shows by itself goes on when it is over, or when a finger taps beside all buttons: then the next moment comes.
/// The first time an arrow tells so.</summary>
public sealed class GoesOn : IWait
{
    /// <summary>So early the player has seen nothing of it yet: that tap was meant for what came before, or is the second half of a double
    /// one.</summary>
    const double TooEarly = 0.35;

    readonly double begun = Clock.Time;
    readonly IWait shown;
    readonly float seconds;

    GoesOn(IWait shown, float seconds) => (this.shown, this.seconds) = (shown, seconds);

    public static GoesOn After(float seconds) => new(Wait.Seconds(seconds), seconds);

    /// <summary>Waits for `shown` to end or for a tap. After a tap the caller stops what is still being shown. `about` is how many seconds it takes,
    /// if known.</summary>
    public static GoesOn After(IWait shown, float about = float.PositiveInfinity) => new(shown, about);

    /// <summary>True if a tap has ended it, so that its end was never seen.</summary>
    public bool Tapped { get; private set; }

    public bool Over
    {
        get
        {
            if (Tapped || shown.Over) return true;
            var lasted = (float)(Clock.Time - begun);
            if (!OnArrow.IsKnown(left: seconds - lasted) || lasted < TooEarly || !FingerTaps) return false;
            OnArrow.Learn();
            return Tapped = true;
        }
    }

    static bool FingerTaps
    {
        get
        {
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Begun && HitTest.At(touch.Position) == null) return true;
            return false;
        }
    }
}
