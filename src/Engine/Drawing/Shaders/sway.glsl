// Skirts, which move by themselves. SkirtSway says the same in C#, for fingers that touch her: change both.

// What hangs on these joints and later ones is a skirt; limbs push it out of their way.
uniform int uSkirt;
uniform vec4 uLimbs[16];

// SkirtSway.Outside; here cloth also gives way a little along its own normal, which keeps it smooth.
vec3 outside(vec3 at, vec3 normal)
{
    for (int i = 0; i < 16; i += 2)
    {
        vec3 from = uLimbs[i].xyz, along = uLimbs[i + 1].xyz - from;
        float share = clamp(dot(at - from, along) / max(dot(along, along), 1e-6), 0, 1);
        vec3 off = at - from - along * share;
        float near = length(off), reach = mix(uLimbs[i].w, uLimbs[i + 1].w, share);
        if (near < reach) at += normalize(off / max(near, 1e-4) + 0.35 * normal) * (reach - near);
    }
    return at;
}
