using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// One of the ten houses. X and Y are the picture's middle; Lift is how far that lies above the middle of the house's floor.
sealed record House(string Name, int Scene, float X, float Y, float Lift, float Turn, float Size, Action<Toy> Build)
{
    public static readonly House[] All =
    [
        new("SummerBeach", 30, -1120,   75, 46,  12, 1.15f, Halls.Beach),
        new("Spa",         24,  -805,  126, 42,   0, 1.18f, Salons.Spa),
        new("Dressup",      3,  -477,  126, 62, -22, 1.12f, Salons.Dressup),
        new("Gym",         26,   276,  126, 44, -20, 1.15f, Halls.Gym),
        new("CoverShoot",  14,   850,  126, 34,  18, 1.15f, Halls.Photo),
        new("Contest",     13,  -219,   23, 68,   0, 1.10f, Halls.Arena),
        new("NailSalon",   23,   564,  -23, 50, -12, 1.22f, Salons.Nails),
        new("Makeup",      27,  -830, -133, 47,  -8, 1.18f, Salons.Makeup),
        new("Hairsalon",   20,  -451, -126, 56,  22, 1.12f, Salons.Hair),
        new("Clinic",      25,   297, -126, 40,  20, 1.15f, Halls.Clinic),
    ];

    /// Where its door stands on the ground: the closer to the viewer, the later it is drawn.
    public float Floor => Y - Lift * Size;

    public bool Arena => Scene == 13;

    /// True where a tree of this size would stand before the house, or hide its sign.
    public bool Needs(float x, float y, float wide, float high) =>
        MathF.Abs(x - X) < wide + (Arena ? 150 : 112) * Size && y < Y + 95 && y + high > Y - (Arena ? 165 : 105) * Size;

    [Makes("town/houses")]
    static void Sprites(Output to)
    {
        foreach (var house in All)
        {
            using var picture = house.Portrait();
            to.Png($"Map/{house.Name}", picture);
        }
    }

    SKBitmap Portrait()
    {
        var toy = new Toy();
        Build(toy.At(0, 0, 0, Turn, size: Size));
        toy.Lawn();
        const float reach = 220;
        var middle = Lift * Size;
        using var photo = Photo.Take(toy, Map.FromAbove, Lights.Day, new SKRect(-reach, middle + reach, reach, middle - reach), Picture.Scale, samples: 32);
        return Picture.Centred(reach * 2, canvas => canvas.DrawBitmap(photo, new SKRect(-reach, -reach, reach, reach), SKSamplingOptions.Default));
    }
}
