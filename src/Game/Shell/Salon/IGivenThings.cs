namespace Game;

/// What a salon has to know of the things that she was given or has won.
public interface IGivenThings
{
    /// Whether a tab holds one of them.
    bool IsAnythingIn(VimoSceneID salon, string tab, bool onlyNew);

    /// She has used one of the new ones.
    event Action Used;
}
