namespace Ardo.Ui;

/// <summary>A list of any length on as many cells as can be seen, and one line more: what scrolls out at one end comes in at the other, filled anew.</summary>
/// <remarks>Cells hang below and to the right of their places, so a cell's template has its content below its own origin.</remarks>
public sealed partial class UIReuseGrid : Component
{
    public UIReuseScrollView? m_ReuseScrollView;
    public Node? m_ScrollViewPrefab;
    public int m_cellWidth;
    public int m_cellHeight;
    public bool m_InitCreateData;

    /// <summary>Room before the first line.</summary>
    public int m_padding;

    /// <summary>Cells of one line, across the way that the list scrolls.</summary>
    public int m_Column = 1;

    /// <summary>Takes as many columns as the panel has room for.</summary>
    public bool m_DynamicColumn;

    UIReuseScrollView? m_ScrollView;
    UIReuseScrollViewCell?[]? m_cellList;
    int[] m_lines = []; // the line that each cell shows
    int m_maxLine;
    float m_height;
    float m_width;
    float m_fStartXPosition;
    float lastPos = -1;
    Func<Node?>? m_createFunc;
    Func<Node?>? m_onInitialize;

    public IReadOnlyList<UIReuseScrollViewCell?>? CellListData => m_cellList;

    public int MaxCellCount => m_cellList?.Length ?? 0;

    public int MaxCellList => MaxCellCount;

    bool IsVertical => m_ReuseScrollView?.movement == ScrollView.Movement.Vertical;

    int Across => Math.Max(m_Column, 1);

    int Pitch => IsVertical ? m_cellHeight : m_cellWidth;

    int LineCount => (MaxCellData + Across - 1) / Across;

    float ScrollPosition => IsVertical ? m_ScrollView!.Node.LocalPosition.Y : m_ScrollView!.Node.LocalPosition.X;

    public bool IsInit() => m_cellList is not null;

    /// <summary>Makes the cells, once; without a function they are copies of the template.</summary>
    public void InitData(Func<Node?>? function = null)
    {
        if (m_cellList is not null) return;
        m_listData ??= [];
        m_ScrollView ??= Node.Parent?.GetAbove<UIReuseScrollView>() ?? m_ReuseScrollView;
        if (m_ScrollView is null || Pitch <= 0) return;
        m_createFunc = function;
        Reposition();
        CreateCells([]);
    }

    /// <summary>Makes the cells when there are none, and empties the list.</summary>
    public void Initialize(Func<Node?>? onInitialize = null)
    {
        m_onInitialize = onInitialize;
        if (m_cellList is null)
        {
            InitData(NewCell);
            m_ScrollViewPrefab?.Active = false;
        }
        ClearItem(true);
    }

    /// <summary>Lays out everything anew; call it after filling the list.</summary>
    public void UpdateAllCellData()
    {
        if (m_listData is null || m_cellList is null || m_ScrollView is null) return;
        UpdateBounds(LineCount);
        Reposition();
        m_ScrollView.StopScroll();
        LayOut(refreshAll: true);
        lastPos = ScrollPosition;
    }

    /// <summary>Scrolls until this item is the first one, or the end of the list is reached.</summary>
    public void SetPostion(int idx)
    {
        if (m_ScrollView is null) return;
        int tail = m_maxLine - 1;
        if (Across > 1)
        {
            int rest = MaxCellData % m_Column;
            tail = rest != 0 ? ((m_maxLine - 2) * m_Column) + rest : (m_maxLine - 1) * m_Column;
        }
        float offset = Math.Min(idx, MaxCellData - tail) / Across * Pitch;
        Vector3 place = IsVertical ? new(0, offset, 0) : new(-offset, 0, 0);
        if (ScrollPosition == (IsVertical ? place.Y : place.X)) return;
        m_ScrollView.panel.ClipOffset = new(-place.X, -place.Y);
        m_ScrollView.Node.LocalPosition = place;
        UpdateAllCellData();
    }

