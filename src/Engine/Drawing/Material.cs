namespace Engine;

/// <summary>What a surface looks like. Its properties have names; the common ones:<code>
///   _MainTex, _Color             the picture and what it is multiplied by
///   _LayerTex1, _LayerTex2       paint over it; the second one lies by the second texture coordinates
///   _DetailTex1, _DetailTex2     the same by the first coordinates; _DetailTex1Factor weakens the first
///   _Hue, _SaturMin, _SaturRatio, _SaturAdd, _LightMax, _LightRatio, _LightAdd    hair in another colour
///   _Wet, _Running               hair: from dry to dripping, and how far the water on it has run
///   _Cutoff, _Revert             dissolves the surface: 0 whole, 1 gone; reverted the other way round
///   _FrontFrom, _FrontOver       then it goes up from that height over so many metres; negative metres: outwards from the origin
///   _Grown, _Leaving, _Billow    shown only up to a height on her, with a golden edge; what leaves only above it; new cloth swells there
///   _Relief                      the picture's alpha is its height, over so many metres from 0 to 1
///   _Mirror                      a polished floor, baked or unlit, at height 0: how much the far layer shines in it
///   _Ref                         a mirror: what is to be seen in it, as large as the window and turned left to right
///   _Stones                      the picture describes cut stones: red and green where a facet leans, blue its place in the rainbow
///   _EveningTex, _Turns          outdoors: the picture that it turns into in the evening; flat people turn to whoever looks
///   _Highlight, _Tightness       how strong and how small its highlight is, instead of its kind's</code></summary>
public sealed class Material(string kind = "plain") : EngineObject
{
    readonly Dictionary<string, Texture?> textures = [];
    readonly Dictionary<string, Color> colors = [];
    readonly Dictionary<string, float> numbers = [];

    /// <summary>skin, satin, cotton, denim, knit, terry, leather, net, cloth (small things), hair, eye, lash, metal, plain; lacquer, enamel, gold,
    /// pearl and gem mirror a room, for what is seen from close by; unlit shows its colours as they are, baked too but within the place's air.
    /// outdoors is baked twice, for the day and for the evening, and moves in the wind; sea lies round it.
    /// crossfade is for a camera's filter: from the picture _tex1 to what the camera sees, over _startTime to _endTime, at _now.</summary>
    public string Kind => kind;

    /// <summary>Lower ones are drawn first; from 2500 on they are blended over what is there, the farthest first.
    /// Without one: 2000, or 3000 for what can be seen through.</summary>
    public int? Queue;

    /// <summary>Also seen from behind.</summary>
    public bool TwoSided;

    /// <summary>Added to what is there, like light.</summary>
    public bool Glows;

    /// <summary>Belongs to a place's soft background: walls, stands.</summary>
    internal bool Far;

    public Texture? MainTexture { get => GetTexture("_MainTex"); set => Set("_MainTex", value); }
    public Color Color { get => GetColor("_Color"); set => Set("_Color", value); }

    public void Set(string name, Texture? texture) { textures[name] = texture; Version++; }
    public void Set(string name, Color color) { colors[name] = color; Version++; }
    public void Set(string name, float number) { numbers[name] = number; Version++; }

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name) is { Destroyed: false } texture ? texture : null;
    public Color GetColor(string name) => colors.TryGetValue(name, out var color) ? color : Color.White;
    public float GetNumber(string name, float otherwise = 0) => numbers.GetValueOrDefault(name, otherwise);
    public bool Has(string name) => name is "_MainTex" or "_Color" || textures.ContainsKey(name) || colors.ContainsKey(name) || numbers.ContainsKey(name);

    internal int Version { get; private set; }

    public Material Copy()
    {
        var copy = new Material(kind) { Name = Name, Queue = Queue, TwoSided = TwoSided, Glows = Glows, Far = Far };
        foreach (var (name, texture) in textures) copy.textures[name] = texture;
        foreach (var (name, color) in colors) copy.colors[name] = color;
        foreach (var (name, number) in numbers) copy.numbers[name] = number;
        return copy;
    }

    /// <summary>As the studio describes it.</summary>
    public static Material From(SurfaceData data)
    {
        var material = new Material(data.Kind) { Name = data.Name };
        material.colors["_Color"] = data.Color;
        if (data.Picture is { } path && Resources.Load<Picture>(path) is { } picture)
        {
            material.textures["_MainTex"] = picture;
            if (data.Numbers.GetValueOrDefault("repeats") != 0) picture.Repeats = true;
            if (data.Numbers.ContainsKey("_Relief")) picture.IsPattern = true;
        }
        foreach (var (name, other) in data.Pictures) material.textures[name] = Resources.Load<Picture>(other);
        foreach (var (name, color) in data.Colors) material.colors[name] = color;
        foreach (var (name, number) in data.Numbers)
            if (name == "queue") material.Queue = (int)number;
            else if (name == "twoSided") material.TwoSided = number != 0;
            else if (name == "glows") material.Glows = number != 0;
            else if (name == "far") material.Far = number != 0;
            else if (name == "repeats") continue;
            else material.numbers[name] = number;
        return material;
    }

    // ------------------------------------------------------------------ for the renderer

    /// <summary>Hands every property to the shader, under its own name.</summary>
    internal void Give(ShaderProgram program, int firstUnit)
    {
        foreach (var (name, number) in numbers) program.Set(name, number);
        foreach (var (name, color) in colors) program.Set(name, color.Vector);
        foreach (var name in textures.Keys)
        {
            if (GetTexture(name) is not { } texture) continue;
            program.Set(name, firstUnit);
            texture.Bind(firstUnit++);
        }
    }

    SurfaceLook? look;

    internal SurfaceLook Look => look is { } known && known.Version == Version ? known : look = new SurfaceLook(this);
}
