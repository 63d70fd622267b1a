namespace Game;

/// <summary>Looks at her in the bed from where the room was photographed. It turns and zooms and never travels, so the bed stays below her.</summary>
public sealed class BedEye : Component
{
    // As in the studio's picture of the room: from how far and how steeply it was taken, and how much of it there is.
    const float Distance = 5, Tilt = 8;
    static readonly Vector3 Middle = new(0, 0.8f, 0);
    static readonly Vector2 Half = new(1.65f, 0.75f);

    const float Pace = 0.14f;

    /// <summary>All of her with her legs, and what the shelf leaves free of the picture's width.</summary>
    static readonly (Vector3 Place, float Height, float Width) whole = (new(0.04f, 0.84f, 0), 1.2f, 1.2f);

    public Backdrop Room = null!;
    public Rectangle Shelf = null!;

    (Vector2 At, float Height) aim, now;

    static readonly Quaternion straight = Turn.FromAngles(new(Tilt, 180, 0));
    static readonly Vector3 eye = Middle - Vector3.Transform(Vector3.UnitZ, straight) * Distance;

    public void LookAtAll() => aim = (OnPicture(whole.Place), whole.Height);

    /// <summary>Looks at her whole head, with so much room above it, and at a place on her.</summary>
    public void Look(Vector3 head, Vector3 place, float above)
    {
        const float below = 0.20f;
        var (top, bottom) = (OnPicture(head).Y + above, OnPicture(place).Y - below);
        var height = Math.Max(top - bottom, 0.78f);
        aim = (new((OnPicture(head).X + OnPicture(place).X) / 2, top - height / 2), height);
    }

    public void Settle()
    {
        now = aim;
        OnLateUpdate();
    }

    /// <summary>A place in the world as metres from the middle of the photograph.</summary>
    static Vector2 OnPicture(Vector3 place)
    {
        var seen = Vector3.Transform(place - eye, Quaternion.Conjugate(straight));
        return seen.AsVector2() * (Distance / seen.Z);
    }

    /// <summary>The place just before her that a point of the window shows.</summary>
    public Vector3 Before(Vector2 point) => Get<Camera>()!.ToWorld(new(point, Distance - 0.6f));

    protected override void OnLateUpdate()
    {
        now.At = Vector2.Lerp(now.At, aim.At, Pace);
        now.Height = float.Lerp(now.Height, aim.Height, Pace);

        var camera = Get<Camera>()!;
        var screen = Object.Scene is null ? null : Shelf.Object.GetAbove<Canvas>()?.Object.Rectangle;
        var free = screen == null ? 0.85f : 1 - (Shelf.Width + 30) / screen.Width;
        // Narrow windows show more of the room above and below her; nothing beyond the photograph is ever seen.
        var half = Math.Max(now.Height, whole.Width * now.Height / whole.Height / (free * camera.Aspect)) / 2;
        half = Math.Min(half, Math.Min(Half.Y, Half.X / camera.Aspect));
        var aside = (1 - free) * half * camera.Aspect;
        var most = Half - new Vector2(half * camera.Aspect, half);
        var at = Vector2.Clamp(now.At + new Vector2(aside, 0), -most, most);

        Object.Position = eye;
        Object.LookAt(eye + Vector3.Transform(new(at, Distance), straight));
        camera.FieldOfView = Camera.FieldFor(2 * half, Distance);
        Room.Middle = camera.ToScreen(Middle).AsVector2() / camera.Area.Size;
        Room.Height = Half.Y / half;
    }
}
