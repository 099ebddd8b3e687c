namespace Ardo.Ui;

/// <summary>A grid of any length with only as many cells as are visible. Cells that leave the view are reused at the other end.</summary>
/// <remarks>A cell's position is its upper left corner, so the template's content must lie below and to the right of its origin.</remarks>
[Obsolete(ObsoleteReasons.LIST)]
public sealed partial class UIReuseGrid : Component
{
    public UIReuseScrollView? m_ReuseScrollView;
    public Node? m_ScrollViewPrefab;
    public int m_cellWidth;
    public int m_cellHeight;
    public bool m_InitCreateData;

    /// <summary>Space before the first line.</summary>
    public int m_padding;

    /// <summary>Cells per line, across the scroll direction.</summary>
    public int m_Column = 1;

    /// <summary>Whether the number of columns follows from the panel's width.</summary>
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

    /// <summary>How far the list is scrolled. Taken from the clip offset, since templates place the scroll view's node anywhere.</summary>
    float ScrollPosition => IsVertical ? -m_ScrollView!.panel.ClipOffset.Y : m_ScrollView!.panel.ClipOffset.X;

    public bool IsInit() => m_cellList is not null;

    /// <summary>Creates the cells on the first call. Without <paramref name="function"/>, the cells are copies of the template.</summary>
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

    /// <summary>Creates the cells if there are none, and empties the list.</summary>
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

    /// <summary>Updates the layout and all cells. Must be called after the list was filled.</summary>
    public void UpdateAllCellData()
    {
        if (m_listData is null || m_cellList is null || m_ScrollView is null) return;
        UpdateBounds(LineCount);
        Reposition();
        m_ScrollView.StopScroll();
        LayOut(refreshAll: true);
        lastPos = ScrollPosition;
    }

    public bool IsChangePanelSize() => m_ScrollView is { } view && (view.panel.Height != m_height || view.panel.Width != m_width);

    /// <summary>Destroys the cells. The grid can be initialised again afterwards.</summary>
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

    /// <summary>Creates the cell array. Reuses existing cells, creates missing ones and destroys surplus ones.</summary>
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

    Node? NewCell() => m_onInitialize is null ? CopyTemplate() : m_onInitialize();

    internal Node? CopyTemplate()
    {
        Node? made = m_ScrollViewPrefab?.Copy();
        made?.Get<UIReuseScrollViewCell>()?.Initialize();
        return made;
    }
}
