/*
 * Lets a finished cover be decorated and prints the result back into its photograph. Edit takes
 * the photograph and rebuilds the page with its frame, its scattered things and its stickers;
 * after that, the shelf's buttons and the sticker handle call back into the popup. PhotoSelectDict
 * holds what is chosen in each category, while stickers live only as children of stickerPanel
 * until Keep writes them into the cover. Both ways of closing go through Keep, which does its work
 * once. Edit has to come first, because the shelf's changes need the photograph.
 */
namespace Game;

/// <summary>The cover lies on a table, and beside it a shelf with places, stickers, things that fly about, and frames. Every way out keeps
/// what she has made.</summary>
public sealed class ImageEditorPopup : VimoGenericPopupBase
{
    public const string Path = "cover_editor";

    /// <summary>
    /// The width follows from the height, so the page on the table has the proportions of
    /// CoverPage, and LayPage can fit it with one scale for both directions.
    /// </summary>
    const float PageHeight = 676, PageWidth = PageHeight * CoverPage.Width / CoverPage.Height;
    const float ShelfWidth = 304, ShelfHeight = 560, Smallest = 0.3f, Largest = 3;

    /// <summary>How high stickers lie that were only tapped: at both edges, in this order, beside her and only then on the title.</summary>
    static readonly float[] beside = [80, -55, -190, 260];

    /// <summary>How many units apart stickers must lie, or they would cover each other.</summary>
    const float Apart = 90;

    /// <summary>How far beside the page a sticker may be dragged before it is lost: a finger may shake.</summary>
    public const float BesidePage = 34;

    /// <summary>How much larger than the sticker its border is.</summary>
    const float Around = 1.1f;

    public SceneObject mainTexture = null!, editPanelBG = null!, m_LeftItemPanel = null!, stickerPanel = null!, mSelectBorder = null!;
    public Image decorateIamge = null!, coverImage = null!;
    public VimoScrollControl scrollControl = null!;
    public BoaderDragControl mBoaderDragControl = null!;

    /// <summary>
    /// Item numbers start at 1, and 0 means that nothing is chosen. Stickers have no entry, because
    /// many can lie on the page at once.
    /// </summary>
    readonly Dictionary<CoverEditCategory, int> PhotoSelectDict = new() { [CoverEditCategory.Cover] = 0, [CoverEditCategory.Dec] = 0, [CoverEditCategory.BG] = 0 };
    /// <summary>
    /// Null until the first tab is opened, which tells LoadItem that there is no old list to slide
    /// away.
    /// </summary>
    ImageEditorCategoryButton? m_curSelectCategoryButton;
    PhotoItemButton? curSelectItemButton;
    CoverShootPhotoView photo = null!;
    SceneObject? _mcurSelectSticker, page, print;
    /// <summary>
    /// Set by the first Keep that finds a cover and not set back, so one popup prints one time.
    /// </summary>
    bool kept;

    [Template(Path)]
    static SceneObject Template() => Presenter.Popup<ImageEditorPopup>(Path, popup =>
    [
        Cloth(),
        popup.Table().With<BesideShelf>(),
        Kit.Corner(1, 0.5f, new SceneObject("ShelfPlace", popup.Shelf().Is(out popup.m_LeftItemPanel)).At(-200, 42)),
        Kit.Corner(1, 0, Kit.GoButton("txt_done", "Done", sign: "check").Calls().At(-200, 48)),
    ]);

