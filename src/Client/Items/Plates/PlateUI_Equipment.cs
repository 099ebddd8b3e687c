/*
 * Lets the player pick a slot on the board or a plate in the list, and wears or takes off the
 * plate that results. The slot is kept here and the plate id in the window; Chosen joins them and
 * prefers the plate from the list. Show then sets the slot from that plate, so the two stay in
 * step, and a selected slot blocks plates of other types.
 */
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Equips and unequips plates.</summary>
public sealed class PlateUI_Equipment : PlateUI_Form
{
    const int TAKE_OFF = 57194, WEAR = 50960;

    public PlateUI_Board m_board = null!;
    public Node m_objInfo = null!, m_objNone = null!;
    public PlateUI_ItemInfo m_plateItemInfo = null!;
    public PlateUI_SlotInfo m_plateSlotInfo = null!;
    public Button m_btnActive = null!;
    public Label m_caption = null!, m_place = null!;

    /// <summary>The selected slot; 0 if none.</summary>
    EquipType_e m_eSelectSlot;

    /// <summary>The selected plate or, if none is selected, the plate in the selected slot.</summary>
    Item.Element Chosen => ItemManager.GetElement(Window.Selected, out Item.Element plate) ? plate : PlateValues.EquippedAt(m_eSelectSlot);

    public override void Clear() => m_eSelectSlot = 0;

    public override void Show()
    {
        Item.Element plate = Chosen;
        // An empty slot yields no valid plate, so the slot that was clicked stays selected.
        if (plate.IsValid) m_eSelectSlot = plate.AbilityMeta.Equip_type;
        Item.Element worn = PlateValues.EquippedAt(m_eSelectSlot);
        m_board.Show(m_eSelectSlot);
        m_objInfo.Active = m_eSelectSlot != 0;
        m_objNone.Active = m_eSelectSlot == 0;
        if (m_eSelectSlot == 0) return;
        m_place.Text = ItemManager.GetPlateSlotName(m_eSelectSlot);
        m_plateItemInfo.SetInfo(plate.IsValid ? plate.AbilityMeta : null);
        // The grade comes from the chosen plate, but the last argument is the plate worn now,
        // which may be another one.
        m_plateSlotInfo.SetInfo(PlateValues.CarvingAt(m_eSelectSlot), plate.IsValid ? plate.AbilityMeta.Grade : 0, worn.IsValid ? worn.AbilityMeta : null);
        m_btnActive.isEnabled = plate.IsValid;
        // If plate 7 is worn and nothing is selected, Chosen is also 7 and the caption is
        // TAKE_OFF; with plate 9 selected it is WEAR.
        m_btnActive.ShowAction(m_caption, Text(worn.IsValid && worn.DbId == plate.DbId ? TAKE_OFF : WEAR));
    }

    /// <summary>Selects a plate. A click on the selected one also removes the selection of its slot.</summary>
    public override void Press(Item.Element plate)
    {
        // The slot must be cleared too, or Chosen would fall back to the plate worn there.
        if (plate.DbId == Window.Selected) Clear();
        base.Press(plate);
    }

    protected override bool IsBlocked(Item.Element plate) => m_eSelectSlot != 0 && plate.AbilityMeta.Equip_type != m_eSelectSlot;

    protected override void OnCreated() => m_board.Pressed.Add(OnClickSlot);

    /// <summary>Selects a slot; a click on the selected one removes the selection.</summary>
    void OnClickSlot(EquipType_e place)
    {
        m_eSelectSlot = place == m_eSelectSlot ? 0 : place;
        // Replaces the list selection as well, because a plate left over from another slot would
        // take precedence in Chosen and switch the slot back.
        Window.Select(PlateValues.EquippedAt(m_eSelectSlot).DbId);
    }

    [Bound]
    void OnClickButton()
    {
        Item.Element plate = Chosen;
        if (!plate.IsValid) return;
        bool worn = PlateValues.EquippedAt(plate.AbilityMeta.Equip_type).DbId == plate.DbId;
        if (!worn) ManuallyEquipped.Note(plate.DbId, eUI_TYPE.Plate);
        // Id 0 takes the plate off.
        ItemManager.EquipPlate(plate.AbilityMeta.Equip_type, worn ? 0 : plate.DbId);
    }
}
