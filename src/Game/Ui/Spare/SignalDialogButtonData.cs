namespace Game;

/// A button that sends a signal.
public sealed class SignalDialogButtonData(string caption, Signal signal) : BasicDialogButtonData(caption)
{
    public override void Dispatch() => signal.Dispatch();
}
