using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// <summary>A time of the day in the town. Land and houses are photographed once for each of them, so that shadows are as long as they
/// should be, and windows and street lamps throw their own light. What moves between them gets its colours from
/// src/Game/Town/TownHour.cs.</summary>
sealed record Hour(string Name, Lights Lights, SKColor[] Sky, SKColor[] Hills, SKColor Haze)
{
    public static readonly Hour Day = new("", Lights.Day, [new(0xFF74CDF6), new(0xFFBFEBF9), new(0xFFFFF1E2)], [new(0xFFC7D4F5), new(0xFFB4E0DF)], new SKColor(0xFFE4F4FF).Fade(0.3f));

    public static readonly Hour[] All =
    [
        Day,
        new("_evening", Shining(new(-1, 0.60f, 0.55f), new Vector3(1.30f, 0.66f, 0.34f) * 0.95f, new(0.50f, 0.30f, 0.36f), new(0.42f, 0.34f, 0.62f), gloss: 2.5f),
            [new(0xFF8E7BE0), new(0xFFFF9FB4), new(0xFFFFD08A)], [new(0xFFE59AC0), new(0xFFC98BC4)], new SKColor(0xFFFFB38A).Fade(0.42f)) { Lamps = 0.7f, Reach = 300 },
        new("_night", Shining(new(0.55f, 1.05f, 0.60f), new Vector3(0.22f, 0.33f, 0.66f) * 0.85f, new(0.15f, 0.12f, 0.29f), new(0.12f, 0.20f, 0.50f), gloss: 0.9f),
            [new(0xFF23246E), new(0xFF3F3F9E), new(0xFF7A5FC0)], [new(0xFF5450A8), new(0xFF3E4796)], new SKColor(0xFF6C6AD0).Fade(0.3f)) { Lamps = 1, Reach = 260, Stars = true },
    ];

    /// <summary>How strongly lamps and windows shine.</summary>
    public float Lamps { get; init; }
    public bool Stars { get; init; }

    /// <summary>From a house's middle to the end of its shadow.</summary>
    public float Reach { get; init; } = 220;

    public bool IsDay => Lamps == 0;

    /// <summary>How fine the pictures by evening and by night are, as a part of those by day.</summary>
    public float Detail => IsDay ? 1 : 0.75f;

    static Lights Shining(Vector3 from, Vector3 sun, Vector3 low, Vector3 high, float gloss) =>
        new(Vector3.Normalize(from), sun, 0.09f, way => Vector3.Lerp(low, high, Math.Clamp(way.Y * 1.2f, 0, 1))) { Window = gloss };

    // ------------------------------------------------------------------ lamps

    static readonly Vector3 amber = Stuff.Linear(new(0xFFFFBE55));
    static readonly Stuff window = Stuff.Light(new(0xFFFFB050), 0.97f);

    Lamp Shine(Vector3 at, float strength, float reach) => new(at, amber * strength, reach);

    /// <summary>What else shines on the land: the fair's wheel, huts on the beach, and swans and boats like lanterns on the water.</summary>
    static readonly (Vector3 At, float Strength, float Reach)[] others =
    [
        (new(1215, 95, -215), 1.1f, 260), (new(-1120, 70, 0), 0.9f, 330),
        (new(1235, 30, 195), 0.7f, 110), (new(1120, 30, 285), 0.7f, 110), (new(1320, 40, 345), 0.7f, 110), (new(-1350, 40, -315), 0.7f, 110), (new(-1370, 40, 345), 0.7f, 110),
    ];

    /// <summary>Out of the arena's windows, all round it.</summary>
    Lamp FromArena(Vector3 middle) => Shine(middle + new Vector3(0, 120, 0), 0.9f * Lamps, 340);

    /// <summary>On the land: under the street lamps and before every door.</summary>
    public Lights OnLand => IsDay ? Lights : Lights with
    {
        Gilds = 0.68f,
        Lamps =
        [
            .. Landscape.Lamps.Select(at => Shine(new(at.X, 54, at.Y), 1.3f * Lamps, 150)),
            .. House.All.Select(house => Shine(new Vector3(house.X, 40, -2 * house.Floor) + house.Before * 110, 0.8f * Lamps, 190)),
            .. others.Select(one => Shine(one.At, one.Strength * Lamps, one.Reach)),
            FromArena(House.All.Single(house => house.Arena) is var arena ? new(arena.X, 0, -2 * arena.Floor) : default),
        ],
    };

    /// <summary>On a house that stands in the middle: at its door, and for the sign on its roof.</summary>
    public Lights On(House house) => IsDay ? Lights : Lights with
    {
        Lamps =
        [
            Shine(new Vector3(0, 42, 0) + house.Before * 105, 0.9f * Lamps, 120), Shine(new Vector3(0, 170, 0) + house.Before * 90, 0.75f * Lamps * Lamps, 190),
            .. house.Arena ? [FromArena(default)] : Array.Empty<Lamp>(),
        ],
    };

    /// <summary>Windows shine, and so does what is said to by night.</summary>
    public Toy Lit(Toy toy)
    {
        if (!IsDay)
            for (var i = 0; i < toy.Triangles.Count; i++)
                toy.Triangles[i] = toy.Triangles[i] with { Stuff = Lit(toy.Triangles[i].Stuff) };
        return toy;
    }

    Stuff Lit(Stuff stuff) =>
        ReferenceEquals(stuff, Parts.Glass) ? window
        : stuff.Glow > 0 ? stuff with { Glow = 1.3f * Lamps }
        : stuff.ByNight > 0 ? stuff with { Glow = stuff.ByNight * Lamps * Lamps * Lamps }
        : stuff;

    /// <summary>The air round a street lamp, which stands here in the picture.</summary>
    public void Halo(SKCanvas canvas, float x, float y)
    {
        const float radius = 62;
        using var air = new SKPaint
        {
            Shader = Effects.Glow(new(x, y), radius, new SKColor(0xFFFFEBB8).Fade(0.9f * Lamps), new SKColor(0xFFFFB860).Fade(0.30f * Lamps), new SKColor(0xFFFFB860).Fade(0)),
        };
        canvas.DrawCircle(x, y, radius, air);
    }
}
