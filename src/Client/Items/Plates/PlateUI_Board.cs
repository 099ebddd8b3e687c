/*
 * Draws the plate slots and passes clicks on them to whoever listens to Pressed. OnCreated ties
 * each slot to a place by index, and Show relies on the same pairing, so m_listPlateUISlots must
 * keep the order of Equip.ListPlateEquipPosition and must not be longer.
 */
using item_meta;

namespace Ardo.Items;

/// <summary>Shows the six slots of the active plate page and their total combat power.</summary>
public sealed class PlateUI_Board : Component
{
    public List<PlateUI_Slot> m_listPlateUISlots = [];
    public List<Label> m_listLabelCombatPower = [];

    /// <summary>Raised when a slot is clicked.</summary>
    public Signal<EquipType_e> Pressed { get; } = new();

    /// <summary>
    /// PlateUI_Carving passes 0 while no slot is selected.
    /// </summary>
    public void Show(EquipType_e selected)
    {
        for (int i = 0; i < m_listPlateUISlots.Count; i++)
        {
            m_listPlateUISlots[i].SetSlotInfo();
            m_listPlateUISlots[i].SetSelect(Equip.ListPlateEquipPosition[i] == selected);
        }
        string power = UiFormat.Number(PlateValues.PowerOfPage());
        foreach (Label label in m_listLabelCombatPower) label.Text = power;
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < m_listPlateUISlots.Count; i++) m_listPlateUISlots[i].Initialize(Equip.ListPlateEquipPosition[i], Pressed.Invoke);
    }

    [Bound]
    void OnClickPower() => Node.GetAbove<PlateUI>()?.m_statListView.Open();
}
