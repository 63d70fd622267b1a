namespace Game;

/// The hand that is seen from close by. It comes in place of all of her, and brings along where nails and rings sit.
public sealed class NailHand : Component
{
    const string Path = "nail_hand_001";

    readonly List<VimoDressItemModelSet> hidden = [];
    readonly List<SceneObject> mounts = [];
    VimoRoleEntity girl = null!;

    public static NailHand? PutOn(VimoRoleEntity girl, Color skin)
    {
        if (VimoLoad.Instantiate(Path, girl.Object, VimoLoad.TransStayOption.Local) is not { } hand) return null;
        foreach (var renderer in girl.Dress.RebindModelBone(hand)) renderer.Material!.Color = skin;
        var worn = hand.Add<NailHand>(made => made.girl = girl);
        worn.HideHer();
        worn.TakeMounts();
        return worn;
    }

    void HideHer()
    {
        foreach (var set in girl.Dress.GetAllDressItems())
        {
            if (!set.IsActive) continue;
            set.IsActive = false;
            hidden.Add(set);
        }
        if (girl.Shadow != null) girl.Shadow.Object.Active = false;
    }

    /// Below each of its own bones lie the places that belong to her bone of that name.
    void TakeMounts()
    {
        foreach (var bone in Object.Children.ToArray())
        {
            if (bone.Get<SkinnedRenderer>() != null || girl.Dress.GetBone(bone.Name) is not { } hers) continue;
            foreach (var mount in bone.Children.ToArray())
            {
                if (hers.Children.FirstOrDefault(known => known.Name == mount.Name) is { } there)
                {
                    there.LocalPosition = mount.LocalPosition;
                    continue;
                }
                mount.SetParent(hers, Placement.KeepLocal);
                mounts.Add(mount);
                // A ring turns its head to where the skin is, and is as wide as the finger.
                if (mount.Children is not [var skin]) continue;
                var next = hers.Children.First(child => child.Name.StartsWith("Bip001", StringComparison.Ordinal));
                mount.LocalRotation = Turn.Looking(next.LocalPosition, skin.LocalPosition);
                mount.LocalScale = new(skin.LocalPosition.Length());
            }
        }
    }

    public void TakeOff()
    {
        foreach (var set in hidden) set.IsActive = true;
        if (girl.Shadow != null) girl.Shadow.Object.Active = true;
        foreach (var mount in mounts) mount.Destroy();
        Object.Destroy();
    }
}
