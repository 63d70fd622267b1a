using System.Text.Json.Nodes;

namespace Quorvel;

/// <summary>Says what becomes of a member that was changed on two computers.</summary>
public enum MergeRule
{
    /// <summary>The value of the side that changed it. If both did: the later one.</summary>
    Newest,

    /// <summary>Clothes: the same ones in another order are no change.</summary>
    NewestOutfit,

    /// <summary>What was won on both sides adds up.</summary>
    Sum,

    /// <summary>False is smaller than true: a first time that is over, a gift that was used.</summary>
    Largest, Smallest,

    /// <summary>The largest, even when only the other side has changed it: what was answered stays answered, whoever has forgotten it.</summary>
    Onward,

    /// <summary>Whatever one side has added or deleted, the other adds or deletes too.</summary>
    Union,

    /// <summary>A map, or a list whose things have names: each has a rule of its own.</summary>
    Each,

    /// <summary>A record within the record: so has each member.</summary>
    Inside
}

/// <summary>How two computers' records become one. Members that aren't named here go by Newest.</summary>
public static class MergeRules
{
    // list[member]: the list's things are told apart by that member. a+b: a level and the progress to the next one, merged as
    // one number. a&b: both come from the same side. *: all names, or all that begin so.
    static readonly (string Record, string Members, MergeRule Rule)[] table =
    [
        ("GameRecordState",  "showCompleteTimes characterFans countryScore currentStar",                                                MergeRule.Sum),
        ("GameRecordState",  "styleLevel+styleProgress fitnessLevel+fitnessProgress danceLevel+danceProgress",                          MergeRule.Sum),
        ("GameRecordState",  "m_styleRvUseCount m_fitnessRvUseCount",                                                                   MergeRule.Sum),
        ("GameRecordState",  "m_PlayerLevelScore flowStep maxStar",                                                                     MergeRule.Largest),
        ("GameRecordState",  "ContestScoreFloor ContestScoreUneven ContestScoreBalance ContestScoreValut",                              MergeRule.Largest),
        ("GameRecordState",  "characterCurIndex",                                                                                       MergeRule.Smallest),
        ("GameRecordState",  "firstEnterScenes finishedPhotoGestureTips m_OwnerGYMLevel",                                               MergeRule.Union),
        ("GameRecordState",  "IsNewUser m_Update2NewPlayer m_Update3NewPlayer firstChooseCharater firstChooseCountry",                  MergeRule.Smallest),
        ("GameRecordState",  "countryName&countryIconName",                                                                             MergeRule.Newest),
        ("GameRecordState",  "stringKeyValueDic intKeyValueDic floatKeyValueDic boolKeyValueDic",                                       MergeRule.Each),
        ("GameRecordState",  "intKeyValueDic.*",                                                                                        MergeRule.Largest),
        ("GameRecordState",  "intKeyValueDic.scenetimes_*",                                                                             MergeRule.Sum),

        ("GameRoleState",    "roleDB[roleID] roleBaiscDB[roleID] roleDataDic",                                                          MergeRule.Each),
        ("GameRoleState",    "curRoleId&selectRoleDB",                                                                                  MergeRule.Newest),

        ("vimoDressState",   "purchasedItemIds",                                                                                        MergeRule.Union),
        ("vimoDressState",   "roleDressItemIds",                                                                                        MergeRule.Each),
        ("vimoDressState",   "roleDressItemIds.*",                                                                                      MergeRule.NewestOutfit),
        ("nailStateData",    "purchasedItemIds",                                                                                        MergeRule.Union),

        ("GameVideoState",   "myRecordVideoList[m_VideoImagePath]",                                                                     MergeRule.Each),
        ("GameVideoState",   "myPlayedContestTypeList",                                                                                 MergeRule.Union),

        ("GameCenterRecord", "fashionDesignerAchievementsList makeUpAchievementsList danceMovesAchievementsList leagueAchievementList", MergeRule.Union),
        ("GameCenterRecord", "completeGymTime completeHairSalonTime",                                                                   MergeRule.Sum),

        ("gameXKRState",     "unitInitDic timerDic sceneFinishCountDic",                                                                MergeRule.Each),
        ("gameXKRState",     "sceneFinishCountDic.*",                                                                                   MergeRule.Sum),
        ("gameXKRState",     "DailyGiftRecordData SummerBeachRecordData",                                                               MergeRule.Inside),
        ("gameXKRState",     "DailyGiftRecordData.RewardPassedDate DailyGiftRecordData.RewardPassedDays",                               MergeRule.Largest),
        ("gameXKRState",     "SummerBeachRecordData.RewardPassedDate SummerBeachRecordData.RewardPassedDays",                           MergeRule.Largest),
        ("gameXKRState",     "DailyGiftRecordData.OwnedItems SummerBeachRecordData.OwnedItems",                                         MergeRule.Each),
        ("gameXKRState",     "DailyGiftRecordData.OwnedItems.* SummerBeachRecordData.OwnedItems.*",                                     MergeRule.Smallest),

        ("currencyState",    "currencies[key]",                                                                                         MergeRule.Each),
        ("currencyState",    "currencies.*",                                                                                            MergeRule.Inside),
        ("currencyState",    "currencies.*.value",                                                                                      MergeRule.Sum),
        ("inventoryState",   "items[itemConfigId]",                                                                                     MergeRule.Each),
        ("inventoryState",   "items.*",                                                                                                 MergeRule.Inside),
        ("inventoryState",   "items.*.quantity",                                                                                        MergeRule.Sum),
        ("progressState",    "maxLevel topScore rankIndex",                                                                             MergeRule.Largest),
        ("progressState",    "xp",                                                                                                      MergeRule.Sum),
        ("level_state",      "score",                                                                                                   MergeRule.Largest),
        ("event_state",      "score",                                                                                                   MergeRule.Largest),
        ("event_state",      "isConcluded",                                                                                             MergeRule.Largest),
        ("request_state",    "status",                                                                                                  MergeRule.Onward),
    ];

