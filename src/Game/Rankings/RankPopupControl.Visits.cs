/*
 * Brackets one visit with paired reports: OnStart calls TellOfOpening, CloseBtnClick calls
 * TellOfClosing behind its closing flag, and both must name the same timer for the duration to
 * come out.
 */
namespace Game;

// What the publisher hears of a look at the leaderboards.
public sealed partial class RankPopupControl
{
    [Inject] VimoGlobalRecordModel globalRecord { get; set; } = null!;

    void TellOfOpening()
    {
        GameFlurry.DeltaDNA_SceneEntered(isLock: false);
        VimoFlurry.TimeStart("Leaderboard_duration_unlocked");
        VimoFlurry.LogEvent("Leaderboard_entry_unlocked", new() { ["Game_Duration"] = globalRecord.GameDuration, ["Session_Number"] = globalRecord.SessionNumber });
        // ShowCompleteTimes also picks the story in ShowRankStory: at 1, step 22 goes ahead of
        // that story's 24 and 25; at 2, step 43 goes ahead of 44 and 45.
        if (recordStateModel.ShowCompleteTimes == 1) GameFlurry.DeltaDNA_TutorialStepCompleted("Rank_top_gymnasts_open_first", 22);
        if (recordStateModel.ShowCompleteTimes == 2) GameFlurry.DeltaDNA_TutorialStepCompleted("Rank_top_gymnasts_open_second", 43, isOptional: true);
        if (!globalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_18_Rank_PopUp_Open");
        GameCenterData.Instance.SendLeaderBoard(recordStateModel.CharacterFans);
    }

    void TellOfClosing()
    {
        GameFlurry.DeltaDNA_UIInteraction("Rank_Close", UIType.CloseButton);
        // Stops before the board starts to shrink, so the closing animation isn't counted.
        VimoFlurry.TimeEnd("Leaderboard_duration_unlocked");
        if (globalData.FlowStep == 2) GameFlurry.DeltaDNA_TutorialStepCompleted("Rank_top_countries_cloes", 26, isOptional: true);
        GameFlurry.DeltaDNA_SceneExit(isLock: false);
    }
}
