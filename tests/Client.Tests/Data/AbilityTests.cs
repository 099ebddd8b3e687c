/*
 * Checks how values are collected by following ids from one meta table to the next, for item
 * stats, skill plates and zone warps. Each test puts just the linked rows into the shared
 * MetaTable and then asks the managers or models, so the ids in the rows have to match each other.
 */
using ability_meta;
using abilitypackage_meta;
using activate_meta;
using ardo_define;
using Ardo.Items;
using buff_meta;
using item_meta;
using reinforce_meta;
using trigger_meta;

namespace Ardo.Data;

public class AbilityTests : GameHost
{
    static MetaTable Tables => MetaTable.Instance;

    /// <summary>Transcendence increases the item's own stats. The stats of reinforcement are added afterwards.</summary>
    [Theory]
    [InlineData(0, 0, 100, 80)]
    [InlineData(3, 0, 115, 80)]
    [InlineData(3, 1, 135, 90)]
    [InlineData(3, 2, 115, 80)]
    public void AnItemGrowsInTwoWays(int transcend, int reinforced, float value, int power)
    {
        // Item ability 1 gives 100. Three steps of transcendence at 0.05 make 100 * 1.15 = 115,
        // and reinforcement level 1 adds the 20 of ability 2, which is not multiplied. Combat
        // power grows only by reinforcement, from 80 to 90. Level 2 has no entry in Levelinfos and
        // therefore adds nothing.
        Tables.With(
            new ability_data { Meta_id = 1, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 100, Combat_power = 80 },
            new ability_data { Meta_id = 2, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 20, Combat_power = 10 },
            new reinforce_data { Meta_id = 4, Levelinfos = [new(), new() { Level = 1, Ability_meta_id = 2 }] });
        ItemManager.Instance.TranscendAbility = 0.05f;
        ItemManager.Ability line = Assert.Single(
            ItemManager.Instance.GetTotalAbilityList(new() { Basic_ability_meta_id = 1, Reinforce_meta_id = 4 }, transcend, reinforced));
        Assert.Equal((StatType_e.AttackPower_Base, value, power), (line.eStatType, MathF.Round(line.fValue), line.nCombatPower));
    }

    [Fact]
    public void APlateSpeaksOfTheSkillOfItsBuff()
    {
        // The chain runs from the plate's Extra_value 7 to the package, from there to buff 6, and
        // on to its level data, which names condition value 900 and ability 1.
        Tables.With(
            new buff_data { Meta_id = 6, Level_data_list = [new() { Condition_value = 900, Ability_meta_id = 1 }] },
            new ability_data { Meta_id = 1, AbilityType01 = StatType_e.SkillPower_Rate, Value01 = 500 },
            new abilitypackage_data { Meta_id = 7, Buff_meta_id1 = 6 },
            new item_data { Meta_id = 8, Item_type = ItemType_e.Plate, Equip_type = EquipType_e.PlateSlot1, Extra_value = 7 });
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = 5, Item_meta_id = 8, Item_count = 1 }, bNew: false);
        int place = InventoryManager.GetListTargetSlotIndex(EquipType_e.PlateSlot1)[1];
        // The slot is paired with the item's database id 5, not its meta id 8, so the item has to
        // be inserted first. The outer key of the result is the buff's condition value.
        Dictionary<int, Dictionary<int, List<item_data>>> table = InventoryManager.MakeSkillPlateInfo([new(place, 5)]);
        Assert.Equal(8, Assert.Single(table[900][1]).Meta_id);
        ItemManager.Ability line = Assert.Single(ItemManager.GetPlateAbilityList(Tables.Get<item_data>(8)!));
        Assert.Equal((StatType_e.SkillPower_Rate, 500f, true), (line.eStatType, line.fValue, line.bNeedMatchJob));
    }

    [Fact]
    public void WarpPositionIsFoundOnlyForItsTargetZone()
    {
        // The trigger stands in zone 10, and its Active_in leads to the warp to zone 20. Its X, Z
        // and Radius become the vector (5, 0, 6, 2). A wrong target or the opposite direction
        // gives the default vector.
        Tables.With(
            new activate_data { Meta_id = 3, Data = [new() { Active_type = activate_meta.ActiveType_e.ZoneWarp, Meta_id = 20 }] },
            new trigger_data { Meta_id = 1, Zone_meta_id = 10, X = 5, Z = 6, Radius = 2, Active_in = 3 });
        World world = DataManager.Instance.Access<World>();
        world.InitLoadTable();
        Assert.Equal((new Vector4(5, 0, 6, 2), default, default),
            (world.GetNextZoneWarpPosition(10, 20), world.GetNextZoneWarpPosition(10, 30), world.GetNextZoneWarpPosition(20, 10)));
    }
}
