namespace Quorvel;

public enum IModalMaskType
{
    /// <summary>The mask swallows every tap.</summary>
    Masked,
    CloseOnOutSideTap,
    NonMasked,
}

/// <summary>One popup, as the manager of popups sees it.</summary>
public interface IModalHandle
{
    event Action<IModalHandle> CloseCompleteEvent;
    event Action OpenHandlerEvent;
    event Action CloseHandlerEvent;
    IModalMaskType MaskType { get; set; }
    SceneObject? Parent { get; set; }
    string Name { get; }
    void Open();
    void Close();
    void MoveToBackground();
    void RetunToForeground();
    void Destroy();
}

/// <summary>Shows one popup at a time.</summary>
public interface IModalityManager : IService
{
    /// <summary>Overriding: at once, in the place of the one that shows. Stacking: on top of it. Neither: when its turn comes.</summary>
    IModalHandle Add(IModalHandle handle, bool isOverriding, bool isStacking);
    bool IsModalPresent { get; }
    string ModalName { get; }
    void CloseAllModals();
}

public sealed class NullModalityManager : NullService, IModalityManager
{
    public IModalHandle Add(IModalHandle handle, bool isOverriding, bool isStacking) => handle;
    public bool IsModalPresent => true;
    public string ModalName => "NullModal";
    public void CloseAllModals() { }
}
