/*
 * Lays a score bar over a gold bonus bar and counts them up in routines that wait for their
 * tweens. SetProgress counts the plain score; SetBounProgress then shows the bonus in gold, and
 * SetBounsFinalProgress draws the upper bar level with it. Those last two take a score that
 * already holds the bonus and subtract GameGlobalData.BonusPoints to find their start. Counting
 * tweens belong to this component and pulsing ones to the text objects, so SetProgressNoAnim has
 * to cancel both kinds before it writes the final score.
 */
namespace Game;

/// <summary>One of the three bars of a show: it fills while its number counts. What a bonus adds comes in by itself and is then added in.</summary>
public sealed class ScoreProgress : Component
{
    const string Counting = "sound_effect/button_click_10";
    const float Banner = 1.4f, PointsASecond = 100;

    SceneObject m_BounsAni = null!, sign = null!;
    ProgressBar progressImage = null!, bounsProgressImage = null!;
    Text scoreText = null!, bounsScoreText = null!;

    public ScoreType Type { get; private set; }

    public static SceneObject Build(ScoreType type, string icon, string name, Hue hue) => new SceneObject(type.ToString()).With<ScoreProgress>(score =>
    {
        const float width = 236;
        score.Type = type;
        score.Object.Add(
            // The bonus lies below: only what is longer than the score can be seen of it.
            Kit.Bar(width, Hue.Gold).Is(out score.bounsProgressImage),
            Kit.Bar(width, hue).Is(out score.progressImage),
            Kit.Icon(icon, 56).At(-142, 1).Is(out score.sign),
            Kit.Label(name, hue, 31, 190, 48, words => words.Align = new(0, 0.5f)).At(-10, 1),
            Kit.Label("0", hue, 38, 76, 50).At(166, 1).Is(out score.scoreText),
            Kit.Label("", Hue.Gold, 30, 80, 40).At(166, 34).Is(out score.bounsScoreText),
            Kit.Label("txt_score_bonus", Hue.Gold, 44, 220, 60).At(0, 42).Is(out score.m_BounsAni));
        // The upper bar's own image would otherwise cover the gold bar where the bonus sticks out.
        score.progressImage.Get<Image>()!.Alpha = 0;
        score.m_BounsAni.Active = false;
    });

    static string Rounded(float value) => $"{MathF.Round(value):0}";

    public IEnumerator SetProgress(int score)
    {
        Pulse(scoreText.Object);
        yield return Tweens.Value(this, 0, score, score / PointsASecond, value =>
        {
            scoreText.Content = Rounded(value);
            progressImage.Value = value / 100;
        });
        Rest(scoreText.Object);
        AskForTraining(score);
    }

    /// <summary>The dumb-bell hops where nothing was added to her fitness: it wants to be used.</summary>
    void AskForTraining(int score)
    {
        // The value runs from 0 to 6 in 2.16 seconds and its fraction drives each hop; at the end
        // the sign is put back exactly on its ground.
        const int hops = 6;
        if (Type != ScoreType.Fiteness || score > GameGlobalData.Untrained) return;
        var ground = sign.LocalPosition.Y;
        Tweens.Value(sign, 0, hops, hops * 0.36f, time => sign.SetLocal_Y(ground + 16 * Motions.Hop(time % 1))).Then(() => sign.SetLocal_Y(ground));
    }

    /// <summary>
    /// With a score of 85 that holds a bonus of 10, the gold bar runs from 0.75 to 0.85 and its
    /// text from +0 to +10, in 0.85 seconds.
    /// </summary>
    public IEnumerator SetBounProgress(int score)
    {
        m_BounsAni.Active = true;
        m_BounsAni.PopUp(0.4f, over: 0.3f);
        yield return Wait.Seconds(Banner);
        m_BounsAni.Active = false;
        VimoAudio.PlayOnTarget(Object, Counting, loop: true);
        Pulse(bounsScoreText.Object);
        yield return Tweens.Value(this, score - GameGlobalData.BonusPoints, score, score / PointsASecond, value =>
        {
            bounsScoreText.Content = "+" + Rounded(value - (score - GameGlobalData.BonusPoints));
            bounsProgressImage.Value = value / 100;
        });
        Rest(bounsScoreText.Object);
        VimoAudio.StopOnTarget(Object);
    }

    public IEnumerator SetBounsFinalProgress(int score)
    {
        Pulse(scoreText.Object);
        // The two texts keep their sum: 75 and +10 become 85 and +0, after which the bonus text is
        // emptied.
        yield return Tweens.Value(this, score - GameGlobalData.BonusPoints, score, score / PointsASecond, value =>
        {
            scoreText.Content = Rounded(value);
            bounsScoreText.Content = "+" + Rounded(score - value);
            progressImage.Value = value / 100;
        });
        Rest(scoreText.Object);
        bounsScoreText.Content = "";
    }

    public void SetProgressNoAnim(int score)
    {
        // A count that still runs would write over the values set below.
        Tweens.Cancel(this);
        Rest(scoreText.Object);
        Rest(bounsScoreText.Object);
        VimoAudio.StopOnTarget(Object);
        m_BounsAni.Active = false;
        bounsScoreText.Content = "";
        scoreText.Content = $"{score}";
        progressImage.Value = score / 100f;
    }

    internal static void Pulse(SceneObject words) => words.ScaleTo(1.2f, 0.07f).BackAndForth();

    internal static void Rest(SceneObject words)
    {
        Tweens.Cancel(words);
        words.LocalScale = Vector3.One;
    }
}
