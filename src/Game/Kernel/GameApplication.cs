namespace Quorvel;

/// What happens to the whole application. Resumed tells the seconds it was away, LevelLoaded the scene's number.
public interface IApplicationEvents
{
    event Action GainedFocus;
    event Action LostFocus;
    event Action Paused;
    event Action<float> Resumed;
    event Action Quit;
    event Action<int> LevelLoaded;
}

public interface IConfigurationService : IService
{
    DataElement GetConfiguration(string id);
}

/// Lives for the whole run: the services, the kernel's modules, and the start-up that brings them up.
public sealed partial class GameApplication : TaskFactory, IApplicationEvents, IConfigurationService
{
    const string TemplateName = "Quorvel_Application";

    static GameApplication? s_instance;
    /// <summary>
    /// The first stays true until the module stages are through and makes Instance warn; the second
    /// is true only while Init works on services and stages, and keeps a second Init out.
    /// </summary>
    static bool s_earlyAccess = true, s_initInProgress;

    readonly ServiceResolver serviceResolver;
    ModuleContainer modules = null!;
    double pauseStart;

    /// Tools may bring up the whole kernel within one frame.
    public bool AllowSynchronousCreation = true;

    /// <summary>
    /// Static fields outlive the objects of the stage. Without this reset the next run would begin
    /// with the old instance, its subscribers to InitDone and its configurations.
    /// </summary>
    static GameApplication() => Stage.Emptied += () =>
    {
        (s_instance, s_earlyAccess, s_initInProgress, InitDone) = (null, true, false, null);
        s_config.Clear();
        BootProgress.Reset();
    };

    public GameApplication()
    {
        serviceResolver = new(this, LoggerModules.GameApplication);
        serviceResolver.AddServices(typeof(ISceneManager), typeof(IAssetManager), typeof(ILocalNotificationServices), typeof(IGeneralDialogService),
            typeof(IConfigurationService), typeof(IModalityManager), typeof(IBackButtonService));
        serviceResolver.AddProvider(() => new PlexoSceneManager());
        serviceResolver.AddProvider(() => new PlexoAssetManager());
        serviceResolver.AddProvider(() => new NullBackButtonService());
        serviceResolver.AddProvider(() => new NullGeneralDialogService());
        serviceResolver.AddProvider(() => new NullModalityManager());
    }

    /// None before the start-up begins, and not to be relied on before it is done.
    public static new GameApplication? Instance
    {
        get
        {
            // Only a warning: the caller still gets the instance, or null when neither Init nor
            // CreateOrGet has set it yet.
            if (s_earlyAccess) CoreLogger.LogWarning(LoggerModules.GameApplication, "early access to application singleton - consider revising!");
            return s_instance;
        }
    }

    /// <summary>
    /// Asks without the warning that Instance gives during the start-up.
    /// </summary>
    internal static bool Exists => s_instance != null;

    /// The start-up is over, the start commands included.
    public static event Action? InitDone;

    // These stand in until the start-up has found better ones.
    public IAssetManager AssetManager { get; private set; } = new PlexoAssetManager();
    public ILocalNotificationServices NotificationServices { get; } = new NullNotifications();
    public ISceneManager SceneManager { get; private set; } = new PlexoSceneManager();
    public IGeneralDialogService GeneralDialog { get; private set; } = new NullGeneralDialogService();
    public IBackButtonService BackButtonService { get; private set; } = new NullBackButtonService();
    public IModalityManager ModalityManager { get; private set; } = new NullModalityManager();
    public IConfigurationService Configuration => this;

    public IApplicationEvents ApplicationEvents => this;
    public IDispatcher Dispatcher => this;
    public ICoroutineFactory CoroutineFactory => this;
    public ITaskFactory TaskFactory => this;
    public IServiceResolver ServiceResolver => serviceResolver;
    public IModuleContainer ModuleContainer => modules;

    /// Set by the last of the start commands.
    public bool InjectionServicesInitDone { get; set; }

    // ------------------------------------------------------------------ coming to life

    /// The one in the scene, or a new one from its template.
    public static GameApplication CreateOrGet()
    {
        if (Scenes.FindPart<GameApplication>() is { } found)
        {
            CoreLogger.LogDebug(LoggerModules.GameApplication, "an instance of GameApplication has miraculously appeared...");
            // One that is found counts as the instance at once; one made below counts only when
            // its Init begins.
            return s_instance = found;
        }
        var home = LoadFrameworkResource<Template>(TemplateName)?.Create();
        if (home == null)
        {
            Log.Error($"Unable to load {TemplateName}.prefab - creating object with defaults");
            // This one carries the GameApplication alone, without anything that the template would
            // have hung below it.
            home = new SceneObject(TemplateName).With<GameApplication>().Enter();
        }
        home.KeepAcrossScenes();
        return home.Get<GameApplication>()!;
    }

    /// The whole kernel within the calling frame. None where that is not allowed.
    public static GameApplication? CreateInstanceSync()
    {
        // Whoever comes second gets the present instance as it is, even if its start-up is still
        // going on.
        if (Exists)
        {
            CoreLogger.LogError(LoggerModules.GameApplication, "calling GameApplication sync init while in async init - this is a serious error, unless in a special debug mode!!");
            return s_instance;
        }
        CoreLogger.LogDebug(LoggerModules.GameApplication, "creating GameApplication instance synchronously");
        var made = CreateOrGet();
        if (made.AllowSynchronousCreation)
        {
            // No frame passes between these steps, so nothing in Init may wait for one. That holds
            // because block makes the waiting loops in Resolve and StartStages end before they
            // begin, and skips the wait for the start commands.
            for (var steps = EnumerableAction.Flat(made.Init(block: true)); steps.MoveNext();) { }
            return made;
        }
        CoreLogger.LogCritical(LoggerModules.GameApplication, "synchrnous creation not allowed in this Game!!!");
        made.Object.Destroy();
        return null;
    }

