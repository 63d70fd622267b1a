using System.Buffers.Binary;
using static System.Numerics.BitOperations;

namespace Quorvel;

/// <summary>SHA-1 and SHA-256, to name pictures after what they show. On Linux .NET leaves both to a library of the system, and where that
/// is missing the game would end. For secrets the system's own are right.</summary>
public sealed class Sum
{
    delegate void Mixer(uint[] sum, ReadOnlySpan<byte> block);

    const int Block = 64;

    readonly Mixer mix;
    readonly uint[] sum;
    readonly byte[] block = new byte[Block];
    long length;

    Sum(Mixer mix, params uint[] sum) => (this.mix, this.sum) = (mix, sum);

    public static Sum Sha1() => new(MixSha1, 0x67452301, 0xEFCDAB89, 0x98BADCFE, 0x10325476, 0xC3D2E1F0);

    public static Sum Sha256() => new(MixSha256, 0x6A09E667, 0xBB67AE85, 0x3C6EF372, 0xA54FF53A, 0x510E527F, 0x9B05688C, 0x1F83D9AB, 0x5BE0CD19);

    public Sum Add(ReadOnlySpan<byte> bytes)
    {
        while (bytes.Length > 0)
        {
            var filled = (int)(length % Block);
            var next = bytes[..Math.Min(Block - filled, bytes.Length)];
            next.CopyTo(block.AsSpan(filled));
            length += next.Length;
            bytes = bytes[next.Length..];
            if (length % Block == 0) mix(sum, block);
        }
        return this;
    }

    /// <summary>Ends it: nothing can be added any more.</summary>
    public byte[] Take()
    {
        var end = new byte[8];
        BinaryPrimitives.WriteInt64BigEndian(end, length * 8);
        Add([0x80]);
        while (length % Block != Block - end.Length) Add([0]);
        Add(end);

        var bytes = new byte[sum.Length * 4];
        for (var i = 0; i < sum.Length; i++) BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(i * 4), sum[i]);
        return bytes;
    }

    static void Read(ReadOnlySpan<byte> block, Span<uint> words)
    {
        for (var i = 0; i < Block / 4; i++) words[i] = BinaryPrimitives.ReadUInt32BigEndian(block[(i * 4)..]);
    }

    static void MixSha1(uint[] sum, ReadOnlySpan<byte> block)
    {
        Span<uint> words = stackalloc uint[80];
        Read(block, words);
        for (var i = 16; i < words.Length; i++) words[i] = RotateLeft(words[i - 3] ^ words[i - 8] ^ words[i - 14] ^ words[i - 16], 1);

        var (a, b, c, d, e) = (sum[0], sum[1], sum[2], sum[3], sum[4]);
        for (var i = 0; i < words.Length; i++)
        {
            var chosen = i switch
            {
                < 20 => (b & c | ~b & d)         + 0x5A827999,
                < 40 => (b ^ c ^ d)              + 0x6ED9EBA1,
                < 60 => (b & c | b & d | c & d)  + 0x8F1BBCDC,
                _    => (b ^ c ^ d)              + 0xCA62C1D6,
            };
            (a, b, c, d, e) = (RotateLeft(a, 5) + chosen + e + words[i], a, RotateLeft(b, 30), c, d);
        }
        sum[0] += a;
        sum[1] += b;
        sum[2] += c;
        sum[3] += d;
        sum[4] += e;
    }

    /// <summary>What is behind the point in the cube roots of the first 64 primes.</summary>
    static readonly uint[] roots =
    [
        0x428A2F98, 0x71374491, 0xB5C0FBCF, 0xE9B5DBA5, 0x3956C25B, 0x59F111F1, 0x923F82A4, 0xAB1C5ED5,
        0xD807AA98, 0x12835B01, 0x243185BE, 0x550C7DC3, 0x72BE5D74, 0x80DEB1FE, 0x9BDC06A7, 0xC19BF174,
        0xE49B69C1, 0xEFBE4786, 0x0FC19DC6, 0x240CA1CC, 0x2DE92C6F, 0x4A7484AA, 0x5CB0A9DC, 0x76F988DA,
        0x983E5152, 0xA831C66D, 0xB00327C8, 0xBF597FC7, 0xC6E00BF3, 0xD5A79147, 0x06CA6351, 0x14292967,
        0x27B70A85, 0x2E1B2138, 0x4D2C6DFC, 0x53380D13, 0x650A7354, 0x766A0ABB, 0x81C2C92E, 0x92722C85,
        0xA2BFE8A1, 0xA81A664B, 0xC24B8B70, 0xC76C51A3, 0xD192E819, 0xD6990624, 0xF40E3585, 0x106AA070,
        0x19A4C116, 0x1E376C08, 0x2748774C, 0x34B0BCB5, 0x391C0CB3, 0x4ED8AA4A, 0x5B9CCA4F, 0x682E6FF3,
        0x748F82EE, 0x78A5636F, 0x84C87814, 0x8CC70208, 0x90BEFFFA, 0xA4506CEB, 0xBEF9A3F7, 0xC67178F2,
    ];

    static void MixSha256(uint[] sum, ReadOnlySpan<byte> block)
    {
        Span<uint> words = stackalloc uint[64];
        Read(block, words);
        for (var i = 16; i < words.Length; i++)
        {
            var (near, far) = (words[i - 2], words[i - 15]);
            words[i] = words[i - 16] + words[i - 7] + (RotateRight(far, 7) ^ RotateRight(far, 18) ^ far >> 3) + (RotateRight(near, 17) ^ RotateRight(near, 19) ^ near >> 10);
        }

        Span<uint> now = stackalloc uint[8];
        sum.CopyTo(now);
        for (var i = 0; i < words.Length; i++)
        {
            var (a, e) = (now[0], now[4]);
            var lower = now[7] + (RotateRight(e, 6) ^ RotateRight(e, 11) ^ RotateRight(e, 25)) + (e & now[5] ^ ~e & now[6]) + roots[i] + words[i];
            var upper = (RotateRight(a, 2) ^ RotateRight(a, 13) ^ RotateRight(a, 22)) + (a & now[1] ^ a & now[2] ^ now[1] & now[2]);
            now[..7].CopyTo(now[1..]);
            now[4] += lower;
            now[0] = lower + upper;
        }
        for (var i = 0; i < now.Length; i++) sum[i] += now[i];
    }
}
