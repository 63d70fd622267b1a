namespace Game;

/// <summary>The town: everything that there is to do has a house in it, and here her way is seen: her name, her fans, her stars.</summary>
public sealed partial class GameMapSceneManager : GameGenericSceneBase
{
    /// <summary>Where the view comes to rest: the dressing room, the arena and the fountain are seen.</summary>
    const float HomeX = 276;

    /// <summary>From where it sweeps over the town when she comes from outside.</summary>
    const float FarX = -760;

    const float ArrivalAtPresent = 2.5f;

    [Inject] ProgressData progressData { get; set; } = null!;
    [Inject] ShapingNameChangeSignal shapingNameChangeSignal { get; set; } = null!;
    [Inject] RankPopupCloseSignal rankCloseSignal { get; set; } = null!;
    [Inject] GuideToEnterSceneSignal guideToEnterSceneSignal { get; set; } = null!;
    [Inject] GameVideoRecordModel videoRecordModel { get; set; } = null!;
    [Inject] RequestOpenSettingsSignal openSettings { get; set; } = null!;
    [Inject] IPostOffice postOffice { get; set; } = null!;

    TownView view = null!;
    StarPlate plate = null!;
    SceneObject corners = null!, films = null!;
    TownGirl girl = null!;
    TownHour hour = TownHour.Day;
    List<MapHouseButton> m_Buttons = [];

    static readonly Room About = new(VimoSceneID.Map, "Map")
    {
        Told = "Map",
        Music = VimoAudioID.Bgm_Map,
        Module = typeof(MapSceneModule),
    };

    [Scene("Map")]
    static IEnumerable<SceneObject> Scene() => [Kit.Screen().With<GameMapSceneManager>(scene =>
    {
        scene.BackSceneID = VimoSceneID.CoverPage;
        scene.Object.Add(
            TownView.Build(TownView.BuildTown()).Is(out scene.view),
            Kit.Corner(0, 1, StarPlate.Build().Is(out scene.plate)),
            Kit.Corner(1, 1,
                Kit.RoundButton("settings", "Settings").At(-65, -70),
                Kit.RoundButton("ranking", "rankbutton").At(-165, -70),
                Kit.RoundButton("videos", "videobutton").At(-265, -70).Is(out scene.films)).Is(out scene.corners),
            new SceneObject("Gifts").With<Rectangle>(part => part.Fill()).Is(out scene.dailySignInParent));
    })];

    protected override void AddListeners()
    {
        base.AddListeners();
        shapingNameChangeSignal.AddListener(ChangeName);
        rankCloseSignal.AddListener(RankPopupClose);
        guideToEnterSceneSignal.AddListener(OnGuideButtonClick);
    }

    // ------------------------------------------------------------------ what stands there

    protected override void initScene()
    {
        hour = TownHour.Of(LiveCalendar.LightFor(recordStateModel));
        (m_Buttons, var street) = TownMap.Build(view.Scroll.Content, hour);
        foreach (var house in m_Buttons) house.onButtonClick = OnMapButtonClick;
        sentEarlier = First(recordStateModel.IsSentTo)?.m_SceneID ?? VimoSceneID.None;
        var her = TownGirl.Build(hour);
        street.Object.Add(her, postOffice.BuildBox(hour));
        girl = her.Get<TownGirl>()!;
        HoldTheTown();
        ShowFromAfar();
    }

    /// <summary>Back from a house she sees it before her; otherwise the view comes from the far end.</summary>
    void ShowFromAfar()
    {
        if (Room.Of(gameGlobalData.FrontSceneID)?.House is { } left) view.Show(Before(left), TownHouse.Closer);
        else view.Show(new(view.Within(FarX), 0));
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        m_CurRole.Object.Active = true;
        m_CurRole.Animation.SetAnimatorController("MapAnimator");
        m_CurRole.Animation.Player.Play("face_standby", 0.95f);
        CharacterAvatar.TakeCharacterAvatarImage(m_CurRole);
        girl.Bring(m_CurRole, Room.Of(gameGlobalData.FrontSceneID)?.House?.Door);
    }

    protected override void cleanCharacter()
    {
        girl.Leave();
        base.cleanCharacter();
    }

    protected override void initUI()
    {
        // She has danced on the beach, but hasn't come as far as its calendar.
        if (XKRControl.SummerBeachUnit.IsOwed) GameSummerBeachRewardPopup.Keep();
        CountStars();
        if (!CharacterAvatar.SetAvatarImage(plate.Face, 98))
        {
            plate.Face.Sprite = Resources.Load<Sprite>(gameGlobalData.GetRoleId.ToString());
            Kit.FitInto(plate.Face, 104);
        }
        ChangeName(gameGlobalData.HerName);
        plate.m_FansText.Content = Kit.Amount(recordStateModel.CharacterFans);
        InitStarProcess();
        ShowFilmsButton();
        ShowAllNews();
        // The leaderboard opens right behind the curtain.
        if (ShouldAutoOpenRank) RankPopupControl.PrepareFaces(recordStateModel);
    }

    /// <summary>As long as there is no film, there is nothing to open.</summary>
    void ShowFilmsButton() => films.Active = videoRecordModel.MyRecordVideoList.Count > 0;

    protected override void OnPopupClose(string key)
    {
        base.OnPopupClose(key);
        if (key == "MapVideo") ShowFilmsButton();
    }

    void ChangeName(string name) => plate.m_NameText.Content = name;

    // ------------------------------------------------------------------ arrival

