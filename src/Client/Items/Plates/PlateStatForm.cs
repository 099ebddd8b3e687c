/*
 * Fills a row for a plate slot from what PlateValues returns for its place: the worn plate, the
 * slot's option and the power of both together.
 */
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows a plate slot with its plate, its slot option and their combat power.</summary>
public sealed class PlateStatForm : Row<EquipType_e>
{
    public PlateUI_Slot m_plateSlot = null!;
    public PlateUI_ItemInfo m_plateItemInfo = null!;
    public PlateUI_SlotInfo m_plateSlotInfo = null!;
    public Label m_power = null!;

    protected override void Show(EquipType_e place)
    {
        Item.Element plate = PlateValues.EquippedAt(place);
        // Has to come first, since SetSlotInfo is given no place and depends on the one set here.
        m_plateSlot.Initialize(place);
        m_plateSlot.SetSlotInfo();
        m_plateItemInfo.SetInfo(plate.AbilityMeta);
        m_plateSlotInfo.SetInfo(PlateValues.CarvingAt(place), plate.AbilityMeta.Grade, plate.AbilityMeta);
        m_power.Text = UiFormat.Number(PlateValues.PowerOf(plate.AbilityMeta, PlateValues.CarvingAt(place)));
    }
}
