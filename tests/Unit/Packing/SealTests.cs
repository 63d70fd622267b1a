/*
 * Builds a tiny app bundle on disk, has Seal.Put sign it and lets SealCheck.FindFaults look for
 * damage. Build writes the program and its companions through Write, and the tests then either
 * check the fresh seal or change one thing and expect exactly one fault. Each case works in a
 * temporary folder of its own, which Dispose deletes.
 */
using System.Buffers.Binary;
using System.Text;
using Packages;

namespace Tests;

public sealed class SealTests : IDisposable
{
    readonly string app = Path.Combine(Directory.CreateTempSubdirectory().FullName, "Small.app");
    string Contents => Path.Combine(app, "Contents");

    /// <summary>
    /// The app lies one level below the temporary folder, so its parent is what has to go.
    /// </summary>
    public void Dispose() => Directory.Delete(Path.GetDirectoryName(app)!, recursive: true);

    /// <summary>A program of two and a half pages that does nothing, and two files that it shows.</summary>
    void Build(int oldSignature)
    {
        // Two and a half pages of 4096 bytes; the old signature follows directly behind them.
        const int signed = 10_240;
        var program = new byte[signed + oldSignature];
        // The fixed seed gives the same program in each run. The first 256 bytes stay free for the
        // header.
        new Random(1).NextBytes(program.AsSpan(256));
        Number(0, 0xFEEDFACF);
        Number(16, 3);
        Segment(32, "__TEXT", start: 0, length: 8192);
        // The first segment entry takes 72 bytes from 32 to 104, where this one begins, and this
        // one ends at 176, where the signature's entry follows. It covers the rest of the file:
        // 2064 bytes with an old signature of 16.
        Segment(104, "__LINKEDIT", start: 8192, length: program.Length - 8192);
        foreach (var (at, number) in new[] { (176, 0x1Du), (180, 16u), (184, (uint)signed), (188, (uint)oldSignature) }) Number(at, number);

        Write("MacOS/Small", program);
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(Path.Combine(Contents, "MacOS/Small"), UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        Write("Info.plist", "<plist version=\"1.0\"><dict><key>CFBundleIdentifier</key><string>a.small.one</string><key>CFBundleExecutable</key><string>Small</string></dict></plist>"u8);
        // The space and the & test the list of files, as an & must be escaped in XML. The empty
        // icon tests a file without content.
        Write("Resources/content/star & moon.png", [1, 2, 3]);
        Write("Resources/icon.icns", []);

        void Number(int at, uint number) => BinaryPrimitives.WriteUInt32LittleEndian(program.AsSpan(at), number);
        void Segment(int at, string name, uint start, int length)
        {
            Number(at, 0x19);
            Number(at + 4, 72);
            Encoding.ASCII.GetBytes(name).CopyTo(program, at + 8);
            Number(at + 40, start);
            Number(at + 48, (uint)length);
        }
    }

    void Write(string name, ReadOnlySpan<byte> bytes)
    {
        var file = Path.Combine(Contents, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    [Theory]
    [InlineData(16)]
    [InlineData(5000)]
    public void A_sealed_program_is_whole_whatever_signature_it_had(int oldSignature)
    {
        Build(oldSignature);
        // An unsealed program must have faults, or the empty result below would mean nothing.
        Assert.NotEmpty(SealCheck.FindFaults(app));
        Seal.Put(app);
        Assert.Empty(SealCheck.FindFaults(app));
    }

    /// <summary>
    /// Null deletes the file, a number flips one bit at that place, and other text is appended,
    /// which creates a missing file. Place 9000 lies in page 2, counted from zero, since 9000 /
    /// 4096 is about 2.2.
    /// </summary>
    [Theory]
    [InlineData("Resources/icon.icns",     "other",  "Resources/icon.icns was changed.")]
    [InlineData("Resources/icon.icns",     null,     "Resources/icon.icns is missing.")]
    [InlineData("Resources/new.txt",       "new",    "Resources/new.txt isn't in the list.")]
    [InlineData("MacOS/Engine.pdb",        "beside", "MacOS/Engine.pdb isn't in the list.")]
    [InlineData("Info.plist",              " ",      "Info.plist isn't the one that was signed.")]
    [InlineData("_CodeSignature/CodeResources", " ", "_CodeSignature/CodeResources isn't the one that was signed.")]
    [InlineData("MacOS/Small",             "9000",   "Page 2 of the program was changed.")]
    public void Whatever_changes_afterwards_breaks_the_seal(string file, string? change, string fault)
    {
        Build(16);
        Seal.Put(app);
        var path = Path.Combine(Contents, file);
        if (change == null) File.Delete(path);
        else if (!int.TryParse(change, out var place)) File.AppendAllText(path, change);
        else
        {
            var program = File.ReadAllBytes(path);
            // Flipping a bit changes the byte whatever it was and keeps the file's length, so just
            // the page's content can give it away.
            program[place] ^= 1;
            File.WriteAllBytes(path, program);
        }
        Assert.Equal([fault], SealCheck.FindFaults(app));
    }
}
