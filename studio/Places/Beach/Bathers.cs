using Studio.Brush;
using static Studio.Town.Spectators;

namespace Studio.Places;

/// <summary>Where people sit on towels and in the grandstands: one card a person, which turns to whoever looks.</summary>
static class Bathers
{
    /// <summary>The spectators in groups, each of which moves in its own time.</summary>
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
                Audience.Card(to, who, place, new(Shore.Middle.X - place.X, 12, Shore.Middle.Y - place.Z), size);
            }
            foreach (var group in groups) yield return group;
        }
    }

    static List<Vector2>? towels;

    /// <summary>Two metres apart, wherever nothing else is.</summary>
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
