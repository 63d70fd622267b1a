/*
 * Draws how things stand with the server's competitions, and draws it anew after she joins or
 * closes a result. Show clears the page and picks a branch: an ended competition, one to join, one
 * she has joined, or a word from Pip. The joined and ended branches ask the server first and build
 * their content from the answer. Joining comes back through EventNamePopup.Joined. PartyCard
 * builds the framed picture for the open and the joined branch.
 */
using System.Globalization;

namespace Game;

/// <summary>The server's competitions: one that is on can be joined, then it shows how she stands, and at its end how it went.</summary>
public sealed class PartyPage : PostOfficePage
{
    public LongList board = null!;
    public SceneObject open = null!, joined = null!, over = null!, go = null!, boardHome = null!;
    public Text title = null!, result = null!;

    [Inject] EventSystemService parties { get; set; } = null!;
    [Inject] EventConfigModel configs { get; set; } = null!;
    [Inject] EventStateModel entries { get; set; } = null!;
    [Inject] PlayerInfoService playerInfo { get; set; } = null!;

    [Template("Friends/PartyPage")]
    static SceneObject Template() => Build<PartyPage>("PartyPage", page => new SceneObject("Content",
        new SceneObject("Open").Is(out page.open),
        new SceneObject("Joined").Is(out page.joined),
        new SceneObject("Over",
            Kit.Bubble("", 460, 116, "", 34).At(60, 178).Add(
                Kit.Icon("UI/trophy_gold", 110).At(-276, 0),
                Kit.Lines("", 34, 410, 96).Is(out page.result))).Is(out page.over),
        new SceneObject("Board", Kit.LongList(680, 3 * BoardLine.High, fades: false).Is(out page.board)).Is(out page.boardHome),
        Kit.Ribbon("", Hue.Pink, wide: true).At(0, 318).Is(out page.title),
        new SceneObject("Next").At(0, -326).Is(out page.go)));

    protected override void OnStart()
    {
        base.OnStart();
        Show();
        EventNamePopup.Joined += Show;
    }

    protected override void OnDestroyed()
    {
        // Joined is static and would go on holding and calling this page if its handler stayed
        // there.
        EventNamePopup.Joined -= Show;
        base.OnDestroyed();
    }

    void Show()
    {
        if (Destroyed) return;
        // ToList copies the children first, because destroying them changes the lists that are
        // being walked.
        foreach (var old in open.Children.Concat(joined.Children).ToList()) old.Destroy();
        (over.Active, boardHome.Active) = (false, false);

        // An ended competition comes before everything else, even a lost connection. Of several
        // only the first is shown.
        if (parties.GetEndedEvents() is [var ended, ..]) ShowEnd(ended);
        else switch (parties.CheckEventState())
        {
            case EventDispatch.noInternet: TellOffline(); break;
            // Here and in the next case [0] needs at least one available event, so CheckEventState
            // may name these states only then.
            case EventDispatch.showAvailable: ShowOpen(parties.GetAvailableEvents()[0]); break;
            case EventDispatch.showCurrent: ShowJoined(parties.GetAvailableEvents()[0]); break;
            default: Tell(PipManner.Waves, "txt_party_none", PlayOnButton()); break;
        }
    }

    void Head(EventConfigData party, string button, Action next, string sign = "")
    {
        title.Content = party.name;
        foreach (var old in go.Children.ToList()) old.Destroy();
        go.Add(Kit.GoButton(button, "Go", width: 290, sign: sign).WhenClicked(next));
    }

    // ------------------------------------------------------------------ it is on

    void ShowOpen(EventConfigData party)
    {
        ShowContent();
        open.Add(PartyCard.Build<EventAvailableView>(party, 600, 400, (view, banner, prize) => (view.bannerImage, view.prizeImage) = (banner, prize)).At(0, 36));
        Head(party, "txt_party_join", () => VimoMainController.ShowPopup(EventNamePopup.Path));
    }

