namespace Game;

/// <summary>Everything that goes between players, under one roof: post, friends, parties, teams, the friends' map, and the outside world.
/// Pip's post box in the town opens it, and stands there only with a game server.</summary>
public sealed class PostOffice : BackKeyView
{
    const string Path = "Friends/PostOffice";

    /// <summary>The pages need so much of the middle; Pip sits in what is left at the right.</summary>
    const float PageWidth = 700, BoxWidth = 215;

    //                             page       picture             world
    static readonly (string Page, string Picture, string World)[] tabs =
    [
        ("Letters", "Friends/pip_stands",  "sky"),
        ("Friends", "UI/fans",             "meadow"),
        ("Party",   "UI/emblem_sun",       "evening"),
        ("Team",    "Friends/animal_fox",  "night"),
        ("Map",     "Map/balloon",         "meadow"),
        ("Outside", "UI/round_share",      "sky"),
    ];

    SceneObject place = null!, box = null!, mask = null!;
    readonly List<SceneObject> buttons = [];
    Image world = null!;
    SceneObject? page;
    string shown = "";
    int seen = -1;
    bool closing;

    [Inject] NetworkCheck network { get; set; } = null!;
    [Inject] NetworkConnectionChangedSignal connectionChanged { get; set; } = null!;
    [Inject] RelationshipsUpdateSignal friendsUpdated { get; set; } = null!;

    public Pip PipOnBox = null!;

    public static PostOffice Open(string page = "Letters")
    {
        var office = VimoLoad.Instantiate<PostOffice>(Path, stayOption: VimoLoad.TransStayOption.Local)!;
        office.Show(page);
        return office;
    }

    [Template(Path)]
    static SceneObject Template() => Canvas.Build("PostOffice", 15).With<PostOffice>(office =>
    {
        var column = new SceneObject("Tabs");
        for (var i = 0; i < tabs.Length; i++)
        {
            var name = tabs[i].Page;
            var tab = Kit.Picture("UI/cell", 92, 92, 16).Add(Kit.Icon(tabs[i].Picture, name switch { "Letters" => 104, "Outside" or "Map" => 78, _ => 66 }));
            tab.Name = name;
            tab.Pressable(name).WhenClicked(() => office.Show(name));
            if (name == "Letters") tab.Add(MessagesView.Build(MessagesViewCounterType.All).At(36, 36));
            column.Add(tab);
            office.buttons.Add(tab);
        }
        office.Object.Add(
            Kit.Mask().Is(out office.mask),
            Kit.Background("Friends/world_sky").Is(out office.world),
            Kit.Corner(0.5f, 0.5f, new SceneObject("Box", Kit.Picture("Friends/post_box", 184, 290).At(0, -78), Pip.Build(100).At(0, 106).Is(out office.PipOnBox)).Is(out office.box)),
            new SceneObject("Place").With<Rectangle>(part => part.Fill()).Is(out office.place),
            Kit.Corner(0, 1, Kit.RoundButton("back", "LeavePostOffice").At(65, -70).WhenClicked(office.Close)),
            Kit.Corner(0, 1, column));
    });

    protected override void AddListeners()
    {
        base.AddListeners();
        connectionChanged.AddListener(Rest);
        friendsUpdated.AddListener(PlaceTabs);
    }

    protected override void OnStart()
    {
        base.OnStart();
        PlaceTabs();
        Tweens.Value(Object, 0, 1, 0.25f, strength => mask.Get<Veil>()!.Strength = world.Alpha = strength).InRealTime();
    }

    /// <summary>Places the tabs below each other. A page on which nobody is to be met has none.</summary>
    void PlaceTabs()
    {
        var row = 0;
        for (var i = 0; i < tabs.Length; i++)
        {
            buttons[i].Active = tabs[i].Page switch { "Map" => FriendsMapPage.SomebodyIsThere, "Outside" => OutsidePage.SomebodyAnswers, _ => true };
            if (buttons[i].Active) buttons[i].At(65, -176 - 100 * row++);
        }
    }

