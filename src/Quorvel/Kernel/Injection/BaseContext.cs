namespace Quorvel;

/// <summary>A component whose marked members are filled by a context.</summary>
public interface IView
{
    bool registeredWithContext { get; set; }
}

/// <summary>A container that lives on an object of the scene and serves the views.</summary>
public abstract class BaseContext(Component view, Container? below = null) : Container(below)
{
    public Component View => view;

    /// <summary>Fills the view, and all views on its object and below that haven't been filled yet.</summary>
    public void AddView(Component newcomer)
    {
        foreach (var each in newcomer.Object.GetAll<IView>(inactive: true))
        {
            if (each.registeredWithContext) continue;
            each.registeredWithContext = true;
            Inject(each);
        }
    }

    public void RemoveView(Component leaver) => ((IView)leaver).registeredWithContext = false;

    public void SendStartSignal() => Get<StartSignal>().Dispatch();
    public void SendOnDestroySignal() => Get<OnDestroySignal>().Dispatch();
}
