namespace Game;

/// <summary>At the doctor's: she lies in bed with a fever, and eight tools make her well, in any order.</summary>
public sealed partial class ClinicSceneManager : GameGenericSceneBase, IHoldsHerStar
{
    /// <summary>After so many seconds the treatment waits no longer for her movement or the puzzle.</summary>
    const float Patience = 6;

    /// <summary>Seconds without a finger until a tool shows what it is for, and how long it does: a hand goes its way twice.</summary>
    const float Idle = 5, Hint = 6.4f;

    public VimoRoleEntity clinicModel = null!;
    public SceneObject chairObj = null!, itemPanel = null!;
    public Particles m_IceBagParticle = null!, heartPar = null!;
    public bool isDown = true, isDownComplete, isUpComplete, m_IsPlayedWin;

    BedEye eye = null!;
    Friend[] friends = [];
    BoneGamePopup[] puzzles = [];
    ClinicAnimationData animationData = null!;
    Fever fever = null!;
    SceneObject iceBagAnim = null!, pillAnim = null!, rewardStar = null!;
    Routine? mCharaterAnim, joy;
    float still;

    [Inject] VimoClinicData clinicData { get; set; } = null!;
    [Inject] ClinicResetAnim resetAnim { get; set; } = null!;
    [Inject] ClinicPlayAnim playAnim { get; set; } = null!;
    [Inject] ClinicItemDragSingal itemDragSingal { get; set; } = null!;
    [Inject] ClinicPlayWinAnim playWinAnim { get; set; } = null!;
    [Inject] ClinicItemComplete itemComplete { get; set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        resetAnim.AddListener(ResetAnimation);
        playAnim.AddListener(PlayItemAnim);
        playWinAnim.AddListener(PlayWinAnimation);
        itemComplete.AddListener(ItemComplete);
    }

    protected override void OnUnRegister()
    {
        clinicData.Clean();
        base.OnUnRegister();
    }

    // ------------------------------------------------------------------ the patient

    /// <summary>A copy of her in a gown, with her haircut but without make-up: under it no fever would be seen.</summary>
    protected override void initCharacter()
    {
        base.initCharacter();
        var id = gameGlobalData.GetRoleId;
        var name = GameGlobalData.GetRoleConfigID(id);
        clinicModel = roleControl.CreateTempRole(name, name, null, recordDress: false)!;
        clinicModel.Dress.AddDressItem("hospitalgown_top_001");
        clinicModel.Dress.AddDressItem("hospitalgown_skirts_001");
        var herself = roleControl.CurRole!;
        clinicModel.Dress.AddDressItem([.. herself.Dress.GetDressItemsByCategory("hair").Select(hair => hair.ItemHolder.id)]);
        shapingRoleData.SetRoleData(clinicModel, id, isBaiscInfo: false);
        HairSalonRoleControl.CopyHair(herself, clinicModel);
        DoneHands.Copy(herself, clinicModel);
        ShapingRoleData.HideFlag(clinicModel);
        // Nobody wears a suit below a gown.
        clinicModel.Dress.SetDressItemsActiveByCategory("dress", false);
        clinicModel.Object.SetParent(chairObj, Placement.KeepLocal);
        clinicModel.Object.LocalPosition = new(0, 0.184f, 0);
        clinicModel.Object.LocalAngles = Vector3.Zero;
        // Her shadow falls on the sheet.
        clinicModel.Shadow?.EnableFollowFreezeY(-0.160f);

        animationData = new();
        clinicModel.Animation.SetAnimatorController("clinic_animator");
        clinicModel.Animation.m_AniData = animationData;
        clinicModel.Animation.m_CrossEnable = true;
        clinicModel.Animation.m_OnPlayAnimation += Startle;
        clinicModel.Animation.Play(VimoClinicData.ClinicStandBy);
        var head = clinicModel.Head;
        Ticklish.Make(clinicModel);
        // She doesn't look further down than this: her lids would hide her eyes.
        Gaze.AtFinger(clinicModel, point => eye == null ? null : eye.Before(point) is var at ? at with { Y = Math.Max(at.Y, head.Position.Y - 0.1f) } : null);

        fever = clinicModel.Object.Add<Fever>(fever =>
        {
            fever.Her = clinicModel;
            fever.Hurts = () => clinicData.isAllComplete ? 0 : 0.65f * (1 - clinicData.completeCount / 8f);
        });
        head.Add(iceBagAnim = OnHead("IceBag", 0.21f), pillAnim = OnHead("Pill", 0.14f));
    }

    static SceneObject OnHead(string picture, float height) => new SceneObject(picture) { Active = false }.With<SpaceSprite>(sprite => sprite.Stand($"Clinic/{picture}_held", height));

    protected override void initUI()
    {
        eye.LookAtAll();
        eye.Settle();
    }

