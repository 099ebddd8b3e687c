/*
 * Collects items in a list of its own and hands them to a UIReuseGrid, which shows them in cells.
 * Call Initialize first, add items with MakeItem, then show them with ListUpdate. MakeItem,
 * ChangeData, Sort and ClearMemberList change the own list alone, so the grid gets their effect
 * with the next fill; SelectedDataUpDate passes on a single item without refilling.
 */
using ardo_define_guild;

namespace Ardo.Ui;

/// <summary>Base class of long lists. Items are collected first and then shown all at once.</summary>
[Obsolete(ObsoleteReasons.LIST)]
public class ListParents : Component
{
    public UIReuseGrid m_ReuseGrid = null!;

    protected readonly List<IReuseCellData> m_ItemList = [];

    Func<Node?>? m_onInitialize;

    /// <summary>Creates the cells on the first call. Without <paramref name="onInitialize"/>, the cells are copies of the template.</summary>
    public virtual void Initialize(Func<Node?>? onInitialize = null, bool bActive = false, bool bClearItem = true)
    {
        // Stored before InitData, which receives OnInitialize as its callback; that method reads
        // this field at each call, so a later Initialize can replace the function without setting
        // up the grid again.
        m_onInitialize = onInitialize;
        if (!m_ReuseGrid.IsInit())
        {
            m_ReuseGrid.InitData(OnInitialize);
            m_ReuseGrid.m_ScrollViewPrefab?.Active = bActive;
        }
        // Clears the grid, not m_ItemList; call ClearMemberList to start a new collection.
        m_ReuseGrid.ClearItem(bClearItem);
    }

    public virtual void Destroy()
    {
        // The cells are destroyed first, while the grid still lists them; a missing list or cell
        // is skipped.
        foreach (UIReuseScrollViewCell? cell in m_ReuseGrid.CellListData ?? []) cell?.Destroy();
        m_ReuseGrid.RemoveCellAll();
        ClearMemberList();
    }

    public void MakeItem(IReuseCellData item) => m_ItemList.Add(item);

    public void ChangeData(IReuseCellData item, int nIndex)
    {
        if (nIndex >= 0 && nIndex < m_ItemList.Count) m_ItemList[nIndex] = item;
    }

    public void ClearMemberList() => m_ItemList.Clear();

    public int GetItemCount() => m_ItemList.Count;

    /// <summary>
    /// List.Sort isn't stable: items that compare equal may change places, so the comparison needs
    /// a tie-breaker where their order matters.
    /// </summary>
    public void Sort(Comparison<IReuseCellData> comparison) => m_ItemList.Sort(comparison);

    /// <summary>Shows the collected items.</summary>
    public void ListUpdate(bool bUpdate = false)
    {
        Fill(bUpdate);
        m_ReuseGrid.UpdateAllCellData();
    }

    /// <summary>Shows the collected items and keeps the scroll position.</summary>
    public void ListSetTransPositionUpdate(UIReuseScrollView Scroll, bool bUpdate = false)
    {
        Vector3 before = Scroll.Node.LocalPosition;
        Fill(bUpdate);
        // Undoes the shift that refilling caused: if y went from 300 to 0, the view moves by 300.
        // The cells are updated afterwards, at the restored position.
        Scroll.MoveRelative(before - Scroll.Node.LocalPosition);
        m_ReuseGrid.UpdateAllCellData();
    }

    /// <summary>Updates the cell of a changed item.</summary>
    public void SelectedDataUpDate(int index)
    {
        if (index < 0 || index >= m_ItemList.Count) return;
        m_ItemList[index].Index = index;
        m_ReuseGrid.ChangeItem(index, m_ItemList[index]);
        m_ReuseGrid.UpdateCellData(index);
    }

    public void UpdateCellData() => m_ReuseGrid.UpdateAllCellData();

    public void SetPostion(int nIndex) => m_ReuseGrid.SetPostion(nIndex);

    public int GetGridWidth() => m_ReuseGrid.m_cellWidth;

    public int GetGridHeight() => m_ReuseGrid.m_cellHeight;

    /// <summary>
    /// Replaces the grid's items but doesn't refresh the cells; the callers do so afterwards.
    /// </summary>
    void Fill(bool bUpdate)
    {
        m_ReuseGrid.ClearItem(bUpdate);
        foreach (IReuseCellData item in m_ItemList) m_ReuseGrid.AddItem(item);
    }

    Node? OnInitialize() => m_onInitialize is null ? m_ReuseGrid.CopyTemplate() : m_onInitialize();

    /// <summary>A guild member.</summary>
    public sealed class ItemInfo : IReuseCellData
    {
        public int Index { get; set; }

        public bool bAccessed { get; set; }

        public string strImgName { get; set; } = "";

        public string strLevel { get; set; } = "";

        public string strCharId { get; set; } = "";

        public string strDate { get; set; } = "";

        public string strGrade { get; set; } = "";

        public string strContriBute { get; set; } = "";

        public string strAccess { get; set; } = "";

        public bool bManageMent { get; set; }

        public long lDbId { get; set; }

        public bool bKicked { get; set; }

        public GuildMemberGrade_e eMasterGrade { get; set; }

        public bool bMyInfo { get; set; }

        public string strPower { get; set; } = "";

        public bool bSelected { get; set; }
    }
}
