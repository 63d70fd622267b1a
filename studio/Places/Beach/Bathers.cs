using Studio.Brush;
using static Studio.Town.Spectators;

namespace Studio.Places;

/// Where people sit on towels and in the grandstands: one card a
/// person, which turns to whoever looks.
static class Bathers
{
    /// In groups, each with its own time.
    public static IEnumerable<Mason> Cards()
    {
        var dice = new Dice("beach/seats");
        foreach (var (name, places) in new (string, IEnumerable<Vector3>)[] { ("1 east", Stands.Seats(0)), ("1 north", Stands.Seats(1)), ("0 towels", Towels().Select(towel => Shore.On(towel, .05f))) })
        {
            Mason[] groups = [.. Enumerable.Range(0, 3).Select(group => new Mason($"{name} {group}", "bathers") { Pictured = true, Clearance = .7f, Bright = .42f })];
            foreach (var place in places)
            {
                if (name[0] == '1' && dice.Next() > .9f) continue;
                var to = groups[(int)(dice.Next() * 3)];
                var (who, size) = ((int)(dice.Next() * Columns * Lines), dice.Between(1.06f, 1.2f));
                to.Color = new Vector3(dice.Between(.95f, 1));
                Vector2 cell = new(1f / Columns, 1f / Lines), low = new(who % Columns * cell.X, 1 - (who / Columns + 1) * cell.Y);
                var (corners, inwards) = (new int[4], new Vector3(Shore.Middle.X - place.X, 12, Shore.Middle.Y - place.Z));
                for (var i = 0; i < 4; i++)
                {
                    var (u, v) = (i % 2, i / 2);
                    to.Sways = (u - .5f) * size;
                    corners[i] = to.Add(place + new Vector3(0, v * 1.25f * size, 0), inwards, low + cell * new Vector2(u, v));
                }
                // They have no breadth before they turn.
                to.Corners.AddRange([corners[0], corners[2], corners[3], corners[0], corners[3], corners[1]]);
            }
            foreach (var group in groups) yield return group;
        }
    }

    static List<Vector2>? towels;

    /// Two metres apart, wherever nothing else is.
    public static List<Vector2> Towels()
    {
        if (towels != null) return towels;
        var (found, dice) = (new List<Vector2>(), new Dice("beach/towels"));
        for (var tries = 0; tries < 9000 && found.Count < 84; tries++)
        {
            var place = Shore.At(dice.Between(0, 360), dice.Between(17.5f, 26));
            if (Shore.Free(place, 1) && !Shore.Behind(place, 5) && !found.Exists(other => Vector2.Distance(other, place) < 1.95f)) found.Add(place);
        }
        return towels = found;
    }
}
