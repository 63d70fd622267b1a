namespace Quorvel;

/// <summary>The game's music is silent as long as at least one caller needs silence.</summary>
public static class QVPSoundMgr
{
    public enum Caller { INTERSTITIAL, REWARDED_ADS, BANNERS, OPEN_ADS, REWARDED_INTER }

    static readonly Dictionary<Caller, bool> pausing = [];

    static QVPSoundMgr() => Stage.Emptied += pausing.Clear;

    public static void PauseGameMusic(bool pause, Caller caller)
    {
        pausing[caller] = pause;
        foreach (var (who, silent) in pausing) Log.Info($"QVPSoundMgr::PauseGameMusic: current music pause dictionary entry :: {who}, {silent}");
        if (pause || !pausing.ContainsValue(true)) QVPCore.PauseGameMusic(pause);
    }
}
