uniform sampler2DShadow uShadow;
uniform mat4 uShade;
// 0 on slow machines, which do without the map. Another shader would have to be translated first, just when they need help.
uniform float uOwn;

// How much of the sun reaches a place on her.
float reached(vec3 place, vec3 n)
{
    vec3 at = (uShade * vec4(place + n * 0.004, 1)).xyz;
    // A slanted surface must not shade itself within the reach of the five looks.
    float towards = max(dot(n, uSun), 0.2);
    at.z -= 0.0004 + 0.0037 * sqrt(max(1 - towards * towards, 0)) / towards;
    return (texture(uShadow, at) + texture(uShadow, at + vec3(0.005, 0.002, 0)) + texture(uShadow, at + vec3(-0.002, 0.005, 0))
        + texture(uShadow, at + vec3(-0.005, -0.002, 0)) + texture(uShadow, at + vec3(0.002, -0.005, 0))) / 5;
}
