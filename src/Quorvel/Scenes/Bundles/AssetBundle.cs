namespace Quorvel;

/// <summary>Things that come and go together: the files of one folder.</summary>
public sealed class AssetBundle
{
    readonly string folder;

    AssetBundle(string folder) => this.folder = folder;

    /// <summary>Null when there is none. Its name is that of a folder right below the root, and can't lead anywhere else.</summary>
    public static AssetBundle? Open(string root, string name)
    {
        var folder = ResourceSettings.CombinePath(root, name);
        return IsPlain(name) && Resources.HasFolder(folder) ? new(folder) : null;
    }

    /// <summary>Opens a bundle that was fetched from elsewhere, and lies unpacked on the disk.</summary>
    public static AssetBundle? OpenFetched(string name, string place)
    {
        if (!IsPlain(name)) return null;
        var folder = ResourceSettings.CombinePath(ResourceSettings.LOCATION_ID_SERVER, name);
        Resources.Mount(folder, place);
        return new(folder);
    }

    static bool IsPlain(string name) => name is not ("" or "." or "..") && name.IndexOfAny(['/', '\\']) < 0;

    public object? Load(string name, Type type) => Resources.Load(ResourceSettings.CombinePath(folder, name), type);

    /// <summary>Lets the bundle go, with everything that came from it, unless that is to stay.</summary>
    public void Unload(bool unloadAllLoadedObjects = true)
    {
        if (unloadAllLoadedObjects) Resources.Unload(folder);
        Resources.Unmount(folder);
    }
}
