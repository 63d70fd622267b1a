namespace Game;

/// A place where bundles are. Only what the game ships can be reached: a server's bundles fail one by one, and a shop that
/// delivers later fails as a whole.
public sealed class LocationHolder(LocationData data) : LoadHolder<LoadRequest>
{
    readonly string _rootPath = ResourceStreamingLocation.RuntimeAssetBundleFullRootPath;

    public bool IsAssetBundleSyncLoadSupported => data.Location == LocationType.Streaming;

    protected override bool IsSyncLoadSupported => data.Location != LocationType.ODR;
    protected override bool LoadProcess() => true;
    protected override bool UnloadProcess() => true;
    protected override LoadRequest CreateLoadRequest() => data.Location == LocationType.ODR ? new ResourceODRRequest(data.Id) : new LocationDefaultLoadRequest();

    public AssetBundle? LoadAssetBundle(AssetBundleHolder holder) => IsAssetBundleSyncLoadSupported ? AssetBundle.Open(_rootPath, holder.Name) : null;
    public AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder holder) => new(holder, LoadAssetBundle);
}

public sealed class LocationUnit : LoadHolderUnit<LocationHolder, LoadRequest, LocationData>
{
    protected override LocationHolder? CreateHolder(LocationData data)
    {
        if (data.Location == LocationType.Server) ResourceDebug.Log("ResourceWebLocation->RootUri: uri NOT be set !");
        return Enum.IsDefined(data.Location) ? new(data) : null;
    }
}

/// There is nothing to do before bundles can be asked for.
public sealed class LocationDefaultLoadRequest : LoadRequest
{
    protected override float RequestProgress => 1;
    protected override bool LoadTick() => true;
    protected override bool LoadFinish() => true;
}

public sealed class ResourceODRRequest : LoadRequest
{
    public ResourceODRRequest(string tag)
    {
        Error = "this platform NOT be supported.";
        Log.Error($"{nameof(ResourceODRRequest)}->New: tags [{tag}], isVirtual [False], error [{Error}]");
    }

    protected override float RequestProgress => 1;
    protected override bool LoadTick() => true;
    protected override bool LoadFinish() => false;
}
