namespace Quorvel;

/// <summary>A part of the kernel that is brought up in its stage and started when all stages are done.</summary>
public interface IModule
{
    ITask? GetInitializer(IModuleContainer moduleContainer);
    void StartModule();
    void StopModule();
    void Terminate();
    void UpdateModule(float timeDelta);
    int Stage { get; }
}

public interface IModuleContainer
{
    /// <summary>Brought up at once if need be. Only the exact class is found.</summary>
    TModule? Get<TModule>() where TModule : class, IModule;
    void Get<TModule>(Action<TaskEnding, TModule?> handler) where TModule : class, IModule;
    IServiceResolver ServiceResolver { get; }
    ITaskFactory TaskFactory { get; }
}

/// <summary>A module that is a component below the application object.</summary>
public abstract class Module : TaskFactory, IModule
{
    protected IModuleContainer? _moduleContainer;
    protected IServiceResolver? _serviceResolver;

    public int loadingStage;

    public virtual int Stage => loadingStage;

    public virtual ITask GetInitializer(IModuleContainer moduleContainer)
    {
        _moduleContainer = moduleContainer;
        _serviceResolver = moduleContainer.ServiceResolver;
        return FromEnumerableAction(ModuleInitializer);
    }

    protected abstract IEnumerator ModuleInitializer();

    public virtual void StartModule() { }
    public virtual void StopModule() { }
    public virtual void Terminate() { }
    public virtual void UpdateModule(float timeDelta) { }
}
