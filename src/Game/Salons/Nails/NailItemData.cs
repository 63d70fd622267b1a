namespace Game;

/// <summary>A thing on the salon's shelf.</summary>
public sealed record NailItemData(NailCategory category, int texture_index, int sort_index)
{
    public string key { get; } = $"nailsalon_{category}_{sort_index:D3}";

    public string GetIconPath() => category.GetItemSpritePath(texture_index);
    public string GetToolPath() => category.GetItemToolPath(texture_index);

    /// <summary>Its name as a gift.</summary>
    public string GiftName => $"{category}_{texture_index:D3}";

    /// <summary>Every third one is wrapped, unless its tab is wrapped already.</summary>
    public VimoLockType LockType => GetLockType(category) == VimoLockType.Non && (sort_index - 1) % 3 == 1 ? VimoLockType.RV : VimoLockType.Non;

    /// <summary>How a whole tab is locked.</summary>
    public static VimoLockType GetLockType(NailCategory category) => category is NailCategory.Polish or NailCategory.Pattern or NailCategory.Bracelets ? VimoLockType.RV : VimoLockType.Non;
}
