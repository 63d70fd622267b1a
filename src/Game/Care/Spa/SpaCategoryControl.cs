/*
 * Holds the order of the treatments and the state of their buttons, and shares out fingers on the
 * scene between the nozzle and turning her. InitCategory builds the buttons and must run first,
 * because the other steps look buttons up and count on one being selected. A tap goes through
 * OnCategoryClick, a finished treatment through SetNext and GoOn; both hand SetCategory to the
 * nozzle's Hide, and SetCategory clears her face and dispatches the new step. m_FinishList decides
 * which treatment follows.
 */
namespace Game;

/// <summary>Leads from one treatment to the next, and hears which one is tapped. A finger beside all tools turns her, or takes the shower.</summary>
public sealed class SpaCategoryControl : GameView
{
    /// <summary>
    /// DegreesPerUnit is negative, so a finger that moves 10 units to the right lowers her Y angle
    /// by 3 degrees.
    /// </summary>
    const float ToStar = 0.6f, DegreesPerUnit = -0.3f;

    /// <summary>A finger turns her by so many degrees at most, and so many seconds later she looks at us again.</summary>
    const float MostTurned = 40, Patience = 1;

    readonly List<SpaCategoryButton> m_ButtonList = [];
    /// <summary>
    /// The first list holds treatments that have given their points, the second those that are
    /// done. A step can be in the first alone, since helpedSignal scores without finishing.
    /// </summary>
    readonly List<SpaCategory> listSpaOverCategory = [], m_FinishList = [];

    public VimoScrollControl m_CategoryScroll = null!;
    public SpaPlantControl m_PlantControl = null!;
    public GameSpaNozzleItemView m_NozzleView = null!;

    /// <summary>
    /// Changes at the tap, while m_Category waits for SetCategory. In between the two can differ.
    /// </summary>
    SpaCategoryButton? m_SelectedButton;
    SpaCategory m_Category = SpaCategory.Cleanser;
    /// <summary>
    /// Seconds since she was last turned. It starts at Patience, which means there is nothing to
    /// turn back.
    /// </summary>
    float turned = Patience;
    bool isInterfaceTouched, m_IsDragRotating, m_InDragNozzle;
    /// <summary>
    /// The running GoOn. It is stopped whenever something else decides what comes next.
    /// </summary>
    Routine? next;

