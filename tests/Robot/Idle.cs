/*
 * Searches the compiled meaning of the game's sources for signals, services and templates that
 * nothing uses, and returns one line of text for each. Find first walks all syntax trees in
 * parallel and only collects: what is declared, and what is sent, heard, asked for or said as
 * text. When the walk is over it compares the two sides, since a use may stand in any tree. Types
 * are matched by their bare names, templates by path, by pattern or by the shipped data.
 */
using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Robot;

/// <summary>Who waits for nothing: signals that nobody sends, services for which nobody asks, templates that nobody makes. News that is
/// sent and not heard is no fault.</summary>
static class Idle
{
    /// <summary>Entrances that the game itself leaves alone: they are there for whoever builds on it, for a server or a publisher.</summary>
    static readonly string[] entrances =
    [
        "BannerAdsClosedSignal", "BannerAdsHiddenSignal", "BannerAdsShownSignal", "BannerAdsWillDisplaySignal", "LocationShownSignal", "NuboRestartAppSignal", "ParentalGateClosedSignal",
        "ConnectionAllowUserToStartNewGameSignal", "ConnectionAllowUserToSwitchUserSignal", "NotificationClickedSignal", "NotificationsReceivedSignal", "ServerResponseSignal",
        "MatchRestoreSignal", "RequestMatchStartSignal", "RankChangedSignal", "ReportSocialProgressSignal", "UpdateItemsSignal",
        "EndSceneSignal", "GoldScoreBarResetSignal", "InnerPopUpHideHudElementsSignal", "OnApplicationPauseSignal", "VibrationSignal", "VimoUIButtonTriggerClickSignal",
    ];

    /// <summary>
    /// Names of methods that make somebody a listener of a signal; Use compares them with the
    /// member that is named.
    /// </summary>
    static readonly string[] hearing = ["AddListener", "AddOnce"];

