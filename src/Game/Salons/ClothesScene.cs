namespace Game;

/// <summary>A room whose shelf holds clothes, each under its own name: what she is given she puts on, and takes off again.</summary>
public abstract class ClothesScene : SalonScene
{
    /// <summary>What she has tried on to see it, and what had to come off for that.</summary>
    readonly HashSet<string> tried = [];
    readonly List<VimoDressItemHolder> madeRoom = [];

    [Inject] protected GameXKRStateModel live { get; set; } = null!;

    protected override void Invite() => PointAtShelf();

    /// <summary>Puts a thing on, or takes it off again if she wears it. She stays dressed like that in all rooms.</summary>
    protected void PutOnOrOff(ShelfThing thing)
    {
        var id = thing.Object.Name;
        if (Girl.Dress.ItemIsDressed(id))
        {
            TakeOff(id);
            VimoAudio.PlaySound("sound_effect/take_off");
        }
        else
        {
            // The little stage already shows her in it: no golden line is needed.
            if (LittleStage.Shows) PutOn(id);
            else
            {
                // She follows the golden line with her eyes, then looks at the player.
                GoldenLine.Draw(Girl, Eye.Room, () => PutOn(id));
                ShowHerself(2.4f);
            }
            foreach (var cloth in Girl.Dress.GetDressItem(id)?.ItemRenderers ?? []) VimoSkinnedMeshEffect.Create(cloth);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
            if (thing.LockType == VimoLockType.RV) gameGlobalData.m_styleRvUseCount++;
        }
        MarkWorn();
    }

    void PutOn(string id)
    {
        var hiding = Girl.Dress.PutOn(id);
        // Where she has put on something else herself, nothing comes back.
        madeRoom.RemoveAll(item => Girl.Dress.GetDressItem(id)?.ItemHolder.IsCoverLayerConflicted(item) == true);
        madeRoom.AddRange(hiding);
        tried.RemoveWhere(worn => Layers.Hides(id, worn));
        tried.Add(id);
    }

    /// <summary>Takes a thing off. What had made room for it comes back, unless she wears another one there by now, or it would hide what else she
    /// has tried on.</summary>
    void TakeOff(string id)
    {
        Girl.Dress.RemoveDressItem(id);
        // The jacket that comes back from under a dress may hide what she has tried on since.
        foreach (var worn in tried.Where(Girl.Dress.ItemIsDressed)) madeRoom.AddRange(Girl.Dress.PutOn(worn));
        foreach (var item in madeRoom.ToArray())
        {
            if (tried.Any(worn => Girl.Dress.ItemIsDressed(worn) && Layers.Hides(item.id, worn))) continue;
            madeRoom.Remove(item);
            if (Girl.Dress.GetDressItemsByCoverLayer(item.CoverLayer).Count == 0) Girl.Dress.AddDressItem(item.id);
        }
    }

    /// <summary>Ticks on the shelf what she wears. That isn't new any more.</summary>
    protected void MarkWorn() => Shelf.Mark(thing =>
    {
        var worn = Girl.Dress.ItemIsDressed(thing.Object.Name);
        if (worn && thing.IsNew)
        {
            thing.IsNew = false;
            live.MarkItemUsed(gameGlobalData.CurSceneID, thing.Object.Name);
        }
        return worn;
    });
}
