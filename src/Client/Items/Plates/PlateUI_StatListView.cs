/*
 * Lists the active page's slots that hold a valid plate, with their total combat power. The detail
 * node's active flag is the open state, so Refresh does nothing while the list is closed.
 */
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Lists the stats of all slots on the active plate page.</summary>
public sealed class PlateUI_StatListView : Component
{
    public Node m_objDetail = null!;
    public RowPool<EquipType_e> m_listPlateStatform = null!;
    public Label m_labelCombatPower = null!;

    public bool IsOpen => m_objDetail.Active;

    public void Refresh()
    {
        if (!IsOpen) return;
        m_listPlateStatform.Fill(Equip.ListPlateEquipPosition.Where(place => PlateValues.EquippedAt(place).IsValid));
        m_labelCombatPower.Text = UiFormat.Number(PlateValues.PowerOfPage());
    }

    public void Open()
    {
        // Must come before Refresh, which returns at once while the node is inactive.
        m_objDetail.Active = true;
        Refresh();
    }

    [Bound]
    public void OnClickClose() => m_objDetail.Active = false;
}
