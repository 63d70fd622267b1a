/*
 * Draws one proposed song as a row and reacts to taps on it. The first tap runs PreparePlay, which
 * notes the song in contestData, reports the row to the popup and asks MusicManager to play. The
 * row does not mark itself: the popup sets IsSelected when the song is ready. From then on taps
 * switch between pause and play, until another row is chosen.
 */
namespace Game;

/// <summary>A song in the list. A tap plays it, the next one pauses it.</summary>
public sealed class GameMusicSongItem : GameView, IClickHandler
{
    const float Width = 580;

    static readonly Color selectColor = new(142 / 255f, 78 / 255f, 1 / 255f, 1);

    [Inject] MusicManager musicManager { get; set; } = null!;
    [Inject] MusicSuccessPlaySignal successPlaySignal { get; set; } = null!;
    [Inject] GameMusicData musicData { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;

    GameMusicSongData SongData = null!;
    GameMusicPopupView ParentPopupView = null!;
    SceneObject m_SelectGo = null!;
    Text m_SongTitle = null!, m_SongArtist = null!;
    Image m_PlayStatusImage = null!;
    bool m_IsPlaying;

    public static SceneObject Build(GameMusicSongData song, GameMusicPopupView popup)
    {
        // Only the bare file name counts: "covers/abc.jpg" becomes "songs/abc". If there is no
        // such sprite, the row shows the general music picture.
        var artwork = $"songs/{Path.GetFileNameWithoutExtension(song.artwork)}";
        return Kit.Row(Width, own: false).With<GameMusicSongItem>(item =>
        {
            item.SongData = song;
            item.ParentPopupView = popup;
            item.Object.Add(
                Kit.Picture("UI/row_own", Width, 68, 16).Is(out item.m_SelectGo),
                Kit.Icon(Resources.Exists<Sprite>(artwork) ? artwork : "UI/round_music_on", 78).At(46 - Width / 2, 0),
                Line(song.trackName, 30, 13).Is(out item.m_SongTitle),
                Line(song.artist, 22, -15).Is(out item.m_SongArtist),
                Kit.Icon("UI/round_play", 78).At(Width / 2 - 46, 0).Is(out item.m_PlayStatusImage));
            item.m_SelectGo.Active = false;
        });

        static SceneObject Line(string text, float size, float y) => Kit.Words(text, size, Width - 190, size + 8, words => words.Align = new(0, 0.5f)).At(-8, y);
    }

    public bool IsSelected
    {
        get => m_SelectGo.Active;
        set
        {
            m_SelectGo.Active = value;
            m_SongTitle.Color = m_SongArtist.Color = value ? selectColor : Kit.Ink;
            // Marking a row also sets its play icon, but neither starts nor stops any music. A row
            // that loses its mark goes back to the play sign.
            IsPlaying = value;
        }
    }

    public bool IsPlaying
    {
        get => m_IsPlaying;
        private set
        {
            // This is the row's own record of the state, changed by taps and by IsSelected; it is
            // not asked of MusicManager.
            m_IsPlaying = value;
            m_PlayStatusImage.Sprite = Resources.Load<Sprite>(value ? "UI/round_pause" : "UI/round_play");
        }
    }

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        if (!IsSelected)
        {
            PreparePlay();
            return;
        }
        IsPlaying = !IsPlaying;
        if (IsPlaying) musicManager.MusicPlay();
        else musicManager.MusicPause();
    }

    /// <summary>Only who has subscribed to the service hears its songs. It looks chosen as soon as it can be heard.</summary>
    void PreparePlay()
    {
        // A song without a number for this country is passed over, and the choice made before
        // stays as it is.
        if (SongData.ToSongInfo(musicData.CountryCode) is not { } info) return;
        if (!musicData.ContainAuthorizationStatusFlag(GameMusicStatusFlags.AppleMusicSubscription))
        {
            VimoFlurry.LogEvent("UM_Clicked_Song_NonSubscriber");
            // Without the subscription flag the music app is opened instead, and neither the
            // popup's current row nor contestData changes.
            MusicApp.Open(musicManager);
            return;
        }
        // The popup must know this row before playing is asked for, because it marks its current
        // row when the answer comes. Set later, an immediate yes would mark the former row.
        ParentPopupView.PrepareSongItem(this);
        VimoFlurry.LogEvent("UM_Clicked_Song_Subscriber");
        // The choice is stored before the signal below goes out, so its listeners already find the
        // new song in contestData.
        contestData.pickedSongInfo = info;
        contestData.havePickedSong = true;
        VimoAudio.StopBgMusic();
        successPlaySignal.Dispatch();
        // Last: the answer may come within the call, and a no takes the choice back.
        musicManager.MusicSetLoop(true);
        musicManager.MusicPlayBySongInfo(info);
    }
}
