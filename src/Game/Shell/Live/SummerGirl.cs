/*
 * Puts a summer suit on the role entity of a HerPicture once at start, then holds the size of her
 * head; Build makes the picture with this component on it, and Do plays one motion on her.
 */
namespace Game;

/// She herself, alive in a picture, in her summer suit.
public sealed class SummerGirl : Component
{
    public const string Suit = "summer_001_001";

    /// Among toys she has a toy's head.
    public float Head = 1;

    VimoRoleEntity Girl => Get<HerPicture>()!.Girl;

    public static SceneObject Build(float width, float height, Action<HerPicture> seen, float head = 1) =>
        HerPicture.Build(width, height, seen).With<SummerGirl>(girl => girl.Head = head);

    protected override void OnStart()
    {
        Girl.Dress.AddDressItem(Suit);
        Girl.Dress.SetDressItemsActiveByCategory("top", false);
        VimoRoot.GetInstance<ShapingRoleData>().SetDressColor(Girl, VimoRoot.GetInstance<GameGlobalData>().curRoleInfos.skincolor);
    }

    protected override void OnLateUpdate()
    {
        // Written again each frame, so another scale doesn't last. VimoRoleBody.HeadSize is the
        // floor: a smaller Head has no effect.
        if (Girl.Body.GetBone(VimoRoleBoneID.Head) is { } head) head.LocalScale = new(Math.Max(Head, VimoRoleBody.HeadSize));
    }

    public void Do(string clip) => Girl.Animation.Play(new VXAnimationData(clip, wrapMode: WrapMode.Once, assetsPath: "Motion"));
}
