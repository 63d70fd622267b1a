namespace Game;

/// <summary>One thing that is worn, with its meshes.</summary>
public sealed class VimoDressItemModelSet(VimoDressItemHolder itemHolder)
{
    bool isActive = true;

    public VimoDressItemHolder ItemHolder => itemHolder;
    public List<SkinnedRenderer> ItemRenderers { get; } = [];

    /// <summary>Hides it without taking it off.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value) return;
            isActive = value;
            foreach (var renderer in ItemRenderers) renderer.Object.Active = value;
        }
    }
}

/// <summary>The rules of dressing, without any scene: what has to go when something comes, and what comes when something goes.</summary>
public sealed class VimoRoleDressData(IReadOnlyDictionary<string, VimoDressItemHolder> items)
{
    readonly OrderedDictionary<string, VimoDressItemModelSet> worn = [];

    // The main things that were taken off last, one for each cover; the latest at the end.
    readonly OrderedDictionary<VimoDressCoverLayer, VimoDressItemHolder> lastCovers = [];

    // Other things that had to go for something wider: the jacket and the skirt for a dress. They wait until it is taken off.
    List<VimoDressItemHolder> waiting = [];

    public string BoneItemId { get; private set; } = "";
    public IReadOnlyList<string> BasicItemIds { get; private set; } = [];

    public void InitBasicCoverItemDic(string boneItemId, IReadOnlyList<string> basicItemIds)
    {
        BoneItemId = boneItemId;
        BasicItemIds = basicItemIds;
        lastCovers.Clear();
        waiting.Clear();
    }

    // ------------------------------------------------------------------ what is worn

    public void AddDress(VimoDressItemModelSet set) => worn[set.ItemHolder.id] = set;

    public void RemoveDress(string itemId)
    {
        if (!worn.Remove(itemId, out var set) || !set.ItemHolder.IsMain) return;
        lastCovers.Remove(set.ItemHolder.CoverLayer);
        lastCovers.Add(set.ItemHolder.CoverLayer, set.ItemHolder);
    }

    public bool ItemIsDressed(string itemId) => worn.ContainsKey(itemId);
    public VimoDressItemModelSet? GetDress(string itemId) => worn.GetValueOrDefault(itemId);
    public List<string> GetAllDressIds() => [.. worn.Keys];
    public List<VimoDressItemModelSet> GetAllDressItems() => [.. worn.Values];
    public List<VimoDressItemModelSet> GetDressItemsByCategory(string categoryId) => [.. worn.Values.Where(set => set.ItemHolder.Category?.id == categoryId)];
    public List<string> GetAllNonMainItemIds() => [.. worn.Values.Where(set => set.ItemHolder.Category is { isMain: false }).Select(set => set.ItemHolder.id)];

    /// <summary>The worn mesh of that name. If there are several, the one that came last counts.</summary>
    public SkinnedRenderer? GetRenderer(string name)
    {
        // Asked for many times in a frame, so it makes nothing.
        for (var i = worn.Count - 1; i >= 0; i--)
            foreach (var renderer in worn.GetAt(i).Value.ItemRenderers)
                if (renderer.Object.Name == name) return renderer;
        return null;
    }

    // ------------------------------------------------------------------ what a change brings about

    /// <summary>Tells what to load and what must come off before she can wear these things. Of two that exclude each other the later one
    /// wins.</summary>
    public List<string> PrepareAddDressItems(IReadOnlyList<string> itemIds, out List<VimoDressItemHolder> leaving)
    {
        var wanted = Known(itemIds, nameof(PrepareAddDressItems));
        leaving = [.. worn.Values.Select(set => set.ItemHolder).Where(old => wanted.Exists(item => Conflicts(item, old)))];
        var staying = Staying(leaving);
        var coming = new List<VimoDressItemHolder>();
        foreach (var item in Enumerable.Reverse(wanted)) TryFillUpDressItem(item, coming, staying);
        foreach (var item in lastCovers.Values.Reverse()) TryFillUpDressItem(item, coming, staying);
        FillWithBasics(coming, staying);
        LetWait(leaving, [.. staying, .. coming]);
        return [.. coming.Select(item => item.id)];
    }

    /// <summary>Tells what comes off when these things go, and what to load in their place. A main thing that nothing can replace stays on.</summary>
    public List<string> PrepareRemoveDressItems(IReadOnlyList<string> itemIds, out List<VimoDressItemHolder> leaving)
    {
        var unwanted = Known(itemIds, nameof(PrepareRemoveDressItems)).Distinct().ToList();
        var staying = Staying(unwanted);
        var coming = new List<VimoDressItemHolder>();
        foreach (var item in lastCovers.Values.Reverse().Except(unwanted)) TryFillUpDressItem(item, coming, staying);
        foreach (var item in waiting) TryFillUpDressItem(item, coming, staying);
        FillWithBasics(coming, staying);
        foreach (var item in unwanted.Where(item => item.IsMain)) TryFillUpDressItem(item, coming, staying);
        leaving = [.. unwanted.Except(coming)];
        LetWait(leaving, [.. staying, .. coming]);
        return [.. coming.Except(unwanted).Select(item => item.id)];
    }

    void LetWait(List<VimoDressItemHolder> leaving, List<VimoDressItemHolder> wornNow) =>
        waiting = [.. waiting.Union(leaving).Where(item => !item.IsMain && wornNow.Exists(over => IsWider(over.CoverLayer, item.CoverLayer)))];

    static bool IsWider(VimoDressCoverLayer over, VimoDressCoverLayer under) => under != 0 && over != under && (over & under) == under;

    List<VimoDressItemHolder> Known(IReadOnlyList<string> itemIds, string operation)
    {
        var found = new List<VimoDressItemHolder>();
        foreach (var id in itemIds)
            if (items.TryGetValue(id, out var item)) found.Add(item);
            else Log.Error($"{nameof(VimoRoleDressData)}->{operation}: item [{id}] NOT exists in asset config !");
        return found;
    }

    List<VimoDressItemHolder> Staying(List<VimoDressItemHolder> leaving) => [.. worn.Values.Select(set => set.ItemHolder).Except(leaving)];

    void FillWithBasics(List<VimoDressItemHolder> coming, List<VimoDressItemHolder> staying)
    {
        foreach (var id in BasicItemIds.Reverse())
            if (items.GetValueOrDefault(id) is { IsMain: true } basic) TryFillUpDressItem(basic, coming, staying);
    }

    static void TryFillUpDressItem(VimoDressItemHolder item, List<VimoDressItemHolder> coming, List<VimoDressItemHolder> staying)
    {
        if (!coming.Exists(other => Conflicts(item, other)) && !staying.Exists(other => Conflicts(item, other))) coming.Add(item);
    }

    static bool Conflicts(VimoDressItemHolder a, VimoDressItemHolder b) => ReferenceEquals(a, b) || a.IsCoverLayerConflicted(b);
}
