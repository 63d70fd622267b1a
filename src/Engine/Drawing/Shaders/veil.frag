#include "common.glsl"

in vec2 vAt;
uniform sampler2D uPicture;
uniform float uSeen;
out vec4 color;
void main() { color = vec4(texture(uPicture, vAt).rgb + grain(), 1) * uSeen; }
