/*
 * Packs a picture without loss: each byte is replaced by its distance from a guess made from its
 * neighbours, and small distances pack well. Write has Guessed lay out the whole picture in five
 * ways, lets Content.Pack find the smallest, and puts it behind a head with mark, width and
 * height. The guesses and the head's size come from PackedPicture, so a change there changes the
 * files written here.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Engine;

namespace Packages;

/// <summary>Writes what PackedPicture reads. It takes its time: a second for each million pixels.</summary>
static class PictureWriter
{
    public static byte[] Write(Picture picture)
    {
        // One way for all rows is often better than the best for each: what repeats is found again.
        var ways = new[] { Guessed(picture, null), Guessed(picture, 0), Guessed(picture, 2), Guessed(picture, 4), Guessed(picture, 5) };
        // Effort 5 is enough to rank the five; only the winner gets the slow 11.
        var best = Content.Pack(ways.MinBy(way => Content.Pack(way, 5).Length)!, 11);
        var file = new byte[PackedPicture.Head + best.Length];
        PackedPicture.Mark.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), picture.Width);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(8), picture.Height);
        best.CopyTo(file.AsSpan(PackedPicture.Head));
        return file;
    }

    static byte[] Guessed(Picture picture, int? only)
    {
        var length = picture.Width * 4;
        // First a byte for each row that tells its kind of guess, then the rows: 2 rows of 3
        // pixels take 2 * (12 + 1) = 26 bytes.
        var result = new byte[picture.Height * (length + 1)];
        var pixels = MemoryMarshal.AsBytes(picture.Pixels.AsSpan());
        ReadOnlySpan<byte> below = new byte[length];
        var tried = new byte[length];
        for (var y = 0; y < picture.Height; y++)
        {
            var row = pixels.Slice(y * length, length);
            var least = long.MaxValue;
            for (var kind = only ?? 0; kind <= (only ?? PackedPicture.Kinds - 1); kind++)
            {
                var sum = 0L;
                for (var i = 0; i < length; i++)
                {
                    tried[i] = (byte)(row[i] - (i < 4 ? PackedPicture.Guess(kind, 0, below[i], 0) : PackedPicture.Guess(kind, row[i - 4], below[i], below[i - 4])));
                    // Differences wrap around, so 255 counts as -1 and adds 1. The cast to int is
                    // needed because Math.Abs throws for an sbyte of -128.
                    sum += Math.Abs((int)(sbyte)tried[i]);
                }
                if (sum >= least) continue;
                least = sum;
                result[y] = (byte)kind;
                tried.CopyTo(result, picture.Height + y * length);
            }
            below = row;
        }
        return result;
    }
}
