namespace Ardo.Ui;

// Bringing an item into sight.
public sealed partial class UIReuseGrid
{
    const float FOCUS_STRENGTH = 8;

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
        float way = offset - ScrollPosition;
        if (way == 0) return;
        m_ScrollView.MoveRelative(IsVertical ? new(0, way, 0) : new(-way, 0, 0));
        UpdateAllCellData();
    }

    /// <summary>Glides until this item can be seen; upright lists only.</summary>
    public void SetForcusData(int index)
    {
        if (m_ScrollView is not { } view || !IsVertical) return;
        float target = index * m_cellHeight, seen = view.panel.ClipRegion.Height;
        if (seen - m_cellHeight >= target) return;
        float way = Math.Min(view.bounds.Size.Y - seen, target) - ScrollPosition;
        view.SpringTo(view.Node.LocalPosition + new Vector3(0, way, 0), FOCUS_STRENGTH);
    }

    /// <summary>The item at the start of what can be seen, or in its middle; −1 without items.</summary>
    public int GetCurFocusedIndex(bool bfocusCenter)
    {
        if (MaxCellData == 0 || m_ScrollView is not { } view) return -1;
        float middle = bfocusCenter ? (view.panel.FinalClip.Height - m_cellHeight) * 0.5f : 0;
        return SpaceMath.Round(Math.Clamp((middle + ScrollPosition) / (m_padding + Pitch), 0, MaxCellData - 1));
    }
}
