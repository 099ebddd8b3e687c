using Ardo.Data;
using Ardo.Platform;
using System.Text.Json;
using ardo_msg_area;
using Ardo.Ui;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>The shop: one category of goods at a time, funds and passes.</summary>
public sealed partial class Store : IData
{
    const string PLAYER_PREFS_PATH = "purchaseList", HIDE_PACKAGE_DATE = "Package Hide Date";
    const int NO_PRICES_TITLE = 900980689, NO_PRICES = 900980686;

    readonly OrderedDictionary<int, Product> m_dicProduct = [];
    readonly List<int> m_purchasedList = [];

    /// <summary>What waits for the platform's prices.</summary>
    List<IReuseCellData> m_listData = [];
    long m_lRefreshTime;

    public void Initialize()
    {
        LoadGrowthfundMeta();
        GetPurchasedList();
    }

    public void Release() => ClearProducts();

    public void ClearProducts() => m_dicProduct.Clear();

    /// <summary>Reads what was bought on this device once and for all.</summary>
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

    /// <summary>The last one when several goods share a payment id.</summary>
    public Product GetProductByPid(string strPid) => m_dicProduct.Values.LastOrDefault(product => product.storePrice?.pid == strPid);

    public List<string> GetProductPids() => [.. m_dicProduct.Values.Select(product => product.storePrice?.pid).OfType<string>()];

    /// <summary>The price on this platform, or null.</summary>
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

    /// <summary>Shows the goods once the platform has told what they cost here.</summary>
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

    /// <summary>Takes over the platform's prices; without an answer the shop closes.</summary>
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

    /// <summary>The player doesn't want to see the offers again today.</summary>
    public static void SetHideDate() => Preferences.Set(HIDE_PACKAGE_DATE, Today());

    public static void ResetHideDate() => Preferences.Set(HIDE_PACKAGE_DATE, "");

    /// <summary>The player doesn't want to see offers before tomorrow.</summary>
    public static bool IsHidingToday() => Preferences.GetString(HIDE_PACKAGE_DATE) == Today();

    static string Today() => TimeManager.Instance.GetCurrentTime(isLocalTime: true).DayOfYear.ToString();
}
