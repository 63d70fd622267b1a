namespace Game;

/// What would be a riddle by itself is shown on her: cut and colour on her own head, what is painted on nails on her finger.
sealed class GiftOnHer : Component
{
    // From far away with a narrow lens her nose stays small. There is room for buns and braids.
    const float Away = 6, Seen = 0.55f, AboveNeck = 0.075f;
    const int Pixels = 240;

    static readonly Color sky = Color.Hex("#BFE6FA");

    static int places;

    Action<VimoRoleEntity> change = null!;
    SceneObject? studio;

    /// What she has won on the beach, if it is for her hair.
    public static void Show(Image image, XKRSummerBeachBounesItemData prize)
    {
        if (prize.Cut is { } cut) ShowCut(image, cut);
        if (prize.HairColor is { } color) ShowColor(image, color);
    }

    /// In the colour that she has, as the hairdresser does it.
    public static void ShowCut(Image image, int cut) => ShowHead(image, girl =>
    {
        girl.Dress.AddDressItem($"hair_{cut:D3}_001");
        HairColorData.SetHairMaterial(girl, VimoRoot.GetInstance<GameGlobalData>().curRoleInfos.hairColorIndex);
    });

    public static void ShowColor(Image image, int color) => ShowHead(image, girl =>
    {
        // Nothing covers what was painted on it.
        if (HairSalonRoleControl.IsPainted(girl)) girl.Dress.ResetDressItem([girl.Dress.GetDressItemsByCategory("hair").First().ItemHolder.id]);
        HairColorData.SetHairMaterial(girl, color);
    });

    /// In place of the picture that lies on the hairdresser's shelf. Without a window that one stays.
    static void ShowHead(Image image, Action<VimoRoleEntity> change)
    {
        if (Window.IsOpen) image.Object.Add<GiftOnHer>(photograph => photograph.change = change);
    }

    public static void ShowNail(Image image)
    {
        var size = image.Rectangle.Width;
        image.Object.Add(Kit.Picture("UI/nail_category/fingers", size, size, more: fingers => fingers.Color = ShapingRoleData.SkinColor(VimoRoot.GetInstance<GameGlobalData>().curRoleInfos.skincolor)),
            Nail(-0.205f, 0.130f, 4), Nail(0.205f, 0.214f, -4));
        image.Sprite = Resources.Load<Sprite>("UI/circle");
        image.Color = sky;
        Frame(image, size);

        SceneObject Nail(float x, float y, float turned)
        {
            var nail = Kit.Picture("UI/white", size * 0.40f, size * 0.40f, more: nail => nail.Sprite = image.Sprite).At(size * x, size * y);
            nail.LocalAngles = new(0, 0, turned);
            return nail;
        }
    }

    static void Frame(Image image, float size) => image.Object.Add(Kit.Picture("UI/avatar_sky", size * 96 / 84, size * 96 / 84));

    protected override void OnStart() => StartRoutine(Photograph());

    IEnumerator Photograph()
    {
        // Far below everything else, and away from each other.
        studio = new SceneObject("GiftOnHer") { LocalPosition = new(60 + places++ % 16 * 30, -300, 0) }.Enter();
        if (VimoRoot.GetInstance<ShapingRoleData>().MakeDouble(VimoRoot.GetInstance<VimoRoleControl>(), studio) is not { } girl) yield break;
        change(girl);
        girl.Animation.SetAnimatorController("MapAnimator");
        girl.Animation.Player.Play("com_standby");
        girl.Animation.Player.Frozen = true;
        girl.Animation.Player.SetShape?.Invoke("smile", 70);
        // Her hair falls into place.
        yield return null;
        yield return null;

        var face = girl.Body.GetBone(VimoRoleBoneID.Head)!.ToWorld(new(0, AboveNeck, 0));
        var picture = Camera.Photograph(face + new Vector3(0, 0, Away), face, Seen, Pixels, background: sky);
        var image = Get<Image>()!;
        image.Sprite = Sprite.From(CharacterAvatar.CutRound(picture));
        var size = Math.Max(image.Rectangle.Width, image.Rectangle.Height);
        image.Rectangle.Size = new(size);
        Frame(image, size);
        studio.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (studio != null) studio.Destroy();
    }
}
