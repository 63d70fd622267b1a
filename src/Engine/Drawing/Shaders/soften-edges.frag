#include "edges.glsl"

const int steps[9] = int[](1, 2, 3, 5, 7, 11, 19, 35, 51);

// How far the edge goes on that way; negative where it ends on the brighter side.
float follow(ivec2 at, ivec2 along, ivec2 across, float middle, float enough)
{
    for (int i = 0; i < 9; i++)
    {
        ivec2 there = at + along * steps[i];
        float off = (light(look(there)) + light(look(there + across))) * 0.5 - middle;
        if (abs(off) >= enough) return float(off > 0 ? -steps[i] : steps[i]);
    }
    return 51.0;
}

void main()
{
    ivec2 at = ivec2(vAt * vec2(last + 1));
    float own = light(look(at)), around[9];
    for (int i = 0; i < 9; i++) around[i] = light(look(at + ivec2(i % 3 - 1, i / 3 - 1)));
    float down = around[1], left = around[3], right = around[5], up = around[7];
    float lies = 2 * abs(up + down - 2 * own) + abs(around[0] + around[6] - 2 * left) + abs(around[2] + around[8] - 2 * right);
    float stands = 2 * abs(left + right - 2 * own) + abs(around[0] + around[2] - 2 * down) + abs(around[6] + around[8] - 2 * up);

    ivec2 along = ivec2(1, 0), across = ivec2(0, 1);
    float one = down, other = up;
    if (stands > lies) { along = ivec2(0, 1); across = ivec2(1, 0); one = left; other = right; }
    if (abs(one - own) > abs(other - own)) { across = -across; other = one; }

    float middle = (own + other) * 0.5, enough = abs(own - other) * 0.25;
    float back = follow(at, -along, across, middle, enough), ahead = follow(at, along, across, middle, enough);
    float nearer = abs(back) < abs(ahead) ? back : ahead;
    // Towards its nearer end the line moves away from one side only.
    bool moves = (nearer < 0) != (own > middle);
    float by = moves ? 0.5 - abs(nearer) / (abs(back) + abs(ahead)) : 0;

    // Single bright or dark pixels: glitter stays, flicker doesn't.
    float mean = (2 * (up + down + left + right) + around[0] + around[2] + around[6] + around[8]) / 12;
    float range = max(max(max(up, down), max(left, right)), own) - min(min(min(up, down), min(left, right)), own);
    float alone = smoothstep(0, 1, abs(mean - own) / max(range, 0.001));
    color = mix(look(at), look(at + across), max(by, alone * alone * 0.5));
    color.a = max(color.a, 1 - uThrough);
}
