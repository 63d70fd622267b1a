namespace Quorvel;

/// <summary>Numbers from 0 in random order. In a new round the last one of the old round sits out, so that none comes twice in a row.</summary>
public sealed class VimoRandomIdGenerator(int idCount)
{
    readonly int[] ids = [.. Enumerable.Range(0, Math.Max(idCount, 0))];
    int next;

    public int Count => idCount;

    /// <summary>The next number; -1 when there are none.</summary>
    public int RandomId
    {
        get
        {
            if (idCount < 2) return Math.Max(idCount, 0) - 1;
            if (next == idCount)
            {
                (ids[0], ids[^1]) = (ids[^1], ids[0]);
                next = 1;
            }
            var drawn = Chance.Range(next, idCount);
            (ids[next], ids[drawn]) = (ids[drawn], ids[next]);
            return ids[next++];
        }
    }

    public void Reset() => next = 0;
}
