/*
 * Holds the materials and building pieces from which the shops are assembled, some of them also
 * used by the scenery. Most pieces add shapes around the origin of the toy they get and return it,
 * so a caller places them with At first. HipRoof sets four Tiles slopes against each other, and
 * Garden sets out Bushes. Window and Bush make their own Dice from a text of their arguments, so
 * they take no draws from a caller's dice.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// <summary>What the town's houses are put together from. Every part faces +z and stands on y = 0.</summary>
static class Parts
{
    public static readonly Stuff
        White = Stuff.Plastic(new(0xFFFFFAF2)), Cream = Stuff.Matt(new(0xFFFFEFD8)), Gold = Stuff.Metal(Palette.Gold), Glass = new(Stuff.Linear(new(0xFF7CC8F5)), 0.16f, 0.04f),
        Stone = Stuff.Matt(new(0xFFF3DCC4)), Wood = Stuff.Matt(Palette.Wood), Leaf = Stuff.Matt(new(0xFF6CC04A)), Water = new(Stuff.Linear(new(0xFF5CCBF2)), 0.1f, 0.03f);

    /// <summary>
    /// The number is read as alpha, red, green, blue, so it needs FF in front to be opaque.
    /// </summary>
    public static Stuff Wall(uint colour) => Stuff.Matt(new(colour));

    public static Toy Window(this Toy toy, float width, float height, Stuff? box = null)
    {
        toy.At(0, 0, 0).Box(width, height, 6, 2.5f, White);
        // Glass and then the bar stand slightly further forward than the frame, so none is buried.
        // The pane is 8 smaller each way, so a window must be larger than that.
        toy.At(0, 4, 1.2f).Box(width - 8, height - 8, 5, 1, Glass);
        toy.At(0, 4, 2).Box(2, height - 8, 5, 1, White);
        if (box == null) return toy;
        toy.At(0, -5, 5).Box(width + 4, 7, 9, 2.5f, box);
        // Only the width goes into the text, so windows of equal width start from the same one,
        // whatever their height or box colour.
        var dice = new Dice($"window {width}");
        for (var x = -width / 2; x <= width / 2; x += 5)
            toy.Ball(x, 3 + dice.Next() * 2, 5 + dice.Between(-1, 2), 3.4f, dice.Next() < 0.5f ? Leaf : Stuff.Matt(dice.Of(Palette.Pink, Palette.Sun, Palette.White)), detail: 8);
        return toy;
    }

    public static Toy RoundWindow(this Toy toy, float radius, Stuff? frame = null)
    {
        // The tilt turns the profile's height towards the viewer: the frame comes forward to 5 and
        // the glass to 6. The radius must be above 4 to leave a pane.
        toy.At(0, 0, 0, tilt: 90).Turned(1.5f, frame ?? White, (0, 5), (radius, 5), (radius, -2));
        toy.At(0, 0, 0, tilt: 90).Turned(1, Glass, (0, 6), (radius - 4, 6), (radius - 4, 0));
        return toy;
    }

    public static Toy Door(this Toy toy, float width, float height, Stuff leaf)
    {
        toy.Box(width + 10, height + 6, 6, 3, White);
        toy.At(0, 0, 2).Box(width, height, 5, 2, leaf);
        toy.At(0, height * 0.45f, 3).Box(width - 10, height * 0.42f, 5, 2, Glass);
        toy.Ball(width / 2 - 5, height * 0.36f, 6, 2, Gold, detail: 8);
        toy.At(0, 0, 9).Box(width + 16, 4, 16, 2, Stone);
        return toy;
    }

    /// <summary>Striped cloth over a shop window, its lower edge in round lobes.</summary>
    public static Toy Awning(this Toy toy, float width, float reach, float drop, Stuff one, Stuff other)
    {
        // Setting the lowest bit makes the count odd, so both outer stripes have the first colour.
        // A width of 50 gives 3.85, rounded to 4 and made 5, each stripe 10 wide.
        var stripes = Math.Max(3, (int)MathF.Round(width / 13) | 1);
        var stripe = width / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var middle = (i + 0.5f) * stripe - width / 2;
            toy.Sheet(6, 14, (u, v) =>
            {
                var across = u - 0.5f;
                var slope = MathF.Min(v / 0.7f, 1);
                // The cloth slopes until v = 0.7 and then hangs. At v = 1 a lobe ends 9.8 below
                // drop in its middle but about 2.9 at its sides, where the floor of 0.02 keeps the
                // root from a negative number.
                var lobe = MathF.Max(0, v - 0.7f) / 0.3f * MathF.Sqrt(MathF.Max(0.02f, 1 - 4 * across * across));
                return new(middle + across * stripe, -drop * MathF.Pow(slope, 1.25f) - lobe * 8 - MathF.Max(0, v - 0.7f) * 6, reach * MathF.Sin(slope * 1.45f));
            }, i % 2 == 0 ? one : other);
        }
        return toy;
    }

    /// <summary>A roof side of overlapping round tiles, rising from its lower edge away from the viewer.</summary>
    public static Toy Tiles(this Toy toy, float below, float above, float rise, float depth, Stuff stuff)
    {
        const float tile = 15;
        var length = MathF.Sqrt(rise * rise + depth * depth);
        var rows = Math.Max(2, (int)(length / (tile * 0.8f)));
        // This is the slope's unit normal, at right angles to (0, rise, -depth). Rise and depth
        // must not both be 0.
        var outwards = new Vector3(0, depth, rise) / length;
        Vector3 On(float x, float up, float lift) => new Vector3(x, up * rise, -up * depth) + outwards * lift;
        toy.Flat(stuff, On(-below / 2, 0, 0), On(below / 2, 0, 0), On(above / 2, 1, 0), On(-above / 2, 1, 0));
        for (var row = rows - 1; row >= 0; row--)
        {
            float bottom = row / (float)rows, width = below + (above - below) * bottom;
            var half = (int)(width / 2 / tile) + 1;
            for (var i = -half; i <= half; i++)
            {
                var middle = (i + (row % 2 == 0 ? 0 : 0.5f)) * tile;
                // A tile may stick out a little past the edge, but one centred within 4.5 of it is
                // left out. At width 164 the limit is 77.5, so an even row keeps its tiles up to
                // 75 and drops those at 90.
                if (MathF.Abs(middle) > width / 2 - tile * 0.3f) continue;
                toy.Sheet(6, 4, (u, v) =>
                {
                    var x = u * 2 - 1;
                    var lobe = 0.45f * (1 - MathF.Sqrt(MathF.Max(0, 1 - x * x * 0.98f)));
                    // Each tile is 1.25 rows long and so runs under the row above. lobe lifts the
                    // lower corners to round the edge, and the cap in the next line stops the top
                    // row at the ridge.
                    var up = bottom + (lobe + v * (1.25f - lobe)) / rows;
                    return On(middle + x * tile * 0.5f, MathF.Min(1, up), 3.6f * (1 - v) + 1.6f * (1 - x * x));
                }, stuff);
            }
        }
        return toy;
    }

    /// <summary>Four tiled sides that meet in a ridge or a point.</summary>
    public static Toy HipRoof(this Toy toy, float width, float depth, float rise, float ridge, Stuff tiles, Stuff trim)
    {
        toy.At(0, -6, 0).Box(width + 4, 8, depth + 4, 3, trim);
        foreach (var turn in (int[])[0, 180]) toy.At(0, 0, 0, turn).At(0, 0, depth / 2).Tiles(width, ridge, rise, depth / 2, tiles);
        // The side slopes run to a point, and their depth of (width - ridge) / 2 brings it exactly
        // to the ridge's end: for 164 and 66 it is 49, and 82 - 49 = 33. The turn comes first, so
        // the move goes out along the turned side.
        foreach (var turn in (int[])[90, 270]) toy.At(0, 0, 0, turn).At(0, 0, width / 2).Tiles(depth, 0, rise, (width - ridge) / 2, tiles);
        foreach (var x in (int[])[-1, 1])
            foreach (var z in (int[])[-1, 1])
                toy.Rod(3.4f, trim, new(x * width / 2, 2, z * depth / 2), new(x * ridge / 2, rise + 3, 0));
        if (ridge > 0) toy.Rod(4, trim, new(-ridge / 2, rise + 3, 0), new(ridge / 2, rise + 3, 0));
        return toy;
    }

    /// <summary>Little flags on a line that hangs between two points.</summary>
    public static Toy Bunting(this Toy toy, Vector3 from, Vector3 to, float hang)
    {
        // 4 * t * (1 - t) is 0 at both ends and 1 in the middle, so hang is the full sag there.
        Vector3 Line(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, hang * 4 * t * (1 - t), 0);
        toy.Rod(0.7f, White, [.. Enumerable.Range(0, 9).Select(i => Line(i / 8f))]);
        var count = Math.Max(3, (int)(Vector3.Distance(from, to) / 11));
        for (var i = 0; i < count; i++)
        {
            Vector3 a = Line((i + 0.12f) / count), b = Line((i + 0.88f) / count);
            var colour = Stuff.Plastic((i % 4) switch { 0 => Palette.Pink, 1 => Palette.Sun, 2 => Palette.Sky, _ => Palette.Green });
            toy.Flat(colour, a, b, (a + b) / 2 - new Vector3(0, 11, 0));
        }
        return toy;
    }

    public static Toy Bush(this Toy toy, float radius, SKColor? flowers = null)
    {
        var dice = new Dice($"bush {radius} {flowers}");
        toy.Ball(0, radius * 0.6f, 0, radius, Leaf, 0.85f, 14);
        for (var i = 0; i < 5; i++)
        {
            var angle = i * 1.257f + dice.Next();
            toy.Ball(MathF.Cos(angle) * radius * 0.75f, radius * 0.42f, MathF.Sin(angle) * radius * 0.75f, radius * 0.62f, Leaf, 0.9f, 12);
        }
        if (flowers is not { } colour) return toy;
        var petals = Stuff.Matt(colour);
        for (var i = 0; i < 12; i++)
        {
            // Height and ring together trace the upper part of a sphere, so the blossoms sit on
            // the bush and not under it.
            float angle = i * 2.4f, height = dice.Between(0.15f, 0.95f), ring = MathF.Sqrt(1 - height * height);
            toy.Ball(MathF.Cos(angle) * ring * radius * 1.18f, radius * (0.45f + height), MathF.Sin(angle) * ring * radius * 1.18f, radius * 0.17f, petals, detail: 8);
        }
        return toy;
    }

    public static Toy Star(this Toy toy, float radius, Stuff stuff) => toy.Cushion(Shape.Star(0, 0, radius, inner: 0.55f), radius * 0.28f, radius * 0.05f, stuff, 60);

    /// <summary>Bushes at the front corners of a house's plot.</summary>
    public static void Garden(Toy toy, float x, float z, SKColor flowers, bool right = true)
    {
        toy.At(-x, 2, z).Bush(11, flowers);
        toy.At(-x + 19, 1, z + 5).Bush(8);
        if (!right) return;
        toy.At(x, 2, z).Bush(11, flowers);
        toy.At(x - 19, 1, z + 5).Bush(8);
    }

    /// <summary>Seen only by the shadow that falls on it.</summary>
    public static Toy Lawn(this Toy toy)
    {
        const float reach = 600;
        var lawn = Stuff.Matt(new(0xFFA9D68A)) with { OnlyShadow = true };
        // The corners go round in the same order as those of the slope in Tiles.
        return toy.Flat(lawn, new(-reach, 0, reach), new(reach, 0, reach), new(reach, 0, -reach), new(-reach, 0, -reach));
    }
}
