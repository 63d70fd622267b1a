using System.Globalization;

namespace Game;

public enum RankButtonCategory { Gymnast, Country, Popular, None }

/// <summary>A tab of the leaderboards is to be shown.</summary>
public sealed class RankCategoryButtonClickSignal : Signal<RankButtonCategory>;

/// <summary>The leaderboards have gone.</summary>
public sealed class RankPopupCloseSignal : Signal;

/// <summary>The town leads her into that house as if she had tapped it.</summary>
public sealed class GuideToEnterSceneSignal : Signal<VimoSceneID>;

/// <summary>The three leaderboards. Her line stands where she has seen it last, and from there climbs to its new place. They open
/// with CreateRankPopup, over the scene and below all popups.</summary>
public sealed partial class RankPopupControl : BackKeyView
{
    /// <summary>The ladder comes out from behind the title and goes on below the screen.</summary>
    const float ListHeight = 680, ListMiddle = -22, BehindTitle = 62, Foot = 24;

    /// <summary>She stands beside the list, with room for a jump. A window that is too narrow for both shows all of it smaller.</summary>
    const float HerPlace = 585, HerMiddle = 60, HerHeight = 168, Wide = 1320, Aside = 145;

    public SceneObject m_Origin = null!, sky = null!, room = null!, top = null!, hers = null!, board = null!;
    public HerPicture girl = null!;
    public LadderWorld world = null!;
    public NextRival next = null!;
    public VimoUITweenScaleButton m_CloseBtn = null!;
    public SceneObject[] titles = null!;
    public RankCategoryButton[] tabs = null!;
    public LongList list = null!;
    public Veil m_Mask = null!;
    public float m_AnimDuration = 0.4f;

    /// <summary>The game has opened it by itself.</summary>
    public bool m_IsAutoOpen;

    const int Around = 8;

