namespace Game;

/// <summary>Holds a thing that lies loosely over the picture, and moves it aside for as long as it would hide her face. The thing's own
/// movements aren't touched.</summary>
public sealed class OffHerFace : Component
{
    /// <summary>In units of the interface: what stays free round her, and before the window's edge.</summary>
    const float Air = 14, Edge = 12;
    const float Pace = 8;

    SceneObject thing = null!;
    Vector2 aside, wanted;
    bool comes;

    public static SceneObject Round(SceneObject thing) =>
        new SceneObject("OffHerFace", thing).With<Rectangle>(part => part.Fill()).With<OffHerFace>(round => round.thing = thing);

    protected override void OnEnabled() => comes = true;

    protected override void OnLateUpdate()
    {
        // A thing that has only just appeared is aside at once, without gliding there.
        comes |= !thing.ActiveInScene;
        if (thing.Destroyed || thing.Parent != Object || !thing.ActiveInScene || Object.GetAbove<Canvas>() is not { } canvas) return;
        wanted = Wanted(canvas, HerFace.On(canvas));
        var way = (wanted - aside) * (comes ? 1 : 1 - MathF.Exp(-Pace * Clock.RealDelta));
        comes = false;
        if (way.LengthSquared() <= 0.01f) return;
        aside += way;
        Object.Rectangle!.AnchoredPosition = aside / (Object.Parent!.WorldScale.X * Canvas.UnitsPerMetre);
    }

    /// <summary>Of the four ways off her face the shortest that doesn't lead out of the window. What pops up or pulses is as large as it
    /// will be.</summary>
    Vector2 Wanted(Canvas canvas, Box face)
    {
        var scale = Object.WorldScale.X * Canvas.UnitsPerMetre;
        var middle = canvas.Object.ToLocal(thing.Position).AsVector2() - aside;
        var half = thing.Rectangle!.Size * scale / 2 + new Vector2(Air);
        var box = new Box(middle - half, middle + half);
        if (face.Empty || box.And(face).Empty) return default;
        var screen = canvas.Object.Rectangle!.Bounds.Inside(new(Edge - Air));
        Vector2 best = default;
        var least = float.MaxValue;
        foreach (var way in (ReadOnlySpan<Vector2>)[new(face.Min.X - box.Max.X, 0), new(face.Max.X - box.Min.X, 0), new(0, face.Min.Y - box.Max.Y), new(0, face.Max.Y - box.Min.Y)])
        {
            var (from, to) = (box.Min + way, box.Max + way);
            var outside = Math.Max(screen.Min.X - from.X, 0) + Math.Max(to.X - screen.Max.X, 0) + Math.Max(screen.Min.Y - from.Y, 0) + Math.Max(to.Y - screen.Max.Y, 0);
            // A thing that has begun to go one way goes on.
            var cost = way.Length() + 20 * outside - (Vector2.Dot(way, wanted) > 0 ? 70 : 0);
            if (cost < least) (best, least) = (way, cost);
        }
        return best;
    }
}
