using Ardo.Net;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>Who rides what.</summary>
sealed class RidingReceiver : FeatureReceiver
{
    /// <summary>Whoever got off waits a little before the next ride.</summary>
    void sa_zone_vehicle(sa_zone_vehicle answer)
    {
        if (answer.VehicleId == 0) Model<Data.World>().SetVehicleTime();
    }

    /// <summary>Whoever is on his way to another zone needs no mount any more, and no word about it.</summary>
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
