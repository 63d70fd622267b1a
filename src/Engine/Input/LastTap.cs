namespace Engine;

/// <summary>Where a finger has tapped last, and what. What has come to that place since then has to wait until a tap is meant for it.</summary>
public static class LastTap
{
    /// <summary>Seconds in which a second tap on what flips belongs to the first one.</summary>
    const double Double = 0.55;

    static readonly LastPress press = new();
    static Vector2 place;

    /// <summary>What heard it.</summary>
    public static SceneObject? Thing { get; private set; }
    public static double Time => press.Time;

    static LastTap() => Stage.Emptied += Forget;

    internal static void Forget()
    {
        Thing = null;
        press.Forget();
    }

    /// <summary>The thing is about to hear it.</summary>
    internal static void Note(Vector2 at, SceneObject thing)
    {
        (place, Thing) = (at, thing);
        press.Note(thing, MiddleOf(thing));
    }

    /// <summary>Looks once a step whether something else has come to the place.</summary>
    internal static void Watch()
    {
        if (press.Over) return;
        var now = LiesAt(place);
        press.Watch(now, MiddleOf(now));
    }

    static Vector2 MiddleOf(SceneObject? thing) => thing is null ? default : HitTest.PlaceOf(thing) ?? default;

    static SceneObject? LiesAt(Vector2 at) => HitTest.At(at) is { } hit ? Pointers.Above<IClickHandler>(hit.Object) : null;

    /// <summary>Whether a press is meant for this thing, and not only the second half of the last tap. A key has no place.</summary>
    public static bool Means(SceneObject thing, Vector2? at = null)
    {
        if (ReferenceEquals(thing, Thing)) return Clock.RealTime - Time >= Double || thing.Get<Flips>() == null;
        return !press.Surprises || at is { } there && Vector2.Distance(there, place) > 2 * Pointers.DragThreshold;
    }

    /// <summary>Whether a tap at this place would be heard by what lies there.</summary>
    public static bool Hears(Vector2 at) => LiesAt(at) is not { } thing || Means(thing, at);
}
