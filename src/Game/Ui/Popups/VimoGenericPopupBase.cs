namespace Game;

/// <summary>Tells that a popup has opened, by its key.</summary>
public sealed class VimoPopupShowSignal : Signal<string>;

/// <summary>Tells that a popup has closed, by its key.</summary>
public sealed class VimoPopupClosedSignal : Signal<string>;

/// <summary>Closes every popup of the game.</summary>
public sealed class VimoRemovePopupSignal : Signal;

/// <summary>The life of every popup of the game: it pops up with a sound, hears its buttons, and shrinks away before it closes,
/// whoever closes it.</summary>
public abstract class VimoGenericPopupBase : BackKeyView, ILeavesSlowly
{
    /// <summary>The part of the popup that grows when it opens and shrinks when it closes.</summary>
    public SceneObject m_ScaleParent = null!;
    public string m_PopupKey = "";
    public float mNormalAniTime = 0.5f;
    public bool m_NeedAudio = true;

    /// <summary>True if the popup also moves while the game is paused.</summary>
    public bool m_IgnoreTimeScale = true;

    /// <summary>Called when it has closed, for the code that has opened it.</summary>
    public Action? onClosed;

    // `byButton`: the finger has just heard the button's own sound, so closing makes none.
    bool left, byButton;
    Tween? growing;

    [Inject] protected VimoPopupShowSignal popupShowSignal { get; set; } = null!;
    [Inject] protected VimoPopupClosedSignal popupClosedSignal { get; set; } = null!;
    [Inject] protected VimoRemovePopupSignal m_CloseSignal { get; set; } = null!;
    [Inject] protected SoundManager soundManagerPop { get; set; } = null!;
    [Inject] protected VimoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    protected AppModalView m_ModaleView => Get<AppModalView>()!;
    PopupFrame? Frame => m_ScaleParent.GetAbove<PopupFrame>();

    /// <summary>It is on its way out, and hears no more buttons.</summary>
    protected bool Leaving { get; private set; }

    /// <summary>True: while another popup covers this one, its routines rest, and go on afterwards.</summary>
    protected override bool RoutinesRest => true;

    // ------------------------------------------------------------------ coming

    protected override void OnWake()
    {
        m_ScaleParent.LocalScale = Vector3.Zero;
        base.OnWake();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        uiButtonClickSignal.AddListener(OnUIButtonClick);
        m_CloseSignal.AddListener(CloseBtnClick);
    }

    protected override void OnStart()
    {
        Init();
        ShowPopup();
        popupShowSignal?.Dispatch(m_PopupKey);
    }

    protected override void OnDestroyed()
    {
        Clean();
        base.OnDestroyed();
    }

    protected virtual void Init() { }
    protected virtual void Clean() { }

    public virtual void ShowPopup()
    {
        if (m_NeedAudio) soundManagerPop?.PlaySound(["showPopupAudio"], SoundLayer.Main);
        Object.Active = true;
        Frame?.Come();
        growing = ScaleTo(1).Then(OnShowFinished);
    }

    protected virtual void OnShowFinished() { }

    Tween ScaleTo(float scale)
    {
        growing?.Cancel();
        var tween = m_ScaleParent.ScaleTo(scale, mNormalAniTime).With(Ease.InOutSine);
        return m_IgnoreTimeScale ? tween.InRealTime() : tween;
    }

    // ------------------------------------------------------------------ going

    /// <summary>Closes the popup, which shrinks away first. A second call changes nothing.</summary>
    public virtual void CloseBtnClick()
    {
        if (Leaving) return;
        Leaving = true;
        if (m_NeedAudio && !byButton) soundManagerPop?.PlaySound(["closePopupAudio"], SoundLayer.Main);
        Frame?.Go();
        Object.GetAbove<ModalsCanvas>()?.LetGo(Object);
        ScaleTo(0).Then(Vanish);
    }

    /// <summary>Closes the popup once it can no longer be seen. The screen is free then, even if something fails at its end.</summary>
    void Vanish()
    {
        try { ClosePopup(); }
        catch (Exception fault)
        {
            Log.Fault($"{Object.Name}, while it closes", fault);
            left = true;
            if (m_ModaleView is { IsOpen: true } view) view.Close();
        }
    }

    public virtual void ClosePopup()
    {
        if (left) return;
        Leaving = left = true;
        m_ModaleView.Close();
        popupClosedSignal?.Dispatch(m_PopupKey);
        onClosed?.Invoke();
    }

    bool ILeavesSlowly.Leave(bool seen)
    {
        if (left) return false;
        if (seen) CloseBtnClick();
        else ClosePopup();
        return true;
    }

    // ------------------------------------------------------------------ buttons

    /// <summary>Hears all buttons on the screen, except those of other popups.</summary>
    protected virtual void OnUIButtonClick(VimoUINormalButton button)
    {
        if (!Object.ActiveInScene || Leaving || button.Object.GetAbove<VimoGenericPopupBase>() is { } owner && owner != this) return;
        byButton = true;
        if (button.UseButtonID) OnButtonClickWithButtonId(button.ButtonID);
        else OnButtonClickWithButtonName(button.ButtonKey!);
        byButton = false;
    }

    protected virtual void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        if (id == VimoUIButtonID.Popup_Close) CloseBtnClick();
    }

    protected virtual void OnButtonClickWithButtonName(string key) { }

    /// <summary>A popup that is hidden below another one leaves the key to it.</summary>
    public override bool HandleBackButtonPress() => Object.ActiveInScene && OnBackButtonPress();

    protected virtual bool OnBackButtonPress()
    {
        if (!TouchLock.Closed) CloseBtnClick();
        return true;
    }
}

/// <summary>A popup with a close button, for which the back key stands too.</summary>
public class CommonGenericPopup : VimoGenericPopupBase
{
    public VimoUINormalButton? backButton;

    protected override bool OnBackButtonPress()
    {
        if (TouchLock.Closed) return true;
        CloseBtnClick();
        if (backButton != null) uiButtonClickSignal.Dispatch(backButton);
        return true;
    }
}
