using System.Buffers.Binary;
using System.Text;

namespace Packages;

/// <summary>Where in a Mac's program lies what its signature is about. Numbers are little-endian.</summary>
sealed class MacProgram
{
    const uint Mark = 0xFEEDFACF, Segment = 0x19, Signature = 0x1D;

    /// <summary>Places of the commands that name the signature, the segment it belongs to, and the program's own code.</summary>
    public readonly int SignedAt, LastSegment, Code;

    public MacProgram(ReadOnlySpan<byte> program)
    {
        if (program.Length < 32 || BinaryPrimitives.ReadUInt32LittleEndian(program) != Mark) throw new InvalidDataException("It is no program for a Mac.");
        var commands = BinaryPrimitives.ReadInt32LittleEndian(program[16..]);
        for (var at = 32; commands-- > 0; at += BinaryPrimitives.ReadInt32LittleEndian(program[(at + 4)..]))
            switch (BinaryPrimitives.ReadUInt32LittleEndian(program[at..]))
            {
                case Signature: SignedAt = at; break;
                case Segment when Name(program[(at + 8)..]) == "__LINKEDIT": LastSegment = at; break;
                case Segment when Name(program[(at + 8)..]) == "__TEXT": Code = at; break;
            }
        if (SignedAt == 0 || LastSegment == 0 || Code == 0) throw new InvalidDataException("The program has no place for a signature.");
    }

    static string Name(ReadOnlySpan<byte> text) => Encoding.ASCII.GetString(text[..16]).TrimEnd('\0');
}
