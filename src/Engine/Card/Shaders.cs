using System.Text.RegularExpressions;

namespace Engine;

/// <summary>What the graphics card runs: files in the folder Shaders, which the game carries inside itself. While the variable SHADERS
/// names that folder they are read from there, and what is saved in it is seen at once.</summary>
static class Shaders
{
    static readonly string? folder = Environment.GetEnvironmentVariable("SHADERS");
    static readonly List<string> files = [];
    static DateTime newest;

    /// <summary>Counts how often a shader was saved while the game ran.</summary>
    public static int Version { get; private set; }

    /// <summary>True when a shader has been saved since the last question.</summary>
    public static bool HaveChanged()
    {
        if (folder is null) return false;
        var (last, now) = (newest, Directory.GetFiles(folder).Max(File.GetLastWriteTimeUtc));
        newest = now;
        if (last == default || now <= last) return false;
        Version++;
        return true;
    }

    /// <summary>No shader is so long. Not every driver tells files apart, so the number of a line says in which one it stands, too.</summary>
    const int MostLines = 10_000;

    /// <summary>A file with those that it includes. The driver is told which line is which, so that it can name the wrong one; what it
    /// leaves out it isn't told, so it hears again where that ends.</summary>
    public static string Text(string file)
    {
        if (!files.Contains(file)) files.Add(file);
        var first = (files.IndexOf(file) + 1) * MostLines + 1;
        var lines = Read(file).Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var next = $"\n#line {first + i + 1}";
            if (lines[i].Split('"') is ["#include ", var part, ..]) lines[i] = Text(part) + next;
            else if (lines[i] is "#else" or "#endif") lines[i] += next;
        }
        return $"#line {first}\n{string.Join('\n', lines)}";
    }

    /// <summary>What a driver says about them, with the name of the file and the line in it.</summary>
    public static string Named(string complaint) => Regex.Replace(complaint, @"(?<=^(ERROR: )?)\d+([:(])(\d+)", place =>
    {
        var (file, line) = Math.DivRem(int.Parse(place.Groups[3].Value), MostLines);
        return files.ElementAtOrDefault(file - 1) is { } name ? $"{name}{place.Groups[2].Value}{line}" : place.Value;
    }, RegexOptions.Multiline);

    static string Read(string file)
    {
        if (folder != null) return File.ReadAllText(Path.Combine(folder, file));
        using var reader = new StreamReader(typeof(Shaders).Assembly.GetManifestResourceStream(file) ?? throw new FileNotFoundException("There is no such shader.", file));
        return reader.ReadToEnd();
    }
}
