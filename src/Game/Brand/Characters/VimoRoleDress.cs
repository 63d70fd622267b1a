/*
 * Dresses one role by hanging the meshes of wardrobe models on a single skeleton that Init builds
 * from her bone item. Requests to add or remove first drop the ids that need no change; the role's
 * dress data then works out what comes and what leaves, and Change carries it out, settles the fit
 * of all meshes and saves the record if one is kept. Init must come first, since it sets the data,
 * the config and the bones that the rest relies on. Objects added by AddDressObject follow the
 * same skeleton but are kept apart from the clothes and their record.
 */
namespace Game;

/// <summary>Puts clothes on a role's bones and takes them off. Every change is complete when the call returns.</summary>
public sealed class VimoRoleDress : VimoRoleUnitBase
{
    readonly Dictionary<string, SceneObject> bones = [], dressObjects = [];
    VimoRoleDressData data = null!;
    VimoAssetConfigHolder config = null!;

    [Inject] public VimoDressStateModel dressStateModel { get; set; } = null!;

    public VimoRoleDressHolder? DressHolder { get; private set; }
    public SceneObject? RootBone { get; private set; }
    public bool IsReady { get; private set; }

    /// <summary>A change is being made; another one that comes in the middle of it is left out.</summary>
    public bool DressIsLoading { get; private set; }

    /// <summary>A mesh has come on (true) or goes off.</summary>
    public event Action<SkinnedRenderer, bool>? OnRendererChanged;

    /// <summary>
    /// Builds the skeleton, then puts on the first clothes. IsReady stays false when there is no
    /// dress holder or no skeleton, and is still false while the first clothes go on. VimoRoleBody
    /// looks up its bones here, so this must run before its Init.
    /// </summary>
    public override void Init(VimoRoleEntity owner)
    {
        base.Init(owner);
        DressHolder = owner.RoleHolder.DressHolder;
        if (DressHolder?.Root is not { } root)
        {
            Log.Error($"[{Object.Name}<{nameof(VimoRoleDress)}>]->Init: dress holder NOT exists!");
            return;
        }
        config = root;
        data = new(config.ItemHolderDic);
        data.InitBasicCoverItemDic(owner.RoleHolder.boneItemId, owner.RoleHolder.basicItemIds);

        // The skeleton is the first model of the bone item; if the item, its model or the loaded
        // copy is missing, she gets neither bones nor clothes.
        RootBone = config.GetItemHolders([data.BoneItemId]).FirstOrDefault()?.modelHolders.FirstOrDefault()?.CreateModel();
        if (RootBone == null) return;
        VimoLoad.SetParent(RootBone, Object);
        // Where two bones share a name, the first one met keeps it.
        foreach (var bone in RootBone!.Subtree()) bones.TryAdd(bone.Name, bone);

        // What the wardrobe no longer has must not leave her without.
        var kept = GetRecordDressItems(owner)?.FindAll(config.ItemHolderDic.ContainsKey);
        // If two things were kept and the wardrobe has lost one, she wears the other; only when
        // none is left, or no record is in use, do the basic things come. With an active record
        // this first outfit is saved at once.
        AddDressItem(kept is { Count: > 0 } ? kept : data.BasicItemIds);
        IsReady = true;
    }

    List<string>? GetRecordDressItems(VimoRoleEntity owner) => owner.IsDressRecordActive ? dressStateModel.GetRoleDressItems(owner.DressRecordKey) : null;

    // ------------------------------------------------------------------ on and off

    public void AddDressItem(string itemId, Action<VimoDressItemModelSet?>? then = null) => AddDressItem([itemId], sets => then?.Invoke(sets.FirstOrDefault()));

    /// <summary>
    /// Only things not yet worn go through a change, but the callback gets all that are asked for
    /// and now worn: with "a" on, asking for "a" and "b" changes only "b" and returns both sets. A
    /// request made during another change is dropped and its callback is not called.
    /// </summary>
    public void AddDressItem(IReadOnlyList<string> itemIds, Action<List<VimoDressItemModelSet>>? then = null)
    {
        if (DressIsLoading) return;
        string[] missing = [.. itemIds.Where(id => !data.ItemIsDressed(id))];
        if (missing.Length > 0) Change(data.PrepareAddDressItems(missing, out var leaving), leaving);
        then?.Invoke([.. itemIds.Select(data.GetDress).OfType<VimoDressItemModelSet>()]);
    }

