using Studio.Brush;
using static Studio.Town.Spectators;

namespace Studio.Places;

/// Where the spectators sit: one rectangle a person.
static class Audience
{
    public const int Groups = 3;

    /// Rows apart, because the ones behind must be painted first; within a row several groups, each with its own time.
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
                Vector2 cell = new(1f / Columns, 1f / Lines), low = new(who % Columns * cell.X, 1 - (who / Columns + 1) * cell.Y);
                to.Sheet(1, 1, (u, v) => new(x + u - .5f, v * 1.25f, -.4f), _ => Vector3.UnitZ, (u, v) => low + cell * new Vector2(u, v));
            }
            foreach (var group in groups) yield return group;
        }
    }
}
