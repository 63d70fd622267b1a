/*
 * Looks up the current step together with a reported event and sends the step that follows out by
 * signal. It only reads the step from ContestData; ContestScene stores the new one when the signal
 * reaches it. Without that listener the next event would still be judged from the old step.
 */
namespace Game;

/// <summary>Leads a contest from step to step, by a table of what has to happen for each. What happens at the wrong time changes nothing.</summary>
public sealed class ContestSteps
{
    /// <summary>
    /// A pair of From and Event may stand here only once, as the first match wins. Order is not
    /// that of the enum's numbers: SaveVideo (6) can lead to CommercialBreak (11), then ViewVideo
    /// (7). No row leaves GetPride.
    /// </summary>
    static readonly (ContestStep From, ContestEvent Event, ContestStep To)[] steps =
    [
        (ContestStep.None,            ContestEvent.Arrived,              ContestStep.SelectType),
        (ContestStep.None,            ContestEvent.ApparatusGiven,       ContestStep.DesignStage),
        (ContestStep.SelectType,      ContestEvent.ApparatusChosen,      ContestStep.DesignStage),
        (ContestStep.SelectType,      ContestEvent.FirstApparatusChosen, ContestStep.DesignDance),
        (ContestStep.DesignStage,     ContestEvent.HallReady,            ContestStep.DesignDance),
        (ContestStep.DesignDance,     ContestEvent.BackToHall,           ContestStep.DesignStage),
        (ContestStep.DesignDance,     ContestEvent.RoutineReady,         ContestStep.PlayDance),
        (ContestStep.PlayDance,       ContestEvent.ShowOver,             ContestStep.SaveVideo),
        (ContestStep.SaveVideo,       ContestEvent.BreakDue,             ContestStep.CommercialBreak),
        (ContestStep.SaveVideo,       ContestEvent.JudgesReady,          ContestStep.ViewVideo),
        (ContestStep.CommercialBreak, ContestEvent.BreakOver,            ContestStep.ViewVideo),
        (ContestStep.ViewVideo,       ContestEvent.RivalSeen,            ContestStep.ShowFinalScore),
        (ContestStep.ShowFinalScore,  ContestEvent.MarksSeen,            ContestStep.GetPride),
    ];

    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;

    public void Happened(ContestEvent what)
    {
        // An index tells a miss apart, where a default tuple would read as None, Arrived, None:
        // BackToHall during PlayDance gives -1.
        var found = Array.FindIndex(steps, step => step.From == contestData.CurDanceStep && step.Event == what);
        if (found < 0) return;
        Log.Info($"Contest: {steps[found].From}, {what}, {steps[found].To}");
        stepSignal.Dispatch(steps[found].To);
    }
}
