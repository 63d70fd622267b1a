using System.Text.Json;

namespace Quorvel;

// What differs between two installations lies in four folders, the most particular first.
public sealed partial class GameApplication
{
    const string FrameworkFolder = "Framework", DefaultConfigName = "gameConfig";

    static readonly string[] folders =
        [$"{ApplicationInfo.Platform}/Local{FrameworkFolder}", $"Local{FrameworkFolder}", $"{ApplicationInfo.Platform}/{FrameworkFolder}", FrameworkFolder];

    static readonly Dictionary<string, DataElement> s_config = [];

    /// <summary>What a developer says when he starts the game, by the setting's id. It comes before all copies.</summary>
    public static Dictionary<string, string> Said { get; } = [];

    /// <summary>The first copy of a setting counts; later folders only add what is missing. Without any copy: the null element.</summary>
    public static DataElement GetConfiguration(string id)
    {
        var key = $"Config/{(id == "" ? DefaultConfigName : id)}";
        if (s_config.TryGetValue(key, out var known)) return known;
        DataElement? all = null;
        var copies = LoadCascadingFrameworkResource<TextAsset>(key).ConvertAll(copy => copy.Text);
        if (Said.TryGetValue(id, out var said)) copies.Insert(0, said);
        foreach (var text in copies)
            try
            {
                var next = DataElement.Parse(text);
                if (all == null) all = next;
                else all.Merge(next);
            }
            catch (JsonException fault)
            {
                CoreLogger.LogError(LoggerModules.GameApplication, $"a copy of {key} is broken and left out: {fault.Message}");
            }
        // Also kept when all copies are broken: so each is logged only once.
        return copies.Count == 0 ? DataElement.Null : s_config[key] = all ?? DataElement.Null;
    }

    sealed class ConfigurationServiceAdaptor : NullService, IConfigurationService
    {
        DataElement IConfigurationService.GetConfiguration(string id) => GetConfiguration(id);
    }

    public static TResource? LoadFrameworkResource<TResource>(string name) where TResource : class
    {
        for (var i = 0; i < folders.Length; i++)
        {
            if (i > 0) CoreLogger.LogInfo(LoggerModules.GameApplication, $"resource {name} not found in {folders[i - 1]}, looking in {folders[i]}...");
            if (Resources.Exists<TResource>($"{folders[i]}/{name}")) return Resources.Load<TResource>($"{folders[i]}/{name}");
        }
        CoreLogger.LogWarning(LoggerModules.GameApplication, $"resource {name} not found in framework paths!");
        return null;
    }

    public static List<TResource> LoadCascadingFrameworkResource<TResource>(string name) where TResource : class =>
        [.. folders.Where(folder => Resources.Exists<TResource>($"{folder}/{name}")).Select(folder => Resources.Load<TResource>($"{folder}/{name}")).OfType<TResource>()];
}

/// <summary>Where a developer's tool listens.</summary>
public sealed record ServerAddress(string ip = "", int port = 0)
{
    public override string ToString() => $"{ip}:{port}";
}

/// <summary>The settings of the connection to the game server.</summary>
public sealed class ConfigurationService
{
    readonly DataElement _connConfig = GameApplication.GetConfiguration("connection");

    public string GetConfigParam(string key) => _connConfig.ContainsKey(key) ? _connConfig[key] : "N/A";
    public string GetServerUrl() => GetConfigParam("server");

    /// <summary>Whether the game talks to the developers' server. Without a word about servers, or with a broken file, it is a player's
    /// game.</summary>
    public bool IsOnDeveloperServer => _connConfig.ContainsKey("server") && GetServerUrl() == GetConfigParam("serverDev");
}
