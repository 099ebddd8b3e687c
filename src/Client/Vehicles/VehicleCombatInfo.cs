using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ability_meta;

namespace Ardo.Vehicles;

/// <summary>What the chosen mount gives; opened, also what it would change, and what all of them give together.</summary>
public sealed class VehicleCombatInfo : Component
{
    public Button m_btnClose = null!, m_btnOpen = null!;

    /// <summary>How much stronger the player is for what waits outside, and for the whole stable.</summary>
    public Label m_lbPowerOpenNumber = null!, m_lbPowerCloseNumber = null!;

    /// <summary>The open panel, and what stands in its place while it is closed.</summary>
    public Node m_objInfo = null!, m_objOpneInfo = null!;

    /// <summary>The chosen one, by itself.</summary>
    public RowPool<StatLine> m_vehicleAbilityInfo = null!;

    /// <summary>The one that waits outside, and the chosen one held against it.</summary>
    public RowPool<StatLine> m_pAbilityInfoContainer = null!, m_abilityContainerCompare = null!;

    /// <summary>The heading of what is held against each other.</summary>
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
        int[] chosen = VehicleManager.GetAbilities(selected.Row, selected.Mount.Grade, selected.Mount.Level);
        int[] ridden = VehicleManager.GetEquipVehicle(out Item.Element mount)
            ? VehicleManager.GetAbilities(VehicleManager.GetVehicleMetaDataByItemMetaId(mount.MetaId), mount.Grade, mount.Level) : [];
        m_vehicleAbilityInfo.Fill(AbilityStatLines.Of(chosen));
        m_pAbilityInfoContainer.Fill(AbilityStatLines.Of(ridden));
        m_abilityContainerCompare.Fill(selected.IsEquip ? [] : AbilityStatLines.Of(chosen, ridden));
        m_objCompare.Active = !selected.IsEquip;
        m_pTotalLevelComponent.SetData(VehicleManager.GetVehicleTotalLevel());
        int power = m_pTotalLevelComponent.CombatPower + ridden.Sum(id => MetaTable.Instance.Get<ability_data>(id)?.Combat_power ?? 0);
        m_lbPowerOpenNumber.Text = m_lbPowerCloseNumber.Text = UiFormat.Number(power);
    }

    void Open(bool bOpen) => (m_objInfo.Active, m_objOpneInfo.Active) = (bOpen, !bOpen);
}
