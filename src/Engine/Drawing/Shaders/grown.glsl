uniform vec4 uGrowing;
// Up to which height on her it is there; 1 comes and -1 leaves; how far new cloth swells.
#define UP_TO uGrowing.x
#define COMES uGrowing.y
#define BILLOW uGrowing.z

// How far up a place lies. Surface.Grown counts in the same way.
float grown(vec3 rest) { return rest.y > 0.93 ? rest.y + max(0, rest.x - 0.10) : rest.y; }
