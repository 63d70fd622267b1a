namespace Game;

/// <summary>The gym: a grade, an explanation, and then the game, which can be paused at any time.</summary>
public sealed partial class GymSceneManager : GirlScene
{
    /// <summary>Nobody chooses before she has waved.</summary>
    const float Greets = 1.2f;

    /// <summary>After so many seconds without a finger the game pauses, or she would fall down for as long as nobody comes.</summary>
    const float Patience = 30;

    //                                                       twice  every
    static (int Ratio, float Delay) SettingsOf(GYMGrade grade) => grade switch
    {
        GYMGrade.Hard   =>                                  (50,    1.0333f),
        GYMGrade.Normal =>                                  (30,    1.0667f),
        _               =>                                  (10,    1.2f),
    };

    public SceneObject m_PausePanle = null!, btnHome = null!, btnPause = null!, perfectTextObj = null!;
    public SceneObject[] Counts = [];
    public GymCharacterController characterController = null!;
    public GymEye Eye = null!;
    public GymBeat Beat = null!;
    public GymFriends Friends = null!;
    public Group Prompts = null!, Answers = null!, Coins = null!;

    /// <summary>Where an invitation in this room leads.</summary>
    public VimoSceneID dialogButtonId = VimoSceneID.Contest;

    readonly List<string> HideGO = [];
    bool isSHowHowToPlay;
    Vector2 finger;
    float alone;

    [Inject] GymData gymData { get; set; } = null!;

    /// <summary>Here the next show's name lies in the lower corner, which is free. Above it sits a friend.</summary>
    protected override Vector2 NextShowAside => new(0, -172);

    // ------------------------------------------------------------------ coming in

    protected override void OnStart()
    {
        base.OnStart();
        ShowPausePanel(false);
        ShowPause(false);
        gymData.InitGymData();
        gymData.gameState = GYMGameState.None;
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        characterController.InitCharacter();
        gymData.m_CharacterControl = characterController;
        // Nobody trains in a jacket.
        foreach (var jacket in Girl.Dress.GetDressItemsByCategory("top").Select(set => set.ItemHolder.id).Where(id => id.Contains("jacket")))
        {
            HideGO.Add(jacket);
            Girl.Dress.SetDressItemsActive(jacket, false);
        }
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        characterController.Moves.Play("gym_hello");
        Friends.Cheer();
        Stage.After(Greets, this, () =>
        {
            if (VimoSceneSwitchControl.UnderWay) return;
            // The choice would cover half of the next show's name. It comes again at the end.
            eventTip.Hide();
            VimoMainController.ShowPopup("GymSelectGradePopup", IModalMaskType.NonMasked);
        });
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymSelectGrade.AddListener(SelectGradeHandler);
        gymData.gymStopGameSignal.AddListener(StopGame);
    }

    /// <summary>Called when the choice is made or closed: shows how to play, once a visit. Leaving the gym closes the popup too, but that is no
    /// choice.</summary>
    public void SelectGradeHandler()
    {
        if (isSHowHowToPlay || gymData.gameState == GYMGameState.Over) return;
        isSHowHowToPlay = true;
        (gymData.DoubleButtonRatio, gymData.delayTime) = SettingsOf(gymData.gymCrtGrade);
        VimoMainController.ShowPopup("GymHowToPlayPopup", IModalMaskType.NonMasked);
    }

    protected override void OnPopupClose(string key)
    {
        if (key != "howtoplay" || gymData.gameState == GYMGameState.Over)
        {
            base.OnPopupClose(key);
            return;
        }
        ShowPause(true);
        VimoAudio.StopBgMusic();
        foreach (var thing in Counts) thing.MoveY(Shown, 0.5f).With(Ease.OutBack);
        gymData.gymStartGameSignal.Dispatch();
    }

    void ShowPause(bool playing) => (btnHome.Active, btnPause.Active) = (!playing, playing);

