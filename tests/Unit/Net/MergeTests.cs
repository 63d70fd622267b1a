/*
 * Checks how Merge.Records joins a record that was changed both on this computer and on the
 * server, reckoned from the state on which both last agreed. The first test goes through the rules
 * case by case: sums, the larger or the smaller number, joined lists, limits and the later choice.
 * The second varies only the times of change and ServerFirst. The third walks through
 * MergeRules.Named and asks whether its names still lead to members of fresh records. All three
 * make their JSON with Read and share no state.
 */
using System.Text.Json.Nodes;

namespace Tests.Network;

public sealed class MergeTests
{
    /// <summary>
    /// Each apostrophe becomes a quotation mark, so that the cases need few escapes. An apostrophe
    /// behind a backslash becomes an escaped quotation mark, which is how the films, themselves
    /// JSON kept as text, get into their list. A text with a real apostrophe can't pass through
    /// here.
    /// </summary>
    static JsonObject Read(string json) => SyncJson.Read(json.Replace('\'', '"'))!;

    /// <summary>The member was changed here at 5 and there at 3, unless the case says otherwise.</summary>
    [Theory]
    // Two equal wins are two.
    [InlineData("GameRecordState", "{'showCompleteTimes':3}", "{'showCompleteTimes':4}", "{'showCompleteTimes':4}", "{'showCompleteTimes':5}")]
    [InlineData("GameRecordState", "{'currentStar':3}", "{'currentStar':0}", "{'currentStar':1}", "{'currentStar':0}")]
    [InlineData("GameRecordState", "{'styleLevel':1,'styleProgress':0.4}", "{'styleLevel':1,'styleProgress':0.9}", "{'styleLevel':2,'styleProgress':0.3}", "{'styleLevel':2,'styleProgress':0.8}")]
    [InlineData("GameRecordState", "{'ContestScoreValut':5}", "{'ContestScoreValut':7}", "{'ContestScoreValut':9.25}", "{'ContestScoreValut':9.25}")]
    [InlineData("GameRecordState", "{'m_PlayerLevelScore':5.5}", "{'m_PlayerLevelScore':9.25}", "{'m_PlayerLevelScore':7}", "{'m_PlayerLevelScore':9.25}")]
    [InlineData("GameRecordState", "{'characterCurIndex':120}", "{'characterCurIndex':90}", "{'characterCurIndex':80}", "{'characterCurIndex':80}")]
    [InlineData("GameRecordState", "{'firstEnterScenes':';Map'}", "{'firstEnterScenes':';Map;Gym'}", "{'firstEnterScenes':';Map;Spa'}", "{'firstEnterScenes':';Map;Spa;Gym'}")]
    [InlineData("GameRecordState", "{'IsNewUser':true}", "{'IsNewUser':true}", "{'IsNewUser':false}", "{'IsNewUser':false}")]
    [InlineData("GameRecordState", "{'intKeyValueDic':{}}", "{'intKeyValueDic':{'scenetimes_Gym':2,'seen':1}}", "{'intKeyValueDic':{'scenetimes_Gym':3,'seen':1}}", "{'intKeyValueDic':{'scenetimes_Gym':5,'seen':1}}")]
    // A show here has used her training; there she has gone on with her looks.
    [InlineData("GameRecordState", "{'fitnessUse':true,'m_styleRvUseCount':1}", "{'fitnessUse':false,'m_styleRvUseCount':0}", "{'fitnessUse':true,'m_styleRvUseCount':2}", "{'fitnessUse':false,'m_styleRvUseCount':1}")]
    [InlineData("GameRecordState", "{'fitnessUse':true,'m_styleRvUseCount':1}", "{'fitnessUse':true,'m_styleRvUseCount':1}", "{'fitnessUse':false,'m_styleRvUseCount':0}", "{'fitnessUse':false,'m_styleRvUseCount':0}")]
    // A flag without its country would be a fault.
    [InlineData("GameRecordState", "{'countryName':'USA','countryIconName':'us'}", "{'countryName':'Sweden','countryIconName':'se'}", "{'countryName':'USA','countryIconName':'jp'}", "{'countryName':'Sweden','countryIconName':'se'}")]
    // What the other version of the game doesn't know stays.
    [InlineData("GameRecordState", "{}", "{'flowStep':2}", "{'isFuture':true}", "{'isFuture':true,'flowStep':2}")]
    [InlineData("GameRoleState", "{'roleDB':[{'roleID':2,'skincolor':1}]}", "{'roleDB':[{'roleID':2,'skincolor':5}]}", "{'roleDB':[{'roleID':2,'skincolor':1},{'roleID':3,'skincolor':4}]}", "{'roleDB':[{'roleID':2,'skincolor':5},{'roleID':3,'skincolor':4}]}")]
    // The wardrobe stores her clothes in another order at each visit.
    [InlineData("vimoDressState", "{'roleDressItemIds':{'Ava':['a','b']}}", "{'roleDressItemIds':{'Ava':['b','a']}}", "{'roleDressItemIds':{'Ava':['a','c']}}", "{'roleDressItemIds':{'Ava':['a','c']}}")]
    // A film that was deleted stays deleted, one that was watched is the same film.
    [InlineData("GameVideoState", "{'myRecordVideoList':['{\\'m_VideoImagePath\\':\\'1\\'}','{\\'m_VideoImagePath\\':\\'2\\'}']}", "{'myRecordVideoList':['{\\'m_VideoImagePath\\':\\'2\\',\\'seen\\':1}']}",
        "{'myRecordVideoList':['{\\'m_VideoImagePath\\':\\'1\\'}','{\\'m_VideoImagePath\\':\\'2\\'}','{\\'m_VideoImagePath\\':\\'3\\'}']}", "{'myRecordVideoList':['{\\'m_VideoImagePath\\':\\'2\\',\\'seen\\':1}','{\\'m_VideoImagePath\\':\\'3\\'}']}")]
    // Two films without a picture are two.
    [InlineData("GameVideoState", "{'myRecordVideoList':[]}", "{'myRecordVideoList':['{\\'m_VideoImagePath\\':\\'\\',\\'show\\':1}']}", "{'myRecordVideoList':['{\\'m_VideoImagePath\\':\\'\\',\\'show\\':2}']}",
        "{'myRecordVideoList':['{\\'m_VideoImagePath\\':\\'\\',\\'show\\':2}','{\\'m_VideoImagePath\\':\\'\\',\\'show\\':1}']}")]
    [InlineData("gameXKRState", "{'DailyGiftRecordData':{'RewardPassedDays':1,'OwnedItems':{'a':true}}}", "{'DailyGiftRecordData':{'RewardPassedDays':2,'OwnedItems':{'a':false,'b':true}}}",
        "{'DailyGiftRecordData':{'RewardPassedDays':2,'OwnedItems':{'a':true,'c':true}}}", "{'DailyGiftRecordData':{'RewardPassedDays':2,'OwnedItems':{'a':false,'c':true,'b':true}}}")]
    [InlineData("currencyState", "{'currencies':[{'key':'soft','value':10}]}", "{'currencies':[{'key':'soft','value':4}]}", "{'currencies':[{'key':'soft','value':15}]}", "{'currencies':[{'key':'soft','value':9}]}")]
    [InlineData("event_state/spring", "{'score':1,'isConcluded':false}", "{'score':7,'isConcluded':false}", "{'score':5,'isConcluded':true}", "{'score':7,'isConcluded':true}")]
    // Numbers from which the game couldn't go on counting.
    [InlineData("GameRecordState", "{'showCompleteTimes':3}", "{'showCompleteTimes':4}", "{'showCompleteTimes':2147483647}", "{'showCompleteTimes':1000000000}")]
    [InlineData("GameRecordState", "{'currentStar':1}", "{'currentStar':1}", "{'currentStar':2147483647}", "{'currentStar':1000000000}")]
    [InlineData("GameRecordState", "{}", "{}", "{'intKeyValueDic':{'scenetimes_Gym':-5}}", "{'intKeyValueDic':{'scenetimes_Gym':0}}")]
    [InlineData("currencyState", "{}", "{}", "{'currencies':[{'key':'soft','value':2147483647}]}", "{'currencies':[{'key':'soft','value':1000000000}]}")]
    // Nobody knows any more what was agreed: a sum can only be the larger number.
    [InlineData("GameRecordState", null, "{'showCompleteTimes':4,'IsNewUser':false}", "{'showCompleteTimes':6,'IsNewUser':true}", "{'showCompleteTimes':6,'IsNewUser':false}")]
    public void What_was_won_on_both_sides_adds_up(string record, string? agreed, string here, string server, string expected)
    {
        // Both functions ignore which member is asked about, so this side is the later one
        // throughout: Sweden with its flag wins over USA with jp. Sums don't go by the time: 4
        // here and 4 there from an agreed 3 give 4 + 4 - 3 = 5, the currency gives 4 + 15 - 10 =
        // 9, and the style 1.9 + 2.3 - 1.4 = 2.8, which is level 2 and progress 0.8.
        var merge = new Merge { ChangedHere = _ => 5, ChangedThere = _ => 3 };
        // A missing agreement goes in as null and not as an empty record. An empty one says that
        // both sides began with nothing, as for scenetimes_Gym, where 2 and 3 make 5; with null, 4
        // and 6 have to make 6.
        var merged = merge.Records(record, agreed == null ? null : Read(agreed), Read(here), Read(server));
        // The comparison only says yes or no, so the message has to show the merged record.
        Assert.True(Merge.Same(Read(expected), merged), merged.ToJsonString());
    }

