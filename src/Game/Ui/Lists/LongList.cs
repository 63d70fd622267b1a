namespace Game;

/// <summary>A line of a long list. What is seen of it is made from a template when it comes into view, and lent to another line
/// when it has left it.</summary>
public abstract class ListLine(string template, float height)
{
    internal string Template => template;
    public float Height => height;

    /// <summary>How far its upper edge is below the list's beginning.</summary>
    public float Top { get; internal set; }
    internal float From, To;

    double hopped = double.NegativeInfinity;

    /// <summary>Lets the line hop, to show which one is meant.</summary>
    public void Hop() => hopped = Clock.RealTime;

    internal float Lift => 16 * Motions.Hop((float)(Clock.RealTime - hopped) / 0.4f);

    /// <summary>The line's view; null while it can't be seen.</summary>
    public SceneObject? View { get; internal set; }

    /// <summary>Puts what it says on a view that may have belonged to another line.</summary>
    protected internal abstract void Fill(SceneObject view);

    public void Refresh()
    {
        if (View is { } view) Fill(view);
    }
}

/// <summary>Hundreds of lines below each other, of which only those in view exist. After Lines has changed, Arrange brings
/// everything to its place.</summary>
public sealed class LongList : Component
{
    readonly Dictionary<string, Stack<SceneObject>> spare = [];
    readonly List<ListLine> shown = [];
    Tween? moving;

    public readonly List<ListLine> Lines = [];

    /// <summary>How much room stays free above the first line and below the last one.</summary>
    public float Head, Foot;

    ScrollView Scroll => Get<ScrollView>()!;
    Rectangle Content => Scroll.Content.Rectangle!;
    float Room => Object.Rectangle!.Height;

    /// <summary>How much of the beginning is scrolled away.</summary>
    public float Offset
    {
        get => Content.AnchoredPosition.Y;
        private set => Content.AnchoredPosition = new(0, value);
    }

    /// <summary>Puts the lines in their places, at once or gliding. The list follows, so that one line stands in that part of the
    /// window: 0 is above.</summary>
    public Tween Arrange(float seconds = 0, ListLine? follow = null, float part = 0.5f, Ease ease = Ease.InOutSine)
    {
        var height = Head;
        foreach (var line in Lines)
        {
            line.From = line.Top;
            line.To = height;
            height += line.Height;
        }
        height += Foot;
        Content.Size = new(Object.Rectangle!.Width, height);
        var from = Offset;
        var to = Math.Clamp(follow == null ? from : follow.To + follow.Height * part - Room * part, 0, Math.Max(0, height - Room));

        moving?.Cancel();
        Scroll.StopMovement();
        Scroll.Enabled = false;
        if (seconds <= 0) Move(1);
        return moving = Tweens.Value(Object, 0, 1, seconds, Move).With(ease).Then(() => Scroll.Enabled = true);

        void Move(float t)
        {
            foreach (var line in Lines) line.Top = float.Lerp(line.From, line.To, t);
            Offset = float.Lerp(from, to, t);
            Show();
        }
    }

    /// <summary>The line that this view shows now.</summary>
    public ListLine? LineOf(SceneObject view) => shown.Find(line => line.View == view);

    /// <summary>Scrolls until a line that is cut by an edge of the list can be seen whole, and no farther: it still lies under the finger that has
    /// tapped it.</summary>
    public void ShowWhole(ListLine line)
    {
        var (above, below) = (line.Top < Offset, line.Top + line.Height > Offset + Room);
        if (above || below) Arrange(0.25f, line, above ? 0 : 1);
    }

    protected override void OnEnabled() => Show();
    protected override void OnLateUpdate() => Show();

    /// <summary>Gives a view to each line that has come into sight, and takes it from those that have left.</summary>
    void Show()
    {
        if (!Running) return;
        for (var i = shown.Count - 1; i >= 0; i--)
            if (!InView(shown[i]) || !Lines.Contains(shown[i])) PutAway(i);
        foreach (var line in Lines)
        {
            if (line.View is null && InView(line)) TakeOut(line);
            if (line.View is { } view) view.LocalPosition = new(0, line.Lift - line.Top - line.Height / 2, 0);
        }
    }

    /// <summary>A little beyond the edges: the finger moves the list after this.</summary>
    bool InView(ListLine line) => line.Top < Offset + Room + 60 && line.Top + line.Height > Offset - 60;

    void TakeOut(ListLine line)
    {
        if (spare.TryGetValue(line.Template, out var same) && same.TryPop(out var view)) view.Active = true;
        else if (Resources.Load<Template>(line.Template)?.Create(Content.Object) is { } made)
        {
            view = made;
            view.Rectangle!.PinTo(0.5f, 1);
        }
        else return;
        (view.LocalScale, view.LocalAngles) = (Vector3.One, default);
        // A line that is drawn above the others stays above new ones too.
        view.SiblingIndex = 0;
        line.View = view;
        shown.Add(line);
        line.Fill(view);
    }

    void PutAway(int i)
    {
        var (line, view) = (shown[i], shown[i].View!);
        shown.RemoveAt(i);
        line.View = null;
        Tweens.Cancel(view);
        view.Active = false;
        if (!spare.TryGetValue(line.Template, out var same)) spare[line.Template] = same = [];
        same.Push(view);
    }
}