    /// <summary>The page, and round it what a shaking finger may touch.</summary>
    SceneObject Table()
    {
        // Starts hidden, until Lay gives it a picture. It takes no touches, so it can't keep a
        // finger from what lies below it.
        SceneObject Over(string name)
        {
            var over = new SceneObject(name).With<Rectangle>(part => part.Fill()).With<Image>(image => image.Touchable = false);
            over.Active = false;
            return over;
        }

        // Can't be seen, yet takes touches: a tap on it, on the page or up to 34 units beside it,
        // drops the choice of a sticker.
        var layer = new SceneObject("stickerLayer").With<Image>(touch =>
        {
            touch.Alpha = 0;
            touch.Rectangle.Size = new(PageWidth + 2 * BesidePage, PageHeight + 2 * BesidePage);
        }).With<PointerTrigger>();
        // Round the button its picture is empty.
        var handle = Kit.Picture("UI/round_replay", more: image => (image.Touchable, image.Reach) = (true, -8)).With<BoaderDragControl>().Is(out mBoaderDragControl);
        handle.Name = "Handle";
        mSelectBorder = Kit.Picture("UI/sticker_border", 100, 100).Add(handle);
        mSelectBorder.Active = false;
        return new SceneObject("Table",
            Kit.Picture("UI/shadow_box", PageWidth + 34, PageHeight + 34).At(0, -8).Is(out editPanelBG),
            layer,
            new SceneObject("Sheet").With<Rectangle>(part => part.Size = new(PageWidth, PageHeight)).Add(
                Over("Scattered").Is(out decorateIamge),
                Over("Frame").Is(out coverImage),
                new SceneObject("Stickers").With<Rectangle>(part => part.Fill()).Is(out stickerPanel)).Is(out mainTexture),
            mSelectBorder);
    }

    SceneObject Shelf()
    {
        var tabs = new SceneObject("Tabs").At(-ShelfWidth / 2 - 57, 0);
        ReadOnlySpan<(CoverEditCategory Category, string Icon)> kinds =
        [
            (CoverEditCategory.Sticker, "icon/Sticker_10"),
            (CoverEditCategory.Cover,   "icon/cover_1"),
            (CoverEditCategory.Dec,     "icon/style_2"),
            (CoverEditCategory.BG,      "icon/_1"),
        ];
        for (var i = 0; i < kinds.Length; i++) tabs.Add(ImageEditorCategoryButton.Build(kinds[i].Category, kinds[i].Icon, first: i == 0).At(0, (1.5f - i) * 92));
        return new("Shelf", tabs, Kit.ItemList(ShelfWidth, ShelfHeight).Is(out scrollControl).Framed(Hue.Violet));
    }

    /// <summary>The ground is calm and bright, so that the page is seen well.</summary>
    static SceneObject Cloth() => new SceneObject("Cloth", new SceneObject("Plain").With<Rectangle>(part => part.Fill()).With<Image>(image => (image.Color, image.Touchable) = (Color.Hex("#BFA3F1"), false)),
        Kit.Picture("UI/rays", 2000, 2000, more: image => image.Alpha = 0.5f).At(-230, 0)).With<Rectangle>(part => part.Fill()).With<Group>(group => group.Alpha = 0);

    // ------------------------------------------------------------------ opening

    protected override void OnWake()
    {
        base.OnWake();
        // Goes through the setter on purpose: with null it parks the border on the popup and hides
        // it.
        mCurSelectSticker = null;
        // Starts the shelf 400 units to the side, from where ShowMeumPanel slides it in.
        m_LeftItemPanel.SetLocal_X(400);
        foreach (var tab in Object.GetAll<ImageEditorCategoryButton>()) tab.OnSelect = OnCategoryButtonClick;
        mBoaderDragControl.OnDragMoveUpdate = ContrlSelectSticker;
        mBoaderDragControl.OnDrageEndCallBack = LetGoOfHandle;
        Object.Find("stickerLayer")!.Get<PointerTrigger>()!.On(PointerCall.Clicked, _ => mCurSelectSticker = null);
    }

    protected override void OnStart()
    {
        base.OnStart();
        ShowMeumPanel();
    }

    public override void ShowPopup()
    {
        Presenter.ShowGlass(Object, true, 0.2f);
        Find("Cloth")!.Get<Group>()!.FadeTo(1, 0.2f);
    }

    public void ShowMeumPanel() => m_LeftItemPanel.MoveX(0, 0.5f).With(Ease.OutBack);

