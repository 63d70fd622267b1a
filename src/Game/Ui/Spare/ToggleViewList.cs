/*
 * Keeps the selected index of a list in step with a toggle group and, apart from that, shows one
 * panel out of several. The toggle of an added item is switched off and then listened to;
 * OnChanged asks the group which toggle is chosen and turns that into an index and an event.
 * SelectItemByIndex goes the other way, from index to toggle. ViewToggle shares nothing with the
 * list and remembers only the panel it opened last.
 */
namespace Game;

/// <summary>A list of the toggles of a group, which may allow that none is on.</summary>
public abstract class ToggleViewList<TItem, TData, TDataId> : SelectableViewList<TItem, TData, TDataId> where TItem : class
{
    public Action<TItem> ToggleUnSelectedEvent = delegate { };

    ToggleGroup Group => Get<ToggleGroup>()!;

    protected override void OnItemAdded(TItem view, SceneObject thing)
    {
        base.OnItemAdded(view, thing);
        if (thing.Get<Toggle>() is not { } toggle)
        {
            CoreLogger.LogError("ToggleViewList", "ImplementToggle missing Toggle component");
            return;
        }
        toggle.Set(false, tell: false);
        // Listening starts after the toggle was switched off, so a new item can't report itself as
        // unselected.
        toggle.Changed += OnChanged;
    }

    protected override void OnItemRemoved(TItem view, SceneObject thing)
    {
        base.OnItemRemoved(view, thing);
        if (thing.Get<Toggle>() is { } toggle) toggle.Changed -= OnChanged;
    }

    void OnChanged(bool on)
    {
        if (on)
        {
            // The event says only on or off, not which toggle it was, so the group is asked. A
            // chosen toggle outside this list has the index -1 and changes nothing.
            if (Group.Chosen is not { } chosen || gameObjectList.IndexOf(chosen.Object) is not (>= 0 and var index)) return;
            _selectedIndex = index;
            ToggleSelectedEvent(ItemList[index]);
        }
        else if (Group.AllowsNone && SelectedItem is { } last)
        {
            // Listeners run before the index is cleared, so they still find the old one in place.
            ToggleUnSelectedEvent(last);
            _selectedIndex = -1;
        }
    }

    public override void SelectItemByIndex(int value, bool allowEventDispatch)
    {
        // The one that was selected tells first that it no longer is.
        gameObjectList[value].Get<Toggle>()!.Set(true, allowEventDispatch);
        // A toggle set without telling doesn't lead to OnChanged, so the index is written here
        // too.
        _selectedIndex = value;
    }

    public void ResetSelected()
    {
        _selectedIndex = -1;
        Group.Chosen?.Set(false, tell: true);
    }
}

public sealed class ToggleViewList : ToggleViewList<Component, object, string>;

/// <summary>Several panels in the same place, of which one at a time is shown.</summary>
public sealed class ViewToggle : Component
{
    public SceneObject[] views = [];

    SceneObject? _activeView;

    protected override void OnWake()
    {
        // Hides every panel, so OpenView has to come after waking or its panel vanishes again.
        foreach (var view in views) view.Active = false;
    }

    public void OpenView(int viewIndex) => OpenView(views[viewIndex]);

    public void OpenView(SceneObject view)
    {
        // Hiding comes first, so opening the panel that is already open leaves it shown.
        if (_activeView != null) _activeView.Active = false;
        _activeView = view;
        view.Active = true;
    }
}
