namespace Game;

/// <summary>The root of the game, there from its first frame to its last: opens popups, changes scenes, locks touch, pauses.</summary>
public sealed class VimoMainController : VimoModuleContainer
{
    static VimoMainController? instance;

    public static bool Exists => instance != null;
    public static VimoMainController Instance => Exists ? instance! : throw new InvalidOperationException("The game has not started yet.");

    [Inject] VimoGlobalRecordModel globalRecordModel { get; set; } = null!;
    [Inject] public IModalityManager popManager { get; private set; } = null!;

    public VimoStartModule StartModule { get; private set; } = null!;

    /// <summary>The way to another scene, while she is on it. To know only whether she is, ask VimoSceneSwitchControl.UnderWay.</summary>
    public static VimoSceneSwitchControl? sceneSwitchControl { get; internal set; }

    [Template(nameof(VimoMainController))]
    static SceneObject Template() => new SceneObject(nameof(VimoMainController))
        .With<VimoMainController>().With<VimoAdsControl>().With<VimoFingerGestureController>();

    protected override void OnStart()
    {
        instance = this;
        VimoLanguageSetting.LoadLanguage();
        var start = VimoLoad.Instantiate<VimoStartModule>("GameStartModule", Object) ?? throw new InvalidOperationException("The game has no start module.");
        StartModule = start;
        AddModule(start);
        start.StartGame();
        StartRoutine(CountMinutes());
        globalRecordModel.SessionNumber++;
    }

    /// <summary>Counts the minutes of play, without those in which the game is paused.</summary>
    IEnumerator CountMinutes()
    {
        while (true)
        {
            yield return Wait.Seconds(60);
            globalRecordModel.GameDuration++;
        }
    }

    // ------------------------------------------------------------------ popups and scenes

    public static bool isPopupShowing => Instance.popManager.IsModalPresent;

    /// <summary>Shows a popup in the place of the one that is open; that one comes back later.</summary>
    public static AppModalHandle ShowPopup(string path, IModalMaskType maskType = IModalMaskType.Masked, VimoAudioID audioId = VimoAudioID.None, bool isStacking = false)
    {
        VimoAudio.PlaySound(audioId);
        var handle = new AppModalHandle(path, maskType);
        Instance.popManager.Add(handle, isOverriding: true, isStacking);
        return handle;
    }

    /// <summary>Shows a popup and hands back its part of that type.</summary>
    public static T? ShowPopup<T>(string path, IModalMaskType maskType = IModalMaskType.Masked, VimoAudioID audioId = VimoAudioID.None, bool isStacking = false) where T : class =>
        ShowPopup(path, maskType, audioId, isStacking).AppModalView?.Object.GetBelow<T>(inactive: true);

    /// <summary>Takes her to another scene. Nothing happens while another change is under way, or when there is no such scene.</summary>
    public static void EnterScene(VimoSceneID sceneId)
    {
        Log.Info($"EnterScene is {sceneId}");
        if (!VimoSceneSwitchControl.UnderWay && Instance.StartModule.CanEnter(sceneId)) sceneSwitchControl = VimoSceneSwitchControl.Create(sceneId);
    }

    public static VimoAdsControl AdsControl => Instance.Get<VimoAdsControl>()!;
    public static VimoFingerGestureController FingerControl => Instance.Get<VimoFingerGestureController>()!;

    // ------------------------------------------------------------------ what belongs to the scene

    public static Camera? MainCamera => Camera.Main;
    public static Camera? UICamera => VXTool.UICamera;
    public static SceneObject? Canvas_UI => Canvas.All.FirstOrDefault(canvas => canvas.Object.Tag == nameof(Canvas_UI))?.Object;

    /// <summary>Makes room after something large, once this frame has been drawn.</summary>
    public static void CleanResources() => Instance.StartRoutine(UnloadUnused());

    static IEnumerator UnloadUnused()
    {
        yield return Wait.EndOfFrame;
        Resources.UnloadUnused();
    }

    // ------------------------------------------------------------------ touch and time

    /// <summary>Whether anything can be touched. Switching it on gives back only what was locked here.</summary>
    public bool TouchEnable
    {
        get => !TouchLock.Closed;
        set
        {
            TouchLock.Release(this);
            if (!value) TouchLock.Hold(this);
        }
    }

    public static bool IsPointerOverUIObject(Vector2 position) => HitTest.At(position) != null;
    public static bool IsUITouched => IsPointerOverUIObject(Input.Position);

    /// <summary>Pauses the game until `ResumeGame`. A component that may be gone before the end of the pause holds the Standstill itself.</summary>
    public void PauseGame()
    {
        if (Standstill.Owner != this) Standstill.Hold(this);
    }

    public void ResumeGame() => Standstill.Release(this);
}

/// <summary>Lets popups reach the root of the game, of which their own folder knows nothing.</summary>
public static class PopupRoot
{
    extension(VimoGenericPopupBase popup)
    {
        public VimoMainController m_MainController => VimoMainController.Instance;
    }
}
