namespace Game;

/// <summary>Switches all sound on or off.</summary>
public sealed class VimoScoundButton : TwoPictureButton
{
    protected override bool On => VimoAudio.IsOn;

    protected override void OnClick()
    {
        VimoAudio.IsOn = !VimoAudio.IsOn;
        UpdateSprite();
    }
}
