/*
 * Checks what the client derives from the world tables: the rules of a zone, where persons and
 * things are found, and who sells an item. The rows form a chain from world to zone, spawner list,
 * spawner and unit, and from there to rewards. They must all be in place before
 * World.InitLoadTable, which prepares the lookups that the later questions use.
 */
using Ardo.Items;
using ardo_define;
using money_meta;
using recipe_meta;
using reward_meta;
using spawnerList_meta;
using spawner_meta;
using store_meta;
using storeproduct_meta;
using trade_meta;
using unit_meta;
using world_meta;
using zone_meta;

namespace Ardo.Data;

public class WorldDataTests : GameHost
{
    /// <summary>
    /// TownUnder counts as open air like a town but has no channels. GuildWar and Colosseum use the
    /// slower mount time, while TerritoryWar keeps the normal one.
    /// </summary>
    [Theory]
    [InlineData(AreaType_e.Town, true, true, false)]
    [InlineData(AreaType_e.TownUnder, true, false, false)]
    [InlineData(AreaType_e.Field, true, true, false)]
    [InlineData(AreaType_e.GuildWar, false, false, true)]
    [InlineData(AreaType_e.TerritoryWar, false, false, false)]
    [InlineData(AreaType_e.Colosseum, false, false, true)]
    public void AZoneAllowsWhatItsKindDoes(AreaType_e type, bool openAir, bool channels, bool slowMount)
    {
        MetaTable.Instance.With(new zone_data { Meta_id = 1, Type = type, Soft_limit_usercount = 2 });
        ConfigManager.Instance.config.vehicle_cooltime = new() { normal = 1000, pvp = 9000 };
        World world = DataManager.Instance.Access<World>();
        world.SetZoneMetaData(1);
        // The expected times are 500 more than the configured ones: 1000 becomes 1500 and 9000
        // becomes 9500.
        Assert.Equal((openAir, channels, slowMount ? 9500 : 1500),
            (world.IsFieldOrTown, world.IsChangeChannel, world.GetVehicleCoolTime()));
    }

    [Fact]
    public void APersonAndAThingOfTheSameNumberAreFoundApart()
    {
        // 1 is the ID of a unit and of an item. One shared lookup would mix up the person and the
        // thing.
        const int BOTH = 1;
        MetaTable tables = MetaTable.Instance;
        int[] two = [1, 2];
        tables.With(new world_data { Meta_id = 1, Zone_infos = [new() { Zone_meta_link = 1 }, new() { Zone_meta_link = 2 }] });
        // The list of spawners is named in both fields, yet its one spawner must appear once on
        // the map.
        tables.With(two.Select(id => new zone_data { Meta_id = id, SpawnerList_meta_id = id, SpawnerList_meta_ids = [id] }));
        tables.With(two.Select(id => new spawnerList_data { Meta_id = id, Spawners = [new() { Spawner_meta_id = id }] }));
        tables.With(two.Select(id => new spawner_data { Meta_id = id, Unit_meta_id = id, Map_icon_path = "icon" }));
        // Unit 1 is a person in zone 1 and unit 2 a thing to gather in zone 2. Both give reward 1.
        tables.With(two.Select(id => new unit_data { Meta_id = id, UnitType = id == 1 ? UnitType_e.Npc : UnitType_e.Gimmick, Reward_meta_id = 1 }));

        // Each of the two rewards contains the other one, which must not cause an endless loop.
        tables.With(two.Select(id => new reward_data
        {
            Meta_id = id,
            Reward_type_value_list =
            [
                new() { Type = RewardType_e.reward_meta_id, Value = 3 - id },
                new() { Type = RewardType_e.item_meta_id, Value = id - 1 },
            ],
        }));
        World world = DataManager.Instance.Access<World>();
        world.InitLoadTable();
        // Reward 1 leads to reward 2 (3 - 1), and that holds item 1 (2 - 1). The thing in zone 2
        // therefore yields item 1, although reward 1 doesn't list it directly.
        Assert.Equal((1, 2), (world.GetFindNPCSpawnerData(BOTH).nZoneMetaId, world.GetFindResourceItemSpawnerData(BOTH).nZoneMetaId));
        // An unknown item still gives a result, one whose spawnMeta is null.
        Assert.Null(world.GetFindResourceItemSpawnerData(99).spawnMeta);
        Assert.Single(world.GetMapSpawnerList(2));
    }

    /// <summary>Both shops show the baker's portrait, but only one of them is his.</summary>
    [Fact]
    public void OnlyWhoeverSellsAThingIsNamedAsItsSource()
    {
        const int BREAD = 7, BAKER = 11, TITLE = 12;
        // The trade row ties unit 1 to the shelf of the first shop. The second shop has no such
        // row, and the recipe is not unlocked by its flag, so it must not show up as a source.
        MetaTable.Instance.With(
            new world_data { Meta_id = 1, Zone_infos = [new() { Zone_meta_link = 1 }] },
            new zone_data { Meta_id = 1, SpawnerList_meta_id = 1 },
            new spawnerList_data { Meta_id = 1, Spawners = [new() { Spawner_meta_id = 1 }] },
            new spawner_data { Meta_id = 1, Unit_meta_id = 1 },
            new unit_data { Meta_id = 1, UnitType = UnitType_e.Npc, Meta_name_localkey = BAKER },
            new trade_data { Meta_id = 1, Shelf = store_category_e.useitem_consume },
            Shop(1, store_category_e.useitem_consume),
            Shop(2, store_category_e.colosseum),
            new storeproduct_data { Meta_id = 1, Store_meta_id = 1, Item_meta_id = BREAD, Price1_type = money_type_e.gold, Price1_value = 50 },
            new storeproduct_data { Meta_id = 2, Store_meta_id = 2, Item_meta_id = BREAD, Price1_type = money_type_e.colosseum_point, Price1_value = 5 },
            new recipe_data { Meta_id = 1, Complete_item_meta_id = BREAD, Unlock = false });
        DataManager.Instance.Access<World>().InitLoadTable();
        // No texts are loaded, so names appear as IDs. The baker's shop is named 11 and offers a
        // way to go there; the other is named by its title, 12, and has none.
        Assert.Equal([("11", true), ("12", false)], ItemSources.Of(new() { Meta_id = BREAD }).Select(source => (source.Name, source.Go is not null)));

        static store_data Shop(int id, store_category_e type) =>
            new() { Meta_id = id, Type = type, Store_infos = [new() { Npc_name_localkey = BAKER, Shop_title_localkey = TITLE }] };
    }
}
