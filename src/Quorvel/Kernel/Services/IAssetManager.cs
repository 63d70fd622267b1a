namespace Quorvel;

/// <summary>Things known by a name.</summary>
public interface IResourceLibrary
{
    T? GetResource<T>(string name) where T : class;

    /// <summary>Cascading looks through the framework's own folders first, where the library knows them.</summary>
    T? GetResource<T>(string name, bool isCascading) where T : class;
}

public interface IAssetManager : IService, IResourceLibrary
{
    ITask<T> LoadResource<T>(string name) where T : class;

    /// <summary>Answers once, with null for what is missing.</summary>
    void LoadResources(IEnumerable<string> names, Action<DefaultingDictionary<string, object?>> handler);

    // Routines after which bundles lie on the disk: those named, or those that hold the named resources.
    Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames);
    Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames);
}
