/*
 * Builds a playable room around the game's own economy: energy is spent on training, a gift is
 * waited for, boxes are opened and a shop sells things. A gallery scene starts the game with an
 * economy scene as its opening one, and Build then saves the rows of EconomyRows and announces
 * them before it makes the EconomyRoom that reads them. Parts makes the widgets, initUI fills
 * them, and button names lead to the methods that act. Those change the injected services and
 * models or dispatch signals, and the listeners set in AddListeners show the outcome. What has no
 * listener here, such as the countdown and the number of boxes, is read again by Tick.
 */
using System.Globalization;
using Game;

namespace Robot;

/// <summary>A room in which a developer spends energy, waits with a clock that can be moved, takes presents, opens boxes and buys.</summary>
static class Economy
{
    [Scene("gallery/economy")]
    static IEnumerable<SceneObject> Start() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "economy/room")];

    /// <summary>The same with the shop's door open.</summary>
    [Scene("gallery/shop")]
    static IEnumerable<SceneObject> StartInShop() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "economy/shop")];

    [Scene("economy/room")]
    static IEnumerable<SceneObject> Room() => Build(shop: false);

    [Scene("economy/shop")]
    static IEnumerable<SceneObject> Shop() => Build(shop: true);

    /// <summary>
    /// Shared by both rooms, which differ only in whether the shop's popup opens at the start.
    /// </summary>
    static SceneObject[] Build(bool shop)
    {
        var store = VimoRoot.GetInstance<IGameDB>();
        foreach (var row in EconomyRows.All) store.SaveConfig(row.GetTableName(), row.GetId(), RecordJson.To(row));
        // The signal carries table names, not rows, so it comes after the loop that saved them.
        // Distinct names a table once however many rows it has.
        VimoRoot.GetInstance<SyncConfigsSignal>().Dispatch([.. EconomyRows.All.Select(row => row.GetTableName()).Distinct()]);

        var backdrop = new SceneObject("Room").With<Backdrop>(room => room.Picture = Resources.Load<Picture>("Backdrop/dressing"));
        var girl = new SceneObject("GirlPlace") { LocalPosition = new(0.2f, 0, 0) };
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag, LocalAngles = new(0, 180, 0) }.With<Camera>().With<SalonEye>(eye =>
        {
            eye.Room = backdrop.Get<Backdrop>()!;
            // Both ends get the same value, so there is no nearer view to move to.
            eye.Far = eye.Nearest = new(0.72f, 1.95f);
        });
        EconomyRoom room = new() { GirlPlace = girl, Eye = eye.Get<SalonEye>()!, OpensShop = shop };
        // Parts does more than return widgets: it fills the fields that initUI and ShowThings
        // write to, so it must run before the room is added to the screen and comes to life.
        var screen = Kit.Screen(room.Parts());
        screen.Add(room);
        return [eye, backdrop, girl, screen];
    }
}

sealed class EconomyRoom : GirlScene
{
    /// <summary>
    /// With 10 energy five trainings are possible. Starting from 0 xp, two of them teach 24, which
    /// passes the second rank's threshold of 20.
    /// </summary>
    const int TrainingCosts = 2, TrainingPays = 10, TrainingTeaches = 12;

    /// <summary>
    /// The text on the button and the step it adds to the clock. The place in the array also
    /// decides the button's place in the row.
    /// </summary>
    static readonly (string Name, TimeSpan Way)[] ways =
    [
        ("-1 d",   TimeSpan.FromDays(-1)),
        ("+5 min", TimeSpan.FromMinutes(5)),
        ("+1 h",   TimeSpan.FromHours(1)),
        ("+1 d",   TimeSpan.FromDays(1)),
    ];

    public SalonEye Eye = null!;
    public bool OpensShop;

    SceneObject coins = null!, gems = null!, energy = null!, train = null!, gift = null!, boxes = null!, star = null!, bar = null!, clock = null!;
    /// <summary>
    /// The room's own reckoning of rank and progress, made once in initUI from the stored xp. It is
    /// not read again from the progress model, so whatever raises one must raise the other.
    /// </summary>
    VimoNumericalLevelData level = null!;

