using Engine;
using Studio.People;
using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>A piece of cloth cut from the body: where it is, how loosely it lies, what is printed on it.</summary>
sealed record Garment(Solid Cut, Solid Shape, Print Print) : IWorn
{
    public Fabric Fabric { get; init; } = Fabric.Cotton;

    /// <summary>What is sewn on or pressed in beside hem and seams.</summary>
    public Form Raised { get; init; } = (in Spot _) => 0;

    /// <summary>Folds that stay; the shape has them too, the relief makes them crisper.</summary>
    public Solid Folds { get; init; } = _ => 0;

    /// <summary>How far a point is from where the pattern's pieces meet.</summary>
    public Solid Seams { get; init; } = at => MathF.Abs(at.Z - Side(at));

    /// <summary>Shirts and jackets hang from the shoulders: no leg drags their hem along.</summary>
    public bool FromShoulders { get; init; }

    /// <summary>How high a boot or a leg warmer reaches that gathers trousers.</summary>
    public float Shaft { get; init; }

    /// <summary>Skin and clothes of lower layers disappear so deep inside its border.</summary>
    public float Hide { get; init; } = .014f;

    /// <summary>Suits and socks 1, shoes and the shorts of a shirt 2, trousers and skirts 3, shirts and boots 4, jackets and leg warmers 5.</summary>
    public int Layer { get; init; } = 1;

    /// <summary>Loose cloth shows its thickness at the hems, tight cloth ends on the skin.</summary>
    public bool Loose { get; init; }

    /// <summary>Brings the skin's net to where the cloth will be, where that is far away.</summary>
    public Func<Vector3, Vector3>? Stretch { get; init; }

    /// <summary>How fine its net stays, as a part of the usual: small things are looked at closely.</summary>
    public float Detail { get; init; } = 1;

    /// <summary>How many pixels its picture is wide.</summary>
    public int Pixels { get; init; } = 1024;

    /// <summary>How long loose cloth is smoothed.</summary>
    public int Evening { get; init; } = 5;

    public float Shine { get; init; }

    /// <summary>Pieces of the pattern: front and back, unless a garment wants others.</summary>
    public Func<Vector3, int> Piece { get; init; } = at => at.Z > Side(at) ? 0 : 1;
    public Func<int, (Vector3 Right, Vector3 Out)> Seen { get; init; } = piece => piece % 2 == 0 ? (Vector3.UnitX, Vector3.UnitZ) : (-Vector3.UnitX, -Vector3.UnitZ);

    /// <summary>Where another colour begins that must keep its line from afar: positive on one side.</summary>
    public Solid? Seam { get; init; }

    /// <summary>Beyond the seam there is only fine mesh through which one sees her skin.</summary>
    public bool Sheer { get; init; }

    /// <summary>What swings from the waist.</summary>
    public Flounce[] Flounces { get; init; } = [];

    /// <summary>What is sewn on: each net with its own surface.</summary>
    public (Net Net, SurfaceData Surface)[] Parts { get; init; } = [];

    // Parts of its net: the cloth, what swings from it, what is seen through.
    const int Cloth = 20;
    public const int Swinging = Cloth + 1, Sheerest = Cloth + 2, Airy = Cloth + 3;

    // Tiers over each other have pieces of the pattern of their own, or only the last hem would get its colour.
    const int Tier = 4;

    public static int WithoutTier(int part) => (part - Cloth) % Tier + Cloth;

    // How much of each is left at four distances. What is sewn on counts whole: it hardly gets coarser, and the cloth would
    // have to give its triangles until arms came through.
    static readonly (float Cloth, float Swing, float Hems)[] levels = [(.36f, 1, 1), (.20f, .55f, .7f), (.12f, .32f, .45f), (.07f, .18f, .25f)];

    static readonly Vector3 OnLeg = new(.05f, .5f, 0);

    public static float Side(Vector3 at) => at.Y > 1.0f && MathF.Abs(at.X) < .09f ? -.008f : -.003f;

