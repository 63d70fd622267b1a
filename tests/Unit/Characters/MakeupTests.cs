/*
 * Paints, wipes and stores make-up on real girls and counts or compares the pixels of the sheets
 * on their materials. One test sends touches as signals through a camera and VimoMakeupControl,
 * others drive VimoMakeupControlPaint directly, and the last ones use ShapingRoleData and
 * MakeupRoleControl for whole faces. Cheek and lipstick share the head's sheet _LayerTex1, so many
 * checks ask whether a change to one kind leaves the pixels of the other alone. A category must be
 * chosen before its item, and an item before the first touch.
 */
using Game;
using Tests.Ui;

namespace Tests.Characters;

/// <summary>A finger on a real face, with a small box of make-up.</summary>
public sealed class MakeupTests : GameTest
{
    /// <summary>
    /// Replaces the game's make-up by three categories: two that paint on the same sheet and one
    /// that exchanges a texture. Any other category gives null from GetCategoryData, which the test
    /// of the whole face relies on.
    /// </summary>
    sealed class Box : IVimoMakeupData
    {
        /// <summary>
        /// Both kinds get the same sheet and brush and differ only in paintLayerId, by which their
        /// paint can be told apart when one is wiped.
        /// </summary>
        static VimoMakeupCategoryData Paint(VimoMakeupCategory category, int layer) => new()
        {
            Category = category, PaintLayer = VimoMakeupPaintLayer.Head_Layer1,
            PaintData = new VimoMakeupCategoryPaintData_PaintTexture { paintBrushPath = "brush/brush", BrushSize = new(60), paintLayerId = layer },
        };

        readonly VimoMakeupCategoryData[] categories =
        [
            Paint(VimoMakeupCategory.Cheek, 1), Paint(VimoMakeupCategory.Lipstick, 2),
            new() { Category = VimoMakeupCategory.Eyebrow, PaintLayer = VimoMakeupPaintLayer.EyeBrow, PaintData = new VimoMakeupCategoryPaintData_ChangeTexture() },
        ];

        public IReadOnlyList<VimoMakeupCategoryData> GetCategoryList() => categories;
        public VimoMakeupCategoryData? GetCategoryData(VimoMakeupCategory category) => Array.Find(categories, each => each.Category == category);
        public IReadOnlyList<VimoMakeupItemData>? GetItemList(VimoMakeupCategory category) => [new() { Category = category, m_Index = 3, m_TexturePath = "brush/brush" }];
        /// <summary>
        /// Only the head's first layer has a property to paint into; the eyebrow's layer gives an
        /// empty name.
        /// </summary>
        public string GetMaterialProperty(VimoMakeupPaintLayer layer) => layer == VimoMakeupPaintLayer.Head_Layer1 ? "_LayerTex1" : "";
    }

    /// <summary>
    /// The top eight bits of a pixel are its alpha, so anything not wholly transparent counts as
    /// painted.
    /// </summary>
    static int Painted(Picture sheet) => sheet.Pixels.Count(pixel => pixel >> 24 != 0);

    [Fact]
    public void Every_paint_of_the_game_has_its_picture_and_its_mask()
    {
        var makeup = new GameMakeupFaceData();
        foreach (var category in makeup.GetCategoryList())
        {
            // A mask is optional: an empty path skips this check, while a path that is given must
            // lead to a picture with something on it.
            if (category.PaintData is VimoMakeupCategoryPaintData_PaintTexture { paintMaskPath: not "" } how) Assert.True(Painted(Resources.Load<Picture>(how.paintMaskPath)!) > 0, how.paintMaskPath);
            foreach (var item in makeup.GetItemList(category.Category)!) Assert.True(Painted(Resources.Load<Picture>(item.m_TexturePath)!) > 0, item.m_TexturePath);
            foreach (var item in makeup.GetItemList(category.Category)!) Assert.True(Resources.Load<Sprite>(item.m_IconPaths[0]) != null, item.m_IconPaths[0]);
            Assert.True(Resources.Load<Sprite>(category.m_IconNormalPath) != null && Resources.Load<Sprite>(category.m_IconSelectedPath) != null, category.m_IconNormalPath);
        }
    }

