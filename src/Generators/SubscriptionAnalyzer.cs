using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Ardo.Generators;

/// <summary>Refuses a subscription that nobody can end; .editorconfig says where.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SubscriptionAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor s_thrownAway = new(
        "ARDO0205", "Subscription thrown away", "It is told for ever: On ends it with the window, Keep too; where both end together, \"_ =\" says so", "Style",
        DiagnosticSeverity.Warning, isEnabledByDefault: false);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [s_thrownAway];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        // Also what stands behind an arrow.
        context.RegisterOperationAction(Look, OperationKind.ExpressionStatement);
    }

    static void Look(OperationAnalysisContext context)
    {
        IOperation said = ((IExpressionStatementOperation)context.Operation).Operation;
        while (said is IConditionalAccessOperation perhaps) said = perhaps.WhenNotNull;
        if (said is IInvocationOperation { TargetMethod: { Name: "Subscribe" or "Listen", ReturnType.Name: "IDisposable" } } call && !IsOwn(call.Instance))
            context.ReportDiagnostic(Diagnostic.Create(s_thrownAway, call.Syntax.GetLocation()));
    }

    /// <summary>m_count.Subscribe(…): what belongs to the listener ends with it.</summary>
    static bool IsOwn(IOperation? heard) => heard is IMemberReferenceOperation { Instance: IInstanceReferenceOperation };
}
