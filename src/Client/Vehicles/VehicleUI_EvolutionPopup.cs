/*
 * Compares a vehicle's level with the highest level of its grade and words the window to match.
 * Set looks up the inventory item and the table row, and calls Show only if both exist; otherwise
 * it shows a message and closes. OnClickOK sends the request and closes at once, and the answer
 * reaches VehicleUI later as a VehicleEvolve message.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>Asks whether to raise a vehicle's grade, or says which level the vehicle needs for that.</summary>
public sealed class VehicleUI_EvolutionPopup : UIBase2D, IUIParam<VehicleUI_EvolutionPopup.Param>
{
    const int LEVEL_FIRST = 57743, READY = 57744, STILL_LEARNS = 57747, SHALL_IT = 57121, EAT = 57122, GOES_ON = 57746;

    public VehicleSlotUI m_slot = null!;
    public Label m_lbLevel = null!, m_lbTitle = null!, m_lbDescription = null!, m_lbNotice = null!;
    public Button m_btnOK = null!, m_btnCancel = null!;

    long m_vehicleDbId;

    public override eUI_TYPE GetUIType() => eUI_TYPE.VehicleEvolutionPopup;

    public void Set(Param param)
    {
        m_vehicleDbId = param.vehicleDbId;
        if (!ItemManager.GetElement(m_vehicleDbId, out Item.Element mount)) ShowErrorAndClose($"invaid vehicle item db id >> {m_vehicleDbId}");
        else if (MetaTable.Instance.Get<vehicle_data>(param.vehicleMetaId) is not { } row)
            ShowErrorAndClose($"invaid vehicle meta id >> {param.vehicleMetaId}");
        else Show(row, mount);
    }

    void Show(vehicle_data row, Item.Element mount)
    {
        int cap = VehicleManager.GetMaxLevel(row, mount.Grade);
        // VehicleReuseSlot offers the upgrade as soon as there are enough pieces, so the level may
        // still be too low here. With a cap of 10, level 9 isn't ready and level 10 is.
        bool ready = mount.Level >= cap;
        m_slot.Set(row, mount.Grade, mount.Level);
        m_lbTitle.Text = LocalizeText.Translation(ready ? READY : LEVEL_FIRST);
        m_lbDescription.Text = LocalizeText.Translation(ready ? SHALL_IT : STILL_LEARNS, mount.Name);
        m_lbLevel.Text = ready ? $"[f2c85e]{mount.Level}/{cap}" : $"[EC6E6C]{mount.Level}[f2c85e]/{cap}";
        m_lbNotice.Text = LocalizeText.Translation(ready ? GOES_ON : EAT);
        // Reuses the notice as the reason, so the notice must be set first.
        m_btnOK.DisabledReason = ready ? "" : m_lbNotice.Text;
    }

    void ShowErrorAndClose(string strText)
    {
        InGameNoticeUI.ShowFeedbackMessage(strText);
        SelfClose();
    }

    [Bound]
    void OnClickOK()
    {
        NetworkManager.Instance?.cq_vehicle_upgrade(m_vehicleDbId);
        SelfClose();
    }

    /// <summary>
    /// The meta id is the key of the vehicle_data row, not that of the item.
    /// </summary>
    public readonly record struct Param(long vehicleDbId, int vehicleMetaId);
}
