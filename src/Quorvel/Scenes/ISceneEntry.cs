namespace Quorvel;

/// <summary>Something that has to be done before the scene counts as started.</summary>
public interface ISceneEntry
{
    bool Done { get; }
}
