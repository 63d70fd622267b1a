/*
 * Builds the shelf's items from templates and turns taps and drags into callbacks, which the
 * editor sets after CreateItem. A plain item reports itself through onItemClick, and the editor
 * decides whether that puts it on or takes it off. A sticker item instead makes a new
 * StickerDragButton each time and hands it over through OnSelectSticker, so it can be used again
 * and again.
 */
namespace Game;

/// <summary>Something on the editor's shelf: a place to be in, what flies about, a frame. Tapped, or pulled onto the page, it is there.</summary>
public class PhotoItemButton : VimoScrollDragButton
{
    CoverEditCategory category;
    int itemIndex;

    public SceneObject m_Selected = null!;
    public Image m_Icon = null!;
    public Action<PhotoItemButton> onItemClick = _ => { };

    public CoverEditCategory Category => category;
    public int ItemIndex => itemIndex;
    public bool Selected { get => m_Selected.Active; set => m_Selected.Active = value; }

    [Template("normale_clickbutton")]
    static SceneObject Template() => Build<PhotoItemButton>("normale_clickbutton", _ => { });

    /// <summary>
    /// `more` runs last, so a kind of button can replace what is set here, as the sticker sheet
    /// does with the part that is dragged.
    /// </summary>
    protected static SceneObject Build<T>(string name, Action<T> more) where T : PhotoItemButton, new()
    {
        var marker = Kit.Icon("UI/badge_check", 46);
        marker.Active = false;
        return new SceneObject(name).With<Image>(touch => touch.Alpha = 0).With<T>(button =>
        {
            button.Object.Add(new SceneObject("Icon").With<Image>(image => image.Touchable = false).Is(out button.m_Icon), Kit.Corner(1, 0, marker.At(-26, 26).Is(out button.m_Selected)));
            button.m_DefaultDragType = DragMoveType.Horizontal;
            button.m_DragTrans = button.Object;
            button.AutoBack = true;
            more(button);
        });
    }

    public static PhotoItemButton CreateItem(CoverEditCategory category, int n, SceneObject parent)
    {
        // The template depends on the category, so this may be a PhotoStickerItemButton, whose own
        // InitInfo then runs.
        var button = VimoLoad.InstantiateOrCreate<PhotoItemButton>(category.GetItemTemplate(), parent, VimoLoad.TransStayOption.Local);
        button.InitInfo(category, n, category.needNativeSize());
        return button;
    }

    public virtual void InitInfo(CoverEditCategory category, int n, bool native)
    {
        (this.category, itemIndex) = (category, n);
        Object.Name = $"{category}_{n}";
        Selected = false;
        VimoSprite.SetSprite(m_Icon, category.GetItemSpritePath(n), nativeSize: true);
        if (native) return;
        var (size, cell) = (m_Icon.Rectangle.Size, category.GetGridInfo().cellSize);
        // A picture of 200 by 100 in a cell of 100 by 100 is halved to 100 by 50. The outer Min
        // keeps small pictures from being enlarged.
        m_Icon.Rectangle.Size = size * Math.Min(1, Math.Min(cell.X / size.X, cell.Y / size.Y));
    }

    protected override void OnClick()
    {
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        onItemClick(this);
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        // Asked before the base class ends the drag.
        var given = IsGiven(pointer);
        base.OnVXDragEnd(pointer);
        // onItemClick switches, so dragging an item that is already on the page would take it off.
        // A drag may only put on.
        if (!given || Selected) return;
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
        onItemClick(this);
    }
}

/// <summary>A sheet of stickers that never ends: tapped, one flies to the page; pulled out, it lies where it is let go.</summary>
public sealed class PhotoStickerItemButton : PhotoItemButton
{
    const float stickerRatio = 0.8f;

    public Action<StickerDragButton> OnSelectSticker = _ => { };

    /// <summary>Whether a point of the screen lies over the page.</summary>
    public Func<Vector2, bool> Reaches = _ => false;

    /// <summary>
    /// Only the icon follows the finger; the button keeps its place in the grid.
    /// </summary>
    [Template("sticker_button")]
    static SceneObject Template() => Build<PhotoStickerItemButton>("sticker_button", button => button.m_DragTrans = button.m_Icon.Object);

    public override void InitInfo(CoverEditCategory category, int n, bool native)
    {
        base.InitInfo(category, n, native);
        m_Icon.Rectangle.Size *= stickerRatio;
    }

    protected override void OnClick()
    {
        base.OnClick();
        Make();
    }

    StickerDragButton Make()
    {
        var sticker = StickerDragButton.Create(ItemIndex);
        // The editor puts the sticker at a free place and chooses it. A drag then overrides that
        // place.
        OnSelectSticker(sticker);
        return sticker;
    }

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        // Undoes the 0.8 of the shelf and adds a tenth: 0.8 * 1.375 = 1.1.
        m_Icon.Object.ScaleTo(1 / stickerRatio * 1.1f, 0.15f);
    }

    /// <summary>Puts a sticker where it was let go on the page. The next one lies on the sheet already.</summary>
    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        // A drag that was cut off, slipped or ended beside the page makes no sticker.
        if (Lifted && pointer is { Cut: false, Slipped: false } && Reaches(pointer.Position))
        {
            var place = m_Icon.Object.Position;
            var sticker = Make();
            sticker.Object.Position = place;
            sticker.OnselectSticker(sticker.Object);
            GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
            m_Icon.Object.Position = Object.Position;
        }
        // Stops the growing begun in OnStartDarg, which could otherwise run on after the scale is
        // set back to one below.
        Tweens.Cancel(m_Icon.Object);
        base.OnVXDragEnd(pointer);
        m_Icon.Object.LocalScale = Vector3.One;
    }
}
