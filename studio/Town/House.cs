using Game;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// <summary>One of the ten houses. X and Y are the picture's middle; Lift is how far that lies above the middle of the house's floor.</summary>
sealed record House(VimoSceneID Scene, float X, float Y, float Lift, float Turn, float Size, Action<Toy> Build)
{
    public static readonly House[] All =
    [
        new(VimoSceneID.SummerBeach, -1120,   75, 46,  12, 1.15f, Halls.Beach),
        new(VimoSceneID.Spa,          -805,  126, 42,   0, 1.18f, Salons.Spa),
        new(VimoSceneID.Dressup,      -477,  126, 62, -22, 1.12f, Salons.Dressup),
        new(VimoSceneID.Gym,           276,  126, 44, -20, 1.15f, Halls.Gym),
        new(VimoSceneID.CoverShoot,    850,  126, 34,  18, 1.15f, Halls.Photo),
        new(VimoSceneID.Contest,      -219,   23, 68,   0, 1.10f, Halls.Arena),
        new(VimoSceneID.NailSalon,     564,  -23, 50, -12, 1.22f, Salons.Nails),
        new(VimoSceneID.Makeup,       -830, -133, 47,  -8, 1.18f, Salons.Makeup),
        new(VimoSceneID.Hairsalon,    -451, -126, 56,  22, 1.12f, Salons.Hair),
        new(VimoSceneID.Clinic,        297, -126, 40,  20, 1.15f, Halls.Clinic),
    ];

    /// <summary>The name of its picture.</summary>
    public string Name => Scene.ToString();

    /// <summary>Where its door stands on the ground: the closer to the viewer, the later it is drawn.</summary>
    public float Floor => Y - Lift * Size;

    /// <summary>The way out of its door.</summary>
    public Vector3 Before => new(MathF.Sin(float.DegreesToRadians(Turn)), 0, MathF.Cos(float.DegreesToRadians(Turn)));

    public bool Arena => Scene == VimoSceneID.Contest;

    /// <summary>True where a tree of this size would stand before the house, or hide its sign.</summary>
    public bool Needs(float x, float y, float wide, float high) =>
        MathF.Abs(x - X) < wide + (Arena ? 150 : 112) * Size && y < Y + 95 && y + high > Y - (Arena ? 165 : 105) * Size;

    [Makes("town/houses", OneByOne = true)]
    static void Sprites(Output to)
    {
        foreach (var house in All)
            foreach (var hour in Hour.All.Where(hour => to.Wants($"Map/{house.Name}{hour.Name}")))
            {
                using var picture = house.Portrait(hour);
                to.From($"studio/Town/{house.Build.Method.DeclaringType!.Name}.cs {house.Build.Method.Name}").Png($"Map/{house.Name}{hour.Name}", picture);
            }
    }

    SKBitmap Portrait(Hour hour)
    {
        var toy = new Toy();
        Build(toy.At(0, 0, 0, Turn, size: Size));
        hour.Lit(toy).Lawn();
        var (reach, middle, size) = (hour.Reach, Lift * Size, hour.Detail);
        using var photo = Photo.Take(toy, Map.FromAbove, hour.On(this), new SKRect(-reach, middle + reach, reach, middle - reach), Picture.Scale * size, hour.IsDay ? 32 : 8);
        reach *= size;
        return Picture.Centred(reach * 2, canvas =>
        {
            canvas.DrawBitmap(photo, new SKRect(-reach, -reach, reach, reach), SKSamplingOptions.Default);
            if (!hour.IsDay) FadeOut(canvas, reach);
        });
    }

    /// <summary>Long shadows don't end at the picture's edge.</summary>
    static void FadeOut(SKCanvas canvas, float reach)
    {
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-1, 0), (1, 0), (0, -1), (0, 1)])
        {
            using var edge = new SKPaint
            {
                BlendMode = SKBlendMode.DstIn,
                Shader = Effects.Gradient(new(x * reach, y * reach), new(x * reach * 0.8f, y * reach * 0.8f),
                    [.. Enumerable.Range(0, 9).Select(i => Palette.White.Fade(Motion.Curves.Ease(i / 8f)))]),
            };
            canvas.DrawRect(-reach, -reach, 2 * reach, 2 * reach, edge);
        }
    }
}
