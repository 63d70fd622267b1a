using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tests;

/// <summary>The README's list of folders is true: nobody uses what lies below him in it, or beside him on the same line.</summary>
[Collection("House")]
public sealed class HouseTests
{
    static readonly string root = global::Studio.Output.Home;
    static readonly string game = Path.Combine(root, "src/Game");

    /// <summary>Its line in the list, for each folder.</summary>
    static readonly Dictionary<string, int> lines = File.ReadLines(Path.Combine(root, "README.md"))
        .Select(line => Regex.Match(line, @"^  ((?:[A-Z][A-Za-z/]*/ *)+)(?:   |$)").Groups[1].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .Where(folders => folders.Length > 0)
        .SelectMany((folders, line) => folders.Select(folder => (folder, line))).ToDictionary();

    [Fact]
    public void Folders_lean_only_on_those_above_them()
    {
        var whole = global::Robot.GameSource.Read();
        Assert.Empty(whole.GetDeclarationDiagnostics().Where(finding => finding.Severity == DiagnosticSeverity.Error));

        var wrong = whole.SyntaxTrees.AsParallel().Where(tree => IsGame(tree.FilePath)).SelectMany(tree => WrongUses(whole.GetSemanticModel(tree))).Distinct().Order().ToList();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    static IEnumerable<string> WrongUses(SemanticModel model)
    {
        var file = model.SyntaxTree.FilePath;
        if (Folder(file) is not { } home) yield break;
        foreach (var name in model.SyntaxTree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
        {
            if (model.GetSymbolInfo(name).Symbol is not { } used || Homes(used) is not [_, ..] homes || homes.Any(other => MayUse(home, other))) continue;
            yield return $"{Path.GetRelativePath(game, file)} uses {used.ToDisplayString(SymbolDisplayFormat.CSharpShortErrorMessageFormat)} of {homes[0] ?? "the start"}";
        }
    }

    static bool MayUse(string home, string? other) => other != null && (other == home || lines[other] < lines[home]);

    /// <summary>The folders in which it is declared; none for what isn't the game's own.</summary>
    static List<string?> Homes(ISymbol used)
    {
        if (used is not (INamedTypeSymbol or IMethodSymbol or IPropertySymbol or IFieldSymbol or IEventSymbol)) return [];
        used = used is IMethodSymbol { ReducedFrom: { } extension } ? extension : used;
        return [.. used.OriginalDefinition.DeclaringSyntaxReferences.Select(place => place.SyntaxTree.FilePath).Where(IsGame).Select(Folder).Distinct()];
    }

    /// <summary>What lies below the game is kept apart by the compiler.</summary>
    static bool IsGame(string path) => path == "" || path.StartsWith(game + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    /// <summary>The narrowest one of the list. Files beside the program belong to none.</summary>
    static string? Folder(string path)
    {
        if (path == "" || Path.GetRelativePath(game, path).Replace('\\', '/') is var within && !within.Contains('/')) return null;
        var folder = lines.Keys.Where(folder => within.StartsWith(folder, StringComparison.Ordinal)).MaxBy(folder => folder.Length);
        return folder ?? throw new InvalidOperationException($"{within} lies in a folder that the README doesn't list.");
    }
}
