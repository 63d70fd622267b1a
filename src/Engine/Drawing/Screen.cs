namespace Engine;

/// Shaders that cover the whole area of a camera.
static class Screen
{
    static readonly Dictionary<string, ShaderProgram> programs = [];
    static uint nothing;

    public static ShaderProgram? Current { get; private set; }

    /// Ready for its values. The fragment shader gets vAt, from 0 to 1 across and upwards, or what another vertex shader gives it.
    public static ShaderProgram Program(string name, string fragment, string vertex = Corners)
    {
        if (!programs.TryGetValue(name, out var program)) programs[name] = program = new(name, vertex, fragment);
        program.Use();
        return Current = program;
    }

    /// One large triangle, or a strip of so many corners.
    public static unsafe void Fill(int corners = 3)
    {
        if (nothing == 0) nothing = GL.Make(GL.GenVertexArrays);
        GL.BindVertexArray(nothing);
        GL.DrawArrays(GL.TriangleStrip, 0, corners);
    }

    public static void Free()
    {
        programs.Clear();
        nothing = 0;
    }

    // One triangle that is larger than the screen.
    const string Corners = """
        out vec2 vAt;
        void main()
        {
            vAt = vec2(gl_VertexID == 1 ? 2 : 0, gl_VertexID == 2 ? 2 : 0);
            gl_Position = vec4(vAt * 2 - 1, 0, 1);
        }
        """;
}