    /// <summary>Lays a cover on the table. Whatever was put on it before is there again, and can be moved.</summary>
    public void Edit(CoverShootPhotoView shown)
    {
        // LayPage and ChangePhotoImage read this field, so it is set before anything is laid.
        photo = shown;
        var cover = shown.Cover!;
        PhotoSelectDict[CoverEditCategory.BG] = cover.Scene;
        Lay(CoverEditCategory.Dec, cover.Scattered);
        Lay(CoverEditCategory.Cover, cover.Edge);
        LayPage();
        foreach (var (number, place, size, turned) in cover.Stickers)
        {
            var sticker = StickerDragButton.Create(number);
            // Stick sets the scale back to one, so the kept place, size and angle must be given
            // after it. Nothing is chosen here, so the cover opens without a border.
            Stick(sticker);
            sticker.Object.LocalPosition = new(place, 0);
            sticker.Object.LocalScale = new(size);
            sticker.Object.LocalAngles = new(0, 0, turned);
        }
    }

    void LayPage()
    {
        // Both must go: the name and the words were moved from the page to the print, and
        // destroying the page alone would leave the old title lying there.
        if (page != null) page.Destroy();
        if (print != null) print.Destroy();
        page = CoverPage.Build(photo.Cover!);
        page.LocalScale = new(PageHeight / CoverPage.Height);
        EnterEdit(page);
        // What flies about lies before her, but not before her name.
        print = new SceneObject("Print").With<Rectangle>(part => part.Fill());
        mainTexture.Add(print);
        // Taking the frame's index pushes the frame up by one. From below, the order is then page,
        // scattered things, print, frame, stickers.
        print.SiblingIndex = coverImage.Object.SiblingIndex;
        page.Find("Name")!.SetParent(print);
        page.Find("Words")!.SetParent(print);
    }

    /// <summary>Lays a page on the table, below all that is stuck on it.</summary>
    public void EnterEdit(SceneObject target)
    {
        editPanelBG.Active = true;
        mainTexture.Add(target);
        target.SiblingIndex = 0;
    }

    // ------------------------------------------------------------------ the shelf

    void OnCategoryButtonClick(ImageEditorCategoryButton button)
    {
        if (button == m_curSelectCategoryButton) return;
        StartRoutine(LoadItem(button.Category));
        // Keep this after the start of the routine, since LoadItem looks at the field to learn
        // whether a list was open before.
        m_curSelectCategoryButton = button;
    }

    IEnumerator LoadItem(CoverEditCategory category)
    {
        const float below = -1700;
        // Held until the routine ends, so no second tab can be tapped while the list is half
        // changed.
        using var quiet = TouchLock.Hold(this);
        var grid = scrollControl.GridGroup.Object;
        // Scrolling is off while the grid is moved by hand, or both would set its place.
        scrollControl.ScrollRect.Enabled = false;
        if (m_curSelectCategoryButton != null)
        {
            yield return grid.MoveY(below, 0.3f);
            scrollControl.Clear();
            yield return null;
        }
        // The new items are filled in out of sight, and come into view only when the list is set
        // to its top.
        grid.SetLocal_Y(below);
        InitCategoryItems(category);
        yield return null;
        scrollControl.ScrollRect.Enabled = true;
        scrollControl.ScrollRect.StopMovement();
        scrollControl.ScrollRect.NormalizedPosition = new(0, 1);
        var order = 0;
        // Each item starts 0.03 seconds after the one before, but from the eighth on all start at
        // 0.21, so a long list doesn't keep her waiting.
        foreach (var item in grid.Children) item.GrowFrom(0.5f, 0.25f).With(Ease.OutBack).After(0.03f * Math.Min(order++, 7));
    }

