namespace Game;

/// <summary>Tells her when somebody has moved or deleted the game's folder while she plays: what opens from now on has no pictures and no
/// way out. What is hers lies elsewhere and is kept.</summary>
sealed class ProgramTrouble : Component
{
    /// <summary>What the note is made of can't be fetched by then.</summary>
    readonly Sprite?[] kept = [.. new[] { "panel_violet", "button_green", "button_green_pressed" }.Select(part => Resources.Load<Sprite>("UI/" + part))];

    protected override void OnStart() => StartRoutine(Watch());

    static IEnumerator Watch()
    {
        while (!Resources.Gone || VimoSceneSwitchControl.UnderWay || GivesShow) yield return Wait.RealSeconds(0.5f);
        yield return VimoNative.ShowAlertView("", VimoLocalization.Get("txt_install_again"), VimoLocalization.Get("txt_ok"), Stage.Quit);
    }

    /// <summary>Her show has what it needs, and isn't taken from her.</summary>
    static bool GivesShow => VimoRoot.GetInstance<VimoGlobalData>()?.CurSceneID is VimoSceneID.Contest or VimoSceneID.SummerBeach;
}
