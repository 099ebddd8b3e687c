using Ardo.Realm.Vehicles;
using Ardo.Wire;
using ardo_msg_area;
using vehicle_meta;

namespace Ardo.Realm.World;

/// <summary>Lets characters get on and off their vehicles.</summary>
public sealed class Riding(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_zone_vehicle>(Ride);
    }

    /// <summary>Sets the variable with which the client of an arriving character learns its active vehicle.</summary>
    public static void Prepare(Avatar avatar, GameData data) =>
        avatar.Set64(SyncVar.PC_ACTIVE_VEHICLE_DB_ID1, VehicleGrowth.PresentOf(avatar.Character, data)?.Id ?? 0);

    /// <summary>Takes a character off its vehicle, and shows this to everybody who sees it.</summary>
    public static void GetOff(Avatar avatar)
    {
        if (avatar.Variables.GetValueOrDefault(SyncVar.PC_VEHICLE_META_ID) != 0) Show(avatar, 0, avatar.Row.Run_speed);
    }

    static void Show(Avatar avatar, int vehicle, double speed)
    {
        avatar.Speed = speed;
        avatar.Variables[SyncVar.PC_VEHICLE_META_ID] = vehicle;
        avatar.Zone.Broadcast(avatar, new sn_zone_vehicle { UnitInstanceId = avatar.Id, VehicleId = vehicle, MaxSpeed = speed * avatar.SpeedFactor }, true);
    }

    void Ride(Player player, cq_zone_vehicle request)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false, IsStunned: false } avatar
            || (request.VehicleId != 0 && server.Get<Ardo.Realm.Pvp.FieldPvp>().Fights(avatar)))
        {
            player.Refuse<sa_zone_vehicle>(ResultCode_e.VEHICLE_USE_NOT_DEAD);
            return;
        }
        vehicle_data? mount = server.Data.Find<vehicle_data>(request.VehicleId);
        bool owned = mount is not null && avatar.Zone.Row.Vehicle && VehicleGrowth.PresentOf(avatar.Character, server.Data) is { } present
            && present.Id == request.VehicleDBid && present.MetaId == mount.Item_meta_link;
        if (request.VehicleId != 0 && !owned)
        {
            player.Refuse<sa_zone_vehicle>(ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS);
            return;
        }
        // MoveSpeed is a percentage of the character's running speed. It is multiplied by the stat bonus for the speed of vehicles.
        double speed = avatar.Row.Run_speed * (mount is null ? 1 : mount.MoveSpeed / 100.0 * (avatar.Bonuses?.FactorOf(StatType_e.VehicleMoveSpeed_Rate) ?? 1));
        player.Send(new sa_zone_vehicle { VehicleId = request.VehicleId, VehicleDBid = request.VehicleDBid, MaxSpeed = speed * avatar.SpeedFactor });
        avatar.Interrupt();
        Show(avatar, request.VehicleId, speed);
    }
}
