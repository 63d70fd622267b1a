namespace Quorvel;

/// <summary>A place where bundles are: with the game, or on the server whose address has been set. A shop that delivers later fails as a
/// whole.</summary>
public sealed class LocationHolder(LocationData data) : LoadHolder<LoadRequest>
{
    readonly string _rootPath = ResourceStreamingLocation.RuntimeAssetBundleFullRootPath;
    readonly string _rootUri = data.Location == LocationType.Server ? ResourceServerLocation.AssetBundleFullRootUri : "";

    public bool IsAssetBundleSyncLoadSupported => data.Location == LocationType.Streaming;

    protected override bool IsSyncLoadSupported => data.Location != LocationType.ODR;
    protected override bool LoadProcess() => true;
    protected override bool UnloadProcess() => true;
    protected override LoadRequest CreateLoadRequest() => data.Location == LocationType.ODR ? new ResourceODRRequest(data.Id) : new LocationDefaultLoadRequest();

    public AssetBundle? LoadAssetBundle(AssetBundleHolder holder) => IsAssetBundleSyncLoadSupported ? AssetBundle.Open(_rootPath, holder.Name) : null;

    public AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder holder) => data.Location == LocationType.Server
        ? new AssetBundleUriLoadRequest(holder, ResourceSettings.CombinePath(_rootUri, holder.Name), ResourceManager.GetAssetBundleData(holder.Name)?.Hash ?? "")
        : new AssetBundlePathLoadRequest(holder, () => LoadAssetBundle(holder));
}

public sealed class LocationUnit : LoadHolderUnit<LocationHolder, LoadRequest, LocationData>
{
    protected override LocationHolder? CreateHolder(LocationData data) => Enum.IsDefined(data.Location) ? new(data) : null;
}

/// <summary>For a place where there is nothing to load before bundles can be asked for: over at once.</summary>
public sealed class LocationDefaultLoadRequest : LoadRequest
{
    protected override float RequestProgress => 1;
    protected override bool LoadTick() => true;
    protected override bool LoadFinish() => true;
}

/// <summary>For bundles that a shop would deliver later. There is no such shop here, so it always fails.</summary>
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
