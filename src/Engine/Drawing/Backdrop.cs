namespace Engine;

/// A photographer's room without corners: a floor that bends up into the wall. Drawn behind everything by cameras that
/// start from a solid colour.
public sealed class Backdrop : Component
{
    static readonly List<Backdrop> all = [];

    /// How far the wall is behind the object, as the camera sees it, in metres.
    public float Distance = 4;

    /// From her feet to the wall's foot, and from there to twice the distance up.
    public Color Floor = Color.Hex("#F1E4F7"), Rim = Color.Hex("#FAECFC"), Wall = Color.Hex("#E4D6EE"), Top = Color.Hex("#CDC2DB");

    /// A room that was photographed instead. It fills the picture; what is too wide or too high is cut off evenly.
    public Picture? Picture;

    /// Laid over the photographed room: in the dark small lights can be seen.
    public Color Veil = Color.Clear;

    /// The one behind a thing.
    public static Backdrop? In(SceneObject thing) => all.Find(one => one.Object.Layer == thing.Layer) ?? all.FirstOrDefault();

    /// Where its middle stands in the view, and how many times as high as that it is, if that covers everything.
    public Vector2 Middle = new(0.5f);
    public float Height = 1;

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    internal static Backdrop? For(Camera camera)
    {
        if (camera.Background is not { A: >= 1 }) return null;
        foreach (var one in all)
            if (camera.Sees(one.Object)) return one;
        return null;
    }

    internal void Draw(Camera camera)
    {
        if (Picture != null)
        {
            DrawPicture(camera.Aspect);
            return;
        }
        var program = Screen.Program("backdrop", Source);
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

    void DrawPicture(float aspect)
    {
        var program = Screen.Program("photographed room", """
            in vec2 vAt;
            uniform sampler2D uPicture;
            uniform vec2 uMiddle, uPart;
            uniform vec4 uVeil;
            out vec4 color;
            void main()
            {
                color = texture(uPicture, (vAt - uMiddle) * uPart + 0.5);
                color.rgb = mix(color.rgb, uVeil.rgb, uVeil.a);
            }
            """);
        program.Set("uVeil", Veil.Vector);
        Picture!.Bind(0, inSpace: true);
        program.Set("uPicture", 0);
        program.Set("uMiddle", Middle);
        var own = (float)Picture.Width / Picture.Height;
        // From the middle to the farther edge.
        var far = 2 * Vector2.Max(Middle, Vector2.One - Middle);
        var height = Math.Max(Height, Math.Max(far.Y, far.X * aspect / own));
        program.Set("uPart", new Vector2(aspect / own, 1) / height);
        Screen.Fill();
    }

    const string Source = """
        in vec2 vAt;
        uniform vec3 uEye, uRight, uUp, uAhead;
        uniform vec4 uFloor, uRim, uWall, uTop;
        uniform vec2 uBack;
        uniform float uDistance;
        out vec4 color;

        void main()
        {
            vec3 way = uAhead + uRight * (vAt.x * 2 - 1) + uUp * (vAt.y * 2 - 1);
            // The way along the floor goes over into the way up the wall.
            float ahead = max(dot(way.xz, uBack), 1e-5);
            float wall = (uDistance - dot(uEye.xz, uBack)) / ahead;
            float height = uEye.y + way.y * wall;
            float along = height < 0 ? dot(uEye.xz + way.xz * uEye.y / max(-way.y, 1e-5), uBack) / uDistance : 1 + height / uDistance;
            vec3 shade = mix(uFloor.rgb, uRim.rgb, smoothstep(0.2, 0.9, along));
            shade = mix(shade, uWall.rgb, smoothstep(0.85, 1.15, along));
            shade = mix(shade, uTop.rgb, smoothstep(1.05, 2.0, along));
            // Half a step of noise: no bands in soft colours.
            float grain = fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453) - 0.5;
            color = vec4(shade + grain / 255, 1);
        }
        """;
}
