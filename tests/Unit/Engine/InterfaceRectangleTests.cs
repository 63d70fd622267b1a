/*
 * The place of a part is kept in two ways, as a local position and as a distance from its anchors,
 * and these tests change one side, or the parent, and check the other with numbers worked out by
 * hand. Positions follow at once, even in a tree that is on no stage; the canvas size and most
 * changes to a layout are looked at only after a step. The layout tests build a list of children,
 * enter it and compare the children's places as text, so the order of the children counts.
 */
namespace Tests.Engine;

public sealed class InterfaceRectangleTests : StageTest
{
    static SceneObject Part(string name, float width, float height, Action<Rectangle>? more = null) => new SceneObject(name).With<Rectangle>(rectangle =>
    {
        rectangle.Size = new(width, height);
        more?.Invoke(rectangle);
    });

    static SceneObject Screen(params ReadOnlySpan<SceneObject> children) => Canvas.Build("UI", 10, children).Enter();

    static Vector2 Flat(Vector3 place) => place.AsVector2();

    [Theory]
    [InlineData(1280, 720, 1365.333f, 768)]
    [InlineData(1920, 1080, 1365.333f, 768)]
    [InlineData(1024, 768, 1024, 768)]
    [InlineData(2560, 1080, 1820.444f, 768)]
    [InlineData(700, 700, 1024, 1024)]      // narrow windows get a higher canvas instead of a squeezed one
    public void The_canvas_is_as_wide_as_the_window_allows(int width, int height, float wide, float high)
    {
        // The canvas is 768 high and as wide as the window's shape asks: 768 x 1280 / 720 =
        // 1365.333. At 700 x 700 that would be less than 1024 wide, so the width stays at 1024 and
        // the height grows to 1024. The part in the upper right corner has to be seen at the very
        // corner of the window.
        var screen = Screen(Part("corner", 10, 10, part => part.PinTo(1, 1)));
        Window.Size = new(width, height);
        Steps(1);
        Assert.Equal(wide, screen.Rectangle!.Width, 0.01f);
        Assert.Equal(high, screen.Rectangle.Height, 0.01f);
        Assert.Equal(new(0.01f), screen.LocalScale);
        var corner = screen.Find("corner")!;
        Assert.Equal(wide / 2, corner.LocalPosition.X, 0.01f);
        var seen = screen.Get<Canvas>()!.Camera.ToScreen(corner.Position);
        Assert.Equal(width, seen.X, 0.05f);
        Assert.Equal(height, seen.Y, 0.05f);
    }

