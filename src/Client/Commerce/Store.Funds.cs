using Ardo.Data;
using Ardo.Badges;
using ardo_msg_area;
using growthfund_meta;
using item_meta;
using store_meta;
using storeproduct_meta;

namespace Ardo.Commerce;

// Growth funds, which pay at certain character levels, and passes, which pay daily.
public sealed partial class Store
{
    /// <summary>Key of the local setting that holds the end date of a monthly pass.</summary>
    internal const string strMonthlyPeriodItem = "MonthlyPeriodItem";

    readonly OrderedDictionary<int, GrowthProduct> m_dicGrowthProduct = [];
    readonly OrderedDictionary<int, PeriodItem> m_dicPeriodItem = [];

    public IReadOnlyDictionary<int, PeriodItem> PeriodItems => m_dicPeriodItem;

    static int Level => DataManager.Instance.Player?.Level ?? 0;

    public void LoadGrowthfundMeta()
    {
        foreach ((int id, growthfund_data row) in MetaTable.Instance.GetContainerIter<growthfund_data>())
        {
            if (!m_dicGrowthProduct.TryGetValue(row.Store_meta_id, out GrowthProduct? fund))
                m_dicGrowthProduct[row.Store_meta_id] = fund =
                    new(row.Store_meta_id, MetaTable.Instance.Get<store_data>(row.Store_meta_id)?.Type ?? 0);
            if (!fund.list.Exists(info => info.MetaId == id)) fund.list.Add(new(id, row.Achieve_level));
        }
    }

    public void SetBuyGrowthProduct(int nProductMetaId, bool bBuy)
    {
        if (MetaTable.Instance.Get<storeproduct_data>(nProductMetaId) is not { } product
            || GetGrowthProduct(product.Store_meta_id) is not { } fund)
            return;
        fund.Buy = bBuy;
        Update(fund);
    }

    /// <summary>Marks the funds that the player owns: a fund with no purchase left has been bought.</summary>
    public void SetBuyGrowthProduct(IEnumerable<storeproduct_instance> products)
    {
        foreach (storeproduct_instance product in products) SetBuyGrowthProduct(product.Storeproduct_meta_id, product.Buy_limit_count == 0);
    }

    public void SetCompleteGrowthfund(sa_growthfund_info answer)
    {
        foreach (GrowthProduct fund in m_dicGrowthProduct.Values) UpdateReceivable(fund);
        foreach (int id in answer.Complete_reward_growthfund_infos ?? []) SetReceived(id);
    }

    /// <summary>Marks a payment as received. Returns the id of its reward; 0 if the payment is unknown.</summary>
    public int AddCompleteGrowthfund(int nGrowthfundMetaId) => SetReceived(nGrowthfundMetaId)?.Reward_meta_id ?? 0;

    /// <summary>Updates which payments are available at the character's level.</summary>
    public void CheckGrowthfundCharacterLevel()
    {
        foreach (GrowthProduct fund in m_dicGrowthProduct.Values) Update(fund);
    }

    public GrowthProduct? GetGrowthProduct(int nStoreMetaId) => m_dicGrowthProduct.GetValueOrDefault(nStoreMetaId);

    public void SetPeriodItems(IEnumerable<FixedChargeInfo> infos)
    {
        foreach (FixedChargeInfo info in infos)
        {
            // 0 means that there are no further payments, so the pass is removed.
            if (info.Recv_date == 0)
            {
                m_dicPeriodItem.Remove(info.Storeproduct_meta_id);
                continue;
            }
            PeriodItem item = new(info.Storeproduct_meta_id, RewardOf(info.Storeproduct_meta_id), Local(info.Start_date),
                Local(info.End_date), Local(info.Recv_date));
            m_dicPeriodItem[item.ProductMetaId] = item;
            // Stores the end date of the first monthly pass that is seen on this device.
            if (Preferences.GetString(strMonthlyPeriodItem) != "" || (item.EndDate - item.StartDate).Days is not (> 28 and <= 31)) continue;
            Preferences.Set(strMonthlyPeriodItem, item.EndDate.ToString());
            Preferences.Save();
        }
    }

    /// <summary>Updates when a pass pays next, in server ticks; 0 removes the pass.</summary>
    public void UpdateReceivableDate(int nProductMetaId, long lTicks)
    {
        if (!m_dicPeriodItem.TryGetValue(nProductMetaId, out PeriodItem? item)) return;
        if (lTicks == 0) m_dicPeriodItem.Remove(nProductMetaId);
        else m_dicPeriodItem[nProductMetaId] = item with { ReceivableDate = Local(lTicks) };
    }

    public DateTime GetPeriodItemStartDate(int nProductMetaId) =>
        m_dicPeriodItem.GetValueOrDefault(nProductMetaId)?.StartDate ?? DateTime.MaxValue;

    public DateTime GetPeriodItemEndDate(int nProductMetaId) =>
        m_dicPeriodItem.GetValueOrDefault(nProductMetaId)?.EndDate ?? DateTime.MaxValue;

    public int GetPeriodItemReward(int nProductMetaId) => m_dicPeriodItem.GetValueOrDefault(nProductMetaId)?.RewardId ?? 0;

    /// <summary>Returns the passes that haven't ended.</summary>
    public List<PeriodItem> GetActiveItems() =>
        [.. m_dicPeriodItem.Values.Where(item => item.EndDate >= TimeManager.Instance.GetCurrentTime(isLocalTime: true))];

    /// <summary>Marks a payment as received. Returns its row; null if it is unknown.</summary>
    growthfund_data? SetReceived(int id)
    {
        if (MetaTable.Instance.Get<growthfund_data>(id) is not { } row || GetGrowthProduct(row.Store_meta_id) is not { } fund) return null;
        fund.list.Find(info => info.MetaId == id)?.Received = true;
        BadgeManager.Instance.RemoveBadge(BadgeOf(fund.Category), id);
        MessageSender.Instance.StoreUpdateGrowthfund(fund);
        return row;
    }

    static DateTime Local(long ticks) => TimeManager.ToLocal(new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks)));

    static int RewardOf(int product)
    {
        ConfigManager.FixedCharge pass = ConfigManager.Instance.config.FixedCharge;
        if (product == pass.FixedCharge_storeproduct_meta_ID) return pass.FixedCharge_reward_meta_ID;
        if (MetaTable.Instance.Get<storeproduct_data>(product) is not { } storeproduct) return 0;
        return MetaTable.Instance.Get<item_data>(storeproduct.Item_meta_id)?.Extra_value ?? 0;
    }

    /// <summary>Returns the badge for available payments of a category; <see cref="eBadgeType._BEGIN"/> for categories without payments.</summary>
    internal static eBadgeType BadgeOf(store_category_e category) => category switch
    {
        store_category_e.package_growthsupply => eBadgeType.MenuShopGrowthSupplyItem,
        store_category_e.package_growthfund => eBadgeType.MenuShopGrowthFundItem,
        _ => eBadgeType._BEGIN,
    };

    static void UpdateReceivable(GrowthProduct fund)
    {
        if (!fund.Buy) return;
        foreach (GrowthProductInfo info in fund.list)
        {
            info.Receivable = Level >= info.Level;
            if (info is { Receivable: true, Received: false }) BadgeManager.Instance.AddBadgeData(BadgeOf(fund.Category), info.MetaId);
        }
    }

    static void Update(GrowthProduct fund)
    {
        UpdateReceivable(fund);
        MessageSender.Instance.StoreUpdateGrowthfund(fund);
    }
}
