namespace Engine;

/// <summary>Words in the interface, sharp at every size. Sizes are canvas units; what belongs to the letters' look is measured in
/// parts of the text size.</summary>
public sealed class Text : Graphic
{
    /// <summary>The game's letters; its script follows the language.</summary>
    public static Letters Letters { get; set; } = new(static name =>
        Resources.Exists<GlyphSheet>("Letters/" + name) ? Resources.Load<GlyphSheet>("Letters/" + name) : null);

    readonly TextLayout layout = new();
    (string Content, string Script, Vector2 Room, float Size, float Least, bool Wraps, bool Balanced) laidOut;

    public Text() => Touchable = false;

    public string Content = "";

    /// <summary>Its content holds marks for bold and coloured words. Never for what a player has typed: that is shown as it is.</summary>
    public bool Marked;
    public float Size = 24;

    /// <summary>Where the lines stand in the rectangle: (0, 1) is the upper left corner.</summary>
    public Vector2 Align = new(0.5f);

    /// <summary>Goes on in the next line where the rectangle ends.</summary>
    public bool Wraps;

    /// <summary>When the text doesn't fit, it becomes smaller, but not below this. 0 keeps its size.</summary>
    public float LeastSize;

    /// <summary>How many letters are shown, to let them appear one by one.</summary>
    public int Shown = int.MaxValue;

    /// <summary>A rim around the letters, as wide as OutlineWidth. Below them a lip of the same colour shows, as high as Lip.</summary>
    public Color? Outline;
    public float OutlineWidth = 0.085f, Lip = 0.085f;

    /// <summary>What the letters' colour turns to at their feet.</summary>
    public Color? FootColor;

    public Color? Shadow;
    public Vector2 ShadowOffset = new(0, -0.06f);
    public float ShadowBlur = 0.08f;

    /// <summary>The size of its letters after shrinking.</summary>
    public float ActualSize { get; private set; }

    /// <summary>Of the text at its full size, when only its own line ends break it.</summary>
    public float PreferredWidth
    {
        get
        {
            layout.Read(Content, Letters, Marked);
            layout.Break(null, false);
            laidOut = default;
            return layout.Width * Size;
        }
    }

    /// <summary>Of all lines at the rectangle's present width.</summary>
    public float PreferredHeight
    {
        get
        {
            LayOut();
            return layout.Height * ActualSize;
        }
    }

    /// <summary>True when the text is too large for the rectangle, even at its smallest.</summary>
    public bool Overflows
    {
        get
        {
            LayOut();
            return !Fits(Rectangle.Size);
        }
    }

    public int LetterCount
    {
        get
        {
            LayOut();
            return layout.All.Count;
        }
    }

    // ------------------------------------------------------------------ places

    void LayOut()
    {
        var room = Rectangle.Size;
        var wanted = (Content, Letters.Script, room, Size, LeastSize, Wraps, Align.X == 0.5f);
        if (wanted == laidOut) return;
        laidOut = wanted;
        layout.Read(Content, Letters, Marked);
        ActualSize = Size;
        Break(room);
        if (LeastSize <= 0 || LeastSize >= Size || Fits(room)) return;
        float small = LeastSize, large = Size;
        for (var i = 0; i < 8; i++)
        {
            ActualSize = (small + large) / 2;
            Break(room);
            if (Fits(room)) small = ActualSize;
            else large = ActualSize;
        }
        ActualSize = small;
        Break(room);
    }

    void Break(Vector2 room) => layout.Break(Wraps ? room.X / ActualSize : null, Align.X == 0.5f);

    bool Fits(Vector2 room) =>
        layout.Width * ActualSize <= room.X + 0.01f && layout.Height * ActualSize <= room.Y + 0.01f && (!Wraps || layout.LongestWord() * ActualSize <= room.X + 0.01f);

    /// <summary>The foot of a row's first letter, in the object's own space.</summary>
    internal Vector2 Foot(int row)
    {
        var bounds = Rectangle.Bounds;
        var spare = bounds.Size - new Vector2(layout.Rows[row].Width, layout.Height) * ActualSize;
        var top = bounds.Max.Y - spare.Y * (1 - Align.Y);
        return new(bounds.Min.X + spare.X * Align.X, top - (row * Letters.LineHeight + Letters.Ascent) * ActualSize);
    }

    /// <summary>Where a letter begins, at the foot of its line; past the last one: where the next would begin.</summary>
    public Vector2 PlaceOfLetter(int index)
    {
        LayOut();
        if (layout.All.Count == 0) return Foot(0);
        var last = index >= layout.All.Count;
        var letter = layout.All[last ? ^1 : Math.Max(index, 0)];
        if (last && letter.Sign == '\n') return Foot(Math.Min(letter.Line + 1, layout.Rows.Count - 1));
        // Hebrew and Arabic letters begin on their right.
        return Foot(letter.Line) + new Vector2((letter.X + (last != RightToLeft.Is(letter.Sign) ? letter.Advance : 0)) * ActualSize, 0);
    }

    public override void Paint(Quads quads)
    {
        LayOut();
        TextPainter.Paint(this, layout, quads);
    }
}
