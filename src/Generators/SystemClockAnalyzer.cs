using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Ardo.Generators;

/// <summary>Reports uses of the system clock in code that must use the server's clock, as configured in .editorconfig.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SystemClockAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor s_machines = new(
        "ARDO0206", "The machine's clock", "The realm's time is server.Now or the zone's Now; the machine's stands apart from it in tests, and leaps", "Style",
        DiagnosticSeverity.Warning, isEnabledByDefault: false);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [s_machines];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Look, OperationKind.PropertyReference);
    }

    static void Look(OperationAnalysisContext context)
    {
        if (((IPropertyReferenceOperation)context.Operation).Property is
            { IsStatic: true, Name: "Now" or "UtcNow" or "Today", ContainingType.Name: "DateTime" or "DateTimeOffset" })
            context.ReportDiagnostic(Diagnostic.Create(s_machines, context.Operation.Syntax.GetLocation()));
    }
}
