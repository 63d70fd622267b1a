namespace Engine;

/// <summary>Darkens a piece of the ground: what is there is multiplied by what the shader says.</summary>
static class GroundQuad
{
    public static ShaderProgram Begin(string fragment)
    {
        Card.Use(Mix.OnGround);
        return Screen.Program(fragment, "ground");
    }

    /// <summary>Draws round a place, a little above the ground, so that the two don't flicker.</summary>
    public static void Draw(Camera camera, Vector3 middle, Vector2 reach)
    {
        var program = Screen.Current!;
        program.Set("uSeen", camera.View * camera.Projection);
        program.Set("uMiddle", middle with { Y = middle.Y + 0.004f });
        program.Set("uReach", reach);
        Screen.Fill(4);
    }
}
