in vec2 vGround, vCorner;
uniform sampler2D uPicture;
uniform vec4 uEdge;
out vec4 color;
void main()
{
    vec2 inside = step(abs(vGround - uEdge.xy), uEdge.zw);
    color = mix(vec4(1), texture(uPicture, vCorner * 0.5 + 0.5), inside.x * inside.y);
}
