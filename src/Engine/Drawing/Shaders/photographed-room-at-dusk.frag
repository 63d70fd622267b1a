in vec2 vAt;
uniform sampler2D uPicture;
uniform vec2 uMiddle, uPart;
uniform vec3 uHer;
uniform float uDusk;
out vec4 color;
void main()
{
    color = texture(uPicture, (vAt - uMiddle) * uPart + 0.5);
    // Multiplied by itself every colour stays its own, and only gets deeper.
    vec3 c = color.rgb, deep = c * c;
    deep *= deep * vec3(0.86, 0.84, 0.96);
    vec2 away = (vAt - uHer.xy) * vec2(uHer.z, 1) / 0.62;
    float pool = exp2(-2 * dot(away, away));
    color.rgb = mix(c, mix(deep, c * vec3(1.06, 0.99, 0.90), pool * 0.85), uDusk);
}
