namespace Game;

/// <summary>Something in the shop's window: a thing by itself, or a group of which the first or the next one is shown.</summary>
public sealed record ShopOffer(ItemConfigData Item, ItemGroupConfigData? Group, List<string> Pictures)
{
    public string Id => Group?.id ?? Item.id;
    public string Category => Group?.category ?? Item.category;

    /// <summary>What it costs, with each currency only once.</summary>
    public List<GameElementData> Prices { get; } = [.. (Item.costs.Count > 0 ? Item.costs : Item.alternativeCosts).GroupBy(cost => cost.key)
        .Select(same => new GameElementData(GameElementType.Currency, same.Key, same.Sum(cost => cost.value)))];
}

/// <summary>The catalogue to buy from: a tab for each category, a card for each thing, and above them what she has.</summary>
public sealed class ShopPopup : CommonGenericPopup
{
    public const string Path = "GamePopups/ShopModal";
    const float Width = 880, Height = 650, Card = 180;

    /// <summary>What can be paid with, by its key.</summary>
    static readonly Dictionary<string, string> coins = new()
    {
        [nameof(CurrenciesType.soft)] = "UI/coin",
        [nameof(CurrenciesType.hard)] = "UI/gem",
        [nameof(CurrenciesType.energy)] = "UI/energy",
    };

    public static string CoinOf(GameElementData amount) => coins.GetValueOrDefault(amount.key, "UI/coin");

    readonly Dictionary<string, SceneObject> purses = [];
    Tween? refused;
    ShopTabs tabs = null!;
    ShopCards cards = null!;
    SceneObject soon = null!;
    List<ShopOffer> offers = [];

    [Inject] ItemConfigModel catalogue { get; set; } = null!;
    [Inject] ItemGroupConfigModel groups { get; set; } = null!;
    [Inject] CategoryConfigModel categories { get; set; } = null!;
    [Inject] InventoryStateModel inventory { get; set; } = null!;
    [Inject] CurrencyStateModel currencies { get; set; } = null!;
    [Inject] RestrictionVerifier restrictions { get; set; } = null!;
    [Inject] IStoreManager store { get; set; } = null!;
    [Inject] UpdateCurrencySignal updateCurrencySignal { get; set; } = null!;

    [Template(Path), Template("GamePopups/ExampleShopModal")]
    static SceneObject Template() => Kit.Popup<ShopPopup>("ShopModal", "txt_shop", Hue.Gold, Width, Height, more: shop =>
    {
        shop.m_ScaleParent.Holding(
            new SceneObject("Tabs").With<Rectangle>(part => part.Size = new(420, 100)).With<ShopTabs>(row => row.prefabData.itemPrefabPath = ShopTab.Path).At(-200, 186).Is(out shop.tabs),
            Kit.ItemList(Width - 66, 2 * Card + 46, lines: 4, cell: Card).At(0, -96).Is(out ScrollView list),
            new SceneObject("Soon", Kit.Words("txt_event_soon", 54, 600, 72).At(0, 140), Waiting("dress").At(-230, -50), Waiting("bottle").At(0, -50), Waiting("lipstick").At(230, -50)).Is(out shop.soon));
        shop.cards = list.Content.Add<ShopCards>(cards => cards.prefabData.itemPrefabPath = ShopCard.Path);
    });

    /// <summary>A tile that stands in the empty shop, where nothing is for sale yet.</summary>
    static SceneObject Waiting(string thing) => Kit.Picture("UI/cell", 200, 200, 16).Add(Kit.Icon($"UI/emblem_{thing}", 150), Kit.Icon("UI/coin", 72).At(70, -70));

    protected override void AddListeners()
    {
        base.AddListeners();
        updateCurrencySignal.AddListener(ShowPurses);
    }

    protected override void Init()
    {
        base.Init();
        offers = FindOffers();
        soon.Active = offers.Count == 0;
        cards.Object.Parent!.Active = !soon.Active;
        foreach (var price in offers.SelectMany(offer => offer.Prices).DistinctBy(price => price.key).OrderBy(price => price.key, StringComparer.Ordinal))
        {
            purses[price.key] = Kit.Purse(CoinOf(price), "", 168);
            Object.Holding(purses[price.key].At(Width / 2 - 120 - 186 * (purses.Count - 1), 186));
        }
        ShowPurses(currencies.data);
        cards.ItemAddedAction = card => card.Chosen = Buy;
        tabs.ToggleSelectedEvent = tab =>
        {
            VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
            Fill(tab.Category);
        };
        var shown = categories.GetAllCategories().FindAll(category => offers.Exists(offer => offer.Category == category.id));
        tabs.SetItems(shown);
        if (shown.Count > 0) tabs.SelectItemByIndex(0, allowEventDispatch: false);
        Fill(shown.FirstOrDefault()?.id);
    }

