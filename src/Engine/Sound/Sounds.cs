using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// <summary>The sound device and the two groups, music and all the rest.</summary>
public static class Sounds
{
    internal static readonly List<SoundSource> Playing = [];
    static readonly List<SoundSource> still = [];
    static readonly float[] volumes = [1, 1], levels = [1, 1];
    static readonly HashSet<SoundClip> broken = [];

    /// <summary>Where many sounds meet, their sum must still fit through the device.</summary>
    internal const float Headroom = 0.85f;

    static bool open;
    static Task? looking;

    /// <summary>As long as there is a device it asks for the next samples. So many seconds without that, and it has gone. We listen to it
    /// only once a second: while memory is tidied up it would have to wait for us, and there would be a hole in all that is heard.</summary>
    const float Seldom = 1, Gone = 3;
    static int asked, heard;
    static float unasked = Seldom;
    static bool listens;
    static double lastLoss = double.MinValue;

    /// <summary>The device's own thread, as Linux counts them.</summary>
    static int asking;

    static Sounds()
    {
        Stage.Listen += Step;
        Stage.Emptied += Playing.Clear;
        Stage.Emptied += still.Clear;
        Stage.Emptied += CloseEchoes;
        Stage.Emptied += () => Aside = 1;
    }

    /// <summary>Tells of everything that plays, once a frame, with or without a device. Tests listen to it.</summary>
    public static event Action<Moment>? Heard;

    /// <summary>What is heard of a clip in a frame: from where on, for how long, and how much of its own level is left. The voice is
    /// the same from its start to its end.</summary>
    public readonly record struct Moment(object Voice, SoundClip Clip, double Position, float Seconds, float Level, bool Loop);

    internal static void Tell(in Moment moment) => Heard?.Invoke(moment);

    static readonly List<Echo> echoes = [];

    /// <summary>For a sound that was stopped in the middle: cut off at once it would click.</summary>
    internal static void Leave(Echo echo) => echoes.Add(echo);

    static void CloseEchoes()
    {
        foreach (var echo in echoes) echo.Close();
        echoes.Clear();
    }

    public static float VolumeOf(SoundGroup group) => volumes[(int)group];

    /// <summary>How loud the group is now: when it is turned down this follows within a moment.</summary>
    internal static float LevelOf(SoundGroup group) => levels[(int)group];

    /// <summary>Louder works at once for what begins now. What is heard already fades or rises for a moment, or it would click.</summary>
    public static void SetVolume(SoundGroup group, float volume)
    {
        if (LevelOf(group) == 0)
            foreach (var source in Playing)
                if (source.Group == group) source.Rise();
        volumes[(int)group] = Math.Clamp(volume, 0, 1);
        if (volumes[(int)group] >= levels[(int)group] || !Playing.Exists(source => source.Group == group && source.Playing)) Reach(group, volumes[(int)group]);
    }

    static void Reach(SoundGroup group, float level)
    {
        levels[(int)group] = level;
        foreach (var source in Playing)
            if (source.Group == group) source.Adjust();
    }

    static void FadeGroups()
    {
        const float seconds = 0.15f;
        for (var group = SoundGroup.Music; group <= SoundGroup.Main; group++)
            if (LevelOf(group) > VolumeOf(group)) Reach(group, Math.Max(LevelOf(group) - Clock.RealDelta / seconds, VolumeOf(group)));
    }

    /// <summary>True while a clip of this kind is heard, whoever plays it.</summary>
    public static bool IsHeard(Func<SoundClip, bool> kind)
    {
        foreach (var source in Playing)
            if (source.Playing && source.Level > 0 && kind(source.Clip!)) return true;
        return false;
    }

    /// <summary>How much of the music is left while something greater is heard.</summary>
    internal static float Aside { get; private set; } = 1;

    /// <summary>Turns all music down to this part of its level, whoever plays it, except what is marked InFront.</summary>
    public static void StepBack(float left)
    {
        Aside = left;
        foreach (var source in Playing)
            if (source.Group == SoundGroup.Music) source.Adjust();
    }

