using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class StoryDialogTests : GameTest
{
    static SceneObject? Dialog => Scenes.FindParts<VimoStoryDialogItemControl>().SingleOrDefault()?.Object;

    /// Only its own button leads on; a tap elsewhere, the back key and patience just end it.
    [Theory]
    [InlineData("StoryButton", true)]
    [InlineData("Ground", false)]
    [InlineData("back", false)]
    [InlineData("", false)]
    public void Only_its_own_button_leads_on(string how, bool leads)
    {
        var (ended, led) = (false, false);
        Routines.Start(null, Tell());
        Seconds(0.9f);
        using (TouchLock.Hold(Ui))
        {
            if (how == "back") PressBack();
            else if (how != "") Tap(Scenes.Find(how)!);
            Seconds(how == "" ? 6 : 1);
        }
        Assert.Equal((true, leads), (ended, led));
        Assert.Null(Dialog);

        IEnumerator Tell()
        {
            var words = VimoStoryDialogDB.GeneralRight("Ava", "txt_story_2_2_player");
            words.buttonEnable = true;
            yield return VimoStoryDialogManager.ShowDialog(words, () => led = true);
            ended = true;
        }
    }
}
