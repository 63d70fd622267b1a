namespace Game;

/// <summary>The mirror that is painted on a room's picture shows her other side: she is seen by a camera of its own from there, and only she.
/// Behind her lies the room, soft and the wrong way round.</summary>
public sealed class StandingMirror : Component
{
    // Larger than most windows show it, so that its edges need no smoothing.
    const int Width = 312, Height = 624;

    const float High = 1.56f, Middle = 0.77f, Away = 6, Aside = 24;

    /// <summary>How far behind her the glass stands, and how strongly she and the room in it cover the painted mirror with its shine.</summary>
    const float Behind = 1.2f, Clear = 0.93f, RoomClear = 0.8f;

    const int BehindHer = 2500;

    /// <summary>Only the player's camera sees the glass: it would stand between her and the mirror's own camera.</summary>
    const int GlassLayer = SalonEye.OwnLayer;

    /// <summary>Where the glass lies in the room's picture.</summary>
    Box place;
    SalonEye eye = null!;
    SceneObject glass = null!;
    Camera own = null!;
    RenderTarget? seen;

    /// <summary>Builds the mirror for the eye that looks into the room.</summary>
    public static SceneObject Build(SceneObject eye, Box place)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Aside));
        // It stands after the eye on the same object, and so moves after it.
        var mirror = eye.Add<StandingMirror>();
        mirror.place = place;
        mirror.eye = eye.Get<SalonEye>()!;
        return new SceneObject("Mirror",
            new SceneObject("EyeBehind") { LocalPosition = new(-Away * sin, Middle, -Away * cos), LocalAngles = new(0, Aside, 0) }.With<Camera>(camera =>
            {
                camera.FieldOfView = Camera.FieldFor(High, Away);
                camera.Layers = ~(1u << GlassLayer);
                camera.Background = default(Color);
                (camera.Smooth, camera.OwnShadow, camera.Seldom) = (false, false, true);
                camera.Depth = -10;
            }).Is(out mirror.own),
            new SceneObject("Glass") { Layer = GlassLayer }.With<MeshRenderer>(shown =>
            {
                shown.Mesh = Pane((float)Width / Height);
                shown.SharedMaterials = [new("unlit") { Color = Color.White.WithAlpha(Clear) }];
            }).Add(new SceneObject("Room") { Layer = GlassLayer, LocalPosition = new(0, 0, -0.02f) }.With<MeshRenderer>(shown =>
            {
                shown.Mesh = Pane((float)Width / Height);
                shown.SharedMaterials = [new("unlit") { Color = Color.White.WithAlpha(RoomClear), MainTexture = Resources.Load<Picture>("Backdrop/dressing_glass"), Queue = BehindHer }];
            })).Is(out mirror.glass));
    }

    /// <summary>One unit high, with a round top. It faces +z, towards her and the player. Left stays left, as in every mirror.</summary>
    static Mesh Pane(float wide)
    {
        const int steps = 16;
        var half = wide / 2;
        Vector2[] rim = [new(half, -0.5f), .. Enumerable.Range(0, steps + 1).Select(i => MathF.SinCos(i * MathF.PI / steps) is var (sin, cos) ? new Vector2(cos * half, 0.5f - half + sin * half) : default), new(-half, -0.5f)];
        Vector2[] all = [Vector2.Zero, .. rim];
        // Seen from the front they run clockwise.
        int[] fan = [.. Enumerable.Range(1, rim.Length).SelectMany(i => (int[])[0, i, i % rim.Length + 1])];
        return new()
        {
            Name = "Glass",
            Positions = [.. all.Select(at => new Vector3(at, 0))],
            Normals = [.. all.Select(_ => Vector3.UnitZ)],
            Uv = [.. all.Select(at => new Vector2(at.X / wide + 0.5f, at.Y + 0.5f))],
            Indices = fan,
            Parts = [new("glass", [(0, fan.Length)])],
        };
    }

    protected override void OnEnabled()
    {
        own.Target = seen = new(Width, Height);
        glass.Get<MeshRenderer>()!.Material!.MainTexture = seen;
    }

    protected override void OnLateUpdate()
    {
        // Where the room's picture is missing, no mirror hangs in the air.
        glass.Active = eye.Room.Picture != null;
        if (!glass.Active) return;
        var (middle, size) = eye.InTheRoom(place, Behind);
        glass.Position = middle;
        glass.LocalScale = new(size.X * Height / Width, size.Y, 1);
    }

    protected override void OnDisabled()
    {
        own.Target = null;
        seen?.Release();
        seen = null;
    }
}
