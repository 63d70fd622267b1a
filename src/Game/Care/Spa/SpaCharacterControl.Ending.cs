namespace Game;

// All is done: she leaves her towel behind, and there she is in her own hair and clothes, fresh and rosy.
public sealed partial class SpaCharacterControl
{
    /// <summary>How much of her is seen in the towel, and dressed: then with room for her chest, where she has her star.</summary>
    static readonly Portrait inTheTowel = new(0.125f, AtRest), dressed = new(0.05f, 0.66f);

    /// <summary>Seconds until the line has passed over her arms: then they take the star.</summary>
    const float Dressing = 0.8f;

    /// <summary>What she wore while she was treated. Null while she still wears it.</summary>
    List<string>? before;

    public bool IsDressed => before != null;

    public IEnumerator GetDressed()
    {
        if (before != null || roleControl.CurRole is not { Destroyed: false } herself) yield break;
        before = Character.Dress.GetAllDressIds();
        LookFrom(dressed);
        Soft.Shake();
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
        GoldenLine.Draw(Character, Eye.Room, () =>
        {
            Wear(herself.Dress.GetAllDressIds());
            HairSalonRoleControl.CopyHair(herself, Character);
            MakeupRoleControl.CopyMakeup(herself, Character);
            ShapingRoleData.ShowFlag(Character);
        });
        yield return Wait.Seconds(Dressing);
    }

    /// <summary>Lets everything round her rejoice, while she thanks for her star.</summary>
    public void Celebrate()
    {
        PlayFaceEffect();
        m_SpaData.m_Particle.Celebrate();
    }

    /// <summary>Gives her the towel again if she is treated once more: with the first tool, not before, because she may just be getting her
    /// star.</summary>
    public void WrapUp()
    {
        if (before is not { } worn) return;
        before = null;
        LookFrom(inTheTowel);
        Wear(worn);
        MakeupRoleControl.TakeOffCopy(Character);
        ShapingRoleData.HideFlag(Character);
        Character.Dress.SetDressItemsActiveByCategory("hair", false);
    }

    void Wear(List<string> all)
    {
        Character.Dress.RemoveDressItem([.. Character.Dress.GetAllDressIds().Except(all)]);
        Character.Dress.AddDressItem(all);
        HairColorData.SetHairMaterial(Character, gameGlobalData.curRoleInfos.hairColorIndex);
    }

    /// <summary>Moves her in the picture. The room behind her stays as large as it is.</summary>
    void LookFrom(Portrait place)
    {
        var from = Eye.Far;
        Eye.Look(place);
        Tweens.Value(Eye.Object, 0, 1, 0.7f, part => Eye.Far = new(float.Lerp(from.Middle, place.Middle, part), float.Lerp(from.Height, place.Height, part)));
    }
}
