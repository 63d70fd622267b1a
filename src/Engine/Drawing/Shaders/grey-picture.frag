#include "common.glsl"

in vec2 vUv;
in vec4 vColor;
uniform sampler2D uPicture;
out vec4 color;
void main()
{
    color = texture(uPicture, vUv) * vColor;
    color.rgb = greyOfInterface(color.rgb) * vec3(1.02, 0.98, 0.97);
}
