/*
 * Switches off scene objects chosen by name or tag when it starts, and remembers them so that its
 * destruction can switch the same ones back on, if reactivate is set.
 */
namespace Quorvel;

/// <summary>Takes things out of sight as long as it is there.</summary>
public class ObjectHider : Component
{
    public List<string> deactivateByName = [], deactivateByTag = [];
    public bool deactivate = true, reactivate;

    List<SceneObject> _deactivations = [];

    protected override void OnStart() => Deactivate();
    protected override void OnDestroyed() => Reactivate();

    /// <summary>
    /// Names that find nothing drop out through OfType. The tag search asks for active objects
    /// only, so it doesn't collect things that are already off.
    /// </summary>
    IEnumerable<SceneObject> GetDeactivations() =>
        deactivateByName.Select(Scenes.Find).OfType<SceneObject>()
            .Concat(Scenes.AllRoots().SelectMany(root => root.Subtree(inactive: false)).Where(thing => deactivateByTag.Contains(thing.Tag)));

    protected void Deactivate()
    {
        if (!deactivate) return;
        // An object that matches both by name and by tag is switched once.
        _deactivations = [.. GetDeactivations().Distinct()];
        Switch(_deactivations, on: false);
    }

    protected void Reactivate()
    {
        if (reactivate) Switch(_deactivations, on: true);
    }

    static void Switch(List<SceneObject> things, bool on)
    {
        foreach (var thing in things)
        {
            CoreLogger.LogInfo(LoggerModules.SceneManager, $"SceneLoader {(on ? "reactivating" : "deactivating")} {thing.Name}");
            thing.Active = on;
        }
    }
}