    /// <summary>Glides until this item can be seen; upright lists only.</summary>
    public void SetForcusData(int index)
    {
        if (m_ScrollView is not { } view || !IsVertical) return;
        float target = index * m_cellHeight, seen = view.panel.ClipRegion.Height;
        if (seen - m_cellHeight < target)
            view.SpringTo(new(view.Node.LocalPosition.X, Math.Min(view.bounds.Size.Y - seen, target), 0), 8);
    }

    /// <summary>The item at the start of what can be seen, or in its middle; −1 without items.</summary>
    public int GetCurFocusedIndex(bool bfocusCenter)
    {
        if (MaxCellData == 0 || m_ScrollView is not { } view) return -1;
        float middle = bfocusCenter ? (view.panel.FinalClip.Height - m_cellHeight) * 0.5f : 0;
        return Space.Round(Math.Clamp((middle + ScrollPosition) / (m_padding + Pitch), 0, MaxCellData - 1));
    }

    public bool IsChangePanelSize() => m_ScrollView is { } view && (view.panel.Height != m_height || view.panel.Width != m_width);

    /// <summary>Destroys the cells; the grid can be set up again.</summary>
    public void RemoveCellAll()
    {
        if (m_cellList is null) return;
        m_listData?.Clear();
        foreach (UIReuseScrollViewCell? cell in m_cellList) cell?.Node.Destroy();
        m_cellList = null;
    }

    protected override void OnCreated()
    {
        if (m_ReuseScrollView is null) Debug.LogError("m_ReuseScrollView == null");
        else if (m_ReuseScrollView.movement is not (ScrollView.Movement.Horizontal or ScrollView.Movement.Vertical))
            Debug.LogError("Check... m_ReuseScrollView.movement");
        else if (m_cellWidth != 0 && m_InitCreateData) InitData();
    }

    protected override void LateStep()
    {
        if (m_ScrollView.Live() is not { } view || m_cellList is null) return;
        if (IsVertical && (int)view.bounds.Max.Y != (int)Node.LocalPosition.Y) UpdateAllCellData();
        CheckPanelSize();
        foreach (UIReuseScrollViewCell? cell in m_cellList) cell?.Execute(Clock.Delta);
        float position = ScrollPosition;
        if (position == lastPos) return;
        if (view.disableDragIfFits || MaxCellData >= MaxCellCount) LayOut(MathF.Abs(position - lastPos) > Pitch);
        lastPos = position;
    }

    protected override void OnDestroyed()
    {
        m_listData = null;
        m_cellList = null;
        m_ScrollView = null;
        m_createFunc = null;
    }

    void LayOut(bool refreshAll)
    {
        if (m_cellList is null || m_listData is null || m_ScrollView is null) return;
        Vector3 panel = m_ScrollView.panel.Node.LocalPosition;
        float offset = IsVertical ? panel.Y - m_padding : MathF.Abs(panel.X);
        int first = (int)MathF.Floor(Math.Max(offset, 0) / Pitch);
        int end = Math.Min(LineCount, first + m_maxLine);
        for (int line = first; line < end; line++)
            for (int place = 0; place < Across && (line * Across) + place < m_listData.Count; place++)
                Show(line, place, refreshAll);
        if (refreshAll) HideOthers(first, end);
    }

    // Only what is no longer seen: a cell that is switched off and on again costs a new look at the whole tree.
    void HideOthers(int first, int end)
    {
        for (int slot = 0; slot < m_cellList!.Length; slot++)
        {
            int line = m_lines[slot];
            if (line < first || line >= end || (line * Across) + (slot % Across) >= MaxCellData) m_cellList[slot]?.Node.Active = false;
        }
    }

