/*
 * Builds a cover as a tree of scene objects and takes pictures of such trees. Build lays the parts
 * from back to front: wall or scene, title, her shadow, herself, and, once the cover is printed,
 * her name and the words. Words asks PlaceFor for a free spot for each block, which depends on her
 * cutout and on the blocks placed before. Print lends a page to a canvas of its own, takes the
 * picture, and gives the page back.
 */
namespace Game;

/// <summary>A cover as a piece of the interface, 410 by 512 units, and as a picture.</summary>
public static class CoverPage
{
    /// <summary>
    /// Ratio is the width over the height of the pictures. It is a little less than 410 / 512 =
    /// 0.8008, so a picture of the full height spans 408.9 units and loses about half a unit at
    /// either side.
    /// </summary>
    public const float Width = 410, Height = 512, Ratio = 0.7987013f;

    /// <summary>So wide are the walls; the page shows their middle.</summary>
    public const float WallWidth = 912;

    /// <summary>
    /// BelowTitle is the highest place for the upper edge of words, counted from the page's middle,
    /// not from its top.
    /// </summary>
    const float PaperEdge = 24, PaperFoot = 30, PaperHead = 96, InFrame = 0.895f, BelowTitle = 128;

    // ------------------------------------------------------------------ from below

    public static SceneObject Build(Cover cover)
    {
        var (frame, colors) = (cover.Frame, cover.Colors);
        var inside = new SceneObject("Inside");
        // A chosen scene replaces the wall and the white paper alike. That is why the later tests
        // for paper ask for the scene too.
        if (cover.Scene > 0) inside.Add(Filling("Scene", Resources.Load<Picture>(CoverEditCategory.BG.GetItemPicPath(cover.Scene)), Color.White));
        else if (frame.Paper) inside.Add(Plain(Color.Hex("#FFFBF4"), Width, Height), Window(cover));
        else inside.Add(Wall(frame, colors, Width));
        inside.Add(Title(frame, colors, cover.Scene > 0));
        inside.Add(Filling("Shadow", cover.Her.Shadow, Color.Lerp(colors.Deep, Color.Black, 0.45f).WithAlpha(0.5f)).At(7, -9));
        if (frame.Sticker) inside.Add(Filling("Edge", cover.Her.Edge, Color.White));
        inside.Add(Filling("Her", cover.Her.Picture, Color.White));
        // This strip lies over her, from -256 to -226, so she ends where the window ends at its
        // foot, while at the sides and above she may reach out of it.
        if (frame.Paper && cover.Scene == 0) inside.Add(Plain(Color.Hex("#FFFBF4"), Width, PaperFoot).At(0, (PaperFoot - Height) / 2));
        if (cover.Printed)
        {
            // On paper her name has a ground of its own.
            if (!frame.Paper || cover.Scene > 0) inside.Add(Foot(colors));
            inside.Add(Name(cover), Words(cover));
        }
        inside.Add(Filling("Gloss", Resources.Load<Picture>("Cover/gloss"), Color.White));
        // Without this the frame would lie on the words.
        if (cover.Edge > 0) inside.LocalScale = new(InFrame);
        return new SceneObject("Page", inside).With<Rectangle>(part => part.Size = new(Width, Height)).With<Mask>();
    }

    static SceneObject Plain(Color color, float width, float height) => new SceneObject("Plain").With<Image>(image =>
    {
        image.Color = color;
        image.Touchable = false;
        image.Rectangle.Size = new(width, height);
    });

    static SceneObject Filling(string name, Texture? picture, Color color, float width = Width, float height = Height, Box? part = null) => new SceneObject(name).With<RawImage>(image =>
    {
        image.Texture = picture;
        image.Color = color;
        image.Touchable = false;
        image.Part = part ?? Box.Unit;
        image.Rectangle.Size = new(width, height);
    });

