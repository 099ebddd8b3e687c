using Ardo.Net;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>Receives the messages about mounting and dismounting vehicles.</summary>
sealed class RidingReceiver : FeatureReceiver
{
    /// <summary>Starts the cool-down for riding when the player has dismounted.</summary>
    void sa_zone_vehicle(sa_zone_vehicle answer)
    {
        if (answer.VehicleId == 0) Model<Data.World>().SetVehicleTime();
    }

    /// <summary>Shows the error message, except while the player is changing zones: the request to dismount may come too late then.</summary>
    void VEHICLE_USE_NOT_DEAD(ArdoPacket packet)
    {
        if (NetworkManager.Instance?.IsWaitingFor(Id_e.sa_zone_enter) != true) Receiver.ErrorMsg(packet);
    }

    void sn_zone_vehicle(sn_zone_vehicle notice)
    {
        if (UnitManager.Instance?.GetUnit(notice.UnitInstanceId) is not { } unit) return;
        unit.p_UnitData[SyncVar.PC_VEHICLE_META_ID] = notice.VehicleId;
        unit.p_UnitData.p_MoveSpeed = (float)notice.MaxSpeed;
        unit.p_UnitState.ChangeVehicleMode(notice.VehicleId);
    }
}
