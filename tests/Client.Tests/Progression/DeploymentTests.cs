/*
 * Builds a small set of level, slot and ability rows, then sends a SpecializationManager the calls
 * that server messages would cause. The level row turns points into a deployment level, while each
 * slot row says when the slot opens and which ability a character's own level gives there. The
 * tests read the results as levels, combat power, stat lines and the badge on the deployment tab.
 * All of them rely on the rows and the player that the constructor sets up.
 */
using ability_meta;
using Ardo.Badges;
using ardo_define;
using Ardo.Data;
using Ardo.Wire;
using specialdeploy_meta;

namespace Ardo.Progression;

/// <summary>Slots, stats and badges of deployed characters, whatever the order in which the server's messages arrive.</summary>
public class DeploymentTests : GameHost
{
    /// <summary>
    /// ROWS is the id of the level row, and the row of a slot is ROWS plus its number. The other
    /// three are ability ids.
    /// </summary>
    const int ROWS = 100, SOME = 5, MORE = 6, TOP = 9;

    readonly SpecializationManager m_Manager;

    public DeploymentTests()
        : base(patched: true)
    {
        ConfigManager.Instance.config.specialization.specialization_level_metaid = ROWS;
        List<specialdeploy_level_info> levels = [new() { Level = 1, Ability_meta_id = SOME }, new() { Level = 2, Ability_meta_id = MORE }];
        MetaTable.Instance.With(
            new specialdeploy_data
            {
                Meta_id = ROWS,
                Level_set_list =
                [
                    new() { Level = 0, Exp = 10 },
                    new() { Level = 1, Exp = 30, Ability_meta_id = TOP },
                    new() { Level = 2, Exp = int.MaxValue, Ability_meta_id = TOP },
                ],
            },
            new specialdeploy_data { Meta_id = ROWS + 1, Slot_num = 1, Slot_open_level = 2, Level_data_list = levels },
            new specialdeploy_data { Meta_id = ROWS + 2, Slot_num = 2, Slot_open_level = 5, Level_data_list = levels });
        // Each ability has its id as attack power and ten times its id as combat power, so the
        // sums below can be traced: SOME is worth 50, MORE 60 and TOP 90.
        MetaTable.Instance.With(new[] { SOME, MORE, TOP }.Select(id => new ability_data
        {
            Meta_id = id, AbilityType01 = StatType_e.AttackPower_Base, Value01 = id, Combat_power = id * 10,
        }));
        new Node("Main").Add<Main>().Enabled = false;
        Main.Instance!.p_Milestone = Milestone.M12;
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 19 };
        m_Manager = new Node("Specialization").Add<SpecializationManager>();
    }

    bool HasDot => BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuSpecializationDeployTab).Any();

    /// <summary>
    /// Each level costs its own Exp: 45 points pay 10 and then 30, which gives level 2 with 5 left.
    /// The last level costs int.MaxValue, so further points only pile up as the remainder.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(10, 1, 0)]
    [InlineData(45, 2, 5)]
    [InlineData(2_000_000, 2, 1_999_960)]
    public void PointsBecomeLevels(int points, int level, int left) =>
        Assert.Equal((level, left), DeploymentLevel.At(SpecializationManager.getLvDeployMeta, points));

    [Fact]
    public void APlaceTellsByItsDotThatItCouldBeOpenedAndIsFree()
    {
        // The server sends the slots before the specialization level.
        m_Manager.EquipSlot(1, new() { Pc_db_id = -1 }, sendMessage: true, isInit: true);
        Assert.False(HasDot);
        // Level 2 is enough for slot 1 but not for slot 2, which needs 5. The badge must appear
        // now, although the slot came first.
        m_Manager.SetSpecializationEnhanceInfo(new() { Specialization_enhance_level = 2 });
        Assert.True(HasDot);
        m_Manager.UnlockSlot(1);
        Assert.True(HasDot);
        m_Manager.EquipSlot(1, new() { Pc_db_id = 7, Unit_meta_id = 1 }, sendMessage: true, isInit: false);
        Assert.False(HasDot);
        // A deployed character without a level reports 0, and one that isn't deployed reports -1.
        Assert.Equal((0, -1), (m_Manager.GetDeployLevel(7), m_Manager.GetDeployLevel(8)));
        Assert.Equal((true, false), (m_Manager.CheckDeploied(1, 7), m_Manager.CheckDeploied(2, 7)));
        m_Manager.DelSlot(1, sendMessage: true);
        Assert.True(HasDot);
    }

    [Fact]
    public void TheReportHoldsTheLastDaysAgainstThoseBefore()
    {
        m_Manager.SetDeployPoint(9, 40);
        m_Manager.EquipSlot(1, new() { Pc_db_id = 7, Deploy_level = 2, Level_variation = 1 }, sendMessage: false, isInit: true);
        m_Manager.EquipSlot(2, new() { Pc_db_id = 8, Deploy_level = 1, Level_variation = 1 }, sendMessage: false, isInit: true);
        // Now, level 2 in slot 1 gives 60 and level 1 in slot 2 gives 50. Taking away each
        // variation of 1 leaves level 1, worth 50, and level 0, worth nothing.
        Assert.Equal((110, 50), (m_Manager.GetDeployCP(isCurrent: true), m_Manager.GetDeployCP(isCurrent: false)));
        // 40 points reach level 2 and its ability TOP, while 9 points stay at level 0, which has
        // none.
        Assert.Equal((90, 0), (SpecializationManager.GetDeployGradeCP(40), SpecializationManager.GetDeployGradeCP(9)));
        Assert.Equal([TOP], m_Manager.MakeDeployAbilList(SpecialAbilityTypes.DeployLevel).Select(ability => ability.Meta_id));
        Assert.Equal([MORE, SOME], m_Manager.MakeDeployAbilList(SpecialAbilityTypes.SlotDeploy).Select(ability => ability.Meta_id));

        // At level 0 the stats of the slot are listed, too, with the value 0.
        SpecializationEquipInfo place = m_Manager.GetSlotInfo(1)!;
        Assert.Equal([0, 0], DeploymentStats.Of(place.GetAddAbilityMeta, 0).Select(line => line.Value));
        // Combat power comes first and attack power second.
        Assert.Equal([60, 6], DeploymentStats.Of(place.GetAddAbilityMeta, 2).Select(line => line.Value));
        // The third argument is the number of levels gained: from level 1 to 2, combat power grows
        // from 50 to 60 and attack from 5 to 6.
        Assert.Equal([10, 1], DeploymentStats.Of(place.GetAddAbilityMeta, 2, 1).Select(line => line.Change));
    }
}
