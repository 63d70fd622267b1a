namespace Game;

/// <summary>Lets people speak, one alone or two in turn. Their words lie over everything but popups, and can be tapped while all else
/// is locked. Whoever waits for them goes on when they have ended, or when the scene has.</summary>
public sealed partial class VimoStoryDialogManager : BackKeyView
{
    static VimoStoryDialogManager? instance;

    readonly List<VimoStoryDialogItemControl> speakers = [];
    SceneObject layer = null!, m_ItemParent = null!, m_Mask = null!;
    bool hearsBackKey;

    public static VimoStoryDialogManager? Instance => instance != null ? instance : null;

    public static bool SomebodySpeaks => Instance is { layer.Active: true };

    [Template(nameof(VimoStoryDialogManager))]
    static SceneObject Template() => new SceneObject(nameof(VimoStoryDialogManager)).With<VimoStoryDialogManager>(manager =>
    {
        manager.Object.Add(Canvas.Build("StoryDialog", 18,
            new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Alpha = 0).Is(out manager.m_Mask),
            Kit.Corner(0.5f, 0).Is(out manager.m_ItemParent)).Is(out manager.layer));
        manager.m_Mask.Add<PointerTrigger>().On(PointerCall.Clicked, finger => manager.TapBeside(finger.Position));
        manager.layer.Get<Canvas>()!.AboveLock = true;
        manager.layer.Active = false;
    });

    protected override void OnRegister()
    {
        base.OnRegister();
        if (Instance == null) instance = this;
        else Object.Destroy();
    }

    // The back key is asked for only while somebody speaks.
    protected override void AddListeners() => VimoSignals.VimoCloseAllStoryDialog.AddListener(CleanAllDialog);

    protected override void RemoveListeners()
    {
        VimoSignals.VimoCloseAllStoryDialog.RemoveListener(CleanAllDialog);
        CleanAllDialog();
        if (instance == this) instance = null;
    }

    // ------------------------------------------------------------------ speaking

    /// <summary>Lets somebody speak. It ends when the last line has gone, or with the scene. The action only follows the dialog's own
    /// button, or a tap on what it is about.</summary>
    public static IEnumerator ShowDialog(VimoStoryDialogDataModel words, Action? closed = null)
    {
        if (Instance is not { } manager) yield break;
        var speaker = manager.Bring(words);
        var leadsOn = false;
        try
        {
            yield return speaker.Init();
            for (var line = 0; line < words.contentTexts.Length; line++) yield return speaker.ControlShow(line);
            yield return speaker.OutAnimation();
            leadsOn = speaker.ClosedByButton && !speaker.Destroyed;
        }
        finally { manager.Dismiss(speaker); }
        if (leadsOn) closed?.Invoke();
    }

    VimoStoryDialogItemControl Bring(VimoStoryDialogDataModel words)
    {
        layer.Active = true;
        var speaker = VimoLoad.Instantiate<VimoStoryDialogItemControl>(words.ItemPerfabPath, m_ItemParent)!;
        speaker.Words = words;
        speakers.Add(speaker);
        Settle();
        return speaker;
    }

    void Dismiss(VimoStoryDialogItemControl speaker)
    {
        speaker.Object.Destroy();
        speakers.Remove(speaker);
        Settle();
    }

    /// <summary>Locks touch and listens to the back key only for as long as somebody who speaks needs it.</summary>
    void Settle()
    {
        layer.Active = speakers.Count > 0;
        m_Mask.Active = speakers.Exists(speaker => speaker.Words.hasMask);
        var wanted = speakers.Exists(speaker => speaker.Words.backEvent);
        if (wanted == hearsBackKey) return;
        hearsBackKey = wanted;
        if (wanted) SubscribeToBackButtonEvent();
        else UnSubscribeFromBackButtonEvent();
    }

    // ------------------------------------------------------------------ going on

    /// <summary>A tap on the house of which somebody speaks leads there, any other ends the words.</summary>
    void TapBeside(Vector2 place)
    {
        foreach (var speaker in speakers.ToArray())
            if (HitTest.Nearest(speaker.Words.about, place) != null)
            {
                VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
                speaker.OnButtonClick();
            }
            else speaker.OnMaskClick();
    }

    /// <summary>Does what a tap beside the speakers does.</summary>
    public static void OnMaskClose()
    {
        foreach (var speaker in Instance?.speakers.ToArray() ?? []) speaker.OnMaskClick();
    }

    /// <summary>Takes the back key as long as somebody speaks, also between two lines, or it would leave the room behind them.</summary>
    public override bool HandleBackButtonPress()
    {
        foreach (var speaker in speakers.ToArray())
            if (speaker.Words.backEvent) speaker.Close();
        return true;
    }

    /// <summary>Ends all dialogs; the actions that should have followed are left out.</summary>
    public static void CleanAllDialog()
    {
        if (Instance is not { } manager) return;
        foreach (var speaker in manager.speakers.ToArray()) manager.Dismiss(speaker);
    }
}
