namespace Quorvel;

/// <summary>The module that makes the two contexts of the game and sends the start signal, once the frame has been drawn.</summary>
public sealed class RedavazAdid : TaskFactory, IModule
{
    static RedavazAdid? current;

    /// <summary>The one whose contexts serve the game; none before they are there.</summary>
    public static RedavazAdid? Current => current != null ? current : null;

    public MainContext? MainContext { get; private set; }
    public GameRoot? GameRoot { get; private set; }

    public int Stage => 1;
    public ITask GetInitializer(IModuleContainer moduleContainer) => NullTask;

    public void StartModule()
    {
        CoreLogger.LogDebug(nameof(RedavazAdid), nameof(StartModule));
        MainContext = new(this, Object.GetAbove<GameApplication>()!);
        GameRoot = new SceneObject(nameof(GameRoot)).Enter().Add<GameRoot>();
        GameRoot.Init(Object);
        current = this;
        StartRoutine(SendStartSignal(MainContext));
    }

    static IEnumerator SendStartSignal(MainContext context)
    {
        yield return Engine.Wait.EndOfFrame;
        context.SendStartSignal();
    }

    public void StopModule() { }
    public void Terminate() { }
    public void UpdateModule(float timeDelta) { }

    protected override void OnDestroyed() => MainContext?.SendOnDestroySignal();
}

/// <summary>The home of the game's views. Lives as long as the application.</summary>
public sealed class GameRoot : Component
{
    public GameContext Context { get; private set; } = null!;

    public void Init(SceneObject parent)
    {
        Object.SetParent(parent);
        Context = new(this, parent.Get<RedavazAdid>()!.MainContext!);
    }

    protected override void OnDestroyed() => Context?.SendOnDestroySignal();
}

/// <summary>Serves the views of the game. What it doesn't know itself, the main context answers.</summary>
public sealed class GameContext : BaseContext
{
    public GameContext(Component view, MainContext main) : base(view, main)
    {
        BindHere<StartSignal>();
        BindHere<OnDestroySignal>();
    }
}
