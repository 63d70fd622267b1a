namespace Game;

/// <summary>Where she can go. Tables keep these numbers; what is new comes last.</summary>
public enum VimoSceneID
{
    None,
    CoverPage, Map, Dressup,
    Show = 9,
    Contest = 13, CoverShoot,
    Hairsalon = 20,
    NailSalon = 23, Spa, Clinic, Gym, Makeup, Shaping, Intro, SummerBeach,
}

/// <summary>One row of the table of scenes. The module may be left out; waitInit keeps the curtain closed until the scene says that
/// it is ready.</summary>
public sealed record VimoSceneModuleData(VimoSceneID sceneId, string sceneName, Type? moduleType = null, string? moduleAssetPath = null, bool waitInit = false);

/// <summary>What belongs to one scene and comes and goes with it.</summary>
public class VimoSceneModuleBase : VimoModuleBase
{
    public VimoGenericSceneBase? SceneManager { get; set; }
    public VimoSceneModuleData Data { get; internal set; } = null!;
}

/// <summary>Brings what lives as long as the game, and knows all scenes.</summary>
public abstract class VimoStartModule : VimoModuleBase
{
    /// <summary>The name of the empty scene, which stands between any two others.</summary>
    public const string Empty = "Empty";

    readonly OrderedDictionary<VimoSceneID, VimoSceneModuleData> SceneConfigDataDic = [];

    public VimoSceneModuleBase? CurrSceneModule { get; private set; }

    [Scene(Empty)]
    static IEnumerable<SceneObject> EmptyScene() => [new SceneObject("Camera").With<Camera>(camera => camera.Background = Color.Black)];

    protected override void InitSignals() => BindCommand<PauseGameMusicSignal, VimoAudioMuteCommand>();
    protected override void InitDatas() => InitSceneModuleDatas();
    protected override void InitSubModules() => BindSubModule<VimoLocalizationModule>();

    /// <summary>Fills the table; the game starts with its first scene.</summary>
    protected abstract void InitSceneModuleDatas();

    public void AddSceneModuleData(VimoSceneModuleData data) => SceneConfigDataDic.Add(data.sceneId, data);
    public VimoSceneModuleData? GetSceneModuleData(VimoSceneID sceneId) => SceneConfigDataDic.GetValueOrDefault(sceneId);
    public VimoSceneID FirstScene => SceneConfigDataDic.GetAt(0).Key;

    /// <summary>Whether a room can be entered. Rooms that aren't built yet are only names in the table.</summary>
    public bool IsBuilt(VimoSceneID sceneId) => GetSceneModuleData(sceneId) is { } data && Scenes.Names.Contains(data.sceneName);

    /// <summary>Whether the scene says itself when the curtain may open.</summary>
    public bool GetSceneWaitInit(VimoSceneID sceneId) => GetSceneModuleData(sceneId) is { waitInit: true };

    public bool CanEnter(VimoSceneID sceneId)
    {
        if (IsBuilt(sceneId)) return true;
        Log.Error($"{GetType().Name}->AddSceneModule: can NOT found scene module for scene [{sceneId}]!");
        return false;
    }

    /// <summary>The kernel opens the first scene itself; here it only gets its module.</summary>
    public virtual void StartGame()
    {
        var first = SceneConfigDataDic.GetAt(0).Value;
        LoadSceneModule(first);
        Log.Info($"---- START FIRST SCENE: [{first.sceneId}<{first.sceneName}>] --------------------------");
    }

    void LoadSceneModule(VimoSceneModuleData data)
    {
        CurrSceneModule = VimoMainController.Instance.AddModule<VimoSceneModuleBase>(data.moduleType ?? typeof(VimoSceneModuleBase), data.moduleAssetPath);
        if (CurrSceneModule != null) CurrSceneModule.Data = data;
    }

    /// <summary>Opens a scene, its module first, so that everything in the scene finds what it needs.</summary>
    public IEnumerator LoadScene(VimoSceneID sceneId)
    {
        var data = SceneConfigDataDic[sceneId];
        LoadSceneModule(data);
        yield return Open(data.sceneName);
    }

    /// <summary>Leaves the scene for the empty one.</summary>
    public IEnumerator UnloadCurrScene()
    {
        yield return ClearCurrSceneAsync();
        yield return Open(Empty);
        if (CurrSceneModule != null) VimoMainController.Instance.RemoveModule<VimoSceneModuleBase>();
        CurrSceneModule = null;
    }

    IEnumerator ClearCurrSceneAsync()
    {
        if (CurrSceneModule?.SceneManager is { Destroyed: false } manager) manager.Clear();
        yield return Wait.EndOfFrame;
    }

    static IEnumerator Open(string sceneName)
    {
        Scenes.Load(sceneName);
        yield return Scenes.Arrival;
    }
}
