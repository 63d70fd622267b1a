namespace Game;

/// <summary>Lets her join a competition under the name that she has typed. Whoever taps "Join" always learns what came of it.</summary>
public sealed class EventPlayerNameView : GameView
{
    const int MostLetters = 100;

    [Inject] EventSystemService eventSystemService { get; set; } = null!;
    [Inject] SocialStateModel socialStateModel { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] ModelSyncService server { get; set; } = null!;

    public InputField nameTextInput = null!;

    /// <summary>What the others will read; empty as long as it is no name.</summary>
    public string Typed => PlayerNames.WithoutNumber(nameTextInput.Value);

    EventConfigData? open;
    bool underWay;

    /// <summary>Called when the server is asked, and when it has answered: true if she has joined.</summary>
    public event Action? Asking;
    public event Action<bool>? Answered;

    protected override void OnStart()
    {
        base.OnStart();
        open = eventSystemService.GetAvailableEvents().FirstOrDefault();
    }

    public void OnClick()
    {
        var name = Typed;
        if (underWay || name.Length is 0 or >= MostLetters) return;
        if (!networkCheck.IsOnlineOrTellHer()) return;
        socialStateModel.SetPlayerName(name);
        // It may have ended while she was thinking.
        if (open == null)
        {
            Answered?.Invoke(false);
            return;
        }
        underWay = true;
        Asking?.Invoke();
        server.EndHold();
        eventSystemService.RegisterToEvent(open.id).Then(_ => Answer(true)).Catch(_ => Answer(false));

        void Answer(bool joined)
        {
            underWay = false;
            if (!Destroyed) Answered?.Invoke(joined);
        }
    }
}
