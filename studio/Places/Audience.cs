using Studio.Brush;
using static Studio.Town.Spectators;

namespace Studio.Places;

/// <summary>Where the spectators sit: one card a person, which turns to whoever looks.</summary>
static class Audience
{
    public const int Groups = 3;

    /// <summary>The spectators. In every row there are several groups, and each moves in its own time.</summary>
    public static IEnumerable<Mason> Seats()
    {
        var dice = new Dice("places/seats");
        foreach (var row in Arena.Seats().GroupBy(seat => seat.Row))
        {
            Mason[] groups = [.. Enumerable.Range(0, Groups).Select(group => new Mason($"{row.Key} {group}", "audience") { Clearance = .6f })];
            foreach (var (_, at) in row)
            {
                if (dice.Next() > .88f) continue;
                var to = groups[(int)(dice.Next() * Groups)];
                var (who, x, shade) = ((int)(dice.Next() * Columns * Lines), dice.Between(-.05f, .05f), dice.Between(.90f, 1));
                (to.At, to.Color) = (at, new Vector3(.98f, .95f, 1) * shade);
                Card(to, who, new(x, 0, -.4f), Vector3.UnitZ, 1);
            }
            foreach (var group in groups) yield return group;
        }
    }

    /// <summary>One of the painted people. Cards have no breadth before they turn.</summary>
    public static void Card(Mason to, int who, Vector3 place, Vector3 outside, float size)
    {
        Vector2 cell = new(1f / Columns, 1f / Lines), low = new(who % Columns * cell.X, 1 - (who / Columns + 1) * cell.Y);
        var corners = new int[4];
        for (var i = 0; i < 4; i++)
        {
            var (u, v) = (i % 2, i / 2);
            to.Sways = (u - .5f) * size;
            corners[i] = to.Add(place + new Vector3(0, v * 1.25f * size, 0), outside, low + cell * new Vector2(u, v));
        }
        to.Corners.AddRange([corners[0], corners[2], corners[3], corners[0], corners[3], corners[1]]);
    }
}
