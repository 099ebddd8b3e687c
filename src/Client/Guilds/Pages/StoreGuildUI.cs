/*
 * Offers the two guild categories of the store table as tabs and lets the shelf show the goods of
 * the chosen one. Choosing a tab sets the shelf's category, changes the assets of the surrounding
 * guild window and calls Refresh for the price and button. The store's list message brings the
 * renewal time, which a timer counts down each second. A paid renewal passes several checks and a
 * confirmation before it is requested.
 */
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using guild_meta;
using money_meta;
using result_code;
using store_meta;
using storeproduct_meta;

namespace Ardo.Guilds.Pages;

/// <summary>The guild shop with a category for all members and one for the master.</summary>
public sealed class StoreGuildUI : GuildBase
{
    const int NEW_IN = 52000230, MASTER_ONLY = 52000231, NEW_GOODS = 52000232, SURE = 52000233;

    public RowPool<GuildMenuTabItem.Category> m_gridTabs = null!;
    public StoreBaseLayer m_shelf = null!;
    public Button m_btnRefresh = null!;
    public Label m_lbRefreshTime = null!, m_lbRefreshPrice = null!;

    /// <summary>
    /// Time of the next renewal; 0 until a list message has set it.
    /// </summary>
    long m_lRefresh;

    public override DisplayUIType_e Assets =>
        Category == store_category_e.guild_metertial_master ? DisplayUIType_e.StoreGuild_Master : DisplayUIType_e.StoreGuild;

    /// <summary>Price in diamonds of renewing the goods; it rises with each renewal.</summary>
    static int Price => ConfigManager.Instance.config.store_guild_reset_diamond * Math.Max(1, Guilds.GuildStoreResetCount);

    store_category_e Category => (store_category_e)(m_gridTabs.ChosenData?.Value ?? 0);

    public override void Refresh()
    {
        IEnumerable<store_data> shelves = MetaTable.Instance.All<store_data>()
            .Where(row => row.Type is store_category_e.guild_metertial or store_category_e.guild_metertial_master);
        // The index counts only the two guild categories, in table order, and selects the unlock
        // level of each tab.
        m_gridTabs.Fill(shelves.Select((row, index) => new GuildMenuTabItem.Category((int)row.Type, row.Category_name ?? "",
            Guilds.IsLock(GuildUnlockType_e.Shop, index) ? GuildManager.GetUnlockLevel(GuildUnlockType_e.Shop, index) : 0)));
        if (!m_gridTabs.HasChosen) m_gridTabs.Choose(category => category.UnlockLevel == 0);
        // Without a chosen tab the comparison with null is false, so the button is hidden, as it
        // is for a locked category.
        m_btnRefresh.Active = m_gridTabs.ChosenData?.UnlockLevel == 0;
        // A reset count of 0 or 1 gives the base price, a count of 3 three times as much.
        m_lbRefreshPrice.Text = UiFormat.Number(Price);
    }

    /// <summary>
    /// Clears the choice by matching no tab; Refresh then picks an unlocked one.
    /// </summary>
    protected override void ShowFirstTab() => m_gridTabs.Choose(_ => false);

    protected override void Open()
    {
        On(m_gridTabs.Chosen, category =>
        {
            m_shelf.SetCategory((store_category_e)category.Value);
            Node.GetAbove<GuildUI>()?.ChangeAssets(Assets);
            Refresh();
        });
        On<Message.StoreUpdateList>(message =>
        {
            m_lRefresh = message.lRefresh;
            Refresh();
        });
        Repeat(1, ShowTime);
    }

    void ShowTime()
    {
        TimeSpan left = m_lRefresh == 0 ? TimeSpan.Zero : TimeManager.GetRemainTimeSpan(new(m_lRefresh));
        // From one full day on the general time text is used, below that a clock. An unknown or
        // past time leaves the label empty.
        string time = left.Days > 0 ? TimeManager.GetDefaultTimeText(left) : UiFormat.HourClock(left);
        m_lbRefreshTime.Text = left > TimeSpan.Zero ? LocalizeText.Translation(NEW_IN, time) : "";
    }

    /// <summary>
    /// Whether the player has already bought some of a product that is limited per week. Without such a purchase, the goods can't be renewed.
    /// </summary>
    static bool IsTaken(IReuseCellData cell)
    {
        Store.Product product = DataManager.Instance.Access<Store>().GetProduct(((StoreItemInfo.CellData)cell).ProductId);
        // Limit is what the player can still buy: with a weekly count of 5, a Limit of 3 means
        // that some were bought, a Limit of 5 none. Products without a table row or with another
        // kind of limit don't count.
        return MetaTable.Instance.Get<storeproduct_data>(product.MetaId) is { Buy_limit_type: BuyLimitType_e.week } row && product.Limit < row.Buy_limit_count;
    }

    [Bound]
    void OnClickRefresh()
    {
        if (!GuildManager.CheckWaitAndShowMessage()) return;
        // The checks run from permission to purchases to diamonds, and the first that fails shows
        // its message and ends the attempt. An empty shelf fails the second one.
        if (Category == store_category_e.guild_metertial_master && !Guilds.CheckPermission(GuildMemberGrade_e.Master))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(MASTER_ONLY));
        else if (!m_shelf.Data.Any(IsTaken)) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation((int)ResultCode_e.STORE_FORCE_COUNT_MAX));
        else if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, Price))
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(NEW_GOODS), LocalizeText.Translation(SURE),
                () => NetworkManager.Instance?.cq_store_product_list((int)Category, force_refresh: true))
                {
                    text1 = UiFormat.Number(Price),
                    moneyType = money_type_e.diamond,
                });
    }
}
