namespace Game;

/// <summary>Makes everybody who appears in the game. The main roles live as long as the game; others as long as their scene.</summary>
public sealed class VimoRoleControl : GameView
{
    readonly Dictionary<string, VimoRoleEntity?> mainRoles = [];

    [Inject] public VimoAssetControl assetControl { get; set; } = null!;
    [Inject] public VimoDressStateModel DressStateModel { get; set; } = null!;

    /// <summary>Whom the scene is about.</summary>
    public VimoRoleEntity? CurRole { get; set; }

    public static string GetRoleKey(string roleId, string roleName) => $"{roleId}|{roleName}";

    public VimoRoleEntity? GetOrCreateMainRole(string roleId, string roleName, bool recordDress)
    {
        var key = GetRoleKey(roleId, roleName);
        // A scene that failed to give her back took her with it; she comes again as she was dressed.
        return mainRoles.TryGetValue(key, out var known) && known != null ? known : mainRoles[key] = CreateTempRole(roleId, roleName, Object, recordDress);
    }

    public VimoRoleEntity? CreateTempRole(string roleId, string roleName, SceneObject? parent, bool recordDress)
    {
        if (assetControl.ConfigHolder?.GetRoleHolder(roleId) is not { } holder)
        {
            Log.Error($"{nameof(VimoRoleControl)}->CreateTempRole: can NOT found role holder for role id {roleId}");
            return null;
        }
        var role = VimoLoad.InstantiateOrCreate<VimoRoleEntity>("", parent);
        role.Object.Name = roleName;
        role.DressRecordKey = GetRoleKey(roleId, roleName);
        role.IsDressRecordActive = recordDress;
        role.Init(holder);
        return role;
    }

    public bool DestoryMainRole(string roleId, string roleName) => DestoryMainRole(GetRoleKey(roleId, roleName));

    public bool DestoryMainRole(string roleKey)
    {
        if (!mainRoles.Remove(roleKey, out var role)) return false;
        if (role != null) role.Object.Destroy();
        return true;
    }

    /// <summary>What a girl wears: what she was last dressed in, or was born with.</summary>
    public IReadOnlyList<string>? GetRoleInitDressItemIds(string roleId, string roleName) =>
        DressStateModel.GetRoleDressItems(GetRoleKey(roleId, roleName)) is { Count: > 0 } kept ? kept : assetControl.ConfigHolder?.GetRoleHolder(roleId)?.basicItemIds;
}
