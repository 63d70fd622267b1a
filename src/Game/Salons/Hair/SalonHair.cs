namespace Game;

/// <summary>What is on her head while she is at the hairdresser's: tousled hair as she comes in, the same hair wet, and from the first cut or
/// colour on hair of her own, which she takes home.</summary>
public sealed class SalonHair
{
    readonly VimoRoleEntity girl;
    readonly List<VimoDressItemModelSet> own;
    readonly SkinnedRenderer before;
    SkinnedRenderer? wet;

    // Curls stay curls while they are washed. All other hair hangs down.
    readonly (string Dry, string Wet) loose;

    public SalonHair(VimoRoleEntity girl, int dye)
    {
        this.girl = girl;
        own = girl.Dress.GetDressItemsByCategory("hair");
        foreach (var set in own) set.IsActive = false;
        const string curls = "People/hair_006_001";
        loose = girl.Dress.ItemIsDressed(HairSalonData.CutId(6)) ? (curls, curls) : ("hair/hair_010", "hair/blow_hair");
        before = Put(loose.Dry);
        // It has the colours of her own, strokes too: strands lie in the same places in every haircut's picture.
        if (own.FirstOrDefault()?.ItemRenderers.FirstOrDefault()?.Material?.MainTexture is { } colors) before.Material!.MainTexture = colors;
        Paint = new(before, girl);
        // Two strokes of a dye don't dye all of it.
        if (!HairSalonRoleControl.IsPainted(girl)) Tint(dye);
    }

    /// <summary>Paints the hair that she wears now.</summary>
    public HairPaintColorControl Paint { get; private set; }

    /// <summary>True while she still wears the hair that she came in with. From the first cut or colour on she has hair that stays hers.</summary>
    public bool defaultHairIsActive { get; private set; } = true;

    public SkinnedRenderer HairRenderer => wet is { Destroyed: false } ? wet : defaultHairIsActive ? before : OwnRenderer;

    SkinnedRenderer OwnRenderer => girl.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0];

    /// <summary>Puts hair on her. If it can't be loaded she gets another: she must never sit there bald.</summary>
    SkinnedRenderer Put(string path)
    {
        var model = new[] { path, "hair/hair_010", "hair/blow_hair", "People/hair_001_001" }
            .Select(hair => ResourceManager.Load<Template>(hair)?.Build()).First(hair => hair?.GetBelow<SkinnedRenderer>(inactive: true) != null)!.Enter();
        var renderer = girl.Dress.RebindModelBone(model)[0];
        renderer.Object.SetParent(girl.Dress.RootBone, Placement.KeepLocal);
        renderer.Object.SetLayerOfAll(girl.Object.Layer);
        renderer.Object.Name = path;
        // Without the second one, the ribbon's, no bow is washed.
        renderer.Materials = [renderer.Material!];
        model.Destroy();
        return renderer;
    }

    /// <summary>Dyes all of her hair at once. The first colour is the one in which hair is made, so it needs no dye.</summary>
    public void Tint(int index)
    {
        if (HairColorData.GetPaintData(index) is not { index: > 1 } color) return;
        Paint.SetPaintData(color);
        Paint.PaintDirectly();
    }

    /// <summary>Dyes all of her hair, which is seen being sprayed.</summary>
    public void PlayPaintHairEffect(HairPaintingData dye, Backdrop room) => GoldenLine.Dye(girl, room, HairRenderer, Color.Hex("#" + dye.particleColor), () =>
    {
        Paint.SetPaintData(dye);
        Paint.PaintDirectly();
    });

    /// <summary>Lets her hair glitter, because something has been done to it.</summary>
    public void PlayFinishedEffect()
    {
        VimoSkinnedMeshEffect.Create(HairRenderer);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
    }

    // ------------------------------------------------------------------ water

    /// <summary>Puts wet hair on her in place of the dry.</summary>
    public void AddMoveHair()
    {
        wet = Put(loose.Wet);
        wet.Material!.MainTexture = before.Material!.MainTexture;
        before.Object.Active = false;
    }

    /// <summary>How wet her hair is, from 0 to 1.</summary>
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

    /// <summary>Puts the dry hair back on her.</summary>
    public void RemoveMoveHair()
    {
        wet?.Object.Destroy();
        before.Object.Active = defaultHairIsActive;
    }

    // ------------------------------------------------------------------ scissors

    /// <summary>Scissors change no colour: whatever she has in her hair stays in it.</summary>
    public void SetHair(int cut)
    {
        var id = HairSalonData.CutId(cut);
        var colors = HairRenderer.Material!.MainTexture;
        HairSalonRoleControl.DestroyHairTexture(girl);
        if (girl.Dress.ItemIsDressed(id)) girl.Dress.ResetDressItem([id]);
        else girl.Dress.AddDressItem(id);
        if (defaultHairIsActive) before.Object.Destroy();
        defaultHairIsActive = false;
        OwnRenderer.Material!.MainTexture = colors;
        Paint = new(OwnRenderer, girl);
    }

    /// <summary>Gives her back her own hair, with all that was painted on it before: for who wants colour first, without a cut.</summary>
    public void TakeOwn(int dye)
    {
        foreach (var set in own) set.IsActive = true;
        before.Object.Destroy();
        defaultHairIsActive = false;
        var painted = HairSalonRoleControl.IsPainted(girl);
        // Hair that is dyed by its material shows no strokes. It is put on afresh and dyed with paint.
        if (!painted) girl.Dress.ResetDressItem([own[0].ItemHolder.id]);
        var earlier = OwnRenderer.Material!.MainTexture;
        Paint = new(OwnRenderer, girl);
        VimoObjectPool.DestroyFromPool(earlier);
        if (!painted) Tint(dye);
    }

    // ------------------------------------------------------------------ going home

    /// <summary>Saves her painted hair, if it is hair that stays hers.</summary>
    public void Keep()
    {
        if (!defaultHairIsActive) HairSalonRoleControl.SaveHair(girl);
    }

    /// <summary>Called when she goes home: with the hair that she has got here, or else with the hair that she came with.</summary>
    public void ResetHair()
    {
        RemoveMoveHair();
        if (!defaultHairIsActive)
        {
            HairSalonRoleControl.Finish(girl);
            return;
        }
        before.Object.Destroy();
        foreach (var set in own) set.IsActive = true;
    }
}
