namespace Game;

/// Things that come and go together: the files of one folder.
public sealed class AssetBundle
{
    readonly string folder;

    AssetBundle(string folder) => this.folder = folder;

    /// Null when there is none. Its name is that of a folder right below the root, and can't lead anywhere else.
    public static AssetBundle? Open(string root, string name)
    {
        var folder = ResourceSettings.CombinePath(root, name);
        return name is not ("" or "." or "..") && name.IndexOfAny(['/', '\\']) < 0 && Resources.HasFolder(folder) ? new(folder) : null;
    }

    public object? Load(string name, Type type) => Resources.Load(ResourceSettings.CombinePath(folder, name), type);

    /// With everything that came from it.
    public void Unload() => Resources.Unload(folder);
}
