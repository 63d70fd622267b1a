namespace Quorvel;

/// <summary>A button that only closes its dialog.</summary>
public class BasicDialogButtonData(string caption = "Caption")
{
    public string caption = caption;
    public virtual void Dispatch() { }
}

/// <summary>A button that does something before its dialog closes.</summary>
public sealed class DialogButtonData(string caption, Action dispatchAction) : BasicDialogButtonData(caption)
{
    public override void Dispatch() => dispatchAction();
}

/// <summary>What a dialog says. Empty texts take no room.</summary>
public sealed class GeneralDialogData
{
    public string title = "Title";
    public string message = "Message";
    public string imagePrefabPath = "";
    public bool hasCloseButton = true;
    public List<BasicDialogButtonData> buttons = [];
}

public interface IGeneralDialogService : IService
{
    IModalHandle? Show(GeneralDialogData data, bool isOverriding = true, bool isCloseOnOutSideTap = false, bool stacking = false);
}

public sealed class NullGeneralDialogService : NullService, IGeneralDialogService
{
    public IModalHandle? Show(GeneralDialogData data, bool isOverriding, bool isCloseOnOutSideTap, bool stacking) => null;
}
