using ardo_define;
using Ardo.Data;
using statdefine_meta;

namespace Ardo.Items;

/// <summary>Shows a stat of an item with the difference from the worn item.</summary>
public class ItemStatLabel : TStatLabel<StatType_e>
{
    /// <summary>Opening bracket with the difference, and closing bracket. They are aligned to the right end of the line, with the arrow between them.</summary>
    public Label? m_statCompareLabel, m_statCompareEndLabel;

    public Sprite? m_statCompareArrowSprite;

    /// <summary>Position of the line's right end.</summary>
    public Node? m_compareGroupPivot;

    int m_value, m_compareValue;
    bool m_compare;

    public int Value { get => m_value; set => m_value = value; }

    public int CompareValue { get => m_compareValue; set => m_compareValue = value; }

    /// <summary>Whether there is an item to compare with; otherwise the stat is shown as unchanged.</summary>
    public bool Compare { get => m_compare; set => m_compare = value; }

    public override void Refresh()
    {
        Stat names = DataManager.Instance.Access<Stat>();
        Add_Sign_e sign = names.GetStatNotationType(StatClassification);
        m_valueNameLabel?.Text = StrStatName != "" ? StrStatName : names.GetStatName(StatClassification);
        m_valueLabel?.Text = Stat.GetStatValueString(sign, m_value);
        if (m_valueLabel is null || m_statCompareLabel is null || m_statCompareEndLabel is null || m_statCompareArrowSprite is null) return;
        float width = StatArrow.SetCompareLabel(
            m_value, m_compare ? m_compareValue : m_value, sign, m_statCompareLabel, m_statCompareEndLabel, m_statCompareArrowSprite);
        m_valueLabel.Node.LocalPosition = m_valueLabel.Node.LocalPosition with { X = (m_compareGroupPivot?.LocalPosition.X ?? 0) - width };
        CalculateSize();
    }
}
