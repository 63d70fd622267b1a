using System.Globalization;
using static System.Math;

namespace Studio.Sound;

/// <summary>Says what isn't quite a word: a larynx that opens and shuts, breath that rushes through it, and the tube of throat, mouth and
/// nose.</summary>
static class Throat
{
    /// <summary>Whose it is. Tube: how high it rings against a child's of eight; pitch: how high she speaks against what is written;
    /// soft: how softly the larynx shuts, from 1 (clear) to 2.7 (hardly a voice); breath: how much air is heard.
    /// Her manner: how far her pitch goes up and down against what is written, and how long she takes for it.</summary>
    public sealed record Person(double Tube, double Pitch, double Soft, double Breath, double Melody = 1, double Time = 1);

    /// <summary>The pitch round which she speaks, in hertz.</summary>
    const double Middle = 330;

    /// <summary>Two samples for each that is heard: a larynx shuts too suddenly for less.</summary>
    const int Rate = 2 * Wave.Rate;

    /// <summary>The last moment dies away, and then comes a little of nothing.</summary>
    const double Fade = 0.11, Rest = 0.01;

    // ------------------------------------------------------------------ what is said

    readonly record struct Sound(double First, double Second, double Third, double Nose, double Open);

    readonly record struct Moment(double At, Sound Sound, double Hertz, double Force, double Air, double Hiss);

    /// <summary>Where a child's throat rings, how much of it goes through the nose, and how much the lips let out.</summary>
    static readonly Dictionary<string, Sound> sounds = new()
    {
        ["a"]  = new(1030, 1440, 3190, 0, 1),
        ["ae"] = new(1010, 2330, 3370, 0, 1),
        ["uh"] = new(850,  1750, 3330, 0, 1),
        ["e"]  = new(700,  2620, 3560, 0, 1),
        ["ih"] = new(530,  2740, 3600, 0, 1),
        ["i"]  = new(400,  3180, 3760, 0, 1),
        ["aw"] = new(700,  1070, 3260, 0, 1),
        ["o"]  = new(560,  1130, 3260, 0, 1),
        ["u"]  = new(430,  1190, 3250, 0, 1),
        ["w"]  = new(360,  800,  2900, 0, 0.5),
        ["y"]  = new(320,  3150, 3800, 0, 0.7),
        ["l"]  = new(430,  1600, 3600, 0, 0.6),
        ["m"]  = new(300,  1150, 2300, 1, 0.55),
        ["n"]  = new(300,  1750, 2450, 1, 0.6),
    };

    /// <summary>Moments with blanks between them: sound / pitch in hertz or a note / seconds to get there / force / air / hiss. What is
    /// left out stays as it was, but for the seconds (0.06) and the hiss (0). A force above 1 is a laugh or a shout: the mouth is wide open.
    /// "laugh e/400 e/375" has two calls. What is sung is in tune with the rooms' music, whoever sings.</summary>
    static List<Moment> Read(string line, Person who, int seed)
    {
        List<Moment> moments = [];
        var last = new Moment(0, default, 300, 0, 0, 0);
        var laugh = line.IndexOf("laugh ", StringComparison.Ordinal);
        if (laugh >= 0) line = line[..(laugh + 6)] + Laugh(line[(laugh + 6)..], new(seed));
        foreach (var written in line.Split(' '))
        {
            // Nobody keeps a manner while she laughs.
            if (written == "laugh") { who = who with { Melody = 1, Time = 1 }; continue; }
            var parts = written.Split('/');
            if (!sounds.TryGetValue(parts[0], out var sound)) throw new FormatException($"'{parts[0]}' in '{written}' is no sound.");
            var hertz = parts.Length < 2 ? last.Hertz : char.IsLetter(parts[1][0]) ? Craft.Hertz(parts[1]) / who.Pitch : Part(1, 0) * Pow(Part(1, 0) / Middle, who.Melody - 1);
            if (moments.Count == 0) moments.Add(last = last with { Sound = sound });
            moments.Add(last = new(last.At + Part(2, 0.06) * who.Time, sound, hertz, Part(3, last.Force), Part(4, last.Air), Part(5, 0)));

            double Part(int place, double otherwise) => parts.Length > place ? double.Parse(parts[place], CultureInfo.InvariantCulture) : otherwise;
        }
        moments.Add(last with { At = last.At + Fade, Force = 0, Air = 0 });
        return moments;
    }

