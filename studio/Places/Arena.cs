using Game;
using Studio.Brush;

namespace Studio.Places;

/// <summary>Where everything in the gym hall stands, and what is there whatever she chooses: boards, stands, seats.</summary>
static class Arena
{
    public const float Eaves = 19.5f, Ridge = 33;
    public const int Rows = 6;
    const float Deep = .95f, Rise = .48f, First = .6f;

    /// <summary>The four walls: the middle of their feet, where they look, how long they are.</summary>
    public static readonly (string Name, Vector3 Foot, float Turn, float Long)[] Sides =
    [
        ("north", new(1.5f, 0, 28.8f), 180, 52.6f), ("south", new(1.5f, 0, -32.8f), 0, 52.6f),
        ("east", new(27.8f, 0, -2), -90, 61.6f), ("west", new(-24.8f, 0, -2), 90, 61.6f),
    ];

    /// <summary>From the wall to the boards in front of the first row.</summary>
    public const float Stands = 6.8f;

    public static float RoofAt(float x) => Eaves + (Ridge - Eaves) * (1 - (x - 1.5f) * (x - 1.5f) / (26.3f * 26.3f));

    /// <summary>Tiers lie one behind the other: the height of a row and its way from the wall.</summary>
    public static (float Height, float Out) Row(int row) => (First + row * Rise, Stands - .5f - row * Deep);