    [Inject] IModalityManager popups { get; set; } = null!;
    [Inject] ServerTime serverTime { get; set; } = null!;
    [Inject] EnergySystemService energyService { get; set; } = null!;
    [Inject] RewardService rewards { get; set; } = null!;
    [Inject] TickerService ticker { get; set; } = null!;
    [Inject] ItemConfigModel catalogue { get; set; } = null!;
    [Inject] InventoryStateModel inventory { get; set; } = null!;
    [Inject] CurrencyStateModel currencies { get; set; } = null!;
    [Inject] ProgressStateModel progress { get; set; } = null!;
    [Inject] RankConfigModel ranks { get; set; } = null!;
    [Inject] UpdateCurrencySignal updateCurrencySignal { get; set; } = null!;
    [Inject] CollectGameElementsSignal collectGameElementsSignal { get; set; } = null!;
    [Inject] OpenMysteryBoxSignal openMysteryBoxSignal { get; set; } = null!;
    [Inject] MysteryBoxOpenedSignal mysteryBoxOpenedSignal { get; set; } = null!;
    [Inject] RankUpSignal rankUpSignal { get; set; } = null!;

    // ------------------------------------------------------------------ the room

    public SceneObject[] Parts()
    {
        // The purses start with empty text, because ShowPurses writes the amounts in initUI and
        // after each currency signal.
        coins = Kit.Purse("UI/coin", "", 180).At(-304, -70);
        gems = Kit.Purse("UI/gem", "", 160).At(-116, -70);
        energy = Resources.Load<Template>("GamePopups/EnergyCounter")!.Build().At(-526, -70);
        star = Kit.Icon("UI/star", 104).Add(Kit.Label("1", Hue.Gold, 40, 60, 50).At(0, -2));
        bar = Kit.GrowingBar(220, Hue.Gold);
        // The name "Train" is what OnButtonClickWithButtonName compares, so the two must change
        // together.
        train = Kit.GoButton("txt_play", "Train", sign: "play").Calls().At(-177, 48);
        train.Add(Kit.Icon("UI/energy", 84).At(-112, 30).Add(Kit.Label($"{TrainingCosts}", Hue.Gold, 34, 40, 44).At(2, -2)));

        // Tile sets the position of the picture it is given. The wrapper takes that position, and
        // the present inside keeps its own offset of -10.
        gift = Tile("Gift", new SceneObject("Gift", Present().At(0, -10)), "txt_gift_title");
        // No words here, since ShowThings puts the number of boxes held into this text.
        boxes = Tile("Boxes", Kit.Icon("DailySignIn/icon/003", 112), "");
        var shop = Tile("Shop", Kit.Icon("UI/emblem_dress", 112).Add(Kit.Icon("UI/coin", 54).At(44, -40)), "txt_shop");
        return
        [
            Kit.Corner(0, 1, Kit.Picture("UI/round_settings", more: image => image.Touchable = true).With<OpenSettingsButtonView>().At(65, -70), bar.At(318, -70), star.At(172, -66)),
            Kit.Corner(1, 1, energy, coins, gems),
            Kit.Corner(1, 0.5f, Kit.Panel(Hue.Violet, 204, 532).At(-132, -6).Add(gift.At(0, 166), boxes.At(0, 0), shop.At(0, -166))),
            Kit.Corner(1, 0, train),
            Kit.Corner(0, 0, Clock()),
        ];
    }

    /// <summary>
    /// The key is both the name a press reports and the name of the object, so it must match a case
    /// in OnButtonClickWithButtonName.
    /// </summary>
    static SceneObject Tile(string key, SceneObject picture, string words)
    {
        var tile = Kit.Picture("UI/cell", 156, 156, 16).Pressable(key).Add(picture.At(0, 12), Kit.Lines(words, 26, 142, 54).At(0, -50));
        tile.Name = key;
        return tile;
    }

    /// <summary>Shut, as it stands there.</summary>
    static SceneObject Present()
    {
        var present = new SceneObject("Present", Kit.Picture("UI/present_back").At(0, 30), Kit.Picture("UI/present_front"), Kit.Picture("UI/present_lid").At(0, 104));
        present.LocalScale = new(0.34f);
        return present;
    }

    /// <summary>Only for whoever builds the game.</summary>
    SceneObject Clock()
    {
        clock = Kit.Purse("UI/clock", "", 250).At(150, 112);
        var all = new SceneObject("Clock", clock);
        for (var i = 0; i < ways.Length; i++)
        {
            // The lambda keeps this local, which is a new one in each round. Had it used ways[i],
            // a later click would read i after the loop, when it is 4 and past the end.
            var way = ways[i].Way;
            // Four buttons stand at x = 82, 204, 326 and 448.
            all.Add(Kit.SideButton(ways[i].Name, size: ButtonSize.Small, width: 112).WhenClicked(() => Wait(way)).At(82 + 122 * i, 48));
        }
        return all;
    }