    /// <summary>Lets her bear hop when she sneezes.</summary>
    void Startle(VXAnimationData what)
    {
        if (what.AnimName == "clinic_standby02") Stage.After(1, this, () => friends[0].Jump());
    }

    // ------------------------------------------------------------------ treated

    void PlayItemAnim(GameClinicItemId id)
    {
        LookCloser(id);
        mCharaterAnim?.Stop();
        mCharaterAnim = StartRoutine(React(id));
    }

    IEnumerator React(GameClinicItemId id)
    {
        var waits = id is not (GameClinicItemId.Spray or GameClinicItemId.Cotton);
        if (waits) itemDragSingal.Dispatch(false);
        if (id == GameClinicItemId.IceBag) StartRoutine(CoolHead());
        if (id == GameClinicItemId.Pill) StartRoutine(TakeMedicine());
        if (id == GameClinicItemId.Injector) Stage.After(1, this, LeaveStar);
        if (id == GameClinicItemId.Stethoscope) yield return Wait.Seconds(1);

        if (clinicData.GetItemAnim(id) is { } reaction)
        {
            clinicModel.Animation.Play(reaction);
            yield return Patiently("her " + reaction.AnimName, () => clinicModel.Animation.CurrAnimData != reaction);
            if (waits) itemDragSingal.Dispatch(true);
        }
        else
        {
            // The puzzle gives the tools back when it closes.
            bool Open() => Array.Exists(puzzles, puzzle => puzzle.Object.ActiveInScene);
            yield return Patiently("the puzzle of bones", Open);
            if (!Open()) itemDragSingal.Dispatch(true);
        }
    }

    IEnumerator Patiently(string what, Func<bool> over)
    {
        var until = Clock.Time + Patience;
        yield return Wait.Until(() => over() || Clock.Time >= until);
        if (over()) yield break;
        Log.Warning($"The clinic no longer waits for {what}.");
        clinicModel.Animation.SwitchAnimation();
    }

    /// <summary>Cools her head: the bag of ice plops onto it, and the heat goes.</summary>
    IEnumerator CoolHead()
    {
        iceBagAnim.Active = true;
        iceBagAnim.LocalPosition = new(0, 0.44f, 0.15f);
        iceBagAnim.LocalScale = Vector3.One;
        yield return iceBagAnim.MoveTo(new(0, 0.275f, 0.16f), 0.22f).With(Ease.InQuad);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        yield return Tweens.Value(iceBagAnim, 0, 1, 0.6f, t => iceBagAnim.LocalScale = new(1 + 0.22f * Motions.Swing(t), 1 - 0.32f * Motions.Swing(t), 1));
        yield return Wait.Seconds(1.5f - 0.82f);
        VimoAudio.PlaySound("sound_effect/hospital_16_icebag");
        m_IceBagParticle.Play();
        for (; fever.Head > 0; fever.Head = Math.Max(fever.Head - 0.5f * Clock.Delta, 0)) yield return null;
        m_IceBagParticle.Stop();
        yield return iceBagAnim.ScaleTo(0, 0.3f).With(Ease.InBack);
        iceBagAnim.Active = false;
    }

    /// <summary>Gives her a spoonful of medicine: the spoon laughs at her, is held level at her lower lip, so that her mouth is seen, and goes away
    /// again.</summary>
    IEnumerator TakeMedicine()
    {
        StartRoutine(CoolFace());
        pillAnim.Active = true;
        pillAnim.LocalScale = Vector3.One;
        pillAnim.LocalPosition = new(-0.12f, -0.09f, 0.26f);
        pillAnim.ScaleTo(new Vector3(0.75f, 0.34f, 1), 0.5f).With(Ease.InQuad);
        yield return pillAnim.MoveTo(new(-0.005f, -0.011f, 0.17f), 0.5f).With(Ease.OutQuad);
        yield return Wait.Seconds(0.35f);
        yield return pillAnim.MoveTo(new(-0.16f, -0.10f, 0.26f), 0.3f).With(Ease.InQuad);
        pillAnim.Active = false;
    }

    /// <summary>Leaves a star on her arm where the stamp was pressed.</summary>
    void LeaveStar()
    {
        rewardStar.Active = true;
        rewardStar.Children[0].GrowFrom(0, 0.4f).With(Ease.OutBack);
        Joy.At(rewardStar, JoyStep.Chosen);
    }

    IEnumerator CoolFace()
    {
        for (; fever.Face > 0; fever.Face = Math.Max(fever.Face - 0.5f * Clock.Delta, 0)) yield return null;
    }

    /// <summary>With `standby` she keeps still for a tool that comes. Else she moves as she likes again.</summary>
    void ResetAnimation(bool standby)
    {
        if (!standby) eye.LookAtAll();
        if (m_IsPlayedWin) return;
        animationData.m_PoseEnable = !standby;
        if (standby) clinicModel.Animation.Play(VimoClinicData.ClinicStandBy);
    }

