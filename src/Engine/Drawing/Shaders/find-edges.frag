#include "edges.glsl"

void main()
{
    ivec2 at = ivec2(vAt * vec2(last + 1));
    vec4 own = look(at), up = look(at + ivec2(0, 1)), down = look(at - ivec2(0, 1)), right = look(at + ivec2(1, 0)), left = look(at - ivec2(1, 0));
    vec4 around = vec4(light(up), light(down), light(right), light(left));
    float most = max(max(max(around.x, around.y), max(around.z, around.w)), light(own));
    float least = min(min(min(around.x, around.y), min(around.z, around.w)), light(own));
    bool edge = most - least > max(0.04, most * 0.1) && own.a + up.a + down.a + right.a + left.a > 0;
    gl_FragDepth = edge ? 0 : 1;
    color = vec4(own.rgb, max(own.a, 1 - uThrough));
}
