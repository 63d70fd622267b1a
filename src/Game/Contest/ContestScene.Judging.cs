using Game.Places;

namespace Game;

// What comes after her show: her coach, a rival, the judges, the podium and the way home.
public abstract partial class ContestScene
{
    VimoRoleEntity? m_RoleCoach;
    SceneObject? m_OriginRoleParent;

    /// <summary>What a judge says by turns: before the next gymnast, and before the marks.</summary>
    static readonly string[]
        beforeNext = ["txt_tutorial_1_14_judge", "txt_judge_next_2", "txt_judge_next_3", "txt_judge_next_4", "txt_judge_next_5"],
        beforeMarks = ["txt_tutorial_1_16_judge", "txt_judge_marks_2", "txt_judge_marks_3", "txt_judge_marks_4", "txt_judge_marks_5"];

    /// <summary>What a judge says before anything else when she has fallen.</summary>
    string comfort = "";

    // ------------------------------------------------------------------ with her coach

    /// <summary>She and her coach look round the hall, until the judges have something to say. From her second show on her coach has nearly
    /// reached her when they are seen.</summary>
    IEnumerator MeetJudges()
    {
        const float running = 1.2f;
        // The effects that she has added to her show go with their buttons.
        hud.Object.Destroy();
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        // Roses that still fly or lie there would soon vanish before everybody.
        GirlPlace.Find("RoseEffect")?.Destroy();
        foreach (var thing in (SceneObject[])[cameras, GirlPlace, Girl.Object, hall]) (thing.LocalPosition, thing.LocalAngles) = (default, default);
        BringCoach();
        contestData.MarksFilm = MarksFilm.Begin(hall, eye, Girl, m_RoleCoach, contestData.HardestGroup, contestData.HasFallen);
        comfort = contestData.HasFallen ? GameLocalization.Get("txt_judge_fall") : "";
        eye.FieldOfView = Choosing;
        var film = GameCameraAniControl.CreateCameraAnim("CameraAnim/camera@comon_look", cameras);
        var length = film != null ? film.Length : 0;
        var leftOut = recordStateModel.ShowCompleteTimes > 1 ? running : 0;
        GameCameraAniControl.GoToLast(length - leftOut);
        foreach (var one in (VimoRoleEntity?[])[Girl, m_RoleCoach])
            if (one != null) one.Animation.PlayList([new(contestData.CommonLook.AnimName, normalizedTime: leftOut / Math.Max(length, running)), contestData.CommonLookA]);
        yield return GoesOn.After(length * 0.6f - leftOut);
        ChangeRoleParent(toStage: true);
        contestData.StageParent = hall;
        steps.Happened(BreakDue ? ContestEvent.BreakDue : ContestEvent.JudgesReady);
    }

    void Speak(string words, DanceDialogType about)
    {
        GameCameraAniControl.ClearCameraAnim();
        contestData.MarksFilm!.Speak(ofHerShow: about != DanceDialogType.DanceDialogDanceResult);
        judge.ShowTalk(GameLocalization.Get(words), about, first: comfort, silent: about == DanceDialogType.DanceDialogDanceVideo ? SeeBoth : null);
        comfort = "";
    }

    /// <summary>The first of these words admire her routine: they are left out when she has fallen.</summary>
    string WordsForNext()
    {
        var words = Turns.Next("JudgeBeforeNext", beforeNext);
        return contestData.HasFallen && words == beforeNext[0] ? Turns.Next("JudgeBeforeNext", beforeNext) : words;
    }

    static ApplicationLocation BreakPlace => ApplicationLocation.NameToEvent(VimoAdsControl.Interstitial_In_Scene);

    /// <summary>The publisher has something to show before the rival comes.</summary>
    bool BreakDue => gameGlobalData.FirstTimeFlowFinished && VimoMainController.AdsControl.CanShowInterstitial(BreakPlace);

    /// <summary>The camera shows her face and her coach's.</summary>
    void SeeBoth()
    {
        contestData.MarksFilm!.Leave();
        eye.Look(Girl.Object.ToWorld(new(0.16f, 0.81f, 0)), Girl.Object, far: 5.2f, above: 3, lens: 14.2f);
    }

