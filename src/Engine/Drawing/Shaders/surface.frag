// Of what throws a shadow only the distance counts.
#ifdef DEPTH
#ifdef GROWING
in vec3 vRest;
#include "grown.glsl"
void main() { if ((UP_TO - grown(vRest)) * COMES < 0) discard; }
#else
void main() { }
#endif
#else
in vec4 vPlace;
in vec3 vNormal;
in vec4 vColor;
in vec2 vUv;
uniform sampler2D uMain;
uniform vec4 uColor, uShine, uHaze;
uniform vec3 uHazeColor, uEye, uAhead;
#define HAZE_FROM uHaze.x
#define HAZE_DENSITY uHaze.y
#define HAZE_STRENGTH uHaze.z
#define CONTRAST uHaze.w
#ifdef FLAT
#define BRIGHTNESS uShine.x
// 1 where there is air before it, 0 for what shines by itself.
#define AIRY uShine.y
#define POLISH uShine.w
#else
uniform vec4 uWrap, uRim, uBehind;
uniform vec3 uSun, uSunColor, uSky, uGround;
#define HIGHLIGHT uShine.x
#define TIGHTNESS uShine.y
#define HIGHLIGHT_BEHIND uShine.z
#define SKIN uWrap.w
// How little its hollows darken it.
#define OPEN uRim.w
#endif
#ifdef LAYERS
in vec2 vUv2;
uniform sampler2D uFirst, uSecond;
uniform vec4 uLayers;
#define FIRST uLayers.x
#define SECOND uLayers.y
// The second lies by coordinates of its own.
#define SECOND_APART uLayers.z
#endif
#ifdef MIRRORING
// What a mirror shows, as large as the whole picture, left and right exchanged.
uniform sampler2D uReflection;
uniform vec4 uWindow;
#endif
#ifdef HAIR
uniform vec4 uHair;
#endif
#if defined(WOVEN) || defined(RELIEF)
uniform vec4 uCloth;
#define FOLDS uCloth.x
#define GLOW uCloth.y
// Soft hairs, seen at its outline.
#define DOWN uCloth.z
// How many metres the picture's heights span.
#define HEIGHTS uCloth.w
#endif
#if defined(WOVEN) || defined(GROWING)
in vec3 vRest;
#endif
#ifdef WOVEN
in vec2 vCrease;
uniform float uNet;
// Round tops and sharp valleys across a limb; two slants that run into each other.
float folds(float along, vec2 round)
{
    float one = abs(sin(3.1416 * (along * 50 + round.x * 16 + round.y * 9))), other = abs(sin(3.1416 * (along * 41 - round.x * 21 + round.y * 6 + 0.45)));
    return max(one, other * 0.9) - 0.8;
}
#endif
#ifdef OUTDOORS
in float vLoose;
#endif
out vec4 color;

#include "common.glsl"
#ifdef SHADED
#include "own-shadow.glsl"
#endif
#ifdef STRANDS
#include "hair.glsl"
#endif
#ifdef DISSOLVES
#include "dissolve.glsl"
#endif
#ifdef SHOW
#include "show-light.glsl"
#endif
#ifdef GLOSSY
#include "gloss.glsl"
#endif
#ifdef OUTDOORS
#include "weather.glsl"
#endif
#ifdef GROWING
#include "grown.glsl"
#endif