    /// <summary>
    /// The lines come as signals, then services, then templates, each group sorted by ordinal so
    /// that two runs can be compared.
    /// </summary>
    public static List<string> Find()
    {
        var whole = GameSource.Read();
        // The dictionaries serve as sets, of which only the keys count; they are concurrent
        // because many trees are walked at once.
        var (sent, heard, asked, texts) = (new ConcurrentDictionary<string, bool>(), new ConcurrentDictionary<string, bool>(), new ConcurrentDictionary<string, bool>(), new ConcurrentDictionary<string, bool>());
        var (signals, services, templates) = (new ConcurrentBag<string>(), new ConcurrentBag<string[]>(), new ConcurrentBag<string>());

        whole.SyntaxTrees.AsParallel().ForAll(tree =>
        {
            var model = whole.GetSemanticModel(tree);
            foreach (var node in tree.GetRoot().DescendantNodes())
                switch (node)
                {
                    // Whatever a constructor takes counts as asked for, even if nobody is seen to
                    // call that constructor. Abstract and generic signals aren't listed.
                    case ClassDeclarationSyntax made when model.GetDeclaredSymbol(made) is { } type:
                        if (IsSignal(type) && !type.IsAbstract && !type.IsGenericType) signals.Add(type.Name);
                        foreach (var argument in type.InstanceConstructors.SelectMany(constructor => constructor.Parameters)) asked[Name(argument.Type)] = true;
                        break;
                    // The attribute's parent is its list in brackets, and the parent of that is
                    // the property or field whose type is asked for.
                    case AttributeSyntax { Name: var kind } mark when kind.ToString() is "Inject":
                        if (mark.Parent?.Parent is PropertyDeclarationSyntax property) asked[Name(model.GetTypeInfo(property.Type).Type)] = true;
                        if (mark.Parent?.Parent is FieldDeclarationSyntax field) asked[Name(model.GetTypeInfo(field.Declaration.Type).Type)] = true;
                        break;
                    case AttributeSyntax { Name: var kind, ArgumentList.Arguments: [var path, ..] } when kind.ToString() is "Template":
                        templates.Add((string)model.GetConstantValue(path.Expression).Value!);
                        break;
                    // A type named before a dot, as in Some.Member, is used without being fetched.
                    // Inside a call that yields a Binding it is only part of the binding and
                    // doesn't count. This case must stand before the next one, which would take
                    // each member access.
                    case MemberAccessExpressionSyntax part when model.GetSymbolInfo(part.Expression).Symbol is INamedTypeSymbol alone:
                        if (!part.Ancestors().OfType<InvocationExpressionSyntax>().Any(outer => model.GetTypeInfo(outer).Type?.Name == "Binding")) asked[Name(alone)] = true;
                        break;
                    case MemberAccessExpressionSyntax part: Use(part.Name.Identifier.Text, model.GetTypeInfo(part.Expression).Type); break;
                    // In signal?.Dispatch() the part after the question mark doesn't hold the
                    // signal; that stands in the conditional access around it.
                    case MemberBindingExpressionSyntax part when part.FirstAncestorOrSelf<ConditionalAccessExpressionSyntax>() is { } above: Use(part.Name.Identifier.Text, model.GetTypeInfo(above.Expression).Type); break;
                    // Whoever gets the signal itself sends it.
                    case ArgumentSyntax { Expression: var given } when model.GetTypeInfo(given).Type is { } type: Use("Dispatch", type); break;
                    // A call with a type parameter of the surrounding code, such as Get<T>()
                    // within a generic method, names no real type and is passed over.
                    case InvocationExpressionSyntax call when model.GetSymbolInfo(call).Symbol is IMethodSymbol { TypeArguments: [{ TypeKind: not TypeKind.TypeParameter } first, ..] } method: Call(call, method, first, model); break;
                }
            foreach (var text in Texts(tree.GetRoot(), model)) texts[text] = true;
        });

        // Notes a use under the name of the static type, and only for signals; members with other
        // names change nothing.
        void Use(string what, ITypeSymbol? of)
        {
            if (of == null || !IsSignal(of)) return;
            if (what == "Dispatch") sent[of.Name] = true;
            if (hearing.Contains(what)) heard[of.Name] = true;
        }

        // Sorts generic calls by what they return. A CommandBinding means that the signal in its
        // first type argument is heard, a Binding declares a service, and anything else fetches
        // its first type argument. In Bind<A>().Bind<B>().To<C>(), if each call returns a Binding,
        // only the outermost has no member access as its parent, so one service [C, B, A] is
        // added.
        void Call(InvocationExpressionSyntax call, IMethodSymbol method, ITypeSymbol first, SemanticModel model)
        {
            // The classes that all this is made of are no services.
            if (method.ContainingAssembly.Name != "Game") return;
            if (method.ReturnType.Name == "CommandBinding") heard[first.Name] = true;
            else if (method.ReturnType.Name != "Binding")
            {
                // What is made only to be bound has found nobody yet.
                Use("Dispatch", first);
                // Something fetched while a binding is being made doesn't count as asked for.
                if (!call.Ancestors().OfType<InvocationExpressionSyntax>().Any(outer => model.GetTypeInfo(outer).Type?.Name == "Binding")) asked[Name(first)] = true;
            }
            // One thing under several names: the whole chain of calls is one service.
            else if (call.Parent is not MemberAccessExpressionSyntax)
                services.Add([.. call.DescendantNodesAndSelf().OfType<InvocationExpressionSyntax>().Select(part => model.GetSymbolInfo(part).Symbol).OfType<IMethodSymbol>()
                    .Where(part => part.ReturnType.Name == "Binding").SelectMany(part => part.TypeArguments).Select(Name).Distinct()]);
        }

        // Data can name templates too, so the text of all json and csv files is kept as one string
        // to search in.
        var shipped = string.Join('\n', Directory.EnumerateFiles(Files.Content, "*", SearchOption.AllDirectories).Where(file => file.EndsWith(".json") || file.EndsWith(".csv")).Select(File.ReadAllText));
        // Of things with numbers the code often knows only the first; and the framework's folders are looked through for a bare name.
        static string Alike(string path) => Regex.Replace(path[(path.IndexOf('/') + 1)..], @"_?\d+", "");
        // Texts escapes what is literal, so ".+" can only stand for an unknown part and parts the
        // patterns from the plain texts. Plain ones are unescaped and made alike:
        // "UI/Popup_03/Star2" becomes "Popup/Star".
        var said = texts.Keys.Where(text => !text.Contains(".+")).Select(text => Alike(Regex.Unescape(text))).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var patterns = texts.Keys.Where(text => text.Contains(".+")).Select(text => new Regex($"^{text}$", RegexOptions.IgnoreCase)).ToList();
        // One used name saves a whole service. Its last key is the type written first in the
        // chain, because the outer calls are met before the inner ones.
        return
        [
            .. signals.Order(StringComparer.Ordinal).Where(signal => !sent.ContainsKey(signal) && !entrances.Contains(signal))
                .Select(signal => $"signal {signal}: nobody sends it{(heard.ContainsKey(signal) ? ", though somebody listens" : "")}"),
            .. services.Where(keys => !keys.Any(key => asked.ContainsKey(key) || sent.ContainsKey(key) || heard.ContainsKey(key))).Select(keys => $"service {keys[^1]}: nobody asks for it").Order(StringComparer.Ordinal),
            .. templates.Distinct().Order(StringComparer.Ordinal).Where(path => !said.Contains(Alike(path)) && !patterns.Exists(pattern => pattern.IsMatch(path)) && !shipped.Contains(path, StringComparison.OrdinalIgnoreCase)).Select(path => $"template {path}: nobody makes it"),
        ];
    }

