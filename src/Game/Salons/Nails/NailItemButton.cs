namespace Game;

/// <summary>A thing for her hand. It goes onto whatever its point touches, for as long as a finger leads it.</summary>
public abstract class NailItemButton : HandTool
{
    /// <summary>The size of its picture on the shelf.</summary>
    const float Size = 92;

    /// <summary>Within so many metres of a nail's middle the tool isn't drawn any further: there the finger decides where the point works.</summary>
    const float OnIt = 0.0045f;

    public NailItemData Data = null!;

    /// <summary>Called after a stroke that has changed her hand; and when the thing is taken (true) or goes home (false).</summary>
    public Action<NailItemButton> onItemFinished = delegate { };
    public Action<NailCategory, bool> onItemWork = delegate { };

    public VXNailControl m_NailControl = null!;
    public NailGuideControl m_GuideContorl = null!;
    public GameXKRStateModel Gifts = null!;
    public GameGlobalData globalData = null!;

    protected bool m_IsUsed;

    /// <summary>True if it has been at work since it was taken.</summary>
    protected bool HasWorked { get; private set; }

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

    /// <summary>The tool that takes things off again. It lies last on every tab.</summary>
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
        button.Stays = true;
        button.Draws = 40;
        button.Wanted = button.Nearest;
        button.Init();
        more(button);
        if (picture == null) button.Object.SetNew(button.Gifts.IsItemNewOwned(VimoSceneID.NailSalon, data.GiftName));
    });

    protected virtual void Init() { }

    /// <summary>Works on her hand at this point of the screen.</summary>
    protected abstract void OnItemDragMove(Vector2 point);

    // ------------------------------------------------------------------ where it belongs

    protected virtual NailCategory Places => Category;

    /// <summary>Whether it still has something to do there.</summary>
    protected virtual bool Misses(int finger) => (m_NailControl.GetItem(Category, finger)?.texture_index ?? 0) != Data.texture_index;

    Vector2? Nearest(Vector2 point)
    {
        if (Camera.Main is not { } eye) return null;
        Vector2? nearest = null;
        foreach (var place in m_ColliderControl.GetColliderList(Places))
        {
            if (!Misses(place.index)) continue;
            var way = point - eye.ToScreen(place.Object.Position).AsVector2();
            var near = point - way * Math.Max(1 - OnIt * eye.PixelsPerMetre(place.Object.Position) / Math.Max(way.Length(), 1), 0);
            if (nearest is not { } best || Vector2.DistanceSquared(near, point) < Vector2.DistanceSquared(best, point)) nearest = near;
        }
        return nearest;
    }

    /// <summary>Lets a hand show how it is used: from close by on the nail that is seen in the middle, else at the nearest place where nothing is
    /// yet.</summary>
    public SceneObject? ShowHow(Vector2? middle)
    {
        var eye = Camera.Main!;
        var next = m_ColliderControl.GetColliderList(Places).Where(place => Misses(place.index))
            .OrderBy(place => middle == null && !m_NailControl.IsFree(Category, place.index))
            .ThenBy(place => Vector2.Distance(eye.ToScreen(place.Object.Position).AsVector2(), middle ?? MiddleOnScreen)).FirstOrDefault();
        if (next == null) return null;
        return VXGuideDrag.ShowTwice(this, () => VXTool.GetSceneToUIWorldPos(next.Object.Position), Rubs * eye.PixelsPerMetre(next.Object.Position) / Canvas.PixelsPerUnit);
    }

    /// <summary>How far a hand that shows its use rubs to both sides, in metres.</summary>
    protected virtual float Rubs => 0;

    protected override bool MayCome => !Object.ItemIsLocked();

    // ------------------------------------------------------------------ in the hand

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        m_GuideContorl.Stop();
        m_IsUsed = HasWorked = false;
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
        if (Object.ItemIsLocked()) PutBack();
        else if (Category == NailCategory.Bracelets) m_GuideContorl.ShowGuide(Category);
        else onItemWork(Category, true);
    }

    void Work(Vector2 point)
    {
        if (!HasWorked) onWork();
        OnItemDragMove(point);
    }

    /// <summary>Called when the thing begins to work, once for each time that it is taken.</summary>
    void onWork()
    {
        HasWorked = true;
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
        Finish();
        if (Category != NailCategory.Bracelets) onItemWork(Category, false);
    }

    /// <summary>The end of each stroke counts, not only the thing's way home.</summary>
    protected override void OnStroke(bool begins)
    {
        base.OnStroke(begins);
        if (begins) return;
        // The thing moves aside, so that what is new on her hand can be seen.
        if (HasWorked) StepBack();
        Finish();
    }

    protected virtual void Finish()
    {
        if (!m_IsUsed) return;
        m_IsUsed = false;
        m_GuideContorl.HideGuide(Category);
        onItemFinished(this);
    }

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
    }

    // ------------------------------------------------------------------ for all that are put on

    /// <summary>Notes this thing at the place under the point, and returns that place. Null if the same thing is there already.</summary>
    protected NailItemTag? Take(Vector2 point) => Take(m_ColliderControl.GetTouchCollider(Category, point));

    protected NailItemTag? Take(NailItemTag? target)
    {
        if (target == null || target.texture_index == Data.texture_index) return null;
        target.texture_index = Data.texture_index;
        return target;
    }

    /// <summary>Rings go on and come off at any place of a finger, and beside it by so many metres.</summary>
    const float BesideFinger = 0.014f;

    /// <summary>Notes this thing as the ring of the finger on which a stroke has ended, unless it was at the ring's own place.</summary>
    protected NailItemTag? TakeRingBelow() =>
        HasWorked && m_ColliderControl.GetTouchCollider(Category, PointOnScreen) == null ? Take(m_ColliderControl.GetRingBelow(PointOnScreen, BesideFinger)) : null;

    protected void Celebrate(NailItemTag target, VimoAudioID sound)
    {
        var stars = Category == NailCategory.Bracelets ? PlayerKey.Nailsalon_Particle_002 : PlayerKey.Nailsalon_Particle_001;
        NailSceneManager.PlayParticle(target.Object.Position, stars, sound);
    }
}

