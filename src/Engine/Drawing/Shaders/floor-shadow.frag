in vec2 vAt;
uniform vec4 uEnds[24], uGround;
uniform vec2 uLean;
uniform int uCount;
uniform float uStrength;
out vec4 color;

void main()
{
    vec2 ground = uGround.xy + vAt * uGround.zw;
    // What is left of the light from above, and of the light that creeps in under a foot.
    float light = 1, creep = 1;
    for (int i = 0; i < uCount; i += 2)
    {
        vec4 a = uEnds[i], b = uEnds[i + 1];
        vec2 from = a.xz - uLean * a.y, along = b.xz - uLean * b.y - from;
        float t = clamp(dot(ground - from, along) / max(dot(along, along), 1e-6), 0, 1);
        float away = length(ground - from - along * t), height = max(mix(a.y, b.y, t) - a.w, 0);
        float soft = 0.03 + 0.35 * height;
        float core = a.w / (a.w + soft);
        float cover = core * (1 - smoothstep(a.w * 0.4 - soft * 0.3, a.w + soft, away));
        light *= 1 - cover * 0.9;
        vec2 straight = a.xz + (b.xz - a.xz) * t;
        creep *= 1 - (1 - smoothstep(0.0, a.w + 0.055, length(ground - straight))) * exp2(-height * 22);
    }
    // Nothing at the picture's edge, or it would be seen as a line.
    vec2 edge = smoothstep(0.0, 0.08, vAt) * smoothstep(0.0, 0.08, 1 - vAt);
    float on = uStrength * edge.x * edge.y;
    color = vec4(mix(vec3(1), vec3(0.76, 0.72, 0.83), (1 - light) * on) * mix(vec3(1), vec3(0.68, 0.62, 0.75), (1 - creep) * on), 1);
}
