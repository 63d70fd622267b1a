namespace Game;

/// <summary>Signals that outlive scenes.</summary>
public static class VimoSignals
{
    /// <summary>Ends all story dialogs when the scene is over.</summary>
    public static readonly Signal VimoCloseAllStoryDialog = new();
}

/// <summary>What all scenes of the game share: her girl as she looks now, the way on that appears when something is done, the tune, and
/// what is remembered and told of the visit.</summary>
public abstract partial class GameGenericSceneBase : VimoGenericSceneBase
{
    [Inject] protected GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] protected GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] protected VimoGlobalRecordModel GlobalRecordModel { get; set; } = null!;
    [Inject] protected VimoRoleControl roleControl { get; set; } = null!;
    [Inject] protected ShapingRoleData shapingRoleData { get; set; } = null!;
    [Inject] protected ContestEventTipsControl eventTip { get; set; } = null!;
    [Inject] protected NailStateModel nailStateModel { get; set; } = null!;
    [Inject] StarWonSignal starWonSignal { get; set; } = null!;
    [Inject] FinishedStarCompleteSignal finishedStarCompleteSignal { get; set; } = null!;
    [Inject] VimoPopupClosedSignal popupCloseSignal { get; set; } = null!;
    [Inject] VimoRemovePopupSignal m_CloseSignal { get; set; } = null!;
    [Inject] UpdateRvStatusSignal rvStatusSignal { get; set; } = null!;
    [Inject] LocationClosedSignal locationClosedSignal { get; set; } = null!;

    /// <summary>The button that leads on. A scene may have none.</summary>
    public SceneObject? nextButton;

    /// <summary>The room that the button leads to.</summary>
    public VimoSceneID nextSceneId = VimoSceneID.Map;

    /// <summary>True if she shall look as she was born the next time she is created. Then it is false again. Whoever is known by then, perhaps
    /// from another computer, stays as she is.</summary>
    protected bool isCreateNewCharacter;

    /// <summary>The player's girl in this scene; null until she stands there.</summary>
    protected VimoRoleEntity m_CurRole { get; private set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        starWonSignal.AddListener(OnStarWon);
        finishedStarCompleteSignal.AddListener(SceneComplete);
        popupCloseSignal.AddListener(OnPopupClose);
        locationClosedSignal.AddListener(OnLocationClosed);
    }

    // ------------------------------------------------------------------ her girl

    /// <summary>She is there but not seen: each scene shows and poses her itself.</summary>
    protected override void initCharacter()
    {
        m_CurRole = CreateOrGetMainRole();
        m_CurRole.Object.Active = false;
        roleControl.CurRole = m_CurRole;
        if (nextButton != null) nextButton.Active = false;
    }

    protected VimoRoleEntity CreateOrGetMainRole()
    {
        var id = gameGlobalData.GetRoleId;
        var name = GameGlobalData.GetRoleConfigID(id);
        var role = roleControl.GetOrCreateMainRole(name, name, recordDress: true)!;
        ResetRoleTransform(role);
        role.Animation.BeginAnew();
        shapingRoleData.SetRoleData(role, id, isBaiscInfo: isCreateNewCharacter && !gameGlobalData.IsKnown(id));
        isCreateNewCharacter = false;
        HairSalonRoleControl.DealRoleHair(role);
        MakeupRoleControl.DealRoleMakeup(role);
        return role;
    }

    protected static void ResetRoleTransform(VimoRoleEntity role)
    {
        role.Object.LocalPosition = Vector3.Zero;
        role.Object.LocalAngles = Vector3.Zero;
        role.Object.LocalScale = Vector3.One;
    }

    /// <summary>She turns towards the target and stays upright, however high it is.</summary>
    protected static void MakeTransFaceTargetTrans(SceneObject who, SceneObject target)
    {
        Tweens.Cancel(who);
        who.Angles = new(0, Heading(who, target), 0);
    }

    protected static IEnumerator MakeTransFaceTarget(SceneObject who, SceneObject target, float time)
    {
        var from = who.Angles.Y;
        var by = MathF.IEEERemainder(Heading(who, target) - from, 360);
        yield return Tweens.Value(who, 0, 1, time, part => who.Angles = new(0, from + by * part, 0));
    }

    static float Heading(SceneObject who, SceneObject target)
    {
        var way = target.Position - who.Position;
        return float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
    }

    protected override void cleanCharacter()
    {
        CleanSelectCharacters();
        if (m_CurRole == null) return;
        m_CurRole.Animation.Stop();
        // The next room has other movements and other things to look at.
        m_CurRole.Animation.m_AniData = null;
        if (m_CurRole.Object.Get<Gaze>() is { } gaze) gaze.At = static () => null;
        m_CurRole.Object.SetParent(roleControl.Object, Placement.KeepLocal);
        ResetRoleTransform(m_CurRole);
        m_CurRole.Object.Active = false;
    }

    // ------------------------------------------------------------------ from entry to exit

    protected override void OnStart()
    {
        base.OnStart();
        ShowTips();
    }

    /// <summary>The next show is announced in the rooms where she gets ready for it, but not where she is ill or has a rest.</summary>
    void ShowTips()
    {
        if (Room.Of(gameGlobalData.CurSceneID) is { Thought: > 0, Readies: Readiness.None or Readiness.Trained }) eventTip.Show(NextShowAside);
        else eventTip.Hide();
    }

    /// <summary>How far the next show's name gives way to what a room has at its left edge.</summary>
    protected virtual Vector2 NextShowAside => default;

    /// <summary>Starts the room's tune, so that she hears the room as soon as she sees it.</summary>
    protected override void OnCurtainOpening()
    {
        base.OnCurtainOpening();
        PlayBgMusic();
    }

    protected override void PlayStart()
    {
        gameGlobalData.m_SceneScore = 0;
        recordStateModel.SetSceneTimes(gameGlobalData.CurSceneID);
        TellOfEntry();
    }

    protected override void PlayEnd()
    {
        VimoAudio.StopBgMusic();
        TellOfExit();
        VimoSignals.VimoCloseAllStoryDialog.Dispatch();
        m_CloseSignal.Dispatch();
        gameGlobalData.m_SceneScore = 0;
        nailStateModel.ClearTempUnlockFlags();
    }

    protected virtual void PlayBgMusic()
    {
        if (gameGlobalData.GetSceneBg(gameGlobalData.CurSceneID) is not { } music) return;
        if (Room.Of(gameGlobalData.CurSceneID)?.Tune is { } tune) VimoAudio.PlayBgMusic(tune);
        else VimoAudio.PlayBgMusic(music);
    }

    /// <summary>The publisher has shown something with a sound of its own; the scene's tune comes back.</summary>
    void OnLocationClosed(LocationResult result)
    {
        if (result.location == ApplicationLocation.AppLoaded && !result.sourceAssigned) return;
        // On the way into a room its tune comes as the curtain opens.
        if (VimoSceneSwitchControl.UnderWay) return;
        if (VimoAudio.IsOn) PlayBgMusic();
        else VimoAudio.StopAll();
    }

    protected virtual void OnPopupClose(string key) { }

    // ------------------------------------------------------------------ done

    /// <summary>Called when her star is won, before she sees it: all that depends on the star is kept together with it.</summary>
    protected virtual void OnStarWon()
    {
        var scene = gameGlobalData.CurSceneID;
        recordStateModel.SetData(scene.ToString(), recordStateModel.GetInt(scene.ToString()) + 1);

        if (Room.Of(scene) is not { Readies: not Readiness.None and var readies }) return;
        if (readies.HasFlag(Readiness.Trained)) gameGlobalData.fitnessUse = true;
        if (readies.HasFlag(Readiness.Healthy)) gameGlobalData.m_fitnessIAPUse = true;
        if (readies.HasFlag(Readiness.Rosy)) gameGlobalData.m_styleIAPUse = true;

        const int showsBefore = 3;
        if (recordStateModel.ShowCompleteTimes <= showsBefore || !recordStateModel.firstEnterScene(scene)) return;
        recordStateModel.SetFirstEnteredScene(scene, isFirst: false);
        gameGlobalData.m_FirstScore = true;
    }

    /// <summary>Called when she has seen her star: the way on appears. Whoever has gone home before misses nothing else.</summary>
    protected virtual void SceneComplete()
    {
        if (nextButton != null) StartRoutine(ShowBubble());
        SetNextButtonStatus(true);
        TellOfCompletion();
    }

    /// <summary>The button for the lower right corner that leads on to the next room.</summary>
    protected static SceneObject BuildNext(bool hops = false)
    {
        var next = Kit.GoButton("txt_next", VimoUIButtonID.Common_Complete, ButtonSize.Normal, sign: "play").Calls(hops).At(-177, 48);
        next.Name = "Next";
        return next;
    }

    protected void SetNextButtonStatus(bool enable)
    {
        if (nextButton == null || nextButton.Active == enable) return;
        nextButton.Active = enable;
        if (!enable) return;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_16);
        nextButton.LocalScale = Vector3.Zero;
        nextButton.ScaleTo(1, 1).With(Ease.OutElastic).Then(() => nextButton.ScaleTo(1.1f, 1).With(Ease.InOutSine).BackAndForth());
    }

    // ------------------------------------------------------------------ ways out

    protected override void OnButtonClickWithButtonId(VimoUINormalButton button, VimoUIButtonID id)
    {
        if (id == VimoUIButtonID.Common_Complete) GoOn();
        else if (id == VimoUIButtonID.ConsentForms_PrivacySettings) VimoMainController.ShowPopup("ConsentForms_PrivacySettings", IModalMaskType.NonMasked);
        else base.OnButtonClickWithButtonId(button, id);
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == Bubble) LeaveFor(thought, SceneEntryFrom.From_Thought_Bubble_Click, DeltaDNAEntryType.suggestionpopup);
        else base.OnButtonClickWithButtonName(button, name);
    }

    protected override void OnBackButtonClick()
    {
        GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.mapButton;
        GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.map;
        base.OnBackButtonClick();
    }

    protected void GoOn() => LeaveFor(nextSceneId, SceneEntryFrom.From_Done_Click, DeltaDNAEntryType.done);

    static void LeaveFor(VimoSceneID scene, SceneEntryFrom from, DeltaDNAEntryType entry)
    {
        GameFlurry.m_SpecialSceneEntryFrom = from;
        GameFlurry.m_CurDeltaDNAEntryType = entry;
        GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.done;
        VimoMainController.EnterScene(scene);
    }

    protected virtual void Pause(bool isPause) { }

    protected override void OnPause(bool paused)
    {
        if (paused) SendAppClosed();
        else StartRoutine(LookAtLocksAgain());
        Pause(paused);
    }

    IEnumerator LookAtLocksAgain()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        rvStatusSignal.Dispatch();
    }

    protected override void OnQuit()
    {
        GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.appClose;
        SendAppClosed();
    }
}
