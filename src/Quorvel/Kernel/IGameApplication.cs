namespace Quorvel;

public interface ITransform
{
    SceneObject Transform { get; }
}

public interface IComponentContainer
{
    TComponent? GetComponent<TComponent>() where TComponent : class;
}

/// <summary>The root of a running scene.</summary>
public interface ISceneController : ITransform
{
    string SceneName { get; }
    IDispatcher Dispatcher { get; }

    /// <summary>False while the exits run already.</summary>
    bool AddExit(ISceneExit exit);
    void PrepareToUnload();
    bool ReadyToUnload { get; }
    void OnSceneClosing();
    ITaskFactory TaskFactory { get; }
    ICoroutineFactory CoroutineFactory { get; }
}

/// <summary>What happens to the whole application. Resumed tells the seconds it was away, LevelLoaded the scene's number.</summary>
public interface IApplicationEvents
{
    event Action GainedFocus;
    event Action LostFocus;
    event Action Paused;
    event Action<float> Resumed;
    event Action Quit;
    event Action<int> LevelLoaded;
}

/// <summary>The application as the rest of the framework knows it.</summary>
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

    /// <summary>Set by the last of the start commands.</summary>
    bool InjectionServicesInitDone { get; set; }

    /// <summary>For popups whose end no other code waits for.</summary>
    PopupResultHandler PopupResultHandler { get; }
}
