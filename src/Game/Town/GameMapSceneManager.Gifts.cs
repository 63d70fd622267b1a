namespace Game;

// What a new day brings into the town: a present under balloons, and a card from the sea.
public sealed partial class GameMapSceneManager
{
    static readonly VimoSceneID[] salons = [VimoSceneID.Dressup, VimoSceneID.Makeup, VimoSceneID.Hairsalon, VimoSceneID.NailSalon];

    /// <summary>On the square, beside the fountain.</summary>
    static readonly Vector2 presentPlace = new(-40, -212);

    /// <summary>How much closer the view goes to the square when a present comes down there.</summary>
    const float SquareCloser = 1.34f;
    static readonly Vector2 SquareSeen = new(20 * SquareCloser, 148);

    /// <summary>A bubble with news, and how far its middle keeps from that of another house's sign.</summary>
    const float NewsScale = 0.85f;
    static readonly Vector2 NewsApart = new(160, 98);

    /// <summary>News hang no higher than this: in a narrow window her plate hangs over the houses at the back.</summary>
    const float BelowPlate = 192;

    [Inject] GameXKRControl XKRControl { get; set; } = null!;

    SceneObject dailySignInParent = null!;
    SceneObject? present;

    bool ShouldShowDailySign => gameGlobalData.FirstTimeFlowFinished && XKRControl.DailyGiftUnit.ShouldReward;
    bool CanShowSummerBeachEventPopup => gameGlobalData.FirstTimeFlowFinished && IsBuilt(VimoSceneID.SummerBeach) && XKRControl.SummerBeachUnit.ShouldSummerBeachEventPopup;

    /// <summary>The door to the part of the town's tune that is for the evening.</summary>
    internal const int QuietStreet = 4;

    /// <summary>As long as something waits for her there, the town plays its tune with bells.</summary>
    protected override void PlayBgMusic()
    {
        if (ShouldShowDailySign || CanShowSummerBeachEventPopup) VimoAudio.PlayBgMusic("bgm/feast");
        else
        {
            if (hour != TownHour.Day) MusicDoors.Lead("map", QuietStreet);
            base.PlayBgMusic();
        }
    }

    /// <summary>A town that was left open overnight, or entered in the small hours, is entered anew in the morning: by day's light, and with
    /// today's present. Not under her finger, and not while anything else is to be seen or read.</summary>
    IEnumerator WaitForMorning()
    {
        var yesterday = LiveCalendar.Today;
        yield return Wait.Until(() => (LiveCalendar.Today != yesterday || hour.IsNight) && !TownHour.Now.IsNight
            && IsFree && !VimoStoryDialogManager.SomebodySpeaks && TouchLight.Idle >= PointingHand.Patience);
        VimoMainController.EnterScene(VimoSceneID.Map);
    }

    // ------------------------------------------------------------------ the present

    /// <summary>The day's present comes down on balloons while she arrives.</summary>
    IEnumerator DropPresent()
    {
        const float high = 62;
        var box = new SceneObject("Box", Kit.Picture("UI/present_back").At(0, 30), Kit.Picture("UI/present_front"), Kit.Picture("UI/present_lid").At(0, 104)) { LocalScale = new(0.34f) };
        var balloons = Kit.Picture("Seaside/balloons").At(0, 128);
        var flying = new SceneObject("Flying", balloons, box.At(0, high * 0.44f));
        present = new SceneObject("DailyPresent", Kit.Picture("UI/shadow", 92, 28), flying).With<StandsOnStreet>().At(presentPlace.X, presentPlace.Y);
        girl.Object.Parent!.Add(present);
        flying.At(0, 700);

        yield return Wait.Seconds(0.5f);
        if (girl.IsHome) girl.Wave();
        yield return Tweens.Value(flying, 0, 1, 1.6f, t =>
        {
            flying.At(0, 700 * (1 - t));
            flying.LocalAngles = new(0, 0, 7 * MathF.Sin(t * 3 * MathF.PI));
        });
        flying.LocalAngles = default;
        VimoAudio.PlaySound("sound_effect/contest_16_medium_jump");
        Joy.At(box, JoyStep.Chosen);
        balloons.MoveTo(new(60, 900, 0), 2.2f).With(Ease.InQuad).Then(balloons.Destroy);
        Tweens.Value(box, 0, 1, 0.4f, t => box.LocalScale = new Vector3(1 + 0.12f * Motions.Swing(t), 1 - 0.24f * Motions.Swing(t), 1) * 0.34f);
        if (girl.IsHome) girl.Cheer();
    }

