/*
 * Puts the plate worn in a slot beside the plate selected in the window and swaps them when the
 * button is clicked. Show finds the pair and passes each half to a private overload, so both
 * halves show the same carving of the slot and differ only in the plate. The button looks up the
 * selection again instead of relying on what was last drawn.
 */
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Compares the selected plate with the plate in its slot and swaps them.</summary>
public sealed class PlateUI_Change : PlateUI_Form
{
    public PlateUI_Slot m_plateSlotBefore = null!, m_plateSlotAfter = null!;
    public PlateUI_ItemInfo m_plateItemInfoBefore = null!, m_plateItemInfoAfter = null!;
    public PlateUI_SlotInfo m_plateSlotInfoBefore = null!, m_plateSlotInfoAfter = null!;

    public override void Show()
    {
        // Without a valid selection, or with nothing worn in its slot, the widgets keep their
        // previous content.
        if (!ItemManager.GetElement(Window.Selected, out Item.Element after)
            || PlateValues.EquippedAt(after.AbilityMeta.Equip_type) is not { IsValid: true } before) return;
        Show(m_plateSlotBefore, m_plateItemInfoBefore, m_plateSlotInfoBefore, before, null);
        Show(m_plateSlotAfter, m_plateItemInfoAfter, m_plateSlotInfoAfter, after, before.AbilityMeta);
    }

    /// <summary>
    /// Blocks nothing until a plate is selected; from then on only plates with the same Equip_type
    /// stay selectable.
    /// </summary>
    protected override bool IsBlocked(Item.Element plate) =>
        ItemManager.GetElement(Window.Selected, out Item.Element after) && plate.AbilityMeta.Equip_type != after.AbilityMeta.Equip_type;

    void Show(PlateUI_Slot slot, PlateUI_ItemInfo info, PlateUI_SlotInfo carved, Item.Element plate, item_data? other)
    {
        EquipType_e place = plate.AbilityMeta.Equip_type;
        // Only the new plate has a comparison partner, so only its slot reacts to a click, which
        // drops the selection.
        slot.Initialize(place, other is null ? null : _ => Window.Select(0));
        slot.SetSlot(PlateValues.CarvingAt(place));
        slot.SetItem(plate);
        info.SetInfo(plate.AbilityMeta, other);
        carved.Node.Active = PlateValues.CarvingAt(place) is not null;
        carved.SetInfo(PlateValues.CarvingAt(place), plate.AbilityMeta.Grade, plate.AbilityMeta);
    }

    [Bound]
    void OnClickButtonChange()
    {
        if (!ItemManager.GetElement(Window.Selected, out Item.Element after)) return;
        ManuallyEquipped.Note(after.DbId, eUI_TYPE.Plate);
        ItemManager.EquipPlate(after.AbilityMeta.Equip_type, after.DbId);
    }
}
