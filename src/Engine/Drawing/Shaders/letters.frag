in vec2 vUv, vStyle;
in vec4 vColor;
uniform sampler2D uPicture;
uniform float uReach;
out vec4 color;
void main()
{
    float sharp = uReach / max(length(dFdx(vUv) * vec2(textureSize(uPicture, 0))), 0.0001);
    float from = texture(uPicture, vUv).r - vStyle.x;
    color = vColor * (vStyle.y > 0 ? smoothstep(-vStyle.y, vStyle.y, from) : clamp(from * sharp + 0.5, 0, 1));
}
