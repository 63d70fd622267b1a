namespace Quorvel;

/// <summary>Whether she has what something asks for.</summary>
public sealed class RestrictionVerifier(CurrencyStateModel currencies, InventoryStateModel inventory, ProgressStateModel progress)
{
    [Inject] RestrictionsNotMetSignal restrictionsNotMetSignal { get; set; } = null!;

    public bool VerifyRestrictions(IEnumerable<GameElementData> restrictions)
    {
        var missing = restrictions.Where(restriction => !IsMet(restriction)).ToList();
        if (missing.Count > 0) restrictionsNotMetSignal.Dispatch(missing);
        return missing.Count == 0;
    }

    /// <summary>Whether she has it, without sending a signal.</summary>
    public bool IsMet(GameElementData restriction) => restriction.type switch
    {
        GameElementType.Currency => currencies.VerifyRestriction(restriction),
        GameElementType.Item => inventory.VerifyRestriction(restriction),
        GameElementType.State => progress.VerifyRestriction(restriction),
        _ => true
    };
}

/// <summary>Gives her everything on a list. One that can't be given doesn't keep the others back.</summary>
public sealed class CollectGameElementsCommand(List<GameElementData> gameElements, CurrencyStateModel currencies, InventoryStateModel inventory, ProgressStateModel progress, ItemConfigModel catalogue) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "Execute");
        foreach (var element in gameElements)
        {
            logger.Log(Tag, $"<color=green>Collecting game element :</color> {element}");
            switch (element.type)
            {
                case GameElementType.Currency: currencies.IncreaseCurrency(element); break;
                case GameElementType.State: progress.IncreaseProgress(element); break;
                // A pack of currency counts once, however many the list says.
                case GameElementType.Item when catalogue.GetItem(element.key) is { itemType: ItemType.Currency } pack: currencies.IncreaseCurrency(catalogue.ToGameElement(pack)); break;
                case GameElementType.Item: inventory.IncreaseQuantity(element); break;
            }
        }
    }
}