    /// <summary>Everything that the shop offers. What belongs to a group is only sold with it.</summary>
    List<ShopOffer> FindOffers()
    {
        var all = groups.GetAllGroups();
        var grouped = all.SelectMany(group => group.items).ToHashSet();
        return
        [
            .. catalogue.GetAllItems().Where(item => !grouped.Contains(item.id) && catalogue.HasAnyCosts(item)).Select(item => new ShopOffer(item, null, [PictureOf(item)])),
            .. all.Select(Offer).OfType<ShopOffer>(),
        ];
    }

    ShopOffer? Offer(ItemGroupConfigData group)
    {
        if (ForSale(group) is not { } id || catalogue.GetItem(id) is not { } item || !catalogue.HasAnyCosts(item)) return null;
        if (group.type != ItemGroupConfigType.Pack) return new(item, group, [PictureOf(item)]);
        // A pack shows what is in it, as far as there is room.
        var parts = group.items.Where(part => part != id || group.items.Count == 1).Select(catalogue.GetItem).OfType<ItemConfigData>();
        return new(item, group, [.. parts.Select(PictureOf).Take(3)]);
    }

    /// <summary>What is for sale of a group: of a pack the item that bears its price; of a chain the next step, or the last one when she has them
    /// all.</summary>
    string? ForSale(ItemGroupConfigData group)
    {
        if (group.type == ItemGroupConfigType.Pack) return groups.GetPackCost(group.id)?.id;
        var used = groups.GetUsedItemId(group);
        return used == "" ? group.items.FirstOrDefault() : groups.GetNextUpgradeItemId(used, group.id) ?? used;
    }

    static string PictureOf(ItemConfigData item) => item.assets.Find(asset => asset.assetType == AssetType.Image)?.value ?? "UI/question";

    void Fill(string? category)
    {
        cards.SetItems(offers.Where(offer => category == null || offer.Category == category));
        var order = 0;
        foreach (var card in cards.ItemList)
        {
            Mark(card);
            card.Object.GrowFrom(0.5f, 0.25f).With(Ease.OutBack).After(0.03f * order++).InRealTime();
        }
    }

    void Mark(ShopCard card)
    {
        card.IsHers = IsHers(card.Offer);
        if (!card.IsHers && card.Offer.Item.restrictions.Find(needed => !restrictions.IsMet(needed)) is { } missing) card.Lock(missing);
    }

    /// <summary>Whether she has it already. Things that are used up never count as hers, so they can be bought again and again.</summary>
    bool IsHers(ShopOffer offer) => offer.Group switch
    {
        { type: ItemGroupConfigType.Pack } pack => pack.items.All(id => id == offer.Item.id || inventory.HasItem(id)),
        _ => offer.Item.itemType == ItemType.Item && inventory.HasItem(offer.Item.id),
    };

    void Buy(ShopCard card)
    {
        if (card.IsHers || Leaving || refused is { Over: false }) return;
        var offer = card.Offer;
        (offer.Group == null ? store.BuyItem(offer.Item.id, CurrencyType.AutoDetect) : store.BuyItemGroup(offer.Group.id)).Then(result =>
        {
            if (result.resultCode == BuyItemResultCode.Success) Celebrate(card);
            else refused = NotYetButton.Answer(card.Object, result.resultCode == BuyItemResultCode.InsufficientCurrency ? TooEmptyFor(card) : card.Missing);
        });
    }

    /// <summary>The first purse that holds less than is asked. The next step of a chain may cost what nothing else here does.</summary>
    SceneObject TooEmptyFor(ShopCard card)
    {
        var prices = card.Offer.Prices;
        var price = prices.Find(price => !currencies.SufficientCurrency(price)) ?? prices[0];
        return purses.GetValueOrDefault(price.key, card.Missing);
    }

    void Celebrate(ShopCard card)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_17);
        // The list would cut its stars off.
        var spot = new SceneObject("Spot").With<GoesAfterwards>();
        Object.Holding(spot);
        spot.Position = card.Object.Position;
        Joy.At(spot, JoyStep.PieceDone);
        card.Object.Get<Image>()!.Wobble(0.44f, 1.6f);
        offers = FindOffers();
        // The next step of a chain takes the place of the last one.
        if (offers.Find(offer => offer.Id == card.Offer.Id) is { } now) card.SetData(now);
        Mark(card);
    }

    void ShowPurses(CurrencyStateData held)
    {
        foreach (var (coin, purse) in purses) purse.GetBelow<Text>(inactive: true)!.Content = $"{held.currencies.Find(one => one.key == coin)?.value ?? 0}";
    }
}

