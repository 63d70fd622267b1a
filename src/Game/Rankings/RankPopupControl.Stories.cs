namespace Game;

// After each of her first four contests the mentor has something to say, once.
public sealed partial class RankPopupControl
{

    /// <summary>Noted when she has been asked for her name.</summary>
    public const string FirstStory = "RankStoryFirst";

    IEnumerator ShowRankStory()
    {
        var (key, story) = recordStateModel.ShowCompleteTimes switch
        {
            1 => (FirstStory, StartStoryFirst()),
            2 => ("RecordSecondStory", StartSecondStory()),
            3 => ("RankStoryThree", StartStoryThree()),
            4 => ("RankStoryFour", StartStoryFour()),
            _ => ("", null),
        };
        if (story == null || globalData.isSkipStory || recordStateModel.HasKey(key)) yield break;
        if (key != FirstStory) recordStateModel.SetData(key, 1);
        yield return story;
    }

    IEnumerator StartStoryFirst()
    {
        yield return MentorSays("txt_tutorial_1_24_mentor", "txt_tutorial_1_28_mentor");
        Tell("Insert_name", 24);
        yield return AskForName();
        // Only now: whoever leaves the game meanwhile is asked when she is back.
        recordStateModel.SetData(FirstStory, 1);
        // The mentor praises her name if she has chosen one.
        if (globalData.curRoleInfos.name != "You") yield return MentorSays("txt_tutorial_1_25_mentor");
        Tell("Rank_top_countries_open", 25);
        tabs[(int)RankButtonCategory.Country].Glow();
        rankCategoryBtnClick.Dispatch(RankButtonCategory.Country);
    }

    IEnumerator StartSecondStory()
    {
        VimoFlurry.LogEvent("Story_2_Start");
        Tell("Dialog_story2_start", 44);
        yield return MentorSays("txt_story_2_1_mentor");
        yield return SheSays("txt_story_2_1_player");
        yield return MentorSays("txt_story_2_2_mentor");
        // Led into the gym she closes the board, and this routine with it.
        try { yield return SheSays("txt_story_2_2_player", VimoSceneID.Gym); }
        finally { Tell("Dialog_story2_complete", 45); }
    }

    IEnumerator StartStoryThree()
    {
        VimoFlurry.LogEvent("Story_3_Start");
        yield return SheSays("txt_story_3_1_player");
        yield return MentorSays(VimoSceneID.CoverShoot, "txt_story_3_2_mentor");
    }

    IEnumerator StartStoryFour()
    {
        VimoFlurry.LogEvent("Story_4_Start");
        yield return MentorSays("txt_story_4_3_mentor");
        yield return SheSays("txt_story_4_4_player", VimoSceneID.Dressup);
    }

    IEnumerator MentorSays(params string[] texts) => MentorSays(VimoSceneID.None, texts);

    /// <summary>The mentor speaks. Her words lie low, below the tabs, and begin where the lines begin: what she speaks of stands in the list,
    /// and beside it the girl, who is proud of it.</summary>
    IEnumerator MentorSays(VimoSceneID leadsTo, params string[] texts)
    {
        var words = VimoStoryDialogDB.GeneralLeft(VimoStoryDialogDB.Mentor, texts);
        var scale = room.LocalScale.X;
        const float foot = 74;
        var height = leadsTo == VimoSceneID.None ? -28 : new[] { 32, -28, 92 }.FirstOrDefault(ButtonIsClear, 32);
        (words.itemRootPosition, words.TextRootPosition) = (new(-560 * scale, foot, 0), new(110 * scale, height, 0));
        Play("marks_joy");
        return Say(words, leadsTo);

        // Green on one of the coloured lines between the places it would hardly be seen.
        bool ButtonIsClear(int height) => !list.Lines.OfType<UnlockLine>().Any(line =>
            line.View is { } bar && MathF.Abs(Object.ToLocal(bar.Position).Y + Object.Rectangle!.Height / 2 - foot - height) < 60);
    }

    /// <summary>Says it with her own mouth, and with a button if it leads to a house. The words lie above her head, beside the way out, and
    /// leave room for the button below them.</summary>
    IEnumerator SheSays(string text, VimoSceneID leadsTo = VimoSceneID.None)
    {
        var (window, scale) = (Object.Rectangle!.Size, room.LocalScale.Y);
        var head = window.Y / 2 + (m_Origin.LocalPosition.Y + hers.LocalPosition.Y + HerHeight) * scale;
        // A pirouette would lift her head behind the button.
        Play("com_standby", WrapMode.Loop);
        yield return Say(VimoStoryDialogDB.Herself(new(window.X / 2 - 304, head + 36, 0), text), leadsTo);
        girl.Girl.Animation.SwitchAnimation();
    }

    /// <summary>Shows what somebody says, with a button when it invites her into a house.</summary>
    IEnumerator Say(VimoStoryDialogDataModel words, VimoSceneID leadsTo)
    {
        words.autoClose = true;
        if (leadsTo != VimoSceneID.None && VimoMainController.Instance.StartModule.IsBuilt(leadsTo))
        {
            words.OfferButton();
            // The town will remind her.
            recordStateModel.SendTo(leadsTo);
        }
        using var hold = TouchLock.Hold(this);
        yield return VimoStoryDialogManager.ShowDialog(words, () =>
        {
            if (leadsTo == VimoSceneID.Gym) Tell("Gym_entered", 46);
            GameFlurry.m_SpecialSceneEntryFrom = SceneEntryFrom.From_Invite_Click;
            GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.invitationGoButton;
            CloseBtnClick();
            goingTo = leadsTo;
        });
    }

    static void Tell(string step, int id) => GameFlurry.DeltaDNA_TutorialStepCompleted(step, id, isOptional: true);

    static IEnumerator AskForName()
    {
        var popup = VimoMainController.ShowPopup<ShapingNamePopup>("popups/ShapingNamePopup");
        if (popup != null) yield return Wait.Until(() => popup.Destroyed);
    }
}
