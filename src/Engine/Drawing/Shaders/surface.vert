#ifdef GROWING
#include "grown.glsl"
#endif
#ifdef OUTDOORS
#include "weather.glsl"
#endif

layout(location = 0) in vec3 aPlace;
layout(location = 1) in vec4 aNormal;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec2 aUv2;
layout(location = 4) in uvec4 aJoints;
layout(location = 5) in vec4 aWeights;
layout(location = 6) in vec4 aColor;
uniform mat4 uSeen;
#ifdef SKINNED
uniform vec4 uBones[192];
uniform vec3 uNearer;
// What hangs on these joints and later ones is a skirt; limbs push it out of their way.
uniform int uSkirt;
uniform vec4 uLimbs[16];
// How far loose hair leans to the side, up and ahead, and how high it begins to.
uniform vec4 uHairLean;
#define HAIR_FROM uHairLean.w
// In the wind each strand flutters by itself: how much, and where it is in its swing.
uniform vec2 uFlutter;
// Where the floor is that she lies on.
uniform float uHairFloor;
#else
uniform vec4 uBones[3];
#endif
invariant gl_Position;
out vec4 vPlace;
out vec3 vNormal;
out vec4 vColor;
out vec2 vUv;
#ifdef LAYERS
out vec2 vUv2;
#endif
#ifdef STRANDS
out vec3 vAlong;
#endif
#if defined(WOVEN) || defined(GROWING)
out vec3 vRest;
#endif
#ifdef WOVEN
uniform int uBends;
uniform vec4 uCreases[18];
out vec2 vCrease;
#endif
#ifdef OUTDOORS
uniform vec3 uEye;
out float vLoose;
#endif
#ifdef SLICED
uniform vec4 uBetween[2];
#endif

void main()
{
#ifdef SKINNED
    ivec4 j = ivec4(aJoints) * 3;
    vec4 x = uBones[j.x] * aWeights.x + uBones[j.y] * aWeights.y + uBones[j.z] * aWeights.z + uBones[j.w] * aWeights.w;
    vec4 y = uBones[j.x + 1] * aWeights.x + uBones[j.y + 1] * aWeights.y + uBones[j.z + 1] * aWeights.z + uBones[j.w + 1] * aWeights.w;
    vec4 z = uBones[j.x + 2] * aWeights.x + uBones[j.y + 2] * aWeights.y + uBones[j.z + 2] * aWeights.z + uBones[j.w + 2] * aWeights.w;
#else
    vec4 x = uBones[0], y = uBones[1], z = uBones[2];
#endif
    vec4 at = vec4(aPlace, 1);
    vec3 normal = aNormal.xyz;
#ifdef SKINNED
    if (HAIR_FROM > 0 && aUv.y < 0.51)
    {
        float far = length(aPlace.xz), loose = HAIR_FROM + 0.10 * clamp((far - 0.115) / 0.04, 0, 1) - aPlace.y, falls = clamp((uHairLean.y - 1.7) / 0.9, 0, 1);
        vec2 outwards = aPlace.xz / max(far, 1e-4), way = uHairLean.xz + outwards * max(uHairLean.y, 0);
        way -= outwards * min(dot(way, outwards), 0);
        float strand = atan(aPlace.x, aPlace.z);
        way *= 1 + uFlutter.x * (sin(uFlutter.y + strand * 7 - loose * 16) + 0.6 * sin(1.75 * uFlutter.y + strand * 17 - loose * 24));
        float curve = length(way) * (1 + 3.2 * falls) / 0.25, bend = min(curve * loose, 2.7);
        if (loose > 0 && bend > 1e-3)
        {
            way = normalize(way);
            float hangs = loose - bend / curve;
            at.xz += way * ((1 - cos(bend)) / curve + hangs * sin(bend));
            at.y += loose - sin(bend) / curve - hangs * cos(bend);
            float back = falls * min(loose * 12, 1) * max(2.1 - abs(atan(aPlace.x, aPlace.z)), 0) * sign(aPlace.x);
            at.xz = at.xz * cos(back) + vec2(at.z, -at.x) * sin(back);
            float aside = dot(normal.xz, way);
            normal += vec3(way.x, 0, way.y) * (aside * (cos(bend) - 1) - normal.y * sin(bend));
            normal.y = aside * sin(bend) + aNormal.y * cos(bend);
        }
    }
#endif
    vPlace = vec4(dot(x, at), dot(y, at), dot(z, at), aNormal.w);
    vNormal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    vColor = aColor;
    vUv = aUv;
#ifdef SKINNED
    if (HAIR_FROM > 0) vPlace.y = max(vPlace.y, uHairFloor + 0.03 * exp(min((vPlace.y - uHairFloor) / 0.03 - 1, 0)));
#endif
#if defined(WOVEN) || defined(GROWING)
    vRest = vec3(abs(aPlace.x), aPlace.yz);
#endif
#ifdef WOVEN
    vCrease = vec2(0);
    for (int i = 0; i < uBends; i++)
    {
        vec4 joint = uCreases[i * 2], inner = uCreases[i * 2 + 1];
        vec3 off = (aPlace - joint.xyz) / joint.w;
        float deep = exp2(-1.44 * dot(off, off)) * max(0.35 * length(inner.xyz) + 0.65 * dot(aNormal.xyz, inner.xyz), 0);
        vCrease += deep * vec2(inner.w, 1 - inner.w);
    }
#endif
#ifdef SKINNED
    if (int(aJoints.x) >= uSkirt)
        for (int i = 0; i < 16; i += 2)
        {
            vec3 from = uLimbs[i].xyz, along = uLimbs[i + 1].xyz - from;
            float share = clamp(dot(vPlace.xyz - from, along) / max(dot(along, along), 1e-6), 0, 1);
            vec3 off = vPlace.xyz - from - along * share;
            float near = length(off), reach = mix(uLimbs[i].w, uLimbs[i + 1].w, share);
            if (near < reach) vPlace.xyz += normalize(off / max(near, 1e-4) + 0.35 * normalize(vNormal)) * (reach - near);
        }
#endif
#ifdef GROWING
    float fresh = (UP_TO - grown(vRest)) / 0.045;
    vPlace.xyz += normalize(vNormal) * BILLOW * exp2(-4 * (fresh - 0.6) * (fresh - 0.6));
#endif
#ifdef LAYERS
    vUv2 = aUv2;
#endif
#ifdef STRANDS
    // The direction of the strand, folded into two numbers as an octahedron is laid flat.
    vec3 along = vec3(aUv2, 1 - abs(aUv2.x) - abs(aUv2.y));
    along.xy -= sign(along.xy) * max(-along.z, 0);
    vAlong = vec3(dot(x.xyz, along), dot(y.xyz, along), dot(z.xyz, along));
#endif
#ifdef OUTDOORS
    vColor.rgb = mix(vColor.rgb, evening(aUv2.x), EVENING);
    vLoose = aUv2.y;
#ifndef SEA
    vPlace.xyz += blown(vPlace.xyz, uEye, aUv2.y);
#endif
#endif
    gl_Position = uSeen * vec4(vPlace.xyz, 1);
#ifdef SKINNED
    vec4 nearer = uSeen * vec4(vPlace.xyz - uNearer, 1);
    gl_Position.z = nearer.z / nearer.w * gl_Position.w;
#endif
#ifdef SLICED
    gl_ClipDistance[0] = dot(uBetween[0], vec4(vPlace.xyz, 1));
    gl_ClipDistance[1] = dot(uBetween[1], vec4(vPlace.xyz, 1));
#endif
}
