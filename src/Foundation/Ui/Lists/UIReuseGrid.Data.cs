namespace Ardo.Ui;

// The grid's data and the methods that change it. With Update set, the cells are updated at once.
public sealed partial class UIReuseGrid
{
    List<IReuseCellData>? m_listData;

    public IReadOnlyList<IReuseCellData>? DataList => m_listData;

    public int MaxCellData => m_listData?.Count ?? 0;

    public void AddItem(IReuseCellData ListData, bool Update = false)
    {
        if (m_listData is null)
        {
            Debug.LogWarning("m_listData null");
            return;
        }
        m_listData.Add(ListData);
        if (Update) UpdateAllCellData();
    }

    public void InsertItem(int idx, IReuseCellData ListData, bool Update = false)
    {
        m_listData?.Insert(idx, ListData);
        if (Update) UpdateAllCellData();
    }

    public void RemoveItem(IReuseCellData? ListData, bool Update = false)
    {
        if (ListData is null) return;
        m_listData?.Remove(ListData);
        if (Update) UpdateAllCellData();
    }

    /// <summary>Replaces all items that have this index.</summary>
    public void ChangeItem(int idx, IReuseCellData ListData, bool Update = false)
    {
        for (int i = 0; i < MaxCellData; i++)
            if (m_listData![i].Index == idx) m_listData[i] = ListData;
        if (Update) UpdateAllCellData();
    }

    /// <summary>Uses this list object itself as data. The cells change with the next update.</summary>
    public void ChangeItem(List<IReuseCellData> list) => m_listData = list;

    public void SetCellData(int index, IReuseCellData data)
    {
        if (index >= 0 && index < MaxCellData) m_listData![index] = data;
    }

    public void ClearItem(bool Update = false)
    {
        if (m_listData is null) return;
        m_listData.Clear();
        if (Update) UpdateAllCellData();
    }

    public IReuseCellData? GetCellData(int index) => index >= 0 && index < MaxCellData ? m_listData![index] : null;

    public T? GetCellData<T>(int index)
        where T : class, IReuseCellData => (T?)GetCellData(index);

    /// <summary>Updates the cell that shows the item with this index.</summary>
    public void UpdateCellData(int idx)
    {
        if (m_listData?.Find(item => item.Index == idx) is { } data) UpdateCellData(idx, data);
    }

    public void UpdateCellData(int idx, IReuseCellData cellData) => GetCell(idx)?.UpdateData(cellData);

    /// <summary>Returns the cell that shows the item with this index; null if it isn't visible.</summary>
    public UIReuseScrollViewCell? GetCell(int nIndex)
    {
        foreach (UIReuseScrollViewCell? cell in m_cellList ?? [])
            if (cell?.Index == nIndex) return cell;
        return null;
    }

    public void SendMessageFromCellList(string methodName)
    {
        foreach (UIReuseScrollViewCell? cell in m_cellList ?? []) cell?.Node.Send(methodName);
    }

    public void SendMessageFromCellList(string methodName, int idx)
    {
        if (idx >= 0 && idx < MaxCellCount) m_cellList![idx]?.Node.Send(methodName);
    }
}
