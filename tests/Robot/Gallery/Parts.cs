/*
 * Lays out one page of interface parts over a two-coloured background: buttons, fields, fills,
 * signs and a scrolling list, each group made by its own method. Picture, Words and Press are the
 * building blocks, and other galleries use them too. Each of them sets its defaults first and then
 * runs the caller's action, so a caller can overrule any of those defaults. Besides the page there
 * is a doll with a camera of her own, whose image appears on the page as a photograph.
 */
namespace Robot;

/// <summary>Every part of the interface once, with the game's own pictures.</summary>
static class Parts
{
    static readonly Color ink = Color.Hex("#5A2A4E");

    [Scene("gallery/parts")]
    static IEnumerable<SceneObject> Build()
    {
        var colours = new Picture(1, 2) { Name = "dusk" };
        (colours[0, 0], colours[0, 1]) = (Color.Hex("#FFD2DC").Packed, Color.Hex("#FFEFD8").Packed);
        // The camera draws into this target instead of the window, and Fills shows the same target
        // as a texture, so the doll is seen only inside the photograph's frame.
        var photograph = new RenderTarget(240, 180);
        var eye = Studio.Eye(new(0, 1.05f, 1.6f), 30);
        (eye.Get<Camera>()!.Target, eye.Get<Camera>()!.Background) = (photograph, Color.Hex("#9AD8FF"));
        yield return eye;
        var doll = Doll.Make(24).Build();
        Doll.Stand(doll);
        yield return doll;

        yield return Canvas.Build("UI", 10,
            new SceneObject("Background").With<Rectangle>(part => part.Fill()).With<RawImage>(image => image.Texture = colours),
            Buttons().At(-430, 230), Fields().At(-430, -170), Fills(photograph).At(20, 230), Signs().At(20, -150), List().At(450, 0));
    }

    // ------------------------------------------------------------------ what the page is made of

    public static SceneObject Picture(string path, float width = 0, float height = 0, float bleed = 0, Action<Image>? more = null)
    {
        // Add hands back the image and not its object, which is why the object is taken from it at
        // the end.
        var image = new SceneObject(path).Add<Image>(image =>
        {
            (image.Sprite, image.Bleed) = (Resources.Load<Sprite>(path), bleed);
            // The width alone decides: without one the sprite's own size is taken and a height is
            // ignored, so a caller who wants a size must give both.
            if (width > 0) image.Rectangle.Size = new(width, height);
            else image.TakeNativeSize();
            // Runs after sprite and size are set, so the action can replace either or read the
            // final size.
            more?.Invoke(image);
        });
        return image.Object;
    }

    /// <summary>
    /// Makes a text in a box of fixed size, in the ink colour unless the action sets another, as
    /// Press does with white.
    /// </summary>
    public static SceneObject Words(string text, float size, float width = 300, float height = 40, Action<Text>? more = null) =>
        new SceneObject("Words").With<Rectangle>(part => part.Size = new(width, height)).With<Text>(words =>
        {
            (words.Content, words.Size, words.Color) = (text, size, ink);
            more?.Invoke(words);
        });

    /// <summary>
    /// The colour is part of the sprite names: "green" loads UI/button_green and
    /// UI/button_green_pressed, so both must exist for a new colour. The grey sprite for an
    /// unusable button is shared by all colours.
    /// </summary>
    public static SceneObject Press(string colour, string text, Color outline, Action<Button>? more = null) =>
        Picture($"UI/button_{colour}", 190, 66, 26).With<Button>(button =>
        {
            button.PressedSprite = Resources.Load<Sprite>($"UI/button_{colour}_pressed");
            button.UnusableSprite = Resources.Load<Sprite>("UI/button_grey");
            // Runs once the sprites are set, so it can switch the button off, as "Soon" does, or
            // exchange a sprite.
            more?.Invoke(button);
        }).Add(Words(text, 35, 160, 50, words => (words.Color, words.Outline, words.LeastSize) = (Color.White, outline, 22)).At(0, 3));

