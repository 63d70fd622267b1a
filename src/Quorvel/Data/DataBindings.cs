/*
 * Registers the game's data layer with the context: config models, state models, services, and the
 * commands that answer signals. BindModels is the base group and calls BindConfigsModels and
 * BindStateModels itself; the groups below those are separate calls that it doesn't make.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    void BindModels()
    {
        // The database is read from the initializer right here, so the module container must
        // already be able to supply GameDbInitializer; without it this line throws.
        Bind<IGameDB>().ToValue(application.ModuleContainer.Get<GameDbInitializer>()!.GameDB);
        Bind<ServerTime>();
        BindConfigsModels();
        BindStateModels();
        On<CollectGameElementsSignal>().To<CollectGameElementsCommand>();
    }

    void BindConfigsModels()
    {
        Bind<GeneralParameterConfigModel>();
        Bind<RILKConfigModel>();
        Bind<TextConfigModel>();
        Bind<ItemConfigModel>();
        Bind<ItemGroupConfigModel>();
        Bind<CategoryConfigModel>();
        Bind<CollectibleConfigModel>();
        Bind<RankConfigModel>();
        Bind<EventConfigModel>();
    }

    void BindStateModels()
    {
        Bind<GameStateModel>();
        Bind<SettingsStateModel>();
        Bind<CurrencyStateModel>();
        Bind<InventoryStateModel>();
        Bind<ProgressStateModel>();
        Bind<LevelStateModel>();
        Bind<EventStateModel>();
        Bind<SocialStateModel>();
    }

    void BindRestrictions() => Bind<RestrictionVerifier>();
    void BindMatch() => Bind<MatchStateModel>();
    void BindStore() => Bind<StoreManager>().And<IStoreManager>();

    void BindEnergySystem()
    {
        Bind<EnergyStateModel>();
        Bind<EnergySystemService>();
    }

    void BindRewardService()
    {
        Bind<RewardConfigModel>();
        Bind<RewardItemConfigModel>();
        Bind<RewardStateModel>();
        Bind<RewardService>();
    }

    void BindMysteryBox()
    {
        On<OpenMysteryBoxSignal>().To<CollectMysteryBoxCommand>();
        On<DoubleUpMysteryBoxSignal>().To<DoubleUpMysteryBoxCommand>();
    }
}
