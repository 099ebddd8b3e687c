/*
 * Warns about times that are formatted by hand. Three syntax actions share one descriptor:
 * LookAtCall checks ToString calls, LookAtText checks interpolated strings and LookAtPart checks
 * reads of Seconds. They use IsTime to ask the semantic model for an expression's type, and the
 * first two compare the format with s_form.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Ardo.Generators;

/// <summary>Reports dates and times that are formatted with a format string instead of the methods of UiFormat, as configured in .editorconfig.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class TimeFormatAnalyzer() : CodeAnalyzer(s_ownFormat)
{
    static readonly DiagnosticDescriptor s_ownFormat = new(
        "ARDO0202", "Time with a format of its own",
        "Use a method of UiFormat, such as Day, Hour, TimeLeft or Clock, so that times look the same everywhere", "Style",
        DiagnosticSeverity.Warning, isEnabledByDefault: false);

    /// <summary>
    /// Matches formats made only of date and time parts with separators between them: "HH:mm" is
    /// HH, then a colon and mm. "HHmm" doesn't match, because a separator is required, nor does
    /// "%d", because a leading percent sign is excluded.
    /// </summary>
    static readonly Regex s_form = new(@"^[^\w%]*(d{1,4}|M{1,4}|y{2,4}|[hH]{1,2}|m{1,2}|G)([^\w]+(d{1,4}|M{1,4}|y{2,4}|[hH]{1,2}|m{1,2}|s{1,2}|f{1,3}|tt))*$");

    protected override void Register(AnalysisContext context)
    {
        context.RegisterSyntaxNodeAction(LookAtCall, SyntaxKind.InvocationExpression);
        context.RegisterSyntaxNodeAction(LookAtText, SyntaxKind.InterpolatedStringExpression);
        context.RegisterSyntaxNodeAction(LookAtPart, SyntaxKind.SimpleMemberAccessExpression);
    }

    /// <summary>Finds calls such as time.ToString("HH:mm"), also with a constant or a conditional expression as format.</summary>
    static void LookAtCall(SyntaxNodeAnalysisContext context)
    {
        InvocationExpressionSyntax call = (InvocationExpressionSyntax)context.Node;
        // Only the first argument is examined, but with its descendants, so both branches of a
        // conditional expression are seen. Any stops at the first match, which gives one report
        // per call.
        if (call.Expression is MemberAccessExpressionSyntax { Name.Identifier.Text: "ToString", Expression: var time }
            && IsTime(context, time) && call.ArgumentList.Arguments.FirstOrDefault()?.Expression is { } form && form.DescendantNodesAndSelf()
                .Any(part => context.SemanticModel.GetConstantValue(part, context.CancellationToken).Value is string text && s_form.IsMatch(text)))
            context.ReportDiagnostic(Diagnostic.Create(s_ownFormat, call.GetLocation()));
    }

    /// <summary>Finds interpolations such as {time:HH:mm} and {seconds / 60}:{seconds % 60:00}.</summary>
    static void LookAtText(SyntaxNodeAnalysisContext context)
    {
        SyntaxList<InterpolatedStringContentSyntax> parts = ((InterpolatedStringExpressionSyntax)context.Node).Contents;
        // The second case needs no time type, because minutes and seconds are often plain numbers.
        // In {seconds / 60}:{seconds % 60:00} the parts are an interpolation, the text ":" and an
        // interpolation, so the last one is reported at i = 2. Requiring i > 1 ensures that
        // something precedes the colon.
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is InterpolationSyntax { FormatClause.FormatStringToken.ValueText: var form } part
                && ((s_form.IsMatch(form) && IsTime(context, part.Expression))
                || (form is "00" or "D2" or "d2" && i > 1 && parts[i - 1].ToString().Trim() == ":")))
                context.ReportDiagnostic(Diagnostic.Create(s_ownFormat, part.GetLocation()));
    }

    /// <summary>Finds uses of TimeSpan.Seconds and the like, which are only needed for custom formats.</summary>
    static void LookAtPart(SyntaxNodeAnalysisContext context)
    {
        MemberAccessExpressionSyntax part = (MemberAccessExpressionSyntax)context.Node;
        // The name is compared first, so that the semantic model is asked only about members
        // called Seconds.
        if (part.Name.Identifier.Text == "Seconds"
            && IsTime(context, part.Expression)) context.ReportDiagnostic(Diagnostic.Create(s_ownFormat, part.GetLocation()));
    }

    /// <summary>
    /// Compares the simple type name without its namespace. An expression without a type gives
    /// false.
    /// </summary>
    static bool IsTime(SyntaxNodeAnalysisContext context, ExpressionSyntax time) =>
        context.SemanticModel.GetTypeInfo(time, context.CancellationToken)
            .Type?.Name is "DateTime" or "TimeSpan" or "DateTimeOffset" or "TimeOnly" or "DateOnly";
}