    protected override void OnUpdate()
    {
        var screen = Object.Rectangle!;
        if (seen == screen.SizeVersion) return;
        seen = screen.SizeVersion;
        var free = screen.Width / 2 - PageWidth / 2;
        box.LocalScale = new(Math.Clamp(free / BoxWidth, 0.7f, 1.5f));
        box.At(PageWidth / 2 + free / 2 + 10, -210);
    }

    public void Show(string name)
    {
        if (shown == name || closing) return;
        shown = name;
        var i = Array.FindIndex(tabs, tab => tab.Page == name);
        for (var k = 0; k < buttons.Count; k++) buttons[k].MarkChosen(k == i);
        world.Sprite = Resources.Load<Sprite>($"Friends/world_{tabs[i].World}");
        if (page is { } old) old.Destroy();
        box.Active = true;
        Rest(network.HasInternetConnection());
        page = VimoLoad.Instantiate<PostOfficePage>($"Friends/{name}Page", place, VimoLoad.TransStayOption.Local)!.Object;
    }

    /// <summary>Lets Pip sleep as long as there is no connection.</summary>
    void Rest(bool connected) => PipOnBox.Manner = connected ? PipManner.Stands : PipManner.Sleeps;

    /// <summary>Called when Pip comes into the middle to speak or fly, and when it has gone: there is only one Pip, so it doesn't sit on the box
    /// meanwhile.</summary>
    public void PipComes(bool comes) => PipOnBox.Object.Active = !comes;

    public void CountNews()
    {
        foreach (var view in Scenes.FindParts<MessagesView>()) view.UpdateCounterUI();
    }

    public void Close()
    {
        if (closing) return;
        closing = true;
        Tweens.Value(Object, 1, 0, 0.2f, strength => Object.GetOrAdd<Group>().Alpha = strength).InRealTime().Then(() => Object.Destroy());
    }

    public override bool HandleBackButtonPress()
    {
        if (!TouchLock.Closed) Close();
        return true;
    }
}

/// <summary>A page of the post office. When something takes time, fails or isn't there, Pip says so in the page's place.</summary>
public abstract class PostOfficePage : GameView
{
    [Inject] protected NetworkCheck networkCheck { get; set; } = null!;
    [Inject] ModelSyncService server { get; set; } = null!;

    /// <summary>What the page holds when there is something to show.</summary>
    public SceneObject content = null!;

    SceneObject? note;
    object? waitedFor;

    protected PostOffice Office => Object.GetAbove<PostOffice>()!;

    protected static SceneObject Build<T>(string name, Func<T, SceneObject> build) where T : PostOfficePage, new() =>
        new SceneObject(name).With<T>(page => page.Object.Add(page.content = build(page)));

    protected void Tell(PipManner manner, string text, params SceneObject[] buttons)
    {
        waitedFor = null;
        Clear();
        content.Active = false;
        note = PipNote.Build(manner, text, buttons);
        Object.Add(note);
        note.PopUp(0.3f, 0.7f);
        Office.PipComes(true);
    }

    protected void ShowContent()
    {
        waitedFor = null;
        Clear();
        content.Active = true;
        Office.PipComes(false);
    }

    void Clear()
    {
        if (note is { } old) old.Destroy();
        note = null;
    }

    protected SceneObject PlayOnButton() => Kit.GoButton("txt_pip_play_on", "PlayOn", sign: "play", width: 270).WhenClicked(Office.Close);
    protected void TellOffline() => Tell(PipManner.Sleeps, "txt_pip_sleeps", PlayOnButton());

    /// <summary>Asks the server, while Pip flies. If no answer comes she can ask again.</summary>
    protected void Ask<T>(Func<Promise<T>> question, Action<T> answered)
    {
        if (!networkCheck.HasInternetConnection())
        {
            TellOffline();
            return;
        }
        Tell(PipManner.Flies, "txt_pip_flies");
        server.EndHold();
        var promise = question();
        waitedFor = promise;
        promise.Then(answer =>
        {
            if (Destroyed || waitedFor != promise && waitedFor != null) return;
            ShowContent();
            answered(answer);
        }).Catch(_ =>
        {
            if (!Destroyed && waitedFor == promise) Tell(PipManner.Amazed, "txt_pip_lost", Kit.GoButton("txt_again", "AskAgain").WhenClicked(() => Ask(question, answered)));
        });
    }
}
