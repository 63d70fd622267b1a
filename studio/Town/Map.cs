using System.Threading.Tasks;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// The strip of ten houses that the player scrolls through. Positions are canvas units from its middle, y up.
static class Map
{
    const float Tilt = 30, GroundScale = 1.5f;
    static readonly Lens FromAbove = new(default, 0, Tilt, 3000);

    /// X and Y are the picture's middle; Lift is how far that lies above the middle of the house's floor.
    sealed record House(string Name, int Scene, float X, float Y, float Lift, float Turn, float Size, Action<Toy> Build);

    static readonly House[] Houses =
    [
        new("SummerBeach", 30, -1120,   75, 46,  12, 1.15f, Town.Houses.Beach),
        new("Spa",         24,  -805,  126, 42,   0, 1.18f, Town.Houses.Spa),
        new("Dressup",      3,  -477,  126, 62, -22, 1.12f, Town.Houses.Dressup),
        new("Gym",         26,   276,  126, 44, -20, 1.15f, Town.Houses.Gym),
        new("CoverShoot",  14,   850,  126, 34,  18, 1.15f, Town.Houses.Photo),
        new("Contest",     13,  -219,   23, 68,   0, 1.10f, Town.Houses.Arena),
        new("NailSalon",   23,   564,  -23, 50, -12, 1.22f, Town.Houses.Nails),
        new("Makeup",      27,  -830, -133, 47,  -8, 1.18f, Town.Houses.Makeup),
        new("Hairsalon",   20,  -451, -126, 56,  22, 1.12f, Town.Houses.Hair),
        new("Clinic",      25,   297, -126, 40,  20, 1.15f, Town.Houses.Clinic),
    ];

    [Makes("town/ground")]
    static void Ground(Output to)
    {
        using var strip = Strip(GroundScale, 16);
        var width = strip.Width / 3;
        for (var i = 0; i < 3; i++)
        {
            using var tile = new SKBitmap();
            strip.ExtractSubset(tile, SKRectI.Create(i * width, 0, width, strip.Height));
            to.Png($"Map/ground_{i + 1}", tile.Copy());
        }
    }

