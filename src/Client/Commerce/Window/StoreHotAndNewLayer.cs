/*
 * Fills the shop's front page from two requests sent whenever it is shown and again on a new day.
 * The banner answer is split into rotating banners and one event page, and the rotating ones are
 * driven by their dots: MakeIcons and Leaf only check a toggle, and OnChangeToggleIcons then
 * records the index and shows the picture. The product answer is filtered into m_listData, which
 * RefreshList lays out in one row of reused cells.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>The front page of the shop: banners, the current event and recommended products.</summary>
public sealed class StoreHotAndNewLayer : Page
{
    /// <summary>One dot for each banner.</summary>
    public Grid m_iconGrid = null!;

    public UIToggleGroup m_tgIcons = null!;
    public Toggle m_objIcon = null!;
    public Button m_btnBack = null!, m_btnForward = null!;
    public StoreHotAndNewBanner m_HotAndNewBanner = null!, m_HotAndNewEvent = null!;

    /// <summary>Shows as many recommended products as fit into one row.</summary>
    public Grid m_productGrid = null!;

    public PackageItemInfo m_objProduct = null!;

    readonly List<(Store.EventPage Page, Texture? Picture)> m_bannerList = [];
    readonly List<IReuseCellData> m_listData = [];
    readonly List<StoreItemInfo> m_recommendList = [];

    /// <summary>
    /// Stays -1 until a dot has been switched on for an existing banner.
    /// </summary>
    int m_nIndex = -1;

    protected override void OnCreated()
    {
        m_tgIcons.SetEvent(OnChangeToggleIcons);
        // Both serve as templates that are copied for the dots and cells, so they stay hidden
        // themselves.
        m_objProduct.Node.Active = m_objIcon.Active = false;
    }

    /// <summary>Requests the banners and the recommended products.</summary>
    protected override void OnShow()
    {
        On<Message.StoreUpdateList>(OnUpdateList);
        On<Message.StoreUpdateProduct>(RefreshList);
        On(StoreManager.Instance.m_delHideItems, ResetList);
        On<Message.StoreUpdateBanner>(message => OnStoreUpdateBanner(message.pageInfos));
        On<Message.SystemNewDay>(Ask);
        Ask();
    }

    static void Ask()
    {
        NetworkManager.Instance?.cq_product_hotnew();
        NetworkManager.Instance?.cq_store_product_list((int)store_category_e.package_special, false);
    }

    void OnStoreUpdateBanner(Store.EventPages pages)
    {
        m_bannerList.Clear();
        // Pictures are loaded once here and kept with their pages, so leafing through the banners
        // loads nothing.
        m_bannerList.AddRange(pages.list.Where(page => !page.show_event).Select(page => (page, StoreHotAndNewBanner.LoadPicture(page.image))));
        MakeIcons(m_bannerList.Count);
        if (pages.list.Find(page => page.show_event) is { } today) m_HotAndNewEvent.Set(today, StoreHotAndNewBanner.LoadPicture(today.image));
    }

    void MakeIcons(int nCount)
    {
        while (m_tgIcons.Count < nCount) m_tgIcons.AddToggle(m_objIcon.Node.Copy(m_iconGrid.Node).Get<Toggle>()!);
        // Dots are reused and never removed. If five banners are followed by three, all five dots
        // are switched off and the first three on again.
        m_tgIcons.SetActiveToggles(0, m_tgIcons.Count, bActive: false);
        m_tgIcons.SetActiveToggles(0, nCount, bActive: true);
        m_btnBack.Active = m_btnForward.Active = nCount > 1;
        m_iconGrid.Reposition();
        m_tgIcons.ForceCheck(0);
    }

    void OnChangeToggleIcons(int nIndex, bool bOn)
    {
        // The toggle being switched off reports here too and is ignored. The range check covers an
        // empty banner list, for which MakeIcons still checks index 0.
        if (!bOn || nIndex >= m_bannerList.Count) return;
        m_nIndex = nIndex;
        m_HotAndNewBanner.Set(m_bannerList[nIndex].Page, m_bannerList[nIndex].Picture);
    }

    /// <summary>Shows the next or previous banner. The first banner follows the last.</summary>
    [Bound]
    void Leaf(int nStep)
    {
        // Adding the count keeps the remainder from going negative: with four banners, a step of
        // -1 from index 0 gives (0 - 1 + 4) % 4 = 3. An index of -1 counts as 0.
        if (m_bannerList.Count > 0) m_tgIcons.Check((Math.Max(m_nIndex, 0) + nStep + m_bannerList.Count) % m_bannerList.Count);
    }

    /// <summary>Shows the recommended products, except sold-out products.</summary>
    void OnUpdateList(Message.StoreUpdateList message)
    {
        Store store = DataManager.Instance.Access<Store>();
        // An empty list, or one with any product the Store does not hold as valid, is dropped
        // whole, and the current row stays.
        if (message.listData.Count == 0 || !message.listData.TrueForAll(data => Of(data).IsValid)) return;
        m_listData.Clear();
        m_listData.AddRange(message.listData.Where(data => Of(data).Limit != 0));
        RefreshList();

        Store.Product Of(IReuseCellData data) => store.GetProduct(((StoreItemInfo.CellData)data).ProductId);
    }

    void RefreshList()
    {
        // Cells are emptied first because Zip stops at the shorter list: with four cells and two
        // products, the last two cells would otherwise keep old content. Products beyond the row
        // are not shown, so the sort below decides which ones make it.
        ResetList();
        while (m_recommendList.Count < m_productGrid.MaxPerLine) m_recommendList.Add(m_objProduct.Node.Copy(m_productGrid.Node).Get<StoreItemInfo>()!);
        m_listData.Sort(StoreBaseLayer.SortByManagementTool);
        foreach ((StoreItemInfo cell, IReuseCellData data) in m_recommendList.Zip(m_listData)) cell.UpdateData(data);
        m_productGrid.Reposition();
    }

    void ResetList() => m_recommendList.ForEach(cell => cell.SetEmpty());
}
