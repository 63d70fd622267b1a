namespace Engine;

/// On a camera's object: its finished picture is shown through the material, or as it is without one.
public interface IFilter
{
    Material? Material { get; }
}

static unsafe class Filter
{
    /// Kinds of material that do something with the picture, each in a shader of its name. Their properties come under their own names.
    static readonly string[] kinds = ["crossfade"];

    static RenderTarget picture = new(1, 1);

    public static void Draw(Camera camera, uint surface, int x, int y, int width, int height)
    {
        if (camera.Get<IFilter>()?.Material is not { Destroyed: false } material || !kinds.Contains(material.Kind)) return;
        GL.Disable(GL.ScissorTest);
        RenderTarget.Fit(ref picture, width, height);
        picture.CopyFrom(surface, x, y, width, height);
        GL.BindFramebuffer(GL.Framebuffer, surface);
        GL.Viewport(x, y, width, height);
        Renderer.FlatState();
        GL.Disable(GL.Blend);
        var program = Screen.Program(material.Kind);
        material.Give(program, firstUnit: 1);
        picture.Bind(0);
        Screen.Fill();
    }
}
