/*
 * Checks the card on which the player names the girl, from opening it to the name kept in
 * GameGlobalData. The tests open ShapingNamePopup, let 0.7 seconds pass, drive it with taps, typed
 * text and keys, and wait again before they look at the result. ShapingNameChangeSignal shows what
 * was reported and how often, while the global data shows what was kept.
 */
using Game;
using Tests.Ui;

namespace Tests.Salons;

public sealed class NameTests : GameTest
{
    [Theory]
    [InlineData("Popup_Save")]
    [InlineData("Popup_Close")]
    [InlineData("Enter")]
    [InlineData("Back")]
    public void Without_a_name_there_is_nothing_to_save_and_every_way_out_keeps_one(string way)
    {
        List<string> names = [];
        Get<ShapingNameChangeSignal>().AddListener(names.Add);
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup")!;
        Seconds(0.7f);
        var save = popup.Find("Popup_Save")!;

        // A blank alone doesn't count as a name: Save reports nothing and the card stays open for
        // the rest of the test.
        Type(" ");
        Tap(save);
        Assert.Empty(names);
        Tap(popup.m_InputField.Object);
        Type("Mia <b>");
        if (way == "Enter") Input.PressKey(Key.Enter);
        else if (way == "Back") PressBack();
        else Tap(popup.Find(way)!);
        Seconds(0.7f);
        // Reported once, without the blank typed first, and with "<b>" kept as ordinary letters
        // whichever way the card was left.
        Assert.Equal(["Mia <b>"], names);
        Assert.Equal("Mia <b>", Get<GameGlobalData>().curRoleInfos.name);
        Assert.True(popup.Destroyed);
    }

    [Fact]
    public void Who_cannot_write_takes_the_girls_own_name()
    {
        List<string> names = [];
        Get<ShapingNameChangeSignal>().AddListener(names.Add);
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup")!;
        Seconds(0.7f);
        // The field already holds a name when the card opens, and saving untouched must report
        // just that one.
        var own = popup.m_InputField.Value;
        Tap(popup.Find("Popup_Save")!);
        Seconds(0.7f);
        Assert.NotEmpty(own);
        Assert.Equal([own], names);
        Assert.Equal(own, Get<GameGlobalData>().HerName);
    }

    /// <summary>Tab lies beside Q. Neither that nor Enter in the empty field ends her typing, and Escape closes the card at once.</summary>
    [Fact]
    public void The_keyboard_writes_her_name_whatever_she_hits()
    {
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup")!;
        Seconds(0.7f);
        // Backspace comes first to clear the offered name, so that Enter and Tab meet an empty
        // field.
        foreach (var key in (ReadOnlySpan<Key>)[Key.Backspace, Key.Enter, Key.Tab])
        {
            // Press and release lie in separate steps, so the field sees the key held for one of
            // them.
            Input.PressKey(key);
            Steps(1);
            Input.ReleaseKey(key);
            Steps(1);
        }
        Type("Mia");
        PressBack();
        Seconds(0.7f);
        Assert.Equal((true, "Mia"), (popup.Destroyed, Get<GameGlobalData>().HerName));
    }

    /// <summary>Who has typed nothing is asked again.</summary>
    [Theory]
    [InlineData("Mia", "Mia")]
    [InlineData("", "You")]
    public void A_closed_window_keeps_what_she_has_typed(string typed, string name)
    {
        VimoMainController.ShowPopup("popups/ShapingNamePopup");
        Seconds(0.7f);
        Type(typed);
        // Nothing is saved or closed before this, so quitting itself has to store the text for the
        // Restart.
        Stage.TellQuit();
        Restart();
        Assert.Equal(name, Get<GameGlobalData>().curRoleInfos.name);
    }

    [Fact]
    public void She_can_be_called_You()
    {
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup")!;
        Seconds(0.7f);
        popup.m_InputField.Value = "You";
        Tap(popup.Find("Popup_Save")!);
        Seconds(0.7f);
        // Trim lets blanks around the stored name pass. Plain "You" is also what a girl is called
        // when nothing was typed.
        Assert.Equal("You", Get<GameGlobalData>().HerName.Trim());
    }

    /// <summary>
    /// Up to two quick taps leave the offer standing as a whole, so "Mia" replaces "Cate". With a
    /// second after each tap and the End key the caret goes behind it, and typing gives "CateMia".
    /// </summary>
    [Theory]
    [InlineData(0, 0, "Mia")]
    [InlineData(1, 0, "Mia")]
    [InlineData(2, 0, "Mia")]
    [InlineData(2, 1, "CateMia")]
    public void Who_taps_the_offered_name_writes_her_own_in_its_place(int taps, float between, string name)
    {
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup")!;
        Seconds(0.7f);
        popup.m_InputField.Offer("Cate");
        // Beside it, as who hurried through the words before.
        Input.Press(new(20, 20));
        Steps(2);
        Input.Release();
        Steps(2);
        for (var i = 0; i < taps; i++)
        {
            Tap(popup.m_InputField.Object);
            Seconds(between);
        }
        if (between > 0) Input.PressKey(Key.End);
        // Empty input must not use up the offer; the next text still has to replace it.
        Type("");
        Type("Mia");
        Assert.Equal(name, popup.m_InputField.Value);
    }

    /// <summary>
    /// The step lets the field take the text in before the test goes on.
    /// </summary>
    static void Type(string text)
    {
        Input.Type(text);
        Steps(1);
    }
}
