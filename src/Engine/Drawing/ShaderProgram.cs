/*
 * Builds a graphics program from vertex and fragment source, then passes values to its uniforms by
 * name. The constructor compiles and links; after that Use has to come before Set, because OpenGL
 * writes uniforms to the program in use. Failures are logged, not thrown, so the object exists
 * even then.
 */
using System.Text;

namespace Engine;

/// A program for the graphics card. Values are set by name; names it doesn't use are ignored.
sealed unsafe class ShaderProgram
{
    readonly uint name;
    /// <summary>
    /// Each name is looked up once. An unknown one is kept as -1, which OpenGL ignores when it is
    /// set.
    /// </summary>
    readonly Dictionary<string, int> places = [];

    /// Attributes are numbered in the source ("layout(location = 0) in"). The head with the version comes from here.
    public ShaderProgram(string title, string vertex, string fragment, string defines = "")
    {
        name = GL.CreateProgram();
        // Both shaders get the same defines, ahead of their source but after the version line,
        // which GLSL wants first.
        uint first = Compile(title, GL.VertexShader, defines + vertex), second = Compile(title, GL.FragmentShader, defines + fragment);
        GL.AttachShader(name, first);
        GL.AttachShader(name, second);
        GL.LinkProgram(name);
        // While attached, the shaders are only marked for deletion; they go with the program.
        GL.DeleteShader(first);
        GL.DeleteShader(second);
        int good;
        GL.GetProgramiv(name, GL.LinkStatus, &good);
        if (good != 0) return;
        var text = stackalloc byte[2000];
        GL.GetProgramInfoLog(name, 2000, null, text);
        Log.Error($"Shader {title} can't be linked: {System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)text)}");
    }

    static uint Compile(string title, uint kind, string source)
    {
        var shader = GL.CreateShader(kind);
        var bytes = Encoding.UTF8.GetBytes("#version 330 core\n" + source);
        fixed (byte* start = bytes)
        {
            var at = start;
            var length = bytes.Length;
            // The length is passed because these bytes have no closing zero.
            GL.ShaderSource(shader, 1, &at, &length);
        }
        GL.CompileShader(shader);
        int good;
        GL.GetShaderiv(shader, GL.CompileStatus, &good);
        if (good != 0) return shader;
        var text = stackalloc byte[2000];
        GL.GetShaderInfoLog(shader, 2000, null, text);
        Log.Error($"Shader {title} can't be compiled: {System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)text)}");
        return shader;
    }

    public void Use() => GL.UseProgram(name);

    int Place(string uniform)
    {
        if (places.TryGetValue(uniform, out var place)) return place;
        // OpenGL reads the name up to a zero byte, so one is added.
        fixed (byte* text = Encoding.UTF8.GetBytes(uniform + '\0')) return places[uniform] = GL.GetUniformLocation(name, text);
    }

    // The program must be in use.
    public void Set(string uniform, int value) => GL.Uniform1i(Place(uniform), value);
    public void Set(string uniform, float value) => GL.Uniform1fv(Place(uniform), 1, &value);
    public void Set(string uniform, Vector2 value) => GL.Uniform2fv(Place(uniform), 1, (float*)&value);
    public void Set(string uniform, Vector3 value) => GL.Uniform3fv(Place(uniform), 1, (float*)&value);
    public void Set(string uniform, Vector4 value) => GL.Uniform4fv(Place(uniform), 1, (float*)&value);
    /// <summary>
    /// The 0 means not transposed: rows arrive as GLSL columns, so View * Projection here works as
    /// matrix * vector there.
    /// </summary>
    public void Set(string uniform, Matrix4x4 value) => GL.UniformMatrix4fv(Place(uniform), 1, 0, (float*)&value);

    public void Set(string uniform, ReadOnlySpan<Vector4> values)
    {
        // Fills a uniform array from its first element on.
        fixed (Vector4* start = values) GL.Uniform4fv(Place(uniform), values.Length, (float*)start);
    }
}
