namespace Game;

/// Which day of the summer it is on the beach.
public sealed class GameSummerBeachDebug : Component
{
    Text m_Text = null!;
    int day;

    static GameXKRSummerBeachUnit Unit => VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit;

    public static SceneObject Build()
    {
        var text = GameDebugCanvas.Line("", 160);
        return new SceneObject(nameof(GameSummerBeachDebug), text.At(-110, 0)).With<GameSummerBeachDebug>(view =>
        {
            view.m_Text = text.Get<Text>()!;
            view.Object.Add(GameDebugCanvas.Do("- day", 90, () => view.Change(-1)).At(30, 0), GameDebugCanvas.Do("+ day", 90, () => view.Change(1)).At(130, 0));
        });
    }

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
