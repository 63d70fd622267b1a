namespace Game;

/// <summary>What is seen of the table: the place in the middle, from how far, how steeply from above, and how far turned round.</summary>
public readonly record struct NailView(Vector3 At, float Away, float Down, float Turned);

/// <summary>Looks down at her hand and keeps it in the middle of what the shelf leaves free.</summary>
public sealed class NailEye : Component
{
    public const float Lens = 24;

    //                                                   x      y      z        away    down  turned
    public static readonly NailView Far  = new(new( 0.004f, 0, 0.014f), 0.535f, 68,  -9),
                                    Near = new(new( 0.010f, 0, 0.066f), 0.290f, 78, -12),
                                    Work = new(new( 0.010f, 0, 0.072f), 0.260f, 78, -12);

    /// <summary>Shows one nail from close by. The thumb's view is turned, because the thumb lies so.</summary>
    public static NailView Finger(NailItemTag nail) => new(nail.Object.Position, 0.090f, 76, nail.index == 1 ? 26 : -4);

    public Shelf Shelf = null!;

    NailView now = Far;

    public void Settle(NailView at)
    {
        Tweens.Cancel(Object);
        now = at;
        OnLateUpdate();
    }

    public Tween Glide(NailView to, float seconds)
    {
        Tweens.Cancel(Object);
        var from = now;
        return Tweens.Value(Object, 0, 1, seconds, part => now = new(Vector3.Lerp(from.At, to.At, part),
            float.Lerp(from.Away, to.Away, part), float.Lerp(from.Down, to.Down, part), float.Lerp(from.Turned, to.Turned, part)));
    }

    protected override void OnLateUpdate()
    {
        var camera = Get<Camera>()!;
        // Her hand is as wide as in a window of 4:3, also in narrower ones.
        var away = now.Away * Math.Max(1, 4 / 3f / camera.Aspect);
        Object.LocalAngles = new(now.Down, now.Turned, 0);
        var wide = 2 * MathF.Tan(float.DegreesToRadians(Lens / 2)) * away * camera.Aspect;
        Object.LocalPosition = now.At - Object.Forward * away + Object.Right * ((1 - Shelf.Free) / 2 * wide);
    }
}