    /// <summary>The view comes to rest while the curtain opens, so that she needn't wait. Only a present is worth a slow way.</summary>
    protected override void OnCurtainOpening()
    {
        base.OnCurtainOpening();
        if (ShouldShowDailySign) return;
        var house = GetMapBuilding(gameGlobalData.FrontSceneID);
        var away = house == null || MathF.Abs(house.Object.LocalPosition.X + HomeX) < HouseFits;
        var x = away ? HomeX : -house!.Object.LocalPosition.X;
        // The house to which a hand will point is in the picture.
        if (HouseForHand is { } called) x = Math.Clamp(x, -called.Object.LocalPosition.X - HouseFits, -called.Object.LocalPosition.X + HouseFits);
        view.Glide(new(view.Within(x), 0), 1, GameSceneTransiotion.Seconds).With(Ease.InOutSine);
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        StartRoutine(ReplayStars());
        StartRoutine(Arrive());
        StartRoutine(CallFromDoors());
        StartRoutine(WaitForMorning());
        if (Room.Of(gameGlobalData.FrontSceneID)?.House != null) girl.StepOut(IsArenaNext ? Arena : TownGirl.Home, IsArenaNext ? 0.9f : 2.8f);
    }

    IEnumerator Arrive()
    {
        // An earlier invitation is over, also when the beach couldn't be opened.
        gameGlobalData.IsEnterBeachFromEventPopup = false;
        // Routines of their own: if one of them fails, the town opens all the same.
        if (ShouldShowDailySign)
        {
            StartRoutine(DropPresent());
            using (TouchLock.Hold(this)) yield return view.Glide(SquareSeen, SquareCloser, ArrivalAtPresent);
            yield return StartRoutine(ShowDailySignInPopup());
            if (HouseForHand is { } next) yield return MoveBuildingInScreen(next, 0.4f);
        }
        else XKRControl.DailyGiftUnit.UpdateRewardPassedDate();
        if (CanShowSummerBeachEventPopup) yield return StartRoutine(ShowSummerBeachEventPopup());
        // She is on her way to the beach.
        if (!gameGlobalData.IsEnterBeachFromEventPopup) StartGamePlay();
    }

    void StartGamePlay()
    {
        LetHerPlay();
        if (ShouldAutoOpenRank)
        {
            recordStateModel.Update2NewPlayer = true;
            OpenRank(isAutoOpen: true);
        }
        else
        {
            RankPopupControl.PrepareFaces(recordStateModel);
            if (HouseForHand is { } called) PointAt(called, aboveItsName);
        }
        // Its first step still sees that a show is over.
        StartRoutine(TellStories());
        gameGlobalData.showSceneComplete = false;
    }

    /// <summary>A story that breaks off in the middle gives the town back to her.</summary>
    IEnumerator TellStories()
    {
        var story = StartRoutine(ProcessCheckStory());
        yield return story;
        if (!story.Interrupted) yield break;
        guided = false;
        LetHerPlay();
    }

    /// <summary>Whether the town is hers: she can pull it, and its buttons and houses answer.</summary>
    bool m_IsCanDrag => view.Scroll.Enabled;

    void LetHerPlay() => view.Scroll.Enabled = true;
    void HoldTheTown() => view.Scroll.Enabled = false;

    /// <summary>She is on her way to no house, and nothing lies over the town.</summary>
    bool IsFree => m_IsCanDrag && !VimoMainController.isPopupShowing && !gameGlobalData.isRankOpen;

    /// <summary>Whether the leaderboards open by themselves: after a show, once for players of old, as long as she hasn't been asked there for
    /// her name, and when she has climbed since she was here last.</summary>
    bool ShouldAutoOpenRank =>
        gameGlobalData.FrontSceneID == VimoSceneID.Contest && gameGlobalData.showSceneComplete
        || !recordStateModel.Update2NewPlayer
        || gameGlobalData.FlowStep == 2 && !recordStateModel.HasKey(RankPopupControl.FirstStory)
        || recordStateModel.ShowCompleteTimes > 0 && gameGlobalData.FrontSceneID == VimoSceneID.CoverPage && VideoData.Instance.IsGymnastLevelup();

    static void OpenRank(bool isAutoOpen) => RankPopupControl.CreateRankPopup(isAutoOpen);

    void RankPopupClose()
    {
        if (guided) return;
        LetHerPlay();
        // On the board she may have been sent somewhere.
        if (HouseForHand is { } called && called != pointedAt) LeadTo(called);
    }

    // ------------------------------------------------------------------ buttons

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (!m_IsCanDrag) return;
        HideTipHand();
        base.OnButtonClickWithButtonName(button, name);
        switch (name)
        {
            case "OpenProfile":
                GameFlurry.DeltaDNA_UIInteraction(name, UIType.Button, true, "");
                VimoMainController.ShowPopup(nameof(ProfilePopup));
                break;
            case "rankbutton" when !gameGlobalData.isRankOpen:
                GameFlurry.DeltaDNA_UIInteraction(name, UIType.Button, true, "");
                OpenRank(isAutoOpen: false);
                break;
            case "videobutton":
                GameFlurry.DeltaDNA_UIInteraction(name, UIType.Button, true, "");
                VimoMainController.ShowPopup(MapVideoControl.Path);
                break;
            case "Settings":
                openSettings.Dispatch();
                break;
            case "PostBox":
                StartRoutine(VisitPostOffice());
                break;
        }
    }

    /// <summary>The post office covers the town: nothing calls from below, and no card comes over it. However the visit ends, the town is
    /// hers again.</summary>
    IEnumerator VisitPostOffice()
    {
        HoldTheTown();
        yield return StartRoutine(postOffice.Visit());
        LetHerPlay();
    }
}
