namespace Game;

/// <summary>A path of seven gifts. Whatever she taps, today's is hers; there is no other way out.</summary>
public sealed class DailySignInPopup : GameView, IBackButtonOwner, IClickHandler
{
    const string DDNA_LOCATION = "daily gift";

    // Where the meadow's path leads along.
    static readonly Vector2[] places = [new(-352, -92), new(-235, -142), new(-118, -100), new(0, -42), new(118, -84), new(235, -142), new(352, -84)];

    // Beside each day's gift, so near that she can lay a hand on it, where she hides nothing.
    static readonly Vector2[] besides = [new(-274, -56), new(-306, -80), new(-204, -66), new(-96, -42), new(204, -58), new(168, -72), new(254, -66)];

    const float Wide = 930, High = 464;

    // So many times as large as on the path.
    const float HeldUp = 2.5f, BoxHeldUp = 1.2f;

    /// <summary>How dark the town becomes.</summary>
    const float MaskAlpha = 167 / 255f;

    public Veil maskBg = null!;
    public VimoTweenShowOrHide entity = null!;
    public Particles particleEffect = null!;
    public DailySignInItem[] items = [];
    public VimoUINormalButton closeButton = null!;
    public SceneObject Meadow = null!, Frame = null!;

    /// <summary>Called with the gift's icon and the gift. The icon goes with this page, unless the listener takes it over.</summary>
    public Action<SceneObject?, XKRDailyGiftItemData?>? onRewarded;

    [Inject] GameXKRControl XKRControl { get; set; } = null!;

    DailySignInItem? _currItem;
    ToyGirl? her;
    int _currDays;
    bool kept;

    [Template("DailySignIn/Map_DailySignIn")]
    static SceneObject Template() => new SceneObject("Map_DailySignIn").With<Rectangle>(part => part.Fill()).With<Image>(touch => touch.Alpha = 0).With<BackButtonListenHelper>().With<DailySignInPopup>(popup =>
    {
        var paper = new SceneObject("Paper") { Active = false }.With<Particles>(all =>
        {
            all.Texture = Resources.Load<Picture>("Particles/star");
            (all.Rate, all.Burst, all.Duration) = (5, 0, 3600);
            all.Area = new(420, 20, 0);
            (all.Speed, all.Life, all.Size) = ((8, 30), (1.6f, 2.6f), (7, 13));
            (all.Pull, all.Spin, all.InWorld) = (new(0, -26, 0), (-60, 60), false);
            all.SizeOverLife = [0, 1, 1, 0];
            all.Colors = [Color.White, Color.Hex("#FFE489")];
        });
        var panel = Kit.Panel(Hue.Gold, Wide, High).Add(
            Kit.Picture("DailySignIn/meadow", 880, 410).With<Mask>().Is(out popup.Meadow),
            paper.At(0, 150).Is(out popup.particleEffect),
            Kit.Title("txt_gift_title", Hue.Gold, Wide, High),
            Kit.RoundButton("close", "TakeGift").At(461, 216).Is(out popup.closeButton));
        var body = new SceneObject("Body", panel)
            .With<VimoTweenScale>(tween => (tween.scaleRange, tween.tweenEaseType) = (new(Vector3.Zero, Vector3.One), Ease.OutBack))
            .With<VimoTweenShowOrHide>(show => show.showTime = 0.36f);
        popup.Object.Add(Kit.Mask().Is(out popup.maskBg), new SceneObject("Frame", body.Is(out popup.entity)).Is(out popup.Frame));
        popup.maskBg.Color = Color.Hex("#5B2AA8").WithAlpha(MaskAlpha);
        // A tap beside the page is one on the page.
        popup.maskBg.Touchable = false;

        popup.items = [.. places.Select((place, i) => DailySignInItem.Build(i).At(place.X, place.Y).Get<DailySignInItem>()!)];
        // Behind each other, as they stand.
        foreach (var item in popup.items.OrderByDescending(item => item.Object.LocalPosition.Y)) popup.Meadow.Add(item.Object);
    });

    protected override void OnStart()
    {
        InitItems();
        LogPopupEvent();
        ShowEntity();
    }

    /// <summary>Has a hand point at today's gift for whoever only looks.</summary>
    protected override void OnUpdate()
    {
        if (TouchLight.HelpIsDue && IsShowed && !kept && _currItem != null) PointingHand.PointAt(_currItem.IconGo.Get<GiftIcon>()!.Images[0].Object);
    }

    /// <summary>As large as the window allows.</summary>
    protected override void OnLateUpdate()
    {
        var room = Object.Rectangle!.Size;
        Frame.LocalScale = new(Math.Min(Math.Min((room.X - 110) / Wide, (room.Y - 150) / High), 1.32f));
    }

    // ------------------------------------------------------------------ the page

    void InitItems()
    {
        _currDays = XKRControl.DailyGiftUnit.RewardPassedDays + 1;
        var page = XKRControl.DailyGiftUnit.RewardPassedDays / items.Length;
        for (var i = 0; i < items.Length; i++)
        {
            var day = page * items.Length + i + 1;
            if (XKRControl.DailyGiftUnit.GetItemData(day) is not { } gift)
            {
                items[i].Object.Active = false;
                continue;
            }
            var isCurrent = day == _currDays;
            if (i < items.Length - 1) items[i].FillNormalItem(gift, isCurrent, isOwned: day < _currDays);
            else items[i].FillSpecialItem(gift, isCurrent, iconId: page + 1);
            if (!isCurrent) continue;
            _currItem = items[i];
            items[i].OnClickEvent += _ => OnItemButtonClicked();
            Decorate(i, gift);
        }
        closeButton.OnClickEvent += _ => OnCloseButtonClicked();
    }

