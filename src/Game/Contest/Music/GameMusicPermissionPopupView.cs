namespace Game;

/// Asks for leave to use the player's music.
public sealed class GameMusicPermissionPopupView : CommonGenericPopup
{
    SceneObject m_MessageAppleMusicGo = null!, m_MessageLocalMusicGo = null!;

    [Template("UIPrefabs/SelectMusicAppleMusicPermissionPopup")]
    static SceneObject Build()
    {
        var service = Kit.Lines("txt_song_allow_service", 32, 440, 130).At(0, 50);
        var library = Kit.Lines("txt_song_allow_library", 32, 440, 130).At(0, 50);
        return Kit.Popup<GameMusicPermissionPopupView>("SelectMusicAppleMusicPermissionPopup", "txt_song_title", more: popup =>
        {
            popup.m_MessageAppleMusicGo = service;
            popup.m_MessageLocalMusicGo = library;
            popup.ShowMessageForAppleMusic = true;
        }).Holding(service, library, Kit.GoButton<GameMusicPopupButton>("txt_permission_open_settings", GameMusicPopupButton.RequestPermission, width: 320).At(0, -100));
    }

    /// Otherwise for what lies on the device.
    public bool ShowMessageForAppleMusic
    {
        set
        {
            m_MessageAppleMusicGo.Active = value;
            m_MessageLocalMusicGo.Active = !value;
        }
    }

    protected override void OnButtonClickWithButtonName(string key) => CloseBtnClick();
}
