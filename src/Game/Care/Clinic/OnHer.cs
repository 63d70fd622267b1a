namespace Game;

/// <summary>Something of the interface that stays over a place on her, however she moves and however near the eye is.</summary>
public sealed class OnHer : Component
{
    /// <summary>The place on her, which hangs on one of her bones.</summary>
    public SceneObject Place = null!;

    /// <summary>Metres that 100 units stand for, so that it grows when she is seen from near; 0 for always the same size.</summary>
    public float Scale;

    /// <summary>How many units beside the place it stands.</summary>
    public Vector2 Beside;

    protected override void OnEnabled() => Follow();
    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (Place == null || Object.GetAbove<Canvas>() is not { } canvas) return;
        var (flat, units) = Flat(canvas, Place.Position);
        var size = Scale == 0 ? 1 : units * Scale / Canvas.UnitsPerMetre;
        Object.Position = flat;
        Object.LocalPosition = (Object.LocalPosition + new Vector3(Beside * size, 0)) with { Z = 0 };
        if (Scale > 0) Object.LocalScale = new(size);
    }

    /// <summary>Where the interface covers a place in the room, and how many of its units a metre takes up there.</summary>
    public static (Vector3 Place, float Units) Flat(Canvas canvas, Vector3 place)
    {
        if (Camera.Main is not { } camera) return (default, Canvas.UnitsPerMetre);
        var screen = camera.ToScreen(place);
        var flat = canvas.Camera.ToWorld(new(screen.X, screen.Y, -canvas.Camera.Object.Position.Z));
        return (flat, Canvas.UnitsPerMetre * camera.PixelsPerMetre(place) / canvas.Camera.PixelsPerMetre(flat));
    }
}

/// <summary>A place on her, given by one of her bones. It waits until she is there.</summary>
public sealed class ClinicWoundPosView : Component
{
    public string BoneName = "";
    public Vector3 pos, rotate;

    public SceneObject? ObjParent { get; private set; }

    public static SceneObject Build(string bone, float x, float y, float z) => new SceneObject("Place " + bone).With<ClinicWoundPosView>(place =>
    {
        place.BoneName = bone;
        place.pos = new(x, y, z);
    });

    protected override void OnUpdate()
    {
        if (ObjParent != null || Scenes.Find("chairObj")?.Find(BoneName) is not { } bone) return;
        ObjParent = bone;
        Object.SetParent(bone, Placement.KeepLocal);
        Object.LocalPosition = pos;
        Object.LocalAngles = rotate;
        Object.LocalScale = Vector3.One;
    }
}