void main()
{
    vec4 picture = texture(uMain, vUv);
#ifdef OUTDOORS
    if (HAS_EVENING_PICTURE) picture = mix(picture, texture(uEvening, vUv), EVENING);
#endif
#ifdef SEA
    picture = vec4(1);
#endif
#ifdef GROWING
    float past = UP_TO - grown(vRest) + 0.005 * (sin(vRest.x * 130 + vRest.z * 60 + UP_TO * 40) + sin(vRest.z * 170 - vRest.x * 45 - UP_TO * 25));
    if (past * COMES < 0) discard;
#endif
#ifdef RELIEF
    float high = picture.a, sunk = (high - texture(uMain, vUv, 2.3).a) * HEIGHTS;
    vec2 rise = (vec2(texture(uMain, vUv + dFdx(vUv)).a, texture(uMain, vUv + dFdy(vUv)).a) - high) * HEIGHTS;
    picture /= max(high, 0.004);
#endif
#ifdef LAYERS
    vec4 first = texture(uFirst, vUv) * FIRST;
    vec4 second = texture(uSecond, mix(vUv, vUv2, SECOND_APART)) * SECOND;
    vec4 paint = second + first * (1 - second.a);
#ifdef FLAT
    picture = paint + picture * (1 - paint.a);
#else
    picture = mix(paint + picture * (1 - paint.a), picture, SKIN);
#endif
#endif
    float cover = picture.a * uColor.a * vColor.a;
    vec3 tint = picture.rgb / max(picture.a, 0.004), c = tint * uColor.rgb * max(vColor.rgb, 0);
#ifndef FLAT
    // Dark skin would swallow lips and blush.
    float red = max(tint.r - tint.g, 0);
    c += red * red * (1 - uColor.g) * SKIN * vec3(1.80, 0.50, 0.66);
#ifdef LAYERS
    // Paint lies on her skin and keeps its colour, light or dark as she may be.
    c = mix(c, paint.rgb / max(paint.a, 0.004), paint.a * SKIN);
#endif
#endif
    c *= c;
#ifdef STRANDS
    // Streaks differ from the hair around them: from the average, two colours on one head would bend the shine.
    vec3 local = textureLod(uMain, vUv, 5.0).rgb, hair = local * uColor.rgb;
    float streak = dot(tint - local, vec3(0.8)) * (1 + 0.9 * WET);
#ifdef HAIR
    hair = textureLod(uMain, vUv, 20.0).rgb * uColor.rgb;
#endif
    hair *= hair;
#ifdef HAIR
    c = uHair.rgb * greyOfLight(c) / max(greyOfLight(hair), 0.01);
    hair = uHair.rgb;
#endif
    c = max(mix(vec3(greyOfLight(c)), c, 1 + 0.22 * WET), 0) * (1 - 0.68 * WET);
#endif

#ifndef FLAT
    vec3 n = vNormal * (gl_FrontFacing ? 1 : -1) * inversesqrt(max(dot(vNormal, vNormal), 1e-4)), v = normalize(uEye - vPlace.xyz);
#if defined(WOVEN) || defined(RELIEF)
    // The surface leans away from what rises towards the next pixel.
    vec3 right = dFdx(vPlace.xyz), up = dFdy(vPlace.xyz);
    vec2 lean = vec2(0);
    float shade = 1, grain = max(length(right), length(up));
#ifdef RELIEF
    // From afar folds would become stripes.
    float near = 1 - 0.8 * smoothstep(0.0010, 0.0030, grain);
    lean += rise * near;
    shade = clamp(1 + sunk * 650 * near, 0.45, 1.12);
#endif
#ifdef WOVEN
    float fold = (folds(vRest.x, vRest.yz) * vCrease.x + folds(vRest.y, vRest.xz) * vCrease.y) * FOLDS * (1 - smoothstep(0.0019, 0.0035, grain));
    lean += vec2(dFdx(fold), dFdy(fold));
    shade *= clamp(1 + fold * 110, 0.6, 1.05);
#endif
    vec3 overUp = cross(up, n), overRight = cross(n, right);
    float area = dot(right, overUp);
    if (abs(area) > 1e-12) n = normalize(n - clamp((overUp * lean.x + overRight * lean.y) / area, -1.5, 1.5));
    c *= shade;
#endif
    // At thin edges the values are guessed from beyond the triangle.
    float open = mix(clamp(vPlace.w, 0.3, 1), 1, OPEN);
#ifdef WOVEN
    // White cloth lights its own hollows; grey ones would look like stains.
    open /= 1 - 0.9 * min(c.r, min(c.g, c.b)) * (1 - open);
#endif
    vec3 hollow = open * (1 + (1 - open) * vec3(0.80, 0.10, -0.05) * SKIN);
    vec3 sun = max((dot(n, uSun) + uWrap.xyz) / (1 + uWrap.xyz), 0) * uSunColor * (0.25 + 0.75 * open);
    // Where its light ends, blood shines through skin.
    float dusk = (dot(n, uSun) - 0.05) / 0.45;
    dusk = max(0, 1 - dusk * dusk);
    sun += dusk * dusk * SKIN * open * vec3(0.13, 0.02, 0.01);
#ifdef SHADED
    float lit = 1;
    if (uOwn > 0) lit = reached(vPlace.xyz, n);
#ifdef WOVEN
    // Most of it passes through net.
    lit = mix(lit, 1, 0.75 * uNet);
#endif
    // What looks away from the sun has only the light that creeps round, and keeps it.
    float faces = smoothstep(0.0, 0.3, dot(n, uSun));
    sun *= mix(vec3(1), mix(vec3(0.45), vec3(0.62, 0.45, 0.42), SKIN), (1 - lit) * faces);
#endif
    vec3 around = mix(uGround, uSky, n.y * 0.5 + 0.5) * hollow;
    float facing = max(dot(n, v), 0), away = 1 - facing;
    float behind = max(dot(n, uBehind.xyz), 0) * uBehind.w * open * open;
    float shine = exp2(TIGHTNESS * (dot(n, normalize(v + uSun)) - 1)) * HIGHLIGHT;
    float glance = exp2(16 * (dot(n, normalize(v + uBehind.xyz)) - 1)) * (0.15 + 0.85 * away) * HIGHLIGHT_BEHIND;
    glance *= 0.3 + 0.7 * open;
    float edge = away * away;
    // A seam of light along the outline that the light from behind can reach.
    float seam = smoothstep(0.45, 1.0, away) * clamp(1.4 * dot(n, uBehind.xyz) + 0.25, 0, 1) * uBehind.w * open;
    // A pale cheek would burn out in it.
    seam *= 1 - 0.6 * SKIN;
    // Thinner than a pixel it would break into dots.
    seam *= 1 - smoothstep(0.12, 0.4, fwidth(dot(n, v)));
#ifdef WOVEN
    // Down takes the hardness out of it.
    seam *= 1 - DOWN / 2;
#endif
    vec3 extra = (shine * open + glance) * uSunColor * 1.6 + edge * edge * uRim.rgb * open + seam * (2.3 * c + 0.13) * vec3(1, 0.94, 0.92);
#ifdef STRANDS
    // The lamps behind her would turn black hair grey.
    extra = extra * mix(0.15, 1, smoothstep(0.0, 0.08, greyOfLight(hair))) + rings(c, hair, streak, n, v, away, open);
#endif
#ifdef WOVEN
    extra += c * exp2(7 * (dot(n, normalize(v + uSun)) - 1)) * GLOW * uSunColor * open + (c * 0.9 + 0.03) * edge * away * DOWN * open;
#endif
#ifdef GLOSSY
    vec3 own = c, rightwards = dFdx(vPlace.xyz), upwards = dFdy(vPlace.xyz);
    vec2 uvRight = dFdx(vUv), uvUp = dFdy(vUv);
    vec3 along = (upwards * uvRight.x - rightwards * uvUp.x) * sign(uvRight.x * uvUp.y - uvRight.y * uvUp.x);
    along = normalize(along - n * dot(along, n) + 1e-9);
    float flake = max(dot(tint - texture(uMain, vUv, 3.0).rgb, vec3(0.34)), 0);
    c = gloss(c * (sun + around + behind) + extra, own, vec4(tint, picture.a), n, v, uSun, along, vUv, flake, open);
#else
    c = c * (sun + around + behind) + extra;
#endif
#ifdef LAYERS
    // Glitter: what is much whiter than the paint around it. One flake after the other flashes as she moves.
    vec4 dull = texture(uFirst, vUv, 3.0) * FIRST, dullEyes = texture(uSecond, mix(vUv, vUv2, SECOND_APART), 3.0) * SECOND;
    dull = dullEyes + dull * (1 - dullEyes.a);
    float whiter = min(paint.r, min(paint.g, paint.b)) / max(paint.a, 0.01) - min(dull.r, min(dull.g, dull.b)) / max(dull.a, 0.01);
    float glitter = smoothstep(0.14, 0.34, whiter) * smoothstep(0.3, 0.6, dull.a) * SKIN;
    if (glitter > 0)
    {
        float tilt = chance(floor(vUv * 170)), flash = max(0, sin(6.28 * (tilt + 9 * dot(n, v) + 5 * n.x + 5 * v.x)));
        c = mix(c, c * 0.75 + 1.1 * flash * flash * flash * flash * flash * flash, glitter);
    }
#endif
    c = sqrt(max(c, 0));
#else
    c = sqrt(c) * BRIGHTNESS;
#ifdef OUTDOORS
    // Who is painted on a card hides others like everybody else.
    if (TURNS && AIRY > 0)
    {
        if (cover < 0.5) discard;
        cover = 1;
    }
#endif
#ifdef SEA
    c = sea(c, texture(uMain, vUv + TIME * vec2(0.006, 0.022)).rg, texture(uMain, vUv * vec2(1.7, 1.45) + TIME * vec2(-0.011, 0.013)).rg, vPlace.xz - uEye.xz, vLoose, vUv.x, cover);
#endif
    c = mix(c, c * c * (3 - 2 * c), CONTRAST * AIRY);
#endif

#ifdef SHOW
    c = inShow(c, vPlace.xyz);
#endif
#ifdef DISSOLVES
    c = dissolved(c, vPlace.xyz);
#endif
#ifdef GROWING
    c = hem(c, abs(past));
#endif
#ifdef FLAT
    float air = AIRY;
#else
    float air = 1;
#endif
    float distance = dot(vPlace.xyz - uEye, uAhead);
#ifdef FLAT
    // Boards shine towards those who look along them, hardly to those above.
    float above = smoothstep(0.12, 0.45, normalize(uEye - vPlace.xyz).y);
    cover *= 1 - POLISH * clamp(distance * 0.06, 0.25, 1.0) * (1 - above * 0.9);
#endif
    c = mix(c, uHazeColor, air * HAZE_STRENGTH * max(0, 1 - exp2(-(distance - HAZE_FROM) * HAZE_DENSITY)));
#ifdef MIRRORING
    vec2 spot = (gl_FragCoord.xy - uWindow.xy) / uWindow.zw;
    c *= texture(uReflection, vec2(1 - spot.x, spot.y)).rgb;
#endif
    color = vec4(c * cover, cover);
}
#endif
