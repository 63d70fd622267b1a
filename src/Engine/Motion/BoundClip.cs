namespace Engine;

/// <summary>A clip together with the objects that it moves.</summary>
sealed class BoundClip
{
    readonly (Track Track, SceneObject Node, Quaternion Still)[] parts;
    readonly Action<string, float>? setShape;

    /// <summary>Tracks name a node anywhere below the root, or its path.</summary>
    public BoundClip(Clip clip, SceneObject root, Action<string, float>? setShape = null)
    {
        Clip = clip;
        this.setShape = setShape;
        parts = [.. clip.Tracks
            .Select(track => (track, node: track.Node == "" ? root : track.Node.Contains('/') ? root.FindPath(track.Node) : root.Find(track.Node)))
            .Where(part => part.node is not null)
            .Select(part => (part.track, part.node!, part.node!.Get<RestingPlace>()?.Turn ?? part.node!.LocalRotation))];
        foreach (var (_, node, rest) in parts)
            if (node.Get<RestingPlace>() == null) node.Add<RestingPlace>(place => place.Turn = rest);
    }

    public Clip Clip { get; }

    /// <summary>Weight 1 sets the pose; less mixes it into the one that is there. Shapes of the face are mixed into those of the clip
    /// before.</summary>
    public void Apply(float seconds, float weight = 1, MotionPlayer.Taking? before = null)
    {
        foreach (var (track, node, rest) in parts)
        {
            if (track.Places.Length > 0)
            {
                var place = At(track.Places, seconds);
                node.LocalPosition = weight >= 1 ? place : Vector3.Lerp(node.LocalPosition, place, weight);
            }
            if (track.Turns.Length > 0)
            {
                var (i, next, f) = Between(track.Turns.Length, seconds);
                var turn = rest * (f == 0 ? track.Turns[i] : Quaternion.Slerp(track.Turns[i], track.Turns[next], f));
                node.LocalRotation = weight >= 1 ? turn : Quaternion.Slerp(node.LocalRotation, turn, weight);
            }
            if (track.Scales.Length > 0)
            {
                var scale = At(track.Scales, seconds);
                node.LocalScale = weight >= 1 ? scale : Vector3.Lerp(node.LocalScale, scale, weight);
            }
        }
        if (setShape == null) return;
        foreach (var shape in Clip.Shapes)
        {
            if (shape.Weights.Length == 0) continue;
            var full = At(shape.Weights, seconds);
            setShape(shape.Shape, weight >= 1 ? full : float.Lerp(before?.Shape(shape.Shape) ?? 0, full, weight));
        }
    }

    /// <summary>Null for a shape that the clip leaves alone.</summary>
    public float? Shape(string name, float seconds)
    {
        foreach (var shape in Clip.Shapes)
            if (shape.Shape == name && shape.Weights.Length > 0) return At(shape.Weights, seconds);
        return null;
    }

    static float At(float[] values, float seconds)
    {
        var (i, next, f) = Between(values.Length, seconds);
        return float.Lerp(values[i], values[next], f);
    }

    static Vector3 At(Vector3[] values, float seconds)
    {
        var (i, next, f) = Between(values.Length, seconds);
        return f == 0 ? values[i] : Vector3.Lerp(values[i], values[next], f);
    }

    static (int, int, float) Between(int count, float seconds)
    {
        var at = Math.Clamp(seconds * Clip.FramesPerSecond, 0, count - 1);
        var i = (int)at;
        return (i, Math.Min(i + 1, count - 1), at - i);
    }
}

/// <summary>How a node was turned before any clip moved it; clips turn it from there.</summary>
sealed class RestingPlace : Component
{
    public Quaternion Turn;
}
