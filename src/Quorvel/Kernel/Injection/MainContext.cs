namespace Quorvel;

/// <summary>Binds the services of the whole game. Signals need no binding unless they run commands. A step that isn't here stands in the
/// folder of the classes that it binds.</summary>
public sealed partial class MainContext : BaseContext
{
    /// <summary>What the game itself binds, after everything here.</summary>
    public static Action<MainContext> Above { get; set; } = _ => { };

    readonly GameApplication application;

    public MainContext(Component view, GameApplication application) : base(view)
    {
        this.application = application;
        BindFramework();
        BindMatch();
        BindServices();
        BindPublishingInterface();
        BindStore();
        BindModels();
        BindRestrictions();
        BindAnalytics();
        BindEnergySystem();
        BindTickerService();
        BindEventSystem();
        BindTeams();
        Bind<ILogger>().To<EngineLogger>();
        Above(this);
    }

    void BindFramework()
    {
        Bind<GameApplication>().ToValue(application).And<ICoroutineFactory>().And<ITaskFactory>();
        Bind<IModalityManager>().ToValue(application.ModalityManager);
        Bind<ISceneManager>().ToValue(application.SceneManager);
        Bind<IAssetManager>().ToValue(application.AssetManager);
        Bind<IGeneralDialogService>().ToValue(application.GeneralDialog);
        Bind<IBackButtonService>().ToValue(application.BackButtonService);
        if (application.GetComponent<ObjectPool>() is { } pool) Bind<ObjectPool>().ToValue(pool);
        Bind<MainContext>().ToValue(this);
    }

    void BindServices()
    {
        BindSocialService();
        BindRewardService();
        BindMysteryBox();
        BindSocialNetworkService();
        Bind<IRoutineRunner>().To<RoutineRunner>();
        Bind<ConfigurationService>();
        BindNetServices();
    }
}
