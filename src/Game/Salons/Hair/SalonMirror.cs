namespace Game;

/// <summary>A round mirror on the wall behind her. A camera behind her takes its picture, so it always shows her other side.</summary>
public sealed class SalonMirror : Component
{
    // Its picture is as sharp as the window shows it, and no larger than this.
    const int Side = 768, Step = 64;

    const float High = 0.80f, Shown = 0.80f, Away = 6;

    // Only the player's camera sees the mirror and its wall, only the mirror's camera sees the wall behind the player.
    const int WallLayer = SalonEye.OwnLayer;
    public const int OtherWallLayer = 21;

    // The rays behind her, when she wins her star, are drawn over wall and mirror. A veil makes them faint on the glass, where they would
    // be stripes on her hair.
    const int LikeTheWall = 2500, OverTheLight = 2650;
    const float Veils = 0.75f;

    // The radius of the frame's opening, as a part of the frame's height.
    const float Opening = 86f / 256;

    static readonly Vector3 place = new(0.34f, 1.30f, -1.1f);

    Camera m_MirCam = null!;
    MeshRenderer m_MirImage = null!, veil = null!;
    SceneObject frame = null!;
    SalonEye? seenBy;
    RenderTarget? mirRT;

    public static SceneObject Build(SceneObject eye, SceneObject wall)
    {
        wall.SetLayerOfAll(WallLayer);
        eye.Get<Camera>()!.Layers = ~(1u << OtherWallLayer);

        var outside = LiveCalendar.LightFor(VimoRoot.GetInstance<GameRecordStateModel>());
        var other = new SceneObject("OtherWall") { Layer = OtherWallLayer }.With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Backdrop/hair_glass" + outside));
        var behind = new SceneObject("EyeBehind") { LocalPosition = new(0, 1.24f, -Away) }.With<Camera>(camera =>
        {
            camera.FieldOfView = Camera.FieldFor(Shown, Away);
            camera.Layers = ~(1u << WallLayer);
            (camera.Smooth, camera.OwnShadow, camera.Seldom) = (false, false, true);
            camera.Depth = -10;
        });
        var glass = new SceneObject("Glass") { LocalPosition = place, Layer = WallLayer }.With<MeshRenderer>(shown =>
        {
            shown.Mesh = Disc(High * Opening * 1.01f);
            shown.SharedMaterials = [new("unlit") { Queue = LikeTheWall }];
        });
        // The mirror's picture once more, over the rays.
        var veil = new SceneObject("Veil") { LocalPosition = place + new Vector3(0, 0, 0.01f), Layer = WallLayer }.With<MeshRenderer>(shown =>
        {
            shown.Mesh = glass.Get<MeshRenderer>()!.Mesh;
            shown.SharedMaterials = [new("unlit") { Queue = OverTheLight, Color = Color.White.WithAlpha(Veils) }];
        });
        var ring = new SceneObject("Frame") { LocalPosition = place + new Vector3(0, 0, 0.02f), Layer = WallLayer }.With<SpaceSprite>(picture =>
        {
            picture.Texture = Resources.Load<Picture>("hair/mirror");
            picture.Height = High;
            picture.Queue = LikeTheWall;
        });
        return new SceneObject("Mirror", other).With<SalonMirror>(mirror =>
        {
            mirror.seenBy = eye.Get<SalonEye>();
            mirror.Object.Add(behind.Is(out mirror.m_MirCam), glass.Is(out mirror.m_MirImage), veil.Is(out mirror.veil), ring.Is(out mirror.frame));
        });
    }

    /// <summary>Faces +z, towards her and the player. Left stays left, as in every mirror.</summary>
    static Mesh Disc(float radius)
    {
        const int corners = 64;
        Vector3[] rim = [Vector3.Zero, .. Enumerable.Range(0, corners).Select(i => MathF.SinCos(i * MathF.Tau / corners) is var (sin, cos) ? new Vector3(cos, sin, 0) * radius : default)];
        // Seen from the front they run clockwise.
        int[] fan = [.. Enumerable.Range(0, corners).SelectMany(i => (int[])[0, i + 1, (i + 1) % corners + 1])];
        return new()
        {
            Name = "Glass",
            Positions = rim,
            Normals = [.. rim.Select(_ => Vector3.UnitZ)],
            Uv = [.. rim.Select(at => at.AsVector2() / radius / 2 + new Vector2(0.5f))],
            Indices = fan,
            Parts = [new("glass", [(0, fan.Length)])],
        };
    }

    protected override void OnEnabled() => Fit();
    protected override void OnLateUpdate() => Fit();

    void Fit()
    {
        // Between her and the edge of a narrow window there is only room for a smaller one.
        var size = seenBy == null ? 1 : Math.Clamp((seenBy.Beside - 0.163f) / 0.335f, 0.5f, 1);
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_MirImage.Object, veil.Object, frame])
        {
            part.LocalPosition = part.LocalPosition with { X = place.X - 0.05f * (1 - size) };
            part.LocalScale = new(size);
        }
        if (seenBy != null) seenBy.GivesWay = 0.18f * (1 - size);
        var seen = Camera.Main is { } eye ? eye.PixelsPerMetre(m_MirImage.Object.Position) * High * Opening * 2 : Side;
        var side = Math.Clamp((int)MathF.Ceiling(seen / Step) * Step, Step, Side);
        if (mirRT?.Width == side) return;
        mirRT?.Release();
        m_MirCam.Target = mirRT = new(side, side);
        m_MirImage.Material!.MainTexture = veil.Material!.MainTexture = mirRT;
    }

    protected override void OnDisabled()
    {
        m_MirCam.Target = null;
        mirRT?.Release();
        mirRT = null;
    }
}
