/*
 * Builds the category lists of the auction house from the meta tables and holds the current choice
 * of category and goods, the offered items, their last prices and the limits on offers and bids.
 * Initialize has to run once, after the tables are loaded, because the category getters only look
 * up what it has filled in. The SetSellCount overloads turn offers and bids into flags. The
 * selling flags also depend on the player's stats, so UpdateSellableCount can work them out again
 * from the stored counts.
 */
using ability_meta;
using ardo_define;
using ardo_msg_auction;
using Ardo.Wire;
using auctioncategory_meta;
using character_meta;
using item_meta;
using premiumticket_meta;

namespace Ardo.Data;

/// <summary>Data of the auction house, and whether the player can make further offers and bids.</summary>
public sealed class Auction : IData
{
    const int TRADE_DIAMONDS = 57527, GOLD = 57528;
    const short FIRST = 1, MONEY = short.MaxValue;

    /// <summary>
    /// The keys are 1, 2, 3 and so on in table order, not the rows' Meta_id; MONEY is the
    /// exception.
    /// </summary>
    readonly Dictionary<short, CategoryData> m_dicCategory = [];
    readonly List<JobType_e> m_openJobList = [];
    readonly Dictionary<long, Item.Element> m_dicElement = [];
    /// <summary>
    /// A value of 0 marks an item that has an entry but no known price.
    /// </summary>
    readonly Dictionary<int, int> m_auctionPriceDic = [];

    int m_nSellingItemCount;
    int m_nSellingMoneyCount;
    eGoods m_eGoods;
    short m_mainCategory = FIRST;

    /// <summary>The kinds of goods that are traded.</summary>
    public enum eGoods
    {
        Item,
        Money,
    }

    public short MainCategory => m_mainCategory;

    public bool IsItemTab => m_eGoods == eGoods.Item;

    public bool IsSellingItemMaxCount { get; private set; }

    public bool IsSellingMoneyMaxCount { get; private set; }

    public bool IsBuyingItemMaxCount { get; private set; }

    public bool IsBuyingMoneyMaxCount { get; private set; }

    public void Initialize()
    {
        // Has to be filled before the loop, which uses it to leave out subcategories of jobs that
        // aren't open.
        m_openJobList.AddRange(
            MetaTable.Instance.All<character_data>().Where(GameDataFunc.IsOpenCharacter).Select(row => row.JobType).Distinct());
        foreach (auctioncategory_data row in MetaTable.Instance.All<auctioncategory_data>())
        {
            // Index runs before Where, so a subcategory keeps its position in the full list: if
            // the second of three is left out, the others have the indexes 0 and 2.
            IEnumerable<SubCategoryData> parts = (row.Sub_category_list ?? []).Index()
                .Where(part => part.Item.Job_type == 0 || m_openJobList.Contains(part.Item.Job_type))
                .Select(part => new SubCategoryData((short)part.Index, part.Item.Name));
            m_dicCategory.Add((short)(m_dicCategory.Count + 1), new(row.Meta_id, row.Name, row.Path, [.. parts]));
        }

        // Added after the loop, because the keys are derived from Count: an earlier entry would
        // make them start at 2 instead of FIRST.
        m_dicCategory[MONEY] = new(0, "", "", [new(0, LocalizeText.Translation(TRADE_DIAMONDS)), new(1, LocalizeText.Translation(GOLD))]);
    }

    public void SetCategory(short sKey) => m_mainCategory = sKey;

    public void SetGoodsType(eGoods eType) => m_eGoods = eType;

    /// <summary>
    /// Auction_category is used as a key of m_dicCategory, so it has to match the row's position in
    /// the category table, counted from 1.
    /// </summary>
    public void SetAuctionCategory(item_data item) => m_mainCategory = item.Auction_category;

    public IReadOnlyList<SubCategoryData>? GetSubCategoryList() => GetSubCategoryList(m_mainCategory);

    public IReadOnlyList<SubCategoryData>? GetSubCategoryList(short sKey) => m_dicCategory.GetValueOrDefault(sKey)?.SubCategoryList;

    public CategoryData? GetCategoryData() => m_dicCategory.GetValueOrDefault(m_mainCategory);

