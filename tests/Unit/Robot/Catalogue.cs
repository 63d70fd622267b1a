/*
 * Checks the events that robot-played games report against a table of event patterns and a
 * numbered list of tutorial steps. Compare takes the lines, each a name and key=value parts
 * separated by tabs, finds the table row for the name and lets Fits and Is judge the keys.
 * Afterwards it looks the other way, for rows and steps that no line has touched. It therefore
 * needs the lines of all stories together, as one story alone would leave many rows unsent. The
 * result is a list of complaints, empty when everything agrees.
 */
using Game;
using System.Text.RegularExpressions;

namespace Tests.Robot;

/// <summary>What the publisher is told, by the names that he knows, odd spelling included, each with its keys.</summary>
static class Catalogue
{
    /// <summary>
    /// The brackets keep the alternatives together when a row appends to them, so that Scene +
    /// "_entry_unlocked" matches "Leaderboard_entry_unlocked". Static fields are initialised in the
    /// order of the text, so this one must stay above the events, which would otherwise be built
    /// with null in its place.
    /// </summary>
    static readonly string Scene = $"(Leaderboard|{string.Join('|', Room.All.Select(room => room.Told))})";
    /// <summary>
    /// The leading space lets this be appended straight to other keys; where it would leave an
    /// empty entry, Fits drops it.
    /// </summary>
    const string Her = " userLevel userScore userXP";
    const string Visit = "afterBonusRecieved entryType incentive sceneID sceneName sceneStatus" + Her;

    /// <summary>A key with a question mark may be missing. The last column says why no story sends it.</summary>
    static readonly (string Event, string Keys, string Untold)[] events =
    [
        ("tutorialStepCompleted",                              "stepType tutorialStepiD tutorialStepName tutorialStepClick" + Her, ""),
        ("sceneEntered",                                       Visit, ""),
        ("sceneExit",                                          Visit + " exitType location scenePoints", ""),
        ("rvImpression",                                       "location" + Her, ""),
        ("rvWatched",                                          "location rvOrigin sourceItem softCurrencyBalance" + Her, ""),
        ("uiInteraction",                                      "UIAction UILocation UIName UIType bonusMoveUsed?" + Her, ""),
        ("achievement",                                        "achievementID achievementName", "a week of the summer"),
        ("removeUsers",                                        "excludeUser", "nobody tries anything out on players"),

        ("FirstTimeFlow_1_Character_Select_Open",              "", ""),
        ("FirstTimeFlow_2_Character_Selected",                 "Character", ""),
        ("FirstTimeFlow_3_Country_PopUp_Open",                 "Default_Country", ""),
        ("FirstTimeFlow_3a_Country_Clicked",                   "Country", ""),
        ("FirstTimeFlow_4_Country_Selected",                   "Country", ""),
        ("FirstTimeFlow_4a_Country_Selection_Close",           "Country", "her first choice of a country has no cross"),
        ("FirstTimeFlow_5_Enter_DU",                           "", ""),
        ("FirstTimeFlow_6_DU_Progress",                        "Progress", ""),
        ("FirstTimeFlow_7_DU_Completed",                       "", ""),
        ("FirstTimeFlow_8_Enter_Competition",                  "", ""),
        ("FirstTimeFlow_8a_Select_event",                      "Event_type", ""),
        ("FirstTimeFlow_8b_Stage_design_enter",                "", ""),
        ("FirstTimeFlow_9_Select_Dance_Moves",                 "", ""),
        ("FirstTimeFlow_10_Dance_Moves_Completed",             "", ""),
        ("FirstTimeFlow_11_Start_Show",                        "", ""),
        ("FirstTimeFlow_12_Show_Completed",                    "", ""),
        ("FirstTimeFlow_13_Voting_Video_Start",                "", ""),
        ("FirstTimeFlow_13a_Vote",                             "", ""),
        ("FirstTimeFlow_14_Results",                           "", ""),
        ("FirstTimeFlow_16_Medals",                            "", ""),
        ("FirstTimeFlow_16a_Medals_PopUp_Open",                "", ""),
        ("FirstTimeFlow_16b_Medals_PopUp_Share_button_clicked", "", ""),
        ("FirstTimeFlow_16c_Medals_PopUp_Closed",              "", ""),
        ("FirstTimeFlow_17_RateUs_PopUp",                      "", ""),
        ("FirstTimeFlow_17a_Rate_Now_Clicked",                 "", "she is asked after her second show, and led only up to her first"),
        ("FirstTimeFlow_18_Rank_PopUp_Open",                   "", ""),
        ("FirstTimeFlow_18_1_Inserted_Name",                   "", ""),
        ("FirstTimeFlow_19_Invite_to_MU",                      "", ""),

        (Scene + "_duration_unlocked",                         "", ""),
        (Scene + "_entry_unlocked",                            "Game_Duration Session_Number", ""),
        (Scene + "_(Stage_Design|Moves_Design|Play_Show|Play_Voting_and_Results)_duration_unlocked", "", ""),
        (Scene + "_(Stage_Design|Moves_Design|Play_Show|Play_Voting_and_Results)_entry_unlocked", "Game_Duration Session_Number", ""),
        ("Scene_Entry|App_Closed",                             @"\d_Progress From_\w+?", ""),
        ("Scene_Complete_" + Scene,                            "", ""),
        ("Main_Scene_Unlock_Progress",                         "Progress", ""),
        ("Main_Scene_Lock",                                    "", ""),
        ("Main_Scene_Unlocked",                                "", "takes three rooms in a row"),
        ("Skills_Progress",                                    "Style|Dance|Skills", ""),
        ("(Profile|Character_Selection)_entry_unlocked",       "Game_Duration Session_Number", ""),
        ("(Profile|Character_Selection)_duration_unlocked",    "", ""),
        ("Leaderboard_opened",                                 "Top_gymnast_rank Top_country_rank Popularity Widget_arrow Country", ""),
        ("Leaderboard_(Top_gymnasts|Top_countries|Popularity)", "Rank Country", ""),
        ("Main_scene_select_event",                            "Event_type", ""),
        (@"Main_scene_\w+_selected_unlocked",                  "Top_gymnast_rank Top_country_rank Popularity Previous Country", ""),
        (@"Main_scene_\w+_selected_locked",                    "Top_gymnast_rank Top_country_rank Popularity Previous Country", "no apparatus is locked"),
        ("Video_Available_Impression",                         "Impression", ""),
        ("Video_NOT_Available_Impression",                     "Impression", "there is always something to watch"),
        ("Video_Available_Clicked",                            "Clicks", ""),
        ("Story_[2-6]_Start",                                  "", ""),
        ("Nail_Salon_Finger_ZoomIn",                           "Count_per_Scene_Entry", ""),
        ("Nail_Salon_Finger_Button_Clicked",                   "", ""),
        ("UM_Song_PopUp_Open|UM_Song_list_poup_click_.+",      "Status", "a desktop has no list of songs"),
        ("UM_Song_Selected",                                   "Source", "a desktop has no list of songs"),
        (@"UM_\w+",                                            "", "a desktop has no list of songs"),
        ("Age_Gate_Impression|AgeGate_Skipped",                "", ""),
        ("Age_less_than_or_equal_13",                          "Age", ""),
        ("Age_more_than_13",                                   "Age", ""),
        ("Game_Center",                                        "", ""),
        ("rateUsButton|rateUsPopup",                           "showrateus noInternet response", ""),
    ];