    /// <summary>Only for a game that runs in real time. A machine without a sound device plays on in silence, until headphones come.</summary>
    public static void OpenDevice()
    {
        // Half a second and more unpacked ahead: music goes on while a scene is loaded.
        Raylib.SetAudioStreamBufferSizeDefault(32768);
        QuietSoundLibrary.Hush();
        KeepMoreReady();
        // From its first question on the device's thread is known, and can be woken should the sound server die right after that.
        if (OperatingSystem.IsLinux()) Listen(true);
        looking = new(Raylib.InitAudioDevice);
        // Linux's sound server may answer late or never, and the window can't wait for it. Elsewhere this thread must open the device.
        if (OperatingSystem.IsLinux()) looking.Start();
        else looking.RunSynchronously();
    }

    /// <summary>Milliseconds of sound that Linux's sound server keeps ready, and how many it would keep by itself. That is too little on a
    /// computer that has much to do: there are holes in all that is heard. With more a tap would be answered too late.</summary>
    const int Ready = 70, UsuallyReady = 25;
    const string ReadyName = "PULSE_LATENCY_MSEC";

    /// <summary>How many seconds later than on other computers everything is heard.</summary>
    public static float Late { get; private set; }

    /// <summary>Tells the sound library how much to keep ready. It asks the system, which doesn't know what is only set within .NET. Whoever has
    /// set it for all programs keeps that.</summary>
    static void KeepMoreReady()
    {
        if (!OperatingSystem.IsLinux()) return;
        var own = int.TryParse(Environment.GetEnvironmentVariable(ReadyName), out var set) && set > 0;
        if (!own) SetForLibraries(ReadyName, $"{Ready}", overwrite: 1);
        Late = Math.Max((own ? set : Ready) - UsuallyReady, 0) / 1000f;
    }

    [DllImport("libc", EntryPoint = "setenv")] static extern int SetForLibraries(string name, string value, int overwrite);

    /// <summary>Seconds until the next look for a device. Linux's sound library leaves a file open after each, so they become rare.</summary>
    static int pause = Soon;
    const int Soon = 5, Rare = 60;

    /// <summary>Looks in a thread of its own, for asking takes longer than a picture may.</summary>
    static void LookForDevice()
    {
        if (looking is not { IsCompleted: true }) return;
        open = Raylib.IsAudioDeviceReady();
        if (open) GoOn();
        else if (pause == Soon) Log.Warning("There is no sound device; the game goes on in silence.");
        looking = open ? null : Task.Delay(TimeSpan.FromSeconds(pause)).ContinueWith(_ => Raylib.InitAudioDevice());
        pause = open ? Soon : Math.Min(pause * 2, Rare);
    }

    /// <summary>Starts all that plays again at the place that it has reached.</summary>
    static void GoOn()
    {
        foreach (var source in Playing) source.FindPlace();
    }

