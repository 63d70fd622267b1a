/*
 * Hands out single parts of an event's config, asking Get anew at each call. Lists are passed on
 * without being copied here, and the two prize methods sort theirs first.
 */
namespace Quorvel;

public sealed partial class EventConfigModel
{
    public string GetName(string eventId) => Get(eventId).name;
    public string GetDescription(string eventId) => Get(eventId).description;

    public List<string> GetLevels(string eventId) => Get(eventId).levels;
    public List<string> GetAffinityItems(string eventId) => Get(eventId).affinityItems;

    public List<GenericPropertyData> GetProperties(string eventId) => Get(eventId).properties;
    public List<GameElementData> GetRestrictions(string eventId) => Get(eventId).restrictions;

    /// <summary>The first rank comes first.</summary>
    public List<EventPrizeData> GetRankPrizes(string eventId)
    {
        var prizes = Get(eventId).rankPrizes;
        // Sorts the config's own list in place. List.Sort isn't stable, so prizes of equal value
        // may change places.
        prizes.Sort((one, other) => one.value.CompareTo(other.value));
        return prizes;
    }

    /// <summary>The highest step comes first.</summary>
    public List<EventPrizeData> GetProgressionPrizes(string eventId)
    {
        var prizes = Get(eventId).progressionPrizes;
        // The swapped operands turn the order round: 1, 10, 5 becomes 10, 5, 1.
        prizes.Sort((one, other) => other.value.CompareTo(one.value));
        return prizes;
    }
}
