namespace Game;

/// After each of her first four contests the mentor has something to say, once.
public sealed partial class RankPopupControl
{
    const string Mentor = "judge_02";

    IEnumerator TellStory()
    {
        var (key, story) = recordStateModel.ShowCompleteTimes switch
        {
            1 => ("RankStoryFirst", FirstStory()),
            2 => ("RecordSecondStory", SecondStory()),
            3 => ("RankStoryThree", ThirdStory()),
            4 => ("RankStoryFour", FourthStory()),
            _ => ("", null),
        };
        if (story == null || globalData.isSkipStory || recordStateModel.HasKey(key)) yield break;
        recordStateModel.SetData(key, 1);
        yield return story;
    }

    IEnumerator FirstStory()
    {
        yield return MentorSays("txt_tutorial_1_24_mentor", "txt_tutorial_1_28_mentor");
        yield return AskForName();
        yield return MentorSays("txt_tutorial_1_25_mentor");
        rankCategoryBtnClick.Dispatch(RankButtonCategory.Country);
    }

    IEnumerator SecondStory()
    {
        yield return MentorSays("txt_story_2_1_mentor");
        yield return SheSays("txt_story_2_1_player");
        yield return MentorSays("txt_story_2_2_mentor");
        yield return SheSays("txt_story_2_2_player", VimoSceneID.Gym);
    }

    IEnumerator ThirdStory()
    {
        yield return SheSays("txt_story_3_1_player");
        yield return MentorSays(VimoSceneID.CoverShoot, "txt_story_3_2_mentor");
    }

    IEnumerator FourthStory()
    {
        yield return MentorSays("txt_story_4_3_mentor");
        yield return SheSays("txt_story_4_4_player", VimoSceneID.Dressup);
    }

    IEnumerator MentorSays(params string[] texts) => MentorSays(VimoSceneID.None, texts);
    IEnumerator MentorSays(VimoSceneID leadsTo, params string[] texts) => Say(VimoStoryDialogDB.GeneralLeft(Mentor, texts), leadsTo);
    IEnumerator SheSays(string text, VimoSceneID leadsTo = VimoSceneID.None) => Say(VimoStoryDialogDB.GeneralRight(globalData.GetRoleName(), text), leadsTo);

    /// With a button when there is somewhere to go.
    IEnumerator Say(VimoStoryDialogDataModel words, VimoSceneID leadsTo)
    {
        words.autoClose = true;
        words.buttonEnable = leadsTo != VimoSceneID.None && VimoMainController.Instance.StartModule.IsBuilt(leadsTo);
        using var hold = TouchLock.Hold(this);
        yield return VimoStoryDialogManager.ShowDialog(words, () =>
        {
            CloseBtnClick();
            goingTo = leadsTo;
        });
    }

    static IEnumerator AskForName()
    {
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup");
        if (popup != null) yield return Wait.Until(() => popup.Destroyed);
    }
}
