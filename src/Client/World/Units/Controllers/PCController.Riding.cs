/*
 * Requests mounting and dismounting from the server and adapts effects, camera and interface to
 * the result. CommandVehicle checks the conditions, then SendVehicle chooses the request by
 * whether the character rides now. CommandVehicleSkill only requests a skill: Want calls
 * SendVehicle to dismount, and the skill waits until IsVehicle is false. OnVehicle does the local
 * part.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using skill_meta;

namespace Ardo.World;

// Mounting and dismounting a vehicle.
public sealed partial class PCController
{
    const int NOTHING_TO_RIDE = 74303, NOT_HERE = 74304;

    /// <summary>Asks the server to let the character mount or dismount his vehicle.</summary>
    public void CommandVehicle()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // A rider skips the isVehicleCoolTime check, which must return true before mounting.
        if (!p_UnitState.IsVehicleChangePossible() || (!p_UnitData.IsVehicle() && !world.isVehicleCoolTime())) return;
        // Only an explicit false forbids mounting; without zone data or an EnvironmentManager, the
        // request goes ahead.
        if (!p_UnitData.IsVehicle() && (world.ZoneMetaData is { Vehicle: false } || EnvironmentManager.Instance?.IsVehicle() == false))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_HERE));
        else SendVehicle();
    }

    /// <summary>Dismounts with the skill for attacking from a vehicle. Without that skill, uses a normal attack.</summary>
    public void CommandVehicleSkill()
    {
        if (!p_UnitData.IsVehicle()) return;
        if (SkillManager.Instance.GetExtraSkill(SkillType_e.Ride) is { } skill) WantSkill(skill, pc => pc.canActiveSkillShotFrame());
        else CommandNormalAttack();
    }

    public void SendVehicle()
    {
        if (p_UnitState.IsDead()) return;
        if (p_UnitData.IsVehicle())
        {
            // Two zeros request the dismount; mounting sends the item's and the vehicle's ids.
            NetworkManager.Instance?.cq_zone_vehicle(0, 0);
            return;
        }
        // Sets the equipped vehicle before its ids are read below; a meta id of 0 leads to the
        // notice.
        VehicleManager.SetEquipVehicle(p_UnitData.VehicleDbId);
        Vehicle stable = DataManager.Instance.Access<Vehicle>();
        if (stable.GetEquipedVehicleMetaId() is not 0 and var vehicle) NetworkManager.Instance?.cq_zone_vehicle(stable.EquipVehicleItemDbid, vehicle);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOTHING_TO_RIDE));
    }

    public override void OnVehicle(bool bRide)
    {
        base.OnVehicle(bRide);
        p_UnitRender.OnVehicleEffect(Vector3.Zero);
        p_UnitRender.OnVehicleSound(bRide);
        if (InGameInfoMinimap.IsOccupation()) UIManager.Instance?.Hide(eUI_TYPE.RoleSkill, bRide);
        CameraHandler.Instance?.FollowCameraTargetPivot();
        CameraHandler.Instance?.TurnBackTarget();
        MessageSender.Instance.GameUpdateVehicle(bRide);
    }
}
