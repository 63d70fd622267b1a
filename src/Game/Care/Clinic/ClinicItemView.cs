namespace Game;

/// <summary>Something that moves when a tool has reached its spot.</summary>
public interface IDragItemAnim
{
    void Play();
}

/// <summary>One of the doctor's tools. It helps where its point touches its own spot. While she reacts, no tool can be used; then it flies home and
/// gets its tick.</summary>
public sealed class ClinicItemView : HandTool, IPressHandler
{
    const string SprayStar = "Clinic/HealedStar";

    public GameClinicItemId itemID;
    public SceneObject completeObj = null!;

    /// <summary>Spots that it has to help, and those it has helped.</summary>
    public int SickCount = 1, cureSickCount;

    /// <summary>How much of a wound goes in a second.</summary>
    public float speed = 5;

    /// <summary>The thing itself, which is in the hand in place of its picture if something about it moves; and what happens when it has reached its
    /// spot.</summary>
    public SceneObject? Real;
    public IDragItemAnim? Anim;

    bool pressed;
    OnHer? withHer;

    [Inject] VimoClinicData clinicData { get; set; } = null!;
    [Inject] ClinicTipsSignal tipsSignal { get; set; } = null!;
    [Inject] ClinicHandSignal handSignal { get; set; } = null!;
    [Inject] ClinicResetAnim resetAnim { get; set; } = null!;
    [Inject] ClinicPlayAnim playAnim { get; set; } = null!;
    [Inject] ClinicItemDragSingal itemDragSingal { get; set; } = null!;
    [Inject] ClinicPlayWinAnim playWinAnim { get; set; } = null!;
    [Inject] ClinicItemComplete itemComplete { get; set; } = null!;

    public bool CanDraged { get; private set; } = true;

    bool Rubs => itemID is GameClinicItemId.Spray or GameClinicItemId.Cotton;

    string Noise => itemID switch
    {
        GameClinicItemId.Spray       => "sound_effect/hospital_05_spray",
        GameClinicItemId.Perspective => "sound_effect/hospital_06_xray",
        _                            => "",
    };

    protected override void OnWake()
    {
        base.OnWake();
        clinicData.AddTreatItems(itemID, Object);
        Works = Help;
        Stays = true;
        Wanted = NearestSpot;
        ShelfEdge = () => m_ScrollView!.LeftEdge;
        // Another one may have been taken while it flew home.
        BackHome = () => { if (!clinicData.IsToolInHand) resetAnim.Dispatch(false); };
        completeObj.Active = false;
        showNormalState(true);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        itemDragSingal.AddListener(UpdateDragState);
    }

    /// <summary>Shows the tool's picture, as on the shelf, or the thing itself, as in the hand.</summary>
    void showNormalState(bool normal)
    {
        m_DragTrans.Active = true;
        if (Real == null) return;
        Real.Active = !normal;
        m_DragTrans.Get<Image>()!.Alpha = normal ? 1 : 0;
    }

    // ------------------------------------------------------------------ the finger

    void IPressHandler.OnPressed(PointerEvent pointer)
    {
        if (AtWork is { MakesRoom: true } other && other != this) other.PutBack();
        // Its place on the shelf is empty, and her finger has sent the hand away that showed where the tool is needed.
        if (Hangs) Hint(true);
        if (!CanDraged || InDrag || !IsTouchEnabled || clinicData.IsToolInHand) return;
        pressed = true;
        OnButtonPress(true);
        GameFlurry.DeltaDNA_UIInteraction(itemID.ToString(), UIType.Item);
        Hint(true);
        resetAnim.Dispatch(true);
    }

    void IPressHandler.OnReleased(PointerEvent pointer)
    {
        if (!pressed) return;
        pressed = false;
        OnButtonPress(false);
        Hint(false);
        // Only tapped, it never leaves the shelf.
        if (!InDrag) resetAnim.Dispatch(false);
    }

    public override void OnVXDragStart(PointerEvent pointer)
    {
        if (CanDraged && pressed) base.OnVXDragStart(pointer);
    }

    protected override void OnStartDarg()
    {
        FindSpots();
        // She has been told by the press, if there was one; but another tool may have come home since.
        resetAnim.Dispatch(true);
        base.OnStartDarg();
        showNormalState(false);
        GameFlurry.DeltaDNA_UIInteraction(itemID.ToString(), UIType.Item, isClick: false);
        PlayTapSound();
    }

    protected override bool MayCome => CanDraged && !clinicData.GetClinicItemState(itemID);

    /// <summary>Called when a stroke begins or ends. Each time its spots are shown.</summary>
    protected override void OnStroke(bool begins)
    {
        base.OnStroke(begins);
        if (begins)
        {
            if (Noise != "") VimoAudio.PlayOnTarget(Object, Noise, loop: true);
            m_DragTrans.GetBelow<Particles>()?.Play();
        }
        else Quiet();
        // It begins anew, or a hand that came while a finger only rested on the tool would go its way beside it.
        Hint(true);
    }

    void Quiet()
    {
        if (Noise != "") VimoAudio.StopOnTarget(Object);
        m_DragTrans.GetBelow<Particles>()?.Stop();
    }

    /// <summary>Its spots show where it helps. The hand is there before the arrow that leads it, and goes after it.</summary>
    public void Hint(bool on)
    {
        if (Rubs && on) handSignal.Dispatch(true);
        tipsSignal.Dispatch(itemID, on);
        if (Rubs && !on) handSignal.Dispatch(false);
    }

