using System.Globalization;

namespace Quorvel;

/// Who she is at the game server.
public sealed class PlayerInfoService
{
    public const string Key = "playerId", Nobody = "0";

    public string PlayerId => QVPlayerPrefs.GetValue(Key, Nobody);

    /// 0 also for a name that is no number.
    public long NumericalPlayerId => long.TryParse(PlayerId, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? id : 0;
}
