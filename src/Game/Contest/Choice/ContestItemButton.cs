namespace Game;

/// <summary>One thing that she can choose for her hall: tapped, or pulled into it, it is there.</summary>
public sealed class ContestItemButton : VimoScrollDragButton
{
    /// <summary>How fast the record of a tune turns while that plays, in degrees a second.</summary>
    const float Turning = 60;

    SceneObject icon = null!, tick = null!;

    public ContestCategory m_Category { get; private set; }

    /// <summary>The number of the button for a song of her own, which stands above the tunes.</summary>
    public const int OwnSong = 0;

    /// <summary>Counted from 1.</summary>
    public int m_index { get; private set; }
    public Action<ContestItemButton>? onItemClick;

    public static ContestItemButton Create(ContestCategory category, int index, ContestType type, float size, SceneObject parent)
    {
        // Round buttons have a wide rim.
        var icon = index == OwnSong ? Kit.Icon("UI/round_plus", size * 1.3f) : Kit.Icon(category.GetItemSpritePath(index, type), size);
        var item = new SceneObject(category.GetRVKey(index)).With<Image>(touch => touch.Alpha = 0).Add<ContestItemButton>();
        item.m_Category = category;
        item.m_index = index;
        item.m_EnableMove = index != OwnSong;
        item.AutoBack = true;
        item.Object.Add(icon.Is(out item.icon), Kit.Icon("UI/badge_check", 50).At(size * 0.4f, size * 0.38f).Is(out item.tick));
        item.tick.Active = false;
        parent.Add(item.Object);
        return item;
    }

    public bool Selected
    {
        get => tick.Active;
        set
        {
            if (value && !tick.Active) tick.PopUp(0.3f);
            tick.Active = value;
        }
    }

    protected override void OnUpdate()
    {
        if (Selected && m_Category == ContestCategory.Music && m_index != OwnSong) icon.LocalAngles -= new Vector3(0, 0, Turning * Clock.Delta);
    }

    protected override void OnClick()
    {
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        base.OnClick();
        onItemClick?.Invoke(this);
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        var given = IsGiven(pointer);
        if (Lifted) GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
        base.OnVXDragEnd(pointer);
        if (given) onItemClick?.Invoke(this);
    }
}
