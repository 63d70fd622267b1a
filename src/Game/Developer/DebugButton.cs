namespace Game;

/// <summary>The gear at the left edge: the game's own switches, then the framework's panel, then nothing again.</summary>
public sealed class DebugButton : MainView
{
    public SceneObject debugPanel = null!;
    SceneObject? gameCanvas;

    /// <summary>Above everything, and to be touched whatever is locked.</summary>
    [Template("Debug/DebugCanvas")]
    static SceneObject Template()
    {
        var panel = DebugPanel.Build();
        panel.Active = false;
        var button = Kit.RoundButton("settings", "ToggleDebug").At(34, 150).With<DebugButton>(view => view.debugPanel = panel);
        button.LocalScale = new(0.6f);
        var canvas = Canvas.Build("DebugCanvas", 90, Kit.Corner(0, 0.5f, button), panel);
        canvas.Get<Canvas>()!.AboveLock = true;
        return canvas;
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        Object.WhenClicked(ToggleOnClick);
        if (Resources.Load<Template>("Debug/GameDebugCanvas") is not { } template) return;
        gameCanvas = template.Create();
        gameCanvas.KeepAcrossScenes();
        logger.Log(Tag, "Loaded game debug canvas...");
    }

    [Inject] ILogger logger { get; set; } = null!;

    void ToggleOnClick()
    {
        if (gameCanvas == null)
        {
            debugPanel.Active = !debugPanel.Active;
            return;
        }
        var (panel, game) = (debugPanel.Active, gameCanvas.Active);
        gameCanvas.Active = !game && !panel;
        debugPanel.Active = game;
    }
}