    void Show(int line, int place, bool refresh)
    {
        int slot = (line % m_maxLine * Across) + place, index = (line * Across) + place;
        if (m_cellList![slot] is not { } cell) return;
        IReuseCellData data = m_listData![index];
        data.Index = index;
        refresh |= m_lines[slot] != line;
        m_lines[slot] = line;
        cell.Node.Active = true;
        if (refresh) cell.UpdateData(data);
        cell.Node.LocalPosition = Place(line, place, cell.Node.LocalPosition.Z);
    }

    Vector3 Place(int line, int place, float z) => IsVertical
        ? new(Across > 1 ? m_fStartXPosition + (place * m_cellWidth) : 0, -(line * m_cellHeight) - m_padding, z)
        : new((line * m_cellWidth) + m_padding, -(place * m_cellHeight), z);

    void UpdateBounds(int lines)
    {
        Vector3 origin = Node.LocalPosition, end = IsVertical
            ? new(-origin.X, origin.Y - (m_cellHeight * lines) - (2 * m_padding), origin.Z)
            : new(origin.X + (m_cellWidth * lines) + (2 * m_padding), -origin.Y, origin.Z);
        Bounds bounds = new(end - new Vector3(0.5f), end + new Vector3(0.5f));
        bounds.Include(origin);
        m_ScrollView!.bounds = bounds;
        m_ScrollView.UpdateScrollbars(true);
        m_ScrollView.RestrictWithinBounds(true, true, true);
    }

    // An upright grid records the height alone here, so the first look at the size sets its columns.
    void Reposition()
    {
        Panel panel = m_ScrollView!.panel;
        CountLines(panel);
        CheckPanelSize();
        if (IsVertical) m_height = panel.Height;
        else m_width = panel.Width;
    }

    void CountLines(Panel panel) => m_maxLine = (int)MathF.Ceiling((IsVertical ? panel.Height : panel.Width) / (float)Pitch) + 1;

    void CheckPanelSize()
    {
        Panel panel = m_ScrollView!.panel;
        if (IsVertical ? m_height == 0 || (panel.Height == m_height && panel.Width == m_width) : m_width == 0 || panel.Width == m_width) return;
        m_width = panel.Width;
        if (IsVertical) m_height = panel.Height;
        CountLines(panel);
        if (IsVertical && m_DynamicColumn)
        {
            if (m_width != 0 && m_cellWidth != 0) m_Column = (int)m_width / m_cellWidth;
            m_fStartXPosition = (m_width - (m_Column * m_cellWidth)) * 0.5f;
        }
        CreateCells(m_cellList ?? []);
        UpdateAllCellData();
    }

    /// <summary>Fills the places with the cells there are, makes those that are missing and destroys the surplus.</summary>
    void CreateCells(UIReuseScrollViewCell?[] reuse)
    {
        m_cellList = new UIReuseScrollViewCell?[Across * m_maxLine];
        m_lines = new int[m_cellList.Length];
        Array.Fill(m_lines, -1);
        for (int slot = 0; slot < m_cellList.Length; slot++)
            m_cellList[slot] = slot < reuse.Length && reuse[slot] is { } cell ? cell : MakeCell(slot);
        for (int slot = m_cellList.Length; slot < reuse.Length; slot++) reuse[slot]?.Node.Destroy();
    }

    UIReuseScrollViewCell? MakeCell(int slot)
    {
        if ((m_createFunc is null ? m_ScrollViewPrefab?.Copy() : m_createFunc()) is not { } made) return null;
        made.SetParent(Node, keepWorld: false);
        if (made.Layer != Node.Layer) made.SetLayer(Node.Layer);
        made.LocalScale = Vector3.One;
        made.LocalPosition = default;
        made.Active = false;
        made.Name = Across == 1 ? $"{made.Name}: {slot}" : $"{made.Name}: {slot % Across}x{slot / Across}";
        return made.Get<UIReuseScrollViewCell>();
    }

    Node? NewCell()
    {
        if (m_onInitialize is not null) return m_onInitialize();
        Node? made = m_ScrollViewPrefab?.Copy();
        made?.Get<UIReuseScrollViewCell>()?.Initialize();
        return made;
    }
}
