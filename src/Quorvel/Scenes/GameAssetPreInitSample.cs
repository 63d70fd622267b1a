/*
 * Runs the start as one routine, begun by Init or through the task from GetInitializer. InitAsync
 * has GameAssetHelperSample read the configuration, then takes first the locations and then the
 * bundles through RunLoadRequest, which moves the bar and collects errors. Done gives false only
 * when the configuration couldn't be read; loads that fail leave their errors in the text and the
 * log, and the start goes on.
 */
namespace Quorvel;

/// <summary>The first thing at the start: reads where resources lie, and loads all of them that have to be there before the game can begin.</summary>
public sealed class GameAssetPreInitSample : Component, IApplicationPreInit
{
    public event Action<bool>? Done;

    public ProgressBar? _loadingBar;

    /// <summary>What couldn't be loaded.</summary>
    public Text? _loadingInfo;

    public void Init() => StartRoutine(InitAsync());
    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(InitAsync);

    IEnumerator InitAsync()
    {
        var helper = GameAssetHelperSample.Instance;
        helper.Init();
        if (!helper.IsInited)
        {
            Tell("init failed.");
            Done?.Invoke(false);
            yield break;
        }
        Tell("init success.");
        UpdateLoadingProgress(0.1f);
        var locations = helper.LoadAllLocationsAsync();
        yield return RunLoadRequest(locations, 0.1f, 0.6f);
        Tell($"location load finish: error [{locations.Error}]");
        // Made only now: a GroupLoadRequest asks for its first item in its constructor, so an
        // earlier one would ask for a bundle before the locations have finished.
        var bundles = helper.LoadAllAssetBundlesAsync();
        yield return RunLoadRequest(bundles, 0.7f, 0.3f);
        Tell($"asset bundle load finish: error [{bundles.Error}]");
        UpdateLoadingProgress(1);
        Done?.Invoke(true);
    }

    /// <summary>Takes the bar from start to start + step.</summary>
    IEnumerator RunLoadRequest(LoadRequest request, float start, float step)
    {
        // The routine started here steps the request; the loop below only watches, and without it
        // would wait forever.
        StartRoutine(request);
        while (!request.IsDone)
        {
            UpdateLoadingProgress(request.Progress, start, step);
            yield return Wait.EndOfFrame;
        }
        UpdateLoadingProgress(1, start, step);
        AddLoadingInfo(request.Error);
    }

    /// <summary>
    /// Locations that are half loaded give 0.5 * 0.6 + 0.1 = 0.4.
    /// </summary>
    public void UpdateLoadingProgress(float progress, float start, float step) => UpdateLoadingProgress(progress * step + start);

    public void UpdateLoadingProgress(float progress)
    {
        if (_loadingBar == null || _loadingBar.Value == progress) return;
        _loadingBar.Value = progress;
        BootProgress.GoesOn();
    }

    public void AddLoadingInfo(string text)
    {
        if (_loadingInfo != null && text != "") _loadingInfo.Content += text + "\n";
    }

    static void Tell(string line) => ResourceDebug.Log($"{nameof(GameAssetPreInitSample)}->InitAsync: {line}");
}
