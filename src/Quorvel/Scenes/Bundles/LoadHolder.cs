namespace Quorvel;

/// <summary>Something that is loaded as a whole, at once or over several frames, and can be let go again.</summary>
public abstract class LoadHolder<TRequest> : IDisposable where TRequest : LoadRequest
{
    TRequest? _loadRequest;

    public bool IsLoaded { get; private set; }
    public bool IsLoading => _loadRequest != null;

    protected abstract bool IsSyncLoadSupported { get; }
    protected abstract bool LoadProcess();

    /// <summary>False when other code still needs it.</summary>
    protected abstract bool UnloadProcess();
    protected abstract TRequest CreateLoadRequest();

    /// <summary>Called when the request is over, also after a failure.</summary>
    protected virtual void OnLoadRequestReceived(TRequest request) { }

    public bool Load()
    {
        if (IsLoaded) return true;
        if (IsLoading) ResourceDebug.Log($"{GetType().Name}->Load: async request is loading. ");
        else if (!IsSyncLoadSupported) ResourceDebug.Log($"{GetType().Name}->Load: synchronous load is NOT supported. ");
        else IsLoaded = LoadProcess();
        return IsLoaded;
    }

    /// <summary>The request goes on only while a caller steps it; all callers get the same one. Null when the thing is loaded.</summary>
    public TRequest? LoadAsync()
    {
        if (IsLoaded || IsLoading) return _loadRequest;
        _loadRequest = CreateLoadRequest();
        _loadRequest.OnCompleted += OnCompleted;
        return _loadRequest;
    }

    void OnCompleted(LoadRequest request)
    {
        if (request != _loadRequest) return;
        IsLoaded = !request.HasError;
        OnLoadRequestReceived(_loadRequest);
        _loadRequest = null;
    }

    public void Unload()
    {
        if (_loadRequest is { } request)
        {
            _loadRequest = null;
            request.Abort();
        }
        else if (IsLoaded) IsLoaded = !UnloadProcess();
    }

    public void Dispose() => Unload();
}

/// <summary>The holders by their ids. Each is made when it is first wanted, and kept.</summary>
public abstract class LoadHolderUnit<THolder, TRequest, TData> where THolder : LoadHolder<TRequest> where TRequest : LoadRequest where TData : HolderData
{
    readonly Dictionary<string, THolder> _loadHolderDic = [];

    /// <summary>Null when there can't be one.</summary>
    protected abstract THolder? CreateHolder(TData data);

    public THolder? Load(TData data)
    {
        var holder = GetOrCreateHolder(data);
        if (holder?.Load() != true) Tell(nameof(Load), $"holder [{data.Id}({typeof(TData).Name})] load failed.");
        return holder;
    }

    public TRequest? LoadAsync(TData data) => Wanted(data, nameof(Load))?.LoadAsync();
    public void Unload(TData data) => Wanted(data, nameof(Unload))?.Unload();

    THolder? Wanted(TData data, string caller)
    {
        var holder = GetOrCreateHolder(data);
        if (holder == null) Tell(caller, $"holder [{data.Id}({typeof(TData).Name})] NOT be supported.");
        return holder;
    }

    protected THolder? GetOrCreateHolder(TData data)
    {
        if (_loadHolderDic.TryGetValue(data.Id, out var known)) return known;
        if (CreateHolder(data) is { } made) return _loadHolderDic[data.Id] = made;
        Tell(nameof(GetOrCreateHolder), $"holder [{data.Id}({typeof(TData).Name})] NOT be supported.");
        return null;
    }

    public THolder? GetLoadedHolder(string id)
    {
        if (_loadHolderDic.TryGetValue(id, out var holder) && holder.IsLoaded) return holder;
        Tell(nameof(GetLoadedHolder), $"holder [{id}] not be {(holder == null ? "created" : "loaded")}.");
        return null;
    }

    protected void Tell(string caller, string line) => ResourceDebug.Log($"{GetType().Name}->{caller}: {line}");
}
