/*
 * Warns where code reads a static Now, UtcNow or Today of a DateTime or DateTimeOffset. Register
 * subscribes Look to property references, and Look reports the matching ones at their place in the
 * source. The rule is off by default, so a project must enable it.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Ardo.Generators;

/// <summary>Reports uses of the system clock in code that must use the server's clock, as configured in .editorconfig.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SystemClockAnalyzer() : CodeAnalyzer(s_systemClock)
{
    static readonly DiagnosticDescriptor s_systemClock = new(
        "ARDO0206", "System clock", "Use server.Now or the zone's Now: the system clock can jump, and tests have a clock of their own", "Style",
        DiagnosticSeverity.Warning, isEnabledByDefault: false);

    protected override void Register(AnalysisContext context) => context.RegisterOperationAction(Look, OperationKind.PropertyReference);

    static void Look(OperationAnalysisContext context)
    {
        // The bound property is tested, not the source text, so a reference through an alias or a
        // static using is found too.
        if (((IPropertyReferenceOperation)context.Operation).Property is
            { IsStatic: true, Name: "Now" or "UtcNow" or "Today", ContainingType.Name: "DateTime" or "DateTimeOffset" })
            context.ReportDiagnostic(Diagnostic.Create(s_systemClock, context.Operation.Syntax.GetLocation()));
    }
}