    protected override void OnWake()
    {
        StartDispatching();
        LoggerModules.Register();
        Log.Info($"Setting RILK logging mode : Is logging enabled - {ApplicationInfo.IsDevelopment}");
        if (ApplicationInfo.IsDevelopment) (Log.Threshold, RilkSettingsData.Instance.IsCoreLoggerEnabled) = (LogKind.Info, true);
        // Init and ModuleContainer rely on this, so neither may be used before the object has
        // woken.
        modules = new(this, serviceResolver);
    }

    /// Brings everything up, in order. With block all of it happens within the calling frame, without the start commands.
    public IEnumerator Init(bool block)
    {
        if (s_initInProgress)
        {
            CoreLogger.LogError(LoggerModules.GameApplication, "attempt to initialize kernel while already doing so!");
            yield break;
        }
        (s_instance, s_initInProgress) = (this, true);

        BootProgress.Enter("services");
        // Services that sit on the object are offered before the first Resolve, or it couldn't
        // choose them.
        serviceResolver.AddProviders(Object.GetAll<IService>());
        yield return Resolve<IModalityManager>(block, service => ModalityManager = service);
        yield return Resolve<IBackButtonService>(block, service => BackButtonService = service);
        yield return Resolve<IGeneralDialogService>(block, service => GeneralDialog = service);
        LoadLoggerThresholds();

        yield return StartStages(block, int.MinValue, -1);
        yield return Resolve<IAssetManager>(block, service => AssetManager = service);
        yield return Resolve<ISceneManager>(block, service => SceneManager = service);
        yield return StartStages(block, 0, 0);
        yield return StartStages(block, 1, int.MaxValue);
        // Read a second time because the stages may have added modules to the logger, and the
        // first pass reached only those known by then.
        LoadLoggerThresholds();

        (s_earlyAccess, s_initInProgress) = (false, false);
        BootProgress.Enter("contexts");
        // Comes after the managers are settled and the early access is over, so what starts here
        // can take the final services and use Instance without a warning.
        modules.Start();
        if (!block)
        {
            // Looks once a frame until the last start command sets the flag. If it is never set,
            // Init stays here and InitDone isn't raised.
            BootProgress.Enter("start commands");
            while (!InjectionServicesInitDone) yield return null;
        }
        BootProgress.Finish();
        // Nobody has waited for the start commands in this case, so InitDone, which promises that
        // they are over, isn't raised.
        if (block) yield break;
        InitDone?.Invoke();
        CoreLogger.LogDebug(LoggerModules.GameApplication, "GameApplication succesfully finished Init!");
    }

    /// Who stands in stays when nobody is found.
    IEnumerator Resolve<TService>(bool block, Action<TService> take) where TService : class, IService
    {
        TService? found = null;
        var answered = block;
        if (block) found = serviceResolver.Get<TService>();
        else serviceResolver.Get<TService>((_, service) => (found, answered) = (service, true));
        while (!answered) yield return null;
        CoreLogger.LogDebug(LoggerModules.GameApplication, $"done preparing service {typeof(TService).Name}; provider is: {found?.GetType().Name ?? "null"}");
        if (found != null) take(found);
    }

    IEnumerator StartStages(bool block, int from, int to)
    {
        // The range decides the words: 0 to 0 gives "modules of stage 0", 1 to int.MaxValue gives
        // "later modules", and int.MinValue to -1 gives "early modules".
        BootProgress.Enter(from == to ? $"modules of stage {from}" : from > 0 ? "later modules" : "early modules");
        var done = block;
        if (block) modules.Init(from, to);
        else modules.Init(from, to, () => done = true);
        while (!done) yield return null;
    }

    static void LoadLoggerThresholds()
    {
        var thresholds = GetConfiguration("logger");
        // Without a configuration the thresholds stay as they are.
        if (thresholds.IsNull) return;
        var usual = thresholds.ContainsKey(CoreLogger.DefaultModuleName) ? Severity.ParseSeverity(thresholds[CoreLogger.DefaultModuleName]) : 0;
        // First each known module gets the usual threshold, then the named ones get their own. The
        // other way round the usual one would wipe out the exceptions. The walk goes over a copy
        // of the list, so setting a threshold can't disturb it.
        foreach (var module in CoreLogger.Modules.ToArray()) CoreLogger.SetThreshold(module, usual);
        foreach (var (module, severity) in thresholds.GetDataPairs()) CoreLogger.SetThreshold(module, Severity.ParseSeverity(severity));
    }

    // ------------------------------------------------------------------ news of the engine

    public event Action? GainedFocus, LostFocus, Paused, Quit;
    public event Action<float>? Resumed;
    public event Action<int>? LevelLoaded;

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
        // Paused at 100 and resumed at 130.5 gives 30.5 seconds. The difference is taken as a
        // double and only then made a float, so it stays exact in a long run.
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
    /// The application is its own configuration service and needs no preparing when somebody
    /// resolves it.
    /// </summary>
    ITask IService.GetInitializer(IServiceResolver resolver) => NullTask;
}
