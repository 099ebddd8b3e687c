/*
 * Checks the calculations of VehicleManager for a mount's experience, options, abilities and
 * speed. The tests share the table row s_stag, which they only read, and add options and abilities
 * to the MetaTable where a calculation looks them up.
 */
using Ardo.Data;
using Ardo.World;
using ability_meta;
using ardo_define;
using vehicle_meta;
using vehicleOption_meta;

namespace Ardo.Vehicles;

public class VehicleGrowthTests : GameHost
{
    /// <summary>
    /// Max_exp counts from the very beginning, not from the start of the level: level 2 lasts from
    /// 100 to 250 and so needs 150. MaxLevel is the highest level that a number of stars allows.
    /// </summary>
    static readonly vehicle_data s_stag = new()
    {
        Meta_id = 1,
        Vehicle_levels = [new() { Max_exp = 100, AbilityMetaId = 11 }, new() { Max_exp = 250, AbilityMetaId = 12 },
            new() { Max_exp = 450, AbilityMetaId = 13 }],
        Vehicle_upgrades = [new() { Grade = ItemGrade_e.Normal, NeedCount = 20, MaxLevel = 3, AbilityMetaId = 21 },
            new() { Grade = ItemGrade_e.Magic, NeedCount = 10, MaxLevel = 4, AbilityMetaId = 22 }],
    };

    /// <summary>
    /// At level 2, 175 experience is 175 - 100 = 75 of 150. One star ends at level 3, so 250 is the
    /// top there, but with two stars level 3 goes on: 300 - 250 = 50 of 200.
    /// </summary>
    [Theory]
    [InlineData(1, 40, 1, 40, 100, false)]
    [InlineData(2, 175, 1, 75, 150, false)]
    [InlineData(3, 250, 1, 0, 0, true)]
    [InlineData(3, 300, 2, 50, 200, false)]
    [InlineData(4, 450, 2, 0, 0, true)]
    // A grade that the table doesn't have allows the same levels as the highest one in the table.
    [InlineData(4, 450, 6, 0, 0, true)]
    public void ALevelFillsUntilTheStarsAllowNoMore(int level, int exp, int stars, int current, int needed, bool max)
    {
        float rate = VehicleManager.GetVehicleExpRate(s_stag, level, exp, stars, out int now, out int all, out bool top);
        Assert.Equal((current, needed, max, needed == 0 ? 0 : (float)current / needed), (now, all, top, rate));
    }

    [Fact]
    public void OptionsAreFoundByTheStatThatTheyChange()
    {
        MetaTable.Instance.With(new vehicleOption_data { Meta_id = 4, OptionType = StatType_e.MoveSpeedUp_Rate, Description = "Long legs" });
        Assert.Equal((4, "Long legs", ""), (VehicleManager.GetOptionMetaIdByType(StatType_e.MoveSpeedUp_Rate),
            VehicleManager.GetVehicleOptionName(StatType_e.MoveSpeedUp_Rate), VehicleManager.GetVehicleOptionName(StatType_e.MaxHp_Base)));
    }

    [Fact]
    public void ItLearnsUpToItsLastLevelAndWhatTheTableLacksIsTheNearestRow()
    {
        // One star allows experience up to 250, so a mount with 200 can take 50 more and one with
        // 300 gets 0, not -50. Two stars allow 450 - 200 = 250.
        Assert.Equal([50, 0, 250],
            new[] { (200, 1), (300, 1), (200, 2) }.Select(mount => VehicleManager.GetGradeMaxLevelTotalExp(s_stag, mount.Item1, mount.Item2)));
        Assert.Equal([21, 11], VehicleManager.GetAbilities(s_stag, 0, 0));
        Assert.Equal([22, 13], VehicleManager.GetAbilities(s_stag, 6, 9));
        Assert.Empty(VehicleManager.GetAbilities(null, 1, 1));
        Assert.Equal((10, null), (VehicleManager.GetNextUpgrade(s_stag, 1)?.NeedCount, VehicleManager.GetNextUpgrade(s_stag, 2)));
    }

    [Fact]
    public void ItsSpeedIsComparedWithThatOnFoot()
    {
        MetaTable.Instance.With(
            new ability_data { Meta_id = 21, AbilityType01 = StatType_e.VehicleMoveSpeed_Rate, Value01 = 1000 },
            new ability_data { Meta_id = 11, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 14 });
        // The vehicle runs at 150 %, and 10 % faster for its grade.
        Dictionary<StatType_e, int> stats = VehicleManager.GetStats(new() { MoveSpeed = 150 }, [21, 11]);
        // 150 % times 1.1 is 165 %, which is 65 more than the 100 % on foot. Other stats are
        // passed on unchanged.
        Assert.Equal((65, 14), (stats[StatType_e.VehicleMoveSpeed_Rate], stats[StatType_e.MaxHp_Base]));
        Assert.Empty(VehicleManager.GetStats(null, []));
    }
}
