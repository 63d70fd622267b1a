in vec2 vAt;
uniform sampler2D uPicture;
uniform vec2 uSpot;
uniform vec3 uBehindHer, uAroundHer;
out vec4 color;
void main()
{
    vec2 step = 1.1 / vec2(textureSize(uPicture, 0));
    color = texture(uPicture, vAt) * 0.28 + 0.18 * (texture(uPicture, vAt + step * vec2(1, 0.4)) + texture(uPicture, vAt + step * vec2(-0.4, 1))
        + texture(uPicture, vAt + step * vec2(-1, -0.4)) + texture(uPicture, vAt + step * vec2(0.4, -1)));
    float away = length((vAt - vec2(0.5, 0.52)) * vec2(uSpot.y, 1)) / 0.42;
    color.rgb = mix(color.rgb, vec3(1, 0.97, 0.98) * color.a, uSpot.x * exp2(-3 * away * away));
    color.rgb *= mix(uAroundHer, uBehindHer, exp2(-1.3 * away * away));
}
