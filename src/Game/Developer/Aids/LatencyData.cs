namespace Game;

/// <summary>Reckons how long a message takes one way: half the time there and back, the mean of ten, without those that are far from the
/// others.</summary>
public sealed class LatencyData(Func<double> now)
{
    public const int NUM_OF_SAMPLES = 10;
    const double Far = 0.35;

    readonly List<double> samples = [];
    double start;

    public bool IsFinished => samples.Count >= NUM_OF_SAMPLES;

    public void StartSample() => start = now();
    public void EndSample() => samples.Add((now() - start) / 2);
    public void Reset() => samples.Clear();

    public double CalcLatency()
    {
        var average = samples.Average();
        return samples.Where(sample => average == 0 || Math.Abs(sample - average) / average <= Far).DefaultIfEmpty(average).Average();
    }
}
