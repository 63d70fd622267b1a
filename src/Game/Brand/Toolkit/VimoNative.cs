/*
 * Shows a question with one or two buttons, or a short note, each on a canvas of its own that is
 * kept across scenes. ShowAlertView is a coroutine: it does nothing until it is run, then waits
 * frame by frame for the Alert component to hold an answer. The buttons and the back button both
 * write that answer through Choose. ShowPrompt returns at once and leaves the rest to its fades.
 * Panel, Piece, Words and Choice build what is seen.
 */
using Quorvel;

namespace Game;

/// Questions and notes that lie over everything else the game shows.
public static class VimoNative
{
    const float Depth = 1000;

    /// Ends with the answer. Turning away from the question counts as the other button, when there is one.
    public static IEnumerator ShowAlertView(string title, string message, string button, Action? buttonAction, string? otherButton = null, Action? otherButtonAction = null)
    {
        var alert = new SceneObject("Alert").With<Alert>();
        // Shared by the buttons and the waiting loop: null is no answer yet, false the main
        // button, true the other.
        var answer = alert.Get<Alert>()!;
        var panel = Panel(title, message, Choice(button, "green", "#2C7A22", () => answer.Choose(false)),
            string.IsNullOrEmpty(otherButton) ? null : Choice(otherButton, "sky", "#1D6BA8", () => answer.Choose(true)));
        var canvas = Canvas.Build("Alert", Depth, alert.With<Rectangle>(part => part.Fill()).Add(
            new SceneObject("Veil").With<Rectangle>(part => part.Fill()).With<Veil>(veil => veil.Color = Color.Hex("#3A1E52").WithAlpha(0.45f)),
            panel));
        canvas.Get<Canvas>()!.AboveLock = true;
        // Set before the canvas enters the scene, so the back button finds it ready.
        answer.HasOther = !string.IsNullOrEmpty(otherButton);
        canvas.Enter().KeepAcrossScenes();
        // Starts small and grows to full size in 0.3 seconds.
        panel.LocalScale = new(0.6f);
        panel.ScaleTo(1, 0.3f).With(Ease.OutBack).InRealTime();

        while (answer.Other == null && !canvas.Destroyed) yield return Wait.EndOfFrame;
        // Taken away before the chosen action is called, so an action that opens another alert
        // doesn't stack it on this one.
        canvas.Destroy();
        (answer.Other == true ? otherButtonAction : buttonAction)?.Invoke();
    }

    static SceneObject Panel(string title, string message, SceneObject button, SceneObject? other)
    {
        const float width = 560;
        var words = Words(message, 28, width - 90);
        (words.Get<Text>()!.Wraps, words.Get<Text>()!.LeastSize) = (true, 0);
        // Read only after wrapping is switched on and the width is set, because the number of
        // lines decides the height.
        var height = words.Get<Text>()!.PreferredHeight;
        words.Rectangle!.Height = height;
        var head = title == "" ? 0 : 66;
        // A text 80 high under a title gives 80 + 66 + 190 = 336; without a title it is 270.
        var whole = height + head + 190;

        // Places count from the panel's middle. At a height of 336 with a title, the text sits at
        // 18 and the buttons at -88. A lone button is centred; a pair stands at 124 and -124,
        // which leaves 36 between two that are 212 wide.
        var panel = Piece("UI/panel_violet", new(width, whole), 28).Add(words.At(0, (whole - height) / 2 - 44 - head), button.At(other == null ? 0 : 124, 80 - whole / 2));
        if (other != null) panel.Add(other.At(-124, 80 - whole / 2));
        return title == "" ? panel : panel.Add(Words(title, 38, width - 90).At(0, whole / 2 - 62));
    }

    /// A note that goes by itself.
    public static void ShowPrompt(string message)
    {
        var words = Words(message, 28, 900);
        words.Get<Text>()!.Color = Color.White;
        // Starts unseen for the fade, and lets touches through to the game below. The width
        // follows the text, with 72 to spare.
        var note = Piece("UI/panel_dark", new(words.Get<Text>()!.PreferredWidth + 72, 62), 16).With<Group>(group => (group.Alpha, group.TakesTouches) = (0, false)).Add(words);
        note.Rectangle!.PinTo(0.5f, 0).AnchoredPosition = new(0, 110);
        // One step above the alerts, so a note can be read over a question.
        var canvas = Canvas.Build("Prompt", Depth + 1, note).Enter();
        canvas.KeepAcrossScenes();
        note.Get<Group>()!.FadeTo(1, 0.2f).InRealTime();
        // The canvas is kept across scenes, so the end of this fade is what removes it, about 2.6
        // seconds after the start.
        note.Get<Group>()!.FadeTo(0, 0.4f).After(2.2f).InRealTime().Then(() => canvas.Destroy());
    }

    /// <summary>
    /// Inside this class the method's name hides the engine's Log, hence the full name.
    /// </summary>
    public static void Log(string message) => Engine.Log.Error(message);

    // ------------------------------------------------------------------ its pieces

    static SceneObject Piece(string sprite, Vector2 size, float bleed) => new SceneObject(sprite).With<Rectangle>(part => part.Size = size)
        .With<Image>(image => (image.Sprite, image.Bleed) = (Resources.Load<Sprite>(sprite), bleed));

    static SceneObject Words(string text, float size, float width) => new SceneObject("Words").With<Rectangle>(part => part.Size = new(width, size * 1.4f))
        .With<Text>(words => (words.Content, words.Size, words.LeastSize, words.Color) = (text, size, size / 2, Color.Hex("#5A2A4E")));

    /// <summary>
    /// The colour's name picks two sprites, so "green" needs both UI/button_green and
    /// UI/button_green_pressed.
    /// </summary>
    static SceneObject Choice(string text, string colour, string outline, Action chosen)
    {
        var words = Words(text, 34, 180);
        words.Get<Text>()!.Color = Color.White;
        words.Get<Text>()!.Outline = Color.Hex(outline);
        return Piece($"UI/button_{colour}", new(212, 66), 26).With<Button>(button =>
        {
            button.PressedSprite = Resources.Load<Sprite>($"UI/button_{colour}_pressed");
            button.Clicked += chosen;
        }).Add(words.At(0, 3));
    }

    sealed class Alert : Component, IBackButtonListener
    {
        public bool HasOther;
        public bool? Other { get; private set; }

        /// <summary>
        /// The first answer stands: a second press before the alert is gone changes nothing.
        /// </summary>
        public void Choose(bool other) => Other ??= other;

        public void SubscribeToBackButtonEvent() => GameApplication.Instance?.BackButtonService.AddListener(this);
        public void UnSubscribeFromBackButtonEvent() => GameApplication.Instance?.BackButtonService.RemoveListener(this);

        public bool HandleBackButtonPress()
        {
            // With another button this answers true, which is that button; with only one it
            // answers false, as if that one had been pressed.
            Choose(HasOther);
            return true;
        }

        /// <summary>
        /// Listens only while enabled, so an alert that is gone doesn't go on taking back presses.
        /// </summary>
        protected override void OnEnabled() => SubscribeToBackButtonEvent();
        protected override void OnDisabled() => UnSubscribeFromBackButtonEvent();
    }
}
