/*
 * Keeps lower features from naming the namespaces of higher ones. When a compilation starts, Begin
 * reads FeatureOrder.txt into a map from feature to level and hands it to Look; without that file,
 * nothing is checked. Look compares the level of a named feature with that of the file's own,
 * which FeatureOf takes from the namespace.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Ardo.Generators;

/// <summary>Reports an error when a feature uses another one that depends on it. FeatureOrder.txt of the project defines the order of the features.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FeatureOrderAnalyzer() : CodeAnalyzer(s_above)
{
    const string ROOT = "Ardo";

    static readonly DiagnosticDescriptor s_above = new(
        "ARDO0203", "Feature order",
        "{0} depends on {1}, so {1} can't use it: declare an interface in {1}, or send a message (see FeatureOrder.txt)", "Design", DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterCompilationStartAction(Begin);

    static void Begin(CompilationStartAnalysisContext context)
    {
        if (context.Options.AdditionalFiles.FirstOrDefault(static file => Path.GetFileName(file.Path) == "FeatureOrder.txt") is not { } file) return;
        // Comments and empty lines take up no level, as they are filtered out before the
        // numbering. A feature listed twice makes ToDictionary throw.
        Dictionary<string, int> order = Read(file.GetText(context.CancellationToken));
        context.RegisterSyntaxNodeAction(node => Look(node, order), SyntaxKind.IdentifierName);
    }

    /// <summary>Reads the order: each line holds features of the same level, the lowest level first.</summary>
    static Dictionary<string, int> Read(SourceText? text) => (text?.Lines ?? Enumerable.Empty<TextLine>()).Select(static line => line.ToString())
        .Where(static line => line.Length > 0 && line[0] != '#').SelectMany(static (line, level) => line.Split(' ').Select(feature => (feature, level)))
        .ToDictionary(static entry => entry.feature, static entry => entry.level);

    static void Look(SyntaxNodeAnalysisContext context, Dictionary<string, int> order)
    {
        IdentifierNameSyntax name = (IdentifierNameSyntax)context.Node;
        // The dictionary lookups come before the costlier GetSymbolInfo. With the lines "Core" and
        // "Ui Net", Core has level 0 and the others 1: Ui named in Ardo.Core is reported (1 > 0),
        // Net named in Ardo.Ui is not (1 <= 1). A class or variable that happens to be called Ui
        // passes, since the symbol must be a namespace.
        if (!order.TryGetValue(name.Identifier.ValueText, out int level) || FeatureOf(name) is not { } own || !order.TryGetValue(own, out int ownLevel)
            || level <= ownLevel || context.SemanticModel.GetSymbolInfo(name, context.CancellationToken)
            .Symbol is not INamespaceSymbol { ContainingNamespace.Name: ROOT })
            return;
        context.ReportDiagnostic(Diagnostic.Create(s_above, name.GetLocation(), name.Identifier.ValueText, own));
    }

    /// <summary>Returns the feature that a file belongs to, from its namespace.</summary>
    static string? FeatureOf(SyntaxNode node)
    {
        string space = node.SyntaxTree.GetRoot().ChildNodes().OfType<FileScopedNamespaceDeclarationSyntax>().FirstOrDefault()?.Name.ToString() ?? "";
        // "Ardo.Ui.Menu" gives "Ui". A plain "Ardo", a namespace with braces or no namespace gives
        // null, which exempts the file.
        return space.StartsWith(ROOT + ".", StringComparison.Ordinal) ? space.Split('.')[1] : null;
    }
}
