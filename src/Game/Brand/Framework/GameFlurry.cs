/*
 * Builds the events for scenes, tutorial steps, buttons, films and achievements and hands them to
 * VimoFlurry. Callers set the static entry and exit fields ahead of a change of scene.
 * DeltaDNA_SceneEntered reports the entry, keeps its type and the invitation flag for the visit
 * and resets what was pending; DeltaDNA_SceneExit reads the kept values again. Send adds her
 * level, score and XP, while achievements and LogEventDeltaDNA go past it.
 */
namespace Game;

// The publisher receives these names as they stand here.
public enum DeltaDNAEntryType { mapButton, done, invitationGoButton, suggestionpopup, fromCover, fromMap, fromOther }
public enum DeltaDNAExitType { map, done, appClose, other }
public enum UIType { Item, Button, CloseButton }
public enum SceneEntryFrom { From_Done_Click, From_Map_Click, From_Phone_Click, From_Invite_Click, From_Thought_Bubble_Click, From_Other, None }
public enum SceneProgressType { Progress_0, Progress_1, Progress_2 }

/// <summary>What the publisher hears of scenes, buttons and films, with how far she has come. Whoever leads her to another scene says
/// beforehand how she goes; her next scene takes it up.</summary>
public static class GameFlurry
{
    public const string DDNA_ACTION_CLICK = "click", DDNA_ACTION_DRAG = "drag", DDNA_ACTION_POPUP = "popup";

    /// <summary>
    /// The first is how she will come into the next scene, the second how she came into the present
    /// one; DeltaDNA_SceneEntered moves the one into the other.
    /// </summary>
    public static DeltaDNAEntryType m_CurDeltaDNAEntryType = DeltaDNAEntryType.fromOther, m_CurSceneDeltaDNAEntryType = DeltaDNAEntryType.fromOther;
    public static DeltaDNAExitType m_CurDeltaDNAExitType = DeltaDNAExitType.other;

    /// <summary>1 when she came on an invitation.</summary>
    public static int m_CurSceneIncetive;

    /// <summary>Where the guide's hand points now.</summary>
    public static VimoSceneID m_HandSceneID;

    public static SceneEntryFrom m_CurSceneEntryFrom = SceneEntryFrom.From_Other, m_SpecialSceneEntryFrom = SceneEntryFrom.None;
    public static SceneProgressType m_CurProgressType = SceneProgressType.Progress_2;
    public static string? m_CurSceneLockStatus;

    static VimoGlobalData Data => VimoRoot.GetInstance<VimoGlobalData>();

    public static string CurrentScene => GetSceneFlurryName(Data.CurSceneID);

    /// <summary>
    /// Static fields outlive a stage, so they go back to their defaults whenever one is emptied;
    /// otherwise the next would begin with the last one's entry type or hand target.
    /// </summary>
    static GameFlurry() => Stage.Emptied += () =>
    {
        m_CurDeltaDNAEntryType = m_CurSceneDeltaDNAEntryType = DeltaDNAEntryType.fromOther;
        m_CurDeltaDNAExitType = DeltaDNAExitType.other;
        m_CurSceneIncetive = 0;
        m_HandSceneID = VimoSceneID.None;
        m_CurSceneEntryFrom = SceneEntryFrom.From_Other;
        m_SpecialSceneEntryFrom = SceneEntryFrom.None;
        m_CurProgressType = SceneProgressType.Progress_2;
        m_CurSceneLockStatus = null;
    };

    /// <summary>
    /// The map counts as "Leaderboard" while the ranking is open; a scene without a room, or whose
    /// room has no told name, counts as "Map".
    /// </summary>
    public static string GetSceneFlurryName(VimoSceneID scene) =>
        scene == VimoSceneID.Map && Data.isRankOpen ? "Leaderboard" : Room.Of(scene)?.Told ?? "Map";

    /// <summary>
    /// The order of the tests decides. From the cover the answer is "fromCover" whatever the type;
    /// from the map, mapButton stays "mapButton" but done becomes "fromMap". Done from a scene told
    /// as "Salon" gives "done_Salon", and what is left gives "fromOther".
    /// </summary>
    public static string GetDeltaDNASceneEntryType(DeltaDNAEntryType type)
    {
        if (Data.FrontSceneID == VimoSceneID.CoverPage) return "fromCover";
        if (type is DeltaDNAEntryType.mapButton or DeltaDNAEntryType.invitationGoButton or DeltaDNAEntryType.suggestionpopup) return type.ToString();
        if (Data.FrontSceneID == VimoSceneID.Map) return "fromMap";
        return type == DeltaDNAEntryType.done ? "done_" + GetSceneFlurryName(Data.FrontSceneID) : "fromOther";
    }

    // ------------------------------------------------------------------ scenes

