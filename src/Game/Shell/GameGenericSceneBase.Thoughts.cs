namespace Game;

// When she is done in a room she thinks of another house: where she has been sent, else where she has been least so far.
public abstract partial class GameGenericSceneBase
{
    const string Bubble = "BubbleButton";

    VimoSceneID thought;

    /// <summary>A thought bubble with a house in it, to be tapped. It stands beside the button that leads on, and points up to her head.</summary>
    public static SceneObject BuildBubble(VimoSceneID house, string key = Bubble)
    {
        var button = Kit.Picture("DailySignIn/bubble").Pressable(key);
        (button.Name, button.LocalScale) = (Bubble, new(1, -1, 1));
        return new SceneObject("Thought", button, Kit.Icon($"Map/{house}", 104).At(0, -10)).With<Rectangle>();
    }

    protected virtual IEnumerator ShowBubble()
    {
        thought = Room.All.Where(room => room.Thought > 0 && room.Id != gameGlobalData.CurSceneID).OrderBy(room => room.Thought).Select(room => room.Id)
            .MinBy(room => recordStateModel.IsSentTo(room) ? -1 : recordStateModel.GetSceneTimes(room));
        var bubble = BuildBubble(thought).At(-ThoughtAside, 78);
        nextButton!.Parent!.Add(bubble);
        return Think(bubble, () => ThoughtHasRoom);
    }

    /// <summary>How far from the window's right edge her thought stands.</summary>
    protected virtual float ThoughtAside => 465;

    /// <summary>False while the player looks at something that lies where her thought would be.</summary>
    protected virtual bool ThoughtHasRoom => true;

    /// <summary>It appears, pulses three times, goes, and appears again when it has room.</summary>
    public static IEnumerator Think(SceneObject bubble, Func<bool>? hasRoom = null)
    {
        hasRoom ??= () => true;
        while (true)
        {
            bubble.Active = false;
            yield return Wait.Until(hasRoom);
            bubble.Active = true;
            bubble.LocalScale = Vector3.Zero;
            yield return bubble.ScaleTo(1, 1).With(Ease.OutElastic);
            bubble.ScaleTo(1.1f, 1).With(Ease.InOutSine).BackAndForth(3);
            var seen = Clock.Time + 5.7f;
            yield return Wait.Until(() => Clock.Time >= seen || !hasRoom());
            Tweens.Cancel(bubble);
            yield return bubble.ScaleTo(0, 0.3f).With(Ease.InBack);
            bubble.Active = false;
            yield return Wait.Seconds(3);
        }
    }
}