    // ------------------------------------------------------------------ coming in

    protected override void initUI()
    {
        Eye.Look(Eye.Far);
        Eye.Settle();
        // The starting money is given only while no soft currency is on record, so coming back to
        // the room does not pay again.
        if (currencies.GetCurrency(CurrenciesType.soft) == null) currencies.IncreaseCurrency([GameElementData.CreateCurrency(CurrenciesType.soft, 100), GameElementData.CreateCurrency(CurrenciesType.hard, 12)]);

        var steps = ranks.GetRanks().ConvertAll(rank => rank.xp);
        // Ranks store total xp, but the level data wants the distance from one rank to the next.
        // The totals 0, 20, 50, 100, 170, 260 become 20, 30, 50, 70, 90, one fewer than there are
        // ranks. This needs GetRanks to give them in rising order.
        level = new(progress.GetXp(), new VimoNumericalLevelNonFixedIntervalConfigData([.. steps.Zip(steps.Skip(1), (from, to) => to - from)], 0, true, 1, steps.Count));
        ShowLevel(animated: false);
        ShowPurses(currencies.data);
        ShowThings();
    }

    protected override void initCharacter()
    {
        // The base comes first, because the lines below already work on Girl.
        base.initCharacter();
        Girl.Animation.SetAnimatorController("dressup_animator");
        Girl.Animation.m_AniData = new SalonHabits("com_standby", first: 1, new VXAnimationData("du_pose01"), new VXAnimationData("du_pose02"), new VXAnimationData("du_pose03"));
        Girl.Animation.m_CrossEnable = true;
        Girl.Animation.SwitchAnimation();
        Gaze.AtFinger(Girl, point => Eye == null ? null : Eye.Before(point));
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        updateCurrencySignal.AddListener(ShowPurses);
        collectGameElementsSignal.AddListener(TryOn);
        mysteryBoxOpenedSignal.AddListener(Unpack);
        rankUpSignal.AddListener(Rise);
    }

    /// <summary>
    /// Mirrors AddListeners, with the base last. A listener added there needs its line here, or the
    /// signal would go on calling a room that has left.
    /// </summary>
    protected override void RemoveListeners()
    {
        updateCurrencySignal.RemoveListener(ShowPurses);
        collectGameElementsSignal.RemoveListener(TryOn);
        mysteryBoxOpenedSignal.RemoveListener(Unpack);
        rankUpSignal.RemoveListener(Rise);
        base.RemoveListeners();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        StartRoutine(Tick());
        if (OpensShop) new OpenShopCommand(popups).Execute();
    }

    /// <summary>
    /// Shows first and waits afterwards, so a change that no signal brings here is seen about a
    /// second later at most.
    /// </summary>
    IEnumerator Tick()
    {
        while (true)
        {
            ShowThings();
            yield return Engine.Wait.Seconds(1);
        }
    }

