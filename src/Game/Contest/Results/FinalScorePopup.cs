/*
 * Tells the result of a show in one strip, either step by step or all at once. Init takes over the
 * marks and the fans, and when the popup has opened, OnShowFinished starts the routine Tell, which
 * fills the bars, shows the marks and the average, counts the fans and brings the button that
 * closes the popup. HurryWith waits beside it for a tap, and a tap on the strip or the back button
 * leads to the same place, ShowFinalScore, which stops Tell and sets the end state. Both ways
 * share m_HaveShowFinalScore, m_PlayedSound and the heart's Active flag, so that whatever one has
 * done the other doesn't repeat.
 */
namespace Game;

/// <summary>Her three scores, what each judge gives for them, the average, and the fans whom she has won. A tap shows all of it at once.
/// It is only a strip: above it the judges themselves can be seen.</summary>
public sealed class FinalScorePopup : CommonGenericPopup
{
    const string ScorePanel = "scorePanel", Counting = "sound_effect/button_click_10";

    /// <summary>From this mark on the hall claps.</summary>
    const int Good = 70;

    const float Quiet = 0.6f, Loud = 1;

    /// <summary>Seconds in which a full bar goes to its place.</summary>
    const float BarGoes = 0.3f;

    /// <summary>Seconds for which she sees all marks before the way on comes: a finger that goes on tapping in the same place would close them.</summary>
    const float ToBeSeen = 1.2f;

    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] ContestData ContestData { get; set; } = null!;

    ScoreProgress[] allProgress = [];
    ShowNpcMedal[] medalImages = [];
    Text totalScoreText = null!, averageText = null!;
    SceneObject heart = null!;
    VimoUITweenScaleButton m_CloseButton = null!;

    /// <summary>
    /// Stays at three zeros when ContestData holds no marks. The index is that of medalImages.
    /// </summary>
    int[] m_RandomNpcScore = [0, 0, 0];
    /// <summary>
    /// m_PlayedSound only rises: 0 before any clap, 1 after a good mark, 2 after a perfect one or
    /// after the shortcut. The hall's last cheer is chosen by it.
    /// </summary>
    int m_GetFansNum, m_PlayedSound;
    bool m_HaveShowPefectEffect, m_HaveShowFinalScore;
    Routine? m_PopupAnim;

    [Template("Popup/FinalScorePopup")]
    static SceneObject Template() => Kit.Popup<FinalScorePopup>("FinalScore", popup =>
    {
        SceneObject[] bars =
        [
            ScoreProgress.Build(ScoreType.Style,    "UI/score_style",   "txt_score_style",   Hue.Pink),
            ScoreProgress.Build(ScoreType.Fiteness, "UI/score_fitness", "txt_score_fitness", Hue.Sky),
            ScoreProgress.Build(ScoreType.Dance,    "UI/score_dance",   "txt_score_dance",   Hue.Green),
        ];
        SceneObject[] medals = [.. ((Hue[])[Hue.Pink, Hue.Violet, Hue.Teal]).Select(ShowNpcMedal.Build)];
        popup.allProgress = [.. bars.Select(bar => bar.Get<ScoreProgress>()!)];
        popup.medalImages = [.. medals.Select(medal => medal.Get<ShowNpcMedal>()!)];

        // The bars have it to themselves first.
        var strip = Kit.Panel(Hue.Violet, 1010, 132);
        // The centres lie at -332, -6 and 320, so the bars fill the whole strip until MakeRoom
        // stacks them at the left.
        for (var i = 0; i < bars.Length; i++)
        {
            bars[i].LocalScale = new(0.82f);
            strip.Add(bars[i].At(326 * (i - 1) - 6, 0));
        }
        // The centres lie at -168, -70 and 28, over the place of the middle bar, so the bars must
        // have moved away before a mark is shown.
        for (var i = 0; i < medals.Length; i++)
        {
            medals[i].LocalScale = new(0.86f);
            strip.Add(medals[i].At(-168 + 98 * i, 2));
        }
        strip.Add(
            Kit.Label("", Hue.Gold, 62, 170, 74).At(152, 18).Is(out popup.averageText),
            Kit.Icon("UI/heart", 36).At(94, -36).Is(out popup.heart),
            Kit.Label("", Hue.Pink, 34, 130, 44).At(172, -36).Is(out popup.totalScoreText),
            Kit.GoButton<VimoUITweenScaleButton>("txt_next", VimoUIButtonID.Popup_Close, sign: "play").Calls(hops: false).At(364, 0).Is(out popup.m_CloseButton));
        // Besides hiding it, this marks the average as not shown yet: ShowAverage reads the flag.
        popup.heart.Active = false;
        strip.Pressable(new(VimoUIButtonID.None, ScorePanel));
        strip.Get<VimoUINormalButton>()!.pressScale = null;
        return new SceneObject("Card", Kit.Corner(0.5f, 0, strip.At(0, 84))).With<Rectangle>(part => part.Fill());
    });

    protected override void Init()
    {
        base.Init();
        m_CloseButton.StopTweenScale();
        // Scale zero also means that there is no way on yet; OnBackButtonPress asks for it.
        m_CloseButton.Object.LocalScale = Vector3.Zero;
        m_GetFansNum = globalData.CurTimeGetFansNum;
        // Without a count of fans a random one is shown. It is kept in the field, so that counting
        // up and the shortcut end at the same number.
        if (m_GetFansNum == 0) m_GetFansNum = Chance.Range(500, 1000);
        if (ContestData.m_JudegesFinalValue is { } marks) m_RandomNpcScore = [(int)marks.m_AScore, (int)marks.m_BScore, (int)marks.m_CScore];
    }

    bool HavePerfectScore => Array.Exists(m_RandomNpcScore, mark => mark >= ShowNpcMedal.Perfect);

    public override void ShowPopup()
    {
        // Holds touches back while the popup opens, since the shortcut may only come once Tell has
        // started. OnShowFinished lets go.
        TouchLock.Hold(this);
        base.ShowPopup();
    }

    protected override void OnShowFinished()
    {
        TouchLock.Release(this);
        m_PopupAnim = StartRoutine(Tell());
        StartRoutine(HurryWith(m_PopupAnim));
    }

    /// <summary>Shows all scores at once when she taps beside the strip, as a tap on it does.</summary>
    IEnumerator HurryWith(Routine telling)
    {
        // The wait ends with a tap or with Tell itself; only the tap leads to the shortcut.
        var told = GoesOn.After(telling);
        yield return told;
        if (told.Tapped) ShowFinalScore();
    }

    protected override void Clean()
    {
        // The counting sound loops and has to be stopped by hand. The lock is released here too,
        // in case the popup goes before it has finished opening.
        StopSounds();
        TouchLock.Release(this);
        base.Clean();
    }

    int Score(ScoreType type) => globalData.ContestScores.TryGetValue(type, out var score) ? score : globalData.GetScore(type);

    // ------------------------------------------------------------------ one after the other

    IEnumerator Tell()
    {
        yield return FillBars();
        // The last bar is still on its way to where the first mark would cover it.
        yield return Wait.Seconds(BarGoes);
        ContestData.MarksFilm?.Show(m_RandomNpcScore);
        for (var i = 0; i < medalImages.Length; i++) yield return Judge(i);
        // She doesn't dare to look.
        yield return Wait.Seconds(0.8f);
        ShowAverage();
        ContestData.MarksFilm?.Rejoice();
        // The hall needs a moment to understand.
        Stage.After(0.45f, this, () => Crowd.Clap($"sound_effect/cheer_{(HavePerfectScore ? 3 : m_PlayedSound > 0 ? 2 : 1)}"));
        yield return CountFans();
        ShowWayOn();
    }

    IEnumerator FillBars()
    {
        VimoAudio.PlayOnTarget(Object, Counting, loop: true);
        foreach (var bar in allProgress)
        {
            // The bonus is held back at first: with a dance score of 90 and a bonus of 10, the bar
            // stops at 80 and goes on to 90 in a second run. Until then it keeps its place.
            var bonus = bar.Type == ScoreType.Dance && globalData.m_bonusUse ? GameGlobalData.BonusPoints : 0;
            yield return bar.SetProgress(Score(bar.Type) - bonus);
            if (bonus == 0) MakeRoom(bar, BarGoes);
        }
        StopSounds();
        if (!globalData.m_bonusUse || Array.Find(allProgress, bar => bar.Type == ScoreType.Dance) is not { } dance) yield break;

        yield return Wait.Seconds(0.1f);
        yield return dance.SetBounProgress(Score(ScoreType.Dance));
        VimoAudio.PlayOnTarget(Object, Counting, loop: true);
        yield return dance.SetBounsFinalProgress(Score(ScoreType.Dance));
        StopSounds();
        MakeRoom(dance, BarGoes);
    }

    /// <summary>A bar that is full goes to the left, for the marks.</summary>
    void MakeRoom(ScoreProgress bar, float seconds)
    {
        // The place in allProgress gives the row: the heights are 35, 0 and -35.
        bar.Object.MoveTo(new(-360, 35 * (1 - Array.IndexOf(allProgress, bar)), 0), seconds).With(Ease.InOutSine);
        bar.Object.ScaleTo(0.68f, seconds).With(Ease.InOutSine);
    }

    IEnumerator Judge(int i)
    {
        var mark = m_RandomNpcScore[i];
        medalImages[i].ShowMedal(mark);
        // Three notes, and the sum is their whole chord.
        VimoAudio.PlaySound($"sound_effect/mark_{i + 1}");
        yield return Wait.Seconds(0.7f);
        // The fade takes 0.2 seconds and so is over before the next wait ends.
        if (i == medalImages.Length - 1) Hush();
        yield return Wait.Seconds(0.3f);
        if (mark >= ShowNpcMedal.Perfect) ShowFireworks();
        Log.Info($"score:{mark} sound:{m_PlayedSound}");
        // Claps only when this mark beats what was clapped for: good, perfect, good gives a quiet
        // clap, a loud one and none. The sound hangs on the button's object, where Hush looks for
        // it, apart from the counting sound on the popup.
        if (mark >= ShowNpcMedal.Perfect && m_PlayedSound < 2) Clap(2, m_CloseButton.Object, Loud);
        else if (mark >= Good && m_PlayedSound == 0) Clap(1, m_CloseButton.Object, Quiet);
        yield return Wait.Seconds(0.1f);
    }

    /// <summary>Makes the claps nearly silent: nobody dares to clap before the sum is there.</summary>
    void Hush()
    {
        if (m_CloseButton.Object.Get<SoundSource>() is { } claps) Tweens.Value(claps, claps.Volume, 0.05f, 0.2f, now => claps.Volume = now);
    }

    void Clap(int played, SceneObject where, float volume)
    {
        m_PlayedSound = played;
        ContestData.PlayCheerSound(where, volume, Crowd.Applause);
    }

    void ShowFireworks()
    {
        // Several marks can be perfect, and the shortcut asks again, but one firework is enough.
        if (m_HaveShowPefectEffect) return;
        m_HaveShowPefectEffect = true;
        Joy.Fireworks(m_ScaleParent, 3);
    }

    void ShowAverage()
    {
        // A tap while the fans are counted brings her here a second time; the heart is on by then,
        // and the sound isn't repeated.
        if (!heart.Active) VimoAudio.PlaySound("sound_effect/total");
        // Nobody has to be quiet any more.
        ContestData.Murmur(1, within: 3);
        averageText.Content = ShowNpcMedal.Average(m_RandomNpcScore);
        averageText.Object.PopUp(0.4f, over: 0.35f);
        Joy.At(averageText.Object, JoyStep.Chosen);
        heart.Active = true;
        heart.PopUp(0.3f);
    }

    IEnumerator CountFans()
    {
        ScoreProgress.Pulse(totalScoreText.Object);
        VimoAudio.PlayOnTarget(Object, Counting, loop: true);
        // Runs as long as the wait below, but apart from the routine, so ShowFinalScore has to
        // cancel it by its key, totalScoreText.
        Tweens.Value(totalScoreText, 0, m_GetFansNum, 2, fans => totalScoreText.Content = $"+{MathF.Round(fans):0}");
        yield return Wait.Seconds(2);
        StopSounds();
        ScoreProgress.Rest(totalScoreText.Object);
    }

    void ShowWayOn()
    {
        // Closes the shortcut when Tell has come to its end by itself.
        m_HaveShowFinalScore = true;
        m_CloseButton.Object.LocalScale = Vector3.Zero;
        m_CloseButton.Object.ScaleTo(1, 0.5f).With(Ease.OutElastic).Then(m_CloseButton.PlayTweenScale);
    }

    void StopSounds() => VimoAudio.StopOnTarget(Object);

    // ------------------------------------------------------------------ all at once

    void ShowFinalScore()
    {
        if (m_HaveShowFinalScore) return;
        m_HaveShowFinalScore = true;
        // Tell must stop before the final values are set, or it would go on and write over them.
        m_PopupAnim?.Stop();
        StopSounds();
        Tweens.Cancel(totalScoreText);
        ScoreProgress.Rest(totalScoreText.Object);
        foreach (var bar in allProgress)
        {
            // The full score, with the bonus in it, in a single step.
            bar.SetProgressNoAnim(Score(bar.Type));
            MakeRoom(bar, 0.1f);
        }
        for (var i = 0; i < medalImages.Length; i++) medalImages[i].ShowMedalNoAnim(m_RandomNpcScore[i]);
        ShowAverage();
        totalScoreText.Content = $"+{m_GetFansNum}";
        Stage.After(ToBeSeen, this, ShowWayOn);
        ContestData.MarksFilm?.Rejoice();
        if (HavePerfectScore) ShowFireworks();
        // If the judges' marks have brought a clap already, no second one starts.
        if (m_PlayedSound > 0) return;
        m_PlayedSound = 2;
        // A best mark of 69 gets no clap, 70 a quiet one, a perfect one a loud one.
        if (m_RandomNpcScore.Max() is >= Good and var best) Clap(2, Object, best >= ShowNpcMedal.Perfect ? Loud : Quiet);
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == ScorePanel) ShowFinalScore();
        else base.OnButtonClickWithButtonName(key);
    }

    protected override bool OnBackButtonPress()
    {
        if (TouchLock.Closed) return true;
        // As soon as the button begins to grow, back does what it does in other popups. Before
        // that it counts as a tap for the shortcut, and while the marks have their time to be seen
        // it does nothing.
        if (m_CloseButton.Object.LocalScale.X > 0) return base.OnBackButtonPress();
        ShowFinalScore();
        return true;
    }
}
