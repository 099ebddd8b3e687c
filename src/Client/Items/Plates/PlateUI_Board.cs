using item_meta;

namespace Ardo.Items;

/// <summary>The six places of the present page, around what they are worth together.</summary>
public sealed class PlateUI_Board : Component
{
    public List<PlateUI_Slot> m_listPlateUISlots = [];
    public List<Label> m_listLabelCombatPower = [];

    /// <summary>The player pressed this place.</summary>
    public Signal<EquipType_e> Pressed { get; } = new();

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
