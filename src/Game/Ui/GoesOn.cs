namespace Game;

/// What the game shows by itself goes on when it is over, or when a finger taps beside all buttons: then the next moment comes.
public sealed class GoesOn : IWait
{
    /// So early the player has seen nothing of it yet: that tap was meant for what came before, or is the second half of a double one.
    const double TooEarly = 0.35;

    readonly double begun = Clock.Time;
    readonly IWait shown;

    GoesOn(IWait shown) => this.shown = shown;

    public static GoesOn After(float seconds) => new(Wait.Seconds(seconds));

    /// After the tap the caller stops what is still being shown.
    public static GoesOn After(IWait shown) => new(shown);

    /// A tap has ended it, so its end was never seen.
    public bool Tapped { get; private set; }

    public bool Over => Tapped || shown.Over || (Tapped = Clock.Time - begun >= TooEarly && FingerTaps);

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