    public void RemoveDressItem(string itemId, Action? then = null) => RemoveDressItem([itemId], then);

    /// <summary>
    /// The callback comes even if none of these things was worn, but not when a running change
    /// turns the request away. Removing can also bring things on, since the data returns a list of
    /// what comes.
    /// </summary>
    public void RemoveDressItem(IReadOnlyList<string> itemIds, Action? then = null)
    {
        if (DressIsLoading) return;
        string[] worn = [.. itemIds.Where(data.ItemIsDressed)];
        if (worn.Length > 0) Change(data.PrepareRemoveDressItems(worn, out var leaving), leaving);
        then?.Invoke();
    }

    public void RemoveDressItemByCategory(string categoryId) => RemoveDressItem(GetDressIdsByCategory(categoryId));

    /// <summary>Puts those of these things that she wears on afresh, as they come from the wardrobe.</summary>
    public void ResetDressItem(IReadOnlyList<string> itemIds, Action? then = null)
    {
        if (DressIsLoading) return;
        // Things not worn are skipped, and an id given twice counts once. The same list serves as
        // leaving and coming, so no conflicts are worked out anew.
        var again = itemIds.Select(data.GetDress).OfType<VimoDressItemModelSet>().Select(set => set.ItemHolder).Distinct().ToList();
        Change([.. again.Select(item => item.id)], again);
        then?.Invoke();
    }

    /// <summary>
    /// Takes off before it puts on, because a reset has the same ids in both lists and TakeOff
    /// finds its set by id. The record is written last, so it holds the finished outfit; an
    /// exception on the way skips it.
    /// </summary>
    void Change(List<string> coming, List<VimoDressItemHolder> leaving)
    {
        DressIsLoading = true;
        try
        {
            foreach (var item in leaving)
            {
                TakeOff(item.id);
                // To try something on must not cost her what she wore.
                if (Owner.IsDressRecordActive) dressStateModel.TempUnlockItem(item.id);
            }
            foreach (var item in config.GetItemHolders(coming)) PutOn(item);
            Settle();
            if (Owner.IsDressRecordActive) dressStateModel.UpdateRoleDressItems(Owner.DressRecordKey, data.GetAllDressIds());
        }
        finally
        {
            // Must be cleared even after an exception, or every later request would be turned
            // away.
            DressIsLoading = false;
        }
    }

    /// <summary>
    /// Works on the whole outfit, not just on what changed, because the fit of one mesh depends on
    /// the others. It therefore runs after each change and each time things are shown or hidden.
    /// </summary>
    void Settle()
    {
        Covers.Settle(AllRenderers());
        // This finds whatever covers hair, even among other parts; without any such mesh, hats
        // stay as they are. The hat test below asks for equality instead: hair and hat together
        // make 16 + 32 = 48, not 32, so such a thing is no hat.
        if (GetDressItemsByCoverLayer(VimoDressCoverLayer.Head_Hair).SelectMany(set => set.ItemRenderers).FirstOrDefault() is not { } hair) return;
        // Nothing but hats: a towel covers her hair, too. Small clips by which a rival is known keep their place, or they would drown.
        var hats = data.GetAllDressItems().Where(set => set.ItemHolder.CoverLayer == VimoDressCoverLayer.Head_Hat && !set.ItemHolder.id.StartsWith("mark_", StringComparison.Ordinal));
        foreach (var hat in hats.SelectMany(set => set.ItemRenderers)) HatFit.Settle(hat, hair);
    }

