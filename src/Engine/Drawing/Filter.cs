namespace Engine;

/// On a camera's object: its finished picture is shown through the material, or as it is without one.
public interface IFilter
{
    Material? Material { get; }
}

static unsafe class Filter
{
    /// What each kind of material does with the picture. Its properties come under their own names.
    static readonly Dictionary<string, string> kinds = new()
    {
        ["crossfade"] = Head + """
            uniform sampler2D _tex1;
            uniform float _startTime, _endTime, _now;
            void main() { color = mix(texture(_tex1, vAt), texture(uPicture, vAt), _now < _endTime ? clamp((_now - _startTime) / (_endTime - _startTime), 0, 1) : 1); }
            """,
    };

    const string Head = "in vec2 vAt;\nuniform sampler2D uPicture;\nout vec4 color;\n";

    static RenderTarget picture = new(1, 1);

    public static void Draw(Camera camera, uint surface, int x, int y, int width, int height)
    {
        if (camera.Get<IFilter>()?.Material is not { Destroyed: false } material || !kinds.TryGetValue(material.Kind, out var source)) return;
        GL.Disable(GL.ScissorTest);
        RenderTarget.Fit(ref picture, width, height);
        picture.CopyFrom(surface, x, y, width, height);
        GL.BindFramebuffer(GL.Framebuffer, surface);
        GL.Viewport(x, y, width, height);
        Renderer.FlatState();
        GL.Disable(GL.Blend);
        var program = Screen.Program(material.Kind, source);
        program.Set("uPicture", 0);
        material.Give(program, firstUnit: 1);
        picture.Bind(0);
        Screen.Fill();
    }
}
