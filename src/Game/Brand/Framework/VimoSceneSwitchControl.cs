namespace Game;

/// <summary>Tells that she is leaving a scene, and where she is going.</summary>
public sealed class VimoSceneLoadingStartSignal : Signal<VimoSceneID>;
/// <summary>Tells that she has arrived: the curtain is open.</summary>
public sealed class VimoSceneLoadingFinishSignal : Signal;
/// <summary>Tells that a scene is ready, for scenes that keep the curtain closed until then.</summary>
public sealed class VimoSceneInitFinishSignal : Signal<bool>;

/// <summary>Covers the screen and uncovers it again.</summary>
public abstract class VimoSceneTransitionBase : Component
{
    /// <summary>Called when the scene below begins to be seen.</summary>
    public Action? Opening;

    public abstract IEnumerator TransitionInAsync();
    public abstract IEnumerator TransitionOutAsync();
}

/// <summary>The way from one scene to the next. Nothing can be touched on it, and it always ends in a scene that works.</summary>
public sealed class VimoSceneSwitchControl : GameView
{
    /// <summary>Seconds that a scene may take to say that it is ready.</summary>
    const float LongestInit = 10;

    VimoSceneID target;
    bool sceneReady;

    [Inject] VimoGlobalData GlobalData { get; set; } = null!;
    [Inject] VimoSceneInitFinishSignal SceneInitFinishSignal { get; set; } = null!;
    [Inject] VimoSceneLoadingFinishSignal SceneLoadingFinishSignal { get; set; } = null!;
    [Inject] VimoSceneLoadingStartSignal SceneLoadingStartSignal { get; set; } = null!;
    [Inject] VimoStartModule StartModule { get; set; } = null!;
    [Inject] IModalityManager PopupManager { get; set; } = null!;

    public static bool UnderWay => VimoMainController.sceneSwitchControl != null;

    public static VimoSceneSwitchControl Create(VimoSceneID sceneId, string transition = "UI Scene Transition")
    {
        var way = VimoLoad.InstantiateOrCreate<VimoSceneSwitchControl>(transition, stayOption: VimoLoad.TransStayOption.Local);
        way.target = sceneId;
        way.Object.KeepAcrossScenes();
        return way;
    }

    protected override void AddListeners() => SceneInitFinishSignal.AddListener(OnSceneReady);
    void OnSceneReady(bool ready) => sceneReady = ready;

    protected override void OnStart() => StartRoutine(PlayLoadScene());

    IEnumerator PlayLoadScene()
    {
        var transition = Object.GetBelow<VimoSceneTransitionBase>();
        // The back key sends no finger, and the hand would point at the curtain.
        PointingHand.Leave();
        using (TouchLock.Hold(this))
        {
            VimoGlobalData.EnterSceneID = target;
            PopupManager.CloseAllModals();
            SceneLoadingStartSignal.Dispatch(target);
            if (transition != null) yield return StartRoutine(transition.TransitionInAsync());
            yield return Wait.EndOfFrame;

            var home = StartModule.CurrSceneModule?.Data.sceneId ?? StartModule.FirstScene;
            foreach (var goal in new[] { target, home, StartModule.FirstScene }.Distinct())
            {
                // Some may have come while the curtain closed.
                PopupManager.CloseAllModals();
                yield return StartRoutine(StartModule.UnloadCurrScene());
                Standstill.End();
                Clock.Scale = 1;
                yield return Wait.Seconds(0.5f);
                var arrival = StartRoutine(Arrive(goal));
                yield return arrival;
                if (!arrival.Interrupted && StartModule.CurrSceneModule?.SceneManager is { IsBroken: false }) break;
                Log.Error($"{goal} can't be entered; she goes back.");
            }
            // What only the old scene had takes a moment to go. Behind the curtain nobody sees it.
            VimoMainController.CleanResources();
            yield return null;
            yield return StartRoutine(Uncover(transition));
        }
        VimoMainController.sceneSwitchControl = null;
        SceneLoadingFinishSignal.Dispatch();
        if (GlobalData.CurSceneID != target && !Resources.Gone) VimoMainController.Instance.StartRoutine(VimoNative.ShowAlertView("", VimoLocalization.Get("txt_install_again"), VimoLocalization.Get("txt_ok"), null));
        Object.Destroy();
    }

    IEnumerator Arrive(VimoSceneID goal)
    {
        GlobalData.CurSceneID = goal;
        sceneReady = false;
        yield return StartModule.LoadScene(goal);
        yield return null;
        yield return Wait.EndOfFrame;
        if (!StartModule.GetSceneWaitInit(goal)) yield break;
        var end = Clock.RealTime + LongestInit;
        yield return Wait.Until(() => sceneReady || Clock.RealTime > end);
        if (!sceneReady) Log.Error($"{goal} didn't say within {LongestInit} seconds that it is ready.");
    }

    /// <summary>Opens the curtain over the new scene, on which a postcard may still lie.</summary>
    IEnumerator Uncover(VimoSceneTransitionBase? transition)
    {
        // What was said in the old one has been read by now.
        VimoNative.EndPrompt(seenFor: 3);
        var (shown, done) = (false, true);
        if (GlobalData.CanShowInterstitialBetweenScene(GlobalData.FrontSceneID, GlobalData.CurSceneID))
        {
            done = false;
            StartRoutine(VimoMainController.AdsControl.ShowInterstitial(() => shown = true, () => done = true));
            yield return Wait.Until(() => shown || done);
        }
        if (shown) yield return Wait.RealSeconds(0.5f);
        if (transition != null)
        {
            transition.Opening = () => StartModule.CurrSceneModule?.SceneManager?.BeginToBeSeen();
            yield return StartRoutine(transition.TransitionOutAsync());
        }
        yield return Wait.Until(() => done);
    }
}
