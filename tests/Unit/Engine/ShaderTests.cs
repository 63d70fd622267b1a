/*
 * Checks the shader texts embedded in the engine's assembly, and how places in a driver's
 * complaints are turned back into file and line. Shaders.Text gives a text with its includes
 * filled in and marked by #line, and Shaders.Named translates the numbers. The tests compare both
 * with the embedded files themselves, without compiling a shader.
 */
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

    // What a condition leaves out isn't counted, and may include other files.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_line_is_told_by_its_number(bool holds)
    {
        var files = typeof(Shaders).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(".vert") || name.EndsWith(".frag") || name.EndsWith(".glsl")).ToDictionary(name => name, name =>
        {
            using var file = new StreamReader(typeof(Shaders).Assembly.GetManifestResourceStream(name)!);
            return file.ReadToEnd().Split('\n');
        });
        foreach (var whole in files.Keys)
        {
            var at = 0;
            var conditions = new Stack<bool>();
            // Counts lines as a compiler would. A #line gives the number of the line after it, so
            // it skips the increment at the end. Lines under a condition that doesn't hold still
            // advance the count, but a #line among them is not obeyed.
            foreach (var line in Shaders.Text(whole).Split('\n'))
            {
                // Matches #ifdef and #ifndef too, and takes each condition to have the same
                // outcome. An inner branch counts as left out as soon as one around it is.
                if (line.StartsWith("#if")) conditions.Push(holds);
                else if (line.StartsWith("#else")) conditions.Push(!conditions.Pop());
                else if (line.StartsWith("#endif")) conditions.Pop();
                else if (!conditions.Contains(false))
                {
                    if (line.Split(' ') is ["#line", var next])
                    {
                        at = int.Parse(next);
                        continue;
                    }
                    var named = Shaders.Named($"0:{at}").Split(':');
                    Assert.Equal(files[named[0]][int.Parse(named[1]) - 1], line);
                }
                at++;
            }
        }
    }

    // Each driver names a place in its own way, and not all of them tell files apart.
    [Theory]
    [InlineData("0:{0}7(31): error: syntax error", "grown.glsl:7(31): error: syntax error")]
    [InlineData("0({0}7) : error C0000: syntax error", "grown.glsl(7) : error C0000: syntax error")]
    [InlineData("ERROR: 0:{0}7: 'x' : syntax error\nERROR: 0:{0}9: 2 errors", "ERROR: grown.glsl:7: 'x' : syntax error\nERROR: grown.glsl:9: 2 errors")]
    public void A_mistake_is_named_by_its_file(string complaint, string named)
    {
        var first = Shaders.Text("grown.glsl").Split('\n')[0].Split(' ')[^1];
        Assert.Equal(named, Shaders.Named(string.Format(complaint, first[..^1])));
    }
}
