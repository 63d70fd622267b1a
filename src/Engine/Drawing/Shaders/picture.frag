#include "common.glsl"

in vec2 vUv;
in vec4 vColor;
uniform sampler2D uPicture;
out vec4 color;
void main()
{
    color = texture(uPicture, vUv) * vColor;
    color.rgb += grain();
}
