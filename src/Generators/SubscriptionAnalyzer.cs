using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Ardo.Generators;

/// <summary>Reports subscriptions whose result is discarded, so that they can never be ended, as configured in .editorconfig.</summary>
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
        // Expression statements include the bodies of expression-bodied methods and lambdas.
        context.RegisterOperationAction(Look, OperationKind.ExpressionStatement);
    }

    static void Look(OperationAnalysisContext context)
    {
        IOperation said = ((IExpressionStatementOperation)context.Operation).Operation;
        while (said is IConditionalAccessOperation perhaps) said = perhaps.WhenNotNull;
        if (said is IInvocationOperation { TargetMethod: { Name: "Subscribe" or "Listen", ReturnType.Name: "IDisposable" } } call && !IsOwn(call.Instance))
            context.ReportDiagnostic(Diagnostic.Create(s_thrownAway, call.Syntax.GetLocation()));
    }

    /// <summary>Whether the observed object is a member of this class, as in m_count.Subscribe(…). Such a subscription ends with its subscriber.</summary>
    static bool IsOwn(IOperation? heard) => heard is IMemberReferenceOperation { Instance: IInstanceReferenceOperation };
}
