using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>One clip on its way to the device. What is short and heard once is unpacked at the start and needs no more care, even
/// while a scene is loaded. All else is unpacked while it plays and begins again at its end, until it is closed: left to
/// itself such a stream swallows its last half second.</summary>
sealed unsafe class Speaker
{
    const float Short = 3;

    readonly Sound? whole;
    readonly Music stream;
    readonly Action? unpack;
    GCHandle pinned;
    bool closed;

    public Speaker(SoundClip clip, float position, bool loop)
    {
        fixed (byte* ending = ".ogg"u8)
        {
            if (!loop && position == 0 && clip.Length < Short)
            {
                fixed (byte* bytes = clip.Bytes)
                {
                    var wave = Raylib.LoadWaveFromMemory((sbyte*)ending, bytes, clip.Bytes.Length);
                    var sound = Raylib.IsWaveValid(wave) ? Raylib.LoadSoundFromWave(wave) : default;
                    Raylib.UnloadWave(wave);
                    if (!Raylib.IsSoundValid(sound)) throw new InvalidDataException("it can't be unpacked");
                    whole = sound;
                }
                return;
            }
            // The decoder reads from these bytes for as long as it plays.
            pinned = GCHandle.Alloc(clip.Bytes, GCHandleType.Pinned);
            stream = Raylib.LoadMusicStreamFromMemory((sbyte*)ending, (byte*)pinned.AddrOfPinnedObject(), clip.Bytes.Length);
        }
        if (!Raylib.IsMusicValid(stream))
        {
            pinned.Free();
            throw new InvalidDataException("it can't be unpacked");
        }
        stream.Looping = true;
        // What is heard once doesn't begin again when its end is noticed late.
        var end = loop ? long.MaxValue : Environment.TickCount64 + (long)((clip.Length - position) * 1000);
        unpack = () =>
        {
            if (Environment.TickCount64 < end) Raylib.UpdateMusicStream(stream);
        };
        if (position > 0) Raylib.SeekMusicStream(stream, Math.Min(position, Math.Max(clip.Length - 0.01f, 0)));
    }

    public void Play()
    {
        if (whole is { } sound)
        {
            if (!Raylib.IsSoundPlaying(sound)) Raylib.PlaySound(sound);
        }
        else if (!Raylib.IsMusicStreamPlaying(stream))
        {
            Raylib.PlayMusicStream(stream);
            Unpacking.Begin(unpack!);
        }
    }

    public void SetVolume(float volume)
    {
        if (whole is { } sound) Raylib.SetSoundVolume(sound, volume);
        else Raylib.SetMusicVolume(stream, volume);
    }

    public void Close()
    {
        if (closed) return;
        closed = true;
        if (whole is { } sound) Raylib.UnloadSound(sound);
        else
        {
            Unpacking.End(unpack!);
            Raylib.UnloadMusicStream(stream);
            pinned.Free();
        }
    }
}
