namespace Quorvel;

/// <summary>A list of names that several places share.</summary>
public sealed class StringListAsset : EngineObject
{
    public string[] strings = [];
}
