uniform mat4 uSeen;
uniform vec3 uMiddle;
uniform vec2 uReach;
out vec2 vGround, vCorner;
void main()
{
    vCorner = vec2(gl_VertexID % 2 * 2 - 1, gl_VertexID / 2 * 2 - 1);
    vGround = uMiddle.xz + vCorner * uReach;
    gl_Position = uSeen * vec4(vGround.x, uMiddle.y, vGround.y, 1);
}
