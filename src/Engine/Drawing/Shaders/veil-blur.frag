#include "common.glsl"

in vec2 vAt;
uniform sampler2D uPicture;
uniform vec2 uStep, uShape;
uniform vec4 uShade;
out vec4 color;
void main()
{
    color = texture(uPicture, vAt) * 0.227
        + (texture(uPicture, vAt + uStep * 1.385) + texture(uPicture, vAt - uStep * 1.385)) * 0.3162
        + (texture(uPicture, vAt + uStep * 3.231) + texture(uPicture, vAt - uStep * 3.231)) * 0.0703;
    if (uShade.a == 0) return;
    float light = greyOfInterface(color.rgb);
    vec3 glass = mix(uShade.rgb * vec3(0.38, 0.3, 0.5), uShade.rgb * vec3(1.3, 1.35, 1.2), min(light * light * 1.2, 1));
    vec2 away = (vAt - 0.5) * uShape;
    color.rgb = mix(color.rgb * 0.5, glass, uShade.a) + vec3(0.26, 0.13, 0.24) * exp(-7 * dot(away, away));
}
