layout(location = 0) in vec2 aPlace;
layout(location = 1) in vec2 aUv;
layout(location = 2) in vec4 aColor;
layout(location = 3) in vec2 aStyle;
uniform vec2 uCorner, uSize;
out vec2 vUv, vStyle;
out vec4 vColor;
void main()
{
    vUv = aUv;
    vColor = vec4(aColor.rgb * aColor.a, aColor.a);
    vStyle = aStyle;
    gl_Position = vec4((aPlace - uCorner) / uSize * 2 - 1, 0, 1);
}
