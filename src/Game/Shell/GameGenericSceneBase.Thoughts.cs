namespace Game;

/// When she is done in a room she thinks of another house, where she has been least so far.
public abstract partial class GameGenericSceneBase
{
    const string Bubble = "BubbleButton";

    VimoSceneID thought;

    /// A house in a thought, beside the way on. It comes from her head, which is above it.
    public static SceneObject BuildBubble(VimoSceneID house, string key = Bubble)
    {
        var button = Kit.Picture("DailySignIn/bubble").Pressable(key);
        (button.Name, button.LocalScale) = (Bubble, new(1, -1, 1));
        return new SceneObject("Thought", button, Kit.Icon($"Map/{house}", 104).At(0, -10)).With<Rectangle>();
    }

    protected virtual IEnumerator ShowBubble()
    {
        thought = Room.All.Where(room => room.Thought > 0 && room.Id != gameGlobalData.CurSceneID).OrderBy(room => room.Thought).Select(room => room.Id).MinBy(recordStateModel.GetSceneTimes);
        var bubble = BuildBubble(thought).At(-465, 78);
        nextButton!.Parent!.Add(bubble);
        return Think(bubble);
    }

    /// It appears, pulses three times, goes, and appears again.
    public static IEnumerator Think(SceneObject bubble)
    {
        while (true)
        {
            bubble.Active = true;
            bubble.LocalScale = Vector3.Zero;
            yield return bubble.ScaleTo(1, 1).With(Ease.OutElastic);
            bubble.ScaleTo(1.1f, 1).With(Ease.InOutSine).BackAndForth(3);
            yield return Wait.Seconds(5.7f);
            Tweens.Cancel(bubble);
            yield return bubble.ScaleTo(0, 0.3f).With(Ease.InBack);
            bubble.Active = false;
            yield return Wait.Seconds(3);
        }
    }
}
