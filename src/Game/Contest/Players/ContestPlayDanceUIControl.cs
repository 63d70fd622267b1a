namespace Game;

/// <summary>What lies over the picture while she shows her routine: the pause, the count-down, how far she is, and the effects.</summary>
public sealed class ContestPlayDanceUIControl : GameView
{
    const float SlideSeconds = 0.5f, PauseShown = 64, PauseHidden = -164, FilmShown = -42, FilmHidden = 84, EffectsHidden = 300;

    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    SceneObject m_PauseButton = null!, m_SelectEffectPanel = null!, m_ProgerssParent = null!;
    Image m_CountDownImage = null!;
    ContestEffectControl m_EffectControl = null!;

    /// <summary>For how long each picture of the count-down is seen.</summary>
    const float SignSeconds = 1;

    /// <summary>Called with the last picture of the count-down.</summary>
    public Action OnGo = () => { };

    /// <summary>Called when all her moves have been seen, and again when she may have added something.</summary>
    public Action OnDone = () => { };

    /// <summary>Since when she shows her moves, on the clock that stands still in a pause.</summary>
    double begun;

    public static SceneObject Build() => new SceneObject("Hud").With<Rectangle>(part => part.Fill()).With<ContestPlayDanceUIControl>(hud =>
    {
        hud.Object.Add(
            // Beside her, so that she can be seen getting ready.
            new SceneObject("CountDownPlace", Kit.Picture("tip_3").Is(out hud.m_CountDownImage)) { LocalScale = new(0.55f) }.At(330, -60),
            Kit.Corner(0, 1, Kit.RoundButton("pause", "Pause").At(PauseHidden, -70).Is(out hud.m_PauseButton)),
            Kit.Corner(0.5f, 1, new SceneObject("Progress").Is(out hud.m_ProgerssParent)),
            Kit.Corner(1, 0.5f, ContestEffectControl.Build().At(EffectsHidden, 0).Is(out hud.m_SelectEffectPanel).Is(out hud.m_EffectControl)));
        hud.m_CountDownImage.Object.Name = "CountDown";
    });

    protected override void AddListeners()
    {
        base.AddListeners();
        stepSignal.AddListener(PartyStepCommond);
    }

    protected override void OnStart() => m_CountDownImage.Object.Active = false;

    void PartyStepCommond(ContestStep step)
    {
        var shows = step == ContestStep.PlayDance;
        m_PauseButton.MoveX(shows ? PauseShown : PauseHidden, SlideSeconds).With(shows ? Ease.OutBack : Ease.InBack);
    }

    // ------------------------------------------------------------------ how far she is

    /// <summary>Shows how far she is, with one part for each place of her routine.</summary>
    public RoutineProgress DanceProgress => field != null ? field : field = BuildProgress();

    RoutineProgress BuildProgress()
    {
        var template = recordStateModel.ShowCompleteTimes == 0 ? "Update/progress_3" : $"Update/progress_{contestData.GetSlot()}_1";
        var progress = VimoLoad.Instantiate<RoutineProgress>(template, m_ProgerssParent, VimoLoad.TransStayOption.Local)!;
        progress.Object.SetLocal_Y(FilmHidden);
        return progress;
    }

    public void ShowProgress()
    {
        DanceProgress.Object.MoveY(FilmShown, SlideSeconds).With(Ease.OutCubic);
        InitProgress();
        m_EffectControl.InitCategories();
        // On the bars she begins with the word GO, which stands in the way in a narrow window.
        m_SelectEffectPanel.MoveX(0, SlideSeconds).With(Ease.OutCubic).After(m_CountDownImage.Object.Active ? SignSeconds : 0);
        m_EffectControl.OnSelectEffect += OnSelectEffect;
        GameCameraAniControl.Taken = ContestEffectControl.Width / Object.Rectangle!.Bounds.Size.X;
        begun = Clock.Time;
    }

    public void HideProgress()
    {
        DanceProgress.Object.MoveY(FilmHidden, SlideSeconds).With(Ease.InCubic);
        m_SelectEffectPanel.MoveX(EffectsHidden, SlideSeconds).With(Ease.InCubic);
        m_EffectControl.OnSelectEffect -= OnSelectEffect;
        GameCameraAniControl.Taken = 0;
    }

    protected override void OnDestroyed()
    {
        GameCameraAniControl.Taken = 0;
        base.OnDestroyed();
    }

    public void InitProgress() => DanceProgress.Begin(contestData.SelectSkills ?? [], contestData);

    public void SetProgress(int segment, float fill) => DanceProgress.Set(segment, fill);

    /// <summary>Fills so many parts one after the other, evenly within so many seconds.</summary>
    public void FillProgress(int moves, float seconds, int first = 0) =>
        Tweens.Value(Object, 0, moves * 100 - 1, seconds, done => SetProgress(first + (int)(done / 100), done % 100 / 100));

    /// <summary>Remembers for her film which effect she has added, and when, in thirtieths of a second.</summary>
    void OnSelectEffect(ContestCategory category, int index, SceneObject button)
    {
        const int eachSecond = 30;
        (contestData.CurPlayerEffectData ??= []).Add(new()
        {
            m_Time = (int)Math.Round((Clock.Time - begun) * eachSecond),
            m_EffectCategory = category,
            m_Index = index,
        });
        DanceProgress.Remember(button);
    }

    // ------------------------------------------------------------------ three, two, one

    public IEnumerator ShowCountDown()
    {
        const float grows = 0.4f;
        var sign = m_CountDownImage.Object;
        sign.LocalScale = Vector3.One;
        sign.Active = true;
        foreach (var picture in (string[])["tip_3", "tip_2", "tip_1", "tip_go"])
        {
            VimoSprite.SetSprite(m_CountDownImage, picture, nativeSize: true);
            sign.ScaleTo(2, grows).With(Ease.OutSine).Then(() => sign.ScaleTo(1, grows));
            VimoAudio.PlaySound(VimoAudioID.Button_Click_20);
            if (picture == "tip_go")
            {
                VimoAudio.PlaySound("sound_effect/go");
                OnGo();
            }
            yield return Wait.Seconds(SignSeconds);
        }
        sign.Active = false;
    }
}
