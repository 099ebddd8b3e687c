/*
 * Checks that a player can ride a mount only with an item that he owns, and that players nearby
 * are told of the mount and its speed. The constructor adds a mount and a pet to the tables and to
 * the warrior's first items, so it has to run before Play creates a character.
 */
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_msg_area;
using item_meta;
using pet_meta;
using result_code;
using vehicle_meta;
using Xunit;

namespace Ardo.Tests;

public sealed class RidingTests : WorldHost
{
    const int Stag = 5, StagItem = 700, Fox = 6, FoxItem = 701;

    public RidingTests()
    {
        GameData data = Host.Settings.Data!;
        data.With(
            new item_data { Meta_id = StagItem, Item_type = ItemType_e.Vehicle, Extra_value = Stag },
            new item_data { Meta_id = FoxItem, Item_type = ItemType_e.PetDog, Extra_value = Fox },
            new vehicle_data { Meta_id = Stag, Item_meta_link = StagItem, MoveSpeed = 200 },
            new pet_data { Meta_id = Fox, Item_meta_link = FoxItem });
        data.Find<character_meta.character_data>(RealmHost.Warrior)!.Items.AddRange(
            [new() { Item_meta_id = StagItem, Counts = 1 }, new() { Item_meta_id = FoxItem, Counts = 1 }]);
        // The zone's row has to permit vehicles for the rides below.
        data.Find<zone_meta.zone_data>(RealmHost.Town)!.Vehicle = true;
    }

    [Fact]
    public void Who_owns_a_mount_rides_it_and_others_see_that()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using TestClient bert = Play("Bert");
        using (anna)
        {
            Pass(0.5);
            Dictionary<SyncVar, int> variables = Variables(self);
            // Requests name the owned item by this ID, which differs from the item's ID in the
            // tables. Adding 1000 below gives one that Anna doesn't own.
            long stag = self.Items.Find(item => item.Item_meta_id == StagItem)!.Item_db_id;
            // The mount is there at once, but the pet only once it has a name.
            Assert.Equal((0, (int)stag), (variables[SyncVar.PC_PET_META_ID], variables[SyncVar.PC_ACTIVE_VEHICLE_DB_ID2]));

            // A vehicle that the player doesn't own can't be ridden.
            Assert.Equal(ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS,
                anna.Refused<sa_zone_vehicle>(new cq_zone_vehicle { VehicleId = Stag, VehicleDBid = stag + 1000 }));

            Assert.Equal(Stag, anna.Ask<sa_zone_vehicle>(new cq_zone_vehicle { VehicleId = Stag, VehicleDBid = stag }).VehicleId);
            sn_zone_vehicle seen = bert.Expect<sn_zone_vehicle>();
            // The mount's MoveSpeed of 200 is a percentage: it doubles the normal speed of 5 to
            // 10.
            Assert.Equal((variables[SyncVar.UNIT_INSTANT_ID], Stag, 10.0), (seen.UnitInstanceId, seen.VehicleId, seen.MaxSpeed));
            // A request without a vehicle dismounts, and the others see vehicle 0 and the normal
            // speed.
            anna.Ask<sa_zone_vehicle>(new cq_zone_vehicle());
            seen = bert.Expect<sn_zone_vehicle>();
            Assert.Equal((0, 5.0), (seen.VehicleId, seen.MaxSpeed));
        }
    }
}
