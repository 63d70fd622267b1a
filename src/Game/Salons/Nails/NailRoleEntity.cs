namespace Game;

/// <summary>The hand that is seen from close by. It comes in place of all of her, and brings along where nails and rings sit.</summary>
public sealed class NailRoleEntity : Component
{
    const string Path = "nail_hand_001";

    /// <summary>Her own nails are smaller than those of the large hand, and lie a little higher and further back than their bones.</summary>
    const float Smaller = 0.92f, Above = 0.0029f, Back = 0.0044f;

    /// <summary>How far round it the nail of her own thumb lies, and that of the large hand on the other side, in degrees.</summary>
    const float ThumbLies = 26, ThumbLay = 16;

    const string Thumb = "nail_01";

    readonly List<VimoDressItemModelSet> hidden = [];
    readonly List<SceneObject> mounts = [];

    /// <summary>Where nails and rings were on the large hand when she got up from the table.</summary>
    readonly List<(SceneObject Thing, Vector3 Place, Quaternion Rotation, Vector3 Scale)> onHand = [];

    /// <summary>Where her own small nails are.</summary>
    readonly List<(SceneObject Nail, Vector3 Place)> nails = [];
    VimoRoleEntity girl = null!;

    public static NailRoleEntity? AddHand(VimoRoleEntity girl, int skin)
    {
        if (VimoLoad.Instantiate(Path, girl.Object, VimoLoad.TransStayOption.Local) is not { } hand) return null;
        foreach (var renderer in girl.Dress.RebindModelBone(hand)) ShapingRoleData.SetPartSkinColor(renderer, skin);
        var worn = hand.Add<NailRoleEntity>(made => made.girl = girl);
        worn.HideSomeDress();
        worn.TakeMounts();
        return worn;
    }

    void HideSomeDress()
    {
        foreach (var set in girl.Dress.GetAllDressItems())
        {
            if (!set.IsActive) continue;
            set.IsActive = false;
            hidden.Add(set);
        }
        if (girl.Shadow != null) girl.Shadow.Object.Active = false;
        HasFace = false;
    }

    /// <summary>Whether her face is seen. If not, nothing on the screen has to keep off it.</summary>
    bool HasFace { set => girl.Head.Get<HerFace>()!.Enabled = value; }

    /// <summary>Moves the places for nails and rings from this hand's bones to her bones of the same names.</summary>
    void TakeMounts()
    {
        foreach (var bone in Object.Children.ToArray())
        {
            if (bone.Get<SkinnedRenderer>() != null || girl.Dress.GetBone(bone.Name) is not { } hers) continue;
            foreach (var mount in bone.Children.ToArray())
            {
                if (hers.Children.FirstOrDefault(known => known.Name == mount.Name) is { } there)
                {
                    nails.Add((there, there.LocalPosition));
                    there.LocalPosition = mount.LocalPosition;
                    continue;
                }
                mount.SetParent(hers, Placement.KeepLocal);
                mounts.Add(mount);
                // A ring turns its head to where the skin is, and is as wide as the finger.
                if (mount.Find("skin") is not { } skin) continue;
                var next = hers.Children.First(child => child.Name.StartsWith("Bip001", StringComparison.Ordinal));
                mount.LocalRotation = Turn.Looking(next.LocalPosition, skin.LocalPosition);
                mount.LocalScale = new(skin.LocalPosition.Length());
            }
        }
    }

    /// <summary>Shows all of her again, with everything that is on her nails.</summary>
    public void ShowHer()
    {
        // Her own fingers are a little slimmer.
        const float slimmer = 0.95f;
        onHand.AddRange(nails.Select(nail => nail.Nail).Concat(mounts).Select(thing => (thing, thing.LocalPosition, thing.LocalRotation, thing.LocalScale)));
        Object.Active = false;
        HasFace = true;
        foreach (var set in hidden) set.IsActive = true;
        foreach (var (nail, place) in nails)
        {
            // On the large hand they lie nearer to the finger's end, and that of the thumb further round it.
            var along = Vector3.Normalize(nail.Parent!.LocalPosition);
            var isThumb = nail.Name == Thumb;
            nail.LocalPosition = Vector3.Transform(place + new Vector3(0, Above, 0), Turn.About(along, isThumb ? -ThumbLies : 0)) - along * Back;
            if (isThumb) nail.LocalRotation = Turn.About(along, -ThumbLies - ThumbLay);
            nail.LocalScale = new(Smaller);
        }
        foreach (var mount in mounts)
        {
            if (mount.Children.All(child => child.Name != "skin")) continue;
            mount.LocalPosition = mount.Parent!.Children.First(child => child.Name.StartsWith("Bip001", StringComparison.Ordinal)).LocalPosition * 0.7f;
            mount.LocalScale *= slimmer;
        }
    }

