using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Commerce;

/// <summary>
/// A shelf: whatever list of goods comes while it is in sight, it shows, in two lines at most. The window that it stands in calls
/// <see cref="Initialize"/> once in its own.
/// </summary>
public class StoreBaseLayer : Component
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

    public IReadOnlyList<IReuseCellData> Data => m_listData;

    public virtual void Initialize()
    {
        m_objSlot.Node.Active = false;
        m_empty?.Active = false;
        UIBase2D window = Node.GetAbove<UIBase2D>()!;
        StoreManager store = StoreManager.Instance;
        window.On(store.m_delOnUpdateList, OnUpdateList);
        window.On(store.m_delOnUpdateProduct, OnUpdateProduct);
        window.On(store.m_delHideItems, HideAllItems);
        window.On<Message.MenuRefreshAsset>(RefreshPrices);
        window.On<Message.MenuRefreshAssetItem>(RefreshPrices);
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
        if (!Node.ActiveInTree) return;
        m_empty?.Active = message.listData.Count == 0;
        if (message.listData is [StoreItemInfo.CellData first, ..] && ProductKnown(first)) QueuelistData = message.listData;
    }

    static bool ProductKnown(StoreItemInfo.CellData data) => DataManager.Instance.Access<Store>().GetProduct(data.ProductId).IsValid;

    /// <summary>Who looks at the shelf keeps his place on it.</summary>
    void OnUpdateProduct(Message.StoreUpdateProduct message)
    {
        if (!Node.ActiveInTree) return;
        foreach ((IReuseCellData data, StoreItemInfo cell) in m_listData.Zip(itemList)) cell.UpdateData(data);
    }

    void RefreshPrices() => itemList.ForEach(cell => cell.RefreshPrice());
}
