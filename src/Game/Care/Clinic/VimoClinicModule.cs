namespace Game;

/// A tool is pressed, or no longer: its spots show where it helps.
public sealed class ClinicTipsSignal : Signal<GameClinicItemId, bool>;

/// The same for tools with several spots: one of them gets the hand.
public sealed class ClinicHandSignal : Signal<bool>;

/// True: she keeps still, because a tool comes. False: she moves as she likes again.
public sealed class ClinicResetAnim : Signal<bool>;

/// A tool has reached its spot.
public sealed class ClinicPlayAnim : Signal<GameClinicItemId>;

/// Whether any tool may be taken now.
public sealed class ClinicItemDragSingal : Signal<bool>;

/// All eight have helped.
public sealed class ClinicPlayWinAnim : Signal;

/// One more has helped.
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
