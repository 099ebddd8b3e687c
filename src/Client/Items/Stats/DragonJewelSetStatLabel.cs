/*
 * Writes one step's effect into the inherited name and value labels and its number into a third,
 * then picks the colours by the flag that DragonJewelSetStatListBase sets when it creates the
 * label.
 */
using ardo_define;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>Shows the effect of a set's step; it is dimmed until the step is reached.</summary>
public sealed class DragonJewelSetStatLabel : TStatLabel<StatType_e>
{
    public Label? m_setLevelLabel;
    public Color m_activeStatNameColor = Color.White, m_activeStatValueColor = Color.White, m_inactiveStatColor = Color.White;

    public int StatValue { get; set; }

    /// <summary>Number of the step, from 1.</summary>
    public int SetLevel { get; set; }

    /// <summary>
    /// The list sets it by comparing step numbers: with 2 steps reached, S1 and S2 are active and
    /// S3 is dimmed.
    /// </summary>
    public bool IsActiveStat { get; set; }

    /// <summary>
    /// Refresh relies on this check before it dereferences m_setLevelLabel.
    /// </summary>
    public override bool Verification() => base.Verification() && Verification(m_setLevelLabel is not null, INVALID);

    public override void Refresh()
    {
        if (!Verification()) return;
        DataManager.Instance.Access<Stat>().SetStatStringToLabel(StatClassification, StatValue, m_valueNameLabel, m_valueLabel);
        m_setLevelLabel!.Text = $"S{SetLevel}";
        if (IsActiveStat) SetLabelColor(m_activeStatNameColor, m_activeStatValueColor);
        else SetLabelColor(m_inactiveStatColor, m_inactiveStatColor);
    }

    public void SetLabelColor(Color name, Color value)
    {
        m_valueNameLabel?.Color = name;
        m_valueLabel?.Color = value;
    }
}