    bool closing;
    VimoSceneID goingTo;
    VideoData m_VideoData = null!;
    CountryScoreData countries = null!;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] RankPopupCloseSignal rankCloseSignal { get; set; } = null!;
    [Inject] GuideToEnterSceneSignal guideToEnterScene { get; set; } = null!;
    [Inject] RankCategoryButtonClickSignal rankCategoryBtnClick { get; set; } = null!;
    [Inject] GameGYMLevelItemButtonClickSignal gameGYMLevelItemButtonClick { get; set; } = null!;
    [Inject] ShapingNameChangeSignal nameChanged { get; set; } = null!;

    /// <summary>The leaderboards that are open, or null.</summary>
    public static RankPopupControl? m_RankCtrl { get => field != null ? field : null; private set; }

    public RankButtonCategory m_CurRankCategory { get; private set; } = RankButtonCategory.None;

    public static RankPopupControl CreateRankPopup(bool isAutoOpen)
    {
        if (m_RankCtrl is { closing: false } open) return open;
        m_RankCtrl = VimoLoad.Instantiate<RankPopupControl>("RankPopup", stayOption: VimoLoad.TransStayOption.Local)!;
        m_RankCtrl.m_IsAutoOpen = isAutoOpen;
        return m_RankCtrl;
    }

    [Template("RankPopup")]
    static SceneObject Template() => Canvas.Build("RankPopup", 15).With<RankPopupControl>(popup =>
    {
        popup.titles = [Ribbon("txt_rank_title"), Ribbon("txt_rank_countries"), Ribbon("txt_rank_popular")];
        SceneObject[] tabs =
        [
            RankCategoryButton.Build(RankButtonCategory.Gymnast, "UI/trophy_gold").At(-430, 170),
            RankCategoryButton.Build(RankButtonCategory.Country).At(-430, -86),
            RankCategoryButton.Build(RankButtonCategory.Popular, "UI/heart").At(-430, 42),
        ];
        popup.tabs = [.. tabs.Select(tab => tab.Get<RankCategoryButton>()!)];
        new SceneObject("Top", popup.titles).Is(out popup.top).Add(
            Kit.Icon("UI/trophy_gold", 112).Bounces().At(-300, 332),
            OffHerFace.Round(NextRival.Build().WhenClicked(popup.LeadToNext).At(HerPlace + 28, 316).Is(out popup.next)),
            Kit.Picture("UI/round_close", more: image => image.Touchable = true).With<VimoUITweenScaleButton>(button =>
            {
                button.buttonId = button.Object.Name = "CloseRank";
                button.startAutomatically = false;
                button.TweenScaleEnable = false;
            }).Calls(hops: false).At(416, 300).Is(out popup.m_CloseBtn));
        popup.next.Object.Active = false;
        // Hands that point lie over her.
        new SceneObject("Leaderboards").At(34 - Aside, -22).Is(out popup.m_Origin).Add(
            new SceneObject("Hers", new SceneObject("Ground").At(0, -374).Is(out var ground),
                HerPicture.Build(380, 826, picture => (picture.Shown, picture.Middle) = (2.14f, 0.94f)).Is(out popup.girl)).At(HerPlace, HerMiddle).Is(out popup.hers),
            tabs[0], tabs[1], tabs[2],
            // Nearly as bright as the lines: else there would be a flicker as they run past.
            Kit.Picture("UI/panel_plain", RankItemButton.Width + 44, ListHeight, 16, image => image.Color = Color.Hex("#EFE8FF")).At(0, ListMiddle - Foot).Is(out popup.board),
            Kit.LongList(RankItemButton.Width + 60, ListHeight, fades: false).At(0, ListMiddle).Is(out popup.list),
            popup.top);
        popup.list.Head = BehindTitle;
        popup.list.Foot = Foot;
        popup.Object.Add(
            Kit.Mask().Is(out popup.m_Mask),
            LadderWorld.Build().Is(out popup.world),
            // What bursts there never hides her face.
            new SceneObject("Sky").With<Rectangle>(part => part.Fill()).Is(out popup.sky),
            new SceneObject("Room", popup.m_Origin).Is(out popup.room));
        popup.world.Ground = ground;
    });

    // Beside the trophy.
    static SceneObject Ribbon(string text)
    {
        var ribbon = Kit.Title(text, Hue.Violet, 850, 640);
        ribbon.Children[0].At(22, 3).Rectangle!.Width = 460;
        return ribbon;
    }

    // ------------------------------------------------------------------ coming and going

    protected override void AddListeners()
    {
        base.AddListeners();
        globalData.isRankOpen = true;
        rankCategoryBtnClick.AddListener(OnCategoryBtnClick);
        gameGYMLevelItemButtonClick.AddListener(OnGYMLevelItemButtonClick);
        nameChanged.AddListener(OnNameChanged);
    }

    protected override void RemoveListeners()
    {
        base.RemoveListeners();
        globalData.isRankOpen = false;
    }

    protected override void OnUpdate()
    {
        if (PlaceInView() is { } place) world.Show(place);
        Fit();
    }

    /// <summary>Makes everything smaller in a narrow window. That leaves room above and below, and the ladder gets longer.</summary>
    void Fit()
    {
        var window = Object.Rectangle!.Size;
        var scale = Math.Min(1, window.X / Wide);
        if (room.LocalScale.X == scale) return;
        room.LocalScale = new(scale);
        var more = (window.Y / scale - Canvas.UsualHeight) / 2;
        top.SetLocal_Y(more);
        hers.SetLocal_Y(HerMiddle - more);
        list.Object.Rectangle!.Height = board.Rectangle!.Height = ListHeight + 2 * more;
    }

    protected override void OnStart()
    {
        Fit();
        m_VideoData = VideoData.Instance;
        countries = CountryScoreData.Instance;
        recordStateModel.SetSceneTimes(globalData.CurSceneID);
        m_VideoData.IsPopularLevelup();
        m_VideoData.IsGymnastLevelup();
        countries.CheckLevel();

        foreach (var tab in tabs) tab.Place = Places(tab.Category).Now;
        tabs[(int)RankButtonCategory.Country].Icon.Sprite = Resources.Load<Sprite>(countries.OwnIcon);

        PrepareFaces(recordStateModel);

        m_CloseBtn.OnClickEvent += _ => CloseBtnClick();
        m_Origin.GrowFrom(0, m_AnimDuration).With(Ease.OutBack);
        Tweens.Value(Object, 0, 1, 0.25f, Cover);
        Stage.After(5, m_CloseBtn, m_CloseBtn.PlayTweenScale);
        TellOfOpening();
        VimoFlurry.LogEvent("Leaderboard_opened", new()
        {
            ["Top_gymnast_rank"] = m_VideoData.CharacterGymnastCurIndex,
            ["Top_country_rank"] = countries.curCountryIndex,
            ["Popularity"] = m_VideoData.CharacterPopularCurIndex,
            ["Widget_arrow"] = recordStateModel.CharacterRankGymnastChange switch { 1 => "Up", -1 => "Down", _ => "Dash" },
            ["Country"] = recordStateModel.CountryName,
        });
        rankCategoryBtnClick.Dispatch(RankButtonCategory.Gymnast);
    }

    /// <summary>Has the girls around her on both boards photographed, so that nobody has to wait for their faces.</summary>
    public static void PrepareFaces(GameRecordStateModel record)
    {
        var (gymnast, popular) = (record.CharacterGymnastLastIndex, record.CharacterPopularLastIndex);
        var board = WithHer(VideoData.Instance.ByScore, new() { isMy = true }, gymnast, GameGYMLevelData.GymnastRankItemCount);
        RivalPhotographer.Prepare(GymnastSections.AddGymRankItems(GameGYMLevelData.GetSegmentIndexWithRankIndex(gymnast), board, gymnast).OfType<GymnastLine>().Where(line => !line.IsMy)
            .OrderBy(line => Math.Abs(line.Number - gymnast)).Take(Around).Select(line => line.Rival));
        // Whom she may catch next can stand in a closed section.
        RivalPhotographer.Prepare(VideoData.Instance.ByScore.Skip(VideoData.Instance.CharacterGymnastCurIndex - 2).Take(1).Select(rival => rival.videoDataIndex));
        RivalPhotographer.Prepare(VideoData.Instance.ByFans.Skip(popular - Around).Take(2 * Around).Select(rival => rival.videoDataIndex));
    }

    /// <summary>Covers the town with the world behind the ladder, from 0 to 1.</summary>
    void Cover(float strength) => m_Mask.Strength = world.Get<Group>()!.Alpha = strength;

    /// <summary>How far down the ladder the place nearest to the middle stands, from 0 to 1. Null while the list is empty.</summary>
    float? PlaceInView()
    {
        var middle = list.Offset + list.Object.Rectangle!.Height / 2;
        var places = m_CurRankCategory == RankButtonCategory.Country ? CountryJsonData.CountryRankItemCount : GameGYMLevelData.GymnastRankItemCount;
        return list.Lines.OfType<RankLine>().MinBy(line => MathF.Abs(line.Top + line.Height / 2 - middle)) is { } nearest ? (nearest.Number - 1f) / places : null;
    }

    /// <summary>Closes the leaderboards. A second call does nothing.</summary>
    public void CloseBtnClick()
    {
        if (closing) return;
        closing = true;
        TellOfClosing();
        StopAllRoutines();
        TouchLock.Hold(this);
        Tweens.Value(Object, m_Mask.Strength, 0, m_AnimDuration, Cover);
        Tweens.Cancel(m_Origin);
        m_Origin.ScaleTo(0, m_AnimDuration).With(Ease.InBack).Then(ClosePopup);
    }

    void ClosePopup()
    {
        Object.Destroy();
        rankCloseSignal.Dispatch();
        if (goingTo != VimoSceneID.None) guideToEnterScene.Dispatch(goingTo);
    }

    /// <summary>What lies behind the leaderboards doesn't hear the key.</summary>
    public override bool HandleBackButtonPress()
    {
        if (!TouchLock.Closed) CloseBtnClick();
        return true;
    }

    // ------------------------------------------------------------------ the boards

    void OnCategoryBtnClick(RankButtonCategory category)
    {
        if (category == m_CurRankCategory || category == RankButtonCategory.None || closing) return;
        m_CurRankCategory = category;
        for (var i = 0; i < titles.Length; i++) titles[i].Active = i == (int)category;
        var board = category switch { RankButtonCategory.Gymnast => "Top_gymnasts", RankButtonCategory.Popular => "Popularity", _ => "Top_countries" };
        VimoFlurry.LogEvent("Leaderboard_" + board, new() { ["Rank"] = Places(category).Now, ["Country"] = recordStateModel.CountryName });
        StopAllRoutines();
        StartRoutine(LoadAllItems(category));
    }

    /// <summary>Where she was seen last, and where she is.</summary>
    (int Last, int Now) Places(RankButtonCategory category) => category switch
    {
        RankButtonCategory.Gymnast => (recordStateModel.CharacterGymnastLastIndex, m_VideoData.CharacterGymnastCurIndex),
        RankButtonCategory.Popular => (recordStateModel.CharacterPopularLastIndex, m_VideoData.CharacterPopularCurIndex),
        _ => (recordStateModel.CountryLastIndex, countries.curCountryIndex),
    };

    IEnumerable<ListLine> Lines(RankButtonCategory category, int last, int now) => category switch
    {
        RankButtonCategory.Gymnast => LoadGymnastItems(last, now),
        RankButtonCategory.Popular => WithHer(m_VideoData.ByFans, Her(), last, GameGYMLevelData.GymnastRankItemCount).Select((who, i) => new PopularLine(who, i + 1)),
        _ => WithHer(countries.Others, HerCountry(), last, CountryJsonData.CountryRankItemCount).Select((country, i) => new CountryLine(country, i + 1)),
    };

    CountryData HerCountry() => new(recordStateModel.CountryName, countries.OwnIcon, recordStateModel.CountryScore, isMy: true);

    RecordVideoData Her()
    {
        var name = globalData.roleInfosOrBasic(globalData.GetRoleId).name;
        return new()
        {
            isMy = true,
            showName = name is "" or "You" ? GameLocalization.Get("txt_rank_you") : name,
            avatarImage = globalData.GetRoleId.ToString(),
            fansNum = recordStateModel.CharacterFans,
            LevelScore = recordStateModel.PlayerLevelScore,
            ContestScores =
            [
                recordStateModel.ContestScoreFloor,
                recordStateModel.ContestScoreUneven,
                recordStateModel.ContestScoreBalance,
                recordStateModel.ContestScoreValut,
            ],
        };
    }

    void OnNameChanged(string name)
    {
        foreach (var line in list.Lines.OfType<GirlLine>().Where(line => line.IsMy)) line.ChangeMyName(name);
    }

    /// <summary>Puts her among the others. Those behind her move down, and the last one falls off the board.</summary>
    static List<T> WithHer<T>(List<T> others, T her, int place, int most)
    {
        others.Insert(Math.Clamp(place - 1, 0, others.Count), her);
        return others[..Math.Min(most, others.Count)];
    }

    // ------------------------------------------------------------------ the sections of the gymnasts

    List<RecordVideoData> Gymnasts => WithHer(m_VideoData.ByScore, Her(), recordStateModel.CharacterGymnastLastIndex, GameGYMLevelData.GymnastRankItemCount);

    /// <summary>The lines of the gymnasts' board. The sections that she leaves, passes and reaches are open.</summary>
    IEnumerable<ListLine> LoadGymnastItems(int last, int now)
    {
        var board = Gymnasts;
        var (lowest, highest) = (GameGYMLevelData.GetSegmentIndexWithRankIndex(Math.Max(last, now)), GameGYMLevelData.GetSegmentIndexWithRankIndex(Math.Min(last, now)));
        for (var segment = GYMSegment.Segment_Champ; segment >= GYMSegment.Segment_Beginner; segment--)
        {
            var section = new SectionLine(segment) { Open = segment >= lowest && segment <= highest };
            if (section.Open)
                foreach (var line in GymnastSections.AddGymRankItems(segment, board, last == now ? last : null)) yield return line;
            yield return section;
        }
    }

    /// <summary>Scrolls to the girl whom she can pass next, also when that line is left out or stands in a section that is shut.</summary>
    internal void LeadToNext()
    {
        var (lines, place) = (list.Lines, Places(m_CurRankCategory).Now - 1);
        if (m_CurRankCategory == RankButtonCategory.Gymnast)
        {
            GymnastSections.BringAll(lines, Gymnasts);
            var home = lines.OfType<SectionLine>().First(section => section.Segment == GameGYMLevelData.GetSegmentIndexWithRankIndex(place));
            if (!home.Open) ShowOrHideItems(lines, home, lines.IndexOf(home));
        }
        if (lines.OfType<RankLine>().FirstOrDefault(line => line.Number == place) is { } rival) list.Arrange(0.4f, rival, HerPart).Then(rival.Hop);
    }

    void OnGYMLevelItemButtonClick(GameGYMLevelItemButton button)
    {
        var (lines, section) = (list.Lines, button.Section);
        var at = lines.IndexOf(section);
        if (at >= 0) ShowOrHideItems(lines, section, at);
    }

    void ShowOrHideItems(List<ListLine> lines, SectionLine section, int at)
    {
        section.Open = !section.Open;
        if (section.Open)
        {
            var places = GymnastSections.AddGymRankItems(section.Segment, Gymnasts).ToList();
            foreach (var line in places) line.Top = section.Top;
            lines.InsertRange(at, places);
        }
        else
        {
            var first = lines.FindLastIndex(at - 1, line => line is SectionLine) + 1;
            lines.RemoveRange(first, at - first);
        }
        section.Refresh();
        list.Arrange(0.4f, section, section.Open ? 1 : 0.5f);
    }
}