    /// <summary>Puts her beside today's gift, the house where it belongs on the hill, and a moon before tomorrow's: a night lies between
    /// them.</summary>
    void Decorate(int today, XKRDailyGiftItemData gift)
    {
        var side = besides[today].X < places[today].X ? -1 : 1;
        // What lies low she points at from above.
        var touched = today is 0 or 1 or 5 ? new Vector2(side * 6, 128) : new(side * 34, 100);
        var toy = ToyGirl.Build(270, 286, shown: 2, middle: 0.92f, girl =>
        {
            (girl.Head, girl.Habit) = (1.5f, "face_hi");
            (girl.Treasure, girl.Touched) = (items[today].IconGo, touched);
        });
        toy.Get<LivePicture>()!.Finer = 1.5f;
        her = toy.Get<ToyGirl>();
        var stands = new SceneObject("Her", Kit.Picture("UI/shadow", 92, 26), toy.At(0, 130)).At(besides[today].X, besides[today].Y);
        Meadow.Add(stands);
        // Her hand lies before the gift; what stands nearer to us is before her.
        stands.SiblingIndex = items[today].Object.SiblingIndex + 1;
        if (gift.InStyleData is { } style)
        {
            var house = Kit.Icon($"Map/{style.Id}", 176).At(today is 4 or 5 ? -22 : 112, 80);
            Meadow.Add(house);
            house.SiblingIndex = 0;
        }
        if (today + 1 >= items.Length) return;
        // Below the stones, nearer to the higher one, where it lies on neither.
        var (one, other) = (places[today], places[today + 1]);
        var night = Vector2.Lerp(one, other, other.Y > one.Y ? 0.72f : 0.5f);
        Meadow.Add(Kit.Picture("Seaside/moon", 58, 58).At(night.X, (one.Y + other.Y) / 2 - 50));
    }

    // ------------------------------------------------------------------ coming and going

    void ShowEntity()
    {
        VimoAudio.PlaySound(VimoAudioID.Update_711);
        Tweens.Value(maskBg, 0, 1, entity.showTime, strength => maskBg.Strength = strength);
        entity.Show(() => particleEffect.Object.Active = true);
    }

    void HideEntity()
    {
        particleEffect.Object.Active = false;
        Tweens.Cancel(maskBg);
        var from = maskBg.Strength;
        Tweens.Value(maskBg, from, 0, entity.showTime, strength => maskBg.Strength = strength);
        // The ease with which it came would take it beyond nothing, and show it upside down.
        entity.Tweens[0].tweenEaseType = Ease.InQuad;
        entity.Hide();
    }

    public bool IsShowed => entity.IsShowed;
    public bool IsBackButtonHeld => true;

    // ------------------------------------------------------------------ today's gift

    void IClickHandler.OnClicked(PointerEvent pointer) => Take("popup");
    void OnItemButtonClicked() => Take("item");
    void OnCloseButtonClicked() => Take("closeButton");
    public void TriggerCloseButton() => ShowRewardItem();

    void Take(string by)
    {
        if (!IsShowed) return;
        LogClickEvent(by);
        ShowRewardItem();
    }

    void ShowRewardItem()
    {
        if (!IsShowed || kept || _currItem == null) return;
        // It is hers before it flies: who switches off meanwhile has it all the same.
        kept = true;
        XKRControl.DailyGiftUnit.MarkItemAsRewarded(_currItem.ItemData);
        her?.LookAfterTreasure();
        her?.Do("gym_win");
        StartRoutine(Give(_currItem));
    }

    IEnumerator Give(DailySignInItem item)
    {
        yield return StartRoutine(HoldUp(item));
        OnItemRewarded();
    }

    IEnumerator HoldUp(DailySignInItem item)
    {
        var flight = StartRoutine(GiftFlight.HoldUp(item.IconGo, Object, item.IsSpecial ? BoxHeldUp : HeldUp));
        yield return Wait.Seconds(GiftFlight.Rest);
        item.IconGo.Get<GiftIcon>()!.Rise();
        yield return Wait.Seconds(GiftFlight.Flight);
        HideEntity();
        if (item.IsSpecial) yield return StartRoutine(Unwrap(item.IconGo, item.ItemData));
        yield return flight;
    }

    /// <summary>The box wriggles and ducks, and what was in it stands there.</summary>
    IEnumerator Unwrap(SceneObject box, XKRDailyGiftItemData gift)
    {
        yield return Tweens.Value(box, 0, 1, 0.4f, t => box.LocalAngles = new(0, 0, 10 * Motions.Swing(t, 2)));
        yield return box.ScaleTo(new Vector3(1.15f, 0.8f, 1) * BoxHeldUp, 0.1f);
        box.LocalAngles = default;
        XKRControl.DailyGiftUnit.FillGiftIcon(gift, box.Get<GiftIcon>()!.Images);
        VimoAudio.PlaySound(VimoAudioID.Update_711);
        Joy.At(box, JoyStep.NewLook);
        box.ScaleTo(HeldUp, 0.3f).With(Ease.OutBack);
    }

    void OnItemRewarded()
    {
        onRewarded?.Invoke(_currItem?.IconGo, _currItem?.ItemData);
        Object.Destroy();
    }

    // ------------------------------------------------------------------ what the publisher hears

    void LogPopupEvent() => Log("popup", "popup");
    void LogClickEvent(string by) => Log("click", by);

    void Log(string action, string type) => GameFlurry.DeltaDNA_UIInteraction($"day_{_currDays}", type, action, DDNA_LOCATION);
}
