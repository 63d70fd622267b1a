namespace Game;

public static partial class Kit
{
    /// <summary>A row of a table. Her own is golden.</summary>
    public static SceneObject Row(float width, bool own, params ReadOnlySpan<SceneObject> parts) =>
        Picture(own ? "UI/row_own" : "UI/row", width, 68, 16, image => (image.Touchable, image.Object.Name) = (true, "Row")).Add(parts);

    /// <summary>A list of rows below each other, as many as there are.</summary>
    public static SceneObject Table(float width, float height) => Scrolling(width, height, horizontal: false,
        new SceneObject("Content").With<Rectangle>().With<Column>(column =>
        {
            column.Spacing = new(0, 10);
            column.Padding = new(0, 8, 0, 8);
            column.Align = new(0.5f, 1);
            column.Fits = true;
        }));

    /// <summary>A list for hundreds of lines, of which only those in view exist. What leaves a list on a panel fades away.</summary>
    public static SceneObject LongList(float width, float height, bool fades = true) =>
        Scrolling(width, height, horizontal: false, new SceneObject("Content").With<Rectangle>(), fades).With<LongList>();

    /// <summary>A list of items that can be pulled out: a finger along the list scrolls, across it lifts one. They stand in so many columns, or rows
    /// if the list lies. What leaves a list on a panel fades away.</summary>
    public static SceneObject ItemList(float width, float height, bool horizontal = false, int lines = 1, float cell = 104, float gap = 14, bool fades = true) =>
        Scrolling(width, height, horizontal, new SceneObject("Content").With<Rectangle>().With<Grid>(grid =>
        {
            grid.Cell = new(cell);
            grid.Spacing = new(gap);
            grid.Padding = new(gap);
            grid.Rule = horizontal ? GridRule.FixedRows : GridRule.FixedColumns;
            grid.Count = lines;
            grid.Fits = true;
            grid.Align = new(horizontal ? 0 : 0.5f, horizontal ? 0.5f : 1);
        }), fades).With<VimoScrollControl>();

    static SceneObject Scrolling(float width, float height, bool horizontal, SceneObject content, bool fades = true)
    {
        var rectangle = content.Rectangle!;
        rectangle.Pivot = horizontal ? new(0, 0.5f) : new(0.5f, 1);
        rectangle.PinTo(rectangle.Pivot.X, rectangle.Pivot.Y).Size = new(width, height);
        var list = new SceneObject("List").With<Rectangle>(part => part.Size = new(width, height)).With<Mask>().With<Image>(image => image.Alpha = 0)
            .With<ScrollView>(view =>
            {
                view.Content = content;
                view.Horizontal = horizontal;
                view.Vertical = !horizontal;
            });
        if (!fades) return list.Add(content);
        return horizontal ? list.Add(content, Corner(0, 0.5f, Fade(height, 90).At(8, 0)), Corner(1, 0.5f, Fade(height, -90).At(-8, 0)))
            : list.Add(content, Corner(0.5f, 1, Fade(width, 0).At(0, -8)), Corner(0.5f, 0, Fade(width, 180).At(0, 8)));
    }

    /// <summary>Puts a panel round a list, just large enough.</summary>
    public static SceneObject Framed(this SceneObject list, Hue hue)
    {
        var edge = list.Get<ScrollView>()!.Horizontal ? new Vector2(30, 20) : new(20, 30);
        var size = list.Rectangle!.Size + 2 * edge;
        list.Rectangle.Fill(edge.X, edge.Y, edge.X, edge.Y);
        return Panel(hue, size.X, size.Y).Add(list);
    }

    /// <summary>Lies over a panel's edge, so that lines which scroll out of it fade away.</summary>
    static SceneObject Fade(float length, float turned)
    {
        var fade = Picture("UI/list_fade", length, 18);
        fade.LocalAngles = new(0, 0, turned);
        return fade;
    }

    /// <summary>A tile with a picture, to be pulled out of a list that stands or lies.</summary>
    public static SceneObject Item(string picture, bool fromLyingList = false) => Item<VimoScrollDragButton>(picture, fromLyingList);

    public static SceneObject Item<T>(string picture, bool fromLyingList = false, Action<T>? more = null) where T : VimoScrollDragButton, new()
    {
        var item = Picture("UI/cell", 104, 104, 16, image => image.Touchable = true).Add(Icon(picture, 76));
        item.Name = picture[(picture.LastIndexOf('/') + 1)..];
        return item.With<T>(button =>
        {
            button.m_DefaultDragType = fromLyingList ? DragMoveType.Vertical : DragMoveType.Horizontal;
            more?.Invoke(button);
        });
    }

    /// <summary>Shows whether an item, or anything else on a tile, is chosen.</summary>
    public static void MarkChosen(this SceneObject tile, bool chosen) => tile.Get<Image>()!.Sprite = Resources.Load<Sprite>(chosen ? "UI/cell_selected" : "UI/cell");
}
