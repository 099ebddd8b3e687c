using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Items;

/// <summary>The collection book: an overview of all categories, their collections and their sets.</summary>
public sealed class CollectionBookUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    const int EQUIP_PAGES = 98028, PLATE_PAGES = 98033, PAGES = 98037, SETS = 98014, TAB_WIDTH = 68, BADGE_STEP = 1000;

    public UIToggleGroup m_Toptabs = null!, m_Subtabs = null!;
    public List<Label> m_listSubName = [];

    /// <summary>Badges of the tabs, shown while items can be registered or a reward can be taken.</summary>
    public List<BadgeComponent> m_badgeComponents = [];

    public RowPool<bookcategory_e> m_objMainLayer = null!;
    public CollectionBookItemLayer m_itemLayer = null!;
    public CollectionBookSetLayer m_setLayer = null!;

    bookcategory_e m_eType;
    int m_nSubTab;

    static CollectionBook Book => DataManager.Instance.Access<CollectionBook>();

    /// <summary>The categories that have items; others aren't available yet.</summary>
    public static IEnumerable<bookcategory_e> Categories =>
        Enum.GetValues<bookcategory_e>().Where(type => Book.GetItemDataByType(type, 0) is { itemList.Count: > 0 });

    /// <summary>Returns the index of the category's last tab, which shows its sets.</summary>
    static int SetTab(bookcategory_e type) => type switch { bookcategory_e.Equipment => 5, bookcategory_e.Plate => 2, _ => 1 };

    public override eUI_TYPE GetUIType() => eUI_TYPE.CollectionBook;

    /// <summary>Returns the number of registered items in a category and the number of all its items.</summary>
    public static (int Added, int All) Count(bookcategory_e type)
    {
        IEnumerable<CollectionBook.ItemData> pages = Enumerable.Range(0, SetTab(type)).Select(page => Book.GetItemDataByType(type, page))
            .OfType<CollectionBook.ItemData>();
        return (pages.Sum(page => page.itemList.Count(item => item.bAdded)), pages.Sum(page => page.itemList.Count));
    }

    public override void Initialize()
    {
        m_Toptabs.SetEvent(OnChangeCategory);
        m_Subtabs.SetEvent(OnChangeSubCategory);
        On<Message.CollectionBookUpdate>(Refresh);
        On<Message.CollectionBookUpdateItem>(Refresh);
        On<Message.CollectionBookRewardReceive>(Refresh);
        // Which items can be registered depends on what the player has in the inventory.
        On<Message.InventoryUpdateItemList>(Refresh);
    }

    public void Set(UIEmptyParam param)
    {
        NetworkManager.Instance?.cq_collectionbook_list();
        HashSet<bookcategory_e> known = [.. Categories];
        Vector3 place = m_Toptabs.GetToggle(0)!.Node.LocalPosition;
        for (int i = 1; i < m_Toptabs.Count; i++)
        {
            m_Toptabs.SetActiveToggle(i, known.Contains((bookcategory_e)i));
            // Moves the tabs together, so that hidden categories leave no gaps.
            if (known.Contains((bookcategory_e)i)) m_Toptabs.GetToggle(i)!.Node.LocalPosition = place += new Vector3(TAB_WIDTH, 0, 0);
        }
        m_Toptabs.ForceCheck(0);
    }

    public void ChangeTab(bookcategory_e nType) => m_Toptabs.ForceCheck((int)nType);

    protected override void OnRefresh() => ShowPage();

    void OnChangeCategory(int nIndex, bool bValue)
    {
        if (!bValue) return;
        m_eType = (bookcategory_e)nIndex;
        m_nSubTab = 0;
        m_Subtabs.Node.Active = nIndex != 0;
        for (int i = 0; i < m_Subtabs.Count; i++)
        {
            m_Subtabs.SetActiveToggle(i, i <= SetTab(m_eType));
            m_listSubName[i].Text = LocalizeText.Translation(i == SetTab(m_eType) ? SETS : m_eType switch
            {
                bookcategory_e.Equipment => EQUIP_PAGES + i,
                bookcategory_e.Plate => PLATE_PAGES + i,
                _ => PAGES + nIndex,
            });
        }
        SetBadges();
        m_Subtabs.Check(0, bUseEvent: false);
        ShowPage();
    }

    void SetBadges()
    {
        if (m_eType == 0) return;
        for (int i = 0; i < m_badgeComponents.Count; i++) m_badgeComponents[i].Set(BadgeManager.GetCollectionBadge(m_eType) + (BADGE_STEP * (i + 1)));
    }

    void OnChangeSubCategory(int nIndex, bool bValue)
    {
        if (!bValue || m_eType == 0) return;
        m_nSubTab = nIndex;
        ShowPage();
    }

    void ShowPage()
    {
        bool all = m_eType == 0, sets = !all && m_nSubTab == SetTab(m_eType);
        m_objMainLayer.Node.Active = all;
        m_itemLayer.Node.Active = !all && !sets;
        m_setLayer.Node.Active = sets;
        if (all) m_objMainLayer.Fill(Categories);
        else if (sets) m_setLayer.Set(m_eType);
        else m_itemLayer.Set(m_eType, m_nSubTab);
    }
}
