using Ardo.Data;
using Ardo.Platform;
using System.Text.Json;
using ardo_msg_area;
using Ardo.Ui;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>The shop's data: the products of the last requested category, growth funds and passes.</summary>
public sealed partial class Store : IData
{
    const string PLAYER_PREFS_PATH = "purchaseList", HIDE_PACKAGE_DATE = "Package Hide Date";
    const int NO_PRICES_TITLE = 900980689, NO_PRICES = 900980686;

    readonly OrderedDictionary<int, Product> m_dicProduct = [];
    readonly List<int> m_purchasedList = [];

    /// <summary>The product list to show once the app store has sent its prices.</summary>
    List<IReuseCellData> m_listData = [];
    long m_lRefreshTime;

    public void Initialize()
    {
        LoadGrowthfundMeta();
        GetPurchasedList();
    }

    public void Release() => ClearProducts();

    public void ClearProducts() => m_dicProduct.Clear();

    /// <summary>Loads the products that were bought on this device and can't be bought again.</summary>
    public void GetPurchasedList()
    {
        m_purchasedList.Clear();
        for (int i = 1; Preferences.Has(PLAYER_PREFS_PATH + i); i++) m_purchasedList.Add(Preferences.GetInt(PLAYER_PREFS_PATH + i));
    }

    public void AddPurchasedList(int nProductMetaId)
    {
        m_purchasedList.Add(nProductMetaId);
        Preferences.Set(PLAYER_PREFS_PATH + m_purchasedList.Count, nProductMetaId);
    }

    public void AddProduct(storeproduct_instance info)
    {
        int meta = info.Storeproduct_meta_id;
        m_dicProduct[info.Instance_id] = new(
            info.Instance_id, meta, info.Count, m_purchasedList.Contains(meta) ? 0 : info.Buy_limit_count, info.Price1_value,
            SetStorePrice(info.Inapp_price),
            info.Mark, info.Order != 0 ? info.Order : MetaTable.Instance.Get<storeproduct_data>(meta)?.Order ?? 0);
    }

    public void UpdateProduct(int nInstantId, int nLimit)
    {
        if (m_dicProduct.TryGetValue(nInstantId, out Product product)) m_dicProduct[nInstantId] = product with { Limit = nLimit };
    }

    public Product GetProduct(int nInstantId) => m_dicProduct.GetValueOrDefault(nInstantId);

    public Product GetProductByMetaId(int nMetaId) => m_dicProduct.Values.FirstOrDefault(product => product.MetaId == nMetaId);

    public Product GetProductByPID(string strPid) => m_dicProduct.Values.FirstOrDefault(product => product.storePrice?.pid == strPid);

    /// <summary>Returns the last product with this app store id. Several products may share an id.</summary>
    public Product GetProductByPid(string strPid) => m_dicProduct.Values.LastOrDefault(product => product.storePrice?.pid == strPid);

    public List<string> GetProductPids() => [.. m_dicProduct.Values.Select(product => product.storePrice?.pid).OfType<string>()];

    /// <summary>Returns the price for this platform's app store; null if there is none.</summary>
    public static StorePrice? SetStorePrice(string? strPrice)
    {
        if (string.IsNullOrEmpty(strPrice)) return null;
        try
        {
            string store = OperatingSystem.IsIOS() ? "apple" : "android";
            return Json.Read<InAppPrice>(strPrice)?.inapp_price?.Find(price => price.store == store);
        }
        catch (JsonException e)
        {
            Log.Warning($"A price can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Shows the product list, after asking the app store for the prices of products that cost real money.</summary>
    public void RequestInAppInfos(List<IReuseCellData> listData, long lRefreshTime)
    {
        (m_listData, m_lRefreshTime) = (listData, lRefreshTime);
        if (GetProductPids() is not { Count: > 0 } pids)
        {
            MessageSender.Instance.StoreUpdateList(m_listData, m_lRefreshTime);
            return;
        }
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        StoreManager.RequestInAppInfo(SetInAppStrings, pids);
    }

    /// <summary>Applies the app store's prices and shows the list. Closes the shop if <paramref name="infos"/> is null, because there was no answer.</summary>
    public void SetInAppStrings(List<InAppInfo>? infos)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (infos is null)
        {
            MsgBoxUI.Show(LocalizeText.Translation(NO_PRICES_TITLE), LocalizeText.Translation(NO_PRICES),
                () => UIManager.Instance?.Close(eUI_TYPE.Store));
            return;
        }
        foreach (InAppInfo info in infos)
        {
            if (GetProductByPid(info.ProductId).storePrice is not { } price) continue;
            if (!string.IsNullOrEmpty(info.LocalizedPrice)) price.strPrice = info.LocalizedPrice;
            if (!string.IsNullOrEmpty(info.PriceCurrencyCode)) price.currency = info.PriceCurrencyCode;
        }
        MessageSender.Instance.StoreUpdateList(m_listData, m_lRefreshTime);
    }

    /// <summary>Hides package offers for the rest of the day.</summary>
    public static void SetHideDate() => Preferences.Set(HIDE_PACKAGE_DATE, Today());

    public static void ResetHideDate() => Preferences.Set(HIDE_PACKAGE_DATE, "");

    /// <summary>Returns whether package offers are hidden today.</summary>
    public static bool IsHidingToday() => Preferences.GetString(HIDE_PACKAGE_DATE) == Today();

    static string Today() => DateOnly.FromDateTime(TimeManager.Instance.GetCurrentTime(isLocalTime: true)).DayNumber.ToString();
}
