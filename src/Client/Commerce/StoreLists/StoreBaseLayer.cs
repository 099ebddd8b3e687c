using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>A shelf: whatever list of goods comes while it is in sight, it shows, in two lines at most.</summary>
public class StoreBaseLayer : Page
{
    public Grid m_Grid = null!;
    public ScrollView? m_ScrollView;

    /// <summary>The sample of all cells.</summary>
    public StoreItemInfo m_objSlot = null!;

    /// <summary>What is seen of it; how wide that is says how many cells stand side by side.</summary>
    public Panel? m_Panel;

    /// <summary>Shown while there is nothing to sell.</summary>
    public Node? m_empty;

    readonly List<IReuseCellData> m_listData = [];
    readonly List<StoreItemInfo> itemList = [];

    /// <summary>The last list that came; several in one frame are one change.</summary>
    IReadOnlyList<IReuseCellData>? QueuelistData;

    store_category_e m_eCategory;

    public IReadOnlyList<IReuseCellData> Data => m_listData;

    /// <summary>Asks for what there is of a category, now or once it is in sight.</summary>
    public void SetCategory(store_category_e category)
    {
        m_eCategory = category;
        if (IsShown) Request();
    }

    /// <summary>As the shop's owner has ordered them; what stands in one place goes by its number.</summary>
    public static int SortByManagementTool(IReuseCellData a, IReuseCellData b)
    {
        (Store.Product first, Store.Product second) = (Of(a), Of(b));
        return first.Order != second.Order ? first.Order.CompareTo(second.Order) : first.MetaId.CompareTo(second.MetaId);

        static Store.Product Of(IReuseCellData data) => DataManager.Instance.Access<Store>().GetProduct(((StoreItemInfo.CellData)data).ProductId);
    }

    /// <summary>More than fills two lines goes on to the right; two lines hold everything.</summary>
    public static int MaxPerLine(int inSight, int count) => inSight * 2 < count ? (count + 1) / 2 : inSight;

    public void RefreshList()
    {
        HideAllItems();
        while (itemList.Count < m_listData.Count) itemList.Add(m_objSlot.Node.Copy(m_Grid.Node).Get<StoreItemInfo>()!);
        m_listData.Sort(SortByManagementTool);
        foreach ((IReuseCellData data, StoreItemInfo cell) in m_listData.Zip(itemList)) cell.UpdateData(data);
        m_Grid.MaxPerLine = m_Panel is null ? 0 : MaxPerLine((int)m_Panel.Width / m_Grid.CellWidth, m_listData.Count);
        m_Grid.Reposition();
        m_ScrollView?.ResetPosition();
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
        // Both bring other goods, and the new day what was sold out.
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

    /// <summary>Whoever looks at the shelf keeps his place on it.</summary>
    void OnUpdateProduct()
    {
        foreach ((IReuseCellData data, StoreItemInfo cell) in m_listData.Zip(itemList)) cell.UpdateData(data);
    }

    /// <summary>Another shop may have taken the goods away since the last time.</summary>
    void Request()
    {
        if (m_eCategory != 0) NetworkManager.Instance?.cq_store_product_list((int)m_eCategory, false);
    }

    void RefreshPrices() => itemList.ForEach(cell => cell.RefreshPrice());
}
