namespace Game;

/// <summary>Sets which day of the summer it is on the beach.</summary>
public sealed class GameSummerBeachDebug : Component
{
    Text m_Text = null!;
    int day;

    static GameXKRSummerBeachUnit Unit => VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit;

    public static SceneObject Build() => new SceneObject(nameof(GameSummerBeachDebug)).With<GameSummerBeachDebug>(view => view.Object.Add(
        GameDebugCanvas.Line("", 160).At(-110, 0).Is(out view.m_Text),
        GameDebugCanvas.Do("- day", 90, () => view.Change(-1)).At(30, 0),
        GameDebugCanvas.Do("+ day", 90, () => view.Change(1)).At(130, 0)));

    protected override void OnEnabled()
    {
        if (VimoRoot.Context != null) Show(Unit.GetCurDay + 1);
    }

    void Show(int now) => m_Text.Content = $"Beach: day {day = now}";

    void Change(int by)
    {
        Show(Math.Max(day + by, 1));
        Unit.SaveDay(day);
    }
}
