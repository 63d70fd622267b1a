namespace Game;

/// Where a contest is.
public enum ContestStep { None, Start, SelectType, DesignStage, DesignDance, PlayDance, SaveVideo, ViewVideo, ShowFinalScore, GetPride, CommercialBreak = 11 }

/// What makes it go on.
public enum ContestEvent { Arrived, RoutineReady, ShowOver, MarksSeen }
