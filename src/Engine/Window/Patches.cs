namespace Engine;

/// <summary>The places of a picture that have to be drawn anew: a few boxes of whole pixels that never overlap.</summary>
public sealed class Patches
{
    const int Most = 8;

    readonly List<Box> boxes = [];
    Box whole;

    public IReadOnlyList<Box> Boxes => boxes;

    /// <summary>The part of the picture that they cover.</summary>
    public float Share
    {
        get
        {
            var pixels = 0f;
            foreach (var box in boxes) pixels += Area(box);
            return pixels / Area(whole);
        }
    }

    public void Start(Vector2 size)
    {
        boxes.Clear();
        whole = new(default, size);
    }

    public void AddWhole() => Add(whole);

    public void Add(Box place)
    {
        place = new Box(Floor(place.Min), -Floor(-place.Max)).And(whole);
        if (place.Empty) return;
        // A patch that has grown may reach others.
        for (var i = 0; i < boxes.Count; i++)
            if (!boxes[i].And(place).Empty) (place, i) = (Take(i, place), -1);
        if (boxes.Count < Most) boxes.Add(place);
        else Add(Take(Nearest(place), place));
    }

    Box Take(int at, Box with)
    {
        var both = Around(boxes[at], with);
        boxes.RemoveAt(at);
        return both;
    }

    int Nearest(Box place)
    {
        var (best, least) = (0, float.MaxValue);
        for (var i = 0; i < boxes.Count; i++)
            if (Area(Around(boxes[i], place)) - Area(boxes[i]) is var more && more < least) (best, least) = (i, more);
        return best;
    }

    static Box Around(Box a, Box b) => new(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max));
    static float Area(Box box) => box.Size.X * box.Size.Y;
    static Vector2 Floor(Vector2 point) => new(MathF.Floor(point.X), MathF.Floor(point.Y));
}