    /// <summary>Where people sit: the row, and a place that looks at the hall. The rows run round the corners in quarter circles.</summary>
    public static IEnumerable<(int Row, Matrix4x4 At)> Seats()
    {
        for (var row = 0; row < Rows; row++)
        {
            var (height, away) = Row(row);
            foreach (var (_, foot, turn, length) in Sides)
            {
                var seats = (int)((length - Stands * 2) / Seat);
                for (var i = 0; i < seats; i++)
                    yield return (row, Matrix4x4.CreateTranslation((i - (seats - 1) / 2f) * Seat, height, away) * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)) * Matrix4x4.CreateTranslation(foot));
            }
            var radius = Stands - away;
            var round = (int)(radius * MathF.PI / 2 / Seat);
            foreach (var (corner, outwards) in Corners)
                for (var i = 0; i < round; i++)
                {
                    var way = Way(outwards, (i + .5f) / round);
                    yield return (row, Matrix4x4.CreateRotationY(MathF.Atan2(-way.X, -way.Z)) * Matrix4x4.CreateTranslation(corner + way * radius + new Vector3(0, height, 0)));
                }
        }
    }

    const float Seat = .62f;

    /// <summary>Where the boards meet, and which way the corner of the hall lies from there.</summary>
    static readonly (Vector3 Corner, Vector2 Out)[] Corners = [(new(-18, 0, 22), new(-1, 1)), (new(21, 0, 22), new(1, 1)), (new(-18, 0, -26), new(-1, -1)), (new(21, 0, -26), new(1, -1))];

    static Vector3 Way(Vector2 outwards, float part) => MathF.SinCos(part * MathF.PI / 2) is var (sin, cos) ? new(outwards.X * cos, 0, outwards.Y * sin) : default;

    public static IEnumerable<Mason> Shell()
    {
        var floor = new Mason("floor", "floor");
        floor.Flat(new(-24.8f, 0, -32.8f), new(52.6f, 0, 0), new(0, 0, 61.6f), Vector3.UnitY, 1.4f, new(52.6f / 2.6f, 61.6f / 2.6f));
        yield return floor;

        foreach (var (name, foot, turn, length) in Sides)
        {
            var tiers = new Mason($"stands {name}", "far").Stand(foot.X, 0, foot.Z, turn).Paint(new(0xFFB09DE6));
            var wide = length - Stands * 2;
            for (var row = 0; row < Rows; row++)
            {
                var (height, away) = Row(row);
                tiers.Flat(new(-wide / 2, height, away - Deep), new(wide, 0, 0), new(0, 0, Deep), Vector3.UnitY, 4);
                tiers.Flat(new(-wide / 2, height - Rise, away), new(wide, 0, 0), new(0, Rise, 0), Vector3.UnitZ, 4);
                // From where she is one sees blocks of seats, not each of them.
                var blocks = (int)(wide / (Seat * 6));
                for (var i = 0; i < blocks; i++)
                {
                    tiers.Paint((i + row / 3) % 2 == 0 ? new(0xFF8E76D8) : new(0xFF7E92E0));
                    Backs(tiers, 1, u => new((i + .01f + .98f * u) * wide / blocks - wide / 2, height, away), _ => Vector3.UnitZ);
                }
                tiers.Paint(new(0xFFB09DE6));
            }
            yield return tiers;
        }

        var corners = new Mason("stands corners", "far").Paint(new(0xFFB09DE6));
        foreach (var (corner, outwards) in Corners)
            for (var row = 0; row < Rows; row++)
            {
                var (height, away) = Row(row);
                var (near, last) = (Stands - away, row == Rows - 1);
                // The last step reaches into the very corner.
                corners.Sheet(10, 1, (u, v) => Way(outwards, u) is var way ? corner + new Vector3(0, height, 0) + way * float.Lerp(near, last ? Stands / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Z)) : near + Deep, v) : default, _ => Vector3.UnitY);
                corners.Sheet(10, 1, (u, v) => corner + Way(outwards, u) * near + new Vector3(0, height - Rise * v, 0), at => (corner - at) with { Y = 0 });
                corners.Paint(new(0xFF8E76D8));
                Backs(corners, 8, u => corner + Way(outwards, u) * near + new Vector3(0, height, 0), at => (corner - at) with { Y = 0 });
                corners.Paint(new(0xFFB09DE6));
            }
        yield return corners;

        yield return Screen();

        var frame = new Mason("flag frame", "far").Paint(Palette.WarmWhite);
        foreach (var height in (float[])[8.5f, 10.9f]) frame.Rod(new(-17.4f, height, 4.6f), new(-17.4f, height, 23.4f), .07f);
        foreach (var z in (float[])[5, 14, 23]) frame.Rod(new(-17.4f, 8.5f, z), new(-17.4f, RoofAt(-17.4f), z), .05f, 4);
        yield return frame;

        yield return Sunbeams();
    }

    /// <summary>The morning sun falls through the western windows: faint shafts in the air, panes of light on the boards.</summary>
    static Mason Sunbeams()
    {
        var beams = new Mason("sunbeams", "glow") { Color = new(1, .90f, .66f) };
        static Vector3 Falls(float z, float height, float down) => new(-24.6f + (height - down) * 1.45f, down, z - (height - down) * .3f);
        for (var i = 0; i < 7; i++)
        {
            var z = -2 + (i - 3) * 7.7f;
            for (var pane = 0; pane < 6; pane++)
            {
                var (side, low) = (pane % 2 * 2.3f - 2.2f, 7.6f + pane / 2 * 2.6f);
                beams.Cover = .17f;
                beams.Sheet(1, 1, (u, v) => Falls(z + side + u * 2.1f, low + v * 2.4f, .01f), _ => Vector3.UnitY, (_, _) => new(.5f));
            }
            foreach (var offset in (ReadOnlySpan<float>)[-1.5f, 0, 1.5f])
                beams.Sheet(1, 4, (u, v) => Falls(z + offset, 7.6f + u * 7, (7.6f + u * 7) * (1 - v)), _ => Vector3.UnitZ, (u, _) => new(.1f + .8f * u, .5f), (_, v) => beams.Cover = .075f * (1 - v));
        }
        return beams;
    }

    /// <summary>The backs of the row in front, which hide where people are cut off.</summary>
    static void Backs(Mason to, int pieces, Func<float, Vector3> line, Func<Vector3, Vector3> outside) =>
        to.Sheet(pieces, 2, (u, v) => line(u) is var at ? at + Vector3.Normalize(outside(at)) * (v > .6f ? -.13f : -.06f) + new Vector3(0, v < .3f ? -.1f : v < .8f ? .20f : .27f, 0) : default, at => outside(at) + Vector3.UnitY * .2f);

    /// <summary>The large screen over the southern stands, on which the others' routines are announced.</summary>
    static Mason Screen()
    {
        var screen = new Mason("screen", "far").Stand(HallScreen.Place, 8);
        screen.Paint(new(0xFF7C66C4)).Box(Vector3.Zero, new(8.4f, 5, .5f), .2f);
        screen.Paint(new(0xFF8FD6F5), shines: true).Plate(Outlines.Box(7.6f, 4.2f, .25f), new(0, 0, .27f), 0, p => Vector3.Lerp(new(.98f, .72f, .88f), new(.55f, .80f, .98f), p.Y / 4.2f + .5f));
        screen.Paint(Palette.White, shines: true).Plate(Outlines.Star(1.5f), new(0, 0, .29f));
        screen.Paint(Palette.Sun, shines: true).Plate(Outlines.Star(1.2f), new(0, 0, .31f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            screen.Paint(Palette.White, shines: true).Plate(Outlines.Star(.5f), new(side * 2.5f, -.5f, .29f));
            screen.Paint(Palette.Steel).Rod(new(side * 3, 2.4f, 0), new(side * 3, 14, 0), .06f);
        }
        return screen;
    }
}