    [Fact]
    public void The_finger_paints_her_face_and_each_kind_is_wiped_off_alone()
    {
        // Bound before the control is made, so that the control works with the small box.
        VimoRoot.BindValue<IVimoMakeupData>(new Box());
        var girl = NewGirl();
        var middle = girl.Head.Position + new Vector3(0, 0.06f, 0);
        // The camera stands 1.5 in front of her face and is turned by 180 degrees to look back at
        // it. At 15 degrees the view spans about 0.4 there, so small steps across the window stay
        // on her face.
        new SceneObject("Eye") { Tag = Camera.MainTag, LocalPosition = middle + new Vector3(0, 0, 1.5f), LocalAngles = new(0, 180, 0) }.With<Camera>(camera => camera.FieldOfView = 15).Enter();
        Steps(1);
        var control = new SceneObject("Makeup").With<VimoMakeupControl>().Enter();
        var makeup = control.Get<VimoMakeupControl>()!;
        makeup.Init(girl.Body);
        var heard = new List<string>();
        makeup.OnPaintCallback = heard.Add;
        var box = Get<IVimoMakeupData>();

        // One whole touch: choose category and item, press at a share of the window's width
        // measured from its middle, then let go. With across at -0.05 the finger lies at 0.45 of
        // the width.
        void Stroke(VimoMakeupCategory category, float across, string picture)
        {
            makeup.SetCategoryData(box.GetCategoryData(category)!);
            makeup.SetItemData(new() { Category = category, m_Index = 3, m_TexturePath = picture });
            Get<VimoMakeupPaintSignal>().Dispatch(Window.Size * new Vector2(0.5f + across, 0.5f), category);
            Get<VimoMakeupPaintEndSignal>().Dispatch(category);
        }

        Stroke(VimoMakeupCategory.Cheek, -0.05f, "UI/white");
        var sheet = (Picture)girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.GetTexture("_LayerTex1")!;
        var cheek = Painted(sheet);
        // Brushes are measured on a sheet of 512.
        var fine = sheet.Width / 512;
        // Brings the count back to a sheet of 512: at a width of 1024 fine is 2, and the pixels
        // are divided by 4. One dab of a brush of 60 can cover at most 60 times 60.
        Assert.InRange(cheek / (fine * fine), 100, 60 * 60);
        Stroke(VimoMakeupCategory.Lipstick, 0.05f, "UI/white");
        Assert.True(Painted(sheet) > cheek);
        Stroke(VimoMakeupCategory.Lipstick, 0.45f, "UI/white"); // beside her
        // Three strokes but two reports: the one beside her met no skin. A report is the category
        // and the index of the item.
        Assert.Equal(["Cheek_3", "Lipstick_3"], heard);

        // As quick as a finger can be: from temple to temple between two pictures.
        makeup.SetCategoryData(box.GetCategoryData(VimoMakeupCategory.Lipstick)!);
        makeup.SetItemData(new() { Category = VimoMakeupCategory.Lipstick, m_Index = 4, m_TexturePath = "UI/white" });
        // Two touches at 0.38 and 0.62 of the width with no end between them belong to one stroke,
        // so the way between them must be filled.
        foreach (var across in (float[])[-0.12f, 0.12f]) Get<VimoMakeupPaintSignal>().Dispatch(Window.Size * new Vector2(0.5f + across, 0.42f), VimoMakeupCategory.Lipstick);
        Get<VimoMakeupPaintEndSignal>().Dispatch(VimoMakeupCategory.Lipstick);
        var columns = Enumerable.Range(0, sheet.Width).Where(x => Enumerable.Range(0, sheet.Height).Any(y => sheet[x, y] >> 24 != 0)).ToList();
        Assert.InRange(columns.Count / fine, 200, 500);
        // No column may be missing: for columns 10 to 14 the count is 5, and 5 - 1 equals 14 - 10.
        // A gap would make the distance larger than the count.
        Assert.Equal(columns.Count - 1, columns[^1] - columns[0]);

        var brow = girl.Body.GetRenderer(VimoRoleRendererID.EyeBrow)!.Material!;
        var born = brow.MainTexture;
        makeup.SetCategoryData(box.GetCategoryData(VimoMakeupCategory.Cheek)!);
        Get<MakeupClearSignal>().Dispatch(VimoMakeupCategory.Eyebrow); // nothing to wipe there, and the cheek stays
        Assert.Same(born, brow.MainTexture);
        Get<MakeupClearSignal>().Dispatch(VimoMakeupCategory.Lipstick);
        // The lipstick goes although cheek is the chosen category, and the count returns to just
        // what the first stroke had left.
        Assert.Equal(cheek, Painted(sheet));
        Get<MakeupClearSignal>().Dispatch(VimoMakeupCategory.Cheek);
        Assert.Equal(0, Painted(sheet));
        makeup.Clear();
        Assert.Empty(Errors);
    }

