namespace Engine;

/// <summary>Where a finger has tapped last. Whoever taps twice means what lay there the first time: what has just come to that place hears
/// no tap yet.</summary>
public static class LastTap
{
    /// <summary>Seconds that a new thing must have been there before a tap is meant for it.</summary>
    const double Surprise = 1;

    /// <summary>Seconds in which a second tap on what flips belongs to the first one.</summary>
    const double Double = 0.5;

    /// <summary>Seconds after which the finger has forgotten its tap.</summary>
    const double Memory = 2.5;

    static Vector2 place;

    /// <summary>Where the thing that lies there has come to.</summary>
    static Vector2 came;
    static SceneObject? there;
    static double changed;

    /// <summary>What heard it, if anything.</summary>
    public static SceneObject? Thing { get; private set; }

    /// <summary>When it was, or minus infinity.</summary>
    public static double Time { get; private set; } = double.NegativeInfinity;

    static LastTap() => Stage.Emptied += Forget;

    internal static void Forget() => (Thing, there, changed, Time) = (null, null, double.NegativeInfinity, double.NegativeInfinity);

    /// <summary>The thing that is about to hear the tap, if any.</summary>
    internal static void Note(Vector2 at, SceneObject? thing)
    {
        (place, Thing, there) = (at, thing, LiesAt(at));
        came = PlaceOf(there);
        (changed, Time) = (double.NegativeInfinity, Clock.RealTime);
    }

    /// <summary>Looks once a step whether something else has come to the place.</summary>
    internal static void Watch()
    {
        if (Clock.RealTime - Time > Memory) Forget();
        if (double.IsInfinity(Time)) return;
        var now = LiesAt(place);
        var at = PlaceOf(now);
        // What is still flying in has only just come.
        if (ReferenceEquals(now, there) && Vector2.Distance(at, came) <= Pointers.DragThreshold) return;
        (there, came) = (now, at);
        changed = Clock.RealTime;
    }

    /// <summary>What is seen there, also while it can't be touched yet.</summary>
    static SceneObject? LiesAt(Vector2 at) => HitTest.At(at, locked: true) is { } hit ? Pointers.Above<IClickHandler>(hit.Object) : null;

    static Vector2 PlaceOf(SceneObject? thing) => thing is null ? default : HitTest.PlaceOf(thing) ?? default;

    /// <summary>Whether a tap at this place is meant for this thing, and not only the second half of the last one.</summary>
    public static bool Means(SceneObject thing, Vector2 at) => ReferenceEquals(thing, Thing)
        ? Clock.RealTime - Time >= Double || thing.Get<Flips>() == null
        : Clock.RealTime - changed >= Surprise || Vector2.Distance(at, place) > 2 * Pointers.DragThreshold;

    /// <summary>Whether a tap at this place would be heard by what lies there.</summary>
    public static bool Hears(Vector2 at) => LiesAt(at) is not { } thing || Means(thing, at);
}
