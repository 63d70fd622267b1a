/*
 * Drives the song picker, a film with a picked song, and a popup's disappearance through the
 * running game. In the first two, Service is bound in place of MusicManager. Its Can text selects
 * the answers the game gets, and its Heard text collects the calls the game makes in return.
 * Binding must come before the first request for MusicManager, or the cast to Service fails. The
 * popup test needs no music and watches the scene object and a callback instead.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

/// <summary>She looks for a song of her own on a device that has a music service.</summary>
public sealed class SongTests : GameTest
{
    /// <summary>
    /// For country "us" two of the four are offered, Up and Down: the country key matches in either
    /// case, while a foreign id and the id 0 drop out.
    /// </summary>
    const string Songs = """
        {"songs": [{"trackName": "Up", "trackIds": {"US": 7}}, {"trackName": "Down", "trackIds": {"us": 8}}, {"trackName": "Elsewhere", "trackIds": {"DE": 9}}, {"trackName": "Sold out", "trackIds": {"US": 0}}]}
        """;

    sealed class Service : MusicManager
    {
        /// <summary>
        /// Can is one of "play", "fail", "look", "ask" or "nothing". Heard gets a trailing space
        /// after each entry, which the expected texts must include.
        /// </summary>
        public string Can = "", Heard = "";

        /// <summary>
        /// The promise is already resolved when it is handed over, so no answer depends on a real
        /// service.
        /// </summary>
        static Promise<T> Say<T>(T answer)
        {
            var promise = new Promise<T>();
            promise.Resolve(answer);
            return promise;
        }

        public override bool MusicIsAppleMusicAvailable() => Can != "nothing";
        public override Promise<MusicStatus> MusicCheckAppleMusicStatus() => Say(Can is "nothing" or "ask" ? MusicStatus.Denied : MusicStatus.Authorized);
        public override Promise<bool> MusicCheckAppleMusicSubscription() => Say(Can is "play" or "fail");
        public override Promise<string> MusicGetTheCountryCode() => Say("us");
        public override void MusicOpenApp(Uri link) => Heard += $"{link.Scheme} ";
        public override void MusicPause() => Heard += "pause ";
        public override void MusicPlayBySongInfo(MusicSongInfo song)
        {
            Heard += $"{song.SongId} ";
            // The outcome is reported as text from inside the play call. "True" makes the second
            // tap a pause, while "no" leaves the song unchosen, so the second tap plays it again.
            _musicManagerEvents.OnAppleMusicPlayingSuccess(Can == "play" ? "True" : "no");
        }
    }

    [Theory]
    //          can        online muted  link           popup                                   songs  heard after two taps on the second one, and chosen
    [InlineData("play",    true,  false, "",            "SelectMusicByPluginPopup",             2,     "8 pause ", "8")]
    [InlineData("fail",    true,  false, "",            "SelectMusicByPluginPopup",             2,     "8 8 ",     null)]
    [InlineData("look",    true,  false, "music://all", "SelectMusicByPluginPopup",             2,     "music music ", null)]
    [InlineData("look",    true,  false, "file:///all", "SelectMusicByPluginPopup",             2,     "",         null)]
    [InlineData("play",    false, false, "",            "SelectMusicByPluginPopup",             0,     "",         null)]
    [InlineData("nothing", true,  false, "",            "SelectMusicByPluginPopup",             0,     "",         null)]
    [InlineData("ask",     true,  false, "",            "SelectMusicAppleMusicPermissionPopup", 0,     "",         null)]
    [InlineData("play",    true,  true,  "",            "SelectMusicMutePopup",                 0,     "",         null)]
    public void She_gets_as_far_as_the_device_lets_her(string can, bool online, bool muted, string link, string popup, int songs, string heard, string? chosen)
    {
        // The offline case points the network check at a local port where no answer is expected.
        // The record is saved before Restart, and the bindings are made after it.
        var address = new GeneralParameterConfigData { id = "NetworkCheckUrl", type = "string", value = online ? Download.AlwaysThere : "http://127.0.0.1:9/" };
        Assert.True(Get<IGameDB>().SaveConfig(address.GetTableName(), address.GetId(), RecordJson.To(address)));
        Restart();
        VimoRoot.Context!.ReBind<MusicManager>().To<Service>();
        VimoRoot.Bind<ContestData>();
        RilkSettingsData.Instance.MusicAppLink = link;
        Get<GameMusicData>().InitSongList(Songs);
        if (muted) Get<SoundManager>().MuteSoundLayer(SoundLayer.Music);
        var service = (Service)Get<MusicManager>();
        service.Can = can;
        Ui.Add(new SceneObject("Music").With<GameMusicControl>());
        var control = Ui.Find("Music")!.Get<GameMusicControl>()!;

        // Whatever the answer was, she may try again.
        for (var visit = 0; visit < 2; visit++)
        {
            // Closing first makes the second visit prove that a new popup opens, not that the old
            // one stayed.
            Get<IModalityManager>().CloseAllModals();
            Seconds(1.2f);
            control.OnClickPickMusicButton();
            Seconds(1.2f);
            Assert.Equal(popup, Get<IModalityManager>().ModalName);
        }
        var offered = Scenes.FindParts<GameMusicSongItem>().ToList();
        Assert.Equal(songs, offered.Count);
        // Without the check on songs, the rows that offer none would fail at offered[1].
        for (var tap = 0; tap < 2 && songs > 0; tap++) Tap(offered[1].Object);
        Assert.Equal(heard, service.Heard);
        // Pausing doesn't undo the choice: after "8 pause " song 8 is still the picked one. With
        // no choice, both the flag and the id must be empty.
        Assert.Equal((chosen != null, chosen), (Get<ContestData>().havePickedSong, Get<ContestData>().pickedSongInfo?.SongId));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("play", "8 pause ", false)]
    [InlineData("nothing", "", true)]
    public void Her_film_has_the_song_to_which_she_danced(string can, string heard, bool tune)
    {
        VimoRoot.Context!.ReBind<MusicManager>().To<Service>();
        var service = (Service)Get<MusicManager>();
        service.Can = can;
        VimoMainController.EnterScene(VimoSceneID.Map);
        Seconds(6);
        var (films, film) = (Get<GameRecordManage>(), Rivals.Instance.Film(0, ContestType.Floor));
        (film.m_CurSceneData!.m_havePickedSong, film.m_CurSceneData.m_PickedSongInfo) = (true, MusicSongInfo.Create("8", isAppleMusic: false));
        films.ShowVideo(film, "Mia", isPopup: false);
        Seconds(1);
        // The film's own sound source plays just where the service is unavailable; otherwise the
        // service plays song 8.
        Assert.Equal(tune, films.m_StageRoot.GetBelow<SoundSource>()!.Playing);
        // The expected "pause " comes from cleaning up, so Heard is compared after this call.
        films.CleanVideo();
        Assert.Equal(heard, service.Heard);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_popup_by_itself_shrinks_away_unless_somebody_else_sees_to_it(bool itself)
    {
        var told = 0;
        // With the clock's scale at 0 the popup must still grow and shrink.
        Clock.Scale = 0;
        var (root, panel) = (new SceneObject("Root"), new SceneObject("Panel"));
        root.Add(panel.With<VimoUIPopupView>(view => (view.handleDisappear, view.popupRoot, view.events) = (itself, root, () => told++)));
        Ui.Add(root);
        Seconds(0.5f);
        Assert.Equal(1, panel.LocalScale.X, 0.01f);
        panel.Get<VimoUIPopupView>()!.DisappearPopupView();
        Seconds(0.2f);
        // After 0.2 seconds the popup is still there in both cases. After 0.4 it has destroyed its
        // root and called back once, but only if handleDisappear was set.
        Assert.Equal((false, 0), (root == null, told));
        Seconds(0.2f);
        Assert.Equal((itself, itself ? 1 : 0), (root == null, told));
        Assert.Empty(Errors);
    }
}
