/*
 * Maps the lines in view to a fixed array of cells that is used as a ring, so that scrolling by
 * one line refills one line of cells. LayOut finds the visible lines, and Show fills and places
 * their cells, using m_lines to remember which line each slot holds. CheckPanelSize starts over
 * with new line and column counts when the panel's size changes, and UpdateBounds tells the scroll
 * view how far the content reaches.
 */
namespace Ardo.Ui;

// Assigns items to cells and positions the cells.
public sealed partial class UIReuseGrid
{
    void LayOut(bool refreshAll)
    {
        if (m_cellList is null || m_listData is null || m_ScrollView is null) return;
        int first = (int)MathF.Floor(Math.Max(ScrollPosition - m_padding, 0) / Pitch);
        int end = Math.Min(LineCount, first + m_maxLine);
        for (int line = first; line < end; line++)
            for (int place = 0; place < Across && (line * Across) + place < m_listData.Count; place++)
                Show(line, place, refreshAll);
        if (refreshAll) HideOthers(first, end);
    }

    // Deactivates only cells that are no longer used: switching a cell off and on again is expensive, because its whole subtree is updated.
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
        // Lookups by index, such as UpdateCellData, compare this value, so it is renewed whenever
        // the item is laid out.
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
        // Starts as a box of one unit around the far corner, which Include then stretches to the
        // grid's origin.
        Bounds bounds = new(end - new Vector3(0.5f), end + new Vector3(0.5f));
        bounds.Include(origin);
        m_ScrollView!.bounds = bounds;
        m_ScrollView.UpdateScrollbars(true);
        m_ScrollView.RestrictWithinBounds(true, true, true);
    }

    // In a vertical grid, stores only the panel's height. The next size check then still sees a changed width and computes the columns.
    void Reposition()
    {
        Panel panel = m_ScrollView!.panel;
        CountLines(panel);
        CheckPanelSize();
        if (IsVertical) m_height = panel.Height;
        else m_width = panel.Width;
    }

    /// <summary>
    /// The extra line is needed when scrolling cuts lines at both edges: a panel of 300 with a
    /// pitch of 100, scrolled by 50, shows parts of 4 lines.
    /// </summary>
    void CountLines(Panel panel) => m_maxLine = (int)MathF.Ceiling((IsVertical ? panel.Height : panel.Width) / (float)Pitch) + 1;

    void CheckPanelSize()
    {
        Panel panel = m_ScrollView!.panel;
        // A stored size of 0 means that Reposition hasn't run yet, so nothing is built before
        // then.
        if (IsVertical ? m_height == 0 || (panel.Height == m_height && panel.Width == m_width) : m_width == 0 || panel.Width == m_width)
            return;
        m_width = panel.Width;
        if (IsVertical) m_height = panel.Height;
        CountLines(panel);
        if (IsVertical && m_DynamicColumn)
        {
            if (m_width != 0 && m_cellWidth != 0) m_Column = (int)m_width / m_cellWidth;
            // Centres the columns: a width of 320 with cells of 100 gives 3 columns and a start of
            // 10.
            m_fStartXPosition = (m_width - (m_Column * m_cellWidth)) * 0.5f;
        }
        // Slot numbers depend on m_maxLine, so the cells must match the new count before they are
        // filled.
        CreateCells(m_cellList ?? []);
        UpdateAllCellData();
    }
}
