namespace Game;

/// <summary>A sticker on the page. It stays where it is put; pulled off the page it is gone.</summary>
public sealed class StickerDragButton : VimoUIDragButton, IDragHandler
{
    /// <summary>The name of what it sticks to.</summary>
    const string Layer = "stickerLayer";

    Image? mainImage;
    Vector3 grip;

    /// <summary>How far beside the page the finger took hold of it, where it hangs over the edge. Until that finger has been on the page it only
    /// throws the sticker away by going further out.</summary>
    Vector2 beside;

    /// <summary>Its number on the sheet.</summary>
    public int Number;
    public Vector2 ImageSize { get; private set; }

    public Action OnDestorySticker = () => { };
    public Action<SceneObject> OnselectSticker = _ => { };

    [Template("sticker")]
    static SceneObject Template() => new SceneObject("sticker").With<Image>().With<StickerDragButton>(sticker =>
    {
        sticker.pressScale = null;
        sticker.m_DragTrans = sticker.Object;
    });

    public static StickerDragButton Create(int number)
    {
        var sticker = VimoLoad.InstantiateOrCreate<StickerDragButton>("sticker");
        sticker.SetMainImage(Resources.Load<Sprite>(CoverEditCategory.Sticker.GetItemSpritePath(number)));
        sticker.Number = number;
        return sticker;
    }

    public void SetMainImage(Sprite? sprite)
    {
        mainImage ??= Get<Image>()!;
        mainImage.Sprite = sprite;
        ImageSize = mainImage.TakeNativeSize().Rectangle.Size;
    }

    /// <summary>Whether a point of the screen lies on what it sticks to.</summary>
    bool colliderwithFreeDragRange(Vector2 screenPoint) => Lies(Object, screenPoint);

    public static bool Lies(SceneObject thing, Vector2 screenPoint) => LayerAround(thing).Contains(screenPoint);

    static Box LayerAround(SceneObject thing) =>
        thing.GetAbove<Canvas>() is { } canvas && canvas.Object.Find(Layer) is { Rectangle: { } layer } ? new FlatView(canvas.Camera).BoundsOf(layer) : default;

    /// <summary>Where it is touched it hangs from the finger, however quickly that moves on.</summary>
    void IDragHandler.OnTouched(PointerEvent pointer)
    {
        grip = Object.Position - pointer.World;
        var page = LayerAround(Object).Inside(new(ImageEditorPopup.BesidePage * Canvas.PixelsPerUnit));
        beside = pointer.Position - Vector2.Clamp(pointer.Position, page.Min, page.Max);
    }

    public override void OnVXDragMove(PointerEvent pointer)
    {
        if (!m_InDrag) return;
        m_DragTrans.Position = (pointer.World + grip) with { Z = m_DragTrans.Position.Z };
        if (colliderwithFreeDragRange(pointer.Position)) beside = default;
        else if (!colliderwithFreeDragRange(pointer.Position - beside)) OnDestorySticker();
    }

    public override void StopDrag(PointerEvent? pointer)
    {
        m_InDrag = false;
        OnButtonPress(false);
        // Its handle may have to stand elsewhere now.
        OnselectSticker(Object);
    }

    protected override void OnClick()
    {
        base.OnClick();
        OnselectSticker(Object);
    }

    protected override void OnButtonPress(bool pressed)
    {
        base.OnButtonPress(pressed);
        if (pressed) OnselectSticker(Object);
    }
}

/// <summary>One of the shelf's tabs.</summary>
public sealed class ImageEditorCategoryButton : CategoryButtonBase
{
    CoverEditCategory category;

    public CoverEditCategory Category => category;
    public Action<ImageEditorCategoryButton>? OnSelect;

    public static SceneObject Build(CoverEditCategory category, string icon, bool first)
    {
        SceneObject Tab(string picture, float aside) => Kit.Picture(picture).Add(Kit.Icon(icon, 58).At(-3, 0)).At(aside, 0);
        return new SceneObject($"Tab {category}").With<Image>(touch =>
        {
            touch.Alpha = 0;
            touch.Rectangle.Size = new(92, 84);
        }).With<ImageEditorCategoryButton>(tab =>
        {
            tab.category = category;
            tab.buttonId = $"Tab {category}";
            tab.pressScale = null;
            tab.defaultSelect = first;
            tab.Object.Add(Tab("UI/shelf_tab", 0).Is(out tab.normalState), Tab("UI/shelf_tab_open", -12).Is(out tab.selectState));
            tab.selectState.Active = false;
        });
    }

    protected override void SelectAction()
    {
        base.SelectAction();
        OnSelect?.Invoke(this);
    }
}
