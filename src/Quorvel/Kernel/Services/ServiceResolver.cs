/*
 * Looks up services by type and brings their providers up on demand. Both forms of Get ask
 * FetchService first, which finds only what runs already, and otherwise run Activate, which goes
 * through the waiting providers and then the factories. BringUp runs one initialiser, and Serve
 * records a success in the shared lists, so that the next request for that type ends in
 * FetchService. The form that returns its result drains Activate within the call; the one with a
 * handler runs it as a task that may take many frames.
 */
namespace Quorvel;

public sealed partial class ServiceResolver(ITaskFactory taskFactory, int loggerModule) : IServiceResolver
{
    /// <summary>
    /// A lower priority is tried first. AddProviders gives 0 to each, and equals keep their order
    /// in the list, since OrderBy is stable.
    /// </summary>
    readonly record struct ProviderWithPriority(IService Provider, int Priority);

    /// <summary>
    /// A waiting provider whose initialiser ended badly moves to failed; it isn't tried again, and
    /// AddProviders refuses it.
    /// </summary>
    readonly List<IService> active = [], failed = [];
    readonly List<ProviderWithPriority> dormant = [];
    /// <summary>
    /// Keyed by the provider's type: a second factory for the same type replaces the first but
    /// keeps its place in the order.
    /// </summary>
    readonly OrderedDictionary<Type, Func<IService?>> factories = [];
    readonly List<Type> unprovided = [];
    readonly Dictionary<Type, IService> served = [];

    public ITaskFactory TaskFactory => taskFactory;
    public IEnumerable<IService> ActiveProviders => active;
    public IEnumerable<IService> Providers => dormant.Select(record => record.Provider).Concat(active);

    // ------------------------------------------------------------------ who serves what

    /// <summary>Makes these classes known as services. Answers how many of them are new.</summary>
    public int AddServices(params IEnumerable<Type> types)
    {
        // The check below sees what this very call has added, so a type given twice counts once: a
        // new A, A again and a class that is no IService answer 1.
        var before = unprovided.Count;
        foreach (var type in types)
            if (typeof(IService).IsAssignableFrom(type) && !IsServiceKnown(type)) unprovided.Add(type);
        return unprovided.Count - before;
    }

    /// <summary>Makes a provider when no other can serve.</summary>
    public void AddProvider<TProvider>(Func<TProvider?> factory) where TProvider : class, IService => factories[typeof(TProvider)] = factory;

    public int AddProviders(IEnumerable<IService> providers)
    {
        var before = dormant.Count;
        foreach (var provider in providers)
            if (!IsProviderKnown(provider)) dormant.Add(new(provider, 0));
        return dormant.Count - before;
    }

    bool IsServiceKnown(Type type) => served.ContainsKey(type) || unprovided.Contains(type);
    bool IsProviderKnown(IService provider) =>
        dormant.Exists(record => record.Provider == provider) || failed.Contains(provider) || active.Contains(provider);

    // ------------------------------------------------------------------ asking

    public TService? Get<TService>() where TService : class, IService => (TService?)Get(typeof(TService));

    /// <summary>At once, within the calling frame.</summary>
    public IService? Get(Type service)
    {
        if (FetchService(service) is { } known) return known;
        Debug($"adding service {service.Name}, now looking for provider...");
        IService? found = null;
        // An iterator can't return a result, so it comes through the callback and stays null when
        // nobody could serve.
        var steps = EnumerableAction.Flat(Activate(service, atOnce: true, provider => found = provider));
        while (steps.MoveNext()) { }
        return found;
    }

    public void Get<TService>(Action<TaskEnding, TService?> handler) where TService : class, IService
    {
        if (FetchService(typeof(TService)) is { } known)
        {
            handler(TaskEnding.Done, (TService)known);
            return;
        }
        Debug($"adding service {typeof(TService).Name}, now looking for provider...");
        IService? found = null;
        // The handler's ending depends on whether a provider was found, not on how the search task
        // itself ended.
        taskFactory.FromEnumerableAction(() => Activate(typeof(TService), atOnce: false, provider => found = provider))
            .Start(_ => handler(found == null ? TaskEnding.Cancelled : TaskEnding.Done, (TService?)found), -1);
    }

    /// <summary>Finds a service that runs already; starts none.</summary>
    IService? FetchService(Type service)
    {
        if (served.TryGetValue(service, out var known)) return known;
        if (!unprovided.Contains(service))
        {
            CoreLogger.LogNotice(loggerModule, $"requested service {service.Name} is not known to this container!");
            return null;
        }
        // One provider may serve several interfaces: if it was brought up for the first, a request
        // for the second finds it here, and its initialiser doesn't run again.
        if (active.Find(service.IsInstanceOfType) is not { } provider) return null;
        Debug($"adding service {service.Name}, provided by {provider.GetType().Name}");
        return served[service] = provider;
    }

    /// <summary>Tries the waiting providers first, in the order of their priority; the factories only when all of them have failed.</summary>
    IEnumerator Activate(Type service, bool atOnce, Action<IService> found)
    {
        // The array is a copy, because the loop removes records from the list while it goes on.
        foreach (var record in dormant.Where(record => service.IsInstanceOfType(record.Provider)).OrderBy(record => record.Priority).ToArray())
        {
            var ending = new Ending();
            yield return BringUp(record.Provider, atOnce, ending);
            dormant.Remove(record);
            if (ending.Value.IsOk())
            {
                Serve(service, record.Provider, found);
                yield break;
            }
            Debug($"failed to initalize provider {record.Provider.GetType().Name} for service {service.Name}");
            failed.Add(record.Provider);
        }
        foreach (var (type, factory) in factories.ToArray())
        {
            // The type is checked first, so that a factory runs only for a service it can serve.
            // One that answers null is passed over. A provider that fails here isn't kept in
            // failed, so the next request calls its factory again.
            if (!service.IsAssignableFrom(type) || factory() is not { } provider) continue;
            var ending = new Ending();
            yield return BringUp(provider, atOnce, ending);
            if (ending.Value.IsOk())
            {
                Serve(service, provider, found);
                yield break;
            }
            Debug($"failed to initalize provider for service {service.Name}");
        }
    }

    /// <summary>
    /// Carries the ending out of BringUp, as an iterator can't have ref or out parameters.
    /// </summary>
    sealed class Ending
    {
        public TaskEnding Value;
    }

    IEnumerator BringUp(IService provider, bool atOnce, Ending ending)
    {
        var task = provider.GetInitializer(this);
        if (atOnce)
        {
            // Handle does the work within this call, so the loop in Get never has to wait for a
            // frame.
            ending.Value = task.Handle();
            yield break;
        }
        task.Start(result => ending.Value = result, -1);
        while (!task.State.IsDone()) yield return null;
    }

    void Serve(Type service, IService provider, Action<IService> found)
    {
        Debug($"successfully iniialized provider {provider.GetType().Name} for service {service.Name}");
        served[service] = provider;
        if (!active.Contains(provider)) active.Add(provider);
        unprovided.Remove(service);
        found(provider);
    }

    void Debug(string line) => CoreLogger.LogDebug(loggerModule, line);
}
