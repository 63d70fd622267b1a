namespace Game;

/// <summary>The summer's calendar on the beach. Before the contest she looks at her way; after it the day's reward flies to her.</summary>
public sealed class GameSummerBeachRewardPopup : GameView
{
    // Her plate and the way home come in from the left when something flies to them.
    const float ProfileAway = -195, ProfileThere = 76, MapAway = -164, MapThere = 64;

    /// <summary>She has got what the day had for her, or there was nothing.</summary>
    public Action? onRewarded;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;

    BeachWalk walk = null!;
    SceneObject weeks = null!, m_ProfileObj = null!, m_MapBtn = null!, nextButton = null!;
    Image m_ContestTypeImg = null!, m_AvatarImage = null!;
    Text m_NameText = null!, m_FansText = null!;
    GameSummerBeachRewardItem? m_CurRewardItem;

    /// <summary>What receives the reward, and where it stands before and meanwhile.</summary>
    SceneObject m_TargetObj = null!;
    float m_NeedItemParentX, m_NormalItemParentX;

    // Not injected: it is asked before this page has been opened for the first time, too.
    static GameXKRSummerBeachUnit Summer => VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit;

    /// <summary>Lies over a scene's interface, unseen until it is wanted.</summary>
    public static SceneObject Build() => new SceneObject("SummerBeachRewards") { Active = false }.With<Rectangle>(part => part.Fill()).With<GameSummerBeachRewardPopup>(popup =>
    {
        var profile = Kit.Picture("UI/panel_dark", 236, 92, 16).At(ProfileAway, 0).Add(
            Kit.Picture("UI/avatar_back_gold", 84, 84).At(-66, 0).Is(out popup.m_AvatarImage),
            Kit.Picture("UI/avatar_pink", 96, 96).At(-66, 0),
            Kit.Words("", 28, 122, 34, words => (words.Color, words.LeastSize) = (Color.White, 10)).At(42, 16).Is(out popup.m_NameText),
            Kit.Icon("UI/fans", 34).At(-2, -18),
            Kit.Words("", 24, 88, 30, words => words.Color = Color.Hex("#FFE489")).At(58, -18).Is(out popup.m_FansText));
        popup.Object.Add(
            BeachWalk.Build().Is(out popup.walk),
            Kit.Corner(0.5f, 1, Kit.Picture("UI/panel_dark", 620, 92, 16).At(0, -62).Is(out popup.weeks)),
            Kit.Corner(1, 1, Kit.Icon("mainscreen/Floor", 130).At(-86, -78).Is(out popup.m_ContestTypeImg)),
            Kit.Corner(0, 1,
                new SceneObject("Map", Kit.RoundButton("home", VimoUIButtonID.Common_Back).At(MapThere, 0).WhenClicked(OnMapBtnClicked).Is(out popup.m_MapBtn)).At(1, -70),
                new SceneObject("Profile", profile.Is(out popup.m_ProfileObj)).At(60, -70)),
            // At the right it would lie over the next "Next", and a second tap would leave her hall and her tune as they are.
            Kit.Corner(0.5f, 0, Kit.GoButton("txt_next", "SummerNext", sign: "play").Calls().At(0, 48).WhenClicked(popup.OnCloseButtonClicked).Is(out popup.nextButton)));
    });

    /// <summary>Opens the calendar, just to look at or with the day's reward.</summary>
    public void Init(bool showReward)
    {
        if (showReward && (!Summer.ShouldReward || Summer.GetCurWeekItemData(Summer.CurWeekDay) == null))
        {
            onRewarded?.Invoke();
            return;
        }
        Object.Active = true;
        VimoSprite.SetSprite(m_ContestTypeImg, $"mainscreen/{Summer.CurSummerBeach}");
        Kit.FitInto(m_ContestTypeImg, 130);
        m_NameText.Content = gameGlobalData.HerName;
        if (!CharacterAvatar.SetAvatarImage(m_AvatarImage))
        {
            m_AvatarImage.Sprite = Resources.Load<Sprite>(gameGlobalData.GetRoleId.ToString());
            Kit.FitInto(m_AvatarImage, 80);
        }
        UpdateFans();
        nextButton.Active = !showReward;
        m_MapBtn.SetLocal_X(showReward ? MapAway : MapThere);
        m_ProfileObj.SetLocal_X(ProfileAway);
        InitItems(showReward);
        ShowWeeks();
        VimoAudio.PlaySound(VimoAudioID.Update_711);
        if (showReward) StartRoutine(GiveReward());
    }