    void InitCategoryItems(CoverEditCategory category)
    {
        // The old buttons were cleared with their list, so the reference must not outlive them.
        // The loop finds the chosen one again by its number.
        curSelectItemButton = null;
        var grid = scrollControl.GridGroup;
        grid.Rule = GridRule.Flexible;
        grid.SetInfo(category.GetGridInfo());
        // There is room for two columns, and they stand in the middle.
        grid.Padding = grid.Padding with { X = 0, Z = 0 };
        for (var n = 1; n <= category.GetCounts(); n++)
        {
            var item = PhotoItemButton.CreateItem(category, n, grid.Object);
            if (item is PhotoStickerItemButton sticker)
            {
                // Stickers are added with each tap, so they get their own callback. Other items
                // are switched on and off by OnItemButton.
                sticker.OnSelectSticker = OnSelectSticker;
                sticker.Reaches = place => StickerDragButton.Lies(Object, place);
            }
            else item.onItemClick = OnItemButton;
            if (PhotoSelectDict.GetValueOrDefault(category) != n) continue;
            item.Selected = true;
            curSelectItemButton = item;
        }
        scrollControl.InitSize();
        scrollControl.SetGridEnable(true);
    }

    /// <summary>Puts it on the page, or takes it off again if it is there.</summary>
    void OnItemButton(PhotoItemButton item)
    {
        // Tapping frame 2 while frame 1 is on unmarks 1 and lays 2. Tapping 2 again leaves nothing
        // chosen, and ChangePhotoImage then lays 0.
        var puts = item != curSelectItemButton;
        if (curSelectItemButton != null) curSelectItemButton.Selected = false;
        curSelectItemButton = puts ? item : null;
        item.Selected = puts;
        ChangePhotoImage(item);
        if (puts) VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
        else VimoAudio.PlaySound("sound_effect/take_off");
    }

    void ChangePhotoImage(PhotoItemButton item)
    {
        Lay(item.Category, item.Selected ? item.ItemIndex : 0);
        var cover = photo.Cover!;
        // Scene and edge go into the cover at once, because LayPage builds from it. Changing frame
        // 1 for frame 2 leaves `Edge > 0` true, so only the frame's picture changes; going from 0
        // to 1 lays the page anew.
        var before = (cover.Scene, cover.Edge > 0);
        (cover.Scene, cover.Edge) = (PhotoSelectDict[CoverEditCategory.BG], PhotoSelectDict[CoverEditCategory.Cover]);
        // The other place lies behind her, so the page is laid anew; and within a frame it is smaller.
        if (before != (cover.Scene, cover.Edge > 0)) LayPage();
    }

    void Lay(CoverEditCategory category, int n)
    {
        PhotoSelectDict[category] = n;
        // A place has no picture of its own on the table. Its number is noted here, and the page
        // itself shows it.
        if (category is not (CoverEditCategory.Dec or CoverEditCategory.Cover)) return;
        var image = category == CoverEditCategory.Dec ? decorateIamge : coverImage;
        image.Object.Active = n > 0;
        if (n == 0) return;
        VimoSprite.SetSprite(image, category.GetItemPicPath(n));
        image.Alpha = 0;
        image.FadeTo(1, 0.2f);
    }

    // ------------------------------------------------------------------ stickers

    void OnSelectSticker(StickerDragButton sticker)
    {
        // The place is sought before the sticker joins the panel, or it would be counted among its
        // own neighbours.
        var place = stickerPos(sticker.ImageSize);
        Stick(sticker);
        sticker.Object.LocalPosition = place;
        mCurSelectSticker = sticker.Object;
        sticker.Get<Image>()!.Wobble(0.44f, 2);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
    }

    void Stick(StickerDragButton sticker)
    {
        sticker.Object.SetParent(stickerPanel, Placement.KeepLocal);
        sticker.Object.LocalScale = Vector3.One;
        // Deleting works on the chosen sticker, so the one that was pulled off has to be chosen
        // first.
        sticker.OnDestorySticker = () =>
        {
            // Another finger may have chosen another sticker meanwhile.
            mCurSelectSticker = sticker.Object;
            OnStickerControlClickDelect();
        };
        sticker.OnselectSticker = chosen => mCurSelectSticker = chosen;
    }

