/*
 * Takes the modules found below the application object from available to ready or failed, and
 * later starts and stops the ready ones. Both Init methods work through a range of stages, and
 * both Get methods bring up a single module on demand. All of them fetch the task through
 * Initializer and record its ending through Settle. Start is meant to follow the stages; a module
 * that becomes ready after it is started by Settle.
 */
namespace Quorvel;

/// <summary>All modules below the application object, each class once. What has failed stays failed.</summary>
public sealed class ModuleContainer : IModuleContainer
{
    /// <summary>
    /// Settle moves a module out of available into ready or failed. While its task runs it is still
    /// in available and also has an entry in starting.
    /// </summary>
    readonly OrderedDictionary<Type, IModule> ready = [], available = [], failed = [];
    readonly Dictionary<IModule, ITask> starting = [];
    bool started, stopped;

    public ModuleContainer(TaskFactory taskFactory, IServiceResolver serviceResolver)
    {
        TaskFactory = taskFactory;
        ServiceResolver = serviceResolver;
        // The key is the runtime class, so Get with a base class or an interface finds nothing. Of
        // two components of the same class the later one replaces the earlier.
        foreach (var module in taskFactory.Object.GetAll<IModule>()) available[module.GetType()] = module;
    }

    public ITaskFactory TaskFactory { get; }
    public IServiceResolver ServiceResolver { get; }
    public IEnumerable<IModule> Modules => ready.Values;

    // ------------------------------------------------------------------ stage by stage

    /// <summary>All at once, within the calling frame.</summary>
    public void Init(int fromStage, int toStage)
    {
        Debug($"requested blocking initialization of modules stages {fromStage} to {toStage}");
        foreach (var module in InRange(fromStage, toStage))
        {
            Debug($"located module {Name(module)}");
            if (Initializer(module) is { } task) Finish(module, task.Handle());
        }
    }

    /// <summary>Side by side over the coming frames; the handler hears when each has succeeded or failed.</summary>
    public void Init(int fromStage, int toStage, Action handler)
    {
        Debug($"requesgted non blocking initialization of modules stages {fromStage} to {toStage}; total available: {available.Count}");
        var tasks = new List<ITask>();
        var remaining = 0;
        foreach (var module in InRange(fromStage, toStage))
        {
            if (Initializer(module) is not { } task) continue;
            Debug($"located module {Name(module)} - starting init");
            tasks.Add(task);
            remaining++;
            // The counter is shared by all these handlers and serves only the log: with three
            // tasks the lines report 2, 1 and 0 remaining.
            task.Done += ending =>
            {
                Debug($"{(ending.IsOk() ? "successfully done" : "failed")} with module {Name(module)} ({ending}); {--remaining} modules remaining");
                Settle(module, ending);
            };
        }
        TaskFactory.Parallelize(tasks).Start(_ => handler(), -1);
    }

    /// <summary>
    /// Both bounds are included. The result is a copy because Settle and Initializer take modules
    /// out of available while the callers loop. It keeps the order in which the modules were found
    /// and doesn't sort by stage, so a caller that needs stage 1 finished before stage 2 must ask
    /// for them in separate calls.
    /// </summary>
    IModule[] InRange(int fromStage, int toStage) => [.. available.Values.Where(module => module.Stage >= fromStage && module.Stage <= toStage)];

    ITask? Initializer(IModule module)
    {
        ITask? task = null;
        Stage.Protect(() => task = module.GetInitializer(this), Name(module));
        if (task != null)
        {
            // Noted before the task runs, so that a Get in the meantime sees the module as busy
            // and doesn't ask for a second initializer.
            starting[module] = task;
            return task;
        }
        // Without a task there is nothing to wait for, so the module goes to failed here and never
        // reaches Settle. Callers take the null as "skip it".
        CoreLogger.LogError(LoggerModules.GameApplication, $"failed to retrieve initializer for module {Name(module)}");
        available.Remove(module.GetType());
        failed[module.GetType()] = module;
        return null;
    }

