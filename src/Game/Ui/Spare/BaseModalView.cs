/*
 * Ties the AppModalView it finds through Get to the back key and to two signals. Once the modal
 * reports that it is fully open, the view joins the back key's listeners and dispatches the opened
 * signal; once the modal has closed, it leaves them and dispatches the closed signal.
 */
namespace Game;

/// <summary>For a plain popup of the framework: while it is open the back key closes it, and everybody hears of its coming and going.</summary>
public class BaseModalView : GameView, IBackButtonListener
{
    [Inject] protected IBackButtonService backButtonService { get; set; } = null!;
    [Inject] ModalOpenedSignal modalOpenedSignal { get; set; } = null!;
    [Inject] ModalClosedSignal modalClosedSignal { get; set; } = null!;

    AppModalView Modal => Get<AppModalView>()!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Modal.OpenCompleteEvent += SubscribeToBackButtonEvent;
        Modal.OpenCompleteEvent += OnModalOpenComplete;
        Modal.CloseCompleteEvent += UnSubscribeFromBackButtonEvent;
        Modal.CloseCompleteEvent += OnModalCloseComplete;
    }

    public virtual void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);
    public virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    protected virtual void OnModalOpenComplete() => modalOpenedSignal.Dispatch(GetId());
    protected virtual void OnModalCloseComplete() => modalClosedSignal.Dispatch(GetId());
    /// <summary>
    /// Both signals carry the object's name unless a subclass overrides this.
    /// </summary>
    protected virtual string GetId() => Object.Name;

    public void CloseModalView() => Modal.Close();

    /// <summary>
    /// Starts the closing only; the listener goes when CloseCompleteEvent comes.
    /// </summary>
    public virtual bool HandleBackButtonPress()
    {
        CloseModalView();
        return true;
    }
}
