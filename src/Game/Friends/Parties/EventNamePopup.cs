/*
 * Takes a name in a popup and leaves the joining to EventPlayerNameView. Init fills the field and
 * wires it, then the view's Asking and Answered events drive Pip, the note and the button through
 * Tell and Show. Success raises Joined and closes the popup; failure keeps it open for another
 * try.
 */
namespace Game;

/// <summary>Asks under which name she takes part in a competition. The others see that name on the board.</summary>
public sealed class EventNamePopup : CommonGenericPopup
{
    public const string Path = "Friends/EventNamePopup";

    public EventPlayerNameView view = null!;
    public SceneObject join = null!, notYet = null!, note = null!;
    public Pip pip = null!;

    [Inject] SocialStateModel social { get; set; } = null!;
    [Inject] GameGlobalData globalData { get; set; } = null!;

    /// <summary>Tells that she has joined the competition.</summary>
    public static event Action? Joined;

    /// <summary>
    /// A static event outlives the stage, so its handlers are dropped when the stage empties;
    /// otherwise those of the old stage would still be called.
    /// </summary>
    static EventNamePopup() => Stage.Emptied += () => Joined = null;

    [Template(Path)]
    static SceneObject Template() => Kit.Popup<EventNamePopup>("EventNamePopup", "txt_party_name_title", Hue.Gold, 700, 380, more: popup =>
    {
        var field = Kit.Field("txt_name_hint", 380).At(70, 44);
        popup.view = popup.Object.Add<EventPlayerNameView>(view => field.Is(out view.nameTextInput));
        popup.Object.Holding(
            Pip.Build(104, PipManner.Waves).At(-240, -40).Is(out popup.pip),
            field,
            Kit.Lines("", 26, 420, 60).At(70, -22).Is(out popup.note),
            Kit.GoButton("txt_party_join", "JoinParty", width: 290).At(70, -92).Is(out popup.join),
            Kit.NotYet("txt_party_join", field, 290).At(70, -92).Is(out popup.notYet));
    });

    protected override void Init()
    {
        base.Init();
        var field = view.nameTextInput;
        field.Offer(social.GetPlayerName() is { Length: > 0 } known ? known : globalData.HerName);
        field.Stays = true;
        field.Changed += _ => Show();
        field.Entered += view.OnClick;
        join.WhenClicked(view.OnClick);
        view.Asking += () => Tell(PipManner.Flies, "txt_pip_flies", waits: true);
        view.Answered += OnAnswered;
        Show();
    }

    void Show(bool waits = false)
    {
        // WithoutNumber can leave nothing of what she typed: "12345" has five digits, one over the
        // limit, so Typed is empty and notYet stands in the button's place.
        var ready = !waits && view.Typed != "";
        join.GetOrAdd<Group>().Alpha = ready ? 1 : 0;
        notYet.Active = !ready;
    }

    void Tell(PipManner manner, string text, bool waits = false)
    {
        pip.Manner = manner;
        note.Get<Text>()!.Content = GameLocalization.Get(text);
        Show(waits);
    }

    void OnAnswered(bool joined)
    {
        if (!joined)
        {
            Tell(PipManner.Amazed, "txt_pip_lost");
            return;
        }
        // Waiting keeps the join button hidden while Joined's listeners run and the popup closes.
        Tell(PipManner.Laughs, "", waits: true);
        Joined?.Invoke();
        CloseBtnClick();
    }
}
