namespace Game;

/// <summary>Tells her that the music is off, when she wants to choose a song.</summary>
public sealed class GameMusicMutePopupView : CommonGenericPopup
{
    [Template("UIPrefabs/SelectMusicMutePopup")]
    static SceneObject Build() => Kit.Popup<GameMusicMutePopupView>("SelectMusicMutePopup", "txt_song_title").Holding(
        Kit.Icon("UI/round_music_off", 150).At(0, 78),
        Kit.Lines("txt_song_muted", 32, 440, 90).At(0, -20),
        Kit.GoButton("txt_ok", VimoUIButtonID.Popup_Close, sign: "check").At(0, -116));
}
