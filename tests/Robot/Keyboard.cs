using Game;

namespace Robot;

/// <summary>What a hand that likes keys better than taps presses for a button.</summary>
static class Keyboard
{
    /// <summary>Seconds after which a key that is held strikes again and again.</summary>
    public const float Repeats = 0.5f;

    /// <summary>Enter for what leads on, Escape for what closes a card or leads home, and none where only a finger helps.</summary>
    public static Key? For(Vector2 place)
    {
        var button = OnScreen.Under(place).Select(thing => thing.Get<VimoUINormalButton>()).FirstOrDefault(button => button != null);
        if (button?.Get<Calling>() != null) return Key.Enter;
        return button is { UseButtonID: true } && (button.ButtonID == VimoUIButtonID.Popup_Close || button.ButtonID == VimoUIButtonID.Common_Back && !IsCovered(button)) ? Key.Back : null;
    }

    /// <summary>As long as anything lies over a room, the key doesn't lead out of it.</summary>
    static bool IsCovered(VimoUINormalButton home) => VimoMainController.isPopupShowing && home.Object.GetAbove<AppModalView>() == null;
}
