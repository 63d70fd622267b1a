namespace Game;

/// <summary>She alone, as the camera has seen her, and what lies round her on a page: a shadow, or the white edge of a sticker.</summary>
public sealed class Cutout
{
    const int Columns = 41, Rows = 51, Scale = 10;

    readonly float[] cover = new float[Columns * Rows];

    public Picture Picture { get; }
    public Picture Shadow { get; }
    public Picture Edge { get; }

    public Cutout(Picture picture)
    {
        Picture = picture;
        const int width = Columns * Scale, height = Rows * Scale;
        var outline = new float[width * height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                outline[y * width + x] = (picture.Pixels[y * picture.Height / height * picture.Width + x * picture.Width / width] >> 24) / 255f;
                cover[y / Scale * Columns + x / Scale] += outline[y * width + x] / (Scale * Scale);
            }

        Soften(outline, width, height, 3);
        Edge = White(outline, width, height, alpha => (alpha - 0.10f) * 7);
        Soften(outline, width, height, 5);
        Shadow = White(outline, width, height, alpha => alpha);
    }

    /// <summary>How much of a place on the page she covers, from 0 to 1. Her face counts for more. Units from the page's middle.</summary>
    public float Covers(Box place)
    {
        var (sum, count) = (0f, 0);
        var (low, high) = ((place.Min + new Vector2(205, 256)) / Scale, (place.Max + new Vector2(205, 256)) / Scale);
        for (var row = Math.Max((int)low.Y, 0); row < Math.Min(high.Y, Rows); row++)
            for (var column = Math.Max((int)low.X, 0); column < Math.Min(high.X, Columns); column++)
            {
                sum += cover[row * Columns + column] * (row > Rows * 2 / 5 ? 2 : 1);
                count++;
            }
        return count == 0 ? 1 : sum / count;
    }

    /// <summary>Makes a picture soft, as a lens would: three means along both ways come close to that.</summary>
    static void Soften(float[] all, int width, int height, int reach)
    {
        var line = new float[Math.Max(width, height)];
        for (var run = 0; run < 3; run++)
        {
            for (var y = 0; y < height; y++) Mean(all, y * width, 1, width, reach, line);
            for (var x = 0; x < width; x++) Mean(all, x, width, height, reach, line);
        }
    }

    static void Mean(float[] all, int start, int step, int count, int reach, float[] line)
    {
        for (var i = 0; i < count; i++) line[i] = all[start + i * step];
        var sum = 0f;
        for (var i = -reach; i <= reach; i++) sum += line[Math.Clamp(i, 0, count - 1)];
        for (var i = 0; i < count; i++)
        {
            all[start + i * step] = sum / (2 * reach + 1);
            sum += line[Math.Min(i + reach + 1, count - 1)] - line[Math.Max(i - reach, 0)];
        }
    }

    static Picture White(float[] all, int width, int height, Func<float, float> alpha)
    {
        var picture = new Picture(width, height);
        for (var i = 0; i < all.Length; i++) picture.Pixels[i] = 0xFFFFFF | (uint)(Math.Clamp(alpha(all[i]), 0, 1) * 255 + 0.5f) << 24;
        return picture;
    }
}
