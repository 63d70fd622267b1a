namespace Game;

/// A room whose shelf holds clothes, each under its own name: what she is given she puts on, and takes off again.
public abstract class ClothesScene : SalonScene
{
    [Inject] protected GameXKRStateModel live { get; set; } = null!;

    /// On, or off again if she wears it: with a golden line, sparks and sounds. It stays so everywhere.
    protected void PutOnOrOff(ShelfThing thing)
    {
        var id = thing.Object.Name;
        if (Girl.Dress.ItemIsDressed(id))
        {
            Girl.Dress.RemoveDressItem(id);
            VimoAudio.PlaySound("sound_effect/take_off");
        }
        else
        {
            // On the little stage she has it on already.
            if (LittleStage.Shows) Girl.Dress.AddDressItem(id);
            else
            {
                // She sees it come up, then looks at us: how is it?
                GoldenLine.Draw(Girl, Eye.Room, () => Girl.Dress.AddDressItem(id));
                ShowHerself(2.4f);
            }
            foreach (var cloth in Girl.Dress.GetDressItem(id)?.ItemRenderers ?? []) VimoSkinnedMeshEffect.Create(cloth);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
            if (thing.LockType == VimoLockType.RV) gameGlobalData.m_styleRvUseCount++;
        }
        // New clothes come with the wardrobe's own skin colour and flag.
        shapingRoleData.SetDressColor(Girl, gameGlobalData.curRoleInfos.skincolor);
        shapingRoleData.SetCountryFlag(Girl);
        MarkWorn();
    }

    /// What she wears isn't new any more.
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
