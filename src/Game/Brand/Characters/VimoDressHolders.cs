namespace Game;

/// <summary>Things of one kind: hair, tops, socks.</summary>
public sealed class VimoDressCategoryHolder : VimoAssetHolderBase
{
    /// <summary>True for kinds whose part of the body must never be bare: when one such thing goes, another comes.</summary>
    public bool isMain;
    public List<VimoDressItemHolder> itemHolders = [];

    public Dictionary<string, VimoDressItemHolder> ItemHolderDic { get; private set; } = [];

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        LinkSubHolders(itemHolders);
        ItemHolderDic = ById(itemHolders);
    }
}

/// <summary>One thing to wear.</summary>
public sealed class VimoDressItemHolder : VimoAssetHolderBase
{
    public List<VimoAssetModelHolder> modelHolders = [];

    /// <summary>Its pictures. The first one is its icon.</summary>
    public List<VimoAssetSpriteHolder> spriteHolders = [];

    public HashSet<VimoRoleDressItemHolder> LinkedRoleDressItemHolders { get; } = [];
    public VimoDressSceneItemHolder? LinkedSceneItemHolder { get; internal set; }

    public VimoDressCategoryHolder? Category => ParentHolder as VimoDressCategoryHolder;
    public bool IsMain => Category is { isMain: true };

    /// <summary>What part of the body it covers: one of its own, or that of all things of its kind.</summary>
    public override VimoDressCoverLayer CoverLayer => base.CoverLayer is not VimoDressCoverLayer.None and var own ? own : Category?.CoverLayer ?? VimoDressCoverLayer.None;

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        LinkSubHolders(modelHolders);
        LinkSubHolders(spriteHolders);
    }

    public void LoadIconImage(Image image, bool nativeSize = false)
    {
        if (spriteHolders.Count == 0) return;
        image.Sprite = spriteHolders[0].LoadSprite();
        if (nativeSize && image.Sprite != null) image.TakeNativeSize();
    }
}

/// <summary>What a scene offers, kind by kind.</summary>
public sealed class VimoDressSceneHolder : VimoHolderBase
{
    public List<VimoDressSceneCategoryHolder> categoryHolders = [];

    public Dictionary<string, VimoDressSceneCategoryHolder> CategoryHolderDic { get; private set; } = [];

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        LinkSubHolders(categoryHolders);
        CategoryHolderDic = ById(categoryHolders);
    }
}

/// <summary>What a scene offers of one kind.</summary>
public sealed class VimoDressSceneCategoryHolder : VimoHolderBase
{
    public List<VimoDressSceneItemHolder> itemHolders = [];

    public Dictionary<string, VimoDressSceneItemHolder> ItemHolderDic { get; private set; } = [];

    public override void LinkParent(VimoHolderBase? parent)
    {
        base.LinkParent(parent);
        LinkSubHolders(itemHolders);
        ItemHolderDic = ById(itemHolders);
        if (parent?.ParentHolder is not VimoAssetConfigHolder root) return;
        foreach (var item in itemHolders)
            if (root.ItemHolderDic.GetValueOrDefault(item.id) is { } thing)
            {
                item.LinkedDressItemHolder = thing;
                thing.LinkedSceneItemHolder = item;
            }
    }
}

/// <summary>A thing that a scene offers.</summary>
public sealed class VimoDressSceneItemHolder : VimoHolderBase
{
    public VimoDressItemHolder? LinkedDressItemHolder { get; internal set; }
}
