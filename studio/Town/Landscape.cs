/*
 * Builds the model of the land that Map.Strip photographs. Build lays the ground sheet first,
 * coloured and shaped by Land, sets the fixed things on it, and leaves the rest to Plant, which
 * scatters trees, bushes and flowers by trial. Places are ground units with z towards the viewer,
 * while houses are measured in the picture, so Plant converts before it asks them.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// <summary>Everything on the map that stays where it is: hills, boats, lamps, trees.</summary>
static class Landscape
{
    /// <summary>Where street lamps stand, as seen from above.</summary>
    public static readonly Vector2[] Lamps =
    [
        new(-70, 270), new(160, 270), new(170, 40), new(-720, 52), new(-570, 62), new(390, 76), new(690, 34),
        new(-960, 84), new(-730, 540), new(-110, 440), new(190, 490), new(530, 450), new(940, 110), new(110, -20),
    ];

    public static Toy Build(Land land)
    {
        var toy = new Toy();
        var ground = new Stuff(default, 0) { Paint = land.ColourAt };
        toy.Sheet(200, 130, (u, v) =>
        {
            // Runs from -1700 to 1700 and from z = 1000 back to -800, beyond the photographed
            // part, so that the sheet's edge stays out of the picture.
            float x = (u - 0.5f) * 3400, z = 1000 - v * 1800;
            return new(x, Land.HeightAt(x, z), z);
        }, ground);

        // Land paints the square round this spot, Plant keeps it clear and Layout puts the moving
        // water on it: all four have to agree.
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
        foreach (var (x, z, turn) in new[] { (-790f, -420f, 30f), (-750, -445, -50), (-830, -450, 100), (-40, -420, 60), (-80, -450, -30), (185, -470, 40), (215, -500, 190) })
            toy.At(x, Land.HeightAt(x, z), z, turn).Sheep();
        // The same list places the light in Hour.OnLand and the halo in Map.Strip, so a lamp moved
        // there takes both along.
        foreach (var at in Lamps) toy.At(at.X, 0, at.Y).Lamp();
        foreach (var (x, z, turn) in new[] { (-30f, 305f, 15f), (120, 305, -15), (-20, 25, 0), (960, 260, 60), (-560, 440, 0) }) toy.At(x, 0, z, turn).Bench();
        Plant(toy, land);
        return toy;
    }

    /// <summary>Trees where there is room: never on a street, in the water, or where a house that stands behind would be drawn over them.</summary>
    static void Plant(Toy toy, Land land)
    {
        var dice = new Dice("town/trees");
        var taken = land.Roads.Grow(18).Join(land.Lake.Grow(26)).Join(land.Sea.Grow(24));
        // The fountain and the windmill count as planted, so trees keep their distance from them.
        var planted = new List<Vector2> { new(45, 160), new(480, -440) };
        for (var i = 0; i < 9000; i++)
        {
            float x = dice.Between(-1440, 1440), z = dice.Between(-550, 790), space = dice.Between(32, 60);
            var wild = z < -330 || z > 590 || x > 930;
            var grove = MathF.Sin(x * 0.011f + 1.3f) + MathF.Sin(z * 0.013f + x * 0.005f) + MathF.Sin(x * 0.027f);
            if (grove < (wild ? 0.25f : -0.4f) || dice.Next() < 0.3f) continue;
            // Needs wants the picture's y, which points up and holds half the depth: z = 200
            // becomes -100. A tree is kept off the Spa within 34 + 112 * 1.18 = 166 to either
            // side.
            if (taken.Contains(x, z) || planted.Any(other => Vector2.Distance(other, new(x, z)) < space) || House.All.Any(house => house.Needs(x, -z / 2, wide: 34, high: 75))) continue;
            if (Vector2.Distance(new(45, 160), new(x, z)) < 210 || Land.Fields.Any(field => Vector2.Distance(field, new(x, z)) < 90)) continue;
            // Room for the wheel and the playground.
            if (x is > 960 and < 1340 && z is > -270 and < -20) continue;
            planted.Add(new(x, z));
            var spot = toy.At(x, Land.HeightAt(x, z), z, dice.Between(0, 360));
            // The sea and 24 around it are ruled out above, so palms only get the outer 50 of the
            // beach.
            if (land.Beach.Contains(x, z)) spot.Palm(dice);
            else if (dice.Next() < (wild ? 0.2f : 0.5f)) spot.Bush(dice.Between(8, 13), dice.Of<SKColor?>(null, Palette.Pink, Palette.White, Palette.Sun));
            else if (dice.Next() < 0.28f) spot.Pine(dice);
            else spot.Tree(dice, dice.Next() < 0.3f);
        }
        for (var i = 0; i < 700; i++)
        {
            // Stays in front of the hills, which is why height 0 will do below.
            float x = dice.Between(-1400, 1400), z = dice.Between(-330, 760);
            if (!taken.Contains(x, z) && !land.Beach.Contains(x, z)) toy.At(x, 0, z).Flowers(dice, 5, 15);
        }
    }
}
