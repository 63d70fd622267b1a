namespace Game;

/// <summary>The five tunes for a show. Each plays from a thing in the hall.</summary>
static class StageMusic
{
    /// <summary>How a tune is built, all in beats. Bar: how many a bar has. Second, Third: where its later sections begin. Turns: every so many the
    /// tune may turn to its end. Chord: from there to its last chord. People clap on beat Clap of every Of.</summary>
    public sealed record Tune(int Bar, int Second, int Third, int Turns, int Chord, int Clap, int Of);

    static readonly Dictionary<string, Tune> tunes = new()
    {
        //                 bar second third  turns chord  clap of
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

    /// <summary>The tune that a template of the hall plays. Null for pieces that aren't heard.</summary>
    public static string? ClipOf(string template) => template.LastIndexOf("audio_0", StringComparison.Ordinal) is >= 0 and var at ? $"dance_{template[(at + 7)..]}" : null;

    /// <summary>How a tune is built. Null for music that nobody dances to.</summary>
    public static Tune? Of(string clip) => tunes.GetValueOrDefault(clip);

    // ------------------------------------------------------------------ where in a tune

    /// <summary>The seconds at which it begins while she chooses, in her show and after it: each time with another of its three sections.</summary>
    public readonly record struct Parts(float Choice, float Show, float After);

    /// <summary>Where a tune begins in each part of a contest. Her show begins at its start or, if `later`, at its second section: a long one then
    /// ends with the first.</summary>
    public static Parts PartsOf(SoundClip clip, bool later)
    {
        if (Of(clip.Name) is not { } tune) return default;
        var (second, third) = (SecondOf(clip.Name, tune.Second), SecondOf(clip.Name, tune.Third));
        return later ? new(Choice: third, Show: second, After: 0) : new(Choice: second, Show: 0, After: third);
    }

    /// <summary>The last bar line before that second.</summary>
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
