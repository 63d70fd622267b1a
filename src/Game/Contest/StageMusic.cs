namespace Game;

/// The five tunes for a show. Each plays from a thing in the hall.
static class StageMusic
{
    /// All in beats. Bar: how many a bar has. Choice, Marks: where the sections begin that she hears while she chooses and after her
    /// show. Turns: every so many the tune may turn to its end. Chord: from there to its last chord. People clap on beat Clap of every Of.
    public sealed record Tune(int Bar, int Choice, int Marks, int Turns, int Chord, int Clap, int Of);

    static readonly Dictionary<string, Tune> tunes = new()
    {
        //                 bar choice marks  turns chord  clap of
        ["dance_01"] = new(3,  108,   156,   3,    6,     0,   3),
        ["dance_02"] = new(4,  80,    112,   2,    4,     1,   2),
        ["dance_03"] = new(4,  64,    128,   2,    4,     1,   2),
        ["dance_04"] = new(4,  80,    144,   2,    8,     1,   2),
        ["dance_05"] = new(4,  48,    96,    2,    4,     1,   2),
    };

    [Template("Contest_Scene/audio_001")] static SceneObject First() => Build(1);
    [Template("Contest_Scene/audio_002")] static SceneObject Second() => Build(2);
    [Template("Contest_Scene/audio_003")] static SceneObject Third() => Build(3);
    [Template("Contest_Scene/audio_004")] static SceneObject Fourth() => Build(4);
    [Template("Contest_Scene/audio_005")] static SceneObject Fifth() => Build(5);

    static SceneObject Build(int number) => new SceneObject($"audio_{number:D3}").With<SoundSource>(source =>
    {
        source.Group = SoundGroup.Music;
        source.Loop = true;
        source.KeepsTime = true;
        source.Clip = Resources.Load<SoundClip>($"Sounds/bgm/dance_{number:00}");
    });

    /// Null for pieces of the hall that aren't heard.
    public static string? ClipOf(string template) => template.LastIndexOf("audio_0", StringComparison.Ordinal) is >= 0 and var at ? $"dance_{template[(at + 7)..]}" : null;

    /// Null for what isn't danced to.
    public static Tune? Of(string clip) => tunes.GetValueOrDefault(clip);

    // ------------------------------------------------------------------ where in a tune

    /// A show is shorter than its tune and begins with it. So while she chooses, and after her show, she hears later sections.
    public static void PlayForChoice(SceneObject? tune)
    {
        if (tune == null || tune.Get<SoundSource>() is not { Clip: { } clip } source) return;
        source.Stop();
        source.Position = SecondOf(clip.Name, Of(clip.Name)?.Choice ?? 0);
        VimoAudio.PlayTargetSound(tune, loop: true);
        MusicDoors.Open(source);
    }

    /// Where it goes on after her show.
    public static float AfterShow(string clip) => SecondOf(clip, Of(clip)?.Marks ?? 0);

    /// The last bar line before that second.
    public static float BarBefore(string clip, float second)
    {
        var (first, beat) = MusicDoors.Beats($"bgm/{clip}");
        return Of(clip) is { } tune && beat > 0 ? SecondOf(clip, (int)((second - first) / beat / tune.Bar) * tune.Bar) : second;
    }

    static float SecondOf(string clip, int beats)
    {
        var (first, beat) = MusicDoors.Beats($"bgm/{clip}");
        return beats > 0 ? first + beats * beat : 0;
    }
}