    [Inject] SpaCategorySignal categorySignal { get; set; } = null!;
    [Inject] SpaHelpedSignal helpedSignal { get; set; } = null!;
    [Inject] SpaNextSignal nextSignal { get; set; } = null!;
    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] DragGestureSignal dragGestureSignal { get; set; } = null!;
    [Inject] DownEventSignal downSignal { get; set; } = null!;
    [Inject] UpEventSignal upSignal { get; set; } = null!;

    static SpaData Data => SpaData.Instance;
    static SpaCharacterControl Her => Data.m_CharacterControl;

    protected override void AddListeners()
    {
        base.AddListeners();
        helpedSignal.AddListener(StarScore);
        nextSignal.AddListener(SetNext);
        dragGestureSignal.AddListener(OnSceneDrag);
        downSignal.AddListener(OnSceneTouch);
        // A tap gets its water in OnSceneTouch and may never become a drag, so the lifted finger
        // has to end it.
        upSignal.AddListener(_ => m_NozzleView.DragEnd());
    }

    public void InitCategory()
    {
        if (m_ButtonList.Count == 0)
            foreach (var step in SpaCategoryExtensions.All)
            {
                var button = SpaCategoryButton.Create(step, m_CategoryScroll.GridGroup.Object);
                button.onCategoryClick = OnCategoryClick;
                button.Touched = m_PlantControl.Call;
                m_ButtonList.Add(button);
            }
        m_CategoryScroll.InitSize();
        OnCategoryClick(m_ButtonList[0]);
    }

    // ------------------------------------------------------------------ from step to step

    /// <summary>Called when a treatment is tapped. Whatever is going on ends, and nothing of it is left over.</summary>
    public void OnCategoryClick(SpaCategoryButton button)
    {
        if (button == m_SelectedButton) return;
        next?.Stop();
        // A GoOn that was just stopped may not have ticked its button yet. Buttons that have their
        // tick ignore the call.
        foreach (var done in m_FinishList) ButtonOf(done).SetFinished();
        var before = m_SelectedButton;
        m_SelectedButton = button;
        if (before != null)
        {
            before.SetUnSelected();
            Her.FaceToCamera();
            if (before.Category == SpaCategory.Nosestrip && m_PlantControl.Object.GetBelow<SpaNosestripControl>() is { } strip) strip.Leave();
        }
        button.SetSelected();
        Data.canDrag = true;
        Data.isPasteMask = false;
        m_PlantControl.Forget();
        m_NozzleView.Hide(() => SetCategory(button.Category));
    }

    public void SetCategory(SpaCategory step)
    {
        // Must come before ResetDetail, which clears the very paint and patches that
        // HasSomethingOn looks at.
        if (Her.HasSomethingOn) Flannel.Wipe(m_PlantControl.OnFace);
        Her.ResetDetail();
        m_Category = step;
        foreach (var button in m_ButtonList)
            if (button.Category == step && button != m_SelectedButton) (m_SelectedButton = button).SetSelected();
            else if (button.Category != step) button.SetUnSelected();
        Her.HidePouchGuide();
        if (step is SpaCategory.Cleanser or SpaCategory.Mask) Data.InitCleanserData();
        if (step == SpaCategory.Mask) Data.InitMaskData();
        categorySignal.Dispatch(step);
        Her.SetEyeOpenEnable(true);
        Her.ShowHowSheFeels();
        Her.LeanIn(SpaCharacterControl.AtRest);
        Her.FaceToCamera();
        CheckScorll();
    }

    /// <summary>Scrolls the list until the chosen treatment is in view.</summary>
    public void CheckScorll()
    {
        if (m_SelectedButton == null) return;
        var grid = m_CategoryScroll.GridGroup.Object;
        var top = m_CategoryScroll.Object.Rectangle!.Height / 2;
        var y = grid.LocalPosition.Y - top;
        var to = Scrolled(y, y + m_SelectedButton.Object.LocalPosition.Y);
        // The time grows with the way: 119 units take 0.357.
        if (to != y) grid.MoveY(top + to, MathF.Abs(y - to) / 100 * 0.3f);
    }

    /// <summary>
    /// A button below -690 is brought to -631: with grid 0 and button -750 the result is 0 + 40 +
    /// 79 = 119, and 119 - 750 = -631. A button above 0 sends the list back to its top; anything
    /// between leaves it where it is.
    /// </summary>
    public static float Scrolled(float grid, float button) => button < -690 ? grid - (button + 710) + 79 : button > 0 ? 0 : grid;

    /// <summary>
    /// Finds a button only after InitCategory, and only for a step in All. None or PimpleSwab would
    /// give null.
    /// </summary>
    SpaCategoryButton ButtonOf(SpaCategory step) => m_ButtonList.Find(button => button.Category == step)!;

    public void SetNext(SpaCategory step)
    {
        StarScore(step);
        SetFinished(step);
        // From here on EraseTextures does nothing for this step.
        if (!Her.finishList.Contains(step)) Her.finishList.Add(step);
        Her.ShowHowSheFeels();
        // Another treatment was chosen meanwhile. It stays chosen.
        if (m_SelectedButton!.Category != step)
        {
            ButtonOf(step).SetFinished();
            return;
        }
        // Two of these routines at once would each choose a treatment.
        next?.Stop();
        Data.canDrag = true;
        Data.isPasteMask = false;
        if (step == SpaCategory.Perfume) m_PlantControl.Hide();
        next = StartRoutine(GoOn(step));
    }

    /// <summary>Ends a treatment: a star flies from her face to its button, then the next one wakes up.</summary>
    IEnumerator GoOn(SpaCategory step)
    {
        var done = ButtonOf(step);
        var star = Kit.Icon("UI/star", 54);
        m_PlantControl.OnFace.Parent!.Add(star);
        star.Position = VXTool.GetSceneToUIWorldPos(Her.HeadBone.ToWorld(new(0, 0.1f, 0.1f)));
        // Set before the flight, so the star goes even if the routine is stopped on the way.
        star.Destroy(ToStar + 0.05f);
        yield return star.FlyTo(done.Object.Position, ToStar, 0.7f);
        done.SetFinished();
        Joy.At(done.Object.Children[0], JoyStep.Touch);
        m_NozzleView.Hide(() => SetCategory(After(step)));
    }

    /// <summary>What comes after a treatment: the next one that she hasn't had yet, after the last one from the top again.</summary>
    SpaCategory After(SpaCategory step)
    {
        // Except keeps the order of All. With Cleanser, Mask and Steam done, Steam leads to Pouch;
        // if only Mask is left, Perfume leads back to Mask. With nothing left GetNext simply moves
        // one on, and Perfume stays.
        SpaCategory[] left = [.. SpaCategoryExtensions.All.Except(m_FinishList)];
        return left is [var first, ..] ? left.FirstOrDefault(other => other > step, first) : step.GetNext();
    }

    /// <summary>Gives points for a treatment, once a visit.</summary>
    public void StarScore(SpaCategory step)
    {
        if (listSpaOverCategory.Contains(step)) return;
        listSpaOverCategory.Add(step);
        generateStarSingal.Dispatch(5, 13);
    }

    public void SetFinished(SpaCategory step) { if (!m_FinishList.Contains(step)) m_FinishList.Add(step); }
    /// <summary>
    /// Comparing counts works because SetFinished lets no step in twice.
    /// </summary>
    public bool CheckAllFinished => m_FinishList.Count == SpaCategoryExtensions.All.Length;

    // ------------------------------------------------------------------ a finger on the scene

    protected override void OnUpdate()
    {
        // Of all treatments only this one leaves nothing to do when she comes back to it.
        if (TouchLight.HelpIsDue && m_Category == SpaCategory.Pimple && Her.PimplesDone && !Her.IsDressed) PointingHand.PointAt(ButtonOf(After(m_Category)).Object);
        // The clock stands still while a finger turns her or dragging is locked. Once it reaches
        // Patience she turns back a single time, until a drag sets it to 0 again.
        if (turned >= Patience || m_IsDragRotating || !Data.canDrag) return;
        turned += Clock.Delta;
        if (turned >= Patience) Her.FaceToCamera();
    }

    /// <summary>Brings water to a finger that only taps, or rests.</summary>
    void OnSceneTouch(Gesture touch)
    {
        if (!m_NozzleView.Waits || HitTest.At(touch.Position) != null) return;
        m_NozzleView.DragStart(touch.Position);
        m_NozzleView.OnDrag(touch.Position);
    }

    public void OnSceneDrag(Gesture drag)
    {
        switch (drag.Phase)
        {
            case GesturePhase.Started:
                isInterfaceTouched = HitTest.At(drag.Position) != null;
                if (isInterfaceTouched) break;
                // Water or turning is settled here for the whole drag, even if the nozzle stops
                // waiting meanwhile. A drag that starts on the interface sets neither flag, so its
                // updates do nothing.
                m_InDragNozzle = m_NozzleView.Waits;
                m_IsDragRotating = !m_InDragNozzle;
                if (m_InDragNozzle) m_NozzleView.DragStart(drag.Position);
                if (m_Category == SpaCategory.Pouch) Her.HidePouchGuide();
                break;
            case GesturePhase.Updated:
                if (m_InDragNozzle) m_NozzleView.OnDrag(drag.Position);
                else if (m_IsDragRotating && Data.canDrag)
                {
                    // A tween still turning her would pull against the finger.
                    Tweens.Cancel(Her.Character.Object);
                    // Brings the angle into -180 to 180, so 350 counts as -10 and its sign tells
                    // the side she is turned to.
                    var (angle, by) = (MathF.IEEERemainder(Her.Character.Object.LocalAngles.Y, 360), drag.Movement.X * DegreesPerUnit);
                    // Only turning further away is slowed: at 20 degrees a step of 3 becomes 1.5,
                    // at 40 nothing is left. The way back keeps its full speed.
                    if (angle * by > 0) by *= Math.Max(1 - MathF.Abs(angle) / MostTurned, 0);
                    Her.Character.Object.LocalAngles += new Vector3(0, by, 0);
                    turned = 0;
                }
                break;
            case GesturePhase.Ended:
                if (m_InDragNozzle) m_NozzleView.DragEnd();
                isInterfaceTouched = m_IsDragRotating = m_InDragNozzle = false;
                break;
        }
    }
}
