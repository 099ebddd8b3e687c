using ardo_define;
using Ardo.Data;
using statdefine_meta;

namespace Ardo.Items;

/// <summary>A value of an item, and how much more or less it is than that of the item worn now.</summary>
public class ItemStatLabel : TStatLabel<StatType_e>
{
    /// <summary>The bracket with the difference, the arrow and the other bracket, measured from the right end of the line.</summary>
    public Label? m_statCompareLabel, m_statCompareEndLabel;

    public Sprite? m_statCompareArrowSprite;

    /// <summary>The right end of the line.</summary>
    public Node? m_compareGroupPivot;

    int m_value, m_compareValue;
    bool m_compare;

    public int Value { get => m_value; set => m_value = value; }

    public int CompareValue { get => m_compareValue; set => m_compareValue = value; }

    /// <summary>Without it the value counts as equal.</summary>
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
