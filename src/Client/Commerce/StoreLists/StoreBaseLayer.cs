using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>A list of products in at most two rows. While it is visible, it shows each product list that the server sends.</summary>
public class StoreBaseLayer : Page
{
    public Grid m_Grid = null!;
    public ScrollView? m_ScrollView;

    /// <summary>The template that the cells are copied from.</summary>
    public StoreItemInfo m_objSlot = null!;

    /// <summary>The visible part of the list. Its width decides how many cells are in a row.</summary>
    public Panel? m_Panel;

    /// <summary>Whether a new product list leaves the scroll position unchanged.</summary>
    public bool m_bKeepsPlace;

    /// <summary>Shown while there are no products.</summary>
    public Node? m_empty;

    readonly List<IReuseCellData> m_listData = [];
    readonly List<StoreItemInfo> itemList = [];

    /// <summary>The last received list, which is shown at the end of the frame, so that several lists in one frame cause only one update.</summary>
    IReadOnlyList<IReuseCellData>? QueuelistData;

    store_category_e m_eCategory;

    public IReadOnlyList<IReuseCellData> Data => m_listData;

    /// <summary>Sets the category. Its products are requested now, or as soon as the list is visible.</summary>
    public void SetCategory(store_category_e category)
    {
        m_eCategory = category;
        if (IsShown) Request();
    }

    /// <summary>Compares two products by the order that the server gives. Products with the same order are compared by id.</summary>
    public static int SortByManagementTool(IReuseCellData a, IReuseCellData b)
    {
        (Store.Product first, Store.Product second) = (Of(a), Of(b));
        return first.Order != second.Order ? first.Order.CompareTo(second.Order) : first.MetaId.CompareTo(second.MetaId);

        static Store.Product Of(IReuseCellData data) => DataManager.Instance.Access<Store>().GetProduct(((StoreItemInfo.CellData)data).ProductId);
    }

    /// <summary>
    /// Returns the number of cells per row. If two rows of the visible width aren't enough, the rows become longer and the list scrolls sideways.
    /// </summary>
    public static int MaxPerLine(int inSight, int count) => inSight * 2 < count ? (count + 1) / 2 : inSight;

    public void RefreshList()
    {
        bool isFirst = itemList.Count == 0;
        HideAllItems();
        while (itemList.Count < m_listData.Count) itemList.Add(m_objSlot.Node.Copy(m_Grid.Node).Get<StoreItemInfo>()!);
        m_listData.Sort(SortByManagementTool);
        foreach ((IReuseCellData data, StoreItemInfo cell) in m_listData.Zip(itemList)) cell.UpdateData(data);
        m_Grid.MaxPerLine = m_Panel is null ? 0 : MaxPerLine((int)m_Panel.Width / m_Grid.CellWidth, m_listData.Count);
        m_Grid.Reposition();
        if (m_bKeepsPlace && !isFirst) m_ScrollView?.RestrictWithinBounds(instant: true);
        else m_ScrollView?.ResetPosition();
    }

    protected override void OnCreated()
    {
        m_objSlot.Node.Active = false;
        m_empty?.Active = false;
    }

    protected override void OnShow()
    {
        On<Message.StoreUpdateList>(OnUpdateList);
        On<Message.StoreUpdateProduct>(OnUpdateProduct);
        On(StoreManager.Instance.m_delHideItems, HideAllItems);
        On<Message.MenuRefreshAsset>(RefreshPrices);
        On<Message.MenuRefreshAssetItem>(RefreshPrices);
        // A new day or a new level changes which products are available.
        Keep(Watch(static () => (TimeManager.GetNextInitTime(out _).Date, DataManager.Instance.Player?.Level), _ => Request(), skipFirst: true));
        Request();
    }

    protected virtual void HideAllItems() => itemList.ForEach(cell => cell.SetEmpty());

    protected override void LateStep()
    {
        if (QueuelistData is not { } data) return;
        QueuelistData = null;
        m_listData.Clear();
        m_listData.AddRange(data);
        RefreshList();
    }

    void OnUpdateList(Message.StoreUpdateList message)
    {
        m_empty?.Active = message.listData.Count == 0;
        if (message.listData is [StoreItemInfo.CellData first, ..] && ProductKnown(first)) QueuelistData = message.listData;
    }

    static bool ProductKnown(StoreItemInfo.CellData data) => DataManager.Instance.Access<Store>().GetProduct(data.ProductId).IsValid;

    /// <summary>Updates the cells without changing the scroll position.</summary>
    void OnUpdateProduct()
    {
        foreach ((IReuseCellData data, StoreItemInfo cell) in m_listData.Zip(itemList)) cell.UpdateData(data);
    }

    /// <summary>Requests the products each time, because another shop may have replaced the loaded list.</summary>
    void Request()
    {
        if (m_eCategory != 0) NetworkManager.Instance?.cq_store_product_list((int)m_eCategory, false);
    }

    void RefreshPrices() => itemList.ForEach(cell => cell.RefreshPrice());
}
