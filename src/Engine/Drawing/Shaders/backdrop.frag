#include "common.glsl"

in vec2 vAt;
uniform vec3 uEye, uRight, uUp, uAhead;
uniform vec4 uFloor, uRim, uWall, uTop;
uniform vec2 uBack;
uniform float uDistance;
out vec4 color;

void main()
{
    vec3 way = uAhead + uRight * (vAt.x * 2 - 1) + uUp * (vAt.y * 2 - 1);
    // The way along the floor goes over into the way up the wall.
    float ahead = max(dot(way.xz, uBack), 1e-5);
    float wall = (uDistance - dot(uEye.xz, uBack)) / ahead;
    float height = uEye.y + way.y * wall;
    float along = height < 0 ? dot(uEye.xz + way.xz * uEye.y / max(-way.y, 1e-5), uBack) / uDistance : 1 + height / uDistance;
    vec3 shade = mix(uFloor.rgb, uRim.rgb, smoothstep(0.2, 0.9, along));
    shade = mix(shade, uWall.rgb, smoothstep(0.85, 1.15, along));
    shade = mix(shade, uTop.rgb, smoothstep(1.05, 2.0, along));
    // Half a step of noise: no bands in soft colours.
    color = vec4(shade + (chance(gl_FragCoord.xy) - 0.5) / 255, 1);
}
