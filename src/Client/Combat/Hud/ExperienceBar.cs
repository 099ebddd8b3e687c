/*
 * Draws bar and text from the same rate, while the level only chooses title, color and fill.
 */
using Ardo.Data;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Shows the player's progress to the next level. At the maximum level, experience counts for the equipment.</summary>
public sealed class ExperienceBar : Component
{
    const int EXP_TITLE = 84910, EQUIP_TITLE = 84911;

    public Bar m_progressExpGauge = null!;
    public Label m_lbExpTitle = null!, m_lbExp = null!;

    public void Set(UnitData data)
    {
        // Keeps the rate within the bar: 1.2 shows as full, and the text is formatted from 1 as
        // well, so the two can't disagree.
        float rate = Math.Clamp(data.GetExpPercent(), 0, 1);
        m_progressExpGauge.Value = rate;
        m_lbExp.Text = MetaFunc.GetExpFormat(rate);
        (int title, Color color, string fill) = MetaFunc.IsMaxLevel(data.Level)
            ? (EQUIP_TITLE, ConfigData.UIColor.EQUIP_ABLE, "green") : (EXP_TITLE, ConfigData.UIColor.EXP_ABLE, "flame");
        (m_lbExpTitle.Text, m_progressExpGauge.FillSprite) = (LocalizeText.Translation(title), fill);
        m_lbExpTitle.Color = m_lbExp.Color = color;
    }
}
