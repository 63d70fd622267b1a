namespace Game;

/// <summary>Tells the publisher how a contest goes from step to step. Her first two shows are told apart, and as long as she is still led
/// through the town some steps have an event of their own.</summary>
public static class ContestNews
{
    const string DesignedBefore = "FTUE_8b_Design_Stage";

    /// <summary>Steps up to this number of her first way have to be made, later ones may be left out.</summary>
    const int LastMandatory = 17;

    /// <summary>Each step with its number in her first and her second show, 0 where that show has none. JudgeHeard: it is told when the judge
    /// has finished speaking, not when the step begins. Performed: by then the record has counted this show already.</summary>
    static readonly (ContestStep Step, bool JudgeHeard, string Told, int First, int Second, bool Performed)[] milestones =
    [
        (ContestStep.Start,          false, "entered",         13, 31, false),
        (ContestStep.SelectType,     false, "select_event",    14, 32, false),
        (ContestStep.DesignStage,    false, "design_start",     0, 33, false),
        (ContestStep.DesignDance,    false, "design_complete",  0, 34, false),
        (ContestStep.DesignDance,    false, "move_start",      15, 35, false),
        (ContestStep.PlayDance,      false, "move_complete",   16, 36, false),
        (ContestStep.SaveVideo,      false, "show_complete",   17, 37, true),
        (ContestStep.ViewVideo,      true,  "vote_open",       18, 38, true),
        (ContestStep.ShowFinalScore, true,  "score_open",      19, 39, true),
        (ContestStep.GetPride,       false, "awards",          20, 40, true),
        (ContestStep.None,           false, "complete",        21, 42, true)
    ];

    static readonly (ContestStep Step, bool JudgeHeard, string Event)[] whileLed =
    [
        (ContestStep.Start,          false, "FirstTimeFlow_8_Enter_Competition"),
        (ContestStep.DesignDance,    false, "FirstTimeFlow_9_Select_Dance_Moves"),
        (ContestStep.PlayDance,      false, "FirstTimeFlow_10_Dance_Moves_Completed"),
        (ContestStep.PlayDance,      false, "FirstTimeFlow_11_Start_Show"),
        (ContestStep.SaveVideo,      false, "FirstTimeFlow_12_Show_Completed"),
        (ContestStep.ShowFinalScore, true,  "FirstTimeFlow_14_Results"),
        (ContestStep.GetPride,       false, "FirstTimeFlow_16_Medals")
    ];

    public static void Tell(ContestStep step, GameGlobalData game, bool judgeHeard = false)
    {
        foreach (var (at, heard, told, first, second, performed) in milestones)
        {
            if (at != step || heard != judgeHeard) continue;
            var showsBefore = game.recordStateModel.ShowCompleteTimes - (performed ? 1 : 0);
            if (showsBefore == 0 && first > 0) GameFlurry.DeltaDNA_TutorialStepCompleted($"Gymnasium_{told}_first", first, isOptional: first > LastMandatory);
            if (showsBefore == 1) GameFlurry.DeltaDNA_TutorialStepCompleted($"Gymnasium_{told}_second", second, isOptional: true);
        }
        // On her very first way there is no hall to design.
        if (step == ContestStep.DesignStage) TellOfFirstDesign(game.recordStateModel);
        if (game.FirstTimeFlowFinished) return;
        foreach (var (at, heard, name) in whileLed)
            if (at == step && heard == judgeHeard) VimoFlurry.LogEvent(name);
    }

    static void TellOfFirstDesign(GameRecordStateModel record)
    {
        if (record.HasKey(DesignedBefore)) return;
        record.SetData(DesignedBefore, 1);
        VimoFlurry.LogEvent("FirstTimeFlow_8b_Stage_design_enter");
    }
}