    /// <summary>About five calls a second, no two alike, every one softer. Each swells, arches and ends in a puff of breath; a trace of
    /// voice leads on to the next.</summary>
    static string Laugh(string calls, Random random) => string.Join(' ', calls.Split(' ').Select((call, i) =>
    {
        var (sound, force) = (call.Split('/')[0], 1.7 * Pow(0.93, i));
        var hertz = double.Parse(call.Split('/')[1], CultureInfo.InvariantCulture) * (0.96 + 0.08 * random.NextDouble());
        var (arch, breath) = (0.04 + 0.07 * random.NextDouble(), 0.05 + 0.04 * random.NextDouble());
        return FormattableString.Invariant($"{sound}/{0.95 * hertz:0}/.018/{0.5 * force:0.##}/.1 {sound}/{hertz:0}/.018/{force:0.##}/.05 {sound}/{1.04 * hertz:0}/{0.4 * arch:0.###} {sound}/{0.94 * hertz:0}/{0.6 * arch:0.###}/{0.6 * force:0.##}/.2 {sound}/{0.87 * hertz:0}/.02/.06/1.5 {sound}/{0.87 * hertz:0}/{breath:0.###}/.06/.3");
    }));

    static Moment At(List<Moment> moments, double second, ref int next)
    {
        while (next < moments.Count - 1 && moments[next].At <= second) next++;
        var (a, b) = (moments[next - 1], moments[next]);
        var x = b.At > a.At ? Clamp((second - a.At) / (b.At - a.At), 0, 1) : 1;
        x *= x * (3 - 2 * x);
        return new(second, new(Between(a.Sound.First, b.Sound.First), Between(a.Sound.Second, b.Sound.Second), Between(a.Sound.Third, b.Sound.Third), Between(a.Sound.Nose, b.Sound.Nose), Between(a.Sound.Open, b.Sound.Open)),
            a.Hertz * Pow(b.Hertz / a.Hertz, x), Between(a.Force, b.Force), Between(a.Air, b.Air), Between(a.Hiss, b.Hiss));

        double Between(double from, double to) => from + (to - from) * x;
    }

    // ------------------------------------------------------------------ how it sounds

    /// <summary>One opening and shutting of the larynx, as Liljencrants and Fant describe it. The softer it shuts, the less is left of the
    /// high tones.</summary>
    readonly struct Pulse
    {
        readonly double back, rest, turn, end, grow;
        public readonly double Shut;

        public Pulse(double soft)
        {
            back = (4.8 * soft - 1) / 100;
            var skew = (22.4 + 11.8 * soft) / 100;
            var k = 0.5 + 1.2 * skew;
            var top = 2 * (0.11 * soft - back * k) / (skew * k);
            Shut = top * (1 + skew);
            rest = Exp(-(1 - Shut) / back);
            var after = (back * (rest - 1) + (1 - Shut) * rest) / (1 - rest);
            turn = PI / top;
            end = Sin(turn * Shut);
            grow = Log(-PI * end * ((Shut - top) / 2 - after) / (2 * top)) / (top / 2 - Shut);
        }

        public double At(double t) => t <= Shut ? -Exp(grow * (t - Shut)) * Sin(turn * t) / end : (rest - Exp(-(t - Shut) / back)) / (1 - rest);
    }

    /// <summary>A place in the tube that rings, or one that swallows what would ring there.</summary>
    struct Resonance
    {
        double a, b, c, last, before;

        public void Set(double hertz, double width)
        {
            var r = Exp(-PI * width / Rate);
            (b, c) = (2 * r * Cos(2 * PI * hertz / Rate), -r * r);
            a = 1 - b - c;
        }

        public double Rings(double x)
        {
            (last, before) = (a * x + b * last + c * before, last);
            return last;
        }

        public double Swallows(double x)
        {
            var y = (x - b * last - c * before) / a;
            (last, before) = (x, last);
            return y;
        }
    }

