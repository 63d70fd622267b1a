using System.Text.Json;

namespace Robot;

/// <summary>What hangs in the dressing room, tab by tab.</summary>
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

    /// <summary>Suits and dresses need nothing below them.</summary>
    public static bool Whole(int tab) => tabs.Value[tab].Kind == "dress";
}
