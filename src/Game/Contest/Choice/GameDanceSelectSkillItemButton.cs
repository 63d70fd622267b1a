/*
 * Builds and runs one slot of the routine: its frame, number or star, move card, fill overlay and
 * delete button. AddSkill and RemoveSkill change the move and go through the IsFill setter, which
 * switches the visible parts and has the page check its buttons again. A drag hangs the card under
 * the page's InHand layer; StopDrag brings it back and either leaves the rest to the base class or
 * throws a copy away and empties the slot. The page must lie above the slot when OnWake runs.
 */
namespace Game;

/// <summary>A place of the routine. Its move can be pulled out, thrown away with the button on its corner, or changed for another.</summary>
public sealed class GameDanceSelectSkillItemButton : VimoUIDragButton, IDragHandler
{
    public const float FrameSize = 118;
    const float CardSize = 106, Breath = 1.5f;

    /// <summary>Pulled out so far, in metres of the interface, a move is gone.</summary>
    const float Out = 1;

    static readonly Color free = Color.Hex("#7A55B0"), next = Color.Hex("#C9A4FF"), bonus = Color.Hex("#FFDE8A");

    /// <summary>True for the last place, which may stay empty. A move in it brings extra points.</summary>
    public bool m_IsBonus;

    GameDanceSelectDanceUIControl m_SelectDanceUIControl = null!;
    GameSkillsData? m_SkillData;
    GameDanceSkillListItemButton? m_SkillListItemBtn;
    MoveCard m_Icon = null!;
    SceneObject m_Tip = null!, m_DeleteBtn = null!;
    SceneObject? m_BonusObj;
    Particles? m_BounsEffect;
    Image m_FillImage = null!, frame = null!;
    Tween? fill;
    bool m_IsFill, m_IsTip, m_TipStatus;

    public static SceneObject Build(int number, bool bonusPlace)
    {
        // Numbers count from one and names from zero, so place 1 becomes "Slot_0".
        var slot = new SceneObject("Slot_" + (number - 1)).With<Image>(touch =>
        {
            touch.Alpha = 0;
            touch.Rectangle.Size = new(FrameSize);
        }).Add<GameDanceSelectSkillItemButton>();
        slot.m_IsBonus = bonusPlace;
        slot.m_EnableBackAnimation = true;
        slot.pressScale = null;
        slot.audioPlayType = AudioPlayType.Click;

        var card = MoveCard.Build(CardSize).Is(out slot.m_Icon).Add(Kit.Picture("UI/rounded", CardSize, CardSize, more: image =>
        {
            image.Fill = ImageFill.FromBottom;
            image.Amount = 0;
            image.Color = Color.Hex("#FFD66B").WithAlpha(0.45f);
        }).Is(out slot.m_FillImage));
        var sign = bonusPlace ? Kit.Icon("UI/star", 70) : Kit.Words(number.ToString(), 48, 90, 70, words => words.Color = Color.White.WithAlpha(0.75f));
        // The rim is 126 wide and comes before the 118 wide frame, so 4 units of it show on each
        // side.
        slot.Object.Add(
            Kit.Picture("UI/rounded", FrameSize + 8, FrameSize + 8, more: image => image.Color = Color.Hex("#FFC62E")).Is(out slot.m_Tip),
            Kit.Picture("UI/rounded", FrameSize, FrameSize).Is(out slot.frame),
            sign.Is(out slot.m_BonusObj),
            new SceneObject("Held", card).With<Rectangle>().Is(out slot.m_DragTrans),
            Kit.RoundButton<GameDanceDeleteSkillButton>("close").At(FrameSize / 2 - 8, FrameSize / 2 - 8).Is(out slot.m_DeleteBtn));
        slot.m_DeleteBtn.Name = "Delete";
        slot.m_DeleteBtn.LocalScale = new(0.56f);
        // Only a bonus place gets sparks; elsewhere m_BounsEffect stays null, hence the null
        // checks in IsFill.
        if (!bonusPlace) return slot.Object;
        slot.Object.Add(Joy.Stars(14, 150).Is(out Particles sparks));
        sparks.PlayOnStart = false;
        slot.m_BounsEffect = sparks;
        return slot.Object;
    }

    public bool IsBonus => m_IsBonus;
    public GameSkillsData? SkillData => m_SkillData;
    public GameDanceSkillListItemButton? SkillListItemBtn => m_SkillListItemBtn;
    public Vector3 GetIconPos => Object.Position;

