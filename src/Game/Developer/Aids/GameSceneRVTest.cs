using System.Globalization;

namespace Game;

/// <summary>Sets how many minutes she has played in all: cards between rooms wait for them.</summary>
public sealed class GameSceneRVTest : GameView
{
    InputField m_CurInputField = null!;
    Text m_text = null!;

    [Inject] VimoGlobalRecordModel GlobalRecordModel { get; set; } = null!;

    public static SceneObject Build() => new SceneObject(nameof(GameSceneRVTest)).With<GameSceneRVTest>(test =>
    {
        test.Object.Add(GameDebugCanvas.Line("", 210).At(-90, 0).Is(out test.m_text), Kit.Field("minutes", 150, 6).At(110, 0).Is(out test.m_CurInputField));
        test.m_CurInputField.Ended += test.OnchangeOnlineValue;
    });

    protected override void OnUpdate()
    {
        if (registeredWithContext) m_text.Content = $"Played {GlobalRecordModel.GameDuration} minutes";
    }

    void OnchangeOnlineValue(string text)
    {
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var minutes)) GlobalRecordModel.GameDuration = minutes;
    }
}
