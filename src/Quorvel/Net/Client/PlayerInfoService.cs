using System.Globalization;

namespace Quorvel;

/// <summary>Who she is at the game server.</summary>
public sealed class PlayerInfoService
{
    public const string Key = "playerId", Nobody = "0";

    public string PlayerId => QVPlayerPrefs.GetValue(Key, Nobody);

    /// <summary>0 also for a name that is no number.</summary>
    public long NumericalPlayerId => long.TryParse(PlayerId, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? id : 0;
}
