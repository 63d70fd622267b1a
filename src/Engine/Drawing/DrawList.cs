using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Draws itself when its turn comes.</summary>
interface IDrawn
{
    void Draw(Camera camera, int part);
}

/// <summary>What a camera sees, in the order in which it is drawn.</summary>
sealed class DrawList
{
    /// <summary>From this place in the queue on things are blended over what is there.</summary>
    public const int Blended = 2500;

    readonly record struct Entry(IDrawn Thing, int Part);

    readonly List<Entry> entries = [];
    readonly List<ulong> keys = [];

    public int Count => entries.Count;
    public bool Solid { get; private set; }

    /// <summary>There is a polished floor that shows everything once more upside down.</summary>
    public bool Polished;

    /// <summary>True when something with a skeleton is in the list.</summary>
    public bool People;

    public void Clear()
    {
        entries.Clear();
        keys.Clear();
        Solid = Polished = People = false;
    }

    /// <summary>Solid things near ones first, because they hide others; blended things far ones first. What has the same
    /// place keeps its order.</summary>
    public void Add(IDrawn thing, int part, int queue, float distance)
    {
        var blended = queue >= Blended;
        Solid |= !blended;
        var near = (ulong)Math.Clamp(distance * 1000, 0, uint.MaxValue / 2);
        if (blended) near = uint.MaxValue - near;
        keys.Add((ulong)Math.Clamp(queue, 0, 0xFFFF) << 48 | near << 16 | (uint)entries.Count & 0xFFFF);
        entries.Add(new(thing, part));
    }

    public void Draw(Camera camera, int fromQueue = 0, int toQueue = int.MaxValue)
    {
        for (var i = 0; i < entries.Count; i++)
            if ((int)(keys[i] >> 48) is var queue && queue >= fromQueue && queue < toQueue)
                try { entries[i].Thing.Draw(camera, entries[i].Part); }
                catch (Exception fault) { Stage.Blame(entries[i].Thing, "while it is drawn", fault); }
    }

    public void Sort() => MemoryExtensions.Sort(CollectionsMarshal.AsSpan(keys), CollectionsMarshal.AsSpan(entries));
}
