using Raylib_cs;

namespace Engine;

/// The sound device and the two groups, music and all the rest.
public static class Sounds
{
    internal static readonly List<SoundSource> Playing = [];
    static readonly float[] volumes = [1, 1];
    static bool open;

    static Sounds()
    {
        Stage.Listen += Step;
        Stage.Emptied += Playing.Clear;
    }

    public static float VolumeOf(SoundGroup group) => volumes[(int)group];

    public static void SetVolume(SoundGroup group, float volume)
    {
        volumes[(int)group] = Math.Clamp(volume, 0, 1);
        foreach (var source in Playing)
            if (source.Group == group) source.Adjust();
    }

    /// For a game that runs at its own speed. A machine without a sound device plays on in silence.
    public static void OpenDevice()
    {
        // Half a second and more unpacked ahead: music goes on while a scene is loaded.
        Raylib.SetAudioStreamBufferSizeDefault(32768);
        QuietSoundLibrary.Hush();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        open = Raylib.IsAudioDeviceReady();
        if (!open) Log.Warning("There is no sound device; the game goes on in silence.");
    }

    public static void CloseDevice()
    {
        if (!open) return;
        foreach (var source in Playing.ToArray()) source.Stop();
        open = false;
        Raylib.CloseAudioDevice();
    }

    internal static Speaker? Open(SoundClip clip, float position, bool loop) => open ? new Speaker(clip, position, loop) : null;

    // Music runs on while the game is paused; whoever wants silence pauses the sources.
    static void Step()
    {
        for (var i = Playing.Count - 1; i >= 0; i--) Playing[i].Step(Clock.RealDelta);
    }
}
