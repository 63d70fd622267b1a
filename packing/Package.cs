using System.Diagnostics;
using System.IO.Compression;
using Studio;

namespace Packages;

/// <summary>One folder to give away, and the same as one file to download: the program, what it shows, and a sheet that tells how to open
/// it.</summary>
static class Package
{
    static string Game => Path.Combine(Output.Home, "src", "Game");

    /// <summary>False when the game doesn't build.</summary>
    public static bool Make(Kind kind)
    {
        var whole = Path.Combine(Output.Home, "out", "package", kind.Name);
        if (Directory.Exists(whole)) Directory.Delete(whole, recursive: true);
        var folder = Path.Combine(whole, "Starleap");
        var contents = Path.Combine(folder, "Starleap.app", "Contents");
        var program = kind.IsMac ? Path.Combine(contents, Seal.Programs) : folder;
        if (!Publish(kind, program)) return false;

        var content = kind.IsMac ? Path.Combine(contents, "Resources", "content") : Path.Combine(folder, "content");
        Content.CopyTo(content);
        foreach (var licence in Directory.GetFiles(Path.Combine(Made(kind), "licences"))) File.Copy(licence, Path.Combine(content, "licences", Path.GetFileName(licence)));
        if (kind.IsMac)
        {
            File.Copy(Path.Combine(Game, "Info.plist"), Path.Combine(contents, Seal.Info));
            File.Copy(Path.Combine(Game, "icon.icns"), Path.Combine(contents, "Resources", "icon.icns"));
            Seal.Put(Path.Combine(folder, "Starleap.app"));
        }
        Sheet.Write(folder, kind);
        Zip(whole, Path.Combine(Output.Home, "out", "package", $"Starleap for {kind.Name}.zip"));
        return true;
    }

    /// <summary>The folder in which .NET puts the program by itself. We name it no other, for it stumbles over a comma in the path.</summary>
    static string Made(Kind kind) => Path.Combine(Game, "bin", "Release", "net10.0", kind.Runtime, "publish");

    static bool Publish(Kind kind, string to)
    {
        var made = Made(kind);
        if (Directory.Exists(made)) Directory.Delete(made, recursive: true);
        // Otherwise the program tells in which folder it was built. A comma in its path would end the path.
        var nameless = $"-p:PathMap={Output.Home.Replace(",", "%2C%2C")}=/_";
        using var build = Process.Start(new ProcessStartInfo("dotnet", ["publish", Game, "-r", kind.Runtime, "-c", "Release", "-v", "quiet", "--nologo", nameless]) { RedirectStandardOutput = true })!;
        var report = build.StandardOutput.ReadToEnd();
        build.WaitForExit();
        if (build.ExitCode != 0)
        {
            Console.Error.WriteLine(report);
            return false;
        }
        Directory.CreateDirectory(to);
        // The rest helps developers only.
        foreach (var file in Directory.GetFiles(made).Where(file => Path.GetExtension(file) is not (".pdb" or ".json"))) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        return true;
    }

    static void Zip(string folder, string to)
    {
        File.Delete(to);
        ZipFile.CreateFromDirectory(folder, to, CompressionLevel.SmallestSize, includeBaseDirectory: false);
        Console.WriteLine($"{new FileInfo(to).Length / 1e6,5:0} MB  {Path.GetRelativePath(Environment.CurrentDirectory, to)}");
    }
}
