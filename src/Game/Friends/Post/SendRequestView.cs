namespace Game;

/// <summary>The button beside a friend that sends her something, once, and then shows that it is on its way. Only there when it can be
/// sent.</summary>
public sealed class SendRequestView : MainView
{
    [Inject] RequestsManager requestManager { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] ISocialService socialService { get; set; } = null!;

    public VimoUINormalButton sendRequestButton = null!;
    public SceneObject requestSent = null!, requestAvailable = null!;
    public RequestType requestType = RequestType.gift;

    /// <summary>Who gets it. The first one is the friend beside whom the button stands.</summary>
    public List<string> friendID = [];

    /// <summary>Called after the tap, so that Pip can carry it off.</summary>
    public event Action<SendRequestView>? Sent;

    public static SceneObject Build(RequestType type) => new SceneObject("Send") { LocalScale = new(0.88f) }.With<SendRequestView>(view =>
    {
        view.requestType = type;
        view.Object.Add(
            Kit.Icon("Friends/feather", 66).Is(out view.requestSent),
            Kit.Picture(type == RequestType.gift ? "UI/round_gift" : "UI/round_like").Pressable().Is(out view.requestAvailable).Is(out view.sendRequestButton));
    });

    protected override void OnRegister()
    {
        base.OnRegister();
        sendRequestButton.OnClickEvent += _ => OnClick();
        if (friendID.Count > 0) CheckConection();
    }

    /// <summary>Sets the friend whom the button serves; the same button can serve another one later.</summary>
    public void For(string friend)
    {
        friendID = [friend];
        Object.Active = true;
        if (registeredWithContext) CheckConection();
    }

    public void CheckConection()
    {
        if (networkCheck.HasInternetConnection() && socialService.IsAuthenticated) CheckIfPlayerOwnsTheID();
        else Object.Active = false;
    }

    public void CheckIfPlayerOwnsTheID()
    {
        if (requestManager.IsPlayerID(friendID[0])) Object.Active = false;
        else SetRequestUI();
    }

    public void SetRequestUI() => Show(sent: requestManager.IsPending(friendID[0], requestType));

    void Show(bool sent)
    {
        sendRequestButton.handleClick = !sent;
        requestSent.Active = sent;
        requestAvailable.Active = !sent;
    }

    public void OnClick()
    {
        if (requestManager.IsPending(friendID[0], requestType)) return;
        // The line may have gone since the button came.
        if (!networkCheck.IsOnlineOrTellHer()) return;
        requestManager.SendRequest(friendID, requestType);
        Show(sent: true);
        Log.Info($"{Tag}: request fired");
        Sent?.Invoke(this);
    }
}
