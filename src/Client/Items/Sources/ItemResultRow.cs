/*
 * Fills one row with an item's icon, its name in the grade's color and its base combat power.
 */
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows a possible result of a recipe.</summary>
public sealed class ItemResultRow : Row<item_data>
{
    const int POWER = 78080;

    public ItemIcon m_ItemIcon = null!;
    public Label m_labelName = null!, m_labelCombatPower = null!;

    protected override void Show(item_data item)
    {
        m_ItemIcon.Set(item);
        // Replaces each "%n" in the name with a space.
        m_labelName.Text = item.ItemName.Replace("%n", " ");
        m_labelName.Color = GameDataFunc.GetItemGradeColor(item.Grade);
        int power = CombatPower.GetBaseCombatPower(item, 0);
        // Items with no positive power get an empty label instead of a zero.
        m_labelCombatPower.Text = power > 0 ? LocalizeText.Translation(POWER, UiFormat.Number(power)) : "";
    }
}
