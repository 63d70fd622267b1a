namespace Game;

/// <summary>What is to be seen of her: the height of its middle and how much fits between the edges of the picture, in metres. She may
/// be turned for it.</summary>
public readonly record struct Portrait(float Middle, float Height, float Turned = 0);

/// <summary>Looks at her through a long lens, and keeps her in the middle of what the shelf leaves free, whatever the window's shape.</summary>
public sealed class SalonEye : Component
{
    /// <summary>Metres from her.</summary>
    public const float Distance = 6;

    const float Pace = 0.17f;

    /// <summary>Things on this layer are seen by this camera only, and in no mirror.</summary>
    public const int OwnLayer = 20;

    public Backdrop Room = null!;

    /// <summary>She stands in the middle of what it leaves free; without one, in the middle of the picture.</summary>
    public Shelf? Shelf;

    /// <summary>All that there is to see, and how near the eye may come. What is wide must fit too.</summary>
    public Portrait Far, Nearest;
    public float Width = 0.5f;

    /// <summary>What the eye follows when it sways, like a head seen from nearby. Heights are counted from there.</summary>
    public SceneObject? Follows;

    /// <summary>Her head. When she jumps it is followed, so that it stays below the score bar.</summary>
    public SceneObject? Head;
    const float Standing = 1.16f;

    /// <summary>Her face reaches so far above that; and so many units of the window's upper edge are the score bar's.</summary>
    const float Crown = 0.22f, ScoreBar = 104;

    /// <summary>Round a face there is a little more room.</summary>
    const float Wider = 1.08f;

    /// <summary>What is seen of her legs, in a room where a finger can move the picture down to them.</summary>
    public Portrait? Legs;

    /// <summary>Metres that she gives way to the right, for what is to be seen beside her.</summary>
    public float GivesWay;

    Portrait aim;
    float middle, height, lift, moved;
    Vector2 followed;

    public void Look(Portrait at) => aim = at;
    public Portrait Aim => aim;

    /// <summary>Shows its picture at once, without moving there: for use behind the closed curtain.</summary>
    public void Settle()
    {
        if (Follows != null) followed = Place(Follows);
        (middle, height) = (aim.Middle, aim.Height);
        OnLateUpdate();
    }

    static Vector2 Place(SceneObject thing) => thing.Position.AsVector2();

    /// <summary>The place just before her that a point of the window shows.</summary>
    public Vector3 Before(Vector2 point) => Get<Camera>()!.ToWorld(new(point, Distance - Gaze.Ahead));

    /// <summary>Where a part of the room's picture is seen, and how large it would be there, so far behind her.</summary>
    public (Vector3 Middle, Vector2 Size) InTheRoom(Box part, float behind)
    {
        var camera = Get<Camera>()!;
        var (corner, size) = camera.Area;
        var shown = Room.Shown(part, camera.Aspect);
        var middle = camera.ToWorld(new(corner + shown.Center * size, Distance + behind));
        return (middle, shown.Size * size / camera.PixelsPerMetre(middle));
    }

    /// <summary>Metres between her middle and the left edge, when all that there is to see is seen.</summary>
    public float Beside => Free / 2 * Seen(Far.Height) * Get<Camera>()!.Aspect;

    float Free => Shelf == null ? 1 : Shelf.Free;

    float Seen(float high) => Math.Max(Follows != null ? high * Wider : high, Width / (0.72f * Free * Get<Camera>()!.Aspect));

    /// <summary>Brings her nearer, or takes her farther away, by two fingers or the wheel. The way in leads to her face.</summary>
    public void Zoom(float spread)
    {
        var nearest = Math.Min(Nearest.Height, aim.Height);
        var high = Math.Max(aim.Height * MathF.Exp(-spread / 300), nearest);
        if (high == aim.Height) return;
        var way = high < aim.Height ? (aim.Height - high) / (aim.Height - nearest) : 0;
        Show(float.Lerp(aim.Middle, Nearest.Middle, way), high);
        ShowFace();
    }

    /// <summary>One finger moves the picture up or down, as far as it isn't whole.</summary>
    public void Pan(float units) => Show(aim.Middle - units / Canvas.UsualHeight * aim.Height, aim.Height);

    /// <summary>Called when the finger is gone: her face is seen whole, or only her legs, never her body without a head. A short way
    /// leads from one to the other.</summary>
    public void Rest()
    {
        const float enough = 0.15f;
        if (Legs is not { } legs) ShowFace();
        else if (aim.Height > legs.Height && aim.Middle > WithFace - enough) ShowFace();
        else Look(aim.Height > legs.Height || aim.Middle < legs.Middle + enough ? legs : Nearest);
    }

    /// <summary>The lowest middle with which her face is seen whole, below the score bar.</summary>
    float WithFace => Standing + Crown - (0.5f - ScoreBar / Canvas.UsualHeight) * Seen(aim.Height);

    void ShowFace()
    {
        if (Follows == null && Head != null && aim.Middle < WithFace) Show(WithFace, aim.Height);
    }

    void Show(float at, float high)
    {
        high = Math.Clamp(high, Math.Min(Nearest.Height, aim.Height), Far.Height);
        var spare = (Far.Height - high) / 2;
        aim = new(Math.Clamp(at, Far.Middle - spare, Far.Middle + spare), high);
    }

    protected override void OnLateUpdate()
    {
        if (Follows != null) followed = Vector2.Lerp(followed, Place(Follows), 0.12f);
        middle = float.Lerp(middle, aim.Middle, Pace);
        height = float.Lerp(height, aim.Height, Pace);

        lift = float.Lerp(lift, Follows != null || Head == null ? 0 : Math.Max(Head.Position.Y - Standing, 0), 0.7f);

        var camera = Get<Camera>()!;
        var (free, seen) = (Free, Seen(height));
        camera.FieldOfView = Camera.FieldFor(seen, Distance);
        KeepsItsPlace.Give(ref moved);
        // Looking back along the room, left and right are exchanged.
        var aside = (1 - free) / 2 * seen * camera.Aspect - GivesWay - moved / Canvas.UsualHeight * seen;
        Object.LocalPosition = new(followed.X - aside, followed.Y + middle + lift, Distance);
        Room.Height = Far.Height / seen;
        Room.Middle = new(free / 2, 0.5f + (Far.Middle - middle) / seen);
        Room.Sunk = lift / seen;
    }
}
