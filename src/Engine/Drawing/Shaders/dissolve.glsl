uniform vec4 uDissolve;
#define GONE uDissolve.x
#define REVERTED (uDissolve.y > 0.5)
#define FRONT_FROM uDissolve.z
#define FRONT_OVER uDissolve.w

float noise(vec3 p)
{
    vec3 i = floor(p), f = fract(p);
    f = f * f * (3 - 2 * f);
    vec2 e = vec2(0, 1);
    return mix(mix(mix(chance(i), chance(i + e.yxx), f.x), mix(chance(i + e.xyx), chance(i + e.yyx), f.x), f.y),
               mix(mix(chance(i + e.xxy), chance(i + e.yxy), f.x), mix(chance(i + e.xyy), chance(i + e.yyy), f.x), f.y), f.z);
}

vec3 dissolved(vec3 c, vec3 at)
{
    float left = (noise(at * 9) * 0.7 + noise(at * 31) * 0.3) * 0.98 + 0.01, brim = 25;
    if (FRONT_OVER != 0)
    {
        // A front goes through a whole hall: what it has passed first is whole first.
        float way = FRONT_OVER < 0 ? length(at.xz) / -FRONT_OVER : (at.y - FRONT_FROM) / FRONT_OVER;
        left = 0.99 - 0.9 * clamp(way, 0, 1) - 0.08 * (noise(at * 1.3) * 0.6 + noise(at * 4) * 0.4);
        brim = 70;
    }
    left -= GONE;
    if (REVERTED) left = -left;
    if (left < 0) discard;
    // Gold is mixed in where much is pale already: added to it, it would turn white.
    if (FRONT_OVER != 0) c = mix(c, vec3(1, 0.74, 0.2), min(1, 2 * max(0, 1 - left * brim)));
    else c += vec3(1, 0.85, 0.55) * max(0, 1 - left * brim);
    return c;
}
