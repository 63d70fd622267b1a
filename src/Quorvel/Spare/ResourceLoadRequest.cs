/*
 * Loads one asset in a single step: LoadTick returns true at once, and LoadFinish calls the
 * subclass's AssetLoadFinish, which reads from Resources or from a bundle, and returns false when
 * that gives null.
 */
namespace Quorvel;

/// <summary>One thing to load.</summary>
public abstract class ResourceLoadRequest : LoadRequest
{
    /// <summary>
    /// Null until LoadFinish has run, and afterwards too if nothing came back.
    /// </summary>
    public object? Asset { get; private set; }

    protected abstract object? AssetLoadFinish();

    protected override float RequestProgress => 0;
    protected override bool LoadTick() => true;
    protected override bool LoadFinish() => (Asset = AssetLoadFinish()) != null;
}

public sealed class ResourceDefaultLoadRequest(string path, Type type) : ResourceLoadRequest
{
    protected override object? AssetLoadFinish() => Resources.Load(path, type);
}

public sealed class ResourceInAssetBundleLoadRequest(string name, Type type, AssetBundle bundle) : ResourceLoadRequest
{
    protected override object? AssetLoadFinish() => bundle.Load(name, type);
}
