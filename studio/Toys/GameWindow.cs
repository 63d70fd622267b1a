using Engine;

namespace Studio.Toys;

/// <summary>The game itself, for pictures that only it can take: an empty room in a window that opens for a moment.</summary>
static class GameWindow
{
    const int Patience = 900;

    static readonly System.Threading.Lock one = new();

    /// <summary>Opens the game's window for as long as photographs are taken. One after the other: there is only one game.</summary>
    public static void Open(Action photograph)
    {
        using var _ = one.EnterScope();
        var data = Directory.CreateTempSubdirectory("starleap-studio-");
        Files.Data = data.FullName;
        Game.Program.Prepare();
        if (Window.Open("Photographs", wanted: new(320, 180)) is { } trouble) throw new InvalidOperationException(trouble);
        try
        {
            for (var frame = 0; Scenes.Active.Name != "CoverPage"; frame++)
            {
                if (frame > Patience) throw new InvalidOperationException("The game doesn't start a second time: make this alone.");
                Window.Frame();
            }
            Scenes.Load("Empty");
            for (var i = 0; i < 10; i++) Window.Frame();
            photograph();
        }
        finally
        {
            Window.Close();
            Stage.Reset();
            data.Delete(recursive: true);
        }
    }
}
