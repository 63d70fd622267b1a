namespace Game;

/// <summary>A spot on her that one tool helps. While that tool is pressed, a ring blinks there, an arrow points at it, and a hand may show
/// the way from the shelf.</summary>
public sealed class ClinicSickItemView : GameView
{
    const int Passes = 3;
    const float ArrowFrom = 124;

    public GameClinicItemId itemId;

    /// <summary>The wound itself; hurts that can't be seen have none.</summary>
    public SceneObject? woundObj;
    public SceneObject circleTrans = null!, ArrowTrans = null!;

    /// <summary>The hand that shows the way to this spot: its own, or the one that all spots of a tool share while it is lent to this one. It may
    /// have none.</summary>
    public SceneObject? handTrans;

    /// <summary>Seconds for each part of the hint, and where the arrow ends.</summary>
    public float time = 0.5f, targetPos = 70;

    Routine? circle, arrow;

    [Inject] VimoClinicData clinicData { get; set; } = null!;
    [Inject] ClinicTipsSignal tipsSignal { get; set; } = null!;

    public Vector2 OnScreen => Object.GetAbove<Canvas>()!.Camera.ToScreen(Object.Position).AsVector2();

    public Ouchie? Wound => woundObj?.Get<Ouchie>();

    public static SceneObject Build(GameClinicItemId tool, SceneObject place, float reach, SceneObject? wound = null, bool ownHand = true)
    {
        static SceneObject Hint(SceneObject picture, string name)
        {
            picture.Name = name;
            picture.Active = false;
            return picture;
        }

        var spot = new SceneObject("Spot " + tool).With<Rectangle>(part => part.Size = new(reach)).With<BoxCollider>(area => area.Size = new(reach, reach, 0));
        return spot.With<OnHer>(on => on.Place = place).With<ClinicSickItemView>(view =>
        {
            view.itemId = tool;
            view.woundObj = wound;
            view.Object.Add(Hint(Kit.Icon("UI/tap_ring", 96), "circle").Is(out view.circleTrans), Hint(Kit.Icon("UI/arrow_left", 58).At(ArrowFrom, 0), "arrow").Is(out view.ArrowTrans));
            if (ownHand) view.Object.Add(VXGuideDrag.Build().Is(out view.handTrans));
        });
    }

    protected override void AddListeners() => tipsSignal.AddListener(SetTipState);

    void SetTipState(GameClinicItemId id, bool on)
    {
        Wound?.Call(id == itemId, on);
        if (id != itemId || clinicData.GetTreatItem(id) is not { } tool || !Object.ActiveInScene) return;
        ResetSelfPosition();
        if (!on) return;
        circle = StartRoutine(StartTip(tool.Get<HandTool>()!));
        arrow = StartRoutine(StartArrow());
    }

    void ResetSelfPosition()
    {
        circle?.Stop();
        arrow?.Stop();
        circleTrans.Active = ArrowTrans.Active = false;
        Tweens.Cancel(ArrowTrans);
        ArrowTrans.LocalPosition = new(ArrowFrom, 0, 0);
        if (handTrans != null) handTrans.Get<VXGuideDrag>()!.Stop();
    }

    IEnumerator StartTip(HandTool tool)
    {
        yield return Wait.Seconds(time / 2);
        for (var pass = 0; pass < Passes; pass++)
        {
            circleTrans.Active = true;
            circleTrans.PopUp(0.25f, from: 0.5f);
            yield return Wait.Seconds(time);
            // By now a tool that waits in the air has come to rest, she has shown where it hurts, and who pulls it out by herself needs no hand.
            if (pass == 1 && handTrans != null && (!tool.InUse || tool.Hangs))
            {
                // Before the tools in the air.
                handTrans.SetParent(Object.GetAbove<Canvas>()!.Object);
                handTrans.Get<VXGuideDrag>()!.Play(tool, () => Object.Position, rubs: 0);
            }
            circleTrans.Active = false;
            yield return Wait.Seconds(time);
        }
    }

    IEnumerator StartArrow()
    {
        for (var pass = 0; pass < Passes; pass++)
        {
            ArrowTrans.Active = true;
            ArrowTrans.LocalPosition = new(ArrowFrom, 0, 0);
            ArrowTrans.MoveX(targetPos, time);
            yield return Wait.Seconds(time);
            yield return Wait.Seconds(time);
            ArrowTrans.MoveX(ArrowFrom, time);
            yield return Wait.Seconds(time);
        }
        ArrowTrans.Active = false;
    }

    protected override void OnDestroyed()
    {
        // A shared hand belongs to the others too.
        if (handTrans != null) handTrans.Active = false;
        base.OnDestroyed();
    }
}

/// <summary>The spots of one tool, of which one, as chance will have it, gets the hand.</summary>
public sealed class ClinicHandTipView : GameView
{
    public SceneObject handTip = null!;

    ClinicSickItemView? index;

    [Inject] ClinicHandSignal handSignal { get; set; } = null!;

    List<ClinicSickItemView> tipList => Object.GetAll<ClinicSickItemView>();

    public static SceneObject Build(params ReadOnlySpan<SceneObject> spots)
    {
        var hand = VXGuideDrag.Build();
        return new SceneObject("HandTips").With<Rectangle>().Add(spots).Add(hand).With<ClinicHandTipView>(view => view.handTip = hand);
    }

    protected override void AddListeners() => handSignal.AddListener(SetTipState);

    void SetTipState(bool on)
    {
        if (index != null) index.handTrans = null;
        index = null;
        handTip.Active = false;
        if (!on || tipList is not [_, ..] spots) return;
        index = spots[Chance.Index(spots.Count)];
        index.handTrans = handTip;
    }
}
