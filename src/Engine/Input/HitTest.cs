namespace Engine;

/// <summary>Finds what a finger would touch: the last thing drawn at a place that stops fingers.</summary>
public static class HitTest
{
    /// <summary>How far a thick finger may come down beside what it means, in units of the interface.</summary>
    public const float Thick = 40;

    public static Graphic? At(Vector2 position)
    {
        for (var i = Camera.All.Count - 1; i >= 0; i--)
        {
            var camera = Camera.All[i];
            if (!camera.Running || camera.Target != null) continue;
            var (corner, size) = camera.Area;
            if (!new Box(corner, corner + size).Contains(position)) continue;
            for (var j = Canvas.All.Count - 1; j >= 0; j--)
                if (Canvas.All[j] is { Running: true } canvas && canvas.Camera == camera && (canvas.AboveLock || !TouchLock.Closed)
                    && Search(canvas.Object, new FlatView(camera), position) is { } hit) return hit;
        }
        return null;
    }

    /// <summary>Whether a finger there would touch the thing if nothing lay over it.</summary>
    public static bool IsOn(SceneObject thing, Vector2 position) =>
        thing.GetAbove<Canvas>() is { Running: true } canvas && Search(thing, new FlatView(canvas.Camera), position) != null;

    /// <summary>What a thick finger there means: the nearest of these things, whatever lies over them, or none.</summary>
    public static SceneObject? Nearest(List<SceneObject> things, Vector2 position)
    {
        const int ways = 16;
        const float step = Thick / 5;
        var (nearest, closest) = ((SceneObject?)null, Thick + step);
        foreach (var thing in things)
            for (var far = 0f; far < closest && MayReach(thing, position); far += step)
                for (var way = 0; way < ways && far < closest; way++)
                {
                    var (sine, cosine) = MathF.SinCos(way * MathF.Tau / ways);
                    if (IsOn(thing, position + far * Canvas.PixelsPerUnit * new Vector2(cosine, sine))) (nearest, closest) = (thing, far);
                }
        return nearest;
    }

    static bool MayReach(SceneObject thing, Vector2 position) =>
        thing.Rectangle is { } rectangle && thing.GetAbove<Canvas>() is { Running: true } canvas
        && new FlatView(canvas.Camera).BoundsOf(rectangle).Inside(new(-Thick * Canvas.PixelsPerUnit)).Contains(position);

    /// <summary>For messages of the robot and the tests: what stops a finger at this place.</summary>
    public static string Explain(Vector2 position)
    {
        if (position.X < 0 || position.Y < 0 || position.X >= Window.Size.X || position.Y >= Window.Size.Y) return "outside the window";
        if (!Pointers.On) return "all pointers are switched off";
        if (At(position) is { } hit) return PathOf(hit.Object);
        return TouchLock.Owner is { } owner ? $"the touch lock, held by {owner}" : "nothing";
    }

    /// <summary>The middle of what can be seen of a thing's rectangle, in pixels.</summary>
    public static Vector2? PlaceOf(SceneObject thing)
    {
        if (!thing.ActiveInScene || thing.Rectangle is not { } rectangle || thing.GetAbove<Canvas>() is not { Running: true } canvas) return null;
        var view = new FlatView(canvas.Camera);
        var seen = new Box(default, Window.Size).And(view.BoundsOf(rectangle));
        for (var above = thing.Parent; above is not null; above = above.Parent)
            if (above.Get<Mask>() is { Running: true } && above.Rectangle is { } frame) seen = seen.And(view.BoundsOf(frame));
        return seen.Empty ? null : seen.Center;
    }

    static string PathOf(SceneObject thing) => thing.Parent is { } parent ? $"{PathOf(parent)}/{thing.Name}" : thing.Name;

    static Graphic? Search(SceneObject thing, in FlatView view, Vector2 position)
    {
        if (!thing.Active || thing.Destroyed) return null;
        var components = thing.Components;
        for (var i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Group { Running: true } group when group.Alpha <= 0 || !group.TakesTouches: return null;
                case Mask { Running: true } when In(thing, view, position) is not { } inside || !thing.Rectangle!.Bounds.Contains(inside): return null;
            }
        for (var i = thing.Children.Count - 1; i >= 0; i--)
            if (Search(thing.Children[i], view, position) is { } found) return found;
        for (var i = components.Count - 1; i >= 0; i--)
            if (components[i] is Graphic { Running: true, Touchable: true } graphic && In(thing, view, position) is { } place && graphic.Covers(place) && graphic.StandsFor(position) is { } meant) return meant;
        return null;
    }

    /// <summary>The place in the thing's own units; none when it has no rectangle or no size.</summary>
    static Vector2? In(SceneObject thing, in FlatView view, Vector2 position) =>
        thing.Rectangle != null && Matrix3x2.Invert(view.PlaceOf(thing), out var back) ? Vector2.Transform(position, back) : null;
}