    /// <summary>
    /// Moves the meshes from each new model to her skeleton and throws the rest away. A model that
    /// can't be loaded is skipped, and the item still counts as worn, with fewer meshes or none.
    /// </summary>
    void PutOn(VimoDressItemHolder item)
    {
        var set = new VimoDressItemModelSet(item);
        foreach (var model in item.modelHolders.Select(holder => holder.CreateModel()).OfType<SceneObject>())
        {
            foreach (var renderer in RebindModelBone(model))
            {
                renderer.Object.SetParent(RootBone, Placement.KeepLocal);
                renderer.Object.SetLayerOfAll(RootBone!.Layer);
                set.ItemRenderers.Add(renderer);
            }
            // Only now, since meshes still below the model would be destroyed with it.
            model.Destroy();
        }
        data.AddDress(set);
        ShowSkin(set);
        ShowFlag(set);
        // Listeners hear last, when the set is stored and has its skin colour and flag.
        foreach (var renderer in set.ItemRenderers) OnRendererChanged?.Invoke(renderer, true);
    }

    /// <summary>
    /// Listeners are told while the mesh still exists and the item still counts as worn, so they
    /// can let go of it. An id that isn't worn does nothing.
    /// </summary>
    void TakeOff(string itemId)
    {
        if (data.GetDress(itemId) is not { } set) return;
        foreach (var renderer in set.ItemRenderers)
        {
            OnRendererChanged?.Invoke(renderer, false);
            renderer.Object.Destroy();
        }
        data.RemoveDress(itemId);
    }

    /// <summary>Lets all meshes of a model follow this role's bones; the model's own bones are left behind.</summary>
    public List<SkinnedRenderer> RebindModelBone(SceneObject model)
    {
        var renderers = model.GetAll<SkinnedRenderer>(inactive: true);
        if (renderers.Count == 0) Log.Error($"[{Object.Name}<{nameof(VimoRoleDress)}>]->RebindModelBone: missing smrs for model {model.Name}");
        foreach (var renderer in renderers)
        {
            // Bones that her skeleton lacks are only logged; the mesh is used all the same.
            renderer.Skeleton = RootBone;
            foreach (var bone in renderer.MissingBones) Log.Error($"[{Object.Name}<{nameof(VimoRoleDress)}>]->RebindSmrBone: missing bone [{bone}] for {renderer.Object.Name}");
        }
        return renderers;
    }

    IEnumerable<SkinnedRenderer> AllRenderers() => data.GetAllDressItems().SelectMany(set => set.ItemRenderers);

    // ------------------------------------------------------------------ what stays hers in all clothes

    static readonly string[] skinNames = ["head", "body", "arm", "leg", "hand", "leotards", "hospitalgown_top"];

    /// <summary>The colour of her skin, wherever her clothes show it, also those that she puts on later.</summary>
    public Color? Skin
    {
        get;
        set
        {
            // Set before the loop, because ShowSkin reads it from here. Null paints nothing, so
            // clothes already coloured keep their colour.
            field = value;
            data.GetAllDressItems().ForEach(ShowSkin);
        }
    }

    /// <summary>Her country's flag, on her arm, her chest and the second and third surface of what she wears on top, also of what she puts
    /// on later.</summary>
    public Picture? Flag
    {
        get;
        set
        {
            // As with the skin, null doesn't take a flag off again; it only leaves later clothes
            // without one.
            field = value;
            data.GetAllDressItems().ForEach(ShowFlag);
        }
    }

    /// <summary>
    /// A mesh with any skin material has just those painted; brows are looked for only on meshes
    /// without one, and by their exact name.
    /// </summary>
    void ShowSkin(VimoDressItemModelSet set)
    {
        if (Skin is not { } color) return;
        foreach (var renderer in set.ItemRenderers)
            if (renderer.SharedMaterials.Any(ShowsSkin))
                foreach (var material in renderer.Materials.Where(ShowsSkin)) material.Color = color;
            else if (renderer.Material is { Name: "eyebrow" } brows) brows.Color = BrowsOn(color);
    }

    /// <summary>Brows are darker on dark skin, or the light ones couldn't be seen there.</summary>
    static Color BrowsOn(Color skin)
    {
        // Only red counts: 0.4 gives a grey of 0.5, and from 0.8 upwards the brows are white.
        var light = Math.Min(skin.R / 0.8f, 1);
        return new(light, light, light);
    }

    /// <summary>
    /// Part of a name is enough, so "armflag" has to be ruled out, as it contains "arm".
    /// </summary>
    static bool ShowsSkin(Material material) => Array.Exists(skinNames, material.Name.Contains) && !material.Name.Contains("armflag");

