namespace Tests.Engine;

public sealed class ShaderTests
{
    [Fact]
    public void Every_shader_finds_what_it_includes()
    {
        var files = typeof(Shaders).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(".vert") || name.EndsWith(".frag")).ToArray();
        Assert.NotEmpty(files);
        foreach (var file in files) Assert.DoesNotContain("#include", Shaders.Text(file));
    }

    // Each driver names a place in its own way.
    [Theory]
    [InlineData("{0}:7(31): error: syntax error", "grown.glsl:7(31): error: syntax error")]
    [InlineData("{0}(7) : error C0000: syntax error", "grown.glsl(7) : error C0000: syntax error")]
    [InlineData("ERROR: {0}:7: 'x' : syntax error\nERROR: {0}:9: 2 errors", "ERROR: grown.glsl:7: 'x' : syntax error\nERROR: grown.glsl:9: 2 errors")]
    public void A_mistake_is_named_by_its_file(string complaint, string named)
    {
        var number = Shaders.Text("grown.glsl").Split('\n')[0].Split(' ')[^1];
        Assert.Equal(named, Shaders.Named(string.Format(complaint, number)));
    }
}
