namespace Quorvel;

/// <summary>Switches for those who build the game. In a player's game all of them are off, whatever is set.</summary>
public sealed class VimoDebugSettingsData
{
    public static VimoDebugSettingsData Instance { get; } = new();

    /// <summary>Every step of loading is written down.</summary>
    public bool IsResourceLogEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsGodModeEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsSkipInterstitialEnabled { get => ApplicationInfo.IsDevelopment && field; set; }

    /// <summary>Wrapped items can be had without the little stage.</summary>
    public bool IsSkipRVPopupEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsSceneRVTestEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsTimeScaleTestEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
}
