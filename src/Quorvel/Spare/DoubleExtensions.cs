/*
 * Gives the population standard deviation, dividing by the count: 2 and 4 give 1.
 */
namespace Quorvel;

public static class DoubleExtensions
{
    public static double StandardDeviation(this IList<double> values)
    {
        // Average throws on an empty sequence.
        if (values.Count == 0) return 0;
        var average = values.Average();
        return Math.Sqrt(values.Average(value => (value - average) * (value - average)));
    }
}
