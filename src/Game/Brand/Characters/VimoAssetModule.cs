/*
 * Binds the wardrobe's state model and the two controls that work on it, so that others can have
 * them injected. The asset control reads one JSON config, either when ConfigHolder is first read
 * or when the load signal comes, links its records and keeps the result. Each load signal is
 * answered through the finish signal, which tells whether a config is there.
 */
namespace Game;

/// <summary>Brings the wardrobe and everybody who wears it.</summary>
public sealed class VimoAssetModule : VimoModuleBase
{
    public VimoAssetControl AssetControl { get; private set; } = null!;
    public VimoRoleControl RoleControl { get; private set; } = null!;

    protected override void InitDatas() => StuffBind<VimoDressStateModel>();

    protected override void InitObjects()
    {
        BindValue(AssetControl = Object.GetOrAdd<VimoAssetControl>());
        BindValue(RoleControl = Object.GetOrAdd<VimoRoleControl>());
    }

    protected override void CleanDatas() => Unbind<VimoDressStateModel>();
}

/// <summary>Keeps the wardrobe's files for the whole run, from when they are first asked for.</summary>
public sealed class VimoAssetControl : GameView
{
    public const string DEFAULT_CONFIG_FILE_PATH = "asset_config/config_asset_global";

    [Inject] VimoAssetLoadConfigHolderSignal dressLoadConfigHolderSignal { get; set; } = null!;
    [Inject] VimoAssetLoadConfigHolderFinishSignal dressLoadConfigHolderFinishSignal { get; set; } = null!;

    VimoAssetConfigHolder? configHolder;

    /// <summary>
    /// A failed load leaves the field null, so the next read tries the file again and logs again.
    /// ConfigIsReady tells the state without loading anything.
    /// </summary>
    public VimoAssetConfigHolder? ConfigHolder => configHolder ??= LoadConfigData(DEFAULT_CONFIG_FILE_PATH);
    public bool ConfigIsReady => configHolder != null;

    protected override void AddListeners() => dressLoadConfigHolderSignal.AddListener(OnLoadConfig);

    void OnLoadConfig(string path)
    {
        // The path counts only while nothing is loaded: once a config is kept, a signal with
        // another path loads nothing and is answered with true.
        configHolder ??= LoadConfigData(path == "" ? DEFAULT_CONFIG_FILE_PATH : path);
        if (!ConfigIsReady) Log.Error($"[{Object.Name}<{nameof(VimoAssetControl)}>]->OnConfigHolderLoadFinish: FAILED !");
        dressLoadConfigHolderFinishSignal.Dispatch(ConfigIsReady);
    }

    static VimoAssetConfigHolder? LoadConfigData(string path)
    {
        if (ResourceManager.Load<TextAsset>(path) is not { } text)
        {
            Log.Error($"GLOBAL CONFIG LOAD FAILED: config data NOT exists in path: [{path}].");
            return null;
        }
        try
        {
            var holder = RecordJson.From<VimoAssetConfigHolder>(text.Text)!;
            holder.LoadAndLink();
            return holder;
        }
        catch (System.Text.Json.JsonException fault)
        {
            Log.Error($"GLOBAL CONFIG LOAD FAILED: config data parse failed! {fault.Message}");
            return null;
        }
    }
}
