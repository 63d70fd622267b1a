namespace Game;

/// <summary>Which build this is, in the lower right corner, after four taps: upper right, lower left, upper left, middle. The same taps
/// hide it again.</summary>
public sealed class VimoVCSInfoDisplayer : Component
{
    readonly TapSequence taps = new(VimoVCSAnchor.UpperRight, VimoVCSAnchor.LowerLeft, VimoVCSAnchor.UpperLeft, VimoVCSAnchor.MiddleCenter);

    SceneObject? box;
    bool touched, asked, shown;

    protected override void OnUpdate()
    {
        var before = touched;
        touched = Input.Touches.Count > 0;
        if (touched && !before && taps.TouchPosition(Input.Position / Window.Size, Clock.RealTime)) DisplayVCSInfo(!shown);
    }

    void DisplayVCSInfo(bool show)
    {
        shown = show;
        if (!asked && VimoVCSInfo.Load() is { } info) box = Build(info.Text);
        asked = true;
        if (box != null) box.Active = show;
    }

    /// <summary>Above everything, in each scene.</summary>
    static SceneObject Build(string text)
    {
        var sign = Canvas.Build("BuildSign", 90, Kit.Corner(1, 0,
            Kit.Picture("UI/panel_dark", 470, 40, 16).Add(Kit.Words(text, 20, 450, 30, words => words.Color = new(0, 1, 0))).At(-240, 24))).Enter();
        sign.KeepAcrossScenes();
        return sign;
    }
}
