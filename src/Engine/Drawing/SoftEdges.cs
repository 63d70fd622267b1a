namespace Engine;

/// Softens the edges of a finished picture, which costs a fraction of drawing it with several samples a pixel.
static unsafe class SoftEdges
{
    /// From a sheet into the camera's area, which must be bound. Only what lies at something near is softened: there the
    /// sheet's alpha isn't 0. Where something else will be seen through the picture it keeps that alpha.
    public static void Draw(RenderTarget sheet, bool seeThrough = false)
    {
        // The first pass looks at every pixel and notes the edges as depth 0; the second, dear one gets through only there.
        // An "if" wouldn't save it: graphics cards work out both sides for neighbouring pixels.
        GL.Disable(GL.Blend);
        GL.Disable(GL.CullFace);
        GL.Disable(GL.ScissorTest);
        GL.ColorMask(1, 1, 1, 1);
        GL.Enable(GL.DepthTest);
        GL.DepthMask(1);
        GL.DepthFunc(GL.Always);
        Pass("find edges", sheet, seeThrough, Head + """
            void main()
            {
                ivec2 at = ivec2(vAt * vec2(last + 1));
                vec4 own = look(at), up = look(at + ivec2(0, 1)), down = look(at - ivec2(0, 1)), right = look(at + ivec2(1, 0)), left = look(at - ivec2(1, 0));
                vec4 around = vec4(light(up), light(down), light(right), light(left));
                float most = max(max(max(around.x, around.y), max(around.z, around.w)), light(own));
                float least = min(min(min(around.x, around.y), min(around.z, around.w)), light(own));
                bool edge = most - least > max(0.04, most * 0.1) && own.a + up.a + down.a + right.a + left.a > 0;
                gl_FragDepth = edge ? 0 : 1;
                color = vec4(own.rgb, max(own.a, 1 - uThrough));
            }
            """);
        GL.DepthMask(0);
        GL.DepthFunc(GL.Greater);
        Pass("soften edges", sheet, seeThrough, Head + """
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
            """);
        GL.DepthFunc(GL.LessOrEqual);
    }

    static void Pass(string name, RenderTarget sheet, bool seeThrough, string source)
    {
        var program = Screen.Program(name, source);
        sheet.Bind(0);
        program.Set("uPicture", 0);
        program.Set("uThrough", seeThrough ? 1f : 0);
        Screen.Fill();
    }

    const string Head = """
        in vec2 vAt;
        uniform sampler2D uPicture;
        uniform float uThrough;
        out vec4 color;
        ivec2 last = textureSize(uPicture, 0) - 1;
        vec4 look(ivec2 at) { return texelFetch(uPicture, clamp(at, ivec2(0), last), 0); }
        // Nobody knows what will be seen through: brighter than anything, so that every outline is found.
        float light(vec4 seen) { return dot(seen.rgb, vec3(0.30, 0.59, 0.11)) + (1 - seen.a) * 2 * uThrough; }

        """;
}
