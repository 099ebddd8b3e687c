/*
 * Measures each line of a syntax tree against the max_line_length that applies to it, and warns
 * about longer ones unless IsOneText finds a string there that can't be broken.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Ardo.Generators;

/// <summary>Reports lines that are longer than .editorconfig allows.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LineLengthAnalyzer() : CodeAnalyzer(s_tooLong)
{
    static readonly DiagnosticDescriptor s_tooLong = new(
        "ARDO0201", "Line too long", "This line has {0} characters; at most {1} are allowed", "Style", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    protected override void Register(AnalysisContext context) => context.RegisterSyntaxTreeAction(Look);

    static void Look(SyntaxTreeAnalysisContext context)
    {
        // A setting that is missing or no integer, such as "off", turns the check off for this
        // tree.
        if (!context.Options.AnalyzerConfigOptionsProvider.GetOptions(context.Tree).TryGetValue("max_line_length", out string? said)
            || !int.TryParse(said, out int most))
            return;
        SourceText text = context.Tree.GetText(context.CancellationToken);
        // End lies before the line break, so the break isn't counted; a tab counts as one
        // character.
        foreach (TextLine line in text.Lines)
            if (line.End - line.Start > most && !IsOneText(context, line))
                context.ReportDiagnostic(Diagnostic.Create(s_tooLong, Location.Create(context.Tree, line.Span), line.End - line.Start, most));
    }

    /// <summary>Whether the line ends in a string that can't be broken: a raw string, or one without spaces.</summary>
    static bool IsOneText(SyntaxTreeAnalysisContext context, TextLine line)
    {
        // The token at offset 100 decides, or the one at the line's end if the line is shorter. An
        // ordinary string with a space in it is no excuse, because it could be split there.
        SyntaxToken last = context.Tree.GetRoot(context.CancellationToken).FindToken(Math.Min(line.Start + 100, line.End));
        return last.Kind() is SyntaxKind.SingleLineRawStringLiteralToken or SyntaxKind.MultiLineRawStringLiteralToken
            || (last.IsKind(SyntaxKind.StringLiteralToken) && !last.Text.Contains(' '));
    }
}
