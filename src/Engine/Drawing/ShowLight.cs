namespace Engine;

/// What the lamps of a show do to everything that is drawn: places lie in dark violet but for a pool of light on the floor, with
/// coloured lamps along their walls; people outside the pool are dimmer. All of it works on the colours as they are shown.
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

    public const string Source = """
        uniform vec4 uPool;
        #ifdef FLAT
        uniform vec4 uHall, uWander;

        vec3 inShow(vec3 c, vec3 at)
        {
            const vec3 bright = vec3(0.30, 0.59, 0.11);
            // Daylight painted on wooden boards.
            float sunny = step(at.y, 0.1) * smoothstep(0.12, 0.20, c.r - c.b);
            c *= mix(1, min(1, 0.70 / max(dot(c, bright), 0.01)), sunny * uPool.w);

            float grey = dot(c, bright);
            vec3 dark = mix(min(c, 0.90), vec3(grey), 0.35) * mix(vec3(0.25, 0.24, 0.56), vec3(0.36, 0.29, 0.60), clamp(at.y * 0.5, 0, 1));
            float along = dot(at.xz, uHall.xy), up = smoothstep(2.8, 4.4, at.y) * exp2(-max(at.y - 4.4, 0) / 1.6);
            vec3 lamp = mix(vec3(1, 0.22, 0.66), vec3(0.15, 0.68, 1), smoothstep(0.1, 0.7, sin(along * 0.31 + 1)));
            dark += grey * lamp * up * (0.47 + 0.31 * sin(along * 1.16));
            // Two lights wander over the stands.
            vec2 way = normalize(at.xz - uHall.zw + 0.001);
            vec2 off = 1 - vec2(dot(way, uWander.xy), dot(way, uWander.zw));
            dark *= 1 + 0.4 * step(0.5, at.y) * (exp2(-off.x * 23) + exp2(-off.y * 23));

            float away = distance(at.xz, uPool.xy) / uPool.z;
            return mix(c, mix(dark, c * vec3(1.02, 1, 0.97), exp2(-away * away)), uPool.w);
        }
        #else
        vec3 inShow(vec3 c, vec3 at)
        {
            float outside = smoothstep(0.6, 1.2, distance(at.xz, uPool.xy) / uPool.z);
            return c * mix(vec3(1), vec3(0.60, 0.56, 0.80), outside * uPool.w);
        }
        #endif

        """;
}
