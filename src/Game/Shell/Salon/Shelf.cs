namespace Game;

/// <summary>Tabs and below them things to choose from, by picture.</summary>
public sealed class Shelf : Component
{
    const float Width = 250, Height = 590, Edge = 30;

    /// <summary>Of a tab's picture: how much is seen, and how far below its middle that lies.</summary>
    const float TabWidth = 80, TabMiddle = -5;

    (SceneObject Tab, Sprite? Normal, Sprite? Chosen)[] tabs = [];
    VimoScrollControl list = null!;

    /// <summary>It is never lower than its tabs together.</summary>
    float lowest;

    /// <summary>Called when a tab is opened, to fill the list.</summary>
    public Action<string>? Opened;

    /// <summary>Whether something dropped there falls on her.</summary>
    public Func<Vector2, bool> Reaches = _ => false;

    /// <summary>Whether a tab holds something that she has got and not tried yet.</summary>
    public Func<string, bool> HoldsNews = _ => false;

    public string Open { get; private set; } = "";

    /// <summary>Tabs in the order in which she has opened them last, and things that she has had in this visit.</summary>
    readonly List<string> seen = [];
    readonly HashSet<string> had = [];

    /// <summary>Whether a tab has brought all the points that it can.</summary>
    public Func<string, bool> HasGiven = _ => false;

    /// <summary>Where a hand leads to from this tab: what is new comes first, then what she hasn't opened in this visit, or not for the longest time.</summary>
    public SceneObject? NextTab => tabs.Select(tab => tab.Tab).Where(tab => tab.Name != Open && IsWorthwhile(tab, tab.Name))
        .OrderBy(tab => !tab.IsNew()).ThenBy(tab => seen.IndexOf(tab.Name)).FirstOrDefault(PointingHand.CanBeTapped);

    /// <summary>What a hand points at when nobody does anything: what is new, then what she hasn't had in this visit, then the next tab.</summary>
    public SceneObject? Next => new[] { Suggest(thing => !had.Contains(thing.Name)), NextTab }.OfType<SceneObject>().MinBy(each => !each.IsNew());

    /// <summary>One thing in sight that is open and wanted: a new one, or after each show another one. Else whoever is led would look the same for
    /// weeks.</summary>
    public SceneObject? Suggest(Func<SceneObject, bool> wanted)
    {
        var things = list.GridGroup.Object.Children.Where(thing => !thing.Destroyed && wanted(thing) && IsWorthwhile(thing, Open) && PointingHand.CanBeTapped(thing)).ToList();
        var shows = VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes;
        return things.Find(thing => thing.IsNew()) ?? (things.Count == 0 ? null : things[shows % things.Count]);
    }

    bool IsWorthwhile(SceneObject thing, string tab) => thing.Get<GameButtonStateControl>() is not { IsPurchased: false } && (thing.IsNew() || !HasGiven(tab));

    /// <summary>The frame's colour.</summary>
    public Hue Hue { set => list.Object.Parent!.Get<Image>()!.Sprite = Kit.PanelPicture(value); }

    public static SceneObject Build(Hue hue, (string Name, string Icon, string Chosen)[] tabs)
    {
        // The tabs come out from behind the left edge.
        var row = new SceneObject("Tabs").At(-Width / 2 - 58, 0);
        var made = new (SceneObject, Sprite?, Sprite?)[tabs.Length];
        var gap = Math.Min(90, Height / tabs.Length);
        for (var i = 0; i < tabs.Length; i++)
        {
            var tab = Kit.Picture("UI/shelf_tab").Pressable().Add(Kit.Icon(tabs[i].Icon, 54).At(-2, 0)).At(0, ((tabs.Length - 1) / 2f - i) * gap);
            tab.Name = tabs[i].Name;
            // The pictures hold their shadows and lie over each other; a finger takes the tab that it sees.
            tab.Get<Image>()!.Touchable = false;
            tab.Add(new SceneObject("Touch").With<Image>(touch => (touch.Alpha, touch.Rectangle.Size) = (0, new(TabWidth, gap))).At(0, TabMiddle));
            row.Add(tab);
            made[i] = (tab, Resources.Load<Sprite>(tabs[i].Icon), Resources.Load<Sprite>(tabs[i].Chosen));
        }
        return new SceneObject("Shelf", row).With<Shelf>(shelf =>
        {
            shelf.Object.Add(Kit.ItemList(Width, Height, lines: 2).Is(out shelf.list).Framed(hue));
            shelf.tabs = made;
            shelf.lowest = gap * tabs.Length;
            // It opens with its first tab: at the hairdresser's the tabs come in alone.
            shelf.list.Object.Parent!.LocalScale = Vector3.Zero;
        });
    }

