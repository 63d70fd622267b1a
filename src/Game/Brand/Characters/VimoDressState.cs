namespace Game;

/// <summary>What each role wears, and what of the wardrobe is hers.</summary>
public sealed class VimoDressStateData : VimoLockableStateData
{
    /// <summary>By the role's key, in the order in which things were put on.</summary>
    public Dictionary<string, List<string>> roleDressItemIds = [];

    public override string GetStateName() => "vimoDressState";
}

public sealed class VimoDressStateModel : VimoLockableStateModel<VimoDressStateData>
{
    public List<string>? GetRoleDressItems(string roleKey) => _data.roleDressItemIds.GetValueOrDefault(roleKey);

    public void UpdateRoleDressItems(string roleKey, List<string> itemIds)
    {
        _data.roleDressItemIds[roleKey] = itemIds;
        Save();
    }
}
