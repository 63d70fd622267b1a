namespace Game;

/// <summary>Questions and notes that lie over everything else, popups included. They need nothing but the stage, so that they can
/// also tell what went wrong at the start.</summary>
public static class VimoNative
{
    const float Depth = 1000, Width = 560;

    /// <summary>Ends with the answer. Turning away from the question counts as the other button, when there is one.</summary>
    public static IEnumerator ShowAlertView(string title, string message, string button, Action? buttonAction, string? otherButton = null, Action? otherButtonAction = null, string small = "")
    {
        bool? other = null;
        var hasOther = !string.IsNullOrEmpty(otherButton);
        var panel = Panel(title, message, small);
        panel.Add(Choice(Hue.Green, button, () => other = false).At(hasOther ? 124 : 0, 80 - panel.Rectangle!.Height / 2));
        if (hasOther) panel.Add(Choice(Hue.Sky, otherButton!, () => other = true).At(-124, 80 - panel.Rectangle!.Height / 2));

        var canvas = Canvas.Build("Alert", Depth,
            new SceneObject("Veil").With<Rectangle>(part => part.Fill()).With<Veil>(veil => veil.Color = Color.Hex("#5B2AA8").WithAlpha(0.8f)), panel)
            .With<BackKey>(key => key.Pressed = () => other = hasOther).Enter();
        canvas.Get<Canvas>()!.AboveLock = true;
        canvas.KeepAcrossScenes();
        panel.GrowFrom(0.6f, 0.3f).With(Ease.OutBack).InRealTime();

        // The component that asked may be gone before she answers; then the question goes too.
        try { while (other == null) yield return Wait.EndOfFrame; }
        finally { canvas.Destroy(); }
        (other == true ? otherButtonAction : buttonAction)?.Invoke();
    }

    /// <summary>The panel of a question, as high as its words need, with room for buttons below. The small line is for grown-ups.</summary>
    static SceneObject Panel(string title, string message, string small)
    {
        var words = Kit.Lines(message, 28, Width - 90);
        var head = title == "" ? 0 : 66;
        var height = MakeRoom(words, Canvas.UsualHeight - 230 - head);
        var foot = small == "" ? 0 : 40;
        var whole = height + head + foot + 190;
        var panel = Kit.Panel(Hue.Violet, Width, whole).Add(words.At(0, (whole - height) / 2 - 44 - head));
        if (small != "") panel.Add(Kit.Words(small, 20, Width - 90, 30, words => words.Color = Kit.SoftInk).At(0, whole / 2 - 64 - head - height));
        return title == "" ? panel : panel.Add(Kit.Words(title, 38, Width - 90, 54).At(0, whole / 2 - 62));
    }

    /// <summary>Makes words as high as they need to be, or smaller if they are too long for the screen. Answers with their height.</summary>
    static float MakeRoom(SceneObject words, float most)
    {
        var text = words.Get<Text>()!;
        text.LeastSize = 0;
        var height = words.Rectangle!.Height = Math.Min(text.PreferredHeight, most);
        text.LeastSize = 10;
        return height;
    }

    static SceneObject Choice(Hue hue, string text, Action chosen)
    {
        var button = Kit.Picture($"UI/button_{hue}", 212, 66, 26, image => image.Touchable = true).With<Button>(button =>
            button.PressedSprite = Resources.Load<Sprite>($"UI/button_{hue}_pressed"));
        button.Get<Button>()!.Clicked += chosen;
        return button.Add(Kit.Label(text, hue, 34, 176, 58).At(0, 2));
    }

    static SceneObject? shown;
    static double shownAt;

    /// <summary>True while a note lies at the top of the window.</summary>
    public static bool ShowsPrompt => shown != null;

    /// <summary>Shows a note at the top of the window. It goes by itself, or when the next one comes.</summary>
    public static void ShowPrompt(string message)
    {
        if (shown != null) shown.Destroy();
        var words = Kit.Lines(message, 28, 760, more: text => text.Color = Color.White);
        var text = words.Get<Text>()!;
        var height = MakeRoom(words, Canvas.UsualHeight / 2);
        var note = Kit.Picture("UI/panel_dark", Math.Min(text.PreferredWidth, 760) + 72, height + 28, 16).With<Group>(group => group.Alpha = 0).Add(words);
        // The way on is always below.
        note.Rectangle!.PinTo(0.5f, 1).AnchoredPosition = new(0, -8 - note.Rectangle.Height / 2);
        var canvas = shown = Canvas.Build("Prompt", Depth + 1, note).Enter();
        canvas.KeepAcrossScenes();
        shownAt = Clock.RealTime;
        note.Get<Group>()!.FadeTo(1, 0.2f).InRealTime();
        note.Get<Group>()!.FadeTo(0, 0.4f).After(5).InRealTime().Then(canvas.Destroy);
    }

    /// <summary>Takes the note away early, because something opens whose title stands there. One that hasn't been seen for so many seconds
    /// stays.</summary>
    public static void EndPrompt(float seenFor = 0)
    {
        if (shown != null && Clock.RealTime - shownAt >= seenFor) shown.GetAll<Group>().First().FadeTo(0, 0.3f).InRealTime().Then(shown.Destroy);
    }

    public static void Log(string message) => Engine.Log.Error(message);
    public static void Log(string format, params object?[] arguments) => Log(string.Format(format, arguments));

    /// <summary>Hears the back key for a question, before anybody else does. Where the game never came, nobody asks around, and it looks itself.</summary>
    sealed class BackKey : Component, IBackButtonListener
    {
        IBackButtonService service = new NullBackButtonService();

        public Action Pressed = null!;

        public void SubscribeToBackButtonEvent()
        {
            if (GameApplication.Exists) service = GameApplication.Instance!.BackButtonService;
            service.AddListener(this);
        }

        public void UnSubscribeFromBackButtonEvent() => service.RemoveListener(this);

        public bool HandleBackButtonPress()
        {
            Pressed();
            return true;
        }

        protected override void OnEnabled() => SubscribeToBackButtonEvent();
        protected override void OnDisabled() => UnSubscribeFromBackButtonEvent();

        protected override void OnUpdate()
        {
            if (service is NullBackButtonService && Input.WasReleased(Key.Back)) Pressed();
        }
    }
}