    /// <summary>Cheeks and lips lie on one sheet, in one layer.</summary>
    [Fact]
    public void A_sponge_for_her_cheeks_leaves_her_lips_alone()
    {
        var makeup = new GameMakeupFaceData();
        var girl = NewGirl();
        var brush = new VimoMakeupControlPaint(girl.Body.GetRenderer(VimoRoleRendererID.Head)!, "_LayerTex1", makeup, useUv2: false, VXPaintMode.MixOrigin);
        // Asks for one kind on the common sheet; the cast holds only for categories that paint,
        // not for those that exchange a texture.
        bool Wears(VimoMakeupCategory kind) => brush.HasPaint((VimoMakeupCategoryPaintData_PaintTexture)makeup.GetCategoryData(kind)!.PaintData);
        void Paint(VimoMakeupCategory kind)
        {
            brush.OnCategoryItemChanged(makeup.GetItemList(kind)![0]);
            brush.PaintDirectly();
        }

        Paint(VimoMakeupCategory.Lipstick);
        // Counted before any cheek paint is there, as the measure for what must be left after the
        // sponge.
        var lips = Painted(brush.PaintKit.Canvas!);
        Assert.Equal((true, false), (Wears(VimoMakeupCategory.Lipstick), Wears(VimoMakeupCategory.Cheek)));
        Paint(VimoMakeupCategory.Cheek);
        brush.Wipe(makeup.GetCategoryData(VimoMakeupCategory.Cheek)!);
        Assert.Equal((true, false), (Wears(VimoMakeupCategory.Lipstick), Wears(VimoMakeupCategory.Cheek)));
        Assert.Equal(lips, Painted(brush.PaintKit.Canvas!));
    }

    /// <summary>Flags lie over all else. Only powder, roses and hearts would be gone below them.</summary>
    [Theory]
    [InlineData(VimoMakeupCategory.Painting, 0, true)]
    [InlineData(VimoMakeupCategory.Painting, 6, false)]
    [InlineData(VimoMakeupCategory.Painting, 7, false)]
    [InlineData(VimoMakeupCategory.Cheek,    1, false)]
    public void A_flag_makes_room_for_what_it_would_hide(VimoMakeupCategory kind, int index, bool stays)
    {
        var makeup = new GameMakeupFaceData();
        var brush = new VimoMakeupControlPaint(NewGirl().Body.GetRenderer(VimoRoleRendererID.Head)!, "_LayerTex1", makeup, useUv2: false, VXPaintMode.MixOrigin);
        // The grease goes on first and the other item over it; whether the grease outlasts that
        // depends on the item, not just on its category, as Painting 0 and 6 show.
        foreach (var item in (VimoMakeupItemData[])[makeup.GetItemList(VimoMakeupCategory.Grease)![0], makeup.GetItemList(kind)![index]])
        {
            brush.OnCategoryItemChanged(item);
            brush.PaintDirectly();
        }
        Assert.Equal(stays, brush.HasPaint((VimoMakeupCategoryPaintData_PaintTexture)makeup.GetCategoryData(VimoMakeupCategory.Grease)!.PaintData));
    }

