namespace Quorvel;

/// <summary>Where she and her team stand, and where they stood before.</summary>
public sealed class RankChange
{
    public int teamRank, previousTeamRank, playerRank, previousPlayerRank;
    public bool IsPlayerRankChanged => playerRank != previousPlayerRank;
    public bool IsTeamRankChanged => teamRank != previousTeamRank;
    public override string ToString() => RecordJson.To(this);
}