    static unsafe void Listen(bool now)
    {
        if (listens == now) return;
        listens = now;
        if (now) Raylib.AttachAudioMixedProcessor(&Ask);
        else Raylib.DetachAudioMixedProcessor(&Ask);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Ask(void* samples, uint count)
    {
        asked++;
        if (OperatingSystem.IsLinux()) asking = ThisThread();
    }

    /// <summary>Headphones are pulled out with their card, the sound server is started anew: then we look for a device again.</summary>
    static void NoticeLoss()
    {
        if (!open) return;
        // A long frame is no silence.
        unasked = asked == heard ? unasked + Math.Min(Clock.RealDelta, 0.1f) : 0;
        heard = asked;
        Listen(unasked >= Seldom);
        if (unasked < Gone) return;
        unasked = Seldom;
        // A card that sleeps is found and lost again every few seconds.
        if (Clock.RealTime - lastLoss > 3 * Gone) Log.Warning("The sound device has gone; the game looks for another.");
        lastLoss = Clock.RealTime;
        open = false;
        GoOn();
        CloseEchoes();
        looking = Task.Run(() =>
        {
            CloseFully();
            Raylib.InitAudioDevice();
        });
    }

    /// <summary>Comes back only when the device's own thread has ended, however long its card sleeps: the next device gets the same
    /// memory. On Linux that thread waits for a word from the sound server, for ever if that has died. Any signal that is heeded wakes it;
    /// that of a resized terminal does nothing else.</summary>
    static void CloseFully()
    {
        if (!OperatingSystem.IsLinux())
        {
            Raylib.CloseAudioDevice();
            return;
        }
        using var heeded = PosixSignalRegistration.Create(PosixSignal.SIGWINCH, _ => { });
        using var waking = new Timer(_ => Wake(Environment.ProcessId, asking, Resized), null, 100, 100);
        Raylib.CloseAudioDevice();
        asking = 0;
    }

    const int Resized = 28;
    [DllImport("libc", EntryPoint = "gettid")] static extern int ThisThread();
    [DllImport("libc", EntryPoint = "tgkill")] static extern int Wake(int process, int thread, int signal);

    // ------------------------------------------------------------------ while the stage stands still

    const float Fades = 0.3f;
    static float loud = 1;

    /// <summary>True while the window is minimised and all sounds have faded: then nothing needs to be unpacked.</summary>
    internal static bool Resting => loud == 0;

    /// <summary>The window is minimised: what plays fades, and goes on from there when she is back.</summary>
    internal static void Rest(float seconds) => BeLoud(Math.Max(loud - seconds / Fades, 0));

    static void ComeBack()
    {
        if (loud == 0) GoOn();
        BeLoud(Math.Min(loud + Clock.RealDelta / Fades, 1));
    }

    static void BeLoud(float now)
    {
        if (open && loud != now) Raylib.SetMasterVolume(now * now);
        loud = now;
    }

    public static void CloseDevice()
    {
        looking = null;
        if (!open) return;
        foreach (var source in Playing.ToArray()) source.Stop();
        CloseEchoes();
        open = false;
        // A card that sleeps may not keep the game from ending. Elsewhere the thread that has opened the device closes it.
        if (OperatingSystem.IsLinux()) Task.Run(CloseFully).Wait(TimeSpan.FromSeconds(Gone));
        else CloseFully();
    }

    /// <summary>Null without a sound device, or when the clip is broken.</summary>
    internal static Speaker? Open(SoundClip clip, float position, bool loop)
    {
        if (!open || broken.Contains(clip)) return null;
        try { return new(clip, position, loop); }
        catch (InvalidDataException fault)
        {
            broken.Add(clip);
            Log.Error($"The sound \"{clip.Name}\" is broken and left out: {fault.Message}");
            return null;
        }
    }

    internal static void StandStill()
    {
        foreach (var source in Playing)
            if (source.Playing)
            {
                source.Pause();
                still.Add(source);
            }
    }

    /// <summary>After a standstill of so many seconds one would hear that the sound is ahead of the game.</summary>
    const double Hitch = 0.08;
    static double lost;

    static void KeepTime()
    {
        if (Math.Abs(Timetable.Lost - lost) < Hitch) return;
        lost = Timetable.Lost;
        foreach (var source in Playing)
            if (source.KeepsTime) source.FindPlace();
    }

    static void Step()
    {
        LookForDevice();
        NoticeLoss();
        ComeBack();
        KeepTime();
        FadeGroups();
        if (still.Count > 0 && !Standstill.On)
        {
            foreach (var source in still) source.Resume();
            still.Clear();
        }
        for (var i = Playing.Count - 1; i >= 0; i--) Stage.Try(Playing[i], static source => source.Step(Clock.RealDelta), "while it is heard");
        for (var i = echoes.Count - 1; i >= 0; i--)
            if (!echoes[i].Step(Clock.RealDelta)) echoes.RemoveAt(i);
    }
}
