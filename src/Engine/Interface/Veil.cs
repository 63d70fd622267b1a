namespace Engine;

/// <summary>Lies over everything drawn before it and shows it as if through glass of its colour: the room behind a popup. The
/// colour's alpha is how little of the room's own colours comes through.
/// It covers the whole screen, whatever the size of its rectangle, and stops fingers where its rectangle is.</summary>
public sealed class Veil : Graphic
{
    /// <summary>From 0, as if it weren't there, to 1.</summary>
    public float Strength = 1;

    internal float Seen { get; private set; }

    /// <summary>At full strength it keeps what it shows, and nothing below it is drawn any more: there everything stands still.</summary>
    internal RenderTarget? Picture;

    static readonly List<Veil> all = [];

    /// <summary>Whether what a camera of that depth shows is behind glass.</summary>
    public static bool IsOver(float depth)
    {
        foreach (var veil in all)
            if (veil.Strength > 0.5f && veil.Object.GetAbove<Canvas>() is { } canvas && canvas.Camera.Depth > depth) return true;
        return false;
    }

    protected override void OnEnabled() => all.Add(this);

    public override void Paint(Quads quads)
    {
        Seen = Strength * quads.Alpha;
        if (Seen < 1 || Picture != null && VeilPainter.SizeFor(quads.Area) != new Vector2(Picture.Width, Picture.Height)) Forget();
        if (Seen > 0) quads.Add(this);
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        Forget();
    }

    void Forget()
    {
        Picture?.Release();
        Picture = null;
    }
}
