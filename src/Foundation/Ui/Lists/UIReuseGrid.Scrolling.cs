namespace Ardo.Ui;

// Scrolls to items.
public sealed partial class UIReuseGrid
{
    const float FOCUS_STRENGTH = 8;

    /// <summary>Scrolls until this item is the first visible one, or to the end of the list.</summary>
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
        float way = offset - ScrollPosition;
        if (way == 0) return;
        m_ScrollView.MoveRelative(IsVertical ? new(0, way, 0) : new(-way, 0, 0));
        UpdateAllCellData();
    }

    /// <summary>Scrolls smoothly until this item is visible; works for vertical lists only.</summary>
    public void SetForcusData(int index)
    {
        if (m_ScrollView is not { } view || !IsVertical) return;
        float target = index * m_cellHeight, seen = view.panel.ClipRegion.Height;
        if (seen - m_cellHeight >= target) return;
        float way = Math.Min(view.bounds.Size.Y - seen, target) - ScrollPosition;
        view.SpringTo(view.Node.LocalPosition + new Vector3(0, way, 0), FOCUS_STRENGTH);
    }

    /// <summary>Returns the index of the item at the start or in the middle of the view; -1 for an empty list.</summary>
    public int GetCurFocusedIndex(bool bfocusCenter)
    {
        if (MaxCellData == 0 || m_ScrollView is not { } view) return -1;
        float middle = bfocusCenter ? (view.panel.FinalClip.Height - m_cellHeight) * 0.5f : 0;
        return SpaceMath.Round(Math.Clamp((middle + ScrollPosition) / (m_padding + Pitch), 0, MaxCellData - 1));
    }
}
