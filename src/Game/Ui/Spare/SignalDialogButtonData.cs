namespace Game;

/// A button of a dialog that sends a signal when it is tapped.
public sealed class SignalDialogButtonData(string caption, Signal signal) : BasicDialogButtonData(caption)
{
    public override void Dispatch() => signal.Dispatch();
}
