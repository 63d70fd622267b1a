namespace Game;

/// <summary>The steps of a contest. ContestSteps says in which order they come.</summary>
public enum ContestStep { None, Start, SelectType, DesignStage, DesignDance, PlayDance, SaveVideo, ViewVideo, ShowFinalScore, GetPride, CommercialBreak = 11 }

/// <summary>What makes a contest go on to its next step.</summary>
public enum ContestEvent
{
    Arrived, ApparatusGiven, ApparatusChosen, FirstApparatusChosen, HallReady, BackToHall, RoutineReady,
    ShowOver, JudgesReady, BreakDue, BreakOver, RivalSeen, MarksSeen,
}

/// <summary>What the judge speaks about.</summary>
public enum DanceDialogType { DanceDialogDanceVideo, DanceDialogDanceResult, DanceDialogCommercialBreak }

/// <summary>Moves the contest on. Every control with a part in the new step listens to it.</summary>
public sealed class ContestStepControlSignal : Signal<ContestStep>;

/// <summary>The judge has finished speaking.</summary>
public sealed class GameTalkDialogCloseSignal : Signal<DanceDialogType>;

/// <summary>She wants a move in a place of her routine. The place is null when all are taken.</summary>
public sealed class GameDanceSkillItemBtnClickSignal : Signal<GameDanceSkillListItemButton, GameDanceSelectSkillItemButton?>;
