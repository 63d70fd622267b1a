/*
 * Opens the song popups in a running game whose music service is replaced by one that answers at
 * once. Each gallery scene goes through Begin, which puts down a GameInitializer that leads to the
 * bare scene "songs/hall", and an Opens that outlives the change of scene. Opens waits for the
 * hall, rebinds MusicManager, fills GameMusicData with its own list and only then shows the popup.
 * An empty popup name takes the other way, into the contest's design stage.
 */
using Game;

namespace Robot;

/// <summary>The popups round a song of her own, as on a device that has a music service.</summary>
static class Songs
{
    [Scene("gallery/songs")]            static IEnumerable<SceneObject> List() => Begin("UIPrefabs/SelectMusicByPluginPopup");
    [Scene("gallery/songs offline")]    static IEnumerable<SceneObject> Offline() => Begin("UIPrefabs/SelectMusicByPluginPopup", noInternet: true);
    [Scene("gallery/songs permission")] static IEnumerable<SceneObject> Permission() => Begin("UIPrefabs/SelectMusicAppleMusicPermissionPopup");
    [Scene("gallery/songs muted")]      static IEnumerable<SceneObject> Muted() => Begin("UIPrefabs/SelectMusicMutePopup");

    /// <summary>Where she finds them: among the tunes.</summary>
    [Scene("gallery/songs tunes")]      static IEnumerable<SceneObject> Tunes() => Begin("");

    /// <summary>
    /// The name is repeated in Begin and in the wait inside Open; if one of them differs, Open
    /// waits for ever.
    /// </summary>
    [Scene("songs/hall")] static IEnumerable<SceneObject> Hall() => [Kit.Screen(Kit.Background("Map/ground_2"))];

    static IEnumerable<SceneObject> Begin(string popup, bool noInternet = false)
    {
        yield return new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "songs/hall");
        yield return new SceneObject("Opens").With<Opens>(opens => (opens.Popup, opens.NoInternet) = (popup, noInternet));
    }

    sealed class Opens : Component
    {
        const string List = """
            {"songs": [
                {"trackName": "Up on the beam",     "artist": "The Cartwheels", "trackIds": {"EN": 1}},
                {"trackName": "Ribbons in the sky", "artist": "Mila",           "trackIds": {"EN": 2}},
                {"trackName": "Ten out of ten",     "artist": "Chalk & Glitter", "trackIds": {"EN": 3}},
                {"trackName": "One more somersault before we all go home", "artist": "The Cartwheels", "trackIds": {"EN": 4}},
                {"trackName": "Golden evening",     "artist": "Mila",           "trackIds": {"EN": 5}},
                {"trackName": "Land on your feet",  "artist": "Four Apparatus", "trackIds": {"EN": 6}}]}
            """;

        public string Popup = "";
        public bool NoInternet;

        protected override void OnStart()
        {
            // The routine started next waits for a later scene, so its object mustn't go away with
            // this one.
            Object.KeepAcrossScenes();
            StartRoutine(Open());
        }

        IEnumerator Open()
        {
            yield return Wait.Until(() => Scenes.Active.Name == "songs/hall");
            yield return Wait.Seconds(0.3f);
            // Service has to be bound before the popup or the contest is opened, so that what they
            // ask for is already the replacement.
            VimoRoot.Context!.ReBind<MusicManager>().To<Service>();
            var data = VimoRoot.GetInstance<GameMusicData>();
            data.InitSongList(List);
            data.AddAuthorizationStatusFlag(GameMusicStatusFlags.AppleMusicSubscription);
            if (Popup == "")
            {
                VimoMainController.EnterScene(VimoSceneID.Contest);
                // The scene's name alone isn't enough: the signal below is dispatched only once a
                // ContestSceneManager exists too, and has had a moment to settle.
                yield return Wait.Until(() => Scenes.Active.Name == "Contest" && Scenes.FindParts<ContestSceneManager>().Any());
                yield return Wait.Seconds(1.5f);
                VimoRoot.GetInstance<ContestStepControlSignal>().Dispatch(ContestStep.DesignStage);
                yield break;
            }
            // This way never enters the contest, so its data is bound here by hand.
            VimoRoot.Bind<ContestData>();
            var popup = VimoMainController.ShowPopup<GameMusicPopupView>(Popup);
            if (popup == null) yield break;
            popup.NoInternet = NoInternet;
            yield return Wait.Seconds(1);
            // The pattern asks for at least two song items and takes the second if it can be
            // clicked. A popup with one item or none is simply left open.
            if (popup.Object.GetAll<GameMusicSongItem>() is [_, IClickHandler second, ..]) second.OnClicked(new());
        }
    }

    /// <summary>Every song can be heard.</summary>
    sealed class Service : MusicManager
    {
        public override bool MusicIsAppleMusicAvailable() => true;
        /// <summary>
        /// Nothing is played: success is reported within the call itself, whichever song was asked
        /// for.
        /// </summary>
        public override void MusicPlayBySongInfo(MusicSongInfo songInfo) => _musicManagerEvents.OnAppleMusicPlayingSuccess("true");
    }
}
