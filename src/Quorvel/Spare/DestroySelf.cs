namespace Quorvel;

/// <summary>For buttons that close what they stand on.</summary>
public sealed class DestroySelf : Component
{
    public void KillPopup() => Object.Destroy();
}
