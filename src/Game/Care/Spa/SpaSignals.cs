namespace Game;

/// <summary>Tells that another treatment begins.</summary>
public sealed class SpaCategorySignal : Signal<SpaCategory>;

/// <summary>Tells that a treatment has helped. It counts from now on, though there may be more of it to see.</summary>
public sealed class SpaHelpedSignal : Signal<SpaCategory>;

/// <summary>Tells that a tool has done its work.</summary>
public sealed class SpaNextSignal : Signal<SpaCategory>;