    public bool IsFill
    {
        get => m_IsFill;
        set
        {
            // The value must be stored before ShowPlayDanceButton runs, because that method reads
            // IsFill of the places to decide which buttons to show or enable.
            m_IsFill = value;
            m_DragTrans.Active = m_DeleteBtn.Active = value;
            m_SelectDanceUIControl.ShowPlayDanceButton();
            if (m_BonusObj != null) m_BonusObj.Active = !value;
            // Sparks need three things: the place is being filled, it is the bonus place, and the
            // lock type of its move isn't Non. In all other cases running sparks are stopped.
            if (value && m_IsBonus && m_SkillData is { m_LockType: not VimoLockType.Non })
            {
                VimoAudio.PlaySound(VimoAudioID.Update_711);
                m_BounsEffect?.Play();
            }
            else m_BounsEffect?.Stop();
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        m_SelectDanceUIControl = Object.GetAbove<GameDanceSelectDanceUIControl>()!;
        // Set directly and not through IsFill, whose setter would call ShowPlayDanceButton; that
        // needs playButton, which Init assigns only after it has created the strip.
        m_DragTrans.Active = m_DeleteBtn.Active = m_Tip.Active = false;
    }

    public void AddSkill(GameDanceSkillListItemButton item, Sprite? picture)
    {
        // Button and move are stored before IsFill is set, since its setter reads the lock type
        // and the page reads the button. A move that was here is overwritten.
        m_SkillListItemBtn = item;
        m_SkillData = item.DanceSkillData;
        m_Icon.Show(m_SkillData, picture);
        IsFill = true;
    }

    public void RemoveSkill()
    {
        StopFillTip();
        SetTipActive(false);
        m_SkillListItemBtn = null;
        IsFill = false;
        // Can be cleared last, as the setter looks at the move only when the place is being
        // filled.
        m_SkillData = null;
    }

    /// <summary>The newest move has a golden rim.</summary>
    public void SetTipActive(bool on) => m_Tip.Active = m_IsTip = on;

    public void StartFillTip(float seconds)
    {
        StopFillTip();
        // Zero stands for the move's own m_AniTime; the page passes it when a move has no clip
        // list.
        if (MathF.Abs(seconds) < 0.01f) seconds = m_SkillData?.m_AniTime ?? 0;
        fill = Tweens.Value(this, 0, 1, seconds, amount => m_FillImage.Amount = amount);
    }

    public void StopFillTip()
    {
        fill?.Cancel();
        fill = null;
        m_FillImage.Amount = 0;
    }

    /// <summary>The place that is filled next breathes.</summary>
    protected override void OnUpdate()
    {
        // A cosine wave from 0 to 1 and back in 1.5 seconds: 0 at the start, 1 after 0.75. The
        // colour goes at most 80 percent of the way to next, and places that aren't the first free
        // one stay at 0.
        var breath = m_SelectDanceUIControl.GetLastSelectSkill() == this ? 0.5f - 0.5f * MathF.Cos((float)(Clock.RealTime % Breath) * MathF.Tau / Breath) : 0;
        frame.Color = Color.Lerp(m_IsBonus ? bonus : free, next, breath * 0.8f);
    }

    /// <summary>The picture of its move hops; the place itself stays where fingers expect it.</summary>
    public void Hop(float after) => Tweens.Value(this, 0, 1, 0.4f, t => m_Icon.Object.SetLocal_Y(18 * Motions.Hop(t))).After(after);

    // ------------------------------------------------------------------ pulled out

    bool IDragHandler.TakesDrags => m_IsFill;

    /// <summary>A place doesn't grow under a finger.</summary>
    protected override void OnButtonPress(bool pressed)
    {
        if (pressed && !m_InDrag) NotePlace();
    }

    /// <summary>A tap on an empty place shows what belongs there.</summary>
    protected override void OnClick()
    {
        if (m_IsFill) return;
        base.OnClick();
        m_SelectDanceUIControl.ShowWhatFits(this);
    }

    public override void OnVXDragStart(PointerEvent pointer)
    {
        if (!IsTouchEnabled) return;
        m_InDrag = true;
        // Remembered before the rim is switched off, because SetTipActive also clears m_IsTip.
        // OnMoveBackFinish restores it from here.
        m_TipStatus = m_IsTip;
        SetTipActive(false);
        m_DeleteBtn.Active = false;
        MoveCardTo(m_SelectDanceUIControl.InHand);
        m_SelectDanceUIControl.Carried = m_DragTrans;
    }

    /// <summary>While she shows a move the film is smaller. Its cards keep their size wherever they go.</summary>
    void MoveCardTo(SceneObject place)
    {
        m_DragTrans.SetParent(place);
        m_DragTrans.LocalScale = Vector3.One;
    }

    public override void StopDrag(PointerEvent? pointer)
    {
        if (!m_InDrag) return;
        m_SelectDanceUIControl.Carried = null;
        // Measured before the card changes its parent.
        var way = m_DragTrans.Position - m_StartPos;
        MoveCardTo(Object);
        // Taking the delete button's index puts the card before it again, in the order Build gave
        // them.
        m_DragTrans.SiblingIndex = m_DeleteBtn.SiblingIndex;
        // The lower bound belongs to the range, the upper one doesn't: a way of (0.4, -1) returns
        // the card, (0, 1) throws it away.
        if (way.X is >= -Out and < Out && way.Y is >= -Out and < Out)
        {
            base.StopDrag(pointer);
            return;
        }
        // ThrowAway finds the move through the card's parent, so the card must already hang under
        // this slot and RemoveSkill must come afterwards. The copy starts from the card's
        // position, which is why that is reset only on the next line.
        m_SelectDanceUIControl.ThrowAway(m_DragTrans, pointer?.Movement ?? default);
        m_DragTrans.LocalPosition = m_StartLocalPos;
        m_InDrag = false;
        RemoveSkill();
    }

    public override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        SetTipActive(m_TipStatus);
        m_DeleteBtn.Active = m_IsFill;
    }

    /// <summary>When this page goes while a finger carries the move, the move is back in its place at once.</summary>
    protected override void OnDisabled()
    {
        // A card that StopDrag has already put back under the slot is left alone.
        if (m_InDrag && m_DragTrans.Parent != Object) MoveCardTo(Object);
        base.OnDisabled();
    }
}
