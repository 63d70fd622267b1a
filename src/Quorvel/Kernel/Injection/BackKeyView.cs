namespace Quorvel;

/// <summary>A view that is asked about the back key for as long as it is there.</summary>
public abstract class BackKeyView : GameView, IBackButtonListener
{
    [Inject] protected IBackButtonService backButtonService { get; set; } = null!;

    protected override void AddListeners() => SubscribeToBackButtonEvent();
    protected override void RemoveListeners() => UnSubscribeFromBackButtonEvent();

    public virtual void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);
    public virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);
    public abstract bool HandleBackButtonPress();
}
