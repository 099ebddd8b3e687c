using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using item_meta;
using money_meta;

namespace Ardo.Guilds.Storage;

/// <summary>Lists the items in a guild's or alliance's storage. The master can distribute them.</summary>
public sealed class GuildStorage_Inventory : Page
{
    const int TITLE = 57091, PLACES = 57092, MOST = 57211, FULL = 900976610;
    const string SORT = "_GuildStorage_Inventory_Sort";

    public RowPool<ItemInfo> m_reuseGrid = null!;
    public GuildStorage_ItemDetail m_itemDetail = null!;

    /// <summary>Covers the details after items were distributed, until the player closes it or selects another item.</summary>
    public GuildStorage_Result m_result = null!;

    public Label m_lbItemCount = null!;
    public Button m_btnExpansion = null!, m_btnSortPopup = null!;

    bool m_isAlliance;
    int m_maxSize;
    long m_chosen;
    eSortType m_sortType;

    /// <summary>Sort orders, each ascending and descending. The values are saved in the preferences.</summary>
    public enum eSortType
    {
        ItemType_Asc,
        ItemType_Desc,
        Power_Asc,
        Power_Desc,
        Get_Asc,
        Get_Desc,
        Grade_Asc,
        Grade_Desc,
    }

    /// <summary>Preference key of the sort order, which is saved for each character.</summary>
    static string SortKey => DataManager.Instance.Player?.UnitName + SORT;

    static ConfigManager.GuildStorage Config => ConfigManager.Instance.config.guild_storage;

    /// <summary>Whether the player can expand the storage: guild masters can do so for their guild and its alliance.</summary>
    static bool CheckAuthority => GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master);

    /// <summary>Selects the storage to show. If the page is visible, the items are requested at once.</summary>
    public void Show(bool isAlliance)
    {
        if (m_isAlliance == isAlliance) return;
        m_isAlliance = isAlliance;
        if (IsShown) Request();
    }

    protected override void OnShow()
    {
        On(m_reuseGrid.Chosen, item =>
        {
            if (item.Item_db_id != m_chosen) m_result.Node.Active = false;
            m_chosen = item.Item_db_id;
            m_itemDetail.Set(item, m_isAlliance);
        });
        On<Message.GuildStorage>(message =>
        {
            if (message.packet.Alliance_storage == m_isAlliance) UpdateList(message.packet.Items ?? [], message.packet.Max_size);
        });
        On<Message.GuildStorageExpansion>(message => UpdateList(m_reuseGrid.Data, message.packet.Max_size));
        On<Message.GuildStorageDistributions>(() =>
        {
            m_result.Set(m_itemDetail.Result);
            m_itemDetail.Forget();
            NetworkManager.Instance?.cq_guild_storage(m_isAlliance);
        });
        // The members and the daily limit for distributions may change while the page is open.
        On<Message.GuildInfoUpdate>(ShowDetail);
        On<Message.AllianceStorageMember>(ShowDetail);
        On<Message.GuildStorageInventorySort>(message => ChangeSort(message.sortType));
        m_sortType = (eSortType)Math.Clamp(Preferences.GetInt(SortKey, 0), 0, (int)eSortType.Grade_Desc);
        Request();
    }

    void ShowDetail()
    {
        if (m_reuseGrid.ChosenData is { } item) m_itemDetail.Set(item, m_isAlliance);
        else if (m_itemDetail.Node.Active) m_itemDetail.ShowMembers(m_isAlliance);
    }

    void Request()
    {
        m_reuseGrid.Fill([]);
        m_itemDetail.ResetSort();
        m_itemDetail.Node.Active = m_result.Node.Active = false;
        NetworkManager.Instance?.cq_guild_storage(m_isAlliance);
        if (m_isAlliance) NetworkManager.Instance?.cq_alliance_member_info(GuildManager.Instance.PCAllianceDbId);
    }

    void UpdateList(IEnumerable<ItemInfo> items, int maxSize)
    {
        // Filling the list may select another item, which hides the result of the last distribution. Only a selection by the player may do that, so the result
        // is shown again below.
        bool hasResult = m_result.Node.Active;
        m_maxSize = maxSize;
        m_reuseGrid.Fill(Sort(items, m_sortType));
        m_lbItemCount.Text = UiFormat.Ratio(m_reuseGrid.Data.Count, maxSize);
        m_btnExpansion.Active = CheckAuthority;
        if (!m_reuseGrid.HasChosen && !m_reuseGrid.Choose(item => item.Item_db_id == m_chosen)) m_reuseGrid.Choose(_ => true);
        if (!m_reuseGrid.HasChosen) m_itemDetail.ShowMembers(m_isAlliance);
        m_result.Node.Active = hasResult;
    }

    /// <summary>Sorts the items; equal ones are sorted by name.</summary>
    internal static IEnumerable<ItemInfo> Sort(IEnumerable<ItemInfo> items, eSortType type)
    {
        IEnumerable<(ItemInfo Item, item_data Row)> known = items.Select(item => (item, MetaTable.Instance.Get<item_data>(item.Item_meta_id)!))
            .Where(item => item.Item2 is not null);
        IOrderedEnumerable<(ItemInfo Item, item_data Row)> sorted = (int)type % 2 == 0 ? known.OrderBy(KeyOf) : known.OrderByDescending(KeyOf);
        return sorted.ThenBy(item => item.Row.ItemName).ThenBy(item => item.Item.Item_db_id).Select(item => item.Item);

        long KeyOf((ItemInfo Item, item_data Row) item) => type switch
        {
            eSortType.ItemType_Asc or eSortType.ItemType_Desc => (long)item.Row.Item_type,
            eSortType.Power_Asc or eSortType.Power_Desc => CombatPower.GetBaseCombatPower(item.Row, 0),
            eSortType.Get_Asc or eSortType.Get_Desc => item.Item.Item_db_id,
            _ => (long)item.Row.Grade,
        };
    }

    void ChangeSort(eSortType type)
    {
        m_sortType = type;
        Preferences.Set(SortKey, (int)type);
        UpdateList([.. m_reuseGrid.Data], m_maxSize);
    }

    [Bound]
    void OnClickSortPopup() =>
        UIManager.Instance?.Open<GuildUI_StorageFilterPopup, GuildUI_StorageFilterPopup.Param>(eUI_TYPE.GuildStorageFilterPopup, new(m_sortType));

    [Bound]
    void OnClickExpansion()
    {
        int own = m_isAlliance ? GuildManager.GetMetaLevelInfo(1)?.Guild_storage ?? 0
            : GuildManager.GetMetaLevelInfo(GuildManager.Instance.GuildInfo?.Level ?? 1)?.Guild_storage ?? 0;
        int bought = m_maxSize - own;
        if (bought >= Config.expansion_max_size)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FULL));
            return;
        }
        UIManager.Instance?.Open<SlotExtendUI, SlotExtendUI.SlotExtendInfo>(eUI_TYPE.SlotExtend, new()
        {
            strTitle = LocalizeText.Translation(TITLE), strName = LocalizeText.Translation(PLACES),
            strCondition = LocalizeText.Translation(MOST, Config.expansion_max_size),
            nFixedNumber = own, nExtendNumberPerCost = Config.size_per_expansion, nNowNumber = bought, nMaxNumber = Config.expansion_max_size,
            nCost = Config.cost_per_expansion, eMoney = money_type_e.diamond,
            confirmAction = steps => NetworkManager.Instance?.cq_guild_storage_expansion(steps, m_isAlliance),
        });
    }
}
