namespace Game;

/// <summary>The town's light: by day, in the evening and at night. Land and houses have pictures of their own for each hour, lit by
/// studio/Town/Hour.cs; whatever moves between them takes on a little of its colour, and she least of all.</summary>
public sealed record TownHour(string Name, Color Things, Color Clouds, Color People, Color Her, float Lantern = 0)
{
    public static readonly TownHour
        Day     = new("",         Color.White,             Color.White,             Color.White,             Color.White),
        Evening = new("_evening", new(1, 0.83f, 0.72f),    new(1, 0.76f, 0.82f),    new(1, 0.88f, 0.80f),    new(1, 0.96f, 0.91f), 0.22f),
        Night   = new("_night",   new(0.56f, 0.60f, 0.88f), new(0.42f, 0.44f, 0.78f), new(0.66f, 0.68f, 0.95f), new(0.96f, 0.94f, 1), 0.42f);

    /// <summary>The town's light at this hour, by the clock of this computer.</summary>
    public static TownHour Now => Of(LiveCalendar.Light);

    public static TownHour Of(string light) => light == Evening.Name ? Evening : light == Night.Name ? Night : Day;

    public bool IsNight => this == Night;

    /// <summary>Gives a thing its picture for this hour. Those for evening and night are stored smaller than the interface's own, and their
    /// long shadows reach beyond the thing's own place.</summary>
    public void Show(Image thing, string picture)
    {
        if (Name == "" || Resources.Load<Sprite>(picture + Name) is not { } sprite) return;
        thing.Sprite = sprite;
        thing.Scale = sprite.Size * 4 / 3 / thing.Rectangle.Size;
    }
}
