using System.Runtime.CompilerServices;

namespace Game;

/// <summary>How the things of the interface move. All of it in real time: a finger doesn't wait for the game.</summary>
public static class Motions
{
    /// <summary>From 0 to 1 for what pops up: quickly beyond its size, then softly back to it.</summary>
    public static float Pop(float t, float over)
    {
        const float top = 0.55f;
        if (t >= 1) return 1;
        return t < top ? Ease.OutCubic.At(t / top) * (1 + over) : 1 + over * (1 - Ease.InOutSine.At((t - top) / (1 - top)));
    }

    /// <summary>Swings to and fro, ever less, from 0 to 0.</summary>
    public static float Swing(float t, float swings = 1.7f) => t is <= 0 or >= 1 ? 0 : MathF.Sin(t * swings * MathF.Tau) * MathF.Pow(1 - t, 1.6f);

    /// <summary>From 0 up to 1 and down again.</summary>
    public static float Hop(float t) => t is <= 0 or >= 1 ? 0 : 4 * t * (1 - t);

    sealed record Popping(Tween Tween, Vector3 Full);
    static readonly ConditionalWeakTable<SceneObject, Popping> popping = [];

    /// <summary>Grows from a part of its size to all of it. A thing that is still growing begins anew and becomes no smaller or larger.</summary>
    public static Tween PopUp(this SceneObject thing, float seconds, float from = 0, float over = 0.16f)
    {
        var full = thing.LocalScale;
        if (popping.TryGetValue(thing, out var before) && !before.Tween.Over)
        {
            before.Tween.Cancel();
            full = before.Full;
        }
        thing.LocalScale = full * from;
        var tween = Tweens.Value(thing, 0, 1, seconds, t => thing.LocalScale = full * (from + (1 - from) * Pop(t, over))).InRealTime();
        popping.AddOrUpdate(thing, new(tween, full));
        return tween;
    }

    /// <summary>Wobbles a picture like jelly that was pressed. The thing itself keeps its size.</summary>
    public static Tween Wobble(this Image image, float seconds = 0.36f, float strength = 1) => Tweens.Value(image, 0, 1, seconds, t =>
        image.Stretch = new(1 + 0.05f * strength * Swing(t - 0.1f), 1 - 0.085f * strength * Swing(t))).InRealTime();

    /// <summary>Flies in a bow to a place in the world, smaller on the way. If what it lies in moves meanwhile, it goes along.</summary>
    public static Tween FlyTo(this SceneObject thing, Vector3 place, float seconds, float size, float aside = 1.2f)
    {
        if (thing.Parent is { } home) place = home.ToLocal(place);
        return thing.FlyTo(() => place, seconds, size, aside);
    }

    /// <summary>The same to a place that moves within what the thing lies in.</summary>
    public static Tween FlyTo(this SceneObject thing, Func<Vector3> place, float seconds, float size, float aside)
    {
        var (from, full) = (thing.LocalPosition, thing.LocalScale);
        return Tweens.Value(thing, 0, 1, seconds, t =>
        {
            var way = place() - from;
            var bow = new Vector3(-way.Y, way.X, 0) * (aside * 0.35f);
            thing.LocalPosition = from + way * t + bow * Hop(t);
            thing.LocalScale = full * (1 + (size - 1) * t);
        }).With(Ease.InOutQuad).InRealTime();
    }
}
