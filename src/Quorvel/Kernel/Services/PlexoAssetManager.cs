namespace Quorvel;

/// <summary>Hands out what the game ships. All of it is at hand, so nothing has to be fetched before.</summary>
public sealed class PlexoAssetManager : NullService, IAssetManager
{
    public T? GetResource<T>(string name) where T : class => GetResource<T>(name, false);

    public T? GetResource<T>(string name, bool isCascading) where T : class
    {
        var found = (isCascading ? GameApplication.LoadFrameworkResource<T>(name) : null) ?? Resources.Load<T>(name);
        if (found is null) CoreLogger.LogWarning("PlexoResourceManager", $"resource {name} not found in framework paths!");
        return found;
    }

    /// <summary>The task starts by itself in the next frame, unless the caller has started it by then.</summary>
    public ITask<T> LoadResource<T>(string name) where T : class
    {
        var loader = new ResourceLoader<T>(GetResource<T>(name));
        GameApplication.Instance!.StartCoroutine(Start);
        return loader;

        IEnumerator Start()
        {
            yield return null;
            if (loader.State == TaskState.Ready) loader.Start(-1);
        }
    }

    public void LoadResources(IEnumerable<string> names, Action<DefaultingDictionary<string, object?>> handler)
    {
        var found = new DefaultingDictionary<string, object?>(null);
        foreach (var name in names) found[name] = GetResource<object>(name);
        handler(found);
    }

    public Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames) => EnumerableAction.NullAction;
    public Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames) => EnumerableAction.NullAction;

    /// <summary>Nothing is fetched from outside.</summary>
    public IEnumerator LoadValue(string address, Action<DataElement?>? handler) => EnumerableAction.WrapAction(() => handler?.Invoke(null));

    /// <summary>A task for something that is there already: it ends as soon as it is started.</summary>
    sealed class ResourceLoader<T>(T? resource) : BaseTask, ITask<T> where T : class
    {
        public override string Name { get; set; } = $"ResourceLoader:{(resource is EngineObject thing ? thing.Name : "")}";
        public override float Progress => 1;
        public T? Result { get; private set; }
        public event Action<T>? ResultSet;

        public override ITask Start(float timeout)
        {
            State = TaskState.Started;
            StartTime = Clock.Time;
            Result = resource;
            InvokeDone(TaskEnding.Done);
            if (resource != null) ResultSet?.Invoke(resource);
            return this;
        }

        public override void Cancel() => CoreLogger.LogWarning(LoggerModules.SceneManager, $"resource loader {Name} received Cancel, which is not supported!");
        public override TaskEnding Handle() => TaskEnding.Done;
    }
}
