/*
 * Checks a finished Mac program folder against its own checksums and gathers what doesn't match as
 * sentences. FindFaults reads Info.plist and the list, has CheckFiles compare the files with the
 * list, and has CheckSignature compare the program, Info.plist and the list with the signature.
 * Both yield faults one at a time and mostly go on after one, so a single run shows many. The
 * places and numbers are those that Seal.Sign writes.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

namespace Packages;

/// <summary>Looks at a finished program folder as a Mac does before it opens a download.</summary>
static class SealCheck
{
    /// <summary>All that is wrong with it; nothing when it is sound.</summary>
    public static List<string> FindFaults(string app)
    {
        var faults = new List<string>();
        var contents = Path.Combine(app, "Contents");
        try
        {
            var (info, list) = (File.ReadAllBytes(Path.Combine(contents, Seal.Info)), File.ReadAllBytes(Path.Combine(contents, Seal.List)));
            var name = $"{Seal.Programs}/{Seal.Property(info, "CFBundleExecutable")}";
            var program = Path.Combine(contents, name);
            // Windows has no such mark on a file, so there the question is left out.
            if (!OperatingSystem.IsWindows() && !File.GetUnixFileMode(program).HasFlag(UnixFileMode.UserExecute)) faults.Add($"{name} can't be started.");

            var files = Directory.EnumerateFiles(contents, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(contents, file).Replace('\\', '/')).ToHashSet();
            // The signature vouches for these three, so they aren't looked up in the list; any
            // other file under Contents must be in it.
            files.ExceptWith([Seal.Info, Seal.List, name]);
            // The checks run only while AddRange reads them. That happens inside the try, so a
            // file cut short ends as a fault and not as a crash.
            faults.AddRange(CheckFiles(contents, files, list));
            faults.AddRange(CheckSignature(File.ReadAllBytes(program), Seal.Property(info, "CFBundleIdentifier"), info, list));
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or ArgumentOutOfRangeException or System.Xml.XmlException) { faults.Add(fault.Message); }
        return faults;
    }

    static IEnumerable<string> CheckFiles(string contents, HashSet<string> files, byte[] list)
    {
        var lists = Read(XDocument.Load(new MemoryStream(list)).Root!.Element("dict")!);
        var (old, now) = (Read(lists["files"]), Read(lists["files2"]));
        // The union finds both a listed file that is gone and a file that nobody listed, and names
        // each once.
        foreach (var name in files.Union(old.Keys).Union(now.Keys).Order(StringComparer.Ordinal))
            if (!files.Contains(name)) yield return $"{name} is missing.";
            else if (!old.TryGetValue(name, out var sum) || !now.TryGetValue(name, out var sums)) yield return $"{name} isn't in the list.";
            else
            {
                var bytes = File.ReadAllBytes(Path.Combine(contents, name));
                if (!Convert.FromBase64String(sum.Value).SequenceEqual(SHA1.HashData(bytes)) || !Convert.FromBase64String(Read(sums)["hash2"].Value).SequenceEqual(SHA256.HashData(bytes)))
                    yield return $"{name} was changed.";
            }

        // In a dict the value is the element that follows its key.
        static Dictionary<string, XElement> Read(XElement pairs) => pairs.Elements("key").ToDictionary(key => key.Value, key => key.ElementsAfterSelf().First());
    }

    static IEnumerable<string> CheckSignature(byte[] program, string identifier, byte[] info, byte[] list)
    {
        var places = new MacProgram(program);
        var (start, length) = (BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(places.SignedAt + 8)), BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(places.SignedAt + 12)));
        // Bytes after the signature would be covered by no checksum.
        if (start + length != program.Length) yield return "The signature doesn't end with the program.";
        var (room, begins, size) = (Long(places.LastSegment + 32), Long(places.LastSegment + 40), Long(places.LastSegment + 48));
        if (begins + size != program.Length) yield return "The last segment doesn't end with the program.";
        if (room < size) yield return "The last segment has too little room in memory.";

        if (At(start) != Seal.Whole || At(start + 4) > length) yield return "The signature has no beginning.";
        // From byte 12 on there are entries of 8 bytes: a part's kind, then its place counted from
        // the signature's start. Sign puts the directory at 36, so kind 0 leads to start + 36.
        var parts = Enumerable.Range(0, (int)At(start + 8)).ToDictionary(part => At(start + 12 + part * 8), part => start + (int)At(start + 16 + part * 8));
        // Kind 0 is the directory, 2 the demands, 0x10000 the certificate. Everything below reads
        // from them, so without one the check ends here.
        if (!parts.TryGetValue(0, out var directory) || !parts.TryGetValue(2, out var demands) || !parts.TryGetValue(0x10000, out var certificate))
        {
            yield return "The signature lacks a part.";
            yield break;
        }
        if (At(directory) != Seal.Directory || At(demands) != Seal.Demands || At(certificate) != Seal.Certificate) yield return "A part of the signature isn't what it says.";
        var name = program.AsSpan(directory + (int)At(directory + 20));
        if (Encoding.UTF8.GetString(name[..name.IndexOf((byte)0)]) != identifier) yield return "The signature is for another program.";
        // The directory notes how many bytes it covers; that must be all up to the signature.
        if (At(directory + 32) != start) yield return "The signature doesn't vouch for the whole program.";

        // The directory names the place of the first page's checksum; the three others lie before
        // it.
        var sums = directory + (int)At(directory + 16);
        var inside = program[demands..(demands + (int)At(demands + 4))];
        // These are counted backwards from the pages: Info.plist is 32 bytes before them, the
        // demands 64, the list 96. A directory that holds fewer than three fails for those it
        // lacks.
        foreach (var (place, what, bytes) in new[] { (1, Seal.Info, info), (2, "The demands", inside), (3, Seal.List, list) })
            if (At(directory + 24) < place || !Same(sums - place * 32, bytes)) yield return $"{what} isn't the one that was signed.";
        // Rounded up as in Seal.Sign. The numbers must agree before pages are compared, or the
        // loop would read past the checksums; the last page may be shorter.
        var pages = (start + Seal.Page - 1) / Seal.Page;
        if (At(directory + 28) != pages) yield return "The signature knows another number of pages.";
        else
            for (var page = 0; page < pages; page++)
                if (!Same(sums + page * 32, program.AsSpan(page * Seal.Page, Math.Min(Seal.Page, start - page * Seal.Page)))) yield return $"Page {page} of the program was changed.";

        // The signature has its highest byte first, while the program's commands, read by Long,
        // have the lowest first. A place outside the program throws, and FindFaults notes it as a
        // fault.
        uint At(int place) => BinaryPrimitives.ReadUInt32BigEndian(program.AsSpan(place));
        long Long(int place) => BinaryPrimitives.ReadInt64LittleEndian(program.AsSpan(place));
        bool Same(int place, ReadOnlySpan<byte> bytes) => SHA256.HashData(bytes).AsSpan().SequenceEqual(program.AsSpan(place, 32));
    }
}
