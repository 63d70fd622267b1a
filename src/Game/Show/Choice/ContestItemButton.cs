/*
 * A picture of one item with a tick on it, built by `Create`. The tick's active state is the
 * selection itself, so there is no second flag to keep in step. A tap is reported under the
 * object's name and passed to `onItemClick`.
 */
namespace Game;

/// One thing that she can choose for her hall.
public sealed class ContestItemButton : VimoScrollDragButton
{
    SceneObject tick = null!;

    public ContestCategory m_Category { get; private set; }

    /// Counted from 1.
    public int m_index { get; private set; }
    public Action<ContestItemButton>? onItemClick;

    public static ContestItemButton Create(ContestCategory category, int index, ContestType type, float size, SceneObject parent)
    {
        // Set off towards the upper right corner: a size of 100 gives 40 across and 38 up.
        var tick = Kit.Icon("UI/badge_check", 50).At(size * 0.4f, size * 0.38f);
        tick.Active = false;
        var item = Kit.Picture(category.GetItemSpritePath(index, type), more: image =>
        {
            image.Touchable = true;
            Kit.FitInto(image, size);
        }).Add(tick).With<ContestItemButton>(button =>
        {
            button.m_Category = category;
            button.m_index = index;
            button.tick = tick;
            button.m_EnableMove = false;
        });
        // `OnClick` reports this name, so another name here changes what is counted.
        item.Name = category.GetRVKey(index);
        parent.Add(item);
        return item.Get<ContestItemButton>()!;
    }

    public bool Selected
    {
        get => tick.Active;
        set
        {
            // Asked before the tick is switched on; choosing a chosen item again does not replay
            // the pop.
            if (value && !tick.Active) tick.PopUp(0.3f);
            tick.Active = value;
        }
    }

    protected override void OnClick()
    {
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        base.OnClick();
        onItemClick?.Invoke(this);
    }
}
