// From 0 to 1, as if by chance, but always the same for the same place.
float chance(float place) { return fract(sin(place) * 43758.5453); }
float chance(vec2 place) { return chance(dot(place, vec2(12.9898, 78.233))); }
float chance(vec3 place) { return chance(dot(place, vec3(12.9898, 78.233, 37.719))); }

// How bright a colour looks. Where colours are squared, and where violet glass lies over everything, other shares look right.
float grey(vec3 shown) { return dot(shown, vec3(0.30, 0.59, 0.11)); }
float greyOfLight(vec3 squared) { return dot(squared, vec3(0.3, 0.6, 0.1)); }
float greyOfInterface(vec3 shown) { return dot(shown, vec3(0.3, 0.55, 0.15)); }

// Less than half a step of a colour, different for each pixel: without it soft gradients show their steps.
float grain() { return (fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584)))) - 0.5) * 0.0038; }
