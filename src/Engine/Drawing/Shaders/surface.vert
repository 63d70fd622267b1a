#ifdef SKINNED
#include "sway.glsl"
#endif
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
// Clothes count as a little nearer than the skin below them.
uniform vec3 uNearer;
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
    vPlace = vec4(dot(x, at), dot(y, at), dot(z, at), aNormal.w);
    vNormal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    vColor = aColor;
    vUv = aUv;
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
    if (int(aJoints.x) >= uSkirt) vPlace.xyz = outside(vPlace.xyz, normalize(vNormal));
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
