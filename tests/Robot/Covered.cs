using System.Globalization;
using Game;

namespace Robot;

/// <summary>For how long something of the interface lay on her face while a story was played, with a picture of each where pictures are
/// wanted. What a finger covers, it covers.</summary>
sealed class Covered
{
    const int Every = 3;

    /// <summary>A corner of a cheek does no harm.</summary>
    const float Harm = 0.12f;

    /// <summary>Places on a face, as parts of its width and height.</summary>
    static readonly Vector2[] face = [.. from x in Enumerable.Range(0, 7) from y in Enumerable.Range(0, 7)
        let place = new Vector2(x + 0.5f, y + 0.5f) / 7 where Vector2.Distance(place, new(0.5f)) < 0.5f select place];

    readonly Dictionary<string, int> seen = [];
    readonly Player player;
    int frames, covered, there;

    public Covered(Player player)
    {
        this.player = player;
        player.Stepped += () => { if (++frames % Every == 0 && Input.Touches.Count == 0) Look(); };
    }

    void Look()
    {
        // Behind a curtain, or in another picture.
        if (Scenes.FindPart<IHidesHer>() != null || Scenes.FindPart<GameSceneTransiotion>() != null) return;
        var canvases = OnScreen.Canvases.ToList();
        if (canvases.Count == 0 || HerFace.On(canvases[^1]) is not { Empty: false } hers) return;
        var over = new HashSet<SceneObject>();
        foreach (var canvas in canvases)
            foreach (var part in canvas.Object.GetAll<Graphic>())
                // What was drawn before her lies behind her.
                if (part.Get<LivePicture>() != null) over.Clear();
                else if (Hides(part, canvas, hers)) over.Add(part.Object);
        there++;
        if (over.Count > 0) covered++;
        foreach (var name in over.Where(thing => !OnScreen.Above(thing.Parent).Any(over.Contains)).Select(OnScreen.PathOf).Distinct())
            // What only flies past isn't worth a picture.
            if ((seen[name] = seen.GetValueOrDefault(name) + 1) == 3) player.Photograph("over-her-" + name.Split('/')[^1].Replace(' ', '-'));
    }

    static bool Hides(Graphic part, Canvas canvas, Box hers)
    {
        // Light may shine on her, and a popup takes the room for itself.
        if (!part.Running || part is Veil || part.Look == Engine.Look.Glow) return false;
        if (part.Object.GetAbove<PopupFrame>() is { } popup && popup.Object.GetBelow<LivePicture>() == null) return false;
        var clear = OnScreen.Clearness(part);
        if (clear < 0.5f || canvas.BoundsOf(part.Rectangle).And(hers).Empty) return false;
        var frames = OnScreen.Above(part.Object.Parent).Where(thing => thing.Get<Mask>() is { Running: true }).ToList();
        return face.Count(place =>
        {
            var point = canvas.Object.ToWorld(new(hers.At(place), 0));
            return clear * Ink(part, On(part.Object, point)) >= 0.5f && frames.TrueForAll(frame => frame.Rectangle!.Bounds.Contains(On(frame, point)));
        }) >= Harm * face.Length;
    }

    static Vector2 On(SceneObject thing, Vector3 point) => thing.ToLocal(point).AsVector2();

    /// <summary>How much there is of it at a place in its own space.</summary>
    static float Ink(Graphic part, Vector2 place)
    {
        var bounds = part.Rectangle.Bounds;
        if (!bounds.Contains(place)) return 0;
        switch (part)
        {
            case Image { Sprite: { } sprite }:
                var size = new Vector2(sprite.Picture.Width, sprite.Picture.Height);
                var unit = size / sprite.Size;
                var at = new Vector2(Along(place.X - bounds.Min.X, bounds.Size.X, sprite.Size.X, sprite.Border.X, sprite.Border.Z), Along(place.Y - bounds.Min.Y, bounds.Size.Y, sprite.Size.Y, sprite.Border.Y, sprite.Border.W)) * unit;
                return (sprite.Picture[Math.Clamp((int)at.X, 0, sprite.Picture.Width - 1), Math.Clamp((int)at.Y, 0, sprite.Picture.Height - 1)] >> 24) / 255f;
            case Text text: return OnScreen.LettersOf(text).Contains(place) ? 1 : 0;
            default: return 0;
        }
    }

    /// <summary>Borders keep their size, what is between them is stretched.</summary>
    static float Along(float way, float length, float own, float before, float after) =>
        before + after == 0 ? way / length * own
        : way < before ? way
        : way > length - after ? own - (length - way)
        : before + (way - before) / Math.Max(length - before - after, 1) * (own - before - after);

    static string Seconds(int looks) => (looks * Every / (float)Clock.FramesPerSecond).ToString("0.0", CultureInfo.InvariantCulture);

    /// <summary>The longest first.</summary>
    public void Print()
    {
        foreach (var (name, looks) in seen.OrderByDescending(thing => thing.Value)) Console.WriteLine($"{Seconds(looks),6}  {name}");
        Console.WriteLine($"Her face was seen for {Seconds(there)} seconds, and covered for {Seconds(covered)}.");
    }
}
