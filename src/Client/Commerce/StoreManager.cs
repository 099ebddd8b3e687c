using Ardo.Account;

namespace Ardo.Commerce;

/// <summary>The shop's way to the payment service of the platform.</summary>
public sealed class StoreManager : Singleton<StoreManager>
{
    /// <summary>What something costs here, in the player's own money.</summary>
    public readonly record struct InAppInfo(string ProductId, string LocalizedPrice, string PriceCurrencyCode);

    /// <summary>The windows of the shop take their goods away, for others come.</summary>
    public event Action? OnHideAllItems;

    public void HideAllItems() => OnHideAllItems?.Invoke();

    /// <summary>Asks for prices; the answer is null when there is none. Without a platform the server's own prices stay.</summary>
    public void RequestInAppInfo(Action<List<InAppInfo>?> callback, List<string> listPid)
    {
        if (!PlatformSettings.IsUsed) callback([]);
        else Pim.Instance.BillingRequestProducts(listPid, answer => callback(answer.errorCode != 0 ? null
            : [.. answer.result.products.Select(product => new InAppInfo(product.productId, product.localizedPrice, product.priceCurrencyCode))]));
    }
}
