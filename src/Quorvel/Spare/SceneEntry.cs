/*
 * Reports through Done what subclasses set in _done; it starts out false.
 */
namespace Quorvel;

public abstract class SceneEntry : Component, ISceneEntry
{
    protected bool _done;
    public bool Done => _done;
}
