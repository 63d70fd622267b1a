namespace Game;

/// <summary>Where she puts her routine together. Above hangs a film with a frame for each move, below lie all the moves of her apparatus in
/// three trays. What gets a place flies there, and she shows it at once.</summary>
public sealed partial class GameDanceSelectDanceUIControl : GameView
{
    const float SlideSeconds = 0.5f;

    /// <summary>Seconds without a finger until film and list make room, and how long that takes.</summary>
    const float Patience = 0.5f, Yields = 0.3f;

    /// <summary>Seconds without a finger until the star's place is explained.</summary>
    const float Explains = 3;

    /// <summary>How far aside the button that leads to the show waits until it is wanted.</summary>
    const float DoneHidden = 340;

    [Inject] GameDanceSkillItemBtnClickSignal danceSkillItemBtnClickSignal { get; set; } = null!;
    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    readonly List<GameDanceSkillListItemButton> m_ButtonList = [];
    VimoScrollControl m_SkillItemScroll = null!;
    Image m_WhiteMask = null!;
    bool m_IsShowedUI, explained, helpIsDue;
    float room;

    /// <summary>A hand that shows what belongs into an empty place, until a finger comes.</summary>
    SceneObject? lesson;

    /// <summary>The film, the moves, the way back and the way on slide in from their edges.</summary>
    SceneObject m_SoltsParent = null!, m_SkillsTrans = null!, m_BackToStage = null!, m_SelectDone = null!;

    /// <summary>Lies over all of them: what a finger carries, and what flies.</summary>
    public SceneObject InHand = null!;

    /// <summary>The card in her hand, for whoever looks at it.</summary>
    public SceneObject? Carried;

    bool First => recordStateModel.ShowCompleteTimes == 0;

    public static SceneObject Build() => new SceneObject("Choosing").With<Rectangle>(part => part.Fill()).With<Group>().With<GameDanceSelectDanceUIControl>(view =>
    {
        var list = Kit.ItemList(1000, 156, horizontal: true, cell: 106, gap: 0, fades: false).Is(out view.m_SkillItemScroll);
        var next = Kit.GoButton<GameDanceNextButton>("txt_moves_start", "ToDance", ButtonSize.Large, 300, "play").Calls(hops: false).Is(out view.m_NextBtn);
        // Where the hall has its way home, a further tap would lead there.
        var back = new SceneObject("Back", Kit.RoundButton("back", "ToDesiginState").At(0, -90), Kit.RoundButton("home", VimoUIButtonID.Common_Back));
        view.Object.Add(
            // As bright as the hall in a rehearsal: white would dazzle at each move she chooses.
            new SceneObject("WhiteMask").With<Rectangle>(part => part.Fill())
                .With<Image>(image => (image.Color, image.Touchable) = (Color.Hex("#9681AE").WithAlpha(0), false)).Is(out view.m_WhiteMask),
            Kit.Corner(0.5f, 1, new SceneObject("Strip").Is(out view.m_SoltsParent)),
            Kit.Corner(0.5f, 0, new SceneObject("Moves", list.At(0, 20)).Is(out view.m_SkillsTrans)),
            Kit.Corner(0, 1, back.At(0, -70).Is(out view.m_BackToStage)),
            Kit.Corner(1, 0, new SceneObject("Done", next.At(-118, 0)).At(0, 236).Is(out view.m_SelectDone)),
            new SceneObject("InHand").Is(out view.InHand));
    });

    protected override void AddListeners()
    {
        base.AddListeners();
        stepSignal.AddListener(ContstStepCommond);
        danceSkillItemBtnClickSignal.AddListener(OnDanceSkillBtnClick);
    }

    protected override void OnWake()
    {
        base.OnWake();
        m_SkillItemScroll.m_DragRootObj = InHand;
        // Only a card leaves the list, never its place.
        m_SkillItemScroll.Enable_Insert_Action = false;
        SetPanels(shown: false);
    }

    /// <summary>The apparatus is chosen, and with it the number of places.</summary>
    public void Init()
    {
        if (m_SelectSkills == null)
        {
            var strip = VimoLoad.Instantiate(First ? "Update/DanceSelect_3" : $"Update/DanceSelect_{contestData.GetSlot()}_1", m_SoltsParent, VimoLoad.TransStayOption.Local)!;
            m_SelectSkills = [.. strip.GetAll<GameDanceSelectSkillItemButton>(inactive: true)];
            playButton = strip.GetBelow<GameDanceShowSkillButton>()!;
            playButton.ChangeButtonStatus(false);
        }
        // On her first show there is no hall to go back to.
        m_BackToStage.Children[0].Active = !First;
        m_BackToStage.Children[1].Active = First;
        SetPanels(shown: false);
    }