    /// <summary>A place at the edge of the page where nothing is stuck yet, or least.</summary>
    Vector3 stickerPos(Vector2 size)
    {
        const float edge = 14;
        var places =
            from height in beside
            from side in (int[])[-1, 1]
            select new Vector3(side * ((PageWidth - size.X) / 2 - edge), height, 0);
        // Counts the stickers nearer than 90 units to each place and takes the lowest count; among
        // equals the first wins. A first sticker goes to the left at height 80. That place then
        // counts 1, so the next goes to the first place that still counts 0.
        return places.MinBy(place => stickerPanel.Children.Count(other => !other.Destroyed && Vector3.Distance(other.LocalPosition, place) < Apart));
    }

    public SceneObject? mCurSelectSticker
    {
        // Callers match with `is { }`, which looks at the bare reference only. The getter asks
        // with `!= null` first, so whatever that operator treats as null reaches them as a real
        // null.
        get => _mcurSelectSticker != null ? _mcurSelectSticker : null;
        set
        {
            _mcurSelectSticker = value;
            if (value != null) SetSlectBorderTran(value);
            else removeStickerBorder();
        }
    }

    void SetSlectBorderTran(SceneObject sticker)
    {
        // The chosen sticker comes to the front. Keep saves the children in this order, so the
        // stacking is the same when the cover is opened again.
        sticker.SiblingIndex = stickerPanel.Children.Count - 1;
        mSelectBorder.Active = true;
        // As a child of the sticker, the border moves, turns and grows with it. It must therefore
        // be taken off before the sticker is destroyed.
        mSelectBorder.SetParent(sticker, Placement.KeepLocal);
        mSelectBorder.LocalPosition = Vector3.Zero;
        mSelectBorder.LocalAngles = Vector3.Zero;
        mSelectBorder.LocalScale = new(Around);
        mSelectBorder.Rectangle!.Size = sticker.Rectangle!.Size;
        mBoaderDragControl.Lay(sticker);
    }

    void removeStickerBorder()
    {
        mSelectBorder.SetParent(Object, Placement.KeepLocal);
        mSelectBorder.Active = false;
    }

    /// <summary>Turns and sizes the chosen sticker as its handle is dragged.</summary>
    void ContrlSelectSticker(PointerEvent pointer, Vector2 startPos)
    {
        if (mCurSelectSticker is not { } sticker || Object.GetAbove<Canvas>() is not { } canvas) return;
        // The finger as seen from the sticker's middle, in pixels of the screen. Taking off the
        // last movement gives where it was before.
        var now = pointer.Position - canvas.Camera.ToScreen(sticker.Position).AsVector2();
        var (size, turn) = Follow(now - pointer.Movement, now, sticker.LocalScale.X);
        var handle = mBoaderDragControl.Object;
        // Read before the sticker changes, because the handle hangs below it and would be carried
        // along.
        var place = handle.Position;
        sticker.LocalScale = new(size);
        sticker.LocalAngles += new Vector3(0, 0, turn);
        mBoaderDragControl.Lay(sticker);
        // It stays under the finger.
        handle.Position = place + new Vector3(pointer.Movement / Canvas.PixelsPerUnit * Object.World.M11, 0);
    }

    void LetGoOfHandle()
    {
        if (mCurSelectSticker is not { } sticker) return;
        var handle = mBoaderDragControl.Object;
        var from = handle.LocalPosition;
        // Lays the handle only to learn where it belongs, then puts it back and lets it glide
        // there in 0.2 seconds.
        mBoaderDragControl.Lay(sticker);
        var place = handle.LocalPosition;
        handle.LocalPosition = from;
        handle.MoveTo(place, 0.2f).With(Ease.OutCubic);
    }

