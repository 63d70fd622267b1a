using static Studio.Sound.Craft;

namespace Studio.Sound;

// The few things of which most effects are made.
public static partial class Effects
{
    static Partial[] Bar => [new(1, 1, 0.13), new(4, 0.22, 0.035), new(9.2, 0.05, 0.012)];
    static Partial[] Chime => [new(1, 1, 0.2), new(2, 0.3, 0.12), new(3, 0.13, 0.07), new(4.16, 0.06, 0.03)];

    /// <summary>A fingertip on a bar of wood; the air of the first moment makes it brighter or duller.</summary>
    static Wave Tap(string note, double bright) => Together(0.3,
        (0, 1, Ring(Hertz(note), [new(1, 1, 0.042)])), (0, bright * 6, Air(0.02, _ => 2500, 0.9, t => Math.Exp(-t / 0.003), 3)));

    /// <summary>Full at once, then it dies away: cloth, paper, powder. What swells instead comes too late for the finger.</summary>
    static Wave Breath(double hertz, double decay, int seed) =>
        Air(decay * 6, t => hertz * (0.75 + 0.25 * Math.Exp(-t / decay)), 0.9, t => Math.Min(1, t / 0.002) * Math.Exp(-t / decay), seed).Through(Filter.LowCut(220));

    static Wave Knock(double hertz, double decay) => Drop(hertz * 1.15, hertz, 0.006, decay);

    static Wave Drum(double decay) => Together(decay * 7, (0, 1, Drop(240, 110, 0.02, decay)), (0, 0.8, Knock(520, 0.03)));

    static Wave Bubble(double hertz) => Drop(hertz * 0.7, hertz, 0.02, 0.018, 0.002);

    static Wave Chosen(string chimes, string below, int seed) => Together(1.1, (0, 1, Notes(Chime, 0.024, chimes)), (0, 0.7, Ring(Hertz(below), Bar)), (0, 0.25, Breath(1400, 0.04, seed)));

    static Wave InPlace(string note) => Together(0.7, (0, 0.5, Drop(Hertz(note) * 0.75, Hertz(note), 0.012, 0.03, 0.001)), (0.02, 1, Ring(Hertz(note), Bar)));

    static Wave Bubbles(int count, double seconds, int seed, double low = 500, double high = 900)
    {
        var random = new Random(seed);
        var wave = Wave.Of(seconds + 0.15);
        for (var i = 0; i < count; i++)
            wave.Add(Bubble(low + (high - low) * random.NextDouble()), i == 0 ? 0 : random.NextDouble() * seconds, 0.5 + 0.5 * random.NextDouble(), random.NextDouble() - 0.5);
        return wave;
    }

    /// <summary>Air that goes round: its end is led over into its beginning. The level must fit the length a whole number of times.</summary>
    static Wave Stream(double seconds, double hertz, Func<double, double> level, int seed)
    {
        const double over = 0.2;
        var longer = Air(seconds + over, _ => hertz, 0.9, _ => 1, seed).Through(Filter.LowCut(220));
        var wave = Wave.Of(seconds);
        foreach (var (to, from) in wave.Sides.Zip(longer.Sides))
            for (var i = 0; i < to.Length; i++)
            {
                var part = Math.Min(1, i / (over * Wave.Rate)) * Math.PI / 2;
                to[i] = (float)(from[i] * Math.Sin(part) + (part < Math.PI / 2 ? from[i + to.Length] * Math.Cos(part) : 0));
            }
        return wave.Shaped(level);
    }

    static Wave WithDrops(this Wave wave, int count, int seed, double gain, double low = 900, double high = 2600)
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
            wave.Add(Bubble(low + (high - low) * random.NextDouble()), random.NextDouble() * wave.Seconds, gain * random.NextDouble(), random.NextDouble() * 1.6 - 0.8, loop: true);
        return wave;
    }

    /// <summary>So many swells in the whole loop, never quite silent.</summary>
    static Func<double, double> Swells(double seconds, int times, double least = 0.3) => t => least + (1 - least) * Math.Pow(Math.Sin(Math.PI * times * t / seconds), 2);

    static Wave Hum(double seconds, int waves, string notes) =>
        Wave.Of(seconds, t => notes.Split(' ').Sum(note => Math.Sin(2 * Math.PI * Math.Round(Hertz(note) * seconds) / seconds * t)) * Swells(seconds, waves, 0.5)(t));
}
