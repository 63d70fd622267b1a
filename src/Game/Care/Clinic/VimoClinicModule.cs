namespace Game;

/// <summary>Tells that a tool is pressed (true) or no longer (false): meanwhile its spots show where it helps.</summary>
public sealed class ClinicTipsSignal : Signal<GameClinicItemId, bool>;

/// <summary>Tells the same of tools with several spots, one of which then gets the hand.</summary>
public sealed class ClinicHandSignal : Signal<bool>;

/// <summary>Lets her keep still, because a tool comes (true), or move as she likes again (false).</summary>
public sealed class ClinicResetAnim : Signal<bool>;

/// <summary>Tells that a tool has reached its spot: she reacts to it.</summary>
public sealed class ClinicPlayAnim : Signal<GameClinicItemId>;

/// <summary>Tells whether any tool may be taken now.</summary>
public sealed class ClinicItemDragSingal : Signal<bool>;

/// <summary>Tells that all eight tools have helped.</summary>
public sealed class ClinicPlayWinAnim : Signal;

/// <summary>Tells that one more tool has helped.</summary>
public sealed class ClinicItemComplete : Signal;

/// <summary>Brings what belongs to a visit to the doctor.</summary>
public sealed class VimoClinicModule : VimoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<VimoClinicData>();
    }
}
