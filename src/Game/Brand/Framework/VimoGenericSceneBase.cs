namespace Game;

/// <summary>Runs a scene: sets it up, plays it, takes it down, and hears its buttons and the back key.</summary>
public class VimoGenericSceneBase : BackKeyView
{
    /// <summary>Where the back key leads; from a scene without it, out of the game.</summary>
    public VimoSceneID BackSceneID;

    protected VimoSceneID m_SceneID;

    [Inject] protected VimoGlobalData GlobalData { get; set; } = null!;
    [Inject] protected VimoSceneLoadingFinishSignal loadFinishedSignal { get; set; } = null!;
    [Inject] protected VimoSceneLoadingStartSignal loadStartSignal { get; set; } = null!;
    [Inject] protected VimoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;
    [Inject] protected VimoSceneModuleBase sceneModule { get; set; } = null!;

    protected VimoMainController m_MainController => VimoMainController.Instance;

    /// <summary>True when the scene's set-up has failed.</summary>
    public bool IsBroken { get; private set; }

    protected override void OnRegister()
    {
        base.OnRegister();
        sceneModule.SceneManager = this;
        m_SceneID = sceneModule.Data.sceneId;
        // The framework hears of the scene too; the back key stays here.
        Object.Add<SceneController>(scene =>
        {
            scene.sceneName = sceneModule.Data.sceneName;
            scene.handleBackButton = false;
        });
        Object.Add<SceneInjectionBridge>();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        uiButtonClickSignal.AddListener(OnButtonClick);
        loadFinishedSignal.AddListener(OnLoadingFinished);
        loadStartSignal.AddListener(OnLoadingStart);
    }

    // ------------------------------------------------------------------ from beginning to end

    protected override void OnStart()
    {
        try
        {
            initScene();
            initCharacter();
            initUI();
        }
        catch (Exception fault)
        {
            IsBroken = true;
            Log.Fault($"{GetType().Name}, while it is set up", fault);
        }
        // No curtain opens over the first scene.
        if (GlobalData.CurSceneID != VimoSceneID.None) return;
        GlobalData.CurSceneID = m_SceneID;
        StartRoutine(AppearWithoutCurtain());
    }

    IEnumerator AppearWithoutCurtain()
    {
        yield return Wait.EndOfFrame;
        BeginToBeSeen();
        OnLoadingFinished();
    }

    protected virtual void initScene() { }
    protected virtual void initCharacter() { }
    protected virtual void initUI() { }

    internal void BeginToBeSeen() => Stage.Protect(OnCurtainOpening, $"{GetType().Name}, as the curtain opens");

    /// <summary>Called when the curtain begins to open. What moves into its place now is there when she can touch it.</summary>
    protected virtual void OnCurtainOpening() { }

    /// <summary>Called when the curtain is open.</summary>
    protected virtual void OnLoadingFinished()
    {
        // Half a centimetre, on whatever screen the window is by now.
        if (Window.DotsPerInch is > 50 and < 400 and var density) Pointers.DragThreshold = (int)(density * 0.5f / 2.54f);
        PlayStart();
    }

    /// <summary>Called when the scene begins for her: its curtain is open.</summary>
    protected virtual void PlayStart() { }

    /// <summary>Called when the curtain is about to close.</summary>
    protected virtual void OnLoadingStart(VimoSceneID nextScene) { }

    /// <summary>Called when the scene ends. An exception here doesn't keep her from leaving.</summary>
    public virtual void Clear()
    {
        foreach (var step in (Action[])[PlayEnd, cleanUI, cleanCharacter, cleanScene]) Stage.Protect(step, $"{GetType().Name}.{step.Method.Name}");
    }

    /// <summary>Called first when the scene ends: everything in it is still there.</summary>
    protected virtual void PlayEnd() { }
    protected virtual void cleanUI() { }
    protected virtual void cleanCharacter() { }
    protected virtual void cleanScene() { }

    // ------------------------------------------------------------------ buttons

    /// <summary>Buttons of popups are left to the popups.</summary>
    void OnButtonClick(VimoUINormalButton button)
    {
        if (button.Object.GetAbove<AppModalView>() != null) return;
        if (button.UseButtonID) OnButtonClickWithButtonId(button, button.ButtonID);
        else OnButtonClickWithButtonName(button, button.ButtonKey!);
    }

    protected virtual void OnButtonClickWithButtonId(VimoUINormalButton button, VimoUIButtonID id)
    {
        if (id == VimoUIButtonID.Common_Back) OnBackButtonClick();
    }

    protected virtual void OnButtonClickWithButtonName(VimoUINormalButton button, string name) { }

    protected virtual void OnBackButtonClick() => VimoMainController.EnterScene(BackSceneID);

    public override bool HandleBackButtonPress() => OnBackButtonPress();

    /// <summary>Answers the back key. Always true: nothing behind the scene may hear the key too.</summary>
    protected virtual bool OnBackButtonPress()
    {
        if (TouchLock.Closed || VimoMainController.isPopupShowing) return true;
        if (BackSceneID != VimoSceneID.None) OnBackButtonClick();
        else backButtonService.DefaultBackButtonAction();
        return true;
    }
}
