/*
 * Runs the farm and the collection book through real client messages and then compares the answers
 * with the game's own state. The constructor adds the rows for one crop, three beds and three book
 * pages before a player enters. Each test then plays one or two clients, changes server state
 * inside Game.Do and moves time on with Pass. Beds and State read the clients' message streams and
 * use up what they read, so the order in which a test calls them matters.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_inventory;
using collectionbook_meta;
using item_meta;
using recipe_meta;
using result_code;
using rewardstep_meta;
using spawner_meta;
using unit_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The town's farm and the collection book.</summary>
public sealed class FarmTests : WorldHost
{
    /// <summary>
    /// Ids of the rows that the constructor adds. Bean and Page can both be 1, because rows are
    /// looked up by type and id together: one is a recipe, the other a page of the collection book.
    /// </summary>
    const int Bed = 210, Bean = 1, Seed = 611, Pod = 612, Compost = 613, Page = 1, Gear = 2, Set = 3;

    /// <summary>
    /// Links the rows by id: the seed's Extra_value names the recipe, which turns one Seed into
    /// three Pods in 40 seconds. Pod then counts for Page as well as for Set. Gear takes the sword
    /// and leads through reward steps 1 to ability 77, which is worth 50 health.
    /// </summary>
    public FarmTests() => Game.Do(() =>
    {
        Game.Data.With(
            new recipe_data
            {
                Meta_id = Bean, Type = recipe_type_e.crops, Unlock = true, Complete_item_meta_id = Pod, Complete_item_num = 3, Making_time = 40,
                Need_item_list = [new() { Item_meta_id = Seed, Count = 1 }],
            },
            new item_data { Meta_id = Seed, Item_type = ItemType_e.Seed, StackCount = 99, Extra_value = Bean, JobType = JobType_e.All },
            new item_data { Meta_id = Pod, Item_type = ItemType_e.EtcAdjurvants, StackCount = 99, JobType = JobType_e.All },
            new item_data { Meta_id = Compost, Item_type = ItemType_e.Compost, StackCount = 99, Extra_value = 50, JobType = JobType_e.All },
            new collectionbook_data { Meta_id = Page, Category = bookcategory_e.Farm, Type = collectionType_e.Normal, Item_list = [Pod] },
            new collectionbook_data
            {
                Meta_id = Gear, Category = bookcategory_e.Equipment, Type = collectionType_e.Normal, Item_list = [RealmHost.Sword], Reward_meta_id = 1,
            },
            new collectionbook_data
            {
                Meta_id = Set, Category = bookcategory_e.Farm, Type = collectionType_e.Set, Setitem_list = [Pod], Reward_meta_id = 2,
            },
            new rewardstep_data { Meta_id = 1, Step_list = [new() { Complete_count = 1 }, new() { Complete_count = 1, Collection_ability_meta_id = 77 }] },
            new ability_data { Meta_id = 77, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 50 },
            // The beds are spawned with the zone, so their rows have to exist before anybody enters it.
            new unit_data { Meta_id = Bed, UnitType = UnitType_e.Crops });
        // Gives spawners 11, 12 and 13 one bed each, at X 2 and Z 2, 3 and 4 (id - 9). The farm
        // test needs three beds, since it looks at a sown, an empty and a closed one.
        Game.Data.With(Enumerable.Range(11, 3).Select(id => new spawner_data
        {
            Meta_id = id, Unit_meta_id = Bed, Unit_count = 1, X = 2, Z = id - 9, Use_zone_initialize = true,
        }));
        // A spawner row alone isn't enough: the zone's spawner list has to name it, too.
        Game.Data.Find<spawnerList_meta.spawnerList_data>(1)!.Spawners.AddRange(
            [new() { Spawner_meta_id = 11 }, new() { Spawner_meta_id = 12 }, new() { Spawner_meta_id = 13 }]);
    });

    /// <summary>
    /// Follows one seed from sowing to the reward of the book. The steps build on each other: the
    /// Pods reaped in the first half are the items registered in the second.
    /// </summary>
    [Fact]
    public void Everybody_sows_and_reaps_his_own_beds()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Character character = Find("Anna");
        Game.Do(() =>
        {
            // Exactly one seed, so that the second sowing below fails for want of seeds and not
            // because of its bed.
            Game.Inventory.Give(character, Seed, 1);
            Game.Inventory.Give(character, Compost, 1);
        });
        Pass(1);
        int[] beds = Beds(anna);
        // Two beds are open from the start, the third is closed. State is asked in ascending order
        // of ids because it throws away updates of other beds that it meets on its way.
        Assert.Equal([1, 1, 0], beds.Select(bed => State(anna, bed)[SyncVar.CROPS_SLOT_OPEN]));
        Beds(bert);
        bert.Forget();

        anna.Ask<sa_making_add>(new cq_making_add { Type = making_type_e.farm, Recipe_meta_id = Bean, Crops_instant_id = beds[0] });
        Assert.Equal(Bean, State(anna, beds[0])[SyncVar.CROPS_RECIPE_META_ID]);
        // Bed 1 is open and empty, so the missing seed is the reason here. The next two refusals
        // name the bed although there is no seed either, which shows that the bed is checked
        // before the items: bed 0 is already sown, bed 2 is closed.
        Assert.Equal(ResultCode_e.MAKING_NEED_ITEM, Refusal(anna, beds[1]));
        Assert.Equal(ResultCode_e.FARM_CROPS_INSTANT_ID, Refusal(anna, beds[0]));
        Assert.Equal(ResultCode_e.FARM_CROPS_INSTANT_ID, Refusal(anna, beds[2]));
        cq_making_get reap = new() { Type = making_type_e.farm, Crops_instant_id = beds[0] };
        Assert.Equal(ResultCode_e.MAKING_INVALID_TIMING, anna.Refused<sa_making_get>(reap));
        // Compost halves the remaining time.
        long compost = character.Items.Single(item => item.MetaId == Compost).Id;
        // Of the 40 seconds about 20 remain after this, so the 21 seconds that follow are enough.
        // Without compost the crop would still be unripe then.
        anna.Ask<sa_use_compost_item>(new cq_use_compost_item { Crop_instant_id = beds[0], Compost_item_db_id = compost });
        Pass(21);
        // The crop is ripe by now, so only the ownership can stand in Bert's way. Anna's full
        // harvest in the next step shows that his attempt took nothing.
        Assert.Equal(ResultCode_e.FARM_CROPS_INSTANT_ID, bert.Refused<sa_making_get>(reap));
        Assert.Equal((Pod, 3), anna.Ask<sa_making_get>(reap).Making_items.Select(item => (item.Item_meta_id, item.Item_count)).Single());
        // Reaping empties the bed, so the same request finds no crop a second time.
        Assert.Equal(ResultCode_e.FARM_CROPS_INSTANT_ID, anna.Refused<sa_making_get>(reap));

        // Items are only registered in the collection book by the player. That uses up one of them; taking the collection's reward uses up none.
        collectionbook_info Farm() => anna.Ask<sa_collectionbook_list>(new cq_collectionbook_list())
            .Collectionbooks.Single(info => info.Category == bookcategory_e.Farm);
        Assert.Empty(Farm().Normal.Collections);
        cq_collectionbook_add add = new() { Item_dbid = character.Items.Single(item => item.MetaId == Pod).Id };
        anna.Ask<sa_collectionbook_add>(add);
        // A page takes an item only once. The refused request costs nothing, as the count at the
        // end shows: 3 reaped - 1 registered = 2.
        Assert.Equal(ResultCode_e.INVALID_PARAMETER, anna.Refused<sa_collectionbook_add>(add));
        collectionbook_info farm = Farm();
        Assert.Equal([Pod], farm.Normal.Collections);
        // The single Pod completes the set as well, since Setitem_list holds nothing else. Its
        // reward has to be fetched by a request of its own.
        Assert.Equal((true, false), (farm.Sets[0].Is_complete, farm.Sets[0].Is_recv_reward));
        long gold = character.Gold;
        anna.Ask<sa_collectionbook_recv_reward>(new cq_collectionbook_recv_reward { Collection_meta_id = Set });
        Assert.Equal(ResultCode_e.COLLECTION_REWARDED,
            anna.Refused<sa_collectionbook_recv_reward>(new cq_collectionbook_recv_reward { Collection_meta_id = Set }));
        // The gold rises by 1000 once, although the reward was asked for twice.
        Assert.Equal((gold + 1000, 2), (character.Gold, character.Items.Single(item => item.MetaId == Pod).Count));
    }

    /// <summary>A new player gets the first seeds only near the farm, where their use is obvious.</summary>
    [Fact]
    public void The_first_seeds_lie_by_the_beds()
    {
        const int FirstSeed = 30000300;
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        // Sets the position on the server directly, without walking. The nearest bed is at (2, 2),
        // so Stand(14) is 12 away from it and Stand(4) only 2.
        void Stand(double x) => Game.Do(() => Game.PlayerOf(character)!.Avatar!.Position = new(x, 0, 2));
        Stand(14);
        // The seed gets its row only after Anna has been moved away, so the count of zero below is
        // about a place far from the beds.
        Game.Do(() =>
            Game.Data.With(new item_data { Meta_id = FirstSeed, Item_type = ItemType_e.Seed, StackCount = 99, JobType = JobType_e.All }));
        Pass(1);
        Assert.Equal(0, Inventory.CountOf(character, FirstSeed));
        Stand(4);
        Pass(1);
        Assert.Equal(3, Inventory.CountOf(character, FirstSeed));
    }

    /// <summary>
    /// Tries the same sword three times: locked, worn, and free. Each refusal has its own code, and
    /// the lock is lifted before the sword is worn, so that just one reason applies at a time.
    /// </summary>
    [Fact]
    public void Collection_book_takes_unworn_equipment_and_adds_stats()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        Item sword = character.Items.Single(item => item.MetaId == RealmHost.Sword);
        cq_collectionbook_add give = new() { Item_dbid = sword.Id };
        Game.Do(() => sword.IsLocked = true);
        Assert.Equal(ResultCode_e.COLLECTIONBOOK_ITEM_LOCK, anna.Refused<sa_collectionbook_add>(give));
        Game.Do(() =>
        {
            sword.IsLocked = false;
            character.Equips = new() { [1] = sword.Id };
        });
        Assert.Equal(ResultCode_e.COLLECTIONBOOK_ITEM_EQUIPPED, anna.Refused<sa_collectionbook_add>(give));
        int health = 0;
        Game.Do(() =>
        {
            character.Equips = [];
            // Read after the equipment is cleared and before the sword is given away, so the
            // difference of 50 below comes from the book.
            health = Game.PlayerOf(character)!.Avatar!.MaxHp;
        });
        anna.Ask<sa_collectionbook_add>(give);
        Assert.DoesNotContain(character.Items, item => item.MetaId == RealmHost.Sword);
        Game.Do(() => Assert.Equal(health + 50, Game.PlayerOf(character)!.Avatar!.MaxHp));
    }

    static ResultCode_e Refusal(TestClient client, int bed) =>
        client.Refused<sa_making_add>(new cq_making_add { Type = making_type_e.farm, Recipe_meta_id = Bean, Crops_instant_id = bed });

    /// <summary>
    /// Collects the instance ids of the beds from the messages about units coming into view. The
    /// beds may be spread over several messages, and other units are skipped. The ids are sorted so
    /// that an index means the same bed throughout a test.
    /// </summary>
    static int[] Beds(TestClient client)
    {
        List<int> beds = [];
        while (beds.Count < 3)
        {
            beds.AddRange(client.Expect<sn_zone_fade_in>().Fade_in_units.Select(Variables)
                .Where(unit => unit[SyncVar.UNIT_META_ID] == Bed).Select(unit => unit[SyncVar.UNIT_INSTANT_ID]));
        }
        return [.. beds.Order()];
    }

    /// <summary>
    /// Reads on until an update for this bed comes and drops the others for good. The result holds
    /// the variables decoded from that one update, so looking up a variable that isn't in it
    /// throws.
    /// </summary>
    static Dictionary<SyncVar, int> State(TestClient client, int bed)
    {
        while (true)
        {
            sn_zone_update_unit update = client.Expect<sn_zone_update_unit>();
            if (update.Unit_instant_id == bed)
                return BitMask.BitMaskOptimized(update.Sync_var_size, update.Sync_var_mask, update.Sync_var_values);
        }
    }
}
