namespace Game;

/// <summary>A button of a dialog that sends a signal when it is tapped.</summary>
public sealed class SignalDialogButtonData(string caption, Signal signal) : BasicDialogButtonData(caption)
{
    public override void Dispatch() => signal.Dispatch();
}
