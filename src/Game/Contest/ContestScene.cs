using Game.Places;

namespace Game;

/// <summary>A contest: she chooses an apparatus, decorates the hall, puts her routine together, shows it, watches a rival, hears what the
/// judges say and stands on the podium. Each step has a view of its own, which comes when the step begins; here is what a step needs
/// of the scene itself. Virtual methods are for what is different at another place.</summary>
public abstract partial class ContestScene : GirlScene
{
    const float Filmed = 50, Choosing = 55;

    /// <summary>After so many seconds without anything to see or do after her show, the way home appears.</summary>
    const float Forgotten = 15;

    [Inject] protected ContestData contestData { get; set; } = null!;
    [Inject] protected ContestSteps steps { get; set; } = null!;
    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] GameTalkDialogCloseSignal talkDialogCloseSignal { get; set; } = null!;
    [Inject] protected ProgressData progressData { get; set; } = null!;
    [Inject] ILeaderboards leaderboards { get; set; } = null!;

    private protected SceneObject hall = null!;
    SceneObject cameras = null!;
    Camera eye = null!;
    GameDanceSelectDanceUIControl choice = null!;
    ContestPlayDanceUIControl hud = null!;
    GameTalkControl judge = null!;
    ContestPreviewControl? preview;
    PrizePanelControl prize = null!;

    /// <summary>The way to the town. During her show there is a pause instead.</summary>
    SceneObject home = null!;

    /// <summary>When there was last something to see or to do after her show.</summary>
    float entertained;

    public GameDanceSelectDanceUIControl Choice => choice;

    /// <summary>Builds the scene of a contest. `apparatus` is the view in which she chooses one, and lies below everything; `more` is what only this
    /// place has, and lies above.</summary>
    protected static SceneObject[] Build<T>(string place = "Places/GymHall", SceneObject? apparatus = null, Func<T, SceneObject>? more = null) where T : ContestScene, new()
    {
        var screen = Kit.Screen().With<GameMusicControl>();
        var scene = screen.Add<T>();
        scene.BackSceneID = VimoSceneID.Map;
        scene.GirlPlace = new("GirlPlace");
        scene.hall = Resources.Load<Template>(place)!.Build();
        scene.cameras = new("Cameras");
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }.With<Camera>().Is(out scene.eye);

        if (apparatus != null) screen.Add(apparatus);
        screen.Add(
            ContestDesignStageControl.Build(scene.hall),
            GameDanceSelectDanceUIControl.Build().Is(out scene.choice),
            ContestPlayDanceUIControl.Build().Is(out scene.hud),
            PrizePanelControl.Build().Is(out scene.prize),
            GameTalkControl.Build().Is(out scene.judge),
            Kit.Home().Is(out scene.home));
        if (more != null) screen.Add(more(scene));
        return [eye, scene.hall, scene.GirlPlace, scene.cameras, screen];
    }

    // ------------------------------------------------------------------ what is different elsewhere

    /// <summary>What she wears only here.</summary>
    protected virtual void Dress() { }

    protected virtual void Undress() { }

    /// <summary>How the contest begins.</summary>
    protected virtual void Begin() => steps.Happened(ContestEvent.Arrived);

    /// <summary>Her show counts, and here she pays for it: in the gym with her stars.</summary>
    protected virtual void Pay() { }

    protected virtual GameRoleID Coach => GameRoleID.Coach;

    /// <summary>What the two beside her on the podium wear only here.</summary>
    protected virtual void DressRival(VimoRoleEntity rival, int number) { }

    /// <summary>Builds the podium for the three best. The gym's stands before a curtain of its own, and GoToPodium puts the hall out of sight, where
    /// its tune goes on.</summary>
    protected virtual SceneObject BuildPodium() => VimoLoad.Instantiate("Places/Podium")!;

    protected virtual void GoToPodium(SceneObject hall) => hall.LocalPosition = new(0, -200, 0);

    /// <summary>What she is given before she goes home.</summary>
    protected virtual IEnumerator Reward() { yield break; }

    /// <summary>Her show counts: what she is given afterwards is owed to her, and the town gives it to her who leaves or breaks off before that.</summary>
    protected virtual void Earn() { }

    // ------------------------------------------------------------------ coming and going

    protected override void AddListeners()
    {
        base.AddListeners();
        stepSignal.AddListener(PartyStepCommand);
        talkDialogCloseSignal.AddListener(OnDialogClose);
        GameCameraAniControl.mainCamera = eye;
    }

    protected override void RemoveListeners()
    {
        (GameCameraAniControl.mainCamera, GameCameraAniControl.Star) = (null, null);
        base.RemoveListeners();
    }

    protected override void OnStart()
    {
        base.OnStart();
        View.Wide.Look(eye);
        HangFlags();
        if (Window.IsOpen) StartRoutine(TryLamps());
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        // Where the contest has begun behind the curtain, this was told before.
        if (contestData.CurDanceStep == ContestStep.None) ContestNews.Tell(ContestStep.Start, gameGlobalData);
        Begin();
    }

    protected override void PlayEnd()
    {
        EndPart();
        VimoAudio.StopSound();
        Stage.Protect(KeepWhatIsDue, nameof(KeepWhatIsDue));
        counted = false;
        var performed = contestData.CurDanceStep >= ContestStep.PlayDance;
        contestData.Clear();
        if (performed)
        {
            gameGlobalData.ForgetShow();
            progressData.CleanSceneFinishStar();
        }
        base.PlayEnd();
    }

    protected override void OnQuit()
    {
        Stage.Protect(KeepWhatIsDue, nameof(KeepWhatIsDue));
        base.OnQuit();
    }

    // ------------------------------------------------------------------ from step to step

    void PartyStepCommand(ContestStep step)
    {
        Girl.Object.Active = step is not (ContestStep.SelectType or ContestStep.DesignStage);
        if (step == contestData.CurDanceStep) return;
        TellOfPart(step);
        contestData.CurDanceStep = step;
        ContestNews.Tell(step, gameGlobalData);
        eye.FieldOfView = Choosing;
        home.Active = step is ContestStep.SelectType or ContestStep.DesignStage;
        switch (step)
        {
            case ContestStep.DesignStage:
                GameCameraAniControl.ClearCameraAnim();
                if (preview != null) preview.Leave();
                View.Wide.Place(hall);
                break;
            case ContestStep.DesignDance:
                GetReady();
                break;
            case ContestStep.PlayDance:
                if (preview != null) preview.DestorySelf();
                eye.FieldOfView = Filmed;
                StartRoutine(Perform());
                break;
            case ContestStep.SaveVideo:
                LookBesideHer();
                VimoMainController.ShowPopup("Popup/SaveVideoPopup", IModalMaskType.NonMasked);
                break;
            case ContestStep.CommercialBreak:
                Speak("txt_tutorial_1_14_judge_1", DanceDialogType.DanceDialogCommercialBreak);
                break;
            case ContestStep.ViewVideo:
                Speak(WordsForNext(), DanceDialogType.DanceDialogDanceVideo);
                break;
            case ContestStep.ShowFinalScore:
                HearJudges();
                break;
            case ContestStep.GetPride:
                StartRoutine(GetPride());
                break;
        }
    }

    /// <summary>She stands where she will perform, and is seen as a whole.</summary>
    void GetReady()
    {
        var view = Apparatus.Of(contestData.CurContestType)?.Waiting ?? View.Floor;
        view.Place(hall);
        view.Look(eye);
        Girl.Object.LocalAngles = default;
        Girl.Animation.Play(contestData.CurContestType == ContestType.BalanceBeam ? contestData.ContestBalanceStandBy : contestData.ContestStandBy);
        preview ??= Object.Add<ContestPreviewControl>();
        preview.Lanch(hall, new()
        {
            CurRole = Girl,
            ContestData = contestData,
            MainCamera = eye,
            CameraAnimRoot = cameras,
            StageParent = hall,
            DanceSkillUIControl = choice,
            Vector3List = [default, view.Eye, view.Angles],
        });
    }

    void OnDialogClose(DanceDialogType about)
    {
        ContestNews.Tell(contestData.CurDanceStep, gameGlobalData, judgeHeard: true);
        switch (about)
        {
            case DanceDialogType.DanceDialogDanceVideo:
                StartRoutine(ShowRival());
                break;
            case DanceDialogType.DanceDialogDanceResult:
                ShowMarks();
                break;
            case DanceDialogType.DanceDialogCommercialBreak:
                StartRoutine(VimoMainController.AdsControl.ShowInterstitial(BreakPlace, null, () => steps.Happened(ContestEvent.BreakOver)));
                break;
        }
    }

    protected override void OnPopupClose(string key)
    {
        base.OnPopupClose(key);
        switch (key)
        {
            case "SaveVideo":   StartRoutine(MeetJudges()); break;
            case "FinalScore":  steps.Happened(ContestEvent.MarksSeen); break;
            case "SharePopup":  StartRoutine(GoHome()); break;
        }
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        base.OnButtonClickWithButtonName(button, name);
        switch (name)
        {
            case "ToDesiginState": steps.Happened(ContestEvent.BackToHall); break;
            case "GotoSelectMove": steps.Happened(ContestEvent.HallReady); break;
            case "ShowCurSkill": choice.ShowCurSelectSkill(); break;
            case "ToDance" when contestData.CurDanceStep == ContestStep.DesignDance:
                choice.Finish();
                // Composing has made her a better dancer; until that is shown nothing else can be chosen.
                if (VimoMainController.ShowPopup(GoldScoreBarView.StarPopup, IModalMaskType.NonMasked).AppModalView is { } star) TouchLock.Hold(star);
                break;
            case "Pause": PausePopup.CreatePapupPopup(); break;
            case "MusicPause": PauseTune((GameMusicPauseButton)button); break;
        }
    }

    protected virtual bool IsEntertained => contestData.CurDanceStep < ContestStep.SaveVideo || VimoMainController.isPopupShowing || judge.DialogIsShow || recordManager.Showing || prize.Waits;

    /// <summary>Brings the way home when nothing has happened for a while: whatever has failed, she can always leave.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        AnswerFingers();
        if (IsEntertained) entertained = Clock.Time;
        else if (Clock.Time - entertained > Forgotten) home.Active = true;
    }

    /// <summary>While there is nothing to press, cameras flash in the stands for a finger.</summary>
    void AnswerFingers()
    {
        if (contestData.CurDanceStep < ContestStep.PlayDance) return;
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Begun && HitTest.At(touch.Position) == null) hall.GetBelow<Lamps>()?.Flash(0.7f, 40);
    }

    /// <summary>She has seen what composing has taught her: her show begins.</summary>
    protected override void SceneComplete() => steps.Happened(ContestEvent.RoutineReady);

    protected override void OnBackButtonClick()
    {
        // On her first show there is no hall to go back to.
        var first = contestData.CurDanceStep == ContestStep.DesignDance && recordStateModel.ShowCompleteTimes == 0;
        if (home.Active || first)
        {
            base.OnBackButtonClick();
            return;
        }
        switch (contestData.CurDanceStep)
        {
            case ContestStep.DesignDance:
                steps.Happened(ContestEvent.BackToHall);
                break;
            case ContestStep.PlayDance:
                PausePopup.CreatePapupPopup();
                break;
            case ContestStep.ViewVideo or ContestStep.CommercialBreak:
                judge.HideTalk();
                break;
            case ContestStep.GetPride:
                prize.HangByItself();
                break;
        }
    }

    /// <summary>Her show waits while the player is in another window.</summary>
    protected override void Pause(bool isPause)
    {
        base.Pause(isPause);
        if (isPause && contestData.CurDanceStep == ContestStep.PlayDance) PausePopup.CreatePapupPopup();
    }
}
