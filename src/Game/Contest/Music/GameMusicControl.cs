/*
 * Takes the player from a tap on the music button to a song of their own, and back to the hall's
 * tune when that song can't be played. The tap starts a routine that checks connection, plugin,
 * permission and subscription before a popup opens; button names then arrive through
 * musicButtonSignal and the chosen song through pickedSongSignal. The choice lives in contestData
 * as havePickedSong and pickedSongInfo, which the playback methods of this class read to choose
 * between musicManager and the hall's tune. Permissions are flags in musicData, so a check has to
 * finish before its flag is read.
 */
namespace Game;

/// <summary>Lets her choose a song of her own for the show, where the machine has any. It is asked for leave first.</summary>
public sealed partial class GameMusicControl : GameView
{
    /// <summary>
    /// Holds whether leave was granted at the last check, not whether it was asked for: a refusal
    /// stores false.
    /// </summary>
    const string RecordKey_Music_Permission_Asked = "music_permission_asked";

    [Inject] MusicManager musicManager { get; set; } = null!;
    [Inject] SoundManager soundManager { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] IModalityManager modalityManager { get; set; } = null!;
    [Inject] GameMusicData musicData { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] GameGlobalData m_GameData { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] MusicButtonSignal musicButtonSignal { get; set; } = null!;
    [Inject] MusicSuccessPlaySignal successPlaySignal { get; set; } = null!;
    [Inject] MusicPickedSongSignal pickedSongSignal { get; set; } = null!;
    [Inject] MusicSongIsPreparedToPlaySignal songIsPreparedToPlaySignal { get; set; } = null!;

    /// <summary>
    /// Null until the plugin has been asked; after that the answer, yes or no, stays for the life
    /// of this control.
    /// </summary>
    bool? m_MusicPluginIsAvailable;

    /// <summary>The list of songs is on its way: a second tap has to wait.</summary>
    bool mAppleMusicIsShowing;

    public bool MusicPluginIsAvailable => m_MusicPluginIsAvailable ??= musicManager.MusicIsAppleMusicAvailable();

    protected override void OnRegister()
    {
        base.OnRegister();
        if (m_GameData.CurSceneID == VimoSceneID.Contest && MusicPluginIsAvailable) VimoFlurry.LogEvent("UM_Upload_Music_Available");
    }

    /// <summary>Her song ends when she leaves the hall.</summary>
    protected override void OnUnRegister()
    {
        if (musicManager.MusicIsPlaying()) musicManager.MusicStop();
        base.OnUnRegister();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        pickedSongSignal.AddListener(OnPickSongEvent);
        songIsPreparedToPlaySignal.AddListener(OnSongIsPreparedToPlay);
        musicButtonSignal.AddListener(ProcessNameButtonClick);
    }

    // ------------------------------------------------------------------ the way to a song

    public void OnClickPickMusicButton()
    {
        VimoFlurry.LogEvent("UM_Upload_Music_Button_Clicked");
        if (soundManager.IsLayerMuted(SoundLayer.Music)) VimoMainController.ShowPopup("UIPrefabs/SelectMusicMutePopup", IModalMaskType.NonMasked);
        else if (!mAppleMusicIsShowing) StartRoutine(CheckStatusAndShowMusicPopup());
    }

    /// <summary>
    /// The finally block frees the button on both ways out, after the selection popup and after the
    /// early exit for a refusal.
    /// </summary>
    IEnumerator CheckStatusAndShowMusicPopup()
    {
        mAppleMusicIsShowing = true;
        try
        {
            // Both are worked out up front, so that the popup can be told of a missing connection
            // and a missing plugin at the same time.
            var (noInternet, noAppleMusic) = (!networkCheck.HasInternetConnection(), !MusicPluginIsAvailable);
            if (!noInternet && !noAppleMusic)
            {
                // Has to finish first: the flag tested next is set while this routine waits for
                // the answer.
                yield return AskForLeave();
                if (!musicData.ContainAuthorizationStatusFlag(GameMusicStatusFlags.AppleMusicAuthorization))
                {
                    ShowMusicPermissionPopup(isAppleMusic: true);
                    yield break;
                }
                // The popup opens whether or not there is a subscription. The answer is remembered
                // as a flag, and a tap on the Apple Music button reads it later.
                yield return musicData.CheckMusicStatus(GameMusicStatusFlags.AppleMusicSubscription, musicManager.MusicCheckAppleMusicSubscription, subscribed => subscribed);
            }
            ShowSelectMusicByPluginPopup(noInternet, noAppleMusic);
            // Keeps the button blocked for one more second once the popup is up, so that a quick
            // second tap doesn't open another.
            yield return Wait.Seconds(1);
        }
        finally { mAppleMusicIsShowing = false; }
    }

    /// <summary>
    /// Asks for Apple Music and records the answer. With false on record and a yes now, the grant
    /// is logged and true is stored; with true on record and a no now, false is stored, so the next
    /// tap logs the asking again.
    /// </summary>
    IEnumerator AskForLeave()
    {
        var asked = recordStateModel.GetBool(RecordKey_Music_Permission_Asked);
        if (!asked) VimoFlurry.LogEvent("UM_Asking_Permission");
        yield return musicData.CheckMusicStatus(GameMusicStatusFlags.AppleMusicAuthorization, musicManager.MusicCheckAppleMusicStatus, Allowed);
        var granted = musicData.ContainAuthorizationStatusFlag(GameMusicStatusFlags.AppleMusicAuthorization);
        if (granted && !asked) VimoFlurry.LogEvent("UM_Permissions_Granted");
        // Skips the write in one case, when true is on record and leave is still granted.
        if (granted != asked || !granted) recordStateModel.SetData(RecordKey_Music_Permission_Asked, granted);
    }

