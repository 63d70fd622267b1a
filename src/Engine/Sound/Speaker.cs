using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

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
