using ardo_define;
using reward_meta;
using spawnerList_meta;
using spawner_meta;
using unit_meta;
using world_meta;
using zone_meta;

namespace Ardo.Data;

public class WorldDataTests : GameHost
{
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
        Assert.Equal((openAir, channels, slowMount ? 9500 : 1500),
            (world.IsFieldOrTown, world.IsChangeChannel, world.GetVehicleCoolTime()));
    }

    [Fact]
    public void APersonAndAThingOfTheSameNumberAreFoundApart()
    {
        const int BOTH = 1;
        MetaTable tables = MetaTable.Instance;
        int[] two = [1, 2];
        tables.With(new world_data { Meta_id = 1, Zone_infos = [new() { Zone_meta_link = 1 }, new() { Zone_meta_link = 2 }] });
        tables.With(two.Select(id => new zone_data { Meta_id = id, SpawnerList_meta_id = id, SpawnerList_meta_ids = [id] }));
        tables.With(two.Select(id => new spawnerList_data { Meta_id = id, Spawners = [new() { Spawner_meta_id = id }] }));
        tables.With(two.Select(id => new spawner_data { Meta_id = id, Unit_meta_id = id, Map_icon_path = "icon" }));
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
        Assert.Equal((1, 2), (world.GetFindNPCSpawnerData(BOTH).nZoneMetaId, world.GetFindResourceItemSpawnerData(BOTH).nZoneMetaId));
        Assert.Null(world.GetFindResourceItemSpawnerData(99).spawnMeta);
        Assert.Single(world.GetMapSpawnerList(2));
    }
}
