using Game;

namespace Robot;

/// <summary>What a hand that likes keys better than taps presses for a button.</summary>
static class Keyboard
{
    /// <summary>Seconds after which a key that is held strikes again, as the window tells it.</summary>
    public const float Repeats = 0.5f;

    /// <summary>Enter for what leads on, Escape for what closes a card or leads home, and none where only a finger helps.</summary>
    public static Key? For(Vector2 place)
    {
        var button = OnScreen.Under(place).Select(thing => thing.Get<VimoUINormalButton>()).FirstOrDefault(button => button != null);
        if (button?.Get<Calling>() != null) return Key.Enter;
        return button is { UseButtonID: true, ButtonID: VimoUIButtonID.Common_Back or VimoUIButtonID.Popup_Close } ? Key.Back : null;
    }
}
