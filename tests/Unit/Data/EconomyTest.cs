/*
 * Gives the tests of money, items, ranks and energy a store and a container wired to it. The
 * constructor works in a fixed order: it opens the store, writes the rows that a subclass passes,
 * binds services, models and commands, and fetches the three state models last. Tests then call
 * the models directly or dispatch a signal, which runs the command bound to it here.
 */
namespace Tests.Data;

/// <summary>A player with nothing, a catalogue of the test's own, and a clock that it sets.</summary>
public abstract class EconomyTest : StoreTest
{
    protected readonly Container Context = new();
    protected readonly CurrencyStateModel Currencies;
    protected readonly InventoryStateModel Inventory;
    protected readonly ProgressStateModel Career;

    protected EconomyTest(params IEnumerable<IConfigData> rows)
    {
        var store = Start();
        // The rows go in before a model is fetched, so a model that reads its table while it is
        // built finds them there.
        foreach (var row in rows) store.SaveConfig(row.GetTableName(), row.GetId(), RecordJson.To(row));
        Context.Bind<IGameDB>().ToValue(store);
        Context.Bind<ILogger>().To<EngineLogger>();
        Context.Bind<IRoutineRunner>().ToValue(new Runner());
        foreach (var one in (Type[])[typeof(ServerTime), typeof(GeneralParameterConfigModel), typeof(ItemConfigModel), typeof(ItemGroupConfigModel), typeof(RankConfigModel),
                     typeof(CurrencyStateModel), typeof(InventoryStateModel), typeof(ProgressStateModel), typeof(RestrictionVerifier), typeof(StoreManager),
                     typeof(RewardConfigModel), typeof(RewardItemConfigModel), typeof(RewardStateModel), typeof(RewardService), typeof(EnergyStateModel), typeof(EnergySystemService)])
            Context.Bind(one);
        // Tests give prizes by dispatching a signal; without its binding here the command wouldn't
        // run and nothing would arrive.
        Context.On<CollectGameElementsSignal>().To<CollectGameElementsCommand>();
        Context.On<OpenMysteryBoxSignal>().To<CollectMysteryBoxCommand>();
        Context.On<DoubleUpMysteryBoxSignal>().To<DoubleUpMysteryBoxCommand>();
        (Currencies, Inventory, Career) = (Context.Get<CurrencyStateModel>(), Context.Get<InventoryStateModel>(), Context.Get<ProgressStateModel>());
    }

    protected static GameElementData Soft(int value) => GameElementData.CreateCurrency(CurrenciesType.soft, value);
    protected static GameElementData Hard(int value) => GameElementData.CreateCurrency(CurrenciesType.hard, value);

    protected int SoftHeld => Currencies.GetCurrencyAmount(CurrenciesType.soft);

    /// <summary>The time on the wall where she lives.</summary>
    protected void It_is(string time) => Context.Get<ServerTime>().Set(time);
}
