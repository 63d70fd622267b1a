namespace Game;

/// <summary>A button that calls `targetEvent` when it is clicked, besides telling the game.</summary>
public sealed class GameUINormalButton : VimoUINormalButton
{
    public bool handleEvents = true;
    public Action targetEvent = delegate { };

    protected override void OnClick()
    {
        base.OnClick();
        if (handleEvents) targetEvent();
    }
}
