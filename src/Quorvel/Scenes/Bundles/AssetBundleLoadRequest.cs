namespace Quorvel;

/// <summary>First the bundles on which it builds, then the bundle itself: each is half of the way.</summary>
public abstract class AssetBundleLoadRequest(AssetBundleHolder holder) : LoadRequest
{
    readonly GroupLoadRequest<AssetBundleHolder> dependencies = new(holder.Dependencies, dependency => dependency.LoadAsync());
    bool begun, aborted;

    protected AssetBundleHolder Holder => holder;
    public AssetBundle? Asset { get; private set; }

    protected virtual void InitMainRequest() { }
    protected virtual float MainRequestProgress => 1;
    protected virtual bool MainLoadTick() => true;
    protected abstract AssetBundle? MainLoadFinish();

    protected override float RequestProgress => begun ? (1 + MainRequestProgress) / 2 : dependencies.Progress / 2;

    protected override bool LoadTick()
    {
        if (aborted) return true;
        if (!begun)
        {
            if (dependencies.MoveNext()) return false;
            begun = true;
            InitMainRequest();
        }
        return MainLoadTick();
    }

    protected override bool LoadFinish()
    {
        if (!aborted) Asset = MainLoadFinish();
        ResourceDebug.Log($"{GetType().Name}->LoadFinish: name [{holder.Name}], finished [{Asset != null}]");
        return Asset != null;
    }

    /// <summary>The bundles on which it builds go on loading, as others may need them. What a server still sends is not taken.</summary>
    public override void Abort() => aborted = true;
}

/// <summary>Loads a bundle that the game ships.</summary>
public sealed class AssetBundlePathLoadRequest(AssetBundleHolder holder, Func<AssetBundle?> open) : AssetBundleLoadRequest(holder)
{
    protected override AssetBundle? MainLoadFinish() => open();
}

/// <summary>Loads a bundle from a server.</summary>
public sealed class AssetBundleUriLoadRequest(AssetBundleHolder holder, string uri, string hash) : AssetBundleLoadRequest(holder)
{
    BundleDownload? _mainRequest;

    protected override void InitMainRequest() => _mainRequest = new(Holder.Name, uri, hash);
    protected override float MainRequestProgress => _mainRequest!.Over ? 1 : 0;
    protected override bool MainLoadTick() => _mainRequest!.Over;

    protected override AssetBundle? MainLoadFinish()
    {
        Error = _mainRequest!.Error;
        return _mainRequest.Open();
    }
}
