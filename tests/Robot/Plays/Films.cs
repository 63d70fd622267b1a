/*
 * Plays the films of shows: right after a contest, from the fans' board and from her own list.
 * GameVideoRecordModel keeps her films as records, GameRecordManage.Read turns one into a film
 * that can be asked, and KeptPictures knows whether the pictures named in it are there. SeeFilms
 * serves a contest under way, while the stories start from a finished one, or from what an earlier
 * story has left. KeepsFilms compares the whole list with a line of text.
 */
using Game;

namespace Robot;

/// <summary>Films of shows: hers are kept and can be watched again, a rival's gets stars.</summary>
static class FilmStories
{
    static bool OnScreens => Player.Find("HerOnTheScreen").Any();

    /// <summary>Her show has become a film, and a rival's is shown.</summary>
    public static void SeeFilms(this Player player)
    {
        player.See("SaveVideo");
        player.Wait(0.2f);
        player.Photograph("her show is kept");
        player.See("Talk_ok", within: 60);
        player.Photograph("her coach");
        player.Reach("Talk_ok");
        player.Photograph("a judge speaks");
        player.Tap("Talk_ok");
        if (!OnScreens) throw new StuckException("The hall's screens don't show her.");
        player.Reach("DanceVote03");
        var eye = VimoRoot.GetInstance<GameRecordManage>().m_RecordCamera;
        // She may still be somewhere in the scene, so what counts is whether the recording camera
        // sees her.
        if (Player.Find("HerOnTheScreen").Any(eye.Sees)) throw new StuckException("The hall's screens show her in a rival's film.");
        player.Wait(1.5f);
        player.Photograph("a rival's show");
        player.Tap("DanceVote03");
        player.Wait(0.9f);
        player.Photograph("three stars for her");
        player.WaitUntil("the rival's film is over", () => !Player.Find("recordVideo").Any());
        if (!OnScreens) throw new StuckException("The hall's screens don't show her again.");
    }

    /// <summary>A tap on a line of the fans' board.</summary>
    static void SeeRivalFromBoard(this Player player)
    {
        player.Tap("rankbutton");
        player.Tap("Popular");
        player.Wait(3);
        player.Photograph("fans board");
        player.Tap("PopularRankItem");
        player.Reach("DanceVote02");
        player.Wait(4);
        player.Photograph("a film from the board");
        player.Tap("DanceVote02");
        // The path picks the film's own close button; CloseRank then shuts the board, so the
        // caller is back in the town.
        player.Tap("recordVideo/Popup_Close");
        player.Wait(1);
        player.Tap("CloseRank");
    }

    [Story("films", After = "floor contest")]
    static void Play(Player player)
    {
        player.GoToTheTown();
        player.SeeRivalFromBoard();
        player.Tap("videobutton");
        player.Reach("VideoPlay");
        player.Wait(0.6f);
        player.Photograph("her films");
        player.Tap("VideoPlay");
        player.Wait(0.4f);
        player.Photograph("the picture grows");
        player.Reach("RecordPause");
        // Taken once the pause button is in reach. The check after the film wants at least 20
        // seconds, so a film that skips its moves is noticed.
        var begun = Clock.Time;
        for (var i = 0; i < 4; i++)
        {
            // The waits grow, 0, 1.3, 2.6 and 3.9 seconds, so the pictures come from different
            // parts of the show.
            player.Wait(i * 1.3f);
            player.Photograph("her show again");
        }
        player.Tap("RecordPause");
        player.Wait(0.5f);
        player.Photograph("stands still");
        player.Tap("RecordPause");
        player.WaitUntil("the film is over", () => !VimoRoot.GetInstance<GameRecordManage>().Showing, within: 90);
        if (Clock.Time - begun < 20) throw new StuckException($"Three moves are over after {Clock.Time - begun:0} seconds.");
        player.Tap("VideoPicture");
        player.Tap("VideoReturn");
        player.Tap("VideoPlay");
        player.Reach("RecordPause");
        player.PressBack();
        player.WaitUntil("the key ends the film", () => !VimoRoot.GetInstance<GameRecordManage>().Showing, within: 1);
        player.Reach("VideoPlay");
        player.Photograph("her films again");

        // Read before the film is deleted, because afterwards the list can't give the names of its
        // pictures any more. The same names are asked for again at the end.
        var film = GameRecordManage.Read(VimoRoot.GetInstance<GameVideoRecordModel>().MyRecordVideoList[0])!;
        if (!film.PictureNames().Any(KeptPictures.Has)) throw new StuckException("Her film has no pictures.");
        player.Tap("VideoDelete");
        // Both waits together give the film 8.2 seconds to fly away; closing the window sooner
        // would keep it, as Throw shows.
        player.Wait(5.8f);
        player.Photograph("a film flies away");
        player.Wait(2.4f);
        player.Photograph("no film left");
        player.Tap("Popup_Close");
        player.Reach("Contest");
        player.Photograph("no films, no button");
        if (Player.Find("videobutton").Any()) throw new StuckException("There is a button for films, but no film.");
        if (film.PictureNames().Any(KeptPictures.Has)) throw new StuckException("The pictures of a deleted film are still there.");
    }

