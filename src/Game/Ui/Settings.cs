namespace Game;

public sealed class OpenSettingCommand(IModalityManager modalityManager) : PopupCommand(modalityManager, "GamePopups/SettingsModal");

/// <summary>A line of the settings that is on or off, with a picture or words for each.</summary>
public abstract class SettingToggleView : MainView, IClickHandler
{
    public SceneObject? _OnIcon, _OffIcon;
    public Text? _label;

    protected virtual string Words => "";

    [Inject] protected SoundManager soundManager { get; set; } = null!;

    protected abstract bool On { get; set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateLabel();
    }

    public void UpdateLabel()
    {
        if (!registeredWithContext) return;
        if (_OnIcon != null) _OnIcon.Active = On;
        if (_OffIcon != null) _OffIcon.Active = !On;
        if (_label != null) _label.Content = $"{Words} {(On ? "ON" : "OFF")}";
    }

    void IClickHandler.OnClicked(PointerEvent pointer) => OnClick();

    public void OnClick()
    {
        On = !On;
        UpdateLabel();
    }

    protected void Click(SoundLayer layer) => soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, layer);

    /// <summary>Switches sounds of one kind. A sound is heard at once when they come back on.</summary>
    protected void Switch(SoundLayer layer, bool on)
    {
        if (on) soundManager.UnMuteSoundLayer(layer);
        else soundManager.MuteSoundLayer(layer);
        if (on) Click(layer);
    }
}

public sealed class MusicToggleButtonView : SettingToggleView
{
    protected override string Words => "MUSIC";
    protected override bool On { get => !soundManager.IsLayerMuted(SoundLayer.Music); set => Switch(SoundLayer.Music, value); }
}

public sealed class SoundToggleButtonView : SettingToggleView
{
    protected override string Words => "SOUND";
    protected override bool On { get => !soundManager.IsLayerMuted(SoundLayer.Main); set => Switch(SoundLayer.Main, value); }
}

static class SettingsModal
{
    [Template("GamePopups/SettingsModal")]
    static SceneObject Popup() => Kit.Popup("SettingsModal", "txt_settings", Hue.Violet, 520, 410).Holding(
        Line<MusicToggleButtonView>("txt_music", "music").At(0, 62),
        Line<SoundToggleButtonView>("txt_sound", "sound").At(0, -50),
        Kit.Link("txt_grownups", "GrownUps").WhenClicked(OpenGrownUps).At(0, -148));

    /// <summary>Opens the page for grown-ups. The link to it has no colour or picture, so that no child looks for it.</summary>
    static void OpenGrownUps() => GameApplication.Instance!.ModalityManager.Add(new AppModalHandle("GamePopups/GrownUps"), isOverriding: true, isStacking: false);

    /// <summary>A line of the settings. All of it can be tapped.</summary>
    static SceneObject Line<T>(string text, string sign) where T : SettingToggleView, new()
    {
        return Kit.Picture("UI/panel_inner", 440, 92, more: image => image.Touchable = true).With<Flips>().With<T>(toggle =>
        {
            toggle.Object.Name = sign;
            toggle.Object.Add(State("on").Is(out toggle._OnIcon), State("off").Is(out toggle._OffIcon), Kit.Words(text, 34, 200, 60, words => words.Align = new(0, 0.5f)).At(-15, 0));
        });

        // Flat: it is no button of its own.
        SceneObject State(string state) => new(state,
            Kit.Picture("UI/circle", 68, 68, more: image => image.Color = Kit.Bright(Hue.Violet)).Add(Kit.Icon($"UI/sign_{sign}_{state}", 44)).At(-165, 0), Kit.Picture($"UI/toggle_{state}").At(145, 0));
    }
}
