using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class PauseTests : GameTest
{
    /// <summary>Else what counts on the clock could never end, and the pause never come back.</summary>
    [Fact]
    public void Time_goes_on_for_a_popup_that_covers_the_pause()
    {
        Templates.Register("test/over", () => Kit.Popup("over", "txt_done"));
        PausePopup.CreatePapupPopup();
        Seconds(1);
        Assert.Equal(0, Clock.Scale);
        var over = VimoMainController.ShowPopup<CommonGenericPopup>("test/over")!;
        Seconds(1);
        Assert.Equal(1, Clock.Scale);
        over.CloseBtnClick();
        Seconds(1);
        Assert.Equal(0, Clock.Scale);
        Scenes.FindPart<PausePopup>()!.CloseBtnClick();
        Seconds(1);
        Assert.Equal(1, Clock.Scale);
    }
}
