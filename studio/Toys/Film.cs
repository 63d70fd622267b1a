/*
 * Gathers the averaged samples of a traced picture and turns them into a bitmap. Keep has to fill
 * the pixels before Develop reads them; it writes only at its own index, so rows can be stored in
 * parallel without a lock. Develop smooths light, gloss and ground light separately, multiplies
 * the unsmoothed colour back in, and lays the toy over a shadow reckoned from how dark the ground
 * is.
 */
using System.Threading.Tasks;
using SkiaSharp;

namespace Studio.Toys;

/// <summary>Collects light and colour apart, so that the grain can be smoothed out of the light without blurring the colours.</summary>
sealed class Film(int width, int height)
{
    readonly Vector3[] light = new Vector3[width * height], ground = new Vector3[width * height], colour = new Vector3[width * height];
    readonly Vector3[] normal = new Vector3[width * height], gloss = new Vector3[width * height];
    readonly float[] cover = new float[width * height], open = new float[width * height], distance = new float[width * height];

    public void Keep(int x, int y, in Pixel pixel, int samples)
    {
        var i = y * width + x;
        // Cover and open are shares of all samples, but the values below are averaged over hits
        // alone: with 4 hits in 16, cover is 0.25 and the light stays undimmed.
        cover[i] = pixel.Cover / samples;
        open[i] = pixel.Ground / samples;
        if (pixel.Ground > 0) ground[i] = pixel.GroundLight / pixel.Ground;
        if (pixel.Cover == 0) return;
        light[i] = pixel.Light / pixel.Cover;
        colour[i] = pixel.Colour / pixel.Cover;
        normal[i] = pixel.Normal / pixel.Cover;
        gloss[i] = pixel.Gloss / pixel.Cover;
        distance[i] = pixel.Distance / pixel.Cover;
    }

    public SKBitmap Develop(Lights lights)
    {
        Vector3[] soft = light, shine = gloss, shade = ground;
        // The steps reach 2, 4 and 8 pixels. Gloss skips the widest and is compared more strictly,
        // which keeps reflections crisper. Ground passes 0, as Keep stores no normal or distance
        // for it.
        foreach (var step in (int[])[1, 2, 4])
        {
            soft = Smooth(soft, cover, step, 1);
            shade = Smooth(shade, open, step, 0);
            if (step < 4) shine = Smooth(shine, cover, step, 3);
        }
        // Light on level ground with nothing in the way, where the sun's slant is SunFrom.Y.
        var unshaded = Bright(lights.Sun * lights.SunFrom.Y + Above(lights));
        var dark = new Vector3(0.17f, 0.18f, 0.24f);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var bytes = new byte[width * height * 4];
        Parallel.For(0, width * height, i =>
        {
            // Half the unshaded light gives 1 - 0.5^(1/2.2) = 0.27, times 1.25 = 0.34; the next
            // step leaves 0.31.
            var shadow = open[i] == 0 ? 0 : Math.Clamp(1 - MathF.Pow(Math.Clamp(Bright(shade[i]) / unshaded, 0, 1), 1 / 2.2f), 0, 1) * 1.25f;
            // Faint remains would draw the sprite's rectangle on the ground.
            shadow = MathF.Max(0, shadow - 0.03f) * open[i];
            var alpha = cover[i] + shadow;
            if (alpha <= 0.002f) return;
            var seen = Encode(colour[i] * soft[i] + shine[i]);
            // Divided by alpha because the bitmap is Unpremul. Shadow can exceed 1, so alpha is
            // capped only when stored.
            var mixed = (seen * cover[i] + dark * shadow) / alpha;
            for (var c = 0; c < 3; c++) bytes[i * 4 + c] = (byte)(Math.Clamp(mixed[c], 0, 1) * 255 + 0.5f);
            bytes[i * 4 + 3] = (byte)(MathF.Min(1, alpha) * 255 + 0.5f);
        });
        System.Runtime.InteropServices.Marshal.Copy(bytes, 0, picture.GetPixels(), bytes.Length);
        return picture;
    }

    static float Bright(Vector3 c) => Vector3.Dot(c, new(0.25f, 0.6f, 0.15f));

    static Vector3 Above(Lights lights)
    {
        var sum = Vector3.Zero;
        const int steps = 64;
        for (var i = 0; i < steps; i++)
        {
            // The square root crowds directions towards the zenith, so a plain mean already weighs
            // them by their slant on level ground.
            float up = MathF.Sqrt((i + 0.5f) / steps), ring = MathF.Sqrt(1 - up * up), angle = i * 2.3999632f;
            sum += lights.Sky(new(MathF.Cos(angle) * ring, up, MathF.Sin(angle) * ring));
        }
        return sum / steps;
    }

    /// <summary>Bright parts bend softly into white instead of being cut off.</summary>
    static Vector3 Encode(Vector3 linear)
    {
        static float One(float v)
        {
            // Joins the straight part at 0.75 without a kink and nears 1 without passing it: 1
            // becomes 0.91. The sRGB curve follows.
            if (v > 0.75f) v = 0.75f + 0.25f * (1 - MathF.Exp((0.75f - v) / 0.25f));
            return v <= 0.0031308f ? 12.92f * v : 1.055f * MathF.Pow(v, 1 / 2.4f) - 0.055f;
        }
        return new(One(linear.X), One(linear.Y), One(linear.Z));
    }

    /// <summary>Averages with neighbours of the same surface, in wider and wider rings.</summary>
    Vector3[] Smooth(Vector3[] values, float[] weights, int step, float strict)
    {
        // A fresh array, so that parallel rows read only values from before this pass.
        var result = new Vector3[values.Length];
        ReadOnlyMemory<float> kernel = new[] { 1 / 16f, 1 / 4f, 3 / 8f, 1 / 4f, 1 / 16f };
        Parallel.For(0, height, y =>
        {
            var taps = kernel.Span;
            for (var x = 0; x < width; x++)
            {
                var i = y * width + x;
                if (weights[i] == 0) continue;
                var sum = Vector3.Zero;
                var total = 0f;
                for (var b = -2; b <= 2; b++)
                    for (var a = -2; a <= 2; a++)
                    {
                        int nx = x + a * step, ny = y + b * step;
                        if (nx < 0 || ny < 0 || nx >= width || ny >= height) continue;
                        var n = ny * width + nx;
                        var weight = taps[a + 2] * taps[b + 2] * weights[n];
                        if (weight == 0) continue;
                        if (strict > 0)
                        {
                            var turned = Vector3.DistanceSquared(normal[i], normal[n]);
                            // The tolerated difference in distance widens with the step: 5, 8,
                            // then 14 units.
                            var away = MathF.Abs(distance[i] - distance[n]) / (2 + step * 3);
                            var other = Vector3.DistanceSquared(values[i], values[n]);
                            weight *= MathF.Exp(-turned * 12 * strict - away * away - other * 4 * strict);
                        }
                        sum += values[n] * weight;
                        total += weight;
                    }
                // Dividing by the weights actually used keeps borders from darkening where
                // neighbours were left out.
                result[i] = total > 0 ? sum / total : values[i];
            }
        });
        return result;
    }
}