    void Finish(IModule module, TaskEnding ending, Action<TaskEnding>? answer = null)
    {
        Debug(ending.IsOk() ? $"successfully initialized module {Name(module)}" : $"failed to initalize module {Name(module)}: {ending}");
        Settle(module, ending, answer);
    }

    /// <summary>A module that comes after the start is started as soon as the caller has its answer.</summary>
    void Settle(IModule module, TaskEnding ending, Action<TaskEnding>? answer = null)
    {
        starting.Remove(module);
        available.Remove(module.GetType());
        (ending.IsOk() ? ready : failed)[module.GetType()] = module;
        // The answer comes after the move because the handlers of Get look the module up in ready.
        answer?.Invoke(ending);
        if (started && ending.IsOk()) Start(module);
    }

    // ------------------------------------------------------------------ start and stop

    public void Start()
    {
        if (started)
        {
            CoreLogger.LogWarning(LoggerModules.GameApplication, "Start called twice!");
            return;
        }
        started = true;
        // The flag is set before this loop and the loop runs over a copy. If a StartModule calls
        // Get and thereby makes another module ready, Settle starts that one at once, and the copy
        // doesn't contain it, so it isn't started twice.
        foreach (var module in ready.Values.ToArray()) Start(module);
    }

    static void Start(IModule module)
    {
        Debug($"starting module {Name(module)}");
        // A fault is only logged: the other modules still start, and this one stays in ready,
        // where Get finds it and Stop reaches it.
        try { module.StartModule(); }
        catch (Exception fault) { CoreLogger.LogError(LoggerModules.GameApplication, $"failed to initialize module {Name(module)}:{fault}"); }
    }

    public void Stop()
    {
        if (!started || stopped)
        {
            CoreLogger.LogWarning(LoggerModules.GameApplication, started ? "Stop called twice!" : "Stop called before Start!");
            return;
        }
        stopped = true;
        // Runs in the order in which the modules became ready, and each is stopped and terminated
        // before the next one's turn.
        foreach (var module in ready.Values)
        {
            Debug($"stopping and terminating module {Name(module)}");
            module.StopModule();
            module.Terminate();
        }
    }

    // ------------------------------------------------------------------ one by one

    public TModule? Get<TModule>() where TModule : class, IModule
    {
        // Blocks until the module is up. One whose task is already running can't be waited for
        // here, so that case logs an error and gives null, as do a failed and an unknown module
        // without this message.
        if (available.TryGetValue(typeof(TModule), out var module))
            if (starting.ContainsKey(module))
                CoreLogger.LogError(LoggerModules.GameApplication, $"module {Name(module)} is initializing and cannot be retrieved at the moment");
            else if (Initializer(module) is { } task)
                Finish(module, task.Handle());
        return ready.GetValueOrDefault(typeof(TModule)) as TModule;
    }

    public void Get<TModule>(Action<TaskEnding, TModule?> handler) where TModule : class, IModule
    {
        // Looks in ready when the ending arrives, not when Get is called, so a module that failed
        // is passed on as null.
        void Answer(TaskEnding ending) => handler(ending, ready.GetValueOrDefault(typeof(TModule)) as TModule);

        // A ready module is answered within this call. One that failed earlier or was never found
        // gives Cancelled, one without an initializer gives Exception, and one that is already
        // starting lets the handler join its running task.
        if (ready.ContainsKey(typeof(TModule))) Answer(TaskEnding.Done);
        else if (!available.TryGetValue(typeof(TModule), out var module)) Answer(TaskEnding.Cancelled);
        else if (starting.TryGetValue(module, out var running)) running.Done += Answer;
        else if (Initializer(module) is not { } task) Answer(TaskEnding.Exception);
        else task.Start(ending => Finish(module, ending, Answer), -1);
    }

    static string Name(IModule module) => module.GetType().Name;
    static void Debug(string line) => CoreLogger.LogDebug(LoggerModules.GameApplication, line);
}
