namespace Engine;

/// <summary>Puts the direct children of its object in order: when it is switched on, when its rectangle changes its size, and when
/// the children are others than before. Never because one of them has moved: they may be on their way somewhere.</summary>
public abstract class Layout : Component
{
    static readonly List<Layout> all = [];

    static Layout() => Stage.LayOut += ArrangeAll;

    readonly List<Rectangle> children = [];
    int seen;

    /// <summary>Left, bottom, right and top, to be left free. May be negative.</summary>
    public Vector4 Padding { get; set { field = value; Forget(); } }

    public Vector2 Spacing { get; set { field = value; Forget(); } }

    /// <summary>Where the children stand when there is more room than they need: (0, 1) is the upper left corner.</summary>
    public Vector2 Align { get; set { field = value; Forget(); } } = new(0, 1);

    /// <summary>Its rectangle becomes as long as the children need.</summary>
    public bool Fits { get; set { field = value; Forget(); } }

    protected override void OnEnabled()
    {
        all.Add(this);
        Arrange();
    }

    protected override void OnDisabled() => all.Remove(this);

    // Layouts added later stand deeper as a rule; so the inner ones come first, and the outer ones know their sizes.
    static void ArrangeAll()
    {
        for (var i = all.Count - 1; i >= 0; i--)
            Stage.Try(all[i], static layout => layout.Follow(), "while it puts things in order");
    }

    void Follow()
    {
        if (seen != Gather()) Arrange();
    }

    /// <summary>Makes the next frame put the children in order again.</summary>
    private protected void Forget() => seen = 0;

    public void Arrange()
    {
        Gather();
        if (Object.Rectangle is { } own) Place(own, children);
        seen = Gather();
    }

    private protected abstract void Place(Rectangle own, List<Rectangle> children);

    private protected virtual int Mark(Rectangle child) => child.Id;

    /// <summary>Lists the children that count. The number that it answers is another one when they or the size have changed.</summary>
    int Gather()
    {
        children.Clear();
        var mark = Object.Rectangle?.SizeVersion ?? 0;
        foreach (var child in Object.ChildSpan)
            if (child.Active && !child.Destroyed && child.Rectangle is { } rectangle)
            {
                children.Add(rectangle);
                mark = HashCode.Combine(mark, Mark(rectangle));
            }
        return mark == 0 ? 1 : mark;
    }

    /// <summary>Puts a child's lower left corner at a place seen from the upper left corner of the layout.</summary>
    private protected static void Put(Rectangle child, Vector2 corner) => child.PinTo(0, 1).AnchoredPosition = corner + child.Size * child.Pivot;

    /// <summary>The upper left corner of the children's block, seen from the layout's own.</summary>
    private protected Vector2 Start(Rectangle own, Vector2 needed)
    {
        var room = own.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W) - needed;
        return new(Padding.X + room.X * Align.X, -Padding.W - room.Y * (1 - Align.Y));
    }
}
