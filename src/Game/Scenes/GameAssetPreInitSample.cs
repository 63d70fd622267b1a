/*
 * Reads the resource configuration, then loads each location it names while the bar moves. Done
 * tells false only when the configuration is missing or unreadable. Init starts this directly,
 * GetInitializer wraps the same steps as a task.
 */
using Quorvel;

namespace Game;

/// The first thing at the start: reads where resources lie and loads what has to be there before the game can begin.
public sealed class GameAssetPreInitSample : Component, IApplicationPreInit
{
    const string Configuration = "_resources/google/config/resource_config";

    public event Action<bool>? Done;

    public ProgressBar? _loadingBar;
    public Text? _loadingInfo;

    public void Init() => StartRoutine(InitAsync());
    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(InitAsync);

    IEnumerator InitAsync()
    {
        if (Resources.Load<TextAsset>(Configuration) is not { } text || !ResourceManager.Init(text.Text))
        {
            Log.Error("The resource configuration is missing or broken.");
            Done?.Invoke(false);
            yield break;
        }
        Show(0.1f);
        var locations = new GroupLoadRequest<string>(ResourceManager.GetAllLocationIds(), ResourceManager.LoadLocationAsync);
        // The routine drives the request; the loop below only watches it and maps its progress to
        // 0.1 to 1, so half done shows 0.55.
        StartRoutine(locations);
        while (!locations.IsDone)
        {
            Show(0.1f + 0.9f * locations.Progress);
            yield return Wait.EndOfFrame;
        }
        Show(1);
        // Failed locations are listed on screen but don't stop the start.
        if (_loadingInfo != null && locations.HasError) _loadingInfo.Content += locations.Error + "\n";
        Done?.Invoke(true);
    }

    void Show(float progress)
    {
        if (_loadingBar != null) _loadingBar.Value = progress;
    }
}
