namespace Game;

/// <summary>A text or picture in her language, as long as nobody changes that: for what doesn't stay on the screen.</summary>
public class GameUILocalizeView : Component
{
    public string key = "";
    public bool resetImageSize = true;

    protected override void OnEnabled() => OnLocalize();

    public virtual void OnLocalize() => LocalizedThing.Localize(Object, ref key, resetImageSize);

    public string value { set => LocalizedThing.Show(Object, value, resetImageSize); }
}
