using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ability_meta;
using ardo_define;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>
/// The stats of the selected vehicle. The opened panel also shows the stats of the equipped vehicle for comparison, and the bonus for the levels of all
/// vehicles.
/// </summary>
public sealed class VehicleCombatInfo : Component
{
    public Button m_btnClose = null!, m_btnOpen = null!;

    /// <summary>
    /// The combat power that the player gets from the equipped vehicle and from the levels of all vehicles, in the opened and in the closed panel.
    /// </summary>
    public Label m_lbPowerOpenNumber = null!, m_lbPowerCloseNumber = null!;

    /// <summary>The opened panel, and the closed one.</summary>
    public Node m_objInfo = null!, m_objOpneInfo = null!;

    /// <summary>The stats of the selected vehicle.</summary>
    public RowPool<StatLine> m_vehicleAbilityInfo = null!;

    /// <summary>The stats of the equipped vehicle, and the stats of the selected vehicle compared with them.</summary>
    public RowPool<StatLine> m_pAbilityInfoContainer = null!, m_abilityContainerCompare = null!;

    /// <summary>The selected vehicle's name, above its stats.</summary>
    public Label m_lbAbilityName = null!;

    /// <summary>The combat power of the selected vehicle; part of the comparison.</summary>
    public Label m_lbPower = null!;

    /// <summary>The heading of the comparison.</summary>
    public Node m_objCompare = null!;

    public TotalLevelComponent m_pTotalLevelComponent = null!;

    public bool IsOpenCombatInfo => m_objInfo.Active;

    public void Initialize()
    {
        m_btnClose.Clicked.Add(() => Open(bOpen: false));
        m_btnOpen.Clicked.Add(() => Open(bOpen: true));
        Open(bOpen: false);
    }

    public void SetData(VehicleItem selected)
    {
        vehicle_data? own = VehicleManager.GetEquipVehicle(out Item.Element mount) ? VehicleManager.GetVehicleMetaDataByItemMetaId(mount.MetaId) : null;
        int[] abilities = VehicleManager.GetAbilities(own, mount.Grade, mount.Level);
        Dictionary<StatType_e, int> ridden = VehicleManager.GetStats(own, abilities);
        int[] others = VehicleManager.GetAbilities(selected.Row, selected.Mount.Grade, selected.Mount.Level);
        Dictionary<StatType_e, int> chosen = VehicleManager.GetStats(selected.Row, others);
        m_lbAbilityName.Text = selected.ItemRow?.ItemName ?? "";
        m_lbAbilityName.Color = GameDataFunc.GetItemGradeColor(selected.ItemRow?.Grade ?? 0);
        m_vehicleAbilityInfo.Fill(VehicleStatLines.Of(chosen));
        m_pAbilityInfoContainer.Fill(VehicleStatLines.Of(ridden));
        m_abilityContainerCompare.Fill(selected.IsEquip ? [] : VehicleStatLines.Of(chosen, ridden));
        m_objCompare.Active = !selected.IsEquip;
        m_pTotalLevelComponent.SetData(VehicleManager.GetVehicleTotalLevel());
        m_lbPower.Text = UiFormat.Number(PowerOf(others));
        int power = m_pTotalLevelComponent.CombatPower + PowerOf(abilities);
        m_lbPowerOpenNumber.Text = m_lbPowerCloseNumber.Text = UiFormat.Number(power);
    }

    static int PowerOf(int[] abilities) => abilities.Sum(id => MetaTable.Instance.Get<ability_data>(id)?.Combat_power ?? 0);

    void Open(bool bOpen) => (m_objInfo.Active, m_objOpneInfo.Active) = (bOpen, !bOpen);
}
