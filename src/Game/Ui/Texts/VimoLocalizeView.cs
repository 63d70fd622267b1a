using Quorvel;

namespace Game;

/// Puts a text, or a picture that differs from language to language, on the object's own words or image. Without a key
/// the words that stand there are the key.
public class VimoLocalizeView : GameView
{
    public string key = "";
    public bool resetImageSize = true;

    [Inject] VimoLanguageUpdateSingal updateSignal { get; set; } = null!;

    protected override void AddListeners() => updateSignal.AddListener(OnLocalize);
    protected override void RemoveListeners() => updateSignal.RemoveListener(OnLocalize);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnLocalize();
    }

    public virtual void OnLocalize()
    {
        if (key == "" && Get<Text>() is { } text) key = text.Content;
        if (key != "") value = VimoLocalization.Get(key);
    }

    public string value
    {
        set
        {
            if (value == "") return;
            if (Get<Text>() is { } text) text.Content = value;
            if (Get<Image>() is not { } image || Resources.Load<Sprite>(value) is not { } sprite) return;
            image.Sprite = sprite;
            if (resetImageSize) image.TakeNativeSize();
        }
    }
}
