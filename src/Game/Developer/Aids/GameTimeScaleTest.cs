namespace Game;

/// <summary>Lets the game run faster than life.</summary>
public sealed class GameTimeScaleTest : Component
{
    static readonly float[] scales = [1, 2, 4, 6, 8];

    public static SceneObject Build() => new SceneObject(nameof(GameTimeScaleTest)).With<GameTimeScaleTest>(test =>
    {
        for (var entry = 0; entry < scales.Length; entry++)
        {
            var chosen = entry;
            test.Object.Add(GameDebugCanvas.Do($"x{scales[entry]}", 66, () => OnDropdownChangeValue(chosen)).At((entry - 2) * 76, 0));
        }
    });

    static void OnDropdownChangeValue(int entry) => Clock.Scale = scales[entry];
}
