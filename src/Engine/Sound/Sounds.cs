using System.Runtime.InteropServices;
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
        Raylib.InitAudioDevice();
        open = Raylib.IsAudioDeviceReady();
        if (!open) Log.Info("There is no sound device; the game goes on in silence.");
    }

    public static void CloseDevice()
    {
        if (!open) return;
        foreach (var source in Playing.ToArray()) source.Stop();
        open = false;
        Raylib.CloseAudioDevice();
    }

    internal static Speaker? Open(SoundClip clip, float position) => open ? new Speaker(clip, position) : null;

    // Music runs on while the game is paused; whoever wants silence pauses the sources.
    static void Step()
    {
        for (var i = Playing.Count - 1; i >= 0; i--) Playing[i].Step(Clock.RealDelta);
    }
}

/// One clip on its way to the device, unpacked while it plays.
sealed unsafe class Speaker
{
    Music stream;
    GCHandle pinned;
    readonly float length;
    bool paused;

    public Speaker(SoundClip clip, float position)
    {
        length = clip.Length;
        // The decoder reads from these bytes for as long as it plays.
        pinned = GCHandle.Alloc(clip.Bytes, GCHandleType.Pinned);
        fixed (byte* ending = ".ogg"u8)
            stream = Raylib.LoadMusicStreamFromMemory((sbyte*)ending, (byte*)pinned.AddrOfPinnedObject(), clip.Bytes.Length);
        stream.Looping = false;
        if (position > 0) Seek(position);
    }

    public void Play()
    {
        if (paused) Raylib.ResumeMusicStream(stream);
        else if (!Raylib.IsMusicStreamPlaying(stream)) Raylib.PlayMusicStream(stream);
        paused = false;
    }

    public void Pause()
    {
        Raylib.PauseMusicStream(stream);
        paused = true;
    }

    public void Seek(float seconds) => Raylib.SeekMusicStream(stream, Math.Clamp(seconds, 0, Math.Max(length - 0.01f, 0)));
    public void SetVolume(float volume) => Raylib.SetMusicVolume(stream, volume);

    public void Feed(bool loop)
    {
        stream.Looping = loop;
        Raylib.UpdateMusicStream(stream);
    }

    public void Close()
    {
        if (!pinned.IsAllocated) return;
        Raylib.UnloadMusicStream(stream);
        pinned.Free();
    }
}
