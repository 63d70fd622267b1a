in vec2 vCorner;
uniform vec4 uColor;
out vec4 color;
void main()
{
    float cover = smoothstep(1.0, 0.0, length(vCorner)) * uColor.a;
    color = vec4(mix(vec3(1), uColor.rgb, cover), 1);
}
