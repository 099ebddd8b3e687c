using Ardo.Account;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>The shop: a front page, and shelves by kind. What there is to choose at the left comes out of the tables.</summary>
public sealed partial class StoreUI : UIBaseMenuCommon, IUIParam<StoreUI.StoreParam>
{
    public UIToggleGroup m_tgTab = null!;
    public RowPool<store_data> m_CategoryList = null!;
    public StoreHotAndNewLayer m_HotAndNewLayer = null!;
    public StorePackageLayer m_PackageLayer = null!;
    public StoreBaseLayer m_MoneyLayer = null!, m_SuppliesLayer = null!;

    eTAB m_eTab;
    store_data? m_category;

    /// <summary>The list was asked for since the window came into sight.</summary>
    bool m_bRequest;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Store;

    public override void Initialize()
    {
        m_HotAndNewLayer.Initialize();
        m_PackageLayer.Initialize();
        m_MoneyLayer.Initialize();
        m_SuppliesLayer.Initialize();
        On(m_CategoryList.Chosen, ShowCategory);
        m_tgTab.SetEvent(OnChangeTab);
        ServiceManager.Instance.GetServiceProvider().GetAnalytics().ShowContents(eEventTrackerType.Tapjoy, "1st time enter cash shop");
    }

    /// <summary>Opens on its front page.</summary>
    public override void Set() => ShowTab(eTAB.HOT_AND_NEW, null);

    /// <summary>A store knows its tab; without one the first category of the tab shows.</summary>
    public void Set(StoreParam param)
    {
        store_data? store = MetaTable.Instance.Get<store_data>(param.nStoreMetaId);
        eTAB tab = TabOf(store?.Type ?? 0);
        if (tab == eTAB.HOT_AND_NEW) (tab, store) = ((eTAB)param.nIndex, null);
        ShowTab(tab, store);
    }

    /// <summary>Another shop may have taken the goods away meanwhile.</summary>
    protected override void OnHide(bool bHide)
    {
        base.OnHide(bHide);
        if (!bHide && !m_bRequest) Request();
        m_bRequest = !bHide;
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (bValue && (eTAB)nIndex != m_eTab) ShowTab((eTAB)nIndex, null);
    }

    void ShowTab(eTAB tab, store_data? category)
    {
        (m_eTab, m_category) = (tab, null);
        m_tgTab.Check((int)tab, bUseEvent: false);
        m_HotAndNewLayer.Node.Active = tab == eTAB.HOT_AND_NEW;
        m_PackageLayer.Node.Active = tab == eTAB.PACKAGE;
        m_MoneyLayer.Node.Active = tab == eTAB.MONEY;
        m_SuppliesLayer.Node.Active = tab == eTAB.SUPPLIES;
        m_CategoryList.Node.Active = tab != eTAB.HOT_AND_NEW;
        if (tab == eTAB.HOT_AND_NEW)
        {
            Request();
            return;
        }
        m_CategoryList.Fill(MetaTable.Instance.All<store_data>().Where(row => TabOf(row.Type) == tab).OrderBy(row => row.Category_order));
        m_CategoryList.Choose(row => category is null || row == category);
        // The same one as before is no news to the list.
        if (m_category is null && m_CategoryList.ChosenData is { } chosen) ShowCategory(chosen);
    }

    void ShowCategory(store_data category)
    {
        m_category = category;
        m_PackageLayer.SetStore(category);
        Request();
    }

    void Request()
    {
        if (m_eTab == eTAB.HOT_AND_NEW && m_HotAndNewLayer.Node.Active) StoreHotAndNewLayer.RequestPackage();
        else if (m_category is { } category) NetworkManager.Instance?.cq_store_product_list((int)category.Type, false);
    }

    /// <param name="nIndex">The tab.</param>
    /// <param name="nStoreMetaId">The store to show on it; it goes before the tab.</param>
    public readonly record struct StoreParam(int nIndex, int nStoreMetaId);
}
