uniform vec4 uPool;
#define POOL uPool.xy
#define POOL_WIDTH uPool.z
#define LAMPS uPool.w

#ifdef FLAT
uniform vec4 uHall, uWander;

vec3 inShow(vec3 c, vec3 at)
{
    // Daylight painted on wooden boards.
    float sunny = step(at.y, 0.1) * smoothstep(0.12, 0.20, c.r - c.b);
    c *= mix(1, min(1, 0.70 / max(grey(c), 0.01)), sunny * LAMPS);

    float light = grey(c);
    vec3 dark = mix(min(c, 0.90), vec3(light), 0.35 + 0.55 * sunny) * mix(vec3(0.25, 0.24, 0.56), vec3(0.36, 0.29, 0.60), clamp(at.y * 0.5, 0, 1));
    float along = dot(at.xz, uHall.xy), up = smoothstep(2.8, 4.4, at.y) * exp2(-max(at.y - 4.4, 0) / 1.6);
    vec3 lamp = mix(vec3(1, 0.22, 0.66), vec3(0.15, 0.68, 1), smoothstep(0.1, 0.7, sin(along * 0.31 + 1)));
    dark += light * lamp * up * (0.47 + 0.31 * sin(along * 1.16));
    // Two lights wander over the stands.
    vec2 way = normalize(at.xz - uHall.zw + 0.001);
    vec2 off = 1 - vec2(dot(way, uWander.xy), dot(way, uWander.zw));
    dark *= 1 + 0.4 * step(0.5, at.y) * (exp2(-off.x * 23) + exp2(-off.y * 23));

    float away = distance(at.xz, POOL) / POOL_WIDTH;
    return mix(c, mix(dark, c * vec3(1.02, 1, 0.97), exp2(-away * away)), LAMPS);
}
#else
vec3 inShow(vec3 c, vec3 at)
{
    float outside = smoothstep(0.6, 1.2, distance(at.xz, POOL) / POOL_WIDTH);
    return c * mix(vec3(1), vec3(0.60, 0.56, 0.80), outside * LAMPS);
}
#endif
