namespace Game;

/// <summary>Her coach comes in from the left and says one thing. What is chosen from stands beside her.</summary>
public static class Presenter
{
    /// <summary>Her coach waits beyond the left edge. From this place she is seen at `Here` and hidden at `Away`.</summary>
    const float Place = -186;

    public const float Away = -100, Here = 330;

    public static SceneObject Build(string words, out SceneObject figure, out SceneObject talk)
    {
        figure = new SceneObject("Presenter", Kit.Icon(VimoStoryDialogDB.Mentor, 290)).At(Away, 132);
        talk = Kit.Bubble(words, 270, 124, "left", 27).At(190, 352);
        talk.Name = "Talk";
        return Kit.Corner(0, 0, new SceneObject("Stage", figure).At(Place, 0), talk);
    }

    /// <summary>Lets her coach come and speak, while the pictures still fall into place. A choice that is made before she has spoken stops
    /// her.</summary>
    public static IEnumerator Come(SceneObject figure, SceneObject talk)
    {
        yield return Wait.Seconds(0.3f);
        yield return figure.MoveX(Here, 0.5f).With(Ease.OutBack);
        yield return Speak(talk, true);
    }

    public static Tween Leave(SceneObject figure, float seconds)
    {
        Tweens.Cancel(figure);
        return figure.MoveX(Away, seconds).With(Ease.InBack);
    }

    public static Tween Speak(SceneObject talk, bool on, float seconds = 0.4f)
    {
        Tweens.Cancel(talk);
        return talk.ScaleTo(on ? 1 : 0, seconds).With(on ? Ease.OutBack : Ease.InBack);
    }

    /// <summary>Makes a popup that moves in its own way: glass over the room, and on it what is built into the popup's own fields.</summary>
    public static SceneObject Popup<T>(string name, Func<T, SceneObject[]> build) where T : VimoGenericPopupBase, new()
    {
        var still = new SceneObject("Still");
        var glass = new SceneObject("Glass").With<Rectangle>(part => part.Fill()).With<Veil>(veil => (veil.Color, veil.Strength) = (Color.Hex("#6A38BC").WithAlpha(0.94f), 0)).With<PointerTrigger>();
        var home = new SceneObject(name, glass, still).With<Rectangle>(part => part.Fill()).With<AppModalView>();
        var popup = home.Add<T>();
        popup.m_ScaleParent = still;
        popup.m_PopupKey = name;
        return home.Add(build(popup));
    }

    public static Tween ShowGlass(SceneObject popup, bool on, float seconds = 0.3f)
    {
        var glass = popup.GetBelow<Veil>()!;
        glass.Touchable = on;
        return Tweens.Value(glass, glass.Strength, on ? 1 : 0, seconds, strength => glass.Strength = strength).InRealTime();
    }
}

/// <summary>Keeps things in the middle of what her coach leaves free of the screen, and makes them smaller where that is narrow.</summary>
public sealed class BesidePresenter : Component
{
    public float Width;

    /// <summary>How much of the screen's width belongs to her coach.</summary>
    public float Taken = 290;

    protected override void OnLateUpdate()
    {
        var screen = Object.GetAbove<Canvas>()!.Object.Rectangle!.Width;
        Object.LocalPosition = Object.LocalPosition with { X = Taken / 2 };
        Object.LocalScale = new(Math.Min(1, (screen - Taken - 20) / Width));
    }
}
