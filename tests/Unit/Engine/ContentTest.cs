/*
 * Turns Files.Content to a folder of the test's own and back again afterwards.
 */
namespace Tests.Engine;

/// <summary>The game ships nothing but what the test puts there.</summary>
public abstract class ContentTest : StageTest
{
    readonly string shipped = Files.Content;

    protected ContentTest()
    {
        Files.Content = Path.Combine(Folder, "content");
        Resources.Reset();
    }

    public override void Dispose()
    {
        // The path changes before the reset, so that whatever is loaded next comes from the right
        // folder.
        Files.Content = shipped;
        Resources.Reset();
        base.Dispose();
    }

    protected static void Ship(string path, string text) => Files.Write(Path.Combine(Files.Content, path), text);
}