    [Fact]
    public void A_whole_painted_face_comes_at_once()
    {
        var girl = NewGirl();
        var head = girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!;
        // Neither entry reaches the head's sheet: the eyebrow is no paint, and the box does not
        // know Eyecolor. An unknown category has to be passed over without an error.
        ShapingRoleData.SetAllMakeupData(girl, new Box(), [new() { m_CurMakeupCategory = VimoMakeupCategory.Eyebrow }, new() { m_CurMakeupCategory = VimoMakeupCategory.Eyecolor }]);
        Assert.Null(head.GetTexture("_LayerTex1"));
        ShapingRoleData.SetAllMakeupData(girl, new Box(), [new() { m_CurMakeupCategory = VimoMakeupCategory.Cheek, m_Index = 3 }, new() { m_CurMakeupCategory = VimoMakeupCategory.Eyelash, m_Index = 2 }]);
        Assert.True(Painted((Picture)head.GetTexture("_LayerTex1")!) > 0);
        // The box has no eyelashes either, yet index 2 brings eyelash_003: they do not depend on
        // its categories, and the names count from one.
        Assert.EndsWith("eyelash_003", girl.Body.GetRenderer(VimoRoleRendererID.Eyelash)!.Material!.MainTexture!.Name, StringComparison.OrdinalIgnoreCase);
        Assert.Empty(Errors);
    }

    /// <summary>Kept for her, and apart from that for a film.</summary>
    [Fact]
    public void A_painted_face_is_found_again()
    {
        // One pixel stands for the whole sheet, and null means that she has no sheet at all.
        static uint? Seen(VimoRoleEntity girl) => (girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.GetTexture("_LayerTex1") as Picture)?[1, 1];
        void Paint(VimoRoleEntity girl, uint color)
        {
            var sheet = new Picture(4, 4);
            sheet[1, 1] = color;
            girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.Set("_LayerTex1", sheet);
        }

        var girl = NewGirl();
        Paint(girl, 0xFF0000FF);
        MakeupRoleControl.SaveRoleMakeup(girl);
        Paint(girl, 0xFF00FF00);
        var film = MakeupRoleControl.SaveRoleMakeupForVideo(girl);
        // Saving an unchanged face again gives the same result; after the next coat of paint
        // nothing of it may be shared, so an older film keeps its own face.
        Assert.Equal(film, MakeupRoleControl.SaveRoleMakeupForVideo(girl));
        Paint(girl, 0xFFFF0000);
        Assert.Empty(film.Intersect(MakeupRoleControl.SaveRoleMakeupForVideo(girl)));

        var (later, filmed) = (NewGirl(), NewGirl());
        MakeupRoleControl.DealRoleMakeup(later);
        MakeupRoleControl.DealRoleMakeup(filmed, film);
        // Without a film the new girl gets the face kept by SaveRoleMakeup; with one she gets that
        // film's. The third colour was saved for another film and shows up on neither.
        Assert.Equal((0xFF0000FFu, 0xFF00FF00u), (Seen(later), Seen(filmed)));

        // Clearing takes the sheet off this girl and also empties what was kept, so the next girl
        // gets nothing. Her eyelashes and the film are untouched.
        MakeupRoleControl.ClearMakeupSaveTexture(later);
        var clean = NewGirl();
        MakeupRoleControl.DealRoleMakeup(clean);
        Assert.Null(Seen(later));
        Assert.Null(Seen(clean));
        Assert.NotNull(later.Body.GetRenderer(VimoRoleRendererID.Eyelash)!.Material!.MainTexture);
        MakeupRoleControl.DealRoleMakeup(clean, film);
        Assert.Equal(0xFF00FF00u, Seen(clean));
    }
}
