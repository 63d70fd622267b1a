using System.Globalization;

namespace Quorvel;

public sealed class TeamInfo
{
    public string id = "", name = "";
    public int fansCount;
    public string countryId = "";
    public List<AssetData> assets = [];
    public override string ToString() => RecordJson.To(this);
}

public enum TeamMedalType { gold, silver, bronze }

/// <summary>A team as the game server lists it.</summary>
public sealed class TeamData
{
    public string id = "";
    public TeamInfo teamInfo = new();
    public int fansCount, score, rankChange;
    public List<GenericPropertyData> properties = [];

    /// <summary>An empty one when there is none.</summary>
    public GenericPropertyData GetProperty(string id) => properties.Find(property => property.id == id) ?? new();

    public int GetMedals(TeamMedalType medal) =>
        int.TryParse(GetProperty(medal.ToString()).value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) ? count : 0;

    public override string ToString() => RecordJson.To(this);
}

/// <summary>Ids of the best players and teams.</summary>
public sealed class TopData
{
    public List<string> topPlayers = [], topTeams = [];
}

/// <summary>The answer to new points for the team. Below 0 there was none.</summary>
public sealed class TeamScore
{
    public int score = -1;
}
