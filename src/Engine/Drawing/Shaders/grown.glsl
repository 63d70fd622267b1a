uniform vec4 uGrowing;
// Up to which height on her it is there; 1 comes and -1 leaves; how far new cloth swells.
#define UP_TO uGrowing.x
#define COMES uGrowing.y
#define BILLOW uGrowing.z

// How far up a place lies, as Surface.Grown says too.
float grown(vec3 rest) { return rest.y > 0.93 ? rest.y + max(0, rest.x - 0.10) : rest.y; }

// White-hot, then gold, then a rosy breath; mixed in, because added yellow turns white.
vec3 hem(vec3 c, float fresh)
{
    c = mix(c, vec3(1, 0.62, 0.66), 0.45 * smoothstep(0.070, 0.015, fresh));
    c = mix(c, vec3(1, 0.72, 0.16), 0.95 * smoothstep(0.025, 0.008, fresh) * max(COMES, 0));
    c = mix(c, vec3(1, 0.98, 0.88), smoothstep(0.008, 0.003, fresh));
    return c;
}