    /// <summary>The present ducks and flies to the middle of the picture.</summary>
    IEnumerator FetchPresent()
    {
        if (present == null) yield break;
        yield return present.ScaleTo(new Vector3(1.1f, 0.8f, 1), 0.1f);
        present.SetParent(dailySignInParent);
        present.Children[0].Active = false;
        present.ScaleTo(2.2f, 0.4f);
        VimoAudio.PlaySound(VimoAudioID.Update_117);
        yield return present.MoveTo(new(0, -60, 0), 0.4f).With(Ease.OutQuad);
    }

    void BurstPresent()
    {
        if (present == null) return;
        Joy.At(present, JoyStep.NewLook);
        present.Destroy();
        present = null;
    }

    IEnumerator ShowDailySignInPopup()
    {
        yield return FetchPresent();
        var popup = VimoLoad.Instantiate<DailySignInPopup>("DailySignIn/Map_DailySignIn", dailySignInParent, VimoLoad.TransStayOption.Local)!;
        Routine? flight = null;
        popup.onRewarded = (icon, gift) => flight = MoveDailyItemToBuilding(icon, gift);
        // The page takes a moment to come together; until then there is the present to see.
        if (present != null) present.SiblingIndex = dailySignInParent.Children.Count - 1;
        yield return null;
        yield return null;
        BurstPresent();
        // Behind the glass the view goes back to where it usually rests.
        yield return Wait.Until(() => popup == null || popup.IsShowed);
        view.Show(new(view.Within(HomeX), 0));
        yield return Wait.Until(() => popup == null);
        if (flight != null) yield return flight;
    }

    Routine? MoveDailyItemToBuilding(SceneObject? icon, XKRDailyGiftItemData? gift) =>
        icon != null && gift?.InStyleData is { } style && GetMapBuilding(style.Id) is { } house ? StartRoutine(BringHome(icon, house)) : null;

    /// <summary>The gift flies into the house where it belongs, which then shows that something new is there.</summary>
    IEnumerator BringHome(SceneObject icon, MapHouseButton house)
    {
        icon.SetParent(dailySignInParent);
        Trail(icon);
        yield return MoveBuildingInScreen(house, 0.5f);
        // Above all the roofs on its way.
        icon.SetParent(view.Scroll.Content);
        var (from, to, size) = (icon.LocalPosition, house.Object.LocalPosition, icon.LocalScale.X);
        var bow = new Vector3(0, 190, 0);
        yield return Tweens.Value(icon, 0, 1, 0.5f, t =>
        {
            icon.LocalPosition = Vector3.Lerp(from, to, t) + bow * Motions.Hop(t);
            icon.LocalScale = new(float.Lerp(size, 0.12f, t));
            icon.LocalAngles = new(0, 0, -360 * t);
        }).With(Ease.InOutQuad);
        icon.Destroy();
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        house.Call();
        Joy.At(house.Object, JoyStep.PieceDone);
        girl.Cheer();
        yield return Wait.Seconds(0.35f);
        ShowNews(house)?.PopUp(0.4f);
    }