    /// <summary>
    /// Only the item's first mesh can carry the flag. A top with fewer than three materials is left
    /// alone.
    /// </summary>
    void ShowFlag(VimoDressItemModelSet set)
    {
        if (Flag == null || set.ItemRenderers.FirstOrDefault() is not { } cloth) return;
        if (set.ItemHolder.Category?.id is "flag" or "armflag") cloth.Material!.MainTexture = Flag;
        if (set.ItemHolder.Category?.id == "top" && cloth.Materials is { Count: >= 3 } top) top[1].MainTexture = top[2].MainTexture = Flag;
    }

    // ------------------------------------------------------------------ what she wears

    public bool ItemIsDressed(string itemId) => data.ItemIsDressed(itemId);
    public VimoDressItemModelSet? GetDressItem(string itemId) => data.GetDress(itemId);
    public List<VimoDressItemModelSet> GetDressItemsByCategory(string categoryId) => data.GetDressItemsByCategory(categoryId);
    public List<string> GetDressIdsByCategory(string categoryId) => [.. data.GetDressItemsByCategory(categoryId).Select(set => set.ItemHolder.id)];
    /// <summary>
    /// Any shared part is enough: something that covers Dress is found by Top_Coat as well as by
    /// Bottom_Pants. None finds nothing.
    /// </summary>
    public List<VimoDressItemModelSet> GetDressItemsByCoverLayer(VimoDressCoverLayer layer) => data.GetAllDressItems().FindAll(set => set.ItemHolder.IsCoverLayerConflicted(layer));
    public List<string> GetDressItemIdsByCoverLayer(VimoDressCoverLayer layer) => [.. GetDressItemsByCoverLayer(layer).Select(set => set.ItemHolder.id)];
    public List<VimoDressItemModelSet> GetAllDressItems() => data.GetAllDressItems();
    public List<string> GetAllDressIds() => data.GetAllDressIds();
    public List<string> GetAllNonMainItemIds() => data.GetAllNonMainItemIds();
    public VimoRoleDressSceneHolder? GetDressSceneHolder(string sceneId) => DressHolder?.GetSceneHolder(sceneId);

    public SceneObject? GetBone(string name) => bones.GetValueOrDefault(name);
    public SkinnedRenderer? GetRenderer(string name) => data.GetRenderer(name);

    // ------------------------------------------------------------------ hidden for a while

    public void SetDressItemsActive(string itemId, bool active) => Show(data.GetDress(itemId) is { } set ? [set] : [], active);
    public void SetDressItemsActiveByCategory(string categoryId, bool active) => Show(data.GetDressItemsByCategory(categoryId), active);
    public void SetDressItemsActiveByCoverLayer(VimoDressCoverLayer layer, bool active) => Show(GetDressItemsByCoverLayer(layer), active);

    /// <summary>
    /// Hidden things still count as worn and stay in the record. The rest is settled again, as what
    /// they covered may now show.
    /// </summary>
    void Show(List<VimoDressItemModelSet> sets, bool active)
    {
        foreach (var set in sets) set.IsActive = active;
        if (sets.Count > 0) Settle();
    }

    // ------------------------------------------------------------------ things that follow her bones without being clothes

    public bool AddDressObject(string id, string path) => !dressObjects.ContainsKey(id) && AddDressObject(id, VimoLoad.Instantiate(path, Object));

    /// <summary>
    /// Returns false for null or an id already in use, and then leaves the object untouched with
    /// the caller. The overload with a path checks the id first, so that no copy is made in vain.
    /// </summary>
    public bool AddDressObject(string id, SceneObject? thing)
    {
        if (thing == null || !dressObjects.TryAdd(id, thing)) return false;
        VimoLoad.SetParent(thing, Object);
        RebindModelBone(thing);
        return true;
    }

    public SceneObject? GetDressObject(string id) => dressObjects.GetValueOrDefault(id);

    /// <summary>
    /// Without destoryGo the object is merely forgotten: it stays where it is, under the role, and
    /// its id is free again.
    /// </summary>
    public bool RemoveDressObject(string id, bool destoryGo)
    {
        if (!dressObjects.Remove(id, out var thing)) return false;
        if (destoryGo) thing.Destroy();
        return true;
    }
}
