namespace Engine;

/// The shader of everything solid: soft wrapped sunlight, sky above and a bright floor below, light from behind.
/// Colours are squared on the way in and rooted on the way out; in between light adds up as it does in the world.
static unsafe class Surface
{
    static readonly Dictionary<SurfaceLook.Feature, ShaderProgram> programs = [];
    static readonly HashSet<ShaderProgram> lit = [];
    static ShaderProgram? current;
    static Matrix4x4 seen;
    static bool turned;

    /// New values for the camera and its light; each program gets them when it is first used.
    public static void StartPass(Camera camera, bool upsideDown = false)
    {
        turned = upsideDown;
        lit.Clear();
        current = null;
        seen = camera.View * camera.Projection;
        if (upsideDown) seen = Matrix4x4.CreateScale(1, -1, 1) * seen;
        GL.Enable(GL.DepthTest);
        GL.DepthFunc(GL.LessOrEqual);
        GL.CullFaces(GL.Back);
    }

    public static ShaderProgram Begin(Camera camera, SurfaceLook look, SkinnedRenderer? person, bool colored, bool again)
    {
        var features = look.Features;
        if (person != null)
        {
            features |= SurfaceLook.Feature.Skinned;
            if (Slice.Of(person) != null) features |= SurfaceLook.Feature.Sliced;
            if (OwnShadow.Person != null && ReferenceEquals(person.Skeleton, OwnShadow.Person) && !features.HasFlag(SurfaceLook.Feature.Flat)) features |= SurfaceLook.Feature.Shaded;
        }
        // What shines by itself goes on shining.
        if (StageLight.Current.Lamps > 0 && (!features.HasFlag(SurfaceLook.Feature.Flat) || look.Shine.Y > 0)) features |= SurfaceLook.Feature.Show;
        if (!programs.TryGetValue(features, out var program)) programs[features] = program = Build(features);
        if (current != program) program.Use();
        current = program;
        if (lit.Add(program)) SetLight(program, camera);

        var blended = look.Blended || again;
        GL.DepthMask((byte)(blended ? 0 : 1));
        if (blended)
        {
            GL.Enable(GL.Blend);
            GL.BlendFunc(GL.One, look.Glows ? GL.One : GL.OneMinusSrcAlpha);
        }
        else GL.Disable(GL.Blend);
        if (look.TwoSided) GL.Disable(GL.CullFace);
        else GL.Enable(GL.CullFace);

        (look.Main ?? Textures.White).Bind(0, inSpace: true);
        program.Set("uColor", look.Color);
        program.Set("uShine", look.Shine);
        if (!look.Features.HasFlag(SurfaceLook.Feature.Flat))
        {
            program.Set("uWrap", look.Wrap);
            program.Set("uRim", look.Rim);
        }
        if (look.Features.HasFlag(SurfaceLook.Feature.Layers))
        {
            (look.First ?? Textures.White).Bind(1, inSpace: true);
            (look.Second ?? Textures.White).Bind(2, inSpace: true);
            program.Set("uLayers", look.Layers);
        }
        if (look.Features.HasFlag(SurfaceLook.Feature.Hair)) program.Set("uHair", look.Hair);
        if (look.Features.HasFlag(SurfaceLook.Feature.Strands)) program.Set("uWet", look.Wet);
        if (look.Features.HasFlag(SurfaceLook.Feature.Dissolves)) program.Set("uDissolve", look.Dissolve);
        if ((look.Features & (SurfaceLook.Feature.Woven | SurfaceLook.Feature.Relief)) != 0) program.Set("uCloth", look.Cloth);
        if (look.Features.HasFlag(SurfaceLook.Feature.Woven)) program.Set("uNet", look.IsNet ? 1f : 0);
        if (look.Features.HasFlag(SurfaceLook.Feature.Growing)) program.Set("uGrowing", look.Growing);
        if (look.Features.HasFlag(SurfaceLook.Feature.Glossy)) program.Set("uGloss", look.Gloss);
        if (look.Features.HasFlag(SurfaceLook.Feature.Outdoors)) Weather.Give(program, look);
        if (look.Features.HasFlag(SurfaceLook.Feature.Mirroring))
        {
            look.Reflection!.Bind(4, inSpace: true);
            program.Set("uWindow", camera.Area.Size);
        }
        if (!colored) GL.VertexAttrib4f(6, 1, 1, 1, 1);
        return program;
    }

    /// Something else has drawn in between with a program of its own.
    public static void Interrupted() => current = null;

    public static ShaderProgram DepthProgram { get; private set; } = null!;

    /// Nothing but distances, seen by a light.
    public static void StartDepthPass(Matrix4x4 from)
    {
        if (!programs.TryGetValue(SurfaceLook.Feature.Depth, out var program)) programs[SurfaceLook.Feature.Depth] = program = Build(SurfaceLook.Feature.Depth | SurfaceLook.Feature.Skinned);
        DepthProgram = program;
        program.Use();
        program.Set("uSeen", from);
        GL.Enable(GL.DepthTest);
        GL.DepthFunc(GL.LessOrEqual);
        GL.Disable(GL.Blend);
        GL.Disable(GL.CullFace);
        current = null;
    }

    /// What was drawn can be looked up from now on.
    public static void EndDepthPass() => OwnShadow.Bind(3);

    /// Seen from outside our triangles run clockwise, unless the object is turned inside out by its scale.
    public static void Mirrored(bool mirrored) => GL.FrontFace(mirrored != turned ? GL.CounterClockwise : GL.Clockwise);

    static void SetLight(ShaderProgram program, Camera camera)
    {
        var light = StageLight.Current;
        program.Set("uSeen", seen);
        if (OwnShadow.Person != null) program.Set("uShade", OwnShadow.Place);
        program.Set("uEye", camera.Object.Position);
        program.Set("uAhead", camera.Object.Forward);
        program.Set("uSun", light.Direction(light.Sun, camera));
        program.Set("uBehind", new Vector4(light.Direction(light.Behind, camera), light.By(light.BehindStrength, 0.95f)));
        program.Set("uSunColor", light.SunColor);
        program.Set("uSky", light.SkyColor);
        program.Set("uGround", light.GroundColor);
        program.Set("uHaze", new Vector4(light.HazeFrom, light.HazeDensity, light.By(light.HazeStrength, 0), light.Contrast));
        program.Set("uHazeColor", new Vector3(light.HazeColor.R, light.HazeColor.G, light.HazeColor.B));
        if (light.Lamps > 0) ShowLight.Give(program, light);
    }

    /// Each feature of a look is a word that the shader asks for.
    static ShaderProgram Build(SurfaceLook.Feature features)
    {
        var defines = "";
        foreach (var feature in Enum.GetValues<SurfaceLook.Feature>())
            if (feature != 0 && features.HasFlag(feature)) defines += $"#define {feature.ToString().ToUpperInvariant()}\n";
        return new("surface.vert", "surface.frag", defines);
    }

    public static void Free()
    {
        programs.Clear();
        lit.Clear();
        current = null;
    }

    /// How far up a thing lies that is put on: from the feet to the collar, along the sleeves from the shoulder on.
    public static float Grown(Vector3 rest) => rest.Y > 0.93f ? rest.Y + Math.Max(0, Math.Abs(rest.X) - 0.10f) : rest.Y;
}
