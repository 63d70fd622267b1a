using System.Runtime.InteropServices;

namespace Quorvel;

/// <summary>A number made from what something says or shows: the same always has the same one. It names pictures; where a secret or a
/// download depends on it, the system's own sums are right. Those end the game on a Linux that lacks their library.</summary>
public static class Sum
{
    /// <summary>`before` is the sum of what comes before these bytes.</summary>
    public static ulong Of(ReadOnlySpan<byte> bytes, ulong before = 0x9E3779B97F4A7C15)
    {
        var sum = Mix(before, (ulong)bytes.Length);
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words) sum = Mix(sum, word);
        foreach (var rest in bytes[(words.Length * sizeof(ulong))..]) sum = Mix(sum, rest);
        return sum;
    }

    static ulong Mix(ulong sum, ulong next)
    {
        sum = (sum ^ next) * 0xFF51AFD7ED558CCD;
        return sum ^ sum >> 33;
    }
}