    public override void OnVXDragMove(PointerEvent pointer)
    {
        if (CanDraged) base.OnVXDragMove(pointer);
    }

    /// <summary>Called when the tool is let go. While she reacts it stays with her, until she is done.</summary>
    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        Quiet();
        if (InUse) Hint(false);
        if (CanDraged) base.OnVXDragEnd(pointer);
    }

    public override void OnMoveBackFinish()
    {
        showNormalState(true);
        base.OnMoveBackFinish();
    }

    // ------------------------------------------------------------------ helping

    List<ClinicSickItemView> spots = [];

    void FindSpots() => spots = Scenes.FindParts<ClinicSickItemView>().FindAll(spot => spot.itemId == itemID);

    Vector2? NearestSpot(Vector2 point)
    {
        if (!InUse) FindSpots();
        Vector2? nearest = null;
        foreach (var spot in spots)
            if (!spot.Destroyed && spot.OnScreen is var seen && (nearest is not { } best || Vector2.DistanceSquared(seen, point) < Vector2.DistanceSquared(best, point))) nearest = seen;
        return nearest;
    }

    void Help(Vector2 point)
    {
        if (!CanDraged || clinicData.GetClinicItemState(itemID)) return;
        if (VXCollider.GetComponents<ClinicSickItemView>(uiCamera, point).Find(spot => spot.itemId == itemID) is { } found) OnHitCurePos(found);
    }

    void OnHitCurePos(ClinicSickItemView spot)
    {
        tipsSignal.Dispatch(itemID, false);
        playAnim.Dispatch(itemID);
        if (Rubs) ClearScarAndHurtProgress(spot);
        else if (itemID == GameClinicItemId.Perspective) VimoAudio.StopOnTarget(Object);
        else
        {
            // It has helped, whatever happens while she reacts.
            if (++cureSickCount >= SickCount) clinicData.StarScore(itemID);
            Joy.At(spot.Object, JoyStep.Touch);
            m_DragTrans.Position += (spot.Object.Position - m_DragTrans.ToWorld(new(Point, 0))) with { Z = 0 };
            StayWith(spot);
            spot.Object.Destroy();
            // Ice and medicine are now shown on her head instead.
            if (itemID is GameClinicItemId.IceBag or GameClinicItemId.Pill) m_DragTrans.Active = false;
        }
        Anim?.Play();
    }

    /// <summary>Keeps the tool on its spot, however she moves and however near the eye comes.</summary>
    void StayWith(ClinicSickItemView spot)
    {
        var way = m_DragTrans.LocalPosition - m_DragTrans.Parent!.ToLocal(spot.Object.Position);
        withHer = m_DragTrans.Add<OnHer>(on =>
        {
            on.Place = spot.Get<OnHer>()!.Place;
            on.Beside = way.AsVector2();
        });
    }

    void ClearScarAndHurtProgress(ClinicSickItemView spot)
    {
        if (spot.Wound is { } wound)
        {
            wound.Heal(Clock.Delta * speed);
            if (wound.Alpha > 0.1f) return;
            wound.Leave();
        }
        if (VimoLoad.Instantiate(SprayStar, spot.Object.Parent, VimoLoad.TransStayOption.Local) is { } star)
        {
            star.LocalPosition = spot.Object.LocalPosition;
            VimoAudio.PlayOnTarget(star, VimoAudioID.Button_Click_03);
        }
        spot.Object.Destroy();
        if (++cureSickCount < SickCount) return;
        clinicData.SetClinicItemState(itemID, true);
        OnCompleted();
        PutBack();
        itemDragSingal.Dispatch(true);
    }

    [Template(SprayStar)]
    static SceneObject HealedStar() => new SceneObject("HealedStar").With<Rectangle>().With<GoesAfterwards>().With<Particles>(stars =>
    {
        const float air = 9;
        stars.Texture = Resources.Load<Picture>("Particles/star");
        stars.Burst = 26;
        stars.Duration = 0.1f;
        stars.Spread = 180;
        stars.Speed = (80 * air, 190 * air);
        stars.Drag = air;
        stars.Life = (0.5f, 0.95f);
        stars.Size = (9, 20);
        stars.Spin = (-260, 260);
        stars.InWorld = false;
        stars.SizeOverLife = [0.6f, 1, 1, 0.8f, 0];
        stars.ColorOverLife = [Color.White, Color.White, Color.Clear];
        stars.Colors = [Color.Hex("#FFC62E"), Color.Hex("#FFE489"), Color.Hex("#FF8FB3"), Color.White];
    });

    /// <summary>No tool can be used while she reacts. When tools can be taken again, the one that has helped flies home.</summary>
    void UpdateDragState(bool canDrag)
    {
        var waited = !CanDraged;
        CanDraged = canDrag;
        Rests = !canDrag;
        if (!canDrag) return;
        if (withHer != null) withHer.Destroy();
        if (waited) PutBack();
        if (itemID == GameClinicItemId.Perspective)
        {
            if (clinicData.GetClinicItemState(itemID)) OnCompleted();
        }
        else if (cureSickCount >= SickCount)
        {
            clinicData.SetClinicItemState(itemID, true);
            OnCompleted();
        }
    }

    void OnCompleted()
    {
        if (completeObj.Active) return;
        if (clinicData.isAllComplete) playWinAnim.Dispatch();
        completeObj.Active = true;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
        completeObj.GrowFrom(0, 0.3f).With(Ease.OutBack);
        itemComplete.Dispatch();
    }
}
