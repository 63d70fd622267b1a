namespace Game;

/// <summary>The family's colours for buttons, panels and ribbons.</summary>
public enum Hue { Pink, Violet, Sky, Green, Teal, Gold, Red, Coral }

public enum ButtonSize { Small, Normal, Large }

/// <summary>Everything the interface is made of, a line each. Sizes are those of the thing itself, without its rim and shadow.
/// Words that begin with txt_ are looked up in the player's language; all others stand as they are.</summary>
public static partial class Kit
{
    public static readonly Color Ink = Color.Hex("#5A2A4E"), SoftInk = Color.Hex("#9A6F86");

    /// <summary>The dark shade of a colour, for the rim of white letters on it.</summary>
    public static Color Dark(Hue hue) => Color.Hex(hue switch
    {
        Hue.Pink => "#A3265C",
        Hue.Violet => "#4E2A98",
        Hue.Sky => "#1D6BA8",
        Hue.Green => "#2C7A22",
        Hue.Teal => "#0E6E77",
        Hue.Gold => "#A2560F",
        Hue.Coral => "#A83E1E",
        _ => "#9C1F33",
    });

    public static Color Bright(Hue hue) => Color.Hex(hue switch
    {
        Hue.Pink => "#FF5C93",
        Hue.Violet => "#9B6CF3",
        Hue.Sky => "#3FB2F7",
        Hue.Green => "#62CB3D",
        Hue.Teal => "#1FC2B7",
        Hue.Gold => "#FFB01F",
        Hue.Coral => "#FF8059",
        _ => "#FF5A5F",
    });

    static string Low(object name) => name.ToString()!.ToLowerInvariant();

    // ------------------------------------------------------------------ pictures

    /// <summary>A picture at its own size, or stretched as its borders allow. Fingers go through it.</summary>
    public static SceneObject Picture(string path, float width = 0, float height = 0, float margin = 0, Action<Image>? more = null) =>
        new SceneObject(path[(path.LastIndexOf('/') + 1)..]).With<Image>(image =>
        {
            image.Sprite = Resources.Load<Sprite>(path);
            image.Bleed = margin;
            image.Touchable = false;
            if (width > 0) image.Rectangle.Size = new(width, height);
            else image.TakeNativeSize();
            more?.Invoke(image);
        });

    public static Sprite? PanelPicture(Hue hue) => Resources.Load<Sprite>($"UI/panel_{Low(hue)}");

    public static SceneObject Panel(Hue hue, float width, float height) => Picture($"UI/panel_{Low(hue)}", width, height, 28, image => image.Touchable = true);

    /// <summary>A picture in its own shape. `size` is its longer side.</summary>
    public static SceneObject Icon(string path, float size) => Picture(path, more: image => FitInto(image, size));

    public static void FitInto(Image image, float size)
    {
        var own = image.TakeNativeSize().Rectangle.Size;
        image.Rectangle.Size = own * size / Math.Max(own.X, own.Y);
    }

    // ------------------------------------------------------------------ words

    /// <summary>One line of text, smaller when it doesn't fit.</summary>
    public static SceneObject Words(string text, float size = 28, float width = 400, float height = 44, Action<Text>? more = null)
    {
        var words = new SceneObject("Words").With<Rectangle>(part => part.Size = new(width, height)).With<Text>(words =>
        {
            words.Content = text;
            words.Size = size;
            words.LeastSize = size * 0.48f;
            words.Color = Ink;
            more?.Invoke(words);
        });
        return text.StartsWith("txt_", StringComparison.Ordinal) ? words.With<VimoLocalizeView>(view => view.key = text) : words;
    }

    /// <summary>A text of as many lines as it needs.</summary>
    public static SceneObject Lines(string text, float size = 28, float width = 400, float height = 120, Action<Text>? more = null) =>
        Words(text, size, width, height, words =>
        {
            words.Wraps = true;
            more?.Invoke(words);
        });

    /// <summary>White words with a rim, for buttons, ribbons and everything that calls out. `on` is the colour they lie on.</summary>
    public static SceneObject Label(string text, Hue on, float size = 34, float width = 400, float height = 60, Action<Text>? more = null) =>
        Words(text, size, width, height, words =>
        {
            (words.Color, words.FootColor, words.Outline) = (Color.White, Color.Lerp(Color.White, Bright(on), 0.22f), Dark(on));
            more?.Invoke(words);
        });

