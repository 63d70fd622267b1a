namespace Quorvel;

/// <summary>Asks for the files of the wardrobe; an empty path means the usual ones. The answer says whether they are there.</summary>
public sealed class VimoAssetLoadConfigHolderSignal : Signal<string>;
public sealed class VimoAssetLoadConfigHolderFinishSignal : Signal<bool>;

/// <summary>The steps of the start that talk to the resource manager.</summary>
public sealed class GameAssetHelperSample
{
    static GameAssetHelperSample() => Stage.Emptied += () => Instance = new();

    public static GameAssetHelperSample Instance { get; private set; } = new();

    public bool IsInited { get; private set; }
    public bool IsDressConfigLoaded { get; private set; }

    /// <summary>Reads where resources lie.</summary>
    public void Init()
    {
        if (IsInited) return;
        ResourceManager.PlatformDirectory = ResourceSettings.PLATFORM_DIRECTORY_GP;
        var path = ResourceStreamingLocation.RuntimeConfigFullFilePath;
        if (Resources.Load<TextAsset>(path) is { } text) IsInited = ResourceManager.Init(text.Text);
        else Log.Error($"{nameof(GameAssetHelperSample)}->Init: config load failed, uri [{path}], error [there is no such file]");
        ResourceDebug.Log($"{nameof(GameAssetHelperSample)}->Init: config init finished, uri [{path}], success [{IsInited}]");
    }

    public LoadRequest LoadAllLocationsAsync() => new GroupLoadRequest<string>(ResourceManager.GetAllLocationIds(), ResourceManager.LoadLocationAsync);
    public LoadRequest LoadAllAssetBundlesAsync() => new GroupLoadRequest<string>(ResourceManager.GetAllAssetBundleIds(), ResourceManager.LoadAssetBundleAsync);

    /// <summary>Loads the wardrobe's files before they are first needed.</summary>
    public void LoadDressConfig()
    {
        if (IsDressConfigLoaded || VimoRoot.Context == null) return;
        VimoRoot.GetInstance<VimoAssetLoadConfigHolderFinishSignal>().AddOnce(OnDressConfig);
        VimoRoot.GetInstance<VimoAssetLoadConfigHolderSignal>().Dispatch("");
    }

    void OnDressConfig(bool success) => IsDressConfigLoaded = success;
}
