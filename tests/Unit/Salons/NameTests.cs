using Game;
using Tests.Ui;

namespace Tests.Salons;

public sealed class NameTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_name_there_is_nothing_to_save(bool byKey)
    {
        List<string> names = [];
        Get<ShapingNameChangeSignal>().AddListener(names.Add);
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup")!;
        Seconds(0.7f);
        var save = popup.Find("Popup_Save")!;

        Type(" ");
        Tap(save);
        Assert.Empty(names);
        Tap(popup.m_InputField.Object);
        Type("Mia <b>");
        if (byKey) Input.PressKey(Key.Enter);
        else Tap(save);
        Seconds(0.7f);
        Assert.Equal(["Mia <b>"], names);
        Assert.Equal("Mia <b>", Get<GameGlobalData>().curRoleInfos.name);
        Assert.True(popup.Destroyed);
    }

    static void Type(string text)
    {
        Input.Type(text);
        Steps(1);
    }
}