    /// <summary>From one place of the finger to the next, as seen from the sticker's middle: its new size, and degrees to turn it by.</summary>
    public static (float Size, float Turn) Follow(Vector2 before, Vector2 now, float size)
    {
        // From (100, 0) to (0, 200) at size 1, the distance doubles, so the size becomes 2 and the
        // turn 90 degrees. If both points lie in the middle, 0 / 0 is NaN, which Clamp would let
        // through, so the old size stays.
        var grown = now.Length() / before.Length() * size;
        if (!float.IsNaN(grown)) size = Math.Clamp(grown, Smallest, Largest);
        var turn = float.RadiansToDegrees(MathF.Atan2(before.X * now.Y - before.Y * now.X, Vector2.Dot(before, now)));
        return (size, turn);
    }

    /// <summary>Lets the sticker that was pulled off the page fall and vanish.</summary>
    void OnStickerControlClickDelect()
    {
        if (mCurSelectSticker is not { } sticker) return;
        // Frees the border before the sticker is destroyed, which would otherwise take it along.
        mCurSelectSticker = null;
        // What falls is a new picture on the popup. The sticker itself leaves the panel's count at
        // once, so closing during the fall doesn't save it.
        var falling = Kit.Picture(CoverEditCategory.Sticker.GetItemSpritePath(sticker.Get<StickerDragButton>()!.Number));
        Object.Add(falling);
        falling.Position = sticker.Position;
        falling.LocalScale = sticker.LocalScale;
        falling.MoveY(falling.LocalPosition.Y - 260, 0.4f).With(Ease.InBack);
        falling.TurnTo(new(0, 0, 70), 0.4f);
        falling.Get<Image>()!.FadeTo(0, 0.4f).With(Ease.InQuad).Then(falling.Destroy);
        VimoAudio.PlaySound("sound_effect/take_off");
        sticker.Destroy();
    }

    // ------------------------------------------------------------------ done

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "Done") CloseBtnClick();
        else base.OnButtonClickWithButtonName(key);
    }

    /// <summary>Prints the page as it is decorated now, in the photograph's place.</summary>
    void Keep()
    {
        if (kept || photo == null || photo.Cover is not { } cover) return;
        kept = true;
        // The border hangs on a sticker, and so inside what is printed. It has to go first, or it
        // would be in the photograph.
        mCurSelectSticker = null;
        foreach (var image in (ReadOnlySpan<Image>)[decorateIamge, coverImage])
        {
            // Lay fades pictures in over 0.2 seconds. Closing within that time would print them
            // half transparent, so the fade is ended at full strength.
            Tweens.Cancel(image.Object);
            image.Alpha = 1;
        }
        // Only the scattered things and the stickers are written here; scene and edge were written
        // when they were chosen.
        cover.Scattered = PhotoSelectDict[CoverEditCategory.Dec];
        cover.Stickers = [.. stickerPanel.Children.Where(child => !child.Destroyed).Select(child => new PlacedSticker(
            child.Get<StickerDragButton>()!.Number, child.LocalPosition.AsVector2(), child.LocalScale.X, child.LocalAngles.Z))];
        photo.Keep(CoverPage.Print(mainTexture, PageHeight, cover.Her.Picture.Width, cover.Her.Picture.Height));
    }

    public override void CloseBtnClick()
    {
        Keep();
        ClosePopup();
    }

    public override void ClosePopup()
    {
        // Catches closings that don't come through CloseBtnClick. After that method, this second
        // call finds `kept` set and returns.
        Keep();
        base.ClosePopup();
    }
}

/// <summary>Stands in the middle of what the shelf leaves free.</summary>
public sealed class BesideShelf : Component
{
    public const float Shelf = 456;
    const float Needed = 600;

    protected override void OnLateUpdate()
    {
        // On a canvas 956 wide, 500 are free, so the table shrinks to 500 / 600, about 0.83. From
        // 1056 on it keeps its full size. It is worked out in each late update, so it follows a
        // changing width.
        var free = Object.GetAbove<Canvas>()!.Object.Rectangle!.Width - Shelf;
        Object.LocalPosition = new(-Shelf / 2, 0, 0);
        Object.LocalScale = new(Math.Min(1, free / Needed));
    }
}