    /// <summary>Her first way, step by step; the number is the place in this list.</summary>
    static readonly string[] steps =
    [
        "Age_gate_open", "Age_gate_completed", "Startbutton", "Choose_role_open", "Select_country_open",
        "Intro_start", "Dialog_intro_start", "Dialog_intro_complete", "Intro_complete", "Dialog_tutorial_start",
        "DU_entered", "DU_complete?", "Gymnasium_entered_first", "Gymnasium_select_event_first", "Gymnasium_move_start_first",
        "Gymnasium_move_complete_first", "Gymnasium_show_complete_first", "Gymnasium_vote_open_first?", "Gymnasium_score_open_first?", "Gymnasium_awards_first?",
        "Gymnasium_complete_first?", "Rank_top_gymnasts_open_first", "Rank_congrtulations_open_first?", "Insert_name?", "Rank_top_countries_open?",
        "Rank_top_countries_cloes?", "Dialog_tutorial_complete?", "LocalNotification_Request?", "MU_entered?", "Nail_entered?",
        "Gymnasium_entered_second?", "Gymnasium_select_event_second?", "Gymnasium_design_start_second?", "Gymnasium_design_complete_second?", "Gymnasium_move_start_second?",
        "Gymnasium_move_complete_second?", "Gymnasium_show_complete_second?", "Gymnasium_vote_open_second?", "Gymnasium_score_open_second?", "Gymnasium_awards_second?",
        "Gymnasium_rateus_open_second?", "Gymnasium_complete_second?", "Rank_top_gymnasts_open_second?", "Dialog_story2_start?", "Dialog_story2_complete?",
        "Gym_entered?",
    ];

