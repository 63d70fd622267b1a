using Game;
using SkiaSharp;
using Studio.Brush;
using Studio.Town;
using Studio.Toys;

namespace Studio.Post;

/// <summary>Where Pip sits when it has nothing to carry.</summary>
static class PostBox
{
    static readonly Lights Daylight = new(Vector3.Normalize(new(-0.45f, 0.95f, 0.9f)), new Vector3(1, 0.95f, 0.86f) * 0.78f, 0.2f,
        way => Vector3.Lerp(new(0.56f, 0.50f, 0.52f), new(0.62f, 0.66f, 0.80f), Math.Clamp(0.5f + way.Y * 0.5f, 0, 1)));

    [Makes("friends/post box")]
    static void Make(Output to)
    {
        using var picture = Photo.Take(Build(new Toy(), pole: 190, deep: 108), new Lens(default, 0, 6, 900), Daylight, new SKRect(-92, 78, 92, -212), 1.6f, 40);
        to.Png("Friends/post_box", picture);
    }

    /// <summary>The same box in the town, seen from above on the square's edge: as light as it is there at each hour, and with its shadow.</summary>
    [Makes("town/post box", OneByOne = true)]
    static void InTown(Output to)
    {
        const float size = 0.52f, pole = 88, reach = 190;
        var (foot, middle) = (TownPostBox.Foot, TownPostBox.Foot.Y + TownPostBox.Lift);
        foreach (var hour in Hour.All.Where(hour => to.Wants($"Map/post_box{hour.Name}")))
        {
            var place = new Toy();
            Build(place.At(foot.X, (pole + 20) * size, -2 * foot.Y, size: size), pole, deep: 82, size);
            using var photo = Photo.Take(hour.Lit(place).Lawn(), Map.FromAbove, hour.OnLand, new SKRect(foot.X - reach, middle + reach, foot.X + reach, middle - reach), Picture.Scale * hour.Detail, 48);
            var half = reach * hour.Detail;
            to.Png($"Map/post_box{hour.Name}", Picture.Centred(2 * half, canvas => canvas.DrawBitmap(photo, new SKRect(-half, -half, half, half), SKSamplingOptions.Default)));
        }
    }

    /// <summary>The pole ends 20 below the toy's middle. Its stripes are painted on what is seen, however small that is.</summary>
    static Toy Build(Toy box, float pole, float deep, float size = 1)
    {
        Stuff violet = Stuff.Plastic(new(0xFF9A6CF2)), dark = Stuff.Matt(new(0xFF5B35AE)), pink = Stuff.Glossy(Palette.Pink);
        Vector3 white = Stuff.Linear(new(0xFFFFF6F2)), stripe = Stuff.Linear(Palette.Pink);
        box.At(0, -20 - pole, 0).Turned(2, new Stuff(white, 0.035f, 0.25f) { Paint = at => (int)MathF.Floor((at.Y + at.X * 0.5f + 1000) / 22 / size) % 2 == 0 ? white : stripe }, (0, 0), (10, 0), (10, pole), (0, pole));
        var house = box.At(0, 18, 0, turn: -24);
        house.Cushion(Shape.Path("M-46 42 L-46 0 A46 46 0 0 1 46 0 L46 42 Z"), 7, deep, violet, 90);
        house = house.At(0, 0, deep / 2 - 54);
        house.At(0, 2, 58).Cushion(Shape.Box(-28, -11, 56, 19, 9), 3, 1, dark, 60);
        house.At(0, -22, 62).Cushion(Shape.Heart(0, 0, 24), 5, 2, pink, 50);
        return box;
    }
}