    /// <summary>
    /// Both sides have moved away from the agreed "old", so neither can win just because the other
    /// stood still. Then 5 against 3 gives "here" and 3 against 5 gives "there". With ServerFirst
    /// the server's value holds even though 5 here is later than 3 there.
    /// </summary>
    [Theory]
    [InlineData(5, 3, false, "here")]
    [InlineData(3, 5, false, "there")]
    [InlineData(5, 3, true, "there")]
    public void The_later_choice_holds_except_in_a_new_home(long changedHere, long changedThere, bool isNew, string expected)
    {
        var merge = new Merge { ChangedHere = _ => changedHere, ChangedThere = _ => changedThere, ServerFirst = isNew };
        // The cast turns a missing member into null, so a lost language fails as a wrong value.
        Assert.Equal(expected, (string?)merge.Records("settingsState", Read("{'language':'old'}"), Read("{'language':'here'}"), Read("{'language':'there'}"))["language"]);
    }

    /// <summary>A member that was renamed would silently go by the newest.</summary>
    [Fact]
    public void The_rules_name_what_exists()
    {
        foreach (var (record, member) in MergeRules.Named)
        {
            // Three records are made from their own types, the others come from RecordTypes.Fresh.
            // Only the names of the members matter here, not their values.
            JsonNode? at = Read(record switch
            {
                "level_state"   => RecordJson.To(new LevelStateData()),
                "event_state"   => RecordJson.To(new EventStateData()),
                "request_state" => RecordJson.To(new RequestStateData()),
                _               => RecordTypes.Fresh(record),
            });
            // A part with a star stands for keys that a fresh record doesn't have, so the walk
            // ends before it. Of a.b*.c only a is looked up, and a name that begins with such a
            // part isn't checked at all.
            foreach (var part in member.Split('.').TakeWhile(part => !part.Contains('*')))
            {
                // ContainsKey also finds a member whose value is null, which the indexer couldn't
                // tell from a missing one.
                Assert.True(at!.AsObject().ContainsKey(part), $"{record} has no {member}");
                // The next part is looked for inside this value, so everything but the last
                // checked part has to be an object in a fresh record.
                at = at[part];
            }
        }
    }
}