    /// <summary>The rival's film is over. While a judge speaks, podium and rivals are built.</summary>
    void HearJudges()
    {
        HallScreen.Cover(hall, false);
        if (m_OriginRoleParent != null) ChangeRoleParent(toStage: false);
        Speak(Turns.Next("JudgeBeforeMarks", beforeMarks), DanceDialogType.DanceDialogDanceResult);
        rivalsCome = StartRoutine(BringRivals());
    }

    void BringCoach()
    {
        if (m_RoleCoach != null) return;
        var id = GameGlobalData.GetRoleConfigID(Coach);
        m_RoleCoach = roleControl.CreateTempRole(id, id, GirlPlace, recordDress: false);
        if (m_RoleCoach == null) return;
        shapingRoleData.SetRoleData(m_RoleCoach, gameGlobalData.roleBasicInfos(Coach));
        m_RoleCoach.Animation.SetAnimatorController("ContestCoachAnimator");
        m_RoleCoach.Animation.m_SoundEnable = m_RoleCoach.Animation.m_AutoSwitchEanble = false;
        m_RoleCoach.Animation.m_CrossEnable = true;
        ArmRound.Of(m_RoleCoach, Girl);
    }

    /// <summary>A rival's film may move the hall. Meanwhile she, her coach and the camera belong to it and go along.</summary>
    void ChangeRoleParent(bool toStage)
    {
        if (toStage) m_OriginRoleParent ??= Girl.Object.Parent;
        else (hall.LocalPosition, hall.LocalAngles) = (default, default);
        var people = toStage ? hall : m_OriginRoleParent;
        Girl.Object.SetParent(people);
        if (m_RoleCoach != null) m_RoleCoach.Object.SetParent(people);
        eye.Object.SetParent(toStage ? hall : hall.Parent);
        if (!toStage) m_OriginRoleParent = null;
    }

    // ------------------------------------------------------------------ a rival

    /// <summary>She and her coach have smiled at each other. All look up at the screen of the hall, where a rival's show begins. She may
    /// vote on it.</summary>
    IEnumerator ShowRival()
    {
        const float seconds = 1;
        HallScreen.Cover(hall, true);
        eye.Object.MoveTo(View.Screen.Eye, seconds).With(Ease.OutCubic);
        eye.Object.TurnTo(View.Screen.Angles, seconds).With(Ease.OutCubic);
        Tweens.Value(eye, eye.FieldOfView, View.Screen.FieldOfView, seconds, lens => eye.FieldOfView = lens).With(Ease.OutCubic);
        yield return Wait.Seconds(seconds);
        yield return WatchRival();
    }

    // ------------------------------------------------------------------ the marks

    void ShowMarks()
    {
        // The marks have notes of their own, which tune and crowd would disturb.
        contestData.FadeTune(0, 0.8f);
        contestData.Murmur(0, within: 0.8f);
        contestData.MarksFilm!.Think();
        VimoMainController.ShowPopup("Popup/FinalScorePopup", IModalMaskType.NonMasked);
    }

    // ------------------------------------------------------------------ the way home

    /// <summary>She has looked at her picture. From her second show on she is asked how she likes the game.</summary>
    IEnumerator GoHome()
    {
        yield return Reward();
        var shows = recordStateModel.ShowCompleteTimes;
        yield return Wait.Seconds(0.5f);
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_17_RateUs_PopUp");
        if (shows > 1)
        {
            if (shows == 2) GameFlurry.DeltaDNA_TutorialStepCompleted("Gymnasium_rateus_open_second", 41, isOptional: true);
            QVPRateUs.Popup();
            while (VimoMainController.isPopupShowing) yield return null;
            yield return Wait.Seconds(0.1f);
        }
        GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.done;
        GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.done;
        VimoMainController.EnterScene(BackSceneID);
        ContestNews.Tell(ContestStep.None, gameGlobalData);
    }
}
