namespace Game;

/// <summary>The tray at the lower edge. It goes down with the old tools and comes up with the new ones.</summary>
public sealed class SpaPlantControl : GameView
{
    const float ShowSeconds = 0.3f, Rubs = 28;

    public Vector3 m_ShowOffset = new(0, 330, 0);

    /// <summary>Keeps fingers off while it moves.</summary>
    public SceneObject m_mask = null!;
    public GameSpaNozzleItemView nozzle = null!;

    /// <summary>The layer in which things of the interface lie on her face.</summary>
    public SceneObject OnFace = null!;

    Vector3 hidden;
    SpaCategory m_Category;
    SceneObject? m_Plant;
    Routine? switching;
    Routine? showing;
    SceneObject? ghost;

    [Inject] SpaCategorySignal categorySignal { get; set; } = null!;

    protected override void OnWake()
    {
        hidden = Object.LocalPosition;
        m_mask.Active = false;
        base.OnWake();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        categorySignal.AddListener(OnCategoryClick);
    }

    void OnCategoryClick(SpaCategory step)
    {
        if (step == m_Category) return;
        m_Category = step;
        Begin(Switch(step));
    }

    public void Hide() => Begin(MoveTo(hidden));

    /// <summary>Forgets which tools are up, so that the next treatment brings up its own, even if they have just gone down.</summary>
    public void Forget() => m_Category = SpaCategory.None;

    /// <summary>A tool that is still at work comes home first, and what just flies to her doesn't land any more.</summary>
    void Begin(IEnumerator movement)
    {
        StopShowing();
        if (m_Plant != null)
            foreach (var tool in m_Plant.GetAll<SpaDragButton>()) tool.Leave();
        switching?.Stop();
        Tweens.Cancel(Object);
        switching = StartRoutine(movement);
    }

    IEnumerator Switch(SpaCategory step)
    {
        yield return MoveTo(hidden);
        if (m_Plant != null) m_Plant.Destroy();
        m_Plant = step.GetPlantName() == "" ? null : VimoLoad.Instantiate(step.GetPlantName(), Object, VimoLoad.TransStayOption.Local);
        m_Plant?.At(0, 52);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
        SpaData.Instance.m_CharacterControl.LookAt(Seen, 1.6f);
        yield return MoveTo(hidden + m_ShowOffset);
        m_mask.Active = false;
    }

    IEnumerator MoveTo(Vector3 place)
    {
        m_mask.Active = true;
        var seconds = Vector3.Distance(place, Object.LocalPosition) * ShowSeconds / m_ShowOffset.Length();
        if (seconds > 0.01f) yield return Object.MoveTo(place, seconds).With(Ease.OutQuad);
    }

    /// <summary>Where she looks to see the tray: at the lower right, before her.</summary>
    static Vector3 Seen => SpaData.Instance.m_CharacterControl.HeadBone.Position + new Vector3(-0.32f, 0.02f, 0.9f);

    // ------------------------------------------------------------------ what to do

    /// <summary>The tool that is next. One that has done all its work stays on the tray beside those that are still awaited.</summary>
    SpaDragButton? Waiting => m_mask.Active || nozzle.Shown || m_Plant is not { Destroyed: false } plant ? null : plant.GetAll<SpaDragButton>().Find(tool => tool.IsTouchEnabled && tool.HasMore);

    /// <summary>The tool for a finger that rubs her face without one: the one that lies ready.</summary>
    public HandTool? ToolFor(Vector2 place) => SpaData.Instance.m_CharacterControl.IsTouchFace(place) ? Waiting : null;

    /// <summary>Lets the tool on the tray wobble. Called when a child touches its picture in the list, which looks just like it.</summary>
    public void Call() => Waiting?.m_DragTrans.Get<Image>()!.Wobble(0.44f, 2);

    /// <summary>When nobody does anything, a ghost of the tool shows how it is used. Who has her star needs none.</summary>
    protected override void OnUpdate()
    {
        if (Input.Touches is [{ Phase: TouchPhase.Begun }, ..]) StopShowing();
        if (!TouchLight.HelpIsDue || SpaData.Instance.m_CharacterControl == null || SpaData.Instance.m_CharacterControl.IsDressed || TouchLock.Closed) return;
        if (nozzle.Shown) CallToTheShower();
        else if ((HandTool.AtWork as SpaDragButton ?? Waiting) is { } tool) Demonstrate(tool);
    }

    void CallToTheShower()
    {
        nozzle.Call();
        StopShowing();
        var wet = SpaData.Instance.m_CharacterControl.PlaceOf(SpaData.Instance.m_NozzlePos[0]);
        ghost = VXGuideDrag.ShowTwice(Object.GetAbove<Canvas>()!, () => VXTool.GetSceneToUIWorldPos(nozzle.Object.Position), () => VXTool.GetSceneToUIWorldPos(wet.Now));
    }

    /// <summary>Shows how the tool is used, also after a mere tap on it.</summary>
    public void Demonstrate(SpaDragButton tool)
    {
        StopShowing();
        showing = StartRoutine(ShowHow(tool));
    }

    public void StopShowing()
    {
        showing?.Stop();
        if (ghost != null) ghost.Destroy();
    }

    IEnumerator ShowHow(SpaDragButton tool)
    {
        var her = SpaData.Instance.m_CharacterControl;
        // A tool that was tapped first flies to her. It waits beside her face, and would move if she looked elsewhere.
        if (tool.Hangs) yield return Wait.Seconds(0.5f);
        else her.LookAt(Seen, 1);
        var missing = her.PlaceOf(tool.FirstMissing);
        ghost = VXGuideDrag.ShowTwice(tool, () => VXTool.GetSceneToUIWorldPos(missing.Now), tool.Stays ? Rubs : 0);
        // Once, for it comes again soon.
        ghost.Get<VXGuideDrag>()!.FingerMaxNum = 1;
    }
}