    // ------------------------------------------------------------------ pause

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        base.OnButtonClickWithButtonName(button, name);
        switch (name)
        {
            case "GymBtnPause": setIsPause(true); break;
            case "GymBtnPlay": setIsPause(false); break;
            case "GymBtnHome":
                gymData.gameState = GYMGameState.Over;
                Standstill.Release(this);
                OnBackButtonClick();
                break;
            case "DialogButton":
                GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.invitationGoButton;
                GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.done;
                GameFlurry.m_SpecialSceneEntryFrom = SceneEntryFrom.From_Invite_Click;
                VimoMainController.EnterScene(dialogButtonId);
                break;
        }
    }

    /// <summary>Pauses the game, or lets it go on. Time and every sound stand still together, so the beat fits again afterwards.</summary>
    public void setIsPause(bool pause)
    {
        if (pause && gymData.gameState == GYMGameState.Start)
        {
            gymData.gameState = GYMGameState.Stop;
            Standstill.Hold(this);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_16);
            ShowPausePanel(true);
        }
        else if (!pause && gymData.gameState == GYMGameState.Stop)
        {
            ShowPausePanel(false);
            alone = 0;
            gymData.gameState = GYMGameState.Start;
            Standstill.Release(this);
        }
    }

    void ShowPausePanel(bool on)
    {
        m_PausePanle.LocalScale = new(on ? 1 : 0);
        m_PausePanle.GetBelow<Veil>()!.Strength = on ? 1 : 0;
        // They lie above the veil, like the bar to which they fly.
        Coins.Alpha = on ? 0 : 1;
        if (on) m_PausePanle.Find("Panel")!.PopUp(0.3f, 0.6f);
    }

    /// <summary>Pauses the game when nobody is there any more. A mouse that only moves is somebody, too.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (gymData.gameState != GYMGameState.Start) return;
        alone = Input.Touches.Count > 0 || Input.Position != finger ? 0 : alone + Clock.Delta;
        finger = Input.Position;
        if (alone > Patience) Pause(true);
    }

    /// <summary>Called for a tap during a pause. Who comes back goes on with her first tap, wherever it falls; who has paused the game herself uses
    /// the panel.</summary>
    void ComeBack()
    {
        if (alone > Patience) setIsPause(false);
    }

    /// <summary>When the window is left the game is paused. It goes on when the player wants it to.</summary>
    protected override void Pause(bool isPause)
    {
        base.Pause(isPause);
        if (isPause && !VimoMainController.isPopupShowing) setIsPause(true);
    }

    protected override bool OnBackButtonPress()
    {
        if (!btnPause.Active) return base.OnBackButtonPress();
        if (gymData.gameState == GYMGameState.Stop) setIsPause(false);
        else Pause(true);
        return true;
    }

    /// <summary>While she trains, only `GymBeat` plays a tune.</summary>
    protected override void PlayBgMusic()
    {
        if (gymData.gameState is GYMGameState.None or GYMGameState.Over) base.PlayBgMusic();
    }

    // ------------------------------------------------------------------ done

    public void StopGame()
    {
        ShowPause(false);
        // The last circles may still be there, and her star comes down just here. If she has just risen they are about to come back.
        Tweens.Cancel(Prompts.Object);
        Prompts.FadeTo(0, 0.3f);
        Friends.Cheer();
        // All her friends are to be seen beside her star.
        Eye.Object.MoveTo(GymEye.InFront, 0.8f).With(Ease.InOutSine);
        Beat.End();
        Stage.After(1, this, PlayBgMusic);
    }

    protected override void OnStarWon()
    {
        base.OnStarWon();
        if (!recordStateModel.HasKey("isNotFirstGym")) recordStateModel.SetData("isNotFirstGym", true);
        GameCenterData.Instance.AddGymCompleteTimes();
    }

    protected override void SceneComplete()
    {
        base.SceneComplete();
        perfectTextObj.MoveX(300, 0.3f);
        eventTip.Show(NextShowAside);
    }

    protected override void PlayEnd()
    {
        gymData.gameState = GYMGameState.Over;
        Standstill.Release(this);
        base.PlayEnd();
    }

    protected override void cleanCharacter()
    {
        characterController.Leave();
        foreach (var jacket in HideGO) Girl.Dress.SetDressItemsActive(jacket, true);
        base.cleanCharacter();
    }
}
