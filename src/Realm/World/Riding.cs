using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using pet_meta;
using result_code;
using vehicle_meta;

namespace Ardo.Realm.World;

/// <summary>Mounts and the pets that go along.</summary>
public sealed class Riding(GameServer server) : IFeature
{
    public void Register(Handlers handlers)
    {
        handlers.On<cq_zone_vehicle>(Stage.World, Id_e.cq_zone_vehicle, Ride);
        handlers.On<cq_pet_equip>(Stage.World, Id_e.cq_pet_equip, Accompany);
    }

    /// <summary>Tells a character that comes into a zone what it may ride there, and brings its pet.</summary>
    public static void Prepare(Avatar avatar, GameData data)
    {
        Character character = avatar.Character;
        Item? mount = character.Items.Find(item => data.Find<item_data>(item.MetaId)?.Item_type == ItemType_e.Vehicle);
        Item? pet = character.Items.Find(item => item.Id == character.PetId) ?? character.Items.Find(item => data.Find<item_data>(item.MetaId)?.Item_type is ItemType_e.PetDog or ItemType_e.PetCat);
        avatar.Set64(SyncVar.PC_ACTIVE_VEHICLE_DB_ID1, mount?.Id ?? 0);
        avatar.Set64(SyncVar.PC_PET_ITEM_DB_ID1, pet?.Id ?? 0);
        avatar.Variables[SyncVar.PC_PET_META_ID] = PetOf(pet, data)?.Meta_id ?? 0;
    }

    /// <summary>Back on its own feet, for everybody who sees it.</summary>
    public static void GetOff(Avatar avatar)
    {
        if (avatar.Variables.GetValueOrDefault(SyncVar.PC_VEHICLE_META_ID) != 0) Show(avatar, 0, avatar.Row.Run_speed);
    }

    private static pet_data? PetOf(Item? item, GameData data) => data.Find<item_data>(item?.MetaId ?? 0) is { } row ? data.Find<pet_data>(row.Extra_value) : null;

    private static void Show(Avatar avatar, int vehicle, double speed)
    {
        avatar.Speed = speed;
        avatar.Variables[SyncVar.PC_VEHICLE_META_ID] = vehicle;
        avatar.Zone.Tell(avatar, Id_e.sn_zone_vehicle, new sn_zone_vehicle { UnitInstanceId = avatar.Id, VehicleId = vehicle, MaxSpeed = speed }, true);
    }

    private void Ride(Player player, cq_zone_vehicle request)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false, IsHeld: false } avatar)
        {
            player.Refuse(Id_e.sa_zone_vehicle, ResultCode_e.VEHICLE_USE_NOT_DEAD);
            return;
        }
        vehicle_data? mount = server.Data.Find<vehicle_data>(request.VehicleId);
        bool owned = mount is not null && avatar.Zone.Row.Vehicle && avatar.Character.Items.Exists(item => item.Id == request.VehicleDBid && item.MetaId == mount.Item_meta_link);
        if (request.VehicleId != 0 && !owned)
        {
            player.Refuse(Id_e.sa_zone_vehicle, ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS);
            return;
        }
        // Its speed is told in hundredths of what its rider runs.
        double speed = avatar.Row.Run_speed * (mount is null ? 1 : mount.MoveSpeed / 100.0);
        player.Send(Id_e.sa_zone_vehicle, new sa_zone_vehicle { VehicleId = request.VehicleId, VehicleDBid = request.VehicleDBid, MaxSpeed = speed });
        avatar.Interrupt();
        Show(avatar, request.VehicleId, speed);
    }

    private void Accompany(Player player, cq_pet_equip request)
    {
        Character character = player.Session!.Character!;
        if (player.Avatar is not { } avatar || character.Items.Find(item => item.Id == request.Pet_item_db_id) is not { } pet || PetOf(pet, server.Data) is not { } row)
        {
            player.Refuse(Id_e.sa_pet_equip, ResultCode_e.INVALID_PARAMETER);
            return;
        }
        character.PetId = pet.Id;
        avatar.Zone.Change(avatar, (SyncVar.PC_PET_ITEM_DB_ID1, (int)(pet.Id >> 32)), (SyncVar.PC_PET_ITEM_DB_ID2, (int)pet.Id), (SyncVar.PC_PET_META_ID, row.Meta_id));
        player.Send(Id_e.sa_pet_equip, new sa_pet_equip { Pet_item_db_id = pet.Id });
    }
}
