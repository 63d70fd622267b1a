namespace Game;

/// <summary>Puts a text, or a picture that differs from language to language, on the object's own words or image. Without a key
/// the words that stand there are the key.</summary>
public class VimoLocalizeView : GameView
{
    public string key = "";
    public bool resetImageSize = true;

    [Inject] VimoLanguageUpdateSingal updateSignal { get; set; } = null!;

    protected override void AddListeners() => updateSignal.AddListener(OnLocalize);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnLocalize();
    }

    public virtual void OnLocalize() => LocalizedThing.Localize(Object, ref key, resetImageSize);

    public string value { set => LocalizedThing.Show(Object, value, resetImageSize); }
}

/// <summary>Puts a text or picture of her language on a thing, for all views that do so.</summary>
static class LocalizedThing
{
    public static void Localize(SceneObject thing, ref string key, bool resetImageSize)
    {
        if (key == "" && thing.Get<Text>() is { } text) key = text.Content;
        if (key != "") Show(thing, VimoLocalization.Get(key), resetImageSize);
    }

    public static void Show(SceneObject thing, string value, bool resetImageSize)
    {
        if (value == "") return;
        if (thing.Get<Text>() is { } text) text.Content = value;
        if (thing.Get<Image>() is not { } image || Resources.Load<Sprite>(value) is not { } sprite) return;
        image.Sprite = sprite;
        if (resetImageSize) image.TakeNativeSize();
    }
}
