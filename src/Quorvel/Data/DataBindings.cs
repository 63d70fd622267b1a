namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindModels()
    {
        Bind<IGameDB>().ToValue(application.ModuleContainer.Get<GameDbInitializer>()!.GameDB);
        Bind<ServerTime>();

        Bind<GeneralParameterConfigModel>();
        Bind<RILKConfigModel>();
        Bind<TextConfigModel>();
        Bind<ItemConfigModel>();
        Bind<ItemGroupConfigModel>();
        Bind<CategoryConfigModel>();
        Bind<CollectibleConfigModel>();
        Bind<RankConfigModel>();
        Bind<EventConfigModel>();

        Bind<GameStateModel>();
        Bind<SettingsStateModel>();
        Bind<CurrencyStateModel>();
        Bind<InventoryStateModel>();
        Bind<ProgressStateModel>();
        Bind<LevelStateModel>();
        Bind<EventStateModel>();
        Bind<SocialStateModel>();

        On<CollectGameElementsSignal>().To<CollectGameElementsCommand>();
    }

    partial void BindRestrictions() => Bind<RestrictionVerifier>();
    partial void BindMatch() => Bind<MatchStateModel>();
    partial void BindStore() => Bind<StoreManager>().And<IStoreManager>();

    partial void BindEnergySystem()
    {
        Bind<EnergyStateModel>();
        Bind<EnergySystemService>();
    }

    partial void BindRewardService()
    {
        Bind<RewardConfigModel>();
        Bind<RewardItemConfigModel>();
        Bind<RewardStateModel>();
        Bind<RewardService>();
    }

    partial void BindMysteryBox()
    {
        On<OpenMysteryBoxSignal>().To<CollectMysteryBoxCommand>();
        On<DoubleUpMysteryBoxSignal>().To<DoubleUpMysteryBoxCommand>();
    }
}