    /// <summary>
    /// Two rows of buttons, the last one unusable to show the grey sprite, above one star in four
    /// states: plain, grey, glowing and faint.
    /// </summary>
    static SceneObject Buttons() => new SceneObject("Buttons").Add(
        Press("green", "Play", Color.Hex("#2C7A22")).At(-108, 75),
        Press("pink", "Dress up", Color.Hex("#A3265C")).At(108, 75),
        Press("sky", "Later on, perhaps", Color.Hex("#1D6BA8")).At(-108, -20),
        Press("green", "Soon", Color.Hex("#A8978F"), button => button.Usable = false).At(108, -20),
        Picture("UI/star").At(-150, -130),
        Picture("UI/star", more: image => image.Look = Look.Grey).At(-50, -130),
        Picture("UI/star", more: image => image.Look = Look.Glow).At(50, -130),
        Picture("UI/star", more: image => image.Alpha = 0.4f).At(150, -130));

    static SceneObject Fields()
    {
        // Label, hint, fill and knob are made beforehand because each is needed twice: the
        // component must refer to the very object that is also added as a child.
        var label = Words("", 30, 330, 50, words => words.Align = new(0, 0.5f));
        var hint = Words("Your name", 30, 330, 50, words => (words.Align, words.Alpha) = (new(0, 0.5f), 0.4f));
        // The fill lies over the track and leaves touches alone, as does the mark of a switch.
        var fill = Picture("UI/bar_fill_pink", more: image => image.Touchable = false);
        var line = Picture("UI/bar_track", 360, 32, 16);
        var knob = Picture("UI/slider_knob");
        return new SceneObject("Fields").Add(
            Picture("UI/field", 380, 66).With<InputField>(field =>
            {
                (field.Label, field.Hint, field.MostLetters) = (label.Get<Text>()!, hint, 14);
                field.Value = "Łucja Żółć";
            }).Add(hint, label).At(0, 120),
            Picture("UI/bar_track", 360, 32, 16).With<ProgressBar>(bar => (bar.Bar, bar.Value, bar.Margin) = (fill, 0.62f, 3)).Add(fill, Words("62 / 100", 24, more: words => (words.Color, words.Outline) = (Color.White, ink))).At(0, 45),
            line.With<Slider>(slider => (slider.Knob, slider.Value) = (knob, 0.3f)).Add(knob).At(0, -30),
            Switch(true).At(-70, -115), Switch(false).At(70, -115));
    }

    /// <summary>
    /// Makes a toggle from two pictures: the "off" picture is the ground and the mark with the "on"
    /// picture lies over it.
    /// </summary>
    static SceneObject Switch(bool on)
    {
        var mark = Picture("UI/toggle_on", more: image => image.Touchable = false);
        return Picture("UI/toggle_off").With<Toggle>(toggle =>
        {
            toggle.Mark = mark;
            // Sets the first state without telling listeners, since nobody has switched anything
            // yet.
            toggle.Set(on, tell: false);
        }).Add(mark);
    }

