using static Engine.SurfaceLook;

namespace Robot;

/// <summary>The graphics card first hears of a shader when something needs it, and most stories need only a few. Here it gets them all, and says
/// which it refuses.</summary>
static class EveryShader
{
    public static void Build()
    {
        foreach (var file in typeof(Shaders).Assembly.GetManifestResourceNames())
            if (file.EndsWith(".frag", StringComparison.Ordinal) && file != "surface.frag") Screen.Program(file[..^5], VertexOf(file[..^5]));

        // One part of a surface often leans on another, hardly ever on two.
        var features = Enum.GetValues<Feature>();
        foreach (var one in features)
            foreach (var other in features)
                if (one <= other && GoTogether(one | other)) Surface.Build(one | other | (other == Feature.Sea ? Feature.Outdoors : 0)).Use();
    }

    static string VertexOf(string fragment) => fragment switch
    {
        "letters" or "plain" or "picture" or "grey-picture" => "interface",
        "blob-shadow" or "laid-shadow"                      => "ground",
        "space-quads"                                       => "space-quads",
        _                                                   => "screen",
    };

    /// <summary>No light falls on what is flat, so it takes no shadow and has no shining strands.</summary>
    static bool GoTogether(Feature both) => both is not (Feature.Flat | Feature.Shaded or Feature.Flat | Feature.Strands);
}