    /// <summary>Shows only the hand again.</summary>
    public void ShowHand()
    {
        Object.Active = true;
        HasFace = false;
        foreach (var set in hidden) set.IsActive = false;
        foreach (var (thing, place, rotation, scale) in onHand) (thing.LocalPosition, thing.LocalRotation, thing.LocalScale) = (place, rotation, scale);
        onHand.Clear();
    }

    /// <summary>All that has been done to her hand, as it sits on her own.</summary>
    public List<HandPiece> Done(VXNailControl nails)
    {
        if (Object.Active) ShowHer();
        var done = new List<HandPiece>();
        foreach (var nail in nails.GetItems(NailCategory.Shape).Where(nail => !nails.IsBare(nail.index)))
        {
            var place = girl.Dress.GetBone($"nail_{nail.index:D2}")!;
            var (finger, lay) = (place.Parent!.Name, Worn(nail));
            done.Add(new(finger, place.LocalPosition, place.LocalRotation, place.LocalScale, lay));
            // Only one hand has been painted: the other wears the same nails. Her hands mirror each other, and so does a nail its two halves:
            // turned round it fits.
            finger = finger.Replace(" L ", " R ");
            var along = Vector3.Normalize(girl.Dress.GetBone(finger)!.LocalPosition);
            var turned = Turn.About(Vector3.UnitY, 2 * float.RadiansToDegrees(MathF.Atan2(along.X, along.Z)));
            if (place.Name == Thumb) turned = Turn.About(along, 2 * ThumbLies) * turned;
            done.Add(new(finger, place.LocalPosition * new Vector3(-1, 1, 1), turned * place.LocalRotation, place.LocalScale, lay));
        }
        foreach (var ring in nails.GetItems(NailCategory.Ring))
        {
            var (mount, piece, number) = (ring.Object.Parent!, ring.index, ring.texture_index);
            done.Add(new(mount.Parent!.Name, mount.LocalPosition, mount.LocalRotation, mount.LocalScale, place => NailItemTag.CreateItemTag(NailCategory.Ring, piece, number, place)));
        }
        // It slides so far down that it lies before a long sleeve. There her hand is a little wider.
        const float slides = 0.018f, wider = 1.1f;
        var lies = Vector3.Normalize(girl.Dress.GetBone(RestingHand.Wrist)!.LocalPosition) * slides;
        foreach (var bracelet in nails.GetItems(NailCategory.Bracelets)) done.Add(new(RestingHand.Wrist, lies, Quaternion.Identity, new(wider), Worn(bracelet), RoundWrist: true));
        return done;
    }

    /// <summary>A nail and a bracelet each hang on a single bone. Without a skeleton the place itself stands for it.</summary>
    static Action<SceneObject> Worn(NailItemTag thing)
    {
        var (mesh, layers) = (thing.Nail!.Mesh, thing.Nail.Materials.Where(layer => layer.Color.A > 0).ToArray());
        return place => place.Add<SkinnedRenderer>(shown => (shown.Mesh, shown.SharedMaterials) = (mesh, layers));
    }

    public void ResumeSomeDress()
    {
        HasFace = true;
        foreach (var set in hidden) set.IsActive = true;
        if (girl.Shadow != null) girl.Shadow.Object.Active = true;
        foreach (var (nail, place) in nails) (nail.LocalPosition, nail.LocalRotation, nail.LocalScale) = (place, Quaternion.Identity, Vector3.One);
        foreach (var mount in mounts) mount.Destroy();
        Object.Destroy();
    }
}
