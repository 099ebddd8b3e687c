using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Ardo.Generators;

/// <summary>Reports subscriptions whose result is discarded, so that they can never be ended, as configured in .editorconfig.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SubscriptionAnalyzer() : CodeAnalyzer(s_discarded)
{
    static readonly DiagnosticDescriptor s_discarded = new(
        "ARDO0205", "Discarded subscription",
        "This subscription never ends: use On or Keep, which end it with the window, or assign it to \"_\" if the observed object doesn't live longer", "Style",
        DiagnosticSeverity.Warning, isEnabledByDefault: false);

    protected override void Register(AnalysisContext context)
    {
        // Expression statements include the bodies of expression-bodied methods and lambdas.
        context.RegisterOperationAction(Look, OperationKind.ExpressionStatement);
    }

    static void Look(OperationAnalysisContext context)
    {
        IOperation said = ((IExpressionStatementOperation)context.Operation).Operation;
        while (said is IConditionalAccessOperation perhaps) said = perhaps.WhenNotNull;
        if (said is IInvocationOperation { TargetMethod: { Name: "Subscribe" or "Listen", ReturnType.Name: "IDisposable" } } call && !IsOwn(call.Instance))
            context.ReportDiagnostic(Diagnostic.Create(s_discarded, call.Syntax.GetLocation()));
    }

    /// <summary>Whether the observed object is a member of this class, as in m_count.Subscribe(…). Such a subscription ends with its subscriber.</summary>
    static bool IsOwn(IOperation? heard) => heard is IMemberReferenceOperation { Instance: IInstanceReferenceOperation };
}
