/*
 * Loads a bundle through its location, either at once or by a request, and counts who needs it.
 * Both ways end in Take, which starts the count at 1 for the loader and adds a reference to each
 * loaded dependency. Each unloading takes one reference away, and only the last lets the bundle go
 * and then gives its dependencies back.
 */
namespace Quorvel;

/// <summary>A bundle that stays as long as it is needed, by the caller that loaded it or by a loaded bundle that builds on it.</summary>
public sealed class AssetBundleHolder(string name, IReadOnlyList<AssetBundleHolder> dependencies, LocationHolder inLocation) : LoadHolder<AssetBundleLoadRequest>
{
    /// <summary>
    /// Only the dependencies that were loaded when the bundle was taken, so that unloading gives
    /// back just those that were counted.
    /// </summary>
    AssetBundleHolder[] referenced = [];

    public event Action? OnUnload;

    public string Name => name;
    public IReadOnlyList<AssetBundleHolder> Dependencies => dependencies;
    public AssetBundle? Entity { get; private set; }
    public int ReferenceCount { get; private set; }
    public bool HasReference => ReferenceCount > 0;

    public void Reference()
    {
        // The count means something only while there is a bundle; Take sets it to 1 anyway.
        if (Entity == null) return;
        ReferenceCount++;
        ResourceDebug.Log($"{nameof(AssetBundleHolder)}->Reference: [{name}] count ({ReferenceCount})");
    }

    public void UnReference()
    {
        if (Entity == null || !HasReference) return;
        ReferenceCount--;
        ResourceDebug.Log($"{nameof(AssetBundleHolder)}->UnReference: [{name}] count ({ReferenceCount})");
    }

    protected override bool IsSyncLoadSupported => inLocation.IsAssetBundleSyncLoadSupported;
    protected override AssetBundleLoadRequest CreateLoadRequest() => inLocation.LoadAssetBundleAsync(this);
    protected override void OnLoadRequestReceived(AssetBundleLoadRequest request) => Take(request.Asset);

    protected override bool LoadProcess()
    {
        foreach (var dependency in dependencies) dependency.Load();
        return Take(inLocation.LoadAssetBundle(this));
    }

    bool Take(AssetBundle? bundle)
    {
        // A failed load changes nothing here: no count is started and no dependency is referenced.
        if (bundle == null) return false;
        Entity = bundle;
        ReferenceCount = 1;
        referenced = [.. dependencies.Where(dependency => dependency.IsLoaded)];
        foreach (var dependency in referenced) dependency.Reference();
        return true;
    }

    /// <summary>The bundles on which it builds are given back only when it goes itself.</summary>
    protected override bool UnloadProcess()
    {
        // Loaded once and referenced once, the count is 2: the first call brings it to 1 and
        // returns false, the second to 0 and goes on.
        UnReference();
        if (HasReference) return false;
        Entity?.Unload();
        Entity = null;
        foreach (var dependency in referenced) dependency.Unload();
        referenced = [];
        OnUnload?.Invoke();
        return true;
    }
}

public sealed class AssetBundleUnit : LoadHolderUnit<AssetBundleHolder, AssetBundleLoadRequest, AssetBundleData>
{
    protected override AssetBundleHolder? CreateHolder(AssetBundleData data)
    {
        // The location has to be loaded first. Dependencies for which no holder can be made are
        // left out by OfType, and the bundle gets its holder without them.
        if (ResourceManager.GetLoadedLocationHolder(data.InLocation.Id) is { } location)
            return new(data.Id, [.. data.DependencyDatas.Select(GetOrCreateHolder).OfType<AssetBundleHolder>()], location);
        Tell(nameof(CreateHolder), $"can NOT create asset bundle holder because location [{data.InLocation.Id}] not be loaded.");
        return null;
    }
}
