/*
 * Asks for confirmation before a plate slot is carved and shows its present option with the plate
 * worn there. Set fills the window from the slot's current data and keeps the caller's action,
 * which runs only if the player confirms.
 */
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Asks whether a plate slot should get a new random option, and shows the option that it would replace.</summary>
public sealed class PlateUI_Popup_Carving : UIBase2D, IUIParam<PlateUI_Popup_Carving.Param>
{
    const int FIRST = 78430, AGAIN = 78431;

    public PlateUI_Slot m_plateUISlot = null!;
    public PlateUI_SlotInfo m_plateUISlotInfo = null!;
    public Label m_lbQuestion = null!;

    Action? m_actionConfirm;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlateCarvingPopup;

    public void Set(Param param)
    {
        m_actionConfirm = param.actionConfirm;
        plateslotoption_meta.plateslotoption_data? carving = PlateValues.CarvingAt(param.eEquipPositionType);
        Item.Element plate = PlateValues.EquippedAt(param.eEquipPositionType);
        m_plateUISlot.Initialize(param.eEquipPositionType);
        m_plateUISlot.SetSlotInfo();
        // A slot can have an option without a worn plate; the grade is then 0 and the plate null.
        m_plateUISlotInfo.SetInfo(carving, plate.IsValid ? plate.AbilityMeta.Grade : 0, plate.IsValid ? plate.AbilityMeta : null);
        m_lbQuestion.Text = LocalizeText.Translation(carving is null ? FIRST : AGAIN, ItemManager.GetPlateSlotName(param.eEquipPositionType));
    }

    /// <summary>
    /// The field is emptied before the action runs, so a second click can't run it again. The
    /// window closes first, so the action starts with this popup already dismissed.
    /// </summary>
    [Bound]
    void OnClickConfirm()
    {
        (Action? confirm, m_actionConfirm) = (m_actionConfirm, null);
        SelfClose();
        confirm?.Invoke();
    }

    /// <param name="eEquipPositionType">The slot.</param>
    /// <param name="actionConfirm">Called once if the player confirms.</param>
    public readonly record struct Param(EquipType_e eEquipPositionType, Action actionConfirm);
}
