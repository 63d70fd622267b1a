namespace Game;

/// <summary>A button of the music popups. GameMusicControl, which looks for her song, hears of it too.</summary>
public sealed class GameMusicPopupButton : VimoUINormalButton
{
    public const string Close = "PickMusicClose", ByDevice = "PickMusicByDevice", ByAppleMusic = "PickMusicByAppleMusic", RequestPermission = "PickMusicRequestPermission";

    [Inject] MusicButtonSignal musicButtonSignal { get; set; } = null!;

    /// <summary>The cross in the corner has no key of its own.</summary>
    string selfName => ButtonKey ?? Close;

    protected override void OnClick()
    {
        base.OnClick();
        musicButtonSignal.Dispatch(selfName);
    }
}