/// <summary>The tab of a board, with her place on it.</summary>
public sealed class RankCategoryButton : VimoUINormalButton
{
    public RankButtonCategory Category;
    public Image Icon = null!;
    public Text number = null!;

    [Inject] RankCategoryButtonClickSignal rankCategoryBtnClick { get; set; } = null!;

    public int Place { set => number.Content = value.ToString(CultureInfo.InvariantCulture); }

    /// <summary>Without a picture it has room for her flag.</summary>
    internal static SceneObject Build(RankButtonCategory category, string? picture = null) =>
        Kit.Picture("UI/cell", 104, 116, 16, image => image.Touchable = true).With<RankCategoryButton>(tab =>
        {
            tab.Category = category;
            tab.Object.Name = category.ToString();
            var sign = picture == null ? Kit.Flag(62, out tab.Icon) : Kit.Icon(picture, 62).Is(out tab.Icon);
            tab.Object.Add(sign.At(0, 16), Kit.Label("", Hue.Violet, 34, 84, 44).At(0, -34).Is(out tab.number));
        });

    protected override void AddListeners()
    {
        base.AddListeners();
        rankCategoryBtnClick.AddListener(categoryBtnClick);
    }

    void categoryBtnClick(RankButtonCategory category) => Object.MarkChosen(category == Category);

    /// <summary>As long as the leaderboards are open a light behind it comes and goes.</summary>
    public void Glow()
    {
        var light = Kit.Picture("UI/cell", 130, 142, 16, image => image.Color = Color.Hex("#FFD95A"));
        Object.Parent!.Add(light);
        (light.LocalPosition, light.SiblingIndex) = (Object.LocalPosition, Object.SiblingIndex);
        light.Get<Image>()!.FadeTo(0.2f, 0.8f).With(Ease.InOutSine).BackAndForth();
    }

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Category.ToString(), UIType.Button);
        rankCategoryBtnClick.Dispatch(Category);
    }
}