/// <summary>A thing that is put on as a whole, like a nail's shape, a pattern or a bracelet.</summary>
public abstract class NailThingButton : NailItemButton
{
    protected override void OnItemDragMove(Vector2 point) => PutOn(Take(point));

    protected void PutOn(NailItemTag? target)
    {
        if (target == null) return;
        m_IsUsed = true;
        Apply(target.index, Data.texture_index);
        Celebrate(target, VimoAudioID.Nail_02);
    }

    protected abstract void Apply(int finger, int number);
}

public sealed class NailShapeButton : NailThingButton { protected override void Apply(int finger, int number) => m_NailControl.SetShape(finger, number); }
public sealed class NailPatternButton : NailThingButton { protected override void Apply(int finger, int number) => m_NailControl.SetPattern(finger, number); }
public sealed class NailRhinestoneButton : NailThingButton { protected override void Apply(int finger, int number) => m_NailControl.SetRhinestone(finger, number); }
public sealed class NailAccessoryButton : NailThingButton { protected override void Apply(int index, int number) => m_NailControl.SetAccessory(index, number); }

public sealed class NailRingButton : NailThingButton
{
    /// <summary>The finger that has got the ring in this stroke, and the number of the one that it wore before.</summary>
    (int Finger, int Before)? put;

    /// <summary>It is only one ring: a finger that it has merely passed wears again what it wore before.</summary>
    protected override void Apply(int finger, int number)
    {
        if (put is var (passed, before))
        {
            m_ColliderControl.GetColliderTag(Category, passed)!.texture_index = before;
            if (before == 0) m_NailControl.RemoveRing(passed);
            else m_NailControl.SetRing(passed, before);
        }
        put = (finger, m_NailControl.GetItem(Category, finger)?.texture_index ?? 0);
        m_NailControl.SetRing(finger, number);
    }

    /// <summary>A ring that is let go anywhere on a finger slides down to its place.</summary>
    protected override void OnStroke(bool begins)
    {
        if (begins) put = null;
        else PutOn(TakeRingBelow());
        base.OnStroke(begins);
    }
}

/// <summary>Polish and little pictures: a brush, which paints where its tip is.</summary>
public sealed class NailPolishButton : NailItemButton
{
    protected override void Init()
    {
        Held = Resources.Load<Sprite>(Data.GetToolPath());
        InHand = 1.4f;
        Point = new(-37, 37);
    }

    /// <summary>The places of nails, not of what is painted on them: each nail can always take more.</summary>
    protected override NailCategory Places => NailCategory.Shape;
    protected override bool Misses(int finger) => true;
    protected override float Rubs => 0.004f;

    protected override void OnItemDragMove(Vector2 point)
    {
        // Another brush may have been taken during its last dab.
        m_NailControl.SetPaintPattern(Category, Data.texture_index);
        m_NailControl.Paint(point, FingerOnScreen, () =>
        {
            if (!m_IsUsed) m_GuideContorl.HideGuide(Category);
            m_IsUsed = true;
        });
    }

    protected override void Finish()
    {
        m_NailControl.PaintEnd();
        base.Finish();
    }
}

/// <summary>Takes off what its tab puts on, and never wins anything.</summary>
public sealed class NailClearButton : NailItemButton
{
    bool tookOff;

    bool Wipes => Category is NailCategory.Polish or NailCategory.Sticker;

    protected override NailCategory Places => Wipes ? NailCategory.Shape : Category;
    protected override bool Misses(int finger) => Wipes ? m_NailControl.GetItem(NailCategory.Shape, finger) is { IsPatterned: true } : base.Misses(finger);

    protected override void OnItemDragMove(Vector2 point)
    {
        if (Wipes)
        {
            m_NailControl.RemovePolish(point, finger =>
            {
                if (m_ColliderControl.GetColliderTag(NailCategory.Shape, finger) is { } nail) Celebrate(nail, VimoAudioID.Nail_01);
            });
            return;
        }
        TakeOff(Take(point));
    }

    /// <summary>The tap that puts a ring on also takes it off. A stroke that has taken one off already leaves the others.</summary>
    protected override void OnStroke(bool begins)
    {
        if (begins) tookOff = false;
        else if (Category == NailCategory.Ring && !tookOff) TakeOff(TakeRingBelow());
        base.OnStroke(begins);
    }

    void TakeOff(NailItemTag? target)
    {
        if (target == null) return;
        tookOff = true;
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
