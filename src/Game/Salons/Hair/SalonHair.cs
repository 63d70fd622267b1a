namespace Game;

/// What is on her head while she is at the hairdresser's: tousled hair as she comes in, the same hair wet, and from the first cut on
/// hair of her own again.
public sealed class SalonHair
{
    readonly VimoRoleEntity girl;
    readonly List<VimoDressItemModelSet> own;
    readonly SkinnedRenderer before;
    SkinnedRenderer? wet;

    public SalonHair(VimoRoleEntity girl)
    {
        this.girl = girl;
        own = girl.Dress.GetDressItemsByCategory("hair");
        foreach (var set in own) set.IsActive = false;
        before = Put("hair/hair_010");
        Paint = new(before, girl);
    }

    /// Goes with what is shown.
    public HairPaintColorControl Paint { get; private set; }

    /// A new haircut has been chosen: it stays.
    public bool IsCut { get; private set; }

    /// There is something to keep.
    public bool Changed;

    public SkinnedRenderer Shown => wet is { Destroyed: false } ? wet : IsCut ? OwnRenderer : before;

    SkinnedRenderer OwnRenderer => girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0];

    SkinnedRenderer Put(string path)
    {
        var model = Resources.Load<Template>(path)!.Create();
        var renderer = girl.Dress.RebindModelBone(model)[0];
        renderer.Object.SetParent(girl.Dress.RootBone, Placement.KeepLocal);
        renderer.Object.SetLayerOfAll(girl.Object.Layer);
        renderer.Object.Name = path;
        model.Destroy();
        return renderer;
    }

    /// The first colour is the one in which hair is made.
    public void Tint(int index)
    {
        if (HairColorData.GetPaintData(index) is not { index: > 1 } color) return;
        Paint.SetPaintData(color);
        Paint.PaintDirectly();
    }

    // ------------------------------------------------------------------ water

    public void MakeWet()
    {
        wet = Put("hair/blow_hair");
        wet.Material!.MainTexture = before.Material!.MainTexture;
        before.Object.Active = false;
    }

    /// From 0 to 1.
    public float Wetness
    {
        get;
        set
        {
            if (wet is not { Destroyed: false }) return;
            field = value;
            wet.Material!.Set("_Wet", value);
            wet.Material.Set("_Running", Clock.Time);
        }
    }

    public void MakeDry()
    {
        wet?.Object.Destroy();
        before.Object.Active = !IsCut;
    }

    // ------------------------------------------------------------------ scissors

    public void Cut(int cut)
    {
        var id = HairSalonData.CutId(cut);
        // Whoever wears it already gets it afresh, without old paint.
        HairSalonRoleControl.DestroyHairTexture(girl);
        if (girl.Dress.ItemIsDressed(id)) girl.Dress.ResetDressItem([id]);
        else girl.Dress.AddDressItem(id);
        if (!IsCut) before.Object.Destroy();
        IsCut = Changed = true;
        Paint = new(OwnRenderer, girl);
    }

    // ------------------------------------------------------------------ going home

    /// Only hair that stays hers is worth keeping.
    public void Keep()
    {
        if (IsCut && Changed) HairSalonRoleControl.SaveHair(girl);
        Changed = false;
    }

    public void Leave()
    {
        MakeDry();
        Keep();
        if (IsCut) return;
        before.Object.Destroy();
        foreach (var set in own) set.IsActive = true;
    }
}
