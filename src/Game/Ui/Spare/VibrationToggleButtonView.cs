namespace Game;

/// <summary>The setting for vibration. It is only remembered: nothing on a desktop can tremble.</summary>
public sealed class VibrationToggleButtonView : SettingToggleView
{
    protected override string Words => "VIBRATE";

    [Inject] SettingsStateModel settingsStateModel { get; set; } = null!;

    protected override bool On
    {
        get => settingsStateModel.VibrationOn();
        set
        {
            Click(SoundLayer.Main);
            settingsStateModel.ToogleVibration();
        }
    }
}
