/*
 * Seals a Mac's program folder so that later changes show. Put has ListFiles write down the
 * checksums of everything under Resources, then has Sign build a new signature with the checksums
 * of Info.plist, of that list and of the program's pages. Resources must be complete before the
 * list is made, and the list before Sign runs, since each step takes checksums of what the one
 * before left. SealCheck reads the same layout back, so the two must change together.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

namespace Packages;

/// <summary>A Mac opens a downloaded program only when its folder carries a list of all files with their checksums, and the
/// program's own signature vouches for that list. Nobody's name is in it: a grown-up still has to say yes.</summary>
static class Seal
{
    public const string List = "_CodeSignature/CodeResources", Info = "Info.plist", Programs = "MacOS";

    /// <summary>Kinds of a signature's parts, as their first four bytes.</summary>
    public const uint Whole = 0xFADE0CC0, Directory = 0xFADE0C02, Demands = 0xFADE0C01, Certificate = 0xFADE0B01;
    /// <summary>
    /// This is 2 to the power of 12, and Sign writes that 12 into the signature: both must change
    /// together.
    /// </summary>
    public const int Page = 4096;

    /// <summary>The last step: whatever changes afterwards breaks the seal.</summary>
    public static void Put(string app)
    {
        var contents = Path.Combine(app, "Contents");
        var info = File.ReadAllBytes(Path.Combine(contents, Info));
        var list = ListFiles(contents);
        // Written in full because Directory alone is a number in this class.
        System.IO.Directory.CreateDirectory(Path.Combine(contents, "_CodeSignature"));
        File.WriteAllBytes(Path.Combine(contents, List), list);

        var program = Path.Combine(contents, Programs, Property(info, "CFBundleExecutable"));
        // Complete in memory before the file is emptied below: if Sign throws, the program is
        // still as it was.
        var signed = Sign(File.ReadAllBytes(program), Property(info, "CFBundleIdentifier"), info, list);
        // Written into the same file, which stays a program that can be started.
        using var file = new FileStream(program, FileMode.Truncate);
        file.Write(signed);
    }

    /// <summary>
    /// The value is the element right after the key. It takes the first key of that name at any
    /// depth.
    /// </summary>
    public static string Property(byte[] info, string key) =>
        XDocument.Load(new MemoryStream(info)).Descendants("key").FirstOrDefault(one => one.Value == key)?.ElementsAfterSelf().First().Value
        ?? throw new InvalidDataException($"{Info} doesn't say {key}.");

    // ------------------------------------------------------------------ the list

    /// <summary>What must be in the list, may be missing or is left out. The system's own tool writes these rules, and they are compared
    /// with it.</summary>
    static readonly (string Pattern, int Weight, string? Kind)[] languages =
    [
        (@"^Resources/.*\.lproj/",                 1000, "optional"),
        (@"^Resources/.*\.lproj/locversion.plist$", 1100, "omit"),
        (@"^Resources/Base\.lproj/",               1010, null),
    ];

    /// <summary>
    /// Static fields are set in the order in which they stand, so languages must come before this
    /// one and before rules.
    /// </summary>
    static readonly (string Pattern, int Weight, string? Kind)[] oldRules = [("^Resources/", 0, null), .. languages, (@"^version.plist$", 0, null)];

    /// <summary>
    /// These patterns are only copied into the list; ListFiles doesn't match files against them.
    /// </summary>
    static readonly (string Pattern, int Weight, string? Kind)[] rules =
    [
        (@".*\.dSYM($|/)",                   11, null),
        (@"^(.*/)?\.DS_Store$",            2000, "omit"),
        ("^(Frameworks|SharedFrameworks|PlugIns|Plug-ins|XPCServices|Helpers|MacOS|Library/(Automator|Spotlight|LoginItems))/", 10, "nested"),
        ("^.*",                               0, null),
        (@"^Info\.plist$",                   20, "omit"),
        ("^PkgInfo$",                        20, "omit"),
        ("^Resources/",                      20, null),
        .. languages,
        ("^[^/]+$",                          10, "nested"),
        (@"^embedded\.provisionprofile$",    20, null),
        (@"^version\.plist$",                20, null),
    ];

    static byte[] ListFiles(string contents)
    {
        // Sorted by ordinal, so the same files give the same list in whatever order the disk names
        // them.
        var files = System.IO.Directory.EnumerateFiles(Path.Combine(contents, "Resources"), "*", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(contents, file).Replace('\\', '/'), Bytes: File.ReadAllBytes(file)))
            .OrderBy(file => file.Name, StringComparer.Ordinal).ToList();
        // Each file is in it twice, with SHA-1 under files and with SHA-256 under files2;
        // SealCheck wants both.
        var list = new XDocument(
            new XDocumentType("plist", "-//Apple//DTD PLIST 1.0//EN", "http://www.apple.com/DTDs/PropertyList-1.0.dtd", null),
            new XElement("plist", new XAttribute("version", "1.0"), Dictionary(
            [
                ("files", Dictionary(files.Select(file => (file.Name, Data(SHA1.HashData(file.Bytes)))))),
                ("files2", Dictionary(files.Select(file => (file.Name, Dictionary([("hash2", Data(SHA256.HashData(file.Bytes)))]))))),
                ("rules", Rules(oldRules)),
                ("rules2", Rules(rules)),
            ])));
        using var stream = new MemoryStream();
        // The writer must be closed before the stream is read, or its last text could be missing.
        using (var writer = System.Xml.XmlWriter.Create(stream, new() { Encoding = new UTF8Encoding(false), Indent = true, IndentChars = "\t", NewLineChars = "\n" })) list.Save(writer);
        return stream.ToArray();

        static XElement Data(byte[] sum) => new("data", Convert.ToBase64String(sum));
        static XElement Dictionary(IEnumerable<(string, XElement)> pairs) => new("dict", pairs.Select(pair => new[] { new XElement("key", pair.Item1), pair.Item2 }));
        // Weight 0 becomes a bare true; weight 1000 with "optional" becomes a dict of optional =
        // true and weight = 1000.
        static XElement Rules((string Pattern, int Weight, string? Kind)[] rules) => Dictionary(rules.Select(rule => (rule.Pattern, rule.Weight == 0 ? new XElement("true") : Dictionary(
            rule.Kind == null ? [Weight(rule.Weight)] : [(rule.Kind, new XElement("true")), Weight(rule.Weight)]))));
        static (string, XElement) Weight(int weight) => ("weight", new XElement("real", weight));
    }

    // ------------------------------------------------------------------ the program's signature

    static byte[] Sign(byte[] program, string identifier, byte[] info, byte[] list)
    {
        // Throws unless the program already has a command for a signature: what follows fills that
        // command in and adds none.
        var places = new MacProgram(program);
        // Where the signature begins. All bytes before it are signed, and what stood from here on
        // is replaced.
        var limit = BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(places.SignedAt + 8));
        // Rounded up: 10000 bytes make 3 pages, the last of 1808 bytes.
        var pages = (limit + Page - 1) / Page;
        // The directory's fixed fields take 88 bytes, then come the identifier and a closing zero.
        // Here the checksums start, 32 bytes each.
        var sums = 88 + Encoding.UTF8.GetByteCount(identifier) + 1;
        var directory = sums + (3 + pages) * 32;
        // A head of 12 bytes and three entries of 8 make the 36; after the directory come 12 bytes
        // of demands and 8 of an empty certificate.
        var length = 36 + directory + 12 + 8;
        var room = (length + 15) / 16 * 16;

        // The program's head tells how long the signature is, and is signed itself.
        Array.Resize(ref program, limit + room);
        program.AsSpan(limit).Clear();
        BinaryPrimitives.WriteInt32LittleEndian(program.AsSpan(places.SignedAt + 12), room);
        // The last segment has to reach the new end of the file. Its room in memory is rounded up
        // to a multiple of 0x4000: 0x4001 becomes 0x8000.
        var last = limit + room - BinaryPrimitives.ReadInt64LittleEndian(program.AsSpan(places.LastSegment + 40));
        BinaryPrimitives.WriteInt64LittleEndian(program.AsSpan(places.LastSegment + 48), last);
        BinaryPrimitives.WriteInt64LittleEndian(program.AsSpan(places.LastSegment + 32), (last + 0x3FFF) / 0x4000 * 0x4000);

        byte[] demands = [.. Numbers(Demands, 12, 0)];
        // The parts must come out exactly as long as computed above, for the offsets are written
        // first. The pages are summed only here, after the lengths in the program's head were
        // changed, or the first page's checksum would be wrong.
        byte[] signature =
        [
            .. Numbers(Whole, length, 3, 0, 36, 2, 36 + directory, 0x10000, 36 + directory + 12),
            // A signature without a name, three checksums before those of the pages.
            .. Numbers(Directory, directory, 0x20400, 2, sums + 3 * 32, 88, 3, pages, limit),
            32, 2, 0, 12, .. new byte[32],
            .. Numbers(0, BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(places.Code + 48)), 0, 1),
            .. Encoding.UTF8.GetBytes(identifier), 0,
            .. SHA256.HashData(list), .. SHA256.HashData(demands), .. SHA256.HashData(info),
            .. program[..limit].Chunk(Page).SelectMany(SHA256.HashData),
            .. demands,
            .. Numbers(Certificate, 8),
        ];
        signature.CopyTo(program, limit);
        return program;
    }

    /// <summary>
    /// Highest byte first, unlike the numbers in the program around it, and only the low 32 bits:
    /// 0x20400 gives 0, 2, 4, 0.
    /// </summary>
    static IEnumerable<byte> Numbers(params long[] numbers) => numbers.SelectMany(number => new[] { (byte)(number >> 24), (byte)(number >> 16), (byte)(number >> 8), (byte)number });
}
