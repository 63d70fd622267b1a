namespace Studio.Sound;

/// <summary>How loud a short sound is felt while the town's tune plays. The ear hears in bands, and in each the tune already has its share:
/// what counts is the loudness of both less that of the tune alone, in sone (twice as many are felt as twice as loud).</summary>
sealed class SheetEar
{
    const int Size = 1024, Bands = 24, Places = 12;
    const double Quiet = 1e-7;

    readonly Wave tune;
    readonly Fourier fourier = new(Size);

    /// <summary>As books have it: a tone of 1 kHz at 60 dB is felt as 4. Full scale stands for 80.</summary>
    readonly double scale = 1;

    public SheetEar(Wave tune)
    {
        this.tune = tune;
        scale = 4 / Loudness(Wave.Of(0.6, t => 0.1 * Math.Sin(2 * Math.PI * 1000 * t))).Max();
    }

    /// <summary>How loud a sound is felt over the tune: the middle of several places in it.</summary>
    public double Felt(Wave sound, double musicVolume = 0.6)
    {
        var heard = Enumerable.Range(0, Places).Select(place =>
        {
            var under = tune.Cut((int)((long)place * (tune.Length - Wave.Rate * 2) / Places), Wave.Rate).Times(musicVolume);
            var alone = Loudness(under);
            var both = Loudness(new Wave(under.Length).Add(under).Add(sound));
            return both.Zip(alone, (a, b) => a - b).Max();
        }).Order().ToArray();
        return heard[Places / 2];
    }

    /// <summary>Moment by moment; it rises in 35 ms and fades in 70.</summary>
    double[] Loudness(Wave wave)
    {
        const int step = Size / 2;
        var course = new double[wave.Length / step - 1];
        double[] re = new double[Size], im = new double[Size];
        var felt = 0.0;
        for (var moment = 0; moment < course.Length; moment++)
        {
            Array.Clear(im);
            for (var i = 0; i < Size; i++) re[i] = (wave.Left[moment * step + i] + wave.Right[moment * step + i]) * 0.5 * (1 - Math.Cos(2 * Math.PI * i / Size));
            fourier.Forward(re, im);
            var bands = new double[Bands];
            for (var k = 1; k < Size / 2; k++) bands[Math.Min(Bands - 1, (int)Bark(k * (double)Wave.Rate / Size))] += (re[k] * re[k] + im[k] * im[k]) * 8 / 3 / Size / Size * 2;
            // A loud band spreads upwards over its neighbours.
            for (var band = 1; band < Bands; band++) bands[band] = Math.Max(bands[band], bands[band - 1] * 0.063);
            var now = bands.Sum(power => Math.Pow(power / Quiet + 1, 0.23) - 1) * scale;
            felt += (now - felt) * (1 - Math.Exp(-step / (Wave.Rate * (now > felt ? 0.035 : 0.07))));
            course[moment] = felt;
        }
        return course;
    }

    static double Bark(double hertz) => 13 * Math.Atan(0.00076 * hertz) + 3.5 * Math.Atan(Math.Pow(hertz / 7500, 2));
}
