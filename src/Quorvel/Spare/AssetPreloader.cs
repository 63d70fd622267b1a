/*
 * Loads resourceNames through the AssetManager and sets _done when the answer is there, which is
 * what a SceneController waits for in its entries. After that GetResource serves them from memory.
 */
namespace Quorvel;

/// <summary>Has things at hand before the scene starts.</summary>
public sealed class AssetPreloader : SceneEntry, IResourceLibrary
{
    DefaultingDictionary<string, object?> _resources = new(null);

    public List<string> resourceNames = [];

    protected override void OnStart() => StartRoutine(Load());

    IEnumerator Load()
    {
        DefaultingDictionary<string, object?>? arrived = null;
        // With no names the handler runs within this call, and the loop ends at once.
        GameApplication.Instance!.AssetManager.LoadResources(resourceNames, resources => arrived = resources);
        while (arrived == null) yield return null;
        _resources = arrived;
        _done = true;
    }

    public T? GetResource<T>(string name) where T : class => GetResource<T>(name, false);
    public T? GetResource<T>(string name, bool isCascading) where T : class => _resources[name] as T;
}
