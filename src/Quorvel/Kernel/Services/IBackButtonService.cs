namespace Quorvel;

public interface IBackButtonListener
{
    void SubscribeToBackButtonEvent();
    void UnSubscribeFromBackButtonEvent();

    /// <summary>True when the press is dealt with, and no other listener needs to be asked.</summary>
    bool HandleBackButtonPress();
}

/// <summary>Asks its listeners about the back key, the latest first.</summary>
public interface IBackButtonService : IService
{
    void AddListener(IBackButtonListener listener);
    void RemoveListener(IBackButtonListener listener);
    void DefaultBackButtonAction();
}

public sealed class NullBackButtonService : NullService, IBackButtonService
{
    public void AddListener(IBackButtonListener listener) { }
    public void RemoveListener(IBackButtonListener listener) { }
    public void DefaultBackButtonAction() { }
}