    static SceneObject Fills(Texture photograph)
    {
        // The same coin in each case; only the way of filling and the amount differ, so the two
        // round ones show 0.7 and 0.3 side by side.
        SceneObject Coin(ImageFill fill, float amount) => Picture("UI/coin", more: image => (image.Fill, image.Amount) = (fill, amount));
        return new SceneObject("Fills").Add(
            Coin(ImageFill.FromLeft, 0.6f).At(-150, 70), Coin(ImageFill.FromBottom, 0.6f).At(-50, 70), Coin(ImageFill.Round, 0.7f).At(50, 70), Coin(ImageFill.Round, 0.3f).At(150, 70),
            Picture("UI/sparkle", 384, 48, more: image => image.Fill = ImageFill.Tiled).At(0, -20),
            new SceneObject("Photograph") { LocalAngles = new(0, 0, 8) }.At(-120, -110).With<Image>(image => image.Rectangle.Size = new(120, 90)).Add(
                new SceneObject("Picture").With<Rectangle>(part => part.Fill(7, 7, 7, 7)).With<RawImage>(image => image.Texture = photograph)),
            new SceneObject("Turning").With<Turning>().Add(Picture("UI/rays", 150, 150), Picture("UI/trophy_gold", 90, 90, more: image => image.KeepsAspect = true),
                new SceneObject("Sparks").With<Particles>(sparks =>
                {
                    (sparks.Rate, sparks.Spread, sparks.Speed, sparks.Life, sparks.Size) = (12, 180, (40, 90), (0.6f, 1.2f), (8, 18));
                    (sparks.Texture, sparks.InWorld) = (Resources.Load<Picture>("UI/sparkle"), false);
                }), Picture("UI/badge_new").At(50, 40)).At(30, -110));
    }

    /// <summary>
    /// Turns the first child alone, so the rays must stay first under "Turning" while trophy,
    /// sparks and badge stand still. At 20 degrees for each unit of Clock.Time a full turn takes
    /// 18.
    /// </summary>
    sealed class Turning : Component
    {
        protected override void OnUpdate() => Object.Children[0].LocalAngles = new(0, 0, Clock.Time * 20);
    }

    static SceneObject List()
    {
        var content = new SceneObject("Content").With<Rectangle>(part =>
        {
            // With the pivot and the pin at the top edge, the content grows downwards as the
            // column fits its height to the rows, and the list begins at row 1.
            part.Pivot = new(0.5f, 1);
            part.PinTo(0.5f, 1).Size = new(340, 100);
        }).With<Column>(column => (column.Spacing, column.Padding, column.Align, column.Fits) = (new(0, 10), new(0, 14, 0, 14), new(0.5f, 1), true));
        // Twelve rows of 70 with eleven gaps of 10 need at least 950, more than the 648 of the
        // view, so there is something to scroll. Row 3 gets the picture of one's own row, and the
        // scores fall from 12480 to 6760.
        for (var place = 1; place <= 12; place++)
            content.Add(Picture(place == 3 ? "UI/row_own" : "UI/row", 330, 70, 16, image => image.Object.Name = "Row").With<Button>().Add(
                Words($"{place}", 28, 50, more: words => words.Alpha = 0.6f).At(-130, 0),
                Words("Emma", 28, 160, more: words => words.Align = new(0, 0.5f)).At(-10, 0),
                Words($"{13000 - place * 520}", 26, 100, more: words => words.Align = new(1, 0.5f)).At(95, 0)));
        return Picture("UI/panel_pink", 380, 680, 28).Add(
            new SceneObject("View").With<Rectangle>(part => part.Size = new(346, 648)).With<Mask>().With<Image>(image => image.Alpha = 0)
                .With<ScrollView>(view => (view.Content, view.Horizontal) = (content, false)).Add(content));
    }

    /// <summary>
    /// Three texts for outline, markup and shadow. The middle one alone has tags in it, and so it
    /// alone sets Marked; it wraps because it is longer than its box is wide.
    /// </summary>
    static SceneObject Signs() => new SceneObject("Signs").Add(
        Words("Perfect!", 96, 500, 110, words => (words.Color, words.Outline, words.OutlineWidth, words.Shadow) = (Color.White, Color.Hex("#F0408F"), 0.13f, Color.Hex("#5B1A52").WithAlpha(0.4f))).At(0, 60),
        Words("Point your <color=#F0408F>toes</color> and <b>smile</b>, then everybody will see how light you are.", 24, 330, 100, words => words.Wraps = words.Marked = true).At(0, -50),
        Words("Shadow", 40, 300, 50, words => (words.Color, words.Shadow) = (Color.White, Color.Hex("#5B1A52").WithAlpha(0.7f))).At(0, -130));
}
