namespace Game;

/// <summary>The game's own switches: how fast time goes, which day it is for presents and for the beach, what can be skipped.</summary>
static class GameDebugCanvas
{
    [Template("Debug/GameDebugCanvas")]
    static SceneObject Template()
    {
        var panel = Kit.Picture("UI/panel_dark", 420, 640, 16, image => image.Touchable = true).Add(
            FpsCounterTxt.Build().At(-110, 286), LatencyView.Build().At(95, 286),
            GameTimeScaleTest.Build().At(0, 216),
            GameSceneRVTest.Build().At(0, 140),
            DebugDailyGift.Build().At(0, 40),
            GameSummerBeachDebug.Build().At(0, -70),
            Switch("No cards between rooms", settings => settings.IsSkipInterstitialEnabled, (settings, on) => settings.IsSkipInterstitialEnabled = on).At(0, -140),
            Switch("Videos can be skipped", settings => settings.IsSkipRVPopupEnabled, (settings, on) => settings.IsSkipRVPopupEnabled = on).At(0, -195),
            Switch("Loading is written down", settings => settings.IsResourceLogEnabled, (settings, on) => settings.IsResourceLogEnabled = on).At(0, -250)).With<TestUnTouchDebug>();
        var canvas = Canvas.Build("GameDebugCanvas", 89, Kit.Corner(0, 0.5f, panel.At(290, 0)));
        canvas.Get<Canvas>()!.AboveLock = true;
        // It wakes when it is opened; only then is everything there that it asks.
        canvas.Active = false;
        return canvas;
    }

    static SceneObject Switch(string text, Func<VimoDebugSettingsData, bool> get, Action<VimoDebugSettingsData, bool> set)
    {
        var box = Box().Is(out Toggle toggle);
        toggle.Set(get(VimoDebugSettingsData.Instance), tell: false);
        toggle.Changed += on => set(VimoDebugSettingsData.Instance, on);
        return new SceneObject(text, box.At(-170, 0), Line(text, 300).At(20, 0));
    }

    internal static SceneObject Box() => Kit.Picture("UI/cell", 44, 44, 16, image => image.Touchable = true)
        .With<Toggle>(toggle => toggle.Object.Add(Kit.Icon("UI/badge_check", 30).Is(out toggle.Mark)));

    internal static SceneObject Line(string text, float width) => Kit.Words(text, 22, width, 30, words => words.Color = Color.White);
    internal static SceneObject Do(string text, float width, Action action) => Kit.Button(Hue.Sky, text, text, ButtonSize.Small, width).WhenClicked(action);
}
