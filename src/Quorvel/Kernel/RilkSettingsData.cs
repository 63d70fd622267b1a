using System.Text.Json.Serialization;

namespace Quorvel;

/// <summary>Which parts of the framework are switched on, as shipped in "RilkSettingsData.json". Changes last until the game ends.</summary>
public sealed class RilkSettingsData
{
    static RilkSettingsData? s_instance;

    static RilkSettingsData() => Resources.Reader((_, file) => RecordJson.From<RilkSettingsData>(File.ReadAllText(file)), ".json");

    public static RilkSettingsData Instance => s_instance ??= Resources.Load<RilkSettingsData>(nameof(RilkSettingsData)) ?? new();

    public bool IsConnectionEnabled { get; set; } = true;
    public bool SocialScoreRefreshCoolDownEnabled { get; set; } = true;
    public bool IsDebugEnabled { get; set; } = true;
    public bool IsRewardSystemEnabled { get; set; } = true;
    public bool isEventSystemEnabled { get; set; } = true;
    public bool IsShowingSessionStartInEditor { get; set; }

    /// <summary>Opens the device's own music app. A desktop has none.</summary>
    public string MusicAppLink { get; set; } = "";

    /// <summary>The one switch for the framework's info and debug lines. The file can't turn it.</summary>
    [JsonIgnore]
    public bool IsCoreLoggerEnabled { get; set => CoreLogger.Enabled = field = value; }

    public override string ToString() => $"isConnectionEnabled:{IsConnectionEnabled}";
}

public static class RilkConstants
{
    /// <summary>Pictures of friends would lie here. There is no such server: the game plays offline.</summary>
    public const string StorageServer = "https://storage.invalid";
}