    static readonly Dictionary<string, MergeRule> rules = [];

    /// <summary>The member that tells a list's things apart, by the list's place.</summary>
    static readonly Dictionary<string, string> names = [];

    /// <summary>Members that are merged as one, by their record.</summary>
    public static readonly ILookup<string, (string One, char Sign, string Other)> Bundles;

    /// <summary>All that the table names, so that a test can ask whether it still exists.</summary>
    public static IEnumerable<(string Record, string Member)> Named =>
        table.SelectMany(row => row.Members.Split(' ', '+', '&').Select(member => (row.Record, member.Split('[')[0])));

    static MergeRules()
    {
        List<(string Record, (string, char, string) Bundle)> bundles = [];
        foreach (var (record, members, rule) in table)
            foreach (var member in members.Split(' '))
            {
                var place = $"{record}.{member.Split('[')[0]}";
                rules.Add(place, rule);
                if (member.Split('[', ']') is [_, var name, _]) names.Add(place, name);
                if (member.IndexOfAny(['+', '&']) is > 0 and var at) bundles.Add((record, (member[..at], member[at], member[(at + 1)..])));
            }
        Bundles = bundles.ToLookup(bundle => bundle.Record, bundle => bundle.Bundle);
    }

    public static MergeRule Of(string place) => rules.GetValueOrDefault(place);

    public static JsonObject? Travelling(string record, string text) => SyncJson.Read(text) is { } all ? Travelling(record, all) : null;

    /// <summary>The record as it travels: without her age. Families are told that it stays on this computer, and nobody else says what it is.</summary>
    public static JsonObject Travelling(string record, JsonObject all)
    {
        if (record == "GameRecordState") (all["intKeyValueDic"] as JsonObject)?.Remove("GameAgeGateAgeKey");
        return all;
    }

    /// <summary>The member that tells the things of a list apart. Null for a map.</summary>
    public static string? NameIn(string place) => names.GetValueOrDefault(place);

    /// <summary>The table's name for a thing of a map: that of its group, such as scenetimes_*, or that of all things.</summary>
    public static string PlaceOf(string map, string thing)
    {
        if (rules.ContainsKey($"{map}.{thing}")) return $"{map}.{thing}";
        var beginning = $"{map}.{thing[..(thing.IndexOf('_') + 1)]}*";
        return rules.ContainsKey(beginning) ? beginning : $"{map}.*";
    }
}
