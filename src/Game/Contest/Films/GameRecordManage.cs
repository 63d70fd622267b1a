namespace Game;

/// <summary>Shows films. Nothing was recorded in pictures: who performs, where and what is built anew, seen by a camera of its own, and
/// taken away again. A clip to vote on plays in a popup and stops after a while; her own films fill the screen to their end.</summary>
public sealed partial class GameRecordManage : BackKeyView
{
    public const float ClipSeconds = 15;

    const float FilmedAngle = 50;

    /// <summary>A film that fills the screen lies over everything else, and its buttons lie over the film.</summary>
    const float FilmDepth = 99, ButtonsDepth = 100;

    /// <summary>The scene's camera doesn't see the girl who performs in a film; the film's camera doesn't see the people who stand in the
    /// scene.</summary>
    public const int PerformersLayer = 4, GuestsLayer = 12;

    public SceneObject m_VideoRoot = null!, m_StageRoot = null!, m_EffectRoot = null!, m_CameraAnimRoot = null!, m_UIObj = null!;
    public Camera m_RecordCamera = null!;
    public GamePauseButtonView m_PauseBtn = null!;
    public RawImage cover = null!;

    /// <summary>A clip begins, also when it is watched again, and ends.</summary>
    public event Action RecordVideoPlay = () => { }, RecordVideoFinish = () => { };

    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] VimoRoleControl roleControl { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] ShapingRoleData shapingData { get; set; } = null!;
    [Inject] MusicManager musicManager { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] VimoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    /// <summary>Null while nothing is shown.</summary>
    GameVideoData? m_RecordVideoData;
    bool m_IsPopup;
    Routine? performing, adding;
    List<Camera> hidden = [];

    public string ClipName { get; private set; } = "";
    public bool Showing => m_RecordVideoData != null;

    public GameVideoData? Film => m_RecordVideoData;

    /// <summary>Who performs in it.</summary>
    public VimoRoleEntity? Performer => m_RecordRole;

    bool FillsScreen => Showing && !m_IsPopup;
    bool IsInContest => gameGlobalData.CurSceneID is VimoSceneID.Contest or VimoSceneID.SummerBeach;

    [Template("ModulObject/recordViedoModule")]
    static SceneObject Template() => new SceneObject("Films").With<GameRecordManage>(own =>
    {
        own.Object.Add(
            new SceneObject("VideoRoot",
                new SceneObject("Stage").Is(out own.m_StageRoot),
                new SceneObject("Effects").Is(out own.m_EffectRoot),
                new SceneObject("Cameras").Is(out own.m_CameraAnimRoot),
                new SceneObject("RecordCamera") { Tag = Camera.MainTag }.With<Camera>(camera =>
                {
                    camera.FieldOfView = FilmedAngle;
                    camera.Layers = ~(1u << GuestsLayer);
                    camera.Enabled = false;
                }).Is(out own.m_RecordCamera)) { Active = false }.Is(out own.m_VideoRoot),
            Canvas.Build("FilmButtons", ButtonsDepth,
                new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<PointerTrigger>(),
                new SceneObject("Cover").With<Rectangle>(part => part.Fill()).With<RawImage>(image => image.Touchable = false).Is(out own.cover),
                Kit.Corner(0, 1, Kit.RoundButton("back", "VideoReturn").At(65, -70)),
                Kit.Corner(1, 1, Kit.RoundButton<GamePauseButtonView>("pause", "RecordPause").With<Flips>().At(-65, -70).Is(out own.m_PauseBtn))).Is(out own.m_UIObj));
        own.m_UIObj.Active = false;
    });

    protected override void AddListeners()
    {
        base.AddListeners();
        uiButtonClickSignal.AddListener(OnButtonClick);
    }

    protected override void OnDestroyed()
    {
        CleanVideo();
        base.OnDestroyed();
    }

    // ------------------------------------------------------------------ the beginning

    public void ShowVideo(string record, string name, bool isPopup) => ShowVideo(Read(record), name, isPopup);

    /// <summary>Reads a film from the text in which it is kept. Null when that is no film.</summary>
    public static GameVideoData? Read(string record)
    {
        if (record == "") return null;
        try { return RecordJson.From<GameVideoData>(record); }
        catch (System.Text.Json.JsonException fault)
        {
            Log.Error($"A film can't be read: {fault.Message}");
            return null;
        }
    }

    /// <summary>While one runs, no other begins.</summary>
    public void ShowVideo(GameVideoData? film, string name, bool isPopup)
    {
        if (film == null || Showing) return;
        m_RecordVideoData = film;
        ClipName = name;
        m_IsPopup = isPopup;
        VimoAudio.PauseBgMusic(true);
        try { Build(film); }
        catch (Exception fault)
        {
            // Routines that wait for the film's end go on.
            Log.Fault("a film, while it is set up", fault);
            CleanVideo();
            return;
        }
        // Without its window nobody could close it.
        if (isPopup && VimoMainController.ShowPopup("Popup/Panel_VotePop", IModalMaskType.NonMasked).AppModalView == null) CleanVideo();
        else PlayDance();
    }

    /// <summary>Plays the film from its first move on, also when it is watched again.</summary>
    public void PlayDance()
    {
        if (!Showing) return;
        performing?.Stop();
        adding?.Stop();
        ClearEffects();
        m_VideoRoot.Active = true;
        // A popup's window opens a picture later than its film begins, and lets the camera see by itself.
        m_RecordCamera.Enabled = !m_IsPopup || m_RecordCamera.Target != null;
        if (m_RecordRole != null) m_RecordRole.Animation.Player.Frozen = false;
        performing = StartRoutine(Perform());
    }

    IEnumerator Perform()
    {
        if (m_IsPopup) RecordVideoPlay();
        else FillScreen();
        PlayMusic();
        adding = StartRoutine(AddEffects());
        var show = StartRoutine(m_CoreLogic!.PlayCoreLogic(m_RecordVideoData!.m_CurSceneData?.m_CurPlayerSkillData ?? []));
        // Also when she closes the window early: there is only one film camera, and the next film needs it.
        try { yield return m_IsPopup ? Wait.Seconds(ClipSeconds) : show; }
        finally { show.Stop(); }
        if (m_IsPopup) EndClip();
        else CleanVideo();
    }

    /// <summary>The clip's last picture stays in the window.</summary>
    void EndClip()
    {
        if (m_RecordRole != null) m_RecordRole.Animation.Player.Frozen = true;
        m_RecordCamera.Enabled = false;
        GameCameraAniControl.ClearCameraAnim();
        ClearEffects();
        BeQuiet();
        RecordVideoFinish();
    }

    /// <summary>The scene behind the film isn't drawn meanwhile.</summary>
    void FillScreen()
    {
        m_RecordCamera.Depth = FilmDepth;
        m_UIObj.Active = true;
        // The latest listener is asked first, and this one is older than the list of films behind it.
        UnSubscribeFromBackButtonEvent();
        SubscribeToBackButtonEvent();
        hidden = [.. Camera.All.Where(camera => camera != m_RecordCamera && camera.Depth < ButtonsDepth)];
        foreach (var camera in hidden) camera.Enabled = false;
    }

    /// <summary>A picture fills the screen first. It gives way quickly, or two of her would stand in each other.</summary>
    public void FadeFrom(Texture? picture)
    {
        cover.Texture = picture;
        if (picture == null) return;
        cover.Part = VXTool.AutoAdaptImage(cover.Rectangle, picture);
        cover.Alpha = 1;
        cover.FadeTo(0, 0.25f).After(0.2f);
    }

    // ------------------------------------------------------------------ the end

    /// <summary>Ends the film and takes away all that was built for it. A second call does nothing.</summary>
    public void CleanVideo()
    {
        if (!Showing) return;
        m_RecordVideoData = null;
        ClipName = "";
        Pause(false);
        performing?.Stop();
        adding?.Stop();
        BeQuiet();
        TakeAway();
        m_UIObj.Active = false;
        m_RecordCamera.Enabled = false;
        m_RecordCamera.Depth = 0;
        foreach (var camera in hidden.Where(camera => camera != null)) camera.Enabled = true;
        hidden = [];
        m_VideoRoot.Active = false;
        VimoAudio.PauseBgMusic(false);
        if (VimoMainController.Exists) VimoMainController.CleanResources();
        onEnd?.Invoke();
        onEnd = null;
    }

    /// <summary>Called once, when the film is over.</summary>
    public Action? onEnd;

    // ------------------------------------------------------------------ buttons

    void OnButtonClick(VimoUINormalButton button)
    {
        if (!FillsScreen) return;
        switch (button.ButtonKey)
        {
            case "RecordPause": Pause(Standstill.Owner != this); break;
            case "VideoReturn": CleanVideo(); break;
        }
    }

    void Pause(bool pause)
    {
        if (pause) Standstill.Hold(this);
        else Standstill.Release(this);
        if (herSong && pause) musicManager.MusicPause();
        else if (herSong) musicManager.MusicPlay();
        m_PauseBtn.changeStatus(pause);
    }

    public override bool HandleBackButtonPress()
    {
        if (!FillsScreen) return false;
        if (!TouchLock.Closed) CleanVideo();
        return true;
    }
}

/// <summary>The button that pauses a film and lets it go on. Its sign shows what a tap will do.</summary>
public sealed class GamePauseButtonView : VimoUINormalButton
{
    public void changeStatus(bool isPause)
    {
        var sign = isPause ? "play" : "pause";
        pressSprite = null;
        if (Object.Get<Image>() is { } face) face.Sprite = Resources.Load<Sprite>($"UI/round_{sign}");
    }
}
