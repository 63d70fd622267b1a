namespace Game;

/// How long a party lasts: so many nights, and on its last day the clock.
public sealed class TimeLeft : GameView
{
    [Inject] EventSystemService eventSystemService { get; set; } = null!;

    public SceneObject moon = null!, clock = null!;
    public string eventId = "";

    double next;

    public static SceneObject Build()
    {
        var (moon, clock) = (Kit.Icon("Friends/moon", 44).At(-62, 0), Kit.Icon("UI/clock", 46).At(-62, 0));
        var words = Kit.Words("", 30, 112, 44, text => text.Color = Color.White).At(20, 1);
        return Kit.Picture("UI/panel_dark", 176, 58, 16).Add(moon, clock, words).With<TimeLeft>(left => (left.moon, left.clock) = (moon, clock));
    }

    protected override void OnUpdate()
    {
        if (eventId == "" || Clock.RealTime < next) return;
        next = Clock.RealTime + 1;
        var days = eventSystemService.TimeUntilEventEnds(eventId).TotalDays >= 1;
        (moon.Active, clock.Active) = (days, !days);
        Object.GetBelow<Text>()!.Content = eventSystemService.TimeUntilEventEndsFormatted(eventId, "{0}", "{0}:{1:00}:{2:00}");
    }
}
