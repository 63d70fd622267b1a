namespace Studio.Sound;

/// <summary>A voice among many: a larynx of harmonics and a mouth that moves between vowels. Who speaks alone has a Throat.</summary>
static class Voice
{
    /// <summary>Where a child's mouth rings, in hertz, and how openly it sounds.</summary>
    public readonly record struct Mouth(double First, double Second, double Third, double Open)
    {
        public static readonly Mouth M = new(280, 1150, 2500, 0.32), A = new(950, 1550, 3300, 1), E = new(620, 2350, 3300, 0.85),
            I = new(380, 2900, 3700, 0.7), O = new(560, 950, 3000, 0.8), U = new(400, 900, 2900, 0.6);

        public static Mouth Between(Mouth a, Mouth b, double part) => new(a.First + (b.First - a.First) * part,
            a.Second + (b.Second - a.Second) * part, a.Third + (b.Third - a.Third) * part, a.Open + (b.Open - a.Open) * part);

        /// <summary>Of somebody larger than a child: 0.74 is a man, 0.86 a woman.</summary>
        public Mouth Grown(double size) => this with { First = First * size, Second = Second * size, Third = Third * size };

        public double Ring(double hertz) => Open * (Peak(hertz, First, 130) + 0.45 * Peak(hertz, Second, 190) + 0.18 * Peak(hertz, Third, 300) + 0.02);

        static double Peak(double hertz, double centre, double width) => 1 / Math.Sqrt(1 + Math.Pow((hertz - centre) / width, 2));
    }

    /// <summary>The pitch is in semitones (69 = A4), the mouth and the force are followed as they change.</summary>
    public static Wave Sing(double seconds, Func<double, double> pitch, Func<double, Mouth> mouth, Func<double, double> force,
        Random random, double breath = 0.03, double rough = 0, int harmonics = 16)
    {
        const int step = 64;
        var wave = Wave.Of(seconds);
        double[] level = new double[harmonics + 1], target = new double[harmonics + 1];
        double phase = random.NextDouble(), wobble = 0, air = 0;
        for (var from = 0; from < wave.Length; from += step)
        {
            var t = (double)from / Wave.Rate;
            wobble = wobble * 0.94 + (random.NextDouble() - 0.5) * (0.05 + rough);
            var hertz = 440 * Math.Pow(2, (pitch(t) - 69 + wobble) / 12);
            var (shape, loud) = (mouth(t), force(t));
            for (var k = 1; k <= harmonics; k++)
                target[k] = hertz * k > 9000 ? 0 : loud * shape.Ring(hertz * k) * Math.Pow(k, -0.75);
            for (var i = 0; i < step && from + i < wave.Length; i++)
            {
                phase += hertz / Wave.Rate;
                // One sine, then each harmonic from the two before it.
                double angle = 2 * Math.PI * phase, twice = 2 * Math.Cos(angle), before = 0, now = Math.Sin(angle), sum = 0;
                for (var k = 1; k <= harmonics; k++)
                {
                    level[k] += (target[k] - level[k]) * 0.03;
                    sum += now * level[k];
                    (before, now) = (now, now * twice - before);
                }
                air += (random.NextDouble() * 2 - 1 - air) * 0.45;
                wave.Left[from + i] = wave.Right[from + i] = (float)(sum + air * breath * loud * shape.Open);
            }
        }
        return wave;
    }
}
