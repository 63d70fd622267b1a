/*
 * Lays two messages on the same spot and lets ShowMessageForAppleMusic choose which one is seen.
 * The button closes the popup through its key and, being a GameMusicPopupButton, also dispatches
 * that key as a MusicButtonSignal, so the request for leave is handled by whoever listens to it.
 */
namespace Game;

/// <summary>Asks for leave to use the player's music.</summary>
public sealed class GameMusicPermissionPopupView : CommonGenericPopup
{
    SceneObject m_MessageAppleMusicGo = null!, m_MessageLocalMusicGo = null!;

    [Template("UIPrefabs/SelectMusicAppleMusicPermissionPopup")]
    static SceneObject Build() => Kit.Popup<GameMusicPermissionPopupView>("SelectMusicAppleMusicPermissionPopup", "txt_song_title", more: popup =>
    {
        popup.Object.Holding(
            Kit.Lines("txt_song_allow_service", 32, 440, 130).At(0, 50).Is(out popup.m_MessageAppleMusicGo),
            Kit.Lines("txt_song_allow_library", 32, 440, 130).At(0, 50).Is(out popup.m_MessageLocalMusicGo),
            Kit.GoButton<GameMusicPopupButton>("txt_permission_open_settings", GameMusicPopupButton.RequestPermission, width: 320).At(0, -100));
        // Both messages lie at the same place, so one is chosen here; whoever opens the popup
        // without setting the property gets the one for the service.
        popup.ShowMessageForAppleMusic = true;
    });

    /// <summary>False: it asks for the songs that lie on the device.</summary>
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