    void InitItems(bool showReward)
    {
        walk.Show(Summer);
        var today = Summer.CurWeek * XKRSummerBeachConfigData.DaysOfWeek + Summer.CurWeekDay;
        m_CurRewardItem = walk.Items.FirstOrDefault(item => item.Day == today && item.ItemData != null);
        if (Summer.ShouldReward) m_CurRewardItem?.SetCurWeekDay();
        else if (Summer.GetCurDay > 0) walk.ShowMoon(Summer.GetCurDay - 1);
        walk.LookAt(today, holdsUp: showReward);

        // A thing goes home into the town, fans belong to her.
        (m_TargetObj, m_NeedItemParentX) = Summer.CurWeekDay == (int)RewardWeekDays.WeekDays_7 ? (m_MapBtn, MapThere) : (m_ProfileObj, ProfileThere);
        m_NormalItemParentX = m_TargetObj.LocalPosition.X;
    }

    void ShowWeeks()
    {
        foreach (var old in weeks.Children.ToList()) old.Destroy();
        for (var week = 0; week < BeachWalk.Landmarks.Length; week++)
        {
            var (now, done) = (week == Summer.CurWeek, week < Summer.CurWeek);
            var medal = Kit.Picture(now ? "Seaside/week_now" : done ? "Seaside/week_done" : "Seaside/week").Add(Kit.Icon("Seaside/" + BeachWalk.Landmarks[week].Name, now ? 76 : 66).At(2, 6));
            if (now) medal.LocalScale = new(1.25f);
            if (done) medal.Add(Kit.Icon("UI/badge_check", 22).At(20, -20));
            weeks.Add(medal.At((week - 3.5f) * 73, 0));
        }
    }

    /// <summary>Hides the row of weeks while a note over it still tells where her picture is kept. In a narrow window her plate pushes it aside.</summary>
    protected override void OnLateUpdate()
    {
        weeks.Active = !VimoNative.ShowsPrompt;
        weeks.SetLocal_X(Math.Max(0, weeks.Parent!.ToLocal(m_ProfileObj.Position).X + (m_ProfileObj.Rectangle!.Width + weeks.Rectangle!.Width) / 2 + 4));
    }

    void UpdateFans() => m_FansText.Content = Kit.Amount(recordStateModel.CharacterFans);

    void OnCloseButtonClicked()
    {
        GameFlurry.DeltaDNA_UIInteraction("SummerBeachGymnastics_Next", UIType.Button);
        Object.Active = false;
    }

    static void OnMapBtnClicked() => GameFlurry.DeltaDNA_UIInteraction("SummerBeachGymnastics_Map", UIType.Button);

    // ------------------------------------------------------------------ the day's reward

    /// <summary>Gives her what is due today. It is hers before it flies: who switches off meanwhile has it all the same.</summary>
    public static void Keep()
    {
        if (!Summer.ShouldReward || Summer.GetCurWeekItemData(Summer.CurWeekDay) is not { } reward) return;
        if (!reward.IsItem) VimoRoot.GetInstance<GameRecordStateModel>().CharacterFans += reward.Count;
        var kind = Summer.CurSummerBeach;
        Summer.AfterRewardPassedDay(reward.IsItem ? reward.BouneName : "");
        GameFlurry.DeltaDNA_Achievement($"day{Summer.GetCurDay}", $"summerBeach_{kind}Routine");
    }

    IEnumerator GiveReward()
    {
        var item = m_CurRewardItem!;
        Keep();
        yield return Wait.Seconds(1);
        walk.Girl.Do("gym_win");
        var gift = item.m_FlyObj;
        yield return GiftFlight.HoldUp(gift, Object, 2.5f);

        walk.Join(item);
        VimoNative.EndPrompt();
        yield return Wait.Until(() => !VimoNative.ShowsPrompt);
        yield return m_TargetObj.MoveX(m_NeedItemParentX, 0.3f).With(Ease.OutBack);
        // She lands on her stone before anything else comes.
        StartRoutine(walk.Step(item));
        gift.SetParent(m_TargetObj);
        gift.ScaleTo(0, 0.5f).With(Ease.InQuad);
        yield return gift.MoveTo(Vector3.Zero, 0.5f).With(Ease.InOutQuad);
        gift.Destroy();
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        UpdateFans();
        m_TargetObj.Get<Image>()!.Wobble(0.4f, 1.6f);
        yield return Wait.Seconds(0.2f);
        yield return m_TargetObj.MoveX(m_NormalItemParentX, 0.3f);
        onRewarded?.Invoke();
    }
}
