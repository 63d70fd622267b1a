namespace Quorvel;

public interface IBackButtonListener
{
    void SubscribeToBackButtonEvent();
    void UnSubscribeFromBackButtonEvent();

    /// True when the press is dealt with, and no other listener needs to be asked.
    bool HandleBackButtonPress();
}

/// Asks its listeners about the back key, the latest first.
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
