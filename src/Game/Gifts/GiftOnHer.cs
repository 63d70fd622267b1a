namespace Game;

/// <summary>What would be a riddle by itself is shown on her: cut and colour on her own head, paint on her own face, what is painted on nails
/// on her finger.</summary>
sealed class GiftOnHer : Component
{
    // From far away with a narrow lens her nose stays small.
    const float Away = 6;
    const int Pixels = 240;

    // There is room for buns and braids. A cheek is seen with its eye, or it would be any skin.
    //                         from her head's joint        so high  turned
    static readonly Sight head  = new(new(0,      0.075f), 0.550f,  0),
                          face  = new(new(0,      0.080f), 0.260f,  0),
                          cheek = new(new(0.027f, 0.085f), 0.150f, 24);

    readonly record struct Sight(Vector2 Place, float High, float Turn);

    static readonly Color sky = Color.Hex("#BFE6FA");

    static int places;

    Sight sight;
    Action<VimoRoleEntity> change = null!;
    SceneObject? studio;

    /// <summary>What she has won on the beach, if it is for her hair or her face.</summary>
    public static void Show(Image image, XKRSummerBeachBounesItemData prize)
    {
        if (prize.Cut is { } cut) ShowCut(image, cut);
        if (prize.HairColor is { } color) ShowColor(image, color);
        var paintings = VimoRoot.GetInstance<IVimoMakeupData>().GetItemList(VimoMakeupCategory.Painting);
        if (paintings?.FirstOrDefault(painting => painting.ID == prize.BouneName) is { } won) ShowPaint(image, won);
    }

    /// <summary>Shows a haircut on her, in the colour that her hair has.</summary>
    public static void ShowCut(Image image, int cut) => Show(image, head, girl =>
    {
        HairSalonRoleControl.Cut(girl, $"hair_{cut:D3}_001");
        HairColorData.SetHairMaterial(girl, VimoRoot.GetInstance<GameGlobalData>().curRoleInfos.hairColorIndex);
    });

    public static void ShowColor(Image image, int color) => Show(image, head, girl =>
    {
        // Nothing covers what was painted on it.
        if (HairSalonRoleControl.IsPainted(girl)) girl.Dress.ResetDressItem([girl.Dress.GetDressItemsByCategory("hair").First().ItemHolder.id]);
        HairColorData.SetHairMaterial(girl, color);
    });

    /// <summary>Shows a face painting on her, without anything else that she has on her face.</summary>
    public static void ShowPaint(Image image, VimoMakeupItemData paint) => Show(image, paint.Category == VimoMakeupCategory.Grease ? cheek : face, girl =>
    {
        foreach (var sheet in (string[])["_LayerTex1", "_LayerTex2"]) girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.Set(sheet, null);
        ShapingRoleData.SetAllMakeupData(girl, VimoRoot.GetInstance<IVimoMakeupData>(), [new() { m_CurMakeupCategory = paint.Category, m_Index = paint.m_Index }]);
    });

    /// <summary>Puts a photograph of her in the place of the picture from the salon's shelf. Without a window that picture stays.</summary>
    static void Show(Image image, Sight sight, Action<VimoRoleEntity> change)
    {
        if (!Window.IsOpen) return;
        image.Object.Add<GiftOnHer>(photograph =>
        {
            photograph.sight = sight;
            photograph.change = change;
        });
    }

    public static void ShowNail(Image image)
    {
        var size = image.Rectangle.Width;
        image.Object.Add(Kit.Picture("UI/nail_category/fingers", size, size, more: fingers => fingers.Color = ShapingRoleData.SkinColor(VimoRoot.GetInstance<GameGlobalData>().curRoleInfos.skincolor)),
            Nail(-0.207f, 0.050f, 4), Nail(0.207f, 0.097f, -4));
        image.Sprite = Resources.Load<Sprite>("UI/circle");
        image.Color = sky;
        Frame(image, size);

        SceneObject Nail(float x, float y, float turned)
        {
            var nail = Kit.Picture("UI/white", size * 0.46f, size * 0.46f, more: nail => nail.Sprite = image.Sprite).At(size * x, size * y);
            nail.LocalAngles = new(0, 0, turned);
            return nail;
        }
    }

    /// <summary>It covers the picture's edge.</summary>
    static void Frame(Image image, float size) => image.Object.Add(Kit.Picture("UI/avatar_sky", size * 96 / 81, size * 96 / 81));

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
        girl.Object.LocalAngles = new(0, sight.Turn, 0);
        // Her hair falls into place.
        yield return null;
        yield return null;

        // The camera stands before her and looks back: its right is the world's left.
        var middle = girl.Head.Position + new Vector3(-sight.Place.X, sight.Place.Y, 0);
        var picture = Camera.Photograph(middle + new Vector3(0, 0, Away), middle, sight.High, Pixels, background: sky);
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
