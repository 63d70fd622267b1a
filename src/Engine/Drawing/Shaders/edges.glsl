#include "common.glsl"

in vec2 vAt;
uniform sampler2D uPicture;
uniform float uThrough;
out vec4 color;
ivec2 last = textureSize(uPicture, 0) - 1;
vec4 look(ivec2 at) { return texelFetch(uPicture, clamp(at, ivec2(0), last), 0); }
// What can be seen through counts as brighter than anything, so that every outline is found, whatever will lie behind it.
float light(vec4 seen) { return grey(seen.rgb) + (1 - seen.a) * 2 * uThrough; }
