namespace Game;

public static partial class Kit
{
    /// The looks of a locked item: another tile and a mark in its lower right corner.
    public static SceneObject Lockable(this SceneObject item)
    {
        var tile = Picture("UI/cell_locked", 104, 104, 16);
        SceneObject Mark(string picture) => Icon(picture, 46).At(36, -34);
        var (free, locked) = (Icon("UI/lock_video", 66).At(30, -30), Mark("UI/lock"));
        var level = Mark("UI/lock_level").Add(Label("1", Hue.Violet, 20, 40, 26).At(0, -4));
        var price = Mark("UI/coin").Add(Label("0", Hue.Gold, 20, 60, 26));
        item.Add(tile, free, locked, level, price);
        tile.SiblingIndex = 0;
        // Nothing is known of the item yet.
        tile.Active = free.Active = locked.Active = level.Active = price.Active = false;
        return item.With<GameButtonStateControl>(control =>
        {
            control.m_LockedLook = tile;
            control.m_GetFreeLabel = free;
            control.m_LockLabel = locked;
            control.m_LevelLabel = level;
            control.m_PriceLabel = price;
        });
    }

    /// Whoever wants to take it asks `ItemIsLocked` first.
    public static GameButtonStateControl Lock(this SceneObject item, VimoLockableItemData how, IVimoLockStateModel owned, string category)
    {
        var control = item.Lockable().Get<GameButtonStateControl>()!;
        control.DDNA_categoryName = category;
        control.InitState(how, owned);
        return control;
    }

    /// If it is, it offers its video.
    public static bool ItemIsLocked(this SceneObject item)
    {
        if (item.Get<GameButtonStateControl>() is not { IsPurchased: false } shut) return false;
        shut.Work();
        return true;
    }
}