    /// <summary>
    /// The goods type, prices and counts survive a reset.
    /// </summary>
    public void Reset()
    {
        m_mainCategory = FIRST;
        m_dicElement.Clear();
    }

    /// <summary>Stores the item of an offer, so that its details can be shown.</summary>
    public void MakeElement(ItemInfo info)
    {
        // An item that is already stored isn't created again, so its first state is kept until
        // Reset.
        if (!m_dicElement.ContainsKey(info.Item_db_id) && Item.Factory.Create(info, out Item.Element element))
            m_dicElement.Add(element.DbId, element);
    }

    public bool GetElement(long lDbId, out Item.Element element) => m_dicElement.TryGetValue(lDbId, out element);

    public void SetSellCount(int nItemCount, int nMoneyCount)
    {
        (m_nSellingItemCount, m_nSellingMoneyCount) = (nItemCount, nMoneyCount);
        UpdateSellableCount();
    }

    /// <summary>Counts the player's offers and bids. Null leaves the respective count unchanged.</summary>
    public void SetSellCount(List<AuctionSelling>? selling, List<AuctionBuying>? buying)
    {
        // Money tells the kinds apart: offers with 0, 0 and 500 count as two items and one money
        // offer.
        if (selling is not null) SetSellCount(selling.Count(offer => offer.Money == 0), selling.Count(offer => offer.Money != 0));
        if (buying is null) return;
        // Bids are limited by the configuration, with the same maximum for each kind, whereas
        // offers are limited by the player's stats.
        int most = ConfigManager.Instance.config.auction_register_max_size;
        IsBuyingItemMaxCount = buying.Count(bid => bid.Money == 0) >= most;
        IsBuyingMoneyMaxCount = buying.Count(bid => bid.Money != 0) >= most;
    }

    public void UpdateSellableCount()
    {
        IPlayerUnit? player = DataManager.Instance.Player;
        // Without a player the limit is 0, so even a count of 0 reaches it and both flags become
        // true.
        IsSellingItemMaxCount = m_nSellingItemCount >= (player?[SyncVar.PC_MAX_AUCTION_ITEM] ?? 0);
        IsSellingMoneyMaxCount = m_nSellingMoneyCount >= (player?[SyncVar.PC_MAX_AUCTION_MONEY] ?? 0);
    }

    /// <summary>Stores an item's last price. With a price of 0 a known price is kept.</summary>
    public void AddAuctionPrice(int nMetaId, int nPrice)
    {
        if (nPrice > 0) m_auctionPriceDic[nMetaId] = nPrice;
        else m_auctionPriceDic.TryAdd(nMetaId, 0);
    }

    public bool HasAuctionPrice(int nMetaId) => m_auctionPriceDic.ContainsKey(nMetaId);

    /// <summary>
    /// Returns 0 both for an unknown item and for one without a price; HasAuctionPrice tells them
    /// apart.
    /// </summary>
    public int GetAuctionPrice(int nMetaId) => m_auctionPriceDic.GetValueOrDefault(nMetaId);

    /// <summary>Returns the discount on the auction fee that the player's premium ticket gives, as a share.</summary>
    public static float GetDiscountCommision()
    {
        int ticket = DataManager.Instance.Player?[SyncVar.PC_PREMIUMTICKET_META_ID] ?? 0;
        // Value01 is in ten-thousandths: 500 gives 0.05. The first matching ability counts, and a
        // missing ticket or ability gives 0.
        return (MetaTable.Instance.Get<premiumticket_data>(ticket)?.Premium_Reward_list ?? [])
            .Select(reward => MetaTable.Instance.Get<ability_data>(reward.Premium_reward_value))
            .FirstOrDefault(ability => ability?.AbilityType01 == StatType_e.Auction_Commission_Discount_Rate)?.Value01 * 0.0001f ?? 0;
    }

    /// <summary>A main category of the auction house.</summary>
    public sealed record CategoryData(int MetaId, string Name, string Path, IReadOnlyList<SubCategoryData> SubCategoryList);

    /// <summary>A subcategory. Its index counts all subcategories, including those that aren't released yet.</summary>
    public readonly record struct SubCategoryData(short Index, string Name);
}