    /// <summary>A title on a ribbon.</summary>
    public static SceneObject Ribbon(string text, Hue hue = Hue.Pink, bool wide = false) =>
        Picture($"UI/ribbon_{Low(hue)}{(wide ? "_wide" : "")}").Add(Label(text, hue, 54, wide ? 520 : 326, 74).At(0, -2));

    // ------------------------------------------------------------------ buttons

    /// <summary>The green button that leads on. A screen has only one.</summary>
    public static SceneObject GoButton(string text, VimoUIButtonIDProperty key = default, ButtonSize size = ButtonSize.Normal, float width = 0, string sign = "") =>
        Button(Hue.Green, text, key, size, width, sign);

    /// <summary>The green button that leads on, of a class that does more than tell of its click.</summary>
    public static SceneObject GoButton<T>(string text, VimoUIButtonIDProperty key = default, ButtonSize size = ButtonSize.Normal, float width = 0, string sign = "") where T : VimoUINormalButton, new() =>
        Button<T>(Hue.Green, text, key, size, width, sign);

    /// <summary>A blue button for any other choice beside the GoButton.</summary>
    public static SceneObject SideButton(string text, VimoUIButtonIDProperty key = default, ButtonSize size = ButtonSize.Normal, float width = 0, string sign = "") =>
        Button(Hue.Sky, text, key, size, width, sign);

    public static SceneObject SideButton<T>(string text, VimoUIButtonIDProperty key = default, ButtonSize size = ButtonSize.Normal, float width = 0, string sign = "") where T : VimoUINormalButton, new() =>
        Button<T>(Hue.Sky, text, key, size, width, sign);

    /// <summary>A button with words, and a sign before them if one is named. The scene or popup hears its key, and the object is named
    /// after it.</summary>
    public static SceneObject Button(Hue hue, string text, VimoUIButtonIDProperty key = default, ButtonSize size = ButtonSize.Normal, float width = 0, string sign = "") =>
        Button<VimoUINormalButton>(hue, text, key, size, width, sign);

    static SceneObject Button<T>(Hue hue, string text, VimoUIButtonIDProperty key, ButtonSize size, float width, string sign) where T : VimoUINormalButton, new()
    {
        var (height, margin, letters, usual) = size switch { ButtonSize.Small => (50, 20, 30, 170), ButtonSize.Large => (92, 36, 54, 300), _ => (66, 26, 39, 230) };
        if (width == 0) width = usual;
        var signSize = sign == "" ? 0 : height * 0.6f;
        var label = Label(text, hue, letters, width - height * 0.6f - signSize * 1.2f, height - 8).At(0, 2);
        var button = Picture($"UI/button_{Low(hue)}{(size == ButtonSize.Normal ? "" : "_" + Low(size))}", width, height, margin, image => image.Rim = height * 0.2f).Add(label);
        if (sign != "") button.Add(Icon($"UI/sign_{sign}", signSize).At(0, 1).With<BesideWords>(beside => beside.Words = label.Get<Text>()!));
        return Named<T>(button, key, text);
    }

    /// <summary>A grey button in the place of one that can't be pressed yet. A tap on it makes `missing` hop, which has to be done first.</summary>
    public static SceneObject NotYet(string text, SceneObject missing, float width = 230) =>
        Picture("UI/button_grey", width, 66, 26, image => image.Touchable = true).Add(Words(text, 39, width - 40, 58, words => words.Color = Color.White).At(0, 2))
            .With<NotYetButton>(button => button.Missing = missing);

    /// <summary>A round button with a sign: home, settings, close, back, next, pause and so on.</summary>
    public static SceneObject RoundButton(string sign, VimoUIButtonIDProperty key = default) => RoundButton<VimoUINormalButton>(sign, key);

    /// <summary>The way to the town, in the upper left corner.</summary>
    public static SceneObject Home() => Corner(0, 1, RoundButton("home", VimoUIButtonID.Common_Back).At(65, -70));

    public static SceneObject RoundButton<T>(string sign, VimoUIButtonIDProperty key = default) where T : VimoUINormalButton, new() => Named<T>(Picture($"UI/round_{sign}"), key, sign);

