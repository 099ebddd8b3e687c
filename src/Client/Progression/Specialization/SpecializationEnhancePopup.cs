/*
 * Sorts the unlocking levels into reached, next and later ones by the current specialization
 * level, and selects the next one in the grid.
 */
using Ardo.Data;
using Ardo.Ui;
using specialdeploy_meta;

namespace Ardo.Progression;

/// <summary>Lists the specialization levels that unlock deployment slots.</summary>
public sealed class SpecializationEnhancePopup : UIBase2D, IUIParam<UIEmptyParam>
{
    public RowPool<SpecializationEnhanceItem.Step> m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SpecializationEnhancePopup;

    public void Set(UIEmptyParam param)
    {
        int light = SpecializationManager.Instance?.enhanceLevel ?? 0;
        int[] levels = [.. MetaTable.Instance.All<specialdeploy_data>().Select(row => row.Slot_open_level).Where(level => level >= 1)];
        // Relies on rising levels in the table. At level 4, the levels 1, 5 and 10 become CHECK,
        // SELECT and DISABLE. If all are reached, next is 0, which matches none, as levels below 1
        // are filtered out.
        int next = levels.FirstOrDefault(level => level > light);
        m_grid.Fill(levels.Select(level => new SpecializationEnhanceItem.Step(level,
            level <= light ? SpecializationEnhanceItem.eOBJ_TYPE.CHECK : level == next ? SpecializationEnhanceItem.eOBJ_TYPE.SELECT
                : SpecializationEnhanceItem.eOBJ_TYPE.DISABLE)));
        m_grid.Choose(step => step.Kind == SpecializationEnhanceItem.eOBJ_TYPE.SELECT);
    }
}
