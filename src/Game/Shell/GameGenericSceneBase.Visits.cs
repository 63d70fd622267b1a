/*
 * Reports a visit to a room as logged events. TellOfEntry starts the room's timer and calls
 * SendSceneEntry, which keeps the way in, the lock status and the progress type in GameFlurry's
 * static members. TellOfExit ends the timer, and TellOfCompletion logs the finished room.
 * SendAppClosed reads the same members again through HowSheCame, so it reports the latest entry.
 */
namespace Game;

// What the publisher hears of a visit: how she came, how long she stayed, what she finished.
public abstract partial class GameGenericSceneBase
{
    string SceneName => GameFlurry.GetSceneFlurryName(gameGlobalData.CurSceneID);

    protected string GetSceneDurationEventName => SceneName + "_duration_unlocked";
    protected static string GetSceneLockStatus(VimoSceneID scene) => GameFlurry.GetSceneFlurryName(scene) + "_unlocked";

    protected static void StartSceneDuration(string name) => VimoFlurry.TimeStart(name);
    protected static void EndSceneDuration(string name) => VimoFlurry.TimeEnd(name);

    protected void SceneEntryEvent(string name) =>
        VimoFlurry.LogEvent(name, new() { ["Game_Duration"] = GlobalRecordModel.GameDuration, ["Session_Number"] = GlobalRecordModel.SessionNumber });

    void TellOfEntry()
    {
        StartSceneDuration(GetSceneDurationEventName);
        GameFlurry.DeltaDNA_SceneEntered(isLock: false);
        SceneEntryEvent(SceneName + "_entry_unlocked");
        SendSceneEntry("");
    }

    void TellOfExit()
    {
        // The name is built anew from CurSceneID, so it matches the started timer only while that
        // still names the room she entered.
        EndSceneDuration(GetSceneDurationEventName);
        GameFlurry.DeltaDNA_SceneExit(isLock: false);
    }

    void TellOfCompletion()
    {
        if (gameGlobalData.FirstTimeFlowFinished)
        {
            // With 3 of 5 stars this logs "3_of_5" and then Main_Scene_Lock; with 5 of 5,
            // Main_Scene_Unlocked.
            VimoFlurry.LogEvent("Main_Scene_Unlock_Progress", "Progress", $"{recordStateModel.currentStar}_of_{recordStateModel.maxStar}");
            VimoFlurry.LogEvent(recordStateModel.currentStar < recordStateModel.maxStar ? "Main_Scene_Lock" : "Main_Scene_Unlocked");
        }
        VimoFlurry.LogEvent("Scene_Complete_" + SceneName);
    }

    /// <summary>Remembers how she came, so that the end of the game can be reported with the same words.</summary>
    protected void SendSceneEntry(string lockStatus)
    {
        var scene = gameGlobalData.CurSceneID;
        GameFlurry.m_CurSceneLockStatus = lockStatus == "" ? GetSceneLockStatus(scene) : lockStatus;

        // A way in set beforehand, as LeaveFor does, comes first. If no case fits, the value from
        // the visit before stays.
        if (GameFlurry.m_SpecialSceneEntryFrom != SceneEntryFrom.None) GameFlurry.m_CurSceneEntryFrom = GameFlurry.m_SpecialSceneEntryFrom;
        else if (scene is VimoSceneID.CoverPage or VimoSceneID.Map) GameFlurry.m_CurSceneEntryFrom = SceneEntryFrom.From_Other;
        else if (gameGlobalData.FrontSceneID == VimoSceneID.Map) GameFlurry.m_CurSceneEntryFrom = SceneEntryFrom.From_Map_Click;
        // Used up here, or the next entry would be put down to the same click.
        GameFlurry.m_SpecialSceneEntryFrom = SceneEntryFrom.None;

        GameFlurry.m_CurProgressType =
            !gameGlobalData.FirstTimeFlowFinished ? SceneProgressType.Progress_1 :
            GameFlurry.m_CurSceneEntryFrom == SceneEntryFrom.From_Map_Click ? SceneProgressType.Progress_0 : SceneProgressType.Progress_2;

        // Counted before HowSheCame reads it, so this entry's event includes the room.
        if (GameFlurry.m_CurSceneEntryFrom == SceneEntryFrom.From_Done_Click) GlobalRecordModel.FunnelSceneCount++;
        VimoFlurry.LogEvent("Scene_Entry", HowSheCame());
    }

    protected void SendAppClosed()
    {
        // Without a status no entry has been recorded, and HowSheCame relies on one.
        if (!string.IsNullOrEmpty(GameFlurry.m_CurSceneLockStatus)) VimoFlurry.LogEvent("App_Closed", HowSheCame());
    }

    Dictionary<string, object> HowSheCame()
    {
        var (from, status) = (GameFlurry.m_CurSceneEntryFrom, GameFlurry.m_CurSceneLockStatus!);
        var parameters = new Dictionary<string, object> { [$"{(int)GameFlurry.m_CurProgressType}_Progress"] = GlobalRecordModel.FunnelSceneCount };
        // A done click after the first-time flow gives From_Done_Click the value "2_" plus the
        // status, during it "1_". A phone click or None adds nothing to the progress count.
        if (from == SceneEntryFrom.From_Done_Click) parameters[from.ToString()] = (gameGlobalData.FirstTimeFlowFinished ? "2_" : "1_") + status;
        else if (from is not (SceneEntryFrom.From_Phone_Click or SceneEntryFrom.None)) parameters[from.ToString()] = status;
        return parameters;
    }
}