    /// <summary>By their apparatus, oldest first.</summary>
    static void KeepsFilms(string wanted)
    {
        var films = VimoRoot.GetInstance<GameVideoRecordModel>().MyRecordVideoList.Select(film => GameRecordManage.Read(film)!).ToList();
        // A film that isn't new gets a word behind its apparatus, so a line can read "Floor,
        // UnevenBars, Vault watched".
        var kept = string.Join(", ", films.Select(film => film.ContestType + (film.m_NewVideo ? "" : " watched")));
        if (kept != wanted) throw new StuckException($"She keeps other films than {wanted}: {kept}.");
        // One picture in any of the films is enough here, and an empty list fails.
        if (!films.SelectMany(film => film.PictureNames()).Any(KeptPictures.Has)) throw new StuckException("Her films have lost their pictures.");
    }

    /// <summary>Two bins within a second, the first by mistake. While the other film is on its balloon she watches the one that came back.</summary>
    [Story("films on balloons", After = "floor contest")]
    static void Throw(Player player)
    {
        player.GoToTheTown();
        var kept = VimoRoot.GetInstance<GameVideoRecordModel>();
        var film = GameRecordManage.Read(kept.MyRecordVideoList[0])!;
        foreach (var apparatus in (ContestType[])[ContestType.UnevenBars, ContestType.BalanceBeam, ContestType.Vault])
        {
            // One film is changed and stored three times, so with the first there are four that
            // name the same pictures. Deleting one must not take the pictures from the others,
            // which is why KeepsFilms looks for them.
            film.ContestType = apparatus;
            kept.AddMyRankVideo(RecordJson.To(film), apparatus);
        }
        player.Tap("videobutton");
        player.Tap("VideoDelete");
        player.Tap("VideoDelete");
        player.Wait(0.8f);
        player.Photograph("two films on balloons");
        player.Tap("VideoBack");
        player.Wait(0.1f);
        player.Photograph("one comes back");
        player.Tap("VideoPlay");
        player.Reach("VideoReturn");
        player.Wait(6);
        player.Tap("VideoReturn");
        // The film of the beam is on its balloon and still in the list. It leaves the list when it
        // has flown away, as the next call shows.
        KeepsFilms("Floor, UnevenBars, BalanceBeam, Vault watched");
        player.Wait(1);
        player.Photograph("the other still waits");
        player.WaitUntil("the other has flown away", () => !Player.Find("VideoBack").Any(), within: 8);
        KeepsFilms("Floor, UnevenBars, Vault watched");
        player.Wait(0.6f);
        player.Photograph("the other flies away");

        player.Tap("VideoDelete");
        player.Tap("Popup_Close");
        player.Wait(6);
        // The window was closed right after the bin was tapped, so the film stays hers even when
        // its time is over.
        KeepsFilms("Floor, UnevenBars, Vault watched");
        player.Tap("videobutton");
        // Whoever taps on and on wants to be rid of one film, and the next doesn't come under her finger.
        var bin = player.Reach("VideoDelete");
        for (var tap = 0; tap < 10; tap++)
        {
            player.TapCalmly(bin);
            player.Wait(0.6f);
        }
        KeepsFilms("Floor, UnevenBars, Vault watched");
        // Leaves one film on its balloon for the next story, which has to find all three.
        player.Tap("VideoDelete");
    }

    /// <summary>The window was closed while one was still on its balloon.</summary>
    [Story("films that stayed", After = "films on balloons")]
    static void Stayed(Player player)
    {
        player.GoToTheTown();
        KeepsFilms("Floor, UnevenBars, Vault watched");
        player.Tap("videobutton");
        player.Reach("VideoPlay");
        player.Photograph("her three films");
    }

    /// <summary>She lands as she did that day, and her next show is still open.</summary>
    [Story("her vault again", After = "vault contest")]
    static void Vault(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        VimoRoot.GetInstance<GameGlobalData>().isSkipStory = true;
        player.GoToTheTown();
        // These two are open after the contest and have to be closed before she goes to her films.
        player.Tap("GameLevelUp/Popup_Close");
        player.Tap("CloseRank");
        player.Tap("videobutton");
        player.Tap("VideoPlay");
        player.Reach("RecordPause");
        var films = VimoRoot.GetInstance<GameRecordManage>();
        // Needs a performer, so it is first called when the film is running and its pause button
        // is in reach.
        string Doing() => films.Performer!.Animation.Player.State;
        player.WaitUntil("she lands", () => Doing().Contains("_land_"), within: 60);
        // The landing is looked for between underscores, so that 1 wouldn't be found in _10_.
        if (!Doing().Contains($"_{films.Film!.videoParamsDict[ContestVideDefine.ANIMTION_LANDING]}_")) throw new StuckException($"In her film she makes another landing: {Doing()}.");
        // Watching runs the moves of a show again, and that mustn't set a rank for the contest to
        // come.
        if (VimoRoot.GetInstance<GameGlobalData>().m_CurTimeRank != 0) throw new StuckException("Her film has decided about her next show.");
        player.Tap("VideoReturn");
    }
}
