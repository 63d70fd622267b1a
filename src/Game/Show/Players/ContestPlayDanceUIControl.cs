namespace Game;

/// What lies over the picture while she shows her routine.
public sealed class ContestPlayDanceUIControl : Component
{
    public static SceneObject Build() => new SceneObject("Hud").With<Rectangle>(part => part.Fill()).With<ContestPlayDanceUIControl>();

    /// How far the routine is: a piece of the bar for each move.
    public void ShowProgress() { }
    public void HideProgress() { }
    public void SetProgress(int segment, float fill) { }

    public IEnumerator ShowCountDown()
    {
        foreach (var sign in (string[])["tip_3", "tip_2", "tip_1", "tip_go"])
        {
            // Below her, so that she can be seen getting ready.
            var shown = Kit.Picture(sign).At(0, -250);
            Object.Add(shown);
            shown.GrowFrom(0.3f, 0.3f).With(Ease.OutBack);
            VimoAudio.PlaySound(sign == "tip_go" ? VimoAudioID.Button_Click_21 : VimoAudioID.Button_Click_20);
            yield return Wait.Seconds(0.7f);
            shown.Destroy();
        }
    }

    public void Praise()
    {
        var word = Kit.Label("txt_score_perfect", Hue.Pink, 76, 700, 110).At(0, 300);
        Object.Add(word);
        word.GrowFrom(0.2f, 0.4f).With(Ease.OutElastic);
        word.Destroy(1.6f);
    }
}
