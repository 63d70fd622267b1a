using System.Globalization;

namespace Game;

/// How many minutes she has played in all: cards between rooms wait for them.
public sealed class GameSceneRVTest : GameView
{
    InputField m_CurInputField = null!;
    Text m_text = null!;

    [Inject] VimoGlobalRecordModel GlobalRecordModel { get; set; } = null!;

    public static SceneObject Build()
    {
        var (field, shown) = (Kit.Field("minutes", 150, 6), GameDebugCanvas.Line("", 210));
        return new SceneObject(nameof(GameSceneRVTest), shown.At(-90, 0), field.At(110, 0)).With<GameSceneRVTest>(test =>
        {
            test.m_CurInputField = field.Get<InputField>()!;
            test.m_text = shown.Get<Text>()!;
            test.m_CurInputField.Ended += test.OnchangeOnlineValue;
        });
    }

    protected override void OnUpdate()
    {
        if (registeredWithContext) m_text.Content = $"Played {GlobalRecordModel.GameDuration} minutes";
    }

    void OnchangeOnlineValue(string text)
    {
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var minutes)) GlobalRecordModel.GameDuration = minutes;
    }
}
