namespace Game;

/// <summary>A window to the place of an apparatus, with her best score there.</summary>
public sealed class ContestSelectItemView : VimoUINormalButton
{
    public const float Width = 250, Height = 366;

    /// <summary>The picture reaches a little under the rim.</summary>
    public const float Inset = 10.5f;

    SceneObject window = null!, living = null!;

    /// <summary>Its name, below the picture: a hand that points there doesn't cover the girl.</summary>
    public SceneObject Plate = null!;
    Image shade = null!, rim = null!;
    Text best = null!;
    RawImage photo = null!;

    public ContestType m_ContestType { get; private set; }
    public Action<ContestSelectItemView>? Chosen;

    /// <summary>False at first, and again once something is chosen.</summary>
    public bool m_IsCanClick
    {
        get => Get<Image>()!.Touchable;
        set => Get<Image>()!.Touchable = value;
    }

    /// <summary>The name under which the publisher hears of this apparatus, and her record keeps it as her last one.</summary>
    public string GetFlurryKey() => m_ContestType == ContestType.Floor ? nameof(ContestType.Floor) : m_ContestType + "_unlocked";

    public static SceneObject Build(Apparatus apparatus, SceneObject timer) => new SceneObject(apparatus.Type.ToString())
        .With<Image>(touch =>
        {
            touch.Alpha = 0;
            touch.Touchable = false;
            touch.Rectangle.Size = new(Width, Height + 90);
        })
        .With<ContestSelectItemView>(item =>
        {
            item.m_ContestType = apparatus.Type;
            item.Object.Add(new SceneObject("Window",
                new SceneObject("Photograph").With<RawImage>(image =>
                {
                    image.Touchable = false;
                    image.Rectangle.Size = new(Width - 2 * Inset, Height - 2 * Inset);
                }).Is(out item.photo),
                new SceneObject("Living").Is(out item.living),
                Kit.Picture("UI/white", Width - 2 * Inset, Height - 2 * Inset, more: image => image.Color = Color.Hex("#5B2AA8").WithAlpha(0.22f)).Is(out item.shade),
                Kit.Picture("UI/window", Width, Height, 16).Is(out item.rim),
                item.BuildPlate(apparatus).At(0, -Height / 2 - 16).Is(out item.Plate),
                timer.At(Width / 2 - 44, Height / 2 - 40)).Is(out item.window));
        });

    SceneObject BuildPlate(Apparatus apparatus) => Kit.Picture("UI/panel_plain", Width - 6, 74, 16).Add(
        Kit.Words(apparatus.Name, 32, 166, 38, words => words.Align = new(0, 0.5f)).At(22, 14),
        Kit.Icon("UI/star", 28).At(-46, -17),
        Kit.Words("--", 26, 100, 32, words =>
        {
            words.Align = new(0, 0.5f);
            words.Color = Kit.SoftInk;
        }).At(24, -18).Is(out best),
        Kit.Icon(apparatus.Icon, 74).At(-99, 4));

    public string Best { set => best.Content = value; }

    /// <summary>As wide as the screen; the window shows its middle.</summary>
    public Picture Photograph
    {
        set
        {
            photo.Texture = value;
            photo.Part = Middle(value, photo.Rectangle.Size);
        }
    }

    static Box Middle(Texture picture, Vector2 size)
    {
        var half = size.X / size.Y * picture.Height / picture.Width / 2;
        return new(new(0.5f - half, 0), new(0.5f + half, 1));
    }

    /// <summary>The window becomes the hall: it grows over the whole screen, shows more and more, and gives way to what the eye has flown to
    /// meanwhile.</summary>
    public void GrowInto(SceneObject screen)
    {
        const float seconds = 0.6f, fading = 0.3f;
        if (photo.Texture is not { } texture) return;
        var (size, whole) = (photo.Rectangle.Size * (photo.Object.WorldScale.X / screen.WorldScale.X), screen.Rectangle!.Size);
        var grown = new SceneObject("Grown").With<RawImage>(image =>
        {
            image.Texture = texture;
            image.Touchable = false;
        });
        screen.Add(grown);
        grown.Position = Object.Position;
        var from = grown.LocalPosition;
        var picture = grown.Get<RawImage>()!;
        Tweens.Value(grown, 0, 1, seconds, part =>
        {
            grown.LocalPosition = from * (1 - part);
            picture.Rectangle.Size = Vector2.Lerp(size, whole, part);
            picture.Part = Middle(texture, picture.Rectangle.Size);
        }).With(Ease.InOutCubic);
        picture.FadeTo(0, fading).After(seconds - fading / 2).Then(grown.Destroy);
    }

    /// <summary>Lets this apparatus be chosen. One that isn't open yet lies in the dark.</summary>
    public void Open(bool open)
    {
        m_IsCanClick = open;
        if (!open) shade.FadeTo(0.6f, 0.3f);
    }

    /// <summary>Shows her performing in this window.</summary>
    public void Wake(SceneObject picture)
    {
        picture.SetParent(living, Placement.KeepLocal);
        picture.LocalPosition = Vector3.Zero;
        Show(awake: true);
    }

    /// <summary>Larger and golden is the window in which she performs, and in the end the one that was chosen.</summary>
    public void Show(bool awake)
    {
        shade.Object.Active = !awake;
        rim.Sprite = Resources.Load<Sprite>(awake ? "UI/window_gold" : "UI/window");
        window.ScaleTo(awake ? 1.07f : 1, 0.3f).With(Ease.OutBack).InRealTime();
    }

    /// <summary>Without the usual sound of buttons: the hall claps.</summary>
    protected override void OnClick() => Chosen?.Invoke(this);
}
