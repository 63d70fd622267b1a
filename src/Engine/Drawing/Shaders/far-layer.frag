in vec2 vAt;
uniform sampler2D uPicture;
uniform vec2 uSpot, uDeep;
// How far the picture is softened, in its own pixels: the place, and people in it. Those are told by its alpha if uPeople is 1.
uniform vec2 uSoft;
uniform float uPeople;
uniform vec3 uBehindHer, uAroundHer;
out vec4 color;
void main()
{
    color = texture(uPicture, vAt);
    float person = color.a * uPeople;
    vec2 step = mix(uSoft.x, uSoft.y, person) / vec2(textureSize(uPicture, 0));
    color = color * 0.28 + 0.18 * (texture(uPicture, vAt + step * vec2(1, 0.4)) + texture(uPicture, vAt + step * vec2(-0.4, 1))
        + texture(uPicture, vAt + step * vec2(-1, -0.4)) + texture(uPicture, vAt + step * vec2(0.4, -1)));
    color.a = mix(color.a, 1, uPeople);
    float away = length((vAt - vec2(0.5, 0.52)) * vec2(uSpot.y, 1)) / 0.42;
    color.rgb = mix(color.rgb, vec3(1, 0.97, 0.98) * color.a, uSpot.x * exp2(-3 * away * away));
    color.rgb *= mix(mix(uAroundHer, uBehindHer, exp2(-1.3 * away * away)), vec3(1), person);
    // Multiplied by itself a colour gets deep and never grey.
    vec3 c = color.rgb;
    color.rgb = mix(c, mix(c * c * c, c * vec3(1.06, 1.01, 0.92), exp2(-0.55 * away * away / uDeep.y)), uDeep.x);
}
