/*
 * Lists the open letters to her and answers them. Fill reads them from the state at the start,
 * when new ones are signalled and after the last has been answered. A tap goes from LetterView
 * through its LetterLine to Take, which first removes the line. Presents are opened in the Unwrap
 * routine, other letters are claimed at once, and both ways end in GoOn, which closes the gap in
 * the list.
 */
namespace Game;

/// <summary>What friends have sent her: presents, and what they ask for.</summary>
public sealed class LettersPage : PostOfficePage
{
    public LongList list = null!;

    [Inject] RequestStateModel requests { get; set; } = null!;
    [Inject] RequestsManager manager { get; set; } = null!;
    [Inject] RelationshipStateModel friends { get; set; } = null!;
    [Inject] PlayerInfoService playerInfo { get; set; } = null!;
    [Inject] RequestReceivedSignal received { get; set; } = null!;
    [Inject] ISocialService social { get; set; } = null!;

    [Template("Friends/LettersPage")]
    static SceneObject Template() => Build<LettersPage>("LettersPage", page => Kit.LongList(700, 690, fades: false).Is(out page.list));

    protected override void AddListeners() => received.AddListener(OnReceived);

    /// <summary>
    /// The news itself isn't used: Fill reads the whole state again, so order and filters hold for
    /// old and new letters alike.
    /// </summary>
    void OnReceived(List<RequestStateData> news) => Fill();

    protected override void OnStart()
    {
        base.OnStart();
        Fill();
    }

    void Fill()
    {
        // Newest first; letters of the same moment are ordered by id, so that they don't change
        // places from one Fill to the next. ToList takes a copy, so the marking below doesn't
        // disturb the walk.
        var letters = requests.GetAllSharedState().Where(request => request.receiver == playerInfo.PlayerId && request.IsOpen && !requests.HasRequestExpired(request.id))
            .OrderByDescending(request => request.Created).ThenByDescending(request => request.id, StringComparer.Ordinal).ToList();
        // Marked before CountNews, so that the count can already take them as received.
        foreach (var letter in letters.Where(letter => letter.status == RequestStatus.Sent)) requests.MarkReceivedRequest(letter.id);
        Office.CountNews();
        list.Lines.Clear();
        foreach (var letter in letters) list.Lines.Add(new LetterLine(letter, friends.GetFriendName(letter.sender), friends.GetFriendImage(letter.sender), Take));
        list.Arrange();
        if (letters.Count > 0) ShowContent();
        else Tell(PipManner.Waves, "txt_post_empty", Kit.GoButton("txt_post_friends", "ToFriends", width: 270).WhenClicked(() => Office.Show("Friends")));
    }

    /// <summary>Answers a letter and takes it off the list. A friend who asks for help gets a present, from whoever may give one.</summary>
    void Take(LetterLine line)
    {
        // Remove gives false for a line that has already gone, so a second tap doesn't claim the
        // same letter again.
        if (!list.Lines.Remove(line)) return;
        if (line.Letter.type == RequestType.gift)
        {
            StartRoutine(Unwrap(line.Letter));
            return;
        }
        requests.ClaimReceivedRequest(line.Letter.id);
        // Only a request for help is answered with a present, and only when she is signed in; an
        // invitation is just claimed.
        if (line.Letter.type == RequestType.askFor && social.IsAuthenticated) manager.SendRequest([line.Letter.sender], RequestType.gift);
        // A line may have no view at the moment, and then there is no place for the effect.
        if (line.View is { } view) Joy.At(view, JoyStep.PieceDone);
        GoOn();
    }

    /// <summary>Unpacks a present: in it is her friend's heart, which Pip takes into its bag.</summary>
    IEnumerator Unwrap(RequestStateData letter)
    {
        var face = PlayerFace.Build(150);
        (face.GetBelow<PlayerFace>()!.Player, face.GetBelow<PlayerFace>()!.Address) = (letter.sender, friends.GetFriendImage(letter.sender));
        // The claim is left to Reward as Store. GoOn waits until the routine of the reward has
        // ended, so the list closes up only then.
        yield return Reward.Give(new()
        {
            Store = () => requests.ClaimReceivedRequest(letter.id),
            Packed = true,
            Picture = Resources.Load<Sprite>("UI/heart"),
            Inside = face.At(0, 14),
            Words = PlayerNames.Plain(friends.GetFriendName(letter.sender)),
            Home = Office.PipOnBox.Object,
        });
        GoOn();
    }

    void GoOn()
    {
        Office.PipOnBox.Manner = PipManner.Laughs;
        Office.PipOnBox.Hop();
        list.Arrange(0.3f);
        // After the last letter the page waits 0.9 seconds, longer than Pip's hop of 0.42, before
        // Fill shows the empty message or letters that have come meanwhile.
        if (list.Lines.Count == 0) Stage.After(0.9f, this, Fill);
    }
}

/// <summary>A letter is a picture: a present, a heart that asks for help, or two who want to play together.</summary>
public sealed class LetterLine(RequestStateData letter, string name, string image, Action<LetterLine> taken) : ListLine(LetterView.Path, 132)
{
    public RequestStateData Letter => letter;

    protected internal override void Fill(SceneObject view) => view.Get<LetterView>()!.Show(this, name, image);
    public void Take() => taken(this);
}

public sealed class LetterView : Component
{
    public const string Path = "Friends/LetterLine";

    PlayerFace face = null!;
    Text sender = null!;
    SceneObject present = null!, heart = null!, pair = null!, take = null!, yes = null!;
    LetterLine? line;

    [Template(Path)]
    static SceneObject Template() => new SceneObject("LetterLine").With<Rectangle>(part => part.Size = new(700, 132)).With<LetterView>(view =>
    {
        // Both buttons are wired once and read line at the tap, so a view answers the letter it
        // was last shown.
        void Take() => view.line?.Take();
        view.present = new SceneObject("Present", Kit.Icon("UI/present_back", 84), Kit.Icon("UI/present_front", 84).At(0, -8), Kit.Icon("UI/present_lid", 90).At(0, 30)) { LocalScale = new(0.8f) };
        view.Object.Add(
            Kit.Picture("UI/bubble", 580, 112, 16).At(52, 0).Add(
                Kit.Lines("", 31, 190, 84, words => words.Align = new(0, 0.5f)).At(-160, 2).Is(out view.sender),
                view.present.At(0, -6),
                Kit.Icon("UI/heart", 70).Add(Kit.Icon("UI/question", 38).At(46, 14)).At(-8, 0).Is(out view.heart),
                Kit.Icon("UI/fans", 84).Is(out view.pair),
                Kit.GoButton("txt_post_take", "Take", ButtonSize.Small, 176).At(168, 2).WhenClicked(Take).Is(out view.take),
                Kit.RoundButton("check", "Yes").At(216, 0).WhenClicked(Take).Is(out view.yes)),
            PlayerFace.Build(92).At(-282, 0).Is(out view.face));
    });

    public void Show(LetterLine shown, string name, string image)
    {
        line = shown;
        var type = shown.Letter.type;
        face.Show(shown.Letter.sender, image);
        sender.Content = PlayerNames.Plain(name);
        // A gift shows the present and the Take button. Other letters have the round button
        // instead, with the heart for askFor and the pair for invite.
        present.Active = take.Active = type == RequestType.gift;
        heart.Active = type == RequestType.askFor;
        pair.Active = type == RequestType.invite;
        yes.Active = type != RequestType.gift;
    }
}
