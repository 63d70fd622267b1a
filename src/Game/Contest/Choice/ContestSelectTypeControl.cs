using System.Globalization;

namespace Game;

/// <summary>She chooses an apparatus. Each is a window to its place in the hall, and in one of them she is always performing.</summary>
public sealed class ContestSelectTypeControl : GameView
{
    const float SlideSeconds = 0.3f, DriftSeconds = 10, PoseSeconds = 10.5f, PerformSeconds = 2.4f, GoneAfter = 3;

    /// <summary>Where things are while they are away.</summary>
    const float TitleAway = 130, OutOfSight = 2000, ScoresAway = -85, ScoresShown = 75;

    /// <summary>How dark the hall becomes behind the windows, so that they stand out.</summary>
    const float Dusk = 0.58f;

    /// <summary>How sharply the hall is drawn behind them; nobody looks at it there.</summary>
    const float Softness = 0.5f;

    const float Gap = 16, Stair = 14;

    /// <summary>All windows beside each other, and what must stay free at the sides.</summary>
    const float RowWidth = 4 * (ContestSelectItemView.Width + Gap) + ContestSelectTypeCommingItem.Width, Margin = 56, Largest = 1.06f;

    /// <summary>Between these places the camera drifts while she chooses.</summary>
    static readonly (Vector3 Place, Vector3 Angles)[] drift =
    [
        (new(8.15f, 11.9f, -27.49f), new(23.516f, 0, 0)),
        (new(20.2f, 12.78f, -23.48f), new(27.6f, -25.94f, 0)),
    ];

    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] ContestSteps steps { get; set; } = null!;
    [Inject] GameRecordStateModel record { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] ILeaderboards leaderboards { get; set; } = null!;

    /// <summary>How high the windows wait before they come down: just above the screen, whatever its shape.</summary>
    float ItemAway => (Object.Rectangle!.Height / 2 + ContestSelectItemView.Height) / row.LocalScale.Y;

    SceneObject m_TopTitle = null!, m_BtmScore = null!, m_Mask = null!, row = null!;
    Image flag = null!;
    Text country = null!, total = null!, rank = null!;
    SceneObject[] m_Items = [];
    ContestSelectItemView[] apparatus = [];
    ApparatusStage? stage;
    SceneObject? living, hand;
    Routine? drifting, performing;
    bool m_IsShowed;

    public static SceneObject Build() => new SceneObject("SelectType").With<Rectangle>(part => part.Fill()).With<ContestSelectTypeControl>(choosing => choosing.Object.Add(
        new SceneObject("Mask") { Active = false }.With<Rectangle>(part => part.Fill())
            .With<Image>(image => (image.Color, image.Touchable) = (Color.Hex("#3A1D5E"), false)).Is(out choosing.m_Mask),
        choosing.Windows().Is(out choosing.row),
        Kit.Corner(0.5f, 1, new SceneObject("Top", Kit.Ribbon("txt_event_title", wide: true).At(0, TitleAway).Is(out choosing.m_TopTitle)).At(0, -58)),
        Kit.Corner(0.5f, 0, choosing.Scores().At(0, ScoresAway).Is(out choosing.m_BtmScore))));

    SceneObject Windows()
    {
        apparatus = [.. Apparatus.All.Select(Place)];
        m_Items = [.. apparatus.Select(item => item.Object), ContestSelectTypeCommingItem.Build(apparatus[0].Object)];
        var row = new SceneObject("Items");
        var left = -RowWidth / 2;
        for (var i = 0; i < m_Items.Length; i++)
        {
            var width = i < apparatus.Length ? ContestSelectItemView.Width : ContestSelectTypeCommingItem.Width;
            row.Add(new SceneObject("Place", m_Items[i].At(0, OutOfSight)).At(left + width / 2, 6 + i * Stair));
            left += width + Gap;
        }
        return row;
    }

    static ContestSelectItemView Place(Apparatus apparatus) => ContestSelectItemView.Build(apparatus, ContestXKRTimerView.Build(apparatus.Rest)).Get<ContestSelectItemView>()!;

    /// <summary>For whom she competes, what the judges gave her last, and her place.</summary>
    SceneObject Scores()
    {
        static SceneObject Line(float width, float size = 34) => Kit.Words("", size, width, 50, words =>
        {
            words.Color = Color.White;
            words.Align = new(0, 0.5f);
        });
        return Kit.Picture("UI/panel_dark", 700, 78, 16).Add(
            Kit.Picture("UI/white", 78, 52).At(-290, 0).Is(out flag), Line(250).At(-112, 0).Is(out country),
            Kit.Icon("UI/star", 54).At(62, 2), Line(90).At(142, 0).Is(out total),
            Kit.Icon("UI/sign_rank", 62).At(224, 2), Line(90).At(306, 0).Is(out rank));
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        stepSignal.AddListener(PartyStepCommond);
    }

    protected override void OnStart()
    {
        if (record.CountryIconName is not "" and var hers)
        {
            flag.Sprite = Resources.Load<Sprite>(hers);
            country.Content = CountryJsonData.Spoken(hers);
        }
        total.Content = Score(record.PlayerLevelScore);
        rank.Content = leaderboards.GymnastPlace.ToString(CultureInfo.InvariantCulture);
        foreach (var item in apparatus)
        {
            item.Chosen = doWork;
            item.Best = Score(record.BestOf(item.m_ContestType));
        }
        if (Engine.Window.IsOpen) TakePhotographs();
    }

    public static string Score(float score) => score > 0.01f ? Kit.Mark(score) : "--";

    void TakePhotographs()
    {
        stage = new SceneObject("Stage").With<ApparatusStage>().Enter().Get<ApparatusStage>()!;
        const int height = 600;
        var width = (int)(height * Engine.Window.Size.X / Engine.Window.Size.Y);
        foreach (var item in apparatus) item.Photograph = stage.Photograph(item.m_ContestType, width, height);
        living = LivePicture.Build(stage.Eye.Object, ContestSelectItemView.Width - 2 * ContestSelectItemView.Inset, ContestSelectItemView.Height - 2 * ContestSelectItemView.Inset);
        living.Get<LivePicture>()!.Finer = 1.6f;
        living.Active = false;
    }

    // ------------------------------------------------------------------ coming and going

    void PartyStepCommond(ContestStep step)
    {
        if (step == ContestStep.SelectType && !m_IsShowed)
        {
            ShowUI();
            drifting = StartRoutine(ShowBGAni());
        }
        else if (step != ContestStep.SelectType && m_IsShowed) HideUI();
    }

    void ShowUI()
    {
        m_IsShowed = true;
        // On her very first show the floor alone is open. A window can be tapped while it still comes.
        foreach (var item in apparatus) item.Open(record.ShowCompleteTimes > 0 || item == apparatus[0]);
        row.LocalScale = new(Math.Min(Largest, (Object.Rectangle!.Width - Margin) / RowWidth));
        m_TopTitle.MoveY(0, SlideSeconds).With(Ease.OutBack).After(SlideSeconds);
        m_BtmScore.MoveY(ScoresShown, SlideSeconds).With(Ease.OutBack).After(SlideSeconds);
        for (var i = 0; i < m_Items.Length; i++)
        {
            var last = i == m_Items.Length - 1;
            m_Items[i].SetLocal_Y(ItemAway);
            m_Items[i].MoveY(0, SlideSeconds).With(Ease.OutBack).After(i * SlideSeconds).Then(() =>
            {
                VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
                if (last) ShowFinish();
            });
        }
        m_Mask.Active = true;
        var dusk = m_Mask.Get<Image>()!;
        dusk.Alpha = 0;
        dusk.FadeTo(Dusk, SlideSeconds).Then(() => Soften(true));
    }

    void Soften(bool soft)
    {
        if (m_IsShowed == soft && Camera.Main is { } camera) camera.Sharpness = soft ? Softness : 1;
    }

    /// <summary>On her very first show a hand points at the floor.</summary>
    void ShowFinish()
    {
        var first = record.ShowCompleteTimes == 0;
        // Low in the window, so that the hand doesn't cover the girl who moves there.
        if (first) m_Items[0].Parent!.Add(GuideHand.Build("Hand").At(30, -0.42f * ContestSelectItemView.Height).Is(out hand));
        performing = StartRoutine(Perform(first ? apparatus[..1] : apparatus));
    }

    void HideUI()
    {
        m_IsShowed = false;
        drifting?.Stop();
        performing?.Stop();
        // Or it would drift on, away from what comes next.
        if (Camera.Main is { } camera) Tweens.Cancel(camera.Object);
        // A window can be tapped before they have come.
        Tweens.Cancel(m_TopTitle);
        Tweens.Cancel(m_BtmScore);
        m_TopTitle.MoveY(TitleAway, SlideSeconds);
        m_BtmScore.MoveY(ScoresAway, SlideSeconds);
        m_Mask.Active = false;
        Soften(false);
        if (hand != null) hand.Active = false;
        foreach (var item in apparatus) item.m_IsCanClick = false;
        for (var i = 0; i < m_Items.Length; i++)
        {
            Tweens.Cancel(m_Items[i]);
            m_Items[i].MoveY(ItemAway, SlideSeconds).With(Ease.InCubic).After(i * 0.1f);
        }
        Object.Destroy(after: GoneAfter);
        if (stage == null) return;
        // The last window has left the screen.
        living!.Destroy(after: 0.7f);
        stage.Object.Destroy(after: 0.8f);
    }

    // ------------------------------------------------------------------ what lives meanwhile

    IEnumerator ShowBGAni()
    {
        for (var pose = 0; ; pose = (pose + 1) % drift.Length)
        {
            if (Camera.Main is { } camera)
            {
                camera.Object.MoveTo(drift[pose].Place, DriftSeconds).With(Ease.InOutSine);
                camera.Object.TurnTo(drift[pose].Angles, DriftSeconds).With(Ease.InOutSine);
            }
            yield return Wait.Seconds(PoseSeconds);
        }
    }

    /// <summary>She goes from window to window, and a hand with her when no finger comes. It begins after the last apparatus that she has
    /// chosen, or whoever is led would never see another one.</summary>
    IEnumerator Perform(ContestSelectItemView[] where)
    {
        for (var i = Array.FindIndex(where, item => item.GetFlurryKey() == record.ContestLastType) + 1; ; i++)
        {
            i %= where.Length;
            if (TouchLight.Idle >= PointingHand.Patience) PointingHand.PointAt(where[i].Plate);
            if (stage != null)
            {
                stage.Perform(where[i].m_ContestType, before: PerformSeconds / 2);
                where[i].Wake(living!);
                living!.Active = true;
            }
            yield return Wait.Seconds(PerformSeconds);
            if (stage == null || where.Length == 1) continue;
            living!.Active = false;
            where[i].Show(awake: false);
        }
    }

    // ------------------------------------------------------------------ her choice

    /// <summary>She has tapped the window of an apparatus.</summary>
    void doWork(ContestSelectItemView item)
    {
        if (contestData.CurContestType != ContestType.None) return;
        contestData.CurContestType = item.m_ContestType;
        VimoFlurry.LogEvent("Main_scene_select_event", "Event_type", item.GetFlurryKey());
        GameFlurry.DeltaDNA_UIInteraction(item.m_ContestType.ToString(), UIType.Item);
        foreach (var window in apparatus) window.Show(awake: window == item);
        item.GrowInto(Object);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_06);
        Crowd.Clap(Crowd.Handclap);

        var scene = Object.GetAbove<ContestScene>()!;
        scene.Choice.Init();
        scene.SetRoleAnimator();
        Tell(item);
        record.ContestLastType = item.GetFlurryKey();
        steps.Happened(gameGlobalData.FlowStep == 1 ? ContestEvent.FirstApparatusChosen : ContestEvent.ApparatusChosen);
    }

    void Tell(ContestSelectItemView item)
    {
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_8a_Select_event", "Event_type", item.m_ContestType.ToString());
        VimoFlurry.LogEvent($"Main_scene_{item.Object.Name}_selected_unlocked", new()
        {
            ["Top_gymnast_rank"] = leaderboards.GetGymnastLevel(),
            ["Top_country_rank"] = leaderboards.CountryPlace,
            ["Popularity"] = leaderboards.PopularityPlace,
            ["Previous"] = record.ContestLastType,
            ["Country"] = record.CountryName,
        });
    }
}