    /// <summary>Stars that it leaves behind.</summary>
    static void Trail(SceneObject icon)
    {
        icon.Add(new SceneObject("Trail").With<Particles>(all =>
        {
            all.Texture = Resources.Load<Picture>("Particles/star");
            all.Rate = 70;
            all.Burst = 0;
            all.Duration = 5;
            all.Speed = (10, 60);
            all.Life = (0.4f, 0.8f);
            all.Size = (8, 16);
            all.Spin = (-200, 200);
            all.Colors = [Color.Hex("#FFE489"), Color.White, Color.Hex("#FF9CC4")];
            all.SizeOverLife = [1, 0.8f, 0];
        }).Is(out var trail));
        trail.SiblingIndex = 0;
    }

    // ------------------------------------------------------------------ what waits in the houses

    void ShowAllNews()
    {
        foreach (var salon in salons)
            if (GetMapBuilding(salon) is { IsBuilt: true } house) ShowNews(house);
    }

    /// <summary>A bubble at the roof with the newest thing in there that she hasn't used yet.</summary>
    SceneObject? ShowNews(MapHouseButton house)
    {
        var (name, salon) = ($"News {house.m_SceneID}", house.m_SceneID);
        view.Scroll.Content.Find(name)?.Destroy();
        var gift = XKRControl.DailyGiftUnit.NewestFor(salon);
        var prize = XKRControl.SummerBeachUnit.NewestFor(salon);
        // The present came in the morning, before she went to the beach.
        if (prize != null && XKRControl.SummerBeachUnit.HasWonToday(prize)) gift = null;
        if (gift == null && prize == null) return null;

        var (first, second) = (Kit.Picture("UI/white", 74, 74), Kit.Picture("UI/white", 44, 44).At(22, -18));
        if (gift != null) XKRControl.DailyGiftUnit.FillGiftIcon(gift, first.Get<Image>()!, second.Get<Image>()!);
        else
        {
            GameXKRDailyGiftUnit.FillImageSprite(first.Get<Image>()!, prize!.IconPath);
            GiftOnHer.Show(first.Get<Image>()!, prize);
            second.Active = false;
        }
        var place = PlaceOfNews(house);
        var bubble = Kit.Picture("DailySignIn/bubble").Pressable().WhenClicked(house.OnButtonClick)
            .Add(new SceneObject("Thing", first, second).At(0, 8), Kit.Icon("UI/badge_new", 44).At(40, 40)).At(place.X, place.Y);
        bubble.LocalScale = new(NewsScale);
        bubble.Name = name;
        view.Scroll.Content.Add(bubble);
        return bubble;
    }

    /// <summary>At the roof, or so far below it that the neighbour's name can be read.</summary>
    Vector2 PlaceOfNews(MapHouseButton house)
    {
        var (home, size) = (house.Object.LocalPosition, house.Object.Rectangle!.Size);
        var place = new Vector2(home.X + size.X * 0.25f, Math.Min(home.Y + size.Y * 0.38f, BelowPlate));
        foreach (var other in m_Buttons)
        {
            if (other == house || other.Sign?.LocalPosition is not { } sign) continue;
            if (MathF.Abs(sign.X - place.X) < NewsApart.X && MathF.Abs(sign.Y - place.Y) < NewsApart.Y) place = new(home.X + size.X * 0.3f, sign.Y - NewsApart.Y);
        }
        return place;
    }

    // ------------------------------------------------------------------ the card from the sea

    IEnumerator ShowSummerBeachEventPopup()
    {
        if (VimoMainController.ShowPopup<GameSummerBeachEventPopup>(GameSummerBeachEventPopup.Path, IModalMaskType.NonMasked) is not { } popup) yield break;
        XKRControl.SummerBeachUnit.ChangeStatusSummerBeachEventShowed();
        popup.onEnterCompetition += OnEnterCompetition;
        yield return Wait.Until(() => popup == null);
    }

    void OnEnterCompetition(bool goes)
    {
        if (!goes) return;
        GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.invitationGoButton;
        gameGlobalData.IsEnterBeachFromEventPopup = true;
        OnGuideButtonClick(VimoSceneID.SummerBeach);
    }
}
