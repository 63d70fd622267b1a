namespace Quorvel;

public interface ITransform
{
    SceneObject Transform { get; }
}

public interface IComponentContainer
{
    TComponent? GetComponent<TComponent>() where TComponent : class;
}

/// The root of a running scene.
public interface ISceneController : ITransform
{
    string SceneName { get; }
    IDispatcher Dispatcher { get; }

    /// False while the exits run already.
    bool AddExit(ISceneExit exit);
    void PrepareToUnload();
    bool ReadyToUnload { get; }
    void OnSceneClosing();
    ITaskFactory TaskFactory { get; }
    ICoroutineFactory CoroutineFactory { get; }
}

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

/// The application as the rest of the framework knows it.
public interface IGameApplication : ISceneController, IComponentContainer
{
    IAssetManager AssetManager { get; }
    ILocalNotificationServices NotificationServices { get; }
    ISceneManager SceneManager { get; }
    IGeneralDialogService GeneralDialog { get; }
    IBackButtonService BackButtonService { get; }
    IModalityManager ModalityManager { get; }
    IApplicationEvents ApplicationEvents { get; }
    IConfigurationService Configuration { get; }
    IServiceResolver ServiceResolver { get; }
    IModuleContainer ModuleContainer { get; }

    /// Set by the last of the start commands.
    bool InjectionServicesInitDone { get; set; }

    /// For popups whose end no other code waits for.
    PopupResultHandler PopupResultHandler { get; }
}
