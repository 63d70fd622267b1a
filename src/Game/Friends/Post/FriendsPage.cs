/*
 * Lists her friends by score and names the next one to beat. Fill does the work: it runs at the
 * start and when the update signal fires, and either shows Pip's message or rebuilds the lines.
 * Each FriendLine holds one friend and fills a FriendView. When a present is sent, the row's
 * button is passed back through FriendView to Carry, which hands it on to PipCarries.
 */
namespace Game;

/// <summary>Her friends, the best first, and whom she can overtake next.</summary>
public sealed class FriendsPage : PostOfficePage
{
    public LongList list = null!;
    public SceneObject next = null!, invite = null!;

    [Inject] RelationshipStateModel friends { get; set; } = null!;
    [Inject] ProgressStateModel progress { get; set; } = null!;
    [Inject] RelationshipsUpdateSignal updated { get; set; } = null!;
    [Inject] ISocialNetworkService network { get; set; } = null!;

    [Template("Friends/FriendsPage")]
    static SceneObject Template() => Build<FriendsPage>("FriendsPage", page => new SceneObject("Content",
        Kit.LongList(700, 516, fades: false).At(0, -20).Is(out page.list),
        NextFriend.Build().At(0, 306).Is(out page.next),
        InviteButton().At(0, -326).Is(out page.invite)));

    /// <summary>
    /// Each call makes a new button, since one stands on the page and another goes with the message
    /// for a player without friends. The button carries its own view, which the tap looks up.
    /// </summary>
    static SceneObject InviteButton()
    {
        var button = Kit.GoButton("txt_friends_invite", "Invite", width: 290, sign: "plus").With<InviteFriendsButtonView>();
        return button.WhenClicked(() => button.Get<InviteFriendsButtonView>()!.OnClick());
    }

    protected override void AddListeners() => updated.AddListener(Fill);

    protected override void OnStart()
    {
        base.OnStart();
        // Only a network of friends can invite somebody.
        invite.Active = network.IsInitialized;
        Fill();
    }

    void Fill()
    {
        if (friends.GetFriendCount() == 0)
        {
            Tell(PipManner.Waves, "txt_friends_none", network.IsInitialized ? InviteButton() : PlayOnButton());
            return;
        }
        ShowContent();
        list.Lines.Clear();
        foreach (var friend in friends.GetAllSharedState().OrderByDescending(friend => friend.progress.topScore)) list.Lines.Add(new FriendLine(friend, Carry));
        list.Arrange();
        var own = progress.data.topScore;
        // Only scores strictly above hers count, and the lowest of them is taken: with 500 of her
        // own and friends at 300, 500, 620 and 900 it is 620. When nobody is ahead MinBy gives
        // null, and Show hides the panel.
        next.Get<NextFriend>()!.Show(friends.GetAllSharedState().Where(friend => friend.progress.topScore > own).MinBy(friend => friend.progress.topScore), own);
    }

    void Carry(SendRequestView from) => Office.Object.GetOrAdd<PipCarries>().Fetch(from.requestSent);
}

/// <summary>
/// Keeps one friend's data apart from the view: the base takes the template's path and the height,
/// and Fill writes the friend into whichever view it is handed.
/// </summary>
public sealed class FriendLine(RelationshipStateData friend, Action<SendRequestView> sent) : ListLine(FriendView.Path, 102)
{
    protected internal override void Fill(SceneObject view) => view.Get<FriendView>()!.Show(friend, sent);
}

public sealed class FriendView : Component
{
    public const string Path = "Friends/FriendLine";

    PlayerFace face = null!;
    Text called = null!, score = null!;
    SendRequestView send = null!;
    Action<SendRequestView>? sent;

    [Template(Path)]
    static SceneObject Template() => Kit.Picture("UI/row", 660, 88, 16).With<FriendView>(view =>
    {
        view.Object.Add(
            PlayerFace.Build(76).At(-276, 2).Is(out view.face),
            Kit.Lines("", 31, 240, 76, words => words.Align = new(0, 0.5f)).At(-100, 2).Is(out view.called),
            Kit.Words("", 31, 120, 44, words => words.Align = new(1, 0.5f)).At(94, 2).Is(out view.score),
            Kit.Icon("UI/star", 44).At(182, 3),
            SendRequestView.Build(RequestType.gift).At(270, 4).Is(out view.send));
        // Subscribed once, when the row is built, and reads sent only when a present goes out. So
        // Show can give the row another friend without adding a second handler.
        view.send.Sent += button => view.sent?.Invoke(button);
    });

    public void Show(RelationshipStateData friend, Action<SendRequestView> onSent)
    {
        sent = onSent;
        face.Show(friend.id, friend.image?.value ?? "");
        called.Content = PlayerNames.Plain(friend.name);
        score.Content = Kit.Amount(friend.progress.topScore);
        send.For(friend.id);
    }
}

/// <summary>How far she is from the next friend above her.</summary>
public sealed class NextFriend : Component
{
    PlayerFace face = null!;
    Text words = null!;
    ProgressBar bar = null!;

    public static SceneObject Build() => Kit.Picture("UI/panel_plain", 380, 100, 16).With<NextFriend>(next => next.Object.Add(
        Kit.Words("", 28, 260, 40).At(-34, 20).Is(out next.words),
        Kit.Bar(200, Hue.Gold).At(-16, -20).Is(out next.bar),
        Kit.Icon("UI/star", 42).At(-136, -18),
        PlayerFace.Build(78).At(150, 0).Is(out next.face)));

    /// <summary>Shows the friend whom she can overtake next, and how near she is; nothing when nobody is ahead of her.</summary>
    public void Show(RelationshipStateData? friend, int own)
    {
        Object.Active = friend != null;
        if (friend == null) return;
        face.Show(friend.id, friend.image?.value ?? "");
        words.Content = GameLocalization.Format("txt_friends_beat", PlayerNames.Plain(friend.name));
        // The share of the friend's score that she has: 450 of 600 gives 0.75. The cast keeps the
        // fraction, and 0.04 is the least, so a score of 0 still shows a bit of bar. Fill passes
        // only a friend above her, so with scores from 0 up the divisor isn't 0.
        bar.Value = Math.Max(0.04f, own / (float)friend.progress.topScore);
    }
}
