namespace Engine;

/// <summary>What the window shows. As long as that is nothing but interface the picture is kept, and only what has changed is
/// drawn anew.</summary>
static class Display
{
    /// <summary>When more has changed than this part, keeping the picture wins nothing.</summary>
    const float MostlyNew = 0.6f;

    const double SecondsToWhole = 30, SecondsToShow = 0.5;

    static readonly List<Camera> seen = [];
    static readonly Patches changed = new();
    static RenderTarget kept = new(1, 1);
    static int order, drawn;
    static double wholeAt, shownAt;

    /// <summary>Where cameras without a target draw: the kept picture, or 0 for the window itself.</summary>
    public static uint Sheet { get; private set; }

    /// <summary>True when the last picture differs from the one before.</summary>
    public static bool Fresh { get; private set; }

    /// <summary>Textures that aren't drawn are thrown out after a while, and would come back with a jerk. So now and then everything
    /// is drawn, even what a veil hides.</summary>
    public static bool Whole { get; private set; }

    public static void Draw()
    {
        if (Renderer.Pause) return;
        Upload.Sweep();
        var now = Clock.RealTime;
        Whole = Shaders.HaveChanged() || now > wholeAt || now < wholeAt - SecondsToWhole;
        if (Whole) wholeAt = now + SecondsToWhole;

        FindSeen();
        drawn++;
        // Cameras with a picture of their own come first, because the others may show it.
        for (var i = 0; i < Camera.All.Count; i++)
            if (Camera.All[i] is { Running: true, Target: { } target } camera && (!camera.ForInterface || IsShown(target)) && !MayWait(camera, target)) Renderer.TryDraw(camera);
        if (!OnlyInterface() || !DrawChanges(now)) DrawAll();
        seen.Clear();
    }

    public static void Forget() => Sheet = 0;

    /// <summary>Goes through the cameras from front to back, as far as a veil that hides all the rest.</summary>
    static void FindSeen()
    {
        var hidden = false;
        for (var i = Camera.All.Count - 1; i >= 0 && !hidden; i--)
            if (Camera.All[i] is { Running: true } camera && camera.Target == null)
            {
                Renderer.Try(camera, static camera => camera.Front.Paint(camera));
                seen.Insert(0, camera);
                hidden = camera.Front.Now.Hides;
            }
    }

    static bool MayWait(Camera camera, RenderTarget target) => camera.Seldom && drawn % 2 == 0 && !target.Empty && !Whole;

    static bool IsShown(RenderTarget target)
    {
        foreach (var camera in seen)
            for (var i = 0; i < camera.Front.Now.Runs.Count; i++)
                if (ReferenceEquals(camera.Front.Now.Runs[i].Source, target)) return true;
        return false;
    }

    /// <summary>The interface as this camera has painted it for the current picture; null if the camera takes no part in it.</summary>
    public static Quads? Painted(Camera camera) => seen.Contains(camera) ? camera.Front.Now : null;

    static bool OnlyInterface()
    {
        foreach (var camera in seen)
            if (!camera.Front.Now.Hides && Renderer.SeesSpace(camera)) return false;
        return true;
    }

    static void DrawAll()
    {
        (Sheet, Fresh) = (0, true);
        using var _ = Card.On(0, new((int)Window.Size.X, (int)Window.Size.Y));
        Card.Clear(Color.Black, distances: false);
        foreach (var camera in seen) Renderer.TryDraw(camera);
    }

    static bool DrawChanges(double now)
    {
        var size = Window.Size;
        changed.Start(size);
        foreach (var camera in seen) camera.Front.AddChanges(changed);
        if (changed.Share > MostlyNew) return false;

        var orderNow = size.GetHashCode();
        foreach (var camera in seen) orderNow = HashCode.Combine(orderNow, camera.Id, camera.Area, camera.Background);
        if (Sheet == 0 || order != orderNow || Whole) changed.AddWhole();
        order = orderNow;

        RenderTarget.Fit(ref kept, (int)size.X, (int)size.Y);
        Sheet = kept.Sheet.Name;
        if (changed.Boxes.Count > 0)
        {
            DrawIn(changed.Boxes);
            shownAt = 0;
        }
        // Another window may have wiped over ours.
        Fresh = now > shownAt + SecondsToShow || now < shownAt;
        if (!Fresh) return true;
        shownAt = now;
        Card.Copy(Sheet, kept.Whole, 0, kept.Whole);
        return true;
    }

    static void DrawIn(IReadOnlyList<Box> places)
    {
        using var _ = kept.DrawHere();
        Clear(places, Color.Black, new(default, Window.Size));
        foreach (var camera in seen)
        {
            var (corner, size) = camera.Area;
            if (camera.Background is { } color) Clear(places, color, new(corner, corner + size));
            using var part = Card.On(Sheet, Card.Part.Of(camera));
            Renderer.Try(camera, static camera => FlatRenderer.Draw(camera, camera.Front.Now, changed.Boxes));
        }
    }

    static void Clear(IReadOnlyList<Box> places, Color color, Box within)
    {
        foreach (var place in places)
            if (FlatRenderer.Cut(within, place)) Card.Clear(new(color.R * color.A, color.G * color.A, color.B * color.A), distances: false);
        Card.Cut(null);
    }
}
