namespace Game;

/// <summary>A window into a girl's own world: the opposite of her clothes' colours, with rays behind her. Its sides may lean.</summary>
public sealed class GirlWorld : Graphic
{
    const float DegreesPerSecond = 6;

    public GameRoleID Girl;

    /// <summary>How much farther right its upper edge is than the lower one.</summary>
    public float Lean;

    /// <summary>Where she stands in its width: the rays meet behind her head.</summary>
    public float HerPlace = 0.5f;

    Picture? rays;

    /// <summary>The colours of a girl's world, light above and strong below, and that of a panel which stands out from both.</summary>
    public static (Color Upper, Color Lower, Hue Panel) ColorsOf(GameRoleID girl) => girl switch
    {
        GameRoleID.Mary => (Color.Hex("#FFCB52"), Color.Hex("#FF9E1F"), Hue.Teal),
        GameRoleID.Judi => (Color.Hex("#FF9CC4"), Color.Hex("#FF5F9E"), Hue.Violet),
        GameRoleID.Cate => (Color.Hex("#C9A4FF"), Color.Hex("#8C5CF0"), Hue.Gold),
        _               => (Color.Hex("#86D3FF"), Color.Hex("#3F9BF2"), Hue.Pink),
    };

    /// <summary>Builds a world that lies behind everything of an interface.</summary>
    public static SceneObject Build() => new SceneObject("World").With<Rectangle>(part => part.Fill()).With<GirlWorld>();

    protected override void OnWake()
    {
        base.OnWake();
        rays = Resources.Load<Picture>("UI/rays");
    }

    /// <summary>Its sides lean for a finger, too.</summary>
    public override bool Covers(Vector2 place)
    {
        var box = Rectangle.Bounds;
        return base.Covers(place with { X = place.X - Lean * (place.Y - box.Center.Y) / box.Size.Y });
    }

    public override void Paint(Quads quads)
    {
        var (box, lean) = (Rectangle.Bounds, Lean / 2);
        var (upper, lower, _) = ColorsOf(Girl);
        ReadOnlySpan<Vector2> corners = [box.Min - new Vector2(lean, 0), new(box.Max.X - lean, box.Min.Y), box.Max + new Vector2(lean, 0), new(box.Min.X + lean, box.Max.Y)];
        Vector2 a = quads.Point(corners[0]), b = quads.Point(corners[1]), c = quads.Point(corners[2]), d = quads.Point(corners[3]);
        quads.Add(Textures.White, a, default, b, default, c, default, d, default, lower * Color, Look, last: upper * Color);
        if (rays == null) return;

        var middle = box.At(new(HerPlace, 0.64f));
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(Clock.Time * DegreesPerSecond));
        var size = box.Size.Y * 1.9f;
        Vector2 In(Vector2 corner) => Vector2.Transform((corner - middle) / size, turn) + new Vector2(0.5f);
        quads.Add(rays, a, In(corners[0]), b, In(corners[1]), c, In(corners[2]), d, In(corners[3]), Color.WithAlpha(Color.A * 0.45f), Look);
    }
}
