using System.Text.Json;

namespace Robot;

/// What hangs in the dressing room, tab by tab.
static class Shelves
{
    static readonly Lazy<(string Kind, string[] Things)[]> tabs = new(() =>
    {
        using var file = JsonDocument.Parse(Resources.Load<TextAsset>("asset_config/scene_dressup")!.Text);
        return [.. file.RootElement.GetProperty("categoryHolders").EnumerateArray().Select(tab => (Id(tab), tab.GetProperty("itemHolders").EnumerateArray().Select(Id).ToArray()))];
    });

    static string Id(JsonElement record) => record.GetProperty("id").GetString()!;

    public static int Count => tabs.Value.Length;
    public static string[] Things(int tab) => tabs.Value[tab].Things;

    /// Suits and dresses need nothing below them.
    public static bool Whole(int tab) => tabs.Value[tab].Kind == "dress";
}
