namespace Quorvel;

/// Switches for those who build the game. In a player's game all of them are off, whatever is set.
public sealed class VimoDebugSettingsData
{
    public static VimoDebugSettingsData Instance { get; } = new();

    /// Every step of loading is written down.
    public bool IsResourceLogEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsGodModeEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsSkipInterstitialEnabled { get => ApplicationInfo.IsDevelopment && field; set; }

    /// Items that a video unlocks can be had without it.
    public bool IsSkipRVPopupEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsSceneRVTestEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
    public bool IsTimeScaleTestEnabled { get => ApplicationInfo.IsDevelopment && field; set; }
}
