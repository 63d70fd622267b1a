using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Lists of plain numbers in the studio's files, byte for byte as they lie in memory.</summary>
static class RawLists
{
    public static void WriteRaw<T>(this BinaryWriter file, T[] values) where T : unmanaged
    {
        file.Write(values.Length);
        file.Write(MemoryMarshal.AsBytes(values.AsSpan()));
    }

    public static unsafe T[] ReadRaw<T>(this BinaryReader file) where T : unmanaged
    {
        var values = new T[file.ReadLength(sizeof(T))];
        file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    /// <summary>Reads the length of a list whose items take so many bytes in memory. A broken file must not ask for gigabytes.</summary>
    public static int ReadLength(this BinaryReader file, int size = 8)
    {
        var length = file.ReadInt32();
        return length >= 0 && (long)length * size < 256 << 20 ? length : throw new InvalidDataException("a list in it has an impossible length");
    }
}
