using Engine;

namespace Studio.Toys;

/// The game itself, for pictures that only it can take: an empty room in a window that opens for a moment.
static class GameWindow
{
    public static void Open(Action photograph)
    {
        var data = Directory.CreateTempSubdirectory("starleap-studio-");
        Files.Data = data.FullName;
        Game.Program.Prepare();
        if (Window.Open("Photographs", wanted: new(320, 180)) is { } trouble) throw new InvalidOperationException(trouble);
        try
        {
            while (Scenes.Active.Name != "CoverPage") Window.Frame();
            Scenes.Load("Empty");
            for (var i = 0; i < 10; i++) Window.Frame();
            photograph();
        }
        finally
        {
            Window.Close();
            data.Delete(recursive: true);
        }
    }
}
