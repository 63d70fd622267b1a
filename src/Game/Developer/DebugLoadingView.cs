using System.Globalization;

namespace Game;

/// <summary>The log on the screen: coloured lines with their time, in pages, filtered by a word. There is one, and it outlives every scene.</summary>
public sealed class DebugLoadingView : MainView
{
    public const string Red = "FF0000", Yellow = "FFEB04";
    const float Width = 770, High = 560;

    Text text = null!, currentPageText = null!, extraInfoText = null!;
    ScrollView scrollRect = null!;
    SceneObject pageLeft = null!, pageRight = null!;

    readonly LogPages pages = new();
    double firstLine = Clock.RealTime, extraInfoSince;
    string filter = "", extraInfo = "";
    bool refreshPending = true;

    public static DebugLoadingView? Instance { get; private set; }

    /// <summary>True if the end of the page stays in view.</summary>
    public bool ScrollLockActive { get; set; } = true;

    /// <summary>True if a filter marks the lines instead of hiding the others.</summary>
    public bool ColorFilter { get; set; }

    public string CurrentDebugData => pages.Shown;
    public string Report => pages.All;

    public static SceneObject Build()
    {
        return Kit.Picture("UI/panel_dark", Width, High, 16, image => image.Touchable = true).With<DebugLoadingView>(view =>
        {
            var text = Kit.Lines("", 17, Width - 40, High - 90, words =>
            {
                words.Align = new(0, 1);
                words.Color = Color.White;
                words.LeastSize = 0;
                words.Marked = true;
            }).Is(out view.text);
            text.Rectangle!.Pivot = new(0.5f, 1);
            text.Rectangle.PinTo(0.5f, 1);
            var list = new SceneObject("Log", text).With<Rectangle>(part => part.Size = new(Width - 40, High - 90)).With<Mask>().With<Image>(image => image.Alpha = 0)
                .With<ScrollView>(view => (view.Content, view.Horizontal) = (text, false));
            var word = Kit.Field("filter", 200, 20);
            const float top = High / 2 - 38;
            view.Object.Name = nameof(DebugLoadingView);
            view.Object.Add(
                list.At(0, -32).Is(out view.scrollRect),
                word.At(-270, top),
                Kit.Words("", 18, 220, 30, White).At(-30, top).Is(out view.extraInfoText),
                Sign("<").At(160, top).WhenClicked(view.PageLeft).Is(out view.pageLeft),
                Kit.Words("", 22, 80, 30, White).At(220, top).Is(out view.currentPageText),
                Sign(">").At(280, top).WhenClicked(view.PageRight).Is(out view.pageRight));
            word.Get<InputField>()!.Changed += view.UpdateFilter;
        });

        static void White(Text words) => words.Color = Color.White;
        static SceneObject Sign(string sign) => Kit.Button(Hue.Sky, sign, "Page" + sign, ButtonSize.Small, 52);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Instance = this;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        refreshPending = true;
        StartRoutine(Refresh());
    }

    // ------------------------------------------------------------------ lines

    public static void SetText(string text) => Instance?.Add(text, "");
    public static void SetText(string text, Color color) => Instance?.Add(text, color == Color.White ? "" : ColorUtils.ColorToHex(color, alpha: false));
    public static void SetWarning(string text) => Instance?.Add(text, Yellow);
    public static void SetError(string text) => Instance?.Add(text, Red);

    /// <summary>Shows what is being waited for, and for how many seconds already.</summary>
    public static void SetExtraLoadingInfo(string text)
    {
        if (Instance is { } view) (view.extraInfo, view.extraInfoSince) = (text, Clock.RealTime);
    }

    void Add(string line, string color)
    {
        if (line == "") return;
        var time = (Clock.RealTime - firstLine).ToString("0.00", CultureInfo.InvariantCulture);
        pages.Add(color == "" ? $"{time}:{line}" : $"{time}:<color=#{color}>{line}</color>");
        refreshPending = true;
    }

    public void ResetDebug()
    {
        pages.Clear();
        firstLine = Clock.RealTime;
        refreshPending = true;
    }

    // ------------------------------------------------------------------ what is shown

    IEnumerator Refresh()
    {
        while (true)
        {
            if (refreshPending) UpdateTextUI();
            extraInfoText.Content = extraInfo == "" ? "" : FormattableString.Invariant($"{extraInfo} {Clock.RealTime - extraInfoSince:0.00}");
            yield return Wait.RealSeconds(0.5f);
        }
    }

    void UpdateTextUI()
    {
        refreshPending = false;
        text.Content = pages.Filter(filter, ColorFilter);
        text.Rectangle.Height = Math.Max(text.PreferredHeight, High - 90);
        pageLeft.Active = pageRight.Active = pages.Count > 1;
        currentPageText.Content = pages.Count > 1 ? $"{pages.Current + 1}/{pages.Count}" : "";
        if (ScrollLockActive) scrollRect.NormalizedPosition = Vector2.Zero;
    }

    void PageLeft()
    {
        pages.PageLeft();
        UpdateTextUI();
    }

    void PageRight()
    {
        pages.PageRight();
        UpdateTextUI();
    }

    public void UpdateFilter(string word)
    {
        filter = word;
        UpdateTextUI();
    }
}
