in vec3 vAlong;
uniform vec2 uWet;
#define WET uWet.x
// How far the water has run.
#define RUNNING uWet.y

// Hair shines in rings across its strands: a white one, and one of its own colour further down.
vec3 rings(vec3 c, vec3 hair, float streak, vec3 n, vec3 v, float away, float open)
{
    float slant = dot(normalize(vAlong), normalize(v + uSun)) + streak, white = slant + 0.10, own = slant - 0.14;
    float most = max(hair.r, max(hair.g, hair.b));
    // On black hair the white one lies on the crown alone; down the side it would be a grey one.
    vec3 glow = mix(vec3(0.13, 0.14, 0.18) * smoothstep(0, 0.45, n.y), 0.07 + 0.14 * hair / max(most, 0.004), smoothstep(0.045, 0.08, most));
    vec3 shine = (glow * (1 + 1.7 * WET) * exp2(-(86 + 124 * WET) * white * white) + (c * (1 - 0.6 * most) + 0.02 * smoothstep(0, 0.08, most)) * exp2(-29 * own * own)) * open * open * clamp(1.6 * dot(n, uSun) + 0.15, 0, 1);
    if (WET > 0)
    {
        // A second glint nearer to the roots, and drops that run down to the tips.
        float far = slant + 0.56, lane = vUv.x * 150, which = chance(floor(lane) * 12.9898);
        float run = fract(vUv.y * 6 + which * 7 + RUNNING * (0.7 + which)), side = 1 - abs(fract(lane) * 2 - 1);
        float drop = smoothstep(0.0, 0.05, run) * (1 - smoothstep(0.05, 0.32, run)) * side * step(0.45, fract(which * 7.3));
        shine += WET * open * (0.13 * exp2(-190 * far * far) + away * away * away * vec3(0.09, 0.10, 0.12) + drop * vec3(0.11, 0.13, 0.15));
    }
    return shine;
}
