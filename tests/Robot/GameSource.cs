/*
 * Parses the sources of two folders into one Roslyn compilation, so that a caller can ask for the
 * meaning of names across both. Nothing is built or written; Read only gathers the trees, the
 * references and the options.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Robot;

/// <summary>What is written in the folders of the game and its framework, ready to be asked who means what.</summary>
static class GameSource
{
    static readonly string source = Path.Combine(global::Studio.Output.Home, "src");

    public static CSharpCompilation Read()
    {
        // The project file isn't evaluated here, so its usings become a source text of their own;
        // without it many names would stay unresolved.
        var usings = Regex.Matches(File.ReadAllText(Path.Combine(source, "Game/Game.csproj")), "<Using Include=\"(.+?)\"").Select(match => $"global using {match.Groups[1].Value};");
        // Sorted by ordinal, so that the trees come in the same order wherever the folders are
        // listed differently.
        var trees = new[] { "Quorvel", "Game" }.SelectMany(folder => Directory.EnumerateFiles(Path.Combine(source, folder), "*.cs", SearchOption.AllDirectories)).Where(path => !Regex.IsMatch(path, "/(bin|obj)/")).Order(StringComparer.Ordinal)
            .Select(path => CSharpSyntaxTree.ParseText(File.ReadAllText(path), path: path)).Append(CSharpSyntaxTree.ParseText(string.Join('\n', usings)));
        // These are the assemblies that the running process was started with. Those named here are
        // left out, or types read from source could be met a second time in a library.
        var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(path => Path.GetFileName(path) is not ("Starleap.dll" or "Quorvel.dll" or "Robot.dll" or "Studio.dll" or "Unit.dll")).Select(path => MetadataReference.CreateFromFile(path));
        var options = new CSharpCompilationOptions(OutputKind.ConsoleApplication, allowUnsafe: true, nullableContextOptions: NullableContextOptions.Enable);
        // Idle compares the name of a method's assembly with "Game", so the two must stay alike.
        return CSharpCompilation.Create("Game", trees, libraries, options);
    }
}