    /// <summary>The middle part of a cover's wall, so many units wide and high.</summary>
    public static SceneObject Wall(CoverFrame frame, CoverColors colors, float width, float height = Height)
    {
        // Half the share of the wall that is seen. A width of 410 gives 410 / 912 / 2 = 0.225, so
        // the pictures are shown from 0.275 to 0.725 of their width, unstretched.
        var middle = width / WallWidth / 2;
        var wall = new SceneObject("Wall", Plain(colors.Ground, width, height));
        foreach (var layer in frame.Wall)
            wall.Add(Filling(layer.Form, Resources.Load<Picture>("Cover/wall_" + layer.Form), layer.Color(colors).WithAlpha(layer.Strength), width, height, new(new(0.5f - middle, 0), new(0.5f + middle, 1))));
        return wall;
    }

    /// <summary>On white paper the wall is a picture of its own; her hands may reach beyond it.</summary>
    static SceneObject Window(Cover cover)
    {
        // The window is 362 by 386 units with its middle at -33, so it reaches from -226 to 160.
        // The wall inside is moved by 33 the other way and thus stays in the middle of the page.
        var (wide, high) = (Width - 2 * PaperEdge, Height - PaperFoot - PaperHead);
        return new SceneObject("Window", Wall(cover.Frame, cover.Colors, Width).At(0, (PaperHead - PaperFoot) / 2))
            .With<Rectangle>(part => part.Size = new(wide, high)).With<Mask>().At(0, (PaperFoot - PaperHead) / 2);
    }

