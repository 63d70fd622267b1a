namespace Game;

/// <summary>The arrow that teaches her that a tap leads on to the next moment. It is only a picture: a tap on it counts as one beside all
/// buttons.</summary>
public sealed class OnArrow : Component
{
    /// <summary>It comes when a moment has lasted for a while, and only if enough of it is left to be worth a tap.</summary>
    const float Comes = 1.5f, Least = 1, PopsUp = 0.4f;

    /// <summary>So many taps have to go on until she knows it.</summary>
    const int Lessons = 2;
    const string Learnt = "TapsThatWentOn";

    /// <summary>Frames without a question to `IsKnown` after which a moment counts as over. A few may pass until the next one begins.</summary>
    const int Between = 3;

    static readonly Vector2 place = new(-70, 72);

    /// <summary>How much higher the arrow stands when a button lies in its usual place.</summary>
    const float Higher = 134;

    static OnArrow? only;

    SceneObject arrow = null!;
    int taps, asked;
    float since, shown;

    public static SceneObject Build() => Kit.Corner(1, 0, Kit.Picture("UI/round_next").Is(out var picture)).With<OnArrow>(on =>
    {
        on.arrow = picture;
        picture.Active = false;
    });

    protected override void OnEnabled()
    {
        only = this;
        taps = QVPlayerPrefs.GetValue(Learnt, 0);
    }

    /// <summary>Whether a tap may end this moment, of which so many seconds are left. False until she has seen the arrow. GoesOn asks each
    /// frame.</summary>
    public static bool IsKnown(float left) => only == null || only.taps >= Lessons || only.Tell(left);

    bool Tell(float left)
    {
        // In a pause nothing goes on.
        if (Clock.Delta == 0) return false;
        if (Clock.Frame > asked + Between) since = Clock.Time;
        asked = Clock.Frame;
        if (!arrow.Active && Clock.Time >= since + Comes && left >= Least) Come();
        return arrow.Active && Clock.Time >= shown + PopsUp;
    }

    void Come()
    {
        shown = Clock.Time;
        arrow.Active = true;
        arrow.LocalScale = Vector3.One;
        arrow.At(place.X, place.Y);
        if (IsCovered) arrow.At(place.X, place.Y + Higher);
        // A window takes every tap, and then none leads on.
        if (IsCovered) arrow.Active = false;
        else arrow.PopUp(PopsUp);
    }

    /// <summary>Whether a tap on it would be a button's or a window's.</summary>
    bool IsCovered => HitTest.PlaceOf(arrow) is { } here && HitTest.At(here) != null;

    /// <summary>Counts a tap that led on. After a few of them she knows it, and the arrow no longer comes.</summary>
    public static void Learn()
    {
        if (only == null || only.taps >= Lessons) return;
        QVPlayerPrefs.SetValue(Learnt, ++only.taps);
        // What comes next has its own time to be looked at.
        only.asked = 0;
        only.arrow.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!arrow.Active) return;
        if (Clock.Frame > asked + Between) arrow.Active = false;
        else if (Clock.Time >= shown + PopsUp) arrow.LocalScale = new(1 + 0.07f * MathF.Sin((Clock.Time - shown - PopsUp) * 4));
    }
}
