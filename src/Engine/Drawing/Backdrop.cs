namespace Engine;

/// <summary>A photographer's room without corners: a floor that bends up into the wall. Drawn behind everything by cameras that
/// start from a solid colour.</summary>
public sealed class Backdrop : Component
{
    static readonly List<Backdrop> all = [];

    /// <summary>How far the wall is behind the object, as the camera sees it, in metres.</summary>
    public float Distance = 4;

    /// <summary>The room's colours from below: at her feet, at the wall's foot, a little above it, and as high up as the wall is far away.</summary>
    public Color Floor = Color.Hex("#F1E4F7"), Rim = Color.Hex("#FAECFC"), Wall = Color.Hex("#E4D6EE"), Top = Color.Hex("#CDC2DB");

    /// <summary>A room that was photographed instead. It fills the picture; what is too wide or too high is cut off evenly.</summary>
    public Picture? Picture;

    /// <summary>How far a photographed room has sunk into its own deep colours, from 0 to 1: in the dark small lights can be seen. Round the
    /// middle of the room's picture, where she stands, it stays warm.</summary>
    public float Dusk;

    /// <summary>Where the room's middle lies in the view, and how many times as high as the view it is, as long as it covers all of that.</summary>
    public Vector2 Middle = new(0.5f);
    public float Height = 1;

    /// <summary>How far the photographed room has sunk, in heights of the view, while the eye goes up with a jump. It isn't made larger for that:
    /// the wall goes on above it.</summary>
    public float Sunk;

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled()
    {
        all.Remove(this);
        still.Release();
    }

    internal static Backdrop? For(Camera camera)
    {
        if (camera.Background is not { A: >= 1 }) return null;
        foreach (var one in all)
            if (camera.Sees(one.Object)) return one;
        return null;
    }

    internal void Draw(Camera camera, Mix mix)
    {
        Card.Use(mix);
        if (Picture != null)
        {
            DrawPicture(camera.Aspect, mix);
            return;
        }
        var program = Screen.Program("backdrop");
        var (slope, aspect) = (MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2), camera.Aspect);
        program.Set("uEye", camera.Object.Position - Object.Position);
        program.Set("uRight", camera.Object.Right * slope * aspect);
        program.Set("uUp", camera.Object.Up * slope);
        program.Set("uAhead", camera.Object.Forward);
        var back = camera.Object.Forward with { Y = 0 };
        back = back.LengthSquared() < 1e-6f ? Vector3.UnitZ : Vector3.Normalize(back);
        program.Set("uBack", new Vector2(back.X, back.Z));
        program.Set("uDistance", Distance);
        program.Set("uFloor", Floor.Vector);
        program.Set("uRim", Rim.Vector);
        program.Set("uWall", Wall.Vector);
        program.Set("uTop", Top.Vector);
        Screen.Fill();
    }

    // A photographed room that stands still is scaled once and then copied.
    RenderTarget still = new(1, 1);
    Sheet? drawn;
    (Picture?, int, Vector2, float, float, float, int, int, Mix) seen;

    void DrawPicture(float aspect, Mix mix)
    {
        var (width, height) = (Card.Place.Width, Card.Place.Height);
        var now = (Picture, Picture!.Version, Middle, Height, Sunk, Dusk, width, height, mix);
        if (Display.Whole || !now.Equals(seen))
        {
            (seen, drawn) = (now, null);
            Scale(aspect);
            return;
        }
        RenderTarget.Fit(ref still, width, height);
        if (drawn != still.Sheet)
        {
            drawn = still.Sheet;
            using var _ = still.DrawHere();
            Card.Clear(default(Color));
            Card.Use(mix);
            Scale(aspect);
        }
        Card.Copy(drawn.Name, still.Whole, Card.Sheet, Card.Place);
    }

    void Scale(float aspect)
    {
        var program = Screen.Program(Dusk > 0 ? "photographed-room-at-dusk" : "photographed-room");
        if (Dusk > 0)
        {
            program.Set("uDusk", Dusk);
            program.Set("uHer", new Vector3(Middle.X, 0.5f, aspect));
        }
        Picture!.Bind(0, inSpace: true);
        program.Set("uMiddle", Middle - new Vector2(0, Sunk));
        program.Set("uPart", Seen(aspect));
        Screen.Fill();
    }

    /// <summary>How much of the picture's width and height the view shows.</summary>
    Vector2 Seen(float aspect)
    {
        var own = (float)Picture!.Width / Picture.Height;
        // From the middle to the farther edge.
        var far = 2 * Vector2.Max(Middle, Vector2.One - Middle);
        var height = Math.Max(Height, Math.Max(far.Y, far.X * aspect / own));
        return new Vector2(aspect / own, 1) / height;
    }

    /// <summary>Where a part of the photographed room lies in the view. Both are counted from 0 to 1, across and upwards.</summary>
    public Box Shown(Box part, float aspect)
    {
        var (half, seen, middle) = (new Vector2(0.5f), Seen(aspect), Middle - new Vector2(0, Sunk));
        return new((part.Min - half) / seen + middle, (part.Max - half) / seen + middle);
    }
}
