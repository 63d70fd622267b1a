// What people have that moves by itself. HairSway and SkirtSway say the same in C#, for fingers that touch her: change both.

// How far loose hair leans to the side, up and ahead, and how high it begins to.
uniform vec4 uHairLean;
#define HAIR_FROM uHairLean.w
// In the wind each strand flutters by itself: how much, and where it is in its swing.
uniform vec2 uFlutter;
// Where the floor is that she lies on.
uniform float uHairFloor;

// HairSway.Bent
void bendHair(inout vec3 at, inout vec3 normal)
{
    vec3 rest = at;
    float straight = normal.y;
    float far = length(rest.xz), loose = HAIR_FROM + 0.10 * clamp((far - 0.115) / 0.04, 0, 1) - rest.y, falls = clamp((uHairLean.y - 1.7) / 0.9, 0, 1);
    vec2 outwards = rest.xz / max(far, 1e-4), way = uHairLean.xz + outwards * max(uHairLean.y, 0);
    way -= outwards * min(dot(way, outwards), 0);
    float strand = atan(rest.x, rest.z);
    way *= 1 + uFlutter.x * (sin(uFlutter.y + strand * 7 - loose * 16) + 0.6 * sin(1.75 * uFlutter.y + strand * 17 - loose * 24));
    float curve = length(way) * (1 + 3.2 * falls) / 0.25, bend = min(curve * loose, 2.7);
    if (loose > 0 && bend > 1e-3)
    {
        way = normalize(way);
        float hangs = loose - bend / curve;
        at.xz += way * ((1 - cos(bend)) / curve + hangs * sin(bend));
        at.y += loose - sin(bend) / curve - hangs * cos(bend);
        float back = falls * min(loose * 12, 1) * max(2.1 - abs(atan(rest.x, rest.z)), 0) * sign(rest.x);
        at.xz = at.xz * cos(back) + vec2(at.z, -at.x) * sin(back);
        float aside = dot(normal.xz, way);
        normal += vec3(way.x, 0, way.y) * (aside * (cos(bend) - 1) - normal.y * sin(bend));
        normal.y = aside * sin(bend) + straight * cos(bend);
    }
}

// HairSway.Lying
float lying(float high) { return max(high, uHairFloor + 0.03 * exp(min((high - uHairFloor) / 0.03 - 1, 0))); }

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