    public static Wave Says(Person who, string line, int seed)
    {
        var moments = Read(line, who, seed);
        var random = new Random(seed);
        var samples = new double[(int)((moments[^1].At + Rest) * Rate) / 2 * 2];
        var tube = new Resonance[12];
        Resonance nose = default, lips = default, beyond = default;
        beyond.Set(0, 9700 * who.Tube);   // a throat has endlessly many tones, and each lifts what lies below it
        Filter sharp = Filter.Band(5200 * who.Tube / 2, 0.9), sharper = Filter.Band(9000 * who.Tube / 2, 0.9);
        var pulse = new Pulse(who.Soft);
        double t = 0, wander = 1, slow = 0, slower = 0, jitter = 0, shimmer = 1, dull = 0, noise = 0, wind = 0, puff = 0, firstWidth = 0;
        var next = 1;
        for (var i = 0; i < samples.Length; i++)
        {
            var now = At(moments, (double)i / Rate, ref next);
            var (sound, loud, wide) = (now.Sound, Min(1, now.Force), Max(1, now.Force));
            if (i % 64 == 0)
            {
                // Nobody holds a pitch, nor a loudness.
                slow += (Any() / 2 - slow) * 0.012;
                slower += (Any() / 2 - slower) * 0.003;
                wander = 1 + 0.16 * slow + 1.5 * slower;
                firstWidth = 85 * Sqrt(who.Tube) * (1 + 2.2 * Min(1, now.Air) * (1 - 0.6 * loud)) * wide * wide;
                tube[1].Set(sound.Second * who.Tube, (100 + 90 * sound.Nose) * wide);
                tube[2].Set(sound.Third * who.Tube, 160 + 240 * sound.Nose);
                for (var j = 3; j < tube.Length; j++) tube[j].Set((600 + 1400 * j) * who.Tube, 90 * j - 20);
                nose.Set(1700 * who.Tube, 200);
                lips.Set((1700 + (sound.Second - 1700) * sound.Nose) * who.Tube, 200);
            }

            var open = t < pulse.Shut;
            if (i % 16 == 0)
            {
                // For high notes a child opens the mouth, or only a whistle is left. While the larynx is open the lungs take some of the ringing away.
                var first = Max(sound.First * who.Tube, now.Hertz * who.Pitch * 1.12 * (1 - sound.Nose));
                tube[0].Set(first * (open ? 1.02 : 0.99), firstWidth * (open ? 1.5 : 0.85));
            }

            t += now.Hertz * who.Pitch * wander * (1 + jitter) / Rate;
            if (t >= 1)
            {
                t -= 1;
                jitter = 0.006 * Performance.Normal(random);
                shimmer = 1 + 0.035 * Performance.Normal(random);
                pulse = new(Clamp(who.Soft + 1.1 * (1 - now.Force) + 0.5 * now.Air, 0.5, 2.7));
            }
            open = t < pulse.Shut;
            var voice = now.Force < 0.001 ? 0 : pulse.At(t) * shimmer * (1 + 12 * slower) * now.Force;
            dull += (voice - dull) * 0.12;
            voice += (1 + 2 * sound.Nose) * (voice - dull);

            noise += (Any() - noise) * 0.8;
            wind += (noise - wind) * 0.12;
            var breath = wind * (now.Air + (0.2 + 0.5 * sound.Nose) * now.Force) * who.Breath * 1.1 * (1 - loud * (open ? 0.2 : 0.75));

            var x = (voice + breath) * sound.Open;
            for (var j = 0; j < tube.Length; j++) x = tube[j].Rings(x);
            x = beyond.Swallows(lips.Swallows(nose.Rings(x)));

            // High up a voice is puffs of breath, one with every pulse.
            puff = Max(0.9975 * puff, -voice);
            var high = 0.4 * voice + 0.05 * noise * puff + 0.25 * breath + noise * now.Hiss;
            samples[i] = x + (sharp.Next(high) + 0.06 * sharper.Next(high)) * Min(sound.First / 500, Pow(sound.First * sound.Second * sound.Third / 3.3e9, 2));
        }
        return Halved(samples).Through(Filter.LowCut(140));

        double Any() => random.NextDouble() * 2 - 1;
    }

    /// <summary>Half as many samples, at the rate of everything else. Filters reckon with that rate, so here they get half of what is
    /// meant.</summary>
    static Wave Halved(double[] samples)
    {
        Filter once = Filter.HighCut(15500 / 2.0, 0.541), twice = Filter.HighCut(15500 / 2.0, 1.307);
        var wave = new Wave(samples.Length / 2);
        for (var i = 0; i < samples.Length; i++)
        {
            var sample = (float)twice.Next(once.Next(samples[i]));
            if (i % 2 == 0) wave.Left[i / 2] = wave.Right[i / 2] = sample;
        }
        return wave;
    }
}
