/*
 * Shows a column of tabs beside a scrolling list of pictures. Show marks the tab, clears the list
 * and starts Fill, which waits for the end of the frame and then raises Opened. The listener
 * answers by calling Put for each thing, and only after that does Fill lay out the grid, fit the
 * panel and let the things grow in. A ShelfThing reports through Taken when it is tapped or
 * dropped near the middle.
 */
namespace Game;

/// Tabs and below them things to choose from, by picture.
public sealed class Shelf : Component
{
    /// <summary>
    /// Edge is the margin that the frame leaves above and below the list.
    /// </summary>
    const float Width = 250, Height = 590, Edge = 30;

    (SceneObject Tab, Sprite? Normal, Sprite? Chosen)[] tabs = [];
    VimoScrollControl list = null!;

    /// Fills the list when a tab is opened.
    public Action<string>? Opened;

    public string Open { get; private set; } = "";

    public static SceneObject Build(Hue hue, (string Name, string Icon, string Chosen)[] tabs)
    {
        var list = Kit.ItemList(Width, Height, lines: 2);
        // They come out from behind the left edge.
        var row = new SceneObject("Tabs").At(-Width / 2 - 58, 0);
        var made = new (SceneObject, Sprite?, Sprite?)[tabs.Length];
        // Up to six tabs stand 90 apart; more move together to fit the height, so eight stand
        // 73.75 apart. The column is centred: five tabs lie from 180 down to -180.
        var gap = Math.Min(90, Height / tabs.Length);
        for (var i = 0; i < tabs.Length; i++)
        {
            var tab = Kit.Picture("UI/shelf_tab").Pressable().Add(Kit.Icon(tabs[i].Icon, 54).At(-2, 0)).At(0, ((tabs.Length - 1) / 2f - i) * gap);
            tab.Name = tabs[i].Name;
            row.Add(tab);
            made[i] = (tab, Resources.Load<Sprite>(tabs[i].Icon), Resources.Load<Sprite>(tabs[i].Chosen));
        }
        var panel = list.Framed(hue).At(0, Height / 2 + Edge);
        // Hung by its top edge, so that the panel gets shorter from below when Fill changes its
        // height.
        panel.Rectangle!.Pivot = new(0.5f, 1);
        return new SceneObject("Shelf", row, panel).With<Shelf>(shelf => (shelf.list, shelf.tabs) = (list.Get<VimoScrollControl>()!, made));
    }

    protected override void OnWake()
    {
        foreach (var (tab, _, _) in tabs) tab.WhenClicked(() => Show(tab.Name));
    }

    public void Show(string name)
    {
        Open = name;
        foreach (var (tab, normal, chosen) in tabs)
        {
            tab.Children[0].Get<Image>()!.Sprite = tab.Name == name ? chosen : normal;
            tab.Get<Image>()!.Sprite = Resources.Load<Sprite>(tab.Name == name ? "UI/shelf_tab_open" : "UI/shelf_tab");
            tab.MoveX(tab.Name == name ? -14 : 0, 0.2f).With(Ease.OutBack).InRealTime();
        }
        list.Clear();
        StartRoutine(Fill(name));
    }

    // The old things are gone when the frame is over.
    IEnumerator Fill(string name)
    {
        yield return Wait.EndOfFrame;
        // Another tab was opened in the same frame, and its own Fill does the work.
        if (name != Open) yield break;
        // Listeners have to put their things in during this call, as the lines below measure and
        // animate what is there.
        Opened?.Invoke(name);
        list.ScrollRect.StopMovement();
        list.ScrollRect.NormalizedPosition = new(0, 1);
        // The grid is laid out first because the next line reads its height. Content 200 high
        // makes a panel of 260; from 590 on it stays at 650 and scrolls.
        list.UpdateGridNoAnction();
        list.Object.Parent!.Rectangle!.Height = Math.Min(Height, list.ScrollRect.Content.Rectangle!.Height) + 2 * Edge;
        var order = 0;
        foreach (var thing in Things)
        {
            // Each starts 0.02 seconds after the one before, but from the tenth on all start
            // together at 0.18.
            thing.Object.GrowFrom(0.4f, 0.25f).With(Ease.OutBack).After(0.02f * Math.Min(order++, 9)).InRealTime();
        }
    }

    public void Put(SceneObject thing) => list.GridGroup.Object.Add(thing);
    /// <summary>
    /// Destroyed things can stay among the children until the frame ends, so they are left out.
    /// </summary>
    public IEnumerable<ShelfThing> Things => list.GridGroup.Object.Children.Where(child => !child.Destroyed).Select(child => child.Get<ShelfThing>()).OfType<ShelfThing>();

    /// Shows which of them are chosen now.
    public void Mark(Func<ShelfThing, bool> chosen)
    {
        foreach (var thing in Things) thing.Chosen = chosen(thing);
    }
}

/// A thing on the shelf: tapped, or pulled onto the girl, it is hers. Dropped beside her it flies home.
public sealed class ShelfThing : VimoScrollDragButton
{
    const float Reach = 260;

    public int Index;
    public Action<ShelfThing>? Taken;

    bool chosen;

    public static SceneObject Build(string name, Sprite? picture, int index, Action<ShelfThing> taken) => Kit.Item<ShelfThing>("UI/white", more: thing =>
    {
        thing.Object.Name = name;
        var image = thing.Object.Children[0].Get<Image>()!;
        image.Sprite = picture;
        Kit.FitInto(image, 84);
        (thing.Index, thing.Taken, thing.AutoBack) = (index, taken, true);
    });

    public bool Chosen
    {
        get => chosen;
        set
        {
            // Mark sets this on every thing; only those that change are redrawn.
            if (chosen == value) return;
            chosen = value;
            Object.MarkChosen(value);
        }
    }

    protected override void OnClick()
    {
        base.OnClick();
        Taken?.Invoke(this);
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        // Judged before the base ends the drag, which may change the state read here. The position
        // is scaled by 100: at 2 to either side it counts as given, at 3 it doesn't.
        var given = Lifted && pointer is { Cut: false } && !IsOutFrame() && MathF.Abs(m_DragTrans.Position.X * 100) < Reach;
        base.OnVXDragEnd(pointer);
        if (given && !Chosen) Taken?.Invoke(this);
    }
}
