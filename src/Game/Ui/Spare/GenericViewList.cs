namespace Game;

/// <summary>A view that can be told what to show.</summary>
public interface IGenericListData<in TData>
{
    void SetData(TData data);
}

/// <summary>A view that can be found by the id of what it shows.</summary>
public interface IIdentifiable<TId>
{
    TId GetId();
    bool Identify(TId otherId);
}

/// <summary>What the views of a list are made from: a template, or the path of one.</summary>
public sealed class PrefabData
{
    public Template? itemPrefab;
    public string itemPrefabPath = "";
}

/// <summary>Shows a list of data, a view for each, on its own object.</summary>
public abstract class GenericViewList<TItemView, TItemData, TDataId> : Component where TItemView : class
{
    const string Tag = "GenericViewList";

    /// <summary>The template that the views are made from, and another one for the first view if that is to look different.</summary>
    public PrefabData prefabDataFirst = new(), prefabData = new();

    /// <summary>Views that are there from the beginning belong to the list too.</summary>
    public List<SceneObject> gameObjectList = [];
    public Action<TItemView> ItemAddedAction = delegate { }, ItemRemovedAction = delegate { };

    readonly List<TItemView> _itemList = [];

    public IReadOnlyList<TItemView> ItemList => _itemList;

    protected override void OnWake()
    {
        foreach (var one in (PrefabData[])[prefabDataFirst, prefabData])
            if (one.itemPrefab == null && one.itemPrefabPath != "") Load(one);
        gameObjectList.RemoveAll(thing => thing.Get<TItemView>() == null);
        for (var i = 0; i < gameObjectList.Count; i++)
        {
            _itemList.Add(gameObjectList[i].Get<TItemView>()!);
            OnItemAdded(_itemList[i], gameObjectList[i]);
        }
    }

    public void LoadPrefab(string prefabPath)
    {
        if (prefabPath == prefabData.itemPrefabPath && prefabData.itemPrefab != null) return;
        prefabData.itemPrefabPath = prefabPath;
        Load(prefabData);
    }

    static void Load(PrefabData prefab)
    {
        prefab.itemPrefab = Resources.Load<Template>(prefab.itemPrefabPath);
        if (prefab.itemPrefab == null) CoreLogger.LogError(Tag, $"LoadPrefab cannot find prefab {prefab.itemPrefabPath}");
    }

    // ------------------------------------------------------------------ more and fewer

    /// <summary>Adds a view for this data at the end. The view is told what it shows before it wakes.</summary>
    public TItemView? AddItem(TItemData data) => AddItem(view => (view as IGenericListData<TItemData>)?.SetData(data));
    public TItemView? AddItem() => AddItem(_ => { });

    TItemView? AddItem(Action<TItemView> fill)
    {
        if ((_itemList.Count == 0 ? prefabDataFirst.itemPrefab : null) is not { } template && (template = prefabData.itemPrefab) == null)
        {
            CoreLogger.LogError(Tag, "AddItemGo missing prefab");
            return null;
        }
        var thing = template.Build();
        if (thing.Get<TItemView>() is not { } view)
        {
            CoreLogger.LogError(Tag, $"AddItem {thing.Name} missing component {typeof(TItemView).Name}");
            thing.Destroy();
            return null;
        }
        fill(view);
        Object.Add(thing);
        _itemList.Add(view);
        gameObjectList.Add(thing);
        OnItemAdded(view, thing);
        return view;
    }

    public void AddItems(IEnumerable<TItemData> dataList)
    {
        foreach (var data in dataList) AddItem(data);
    }

    public void SetItems(IEnumerable<TItemData> dataList)
    {
        Reset();
        AddItems(dataList);
    }

    public int GetItemIndexById(TDataId id) => _itemList.FindIndex(view => view is IIdentifiable<TDataId> known && known.Identify(id));
    public TItemView? GetItemById(TDataId id) => _itemList.ElementAtOrDefault(GetItemIndexById(id));
    public void RemoveItemById(TDataId id) => RemoveItemAt(GetItemIndexById(id));

    public virtual void RemoveItemAt(int index)
    {
        if (index < 0 || index >= _itemList.Count) return;
        var (view, thing) = (_itemList[index], gameObjectList[index]);
        OnItemRemoved(view, thing);
        _itemList.RemoveAt(index);
        gameObjectList.RemoveAt(index);
        thing.Destroy();
    }

    public void Reset()
    {
        for (var i = _itemList.Count - 1; i >= 0; i--) RemoveItemAt(i);
    }

    protected override void OnDestroyed()
    {
        Reset();
        ItemAddedAction = ItemRemovedAction = delegate { };
    }

    protected virtual void OnItemAdded(TItemView view, SceneObject thing) => ItemAddedAction(view);
    protected virtual void OnItemRemoved(TItemView view, SceneObject thing) => ItemRemovedAction(view);
}

/// <summary>A list in which one view can be selected.</summary>
public abstract class SelectableViewList<TItemView, TItemData, TDataId> : GenericViewList<TItemView, TItemData, TDataId> where TItemView : class
{
    public Action<TItemView> ToggleSelectedEvent = delegate { };

    protected int _selectedIndex = -1;

    public int SelectedIndex => _selectedIndex;
    public TItemView? SelectedItem => ItemList.ElementAtOrDefault(_selectedIndex);

    public abstract void SelectItemByIndex(int value, bool allowEventDispatch);

    public void SelectItemById(TDataId id, bool allowEventDispatch)
    {
        if (GetItemIndexById(id) is >= 0 and var index) SelectItemByIndex(index, allowEventDispatch);
    }

    /// <summary>Removes a view, and the others move up. If it was selected, nothing is selected any more.</summary>
    public override void RemoveItemAt(int index)
    {
        if (index >= 0 && index == _selectedIndex) _selectedIndex = -1;
        else if (index >= 0 && index < _selectedIndex) _selectedIndex--;
        base.RemoveItemAt(index);
    }
}

public abstract class GenericViewList<TItemView, TItemData> : GenericViewList<TItemView, TItemData, string> where TItemView : class;
public abstract class GenericViewList<TItemView> : GenericViewList<TItemView, object> where TItemView : class;
public sealed class GenericViewList : GenericViewList<Component>;
