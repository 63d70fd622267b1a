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

    static ShaderProgram Build(SurfaceLook.Feature features)
    {
        var (defines, fragment) = ("", Fragment);
        foreach (var feature in Enum.GetValues<SurfaceLook.Feature>())
            if (feature != 0 && features.HasFlag(feature)) defines += $"#define {feature.ToString().ToUpperInvariant()}\n";
        if (features.HasFlag(SurfaceLook.Feature.Show)) defines += ShowLight.Source;
        if (features.HasFlag(SurfaceLook.Feature.Glossy)) fragment = Gloss.Source + fragment;
        if (features.HasFlag(SurfaceLook.Feature.Outdoors)) defines += Weather.Source;
        var program = new ShaderProgram("surface", Vertex, fragment, defines);
        program.Use();
        program.Set("uMain", 0);
        program.Set("uFirst", 1);
        program.Set("uSecond", 2);
        program.Set("uShadow", 3);
        program.Set("uEvening", 1);
        program.Set("uReflection", 4);
        current = null;
        return program;
    }

    public static void Free()
    {
        programs.Clear();
        lit.Clear();
        current = null;
    }

    /// How far up a thing lies that is put on: from the feet to the collar, along the sleeves from the shoulder on.
    public static float Grown(Vector3 rest) => rest.Y > 0.93f ? rest.Y + Math.Max(0, Math.Abs(rest.X) - 0.10f) : rest.Y;

    const string GrownSource = """
        #ifdef GROWING
        float grown(vec3 rest) { return rest.y > 0.93 ? rest.y + max(0, rest.x - 0.10) : rest.y; }
        #endif

        """;

    const string Vertex = GrownSource + """
        layout(location = 0) in vec3 aPlace;
        layout(location = 1) in vec4 aNormal;
        layout(location = 2) in vec2 aUv;
        layout(location = 3) in vec2 aUv2;
        layout(location = 4) in uvec4 aJoints;
        layout(location = 5) in vec4 aWeights;
        layout(location = 6) in vec4 aColor;
        uniform mat4 uSeen;
        #ifdef SKINNED
        uniform vec4 uBones[192];
        uniform vec3 uNearer;
        // What hangs on these joints and later ones is a skirt; limbs push it out of their way.
        uniform int uSkirt;
        uniform vec4 uLimbs[16];
        // How far loose hair leans to the side, up and ahead, and how high it begins to.
        uniform vec4 uHairLean;
        // In the wind each strand flutters by itself: how much, and where it is in its swing.
        uniform vec2 uFlutter;
        // Where the floor is that she lies on.
        uniform float uHairFloor;
        #else
        uniform vec4 uBones[3];
        #endif
        invariant gl_Position;
        out vec4 vPlace;
        out vec3 vNormal;
        out vec4 vColor;
        out vec2 vUv;
        #ifdef LAYERS
        out vec2 vUv2;
        #endif
        #ifdef STRANDS
        out vec3 vAlong;
        #endif
        #if defined(WOVEN) || defined(GROWING)
        out vec3 vRest;
        #endif
        #ifdef WOVEN
        uniform int uBends;
        uniform vec4 uCreases[18];
        out vec2 vCrease;
        #endif
        #ifdef GROWING
        uniform vec4 uGrowing;
        #endif
        #ifdef OUTDOORS
        uniform vec3 uEye;
        out float vLoose;
        #endif
        #ifdef SLICED
        uniform vec4 uBetween[2];
        #endif

        void main()
        {
        #ifdef SKINNED
            ivec4 j = ivec4(aJoints) * 3;
            vec4 x = uBones[j.x] * aWeights.x + uBones[j.y] * aWeights.y + uBones[j.z] * aWeights.z + uBones[j.w] * aWeights.w;
            vec4 y = uBones[j.x + 1] * aWeights.x + uBones[j.y + 1] * aWeights.y + uBones[j.z + 1] * aWeights.z + uBones[j.w + 1] * aWeights.w;
            vec4 z = uBones[j.x + 2] * aWeights.x + uBones[j.y + 2] * aWeights.y + uBones[j.z + 2] * aWeights.z + uBones[j.w + 2] * aWeights.w;
        #else
            vec4 x = uBones[0], y = uBones[1], z = uBones[2];
        #endif
            vec4 at = vec4(aPlace, 1);
            vec3 normal = aNormal.xyz;
        #ifdef SKINNED
            if (uHairLean.w > 0 && aUv.y < 0.51)
            {
                float far = length(aPlace.xz), loose = uHairLean.w + 0.10 * clamp((far - 0.115) / 0.04, 0, 1) - aPlace.y, falls = clamp((uHairLean.y - 1.7) / 0.9, 0, 1);
                vec2 outwards = aPlace.xz / max(far, 1e-4), way = uHairLean.xz + outwards * max(uHairLean.y, 0);
                way -= outwards * min(dot(way, outwards), 0);
                float strand = atan(aPlace.x, aPlace.z);
                way *= 1 + uFlutter.x * (sin(uFlutter.y + strand * 7 - loose * 16) + 0.6 * sin(1.75 * uFlutter.y + strand * 17 - loose * 24));
                float curve = length(way) * (1 + 3.2 * falls) / 0.25, bend = min(curve * loose, 2.7);
                if (loose > 0 && bend > 1e-3)
                {
                    way = normalize(way);
                    float hangs = loose - bend / curve;
                    at.xz += way * ((1 - cos(bend)) / curve + hangs * sin(bend));
                    at.y += loose - sin(bend) / curve - hangs * cos(bend);
                    float back = falls * min(loose * 12, 1) * max(2.1 - abs(atan(aPlace.x, aPlace.z)), 0) * sign(aPlace.x);
                    at.xz = at.xz * cos(back) + vec2(at.z, -at.x) * sin(back);
                    float aside = dot(normal.xz, way);
                    normal += vec3(way.x, 0, way.y) * (aside * (cos(bend) - 1) - normal.y * sin(bend));
                    normal.y = aside * sin(bend) + aNormal.y * cos(bend);
                }
            }
        #endif
            vPlace = vec4(dot(x, at), dot(y, at), dot(z, at), aNormal.w);
            vNormal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
            vColor = aColor;
            vUv = aUv;
        #ifdef SKINNED
            if (uHairLean.w > 0) vPlace.y = max(vPlace.y, uHairFloor + 0.03 * exp(min((vPlace.y - uHairFloor) / 0.03 - 1, 0)));
        #endif
        #if defined(WOVEN) || defined(GROWING)
            vRest = vec3(abs(aPlace.x), aPlace.yz);
        #endif
        #ifdef WOVEN
            vCrease = vec2(0);
            for (int i = 0; i < uBends; i++)
            {
                vec4 joint = uCreases[i * 2], inner = uCreases[i * 2 + 1];
                vec3 off = (aPlace - joint.xyz) / joint.w;
                float deep = exp2(-1.44 * dot(off, off)) * max(0.35 * length(inner.xyz) + 0.65 * dot(aNormal.xyz, inner.xyz), 0);
                vCrease += deep * vec2(inner.w, 1 - inner.w);
            }
        #endif
        #ifdef SKINNED
            if (int(aJoints.x) >= uSkirt)
                for (int i = 0; i < 16; i += 2)
                {
                    vec3 from = uLimbs[i].xyz, along = uLimbs[i + 1].xyz - from;
                    float share = clamp(dot(vPlace.xyz - from, along) / max(dot(along, along), 1e-6), 0, 1);
                    vec3 off = vPlace.xyz - from - along * share;
                    float near = length(off), reach = mix(uLimbs[i].w, uLimbs[i + 1].w, share);
                    if (near < reach) vPlace.xyz += normalize(off / max(near, 1e-4) + 0.35 * normalize(vNormal)) * (reach - near);
                }
        #endif
        #ifdef GROWING
            float fresh = (uGrowing.x - grown(vRest)) / 0.045;
            vPlace.xyz += normalize(vNormal) * uGrowing.z * exp2(-4 * (fresh - 0.6) * (fresh - 0.6));
        #endif
        #ifdef LAYERS
            vUv2 = aUv2;
        #endif
        #ifdef STRANDS
            // The direction of the strand, folded into two numbers as an octahedron is laid flat.
            vec3 along = vec3(aUv2, 1 - abs(aUv2.x) - abs(aUv2.y));
            along.xy -= sign(along.xy) * max(-along.z, 0);
            vAlong = vec3(dot(x.xyz, along), dot(y.xyz, along), dot(z.xyz, along));
        #endif
        #ifdef OUTDOORS
            vColor.rgb = mix(vColor.rgb, evening(aUv2.x), uWeather.x);
            vLoose = aUv2.y;
        #ifndef SEA
            vPlace.xyz += blown(vPlace.xyz, uEye, aUv2.y);
        #endif
        #endif
            gl_Position = uSeen * vec4(vPlace.xyz, 1);
        #ifdef SKINNED
            vec4 nearer = uSeen * vec4(vPlace.xyz - uNearer, 1);
            gl_Position.z = nearer.z / nearer.w * gl_Position.w;
        #endif
        #ifdef SLICED
            gl_ClipDistance[0] = dot(uBetween[0], vec4(vPlace.xyz, 1));
            gl_ClipDistance[1] = dot(uBetween[1], vec4(vPlace.xyz, 1));
        #endif
        }
        """;

    const string Fragment = GrownSource + """
        #ifdef DEPTH
        void main() { }
        #else
        in vec4 vPlace;
        in vec3 vNormal;
        in vec4 vColor;
        in vec2 vUv;
        uniform sampler2D uMain;
        uniform vec4 uColor, uShine, uHaze;
        uniform vec3 uHazeColor, uEye, uAhead;
        #ifndef FLAT
        uniform vec4 uWrap, uRim, uBehind;
        uniform vec3 uSun, uSunColor, uSky, uGround;
        #endif
        #ifdef LAYERS
        in vec2 vUv2;
        uniform sampler2D uFirst, uSecond;
        uniform vec4 uLayers;
        #endif
        #ifdef MIRRORING
        // What a mirror shows, as large as the window, left and right exchanged.
        uniform sampler2D uReflection;
        uniform vec2 uWindow;
        #endif
        #ifdef SHADED
        uniform sampler2DShadow uShadow;
        uniform mat4 uShade;
        #endif
        #ifdef HAIR
        uniform vec4 uHair;
        #endif
        #ifdef STRANDS
        in vec3 vAlong;
        // How wet it is, and how far the water has run.
        uniform vec2 uWet;
        #endif
        #if defined(WOVEN) || defined(RELIEF)
        // Depth of folds, glow, down; how many metres the picture's heights span.
        uniform vec4 uCloth;
        #endif
        #if defined(WOVEN) || defined(GROWING)
        in vec3 vRest;
        #endif
        #ifdef WOVEN
        in vec2 vCrease;
        uniform float uNet;
        // Round tops and sharp valleys across a limb; two slants that run into each other.
        float folds(float along, vec2 round)
        {
            float one = abs(sin(3.1416 * (along * 50 + round.x * 16 + round.y * 9))), other = abs(sin(3.1416 * (along * 41 - round.x * 21 + round.y * 6 + 0.45)));
            return max(one, other * 0.9) - 0.8;
        }
        #endif
        #ifdef GROWING
        uniform vec4 uGrowing;
        #endif
        #ifdef DISSOLVES
        uniform vec4 uDissolve;
        float grain(vec3 p) { return fract(sin(dot(p, vec3(12.9898, 78.233, 37.719))) * 43758.5453); }
        float noise(vec3 p)
        {
            vec3 i = floor(p), f = fract(p);
            f = f * f * (3 - 2 * f);
            vec2 e = vec2(0, 1);
            return mix(mix(mix(grain(i), grain(i + e.yxx), f.x), mix(grain(i + e.xyx), grain(i + e.yyx), f.x), f.y),
                       mix(mix(grain(i + e.xxy), grain(i + e.yxy), f.x), mix(grain(i + e.xyy), grain(i + e.yyy), f.x), f.y), f.z);
        }
        #endif
        #ifdef OUTDOORS
        in float vLoose;
        #endif
        out vec4 color;

        void main()
        {
            vec4 picture = texture(uMain, vUv);
        #ifdef OUTDOORS
            if (uWeather.w > 0) picture = mix(picture, texture(uEvening, vUv), uWeather.x);
        #endif
        #ifdef SEA
            picture = vec4(1);
        #endif
        #ifdef GROWING
            float past = uGrowing.x - grown(vRest) + 0.005 * (sin(vRest.x * 130 + vRest.z * 60 + uGrowing.x * 40) + sin(vRest.z * 170 - vRest.x * 45 - uGrowing.x * 25));
            if (past * uGrowing.y < 0) discard;
        #endif
        #ifdef RELIEF
            float high = picture.a, sunk = (high - texture(uMain, vUv, 2.3).a) * uCloth.w;
            vec2 rise = (vec2(texture(uMain, vUv + dFdx(vUv)).a, texture(uMain, vUv + dFdy(vUv)).a) - high) * uCloth.w;
            picture /= max(high, 0.004);
        #endif
        #ifdef LAYERS
            vec4 first = texture(uFirst, vUv) * uLayers.x;
            vec4 second = texture(uSecond, mix(vUv, vUv2, uLayers.z)) * uLayers.y;
            vec4 paint = second + first * (1 - second.a);
        #ifdef FLAT
            picture = paint + picture * (1 - paint.a);
        #else
            picture = mix(paint + picture * (1 - paint.a), picture, uWrap.w);
        #endif
        #endif
            float cover = picture.a * uColor.a * vColor.a;
            vec3 tint = picture.rgb / max(picture.a, 0.004), c = tint * uColor.rgb * max(vColor.rgb, 0);
        #ifndef FLAT
            // Dark skin would swallow lips and blush.
            float red = max(tint.r - tint.g, 0);
            c += red * red * (1 - uColor.g) * uWrap.w * vec3(1.80, 0.50, 0.66);
        #ifdef LAYERS
            // Paint lies on her skin and keeps its colour, light or dark as she may be.
            c = mix(c, paint.rgb / max(paint.a, 0.004), paint.a * uWrap.w);
        #endif
        #endif
            c *= c;
        #ifdef STRANDS
            // Streaks differ from the hair around them: from the average, two colours on one head would bend the shine.
            vec3 local = textureLod(uMain, vUv, 5.0).rgb, hair = local * uColor.rgb;
            float streak = dot(tint - local, vec3(0.8)) * (1 + 0.9 * uWet.x);
        #ifdef HAIR
            hair = textureLod(uMain, vUv, 20.0).rgb * uColor.rgb;
        #endif
            hair *= hair;
        #ifdef HAIR
            c = uHair.rgb * dot(c, vec3(0.3, 0.6, 0.1)) / max(dot(hair, vec3(0.3, 0.6, 0.1)), 0.01);
            hair = uHair.rgb;
        #endif
            c = max(mix(vec3(dot(c, vec3(0.3, 0.6, 0.1))), c, 1 + 0.22 * uWet.x), 0) * (1 - 0.68 * uWet.x);
        #endif

        #ifndef FLAT
            vec3 n = vNormal * (gl_FrontFacing ? 1 : -1) * inversesqrt(max(dot(vNormal, vNormal), 1e-4)), v = normalize(uEye - vPlace.xyz);
        #if defined(WOVEN) || defined(RELIEF)
            // The surface leans away from what rises towards the next pixel.
            vec3 right = dFdx(vPlace.xyz), up = dFdy(vPlace.xyz);
            vec2 lean = vec2(0);
            float shade = 1, grain = max(length(right), length(up));
        #ifdef RELIEF
            // From afar folds would become stripes.
            float near = 1 - 0.8 * smoothstep(0.0010, 0.0030, grain);
            lean += rise * near;
            shade = clamp(1 + sunk * 650 * near, 0.45, 1.12);
        #endif
        #ifdef WOVEN
            float fold = (folds(vRest.x, vRest.yz) * vCrease.x + folds(vRest.y, vRest.xz) * vCrease.y) * uCloth.x * (1 - smoothstep(0.0019, 0.0035, grain));
            lean += vec2(dFdx(fold), dFdy(fold));
            shade *= clamp(1 + fold * 110, 0.6, 1.05);
        #endif
            vec3 overUp = cross(up, n), overRight = cross(n, right);
            float area = dot(right, overUp);
            if (abs(area) > 1e-12) n = normalize(n - clamp((overUp * lean.x + overRight * lean.y) / area, -1.5, 1.5));
            c *= shade;
        #endif
            // At thin edges the values are guessed from beyond the triangle.
            float open = mix(clamp(vPlace.w, 0.3, 1), 1, uRim.w);
        #ifdef WOVEN
            // White cloth lights its own hollows; grey ones would look like stains.
            open /= 1 - 0.9 * min(c.r, min(c.g, c.b)) * (1 - open);
        #endif
            vec3 hollow = open * (1 + (1 - open) * vec3(0.80, 0.10, -0.05) * uWrap.w);
            vec3 sun = max((dot(n, uSun) + uWrap.xyz) / (1 + uWrap.xyz), 0) * uSunColor * (0.25 + 0.75 * open);
            // Where its light ends, blood shines through skin.
            float dusk = (dot(n, uSun) - 0.05) / 0.45;
            dusk = max(0, 1 - dusk * dusk);
            sun += dusk * dusk * uWrap.w * open * vec3(0.13, 0.02, 0.01);
        #ifdef SHADED
            vec3 at = (uShade * vec4(vPlace.xyz + n * 0.004, 1)).xyz;
            // A slanted surface must not shade itself within the reach of the five looks.
            float towards = max(dot(n, uSun), 0.2);
            at.z -= 0.0004 + 0.0037 * sqrt(max(1 - towards * towards, 0)) / towards;
            float lit = (texture(uShadow, at) + texture(uShadow, at + vec3(0.005, 0.002, 0)) + texture(uShadow, at + vec3(-0.002, 0.005, 0))
                + texture(uShadow, at + vec3(-0.005, -0.002, 0)) + texture(uShadow, at + vec3(0.002, -0.005, 0))) / 5;
        #ifdef WOVEN
            // Most of it passes through net.
            lit = mix(lit, 1, 0.75 * uNet);
        #endif
            // What looks away from the sun has only the light that creeps round, and keeps it.
            float faces = smoothstep(0.0, 0.3, dot(n, uSun));
            sun *= mix(vec3(1), mix(vec3(0.45), vec3(0.62, 0.45, 0.42), uWrap.w), (1 - lit) * faces);
        #endif
            vec3 around = mix(uGround, uSky, n.y * 0.5 + 0.5) * hollow;
            float facing = max(dot(n, v), 0), away = 1 - facing;
            float behind = max(dot(n, uBehind.xyz), 0) * uBehind.w * open * open;
            float shine = exp2(uShine.y * (dot(n, normalize(v + uSun)) - 1)) * uShine.x;
            float glance = exp2(16 * (dot(n, normalize(v + uBehind.xyz)) - 1)) * (0.15 + 0.85 * away) * uShine.z;
            glance *= 0.3 + 0.7 * open;
            float edge = away * away;
            // A seam of light along the outline that the light from behind can reach.
            float seam = smoothstep(0.45, 1.0, away) * clamp(1.4 * dot(n, uBehind.xyz) + 0.25, 0, 1) * uBehind.w * open;
            // A pale cheek would burn out in it.
            seam *= 1 - 0.6 * uWrap.w;
        #ifdef WOVEN
            // Down takes the hardness out of it.
            seam *= 1 - uCloth.z / 2;
        #endif
            vec3 extra = (shine * open + glance) * uSunColor * 1.6 + edge * edge * uRim.rgb * open + seam * (2.3 * c + 0.13) * vec3(1, 0.94, 0.92);
        #ifdef STRANDS
            // Hair shines in rings across its strands: a white one, and one of its own colour further down.
            float slant = dot(normalize(vAlong), normalize(v + uSun)) + streak, white = slant + 0.10, own = slant - 0.14;
            float most = max(hair.r, max(hair.g, hair.b));
            vec3 glow = mix(vec3(0.13, 0.14, 0.18), 0.07 + 0.14 * hair / max(most, 0.004), smoothstep(0.045, 0.08, most));
            extra += (glow * (1 + 1.7 * uWet.x) * exp2(-(86 + 124 * uWet.x) * white * white) + (c * (1 - 0.6 * most) + 0.02) * exp2(-29 * own * own)) * open * open * clamp(1.6 * dot(n, uSun) + 0.15, 0, 1);
            if (uWet.x > 0)
            {
                // A second glint nearer to the roots, and drops that run down to the tips.
                float far = slant + 0.56, lane = vUv.x * 150, which = fract(sin(floor(lane) * 12.9898) * 43758.5453);
                float run = fract(vUv.y * 6 + which * 7 + uWet.y * (0.7 + which)), side = 1 - abs(fract(lane) * 2 - 1);
                float drop = smoothstep(0.0, 0.05, run) * (1 - smoothstep(0.05, 0.32, run)) * side * step(0.45, fract(which * 7.3));
                extra += uWet.x * open * (0.13 * exp2(-190 * far * far) + away * away * away * vec3(0.09, 0.10, 0.12) + drop * vec3(0.11, 0.13, 0.15));
            }
        #endif
        #ifdef WOVEN
            extra += c * exp2(7 * (dot(n, normalize(v + uSun)) - 1)) * uCloth.y * uSunColor * open + (c * 0.9 + 0.03) * edge * away * uCloth.z * open;
        #endif
        #ifdef GLOSSY
            vec3 own = c, rightwards = dFdx(vPlace.xyz), upwards = dFdy(vPlace.xyz);
            vec2 uvRight = dFdx(vUv), uvUp = dFdy(vUv);
            vec3 along = (upwards * uvRight.x - rightwards * uvUp.x) * sign(uvRight.x * uvUp.y - uvRight.y * uvUp.x);
            along = normalize(along - n * dot(along, n) + 1e-9);
            float flake = max(dot(tint - texture(uMain, vUv, 3.0).rgb, vec3(0.34)), 0);
            c = gloss(c * (sun + around + behind) + extra, own, vec4(tint, picture.a), n, v, uSun, along, vUv, flake, open);
        #else
            c = c * (sun + around + behind) + extra;
        #endif
        #ifdef LAYERS
            // Glitter: what is much whiter than the paint around it. One flake after the other flashes as she moves.
            vec4 dull = texture(uFirst, vUv, 3.0) * uLayers.x, dullEyes = texture(uSecond, mix(vUv, vUv2, uLayers.z), 3.0) * uLayers.y;
            dull = dullEyes + dull * (1 - dullEyes.a);
            float whiter = min(paint.r, min(paint.g, paint.b)) / max(paint.a, 0.01) - min(dull.r, min(dull.g, dull.b)) / max(dull.a, 0.01);
            float glitter = smoothstep(0.14, 0.34, whiter) * smoothstep(0.3, 0.6, dull.a) * uWrap.w;
            if (glitter > 0)
            {
                float tilt = fract(sin(dot(floor(vUv * 170), vec2(12.9898, 78.233))) * 43758.5453), flash = max(0, sin(6.28 * (tilt + 9 * dot(n, v) + 5 * n.x + 5 * v.x)));
                c = mix(c, c * 0.75 + 1.1 * flash * flash * flash * flash * flash * flash, glitter);
            }
        #endif
            c = sqrt(max(c, 0));
        #else
            c = sqrt(c) * uShine.x;
        #ifdef OUTDOORS
            // Who is painted on a card hides others like everybody else.
            if (uWeather.z * uShine.y > 0)
            {
                if (cover < 0.5) discard;
                cover = 1;
            }
        #endif
        #ifdef SEA
            c = sea(c, texture(uMain, vUv + uWeather.y * vec2(0.006, 0.022)).rg, texture(uMain, vUv * vec2(1.7, 1.45) + uWeather.y * vec2(-0.011, 0.013)).rg, vPlace.xz - uEye.xz, vLoose, vUv.x, cover);
        #endif
            c = mix(c, c * c * (3 - 2 * c), uHaze.w * uShine.y);
        #endif

        #ifdef SHOW
            c = inShow(c, vPlace.xyz);
        #endif
        #ifdef DISSOLVES
            float left = (noise(vPlace.xyz * 9) * 0.7 + noise(vPlace.xyz * 31) * 0.3) * 0.98 + 0.01, brim = 25;
            if (uDissolve.w != 0)
            {
                // A front goes through a whole hall: what it has passed first is whole first.
                float way = uDissolve.w < 0 ? length(vPlace.xz) / -uDissolve.w : (vPlace.y - uDissolve.z) / uDissolve.w;
                left = 0.99 - 0.9 * clamp(way, 0, 1) - 0.08 * (noise(vPlace.xyz * 1.3) * 0.6 + noise(vPlace.xyz * 4) * 0.4);
                brim = 70;
            }
            left -= uDissolve.x;
            if (uDissolve.y > 0.5) left = -left;
            if (left < 0) discard;
            // Gold is mixed in where much is pale already: added to it, it would turn white.
            if (uDissolve.w != 0) c = mix(c, vec3(1, 0.74, 0.2), min(1, 2 * max(0, 1 - left * brim)));
            else c += vec3(1, 0.85, 0.55) * max(0, 1 - left * brim);
        #endif
        #ifdef GROWING
            // White-hot, then gold, then a rosy breath; mixed in, because added yellow turns white.
            float fresh = abs(past);
            c = mix(c, vec3(1, 0.62, 0.66), 0.45 * smoothstep(0.070, 0.015, fresh));
            c = mix(c, vec3(1, 0.72, 0.16), 0.95 * smoothstep(0.025, 0.008, fresh) * max(uGrowing.y, 0));
            c = mix(c, vec3(1, 0.98, 0.88), smoothstep(0.008, 0.003, fresh));
        #endif
        #ifdef FLAT
            float air = uShine.y;
        #else
            float air = 1;
        #endif
            float distance = dot(vPlace.xyz - uEye, uAhead);
        #ifdef FLAT
            // Boards shine towards those who look along them, hardly to those above.
            float above = smoothstep(0.12, 0.45, normalize(uEye - vPlace.xyz).y);
            cover *= 1 - uShine.w * clamp(distance * 0.06, 0.25, 1.0) * (1 - above * 0.9);
        #endif
            c = mix(c, uHazeColor, air * uHaze.z * max(0, 1 - exp2(-(distance - uHaze.x) * uHaze.y)));
        #ifdef MIRRORING
            vec2 spot = gl_FragCoord.xy / uWindow;
            c *= texture(uReflection, vec2(1 - spot.x, spot.y)).rgb;
        #endif
            color = vec4(c * cover, cover);
        }
        #endif
        """;
}
