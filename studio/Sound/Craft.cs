namespace Studio.Sound;

/// <summary>What effects are made of: things that ring, drop, and rush past.</summary>
static class Craft
{
    public readonly record struct Partial(double Ratio, double Level, double Decay);

    public static readonly Partial[] Marimba = [new(1, 1, 0.16), new(3.93, 0.35, 0.05), new(9.4, 0.12, 0.018)];

    public static double Hertz(string note) => 440 * Math.Pow(2, ((note[^1] - '0' + 1) * 12 + Chord.PitchClass(note[..^1]) - 69) / 12.0);

    public static Wave Ring(double hertz, Partial[] partials, double longer = 1)
    {
        var seconds = partials.Max(p => p.Decay) * longer * 7;
        return Wave.Of(seconds, t => Math.Min(1, t / 0.0015) * partials.Where(p => p.Ratio * hertz < 16000)
            .Sum(p => p.Level * Math.Sin(2 * Math.PI * hertz * p.Ratio * t) * Math.Exp(-t / (p.Decay * longer))));
    }

    /// <summary>A tone that slides from one pitch to another and dies: drops, thuds, taps.</summary>
    public static Wave Drop(double from, double to, double slide, double decay, double attack = 0.001)
    {
        var phase = 0.0;
        return Wave.Of(decay * 7, t =>
        {
            phase += (to + (from - to) * Math.Exp(-t / slide)) / Wave.Rate;
            return Math.Min(1, t / attack) * Math.Sin(2 * Math.PI * phase) * Math.Exp(-t / decay);
        });
    }

    /// <summary>What is no instrument is struck: thirty places of it ring at nearly the same moment, none of them a note. A place that rings
    /// four times as high is half as loud and dies twice as soon.</summary>
    public static Wave Struck(double low, double high, double decay, int seed)
    {
        var random = new Random(seed);
        var places = Enumerable.Range(0, 30).Select(i => (Hertz: low + (high - low) * (i + random.NextDouble()) / 30, Met: random.NextDouble() / 4 / low)).ToArray();
        return Wave.Of(decay * 7, t => places.Sum(place => Rings(place.Hertz, Math.Max(0, t - place.Met), Math.Sqrt(place.Hertz / low))));

        double Rings(double hertz, double t, double high) => Math.Sin(2 * Math.PI * hertz * t) * Math.Exp(-t * high / decay) / high;
    }

    /// <summary>Under a drop that falls into water a bubble closes. It rings by its size, higher and higher, and the smaller the shorter.</summary>
    public static Wave Drip(double hertz)
    {
        var fades = 0.043 * hertz + 0.0014 * Math.Pow(hertz, 1.5);
        return Wave.Of(7 / fades, t => Math.Sin(2 * Math.PI * hertz * t * (1 + 0.05 * fades * t)) * Math.Exp(-fades * t));
    }

    /// <summary>Strews in many small sounds of all heights between two. The rarer the loud ones, the more it bubbles. They go round.</summary>
    public static Wave Strewn(this Wave wave, int count, double low, double high, Func<double, Wave> one, int seed, double rare = 4)
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
            wave.Add(one(low + (high - low) * random.NextDouble()), random.NextDouble() * wave.Seconds, Math.Pow(random.NextDouble(), rare), random.NextDouble() * 1.6 - 0.8, loop: true);
        return wave;
    }

    /// <summary>Air: noise around a moving frequency. Both sides breathe for themselves, which makes it wide.</summary>
    public static Wave Air(double seconds, Func<double, double> hertz, double width, Func<double, double> level, int seed)
    {
        var random = new Random(seed);
        var wave = Wave.Of(seconds);
        foreach (var side in wave.Sides)
        {
            double low = 0, band = 0;
            for (var i = 0; i < side.Length; i++)
            {
                var t = (double)i / Wave.Rate;
                var f = 2 * Math.Sin(Math.PI * Math.Min(hertz(t), 7000) / Wave.Rate);
                var high = random.NextDouble() * 2 - 1 - low - width * band;
                band += f * high;
                low += f * band;
                side[i] = (float)(band * level(t) * width);
            }
        }
        return wave;
    }

    /// <summary>Comes, stays and goes, each softly.</summary>
    public static double Stay(double t, double seconds, double comes, double goes) => Math.Pow(Math.Sin(Math.PI / 2 * Math.Clamp(Math.Min(t / comes, (seconds - t) / goes), 0, 1)), 2);

    /// <summary>Swells and fades like something that passes by.</summary>
    public static double Pass(double t, double seconds, double peak = 0.5) => Stay(t, seconds, peak * seconds, (1 - peak) * seconds);

    public static Wave Whoosh(double seconds, double low, double high, int seed, double peak = 0.5) =>
        Air(seconds, t => low + (high - low) * Pass(t, seconds, peak), 0.9, t => Pass(t, seconds, peak), seed).Through(Filter.LowCut(180));

    /// <summary>Notes one after the other, softer or louder as given.</summary>
    public static Wave Notes(Partial[] body, double apart, string notes, double longer = 1)
    {
        var names = notes.Split(' ');
        var wave = Wave.Of(names.Length * apart + body.Max(p => p.Decay) * longer * 7);
        for (var i = 0; i < names.Length; i++) wave.Add(Ring(Hertz(names[i]), body, longer), i * apart, pan: names.Length > 1 ? -0.25 + 0.5 * i / (names.Length - 1) : 0);
        return wave;
    }

    public static Wave Together(double seconds, params (double At, double Gain, Wave Sound)[] sounds)
    {
        var wave = Wave.Of(seconds);
        foreach (var (at, gain, sound) in sounds) wave.Add(sound, at, gain);
        return wave;
    }
}
