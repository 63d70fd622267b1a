uniform vec4 uWeather;
// From day to night, and seconds.
#define EVENING uWeather.x
#define TIME uWeather.y
// People painted on cards turn to whoever looks.
#define TURNS (uWeather.z > 0)
#define HAS_EVENING_PICTURE (uWeather.w > 0)
uniform sampler2D uEvening;

vec3 evening(float number) { return floor(mod(vec3(number, number / 256, number / 65536), 256.0)) / 255; }

vec3 blown(vec3 at, vec3 eye, float loose)
{
    if (TURNS)
    {
        vec2 away = normalize(at.xz - eye.xz + 0.0001);
        return vec3(away.y, 0, -away.x) * loose;
    }
    float time = TIME * 1.5, where = dot(at.xz, vec2(0.31, 0.23));
    return loose * vec3(sin(time + where), 0.35 * sin(time * 1.27 + where * 1.7 + at.y), 0.7 * sin(time * 0.73 + where * 1.3 + 2));
}

#ifdef SEA
uniform vec2 uSunset;

// Both looks at the picture of the waves: crests and sparks.
vec3 sea(vec3 c, vec2 one, vec2 two, vec2 way, float shore, float along, inout float cover)
{
    float crest = one.x + two.x - 1;
    c = c * (1 + crest * vec3(0.46, 0.27, 0.19)) + 0.7 * max(crest - 0.26, 0);
    vec3 sun = mix(vec3(1, 0.93, 0.78), vec3(1, 0.62, 0.46), EVENING);
    float path = exp2(-112 * (1 - dot(normalize(way), uSunset)));
    float spark = smoothstep(0.38, 0.63, one.y * two.y + 0.42 * path * (one.x + two.x));
    c += sun * (spark * (0.22 + 1.1 * path) + 0.38 * path * (0.5 + one.x));
    // It runs up the sand and back again, everywhere at another time.
    float wash = shore + 0.5 + 0.25 * sin(TIME * 0.7 + sin(along * 1.9) * 2) + (one.x - 0.5) * 0.35;
    float second = abs(wash - 1.9 + (two.x - 0.5) * 1.1);
    float foam = max(1 - smoothstep(0.22, 0.5, wash), (1 - smoothstep(0.05, 0.30, second)) * smoothstep(0.40, 0.62, one.x + 0.3 * two.x));
    c = mix(c, mix(vec3(1, 0.995, 0.965), vec3(0.90, 0.80, 0.93), EVENING), foam * 0.92);
    cover = smoothstep(0.0, 0.10, wash) * mix(0.72, 1, smoothstep(0.3, 5, wash));
    return min(c, 1.0);
}
#endif
