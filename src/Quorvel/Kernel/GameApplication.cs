namespace Quorvel;

public interface IConfigurationService : IService
{
    DataElement GetConfiguration(string id);
}

/// <summary>Lives for the whole run: the services, the kernel's modules, and the start-up that brings them up.</summary>
public sealed partial class GameApplication : TaskFactory, IGameApplication, IApplicationEvents
{
    /// <summary>
    /// Serves twice: as the name looked up in the framework folders, and as the name of the bare
    /// object made when no template is there.
    /// </summary>
    const string TemplateName = "Quorvel_Application";

    /// <summary>
    /// Set by Init, or already by CreateOrGet when the scene holds an application. One that
    /// CreateOrGet has just built isn't known here until its Init runs.
    /// </summary>
    static GameApplication? s_instance;
    static bool s_earlyAccess = true, s_initInProgress;

    readonly ServiceResolver serviceResolver;
    /// <summary>
    /// Null until OnWake, so ModuleContainer gives nothing before the object has woken.
    /// </summary>
    ModuleContainer modules = null!;
    double pauseStart;

    /// <summary>Seconds of game time after which the start-up is said to be late.</summary>
    public float initTimeout = 20;

    /// <summary>
    /// Static state outlives the objects of a stage. Without this reset a start that was cut off
    /// would leave s_initInProgress set, and the next Init would refuse to run; old InitDone
    /// listeners would be called again, and settings would come from the old cache.
    /// </summary>
    static GameApplication() => Stage.Emptied += () =>
    {
        s_instance = null;
        s_earlyAccess = true;
        s_initInProgress = false;
        InitDone = null;
        s_config.Clear();
        BootProgress.Reset();
    };

    public GameApplication()
    {
        serviceResolver = new(this, LoggerModules.GameApplication);
        serviceResolver.AddServices(typeof(ISceneManager), typeof(IAssetManager), typeof(ILocalNotificationServices), typeof(IGeneralDialogService),
            typeof(IConfigurationService), typeof(IModalityManager), typeof(IRealtimeMultiplayerService), typeof(IBackButtonService));
        // Providers of the kernel's own, so that a lookup of these types has something to find.
        // IConfigurationService gets none here: if no component offers one, Configuration keeps
        // its adaptor.
        serviceResolver.AddProvider(() => new PlexoSceneManager());
        serviceResolver.AddProvider(() => new PlexoAssetManager());
        serviceResolver.AddProvider(() => new NullBackButtonService());
        serviceResolver.AddProvider(() => new NullGeneralDialogService());
        serviceResolver.AddProvider(() => new NullModalityManager());
    }

    /// <summary>Null before the start-up begins, and only complete when it is done.</summary>
    public static new GameApplication? Instance
    {
        get
        {
            // The warning doesn't hold back the answer: the caller still gets the instance, or
            // null if none is set yet.
            if (s_earlyAccess) CoreLogger.LogWarning(LoggerModules.GameApplication, "early access to application singleton - consider revising!");
            return s_instance;
        }
    }

    /// <summary>
    /// Asks without the early access warning, for checks made before the start-up, such as the one
    /// in GameInitializer.
    /// </summary>
    internal static bool Exists => s_instance != null;

    // These stand in until the start-up has found better ones.
    public IAssetManager AssetManager { get; private set; } = new PlexoAssetManager();
    public ILocalNotificationServices NotificationServices { get; } = new NullNotifications();
    public ISceneManager SceneManager { get; private set; } = new PlexoSceneManager();
    public IGeneralDialogService GeneralDialog { get; private set; } = new NullGeneralDialogService();
    public IBackButtonService BackButtonService { get; private set; } = new NullBackButtonService();
    public IModalityManager ModalityManager { get; private set; } = new NullModalityManager();
    /// <summary>
    /// Works before the start-up has looked for a service, since the adaptor only passes the id to
    /// the static GetConfiguration.
    /// </summary>
    public IConfigurationService Configuration { get; private set; } = new ConfigurationServiceAdaptor();

