namespace Game;

/// <summary>What a salon has to know of the things that she was given or has won.</summary>
public interface IGivenThings
{
    /// <summary>Whether a tab holds one of them.</summary>
    bool IsAnythingIn(VimoSceneID salon, string tab, bool onlyNew);

    /// <summary>She has used one of the new ones.</summary>
    event Action Used;
}
