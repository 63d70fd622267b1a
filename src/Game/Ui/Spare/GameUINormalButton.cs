namespace Game;

/// Besides telling the game of a click, it does something of its own.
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
