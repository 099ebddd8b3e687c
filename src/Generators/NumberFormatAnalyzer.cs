/*
 * Warns where a number is given one of the whole-number formats with thousands separators that
 * IsNumber lists. LookAtCall covers calls of ToString and LookAtText covers interpolations. Both
 * judge by the format alone, not by the type of the value, so a double formatted with "n0" is
 * reported too.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Ardo.Generators;

/// <summary>Reports integers that are formatted with a format string instead of the methods of UiFormat, as configured in .editorconfig.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NumberFormatAnalyzer() : CodeAnalyzer(s_ownFormat)
{
    /// <summary>
    /// The rule is off by default and reports nothing until the configuration enables it.
    /// </summary>
    static readonly DiagnosticDescriptor s_ownFormat = new(
        "ARDO0204", "Number with a format of its own",
        "Use a method of UiFormat, such as Number, Price or Amount, so that numbers look the same everywhere", "Style",
        DiagnosticSeverity.Warning, isEnabledByDefault: false);

    protected override void Register(AnalysisContext context)
    {
        context.RegisterSyntaxNodeAction(LookAtCall, SyntaxKind.InvocationExpression);
        context.RegisterSyntaxNodeAction(LookAtText, SyntaxKind.InterpolationFormatClause);
    }

    /// <summary>Finds calls such as count.ToString("n0") and count?.ToString("n0").</summary>
    static void LookAtCall(SyntaxNodeAnalysisContext context)
    {
        InvocationExpressionSyntax call = (InvocationExpressionSyntax)context.Node;
        // The second pattern is for calls after "?.". The format may be a literal or a constant;
        // for anything else the constant value is null and the call passes, as does ToString()
        // without arguments.
        if (call.Expression is MemberAccessExpressionSyntax { Name.Identifier.Text: "ToString" } or MemberBindingExpressionSyntax { Name.Identifier.Text: "ToString" }
            && call.ArgumentList.Arguments.FirstOrDefault()?.Expression is { } form
            && context.SemanticModel.GetConstantValue(form, context.CancellationToken).Value is string text && IsNumber(text))
            context.ReportDiagnostic(Diagnostic.Create(s_ownFormat, call.GetLocation()));
    }

    /// <summary>Finds interpolations such as {count:n0}.</summary>
    static void LookAtText(SyntaxNodeAnalysisContext context)
    {
        // The parent is the whole interpolation, so the warning marks {count:n0} and not just
        // ":n0".
        if (IsNumber(((InterpolationFormatClauseSyntax)context.Node).FormatStringToken.ValueText))
            context.ReportDiagnostic(Diagnostic.Create(s_ownFormat, context.Node.Parent!.GetLocation()));
    }

    /// <summary>
    /// The comparison is exact: "n2" or "0" is not reported.
    /// </summary>
    static bool IsNumber(string form) => form is "n0" or "N0" or "#,0" or "#,#0" or "#,##0";
}
