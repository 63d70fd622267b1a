namespace Game;

/// <summary>Tells her when the game can't start, so that she never waits before a dark window. It goes with the first scene, should
/// the game come after all.</summary>
sealed class StartTrouble : Component
{
    protected override void OnStart() => StartRoutine(Tell());

    static IEnumerator Tell()
    {
        while (!Quorvel.BootProgress.StandsStill) yield return null;
        VimoLanguageSetting.LoadLanguage();
        yield return VimoNative.ShowAlertView("", VimoLocalization.Get("txt_start_failed"), VimoLocalization.Get("txt_ok"), Stage.Quit);
    }
}
