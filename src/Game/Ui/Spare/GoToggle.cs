/*
 * Pairs a two-state button with a list that keeps one of them on. A tap flips the toggle and
 * raises ToggleEvent; the list, which subscribes as items are added, finds the toggle's index and
 * selects it.
 */
namespace Game;

/// <summary>On or off by a tap, with something to be seen for each.</summary>
public sealed class GoToggle : Component, IClickHandler
{
    public event Action<GoToggle> ToggleEvent = delegate { };
    public SceneObject? selected, unSelected;
    public bool isOn;

    public bool IsOn
    {
        get => isOn;
        // Raises no event, so the list can switch toggles without being called back.
        set
        {
            isOn = value;
            if (selected != null) selected.Active = value;
            if (unSelected != null) unSelected.Active = !value;
        }
    }

    /// <summary>
    /// Brings both objects in line with the isOn set beforehand.
    /// </summary>
    protected override void OnStart() => IsOn = isOn;

    void IClickHandler.OnClicked(PointerEvent pointer) => DoOnClick();

    public void DoOnClick()
    {
        IsOn = !IsOn;
        ToggleEvent(this);
    }
}

/// <summary>A list of GoToggles, of which one at a time is on. A tap on that one selects it again.</summary>
public abstract class GoToggleViewList<TItem, TData, TDataId> : SelectableViewList<TItem, TData, TDataId> where TItem : class
{
    GoToggle ToggleAt(int index) => gameObjectList[index].Get<GoToggle>()!;

    protected override void OnItemAdded(TItem view, SceneObject thing)
    {
        base.OnItemAdded(view, thing);
        thing.Get<GoToggle>()!.ToggleEvent += OnToggled;
    }

    protected override void OnItemRemoved(TItem view, SceneObject thing)
    {
        base.OnItemRemoved(view, thing);
        if (thing.Get<GoToggle>() is { } toggle) toggle.ToggleEvent -= OnToggled;
    }

    void OnToggled(GoToggle toggle) => SelectItemByIndex(gameObjectList.IndexOf(toggle.Object), true);

    public override void SelectItemByIndex(int value, bool allowEventDispatch)
    {
        // Off comes before on for the sake of a tap on the selected toggle: its own flip has
        // turned it off, and the last step turns it on again. The value must be an index in the
        // list.
        if (_selectedIndex >= 0) ToggleAt(_selectedIndex).IsOn = false;
        _selectedIndex = value;
        ToggleAt(value).IsOn = true;
        if (allowEventDispatch) ToggleSelectedEvent(ItemList[value]);
    }

    public void ResetSelected()
    {
        // Forgets the selection and turns the toggles off without telling ToggleSelectedEvent.
        _selectedIndex = -1;
        foreach (var thing in gameObjectList) thing.Get<GoToggle>()!.IsOn = false;
    }
}

public sealed class GoToggleViewList : GoToggleViewList<Component, object, string>;
