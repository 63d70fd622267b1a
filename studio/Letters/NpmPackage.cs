/*
 * Fetches one npm package with `npm pack` and unpacks it below out/packages, in a folder named
 * after the package and its version. Find is the way in: under a lock shared by all packages it
 * lets Fetch fill the folder if it is absent, then joins the path below "package", the folder that
 * npm puts at the top of its archives.
 */
using System.Diagnostics;
using System.Formats.Tar;
using System.IO.Compression;

namespace Studio.Letters;

/// <summary>What the studio takes from npm's registry: fonts and the countries' names. It is fetched once and kept in out/.</summary>
sealed record NpmPackage(string Name, string Version)
{
    static readonly System.Threading.Lock fetching = new();

    string Folder => Path.Combine(Output.Home, "out", "packages", $"{Name.Replace('/', '-')}-{Version}");

    public string Find(string file)
    {
        lock (fetching)
            if (!Directory.Exists(Folder))
                Fetch();
        return Path.Combine(Folder, "package", file);
    }

    void Fetch()
    {
        Needed.For("packages");
        var parent = Path.GetDirectoryName(Folder)!;
        Directory.CreateDirectory(parent);
        var npm = Process.Start(new ProcessStartInfo("npm", ["pack", "--silent", $"{Name}@{Version}"]) { WorkingDirectory = parent, RedirectStandardOutput = true })!;
        // npm prints the archive's name. It is read to the end before waiting, as a full pipe
        // would otherwise hold up both processes.
        var packed = Path.Combine(parent, npm.StandardOutput.ReadToEnd().Trim());
        npm.WaitForExit();
        if (npm.ExitCode != 0) throw new IOException($"npm could not fetch {Name}.");

        var unpacked = Directory.CreateDirectory(Folder + ".part").FullName;
        using (var archive = new GZipStream(File.OpenRead(packed), CompressionMode.Decompress))
            TarFile.ExtractToDirectory(archive, unpacked, overwriteFiles: true);
        // Find takes the folder's existence as proof of a whole package, so it gets its final name
        // last. A run that breaks off while unpacking leaves only ".part", over which the next one
        // writes.
        Directory.Move(unpacked, Folder);
        File.Delete(packed);
    }
}
