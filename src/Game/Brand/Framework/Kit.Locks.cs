namespace Game;

public static partial class Kit
{
    /// <summary>The looks of a locked item: another tile and a mark in its lower right corner.</summary>
    public static SceneObject Lockable(this SceneObject item) => item.With<GameButtonStateControl>(control =>
    {
        SceneObject Mark(string picture) => Icon(picture, 46).At(36, -34);
        SceneObject[] looks =
        [
            Picture("UI/cell_locked", 104, 104, 16).Is(out control.LockedLook),
            Icon("UI/lock_video", 66).At(30, -30).Is(out control.m_GetFreeLabel),
            Mark("UI/lock").Is(out control.m_LockLabel),
            Mark("UI/lock_level").Add(Label("1", Hue.Violet, 20, 40, 26).At(0, -4)).Is(out control.m_LevelLabel),
            Mark("UI/coin").Add(Label("0", Hue.Gold, 20, 60, 26)).Is(out control.m_PriceLabel),
        ];
        item.Add(looks);
        looks[0].SiblingIndex = 0;
        // Nothing is known of the item yet.
        foreach (var look in looks) look.Active = false;
    });

    /// <summary>Locks an item. Code that takes the item asks `ItemIsLocked` first.</summary>
    public static GameButtonStateControl Lock(this SceneObject item, VimoLockableItemData how, IVimoLockStateModel owned, string category, Func<bool>? isWorn = null)
    {
        var control = item.Lockable().Get<GameButtonStateControl>()!;
        control.DDNA_categoryName = category;
        control.IsWorn = isWorn;
        control.InitState(how, owned);
        return control;
    }

    /// <summary>Tells whether the item is wrapped. If it is, it offers the little stage.</summary>
    public static bool ItemIsLocked(this SceneObject item)
    {
        if (item.Get<GameButtonStateControl>() is not { IsPurchased: false } shut) return false;
        shut.Work();
        return true;
    }
}
