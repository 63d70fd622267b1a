namespace Quorvel;

/// The names are the keys under which the currencies are kept.
public enum CurrenciesType { energy, hard, soft }

public sealed class CurrencyStateData : IStateData
{
    public List<GameElementData> currencies = [];
    public string GetStateName() => "currencyState";
}

/// Something of the catalogue that she owns.
public sealed class ItemData
{
    public string itemConfigId = "";
    public int quantity;
    public string category = "";
    public bool inUse;
    public List<GenericPropertyData> properties = [];
}

public sealed class InventoryStateData : IStateData
{
    public List<ItemData> items = [];
    public string GetStateName() => "inventoryState";
}

public sealed class CurrencyStateModel : StateModel<CurrencyStateData>;
public sealed class InventoryStateModel : StateModel<InventoryStateData>;

public sealed class UpdateItemsSignal : Signal;
public sealed class UpdateCurrencySignal : Signal<CurrencyStateData>;
public sealed class InsufficientCurrencySignal : Signal<CurrencyStateData>;

/// What is about to be added or taken.
public sealed class CurrencyIncreasingSignal : Signal<GameElementData>;
public sealed class CurrencyDecreasingSignal : Signal<GameElementData>;
