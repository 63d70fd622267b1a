namespace Quorvel;

public static class ScriptableObjectUtility
{
    /// <summary>Only the studio makes assets.</summary>
    public static void CreateAsset<T>(string fileName) { }
}
