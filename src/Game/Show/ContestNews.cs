namespace Game;

/// Tells the publisher how a contest goes from step to step. Her first two shows are told apart, and as long as she is still led
/// through the town some steps have an event of their own.
public static class ContestNews
{
    const string DesignedBefore = "FTUE_8b_Design_Stage";

    /// Steps up to this number of her first way have to be made, later ones may be left out.
    const int LastMandatory = 17;

    /// With their numbers in her first and her second show; 0 where that show has none. Once she has performed, the show itself
    /// has been counted.
    static readonly (ContestStep Step, string Told, int First, int Second, bool Performed)[] milestones =
    [
        (ContestStep.Start,          "entered",         13, 31, false),
        (ContestStep.SelectType,     "select_event",    14, 32, false),
        (ContestStep.DesignStage,    "design_start",     0, 33, false),
        (ContestStep.DesignDance,    "design_complete",  0, 34, false),
        (ContestStep.DesignDance,    "move_start",      15, 35, false),
        (ContestStep.PlayDance,      "move_complete",   16, 36, false),
        (ContestStep.SaveVideo,      "show_complete",   17, 37, true),
        (ContestStep.ShowFinalScore, "vote_open",       18, 38, true),
        (ContestStep.GetPride,       "score_open",      19, 39, true),
        (ContestStep.GetPride,       "awards",          20, 40, true),
        (ContestStep.None,           "complete",        21, 42, true)
    ];

    static readonly (ContestStep Step, string Event)[] whileLed =
    [
        (ContestStep.Start,          "FirstTimeFlow_8_Enter_Competition"),
        (ContestStep.DesignDance,    "FirstTimeFlow_9_Select_Dance_Moves"),
        (ContestStep.PlayDance,      "FirstTimeFlow_10_Dance_Moves_Completed"),
        (ContestStep.PlayDance,      "FirstTimeFlow_11_Start_Show"),
        (ContestStep.SaveVideo,      "FirstTimeFlow_12_Show_Completed"),
        (ContestStep.ViewVideo,      "FirstTimeFlow_13_Voting_Video_Start"),
        (ContestStep.ShowFinalScore, "FirstTimeFlow_14_Results"),
        (ContestStep.GetPride,       "FirstTimeFlow_16_Medals")
    ];

    public static void Tell(ContestStep step, GameGlobalData game)
    {
        foreach (var (at, told, first, second, performed) in milestones)
        {
            if (at != step) continue;
            var showsBefore = game.recordStateModel.ShowCompleteTimes - (performed ? 1 : 0);
            if (showsBefore == 0 && first > 0) GameFlurry.DeltaDNA_TutorialStepCompleted($"Gymnasium_{told}_first", first, isOptional: first > LastMandatory);
            if (showsBefore == 1) GameFlurry.DeltaDNA_TutorialStepCompleted($"Gymnasium_{told}_second", second, isOptional: true);
        }
        if (game.FirstTimeFlowFinished) return;
        foreach (var (at, name) in whileLed)
            if (at == step) VimoFlurry.LogEvent(name);
        if (step == ContestStep.DesignStage) TellOfFirstDesign(game.recordStateModel);
    }

    static void TellOfFirstDesign(GameRecordStateModel record)
    {
        if (record.HasKey(DesignedBefore)) return;
        record.SetData(DesignedBefore, true);
        VimoFlurry.LogEvent("FirstTimeFlow_8b_Stage_design_enter");
    }
}
