/*
 * Looks names up in Resources; a cascading request tries the framework's folder first and falls
 * back when that gives null.
 */
namespace Quorvel;

/// Hands out what the game ships.
public sealed class PlexoAssetManager : NullService, IAssetManager
{
    public T? GetResource<T>(string name) where T : class => GetResource<T>(name, false);

    public T? GetResource<T>(string name, bool isCascading) where T : class =>
        (isCascading ? GameApplication.LoadFrameworkResource<T>(name) : null) ?? Resources.Load<T>(name);
}
