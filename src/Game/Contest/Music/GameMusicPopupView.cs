/*
 * Lists the proposed songs for the player's country, or shows why there are none, and offers
 * buttons for the device's library and the service's search. NoInternet and NoAppleMusic must be
 * set before OnStart, which reads them once through InitStatus and fills the list only if its
 * panel is shown. A tapped row reports itself through PrepareSongItem, and is marked when
 * MusicSongIsPreparedToPlaySignal brings a yes. The first yes also turns the closing cross into a
 * tick.
 */
namespace Game;

/// <summary>The songs that the game proposes, and the ways to all others.</summary>
public sealed class GameMusicPopupView : CommonGenericPopup
{
    const string m_DefaultSongDataAssetPath = "songs/apple_music_default_song_list";
    const float Width = 700, Height = 600, LookSeconds = 5;

    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] MusicManager musicManager { get; set; } = null!;
    [Inject] GameMusicData musicData { get; set; } = null!;
    [Inject] MusicSongIsPreparedToPlaySignal songIsPreparedToPlaySignal { get; set; } = null!;

    SceneObject m_SongGrid = null!, musicItemPanel = null!, m_NoInternetGo = null!, m_NoAppleMusicGo = null!, closeButtonGo = null!;
    VimoUINormalButton m_AppleMusicButton = null!;
    GameMusicSongItem? m_CurrSongItem;
    bool buttonIsOK;

    /// <summary>Why no songs can be shown. Whoever opens this popup sets it.</summary>
    public bool NoInternet, NoAppleMusic;

    [Template("UIPrefabs/SelectMusicByPluginPopup")]
    static SceneObject Build()
    {
        return Kit.Popup<GameMusicPopupView>("SelectMusicByPluginPopup", "txt_song_title", Hue.Violet, Width, Height, closes: false, popup =>
        {
            // The table and both messages overlap in the middle; InitStatus later leaves just one
            // of the three active.
            popup.Object.Holding(
                Kit.Table(600, 360).At(0, 46).Is(out popup.musicItemPanel),
                Message("UI/offline", "txt_song_offline").Is(out popup.m_NoInternetGo),
                Message("UI/round_music_off", "txt_song_none").Is(out popup.m_NoAppleMusicGo),
                Kit.SideButton<GameMusicPopupButton>("txt_song_library", GameMusicPopupButton.ByDevice, width: 270).At(-150, -206),
                Kit.GoButton<GameMusicPopupButton>("txt_song_search", GameMusicPopupButton.ByAppleMusic, width: 270).At(150, -206).Is(out popup.m_AppleMusicButton),
                Kit.RoundButton<GameMusicPopupButton>("close", VimoUIButtonID.Popup_Close).At(Width / 2 - 4, Height / 2 - 16).Is(out popup.closeButtonGo));
            popup.m_SongGrid = popup.musicItemPanel.Find("Content")!;
        });

        static SceneObject Message(string picture, string text) => new SceneObject("Message", Kit.Icon(picture, 220).At(0, 110), Kit.Lines(text, 34, 540, 110).At(0, -50));
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        songIsPreparedToPlaySignal.AddListener(OnSongIsPreparedToPlay);
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Must come before the check of musicItemPanel below, because it decides whether that
        // panel is active.
        InitStatus();
        StartRoutine(CheckAppleMusicButtonEnable());
        if (musicItemPanel.Active) InitCountrySongList();
    }

    /// <summary>Finds out the player's country and lists its songs: each country's shop has others.</summary>
    void InitCountrySongList() => StartRoutine(musicData.CheckMusicStatus(GameMusicStatusFlags.AppleMusicCountryCode, musicManager.MusicGetTheCountryCode, code => code != "",
        code => musicData.CountryCode = code == "" ? musicData.CountryCode : code, known =>
        {
            // Without a known country nothing is listed, since a song's number can only be looked
            // up by country code.
            if (known) InitSongList();
        }));

    /// <summary>Shows the songs, or why there are none. Without the net nobody can tell whether there is a service.</summary>
    void InitStatus()
    {
        m_NoInternetGo.Active = NoInternet;
        // A missing connection wins: with both flags true only the offline message is seen.
        m_NoAppleMusicGo.Active = NoAppleMusic && !NoInternet;
        musicItemPanel.Active = !NoInternet && !NoAppleMusic;
        // With NoAppleMusic alone this event is left out, and only the offline list event below is
        // logged.
        if (NoInternet || !NoAppleMusic) VimoFlurry.LogEvent("UM_Song_PopUp_Open", "Status", NoInternet ? "offline" : "online");
        VimoFlurry.LogEvent(musicItemPanel.Active ? "UM_Song_list_online" : "UM_Song_list_offline");
    }

    void InitSongList()
    {
        // The list is kept in musicData, which outlives this popup, so the asset is read only
        // while no list is there. If the asset is missing, the loop below works with what
        // musicData holds.
        if (!musicData.HasSongList && Resources.Load<TextAsset>(m_DefaultSongDataAssetPath) is { } text) musicData.InitSongList(text.Text);
        foreach (var song in musicData.SongList.Where(song => song.isAvaliableInCountry(musicData.CountryCode))) m_SongGrid.Add(GameMusicSongItem.Build(song, this));
    }

    /// <summary>Greys the button that searches the service as long as there is no connection.</summary>
    IEnumerator CheckAppleMusicButtonEnable()
    {
        // The loop has no end of its own. It looks at once and then every 5 seconds, so the button
        // can lag behind the connection by about that long.
        while (true)
        {
            SetAppleMusicButtonEnable(networkCheck.HasInternetConnection());
            yield return Wait.Seconds(LookSeconds);
        }
    }

    void SetAppleMusicButtonEnable(bool enable)
    {
        m_AppleMusicButton.handleClick = enable;
        // Hidden parts are included, so that none turns up later in the wrong look.
        foreach (var part in m_AppleMusicButton.Object.GetAll<Graphic>(inactive: true)) part.Look = enable ? Look.Plain : Look.Grey;
    }

    // ------------------------------------------------------------------ a song is chosen

    public void PrepareSongItem(GameMusicSongItem item)
    {
        // The former row loses its mark at once, before it is known whether the new song can be
        // played. After a no, therefore, no row is marked.
        if (m_CurrSongItem != null) m_CurrSongItem.IsSelected = false;
        m_CurrSongItem = item;
    }

    void OnSongIsPreparedToPlay(bool success)
    {
        if (!success) return;
        // There is no row when a song is prepared before any in this list was tapped; the cross
        // still becomes a tick.
        if (m_CurrSongItem != null) m_CurrSongItem.IsSelected = true;
        SwitchCloseButtonToOK();
    }

    /// <summary>Once she has a song, the cross becomes a tick.</summary>
    void SwitchCloseButtonToOK()
    {
        // The change goes one way and happens once, so further songs do not repeat the animation.
        if (buttonIsOK) return;
        buttonIsOK = true;
        Tweens.Cancel(closeButtonGo);
        closeButtonGo.ScaleTo(0, 0.3f).InRealTime().Then(() =>
        {
            var button = closeButtonGo.Get<VimoUINormalButton>()!;
            // The picture is swapped while the button is shrunk to nothing. Its key stays
            // Popup_Close, so the tick closes the popup just as the cross did.
            button.MainImage!.Sprite = Resources.Load<Sprite>("UI/round_check");
            VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
            Joy.At(closeButtonGo, JoyStep.PieceDone);
            closeButtonGo.ScaleTo(1, 1).With(Ease.OutElastic).InRealTime();
        });
    }
}
