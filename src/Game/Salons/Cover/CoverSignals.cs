namespace Game;

/// <summary>Hides wall and studio (true) for the moment in which she is photographed, and shows them again (false).</summary>
public sealed class CSCoverShowSingal : Signal<bool>;

/// <summary>Tells which cover she has chosen.</summary>
public sealed class CSStartSelectedSingal : Signal<int>;

/// <summary>Tells that she wants to be photographed once more, from the beginning.</summary>
public sealed class CSRetrySingal : Signal;

/// <summary>Lets stars fall: how many, how many points they bring together, and what to call for each star.</summary>
public sealed class CSCreateStarSignal : Signal<int, int, Action<int>>;