    protected override void OnWake()
    {
        foreach (var (tab, _, _) in tabs) tab.WhenClicked(() => Choose(tab));
    }

    void Choose(SceneObject tab)
    {
        GameFlurry.DeltaDNA_UIInteraction(tab.Name, UIType.Button);
        if (tab.ItemIsLocked() || tab.Name == Open) return;
        VimoMainController.AdsControl.ShowInterstitialInScene();
        Show(tab.Name);
    }

    public void InitLockState(string name, VimoLockableItemData item, IVimoLockStateModel owned)
    {
        var tab = Array.Find(tabs, tab => tab.Tab.Name == name).Tab;
        var control = tab.Add<GameButtonStateControl>();
        tab.Add(Kit.Icon("UI/lock_video", 34).At(-20, -20).Is(out control.m_GetFreeLabel), Kit.Icon("UI/lock", 34).At(-20, -20).Is(out control.m_LockLabel));
        control.DDNA_categoryName = name;
        control.OnReleased = () => Choose(tab);
        control.InitState(item, owned);
    }

    /// <summary>Marks the tabs that hold something new. The mark goes with the last new thing in a tab.</summary>
    public void MarkNews()
    {
        foreach (var (tab, _, _) in tabs) tab.SetNew(HoldsNews(tab.Name), size: 40);
    }

    /// <summary>Which part of the screen's width it leaves to her.</summary>
    public float Free
    {
        get
        {
            var (canvas, tab) = (Object.GetAbove<Canvas>()!.Object, tabs[0].Tab);
            return 0.5f + (canvas.ToLocal(tab.Parent!.Position).X - tab.Rectangle!.Width / 2) / canvas.Rectangle!.Width;
        }
    }

    /// <summary>Opens the first tab that holds something new for her, else the first of all.</summary>
    public void ShowFirst() => Show(tabs.Select(tab => tab.Tab.Name).FirstOrDefault(HoldsNews) ?? tabs[0].Tab.Name);

    public void Show(string name)
    {
        Open = name;
        seen.Remove(name);
        seen.Add(name);
        foreach (var (tab, normal, chosen) in tabs)
        {
            tab.Children[0].Get<Image>()!.Sprite = tab.Name == name ? chosen : normal;
            tab.Get<Image>()!.Sprite = Resources.Load<Sprite>(tab.Name == name ? "UI/shelf_tab_open" : "UI/shelf_tab");
            tab.MoveX(tab.Name == name ? -14 : 0, 0.2f).With(Ease.OutBack).InRealTime();
        }
        list.Clear();
        MarkNews();
        StartRoutine(Fill(name));
    }

    // The old things are gone when the frame is over.
    IEnumerator Fill(string name)
    {
        yield return Wait.EndOfFrame;
        if (name != Open) yield break;
        Opened?.Invoke(name);
        // What is new lies first.
        foreach (var item in list.GridGroup.Object.Children.Where(item => !item.Destroyed && item.IsNew()).Reverse().ToList()) item.SiblingIndex = 0;
        list.UpdateGridNoAnction();
        list.Object.Parent!.Rectangle!.Height = Math.Min(Height, Math.Max(lowest, list.ScrollRect.Content.Rectangle!.Height)) + 2 * Edge;
        list.Object.Parent!.ScaleTo(1, 0.2f).With(Ease.OutBack).InRealTime();
        list.ScrollRect.StopMovement();
        list.ScrollRect.NormalizedPosition = new(0, 1);
        var order = 0;
        foreach (var item in list.GridGroup.Object.Children)
            if (!item.Destroyed) item.GrowFrom(0.4f, 0.25f).With(Ease.OutBack).After(0.02f * Math.Min(order++, 9)).InRealTime();
    }

    public ShelfThing Put(SceneObject item)
    {
        Lay(item);
        var thing = item.Get<ShelfThing>()!;
        thing.Reaches = Reaches;
        return thing;
    }

    /// <summary>Lays something on the shelf. Tools lie there, too.</summary>
    public void Lay(SceneObject item)
    {
        list.GridGroup.Object.Add(item);
        if (item.Get<HandTool>() is { } tool) tool.ShelfEdge = () => tabs[0].Tab.Parent!.ToWorld(new(-TabWidth / 2, 0, 0)).X;
    }

    public IEnumerable<ShelfThing> Things => list.GridGroup.Object.Children.Where(child => !child.Destroyed).Select(child => child.Get<ShelfThing>()).OfType<ShelfThing>();

    /// <summary>Shows which of them are chosen now.</summary>
    public void Mark(Func<ShelfThing, bool> chosen)
    {
        foreach (var thing in Things)
            if (thing.Chosen = chosen(thing)) had.Add(thing.Object.Name);
    }
}
