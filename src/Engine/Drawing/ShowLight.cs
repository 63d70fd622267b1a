namespace Engine;

/// <summary>What the lamps of a show do to everything that is drawn: places lie in dark violet but for a pool of light on the floor, with
/// coloured lamps along their walls; people outside the pool are dimmer. All of it works on the colours as they are shown.</summary>
static class ShowLight
{
    public static void Give(ShaderProgram program, StageLight light)
    {
        program.Set("uPool", new Vector4(light.Pool.X, light.Pool.Z, light.PoolWidth, light.Lamps));
        var place = light.Object;
        // Its two sides at once, so that one number runs along every wall.
        var along = place.Right + place.Forward;
        program.Set("uHall", new Vector4(along.X, along.Z, place.Position.X, place.Position.Z));
        var ((sin1, cos1), (sin2, cos2)) = (MathF.SinCos(Clock.Time * 0.5f), MathF.SinCos(Clock.Time * -0.37f + 2));
        program.Set("uWander", new Vector4(cos1, sin1, cos2, sin2));
    }
}
