namespace Engine;

/// <summary>Shaders that cover the whole area of a camera.</summary>
static class Screen
{
    static readonly Dictionary<string, ShaderProgram> programs = [];
    static uint nothing;

    public static ShaderProgram? Current { get; private set; }

    /// <summary>A program with this fragment shader, ready for its values. The shader gets vAt, from 0 to 1 across and upwards, or what another
    /// vertex shader gives it.</summary>
    public static ShaderProgram Program(string fragment, string vertex = "screen")
    {
        if (!programs.TryGetValue(fragment, out var program)) programs[fragment] = program = new($"{vertex}.vert", $"{fragment}.frag");
        program.Use();
        return Current = program;
    }

    /// <summary>One large triangle, or a strip of so many corners.</summary>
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
}