    static SKBitmap Strip(float scale, int samples)
    {
        using var scene = Toys.Photo.Take(Landscape(new Land()), FromAbove, Lights.Day, new SKRect(-Land.Width / 2, Land.Height / 2, Land.Width / 2, -Land.Height / 2), scale, samples);
        var strip = new SKBitmap(new SKImageInfo(scene.Width, scene.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(strip);
        canvas.Scale(scale);
        Sky(canvas);
        canvas.SaveLayer();
        canvas.Scale(1 / scale);
        canvas.DrawBitmap(scene, 0, 0, SKSamplingOptions.Default);
        canvas.Scale(scale);
        using var haze = new SKPaint { BlendMode = SKBlendMode.SrcATop, Shader = Effects.Gradient(new(0, 40), new(0, 250), new SKColor(0xFFE4F4FF).Fade(0.3f), new SKColor(0xFFE4F4FF).Fade(0)) };
        canvas.DrawRect(0, 0, Land.Width, 270, haze);
        canvas.Restore();
        return strip;
    }

    static void Sky(SKCanvas canvas)
    {
        canvas.Fill(Shape.Box(0, 0, Land.Width, 140), new SKColor(0xFF74CDF6), new SKColor(0xFFBFEBF9), new SKColor(0xFFFFF1E2));
        foreach (var (height, colour, seed) in new[] { (34f, 0xFFC7D4F5u, 1f), (52, 0xFFB4E0DFu, 2.3f) })
        {
            var line = "M430 140";
            for (var x = 430; x <= Land.Width; x += 8)
                line += $" L{x} {height + 16 * MathF.Sin(x * 0.007f + seed) + 9 * MathF.Sin(x * 0.019f * seed) + 90 * MathF.Pow(MathF.Max(0, (660 - x) / 230f), 2):0.0}";
            canvas.Fill(Shape.Path(line + $" L{Land.Width} 140 Z"), new SKColor(colour));
        }
    }

    static Toy Landscape(Land land)
    {
        var toy = new Toy();
        var ground = new Stuff(default, 0) { Paint = land.ColourAt };
        toy.Sheet(200, 130, (u, v) =>
        {
            float x = (u - 0.5f) * 3400, z = 1000 - v * 1800;
            return new(x, Land.HeightAt(x, z), z);
        }, ground);

        toy.At(45, 0, 160).Fountain();
        toy.At(1235, -2, 180, 35).Swan();
        toy.At(1120, -2, 270, -60).Swan();
        toy.At(1320, -2, 330, 20).Boat(Palette.Pink);
        toy.At(-1350, -2, -330, -15).Boat(Palette.Sun);
        toy.At(-1370, -2, 330, 25).Boat(Palette.Pink);
        toy.At(1215, 0, -250, -18, size: 1.15f).Wheel();
        toy.At(1075, 0, -130).Playground();
        toy.At(-985, 0, 120, -12).IceCream();
        toy.At(480, Land.HeightAt(480, -440), -440, 20).Windmill();
        foreach (var (x, z, turn) in new[] { (-790f, -420f, 30f), (-750, -445, -50), (-830, -450, 100), (-40, -420, 60), (-80, -450, -30), (205, -440, 40), (240, -415, 190) })
            toy.At(x, Land.HeightAt(x, z), z, turn).Sheep();
        foreach (var (x, z) in new[] { (-70f, 270f), (160, 270), (170, 40), (-720, 52), (-570, 62), (390, 76), (690, 34), (-960, 84), (-730, 540), (-110, 440), (190, 490), (530, 450), (940, 110), (110, -20) }) toy.At(x, 0, z).Lamp();
        foreach (var (x, z, turn) in new[] { (-30f, 305f, 15f), (120, 305, -15), (-20, 25, 0), (960, 260, 60), (-560, 440, 0) }) toy.At(x, 0, z, turn).Bench();
        Plant(toy, land);
        return toy;
    }

    /// Trees where there is room: never on a street, in the water, or where a house that stands behind would be drawn over them.
    static void Plant(Toy toy, Land land)
    {
        var dice = new Dice("town/trees");
        var taken = land.Roads.Grow(18).Join(land.Lake.Grow(26)).Join(land.Sea.Grow(24));
        var planted = new List<Vector2> { new(45, 160), new(480, -440) };
        for (var i = 0; i < 9000; i++)
        {
            float x = dice.Between(-1440, 1440), z = dice.Between(-550, 790), space = dice.Between(32, 60);
            var wild = z < -330 || z > 590 || x > 930;
            var grove = MathF.Sin(x * 0.011f + 1.3f) + MathF.Sin(z * 0.013f + x * 0.005f) + MathF.Sin(x * 0.027f);
            if (grove < (wild ? 0.25f : -0.4f) || dice.Next() < 0.3f) continue;
            if (taken.Contains(x, z) || planted.Any(other => Vector2.Distance(other, new(x, z)) < space) || Hidden(x, -z / 2, 34, 75)) continue;
            if (Vector2.Distance(new(45, 160), new(x, z)) < 210 || Land.Fields.Any(field => Vector2.Distance(field, new(x, z)) < 90)) continue;
            if (x is > 960 and < 1340 && z is > -270 and < -20) continue;
            planted.Add(new(x, z));
            var spot = toy.At(x, Land.HeightAt(x, z), z, dice.Between(0, 360));
            if (land.Beach.Contains(x, z)) spot.Palm(dice);
            else if (dice.Next() < (wild ? 0.2f : 0.5f)) spot.Bush(dice.Between(8, 13), dice.Of<SKColor?>(null, Palette.Pink, Palette.White, Palette.Sun));
            else if (dice.Next() < 0.28f) spot.Pine(dice);
            else spot.Tree(dice, dice.Next() < 0.3f);
        }
        for (var i = 0; i < 700; i++)
        {
            float x = dice.Between(-1400, 1400), z = dice.Between(-330, 760);
            if (!taken.Contains(x, z) && !land.Beach.Contains(x, z)) toy.At(x, 0, z).Flowers(dice, 5, 15);
        }
    }

    static bool Hidden(float x, float y, float wide, float high) => Houses.Any(house =>
        MathF.Abs(x - house.X) < wide + (house.Name == "Contest" ? 150 : 112) * house.Size && y < house.Y + 95 && y + high > house.Y - (house.Name == "Contest" ? 165 : 105) * house.Size);

    [Makes("town/houses")]
    static void Sprites(Output to)
    {
        foreach (var house in Houses)
        {
            using var picture = Portrait(house, 32);
            to.Png($"Map/{house.Name}", picture);
        }
    }

    static SKBitmap Portrait(House house, int samples)
    {
        var toy = new Toy();
        house.Build(toy.At(0, 0, 0, house.Turn, size: house.Size));
        toy.Lawn();
        const float reach = 220;
        var middle = house.Lift * house.Size;
        using var photo = Toys.Photo.Take(toy, FromAbove, Lights.Day, new SKRect(-reach, middle + reach, reach, middle - reach), Picture.Scale, samples);
        return Picture.Centred(reach * 2, canvas => canvas.DrawBitmap(photo, new SKRect(-reach, -reach, reach, reach), SKSamplingOptions.Default));
    }

    /// What moves: small pictures, some of them in frames that repeat.
    [Makes("town/life")]
    static void Life(Output to)
    {
        for (var frame = 0; frame < 8; frame++)
        {
            to.Png($"Map/fountain_{frame + 1}", Snap(new Toy().Splash(frame / 8f), 110, 40, 48, 0.92f));
            to.Png($"Map/flag_{frame + 1}", Snap(new Toy().At(-20, 0, 0).Flag(frame / 8f, Palette.Pink), 60, 0, 48));
        }
        foreach (var (i, width) in new[] { (1, 230f), (2, 170), (3, 120) })
            to.Png($"Map/cloud_{i}", Snap(new Toy().Cloud(new Dice($"town/cloud {i}"), width), width * 1.2f, width * 0.1f, 48));
        to.Png("Map/balloon", Snap(new Toy().At(0, 0, 0, 12, size: 0.8f).Balloon(), 170, 62, 48));
        to.Png("Map/glint", Picture.Centred(40, canvas =>
        {
            var star = Shape.Path("M0 -15 Q1.5 -1.5 15 0 Q1.5 1.5 0 15 Q-1.5 1.5 -15 0 Q-1.5 -1.5 0 -15 Z");
            canvas.Fill(star, Palette.White.Fade(0.8f), 3);
            canvas.Fill(star, Palette.White);
        }));
        to.Png("Map/front_1", Snap(new Toy().At(0, 0, 0, size: 2.1f).Tree(new Dice("town/front 1"), blossom: true), 190, 70, 48));
        to.Png("Map/front_2", Snap(new Toy().At(0, 0, 0, size: 2.1f).Tree(new Dice("town/front 2")), 190, 70, 48));
        to.Png("Map/front_3", Snap(new Toy().At(0, 0, 0, size: 2.1f).Pine(new Dice("town/front 3")), 190, 70, 48));
    }

    /// A picture without ground; its middle lies the given height above the toy's foot.
    static SKBitmap Snap(Toy toy, float size, float middle, int samples, float cover = 1)
    {
        var half = size / 2;
        using var photo = Toys.Photo.Take(toy, FromAbove, Lights.Day, new SKRect(-half, middle + half, half, middle - half), Picture.Scale, samples);
        using var paint = new SKPaint { Color = Palette.White.Fade(cover) };
        return Picture.Centred(size, canvas => canvas.DrawBitmap(photo, new SKRect(-half, -half, half, half), SKSamplingOptions.Default, paint));
    }

    /// One row for each thing on the map, lowest first; a house names the scene behind its door.
    /// Pictures in frames are called name_1, name_2 and so on.
    [Makes("town/layout", Round = 1)]
    static void Layout(Output to)
    {
        var rows = new List<string> { "name,x,y,width,height,layer,scene,frames" };
        void Row(string name, float x, float y, string layer, int scene = 0, int frames = 0, float scale = Picture.Scale)
        {
            var file = Path.Combine(Output.Content, "Map", frames > 0 ? $"{name}_1.png" : $"{name}.png");
            var size = SKBitmap.DecodeBounds(file);
            rows.Add(FormattableString.Invariant($"{name},{x:0.#},{y:0.#},{size.Width / scale:0.#},{size.Height / scale:0.#},{layer},{scene},{frames}"));
        }

        for (var i = 0; i < 3; i++) Row($"ground_{i + 1}", (i - 1) * Land.Width / 3, 0, "ground", scale: GroundScale);
        Row("fountain", 45, OnScreen(0, 160) + 40, "water", frames: 8);
        foreach (var (x, y) in new[] { (-1370f, 240f), (-1300, 140), (-1390, 60), (-1340, -70), (-1385, -200), (-1260, -250), (-1310, -330), (1130, -60), (1210, -160), (1290, -50), (1350, -120), (1390, -210), (1180, -220) })
            Row("glint", x, y, "water");
        foreach (var (i, x, y) in new[] { (1, -1230f, 338f), (3, -930, 352), (2, -380, 350), (1, 180, 352), (3, 520, 340), (2, 980, 350), (3, 1300, 338) })
            Row($"cloud_{i}", x, y, "cloud");
        Row("balloon", 130, 285, "cloud");
        foreach (var house in Houses.OrderByDescending(house => house.Y - house.Lift * house.Size)) Row(house.Name, house.X, house.Y, "house", house.Scene);
        var arena = Houses.Single(house => house.Name == "Contest");
        foreach (var side in (int[])[-1, 1])
            Row("flag", arena.X + side * 122 * arena.Size + 23, arena.Y + (OnScreen(160, 20) - arena.Lift) * arena.Size, "flag", frames: 8);
        foreach (var (i, x) in new[] { (2, -1010f), (1, -890), (3, -540), (2, -300), (1, 250), (3, 390), (2, 640), (1, 1010), (2, 1130), (3, 1330) })
            Row($"front_{i}", x, -372, "front");
        to.Text("Map/layout.csv", string.Join('\n', rows) + "\n");
    }

    /// How high something at this height and depth stands in the picture.
    static float OnScreen(float height, float depth) => height * MathF.Cos(Tilt * MathF.PI / 180) - depth * MathF.Sin(Tilt * MathF.PI / 180);

    /// The whole strip put together as the game does it, and what a window shows of it.
    [Makes("sheets/town", Round = 9)]
    static void Sheet(Output to)
    {
        using var strip = new SKBitmap((int)Land.Width, (int)Land.Height);
        using (var canvas = new SKCanvas(strip))
            foreach (var row in File.ReadLines(Path.Combine(Output.Content, "Map", "layout.csv")).Skip(1).Select(line => line.Split(',')))
            {
                using var picture = SKBitmap.Decode(Path.Combine(Output.Content, "Map", row[7] == "0" ? $"{row[0]}.png" : $"{row[0]}_1.png"));
                var n = row[1..5].Select(float.Parse).ToArray();
                canvas.DrawBitmap(picture, SKRect.Create(Land.Width / 2 + n[0] - n[2] / 2, Land.Height / 2 - n[1] - n[3] / 2, n[2], n[3]), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        Directory.CreateDirectory(Output.Sheets);
        Save(strip, "town");
        foreach (var (name, left) in new[] { ("left", 0), ("middle", 733), ("right", 1466) })
        {
            using var window = new SKBitmap();
            strip.ExtractSubset(window, SKRectI.Create(left, 16, 1366, 768));
            Save(window, $"town_{name}");
        }
        static void Save(SKBitmap picture, string name)
        {
            using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(Path.Combine(Output.Sheets, $"{name}.png"), data.ToArray());
        }
    }
}
