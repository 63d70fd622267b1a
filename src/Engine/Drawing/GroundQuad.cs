namespace Engine;

/// Darkens a piece of the ground: what is there is multiplied by what the shader says.
static unsafe class GroundQuad
{
    public static ShaderProgram Begin(string fragment)
    {
        GL.Enable(GL.Blend);
        GL.BlendFunc(GL.DstColor, GL.Zero);
        GL.ColorMask(1, 1, 1, 0);
        GL.DepthMask(0);
        GL.Disable(GL.CullFace);
        return Screen.Program(fragment, "ground");
    }

    /// A little above the ground, so that it doesn't flicker with it.
    public static void Draw(Camera camera, Vector3 middle, Vector2 reach)
    {
        var program = Screen.Current!;
        program.Set("uSeen", camera.View * camera.Projection);
        program.Set("uMiddle", middle with { Y = middle.Y + 0.004f });
        program.Set("uReach", reach);
        Screen.Fill(4);
        GL.ColorMask(1, 1, 1, 1);
        Surface.Interrupted();
    }
}
