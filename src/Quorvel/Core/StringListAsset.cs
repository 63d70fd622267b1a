namespace Quorvel;

/// A list of names that several places share.
public sealed class StringListAsset : EngineObject
{
    public string[] strings = [];
}
