namespace Quorvel;

/// <summary>Names of the items that have been released in this run.</summary>
public sealed class ButtonStateData
{
    public static ButtonStateData Instance { get; } = new();

    readonly List<string> m_ReleaseItemList = [];

    public bool IsReleased(string name) => m_ReleaseItemList.Contains(name);
    public void AddRelease(string name) { if (!IsReleased(name)) m_ReleaseItemList.Add(name); }
    public void RemoveRelease(string name) => m_ReleaseItemList.Remove(name);
    public void Clear() => m_ReleaseItemList.Clear();
}
