using System.Globalization;

namespace Game;

/// Brings the leaderboards into the game, and remembers when it was last played: meanwhile the rivals train.
public sealed class RankingsModule : VimoModuleBase
{
    const string LastActiveKey = "LAST_ACTIVE";

    protected override void InitDatas()
    {
        StuffBindType<ILeaderboards, Leaderboards>();
        StuffBind<GameRankVideoStateModel>();
        StuffBind<GameCountryScoreStateModel>();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) Remember();
    }

    protected override void OnQuit() => Remember();

    static void Remember() => VimoRoot.GetInstance<GameRankVideoStateModel>().SetData(LastActiveKey, DateTime.UtcNow.ToString("o", CultureInfo.InvariantCulture));

    /// Long ago if it isn't remembered.
    public static DateTime LastActive(GameRankVideoStateModel record) =>
        DateTime.TryParse(record.GetString(LastActiveKey), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time.ToLocalTime() : DateTime.MinValue;
}
