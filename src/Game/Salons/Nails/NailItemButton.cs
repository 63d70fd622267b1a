namespace Game;

/// A thing for her hand. Pulled out of the shelf it goes onto whatever its point touches, for as long as it is held.
public abstract class NailItemButton : HandTool
{
    /// Of its picture on the shelf.
    const float Size = 92;

    public NailItemData Data = null!;

    /// The hand has been changed by a drag that is over; and one begins or ends.
    public Action<NailItemButton> onItemFinished = delegate { };
    public Action<NailCategory, bool> onItemWork = delegate { };

    public VXNailControl m_NailControl = null!;
    public NailGuideControl m_GuideContorl = null!;
    public GameXKRStateModel Gifts = null!;
    public GameGlobalData globalData = null!;

    protected bool m_IsUsed;
    bool counted;

    protected NailCategory Category => Data.category;
    protected NailColliderControl m_ColliderControl => m_NailControl.ColliderControl;

    public static SceneObject Create(NailItemData data, Action<NailItemButton> more) => data.category switch
    {
        NailCategory.Shape => Build<NailShapeButton>(data, more),
        NailCategory.Pattern => Build<NailPatternButton>(data, more),
        NailCategory.Rhinestone => Build<NailRhinestoneButton>(data, more),
        NailCategory.Ring => Build<NailRingButton>(data, more),
        NailCategory.Bracelets => Build<NailAccessoryButton>(data, more),
        _ => Build<NailPolishButton>(data, more),
    };

    /// The last thing on every tab takes off again.
    public static SceneObject CreateClearButton(NailCategory category, Action<NailItemButton> more) =>
        Build<NailClearButton>(new(category, category == NailCategory.Shape ? 1 : 0, 1), more, "UI/nail_category/eraser");

    static SceneObject Build<T>(NailItemData data, Action<NailItemButton> more, string? picture = null) where T : NailItemButton, new() => Kit.Item<T>(picture ?? data.GetIconPath(), more: button =>
    {
        button.Object.Name = picture == null ? data.key : "Clear";
        button.Data = data;
        Kit.FitInto(button.Object.Children[0].Get<Image>()!, Size);
        button.InHand = 1.1f;
        button.Point = new(-22, 26);
        button.Works = button.Work;
        button.Init();
        more(button);
        if (picture == null) button.Object.SetNew(button.Gifts.IsItemNewOwned(VimoSceneID.NailSalon, data.GiftName));
    });

    protected virtual void Init() { }

    /// Onto her hand, at this point of the screen.
    protected abstract void OnItemDragMove(Vector2 point);

    // ------------------------------------------------------------------ a drag

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        m_GuideContorl.Stop();
        m_IsUsed = counted = false;
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
        if (Object.ItemIsLocked()) PutBack();
        else if (Category == NailCategory.Bracelets) m_GuideContorl.ShowGuide(Category);
        else onItemWork(Category, true);
    }

    void Work(Vector2 point)
    {
        if (!counted) onWork();
        OnItemDragMove(point);
    }

    /// Once for each time that it is taken.
    void onWork()
    {
        counted = true;
        if (Data.LockType == VimoLockType.RV && this is not NailClearButton && !Gifts.IsGift(VimoSceneID.NailSalon, Data.GiftName)) globalData.m_styleRvUseCount++;
        if (!Object.IsNew()) return;
        Gifts.MarkItemUsed(VimoSceneID.NailSalon, Data.GiftName);
        Object.SetNew(false);
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        var held = InUse;
        base.OnVXDragEnd(pointer);
        if (!held) return;
        m_GuideContorl.HideGuide(Category);
        if (m_IsUsed) onItemFinished(this);
        if (Category != NailCategory.Bracelets) onItemWork(Category, false);
    }

    /// A tap shows which way it goes.
    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        if (!Object.ItemIsLocked()) m_GuideContorl.ShowCategoryGuide(Category, Object.Position);
    }

    // ------------------------------------------------------------------ for all that are put on

    /// The place under the point, unless the same is there already.
    protected NailItemTag? Take(Vector2 point)
    {
        if (m_ColliderControl.GetTouchCollider(Category, point) is not { } target || target.texture_index == Data.texture_index) return null;
        target.texture_index = Data.texture_index;
        return target;
    }

    protected void Celebrate(NailItemTag target, VimoAudioID sound)
    {
        var stars = Category == NailCategory.Bracelets ? PlayerKey.Nailsalon_Particle_002 : PlayerKey.Nailsalon_Particle_001;
        NailSceneManager.PlayParticle(target.Object.Position, stars, sound);
    }
}

/// What is put on whole.
public abstract class NailThingButton : NailItemButton
{
    protected override void OnItemDragMove(Vector2 point)
    {
        if (Take(point) is not { } target) return;
        m_IsUsed = true;
        Apply(target.index, Data.texture_index);
        Celebrate(target, VimoAudioID.Nail_02);
    }

    protected abstract void Apply(int finger, int number);
}

public sealed class NailShapeButton : NailThingButton { protected override void Apply(int finger, int number) => m_NailControl.SetShape(finger, number); }
public sealed class NailPatternButton : NailThingButton { protected override void Apply(int finger, int number) => m_NailControl.SetPattern(finger, number); }
public sealed class NailRhinestoneButton : NailThingButton { protected override void Apply(int finger, int number) => m_NailControl.SetRhinestone(finger, number); }
public sealed class NailRingButton : NailThingButton { protected override void Apply(int finger, int number) => m_NailControl.SetRing(finger, number); }
public sealed class NailAccessoryButton : NailThingButton { protected override void Apply(int index, int number) => m_NailControl.SetAccessory(index, number); }

/// Polish and little pictures: a brush, which paints where its tip is.
public sealed class NailPolishButton : NailItemButton
{
    protected override void Init()
    {
        Held = Resources.Load<Sprite>(Data.GetToolPath());
        InHand = 1.4f;
        Point = new(-37, 37);
    }

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        if (InUse) m_NailControl.SetPaintPattern(Category, Data.texture_index);
    }

    protected override void OnItemDragMove(Vector2 point) => m_NailControl.Paint(point, () =>
    {
        if (!m_IsUsed) m_GuideContorl.HideGuide(Category);
        m_IsUsed = true;
    });

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        m_NailControl.PaintEnd();
        base.OnVXDragEnd(pointer);
    }
}

/// Takes off what its tab puts on, and never wins anything.
public sealed class NailClearButton : NailItemButton
{
    protected override void OnItemDragMove(Vector2 point)
    {
        if (Category is NailCategory.Polish or NailCategory.Sticker)
        {
            m_NailControl.RemovePolish(point, finger =>
            {
                if (m_ColliderControl.GetColliderTag(NailCategory.Shape, finger) is { } nail) Celebrate(nail, VimoAudioID.Nail_01);
            });
            return;
        }
        if (Take(point) is not { } target) return;
        switch (Category)
        {
            case NailCategory.Shape: m_NailControl.SetShape(target.index, 1); break;
            case NailCategory.Pattern: m_NailControl.RemovePattern(target.index); break;
            case NailCategory.Rhinestone: m_NailControl.RemoveRhinestone(target.index); break;
            case NailCategory.Ring: m_NailControl.RemoveRing(target.index); break;
            case NailCategory.Bracelets: m_NailControl.RemoveItem(NailCategory.Bracelets, target.index); break;
        }
        Celebrate(target, VimoAudioID.Nail_01);
    }
}
