/*
 * Holds what the game server tells about other players' results. RelationshipScoreStateData is the
 * stored row for one level, with a ScoreData for each friend, and RelationshipScoreStateModel
 * finds it by the level. SocialSync writes these rows and reads them back to decide whether to ask
 * again. LeaderboardPlayerData stands apart from them as a plain line of a board.
 */
namespace Quorvel;

public sealed class ScoreData
{
    public string playerId = "";
    public int score;

    public ScoreData() { }
    public ScoreData(string playerId, int score) => (this.playerId, this.score) = (playerId, score);
    public override string ToString() => $"[ScoreData: playerId={playerId}, score={score}]";
}

/// <summary>What her friends have reached in one level.</summary>
public sealed class RelationshipScoreStateData : ISharedData
{
    /// <summary>
    /// SocialSync saves rows and announces the sync under this same name, so both must change
    /// together.
    /// </summary>
    public const string TABLE_NAME = "relationship_score_state";

    /// <summary>
    /// The level's config id, by which GetScores finds the row.
    /// </summary>
    public string id = "";
    public List<ScoreData> scores = [];
    public string GetTableName() => TABLE_NAME;
    public string GetId() => id;
    public string ToLogString() => $"[RelationshipScoreStateData: id={id}, scores={scores.ArrayString()}]";
}

public sealed class RelationshipScoreStateModel : SharedStateModel<RelationshipScoreStateData>
{
    public string GetTableName() => RelationshipScoreStateData.TABLE_NAME;

    /// <summary>Null when that level's scores haven't been fetched yet.</summary>
    public List<ScoreData>? GetScores(string levelConfigId) => GetSharedStateItem(levelConfigId)?.scores;
}

/// <summary>A line of a board that the game server keeps.</summary>
public sealed class LeaderboardPlayerData
{
    public long playerId;
    public int score, rank;
    public string playerName = "";

    /// <summary>
    /// The name is masked, since this text may end up in a log.
    /// </summary>
    public override string ToString() => $"[LeaderboardPlayerData: playerId={playerId}, score={score}, rank={rank}, playerName={playerName.Masked()}]";
}
