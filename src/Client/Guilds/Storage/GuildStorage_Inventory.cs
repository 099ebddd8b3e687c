using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using item_meta;
using money_meta;

namespace Ardo.Guilds.Storage;

/// <summary>What lies in a store room, and what the master can do with it.</summary>
public sealed class GuildStorage_Inventory : Page
{
    const int TITLE = 57091, PLACES = 57092, MOST = 57211, FULL = 900976610;
    const string SORT = "_GuildStorage_Inventory_Sort";

    static readonly int[] s_orders = [52000234, 52000235, 52000236];

    public RowPool<ItemInfo> m_reuseGrid = null!;
    public GuildStorage_ItemDetail m_itemDetail = null!;
    public Label m_lbItemCount = null!, m_lbSort = null!;
    public Button m_btnExpansion = null!;

    bool m_isAlliance;
    int m_maxSize, m_sort;

    /// <summary>Each character keeps his own order.</summary>
    static string SortKey => DataManager.Instance.Player?.UnitName + SORT;

    static ConfigManager.GuildStorage Config => ConfigManager.Instance.config.guild_storage;

    /// <summary>Only a master builds on; for an alliance the one who leads it.</summary>
    bool CheckAuthority => m_isAlliance ? GuildManager.Instance.IsAllianceMaster(GuildManager.Instance.AllianceInfo) : GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master);

    /// <summary>The room to show, now or once the page is in sight.</summary>
    public void Show(bool isAlliance)
    {
        if (m_isAlliance == isAlliance) return;
        m_isAlliance = isAlliance;
        if (IsShown) Request();
    }

    protected override void OnShow()
    {
        On(m_reuseGrid.Chosen, item => m_itemDetail.Set(item, m_isAlliance));
        On<Message.GuildStorage>(message => UpdateList(message.packet.Items ?? [], message.packet.Max_size));
        On<Message.GuildStorageExpansion>(message => UpdateList(m_reuseGrid.Data, message.packet.Max_size));
        On<Message.GuildStorageDistributions>(Request);
        m_sort = Math.Clamp(Preferences.GetInt(SortKey, 0), 0, s_orders.Length - 1);
        Request();
    }

    void Request()
    {
        m_reuseGrid.Fill([]);
        m_itemDetail.Node.Active = false;
        NetworkManager.Instance?.cq_guild_storage(m_isAlliance);
    }

    void UpdateList(IEnumerable<ItemInfo> items, int maxSize)
    {
        m_maxSize = maxSize;
        m_reuseGrid.Fill(Sort(items, m_sort));
        m_lbItemCount.Text = $"{m_reuseGrid.Data.Count:n0}/{maxSize:n0}";
        m_lbSort.Text = LocalizeText.Translation(s_orders[m_sort]);
        m_btnExpansion.Active = CheckAuthority;
        if (!m_reuseGrid.HasChosen) m_reuseGrid.Choose(_ => true);
        m_itemDetail.Node.Active = m_reuseGrid.HasChosen;
    }

    /// <summary>The best first, or by kind, or what came last.</summary>
    static IEnumerable<ItemInfo> Sort(IEnumerable<ItemInfo> items, int order)
    {
        IEnumerable<(ItemInfo Item, item_data Row)> known = items.Select(item => (item, MetaTable.Instance.Get<item_data>(item.Item_meta_id)!)).Where(item => item.Item2 is not null);
        return (order switch
        {
            0 => known.OrderByDescending(item => item.Row.Grade).ThenBy(item => item.Row.ItemName),
            1 => known.OrderBy(item => item.Row.Item_type).ThenBy(item => item.Row.ItemName),
            _ => known.OrderByDescending(item => item.Item.Item_db_id),
        }).Select(item => item.Item);
    }

    [Bound]
    void OnClickSort()
    {
        m_sort = (m_sort + 1) % s_orders.Length;
        Preferences.Set(SortKey, m_sort);
        UpdateList([.. m_reuseGrid.Data], m_maxSize);
    }

    [Bound]
    void OnClickExpansion()
    {
        int own = m_isAlliance ? GuildManager.GetMetaLevelInfo(1)?.Guild_storage ?? 0 : GuildManager.GetMetaLevelInfo(GuildManager.Instance.GuildInfo?.Level ?? 1)?.Guild_storage ?? 0;
        int bought = m_maxSize - own;
        if (bought >= Config.expansion_max_size)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FULL));
            return;
        }
        UIManager.Instance?.Open<SlotExtendUI, SlotExtendUI.SlotExtendInfo>(eUI_TYPE.SlotExtend, new()
        {
            strTitle = LocalizeText.Translation(TITLE), strName = LocalizeText.Translation(PLACES), strCondition = LocalizeText.Translation(MOST, Config.expansion_max_size),
            nFixedNumber = own, nExtendNumberPerCost = Config.size_per_expansion, nNowNumber = bought, nMaxNumber = Config.expansion_max_size,
            nCost = Config.cost_per_expansion, eMoney = money_type_e.diamond, confirmAction = steps => NetworkManager.Instance?.cq_guild_storage_expansion(steps, m_isAlliance),
        });
    }
}
