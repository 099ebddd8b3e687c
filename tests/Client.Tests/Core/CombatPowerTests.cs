/*
 * Works out combat power from small tables in which the sum shows what went into it: 1111 means
 * that the parts worth 1, 10, 100 and 1000 all counted, 11 that two of them did. The constructor
 * makes the abilities and the reinforcement levels. A test adds the buffs, packages, skills or
 * rates it needs to the shared managers before it asks for a value.
 */
using ability_meta;
using abilitypackage_meta;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using buff_meta;
using item_meta;
using reinforce_meta;
using skill_meta;

namespace Ardo.Core;

/// <summary>In these tests, the combat power of each ability equals its ID.</summary>
public class CombatPowerTests : GameHost
{
    public CombatPowerTests()
    {
        // 16,777,217 is 2^24 + 1, the first positive whole number that a float can't hold. It
        // comes out as 16,777,216.
        int[] abilities = [1, 10, 20, 100, 1000, 10_000, 16_777_217];
        MetaTable.Instance.With(abilities.Select(id => new ability_data { Meta_id = id, Combat_power = id }));
        // The place in the list is the level, so levels 0, 1 and 2 are worth 1, 10 and 100.
        MetaTable.Instance.With(new reinforce_data
        {
            Meta_id = 1, Levelinfos = [new() { Ability_meta_id = 1 }, new() { Ability_meta_id = 10 }, new() { Ability_meta_id = 100 }],
        });
    }

    // The expected values are those of single precision. With double precision some of them would differ, such as 1149 instead of 1150.
    [Theory]
    [InlineData(5, 0, 1000, 1000)]
    [InlineData(5, 3, 1000, 1150)]
    [InlineData(5, 1, 10, 10)]
    [InlineData(5, 3, 100, 115)]
    [InlineData(5, 1, 100, 104)]
    [InlineData(6, 1, 10_000, 10_599)]
    [InlineData(5, 0, 16_777_217, 16_777_216)]
    public void TranscendenceIsWorkedOutInSinglePrecision(int percent, int step, int ability, int power)
    {
        // Steps add up and don't compound: three steps of 5 % on 1000 make 1150, not 1157. The
        // fraction is cut off, so 10 with one step becomes 10.5 and then 10.
        ItemManager.Instance.TranscendAbility = percent * 0.01f;
        Assert.Equal(
            power, CombatPower.GetBaseCombatPower(new() { Item_type = ItemType_e.EquipNormal, Basic_ability_meta_id = ability }, step));
    }

    [Theory]
    [InlineData(1, 1111)]
    [InlineData(2, 0)]
    public void APlateIsWorthItsPackageWithTheBuffs(int package, int power)
    {
        MetaTable.Instance.With(new[] { 10, 1000 }.Select(id => new buff_data { Meta_id = id, Level_data_list = [new() { Ability_meta_id = id }] }));
        // Package 1 gives 1 + 10 + 100 + 1000 = 1111. Buff 5 doesn't exist and adds nothing, and
        // the plate's own basic ability 20 doesn't count. There is no package 2, so that plate is
        // worth 0.
        MetaTable.Instance.With(new abilitypackage_data
        {
            Meta_id = 1, Ability_meta_id = 1, Buff_meta_id1 = 10, Buff_meta_id2 = 5, S_ability_meta_id = 100, S_buff_meta_id = 1000,
        });
        item_data plate = new() { Item_type = ItemType_e.Plate, Extra_value = package, Basic_ability_meta_id = 20 };
        Assert.Equal(power, CombatPower.GetBaseCombatPower(plate, 0));
    }

    /// <summary>Where plates are worn, only that counts what works for the player: no buffs of other classes, and the special part of special plates.</summary>
    [Theory]
    [InlineData(ItemType_e.Plate, 11)]
    [InlineData(ItemType_e.SpecialPlate, 1111)]
    public void AWornPlateCountsOnlyWhatWorks(ItemType_e type, int power)
    {
        // Buff 20 has the condition value 1, which is the ID of this archer skill, so it is left
        // out. A plain plate then gives 1 + 10 = 11, and a special one adds 100 + 1000.
        MetaTable.Instance.With(new skill_data { Meta_id = 1, Roleskill_job_type = JobType_e.Archer });
        MetaTable.Instance.With(new[] { 10, 20, 1000 }.Select(id => new buff_data
        {
            Meta_id = id, Level_data_list = [new() { Ability_meta_id = id, Condition_value = id == 20 ? 1 : 0 }],
        }));
        foreach (int id in new[] { 10, 20, 1000 }) MetaTable.Instance.Get<ability_data>(id)!.AbilityType01 = StatType_e.MaxHp_Base;
        MetaTable.Instance.With(new abilitypackage_data
        {
            Meta_id = 1, Ability_meta_id = 1, Buff_meta_id1 = 10, Buff_meta_id2 = 20, S_ability_meta_id = 100, S_buff_meta_id = 1000,
        });
        Assert.Equal(power, PlateValues.PowerOf(new() { Item_type = type, Extra_value = 1 }, null));
    }

    /// <summary>
    /// Level 2 is the last in the list. Level 3 lies beyond it and gives 0 but still counts as the
    /// maximum. A socket item gives 0 although its reinforcement data exists.
    /// </summary>
    [Theory]
    [InlineData(ItemType_e.EquipNormal, 1, 10, false)]
    [InlineData(ItemType_e.EquipNormal, 2, 100, true)]
    [InlineData(ItemType_e.EquipNormal, 3, 0, true)]
    [InlineData(ItemType_e.SocketItem, 1, 0, false)]
    public void OnlyGearGainsByReinforcing(ItemType_e type, int level, int power, bool last) => Assert.Equal(
        (power, last),
        (CombatPower.GetReinforceCombatPower(new() { Item_type = type, Reinforce_meta_id = 1 }, level),
            CombatPower.IsMaxReinforceLevel(level, 1)));

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    [InlineData(600, 6)]
    [InlineData(601, 7)]
    public void EndingAWaitCostsAtLeastOneDiamond(int seconds, int diamonds)
    {
        // At 0.01 diamonds a second, 600 seconds cost 6, and 601 come to 6.01, which is rounded up
        // to 7. A wait of exactly 0 still costs one, while a negative one is free.
        ConfigManager.Instance.config.making.time_diamond = 0.01f;
        Assert.Equal(diamonds, Making.GetRemainTimeCost(TimeSpan.FromSeconds(seconds)));
    }
}
