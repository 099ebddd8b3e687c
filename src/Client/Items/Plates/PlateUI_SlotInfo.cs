using ardo_define;
using Ardo.Ui;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>Shows the stats that a slot option gives with a plate of a certain grade. In some templates, arrows change the grade.</summary>
public sealed class PlateUI_SlotInfo : Component
{
    public Node? m_objNone, m_objEquipPlate;
    public Label m_labelSlotName = null!;
    public Sprite m_spriteSlotGrade = null!, m_spriteSlotGradeBg = null!;
    public RowPool<PlateStat> m_grid = null!;
    public Label? m_labelCondition;

    plateslotoption_data? m_slotOptionMeta;
    item_data? m_itemMeta;
    ItemGrade_e m_eGrade;

    /// <param name="carving">The slot option; null if the slot has none.</param>
    /// <param name="grade">The grade of the plate in the slot.</param>
    /// <param name="worn">The plate that decides which stats count; null if none do.</param>
    public void SetInfo(plateslotoption_data? carving, ItemGrade_e grade, item_data? worn)
    {
        (m_slotOptionMeta, m_itemMeta, m_eGrade) = (carving, worn, grade is 0 ? ItemGrade_e.Normal : grade);
        m_objNone?.Active = carving is null;
        m_objEquipPlate?.Active = carving is not null;
        m_labelSlotName.Text = carving?.Name ?? "";
        m_spriteSlotGrade.Active = m_spriteSlotGradeBg.Active = carving is not null;
        m_spriteSlotGradeBg.SpriteName = GameDataFunc.GetGradeBackIcon(carving?.Slot_grade ?? 0);
        m_spriteSlotGrade.SpriteName = GameDataFunc.GetGradeIconName(carving?.Slot_grade ?? 0);
        Show();
    }

    [Bound]
    void OnClickDownGrade() => Turn(-1);

    [Bound]
    void OnClickUpGrade() => Turn(1);

    void Turn(int step)
    {
        const int GRADES = (int)ItemGrade_e.Legend;
        m_eGrade = (ItemGrade_e)((((int)m_eGrade - 1 + step + GRADES) % GRADES) + 1);
        Show();
    }

    void Show()
    {
        m_grid.Fill(PlateValues.Of(m_slotOptionMeta, m_eGrade, m_itemMeta));
        if (m_labelCondition is not null) PlateValues.ShowGrade(m_labelCondition, m_eGrade);
    }
}