    public Model Make(string id, string picture, Output to)
    {
        Solid skin = Fit.Skin;
        var body = BodyNet.At(1).Split(at => Cut(at), skin, Cloth).OnlyParts(Cloth);
        float[] edges = [.. body.Places.Select(at => Cut(at))];
        if (Stretch != null) body.Places = [.. body.Places.Select(Stretch)];
        body.Onto(Shape, 10);
        // Where cloth stands far off, the net was drawn out of shape.
        if (Loose || Stretch != null) body.Relax(Evening, i => edges[i] > 1e-4f ? .5f : 0, Shape).Onto(Shape, 3);
        // Leggings would fold over themselves between her legs, and a fold there catches the light.
        else if (Cut(OnLeg) > 0) body.Relax(3, i => edges[i] > 1e-4f ? .5f * Math.Clamp(2 - new Vector2(body.Places[i].X, body.Places[i].Y - Fit.Crotch).Length() / .016f, 0, 1) : 0, Shape);
        if (Seam is { } seam)
        {
            body = body.Split(at => seam(at), Shape, Sheerest);
            edges = [.. edges, .. body.Places.Skip(edges.Length).Select(at => Cut(at))];
        }
        var openness = new Dictionary<Vector3, float>();
        foreach (var (tier, flounce) in Flounces.Index())
        {
            var (swinging, hang) = flounce.Sew(flounce.Net ? Airy : Swinging + tier * Tier, Shape);
            body.With(swinging);
            edges = [.. edges, .. hang];
            for (var i = 0; i < swinging.Places.Count; i++) openness[swinging.Places[i]] = flounce.Openness(i);
        }
        if (FromShoulders) body.Grip = [.. body.Grip.Select(LegsToPelvis)];
        var pattern = new Pattern(body, Piece, Seen);
        pattern.Net.Parts = [.. pattern.Net.Parts.Select(part => Sheer && part == Sheerest || part == Airy ? part : Cloth)];
        using (var dyed = Dyeing.Paint(pattern, [.. pattern.Was.Select(i => edges[i])], Shaded, spot => Reliefs.Stored(Height(spot), Fabric), Pixels)) to.Png(picture, dyed);

        var net = pattern.Net;
        int Triangles() => net.Faces.Sum(face => face.Length - 2);
        var cloth = Triangles();
        var swing = Flounces.Sum(flounce => flounce.Triangles);
        cloth -= swing;
        var edge = net.Places.Count;
        var hem = Hem.Turn(body, pattern, Loose);
        var hems = Triangles() - cloth - swing;
        var surfaces = new List<SurfaceData> { new("cloth", Fabric.Word, Color.White, picture) { Numbers = Numbers() } };
        var materials = new List<(int, string)> { (Cloth, "cloth") };
        if (Sheer)
        {
            // The game gives it the colour of her skin, whose name it must bear.
            surfaces.Add(new("leotards mesh", "skin", Color.FromBytes(255, 229, 213), picture) { Numbers = new() { ["_Highlight"] = .2f, ["_Relief"] = Fabric.Span } });
            materials.Add((Sheerest, "leotards mesh"));
        }
        if (Flounces.Any(flounce => flounce.Net))
        {
            surfaces.Add(new("tulle", Fabric.Net.Word, Color.White, picture) { Numbers = new() { ["_Relief"] = Fabric.Span, ["twoSided"] = 1 } });
            materials.Add((Airy, "tulle"));
        }
        foreach (var (part, surface) in Parts)
        {
            var number = Cloth + 10 + materials.Count;
            var own = new Net { Places = part.Places, Grip = part.Grip, Uv = part.Uv, Faces = part.Faces, Parts = [.. part.Faces.Select(_ => number)] };
            net.With(own);
            materials.Add((number, surface.Name));
            surfaces.Add(surface);
        }
        var sewn = Triangles() - cloth - hems - swing;
        var mesh = new Baker(id, net)
        {
            Materials = [.. materials],
            Skeleton = Skeleton.Bones,
            Openness = (at, normal) => openness.TryGetValue(at, out var known) ? known : .45f + .55f * Shape.Openness(at, normal),
            Worth = i => hem.Contains(i) ? i < edge ? float.PositiveInfinity : 30 : 1,
            Levels = [.. levels.Select(level => (int)(cloth * MathF.Min(1, level.Cloth * Detail) + swing * level.Swing + hems * level.Hems + sewn))],
        }.Bake();
        mesh.Cover = Covered.By(this);
        return new Model { Meshes = [mesh], Surfaces = [.. surfaces] };
    }

    float Height(in Spot spot) => Reliefs.Hem(spot, Fabric) + Fabric.Threads(spot) + Reliefs.Groove(Seams(spot.At), .0016f, Fabric == Fabric.Satin ? .0005f : .0009f) + Raised(spot) + Folds(spot.At) * .9f;

    // Valleys of folds and between threads keep their shade however far away she is.
    Color Shaded(in Spot spot)
    {
        var (color, lit) = (Print(spot), 1 - Math.Clamp(-(Folds(spot.At) + Fabric.Threads(spot)) * 75, 0, .11f));
        return new(color.R * lit, color.G * lit, color.B * lit, color.A);
    }

    static float[] LegsToPelvis(float[] grip)
    {
        var own = (float[])grip.Clone();
        foreach (var bone in legs)
        {
            own[Skeleton.Index("Bip001 Pelvis")] += own[bone];
            own[bone] = 0;
        }
        return own;
    }

    static readonly int[] legs = [.. ((string[])["L Hip", "L Thigh", "R Hip", "R Thigh"]).Select(bone => Skeleton.Index("Bip001 " + bone))];

    Dictionary<string, float> Numbers()
    {
        var numbers = new Dictionary<string, float> { ["_Relief"] = Fabric.Span };
        if (Loose) numbers["twoSided"] = 1;
        // On thick white cloth the shadows of its own folds look like stains.
        if (Fabric == Fabric.Terry) numbers["_Shadowless"] = 1;
        if (Shine > 0) numbers["_Highlight"] = Shine;
        if (Shaft > 0) numbers["shaft"] = Shaft;
        return numbers;
    }
}
