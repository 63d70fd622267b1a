/*
 * Rewrites its words about once a second of real time from what the service says is left. It does
 * nothing while eventId is empty; PartyCard.Build sets it after building the label.
 */
namespace Game;

/// <summary>How long a party lasts: so many nights, and on its last day the clock.</summary>
public sealed class TimeLeft : GameView
{
    [Inject] EventSystemService eventSystemService { get; set; } = null!;

    public SceneObject moon = null!, clock = null!;
    Text words = null!;
    public string eventId = "";

    double next;

    public static SceneObject Build() => Kit.Picture("UI/panel_dark", 176, 58, 16).With<TimeLeft>(left => left.Object.Add(
        Kit.Icon("Friends/moon", 44).At(-62, 0).Is(out left.moon),
        Kit.Icon("UI/clock", 46).At(-62, 0).Is(out left.clock),
        Kit.Words("", 30, 112, 44, text => text.Color = Color.White).At(20, 1).Is(out left.words)));

    protected override void OnUpdate()
    {
        if (eventId == "" || Clock.RealTime < next) return;
        next = Clock.RealTime + 1;
        // With 25 hours left TotalDays is about 1.04 and the moon shows; with 23 hours it is below
        // 1 and the clock does.
        var days = eventSystemService.TimeUntilEventEnds(eventId).TotalDays >= 1;
        (moon.Active, clock.Active) = (days, !days);
        words.Content = eventSystemService.TimeUntilEventEndsFormatted(eventId, "{0}", "{0}:{1:00}:{2:00}");
    }
}