    /// <summary>
    /// One object plays these roles itself, so whoever holds one of these interfaces depends on the
    /// application's own lifetime.
    /// </summary>
    public IApplicationEvents ApplicationEvents => this;
    public IDispatcher Dispatcher => this;
    public ICoroutineFactory CoroutineFactory => this;
    public ITaskFactory TaskFactory => this;
    public IServiceResolver ServiceResolver => serviceResolver;
    public IModuleContainer ModuleContainer => modules;
    /// <summary>
    /// Init without block checks this once a frame after the modules have started, and InitDone
    /// isn't raised until it is true.
    /// </summary>
    public bool InjectionServicesInitDone { get; set; }

    public PopupResultHandler PopupResultHandler { get; } = (_, result) => Debug($"received popup result handler: {result}");
    public PopupHandleReceiver PopupHandleReceiver { get; } = handle => Debug($"received popup handle: {handle}");

    public SceneObject Transform => Object;
    public TComponent? GetComponent<TComponent>() where TComponent : class => Get<TComponent>();

    // The application stands in where a scene has no controller of its own. It is never unloaded.
    string ISceneController.SceneName => "<Unknown>";
    /// <summary>
    /// Refuses the exit, as it would never run: the application isn't unloaded.
    /// </summary>
    bool ISceneController.AddExit(ISceneExit exit) => false;
    void ISceneController.PrepareToUnload() { }
    bool ISceneController.ReadyToUnload => true;
    void ISceneController.OnSceneClosing() { }

    // ------------------------------------------------------------------ coming to life

    /// <summary>The one in the scene, or a new one from its template.</summary>
    public static GameApplication CreateOrGet()
    {
        // An application already in the scene wins over the template, so that there aren't two. It
        // becomes the instance at once and keeps its place; only a newly built one is told below
        // to outlast scene changes.
        if (Scenes.FindPart<GameApplication>() is { } found)
        {
            Debug("an instance of GameApplication has miraculously appeared...");
            return s_instance = found;
        }
        var home = LoadFrameworkResource<Template>(TemplateName)?.Create();
        if (home == null)
        {
            Log.Error($"Unable to load {TemplateName}.prefab - creating object with defaults");
            home = new SceneObject(TemplateName).Enter();
        }
        home.KeepAcrossScenes();
        // A template may carry the component already; then that one is used instead of a second.
        return home.AddMissingComponent<GameApplication>();
    }

    protected override void OnWake()
    {
        StartDispatching();
        LoggerModules.Register();
        Log.Info($"Setting RILK logging mode : Is logging enabled - {ApplicationInfo.IsDevelopment}");
        if (ApplicationInfo.IsDevelopment)
        {
            Log.Threshold = LogKind.Info;
            RilkSettingsData.Instance.IsCoreLoggerEnabled = true;
        }
        // The queue steps of Init call this container, so the object must have woken before Init
        // runs.
        modules = new(this, serviceResolver);
    }

    // ------------------------------------------------------------------ news of the engine

    public event Action? GainedFocus, LostFocus, Paused, Quit;
    public event Action<float>? Resumed;
    public event Action<int>? LevelLoaded;

    /// <summary>
    /// Only the one matching event is raised, and nothing happens when it has no listeners.
    /// </summary>
    protected override void OnFocus(bool focused)
    {
        Note($"Game {(focused ? "gained" : "lost")} focus at time: {Clock.RealTime}");
        (focused ? GainedFocus : LostFocus)?.Invoke();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
        {
            Note($"Game Paused at time {Clock.RealTime}");
            pauseStart = Clock.RealTime;
            Paused?.Invoke();
            return;
        }
        // Subtracted as double and only then made a float, so that a long run doesn't cost the
        // fractions. Paused at 100 and resumed at 130.5, Resumed tells 30.5.
        var away = (float)(Clock.RealTime - pauseStart);
        Note($"Game Resumed at time {Clock.RealTime}, after {away} seconds");
        Resumed?.Invoke(away);
    }

    protected override void OnQuit()
    {
        Note("application quit!");
        Quit?.Invoke();
    }

    protected override void OnSceneLoaded(Scene scene) => LevelLoaded?.Invoke(scene.Index);

    static void Note(string line) => CoreLogger.LogInfo(LoggerModules.GameApplication, line);
    /// <summary>
    /// Static, so that CreateOrGet and the initializers of the popup handlers can use it, where
    /// there is no instance to call on.
    /// </summary>
    static void Debug(string line) => CoreLogger.LogDebug(LoggerModules.GameApplication, line);
}
