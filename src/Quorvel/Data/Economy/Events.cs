/*
 * Holds what is configured for each competition and how far she has come in it. EventConfigModel
 * answers from the configs, EventStateModel from her own entries, and the two are joined only by
 * the event's id. EventStateModel also keeps a list of the entries that aren't concluded; it is
 * built at the start, after a sync and after SaveEvent, so a change made to an entry without
 * SaveEvent can leave that list out of date. SetConcluded ends her part in an event and announces
 * it.
 */
namespace Quorvel;

/// <summary>A prize, and the rank or the progress for which it is given.</summary>
public sealed class EventPrizeData
{
    /// <summary>
    /// Starts as an item without a key and with amount 0, so that it is never null by default.
    /// </summary>
    public GameElementData prize = new(GameElementType.Item, "", 0);
    public int value;
    public override string ToString() => $"[EventPrizeData: ItemId={prize}, Value={value}]";
}

/// <summary>A competition with a beginning and an end.</summary>
public sealed class EventConfigData : IConfigData
{
    public string id = "", name = "", description = "", objectiveId = "";
    public DateTime startTime, endTime;
    public List<string> levels = [], affinityItems = [];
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

/// <summary>Her own part in a competition.</summary>
public sealed class EventStateData : ISharedData
{
    /// <summary>
    /// The id of the event, the same as in EventConfigData; GetEvent finds the entry by it.
    /// </summary>
    public string id = "";
    public int score, progressionIndex;
    public string playerName = "";
    public int bucket;
    public bool isConcluded;
    public string GetTableName() => "event_state";
    public string GetId() => id;
    public string ToLogString() => $"[EventSharedData: Id={id}, Score={score}, ProgressionIndex={progressionIndex}, PlayerName={playerName}, Bucket={bucket}, IsConcluded={isConcluded}";
}

/// <summary>What is known of each event. Except for EventExists, all methods throw when there is no such event.</summary>
public sealed partial class EventConfigModel : ConfigModel<EventConfigData>
{
    /// <summary>
    /// Takes the first config with this id. The object is the model's own, so the list that
    /// GetAssets returns is the config's list and must not be changed by the caller.
    /// </summary>
    EventConfigData Get(string eventId)
    {
        var found = _configs.Find(config => config.id == eventId);
        Debugger.Assert(found != null, $"{_class} - there is no event with the id: {eventId}");
        return found;
    }

    public bool EventExists(string eventId) => _configs.Exists(config => config.id == eventId);

    public DateTime GetEventEndDate(string eventId) => Get(eventId).endTime;
    public List<AssetData> GetAssets(string eventId) => Get(eventId).assets;
}

/// <summary>The events in which she takes part.</summary>
public sealed class EventStateModel : SharedStateModel<EventStateData>
{
    [Inject] EventConcludedSignal eventConcludedSignal { get; set; } = null!;

    List<EventStateData> unconcluded = [];

    protected override bool ValidateInit()
    {
        FindUnconcluded();
        return true;
    }

    protected override bool ValidateAfterSync()
    {
        // The base goes first, so that the list is built from the entries as it leaves them.
        base.ValidateAfterSync();
        FindUnconcluded();
        return true;
    }

    /// <summary>
    /// Makes a new list each time but with the same entry objects. A list that a caller got earlier
    /// from GetUnConcludedEvents isn't updated.
    /// </summary>
    void FindUnconcluded() => unconcluded = _sharedStateItems.FindAll(entry => !entry.isConcluded);

    /// <summary>The entry itself: who changes it keeps it with SaveEvent.</summary>
    public EventStateData? GetEvent(string eventId) => _sharedStateItems.Find(entry => entry.id == eventId);

    public List<EventStateData> GetUnConcludedEvents() => unconcluded;

    /// <summary>True also when she never took part.</summary>
    public bool IsConcluded(string eventId) => GetEvent(eventId)?.isConcluded ?? true;

    public int GetEventScore(string eventId) => GetEvent(eventId)?.score ?? 0;
    public int GetPlayerBucket(string eventId) => GetEvent(eventId)?.bucket ?? 0;

    public void SaveEvent(EventStateData entry)
    {
        Save(entry);
        // The entry may be new or may just have been concluded, and either changes which entries
        // belong in the list.
        FindUnconcluded();
    }

    public void SetConcluded(string eventId)
    {
        // The pattern fails both for a missing entry and for one already concluded, so the signal
        // isn't sent a second time for the same event; the log tells the two cases apart.
        if (GetEvent(eventId) is not { isConcluded: false } entry)
        {
            Log.Error($"{Tag}: {(GetEvent(eventId) == null ? "Cannot find an event with the specified id : " : "Event is already concluded : ")}{eventId}");
            return;
        }
        entry.isConcluded = true;
        // The flag is set before this, so that the refresh inside SaveEvent drops the entry, and
        // the signal comes last, so that its listeners find the list without it.
        SaveEvent(entry);
        eventConcludedSignal.Dispatch(eventId);
    }
}

// Both carry the event's id.
public sealed class EventEndedSignal : Signal<string>;
public sealed class EventConcludedSignal : Signal<string>;
