using System.Globalization;

namespace Game;

/// <summary>What one hears of her movements, and when: the studio has worked it out from what she does in them.</summary>
static class Noises
{
    public const string Step = "step", Land = "land", Drop = "drop", Leap = "leap", Salto = "salto", Creak = "creak", Clap = "clap", Thud = "thud", LowBar = "low", HighBar = "high";

    static readonly Dictionary<string, string> sounds = new()
    {
        [Step]    = "sound_effect/foot",
        [Land]    = "sound_effect/contest_16_medium_jump",
        [Drop]    = "sound_effect/contest_15_big_jump",
        [Thud]    = "sound_effect/fall",
        ["hand"]  = "sound_effect/contest_17_small_jump",
        ["table"] = "sound_effect/contest_16_medium_jump",
        ["board"] = "sound_effect/springboard",
        ["beam"]  = "sound_effect/beam",
        [LowBar]  = "sound_effect/beam",
        [HighBar] = "sound_effect/beam",
        [Clap]    = "sound_effect/chalk",
        [Leap]    = "sound_effect/whoosh_low",
        [Salto]   = "sound_effect/whoosh_high",
    };

    static ILookup<string, (string What, float[] Seconds)>? all;

    static Noises() => Stage.Emptied += () => all = null;

    /// <summary>All noises and their times, by the name of the movement. A number that can't be read is left out; the others stay.</summary>
    static ILookup<string, (string What, float[] Seconds)> All => all ??=
        (Resources.Load<TextAsset>("Motion/noises")?.Text ?? "").Split('\n').Select(line => line.Split(',')).Where(cells => cells.Length == 3)
            .ToLookup(cells => cells[0], cells => (cells[1], cells[2].Split(' ').Select(Number).OfType<float>().ToArray()));

    static float? Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var seconds) ? seconds : null;

    /// <summary>When a noise is heard in a movement, in seconds from its beginning.</summary>
    public static float[] Of(string clip, string what) => All[clip].FirstOrDefault(noise => noise.What == what).Seconds ?? [];

    /// <summary>On floor and beam FootSoundControl makes these sounds.</summary>
    public static bool IsOfFeet(string what) => what is Step or Land or Drop;

    /// <summary>Plays the noises of her movements as long as she is there. `heard` says which of them.</summary>
    public static IEnumerator Follow(VimoRoleEntity her, ContestData contest, SceneObject place, Func<string, bool> heard) =>
        Follow(her, sound => contest.PlaySoundOnTarget(place, sound), heard);

    public static IEnumerator Follow(VimoRoleEntity her, Action<string> play, Func<string, bool> heard)
    {
        var movement = new Listener(her.Animation.Player);
        while (her is { Destroyed: false })
        {
            yield return Wait.EndOfFrame;
            foreach (var what in movement.Hear())
                if (heard(what) && sounds.TryGetValue(what, out var sound)) play(sound);
        }
    }

    /// <summary>Follows somebody's movements.</summary>
    public sealed class Listener(MotionPlayer her)
    {
        Clip? clip;
        float last;

        /// <summary>The noises that her movements have made since the last call.</summary>
        public IEnumerable<string> Hear()
        {
            var current = her.Set?[her.State];
            var now = her.Progress * (current?.Length ?? 0);
            if (current != clip || now < last) (clip, last) = (current, 0);
            var before = last;
            last = now;
            return clip == null ? [] : All[clip.Name].Where(noise => noise.Seconds.Any(time => time > before && time <= now)).Select(noise => noise.What);
        }
    }
}
