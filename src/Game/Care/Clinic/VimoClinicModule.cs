namespace Game;

/// Tells that a tool is pressed (true) or no longer (false): meanwhile its spots show where it helps.
public sealed class ClinicTipsSignal : Signal<GameClinicItemId, bool>;

/// Tells the same of tools with several spots, one of which then gets the hand.
public sealed class ClinicHandSignal : Signal<bool>;

/// Lets her keep still, because a tool comes (true), or move as she likes again (false).
public sealed class ClinicResetAnim : Signal<bool>;

/// Tells that a tool has reached its spot: she reacts to it.
public sealed class ClinicPlayAnim : Signal<GameClinicItemId>;

/// Tells whether any tool may be taken now.
public sealed class ClinicItemDragSingal : Signal<bool>;

/// Tells that all eight tools have helped.
public sealed class ClinicPlayWinAnim : Signal;

/// Tells that one more tool has helped.
public sealed class ClinicItemComplete : Signal;

/// Brings what belongs to a visit to the doctor.
public sealed class VimoClinicModule : VimoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<ClinicTipsSignal>();
        Bind<ClinicHandSignal>();
        Bind<ClinicResetAnim>();
        Bind<ClinicPlayAnim>();
        Bind<ClinicItemDragSingal>();
        Bind<ClinicPlayWinAnim>();
        Bind<ClinicItemComplete>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<VimoClinicData>();
    }
}
