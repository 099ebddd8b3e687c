
namespace Ardo.Platform;

/// <summary>Sells what costs real money. A payment that went well is not answered: the game server hands out the goods.</summary>
public abstract class InAppPurchaseService : Service
{
    /// <summary>The answer when everything that was paid for has been delivered.</summary>
    public const int NOTHING_TO_RESTORE = -1;

    /// <summary>Whether there is anybody who could take the money.</summary>
    public virtual bool IsThere => true;

    /// <summary>Whoever asked last hears how it ended.</summary>
    protected Action<int, string>? m_Result { get; set; }

    /// <summary>Asks what products cost here; the answer is null when nobody knows.</summary>
    public abstract void RequestPurchaseInfo(Action<List<InAppInfo>?>? result, IReadOnlyCollection<string> productIDs);

    public abstract void RequestPurchase(Action<int, string>? result, InAppPurchaseData purchaseData);

    /// <summary>Looks for what was paid for but never delivered, and unless it only looks, has it delivered.</summary>
    public abstract void BillingRestore(Action<int, string>? result, bool checkOnly);
}