    // ------------------------------------------------------------------ coming and going

    void ContstStepCommond(ContestStep step)
    {
        if (step == ContestStep.DesignDance && !m_IsShowedUI)
        {
            m_IsShowedUI = true;
            StartRoutine(m_ButtonList.Count > 0 ? ShowSkillUI() : InitSkill());
        }
        else HideSkillUI();
        if (step != ContestStep.PlayDance) return;
        m_ButtonList.Clear();
        Object.Destroy(after: 2);
    }

    /// <summary>Her routine is ready: film, moves and buttons slide away, and she stands there.</summary>
    public void Finish()
    {
        SaveSelectSkill();
        HideSkillUI();
        if (Preview != null) Preview.Ready();
    }

    void HideSkillUI()
    {
        if (!m_IsShowedUI) return;
        m_IsShowedUI = false;
        PointingHand.Leave();
        StopCurSelectSkill();
        SlidePanels(shown: false);
    }

    void SetPanels(bool shown)
    {
        m_SoltsParent.SetLocal_Y(shown ? -85 : 85);
        m_SkillsTrans.SetLocal_Y(shown ? 60 : -136);
        m_BackToStage.SetLocal_X(shown ? 64 : -164);
        m_SelectDone.SetLocal_X(shown ? -64 : DoneHidden);
    }

    void SlidePanels(bool shown)
    {
        // Buttons on their way out can't be tapped any more.
        Get<Group>()!.TakesTouches = shown;
        room = 0;
        m_SoltsParent.LocalScale = Vector3.One;
        m_SoltsParent.MoveY(shown ? -85 : 85, SlideSeconds).With(Ease.OutBack);
        m_SkillsTrans.MoveY(shown ? 60 : -136, SlideSeconds).With(Ease.OutBack);
        m_BackToStage.MoveX(shown ? 64 : -164, SlideSeconds).With(Ease.OutBack);
        m_SelectDone.MoveX(shown ? -64 : DoneHidden, SlideSeconds).With(Ease.OutBack);
    }

    /// <summary>Fills the list of moves and runs it back from its end, so that one sees how much there is.</summary>
    IEnumerator InitSkill()
    {
        // Without the lock a tap on "back" would now leave both pages lying over each other.
        using var quiet = TouchLock.Hold(this);
        var view = m_SkillItemScroll.ScrollRect;
        m_SkillItemScroll.Object.Rectangle!.Width = Object.Rectangle!.Width;
        var grid = m_SkillItemScroll.GridGroup;
        grid.Cell = contestData.CurContestType == ContestType.Vault ? new(146, 110) : new(106, 110);
        grid.Padding = new(8, 0, 8, 36);
        // A short row lies in the middle.
        view.Content.Rectangle!.Pivot = new(0.5f, 0.5f);

        foreach (var move in gameGlobalData.MovesOf(contestData.CurContestType)) m_ButtonList.Add(GameDanceSkillListItemButton.Create(this, move, grid.Object));
        m_SkillItemScroll.InitSize();
        foreach (var level in contestData.GetLockLevelInfo())
            GameMovesLockView.Create(grid.Object).Init(level, ContestData.LockLevelInfoToOldIndex(level), m_ButtonList);
        yield return null;

        StartRoutine(Photograph());
        Tweens.Value(view, 1, 0, 0.5f, place => view.NormalizedPosition = new(place, 0)).With(Ease.OutQuad);
        yield return Wait.Seconds(0.5f);
        yield return ShowSkillUI();
    }

    /// <summary>Photographs her in one move a frame, while she only stands there and waits.</summary>
    IEnumerator Photograph()
    {
        // The curtain opens smoothly only when there is nothing else to do.
        yield return Wait.Until(() => !VimoSceneSwitchControl.UnderWay);
        foreach (var item in m_ButtonList.ToArray())
        {
            if (Preview == null || Preview.Photograph(item.DanceSkillData) is not { } picture) continue;
            contestData.MovePictures[item.DanceSkillData] = picture;
            item.ShowPicture(picture);
            yield return null;
        }
    }

