using System.Security.Cryptography;

namespace Tests.Core;

public sealed class SumTests
{
    /// <summary>Pictures of earlier days are found by them. The last block is the difficult one: it also holds how long all was.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(55)]
    [InlineData(56)]
    [InlineData(63)]
    [InlineData(64)]
    [InlineData(1000)]
    public void Sums_are_those_that_everybody_reckons(int length)
    {
        var bytes = Enumerable.Range(0, length).Select(i => (byte)(i * 151)).ToArray();
        var (first, rest) = (bytes[..(length / 3)], bytes[(length / 3)..]);
        Assert.Equal(SHA1.HashData(bytes), Sum.Sha1().Add(first).Add(rest).Take());
        Assert.Equal(SHA256.HashData(bytes), Sum.Sha256().Add(first).Add(rest).Take());
    }
}
