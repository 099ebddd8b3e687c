using Ardo.Data;
using Ardo.Ui;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>Shows a plate slot before and after it has got a new random option, with the stats of both options.</summary>
public sealed class PlateSlotCarvingResultUI : UIBase2D, IUIParam<PlateSlotCarvingResultUI.Param>
{
    /// <summary>Shown for a slot's first option and for an option that replaces another one, respectively.</summary>
    public Node m_objNew = null!, m_objChange = null!;
    public PlateUI_Slot m_plateSlotBefore = null!, m_plateSlotAfter = null!;
    public PlateUI_SlotInfo m_plateUISlotInfoNew = null!, m_plateUISlotInfoBefore = null!, m_plateUISlotInfoAfter = null!;
    public Label m_labelSlotName = null!;
    public Button m_btnClose = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlateSlotCarvingResult;

    public void Set(Param param)
    {
        plateslotoption_data? made = PlateValues.CarvingAt(param.eEquipPositionType);
        Item.Element worn = PlateValues.EquippedAt(param.eEquipPositionType);
        item_data? plate = worn.IsValid ? worn.AbilityMeta : null;
        m_labelSlotName.Text = ItemManager.GetPlateSlotName(param.eEquipPositionType);
        m_objNew.Active = param.beforeSlotOptionMeta is null;
        m_objChange.Active = param.beforeSlotOptionMeta is not null;
        foreach ((PlateUI_Slot slot, plateslotoption_data? carving) in new[] { (m_plateSlotBefore, param.beforeSlotOptionMeta), (m_plateSlotAfter, made) })
        {
            slot.Initialize(param.eEquipPositionType);
            slot.SetSlot(carving);
            slot.SetItem(worn);
        }
        m_plateUISlotInfoNew.SetInfo(made, plate?.Grade ?? 0, plate);
        m_plateUISlotInfoBefore.SetInfo(param.beforeSlotOptionMeta, plate?.Grade ?? 0, plate);
        m_plateUISlotInfoAfter.SetInfo(made, plate?.Grade ?? 0, plate);
    }

    /// <param name="eEquipPositionType">The plate slot.</param>
    /// <param name="beforeSlotOptionMeta">The slot's old option; null if there was none.</param>
    public readonly record struct Param(EquipType_e eEquipPositionType, plateslotoption_data? beforeSlotOptionMeta);
}
