namespace Game;

// The music of the show: her own song, or the hall's tune.
public sealed partial class GameMusicControl
{
    const float FadeSeconds = 1;

    bool m_MusicIsStopped;

    SoundSource? Tune => contestData.SceneMusic == null ? null : contestData.SceneMusic.Get<SoundSource>();

    /// <summary>Starts the music of her show. Her own song needs a connection if it comes over the net; without one she gets the hall's
    /// tune.</summary>
    public void StartAnimBgMusic()
    {
        if (contestData is { havePickedSong: true, pickedSongInfo: { } song } && (!song.IsSongFromAppleMusic || networkCheck.HasInternetConnection()))
        {
            musicManager.MusicPlayBySongInfo(song);
            musicManager.MusicSetLoop(true);
        }
        else contestData.PlayForShow();
    }

    public void PlayAnimBgMusic()
    {
        if (soundManager.IsLayerMuted(SoundLayer.Music)) return;
        if (contestData.havePickedSong)
        {
            musicManager.MusicPlay();
            m_MusicIsStopped = false;
        }
        else if (Tune is { } tune)
        {
            tune.Volume = 1;
            if (!tune.Playing) tune.Play();
        }
    }

    /// <summary>Stops the music, at once or softly. Her own song always stops at once.</summary>
    public void StopAnimBgMusic(bool atOnce)
    {
        if (contestData.havePickedSong)
        {
            musicManager.MusicStop();
            m_MusicIsStopped = true;
        }
        else if (atOnce) Tune?.Stop();
        else Tweens.Value(this, 1, 0, FadeSeconds, ChangeAudioVolume);
    }

    public void ChangeAudioVolume(float value)
    {
        if (Tune is not { } tune) return;
        tune.Volume = value;
        if (value == 0 || soundManager.IsLayerMuted(SoundLayer.Music)) tune.Stop();
    }

    public void PauseAnimBgMusic(bool pause)
    {
        VimoAudio.PauseSound(pause);
        if (!soundManager.IsLayerMuted(SoundLayer.Music)) PauseMusic(pause);
    }

    /// <summary>Pauses the music alone.</summary>
    public void PauseMusic(bool pause)
    {
        if (!contestData.havePickedSong || m_MusicIsStopped) VimoAudio.PauseOnTarget(contestData.SceneMusic, pause);
        else if (pause) musicManager.MusicPause();
        else musicManager.MusicPlay();
    }
}
