using static Studio.Sound.Craft;

namespace Studio.Sound;

// The few things of which most effects are made.
public static partial class Effects
{
    static Partial[] Bar => [new(1, 1, 0.13), new(4, 0.22, 0.035), new(9.2, 0.05, 0.012)];
    static Partial[] Chime => [new(1, 1, 0.2), new(2, 0.3, 0.12), new(3, 0.13, 0.07), new(4.16, 0.06, 0.03)];
    static Partial[] Skin => [new(1, 1, 0.09), new(1.59, 0.6, 0.07), new(2.14, 0.4, 0.05), new(2.3, 0.3, 0.05), new(2.92, 0.25, 0.04)]; // round, as over a drum

    /// <summary>A fingertip on a bar of wood; the air of the first moment makes it brighter or duller.</summary>
    static Wave Tap(string note, double bright) => Together(0.3,
        (0, 1, Ring(Hertz(note), [new(1, 1, 0.042)])), (0, bright * 6, Air(0.02, _ => 2500, 0.9, t => Math.Exp(-t / 0.003), 3)));

    /// <summary>Full at once, then it dies away: cloth, paper, powder. What swells instead comes too late for the finger.</summary>
    static Wave Breath(double hertz, double decay, int seed) =>
        Air(decay * 6, t => hertz * (0.75 + 0.25 * Math.Exp(-t / decay)), 0.9, t => Math.Min(1, t / 0.002) * Math.Exp(-t / decay), seed).Through(Filter.LowCut(220));

    /// <summary>Hardly anything is struck once: the heel comes after the toes, one foot after the other, and wood springs back.</summary>
    static Wave Thump(double low, double high, double decay, double again, int seed) =>
        Together(again + decay * 7, (0, 1, Struck(low, high, decay, seed)), (again, 0.6, Struck(low * 1.3, high, decay, seed + 50)));

    static Wave Bubble(double hertz) => Drop(hertz * 0.7, hertz, 0.02, 0.018, 0.002);

    static Wave Chosen(string chimes, string below, int seed) => Together(1.1, (0, 1, Notes(Chime, 0.024, chimes)), (0, 0.7, Ring(Hertz(below), Bar)), (0, 0.25, Breath(1400, 0.04, seed)));

    static Wave InPlace(string note) => Together(0.7, (0, 0.5, Drop(Hertz(note) * 0.75, Hertz(note), 0.012, 0.03, 0.001)), (0.02, 1, Ring(Hertz(note), Bar)));

    static Wave Bubbles(int count, double seconds, int seed)
    {
        var random = new Random(seed);
        var wave = Wave.Of(seconds + 0.15);
        for (var i = 0; i < count; i++)
            wave.Add(Bubble(500 + 400 * random.NextDouble()), i == 0 ? 0 : random.NextDouble() * seconds, 0.5 + 0.5 * random.NextDouble(), random.NextDouble() - 0.5);
        return wave;
    }

    /// <summary>Air that goes round: its end is led over into its beginning. The level must fit the length a whole number of times; the
    /// quicker something rubs or flows, the brighter.</summary>
    static Wave Stream(double seconds, double hertz, Func<double, double> level, int seed)
    {
        const double over = 0.2;
        return Wave.Of(seconds).Add(Air(seconds + over, t => hertz * (0.4 + 0.6 * level(t)), 0.9, t => Math.Sin(Math.PI / 2 * Math.Min(1, Math.Min(t, seconds + over - t) / over)), seed)
            .Through(Filter.LowCut(220)), loop: true).Shaped(level);
    }

    /// <summary>One stroke of a brush or a puff: hundreds of hairs, each of which lets go with a tick of its own.</summary>
    static Wave Stroke(double seconds, double hertz, int seed) => Wave.Of(seconds)
        .Strewn((int)(2500 * seconds), hertz / 2, hertz * 2, each => Drop(each, each, 1, 0.0003, 0.0001), seed, rare: 1).Shaped(t => Pass(t, seconds, 0.3));

    /// <summary>A nozzle is open or shut, three times in a loop.</summary>
    static Wave Puffs(double hertz, int seed) => Air(1.2, _ => hertz, 1.2, t => Stay(t % 0.4, 0.25, 0.012, 0.05), seed).Through(Filter.LowCut(2500));

    /// <summary>So many swells in the whole loop, never quite silent.</summary>
    static Func<double, double> Swells(double seconds, int times, double least = 0.3) => t => least + (1 - least) * Math.Pow(Math.Sin(Math.PI * times * t / seconds), 2);

    static Wave Sparkles(int count, double seconds, int seed) => Wave.Of(seconds).Strewn(count, 3800, 7500, each => Drop(each, each, 1, 0.04), seed, rare: 0.6);

    static Wave Hum(double seconds, int waves, string notes) =>
        Wave.Of(seconds, t => notes.Split(' ').Sum(note => Math.Sin(2 * Math.PI * Math.Round(Hertz(note) * seconds) / seconds * t)) * Swells(seconds, waves, 0.5)(t));
}
