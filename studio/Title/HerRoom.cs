/*
 * Makes one backdrop for each girl at each hour. Worlds pairs the tastes with Outside.Hours and
 * hands the wanted pairs to World, which furnishes a Toy with wallpaper, shelves and a window,
 * photographs it, and paints the blurred photo with a wash of her colour and a light behind her
 * head. Size, view and canvas come from Rooms, so these pictures match the ones made there.
 * Shelves and Window get a Toy already moved to the wall, so their depths count from it.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>Where a girl's face is made: the corner of her own room, out of focus, in the opposite of her clothes' colours. The wall behind her
/// head is empty, and what stands beside it is still seen when the eye comes as near as it can.</summary>
static class HerRoom
{
    const float Wall = -300;

    /// <summary>How far above the picture's middle her head is.</summary>
    const float HeadAbove = 90;

    static readonly Stuff White = Stuff.Plastic(new(0xFFFFF8F2)), Gold = Stuff.Metal(Palette.Gold);

    /// <summary>A light without a colour of its own: it's the walls that are hers.</summary>
    static readonly Lights Morning = new(Vector3.Normalize(new(-0.5f, 0.8f, 0.95f)), new Vector3(1, 0.93f, 0.82f) * 0.46f, 0.2f,
        way => Vector3.Lerp(new(0.68f, 0.65f, 0.68f), new(0.76f, 0.76f, 0.80f), Math.Clamp(0.5f + way.Y * 0.5f, 0, 1)));

    /// <summary>What is hers: the wall's colours come from her world, and by day the sky before her window, too.</summary>
    sealed record Taste(Game.GameRoleID Who, uint SkyAbove, uint SkyBelow, SKColor[] Things);

    /// <summary>
    /// Things needs at least four colours, because Shelves picks them by the indices 0 to 3. The
    /// two sky colours count only by day; at other hours Outside uses its own.
    /// </summary>
    static readonly Taste[] tastes =
    [
        new(Game.GameRoleID.Ava,  0xFFBFE6FF, 0xFFF4FBFF, [Palette.Pink, Palette.Sun, Palette.White, Palette.Violet]),
        new(Game.GameRoleID.Mary, 0xFFA6E6EE, 0xFFFFF3C4, [Palette.Teal, Palette.White, Palette.Coral, Palette.Sky]),
        new(Game.GameRoleID.Judi, 0xFFBFD9FF, 0xFFFFE6F0, [Palette.Sky, Palette.White, Palette.Sun, Palette.Violet]),
        new(Game.GameRoleID.Cate, 0xFF8E86E8, 0xFFFFD0E6, [Palette.Sun, Palette.Teal, Palette.White, Palette.Pink]),
    ];

    [Makes("backdrop/worlds", OneByOne = true)]
    static void Worlds(Output to)
    {
        // The pattern "is var path" matches whatever the text is and only names it. Wants is asked
        // before World runs, so a picture nobody wants costs no photograph. By day the hour's name
        // is empty and the path ends with the world's name.
        foreach (var taste in tastes)
            foreach (var outside in Outside.Hours)
                if ("Backdrop/" + Game.ShapingSceneManager.WorldOf(taste.Who) + outside.Name is var path && to.Wants(path)) to.Photograph(path, World(taste, outside));
    }

    static SKBitmap World(Taste taste, Outside outside)
    {
        var room = new Toy();
        var (upper, lower, _) = Game.GirlWorld.ColorsOf(taste.Who);
        Paper(room, Palette.Of(upper), Palette.Of(lower));
        Shelves(room.At(-385, 0, Wall), taste.Things);
        Window(room.At(450, 0, Wall), taste, outside, Palette.Of(upper).Lighter(0.42f));
        // The photo may be disposed at the end of this method because Painted calls its drawing
        // action before it returns.
        using var photo = Photo.Take(room, new Lens(default, 0, 0, 1500, Room: true), Morning, Rooms.View, Rooms.Scale, 12);
        return Rooms.Painted(canvas =>
        {
            Cover.Soft(canvas, photo, 4.6f);
            // The wash lies over the whole photo, and the light comes after it so that it isn't
            // tinted. The canvas counts y downwards, hence the minus before HeadAbove.
            canvas.Fill(Shape.Box(-Rooms.Width / 2, -Rooms.Height / 2, Rooms.Width, Rooms.Height), Palette.Of(upper).Fade(0.2f));
            canvas.Fill(Shape.Circle(0, -HeadAbove, 250), Palette.WarmWhite.Fade(0.34f), 110);
        });
    }

    static void Paper(Toy room, SKColor upper, SKColor lower)
    {
        Vector3 above = Stuff.Linear(upper.Lighter(0.1f)), below = Stuff.Linear(lower);
        // The colours mix by height: 0.45 at y = 0, all lower colour below -405, all upper colour
        // above 495. Stripes are 124 wide, each second one at 0.93 of the brightness; the added
        // 3000 keeps the stripe number positive from -2200 on.
        var paper = new Stuff(above, 0)
        {
            Paint = at => Vector3.Lerp(below, above, Math.Clamp(0.45f + at.Y / 900, 0, 1)) * ((int)MathF.Floor((at.X + 3000 + 62) / 124) % 2 == 0 ? 1 : 0.93f),
        };
        room.Flat(paper, new(-2200, -900, Wall), new(2200, -900, Wall), new(2200, 900, Wall), new(-2200, 900, Wall));
    }

    /// <summary>Three boards with what she likes; a bear looks over to her.</summary>
    static void Shelves(Toy wall, SKColor[] colours)
    {
        Stuff[] things = [.. colours.Select(Stuff.Plastic)];
        // Boards are 22 thick and rise from their own height, so their tops are at -188, 52 and
        // 292. The things below are placed at these numbers and must move with the boards.
        foreach (var y in (int[])[-210, 30, 270]) wall.At(0, y, 55).Box(460, 22, 110, 8, White);

        SickRoom.Bear(wall.At(146, 52, 60, turn: 22, size: 3.2f));
        Books(wall.At(-170, 52, 50), things, 5);
        Cup(wall.At(-10, 52, 60, size: 1.1f));

        Books(wall.At(60, 292, 50), [things[2], things[0], things[3]], 5);
        Rooms.Plant(wall.At(-110, 292, 60, size: 0.8f), White);

        wall.Ball(150, -188 + 62, 62, 62, things[0], detail: 36);
        Books(wall.At(-60, -188, 50), [things[1], things[3], things[0]], 6);
    }

    static void Books(Toy board, Stuff[] covers, int count)
    {
        // Heights vary without chance: i * 37 % 46 runs 0, 37, 28, 19, 10, so the books are 118,
        // 155, 146, 137 and 128 high. The step of 27 leaves 3 units between them, and the last one
        // leans. Covers mustn't be empty, as its length is the divisor.
        for (var i = 0; i < count; i++) board.At(i * 27, 0, 0, lean: i == count - 1 ? 9 : 0).Box(24, 118 + i * 37 % 46, 80, 5, covers[i % covers.Length]);
    }

    static void Cup(Toy cup)
    {
        // The pairs are radius and height: up the outside to the rim at 128, then back inside to
        // the middle at 90, which leaves the cup hollow.
        cup.Turned(3, Gold, (0, 0), (34, 0), (34, 14), (9, 26), (9, 52), (38, 76), (46, 128), (38, 128), (0, 90));
        foreach (var side in (int[])[-1, 1]) cup.Rod(5, Gold, new(side * 42, 118, 0), new(side * 68, 106, 0), new(side * 62, 76, 0), new(side * 34, 72, 0));
    }

    /// <summary>Its near curtain hangs beside her even from close up.</summary>
    static void Window(Toy wall, Taste taste, Outside outside, SKColor curtain)
    {
        const float half = 170, low = -190, high = 430;
        // The sky's paint compares heights with low and high, which fits because the window's Toy
        // is placed at height 0.
        var sky = outside.Sky(new(taste.SkyAbove), new(taste.SkyBelow), low, high, 0.12f);
        wall.At(0, 0, 4).Flat(sky, new(-half, low, 0), new(half, low, 0), new(half, high, 0), new(-half, high, 0));
        foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(-70, 40, 34), (-25, 58, 46), (30, 42, 36), (60, 250, 30), (100, 262, 38), (140, 250, 28)])
            wall.At(x, y, 8).Stretched(1, 0.75f, 0.1f).Ball(0, 0, 0, r, outside.IsNight ? Stuff.Matt(outside.Clouds) : Stuff.Light(outside.Clouds, 0.3f), detail: 24);
        if (outside.IsNight)
            foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(-120, 390, 7), (-40, 330, 9), (-95, 215, 8), (60, 370, 8), (125, 330, 6), (-140, 140, 7), (70, 170, 9), (135, 90, 7), (-60, -60, 7), (50, -40, 8), (125, -90, 6), (-125, -100, 8)])
                wall.Ball(x, y, 6, r, Stuff.Light(Palette.White, 1), detail: 10);
        foreach (var x in (float[])[-half, 0, half]) wall.At(x, low, 14).Box(x == 0 ? 14 : 24, high - low, 22, 6, White);
        foreach (var y in (float[])[low, 120, high]) wall.At(0, y, 14).Box(2 * half, y == 120 ? 14 : 24, 22, 6, White);
        wall.At(0, low - 22, 40).Box(2 * half + 70, 22, 90, 8, White);
        var cloth = Stuff.Matt(curtain);
        // The outer edge stays at half + 62 = 232. The inner one is at 112 above and below and at
        // 142 halfway up, where the sine takes 30 off the width. The cloth spans -260 to 480, just
        // past the rod at 476.
        foreach (var side in (float[])[-1, 1])
            wall.Sheet(60, 14, (u, v) => new(side * (half + 62 - u * (120 - 30 * MathF.Sin(v * MathF.PI))), low - 70 + v * (high - low + 120), 66 + 20 * MathF.Sin(u * 26)), cloth);
        wall.Rod(8, Gold, new(-half - 90, high + 46, 62), new(half + 90, high + 46, 62));
    }
}
