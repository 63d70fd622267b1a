/*
 * Stands in for the player's own music with fixed answers. Init sets up a MusicManagerEvents
 * component, and song requests and pickers reply through it, which passes the reply on as a
 * signal. Questions of status, subscription and country return a promise instead, and the plain
 * controls do nothing. Init has to run before a picker or a streamed song is asked for, since both
 * use the component it stores.
 */
namespace Game;

/// <summary>
/// The order matters: MusicManagerEvents casts a received number straight to this type, so 0 is
/// NotDetermined and 3 is Authorized.
/// </summary>
public enum MusicStatus { NotDetermined, Denied, Restricted, Authorized }

/// <summary>A song that she has picked. It is kept with her saved shows.</summary>
public sealed class MusicSongInfo
{
    public bool IsSongFromAppleMusic { get; init; }
    public string SongId { get; init; } = "";
    public string? Title { get; set; }
    public string? Artist { get; set; }
    public string? ArtworkUrl { get; set; }

    /// <summary>
    /// Sets only what identifies the song; Title, Artist and ArtworkUrl stay null until somebody
    /// fills them in.
    /// </summary>
    public static MusicSongInfo Create(string songId, bool isAppleMusic) => new() { SongId = songId, IsSongFromAppleMusic = isAppleMusic };

    public override string ToString() =>
        $"[MusicSongInfo: IsSongFromAppleMusic={IsSongFromAppleMusic}, SongId={SongId}, Title={Title}, Artist={Artist}, ArtworkUrl={ArtworkUrl}]";
}

public sealed class MusicReceivedMusicStatusSignal : Signal<MusicStatus>;
public sealed class MusicPickedSongSignal : Signal<MusicSongInfo>;

/// <summary>True when she was searching the streaming service.</summary>
public sealed class MusicUserDidCancelPickingSignal : Signal<bool>;
public sealed class MusicSongPlayingFinishSignal : Signal;
public sealed class MusicSongIsPreparedToPlaySignal : Signal<bool>;
public sealed class MusicGetCountryCodeFinishedSignal : Signal<string>;
public sealed class MusicCheckAppleMusicsubscriptionFinishedSignal : Signal<bool>;

/// <summary>The player's own music. There is none on this machine, and everybody who asks hears so at once.</summary>
public class MusicManager
{
    /// <summary>Brings the answers into the game.</summary>
    protected MusicManagerEvents _musicManagerEvents = null!;

    [PostConstruct]
    public void Init()
    {
        var place = new SceneObject(MusicManagerEvents.Place).With<MusicManagerEvents>().Enter();
        // The manager holds on to this one component, so its object has to outlive a change of
        // scene.
        place.KeepAcrossScenes();
        _musicManagerEvents = place.Get<MusicManagerEvents>()!;
    }

    public virtual bool MusicIsPlaying() => false;
    public virtual void MusicPlay() { }
    public virtual void MusicStop() { }
    public virtual void MusicPause() { }
    public virtual void MusicSetLoop(bool loop) { }
    public virtual void MusicOpenAppSettings() { }
    public virtual void MusicOpenApp(Uri link) { }

    public virtual void MusicPlayBySongInfo(MusicSongInfo songInfo)
    {
        // A streamed song is answered with "false", which reaches listeners as a
        // MusicSongIsPreparedToPlaySignal carrying false. Other songs get no signal here.
        if (songInfo.IsSongFromAppleMusic) _musicManagerEvents.OnAppleMusicPlayingSuccess("false");
    }

    /// <summary>
    /// Reports a cancelled pick before the call returns, so a caller should be listening before it
    /// asks.
    /// </summary>
    public virtual void MusicShowLocalMusicPicker() => _musicManagerEvents.OnUserDidCancelPicking();
    public virtual void MusicShowAppleMusicSearch(string countryCode) => _musicManagerEvents.OnUserDidCancelAppleMusic();

    public virtual bool MusicIsAppleMusicAvailable() => false;
    public virtual Promise<MusicStatus> MusicCheckLocalMusicStatus() => Answer(MusicStatus.Denied);
    public virtual Promise<MusicStatus> MusicCheckAppleMusicStatus() => Answer(MusicStatus.Denied);
    public virtual Promise<bool> MusicCheckAppleMusicSubscription() => Answer(false);
    public virtual Promise<string> MusicGetTheCountryCode() => Answer("EN");

    /// <summary>
    /// The promise is resolved before it is handed back, so the caller never holds a pending one.
    /// </summary>
    static Promise<T> Answer<T>(T value)
    {
        var promise = new Promise<T>();
        promise.Resolve(value);
        return promise;
    }
}
