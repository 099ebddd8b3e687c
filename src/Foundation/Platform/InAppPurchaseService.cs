
namespace Ardo.Platform;

/// <summary>Purchases with real money. There is no callback after a successful payment: the game server delivers the items.</summary>
public abstract class InAppPurchaseService : Service
{
    /// <summary>Result code for "no undelivered purchases".</summary>
    public const int NOTHING_TO_RESTORE = -1;

    /// <summary>Whether purchases are possible at all.</summary>
    public virtual bool IsThere => true;

    /// <summary>The callback of the latest request.</summary>
    protected Action<int, string>? m_Result { get; set; }

    /// <summary>Requests the local prices of products; the callback gets null if they are unknown.</summary>
    public abstract void RequestPurchaseInfo(Action<List<InAppInfo>?>? result, IReadOnlyCollection<string> productIDs);

    public abstract void RequestPurchase(Action<int, string>? result, InAppPurchaseData purchaseData);

    /// <summary>Looks for paid purchases that were never delivered and, unless checkOnly is set, has them delivered.</summary>
    public abstract void BillingRestore(Action<int, string>? result, bool checkOnly);
}
