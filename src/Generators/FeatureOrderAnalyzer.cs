using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Ardo.Generators;

/// <summary>Reports an error when a feature uses another one that depends on it. Rooms.txt of the project defines the order of the features.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FeatureOrderAnalyzer : DiagnosticAnalyzer
{
    const string ROOT = "Ardo";

    static readonly DiagnosticDescriptor s_above = new(
        "ARDO0203", "A feature above this one", "{0} stands on {1}, so {1} can't know it; Rooms.txt says how it is done", "Design", DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [s_above];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(Begin);
    }

    static void Begin(CompilationStartAnalysisContext context)
    {
        if (context.Options.AdditionalFiles.FirstOrDefault(static file => Path.GetFileName(file.Path) == "Rooms.txt") is not { } file) return;
        Dictionary<string, int> floors = Read(file.GetText(context.CancellationToken));
        context.RegisterSyntaxNodeAction(node => Look(node, floors), SyntaxKind.IdentifierName);
    }

    /// <summary>Reads the order: each line holds features of the same level, the lowest level first.</summary>
    static Dictionary<string, int> Read(SourceText? text) => (text?.Lines ?? Enumerable.Empty<TextLine>()).Select(static line => line.ToString())
        .Where(static line => line.Length > 0 && line[0] != '#').SelectMany(static (line, floor) => line.Split(' ').Select(room => (room, floor)))
        .ToDictionary(static entry => entry.room, static entry => entry.floor);

    static void Look(SyntaxNodeAnalysisContext context, Dictionary<string, int> floors)
    {
        IdentifierNameSyntax name = (IdentifierNameSyntax)context.Node;
        if (!floors.TryGetValue(name.Identifier.ValueText, out int floor) || RoomOf(name) is not { } own || !floors.TryGetValue(own, out int below)
            || floor <= below || context.SemanticModel.GetSymbolInfo(name, context.CancellationToken)
            .Symbol is not INamespaceSymbol { ContainingNamespace.Name: ROOT })
            return;
        context.ReportDiagnostic(Diagnostic.Create(s_above, name.GetLocation(), name.Identifier.ValueText, own));
    }

    /// <summary>Returns the feature that a file belongs to, from its namespace.</summary>
    static string? RoomOf(SyntaxNode node)
    {
        string space = node.SyntaxTree.GetRoot().ChildNodes().OfType<FileScopedNamespaceDeclarationSyntax>().FirstOrDefault()?.Name.ToString() ?? "";
        return space.StartsWith(ROOT + ".", StringComparison.Ordinal) ? space.Split('.')[1] : null;
    }
}
