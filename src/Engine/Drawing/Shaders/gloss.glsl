uniform vec4 uGloss;
#define MIRRORS uGloss.x
#define BLUR uGloss.y
// The room is seen in its own colour, as in gold.
#define METAL (uGloss.z > 0.5)
#define STRIPE (uGloss.w > 0.5)
#define STONE (uGloss.w > 1.5)
#define PRINTED_STONES (uGloss.w > 2.5)

vec3 room(vec3 way, vec3 sun, float blur)
{
    vec3 c = mix(vec3(0.30, 0.17, 0.20), vec3(0.62, 0.58, 0.68), smoothstep(-0.7, 0.9, way.y));
    vec3 right = normalize(cross(vec3(0, 1, 0), sun)), up = cross(sun, right);
    float ahead = dot(way, sun);
    vec2 at = vec2(dot(way, right), dot(way, up)) / max(abs(ahead), 1e-3);
    float soft = 0.03 + 0.22 * blur;
    vec2 pane = smoothstep(vec2(0.30, 0.40) + soft, vec2(0.30, 0.40) - soft, abs(at));
    vec2 bar = mix(smoothstep(vec2(0.01), vec2(0.05), abs(at)), vec2(1), min(blur * 2, 1));
    c += 3.4 * pane.x * pane.y * bar.x * bar.y * step(0, ahead);
    vec2 strip = smoothstep(vec2(0.55, 0.10) + soft, vec2(0.55, 0.10) - soft, abs(at + vec2(0, 0.42)));
    return c + vec3(1.5, 1.15, 1.35) * strip.x * strip.y * step(ahead, 0);
}

vec3 gloss(vec3 c, vec3 own, vec4 picture, vec3 n, vec3 v, vec3 sun, vec3 along, vec2 uv, float flake, float open)
{
    float facing = clamp(dot(n, v), 0, 1), edge = pow(1 - facing, 4) * smoothstep(0.02, 0.3, facing);
    if (STONE)
    {
        // Light goes through a stone and comes back bent, each colour a little differently.
        vec3 across = cross(along, n), cut = n;
        if (PRINTED_STONES)
        {
            vec2 lean = picture.rg * 2 - 1;
            cut = normalize(n + 1.3 * (across * lean.x + along * lean.y));
            own = picture.b < 0.04 ? vec3(0.93, 0.96, 1) : clamp(abs(fract(picture.b + vec3(0, 0.667, 0.333)) * 6 - 3) - 1, 0.10, 1);
        }
        vec3 bent = reflect(-v, normalize(cut - 0.45 * v)), apart = 0.05 * across;
        vec3 fire = vec3(room(normalize(bent + apart), sun, 0.25).r, room(bent, sun, 0.25).g, room(normalize(bent - apart), sun, 0.25).b);
        return own * (0.22 + 0.95 * fire) + 0.14 * room(reflect(-v, cut), sun, 0.05);
    }
    vec3 mirrored = room(reflect(-v, n), sun, BLUR) * (0.4 + 0.6 * open);
    if (METAL) return own * MIRRORS * mirrored + 0.16 * own;
    c = mix(c, mirrored, min(MIRRORS + 0.5 * edge, 0.6));
    if (STRIPE)
    {
        // Glitter flashes up one flake after the other as the eye moves.
        float tilt = chance(floor(uv * vec2(90, 180)));
        c += flake * (0.15 + 2.2 * smoothstep(0.75, 1, sin(6.28 * (tilt + 3 * dot(v, vec3(1, 0.3, 0.8)))))) * vec3(1, 0.97, 0.92);
        // The lamp above the table, drawn out along the nail.
        vec3 half_ = normalize(v + sun);
        half_ = normalize(half_ - along * dot(half_, along));
        float off = dot(cross(n, half_), along) * 1.22, up = (uv.y - 0.04) / 0.205, wide = mix(0.15, 0.075, clamp((up - 0.55) / 1.2, 0, 1));
        float far = length(vec2(off, up - clamp(up, 0.70, 1.62))) - wide, grain = max(fwidth(far), 0.004);
        c = mix(c, vec3(1), 0.88 * smoothstep(grain, -grain, far));
    }
    return c;
}
