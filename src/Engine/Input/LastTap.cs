namespace Engine;

/// <summary>Where a finger has tapped last. Whoever taps twice means what lay there the first time: what has come to that place since then
/// hears no tap until it has lain there for a moment.</summary>
public static class LastTap
{
    /// <summary>Seconds that a new thing must have been there before a tap is meant for it, and in which a second tap on what flips belongs
    /// to the first one.</summary>
    public const double Surprise = 1;

    /// <summary>What lay there at the tap, and what lies there now.</summary>
    static SceneObject? known, there;

    /// <summary>Where that has come to, and when.</summary>
    static (Vector2 Place, double Time) came;

    static Vector2 place;

    /// <summary>What heard it, if anything.</summary>
    public static SceneObject? Thing { get; private set; }

    /// <summary>When it was, or minus infinity.</summary>
    public static double Time { get; private set; } = double.NegativeInfinity;

    static LastTap() => Stage.Emptied += Forget;

    internal static void Forget()
    {
        Thing = known = there = null;
        came.Time = Time = double.NegativeInfinity;
    }

    /// <summary>The thing that is about to hear the tap, if any.</summary>
    internal static void Note(Vector2 at, SceneObject? thing)
    {
        (place, Thing, Time) = (at, thing, Clock.RealTime);
        known = there = LiesAt(at);
        came = (PlaceOf(there), double.NegativeInfinity);
    }

    /// <summary>Looks once a step whether something else has come to the place.</summary>
    internal static void Watch()
    {
        if (double.IsInfinity(Time)) return;
        var now = LiesAt(place);
        var at = PlaceOf(now);
        // What is still flying in has only just come. A button that hops lies there already.
        if (now == there && Vector2.Distance(at, came.Place) <= HitTest.Thick * Canvas.PixelsPerUnit) return;
        there = now;
        came = (at, Clock.RealTime);
    }

    /// <summary>What is seen there, also while it can't be touched yet.</summary>
    static SceneObject? LiesAt(Vector2 at) => HitTest.At(at, locked: true) is { } hit ? Pointers.Above<IClickHandler>(hit.Object) : null;

    static Vector2 PlaceOf(SceneObject? thing) => thing is null ? default : HitTest.PlaceOf(thing) ?? default;

    /// <summary>Whether a tap at this place is meant for this thing, and not only the second half of the last one.</summary>
    public static bool Means(SceneObject thing, Vector2 at)
    {
        if (ReferenceEquals(thing, Thing)) return Clock.RealTime - Time >= Surprise || thing.Get<Flips>() == null;
        return ReferenceEquals(thing, known) || Clock.RealTime - came.Time >= Surprise || Vector2.Distance(at, place) > 2 * Pointers.DragThreshold;
    }

    /// <summary>Whether a tap at this place would be heard by what lies there.</summary>
    public static bool Hears(Vector2 at) => LiesAt(at) is not { } thing || Means(thing, at);
}
