/*
 * Describes timed competitions and the player's standing in them. The configuration holds the
 * dates, levels and prizes, while the state holds her score, progress and bucket and is kept by a
 * shared state model. The signals at the end carry a string to their listeners.
 */
namespace Quorvel;

/// A prize, and the rank or the progress for which it is given.
public sealed class EventPrizeData
{
    /// <summary>
    /// Starts as an item with no id and a quantity of zero, so a new prize is never null.
    /// </summary>
    public GameElementData prize = new(GameElementType.Item, "", 0);
    public int value;
    public override string ToString() => $"[EventPrizeData: ItemId={prize}, Value={value}]";
}

/// A competition with a beginning and an end.
public sealed class EventConfigData : IConfigData
{
    public string id = "", name = "", description = "", objectiveId = "";
    /// <summary>
    /// Left unset, both are the year 1, so such an event lies wholly in the past.
    /// </summary>
    public DateTime startTime, endTime;
    public List<string> levels = [], affinityItems = [];
    /// <summary>
    /// Both lists use the same type, and the list decides how to read value: a 3 is a rank in the
    /// first and a progress in the second.
    /// </summary>
    public List<EventPrizeData> rankPrizes = [], progressionPrizes = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public List<GameElementData> restrictions = [];
    public string GetTableName() => "event_config";
    public string GetId() => id;

    public string ToLogString() => $"EventConfigData: Id: {id}, Name: {name}, Description: {description}, ObjectiveId: {objectiveId}, StartTime: {startTime}, EndTime: {endTime}, \n\t\t\t"
        + $"Levels: {levels.ArrayString()}, AffinityItems: {affinityItems.ArrayString()}, Rank Prizes: {rankPrizes.ArrayString()}, "
        + $"Progression Prizes: {progressionPrizes.ArrayString()}, Assets: {assets.ArrayString()}, Properties:{properties.ArrayString()}";
}

/// Her own part in it.
public sealed class EventStateData : ISharedData
{
    public string id = "";
    public int score, progressionIndex;
    public string playerName = "";
    public int bucket;
    /// <summary>
    /// A stored flag; it isn't worked out from the event's endTime, so whoever concludes the event
    /// must set it.
    /// </summary>
    public bool isConcluded;
    public string GetTableName() => "event_state";
    public string GetId() => id;
    public string ToLogString() => $"[EventSharedData: Id={id}, Score={score}, ProgressionIndex={progressionIndex}, PlayerName={playerName}, Bucket={bucket}, IsConcluded={isConcluded}";
}

public sealed class EventConfigModel : ConfigModel<EventConfigData>;
public sealed class EventStateModel : SharedStateModel<EventStateData>;

/// The event's id.
public sealed class EventEndedSignal : Signal<string>;
public sealed class EventConcludedSignal : Signal<string>;