    // ------------------------------------------------------------------ what she does

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        switch (name)
        {
            case "Train": Train(); break;
            case "Gift": TakeGift(); break;
            case "Boxes": OpenBox(); break;
            case "Shop": new OpenShopCommand(popups).Execute(); break;
        }
    }

    void Wait(TimeSpan way)
    {
        // The steps add up: +1 h twice and then -1 d leave the clock 22 hours back. ShowThings
        // follows at once so that the click does not wait for Tick.
        serverTime.SkipTimeForDebug += way;
        ShowThings();
    }

    void Train()
    {
        // With 1 energy the button answers by pointing at the counter, and nothing has been
        // changed yet. With exactly 2 the training goes ahead.
        if (energyService.EnergyAmount < TrainingCosts)
        {
            NotYetButton.Answer(train, energy);
            return;
        }
        energyService.ConsumeEnergy(TrainingCosts);
        progress.IncreaseXp(TrainingTeaches);
        // The same number as for progress, which keeps the shown level in step with the stored xp.
        level.Increase(TrainingTeaches);
        ShowLevel(animated: true);
        Girl.Animation.Play("du_pose02");
        // They are hers at once; what flies only shows it.
        currencies.IncreaseCurrency(CurrenciesType.soft, TrainingPays);
        // Five coins fly whatever TrainingPays says. Their times run from 0.5 to 0.78, so they
        // land one after another, and each removes itself on landing.
        for (var i = 0; i < 5; i++)
        {
            var coin = Kit.Icon("UI/coin", 54);
            Object.Add(coin);
            coin.Position = train.Position;
            coin.FlyTo(coins.Children[0].Position, 0.5f + 0.07f * i, 0.9f).Then(() =>
            {
                coin.Destroy();
                VimoAudio.PlaySound(VimoAudioID.Button_Click_09);
            });
        }
    }

    void TakeGift()
    {
        // A null or empty list fails the pattern, and the button then points at the clock, which
        // can be moved on. Of several rewards the first is shown.
        if (rewards.CollectReward(EconomyRows.Gifts) is [var prize, ..]) Show(prize, gift);
        else NotYetButton.Answer(gift, clock);
    }

    void OpenBox()
    {
        // Without a box the answer points at the coins, because a box is bought with them.
        // Otherwise the signal opens it, and the prize comes back through mysteryBoxOpenedSignal
        // to Unpack.
        if (inventory.GetQuantity(EconomyRows.LuckyBox) == 0) NotYetButton.Answer(boxes, coins);
        else openMysteryBoxSignal.Dispatch(catalogue.GetItem(EconomyRows.LuckyBox)!);
    }

    void Unpack(MysteryBoxData box)
    {
        if (box.rewards is [var prize, ..]) Show(prize, boxes);
    }

    void Show(GameElementData prize, SceneObject from)
    {
        // Null stands for a currency prize in all that follows: it chooses the coin's picture and
        // turns the counting of coins on.
        var item = prize.type == GameElementType.Item ? catalogue.GetItem(prize.key) : null;
        ShowThings();
        // The prize is already in the purse, so Store has nothing to do and the earlier amount is
        // worked out backwards: 120 held after a prize of 20 gives CoinsBefore 100. The currency
        // must therefore be on record. For an item both numbers stay 0, and its first asset gives
        // the picture.
        StartRoutine(Reward.Give(new()
        {
            Store = () => { },
            Picture = Resources.Load<Sprite>(item?.assets[0].value ?? ShopPopup.CoinOf(prize)),
            Packed = true,
            Coin = ShopPopup.CoinOf(prize),
            Coins = item == null ? prize.value : 0,
            CoinsBefore = item == null ? currencies.data.currencies.Find(held => held.key == prize.key)!.value - prize.value : 0,
            Home = from,
        }));
    }

    /// <summary>What belongs to her wardrobe she puts on at once.</summary>
    void TryOn(List<GameElementData> got)
    {
        // A lucky box is an item too, but its category is treasures, so it is passed over. Clothes
        // are put on in the callback handed to GoldenLine.
        foreach (var thing in got)
            if (thing.type == GameElementType.Item && catalogue.GetItem(thing.key) is { category: "clothes" }) GoldenLine.Draw(Girl, Eye.Room, () => Girl.Dress.AddDressItem(thing.key));
    }

    // ------------------------------------------------------------------ what is seen

    void Rise(int rank) => Joy.At(star, JoyStep.NewLook);

    void ShowLevel(bool animated)
    {
        star.GetBelow<Text>()!.Content = $"{level.CurrLevel}";
        bar.Get<VimoUIProgressView>()!.SetValue(level.CurrLevelProgress, animated);
    }

    /// <summary>
    /// The parameter is there to fit the signal. The amounts come from the currency model itself,
    /// so initUI and the signal show the same thing.
    /// </summary>
    void ShowPurses(CurrencyStateData held)
    {
        coins.GetBelow<Text>()!.Content = $"{currencies.GetCurrencyAmount(CurrenciesType.soft)}";
        gems.GetBelow<Text>()!.Content = $"{currencies.GetCurrencyAmount(CurrenciesType.hard)}";
    }

    void ShowThings()
    {
        // The invariant culture keeps the day's name the same on any machine, as in "Mon 14:05".
        clock.GetBelow<Text>()!.Content = serverTime.GetLocalTime().ToString("ddd HH:mm", CultureInfo.InvariantCulture);
        var left = TimeSpan.FromSeconds(ticker.RewardTimerCooldown());
        // Above zero the gift is still to be waited for: the tile is marked and counts down, as in
        // 05:03:09. At zero or below its title returns.
        gift.MarkChosen(left > TimeSpan.Zero);
        gift.GetBelow<Text>()!.Content = left > TimeSpan.Zero ? left.ToString(@"hh\:mm\:ss") : GameLocalization.Get("txt_gift_title");
        boxes.GetBelow<Text>()!.Content = $"{inventory.GetQuantity(EconomyRows.LuckyBox)}";
    }
}
