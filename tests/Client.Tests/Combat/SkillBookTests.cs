/*
 * Checks how SkillManager keeps the character's skills through transformations, job changes and
 * level steps, and how BuffManager handles union skills and buff levels. The constructor registers
 * the skills, gives the character its initial skill, spawns it, and only then sets its level and
 * deck and delivers the first skill message. Tests change the character's synchronised values or
 * send further skill data, and then ask the manager again. Some changes to those values take
 * effect only through a call such as TransformSkill or UpdateBadage.
 */
using Ardo.World;
using ardo_msg_area;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Wire;
using buff_meta;
using changejob_meta;
using mobileunit_meta;
using skill_meta;
using unionskill_meta;
using unit_meta;

namespace Ardo.Combat;

public sealed class SkillBookTests : PlayerHost
{
    const int CUT = 201, HOWL = 202, WOLF = 300;

    public SkillBookTests()
    {
        // A wolf's skills are found in steps: the WOLF row names mobile unit 1, whose boss skill
        // group contains HOWL. CUT's third step needs level 9, which the character, at level 5,
        // doesn't reach.
        MetaTable.Instance.With(
            new skill_data { Meta_id = CUT, SkillType = SkillType_e.Active, SkillLevels = [Step(1, 2), Step(1, 3), Step(9, 4)] },
            new skill_data { Meta_id = HOWL, SkillType = SkillType_e.Active, SkillLevels = [Step(1, 1)] },
            new mobileunit_data { Meta_id = 1, AiBossSkillGroups = [new() { Skill_meta_id01 = HOWL }] },
            new unit_data { Meta_id = WOLF, UnitType = UnitType_e.Monster, Mobileunit_meta_id = 1 });
        // The initial skills have to be in the character's row before Spawn, while level and deck
        // are values of the spawned unit and can only be set after it.
        MetaTable.Instance.Get<character_meta.character_data>(1)!.Initial_skills = [CUT];
        Spawn();
        (Pc.p_UnitData[SyncVar.UNIT_LEVEL], Pc.p_UnitData[SyncVar.PC_SKILL_CURRENT_DECK]) = (5, 1);
        Book.SetSkillData([Told(CUT, 1)]);
    }

    static SkillManager Book => SkillManager.Instance;

    /// <summary>Messages from the server during a transformation are about the character's own skills, and take effect after it.</summary>
    [Fact]
    public void WhoIsAWolfHasAWolfsSkillsAndFindsHisOwnAsTheyAreNow()
    {
        // Setting the displayed kind doesn't switch the skills by itself: TransformSkill has to
        // follow, both here and on the way back.
        Pc.p_UnitData[SyncVar.UNIT_META_ID_DISPLAY] = WOLF;
        Book.TransformSkill();
        Assert.Equal((HOWL, null), (Book.GetActiveSkill(0, 0)?.Meta_id, Book.GetSkillInfo(CUT)));
        // The level and the slot both change during the transformation, so that the way back can
        // show that neither message was lost.
        Book.SetSkillData([Told(CUT, 2)]);
        Book.UpdateSkillInfo(new() { Skill_equip_slot_info_1 = new() { Skill_meta_id = CUT, Skill_slot = 2 } });
        Assert.Equal(HOWL, Book.GetActiveSkill(0, 0)?.Meta_id);
        Pc.p_UnitData[SyncVar.UNIT_META_ID_DISPLAY] = 0;
        Book.TransformSkill();
        // Slots in the message count from 1, but GetActiveSkill counts from 0, so Skill_slot 2 is
        // found at index 1.
        Assert.Equal((CUT, (short)2, null), (Book.GetActiveSkill(0, 1)?.Meta_id, Book.GetSkillInfo(CUT)!.Skill_level_index, Book.GetSkillInfo(HOWL)));
    }