    /// <summary>The magazine's title. Her head may cover a part of it.</summary>
    public static SceneObject Title(CoverFrame frame, CoverColors colors, bool onScene = false)
    {
        // This is also the title's own colour on paper. Letters in it get the ink below them,
        // letters in another colour the deep tone, so that the lower copy, 4 units down, stands
        // out as an edge. A white title gets no light on top, where it wouldn't show.
        var strong = CoverColors.BehindHer(colors.Strong);
        var color = onScene ? Color.White : frame.Paper ? strong : colors.Title;
        SceneObject Letters(string path, Color tint) => Kit.Picture(path, more: image => image.Color = tint);
        var title = new SceneObject("Title",
            Letters("Cover/title", (onScene || color != strong ? colors.Deep : colors.Ink).WithAlpha(onScene ? 0.8f : 0.85f)).At(0, -4),
            Letters("Cover/title", color), Letters("Cover/title_light", Color.White.WithAlpha(color == Color.White ? 0 : 0.7f)));
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-188, 42, 0.9f), (172, 36, 1.1f), (190, -38, 0.6f)])
        {
            var glint = Letters("Cover/glint", Color.White).At(x, y);
            glint.LocalScale = new(size);
            title.Add(glint);
        }
        return title.At(0, Height / 2 - 66);
    }

    /// <summary>The page grows darker at its foot, so that white letters can be read there.</summary>
    static SceneObject Foot(CoverColors colors) =>
        Filling("Foot", Resources.Load<Picture>("Cover/wall_shade"), colors.Deep.WithAlpha(0.6f), Width, 170).At(0, 85 - Height / 2);

    /// <summary>The dark colour of the edge round bright letters.</summary>
    static Color EdgeOf(CoverColors colors) => new Tone(0.32f, 0.12f, Tone.Of(colors.Strong).Hue).Color;

    static SceneObject Name(Cover cover)
    {
        var (style, colors) = (cover.Frame.Name, cover.Colors);
        var called = VimoRoot.GetInstance<GameGlobalData>().HerName;
        var letters = Kit.Words(called, style == NameStyle.OnStroke ? 62 : 92, style == NameStyle.OnStroke ? 236 : 330, 110, words =>
        {
            words.LeastSize = 26;
            words.OutlineWidth = 0.11f;
            words.Lip = 0.05f;
            (words.Color, words.Outline) = style switch
            {
                NameStyle.Rimmed => (Color.White, colors.Strong),
                NameStyle.Golden => (Color.Hex("#FFC62E"), EdgeOf(colors)),
                NameStyle.Plain => (Color.White, colors.Deep),
                _ => (Color.White, (Color?)null),
            };
        });
        // CoverShootResultPopup looks for "Name", "Words", "Foot" and "Seal" by these names to let
        // them appear one by one, so a new name must be changed there too.
        var name = new SceneObject("Name");
        if (style == NameStyle.OnStroke) name.Add(Kit.Picture("Cover/stroke", more: image => image.Color = colors.Strong));
        // The letters alone are turned; the stroke behind them stays level.
        letters.LocalAngles = new(0, 0, style switch { NameStyle.OnStroke => 2, NameStyle.Golden => 5, _ => 0 });
        return name.Add(letters).At(-12, 64 - Height / 2);
    }

    // ------------------------------------------------------------------ words, which find their own places

    static SceneObject Words(Cover cover)
    {
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        // Blocks are placed in the order of the calls to Put, and an earlier one keeps its place
        // from the later ones: first the seal, then score or cheer, then the fans.
        var words = new SceneObject("Words");
        var taken = new List<Box>();
        var ink = cover.Scene > 0 ? Color.White : cover.Colors.Ink;

        SceneObject Line(string text, float size, float width, float height) => Kit.Words(text, size, width, height, line =>
        {
            line.Color = ink;
            line.LeastSize = size * 0.6f;
            if (cover.Scene > 0) (line.Outline, line.Lip) = (EdgeOf(cover.Colors), 0.04f);
        });

        // Gives the block the best free place, or leaves it off the cover when PlaceFor finds
        // none.
        void Put(SceneObject block, Vector2 size, float wished, bool left, float mayCover = 0.045f, float top = BelowTitle)
        {
            if (PlaceFor(cover, taken, size, wished, left, mayCover, top) is not { } place) return;
            // The box is kept with 4 units more on all sides, so the seal of 88 takes up 96 by 96
            // and the next block can't touch it.
            taken.Add(new(place - size / 2 - new Vector2(4), place + size / 2 + new Vector2(4)));
            words.Add(block.At(place.X, place.Y));
        }

        // The seal is golden at night and beside a white title, otherwise in the cover's strong
        // colour. Without a flag for the country it shows the one of "Flags/us".
        var seal = new SceneObject("Seal", Kit.Picture("Cover/seal", more: image => image.Color = cover.Frame.Night || cover.Colors.Title == Color.White ? Color.Hex("#FFC62E") : cover.Colors.Strong),
            Kit.Picture(CountryJsonData.Instance.GetRecordCountryIcon() is { Length: > 0 } flag ? flag : "Flags/us", 50, 34));
        seal.LocalAngles = new(0, 0, -8);
        seal.LocalScale = new(0.92f);
        // A sticker may touch the title; words may not.
        Put(seal, new(88), 96, cover.Frame.SealLeft, 0.3f, BelowTitle + 18);

        // Without a score, three stars and a cheer are wished for at the same height, on the side
        // across from the seal.
        if (record.PlayerLevelScore > 0)
            Put(new SceneObject("Score", Line(Kit.Mark(record.PlayerLevelScore), 42, 104, 44).At(0, 13),
                Kit.Picture("UI/white", 96, 21, more: image => (image.Sprite, image.Color) = (Resources.Load<Sprite>("UI/rounded"), cover.Colors.Strong)).At(0, -20),
                Kit.Words("txt_event_best", 15, 88, 20, label => label.Color = Color.White).At(0, -19)), new(104, 66), 20, !cover.Frame.SealLeft);
        else
            Put(new SceneObject("Cheer", Stars(cover.Colors.Strong).At(0, 17), Line("txt_video_cheer", 27, 104, 34).At(0, -8)), new(104, 58), 20, !cover.Frame.SealLeft);
        // The fans are wished for below the seal, on its side, and are left out while there are
        // none.
        if (record.CharacterFans > 0)
            Put(new SceneObject("Fans", Kit.Icon("UI/heart", 30).At(-42, 0), Line(Kit.Amount(record.CharacterFans), 25, 78, 32).At(16, 0)), new(112, 34), -52, cover.Frame.SealLeft);
        // The bars have a fixed place in the lower right corner and don't go through Put.
        words.Add(Kit.Picture("Cover/bars").At(Width / 2 - 38, 26 - Height / 2));
        return words;
    }

    static SceneObject Stars(Color color)
    {
        var stars = new SceneObject("Stars");
        for (var i = -1; i <= 1; i++) stars.Add(Kit.Picture("Particles/star", 22, 22, more: image => image.Color = color).At(i * 22, 0));
        return stars;
    }

    /// <summary>A free place for words at one of the two margins, as near to the wished height as she lets it. Null where they would hide
    /// her.</summary>
    static Vector2? PlaceFor(Cover cover, List<Box> taken, Vector2 size, float wished, bool left, float mayCover, float top)
    {
        // The highest cost stands for "nothing found yet".
        var best = (Cost: float.MaxValue, Place: default(Vector2));
        var edge = cover.Frame.Paper ? PaperEdge + 4 : 15;
        // Both margins are tried from -130 upwards in steps of 6, as long as the block's upper
        // edge stays within top. A score 66 high may have its middle at 95 at most, so its last
        // try is at 92.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var y = -130f; y <= top - size.Y / 2; y += 6)
            {
                var place = new Vector2(side * (Width / 2 - edge - size.X / 2), y);
                var box = new Box(place - size / 2, place + size / 2);
                // Her cutout is asked about a box when no earlier block lies in it. More than
                // mayCover of her hidden rules the place out, whatever its cost.
                if (taken.Exists(other => !other.And(box).Empty) || cover.Her.Covers(box) is var hidden && hidden > mayCover) continue;
                // Hiding 0.02 of her costs 0.08, as much as 40 units from the wished height or the
                // change to the other margin.
                var cost = 4 * hidden + MathF.Abs(y - wished) / 500 + (side < 0 == left ? 0 : 0.08f);
                // Of equal places the first one stays: the left margin before the right, the lower
                // before the higher.
                if (cost < best.Cost) best = (cost, place);
            }
        return best.Cost < float.MaxValue ? best.Place : null;
    }

    // ------------------------------------------------------------------ as a picture

    /// <summary>Takes a picture of a part of the interface that is so many units high. The part is moved to a canvas of its own for it, and back
    /// again.</summary>
    public static Picture Print(SceneObject page, float high, int width, int height)
    {
        // What the move changes is remembered here, for the finally block to restore even if the
        // picture fails.
        var (parent, place, scale) = (page.Parent, page.LocalPosition, page.LocalScale);
        var order = parent == null ? 0 : page.SiblingIndex;
        var table = Canvas.Build("Press", 0);
        table.LocalPosition = new(0, -500, 0);
        table.Enter();
        page.SetParent(table, Placement.KeepLocal);
        (page.LocalPosition, page.LocalScale) = (Vector3.Zero, Vector3.One);
        try
        {
            var eye = table.Get<Canvas>()!.Camera;
            eye.Background = Color.White;
            // The camera wants half the height in metres, while high is in units of the interface.
            eye.HalfHeight = high / Canvas.UnitsPerMetre / 2;
            return eye.TakePicture(width, height);
        }
        finally
        {
            // A page that had a parent must go back before the canvas is destroyed, or it would be
            // lost with it. One without a parent, such as Print builds from a cover, stays there
            // and goes with the canvas.
            if (parent != null)
            {
                page.SetParent(parent, Placement.KeepLocal);
                // The index counts among the parent's children, so it is set after the parent.
                page.SiblingIndex = order;
                (page.LocalPosition, page.LocalScale) = (place, scale);
            }
            table.Destroy();
        }
    }

    /// <summary>
    /// The page is built anew for each picture, so it has name and words if the cover is marked as
    /// printed by then.
    /// </summary>
    public static Picture Print(Cover cover, int width, int height) => Print(Build(cover), Height, width, height);
}
