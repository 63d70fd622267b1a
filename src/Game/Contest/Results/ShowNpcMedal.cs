namespace Game;

/// <summary>One judge's mark on the strip with her scores.</summary>
public sealed class ShowNpcMedal : Component
{
    /// <summary>With this mark a judge calls her show perfect.</summary>
    public const int Perfect = 100;

    SceneObject mainPanel = null!, perfectTips = null!;
    Text myScoreNum = null!;

    public static SceneObject Build(Hue hue) => new SceneObject("Judge").With<ShowNpcMedal>(medal => medal.Object.Add(
        new SceneObject("Medal", Kit.Picture("UI/mark"), Kit.Label("", hue, 44, 92, 60).At(0, 11).Is(out medal.myScoreNum)) { LocalScale = Vector3.Zero }.Is(out medal.mainPanel),
        new SceneObject("Perfect", Kit.Icon("UI/mark_perfect", 62), Kit.Label("txt_score_perfect", Hue.Pink, 27, 150, 36).At(0, -30)) { Active = false }.At(0, 88).Is(out medal.perfectTips)));

    public void ShowMedal(int pScoreNum)
    {
        Write(pScoreNum);
        Joy.At(mainPanel, JoyStep.Chosen);
        mainPanel.LocalScale = Vector3.One;
        mainPanel.PopUp(0.6f, over: 0.22f).Then(() =>
        {
            if (pScoreNum < Perfect) return;
            perfectTips.Active = true;
            perfectTips.LocalScale = new(4);
            perfectTips.ScaleTo(1, 0.3f).With(Ease.InQuad);
        });
    }

    public void ShowMedalNoAnim(int pScoreNum)
    {
        Tweens.Cancel(mainPanel);
        Tweens.Cancel(perfectTips);
        Write(pScoreNum);
        mainPanel.LocalScale = perfectTips.LocalScale = Vector3.One;
        perfectTips.Active = pScoreNum >= Perfect;
    }

    // No judge gives more than ten, however well the three of them agree.
    void Write(int mark) => myScoreNum.Content = Word(mark);

    public static string Word(int mark) => Average([mark]);

    /// <summary>The average of the marks as they are shown, so that it is right for whoever adds them up. The leaderboards know it more
    /// exactly.</summary>
    public static string Average(int[] marks) => Kit.Mark((float)marks.Average(mark => Math.Min(mark, Perfect)) * 0.1f, 1);
}
