namespace Game;

/// <summary>A popup that goes in its own time. When it has gone it calls Close once more.</summary>
public interface ILeavesSlowly
{
    /// <summary>Begins to leave, or is gone at once if it isn't `seen`. False when there is nothing to wait for.</summary>
    bool Leave(bool seen);
}

/// <summary>Stands on the root of every popup and knows whether it is open.</summary>
public class AppModalView : Component
{
    public enum States { Closed, Opening, Open, Closing }

    bool inBackground;

    public event Action OpenEvent = delegate { };
    public event Action OpenCompleteEvent = delegate { };
    public event Action CloseCompleteEvent = delegate { };

    public States State { get; protected set; }
    public bool IsOpen => State != States.Closed;

    public void Open()
    {
        if (State is States.Opening or States.Open) return;
        Object.Active = true;
        (State, inBackground) = (States.Opening, false);
        OpenEvent();
        OnOpen();
    }

    /// <summary>A popup that is still opening, or can't be seen, goes at once.</summary>
    public void Close()
    {
        if (State == States.Closing) return;
        if (State == States.Opening)
        {
            OnCloseComplete();
            return;
        }
        if (Get<ILeavesSlowly>() is { } popup && popup.Leave(seen: !inBackground)) return;
        State = States.Closing;
        if (inBackground) OnCloseComplete();
        else OnClose();
    }

    protected virtual void OnOpen() => OnOpenComplete();
    protected virtual void OnClose() => OnCloseComplete();

    protected virtual void OnOpenComplete()
    {
        State = States.Open;
        OpenCompleteEvent();
    }

    protected virtual void OnCloseComplete()
    {
        State = States.Closed;
        Object.Active = false;
        CloseCompleteEvent();
    }

    /// <summary>Hidden while another popup has its place.</summary>
    public virtual void MoveToBackground()
    {
        if (State == States.Closing)
        {
            OnCloseComplete();
            return;
        }
        inBackground = true;
        Object.Active = false;
    }

    public virtual void RetunToForeground()
    {
        if (State == States.Closing) return;
        inBackground = false;
        Object.Active = true;
    }
}
