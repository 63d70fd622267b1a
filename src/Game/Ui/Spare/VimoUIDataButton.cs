namespace Game;

/// <summary>A button that carries the data it stands for, and hands itself to `OnClickAction` when it is clicked.</summary>
public abstract class VimoUIDataButton<TButton, TData> : VimoUINormalButton where TButton : VimoUIDataButton<TButton, TData>
{
    public TData? ButtonData;
    public Action<TButton>? OnClickAction;

    protected override void OnClick()
    {
        base.OnClick();
        OnClickAction?.Invoke((TButton)this);
    }
}