    /// <summary>The skill of another job would have the level that the character's own advanced skill has now.</summary>
    [Fact]
    public void AnotherJobsSkillIsShownWithTheLevelThatItWouldHave()
    {
        const int WIDE = 203, DEEP = 204;
        ardo_define.JobType_e job = MetaTable.Instance.Get<character_meta.character_data>(1)!.JobType;
        // Both jobs have the same JobType and share CUT. They differ only in the advanced skill,
        // which makes DEEP the counterpart of WIDE.
        MetaTable.Instance.With(
            new skill_data { Meta_id = WIDE, SkillType = SkillType_e.Active }, new skill_data { Meta_id = DEEP, SkillType = SkillType_e.Active },
            new changejob_data { Meta_id = 1, JobType = job, NormalSkillList = [CUT], ExSkillList = [new() { Exskill_meta_id = WIDE }] },
            new changejob_data { Meta_id = 2, JobType = job, NormalSkillList = [CUT], ExSkillList = [new() { Exskill_meta_id = DEEP }] });
        Pc.p_UnitData[SyncVar.PC_CHANGEJOB_META_ID] = 1;
        Book.SetSkillData([Told(WIDE, 3)]);
        // The character doesn't own DEEP, so the plain lookup gives null. With isBaseInfo the
        // level is taken from WIDE, which stands at 3.
        Assert.Equal((null, (short)3), (Book.GetSkillInfo(DEEP), Book.GetSkillInfo(DEEP, isBaseInfo: true)?.Skill_level_index));
    }

    /// <summary>If the answer to a choice is lost with the connection, the list that comes afterwards says which union skill is equipped.</summary>
    [Fact]
    public void AnotherUnionSkillIsShownAfterALostAnswer()
    {
        MetaTable.Instance.With(new unionskill_data { Meta_id = 1 }, new unionskill_data { Meta_id = 2 });
        BuffManager buffs = new Node("buffs").GetOrAddComponent<BuffManager>();
        buffs.SetUnionSkillInfo(new() { Equip_infos = [1], Open_infos = [1, 2] });
        // The second list must replace the first: if the two were merged, skill 1 would still
        // count as equipped.
        buffs.SetUnionSkillInfo(new() { Equip_infos = [2], Open_infos = [1, 2] });
        Assert.Equal([2], buffs.GetUnionEquipSkills());
    }

    /// <summary>A skill shows a badge only if the character's level and the skill points both suffice to raise the skill.</summary>
    [Fact]
    public void ADotStandsWhereAStepCanBeTaken()
    {
        skill_data cut = MetaTable.Instance.Get<skill_data>(CUT)!;
        // The level suffices but there are no skill points yet. CheckLevelUp passes because it is
        // told to ignore the price, while the badge takes the price into account.
        Assert.Equal((true, false), (Book.CheckLevelUp(cut, checkMoney: false), Book.IsActiveBadge(cut)));
        Pc.p_UnitData[SyncVar.PC_SKILL_POINT_BASIC] = 10;
        Book.UpdateBadage();
        Assert.True(Book.IsActiveBadge(cut) && BadgeManager.Instance.GetBadgeIds(eBadgeType.SkillWeaponTab).Count > 0);
        // The row at the current level index holds the demands of the next step. At index 1 that
        // is level 1 and 3 points, which 5 and 10 satisfy. At index 2 it is level 9, so the badge
        // goes in spite of the points left.
        Book.SetSkillData([Told(CUT, 2)]);
        Assert.False(Book.CheckLevelUp(cut, checkMoney: false));
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.SkillWeaponTab));
    }

    [Fact]
    public void BuffLevelBeyondTheTableUsesItsLastRow()
    {
        // Levels outside the table are drawn to its nearest end: 7 gives the row of level 2, and 0
        // gives the row of level 1.
        buff_data thanks = new() { Level_data_list = [new() { Level = 1, Condition_value = 100 }, new() { Level = 2, Condition_value = 300 }] };
        Assert.Equal((300, 300), (BuffManager.GetBuffLevelData(thanks, 2)!.Condition_value, BuffManager.GetBuffLevelData(thanks, 7)!.Condition_value));
        Assert.Equal(100, BuffManager.GetBuffLevelData(thanks, 0)!.Condition_value);
    }

    static SkillLevelDamage Step(int level, int price) => new() { RequireLevel = level, RequireType1 = RequireType_e.SkillPointBasic, RequireValue1 = price };

    static Skillinfo Told(int skill, short level) =>
        new() { Skill_meta_id = skill, Skill_level_index = level, Equip_infos = [.. Enumerable.Repeat((sbyte)1, 18)] };
}
