using Engine;
using SkiaSharp;

namespace Studio.People;

/// <summary>A paint is a function of a place on the face's plane; here it is bent into the pictures that the game lays on her head.</summary>
static class PaintSheet
{
    const int Looks = 2;

    /// <summary>What is drawn with a fine pen needs the larger sheet; soft paint loses nothing on the usual one.</summary>
    public const int Usual = 512, Fine = 1024;

    /// <summary>In hundredths of the face's plane, y down: half of it is drawn, the other half mirrors it.</summary>
    const float Wide = 100, Top = 70, High = 160, Pen = 8;

    public delegate Color Paint(Vector2 face);

    /// <summary>The head's own picture, or the layer round the eyes.</summary>
    public static SKBitmap Bend(Paint paint, bool eyes, int side = Usual)
    {
        var fine = side * Looks;
        float[] across = new float[fine], up = new float[fine];
        for (var i = 0; i < fine; i++)
        {
            var at = (i + .5f) / fine;
            (across[i], up[i]) = eyes ? ((.5f - at) * 1.44f, (at - .5f) * .72f + .04f) : (FaceMap.Face(new(at, .5f)).X, FaceMap.Face(new(.5f, at)).Y);
        }
        return FacePictures.Paint(side, side, at =>
        {
            // Teeth, tongue and ears have their patches at the left; what touches the layer's edge would run over the whole head.
            if (eyes ? MathF.Max(MathF.Abs(at.X - .5f), MathF.Abs(at.Y - .5f)) > .492f : at.X < .07f) return Color.Clear;
            int left = (int)(at.X * side) * Looks, bottom = (int)(at.Y * side) * Looks;
            var sum = Vector4.Zero;
            for (var i = 0; i < Looks * Looks; i++)
            {
                var color = paint(new(across[left + i % Looks], up[bottom + i / Looks]));
                sum += new Vector4(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            }
            return sum.W < .01f ? Color.Clear : new(sum.X / sum.W, sum.Y / sum.W, sum.Z / sum.W, sum.W / (Looks * Looks));
        });
    }

    /// <summary>A paint that is drawn with a pen instead of worked out.</summary>
    public static Paint Drawn(Action<SKCanvas> draw)
    {
        var picture = new SKBitmap(new SKImageInfo((int)(Wide * Pen), (int)(High * Pen), SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear();
            canvas.Scale(Pen);
            canvas.Translate(0, Top);
            draw(canvas);
        }
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()).ToArray();
        int width = picture.Width, height = picture.Height;
        picture.Dispose();
        return face =>
        {
            int x = (int)(MathF.Abs(face.X) * 100 * Pen), y = (int)((Top - face.Y * 100) * Pen);
            if (x >= width || y < 0 || y >= height) return Color.Clear;
            var color = Color.Unpack(pixels[y * width + x]);
            return color.A < .004f ? Color.Clear : new(color.R / color.A, color.G / color.A, color.B / color.A, color.A);
        };
    }

    public static Color Over(Color above, Color below)
    {
        var cover = above.A + below.A * (1 - above.A);
        return cover < .004f ? Color.Clear : Color.Lerp(below, above, above.A / cover).WithAlpha(cover);
    }

    /// <summary>Flakes on three grids turned against each other: a single one looks printed.</summary>
    public static Color Glitter(Color color, Vector2 face, float amount)
    {
        if (amount <= 0 || color.A < .02f) return color;
        foreach (var (cell, filled, turn) in ((float, float, float)[])[(.012f, .34f, .3f), (.018f, .20f, 1.1f), (.030f, .08f, 2f)])
        {
            var (sin, cos) = MathF.SinCos(turn);
            var at = new Vector2(face.X * cos - face.Y * sin, face.X * sin + face.Y * cos) / cell;
            int x = (int)MathF.Floor(at.X), y = (int)MathF.Floor(at.Y);
            var chance = (uint)(x * 73856093 ^ y * 19349663 ^ (int)(turn * 100) * 83492791) * 2654435761u;
            chance ^= chance >> 15;
            if ((chance & 1023) / 1024f > filled * amount) continue;
            var far = Vector2.Distance(at, new(x + .5f, y + .5f));
            var size = .25f + .2f * (chance >> 10 & 255) / 255f;
            if (far < size) color = Color.Lerp(color, Color.White, .45f + .5f * (chance >> 18 & 255) / 255f).WithAlpha(MathF.Min(1, color.A * 1.5f));
        }
        return color;
    }

    /// <summary>Where any paint of a kind lies: yes or no, softness belongs to the paints.</summary>
    public static SKBitmap Mask(IReadOnlyList<SKBitmap> sheets, SKBitmap? without = null)
    {
        const int side = Usual / 2;
        var mask = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var to = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(mask.GetPixelSpan());
        to.Clear();
        foreach (var sheet in sheets)
        {
            var from = sheet.GetPixelSpan();
            var wide = sheet.Width;
            for (var i = 0; i < wide * wide; i++)
                if (from[i * 4 + 3] > 0) to[i / wide * side / wide * side + i % wide * side / wide] = uint.MaxValue;
        }
        if (without == null) return mask;
        var taken = without.GetPixelSpan();
        for (var i = 0; i < to.Length; i++)
            if (taken[i * 4 + 3] > 0) to[i] = 0;
        return mask;
    }
}
