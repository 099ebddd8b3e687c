/*
 * Formats the values passed by the caller and keeps none of them.
 */
using Ardo.Data;

namespace Ardo.Companions;

/// <summary>Name, level and experience of a pet.</summary>
public sealed class PetInfo : Component
{
    const int NO_NAME = 54034;

    public Label m_lbName = null!, m_lbPercent = null!;
    public Bar m_pbBar = null!;

    public void SetData(string strName, int nLevel, int nCurrent, int nNeeded)
    {
        bool named = !string.IsNullOrEmpty(strName);
        // A name is escaped so that the label doesn't read it as markup.
        m_lbName.Text = $"Lv.{nLevel} {(named ? Label.Escape(strName) : LocalizeText.Translation(NO_NAME))}";
        m_lbName.Color = named ? ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL : ConfigData.UIColor.PET_NO_NAME;
        // Zero on either side gives an empty bar without a division; 30 of 120 gives 0.25.
        m_pbBar.Value = nCurrent == 0 || nNeeded == 0 ? 0 : (float)nCurrent / nNeeded;
        m_lbPercent.Text = UiFormat.Ratio(nCurrent, nNeeded);
    }
}
