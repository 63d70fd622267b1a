namespace Game;

/// <summary>Where a face is on the screen: everything that lies loosely over the picture asks here, and leaves it free. Stands on the
/// joint of each head.</summary>
public sealed class HerFace : Component
{
    /// <summary>The face's middle above the joint, and how far it reaches from there, in metres.</summary>
    const float Middle = 0.105f, Reach = 0.115f;

    /// <summary>Below this height, in units of the interface, nobody reads a face.</summary>
    const float Least = 36;

    static readonly List<HerFace> all = [];
    static (int Frame, Canvas? For, Box Face) known;

    protected override void OnEnabled() => all.Add(this);

    /// <summary>What was known would hold the whole room, also when she has left it.</summary>
    protected override void OnDisabled()
    {
        all.Remove(this);
        known = default;
    }

    /// <summary>The largest face that can be seen behind or on a canvas, measured on that canvas. Empty when there is none.</summary>
    public static Box On(Canvas canvas)
    {
        if (all.Count == 0) return default;
        if (known.Frame != Clock.Frame || known.For != canvas) known = (Clock.Frame, canvas, Find(canvas));
        return known.Face;
    }

    static Box Find(Canvas canvas)
    {
        Box largest = default;
        if (canvas.Object.Rectangle is not { } screen) return largest;
        foreach (var eye in Camera.All)
        {
            if (!eye.Running || eye.Layers == 0 || eye.Target != null || eye.Depth >= canvas.Camera.Depth || Veil.IsOver(eye.Depth)) continue;
            foreach (var face in all) Take(face.SeenBy(eye, screen.Bounds));
        }
        foreach (var picture in LivePicture.Shown)
        {
            if (picture.Object.GetAbove<Canvas>() is not { } home || home.Camera.Target != null || home.Camera.Depth > canvas.Camera.Depth || Veil.IsOver(home.Camera.Depth)) continue;
            var frame = canvas.BoundsOf(picture.Object.Rectangle!);
            foreach (var face in all) Take(face.SeenBy(picture.Eye, frame));
        }
        return largest;

        void Take(Box face)
        {
            if (face.Size.Y >= Least && face.Size.Y > largest.Size.Y && !face.And(screen.Bounds).Empty) largest = face;
        }
    }

    /// <summary>Where this face is, if the eye's picture fills that frame.</summary>
    Box SeenBy(Camera eye, Box frame)
    {
        var place = eye.ToScreen(Object.ToWorld(new(0, Middle, 0)));
        if (place.Z < eye.Near) return default;
        var size = eye.SurfaceSize;
        var middle = frame.At(place.AsVector2() / size);
        var reach = Reach * Object.WorldScale.Y * eye.PixelsPerMetre(Object.Position) * frame.Size.Y / size.Y;
        return frame.Contains(middle) ? new(middle - new Vector2(reach), middle + new Vector2(reach)) : default;
    }
}
