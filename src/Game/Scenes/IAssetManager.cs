namespace Quorvel;

/// Things known by a name.
public interface IResourceLibrary
{
    T? GetResource<T>(string name) where T : class;

    /// Cascading looks through the framework's own folders first.
    T? GetResource<T>(string name, bool isCascading) where T : class;
}

public interface IAssetManager : IService, IResourceLibrary;