    IEnumerator ShowSkillUI()
    {
        using (TouchLock.Hold(this))
        {
            yield return Wait.Seconds(0.2f);
            SlidePanels(shown: true);
            yield return Wait.Seconds(SlideSeconds);
            var unseen = m_SkillItemScroll.Object.GetAll<GameMovesLockView>().Where(group => group.IsNeedShowUnlockEffect).ToList();
            // In a narrow window the list brings each into view, from the last to the first, and so ends at its beginning.
            var wait = unseen.TrueForAll(group => group.IsInView) ? 0 : GameMovesLockView.Turn;
            for (var i = 0; i < unseen.Count - 1; i++) StartRoutine(unseen[i].ShowUnlockEffect(i * wait));
            if (unseen.Count > 0) yield return unseen[^1].ShowUnlockEffect((unseen.Count - 1) * wait);
        }
        if (First) m_ButtonList[0].ShowTip();
    }

    // ------------------------------------------------------------------ while nobody touches anything

    /// <summary>While she shows a move, film and list make room for her, until a finger comes. While places are free and she only waits, the
    /// moves hop one after the other, and a hand points at the first.</summary>
    protected override void OnUpdate()
    {
        if (lesson != null && Input.Touches is [{ Phase: TouchPhase.Begun }, ..]) lesson.Destroy();
        if (!m_IsShowedUI || Preview == null) return;
        // No hand leads her on before the star is explained, also after a long move.
        m_NextBtn.Get<Calling>()!.Points = explained || GetLastSelectSkill() == null;
        var wanted = Preview.Filming && TouchLight.Idle > Patience ? 1 : 0;
        if (room != wanted)
        {
            room += Math.Clamp(wanted - room, -Clock.RealDelta / Yields, Clock.RealDelta / Yields);
            var eased = Ease.InOutSine.At(room);
            m_SoltsParent.LocalScale = new(1 - 0.2f * eased);
            m_SoltsParent.SetLocal_Y(-85 + 14 * eased);
            m_SkillsTrans.SetLocal_Y(60 - 40 * eased);
        }
        // The star has no number, and she can go on without it: she is shown once what it is for.
        if (!explained && room == 0 && TouchLight.Idle > Explains && !TouchLock.Closed && !GuideHand.AnyShown && GetLastSelectSkill() is { IsBonus: true } star)
        {
            explained = true;
            ShowWhatFits(star);
        }
        // It may come due while she still shows her last move.
        helpIsDue = (helpIsDue || TouchLight.HelpIsDue) && TouchLight.Idle >= PointingHand.Patience;
        if (!helpIsDue || room > 0 || TouchLock.Closed || GetLastSelectSkill() == null) return;
        helpIsDue = false;
        LetMovesHop();
        if (FirstFree is { } first) PointingHand.PointAt(first.Object);
    }

    /// <summary>A move in view that can be placed and isn't in the film yet. Each show counts from another one on, or whoever is led would
    /// always show the same.</summary>
    GameDanceSkillListItemButton? FirstFree
    {
        get
        {
            var free = m_ButtonList.FindAll(item => item.Enable && Places.All(place => place.SkillListItemBtn != item) && PointingHand.CanBeTapped(item.Object));
            return free.Count == 0 ? null : free[recordStateModel.ShowCompleteTimes % free.Count];
        }
    }

    void LetMovesHop()
    {
        var after = 0f;
        foreach (var item in m_ButtonList)
            if (item.Enable) item.Hop(after += 0.07f);
    }

    /// <summary>The free moves hop, and a hand carries one to the place.</summary>
    public void ShowWhatFits(GameDanceSelectSkillItemButton place)
    {
        LetMovesHop();
        if (lesson != null || GuideHand.AnyShown || FirstFree is not { } first) return;
        InHand.Add(GuideHand.Build("Lesson", taps: false).Is(out lesson));
        lesson.Position = first.Object.Position;
        var card = Copy(first.DanceSkillData, first.Flying.Sprite, lesson.Position);
        card.SetParent(lesson);
        card.SiblingIndex = 0;
        var hand = lesson.Get<GuideHand>()!;
        hand.StartRoutine(Carry());

        IEnumerator Carry()
        {
            yield return hand.Lead(() => place.Object.Position, 0.9f, before: 0.4f, after: 0.7f);
            hand.Object.Destroy();
        }
    }

    /// <summary>A short veil over the whole picture, which hides that she jumps from one place to another.</summary>
    public void ShowWhiteImageEffect()
    {
        Tweens.Cancel(m_WhiteMask);
        m_WhiteMask.FadeTo(1, 0.08f);
        m_WhiteMask.FadeTo(0, 0.05f).After(0.17f);
    }
}
