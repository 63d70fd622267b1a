namespace Game;

/// Which build this is, in the lower right corner, after four taps: upper right, lower left, upper left, middle. The same taps
/// hide it again.
public sealed class VimoVCSInfoDisplayer : Component
{
    readonly TapSequence taps = new(VimoVCSAnchor.UpperRight, VimoVCSAnchor.LowerLeft, VimoVCSAnchor.UpperLeft, VimoVCSAnchor.MiddleCenter);

    SceneObject box = null!;
    bool touched, loaded, shown;

    public static SceneObject Build() => Kit.Corner(1, 0).With<VimoVCSInfoDisplayer>(view =>
    {
        view.Object.Add(Kit.Picture("UI/panel_dark", 470, 40, 16).Add(Kit.Words("", 20, 450, 30, words => words.Color = new(0, 1, 0))).At(-240, 24).Is(out view.box));
        view.box.Active = false;
    });

    protected override void OnUpdate()
    {
        var before = touched;
        touched = Input.Touches.Count > 0;
        if (touched && !before && taps.TouchPosition(Input.Position / Window.Size, Clock.RealTime)) DisplayVCSInfo(!shown);
    }

    void DisplayVCSInfo(bool show)
    {
        shown = show;
        if (show && !loaded && VimoVCSInfo.Load() is { } info)
        {
            loaded = true;
            box.GetBelow<Text>(inactive: true)!.Content = info.Text;
        }
        box.Active = show && loaded;
    }
}
