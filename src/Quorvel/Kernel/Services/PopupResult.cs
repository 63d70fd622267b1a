namespace Quorvel;

public enum PopupEndResult { Unknown, Fail, ContentConsumed, Close, NoContent }

/// <summary>How a popup ended, and what it has to hand over.</summary>
public readonly record struct PopupResult(PopupEndResult Result, object? Payload)
{
    public static explicit operator PopupResult(PopupEndResult result) => new(result, null);
}

public delegate void PopupHandleReceiver(IModalHandle handle);
public delegate void PopupResultHandler(IModalHandle handle, PopupResult result);
