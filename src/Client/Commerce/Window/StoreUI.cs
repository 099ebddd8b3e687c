/*
 * Runs the shop window, where both Set overloads and the player's tab clicks lead to ShowTab. That
 * method records the tab, refills the category list from the tables and chooses a category; the
 * list's Chosen event then reaches ShowCategory, which hands the category to the layer of the
 * current tab. The front page has no categories and hides the list.
 */
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>The shop window: a front page, and tabs with categories of products, which come from the tables.</summary>
public sealed partial class StoreUI : UIBaseMenuCommon, IUIParam<StoreParam>
{
    public UIToggleGroup m_tgTab = null!;
    public RowPool<store_data> m_CategoryList = null!;
    public StoreHotAndNewLayer m_HotAndNewLayer = null!;
    public StorePackageLayer m_PackageLayer = null!;
    public StoreBaseLayer m_MoneyLayer = null!, m_SuppliesLayer = null!;

    eTAB m_eTab;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Store;

    public override void Initialize()
    {
        On(m_CategoryList.Chosen, ShowCategory);
        // The order must match the values of eTAB, because toggle indices are cast to it and back.
        m_tgTab.SetPages(m_HotAndNewLayer, m_PackageLayer, m_MoneyLayer, m_SuppliesLayer);
        m_tgTab.SetEvent(OnChangeTab);
        ServiceManager.Instance.GetServiceProvider().GetAnalytics().ShowContents(eEventTrackerType.Tapjoy, "1st time enter cash shop");
    }

    /// <summary>Opens the front page.</summary>
    public override void Set() => ShowTab(eTAB.HOT_AND_NEW, null);

    /// <summary>Opens the tab that shows the given store. Without a store, opens the first category of the given tab.</summary>
    public void Set(StoreParam param)
    {
        store_data? store = MetaTable.Instance.Get<store_data>(param.nStoreMetaId);
        eTAB tab = TabOf(store?.Type ?? 0);
        // HOT_AND_NEW is also what TabOf returns when no prefix matches, so here it means that the
        // store gives no tab. With nIndex 2, MONEY then opens without a preset category.
        if (tab == eTAB.HOT_AND_NEW) (tab, store) = ((eTAB)param.nIndex, null);
        ShowTab(tab, store);
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (bValue && (eTAB)nIndex != m_eTab) ShowTab((eTAB)nIndex, null);
    }

    void ShowTab(eTAB tab, store_data? category)
    {
        // Set before a category is chosen, because ShowCategory reads it to pick the layer.
        m_eTab = tab;
        m_CategoryList.Node.Active = tab != eTAB.HOT_AND_NEW;
        if (tab != eTAB.HOT_AND_NEW)
        {
            m_CategoryList.Choose(static _ => false);
            m_CategoryList.Fill(MetaTable.Instance.All<store_data>().Where(row => TabOf(row.Type) == tab).OrderBy(row => row.Category_order));
            m_CategoryList.Choose(row => category is null || row == category);
        }
        // Raises no event, as the tab's content has already been set up above.
        m_tgTab.Check((int)tab, bUseEvent: false);
    }

    void ShowCategory(store_data category)
    {
        if (m_eTab == eTAB.PACKAGE) m_PackageLayer.SetStore(category);
        else (m_eTab == eTAB.MONEY ? m_MoneyLayer : m_SuppliesLayer).SetCategory(category.Type);
    }
}
