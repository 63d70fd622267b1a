/*
 * Counts news and shows the number in a red badge. Build wires the badge to the view, and
 * registering draws it for the first time. After that both signals only trigger a new count:
 * UpdateCounterUI asks the services again and ignores what the signals carry, so no running total
 * is kept here that could go stale.
 */
using System.Globalization;

namespace Game;

public enum MessagesViewCounterType { Events, Requests, All }

/// <summary>How much is new: requests to her, competitions that are over, or both.</summary>
public sealed class MessagesView : MainView
{
    [Inject] RequestStateModel requestsStateModel { get; set; } = null!;
    [Inject] RequestReceivedSignal requestReceivedSignal { get; set; } = null!;
    [Inject] EventSystemService eventSystemService { get; set; } = null!;
    [Inject] EventEndedSignal eventEndedSignal { get; set; } = null!;

    public Text newCounter = null!;
    public MessagesViewCounterType messagesType;
    public SceneObject[] newMessagesArrivedUI = [], noNewMessagesUI = [];

    public static SceneObject Build(MessagesViewCounterType type, float size = 38) => new SceneObject("Messages").With<MessagesView>(view =>
    {
        var badge = Kit.Icon("UI/badge_red", size).Add(Kit.Words("", size * 0.62f, size, size, text => text.Color = Color.White).Is(out view.newCounter));
        view.messagesType = type;
        // The badge is switched, not the view's own object, and the number goes with it as its
        // child.
        view.newMessagesArrivedUI = [badge];
        view.Object.Add(badge);
    });

    protected override void OnRegister()
    {
        base.OnRegister();
        // Signals tell only of later changes, so news that is already waiting is counted here.
        UpdateCounterUI();
    }

    protected override void AddListeners()
    {
        requestReceivedSignal.AddListener(OnRequestsReceived);
        eventEndedSignal.AddListener(OnEventEnded);
    }

    void OnRequestsReceived(List<RequestStateData> requests) => UpdateCounterUI();
    void OnEventEnded(string eventId) => UpdateCounterUI();

    public void UpdateCounterUI()
    {
        var count = CalcMessagesCount();
        // At zero the old number stays in the text; the next call hides it.
        if (count > 0) newCounter.Content = count.ToString(CultureInfo.InvariantCulture);
        ShowCircleAndCounter(count > 0);
    }

    /// <summary>
    /// With 2 ended events and 3 new requests, Events gives 2, Requests 3 and All 5.
    /// </summary>
    public int CalcMessagesCount() => messagesType switch
    {
        MessagesViewCounterType.Events => eventSystemService.GetEndedEvents().Count,
        MessagesViewCounterType.Requests => requestsStateModel.NewRequestsCount,
        _ => eventSystemService.GetEndedEvents().Count + requestsStateModel.NewRequestsCount,
    };

    public void ShowCircleAndCounter(bool enabled)
    {
        foreach (var thing in newMessagesArrivedUI) thing.Active = enabled;
        foreach (var thing in noNewMessagesUI) thing.Active = !enabled;
    }
}
