using static Engine.SurfaceLook;

namespace Engine;

/// <summary>The shader of everything solid: soft wrapped sunlight, sky above and a bright floor below, light from behind.
/// Colours are squared on the way in and rooted on the way out; in between light adds up as it does in the world.</summary>
static unsafe class Surface
{
    static readonly Dictionary<Feature, ShaderProgram> programs = [];
    static readonly HashSet<ShaderProgram> lit = [];
    static Matrix4x4 seen;
    static StageLight light = null!;
    static bool marks;

    /// <summary>True while the mirror image in a polished floor is drawn.</summary>
    public static bool UpsideDown { get; private set; }

    /// <summary>Begins to draw for a camera, with new values for it and its light; each program gets them when it is first used. Only people write
    /// the picture's alpha if it shall mark them.</summary>
    public static void StartPass(Camera camera, bool upsideDown = false, bool marksPeople = false)
    {
        (UpsideDown, marks) = (upsideDown, marksPeople);
        lit.Clear();
        light = StageLight.For(camera);
        seen = camera.View * camera.Projection;
        if (upsideDown) seen = Matrix4x4.CreateScale(1, -1, 1) * seen;
    }

    public static ShaderProgram Begin(Camera camera, SurfaceLook look, SkinnedRenderer? person, bool colored, bool again, bool onlyDistance)
    {
        var features = look.Features;
        if (person != null)
        {
            features |= Feature.Skinned;
            if (Slice.Of(person) != null) features |= Feature.Sliced;
            if (OwnShadow.Person != null && ReferenceEquals(person.Skeleton, OwnShadow.Person) && !look.Has(Feature.Flat)) features |= Feature.Shaded;
        }
        // Surfaces that shine by themselves go on shining.
        if (light.Lamps > 0 && (!look.Has(Feature.Flat) || look.Shine.Y > 0)) features |= Feature.Show;
        if (!programs.TryGetValue(features, out var program)) programs[features] = program = Build(features);
        program.Use();
        if (lit.Add(program)) SetLight(program, camera);

        var mix = onlyDistance ? Mix.OnlyDistance : !look.Blended && !again ? Mix.Solid : look.Glows ? Mix.Glowing : Mix.SeenThrough;
        Card.Use(mix with { Backs = look.TwoSided, Alpha = mix.Alpha && (!marks || person != null) });

        (look.Main ?? Textures.White).Bind(0, inSpace: true);
        program.Set("uColor", look.Color);
        program.Set("uShine", look.Shine);
        if (!look.Has(Feature.Flat))
        {
            program.Set("uWrap", look.Wrap);
            program.Set("uRim", look.Rim);
        }
        if (look.Has(Feature.Layers))
        {
            (look.First ?? Textures.White).Bind(1, inSpace: true);
            (look.Second ?? Textures.White).Bind(2, inSpace: true);
            program.Set("uLayers", look.Layers);
        }
        if (look.Has(Feature.Hair)) program.Set("uHair", look.Hair);
        if (look.Has(Feature.Strands)) program.Set("uWet", look.Wet);
        if (look.Has(Feature.Dissolves)) program.Set("uDissolve", look.Dissolve);
        if (look.Has(Feature.Woven | Feature.Relief)) program.Set("uCloth", look.Cloth);
        if (look.Has(Feature.Woven)) program.Set("uNet", look.IsNet ? 1f : 0);
        if (look.Has(Feature.Growing)) program.Set("uGrowing", look.Growing);
        if (look.Has(Feature.Glossy)) program.Set("uGloss", look.Gloss);
        if (look.Has(Feature.Outdoors)) Weather.Give(program, look, light);
        if (look.Has(Feature.Mirroring))
        {
            look.Reflection!.Bind(4, inSpace: true);
            program.Set("uWindow", new Vector4(Card.Place.X, Card.Place.Y, Card.Place.Width, Card.Place.Height));
        }
        if (!colored) GL.VertexAttrib4f(6, 1, 1, 1, 1);
        return program;
    }

    /// <summary>From now on only distances are drawn, as a light sees them.</summary>
    public static void StartDepthPass(Matrix4x4 from)
    {
        seen = from;
        Card.Use(Mix.OnlyDistance);
    }

    public static ShaderProgram BeginDepth(SurfaceLook look)
    {
        // What the golden line still hides throws no shadow.
        var features = Feature.Depth | Feature.Skinned | look.Features & Feature.Growing;
        if (!programs.TryGetValue(features, out var program)) programs[features] = program = Build(features);
        program.Use();
        program.Set("uSeen", seen);
        if (look.Has(Feature.Growing)) program.Set("uGrowing", look.Growing);
        return program;
    }

    /// <summary>From now on shaders can look up the distances that were drawn.</summary>
    public static void EndDepthPass() => OwnShadow.Bind(3);

    /// <summary>Tells whether the next thing is mirrored by its object's scale.</summary>
    public static void Mirrored(bool mirrored) => Card.InsideOut(mirrored != UpsideDown);

    static void SetLight(ShaderProgram program, Camera camera)
    {
        program.Set("uSeen", seen);
        if (OwnShadow.Person != null)
        {
            program.Set("uShade", OwnShadow.Place);
            program.Set("uOwn", Renderer.OwnShadows ? 1f : 0);
        }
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

    /// <summary>Makes the shader's program for these features: each is a word that the shader asks for.</summary>
    public static ShaderProgram Build(Feature features)
    {
        var defines = "";
        foreach (var feature in Enum.GetValues<Feature>())
            if (feature != 0 && features.HasFlag(feature)) defines += $"#define {feature.ToString().ToUpperInvariant()}\n";
        return new("surface.vert", "surface.frag", defines);
    }

    public static void Free()
    {
        programs.Clear();
        lit.Clear();
    }

    /// <summary>How far up a thing lies that is put on: from the feet to the collar, along the sleeves from the shoulder on. Shaders/grown.glsl
    /// says the same.</summary>
    public static float Grown(Vector3 rest) => rest.Y > 0.93f ? rest.Y + Math.Max(0, Math.Abs(rest.X) - 0.10f) : rest.Y;
}
