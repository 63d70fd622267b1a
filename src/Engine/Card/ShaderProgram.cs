/*
 * Builds a GL program from two shader texts and sets its uniforms. Use comes first: it compiles on
 * the first call and again when Shaders.Version has moved on, otherwise it at most switches
 * programs. Set then writes to the program in use, finding names through a cache that each build
 * empties.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>A program for the graphics card, made of two files in the folder Shaders. Values are set by name; names it doesn't use are
/// ignored.</summary>
sealed unsafe class ShaderProgram(string vertex, string fragment, string defines = "")
{
    /// <summary>Where each picture is expected. All others lie at 0.</summary>
    static readonly (string Name, int Unit)[] pictures = [("uFirst", 1), ("uEvening", 1), ("uSecond", 2), ("uShadow", 3), ("uReflection", 4)];

    readonly Dictionary<string, int> places = [];
    uint name;
    int version = -1;

    static ShaderProgram? used;

    public void Use()
    {
        if (version != Shaders.Version) Make();
        else if (used != this) GL.UseProgram(name);
        used = this;
    }

    /// <summary>When something is wrong in a file that was changed, the program stays as it was.</summary>
    void Make()
    {
        // Noted before compiling, so a broken file is reported once and not at every Use.
        version = Shaders.Version;
        var made = GL.CreateProgram();
        // A single & compiles the second file even if the first fails, so the errors of both are
        // logged.
        var compiled = Attach(made, GL.VertexShader, vertex) & Attach(made, GL.FragmentShader, fragment);
        GL.LinkProgram(made);
        int good;
        GL.GetProgramiv(made, GL.LinkStatus, &good);
        if (compiled && good == 0)
        {
            var text = stackalloc byte[2000];
            GL.GetProgramInfoLog(made, 2000, null, text);
            Log.Error($"{vertex} and {fragment} don't fit together: {Marshal.PtrToStringUTF8((nint)text)}");
        }
        // With name 5 and made 8, a good link keeps 8 and deletes 5, a bad one deletes 8. The very
        // first program is kept even if bad, and made is then 0.
        if (good != 0 || name == 0) (name, made) = (made, name);
        if (made != 0) GL.DeleteProgram(made);
        GL.UseProgram(name);
        places.Clear();
        // A newly linked program has its samplers at 0, so the units are set after each build.
        foreach (var (picture, unit) in pictures) Set(picture, unit);
    }

    bool Attach(uint program, uint kind, string file)
    {
        var shader = GL.CreateShader(kind);
        // The version must come first. Defines have to end with a line break, because the text
        // after them begins with #line.
        var bytes = Encoding.UTF8.GetBytes($"#version 330 core\n{defines}{Shaders.Text(file)}");
        fixed (byte* start = bytes)
        {
            var at = start;
            var length = bytes.Length;
            GL.ShaderSource(shader, 1, &at, &length);
        }
        GL.CompileShader(shader);
        int good;
        GL.GetShaderiv(shader, GL.CompileStatus, &good);
        if (good == 0)
        {
            var text = stackalloc byte[2000];
            GL.GetShaderInfoLog(shader, 2000, null, text);
            Log.Error($"{file} can't be compiled: {Shaders.Named(Marshal.PtrToStringUTF8((nint)text)!).Trim()}");
        }
        GL.AttachShader(program, shader);
        GL.DeleteShader(shader);
        return good != 0;
    }

    int Place(string uniform)
    {
        if (places.TryGetValue(uniform, out var place)) return place;
        // GL reads up to the zero byte. An unknown name gives -1, which is cached too and which GL
        // ignores when setting.
        fixed (byte* text = Encoding.UTF8.GetBytes(uniform + '\0')) return places[uniform] = GL.GetUniformLocation(name, text);
    }

    // The program must be in use.
    public void Set(string uniform, int value) => GL.Uniform1i(Place(uniform), value);
    public void Set(string uniform, float value) => GL.Uniform1fv(Place(uniform), 1, &value);
    public void Set(string uniform, Vector2 value) => GL.Uniform2fv(Place(uniform), 1, (float*)&value);
    public void Set(string uniform, Vector3 value) => GL.Uniform3fv(Place(uniform), 1, (float*)&value);
    public void Set(string uniform, Vector4 value) => GL.Uniform4fv(Place(uniform), 1, (float*)&value);
    /// <summary>
    /// Nothing is transposed, so the rows of the matrix arrive as the shader's columns.
    /// </summary>
    public void Set(string uniform, Matrix4x4 value) => GL.UniformMatrix4fv(Place(uniform), 1, 0, (float*)&value);

    public void Set(string uniform, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* start = values) GL.Uniform4fv(Place(uniform), values.Length, (float*)start);
    }
}
