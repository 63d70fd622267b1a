using Engine;
using SkiaSharp;
using Studio.People;
using Studio.Toys;

namespace Studio.Wardrobe;

/// <summary>Each thing to wear is photographed alone, as if somebody stood in it.</summary>
static class Icons
{
    const int Pixels = 260;

    public static SKBitmap Photograph(Model model, View view)
    {
        // Whose flag it will bear isn't known yet.
        foreach (var mesh in model.Meshes) mesh.Parts = [.. mesh.Parts.Where(part => !part.Material.StartsWith("flag", StringComparison.Ordinal))];
        Vector3[] places = [.. model.Meshes.SelectMany(mesh => mesh.Positions)];
        // Long sleeves hang down and long legs stand apart, so that there is much to see of each thing.
        var (sleeves, trousers) = (places.Max(at => at.X) > .40f, places.Max(at => at.Y) > .7f && places.Min(at => at.Y) < .45f);
        var toy = new Toy().Seat(model, Sitting.Pose.Standing(Skeleton.Bones, view.Arms ?? (sleeves ? 74 : 52), trousers ? 9 : 0));
        var lens = new Lens(default, view.Turn, view.Tilt, 2000);
        if (view.Pair) Together(toy, lens);
        float left = float.MaxValue, low = left, right = -left, high = -left;
        foreach (var triangle in toy.Triangles)
            foreach (var corner in (ReadOnlySpan<Toy.Corner>)[triangle.A, triangle.B, triangle.C])
            {
                float x = Vector3.Dot(corner.Place, lens.Right), y = Vector3.Dot(corner.Place, lens.Up);
                (left, right, low, high) = (MathF.Min(left, x), MathF.Max(right, x), MathF.Min(low, y), MathF.Max(high, y));
            }
        // Square, with a little air on all sides.
        var half = MathF.Max(right - left, high - low) / 2 * 1.06f;
        float middleX = (left + right) / 2, middleY = (low + high) / 2;
        // The sun shines over the same shoulder from wherever it is seen.
        var sun = Lights.Day with { SunFrom = Vector3.Transform(Lights.Day.SunFrom, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(view.Turn - new View().Turn))) };
        using var photo = Photo.Take(toy, lens, sun, new SKRect(middleX - half, middleY + half, middleX + half, middleY - half), Pixels / (half * 2), 28);
        return Outlined(photo);
    }

    /// <summary>What is worn left and right lies side by side, one a little higher.</summary>
    static void Together(Toy toy, Lens lens)
    {
        var sides = toy.Triangles.ToLookup(triangle => triangle.A.Place.X > 0);
        (float Left, float Right, float Low, float High) Edges(bool side)
        {
            Vector3[] places = [.. sides[side].SelectMany(triangle => (Vector3[])[triangle.A.Place, triangle.B.Place, triangle.C.Place])];
            float[] across = [.. places.Select(at => Vector3.Dot(at, lens.Right))], up = [.. places.Select(at => Vector3.Dot(at, lens.Up))];
            return (across.Min(), across.Max(), up.Min(), up.Max());
        }
        var (one, other) = (Edges(false), Edges(true));
        float wide = one.Right - one.Left, high = one.High - one.Low;
        var way = lens.Right * (one.Right + wide * .12f - other.Left) + lens.Up * (one.Low - high * .25f - other.Low);
        way -= lens.Forward * Vector3.Dot(sides[true].First().A.Place + way - sides[false].First().A.Place, lens.Forward);
        Toy.Corner Moved(Toy.Corner corner) => corner with { Place = corner.Place + way };
        toy.Triangles.RemoveAll(triangle => triangle.A.Place.X > 0);
        toy.Triangles.AddRange(sides[true].Select(triangle => triangle with { A = Moved(triangle.A), B = Moved(triangle.B), C = Moved(triangle.C) }));
    }

    /// <summary>A soft line round it: white things must not vanish on a light panel.</summary>
    static SKBitmap Outlined(SKBitmap photo)
    {
        var icon = new SKBitmap(new SKImageInfo(photo.Width, photo.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(icon);
        using var line = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 1, 1.6f, 1.6f, new SKColor(0x7A3F2A78)) };
        canvas.Clear();
        canvas.DrawBitmap(photo, 0, 0, SKSamplingOptions.Default, line);
        return icon;
    }
}

/// <summary>From where a thing looks best, how far its sleeves hang down, and whether it is a pair worn far from each other.
/// `Turn` goes round her to her left, in degrees, where `Hair.On` goes to her right.</summary>
sealed record View(float Turn = 24, float Tilt = 8, float? Arms = null, bool Pair = false);
