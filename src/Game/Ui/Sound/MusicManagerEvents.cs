/*
 * Turns plain text answers about the player's music into typed signals. Each public method hands
 * its answer on, directly or through a private helper shared by the local and the streaming
 * variant, which writes a log line and dispatches the matching signal. The signals and the logger
 * are injected, so nothing may be called here before injection is done. MusicManager calls some of
 * these methods itself to give its fixed replies.
 */
namespace Game;

/// <summary>Hears what the player's own music answers, and tells the game. Whoever stands in for that music calls the same doors.</summary>
public sealed class MusicManagerEvents : GameView
{
    /// <summary>The name of the object that it stands on.</summary>
    public const string Place = "iOSMusic";

    [Inject] MusicPickedSongSignal pickedSongSignal { get; set; } = null!;
    [Inject] MusicUserDidCancelPickingSignal userDidCancelSongPicking { get; set; } = null!;
    [Inject] MusicReceivedMusicStatusSignal receivedMusicStatusSignal { get; set; } = null!;
    [Inject] MusicSongPlayingFinishSignal songPlayingFinishSignal { get; set; } = null!;
    [Inject] MusicSongIsPreparedToPlaySignal songIsPreparedToPlaySignal { get; set; } = null!;
    [Inject] MusicGetCountryCodeFinishedSignal getCountryCodeFinishedSignal { get; set; } = null!;
    [Inject] MusicCheckAppleMusicsubscriptionFinishedSignal checkAppleMusicsubscriptionFinishedSignal { get; set; } = null!;
    [Inject] ILogger logger { get; set; } = null!;

    void Note(string message) => logger.Log(nameof(MusicManagerEvents), message);

    public void OnReceivedLocalMusicStatus(string status) => OnMusicStatusReceived(status);
    /// <summary>
    /// Shares one signal with the local status, and the signal carries only the status, so a
    /// listener can't tell from it which of the two was meant.
    /// </summary>
    public void OnReceivedAppleMusicStatus(string status) => OnMusicStatusReceived(status);

    void OnMusicStatusReceived(string status)
    {
        // Text that is no whole number, empty or null included, is dropped with neither a log line
        // nor a signal.
        if (!int.TryParse(status, out var number)) return;
        Note($"ReceivedLocalMusicStatus : {number}");
        // The number is the position in MusicStatus: "1" arrives as Denied, "3" as Authorized.
        receivedMusicStatusSignal.Dispatch((MusicStatus)number);
    }

    public void OnPickedSongFromLocalMusic(string songId) => OnSongPicked(songId, false);
    public void OnPickedSongFromAppleMusic(string songId) => OnSongPicked(songId, true);

    void OnSongPicked(string songId, bool isAppleMusic)
    {
        Note($"OnSongPicked: {songId}, apple music: {isAppleMusic}");
        // Only the id and the source are known at this point, so listeners get a song without
        // title, artist or artwork.
        pickedSongSignal.Dispatch(MusicSongInfo.Create(songId, isAppleMusic));
    }

    public void OnUserDidCancelPicking() => OnSongPickingCanceled(false);
    public void OnUserDidCancelAppleMusic() => OnSongPickingCanceled(true);

    void OnSongPickingCanceled(bool isAppleMusic)
    {
        Note($"OnSongPickingCanceled: apple music: {isAppleMusic}");
        // The flag tells listeners which search was given up: true for streaming, false for the
        // local picker.
        userDidCancelSongPicking.Dispatch(isAppleMusic);
    }

    public void OnSongPlayingFinished()
    {
        Note("OnSongPlayingFinished. ");
        songPlayingFinishSignal.Dispatch();
    }

    public void OnAppleMusicPlayingSuccess(string success)
    {
        Note($"OnAppleMusicPlayingSuccess: {success}");
        songIsPreparedToPlaySignal.Dispatch(IsTrue(success));
    }

    public void OnGetTheCountryCodeFinished(string code)
    {
        Note($"OnGetTheCountryCodeFinished: {code}");
        getCountryCodeFinishedSignal.Dispatch(code);
    }

    public void OnCheckAppleMusicsubscription(string subscribed)
    {
        Note($"OnCheckAppleMusicsubscription: {subscribed}");
        checkAppleMusicsubscriptionFinishedSignal.Dispatch(IsTrue(subscribed));
    }

    /// <summary>
    /// Capitals don't matter, so "True" and "true" both count. Anything unreadable, such as "1",
    /// "yes" or null, counts as false instead of throwing.
    /// </summary>
    static bool IsTrue(string text) => bool.TryParse(text, out var truth) && truth;
}
