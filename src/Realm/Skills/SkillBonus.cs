using action_meta;
using buff_meta;
using money_meta;
using skill_meta;
using unionskill_meta;

namespace Ardo.Realm.Skills;

/// <summary>Stat bonuses of skills that aren't cast: passive skills, souls and union skills, and bonuses for points spent on one skill type.</summary>
sealed class SkillBonus : IStatBonus
{
    static readonly SkillType_e[] s_loyal = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special];

    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        int column = SkillRequests.RoleColumn(character, data);
        foreach (Skill skill in character.Skills.Where(skill => skill.Slots[column] > 0))
        {
            if (data.Find<skill_data>(skill.MetaId) is { SkillType: SkillType_e.RolePassive } row && row.LevelLimit <= character.Level)
                Add(statBonuses, row, skill.Level, data);
        }
        foreach ((skill_data soul, int level) in Souls.Of(character, data))
            Add(statBonuses, soul, level, data);
        foreach (int lent in character.Get<EquippedUnionSkills>().Slots.Values)
            statBonuses.Add(data.Find<unionskill_data>(lent)?.Ability_meta_id ?? 0);
        foreach (SkillType_e kind in s_loyal)
        {
            long spent = SkillCosts.Spent(character, data, kind).GetValueOrDefault(money_type_e.skillpoint_basic);
            if (data.Config.skill_add_ability.Reached(kind, spent) is > 0 and var step && ThanksFor(kind, character, data) is { } thanks)
                statBonuses.Add(LevelOf(thanks, step)?.Ability_meta_id ?? 0);
        }
    }

    /// <summary>Adds the bonuses of a skill. Bonuses that need an active fighting spirit are left out, since they are applied as buffs.</summary>
    static void Add(StatBonuses statBonuses, skill_data row, int level, GameData data)
    {
        foreach (passive_buff_info gift in row.Passive_buff_infos ?? [])
        {
            if (data.Find<buff_data>(gift.Passive_buff_meta_id) is { Check_spirit: false } buff)
                statBonuses.Add(LevelOf(buff, level)?.Ability_meta_id ?? 0);
        }
    }

    static BuffLevelData? LevelOf(buff_data buff, int level) => buff.Level_data_list?.LastOrDefault(row => row.Level <= level);

    /// <summary>Returns the buff for points spent on a skill type. The actions of these skills name one buff for each role.</summary>
    static buff_data? ThanksFor(SkillType_e kind, Character character, GameData data)
    {
        Role_e role = SkillState.RoleOf(character, data);
        return character.Skills.Select(skill => data.Find<skill_data>(skill.MetaId)).Where(row => row?.SkillType == kind)
            .SelectMany(row => data.Find<action_data>(row!.Shot_start)?.Events ?? [])
            .Select(moment => role switch
            {
                Role_e.Tanker => moment.Def_buff_meta_id,
                Role_e.Dealer => moment.Atk_buff_meta_id,
                _ => moment.Support_buff_meta_id,
            })
            .Where(id => id > 0).Select(data.Find<buff_data>).FirstOrDefault();
    }
}