    public static void DeltaDNA_SceneEntered(bool isLock)
    {
        // The board shares the map's scene ID, so only the name tells the two apart.
        var onBoard = CurrentScene == "Leaderboard";
        // Reaching the scene the hand points to counts as an invitation too. This has to be worked
        // out before the hand and the pending type are reset below.
        var invited = m_CurDeltaDNAEntryType is DeltaDNAEntryType.invitationGoButton or DeltaDNAEntryType.suggestionpopup || m_HandSceneID == Data.CurSceneID;
        Send("sceneEntered", new()
        {
            ["afterBonusRecieved"] = false,
            ["entryType"] = GetDeltaDNASceneEntryType(onBoard ? m_CurSceneDeltaDNAEntryType : m_CurDeltaDNAEntryType),
            ["incentive"] = invited ? 1 : 0,
            ["sceneID"] = Data.SceneVisits,
            ["sceneName"] = CurrentScene,
            ["sceneStatus"] = isLock ? "locked" : "unlocked",
        });
        // The board lies over the town, whose own visit goes on.
        if (onBoard) return;
        // The pending type is kept before it is reset, because the exit event reports it again.
        // The resets stop one announcement from counting for two scenes: after a mapButton entry,
        // an unannounced next one starts from fromOther.
        m_CurSceneIncetive = invited ? 1 : 0;
        m_CurSceneDeltaDNAEntryType = m_CurDeltaDNAEntryType;
        m_HandSceneID = VimoSceneID.None;
        m_CurDeltaDNAEntryType = DeltaDNAEntryType.fromOther;
        m_CurDeltaDNAExitType = DeltaDNAExitType.other;
    }

    /// <summary>
    /// Call it while Data still describes the scene being left, since name, visits and points are
    /// read at this moment.
    /// </summary>
    public static void DeltaDNA_SceneExit(bool isLock)
    {
        Send("sceneExit", new()
        {
            ["afterBonusRecieved"] = false,
            ["entryType"] = GetDeltaDNASceneEntryType(m_CurSceneDeltaDNAEntryType),
            ["exitType"] = m_CurDeltaDNAExitType.ToString(),
            ["incentive"] = m_CurSceneIncetive,
            ["location"] = CurrentScene,
            ["sceneID"] = Data.SceneVisits,
            ["sceneName"] = CurrentScene,
            ["scenePoints"] = Data.ScenePoints,
            ["sceneStatus"] = isLock ? "locked" : "unlocked",
        });
        // Only the invitation flag is cleared here; the entry and exit types stay until the next
        // scene is entered.
        m_CurSceneIncetive = 0;
    }

    public static void DeltaDNA_TutorialStepCompleted(string tutorialName, int id, bool isOptional = false, string stepClick = "") => Send("tutorialStepCompleted", new()
    {
        ["stepType"] = isOptional ? "optional" : "mandatory",
        ["tutorialStepiD"] = id,
        ["tutorialStepName"] = tutorialName,
        ["tutorialStepClick"] = stepClick,
    });

    // ------------------------------------------------------------------ buttons, films, achievements

    public static void DeltaDNA_UIInteraction(string name, UIType type, bool isClick = true, string bonus = "") =>
        DeltaDNA_UIInteraction(name, type.ToString(), isClick ? DDNA_ACTION_CLICK : DDNA_ACTION_DRAG, $"{CurrentScene}_{name}", bonus);

    public static void DeltaDNA_UIInteraction(string name, string type, string action, string location, string bonus = "")
    {
        var parameters = new Dictionary<string, object> { ["UIAction"] = action, ["UILocation"] = location, ["UIName"] = name, ["UIType"] = type };
        // The key is left out when there is no bonus, rather than sent empty.
        if (bonus != "") parameters["bonusMoveUsed"] = bonus;
        Send("uiInteraction", parameters);
    }

    public static void DeltaDNA_RVImpression(string categoryName) => Send("rvImpression", new() { ["location"] = categoryName });

    /// <summary>
    /// Here the location is the category and the scene goes into rvOrigin, whereas the shorter
    /// DeltaDNA_UIInteraction begins its location with the scene.
    /// </summary>
    public static void DeltaDNA_RVWatch(string sourceItem, string categoryName) => Send("rvWatched", new()
    {
        ["location"] = categoryName,
        ["rvOrigin"] = CurrentScene,
        ["sourceItem"] = sourceItem,
        ["softCurrencyBalance"] = 0,
    });

    public static void DeltaDNA_Achievement(string id, string name) => VimoFlurry.LogEventDeltaDNA("achievement", new() { ["achievementID"] = id, ["achievementName"] = name });

    public static void LogEventDeltaDNA(string name, Dictionary<string, object> parameters) => VimoFlurry.LogEventDeltaDNA(name, parameters);

    /// <summary>
    /// Writes the user values into the dictionary it is given, replacing entries of the same name,
    /// so callers pass a fresh one for each event.
    /// </summary>
    static void Send(string name, Dictionary<string, object> parameters)
    {
        // Without a context the event is dropped silently, before the user values are looked up.
        if (VimoRoot.Context == null) return;
        parameters["userLevel"] = Data.UserLevel;
        parameters["userScore"] = Data.UserScore;
        parameters["userXP"] = Data.UserXP;
        VimoFlurry.LogEventDeltaDNA(name, parameters);
    }
}
