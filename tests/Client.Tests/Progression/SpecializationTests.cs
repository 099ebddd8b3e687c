/*
 * Sets up rows for enhancement levels, materials and two allocation paths, then asks
 * SpecializationManager what the player may do next. Enhancement depends on the rows of the
 * current and the next level, on the player's level and on the milestone. Materials and the
 * refresh badge follow from the info passed to SetSpecializationEnhanceInfo. The allocation test
 * is separate: it needs InitAllocate before any path can be looked up.
 */
using ability_meta;
using Ardo.Badges;
using ardo_define;
using Ardo.Data;
using Ardo.Wire;
using specializationallocate_meta;
using specializationenhance_meta;
using specializationmaterial_meta;

namespace Ardo.Progression;

/// <summary>Conditions, materials and badges of the specialization level, and the points spent on stats.</summary>
public class SpecializationTests : GameHost
{
    const int REED = 30, ATTACK = 101, HEALTH = 102, STRONG = 5;

    readonly SpecializationManager m_Manager;

    public SpecializationTests()
        : base(patched: true)
    {
        // Rows 4 and 6 are missing and row 5 grants no points, which gives the level test its
        // gaps. Row 1 lists materials 1 and 2, but only material 1 is defined here.
        MetaTable.Instance.With(
            new specializationenhance_data { Meta_id = 1, Enhance_level = 1, Get_point = 3, Material_data_list = [1, 2] },
            new specializationenhance_data { Meta_id = 2, Enhance_level = 2, Get_point = 3, Need_user_level = 20 },
            new specializationenhance_data { Meta_id = 3, Enhance_level = 3, Get_point = 3, Milestone = (int)Milestone.M999 },
            new specializationenhance_data { Meta_id = 5, Enhance_level = 5 },
            new specializationenhance_data { Meta_id = 7, Enhance_level = 7, Get_point = 3 },
            new specializationmaterial_data
            {
                Meta_id = 1, Material_item_meta_id_1 = REED, Material_item_count_1 = 2, Material_item_meta_id_3 = REED, Material_item_count_3 = 3,
            },
            new ability_data { Meta_id = STRONG, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 9 });
        // Each path has two steps: leaving the first costs 2 points, and the second grants the
        // ability STRONG.
        MetaTable.Instance.With(new[] { ATTACK, HEALTH }.Select(id => new specializationallocate_data
        {
            Meta_id = id,
            Allocate_list = [new() { Allocate_index = 1, Need_point = 2 }, new() { Allocate_index = 2, Acc_point = 2, Ability_meta_id = STRONG }],
        }));
        new Node("Main").Add<Main>().Enabled = false;
        Main.Instance!.p_Milestone = Milestone.M12;
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 19 };
        m_Manager = new Node("Specialization").Add<SpecializationManager>();
    }

    /// <summary>
    /// Two rows decide. The row of the current level must exist and grant points, and the next one
    /// must not ask for a higher player level or a later milestone. Level 1 thus waits at player
    /// level 19, because row 2 needs 20. Level 7 has no next row at all and still doesn't wait.
    /// </summary>
    [Theory]
    [InlineData(1, 19, true)]
    [InlineData(1, 20, false)]
    [InlineData(2, 60, true)] // Level 3 belongs to a later milestone.
    [InlineData(5, 60, true)] // A level that grants no points is the last one.
    [InlineData(6, 60, true)] // There is no row for level 6.
    [InlineData(7, 19, false)]
    public void AStepWaitsForLevelAndTime(int light, int level, bool waits)
    {
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = level };
        Assert.Equal(waits, SpecializationManager.IsMaxEnhanceLevel(light, out _));
    }

    [Fact]
    public void AThingInTwoPlacesIsNeededTwice()
    {
        // Before the server has sent any info there is no material row, and the answer must be
        // false rather than an exception.
        Assert.False(m_Manager.IsSatisfiedMaterialCounts());
        m_Manager.SetSpecializationEnhanceInfo(new() { Specialization_enhance_level = 7, Specialization_enhance_material_meta_id = 1 });
        Dictionary<int, int> needed = [];
        foreach ((int item, int count) in SpecializationManager.GetMaterials(m_Manager.GetMaterialMeta()!))
            SpecializationManager.AddMaterial(needed, item, count);
        // REED stands in the first and third place of the row with counts 2 and 3, so it must be
        // summed to 5 in one entry. Checking the places one by one would accept 3 reeds for both.
        // The empty places add nothing.
        Assert.Equal([new(REED, 5)], needed);
        Assert.False(m_Manager.IsSatisfiedMaterialCounts());
    }

    [Fact]
    public void TheDotForOtherThingsOutlivesThatOfItsTab()
    {
        // Until the server's info arrives, the level is 0, the row lookup gives -1 and the reset
        // time lies as far ahead as possible.
        Assert.Equal((0, -1, DateTime.MaxValue), (m_Manager.enhanceLevel, m_Manager.GetNowEnhacneLevel(), m_Manager.GetEnhancedResetTime()));
        m_Manager.SetSpecializationEnhanceInfo(new() { Specialization_enhance_level = 1 });
        // The info carries no reset date, so other materials can be requested at once and the
        // badge appears.
        m_Manager.RefreshEnhancedBadge();
        Assert.NotEmpty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuSpecializationEnhanceRefresh));
        // At the highest level the player can't request other materials, so there is no badge.
        m_Manager.SetSpecializationEnhanceInfo(new() { Specialization_enhance_level = 5 });
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuSpecializationEnhanceRefresh));
        // The largest possible date must not overflow the calendar: it only means "not yet".
        m_Manager.SetSpecializationEnhanceInfo(new() { Specialization_enhance_level = 1, Specialization_enhance_material_reset_date = long.MaxValue });
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuSpecializationEnhanceRefresh));
    }

    [Fact]
    public void PathsCanBeRaisedWhileThePointsLast()
    {
        m_Manager.InitAllocate();
        // A second call must not add the paths again. The indexes stay 0 and 1, and an unknown id
        // gives -1.
        m_Manager.InitAllocate();
        Assert.Equal((0, 1, -1), (m_Manager.GetAllocateIndex(ATTACK), m_Manager.GetAllocateIndex(HEALTH), m_Manager.GetAllocateIndex(999)));
        // One point is less than the 2 that the first step of either path needs, so there is no
        // badge.
        m_Manager.RefreshAllocateBadge(1);
        Assert.False(m_Manager.CheckAllocateBadge());
        m_Manager.GetAllocate(ATTACK)!.UpdateLevel(2);
        // Two points are exactly enough for HEALTH, which is still at its first step.
        m_Manager.RefreshAllocateBadge(2);
        // ATTACK has reached its highest level.
        Assert.Equal((false, true), (m_Manager.CheckAllocatable(ATTACK), m_Manager.CheckAllocatable(HEALTH)));
        // ATTACK takes its 9 from the ability STRONG of its second step, while the first step of
        // HEALTH has no ability and counts as 0.
        Assert.Equal((9, 0), (m_Manager.GetAllocate(ATTACK)!.statVal, m_Manager.GetAllocate(HEALTH)!.statVal));
    }
}