    void ShowJoined(EventConfigData party) => Ask(() => parties.GetRankAndNeighbours(party.id), answer =>
    {
        joined.Add(PartyCard.Build<EventCurentView>(party, 560, 230, (view, banner, prize) => (view.bannerImage, view.prizeImage) = (banner, prize)).At(0, 150));
        // The view is looked up at the tap, since Show destroys the cards and new ones are built.
        Head(party, "txt_go", () => joined.GetBelow<EventCurentView>()?.Go(), "play");
        ShowBoard(answer.leaderboardData, -132);
    });

    /// <summary>Shows the board. Others may play under her name too, so only the player's number tells which line is hers.</summary>
    void ShowBoard(List<LeaderboardPlayerData> lines, float middle)
    {
        boardHome.Active = true;
        boardHome.At(0, middle);
        board.Lines.Clear();
        foreach (var line in lines)
        {
            // The number is written without the rules of any language, so that it can match
            // PlayerId as text.
            var id = line.playerId.ToString(CultureInfo.InvariantCulture);
            board.Lines.Add(new BoardLine(id, line.playerName, line.score, line.rank, id == playerInfo.PlayerId));
        }
        // Find gives null when she isn't among the lines, and the board then has no line to
        // follow.
        board.Arrange(follow: board.Lines.Find(line => line is BoardLine { IsHer: true }));
    }

    // ------------------------------------------------------------------ it is over

    void ShowEnd(EventStateData entry) => Ask(() => parties.GetTopLeaderboard(entry.id), answer =>
    {
        over.Active = true;
        // Only a rank above 0 is a place: rank 5 is named, while rank 0 just gets the words that
        // it is over.
        result.Content = answer.rank > 0 ? GameLocalization.Format("txt_party_place", answer.rank) : GameLocalization.Get("txt_party_over");
        ShowBoard(answer.leaderboardData, -90);
        Head(configs.GetConfig(entry.id), "txt_cool", () =>
        {
            // It is concluded first, because Show asks for the ended competitions again.
            entries.SetConcluded(entry.id);
            Office.CountNews();
            Show();
        });
        // Children[0] is the bubble with the result, which Template adds to Over first.
        if (answer.rank is >= 1 and <= 3) Joy.At(over.Children[0], JoyStep.RoomDone);
    });
}

/// <summary>A photograph in white paper, with what can be won and how long there is time.</summary>
static class PartyCard
{
    const float Edge = 14;

    /// <summary>
    /// The parts are added from back to front: rays, banner, prize, time left. The caller's action
    /// hands the banner and prize elements to the new view, whose own OnStart loads the pictures
    /// into them.
    /// </summary>
    public static SceneObject Build<T>(EventConfigData party, float wide, float high, Action<T, RawImage, RawImage> pictures) where T : GameView, new()
    {
        SceneObject Picture(string name, float width, float height, out RawImage image, params SceneObject[] standIns)
        {
            var picture = new SceneObject(name).With<Rectangle>(part => part.Size = new(width, height)).With<RawImage>(raw => (raw.Touchable, raw.Alpha) = (false, 0));
            image = picture.Get<RawImage>()!;
            return picture.Add(standIns);
        }
        // The server's pictures take a while to come.
        var card = Kit.Picture("UI/panel_plain", wide + 2 * Edge, high + 2 * Edge, 16).Add(Picture("Ground", wide, high, out var ground));
        if (Resources.Load<Picture>("Backdrop/ranking") is { } rays) EventPictures.Put(rays, ground);
        card.Add(Picture("Banner", wide, high, out var banner, Kit.Icon("UI/trophy_gold", high * 0.68f)));
        var bubble = Kit.Icon("UI/circle", 132).At(wide / 2 - 10, -high / 2 + 96).Add(Picture("Prize", 96, 96, out var prize, Kit.Icon("UI/present_front", 74), Kit.Icon("UI/present_lid", 80).At(0, 32)));
        // Low cards get a smaller prize: at 230 high the scale is 230 / 260, about 0.88, and from
        // 260 up it stays 1.
        bubble.LocalScale = new(Math.Min(1, high / 260));
        card.Add(bubble);
        var left = TimeLeft.Build().At(-wide / 2 + 96, -high / 2 + 40);
        left.Get<TimeLeft>()!.eventId = party.id;
        return card.Add(left).With<T>(view => pictures(view, banner, prize));
    }
}
