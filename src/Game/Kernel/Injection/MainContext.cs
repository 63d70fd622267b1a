/*
 * Ties types to the objects or classes that stand for them, all within the constructor. What the
 * application already owns is bound as a ready value in BindFramework; the other steps are partial
 * methods whose bodies stand beside the classes they bind. BindServices gathers the steps for the
 * social, reward and net services.
 */
namespace Quorvel;

/// Who stands for what in the whole game. Signals need no binding unless they run commands. A step that isn't here stands
/// in the folder of those whom it binds; as long as they don't exist it does nothing.
public sealed partial class MainContext : BaseContext
{
    readonly GameApplication application;

    public MainContext(Component view, GameApplication application) : base(view)
    {
        // Must come before the steps, since BindFramework reads it.
        this.application = application;
        BindLifeCycle();
        BindSceneManager();
        BindFramework();
        BindMatch();
        BindServices();
        BindPublishingInterface();
        BindSettings();
        BindStore();
        BindModels();
        BindRestrictions();
        BindSounds();
        BindAnalytics();
        BindExamples();
        BindEnergySystem();
        BindTickerService();
        BindEventSystem();
        BindTeams();
        Bind<ILogger>().To<EngineLogger>();
    }

    void BindFramework()
    {
        // One object answers to all three types, so routines and tasks run on the application
        // itself.
        Bind<GameApplication>().ToValue(application).And<ICoroutineFactory>().And<ITaskFactory>();
        Bind<IModalityManager>().ToValue(application.ModalityManager);
        Bind<ISceneManager>().ToValue(application.SceneManager);
        Bind<IAssetManager>().ToValue(application.AssetManager);
        Bind<IGeneralDialogService>().ToValue(application.GeneralDialog);
        Bind<IBackButtonService>().ToValue(application.BackButtonService);
        // Without a pool on the application there is no binding for ObjectPool at all.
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

    partial void BindLifeCycle();
    partial void BindSceneManager();
    partial void BindMatch();
    partial void BindSocialService();
    partial void BindRewardService();
    partial void BindMysteryBox();
    partial void BindSocialNetworkService();
    partial void BindNetServices();
    partial void BindPublishingInterface();
    partial void BindSettings();
    partial void BindStore();
    partial void BindModels();
    partial void BindRestrictions();
    partial void BindSounds();
    partial void BindAnalytics();
    partial void BindExamples();
    partial void BindEnergySystem();
    partial void BindTickerService();
    partial void BindEventSystem();
    partial void BindTeams();
}