    /// <summary>
    /// Drops the question mark of nullable types, so that a service asked for as Some? meets the
    /// one bound as Some. Namespaces are left out, but type arguments stay.
    /// </summary>
    static string Name(ITypeSymbol? type) => type?.WithNullableAnnotation(NullableAnnotation.NotAnnotated).ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat).TrimEnd('?') ?? "";

    /// <summary>
    /// Starts with the parent, so BaseSignal itself is none.
    /// </summary>
    static bool IsSignal(ITypeSymbol type)
    {
        for (var at = type.BaseType; at != null; at = at.BaseType)
            if (at.Name == "BaseSignal") return true;
        return false;
    }

    /// <summary>Every text that the code can say, as a pattern; what is only known later may be anything.</summary>
    static IEnumerable<string> Texts(SyntaxNode root, SemanticModel model)
    {
        // Doesn't go into Template attributes, or each template's own path would count as somebody
        // saying it.
        foreach (var node in root.DescendantNodes(node => node is not AttributeSyntax { Name: var kind } || kind.ToString() != "Template").OfType<ExpressionSyntax>())
        {
            if (node.Parent is AttributeArgumentSyntax { Parent.Parent: AttributeSyntax { Name: var kind } } && kind.ToString() == "Template") continue;
            // Constants come whole, also when named or joined from pieces. $"Popup/{name}" and
            // "Popup/" + name both give "Popup/.+". Known parts of two letters or fewer are passed
            // over, since a pattern like ".+/.+" would fit nearly every path.
            if (model.GetConstantValue(node) is { HasValue: true, Value: string { Length: > 0 } text }) yield return Regex.Escape(text);
            else if (node is InterpolatedStringExpressionSyntax mixed && mixed.Contents.OfType<InterpolatedStringTextSyntax>().Sum(part => part.TextToken.ValueText.Length) > 2)
                yield return string.Concat(mixed.Contents.Select(part => part is InterpolatedStringTextSyntax words ? Regex.Escape(words.TextToken.ValueText) : ".+"));
            else if (node is BinaryExpressionSyntax { Left: var left, Right: var right } && node.IsKind(SyntaxKind.AddExpression)
                && model.GetConstantValue(left) is { HasValue: true, Value: string { Length: > 2 } start } && !model.GetConstantValue(right).HasValue) yield return Regex.Escape(start) + ".+";
        }
    }
}
