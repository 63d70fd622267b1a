namespace Quorvel;

/// <summary>Something that serves one or more interfaces once its initialiser has run well.</summary>
public interface IService
{
    ITask GetInitializer(IServiceResolver resolver);
}

/// <summary>Finds the provider of a service, and brings it up at the first request.</summary>
public interface IServiceResolver
{
    TService? Get<TService>() where TService : class, IService;

    /// <summary>Answers once, with null when no such service is found.</summary>
    void Get<TService>(Action<TaskEnding, TService?> handler) where TService : class, IService;

    IEnumerable<IService> ActiveProviders { get; }
    IEnumerable<IService> Providers { get; }
    ITaskFactory TaskFactory { get; }
}

/// <summary>A service that is a component below the application object.</summary>
public abstract class MonoService : Component, IService
{
    protected ITaskFactory? _taskFactory;

    public virtual ITask GetInitializer(IServiceResolver serviceResolver)
    {
        _taskFactory = serviceResolver.TaskFactory;
        return _taskFactory.FromEnumerableAction(() => InitService(serviceResolver));
    }

    protected virtual IEnumerator InitService(IServiceResolver resolver) => EnumerableAction.NullAction();
}

/// <summary>The base of all that stands in where there is no real service.</summary>
public abstract class NullService : IService
{
    public virtual ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(EnumerableAction.NullAction);
}
