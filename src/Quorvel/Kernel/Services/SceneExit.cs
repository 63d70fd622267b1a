namespace Quorvel;

/// <summary>Something that has to be done before the scene may go.</summary>
public interface ISceneExit
{
    Func<IEnumerator> ExitSequence { get; }
}

/// <summary>A component on which the scene waits before it goes, until it says that it is done.</summary>
public abstract class SceneExit : Component, ISceneExit
{
    protected bool _active, _done;

    public Func<IEnumerator> ExitSequence => _ExitSequence;

    protected virtual IEnumerator _ExitSequence()
    {
        _active = true;
        OnActivate();
        while (!_done) yield return null;
    }

    protected virtual void OnActivate() { }
}