    /// <summary>Looks at her from nearer once a tool helps at her head or chest. While a child still aims, the picture keeps still.</summary>
    void LookCloser(GameClinicItemId id)
    {
        if (id is not (GameClinicItemId.IceBag or GameClinicItemId.Pill or GameClinicItemId.Thermometer or GameClinicItemId.Stethoscope)) return;
        if (Object.GetAll<ClinicSickItemView>().Find(spot => spot.itemId == id) is not { } spot) return;
        eye.Look(clinicModel.Head.Position, spot.Get<OnHer>()!.Place.Position, above: id == GameClinicItemId.IceBag ? 0.60f : 0.40f);
    }

    void PlayWinAnimation()
    {
        if (m_IsPlayedWin) return;
        m_IsPlayedWin = true;
        eye.LookAtAll();
        clinicModel.Animation.Play(VimoClinicData.ClinicWin);
        joy = StartRoutine(Patiently("her joy", () => clinicModel.Animation.CurrAnimData != VimoClinicData.ClinicWin));
        heartPar.Play();
        foreach (var friend in friends) friend.Jump(5);
    }

    /// <summary>True while her star would come too early: the last tool still helps, or she is happy to be well.</summary>
    bool IHoldsHerStar.HoldsStar => mCharaterAnim is { Ended: false } || joy is { Ended: false } || Array.Exists(puzzles, puzzle => puzzle.Object.ActiveInScene);

    /// <summary>The tool for a finger that rubs an ouchie: the one that helps there.</summary>
    HandTool? ToolFor(Vector2 place)
    {
        const float near = 70;
        var reach = near * Canvas.PixelsPerUnit;
        var spot = Scenes.FindParts<ClinicSickItemView>().Where(spot => Vector2.Distance(spot.OnScreen, place) < reach && !clinicData.GetClinicItemState(spot.itemId)).MinBy(spot => Vector2.Distance(spot.OnScreen, place));
        return spot != null && clinicData.GetTreatItem(spot.itemId) is { } tool && HitTest.PlaceOf(tool) != null ? tool.Get<HandTool>() : null;
    }

    // ------------------------------------------------------------------ the shelf

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == "downArrow") TurnPage(down: false, name);
        else if (name == "upArrow") TurnPage(down: true, name);
        else base.OnButtonClickWithButtonName(button, name);
    }

    void TurnPage(bool down, string name)
    {
        isDown = down;
        GameFlurry.DeltaDNA_UIInteraction(name, UIType.Button);
        StartRoutine(MovePanel(down));
    }

    IEnumerator MovePanel(bool down)
    {
        using var quiet = TouchLock.Hold(this);
        var panel = itemPanel.Rectangle!;
        yield return itemPanel.MoveY(down ? 0 : -panel.Height, 0.5f).With(Ease.OutBack);
        // There it stays, also when the window gets another shape.
        (panel.AnchorMin, panel.AnchorMax) = down ? (Vector2.Zero, Vector2.One) : (-Vector2.UnitY, Vector2.UnitX);
        panel.AnchoredPosition = default;
    }

    /// <summary>Called when a tool has helped. When all tools of a page have, the other page comes, once.</summary>
    void ItemComplete()
    {
        bool Done(GameClinicItemId[] page) => Array.TrueForAll(page, clinicData.GetClinicItemState);
        if (isDown && !isUpComplete && Done(upperPage))
        {
            TurnPage(down: false, "downArrow");
            isDownComplete = true;
        }
        else if (!isDown && !isDownComplete && Done(lowerPage))
        {
            TurnPage(down: true, "upArrow");
            isUpComplete = true;
        }
    }

    // ------------------------------------------------------------------ nobody does anything

    protected override void OnUpdate()
    {
        var busy = Input.Touches.Count > 0 || HandTool.AtWork != null || TouchLock.Closed || VimoMainController.isPopupShowing || clinicData.isAllComplete || mCharaterAnim is { Ended: false };
        still = busy ? 0 : still + Clock.Delta;
        if (still < Idle) return;
        still = -Hint;
        if (Array.Find(isDown ? upperPage : lowerPage, id => !clinicData.GetClinicItemState(id)) is var next and not GameClinicItemId.None) StartRoutine(ShowWhatFor(next));
        else if (Object.Find(isDown ? "downArrow" : "upArrow") is { } arrow) PointingHand.PointAt(arrow);
    }

    IEnumerator ShowWhatFor(GameClinicItemId id)
    {
        if (clinicData.GetTreatItem(id)?.Get<ClinicItemView>() is not { } tool) yield break;
        tool.Hint(true);
        for (var left = Hint; left > 0 && Input.Touches.Count == 0; left -= Clock.Delta) yield return null;
        // A tool that was taken meanwhile gives its own hints.
        if (!clinicData.IsToolInHand) tool.Hint(false);
    }
}
