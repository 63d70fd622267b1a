namespace Quorvel;

/// <summary>Something that has to be done before the kernel starts.</summary>
public interface IApplicationPreInit : IService
{
    /// <summary>True when all went well.</summary>
    event Action<bool> Done;
    void Init();
}

/// <summary>Starts the kernel from the scene in which it stands, then opens the first scene of the game.</summary>
public sealed class GameInitializer : Component
{
    public string openingScene = "MainMenu";

    /// <summary>Called when the game lacks something without which it can't start.</summary>
    public Action gaveUp = Stage.Quit;

    GameApplication application = null!;

    protected override void OnWake()
    {
        Debugger.Assert(!GameApplication.Exists, "GameApplication initialization called twice!");
        BootProgress.Enter("resources");
        application = GameApplication.CreateOrGet();
        DoFirst(Object.GetAll<IApplicationPreInit>());
    }

    void DoFirst(List<IApplicationPreInit> steps)
    {
        var (waiting, success) = (steps.ToHashSet(), true);
        foreach (var step in steps)
            step.Done += result =>
            {
                success &= result;
                if (waiting.Remove(step) && waiting.Count == 0) StartKernel(success);
            };
        if (steps.Count == 0) StartKernel(true);
        foreach (var step in steps) step.Init();
    }

    void StartKernel(bool success)
    {
        if (!success)
        {
            CoreLogger.LogError("Init", "failed to start the application");
            gaveUp();
        }
        else if (Object.GetBelow<SplashScreen>() is { } splash) splash.ShowWhile(application, OpenFirstScene);
        else
        {
            GameApplication.InitDone += OpenFirstScene;
            StartRoutine(application.Init(block: false));
        }
    }

    void OpenFirstScene() => application.SceneManager.SwitchScene(openingScene);
}