    /// <summary>Anchors, pivot, written position -> where the pivot is seen from the middle of a panel of 400 x 200.</summary>
    [Theory]
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 10, 20, 10, 20)]
    [InlineData(0, 0.5f, 0, 0.5f, 64, -164, -136, -164)]    // hangs on the left edge
    [InlineData(1, 1, 1, 1, -5, -5, 195, 95)]
    [InlineData(0, 0, 1, 1, 0, 0, 0, 0)]
    public void Positions_hang_on_the_anchors(float minX, float minY, float maxX, float maxY, float x, float y, float localX, float localY)
    {
        // The same whether it is placed before or after it gets its place in the tree.
        var before = new SceneObject("before").At(x, y).With<Rectangle>(part => (part.AnchorMin, part.AnchorMax) = (new(minX, minY), new(maxX, maxY)));
        var after = new SceneObject("after").With<Rectangle>(part => (part.AnchorMin, part.AnchorMax) = (new(minX, minY), new(maxX, maxY)));
        var panel = Part("panel", 400, 200).Add(before, after);
        after.Rectangle!.AnchoredPosition = new(x, y);
        foreach (var part in panel.Children)
        {
            // The panel's left edge is at -200, so 64 from it is -136; its upper right corner is
            // at 200, 100, so -5, -5 from there is 195, 95. Anchors that span the panel count from
            // its middle here, because the pivot is in the middle.
            Assert.Equal(new(localX, localY), Flat(part.LocalPosition));
            Assert.Equal(new(x, y), part.Rectangle!.AnchoredPosition);
        }
    }

    [Fact]
    public void Both_positions_follow_each_other()
    {
        var part = Part("part", 50, 50, rectangle => rectangle.PinTo(1, 0));
        var panel = Part("panel", 400, 200).Add(part);
        part.LocalPosition = new(30, 40, 7);
        // The anchor is the lower right corner at 200, -100: 30 - 200 = -170 and 40 + 100 = 140.
        // The depth of 7 belongs to the local position alone and must outlive each change.
        Assert.Equal(new(-170, 140), part.Rectangle!.AnchoredPosition);
        part.Rectangle.AnchoredPosition = new(-10, 10);
        Assert.Equal(new(190, -90, 7), part.LocalPosition);

        panel.Rectangle!.Size = new(600, 200);
        // Widening moves the anchor to 300, and the distance of -10 is kept. With the pivot in the
        // upper left corner places count from there, so the same anchor is at 600, -200.
        Assert.Equal(new(290, -90, 7), part.LocalPosition);
        Assert.Equal(new(-10, 10), part.Rectangle.AnchoredPosition);
        panel.Rectangle.Pivot = new(0, 1);
        Assert.Equal(new(590, -190, 7), part.LocalPosition);
        Assert.Equal(new(-10, 10), part.Rectangle.AnchoredPosition);
    }

    [Fact]
    public void A_stretched_part_keeps_its_margins()
    {
        var part = new SceneObject("part").With<Rectangle>();
        var panel = Part("panel", 400, 200).Add(part);
        // The margins are left, bottom, right and top: 400 - 10 - 30 = 360 and 200 - 20 - 40 =
        // 140. The middle moves by half the difference of opposite margins, -10 both ways.
        part.Rectangle!.Fill(10, 20, 30, 40);
        Assert.Equal(new(360, 140), part.Rectangle.Size);
        Assert.Equal(new(10, 20), part.Rectangle.OffsetMin);
        Assert.Equal(new(-30, -40), part.Rectangle.OffsetMax);
        Assert.Equal(new(-10, -10), Flat(part.LocalPosition));
        panel.Rectangle!.Size = new(500, 300);
        Assert.Equal(new(460, 240), part.Rectangle.Size);

        // A wanted size holds for now and goes on growing with the panel.
        part.Rectangle.Size = new(100, 100);
        panel.Rectangle.Size = new(510, 310);
        Assert.Equal(new(110, 110), part.Rectangle.Size);
    }

    [Fact]
    public void Who_changes_the_parent_may_keep_the_place_in_the_world()
    {
        var item = Part("item", 80, 80, part => part.PinTo(0, 1)).At(40, -40);
        var list = Part("list", 400, 200).Add(item).At(100, 50);
        var root = Part("root", 0, 0);
        Screen(list, root);
        var place = item.Position;
        item.SetParent(root);
        // The parents differ in place and size, so the local numbers have to change for the place
        // in the world to stay. Coming back gives the old distance of 40 from the anchor again.
        Assert.True(Vector3.Distance(place, item.Position) < 1e-4f);
        item.SetParent(list);
        Assert.True(Vector3.Distance(place, item.Position) < 1e-4f);
        Assert.Equal(40, item.Rectangle!.AnchoredPosition.X, 0.01f);
        // What is kept here is the distance from the anchor, not the local position of -160 it had
        // in the list. The root has no size, so its anchor is at 0 and both are 40.
        item.SetParent(root, Placement.KeepLocal);
        Assert.Equal(40, item.LocalPosition.X, 0.01f);
    }

    // ------------------------------------------------------------------ layouts

    static string Places(SceneObject parent) =>
        string.Join(" ", parent.Children.Where(child => child.Active && !child.Destroyed).Select(child => $"{child.LocalPosition.X:0},{child.LocalPosition.Y:0}"));

    static SceneObject List<T>(int count, Action<T> rules) where T : Layout, new()
    {
        // With the pivot in the upper left corner, places count to the right and, below zero,
        // downwards. The children differ in width, 40, 50, 60 and so on, so that it shows whether
        // a layout keeps their sizes.
        var list = Part("list", 320, 200, part => part.Pivot = new(0, 1)).With(rules);
        for (var i = 0; i < count; i++) list.Add(Part("item" + i, 40 + i * 10, 40));
        Screen(list);
        return list;
    }

    [Theory]
    [InlineData(GridRule.Flexible, 0, "50,-50 150,-50 250,-50 50,-150 150,-150")]
    [InlineData(GridRule.FixedColumns, 2, "50,-50 150,-50 50,-150 150,-150 50,-250")]
    [InlineData(GridRule.FixedRows, 2, "50,-50 150,-50 250,-50 50,-150 150,-150")]
    [InlineData(GridRule.FixedRows, 1, "50,-50 150,-50 250,-50 350,-50 450,-50")]
    public void A_grid_fills_row_by_row(GridRule rule, int count, string places)
    {
        // Places are the middles of the cells. Three cells of 100 fit into 320; two rows for five
        // children need three columns; a single row runs on beyond the edge. The grid gives its
        // children the size of a cell.
        var list = List<Grid>(5, grid => (grid.Cell, grid.Rule, grid.Count) = (new(100), rule, count));
        Assert.Equal(places, Places(list));
        Assert.All(list.Children, child => Assert.Equal(new(100), child.Rectangle!.Size));
    }

    [Fact]
    public void Padding_spacing_and_fit()
    {
        var list = List<Grid>(4, grid =>
        {
            (grid.Cell, grid.Rule, grid.Count, grid.Fits) = (new(100, 50), GridRule.FixedColumns, 2, true);
            (grid.Padding, grid.Spacing) = (new(10, 20, 30, 40), new(5, 6));
        });
        // The padding is left, bottom, right and top: the first middle is at 10 + 50 = 60 and 40 +
        // 25 = 65 down, the next ones 105 across and 56 down. The height is 20 + 40 for the
        // padding, 2 x 50 for the rows and 6 between them, 166.
        Assert.Equal("60,-65 165,-65 60,-121 165,-121", Places(list));
        Assert.Equal(166, list.Rectangle!.Height);
    }

    [Fact]
    public void A_layout_minds_only_who_is_there()
    {
        var list = List<Grid>(3, grid => grid.Cell = new(100));
        list.Children[0].LocalPosition = new(7, 7, 0);
        list.Children[1].LocalScale = new(2);
        Steps(2);
        Assert.Equal("7,7 150,-50 250,-50", Places(list));       // rows may be on their way somewhere

        // A child that leaves does start the layout again, and then the one moved by hand is put
        // back as well.
        list.Children[2].Active = false;
        Steps(1);
        Assert.Equal("50,-50 150,-50", Places(list));

        list.Get<Grid>()!.Enabled = false;
        list.Children[0].Destroy();
        Steps(2);
        Assert.Equal("150,-50", Places(list));                   // switched off: everybody stays
        list.Get<Grid>()!.Enabled = true;
        Assert.Equal("50,-50", Places(list));                    // switched on: at once

        // Moved away first, so that its return proves that the new size of the list started the
        // layout.
        list.Children[0].LocalPosition = default;
        list.Rectangle!.Size = new(500, 100);
        Steps(1);
        Assert.Equal("50,-50", Places(list));
    }

    [Fact]
    public void Rows_and_columns_keep_the_sizes_of_their_children()
    {
        // Widths of 40, 50 and 60 with gaps of 10 have their middles at 20, 75 and 140. The column
        // needs 3 x 40 + 2 x 10 = 140 of 200; an upright align of 0.75 leaves a quarter of the
        // spare 60 above, so the first middle is at 15 + 20 = 35.
        Assert.Equal("20,-20 75,-20 140,-20", Places(List<Row>(3, row => row.Spacing = new(10, 0))));
        Assert.Equal("160,-35 160,-85 160,-135", Places(List<Column>(3, column => (column.Spacing, column.Align) = (new(0, 10), new(0.5f, 0.75f)))));
    }
}
