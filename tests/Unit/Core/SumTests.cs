using System.Text;

namespace Tests.Core;

public sealed class SumTests
{
    /// <summary>Also what differs by a letter, by its order, by nothing but zeros, or in where one piece ends.</summary>
    [Fact]
    public void Only_the_same_has_the_same_sum()
    {
        static ulong Of(params string[] pieces) => pieces.Aggregate(Sum.Of([]), (sum, piece) => Sum.Of(Encoding.UTF8.GetBytes(piece), sum));
        string[][] all = [[], [""], ["", ""], ["a"], ["b"], ["ab"], ["ba"], ["a", "b"], ["\0"], ["\0\0"], ["12345678"], ["12345678\0"], ["12345678", "12345678"], ["1234567812345678"], ["1234567912345678"]];
        Assert.Equal(all.Length, all.Select(Of).Distinct().Count());
        // Pictures from earlier starts are found by it.
        Assert.Equal(0x60794986AAE8BAB3UL, Of("12345678", "9"));
    }
}
