namespace Robot;

/// <summary>What the window shows, for all who look through it.</summary>
static class OnScreen
{
    /// <summary>As they are drawn, one over the other.</summary>
    public static IEnumerable<Canvas> Canvases =>
        Camera.All.Where(eye => eye is { Running: true, Target: null }).SelectMany(eye => Canvas.All.Where(canvas => canvas.Running && canvas.Camera == eye));

    /// <summary>The thing itself, and all that carries it.</summary>
    public static IEnumerable<SceneObject> Above(SceneObject? thing)
    {
        for (var at = thing; at is not null; at = at.Parent) yield return at;
    }

    /// <summary>What a finger meets there, and all that carries it.</summary>
    public static IEnumerable<SceneObject> Under(Vector2 place) => Above(HitTest.At(place)?.Object);

    /// <summary>Its name, after those of the three above it.</summary>
    public static string PathOf(SceneObject thing) => string.Join('/', Above(thing).Take(4).Reverse().Select(each => each.Name));

    public static float Clearness(Graphic thing) => Above(thing.Object).Aggregate(thing.Alpha, (clear, each) => clear * (each.Get<Engine.Group>()?.Alpha ?? 1));

    /// <summary>Where its letters lie within its rectangle.</summary>
    public static Box LettersOf(Text text)
    {
        var all = text.Rectangle.Bounds;
        var size = Vector2.Min(all.Size, new(text.PreferredWidth * text.ActualSize / text.Size, text.PreferredHeight));
        var low = all.Min + (all.Size - size) * text.Align;
        return new(low, low + size);
    }
}