    /// <summary>What is wrong with everything that was told: names and keys that the publisher doesn't know, and events that nobody sends.</summary>
    public static List<string> Compare(IEnumerable<string> told)
    {
        // Here seen holds the patterns of rows that were matched with the right keys, not the
        // names told, and made holds steps as text, in the same form as expected below.
        var (wrong, seen, made) = (new List<string>(), new HashSet<string>(), new HashSet<string>());
        foreach (var line in told)
        {
            // Split gives at least one element, so an event without keys still has a name and just
            // an empty array of parameters.
            if (line.Split('\t') is not [var name, .. var parameters]) continue;
            // The first matching row wins, so a narrow pattern must stand above a wide one:
            // "UM_Song_Selected" comes before "UM_\w+", which would match it too and expects no
            // keys. The brackets make the anchors hold for every alternative of a row such as
            // "rateUsButton|rateUsPopup", so that only whole names match.
            var known = Array.FindIndex(events, row => Regex.IsMatch(name, $"^({row.Event})$"));
            // Each parameter must contain an equals sign, as the range would throw without one.
            // The first one ends the key, so a value may hold more of them.
            var keys = parameters.Select(one => one[..one.IndexOf('=')]).ToList();
            // A row counts as seen only when the keys fit too. An event that is told only with
            // wrong keys is thus reported twice, here and as one that nobody sends. A row with a
            // reason in Untold may still be sent without complaint, as long as its keys fit.
            if (known < 0) wrong.Add($"{name} is in no list");
            else if (!Fits(events[known].Keys, keys)) wrong.Add($"{name} has the keys {string.Join(' ', keys)} instead of {events[known].Keys}");
            else seen.Add(events[known].Event);
            // The values are joined in the order in which they were told, so type, number and name
            // must come in that order to equal an expected step: "stepType=mandatory",
            // "tutorialStepiD=1" and "tutorialStepName=Age_gate_open" become "mandatory 1
            // Age_gate_open". The click and her own values are left out, since they differ between
            // games.
            if (name == "tutorialStepCompleted") made.Add(string.Join(' ', parameters.Where(one => Regex.IsMatch(one, "^(stepType|tutorialStepiD|tutorialStepName)=")).Select(one => one[(one.IndexOf('=') + 1)..])));
        }
        // One fitting event is enough for a row, even if its pattern covers several names:
        // "Story_2_Start" alone satisfies "Story_[2-6]_Start".
        wrong.AddRange(events.Where(row => row.Untold == "" && !seen.Contains(row.Event)).Select(row => $"nobody sends {row.Event}"));
        // The number is the index plus one and the question mark only chooses the type, so
        // "DU_complete?", twelfth in the list, becomes "optional 12 DU_complete". A step put in
        // the middle renumbers all that follow it.
        var expected = steps.Select((step, i) => $"{(step.EndsWith('?') ? "optional" : "mandatory")} {i + 1} {step.TrimEnd('?')}").ToList();
        // Optional steps are demanded as well: a single game may leave them out, but some story
        // has to make each of them.
        wrong.AddRange(expected.Except(made).Select(step => $"nobody makes the step {step}"));
        // A step told with a wrong number or type shows up in both lists, once as missing here
        // under its right form and once as unknown.
        wrong.AddRange(made.Except(expected).Select(step => $"there is no step {step}"));
        // Many games can repeat the same mistake, and it is named once.
        return [.. wrong.Distinct()];
    }

    /// <summary>
    /// Keys and patterns are checked in both directions: each key needs a pattern, and each pattern
    /// without a question mark needs a key. One key is enough for a pattern with alternatives, so
    /// "Style|Dance|Skills" is content with "Dance" alone.
    /// </summary>
    static bool Fits(string expected, List<string> keys)
    {
        // Without the empty entries, a row with no keys gives no patterns at all, and then only an
        // event without keys fits.
        var patterns = expected.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return keys.TrueForAll(key => Array.Exists(patterns, pattern => Is(key, pattern)))
            && Array.TrueForAll(patterns, pattern => pattern.EndsWith('?') || keys.Exists(key => Is(key, pattern)));
    }

    /// <summary>
    /// The question mark at the end is this table's own sign for a key that may be missing, so it
    /// goes before the rest is used as a regular expression. "From_\w+?" is therefore an optional
    /// key that matches as "From_\w+".
    /// </summary>
    static bool Is(string key, string pattern) => Regex.IsMatch(key, $"^({pattern.TrimEnd('?')})$");
}