public sealed class ShopTabs : GoToggleViewList<ShopTab, CategoryConfigData, string>
{
    protected override void OnItemAdded(ShopTab view, SceneObject thing)
    {
        base.OnItemAdded(view, thing);
        thing.At(110 * gameObjectList.Count - 250, 0);
    }
}

public sealed class ShopCards : GenericViewList<ShopCard, ShopOffer>;

/// <summary>A category, by its picture.</summary>
public sealed class ShopTab : Component, IGenericListData<CategoryConfigData>
{
    public const string Path = "GamePopups/ShopTab";

    public string Category { get; private set; } = "";

    [Template(Path)]
    static SceneObject Template() => new SceneObject("ShopTab").With<Image>(touch => (touch.Alpha, touch.Rectangle.Size) = (0, new(102, 88))).With<GoToggle>(toggle => toggle.Object.Add(
        Kit.Picture(PlayerKey.button_category_normal).Is(out toggle.unSelected),
        Kit.Picture(PlayerKey.button_category_focus).Is(out toggle.selected))).With<ShopTab>();

    public void SetData(CategoryConfigData data)
    {
        Object.Name = Category = data.id!;
        Object.Add(Kit.Icon(data.assets.Find(asset => asset.assetType == AssetType.Image)?.value ?? "UI/question", 66));
    }
}

/// <summary>A thing with its price. What is hers has a tick.</summary>
public sealed class ShopCard : Component, IGenericListData<ShopOffer>, IIdentifiable<string>
{
    public const string Path = "GamePopups/ShopCard";
    const float Line = 34;

    public Action<ShopCard> Chosen = delegate { };
    public ShopOffer Offer { get; private set; } = null!;

    /// <summary>What she still lacks for it, as it is shown on the card.</summary>
    public SceneObject Missing { get; private set; } = null!;

    SceneObject shown = null!, pictures = null!, price = null!;

    [Template(Path)]
    static SceneObject Template()
    {
        var card = Kit.Picture("UI/cell", 180, 180, 16).Pressable();
        return card.With<ShopCard>(own =>
        {
            card.Add(own.shown = new SceneObject("Shown"));
            card.WhenClicked(() => own.Chosen(own));
        });
    }

    public string GetId() => Offer.Id;
    public bool Identify(string otherId) => otherId == Offer.Id;

    public void SetData(ShopOffer offer)
    {
        Offer = offer;
        Object.Name = offer.Id;
        foreach (var old in shown.Children.ToArray()) old.Destroy();
        var (item, count) = (offer.Item, offer.Pictures.Count);
        shown.Add(pictures = new SceneObject("Pictures"));
        for (var i = 0; i < count; i++)
            pictures.Add(Kit.Icon(offer.Pictures[i], count == 1 ? 112 : 84).At((i - (count - 1) / 2f) * 62, 32 + (count - 1 - 2 * i) * 8));
        if (item.quantity > 1) shown.Add(Kit.Label($"{item.quantity}", Hue.Violet, 34, 80, 42).At(50, 0));
        // A line for each currency. More than one need some of the picture's room.
        var more = offer.Prices.Count - 1;
        price = Kit.Picture("UI/button_green_small", 132, 46 + Line * more, 20).At(0, -50 + 14 * more);
        foreach (var (i, one) in offer.Prices.Index())
        {
            var y = Line * (more / 2f - i) + 1;
            price.Add(Kit.Icon(ShopPopup.CoinOf(one), 42).At(-34, y), Kit.Label($"{one.value}", Hue.Green, 30, 74, 40).At(20, y + 1));
        }
        if (more > 0) pictures.At(0, 14).LocalScale = new(0.72f);
        shown.Add(Missing = price);
    }

    /// <summary>Shows a lock and what she must have reached first, instead of the price.</summary>
    public void Lock(GameElementData needed)
    {
        price.Active = false;
        shown.Add(Missing = Kit.Icon("UI/lock", 66).At(-24, -46), Kit.Icon("UI/star", 50).Add(Kit.Label($"{needed.value}", Hue.Gold, 28, 40, 34).At(0, -1)).At(28, -48));
    }

    public bool IsHers
    {
        get;
        set
        {
            field = value;
            Object.MarkChosen(value);
            if (!value) return;
            // Without a price there is more room for it.
            price.Active = false;
            pictures.At(0, -36).LocalScale = new(1.16f);
        }
    }
}