    static SceneObject Named<T>(SceneObject button, VimoUIButtonIDProperty key, string otherwise) where T : VimoUINormalButton, new()
    {
        button.Name = key.Key ?? (key.ID == VimoUIButtonID.None ? otherwise : key.ID.ToString());
        return button.Pressable<T>(key);
    }

    /// <summary>Makes a button of any picture.</summary>
    public static SceneObject Pressable(this SceneObject picture, VimoUIButtonIDProperty key = default) => picture.Pressable<VimoUINormalButton>(key);

    static SceneObject Pressable<T>(this SceneObject picture, VimoUIButtonIDProperty key) where T : VimoUINormalButton, new()
    {
        picture.Get<Image>()!.Touchable = true;
        return picture.With<T>(button => (button.buttonId, button.pressSprite) = (key, PressedLook(picture.Get<Image>()!)));
    }

    /// <summary>Makes a thing the way on of its screen: it hops now and then, unless it pulses anyway, and a hand points at it when nobody does
    /// anything. Only one thing on a screen may do this.</summary>
    public static SceneObject Calls(this SceneObject button, bool hops = true) => button.With<Calling>(calling => calling.Hops = hops);

    static Sprite? PressedLook(Image image) =>
        image.Sprite is { } sprite && Resources.Exists<Sprite>($"UI/{sprite.Name}_pressed") ? Resources.Load<Sprite>($"UI/{sprite.Name}_pressed") : null;

    /// <summary>Does something when the button is clicked. Only for what concerns nobody but the place where the button is made.</summary>
    public static SceneObject WhenClicked(this SceneObject button, Action action)
    {
        button.Get<VimoUINormalButton>()!.OnClickEvent += _ => action();
        return button;
    }

    // ------------------------------------------------------------------ where things stand

    /// <summary>The canvas that holds the interface of a scene.</summary>
    public static SceneObject Screen(params ReadOnlySpan<SceneObject> parts)
    {
        var canvas = Canvas.Build("UI", 10, parts);
        canvas.Tag = "Canvas_UI";
        canvas.Get<Canvas>()!.Camera.Object.Tag = "UICamera";
        return canvas;
    }

    /// <summary>Keeps its parts at their distance from a corner or an edge of the screen: (0, 1) is the upper left.</summary>
    public static SceneObject Corner(float x, float y, params ReadOnlySpan<SceneObject> parts) =>
        new SceneObject($"Corner {x} {y}").With<Rectangle>(part => part.PinTo(x, y)).Add(parts);

    /// <summary>A picture that covers the screen, whatever its shape.</summary>
    public static SceneObject Background(string path) =>
        new SceneObject("Background").With<Rectangle>(part => part.Fill()).With<Image>(image =>
        {
            image.Sprite = Resources.Load<Sprite>(path);
            image.Touchable = false;
        }).With<CoversScreen>();
}

/// <summary>Keeps a picture's shape and lets what is too much hang over the edges.</summary>
public sealed class CoversScreen : Component
{
    int seen = -1;

    protected override void OnEnabled() => Fit();
    protected override void OnLateUpdate() => Fit();

    void Fit()
    {
        if (Object.Parent?.Rectangle is not { } screen || screen.SizeVersion == seen || Get<Image>() is not { Sprite: { } sprite } image) return;
        seen = screen.SizeVersion;
        image.Rectangle.PinTo(0.5f, 0.5f).Size = sprite.Size * Math.Max(screen.Width / sprite.Size.X, screen.Height / sprite.Size.Y);
    }
}

/// <summary>A sign that stands before a word, both together in the middle, in whatever language.</summary>
public sealed class BesideWords : Component
{
    public Text Words = null!;

    string seen = "";

    protected override void OnLateUpdate()
    {
        if (ReferenceEquals(seen, Words.Content)) return;
        seen = Words.Content;
        var sign = Object.Rectangle!.Width;
        var words = Math.Min(Words.PreferredWidth, Words.Rectangle.Width);
        var gap = sign * 0.2f;
        Object.SetLocal_X(-(words + gap) / 2);
        Words.Object.SetLocal_X((sign + gap) / 2);
    }
}
