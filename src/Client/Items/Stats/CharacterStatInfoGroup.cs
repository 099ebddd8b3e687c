using Ardo.Wire;

namespace Ardo.Items;

/// <summary>A group of stat lists, optionally with a vertical divider that is as high as the tallest list.</summary>
public class CharacterStatInfoGroup : Component
{
    public List<StatListBase> m_statLists = [];
    public Widget? m_verticalDivisionLine;

    bool m_needCalculateSize = true;
    float m_groupBottomY, m_labelsHeight, m_height;

    /// <summary>Sets the function that returns the stats' values, and shows the lists.</summary>
    public Func<SyncVar, int> SyncVarGetter
    {
        set
        {
            foreach (CharacterStatList list in m_statLists.OfType<CharacterStatList>())
            {
                list.SyncVarGetter = value;
                list.Node.Active = true;
            }
        }
    }

    /// <summary>The lowest edge of all lists.</summary>
    public float BottomY
    {
        get
        {
            CalculateSize();
            return m_groupBottomY;
        }
    }

    /// <summary>The height from the group's origin to the lowest edge of its lists.</summary>
    public float Height
    {
        get
        {
            CalculateSize();
            return m_height;
        }
    }

    public virtual bool IsActive() => m_statLists.Exists(list => list.IsActive());

    /// <summary>Measures the lists again if they have changed.</summary>
    public virtual void CalculateSize()
    {
        if (!m_needCalculateSize) return;
        (m_groupBottomY, m_labelsHeight, m_height) = (float.MaxValue, float.MinValue, float.MinValue);
        foreach (StatListBase list in m_statLists)
        {
            float height = list.Height, offset = 0;
            for (Node? above = list.Node.Parent; above is not null && above.Get<CharacterStatInfoGroup>() is null; above = above.Parent)
                offset += above.LocalPosition.Y;
            m_groupBottomY = Math.Min(m_groupBottomY, list.Node.LocalPosition.Y - height);
            m_labelsHeight = Math.Max(m_labelsHeight, height);
            m_height = Math.Max(m_height, height - offset);
        }
        m_needCalculateSize = false;
    }

    public virtual void Refresh()
    {
        if (!Node.Active) return;
        foreach (StatListBase list in m_statLists) list.Refresh();
        m_needCalculateSize = true;
        CalculateSize();
        m_verticalDivisionLine?.Height = (int)m_labelsHeight;
    }
}
