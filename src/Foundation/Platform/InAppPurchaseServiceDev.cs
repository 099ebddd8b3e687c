
namespace Ardo.Platform;

/// <summary>Handles no payments. Development builds report success so that the rest of a purchase can be tested; release builds don't.</summary>
public sealed class InAppPurchaseServiceDev : InAppPurchaseService
{
    public override bool IsThere => Main.IsDevelopment;

    public override void RequestPurchaseInfo(Action<List<InAppInfo>?>? result, IReadOnlyCollection<string> productIDs) =>
        result?.Invoke([.. productIDs.Select(id => new InAppInfo(id, "", ""))]);

    public override void RequestPurchase(Action<int, string>? result, InAppPurchaseData purchaseData)
    {
        m_Result = result;
        if (Main.IsDevelopment) result?.Invoke(0, "Dev Purchase Skip");
        else result?.Invoke((int)KvErrorCode.CODE_UNSUPPORTED, "No platform is installed");
    }

    public override void BillingRestore(Action<int, string>? result, bool checkOnly)
    {
        m_Result = result;
        result?.Invoke(NOTHING_TO_RESTORE, "Dev Restore Skip");
    }
}
