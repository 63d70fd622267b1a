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

    /// <summary>A file with those that it includes. The driver is told which line is which, so that it can name the wrong one; what it
    /// leaves out it isn't told, so it hears again where that ends.</summary>
    public static string Text(string file)
    {
        if (!files.Contains(file)) files.Add(file);
        var number = files.IndexOf(file);
        var lines = Read(file).Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var next = $"\n#line {i + 2} {number}";
            if (lines[i].Split('"') is ["#include ", var part, ..]) lines[i] = Text(part) + next;
            else if (lines[i] is "#else" or "#endif") lines[i] += next;
        }
        return $"#line 1 {number}\n{string.Join('\n', lines)}";
    }

    /// <summary>What a driver says about them, with their names instead of numbers.</summary>
    public static string Named(string complaint) =>
        Regex.Replace(complaint, @"(?<=^(ERROR: )?)\d+(?=[:(]\d)", number => files.ElementAtOrDefault(int.Parse(number.Value)) ?? number.Value, RegexOptions.Multiline);

    static string Read(string file)
    {
        if (folder != null) return File.ReadAllText(Path.Combine(folder, file));
        using var reader = new StreamReader(typeof(Shaders).Assembly.GetManifestResourceStream(file) ?? throw new FileNotFoundException("There is no such shader.", file));
        return reader.ReadToEnd();
    }
}
