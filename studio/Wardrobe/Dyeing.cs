/*
 * Rasterises the pattern's flat net into a square picture: colour comes from the print, alpha from
 * the height function. Paint fills two shared arrays, colors and nearness, in bands on several
 * threads, and writes the picture once all bands are done. Off decides how far outside a triangle
 * a pixel still takes its colour, and Average fills what no triangle reached. Print and height run
 * on several threads at once, so they must not change shared state.
 */
using System.Threading.Tasks;
using SkiaSharp;

namespace Studio.Wardrobe;

/// <summary>Paints a print onto a garment's picture, and how high the cloth lies into its fourth channel: each point of it knows
/// where on her it will lie.</summary>
static class Dyeing
{
    /// <summary>
    /// Edges is read by the vertex numbers of pattern.Net, so it needs a value for each of them.
    /// </summary>
    public static SKBitmap Paint(Pattern pattern, float[] edges, Print print, Func<Spot, float> height, int size)
    {
        var net = pattern.Net;
        var normals = net.Normals();
        var colors = new Engine.Color[size * size];
        var nearness = new float[size * size];
        Array.Fill(nearness, -1e9f);
        Vector2 Pixel(int i) => new Vector2(net.Uv[i].X, 1 - net.Uv[i].Y) * size;

        // Bands of the picture don't touch each other.
        const int bands = 16;
        // Rounded up, or the last rows would be lost: 1000 rows make bands of 63, and the last one
        // stops at 1000.
        var rows = (size + bands - 1) / bands;
        Parallel.For(0, bands, band =>
        {
            foreach (var face in net.Faces)
                for (var k = 2; k < face.Length; k++) Triangle(face[0], face[k - 1], face[k], band * rows, Math.Min(size, band * rows + rows));
        });

        // Unpremultiplied, because alpha holds a height and must not darken the colour.
        var picture = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var average = Average(colors, nearness);
        for (var i = 0; i < colors.Length; i++)
        {
            var color = (nearness[i] > -1e8f ? colors[i] : average).Packed;
            picture.SetPixel(i % size, i / size, new SKColor((byte)color, (byte)(color >> 8), (byte)(color >> 16), (byte)(color >> 24)));
        }
        return picture;

        void Triangle(int a, int b, int c, int first, int last)
        {
            Vector2 pa = Pixel(a), pb = Pixel(b), pc = Pixel(c);
            // Colour reaches a little over the seams, or they would show.
            const float margin = 2.5f;
            var (low, high) = (Vector2.Min(pa, Vector2.Min(pb, pc)) - new Vector2(margin), Vector2.Max(pa, Vector2.Max(pb, pc)) + new Vector2(margin));
            if (high.Y < first || low.Y >= last) return;
            var area = (pb.X - pa.X) * (pc.Y - pa.Y) - (pb.Y - pa.Y) * (pc.X - pa.X);
            if (MathF.Abs(area) < 1e-4f) return;
            for (var y = Math.Max(first, (int)low.Y); y < last && y <= high.Y; y++)
                for (var x = Math.Max(0, (int)low.X); x < size && x <= high.X; x++)
                {
                    var at = new Vector2(x + .5f, y + .5f);
                    var v = ((at.X - pa.X) * (pc.Y - pa.Y) - (at.Y - pa.Y) * (pc.X - pa.X)) / area;
                    var w = ((pb.X - pa.X) * (at.Y - pa.Y) - (pb.Y - pa.Y) * (at.X - pa.X)) / area;
                    var u = 1 - v - w;
                    var inside = MathF.Min(u, MathF.Min(v, w));
                    // The weights sum to 1, so one below zero means outside. Clamping leaves a sum
                    // of at least 1 to divide by: (-.2, .5, .7) becomes (0, .42, .58).
                    if (inside < 0)
                    {
                        // Outside: how many pixels away?
                        var near = MathF.Min(Off(at, pa, pb), MathF.Min(Off(at, pb, pc), Off(at, pc, pa)));
                        if (near > margin) continue;
                        (u, v, w) = (MathF.Max(u, 0), MathF.Max(v, 0), MathF.Max(w, 0));
                        (u, v, w) = (u / (u + v + w), v / (u + v + w), w / (u + v + w));
                        inside = -near;
                    }
                    var i = y * size + x;
                    // Nearness is -1e9 where nothing was painted, minus the distance in pixels on
                    // the margin, and zero or more inside. So -.5 replaces -2, any inside replaces
                    // both, and the first triangle to contain a pixel keeps it.
                    if (nearness[i] >= 0 || nearness[i] >= inside) continue;
                    nearness[i] = inside;
                    var spot = new Spot(
                        net.Places[a] * u + net.Places[b] * v + net.Places[c] * w,
                        normals[a] * u + normals[b] * v + normals[c] * w,
                        pattern.Flat[a] * u + pattern.Flat[b] * v + pattern.Flat[c] * w,
                        edges[a] * u + edges[b] * v + edges[c] * w,
                        pattern.Pieces[a] % 2 == 0,
                        pattern.Swings(a));
                    colors[i] = print(spot) with { A = height(spot) };
                }
        }
    }

    static float Off(Vector2 at, Vector2 from, Vector2 to)
    {
        var way = to - from;
        // Clamped to stay between the ends; the tiny floor avoids dividing zero by zero when they
        // coincide.
        var share = Math.Clamp(Vector2.Dot(at - from, way) / MathF.Max(way.LengthSquared(), 1e-9f), 0, 1);
        return Vector2.Distance(at, from + way * share);
    }

    // The empty rest of the picture takes the cloth's colour: far away everything melts into it.
    static Engine.Color Average(Engine.Color[] colors, float[] nearness)
    {
        var (sum, count) = (Vector4.Zero, 0);
        for (var i = 0; i < colors.Length; i++)
        {
            if (nearness[i] < -1e8f) continue;
            sum += colors[i].Vector;
            count++;
        }
        return count > 0 ? new(sum.X / count, sum.Y / count, sum.Z / count, sum.W / count) : Engine.Color.White;
    }
}
