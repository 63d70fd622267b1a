namespace Game;

/// The steps of a contest. ContestSteps says in which order they come.
public enum ContestStep { None, Start, SelectType, DesignStage, DesignDance, PlayDance, SaveVideo, ViewVideo, ShowFinalScore, GetPride, CommercialBreak = 11 }

/// What makes a contest go on to its next step.
public enum ContestEvent
{
    Arrived, ApparatusGiven, ApparatusChosen, FirstApparatusChosen, HallReady, BackToHall, RoutineReady,
    ShowOver, JudgesReady, BreakDue, BreakOver, RivalSeen, MarksSeen,
}

/// What the judge speaks about.
public enum DanceDialogType { DanceDialogDanceVideo, DanceDialogDanceResult, DanceDialogCommercialBreak }

/// Moves the contest on. Every control with a part in the new step listens to it.
public sealed class ContestStepControlSignal : Signal<ContestStep>;

/// The judge has finished speaking.
public sealed class GameTalkDialogCloseSignal : Signal<DanceDialogType>;

/// She wants a move in a place of her routine. The place is null when all are taken.
public sealed class GameDanceSkillItemBtnClickSignal : Signal<GameDanceSkillListItemButton, GameDanceSelectSkillItemButton?>;