    static bool Allowed(MusicStatus status) => status == MusicStatus.Authorized;

    static void ShowSelectMusicByPluginPopup(bool noInternet, bool noAppleMusic)
    {
        if (VimoMainController.ShowPopup<GameMusicPopupView>("UIPrefabs/SelectMusicByPluginPopup", IModalMaskType.NonMasked) is not { } popup) return;
        popup.NoInternet = noInternet;
        popup.NoAppleMusic = noAppleMusic;
    }

    static void ShowMusicPermissionPopup(bool isAppleMusic)
    {
        if (VimoMainController.ShowPopup<GameMusicPermissionPopupView>("UIPrefabs/SelectMusicAppleMusicPermissionPopup", IModalMaskType.NonMasked) is { } popup)
            popup.ShowMessageForAppleMusic = isAppleMusic;
    }

    /// <summary>
    /// Names that match no case are ignored. The device's library opens without a connection, while
    /// Apple Music needs one.
    /// </summary>
    void ProcessNameButtonClick(string name)
    {
        var online = networkCheck.HasInternetConnection();
        switch (name)
        {
            case GameMusicPopupButton.Close:
                Tell("close");
                break;
            case GameMusicPopupButton.ByDevice:
                Tell("DeviceLibrary");
                OpenLocalMusicPicker();
                break;
            case GameMusicPopupButton.ByAppleMusic:
                Tell("Apple_Music");
                // The tap has been logged by now, but offline it leads nowhere.
                if (!online) break;
                // Relies on the subscription check made before the popup opened. Without that flag
                // the player is sent to the music app instead of the search.
                if (musicData.ContainAuthorizationStatusFlag(GameMusicStatusFlags.AppleMusicSubscription)) OpenAppleMusicSearch();
                else MusicApp.Open(musicManager);
                break;
            case GameMusicPopupButton.RequestPermission:
                musicManager.MusicOpenAppSettings();
                break;
        }

        void Tell(string button) => VimoFlurry.LogEvent($"UM_Song_list_poup_click_{button}", "Status", online ? "online" : "offline");
    }

    /// <summary>
    /// A yes that is already remembered goes straight to the picker; otherwise the machine is asked
    /// first, and a no leads to the permission popup.
    /// </summary>
    void OpenLocalMusicPicker() =>
        StartRoutine(musicData.CheckMusicStatus(GameMusicStatusFlags.LocalLibraryAuthorization, musicManager.MusicCheckLocalMusicStatus, Allowed, endAction: allowed =>
        {
            if (allowed) Search(musicManager.MusicShowLocalMusicPicker);
            else ShowMusicPermissionPopup(isAppleMusic: false);
        }));

    void OpenAppleMusicSearch() =>
        StartRoutine(musicData.CheckMusicStatus(GameMusicStatusFlags.AppleMusicAuthorization, musicManager.MusicCheckAppleMusicStatus, Allowed, endAction: allowed =>
        {
            if (allowed) Search(() => musicManager.MusicShowAppleMusicSearch(musicData.CountryCode));
            else ShowMusicPermissionPopup(isAppleMusic: true);
        }));

    /// <summary>
    /// Returns without a song. The choice arrives later in OnPickSongEvent.
    /// </summary>
    void Search(Action show)
    {
        musicManager.MusicSetLoop(true);
        show();
    }

    // ------------------------------------------------------------------ what the machine answers

    void OnPickSongEvent(MusicSongInfo song)
    {
        // The song and its mark are set together, because StartAnimBgMusic wants both before it
        // plays her song, and both are in place when the success signal goes out.
        contestData.pickedSongInfo = song;
        contestData.havePickedSong = true;
        VimoFlurry.LogEvent(song.IsSongFromAppleMusic ? "UM_Song_Selected_AppleMusic" : "UM_Song_Selected_DeviceLibrary");
        VimoFlurry.LogEvent("UM_Song_Selected", "Source", song.IsSongFromAppleMusic ? "Apple" : "Device");
        VimoAudio.StopBgMusic();
        modalityManager.CloseAllModals();
        successPlaySignal.Dispatch();
    }

    void OnSongIsPreparedToPlay(bool success)
    {
        // Success needs nothing here; a failure drops the song.
        if (!success) ResumeDefaultMusic();
    }

    /// <summary>Her song can't be heard: the hall's own tune goes on.</summary>
    public void ResumeDefaultMusic()
    {
        // Without a picked song nothing happens, so a repeated failure doesn't start the hall's
        // tune again.
        if (!contestData.havePickedSong) return;
        // From here on, stopping, pausing and volume act on the hall's tune instead of
        // musicManager.
        contestData.havePickedSong = false;
        contestData.pickedSongInfo = null;
        VimoAudio.PlayTargetSound(contestData.SceneMusic, loop: true);
    }
}
