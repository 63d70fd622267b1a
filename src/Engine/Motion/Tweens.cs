namespace Engine;

/// <summary>Starts and stops tweens. Positions, turns and sizes are next to the parent unless the name says world.</summary>
public static class Tweens
{
    static readonly List<Tween> running = [];

    static Tweens()
    {
        Stage.MoveTweens += Step;
        Stage.Emptied += running.Clear;
    }

    static void Step()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++) running[i].Step();
        running.RemoveAll(static tween => tween.Over);
    }

    public static Tween Value(EngineObject? target, float from, float to, float seconds, Action<float> set) =>
        Start(target, seconds, null, (_, t) => set(t >= 1 ? to : from + (to - from) * t));

    public static Tween MoveTo(this SceneObject thing, Vector3 place, float seconds) =>
        Start(thing, seconds, () => new(thing.LocalPosition, 0), (from, t) => thing.LocalPosition = Mix(from, place, t));

    public static Tween MoveToWorld(this SceneObject thing, Vector3 place, float seconds) =>
        Start(thing, seconds, () => new(thing.Position, 0), (from, t) => thing.Position = Mix(from, place, t));

    public static Tween MoveX(this SceneObject thing, float x, float seconds) =>
        Start(thing, seconds, () => new(thing.LocalPosition.X), (from, t) => thing.LocalPosition = thing.LocalPosition with { X = Mix(from.X, x, t) });

    public static Tween MoveY(this SceneObject thing, float y, float seconds) =>
        Start(thing, seconds, () => new(thing.LocalPosition.Y), (from, t) => thing.LocalPosition = thing.LocalPosition with { Y = Mix(from.X, y, t) });

    public static Tween ScaleTo(this SceneObject thing, Vector3 scale, float seconds) =>
        Start(thing, seconds, () => new(thing.LocalScale, 0), (from, t) => thing.LocalScale = Mix(from, scale, t));

    public static Tween ScaleTo(this SceneObject thing, float scale, float seconds) => thing.ScaleTo(new Vector3(scale), seconds);

    /// <summary>The thing jumps to a part of its full size, and grows to all of it.</summary>
    public static Tween GrowFrom(this SceneObject thing, float part, float seconds)
    {
        thing.LocalScale = new(part);
        return thing.ScaleTo(1, seconds);
    }

    /// <summary>The shortest way to the angles.</summary>
    public static Tween TurnTo(this SceneObject thing, Vector3 angles, float seconds)
    {
        var goal = Turn.FromAngles(angles);
        return Start(thing, seconds, () => Keep(thing.LocalRotation), (from, t) =>
        {
            if (t == 1) thing.LocalAngles = angles;
            else thing.LocalRotation = Quaternion.Slerp(new(from.X, from.Y, from.Z, from.W), goal, t);
        });
    }

    public static Tween TurnToWorld(this SceneObject thing, Vector3 angles, float seconds)
    {
        var goal = Turn.FromAngles(angles);
        return Start(thing, seconds, () => Keep(thing.Rotation), (from, t) =>
        {
            if (t == 1) thing.Angles = angles;
            else thing.Rotation = Quaternion.Slerp(new(from.X, from.Y, from.Z, from.W), goal, t);
        });
    }

    /// <summary>A smooth curve from where it is through all the places in the world. It takes as long from each to the next.</summary>
    public static Tween MoveAlongWorld(this SceneObject thing, IReadOnlyList<Vector3> places, float seconds)
    {
        Vector3[]? all = null;
        return Start(thing, seconds, () => new(thing.Position, 0), (from, t) =>
        {
            all ??= [new(from.X, from.Y, from.Z), .. places];
            thing.Position = Curve.Through(all, t);
        });
    }

    /// <summary>Ends all tweens of this object or component: values stay where they are, and what was to follow doesn't happen.</summary>
    public static void Cancel(EngineObject target)
    {
        foreach (var tween in running)
            if (ReferenceEquals(tween.Target, target)) tween.Cancel();
    }

    public static Tween Start(EngineObject? target, float seconds, Func<Vector4>? read, Action<Vector4, float> write)
    {
        var tween = new Tween(target, seconds, read, write);
        running.Add(tween);
        return tween;
    }

    static Vector4 Keep(Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    internal static float Mix(float from, float to, float t) => t == 1 ? to : from + (to - from) * t;
    static Vector3 Mix(Vector4 from, Vector3 to, float t) => t == 1 ? to : new Vector3(from.X, from.Y, from.Z) * (1 - t) + to * t;
}
