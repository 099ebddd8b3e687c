using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ability_meta;
using ardo_define;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>The panel with the stats of the selected vehicle and of the equipped one.</summary>
public sealed class VehicleCombatInfo : CombatInfoPanel
{
    /// <summary>The stats of the selected vehicle.</summary>
    public RowPool<StatLine> m_vehicleAbilityInfo = null!;

    /// <summary>The selected vehicle's name, above its stats.</summary>
    public Label m_lbAbilityName = null!;

    public void SetData(VehicleItem selected)
    {
        vehicle_data? own = VehicleManager.GetEquipVehicle(out Item.Element mount) ? VehicleManager.GetVehicleMetaDataByItemMetaId(mount.MetaId) : null;
        int[] abilities = VehicleManager.GetAbilities(own, mount.Grade, mount.Level);
        // The stats that come from the level stand above the speed, which comes from the grade.
        Dictionary<StatType_e, int> ridden = VehicleManager.GetStats(own, Enumerable.Reverse(abilities));
        int[] others = VehicleManager.GetAbilities(selected.Row, selected.Mount.Grade, selected.Mount.Level);
        Dictionary<StatType_e, int> chosen = VehicleManager.GetStats(selected.Row, others);
        m_lbAbilityName.Text = selected.ItemRow?.ItemName ?? "";
        m_lbAbilityName.Color = GameDataFunc.GetItemGradeColor(selected.ItemRow?.Grade ?? 0);
        m_vehicleAbilityInfo.Fill(VehicleStatLines.Of(chosen));
        Show((VehicleStatLines.Of(ridden), PowerOf(abilities)), selected.IsEquip ? null : (VehicleStatLines.Of(chosen, ridden), PowerOf(others)),
            VehicleManager.GetVehicleTotalLevel());
    }

    static int PowerOf(int[] abilities) => abilities.Sum(id => MetaTable.Instance.Get<ability_data>(id)?.Combat_power ?? 0);
}
